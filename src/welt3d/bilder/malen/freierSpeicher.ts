// Was die Grafikkarte für Bilder noch hergibt.
import { type Bildschichten, bildBytes } from "../karte/bildschichten.ts";
import { BILDGRENZEN } from "./bildgrenzen.ts";

/** Vom noch freien Speicher darf ein Bild höchstens so viel nehmen: Wird es eng, werden die Bilder gröber. */
export const ANTEIL_AM_REST = { wahrzeichen: 1 / 5, sonst: 1 / 12 };
/** Zählt mit, was Hausformen noch hergeben könnten, nimmt trotzdem kein Bild mehr als diesen Teil des wirklich freien. */
export const HOECHSTENS_VOM_REST = 1 / 3;

export const freieBytes = (): number => BILDGRENZEN.bytes - bildBytes();

/** Für Zutaten wie den Schnee, ohne die es zur Not auch geht. */
export const passtInDenSpeicher = (feld: Bildschichten): boolean =>
  feld.zuwachs <= freieBytes() * ANTEIL_AM_REST.wahrzeichen;

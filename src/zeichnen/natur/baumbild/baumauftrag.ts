// Was jeder Baumzeichner bekommt, und was alle gleich machen.
import { streuung } from "../../../zug/grund/zufall.ts";
import type { Zufall } from "../../stift/typen.ts";
import { ARTEN, type Baumart } from "../baumarten/arten.ts";
import type { Abwandlung } from "../baumarten/wuchsformen.ts";
import { ellipse } from "../pinsel/formen.ts";

export interface Baumauftrag<Form> {
  art: Baumart;
  /** Die Form der Art, schon abgewandelt von der Wuchsform */
  form: Form & Abwandlung;
  /** Der Fuß */
  x: number;
  y: number;
  h: number;
  /** Breite des Umrisses */
  w: number;
  stufe: string;
  schnee: boolean;
  schattenAn: boolean;
  /** Legt die Gestalt fest: Weder `stufe` noch `schnee` dürfen ändern, was daraus gezogen wird. */
  zufall: Zufall;
}

/** Kleinere Laubwolken würden im fertigen Bild zu Grieß. */
export const LAUB_MINDESTRADIUS = 14;
export const ETAGEN_MINDESTABSTAND = 9;

export const zieheSaat = (zufall: Zufall) => Math.floor(zufall() * 1_000_000);
export const eigenerZufall = (zufall: Zufall) => streuung(zieheSaat(zufall));

/** Etwa sechs Zentimeter am ausgewachsenen Baum, an Sträuchern feiner. */
export function baumStrichbreite(art: Baumart, h: number): number {
  return Math.max(0.12, Math.min(h * 0.005, (0.075 * h) / (1.2 * ARTEN[art].hoeheM)));
}

export function zeichneBodenschatten({ x, y, schattenAn }: Baumauftrag<unknown>, breite: number): string {
  return schattenAn ? ellipse(x + 0.12 * breite, y, 0.55 * breite, 0.07 * breite, "#1e2a14", 'opacity="0.18"') : "";
}

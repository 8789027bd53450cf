// Was der Bautrupp über einen Wagen erfährt, und was er ihm zurückgibt.
import { type Matrix4, type Quaternion, Vector3 } from "three";
import type { Baubild } from "../../zug/bau/baubild.ts";
import type { Arbeiterfigur } from "./haltungen.ts";

export interface Bauwagen {
  /** Platz im Zug */
  nr: number;
  gut: string;
  /** Angaben seines Modells */
  extras: Readonly<Record<string, unknown>>;
  /** vom Wagen in die Welt */
  matrix: Matrix4;
  /** seine Mitte auf der Linie */
  s: number;
  /** der Wagen dahinter */
  naechster?: { gut: string; anzahl?: number; matrix: Matrix4 };
}

export interface Baulage {
  bild: Baubild | null;
  /** So viele Sekunden hat der Trupp seit dem Bild weitergearbeitet. */
  seither: number;
  /** eine feste Zeit zum Ansehen, wenn das Spiel keine Arbeit meldet */
  probe: number | null;
  jetzt: number;
}

export interface Wagenarbeit {
  /** Drehung und Weg ab der Ruhelage */
  gelenke: Record<string, { q?: Quaternion; d?: Vector3 }>;
  leute: Arbeiterfigur[];
}

export const zahlOderVorgabe = (wert: unknown, vorgabe: number): number =>
  typeof wert === "number" && Number.isFinite(wert) ? wert : vorgabe;

/** In den Angaben der Modelle zeigt z nach oben. */
export function leseModellVektor(wert: unknown): Vector3 {
  const [x, y, z] = [0, 1, 2].map((k) => zahlOderVorgabe(Array.isArray(wert) ? wert[k] : 0, 0));
  return new Vector3(x, z, -y);
}

/** Sekunden seit dem Beginn einer Arbeit, von der das Spiel den Anteil `t` gemeldet hat. */
export const arbeitszeit = (t: number, dauerS: number, { seither }: Baulage): number =>
  t * dauerS + (t < 1 ? seither : 0);

// Was alle Zeichner teilen. Gezeichnet wird im Aufriss mit y nach oben; heraus kommt SVG-Text.
import type { Zufall } from "../../zug/grund/zufall.ts";

export type { Zufall };

export type Punkt = readonly [x: number, y: number];
export type Vieleck = readonly Punkt[];
export type Linie = readonly [x1: number, y1: number, x2: number, y2: number];

/** Macht aus einem Maß des Stifts den Text in Pixeln. */
export type Achse = (mass: number) => string;

export type Feinheit = 0 | 1 | 2;
export type Guete = "leicht" | "mittel" | "voll";
export type Gueteart = "textur" | "sprossen" | "stein" | "klein" | "patina";
export type Guetevorgabe = Readonly<Partial<Record<Gueteart, Guete>>>;

/** Die Formen, die jeder Stift in seiner Einheit zeichnet. `rand` schaltet den Umriss. */
export interface Grundstift {
  X: Achse;
  Y: Achse;
  eck(punkte: Vieleck, fuellung: string, rand?: boolean): string;
  kasten(x: number, y: number, w: number, h: number, fuellung: string, rand?: boolean): string;
  pfad(weg: (X: Achse, Y: Achse) => string, fuellung: string, rand?: boolean): string;
  /** `gewicht` ist ein Vielfaches der Umrissbreite; leichte Striche entfallen in kleinen Bildern. */
  strich(x1: number, y1: number, x2: number, y2: number, farbe: string, gewicht?: number): string;
  /** Rundbogen der Gesamthöhe `h`; als einzige Form von sich aus ohne Umriss. */
  bogen(x: number, y: number, w: number, h: number, fuellung: string, rand?: boolean): string;
  kreis(cx: number, cy: number, r: number, fuellung: string, rand?: boolean): string;
}

/** Misst in Gebäudebreiten. */
export interface Einheitsstift extends Grundstift {
  /** Umrissbreite in Pixeln. */
  s: number;
  /** Breite in Pixeln. */
  breite: number;
  fein: Feinheit;
}

interface Buendelart {
  art?: Gueteart;
  /** Strich- und Lückenlängen in Metern. */
  strich?: readonly number[];
}

/** Misst in Metern. */
export interface Zeichenstift extends Grundstift {
  /** Breite in Metern. */
  b: number;
  px(meter: number): number;
  /** Derselbe Stift mit feinem Umriss, für kleine Teile. */
  readonly klein: Zeichenstift;
  /** `L` macht aus einer Länge den Text in Pixeln. */
  pfad(weg: (X: Achse, Y: Achse, L: Achse) => string, fuellung: string, rand?: boolean): string;
  /** Viele Linien als ein Pfad. */
  buendel(linien: readonly Linie[], farbe: string, dickeM: number, wahl?: Buendelart): string;
}

/** 0 ist ein Fabrikschlot, 1 ein Hauskamin. */
export type Kopfart = 0 | 1;
/** Wo Rauch austritt, in Pixeln der Zeichnung: Mitte, Oberkante, Breite. */
export type Kopfpunkt = readonly [x: number, y: number, breite: number, art: Kopfart];

/** Zeichnet ein Gebäude ab `x` auf die Bodenlinie, alles in Pixeln; jede Scheibe trägt genau die Farbe `licht`. */
export type Bauzeichner = (
  x: number,
  boden: number,
  breite: number,
  licht: string,
  zufall: Zufall,
  /** Nur Verladeanlagen richten sich nach ihr. */
  ware?: string,
) => string;

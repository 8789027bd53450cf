// Wände, Fensterreihen, Türen und Giebeldächer, wie sie an fast jedem von Hand gezeichneten Hof wiederkehren.
import { je } from "../../stift/teilung.ts";
import type { Zeichenstift } from "../../stift/typen.ts";
import { type Hoffensterwahl, zeichneHoffenster } from "../fenster.ts";
import { type Giebeldachwahl, zeichneGiebeldach } from "../giebeldach.ts";
import { zeichneHoffugen, zeichneHoflagen } from "../linien.ts";
import { zeichneGiebelschatten } from "../schatten.ts";
import { zeichneHofeckquader } from "./wandglieder.ts";

export const ZWEI_KAEMPFER = { quer: [0.35, 0.68] };
export const EIN_KAEMPFER = { quer: [0.5] };
export const OHNE_KAEMPFER = { quer: [] };
export const TORFUGE = "#2e2218";

export function zeichneFensterreihe(
  s: Zeichenstift,
  stellen: readonly number[],
  y: number,
  w: number,
  h: number,
  glas: string,
  wahl?: Hoffensterwahl,
): string {
  return je(stellen, (x) => zeichneHoffenster(s, x, y, w, h, glas, wahl));
}

/** Senkrechte Bretter. */
export function zeichneSchalung(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  abstand = 0.3,
  fuge?: string,
): string {
  return s.kasten(x0, y0, x1 - x0, y1 - y0, farbe) + zeichneHoffugen(s, x0, x1, y0, y1, abstand, fuge);
}

/** Liegende Bohlen oder Balken. */
export function zeichneBohlenwand(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  abstand: number,
  fuge = "#00000030",
): string {
  return s.kasten(x0, y0, x1 - x0, y1 - y0, farbe) + zeichneHoflagen(s, x0, x1, y0, y1, abstand, fuge);
}

/** An beiden Ecken einer Wand von 0 bis `breite`. */
export function zeichneQuaderecken(s: Zeichenstift, breite: number, y0: number, y1: number, farbe: string): string {
  return zeichneHofeckquader(s, 0, y0, y1, farbe) + zeichneHofeckquader(s, breite, y0, y1, farbe, true);
}

/** Eine Tür, deren obere Hälfte sich ab `teilung` für sich öffnet. */
export function zeichneHalbtuer(
  s: Zeichenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  farbe: string,
  teilung: number,
): string {
  return s.kasten(x, y, b, h, farbe) + s.strich(x, teilung, x + b, teilung, "#2a1e14", 0.7);
}

/** Ein Steingewände mit dem Türblatt darin; `fuss` hebt das Gewände, `schwelle` das Blatt. */
export function zeichneGewaendetuer(
  s: Zeichenstift,
  x: number,
  b: number,
  h: number,
  stein: string,
  blattH: number,
  holz: string,
  { fuss = 0, schwelle = fuss }: { fuss?: number; schwelle?: number } = {},
): string {
  return s.kasten(x, fuss, b, h, stein) + s.kasten(x + 0.15, schwelle, b - 0.3, blattH, holz);
}

export function zeichneTorfuge(s: Zeichenstift, x: number, h: number, staerke = 1): string {
  return s.strich(x, 0, x, h, TORFUGE, staerke);
}

/** Das Giebeldach samt seinem Schatten auf der Wand, der `tief` hinabreicht. */
export function zeichneGiebelabschluss(
  s: Zeichenstift,
  x0: number,
  x1: number,
  traufe: number,
  spitze: number,
  farbe: string,
  wahl: Giebeldachwahl & { tief?: number },
): string {
  return (
    zeichneGiebelschatten(s, x0, x1, traufe, spitze, wahl) + zeichneGiebeldach(s, x0, x1, traufe, spitze, farbe, wahl)
  );
}

/*
 * Draws a bell and the louvred openings it hangs in. The opening layers stone frame, dark lanes,
 * bell and slats in that order, so the stone left between lanes forms the posts. Bell and slats
 * appear only at `fein` 2.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { je } from "../stift/teilung.ts";
import type { Punkt } from "../stift/typen.ts";
import { verbinde, type Weg, waagrechte, weg } from "../stift/weg.ts";
import { achsen } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";

const BRONZE = "#7a6440";

/** `y` ist der Rand der Glocke. */
export function zeichneGlocke(
  s: { pfad(baue: Weg, fuellung: string, rand: boolean): string },
  x: number,
  y: number,
  h: number,
  farbe = BRONZE,
): string {
  // `u` runs from -0.5 to 0.5 across the rim, `v` upwards from it.
  const bei = (u: number, v: number): Punkt => [x + u * 0.95 * h, y + v * h];
  const flanke = weg`M${bei(-0.5, 0)} Q${bei(-0.3, 0.25)} ${bei(-0.3, 0.72)}`;
  // Has no move of its own, so it must follow `flanke`. The control point at 1.1 is not reached;
  // the crown ends near 0.91 * `h`.
  const haube = weg`Q${bei(0, 1.1)} ${bei(0.3, 0.72)} Q${bei(0.3, 0.25)} ${bei(0.5, 0)} Z`;
  return s.pfad(verbinde([flanke, haube]), farbe, false);
}

export interface Schallart {
  bahnen?: number;
  spitzig?: boolean;
  stein?: string;
  /**
   * `null` leaves the bell out; `undefined` takes bronze.
   */
  glocke?: string | null;
  lamellen?: boolean;
}

export function zeichneSchalloeffnung(
  s: Massstift,
  x: number,
  y: number,
  w: number,
  h: number,
  { bahnen = 2, spitzig = false, stein = "#b8ab94", glocke = BRONZE, lamellen = true }: Schallart = {},
): string {
  const form = spitzig ? s.spitz : s.bogen;
  const rahmen = Math.max(0.2, 0.06 * w);
  const pfosten = Math.max(0.15, 0.08 * w);
  // A width of 2 with two lanes leaves a post of 0.16 and lanes of 0.92.
  const bahn = (w - pfosten * (bahnen - 1)) / bahnen;
  const kanten = achsen(x, bahn + pfosten, bahnen);
  // An even count has no middle lane, so the first of the two central ones gets the bell.
  const glockenX = kanten[Math.floor((bahnen - 1) / 2)] + bahn / 2;
  const bretter = kanten.flatMap((a) => waagrechte([y + 0.1 * h, y + 0.2 * h], a, a + bahn));
  return reihe(
    form(x - rahmen, y - 0.1, w + 2 * rahmen, h + 1.4 * rahmen, stein, true),
    je(kanten, (a) => form(a, y, bahn, bahnen > 1 ? 0.86 * h : h, FARBE.loch, s.fein > 0)),
    s.fein === 2 && glocke && zeichneGlocke(s, glockenX, y + 0.3 * h, Math.min(0.7 * bahn, 0.35 * h), glocke),
    s.fein === 2 && lamellen && s.striche(bretter, "#6d5a44", Math.max(0.08, 0.03 * h)),
  );
}

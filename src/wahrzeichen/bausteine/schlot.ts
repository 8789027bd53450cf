/*
 * Draws a tapering brick chimney on a plinth, with iron-coloured bands and a wider head. The
 * shaft's outline, its shadow and the bands all use the same taper between SOCKEL_M and hals, so
 * they must change together.
 */
import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { trapezspanne } from "../../zeichnen/elemente/deckung.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import { trapez, waagrechte } from "../../zeichnen/stift/weg.ts";

const RUSS = "#2b2b2b";
const SOCKEL_M = 4;

/** Verjüngt sich von der Breite `fuss` auf `kopf`. */
export function zeichneFabrikschlot(
  s: Massstift,
  x: number,
  oben: number,
  fuss: number,
  kopf: number,
  ziegel: string,
  sockel: string,
): string {
  const hals = oben - 1.4;
  const spanne = trapezspanne(SOCKEL_M, x - fuss / 2, x + fuss / 2, hals, x - kopf / 2, x + kopf / 2);
  // For oben = 40 the bands lie at 9, 15, 21, 27 and 33; the next, at 39, would pass the limit of
  // 37. Their ends come from spanne and follow the taper.
  const reifen = schritte(9, oben - 3, 6).flatMap((y) => waagrechte([y], ...spanne(y)));
  const schatten = ecken(
    [x + 0.15 * fuss, SOCKEL_M],
    [x + fuss / 2, SOCKEL_M],
    [x + kopf / 2, hals],
    [x + 0.15 * kopf, hals],
  );
  return reihe(
    s.kasten(x - fuss / 2 - 0.6, 0, fuss + 1.2, SOCKEL_M, sockel),
    s.kasten(x - fuss / 2 - 0.8, SOCKEL_M, fuss + 1.6, 0.5, "#00000030", false),
    s.eck(trapez(x, fuss, kopf, SOCKEL_M, hals), ziegel),
    s.eck(schatten, "#0000001e", false),
    s.fein > 0 && s.striche(reifen, RUSS, 0.18),
    s.kasten(x - kopf / 2 - 0.35, hals, kopf + 0.7, 1.4, ziegel),
    s.kasten(x - kopf / 2 - 0.35, oben - 0.3, kopf + 0.7, 0.3, RUSS),
  );
}

// Maße in Körperhöhen ab dem Fußpunkt.

import { ecken } from "../elemente/aufriss.ts";
import type { Bildteil } from "../fahrzeug/formen.ts";
import type { Punkt } from "../stift/typen.ts";
import { trapez, verbinde, type Weg, weg } from "../stift/weg.ts";
import type { Figurstift } from "./figurstift.ts";
import type { Gepaeck } from "./menschen.ts";

/** Wo die rechte Hand und die rechte Schulter sind; die linken liegen spiegelgleich. */
interface Griff {
  hand: Punkt;
  schulter: Punkt;
  genau: boolean;
  band?: string;
}

/**
 * A quadratic curve reaches halfway to its control point, so 2 * `hoch` makes the handle peak
 * exactly `hoch` above `y`.
 */
const buegel = (x: number, y: number, halb: number, hoch: number) =>
  weg`M${[x - halb, y]} Q${[x, y + 2 * hoch]} ${[x + halb, y]}`;

/**
 * `y0` is the bottom and `y1` the top; the width is fixed at 0.24. The height must exceed twice
 * the corner radius of 0.01, or the sides would run backwards.
 */
function kofferumriss(x: number, y0: number, y1: number): Weg {
  const [x0, x1, r] = [x - 0.12, x + 0.12, 0.01];
  return verbinde([
    weg`M${[x0, y0 + r]} L${[x0, y1 - r]} Q${[x0, y1]} ${[x0 + r, y1]} L${[x1 - r, y1]} Q${[x1, y1]} ${[x1, y1 - r]}`,
    weg`L${[x1, y0 + r]} Q${[x1, y0]} ${[x1 - r, y0]} L${[x0 + r, y0]} Q${[x0, y0]} ${[x0, y0 + r]} Z`,
  ]);
}

function koffer(s: Figurstift, { hand: [x, y], genau }: Griff): Bildteil {
  // The case hangs below the hand. With the hand at 0.45 the lid lies at 0.395, the handle peaks
  // at 0.425 and the bottom is at 0.245.
  const deckel = y - 0.055;
  return [
    s.zug(buegel(x, deckel, 0.035, 0.03), "#3a2a1e", 0.012),
    s.form(kofferumriss(x, deckel - 0.15, deckel), "#7a4e2a"),
    genau && s.zug(weg`M${[x - 0.115, deckel - 0.045]} L${[x + 0.115, deckel - 0.045]}`, "#4a2e18", 0.008),
  ];
}

/**
 * Keyed by the full `Gepaeck` type, so a new kind of luggage does not compile until it has a
 * drawing here.
 */
export const GEPAECK: Record<Gepaeck, (s: Figurstift, griff: Griff) => Bildteil> = {
  koffer,
  // The second case rests on the left shoulder, hence the negated x: a shoulder at 0.125 puts its
  // centre at -0.185.
  koffer2(s, griff) {
    const [x, y] = griff.schulter;
    return [koffer(s, griff), s.form(kofferumriss(-x - 0.06, y, y + 0.13), "#5a4a3a")];
  },
  stock: (s, { hand: [x, y] }) => s.zug(weg`M${[x, y]} L${[x + 0.04, 0]}`, "#4a3220", 0.014),
  schirm: (s, { hand: [x, y], band = "#2e2620" }) => [
    s.zug(weg`M${[x, y]} L${[x + 0.05, 0.02]}`, "#2e2620", 0.012),
    s.eck(ecken([x - 0.018, y - 0.1], [x + 0.04, y - 0.095], [x + 0.046, 0.06]), band, 0.7),
  ],
  // Negating x hangs the bag from the left hand, unlike the other items held by hand.
  tasche: (s, { hand: [x, y] }) => s.eck(trapez(-x, 0.1, 0.085, y - 0.115, y - 0.035), "#4a2e1e"),
  korb: (s, { hand: [x, y] }) => [
    s.zug(buegel(x, y - 0.08, 0.065, 0.06), "#7a5a2e", 0.012),
    s.eck(trapez(x, 0.12, 0.16, y - 0.17, y - 0.08), "#b08a4a"),
  ],
  // The disc sits 0.11 above the hand and relies on `zeichneFigur` raising the arm for "kelle".
  kelle: (s, { hand: [x, y] }) => [
    s.zug(weg`M${[x, y - 0.02]} L${[x, y + 0.08]}`, "#2e2620", 0.012),
    s.punkt(x, y + 0.11, 0.035, "#f0ece4", 0.7),
    s.punkt(x, y + 0.11, 0.022, "#3a8a3a"),
  ],
};

/*
 * Draws battlements as a single outline, and a brick crown built on top of them. Merlons are
 * spread evenly and centred, so whatever length is left over goes half to each end.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { achsen, ecken } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import { zeichneBogenfries } from "./fries.ts";
import type { Massstift } from "./massstab.ts";

/** `y` ist die Mauerkrone, `h` und `w` messen eine Zinne. */
export function zeichneZinnen(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  w: number,
  farbe: string,
  { luecke = 0.8 * w, schattenBand = true } = {},
): string {
  // One gap fewer than merlons is needed, hence the added luecke. A wall of 11 with w = 1 and gaps
  // of 0.8 takes 6 merlons and leaves 0.5 at each end. The tiny addend saves an exact fit from
  // rounding down.
  const zahl = Math.max(1, Math.floor((x1 - x0 + luecke) / (w + luecke) + 1e-9));
  const rest = x1 - x0 - zahl * w - (zahl - 1) * luecke;
  const zacken = achsen(x0 + rest / 2, w + luecke, zahl).flatMap((x) =>
    ecken([x, y], [x, y + h], [x + w, y + h], [x + w, y]),
  );
  return reihe(
    s.eck([[x0, y - 0.05], [x0, y], ...zacken, [x1, y], [x1, y - 0.05]], farbe),
    s.fein > 0 && schattenBand && s.feld(x0, x1, y - 0.35, y, FARBE.schatten, false),
  );
}

const KRANZ = { rot: "#a6523a", gelb: "#dcc791", granit: "#b4afa3" };

/** Die Krone eines Backsteinbaus im Burgenstil. */
export function zeichneZinnenkranz(s: Massstift, x0: number, x1: number, y: number, h: number): string {
  return reihe(
    zeichneBogenfries(s, x0, x1, y - 0.5, 1.2, KRANZ.rot),
    s.feld(x0 - 0.2, x1 + 0.2, y - 0.6, y, KRANZ.rot),
    s.feld(x0, x1, y, y + 0.45 * h, KRANZ.gelb),
    zeichneZinnen(s, x0, x1, y + 0.45 * h, 0.55 * h, 0.9, KRANZ.granit),
  );
}

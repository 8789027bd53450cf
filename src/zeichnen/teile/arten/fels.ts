/*
 * Draws a rock as one jagged outline with a shaded right side, cracks, ledges and, if wanted,
 * bushes and a strip of grass on top. Cracks are worked out before the bushes, because each bush
 * looks for a spot that leaves them visible. Irregularities are hashed from a seed made of
 * position and height, so the same rock keeps its shape.
 */
import { type Baufarben, farbeAus } from "../../haus/palette.ts";
import { dunkler, mischeBaufarbe } from "../../stift/farbe.ts";
import { zaehle } from "../../stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zeichenstift } from "../../stift/typen.ts";
import { ortsHash } from "../../stift/umriss.ts";
import type { Teil } from "../teilangaben.ts";
import { BUSCH_FARBEN, GRASFARBE, rundum, zeichneLaubmassen } from "./laub.ts";

interface Fels {
  u: number;
  w: number;
  h: number;
  saat: number;
}

/**
 * Supplies the five steps between foot and top; the caller adds the two end points. Each step is a
 * pair of points forming a small ledge, shifted sideways by up to 3% of the width. On the way down
 * the pair is reversed, so that the outline keeps running in one direction.
 */
function flanke({ w, h, saat }: Fels, von: number, bis: number, steigt: boolean): Vieleck {
  return [1, 2, 3, 4, 5].flatMap((z): Punkt[] => {
    const y = h * (steigt ? z / 6 : 1 - z / 6);
    const x = von + ((bis - von) * z) / 6 + (ortsHash(saat + z, steigt ? 1 : 2) - 0.5) * w * 0.06;
    const absatz: Punkt[] = [
      [x, y],
      [x + (steigt ? 1 : -1) * w * 0.025 * ortsHash(z, saat), y + h * 0.04],
    ];
    return steigt ? absatz : absatz.reverse();
  });
}

function kluefte({ u, w, h, saat }: Fels): Linie[] {
  return zaehle(6).map((m) => {
    const [x, y] = [u + w * (0.25 + 0.5 * ortsHash(m, saat)), h * (0.3 + 0.55 * ortsHash(saat, m))];
    return [x, y, x + (ortsHash(3 * m, saat) - 0.5) * 1.2, Math.max(0.3, y - 1.4 - ortsHash(m, 7) * 1.6)];
  });
}

/** Ein Busch sucht sich seitwärts einen Platz auf dem Fels, an dem er keine Kluft verdeckt. */
function felsbusch({ u, w, h, saat }: Fels, nummer: number, risse: Linie[]): Vieleck[] {
  // A rough estimate of the rock's height at a share of its width: full height in the middle, 0.2
  // of it at the edges.
  const ruecken = (anteil: number) => h * (1 - Math.abs(anteil - 0.5) * 1.6);
  const wunsch = 0.12 + 0.76 * ortsHash(5 * nummer, saat);
  const y = Math.min(h - 0.6, ruecken(wunsch) * (0.3 + 0.5 * ortsHash(saat, 5 * nummer)));
  const r = 0.5 + 0.5 * ortsHash(nummer, 9);
  // Finds where the crack passes at the bush's height, held to the crack's two ends, and compares
  // that with the bush's extent plus a margin. The `|| 1` avoids dividing by zero for a level
  // crack.
  const verdeckt = (x: number, [x1, y1, x2, y2]: Linie) => {
    const riss = x1 + (x2 - x1) * Math.max(0, Math.min(1, (y1 - y) / (y1 - y2 || 1)));
    return y1 > y - 0.35 * r - 0.4 && y2 < y + 0.9 * r + 0.4 && Math.abs(riss - x) < 1.2 * r + 0.3;
  };
  // Tries the wished place first, then one and two steps of 1.3 radii to the right and left in
  // turn. The first that lies within the middle 80%, low enough under the ridge and clear of
  // cracks is taken; if none does, the bush is left out.
  const anteil = [0, 1, -1, 2, -2]
    .map((k) => wunsch + (k * 1.3 * r) / w)
    .find((a) => a >= 0.1 && a <= 0.9 && y <= ruecken(a) * 0.85 && !risse.some((riss) => verdeckt(u + w * a, riss)));
  if (anteil === undefined) return [];
  return [
    rundum(9, (a) => [u + w * anteil + Math.cos(a) * 1.2 * r, y + Math.sin(a) * r * (Math.sin(a) > 0 ? 0.9 : 0.35)]),
  ];
}

export function zeichneFels(
  stift: Zeichenstift,
  { u, w, h = 8, farbe = "#8e887c", oben = 0.55, kuppe = (1 - oben) / 2, gruen = true }: Teil<"fels">,
  palette: Baufarben,
): string {
  const fels = { u, w, h, saat: u * 7.3 + h * 3.1 };
  const stein = farbeAus(palette, farbe);
  const [x0, x1, rechts] = [u + w * kuppe, u + w * (kuppe + oben), u + w];
  // The right slope is shared by the full outline and the shaded face, so their edges coincide
  // exactly.
  const abfall: Vieleck = [[x1, h], ...flanke(fels, x1, rechts, false), [rechts, 0]];
  const risse = kluefte(fels);
  const baenke = [1, 2, 3].map(
    (m): Linie => [u + 0.1 * m * w, 0.25 * m * h, u + (0.1 * m + 0.18) * w, 0.25 * m * h - 0.2],
  );

  const svg =
    stift.eck([[u, 0], ...flanke(fels, u, x0, true), [x0, h], ...abfall], stein) +
    stift.eck(
      [...abfall, [x1 + (rechts - x1) * 0.2, 0], [x1 - w * 0.05, h * 0.55]],
      mischeBaufarbe(stein, "#1c1712", 0.28),
      false,
    ) +
    stift.buendel([...risse, ...baenke], dunkler(stein, 0.35), 0.14);
  if (!gruen) return svg;
  const buesche = zaehle(5).flatMap((nummer) => felsbusch(fels, nummer, risse));
  return (
    svg +
    zeichneLaubmassen(stift, buesche, BUSCH_FARBEN, fels.saat, 0.32) +
    stift.kasten(x0, h - 0.15, x1 - x0, 0.3, GRASFARBE, false)
  );
}

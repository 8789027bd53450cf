// Die Bildhauerei auf den großen Bahnhöfen; `s` ist jeweils die Höhe.
import { GOLD } from "../haus/festfarben.ts";
import type { Punkt, Vieleck, Zeichenstift } from "../stift/typen.ts";
import { dreieck, gespiegelt, linienzug, trapez, verbinde, weg } from "../stift/weg.ts";
import { radkranz } from "../teile/arten/gerueste.ts";

/**
 * One half of the robe, as fractions of the figure's height. Mirroring about 0 supplies the other
 * half, so the points have to run from hem to neck.
 */
const GEWAND: Vieleck = [
  [-0.14, 0.12],
  [-0.1, 0.4],
  [-0.07, 0.58],
  [-0.11, 0.74],
  [-0.03, 0.78],
  [-0.025, 0.83],
];

export function zeichneStandbild(
  stift: Zeichenstift,
  x: number,
  y: number,
  s: number,
  farbe: string,
  art: "kranz" | "helvetia",
  blick: 1 | -1,
): string {
  // Converts figure fractions to drawing coordinates. blick flips the sideways part only: with s =
  // 2 and blick = -1, a sideways 0.2 ends up 0.4 left of x.
  const bei = (quer: number, hoch: number): Punkt => [x + blick * quer * s, y + hoch * s];
  const striche = (dicke: number, ton: string, ...punkte: Punkt[]) =>
    stift.buendel(linienzug(punkte.map((punkt) => bei(...punkt))), ton, dicke * s);
  // The body shared by both kinds. The robe starts at 0.12, the top of the plinth, and the pale
  // dark strokes are folds laid over it.
  const gestalt =
    stift.kasten(x - 0.16 * s, y, 0.32 * s, 0.12 * s, farbe) +
    stift.eck(
      gespiegelt(GEWAND, 0).map((punkt) => bei(...punkt)),
      farbe,
    ) +
    stift.kreis(...bei(0, 0.87), 0.065 * s, farbe) +
    striche(0.014, "#00000030", [-0.03, 0.56], [-0.06, 0.14]) +
    striche(0.014, "#00000030", [0.03, 0.5], [0.05, 0.14]);
  // The raised arm ends at 1 and the wreath is centred at 1.05, so this figure is taller than s.
  if (art === "kranz") {
    return (
      gestalt +
      striche(0.05, farbe, [0.08, 0.73], [0.16, 0.84], [0.18, 1]) +
      stift.buendel(radkranz(...bei(0.18, 1.05), 0.06 * s), farbe, 0.03 * s)
    );
  }
  // The staff also passes s, reaching 1.08. The arm bends at 0.66 and meets the staff at 0.8,
  // while the disc hangs on the opposite side, so blick swaps both.
  return (
    gestalt +
    striche(0.025, farbe, [0.2, 0.12], [0.2, 1.08]) +
    striche(0.05, farbe, [0.08, 0.72], [0.15, 0.66], [0.2, 0.8]) +
    stift.kreis(...bei(-0.13, 0.42), 0.13 * s, farbe)
  );
}

/**
 * Stacked from the ground up in fractions of s. The belly spans 0.28 to 0.82 and so overlaps the
 * foot, which ends at 0.3, and the rim, which starts at 0.78, leaving no gaps. The lid ends
 * exactly at 1.
 */
export function zeichneVase(stift: Zeichenstift, x: number, y: number, s: number, farbe: string): string {
  return (
    stift.kasten(x - 0.18 * s, y, 0.36 * s, 0.15 * s, farbe) +
    stift.eck(trapez(x, 0.24 * s, 0.1 * s, y + 0.15 * s, y + 0.3 * s), farbe, false) +
    stift.kreis(x, y + 0.55 * s, 0.27 * s, farbe) +
    stift.kasten(x - 0.2 * s, y + 0.78 * s, 0.4 * s, 0.1 * s, farbe) +
    stift.eck(dreieck(x - 0.1 * s, x + 0.1 * s, y + 0.88 * s, 0.12 * s), farbe, false)
  );
}

/** Das weiße Kreuz Savoyens unter der Krone. */
export function zeichneWappen(stift: Zeichenstift, x: number, y: number, s: number, farbe: string): string {
  const [b, weiss] = [0.7 * s, "#f2eee4"];
  // The origin is the lower tip of the shield. Sideways values count in shield widths and run from
  // -0.5 to 0.5, heights count in s.
  const bei = (quer: number, hoch: number): Punkt => [x + quer * b, y + hoch * s];
  const schild = verbinde([
    weg`M${bei(-0.5, 1)} L${bei(-0.5, 0.35)} Q${bei(-0.5, 0)} ${bei(0, 0)}`,
    weg`Q${bei(0.5, 0)} ${bei(0.5, 0.35)} L${bei(0.5, 1)} Z`,
  ]);
  // The cross stays slightly inside the outline so that its ends do not cross the edge. The crown
  // rises from 1 to 1.3 and the ledge lies 0.2 below y, so both need room beyond s.
  return (
    stift.pfad(schild, "#a8352c") +
    stift.kasten(...bei(-0.1, 0.03), 0.2 * b, 0.95 * s, weiss, false) +
    stift.kasten(...bei(-0.48, 0.52), 0.96 * b, 0.16 * s, weiss, false) +
    stift.eck(gespiegelt([bei(-0.36, 1), bei(-0.46, 1.24), bei(-0.2, 1.13), bei(0, 1.3)], x), GOLD) +
    stift.kasten(x - 0.75 * b, y - 0.2, 1.5 * b, 0.2, farbe, false)
  );
}

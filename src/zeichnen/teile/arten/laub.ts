// Gelappte Umrisse für Büsche und Efeu.
import { zaehle } from "../../stift/teilung.ts";
import type { Punkt, Vieleck, Zeichenstift } from "../../stift/typen.ts";
import { flaecheVon, grenzenVon, liegtInnen, ortsHash } from "../../stift/umriss.ts";
import { verbinde, type Weg, weg, zeichneKurve } from "../../stift/weg.ts";

/**
 * The position carries the role: the first colour fills the whole mass and draws the leaf arcs,
 * the second fills the lit core, the third the tufts of light.
 */
type Laubfarben = readonly [dunkel: string, mittel: string, hell: string];

export const EFEU_FARBEN: Laubfarben = ["#263a20", "#3d5a30", "#5f7d47"];
export const BUSCH_FARBEN: Laubfarben = ["#3f5230", "#53683a", "#72884e"];
export const GRASFARBE = "#6a7a4a";

/** `n` Punkte rund um einen Kreis. */
export function rundum(n: number, punkt: (winkel: number, i: number) => Punkt): Vieleck {
  // The angle stops one step short of the full turn, so the first point is not repeated; whoever
  // draws the outline closes it.
  return zaehle(n).map((i) => punkt((i / n) * 2 * Math.PI, i));
}

/**
 * Six corners stand about 1.05 radians apart and are turned by 0.6 times the hash. As long as the
 * hash stays within 0 to 1 they keep their order and the outline does not cross itself.
 */
export function laubBallen(x: number, y: number, r: number, saat: number): Vieleck {
  return rundum(6, (grundwinkel, i) => {
    const winkel = grundwinkel + ortsHash(saat, i) * 0.6;
    return [
      x + Math.cos(winkel) * r * (0.75 + 0.4 * ortsHash(i, saat)),
      y + Math.sin(winkel) * r * (0.75 + 0.35 * ortsHash(saat, i + 3)),
    ];
  });
}

/**
 * Each edge gives its start and inner points but not its end, which is the next edge's start; the
 * modulo closes the ring. An edge of length 1 with a step of 0.38 becomes three parts, and a very
 * short one still counts as one.
 */
function unterteile(umriss: Vieleck, schritt: number): Vieleck {
  return umriss.flatMap(([x, y], i) => {
    const [nx, ny] = umriss[(i + 1) % umriss.length];
    const n = Math.max(1, Math.round(Math.hypot(nx - x, ny - y) / schritt));
    return zaehle(n).map((k): Punkt => [x + ((nx - x) * k) / n, y + ((ny - y) * k) / n]);
  });
}

/** Der Umriss mit einem Lappen je `schritt`; am Boden und über `decke` bleibt er gerade. */
export function wellenUmriss(
  umriss: Vieleck,
  schritt: number,
  saat: number,
  doppelte = 0.45,
  decke?: (x: number) => number,
): Weg {
  const punkte = unterteile(umriss, schritt);
  // The sign of the area tells which way the outline runs, so the lobes bulge outward in either
  // direction.
  const aussen = flaecheVon(umriss) > 0 ? 1 : -1;
  const lappen = punkte.map((a, i) => {
    const b = punkte[(i + 1) % punkte.length];
    const mitte: Punkt = [(a[0] + b[0]) / 2, (a[1] + b[1]) / 2];
    const bauch = aussen * (0.35 + 0.35 * ortsHash(saat + i, 1.3 * i));
    // Shifts a point at right angles to the piece from a to b. The shift grows with the length of
    // that piece, so longer pieces get deeper lobes.
    const hinaus = ([x, y]: Punkt, weit: number): Punkt => [
      x + (b[1] - a[1]) * bauch * weit,
      y - (b[0] - a[0]) * bauch * weit,
    ];
    // The farthest a lobe gets: a double one passes through this point, a single one has its
    // control point at 2 and reaches only 1. Testing it against ground and decke therefore covers
    // both shapes.
    const scheitel = hinaus(mitte, 1.25);
    const amBoden = (a[1] < 0.02 && b[1] < 0.02) || scheitel[1] < 0;
    if (amBoden || (decke && scheitel[1] > decke(mitte[0]))) return weg`L${b}`;
    return ortsHash(2.1 * i, saat) < doppelte
      ? weg`Q${hinaus(a, 0.9)} ${scheitel} Q${hinaus(b, 0.9)} ${b}`
      : weg`Q${hinaus(mitte, 2)} ${b}`;
  });
  return verbinde([weg`M${punkte[0]}`, ...lappen, weg`Z`]);
}

/** Der Teil einer Masse, den das Licht von links oben trifft. */
function lichtseite(masse: Vieleck): Vieleck {
  // Shrinks the mass to 0.72 around the mean of its corners, then moves it left by 5 percent of
  // its width and up by 7 percent of its height, leaving more dark rim at the lower right.
  const { x0, x1, y0, y1 } = grenzenVon(masse);
  const [mx, my] = [0, 1].map((achse) => masse.reduce((summe, punkt) => summe + punkt[achse], 0) / masse.length);
  return masse.map(([x, y]) => [mx + 0.72 * (x - mx) - 0.05 * (x1 - x0), my + 0.72 * (y - my) + 0.07 * (y1 - y0)]);
}

/**
 * Aims at one point per flaecheJePunkt: an area of 7 at 1.4 asks for five and makes twenty tries
 * inside the bounding box. Misses are discarded, so a shape that fills little of its box may get
 * fewer.
 */
function streue(masse: Vieleck, flaecheJePunkt: number, saat: number): Punkt[] {
  const { x0, x1, y0, y1 } = grenzenVon(masse);
  const n = Math.round(Math.abs(flaecheVon(masse)) / flaecheJePunkt);
  return zaehle(4 * n)
    .map((t): Punkt => [x0 + (x1 - x0) * ortsHash(saat + t, 0.37 * t), y0 + (y1 - y0) * ortsHash(1.7 * t, saat)])
    .filter(([x, y]) => liegtInnen(masse, x, y))
    .slice(0, n);
}

function blattbogen([x, y]: Punkt): Weg {
  const r = 0.16 + 0.12 * ortsHash(x, y);
  return weg`M${[x - r, y]} Q${[x - r / 2, y - 0.55 * r]} ${[x, y]} Q${[x + r / 2, y - 0.55 * r]} ${[x + r, y]}`;
}

function lichtbueschel([x, y]: Punkt): Vieleck {
  const r = 0.16 + 0.14 * ortsHash(y, x);
  return rundum(6, (grundwinkel, k) => {
    const winkel = grundwinkel + ortsHash(x, k);
    return [x + Math.cos(winkel) * r * (0.8 + 0.4 * ortsHash(k, y)), y + Math.sin(winkel) * r * 0.8];
  });
}

export function zeichneLaubmassen(
  stift: Zeichenstift,
  massen: readonly Vieleck[],
  [dunkel, mittel, hell]: Laubfarben,
  saat: number,
  schritt = 0.38,
): string {
  // One path for a whole layer, or an empty string without outlines. versatz gives the layers
  // different seeds, so their lobes do not repeat one another.
  const schicht = (umrisse: readonly Vieleck[], weite: number, versatz: number, farbe: string, rand: boolean) =>
    umrisse.length
      ? stift.pfad(verbinde(umrisse.map((umriss, i) => wellenUmriss(umriss, weite, saat + i + versatz))), farbe, rand)
      : "";
  const kerne = massen.map(lichtseite);
  const boegen = kerne.flatMap((kern, i) => streue(kern, 1.4, saat + 11 * i)).map(blattbogen);
  // Light gathers in the upper half of a core; in the lower half a point stays only if its hash
  // reaches 0.7. The added 5 in the seed keeps the tufts off the spots of the leaf arcs.
  const lichter = kerne.flatMap((kern, i) => {
    const { y0, y1 } = grenzenVon(kern);
    return streue(kern, 2.6, saat + 11 * i + 5).filter(([x, y]) => y >= (y0 + y1) / 2 || ortsHash(y, x) >= 0.7);
  });
  return (
    schicht(massen, schritt, 0, dunkel, true) +
    schicht(kerne, 0.85 * schritt, 50, mittel, false) +
    (boegen.length ? zeichneKurve(stift, verbinde(boegen), dunkel, 0.05, true) : "") +
    schicht(lichter.map(lichtbueschel), 0.14, 90, hell, false)
  );
}

// Wie Efeu an einer Mauer hochwächst: Triebe klettern, verzweigen sich und legen sich unter der Krone um.
import type { Flaeche } from "../../haus/hausangaben.ts";
import { interpoliereProfil } from "../../stift/profil.ts";
import { schritte, zaehle } from "../../stift/teilung.ts";
import type { Linie, Punkt, Vieleck } from "../../stift/typen.ts";
import { ortsHash } from "../../stift/umriss.ts";

/**
 * `u` is the left edge, `w` the width and `h` the height, with y counting up from the ground.
 * `krone` is read as a profile that gives the top of the wall at any x.
 */
export interface Mauer {
  u: number;
  w: number;
  h: number;
  saat: number;
  krone: Vieleck;
  /** Öffnungen, die bis zum Boden reichen. */
  durchgaenge: readonly Flaeche[];
}

export interface Blatt {
  x: number;
  y: number;
  r: number;
}

/**
 * A shoot's growing end, changed in place by `treibe`. `winkel` is in radians from the vertical,
 * negative to the left. `laenge` is what has grown so far and `hoechstens` its limit, while
 * `kraft` scales the step. A shoot is laid over at most once, and a finished one takes no further
 * turns.
 */
interface Trieb {
  x: number;
  y: number;
  winkel: number;
  laenge: number;
  hoechstens: number;
  kraft: number;
  umgelegt?: boolean;
  fertig?: boolean;
}

export interface Efeu {
  massen: Vieleck[];
  spitzen: Trieb[];
  staemme: Linie[];
}

/**
 * Strip left bare at both sides of the wall; it also limits the reach of a plant below the wall's
 * height.
 */
const RAND = 0.35;

export const efeugrenze = ({ krone }: Mauer, x: number) => interpoliereProfil(krone, x) - 0.06;

/**
 * Tests the crown at the leaf's centre and 0.3 to either side and takes the lowest value, so a
 * leaf next to a step or slope stays below the lower part as well.
 */
function unterDerKrone({ krone }: Mauer, { x, y }: Blatt): boolean {
  return (
    y <
    Math.min(interpoliereProfil(krone, x - 0.3), interpoliereProfil(krone, x), interpoliereProfil(krone, x + 0.3)) - 0.3
  );
}

/**
 * Compares the leaf's bounding square with the side strips and the passages, each widened by 0.1.
 * The crown is left out on purpose: `treibe` has to tell a shoot stopped by the crown from one
 * stopped at the side.
 */
function passt({ u, w, durchgaenge }: Mauer, { x, y, r }: Blatt): boolean {
  const imWeg = ({ u0, u1, v1 }: Flaeche) => x + r > u0 - 0.1 && x - r < u1 + 0.1 && y - r < v1 + 0.1;
  return x - r > u + RAND && x + r < u + w - RAND && !durchgaenge.some(imWeg);
}

export const darfWachsen = (mauer: Mauer, blatt: Blatt) => passt(mauer, blatt) && unterDerKrone(mauer, blatt);

/**
 * Grows one plant from the root at x = `wurzel` in rounds, each moving the live shoots one step.
 * The result depends only on the arguments.
 */
export function wachseEfeu(mauer: Mauer, wurzel: number, reichweite: number, saat: number) {
  let zuege = 0;
  // Each call advances the counter and returns the next value of a repeatable series. Adding,
  // removing or reordering calls therefore changes the shape of existing plants.
  const zug = () => ortsHash(saat, 0.731 * zuege++ + 0.1);
  const pflanze = { blaetter: [] as Blatt[], spitzen: [] as Trieb[], staemme: [] as Linie[] };

  // Gives 3 to 5 shoots, so the division by `n - 1` below is never by zero. They fan out from left
  // to right, and the middle ones get more reach and strength.
  const n = 3 + Math.round(2 * zug());
  const triebe = zaehle(n).map((i): Trieb => {
    const seite = i / (n - 1) - 0.5;
    const mittig = 1 - 2 * Math.abs(seite);
    return {
      x: wurzel + (zug() - 0.5) * 0.6,
      y: 0.2,
      winkel: seite * 1.5 + (zug() - 0.5) * 0.3,
      laenge: 0,
      hoechstens: reichweite * (0.35 + 0.6 * zug() + 0.35 * mittig),
      kraft: 0.6 + 0.4 * zug() + 0.3 * mittig,
    };
  });

  // The branch copies position, grown length and laid-over state from its parent, but its limit is
  // only 60 to 90% of the parent's. It therefore stops earlier, and may stop on its first turn.
  function verzweige(trieb: Trieb): Trieb {
    const winkel = trieb.winkel + (zug() < 0.5 ? -1 : 1) * (0.6 + 0.5 * zug());
    return {
      ...trieb,
      winkel,
      hoechstens: trieb.hoechstens * (0.6 + 0.3 * zug()),
      kraft: trieb.kraft * (0.8 + 0.3 * zug()),
    };
  }

  function treibe(trieb: Trieb): void {
    // An upright shoot loses a tenth of its lean at each step and so keeps returning to the
    // vertical; a laid-over one only wavers around its direction.
    trieb.winkel = trieb.umgelegt ? trieb.winkel + (zug() - 0.5) * 0.25 : trieb.winkel * 0.9 + (zug() - 0.5) * 0.45;
    const schritt = 0.45 * trieb.kraft;
    const [x, y] = [trieb.x + Math.sin(trieb.winkel) * schritt, trieb.y + Math.cos(trieb.winkel) * schritt];
    // Leaves swell over the first 0.8 of length and then shrink towards the tip, to no less than
    // 30%. With a reach of 4 the radius is 0.4 at the root, 0.64 at length 0.8 and 0.24 at length
    // 4, each varied by up to a fifth.
    const r =
      0.8 * Math.min(1, 0.5 + trieb.laenge / 1.6) * Math.max(0.3, 1 - trieb.laenge / reichweite) * (0.8 + 0.4 * zug());
    const blatt = { x: x + Math.cos(trieb.winkel) * (zug() - 0.5) * 0.6, y: Math.max(r, y + (zug() - 0.5) * 0.3), r };
    const ausgewachsen = trieb.laenge >= trieb.hoechstens;

    // Only the crown is in the way, so the shoot turns almost horizontal towards the side it
    // already leans to. It does not move in this round; if it meets the crown again later, it ends
    // in the branch below.
    if (!ausgewachsen && !trieb.umgelegt && passt(mauer, blatt) && !unterDerKrone(mauer, blatt)) {
      trieb.winkel = (trieb.winkel < 0 ? -1 : 1) * (1.35 + 0.25 * zug());
      trieb.umgelegt = true;
    } else if (ausgewachsen || !darfWachsen(mauer, blatt)) {
      trieb.fertig = true;
      pflanze.spitzen.push(trieb);
    } else {
      // Only an original shoot has length 0 here, since branches inherit a positive one. Its first
      // step becomes the stem, drawn from the ground.
      if (trieb.laenge === 0) pflanze.staemme.push([trieb.x, 0, x, y]);
      Object.assign(trieb, { x, y, laenge: trieb.laenge + schritt });
      pflanze.blaetter.push(blatt);
      // The limit of 18 counts finished shoots too.
      if (zug() < 0.18 && triebe.length < 18) triebe.push(verzweige(trieb));
    }
  }

  // `filter` makes a new list for each round, so branches added during a round first move in the
  // next.
  for (let runde = 0; runde < 60; runde++) triebe.filter((trieb) => !trieb.fertig).forEach(treibe);
  return pflanze;
}

/** Fasst Blätter, die einander überdecken, Spalte für Spalte zu Massen zusammen. */
function massenAus(mauer: Mauer, blaetter: readonly Blatt[]): { massen: Vieleck[]; flaeche: number } {
  const massen: Vieleck[] = [];
  let flaeche = 0;
  let unterkante: Punkt[] = [];
  let oberkante: Punkt[] = [];
  const [von, bis] = [Math.min(...blaetter.map(({ x, r }) => x - r)), Math.max(...blaetter.map(({ x, r }) => x + r))];
  // The range runs 0.45 past the last leaf, more than one column. At least one empty column
  // follows, and it closes the final mass.
  for (const x of schritte(von + 0.15, bis + 0.45, 0.3)) {
    const raender = blaetter
      .filter((blatt) => Math.abs(blatt.x - x) < blatt.r)
      .flatMap((blatt) => {
        const halb = Math.sqrt(blatt.r ** 2 - (blatt.x - x) ** 2);
        return [blatt.y - halb, blatt.y + halb];
      });
    // Only the lowest and highest edge count, so gaps between leaves in a column are filled. In an
    // empty column the maximum is -Infinity and the minimum Infinity, which makes the test below
    // fail.
    const oben = Math.min(efeugrenze(mauer, x), Math.max(...raender));
    const unten = Math.min(...raender) < 0.25 ? 0 : Math.min(...raender);
    if (oben - unten > 0.2) {
      unterkante.push([x, unten]);
      oberkante.push([x, oben]);
      flaeche += (oben - unten) * 0.3;
    } else {
      // A single column has no width and gives no polygon. The upper edge is reversed so that the
      // outline runs along the bottom and back along the top.
      if (unterkante.length >= 2) massen.push([...unterkante, ...oberkante.reverse()]);
      [unterkante, oberkante] = [[], []];
    }
  }
  return { massen, flaeche };
}

/**
 * Moves a root that would stand in or near a passage to 0.8 beside it, on the nearer side. For a
 * passage from 2 to 4, x = 2.5 becomes 1.2 and x = 3.5 becomes 4.8.
 */
function wurzelBei({ durchgaenge }: Mauer, x: number): number {
  const tor = durchgaenge.find(({ u0, u1 }) => x > u0 - 0.8 && x < u1 + 0.8);
  if (!tor) return x;
  return x < (tor.u0 + tor.u1) / 2 ? tor.u0 - 0.8 : tor.u1 + 0.8;
}

/** Lässt so viele Pflanzen so weit wachsen, dass sie etwa den `anteil` der Mauer bedecken. */
export function bewachseMauer(mauer: Mauer, anteil: number): Efeu {
  const { u, w, h } = mauer;
  // One plant for about 20 of covered area, but at least 4 of width for each. A wall of 10 by 6
  // with a share of 0.5 has 30 to cover: min(floor(9.3 / 4), round(1.5)) = 2 plants with a target
  // of 15 each.
  const n = Math.max(1, Math.min(Math.floor((w - 2 * RAND) / 4), Math.round((w * h * anteil) / 20)));
  const ziel = (w * h * anteil) / n;
  const pflanzen = zaehle(n).flatMap((k) => {
    const saat = 3 * mauer.saat + 7.1 * k;
    const x = wurzelBei(mauer, u + RAND + ((w - 2 * RAND) / n) * (k + 0.25 + 0.5 * ortsHash(saat, 0.03)));
    // After being moved aside, a root may stand too close to the wall's edge; that plant is
    // dropped.
    if (x < u + RAND + 0.6 || x > u + w - RAND - 0.6) return [];
    let reichweite = Math.min(h - RAND, Math.max(2.2, 1.3 * Math.sqrt(ziel)));
    // Grows the plant up to three times with the same seed. If it covers 1.4 times its target or
    // more, the reach shrinks by the square root of the ratio, because area goes with the square
    // of length. The third attempt is accepted as it is.
    for (let versuch = 1; ; versuch++) {
      const pflanze = wachseEfeu(mauer, x, reichweite, saat);
      const { flaeche } = massenAus(mauer, pflanze.blaetter);
      if (flaeche < 1.4 * ziel || versuch === 3) return [pflanze];
      reichweite *= Math.sqrt(ziel / flaeche);
    }
  });
  return {
    massen: massenAus(
      mauer,
      pflanzen.flatMap((pflanze) => pflanze.blaetter),
    ).massen,
    spitzen: pflanzen.flatMap((pflanze) => pflanze.spitzen),
    staemme: pflanzen.flatMap((pflanze) => pflanze.staemme),
  };
}

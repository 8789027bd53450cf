// Die Straßen eines Weltmodells, geglättet und in zwei Rastern: je Kachel zum Bebauen, je 25 m zum Freihalten.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { fussanteil } from "../fussanteil.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { zellSchluessel } from "../zellen.ts";
import { glaettePolylinie } from "./polylinie.ts";
import { BELAG, STRASSENBREITE_M, type Strassenzug } from "./strassenzug.ts";

const ZELLE_M = 25;
const SAUM_M = 5;
/** x und z des Anfangs, bis zum Ende, Reichweite, Nummer der Straße */
const JE_STUECK = 6;

/**
 * Shared by all removed roads. It fills their slot so that the numbers of the other roads stay
 * valid.
 */
const ENTFERNT: Strassenzug = { b: 0, p: [], belag: BELAG.feldweg, o: [0, 0] };

/**
 * Rounds down rather than towards zero, so x = -1 falls into cell -1 and not into cell 0.
 */
const schluesselBei = ([x, z]: Punkt, weite: number) => zellSchluessel(Math.floor(x / weite), Math.floor(z / weite));

/**
 * The order of the tests decides: a paved main road gets 30 rounds because its width is checked
 * before its surface. A quay gets none and keeps its planned points.
 */
const rundenFuer = ({ b, belag, kai }: Strassenzug) =>
  kai ? 0 : b >= STRASSENBREITE_M.haupt ? 30 : belag === BELAG.pflaster ? 16 : 6;

/** Alle Zellen, von denen aus man das Stück erreicht: So genügt den meisten Fragen eine. */
function* zellenUm([ax, az]: Punkt, [bx, bz]: Punkt, weit: number): Generator<number> {
  // Covers the bounding box of the piece plus the reach. From x = 10 to x = 40 with a reach of
  // 7.75 the box runs from 2.25 to 47.75, which gives columns 0 and 1.
  for (let i = Math.floor((Math.min(ax, bx) - weit) / ZELLE_M); i * ZELLE_M <= Math.max(ax, bx) + weit; i++) {
    for (let j = Math.floor((Math.min(az, bz) - weit) / ZELLE_M); j * ZELLE_M <= Math.max(az, bz) + weit; j++) {
      yield zellSchluessel(i, j);
    }
  }
}

/**
 * A main road of 5.5 m reaches 2.75 + 5 = 7.75 m from its centre line.
 */
const reichweite = ({ b }: Strassenzug) => b / 2 + SAUM_M;

/** Nach einem Streckenwechsel bekommt das neue Weltmodell dieselben Straßen noch einmal. */
const geglaettet = new WeakMap<Strassenzug, Punkt[]>();

export function verlaufVon(strasse: Strassenzug): Punkt[] {
  // The cache goes by object, so points changed in a road after its first smoothing have no effect
  // here.
  if (!geglaettet.has(strasse)) geglaettet.set(strasse, glaettePolylinie(strasse.p, rundenFuer(strasse), strasse.f));
  return geglaettet.get(strasse)!;
}

/**
 * Compares point by point, x before z. If one course is the beginning of the other, the shorter
 * comes first.
 */
function vergleiche(a: readonly Punkt[], b: readonly Punkt[]): number {
  for (let k = 0; k < Math.min(a.length, b.length); k++) {
    const unterschied = a[k][0] - b[k][0] || a[k][1] - b[k][1];
    if (unterschied) return unterschied;
  }
  return a.length - b.length;
}

/**
 * A road's number is its index in gegend.strassen, STRASSEN_P and STRASSEN_FELD alike. Numbers are
 * not reused, because removal leaves an empty entry behind.
 */
export class Strassenraster {
  readonly STRASSEN_P: Punkt[][] = [];
  readonly STRASSEN_FELD: (number | undefined)[] = [];
  readonly strassenKachel = new Map<number, Set<number>>();
  /**
   * Per cell a flat list with six numbers for each piece, so a query runs through one array
   * without touching road objects.
   */
  readonly strassenRaster = new Map<number, number[]>();
  /** Zählt jede Änderung. */
  readonly stand = { version: 0 };

  constructor(private readonly gegend: Gegend | null) {}

  /**
   * Returns the new numbers in the order of the roads given. The version rises once per call,
   * however many roads arrive, and stays as it is for an empty list.
   */
  hinzu(strassen: readonly Strassenzug[], feld?: number): number[] {
    const { gegend } = this;
    if (!gegend) return [];
    if (strassen.length > 0) this.stand.version++;
    return strassen.map((strasse) => {
      const nummer = gegend.strassen.push(strasse) - 1;
      const reicht = reichweite(strasse);
      const punkte = verlaufVon(strasse);
      this.STRASSEN_P[nummer] = punkte;
      this.STRASSEN_FELD[nummer] = feld;
      for (const [k, punkt] of punkte.entries()) {
        const kachel = schluesselBei(punkt, KACHEL_M);
        this.strassenKachel.set(kachel, (this.strassenKachel.get(kachel) ?? new Set<number>()).add(nummer));
        if (k === 0) continue;
        const [x, z] = punkte[k - 1];
        for (const zelle of zellenUm([x, z], punkt, reicht)) {
          if (!this.strassenRaster.has(zelle)) this.strassenRaster.set(zelle, []);
          this.strassenRaster.get(zelle)!.push(x, z, punkt[0] - x, punkt[1] - z, reicht, nummer);
        }
      }
      return nummer;
    });
  }

  /**
   * Numbers already removed have no points left and are skipped, so duplicates in the list do no
   * harm. The version rises once per road removed.
   */
  weg(nummern: readonly number[]): void {
    const zellen = new Set<number>();
    for (const nummer of nummern) {
      if (!this.gegend || !this.STRASSEN_P[nummer]?.length) continue;
      const punkte = this.STRASSEN_P[nummer];
      for (const [k, punkt] of punkte.entries()) {
        const kachel = schluesselBei(punkt, KACHEL_M);
        this.strassenKachel.get(kachel)?.delete(nummer);
        if (this.strassenKachel.get(kachel)?.size === 0) this.strassenKachel.delete(kachel);
        if (k === 0) continue;
        // The width has to be read before the slot is overwritten below: with the placeholder's
        // width of 0 the reach would shrink from 7.75 to 5 m, and cells would be missed.
        for (const zelle of zellenUm(punkte[k - 1], punkt, reichweite(this.gegend.strassen[nummer]))) zellen.add(zelle);
      }
      this.STRASSEN_P[nummer] = ENTFERNT.p;
      this.gegend.strassen[nummer] = ENTFERNT;
      this.stand.version++;
    }
    const fort = new Set(nummern);
    for (const zelle of zellen) {
      // Each entry looks up the number of its own group of six: entry 8 belongs to the group
      // starting at 6, whose number stands at 11. Whole groups therefore stay or go together.
      const rest = this.strassenRaster.get(zelle)!.filter((_, k, alle) => !fort.has(alle[k - (k % JE_STUECK) + 5]));
      if (rest.length > 0) this.strassenRaster.set(zelle, rest);
      else this.strassenRaster.delete(zelle);
    }
  }

  /** Nach ihrem Verlauf geordnet: in jedem Faden gleich, wann immer sie ankamen. */
  inKachel(i: number, j: number): number[] {
    const nummern = [...(this.strassenKachel.get(zellSchluessel(i, j)) ?? [])];
    return nummern.sort((a, b) => vergleiche(this.STRASSEN_P[a], this.STRASSEN_P[b]) || a - b);
  }

  nah(x: number, z: number, rand: number): boolean {
    // With a negative margin the search still covers the cell of the point itself, while the reach
    // of each piece shrinks. A margin of -5 leaves 2.75 m for a main road, exactly half its width.
    const weit = Math.max(0, rand);
    for (let i = Math.floor((x - weit) / ZELLE_M); i * ZELLE_M <= x + weit; i++) {
      for (let j = Math.floor((z - weit) / ZELLE_M); j * ZELLE_M <= z + weit; j++) {
        const stuecke = this.strassenRaster.get(zellSchluessel(i, j));
        for (let k = 0; stuecke && k < stuecke.length; k += JE_STUECK) {
          const reicht = stuecke[k + 4] + rand;
          // The distance test squares the reach, so a negative one would count as positive without
          // this check.
          if (reicht > 0 && liegtAn(stuecke, k, x, z, reicht)) return true;
        }
      }
    }
    return false;
  }
}

/** Ob der Punkt näher als `reicht` am Straßenstück bei `k` liegt. */
function liegtAn(stuecke: readonly number[], k: number, x: number, z: number, reicht: number): boolean {
  const dx = x - stuecke[k];
  const dz = z - stuecke[k + 1];
  const ux = stuecke[k + 2];
  const uz = stuecke[k + 3];
  const t = fussanteil(dx, dz, ux, uz);
  return (dx - ux * t) ** 2 + (dz - uz * t) ** 2 < reicht * reicht;
}

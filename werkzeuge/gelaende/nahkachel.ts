// Was in einer nahen Kachel steht: Kopf mit Seen, Flüssen und Orten, dann Höhen, Wald und Ufer.
import {
  type Kachelkopf,
  KEIN_SEE,
  MASCHEN,
  NAH_KACHEL_M,
  NAH_SCHRITT_M,
  SEEZELLEN,
  UFER_WEIT_M,
} from "../../src/welt/gegend/gelaendekacheln.ts";
import { schreibeHoehen } from "../../src/welt/gegend/hoehenpyramide.ts";
import type { Punkt } from "../../src/welt/gegend/projektion.ts";
import { type Boden, ZEILE } from "./boden.ts";
import { type Gewaesser, type Uferkarte, uferVon } from "./gewaesser.ts";
import type { Gitter } from "./gitter.ts";
import type { Gleiszug } from "./gleise.ts";
import type { Gleisraster } from "./gleisraster.ts";
import type { Kachelnummer } from "./kachelwahl.ts";
import { type Lauf, stueckeVon } from "./laeufe.ts";
import type { Ort } from "./orte.ts";
import { baueWald } from "./wald.ts";

/** Ändert sich die Breite um mehr, beginnt ein neues Stück. */
const BREITENSPRUNG = 0.14;
/**
 * Holds back only cuts caused by a change of width; a tile border or the end of the run cuts
 * sooner.
 */
const KUERZESTES_STUECK = 6;
const ORTE_RINGSUM_M = 6000;

type Flussliste = Kachelkopf["fluesse"];

/**
 * Must match the `${i}_${j}` under which nahkachel looks up its rivers. Math.floor keeps this
 * right west and north of zero too, where truncation would merge two tiles.
 */
const kachelname = ([x, z]: Punkt) => `${Math.floor(x / NAH_KACHEL_M)}_${Math.floor(z / NAH_KACHEL_M)}`;

/**
 * Turns points into whole-metre steps, the first one counted from the corner of the tile that
 * holds p[0]. Each point is rounded before the difference is taken, so errors don't add up: 10.4,
 * 20.8, 31.2 in a tile starting at 0 give 10, 11, 10, which sums to 31.
 */
function alsSchritte(p: readonly Punkt[]): number[] {
  let davor = p[0].map((m) => Math.floor(m / NAH_KACHEL_M) * NAH_KACHEL_M);
  return p.flatMap((punkt) => {
    const [x, z] = davor;
    davor = punkt.map(Math.round);
    return [davor[0] - x, davor[1] - z];
  });
}

/** Teilt Läufe auf die Kacheln, in denen ihre Stücke beginnen; Nachbarstücke teilen einen Punkt. */
export function verteileLaeufe(laeufe: readonly Lauf[], ufer: Uferkarte): Map<string, Flussliste> {
  const jeKachel = new Map<string, Flussliste>();
  for (const { p, b } of laeufe.flatMap((lauf) => stueckeVon(lauf, ([x, z]) => ufer.abstand(x, z) > -40))) {
    let anfang = 0;
    for (let k = 1; k < p.length; k++) {
      // The width is compared with that at the start of the piece, so slow widening also leads to
      // a cut in the end. From 50 m the change must exceed 2 + 7 = 9 m.
      const springt = k - anfang > KUERZESTES_STUECK && Math.abs(b[k] - b[anfang]) > 2 + BREITENSPRUNG * b[anfang];
      const name = kachelname(p[anfang]);
      if (!springt && k < p.length - 1 && kachelname(p[k]) === name) continue;
      const liste = jeKachel.get(name) ?? [];
      // The piece includes point k, even if that already lies in the next tile, and takes the
      // width at its middle point. Since the next piece starts at k as well, the river shows no
      // gap.
      liste.push({ b: Math.round(b[(anfang + k) >> 1]), p: alsSchritte(p.slice(anfang, k + 1)) });
      jeKachel.set(name, liste);
      anfang = k;
    }
  }
  return jeKachel;
}

/** Wie weit das Gespeicherte vom Gerechneten abweichen darf: am Gleis wenig, am Hang und in der Ferne mehr. */
function genauigkeit(kachel: Gitter, boden: Boden, ferne: Gitter): Float32Array {
  return kachel.werte.map((_, k) => {
    const [x, z] = [kachel.zellenX(k), kachel.zellenZ(k)];
    const weit = Math.max(0, ferne.linear(x, z) - 1200);
    // Ranges from 0.4 m on flat ground near the line up to 8.4 m. With a slope of 0.1 and a value
    // of 3200 from `ferne` it is 0.4 + 0.5 + 1.4 = 2.3 m.
    return 0.4 + Math.min(2, boden.hang(x, z) * 5) + Math.min(6, weit * 0.0007);
  });
}

/** Ufer und Seenummern einer Kachel; leer, wenn kein See in Reichweite liegt. */
function ufervon(i: number, j: number, gewaesser: readonly Gewaesser[]) {
  const x0 = i * NAH_KACHEL_M;
  const z0 = j * NAH_KACHEL_M;
  // Compares bounding boxes only, to spare distant lakes the costly pass over every grid point
  // below.
  const nah = gewaesser.filter(
    ({ ufer }) =>
      ufer.x0 < x0 + NAH_KACHEL_M &&
      ufer.z0 < z0 + NAH_KACHEL_M &&
      ufer.x0 + ufer.breite * ufer.schritt > x0 &&
      ufer.z0 + ufer.hoehe * ufer.schritt > z0,
  );
  const werte = new Float32Array(ZEILE * ZEILE).fill(UFER_WEIT_M);
  const seen: Gewaesser[] = [];
  for (const see of nah) {
    let trifft = false;
    for (let k = 0; k < werte.length; k++) {
      const d = uferVon(see, x0 + (k % ZEILE) * NAH_SCHRITT_M, z0 + Math.floor(k / ZEILE) * NAH_SCHRITT_M);
      // A lake counts only if it comes within reach at one grid point at least; otherwise it would
      // enter the header without leaving a trace in the distances.
      if (d < UFER_WEIT_M - 1) trifft = true;
      if (d < werte[k]) werte[k] = d;
    }
    if (trifft) seen.push(see);
  }
  // Each cell stores the position of its nearest lake in `seen`, measured at the cell's centre.
  // The header lists the lakes in the same order, so neither may be sorted or filtered alone.
  const zellen = new Uint8Array(SEEZELLEN * SEEZELLEN).fill(KEIN_SEE);
  const weite = NAH_KACHEL_M / SEEZELLEN;
  for (let c = 0; c < zellen.length; c++) {
    const x = x0 + ((c % SEEZELLEN) + 0.5) * weite;
    const z = z0 + (Math.floor(c / SEEZELLEN) + 0.5) * weite;
    let naechster = UFER_WEIT_M - 1;
    seen.forEach((see, nummer) => {
      const d = uferVon(see, x, z);
      // On equal distance the earlier lake keeps the cell.
      if (d >= naechster) return;
      naechster = d;
      zellen[c] = nummer;
    });
  }
  return { werte, zellen, seen };
}

interface Kachelinhalt {
  boden: Boden;
  ferne: Gitter;
  gewaesser: readonly Gewaesser[];
  gleise: Gleisraster<Gleiszug>;
  fluesse: ReadonlyMap<string, Flussliste>;
  orte: readonly Ort[];
}

/**
 * Builds the parts in the order in which they are later joined: header length, header, heights,
 * forest and, with a lake in reach, shore distances and lake cells. The ground must have its final
 * shape by now, as heights, tolerances and forest are all taken from it.
 */
export function nahkachel(
  [i, j]: Kachelnummer,
  { boden, ferne, gewaesser, gleise, fluesse, orte }: Kachelinhalt,
): Uint8Array[] {
  const kachel = boden.kachel(i, j);
  const { x0, z0 } = kachel;
  // Lower edges are included and upper ones not, so with a margin of 0 a place on a border belongs
  // to one tile only. The wide margin lets the forest also take account of places in neighbouring
  // tiles.
  const imKasten = (rand: number) =>
    orte.filter(
      ({ x, z }) => x >= x0 - rand && z >= z0 - rand && x < x0 + NAH_KACHEL_M + rand && z < z0 + NAH_KACHEL_M + rand,
    );
  const ufer = ufervon(i, j, gewaesser);
  const kopf: Kachelkopf = {
    seen: ufer.seen.map(({ km2, meer, spiegel }) => ({ km2: Math.round(km2 * 10) / 10, meer, spiegel })),
    fluesse: fluesse.get(`${i}_${j}`) ?? [],
    orte: imKasten(0).map(({ x, z, klasse, einwohner }) => [x - x0, z - z0, klasse, einwohner]),
  };
  const text = new TextEncoder().encode(JSON.stringify(kopf));
  const laenge = new Uint8Array(4);
  // Counts the encoded bytes, not the characters, since an umlaut takes two. DataView writes the
  // high byte first unless told otherwise.
  new DataView(laenge.buffer).setUint32(0, text.length);
  const darf = genauigkeit(kachel, boden, ferne);
  const teile = [
    laenge,
    text,
    Uint8Array.from(schreibeHoehen(kachel.werte, MASCHEN, (k) => darf[k])),
    ...baueWald([i, j], boden, gleise, imKasten(ORTE_RINGSUM_M)),
  ];
  // An empty `seen` in the header goes together with the two missing blocks at the end.
  if (ufer.seen.length === 0) return teile;
  return [
    ...teile,
    Uint8Array.from(schreibeHoehen(ufer.werte, MASCHEN, (k) => 3 + Math.abs(ufer.werte[k]) * 0.08)),
    ufer.zellen,
  ];
}

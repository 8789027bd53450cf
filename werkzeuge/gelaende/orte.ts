// Die Orte der Gegend: die an der Bahn und die erdachten abseits von ihr.
import { rauschen, streu } from "../../src/welt/gegend/gelaendeform.ts";
import { NAH_KACHEL_M } from "../../src/welt/gegend/gelaendekacheln.ts";
import { ortsklasse } from "../../src/welt/gegend/ortsgroesse.ts";
import { spieldaten } from "../../src/zug/daten/spieldaten.ts";
import { knoten } from "../../src/zug/netz/schluessel.ts";
import { imRevier } from "../daten/netz/gegenden.ts";
import { type Boden, zuLage, zuLonLat } from "./boden.ts";
import type { Uferkarte } from "./gewaesser.ts";
import type { Kachelnummer } from "./kachelwahl.ts";

/**
 * A place in whole metres on the ground plane. Places on the railway come first; suburbs are
 * derived from them, colonies are added by tile, and villages fill the cells that all of these
 * leave free.
 */
export interface Ort {
  x: number;
  z: number;
  klasse: 0 | 1 | 2 | 3;
  einwohner: number;
}

/** Orte an der Bahn mit ihren Einwohnern; mehrere Bahnhöfe einer Stadt zählen einmal. */
export function sammleOrte(): Ort[] {
  const { schweiz, uebrige } = spieldaten.einwohner;
  const orte: Ort[] = [];
  for (const [name, { lage, art }] of Object.entries(knoten)) {
    if (!lage || art === "abzweig") continue;
    // Swiss figures take precedence; a place found in neither table stays in the list with 0
    // inhabitants.
    const einwohner = schweiz[name] ?? uebrige[name]?.ort ?? 0;
    const [x, z] = zuLage(lage.laenge, lage.breite);
    orte.push({ x: Math.round(x), z: Math.round(z), klasse: ortsklasse(einwohner), einwohner });
  }
  return orte;
}

/**
 * Side of the square cells, each of which gets one village at most.
 */
const DORF_M = 2800;

/** Dörfer abseits der Bahn: im Talboden, am Wasser oder auf der Ebene, wo sonst kilometerweit niemand wohnte. */
export function ergaenzeDoerfer(
  orte: readonly Ort[],
  boden: Boden,
  kacheln: readonly Kachelnummer[],
  ufer: Uferkarte,
): Ort[] {
  const belegt = new Set<string>();
  const zelle = (wert: number) => Math.floor(wert / DORF_M);
  for (const { x, z, einwohner } of orte) {
    // Larger places keep a wider area clear: 10,000 inhabitants give 933 + 700 = 1633 m. Every
    // cell touched by the square of this half-width is blocked.
    const flur = DORF_M / 3 + 7 * Math.sqrt(einwohner);
    for (let a = zelle(x - flur); a <= zelle(x + flur); a++)
      for (let b = zelle(z - flur); b <= zelle(z + flur); b++) belegt.add(a + "|" + b);
  }
  const doerfer: Ort[] = [];
  for (const [i, j] of kacheln) {
    // The upper bound is left out because the next tile starts with that very cell; including it
    // would create villages twice.
    for (let a = zelle(i * NAH_KACHEL_M); a < zelle((i + 1) * NAH_KACHEL_M); a++) {
      for (let b = zelle(j * NAH_KACHEL_M); b < zelle((j + 1) * NAH_KACHEL_M); b++) {
        if (belegt.has(a + "|" + b) || streu(a, b, 99) > 0.6) continue;
        let bester: Ort | undefined;
        // Both the steepest slope allowed and the best found so far: each accepted spot lowers it,
        // so the flattest of the twelve wins.
        let wertung = 0.09;
        for (let k = 0; k < 12; k++) {
          const x = Math.round((a + 0.06 + 0.88 * streu(a, b, k)) * DORF_M);
          const z = Math.round((b + 0.06 + 0.88 * streu(a, b, k + 50)) * DORF_M);
          const h = boden.hoehe(x, z);
          const hang = boden.hang(x, z);
          // Written as a negation so that a slope of NaN is rejected too.
          if (!(hang < wertung) || h > 1500 || h < 1) continue;
          wertung = hang;
          const einwohner = 180 + Math.round(420 * (0.5 + 0.5 * rauschen(x / 3000, z / 3000, 91)));
          bester = { x, z, klasse: ortsklasse(einwohner), einwohner };
        }
        // Only the winner is checked against the shore. If it lies too close to water, the cell
        // stays empty, even if another spot would have been dry.
        if (bester && ufer.abstand(bester.x, bester.z) >= 150) doerfer.push(bester);
      }
    }
  }
  return doerfer;
}

/** Größer wird kein einzelner Ort gezeichnet. */
const KERNSTADT = 46_000;
const VORSTADT = 32_000;
const GOLDENER_WINKEL = 2.4;

/** Wer in der Kernstadt keinen Platz hat, wohnt in Vorstädten rings um sie. */
export function vorstaedte(orte: readonly Ort[], ufer: Uferkarte): Ort[] {
  // Below 78,000 inhabitants there is no suburb; 150,000 give floor(104,000 / 32,000) = 3. Each is
  // entered with 16,000 inhabitants, and those that land in water or within 300 m of it are
  // dropped.
  return orte
    .flatMap(({ x, z, einwohner }) =>
      Array.from({ length: Math.max(0, Math.floor((einwohner - KERNSTADT) / VORSTADT)) }, (_, k): Ort => {
        const winkel = k * GOLDENER_WINKEL + 6.28 * streu(x, z, 5);
        // The root lets the rings move closer together outwards: the first suburb lies 1550 m from
        // the centre, the fourth 2300 m.
        const weit = 800 + 750 * Math.sqrt(k + 1);
        const lage = { x: Math.round(x + weit * Math.cos(winkel)), z: Math.round(z + weit * Math.sin(winkel)) };
        return { ...lage, klasse: 1, einwohner: VORSTADT / 2 };
      }),
    )
    .filter(({ x, z }) => ufer.abstand(x, z) > 300);
}

const KOLONIE_M = 1500;

/** Im Revier reiht sich zwischen den Städten Kolonie an Kolonie. */
export function kolonien(kacheln: readonly Kachelnummer[]): Ort[] {
  const orte: Ort[] = [];
  // Takes a tile number, not metres as in ergaenzeDoerfer. Here too the loops leave out the upper
  // cell, which belongs to the next tile.
  const zelle = (kachel: number) => Math.floor((kachel * NAH_KACHEL_M) / KOLONIE_M);
  for (const [i, j] of kacheln) {
    for (let a = zelle(i); a < zelle(i + 1); a++) {
      for (let b = zelle(j); b < zelle(j + 1); b++) {
        const [x, z] = [Math.round((a + streu(a, b, 1)) * KOLONIE_M), Math.round((b + streu(a, b, 2)) * KOLONIE_M)];
        if (streu(a, b, 3) > 0.7 || !imRevier(zuLonLat(x, z))) continue;
        const einwohner = Math.round(1500 + 5000 * streu(a, b, 4));
        orte.push({ x, z, klasse: ortsklasse(einwohner), einwohner });
      }
    }
  }
  return orte;
}

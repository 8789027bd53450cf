// Wald in Zellen von 200 m und die Orte der Gegend.
import { rauschen, streu } from "../../src/welt/gegend/gelaendeform";
import { NAH_KACHEL_M, WALDZELLEN } from "../../src/welt/gegend/gelaendekacheln";
import type { Projektion } from "../../src/welt/gegend/projektion";
import { glatt } from "../../src/welt/glatt";
import { spieldaten } from "../../src/zug/daten/spieldaten";
import { knoten } from "../../src/zug/netz/schluessel";
import { type Gewaesser, uferVon } from "./gewaesser";
import type { Gleisraster } from "./gleise";
import type { Grund } from "./grund";
import type { Land } from "./land";

const ZELLE_M = NAH_KACHEL_M / WALDZELLEN;
const BAND_M = 380;
/**
 * The deduction sets in 250 m lower, at 1600 m, and at full strength its 1.5 outweighs everything
 * that slope and relief can add.
 */
const WALDGRENZE_M = 1850;

/** Wald je Band an der Strecke: was der Zug sieht, gilt auch im Land. */
const BANDWALD: Readonly<Record<string, number>> = {
  wald_dicht: 3,
  nadelwald: 3,
  waldrand: 2,
  wald_licht: 2,
  schlucht: 2,
};

/** Dichte 0 bis 3 je Zelle, vier Zellen je Byte. */
export function baueWald(i: number, j: number, land: Land, grund: Grund, gleise: Gleisraster): Uint8Array {
  // Starts out as zeros, which the OR at the end of the loop relies on. WALDZELLEN must be even
  // for the cells to fill whole bytes.
  const raster = new Uint8Array((WALDZELLEN * WALDZELLEN) / 4);
  for (let c = 0; c < WALDZELLEN * WALDZELLEN; c++) {
    // Measured at the middle of the cell; c runs along x first, then row by row along z.
    const x = i * NAH_KACHEL_M + ((c % WALDZELLEN) + 0.5) * ZELLE_M;
    const z = j * NAH_KACHEL_M + (Math.floor(c / WALDZELLEN) + 0.5) * ZELLE_M;
    const h = land.lies(x, z);
    const gx = (land.lies(x + 99, z) - land.lies(x - 99, z)) / 198;
    const gz = (land.lies(x, z + 99) - land.lies(x, z - 99)) / 198;
    // Where the slope cannot be calculated and gives NaN, the ground counts as flat.
    const hang = Math.hypot(gx, gz) || 0;
    const relief = grund.relief.lies(x, z);
    // Schräg und verzogen: Waldränder folgen keinem Raster.
    const a = 0.81 * x + 0.59 * z + 700 * rauschen(x / 1500, z / 1500, 83);
    const b = 0.81 * z - 0.59 * x + 700 * rauschen(x / 1500, z / 1500, 84);
    const fleckig = 0.6 * rauschen(a / 4300, b / 4300, 81) + 0.5 * rauschen(a / 1400, b / 1400, 82);
    const anteil =
      0.22 +
      0.45 * glatt(0.08, 0.4, hang) +
      0.4 * glatt(40, 420, relief) -
      1.5 * glatt(WALDGRENZE_M - 250, WALDGRENZE_M, h);
    // An anteil of 0.5 with fleckig at 0.2 gives (0.2 + 0.18) * 5 + 1 = 2.9, thus density 2.
    let dichte = Math.min(3, Math.max(0, Math.floor((anteil - 0.3 + 0.9 * fleckig) * 5 + 1)));
    const breit = 0.5 + 0.5 * rauschen(x / 900, z / 900, 85);
    // With breit between 0 and 1 the reach varies from 171 to 741 m, so it stays inside the 760 m
    // searched below.
    let abstand = BAND_M * (0.45 + 1.5 * breit * breit);
    // Each hit narrows abstand to its own distance, so pieces farther away that come later no
    // longer change anything.
    gleise.ringsum(x, z, BAND_M * 2, ({ band }, k, d) => {
      if (d >= abstand) return;
      abstand = d;
      // Was der Zug am Gleis sieht, gilt auch im Land: Felder und Orte offen, Wald als Wald.
      const amGleis = BANDWALD[gleise.netz.arten[band[k]]] ?? 0;
      // Nearer than 190 m the band alone decides. Beyond that a wooded band still sets its
      // density, while an open one only thins the forest: density 3 drops to 0 at 100 m, but to 1
      // at 250 m.
      dichte = d < BAND_M / 2 || amGleis > 0 ? amGleis : Math.min(dichte, 1);
    });
    // Two bits per cell, lowest first: cell 6 goes into byte 1, shifted by 4. A density above 3
    // would spill into the neighbour.
    raster[c >> 2] |= dichte << ((c & 3) * 2);
  }
  return raster;
}

export interface Ort {
  x: number;
  z: number;
  klasse: 0 | 1 | 2 | 3;
  einwohner: number;
}

/**
 * Class 0 is the largest. The limits belong to the larger class: 4000 gives 1, 3999 gives 2.
 */
const klasseVon = (einwohner: number) => (einwohner >= 20000 ? 0 : einwohner >= 4000 ? 1 : einwohner >= 500 ? 2 : 3);

/** Orte an der Bahn mit ihren Einwohnern; mehrere Bahnhöfe einer Stadt zählen einmal. */
export function sammleOrte(zuLage: Projektion): Ort[] {
  const { schweiz, uebrige } = spieldaten.einwohner;
  const orte: Ort[] = [];
  for (const [name, { lage, art }] of Object.entries(knoten)) {
    if (!lage || art === "abzweig") continue;
    // Without an entry in either table the Ort remains in the list with 0 inhabitants and class 3.
    const einwohner = schweiz[name] ?? uebrige[name]?.ort ?? 0;
    const [x, z] = zuLage(lage.laenge, lage.breite);
    orte.push({ x: Math.round(x), z: Math.round(z), klasse: klasseVon(einwohner), einwohner });
  }
  return orte;
}

const DORF_M = 3400;

/** Dörfer abseits der Bahn: im Talboden, am Wasser oder auf der Ebene, wo sonst kilometerweit niemand wohnte. */
export function ergaenzeDoerfer(
  orte: readonly Ort[],
  land: Land,
  kacheln: readonly (readonly [number, number])[],
  gewaesser: readonly Gewaesser[],
): Ort[] {
  const belegt = new Set<string>();
  const zelle = (wert: number) => Math.floor(wert / DORF_M);
  for (const { x, z } of orte) {
    // The eight cells around are taken too, so no village arises right beside an existing Ort.
    for (let a = -1; a <= 1; a++) for (let b = -1; b <= 1; b++) belegt.add(zelle(x) + a + "|" + (zelle(z) + b));
  }
  const doerfer: Ort[] = [];
  for (const [i, j] of kacheln) {
    // The end is exclusive and is the start of the next Kachel, so adjoining ones never treat the
    // same cell twice.
    for (let a = zelle(i * NAH_KACHEL_M); a < zelle((i + 1) * NAH_KACHEL_M); a++) {
      for (let b = zelle(j * NAH_KACHEL_M); b < zelle((j + 1) * NAH_KACHEL_M); b++) {
        if (belegt.has(a + "|" + b) || streu(a, b, 99) > 0.6) continue;
        let bester: Ort | undefined;
        // Both the steepest slope allowed and, after the first hit, the mark the next attempt has
        // to beat.
        let wertung = 0.09;
        for (let k = 0; k < 12; k++) {
          const x = Math.round((a + 0.06 + 0.88 * streu(a, b, k)) * DORF_M);
          const z = Math.round((b + 0.06 + 0.88 * streu(a, b, k + 50)) * DORF_M);
          const h = land.lies(x, z);
          const hang =
            Math.hypot(land.lies(x + 150, z) - land.lies(x - 150, z), land.lies(x, z + 150) - land.lies(x, z - 150)) /
            300;
          // The negated comparison also discards a slope that is NaN. Discarded spots leave
          // wertung untouched.
          if (!(hang < wertung) || h > 1500 || h < 1) continue;
          wertung = hang;
          const einwohner = 180 + Math.round(420 * (0.5 + 0.5 * rauschen(x / 3000, z / 3000, 91)));
          bester = { x, z, klasse: klasseVon(einwohner), einwohner };
        }
        // Only the flattest spot is checked against the water; if it lies within 150 m of a bank,
        // the cell stays empty.
        if (bester && !gewaesser.some((see) => uferVon(see, bester.x, bester.z) < 150)) doerfer.push(bester);
      }
    }
  }
  return doerfer;
}

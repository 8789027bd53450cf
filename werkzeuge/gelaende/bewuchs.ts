// Wald in Zellen von 200 m und die Orte der Gegend.
import { rauschen, stufe } from "../../src/welt/gelaendeform";
import { NAH_KACHEL_M, WALDZELLEN } from "../../src/welt/gelaendekacheln";
import type { Projektion } from "../../src/welt/projektion";
import { knoten } from "../../src/zug/schluessel";
import { spieldaten } from "../../src/zug/spieldaten";
import type { Gleisraster } from "./gleise";
import type { Grund } from "./grund";
import type { Land } from "./land";

const ZELLE_M = NAH_KACHEL_M / WALDZELLEN;
const BAND_M = 700;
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
  const raster = new Uint8Array((WALDZELLEN * WALDZELLEN) / 4);
  for (let c = 0; c < WALDZELLEN * WALDZELLEN; c++) {
    const x = i * NAH_KACHEL_M + ((c % WALDZELLEN) + 0.5) * ZELLE_M;
    const z = j * NAH_KACHEL_M + (Math.floor(c / WALDZELLEN) + 0.5) * ZELLE_M;
    const h = land.lies(x, z);
    const gx = (land.lies(x + 99, z) - land.lies(x - 99, z)) / 198;
    const gz = (land.lies(x, z + 99) - land.lies(x, z - 99)) / 198;
    const hang = Math.hypot(gx, gz) || 0;
    const relief = grund.relief.lies(x, z);
    const fleckig = 0.6 * rauschen(x / 5200, z / 5200, 81) + 0.4 * rauschen(x / 1700, z / 1700, 82);
    const anteil =
      0.24 + 0.75 * stufe(0.08, 0.4, hang) + 0.25 * stufe(60, 400, relief) - stufe(WALDGRENZE_M - 250, WALDGRENZE_M, h);
    let dichte = Math.min(3, Math.max(0, Math.floor((anteil - 0.5 + 0.75 * fleckig) * 6 + 1)));
    let abstand = Infinity;
    gleise.ringsum(x, z, BAND_M, ({ band }, k, d) => {
      if (d >= abstand) return;
      abstand = d;
      const name = gleise.netz.arten[band[k]];
      const amGleis = BANDWALD[name];
      // Felder und Orte am Gleis bleiben offen, der Hang dahinter darf bewaldet sein.
      dichte = amGleis ?? (d < 350 || hang < 0.12 ? 0 : dichte);
    });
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

const klasseVon = (einwohner: number) => (einwohner >= 20000 ? 0 : einwohner >= 4000 ? 1 : einwohner >= 500 ? 2 : 3);

/** Orte an der Bahn mit ihren Einwohnern; mehrere Bahnhöfe einer Stadt zählen einmal. */
export function sammleOrte(zuLage: Projektion): Ort[] {
  const { schweiz, uebrige } = spieldaten.einwohner;
  const orte: Ort[] = [];
  for (const [name, { lage, art }] of Object.entries(knoten)) {
    if (!lage || art === "abzweig") continue;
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
): Ort[] {
  const belegt = new Set<string>();
  const zelle = (wert: number) => Math.floor(wert / DORF_M);
  for (const { x, z } of orte) {
    for (let a = -1; a <= 1; a++) for (let b = -1; b <= 1; b++) belegt.add(zelle(x) + a + "|" + (zelle(z) + b));
  }
  const doerfer: Ort[] = [];
  for (const [i, j] of kacheln) {
    for (let a = zelle(i * NAH_KACHEL_M); a < zelle((i + 1) * NAH_KACHEL_M); a++) {
      for (let b = zelle(j * NAH_KACHEL_M); b < zelle((j + 1) * NAH_KACHEL_M); b++) {
        if (belegt.has(a + "|" + b) || (a + b) % 2 !== 0) continue;
        let bester: Ort | undefined;
        let wertung = 0.09;
        for (let k = 0; k < 12; k++) {
          const x = Math.round((a + 0.2 + 0.2 * (k % 4)) * DORF_M);
          const z = Math.round((b + 0.25 + 0.25 * Math.floor(k / 4)) * DORF_M);
          const h = land.lies(x, z);
          const hang =
            Math.hypot(land.lies(x + 150, z) - land.lies(x - 150, z), land.lies(x, z + 150) - land.lies(x, z - 150)) /
            300;
          if (!(hang < wertung) || h > 1500 || h < 1) continue;
          wertung = hang;
          const einwohner = 180 + Math.round(420 * (0.5 + 0.5 * rauschen(x / 3000, z / 3000, 91)));
          bester = { x, z, klasse: klasseVon(einwohner), einwohner };
        }
        if (bester) doerfer.push(bester);
      }
    }
  }
  return doerfer;
}

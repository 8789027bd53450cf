// Wald in Zellen von 200 m: auf Hängen und Höhen, nicht in Talsohlen, Städten und Revieren.
import { rauschen } from "../../src/welt/gegend/gelaendeform.ts";
import { NAH_KACHEL_M, WALDZELLEN } from "../../src/welt/gegend/gelaendekacheln.ts";
import { glatt } from "../../src/welt/glatt.ts";
import type { Landschaftsart } from "../../src/zug/daten/netzdaten.ts";
import { imNadelgebirge, imRevier } from "../daten/netz/gegenden.ts";
import { type Boden, zuLonLat } from "./boden.ts";
import type { Gleiszug } from "./gleise.ts";
import { type Gleisraster, TUNNEL } from "./gleisraster.ts";
import type { Kachelnummer } from "./kachelwahl.ts";
import type { Ort } from "./orte.ts";

const ZELLE_M = NAH_KACHEL_M / WALDZELLEN;
const BAND_M = 380;
const WALDGRENZE_M = 1850;
/** Tieferes Land ist Marsch: Hinter dem Deich stehen Vieh und Korn, kein Wald. */
const MARSCH_BIS_M = 2;
/** Steiler pflügt und mäht niemand. */
const STEIL = 0.3;
/** Um jeden Ort liegt seine Feldmark, in Metern je Wurzel aus den Einwohnern. */
const FLUR_M = 13;

/** Wald je Band an der Strecke: was der Zug sieht, gilt auch im Land. */
const BANDWALD: Readonly<Partial<Record<Landschaftsart, number>>> = {
  wald_dicht: 3,
  nadelwald: 3,
  waldrand: 2,
  wald_licht: 2,
  schlucht: 2,
};

function dichteImLand(x: number, z: number, h: number, hang: number, nadel: boolean): number {
  // Schräg und verzogen: Waldränder folgen keinem Raster.
  const a = 0.81 * x + 0.59 * z + 700 * rauschen(x / 1500, z / 1500, 83);
  const b = 0.81 * z - 0.59 * x + 700 * rauschen(x / 1500, z / 1500, 84);
  const fleckig = 0.6 * rauschen(a / 4300, b / 4300, 81) + 0.5 * rauschen(a / 1400, b / 1400, 82);
  const anteil = 0.75 * glatt(0.05, STEIL, hang) + (nadel ? 0.3 : 0) - 1.8 * glatt(WALDGRENZE_M - 250, WALDGRENZE_M, h);
  const zufall = 0.9 - 0.4 * glatt(0.05, STEIL, hang);
  return Math.min(3, Math.max(0, Math.floor((anteil - 0.1 + zufall * fleckig) * 5 + 1)));
}

function dichteAmGleis(x: number, z: number, hang: number, imLand: number, gleise: Gleisraster<Gleiszug>): number {
  const breit = 0.5 + 0.5 * rauschen(x / 900, z / 900, 85);
  let abstand = BAND_M * (0.45 + 1.5 * breit * breit);
  let dichte = imLand;
  gleise.ringsum(x, z, abstand, ({ band, art }, k, d) => {
    if (d >= abstand || art[k] === TUNNEL) return;
    abstand = d;
    const amGleis = BANDWALD[band[k]!];
    if (amGleis) dichte = Math.max(amGleis, imLand);
    else if (hang > (band[k] === "weinberg" ? 2 * STEIL : STEIL)) dichte = imLand;
    else dichte = d < BAND_M / 2 ? 0 : Math.min(imLand, 1);
  });
  return dichte;
}

/** Erst die Dichte 0 bis 3, vier Zellen je Byte; dann acht Zellen je Byte, ob dort Nadelwald wächst. */
export function baueWald(
  [i, j]: Kachelnummer,
  boden: Boden,
  gleise: Gleisraster<Gleiszug>,
  orte: readonly Ort[],
): Uint8Array[] {
  const zellen = WALDZELLEN * WALDZELLEN;
  const dichten = new Uint8Array(zellen / 4);
  const nadeln = new Uint8Array(zellen / 8);
  for (let c = 0; c < zellen; c++) {
    const x = i * NAH_KACHEL_M + ((c % WALDZELLEN) + 0.5) * ZELLE_M;
    const z = j * NAH_KACHEL_M + (Math.floor(c / WALDZELLEN) + 0.5) * ZELLE_M;
    const h = boden.hoehe(x, z);
    const hang = boden.hang(x, z);
    const lage = zuLonLat(x + 1500 * rauschen(x / 4000, z / 4000, 86), z + 1500 * rauschen(x / 4000, z / 4000, 87));
    const nadel = imNadelgebirge(lage, h);
    if (nadel) nadeln[c >> 3] |= 1 << (c & 7);
    const inDerFlur = orte.some((ort) => (ort.x - x) ** 2 + (ort.z - z) ** 2 < FLUR_M ** 2 * ort.einwohner);
    const gerodet = hang < STEIL / 2 && (inDerFlur || imRevier(lage));
    const imLand = gerodet ? 0 : dichteImLand(x, z, h, hang, nadel);
    const dichte = h < MARSCH_BIS_M ? 0 : dichteAmGleis(x, z, hang, imLand, gleise);
    dichten[c >> 2] |= dichte << ((c & 3) * 2);
  }
  return [dichten, nadeln];
}

// Räder, Schienenstöße, Kessel und Luftpumpe.
import { KLANGTAFEL } from "../../src/ui/klang/klangtafel.ts";
import { formeKurven, formeRauschen } from "../../src/ui/klang/windschleifen.ts";
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import {
  aufEffektiv,
  aufLautheit,
  aufSpitze,
  blendeAus,
  filtere,
  formeMit,
  klinge,
  mische,
  proben,
  rausche,
  schlaghuelle,
  TAKT,
  type Welle,
  zwischen,
} from "./signal.ts";

const SCHLEIFE = 2 ** 18;
const OKTAVEN_HZ = [31.5, 63, 125, 250, 500, 1000, 2000, 4000, 8000, 16_000];

/** Rauschen nach Oktavpegeln, das sich ohne Naht wiederholt und dabei langsam atmet */
function schleife(oktavenDb: readonly number[], atmenDb: number, atmenHz: readonly [number, number]): Welle {
  const [welle] = formeRauschen(OKTAVEN_HZ, oktavenDb, SCHLEIFE, TAKT);
  const [kurve] = formeKurven(SCHLEIFE, TAKT, atmenDb, (hz) => (hz > atmenHz[0] && hz < atmenHz[1] ? 1 : 0));
  for (let i = 0; i < welle.length; i++) welle[i] *= kurve[i];
  return welle;
}

/** Stahl auf Stahl: unten grollt der Bahndamm, um 1 kHz singen Rad und Schiene. */
export const baueRollen = (): Welle =>
  aufEffektiv(schleife([-9, -2, 0, -4, -5, -2, -7, -15, -27, -50], 1.6, [0.4, 7]), 0.022);

export const baueKessel = (): Welle =>
  aufEffektiv(schleife([-40, -22, -13, -13, -14, -9, -3, 0, -5, -18], 0.9, [0.2, 5]), 0.014);

/** Dampf aus den offenen Zylinderhähnen */
export const baueAnfahrdampf = (): Welle =>
  aufEffektiv(schleife([-30, -12, -6, -7, -7, -4, 0, -2, -8, -22], 2.2, [0.8, 9]), 0.011);

/** So hebt sich ein Stoß noch aus dem Rollen, auch aus dem Lautsprecher eines Telefons. */
const STOSS_LAUT = 0.0145;

/** Das Rad verlässt ein Schienenende und trifft das nächste: zwei Schläge dicht hintereinander. */
export function baueStoss(zufall: Zufall): Welle {
  const n = proben(0.36);
  const aus = new Float64Array(n);
  const eigen = zwischen(zufall, 0.93, 1.07);
  const luecke = zwischen(zufall, 0.007, 0.013);
  const rauschen = rausche(zufall, n);
  const klicken = filtere(filtere(rauschen, "hoch", 900), "tief", 5200);
  const poltern = filtere(filtere(rauschen, "tief", 260), "hoch", 45);
  for (const [beginnS, pegel] of [
    [0.001, zwischen(zufall, 0.45, 0.7)],
    [0.001 + luecke, 1],
  ]) {
    const koerper = klinge(
      n,
      beginnS,
      [
        [71 * eigen, 0.7, 0.05],
        [128 * eigen, 0.7, 0.034],
        [236 * eigen, 0.5, 0.024],
        [583 * eigen, 0.7, 0.03],
        [941 * eigen, 0.65, 0.024],
        [1447 * eigen, 0.45, 0.018],
        [2210 * eigen, 0.27, 0.013],
        [3360 * eigen, 0.1, 0.009],
      ],
      zufall,
    );
    mische(aus, koerper, pegel);
    mische(aus, formeMit(klicken, schlaghuelle(beginnS, 0.0006, 0.0045)), pegel);
    mische(aus, formeMit(poltern, schlaghuelle(beginnS, 0.003, 0.045)), 1.1 * pegel);
  }
  return blendeAus(aufLautheit(aus, STOSS_LAUT), 0.12);
}

/** Ein Doppelhub: Dampf schiebt den Kolben hinab und wieder hinauf, dazwischen schlägt die Steuerung um. */
export function baueLuftpumpe(zufall: Zufall): Welle {
  const { doppelhub_s } = KLANGTAFEL.luftpumpe;
  const n = proben(doppelhub_s + 0.25);
  const aus = new Float64Array(n);
  const rauschen = rausche(zufall, n);
  const puffen = filtere(filtere(rauschen, "tief", 1500), "hoch", 130);
  const zischen = filtere(rauschen, "band", 2700, 0.8);
  const saugen = filtere(rauschen, "band", 850, 1.4);
  for (const [beginnS, pegel, ton] of [
    [0.015, 1, 1],
    [0.015 + doppelhub_s * zwischen(zufall, 0.47, 0.5), 0.8, 1.12],
  ]) {
    const hubS = doppelhub_s / 2;
    mische(aus, formeMit(puffen, schlaghuelle(beginnS, 0.012, 0.075)), 1.1 * pegel);
    mische(aus, formeMit(zischen, schlaghuelle(beginnS + 0.004, 0.02, 0.11)), 0.8 * pegel);
    const zieht = (s: number) => {
      const t = (s - beginnS - 0.09) / (hubS - 0.12);
      return t > 0 && t < 1 ? Math.sin(Math.PI * t) ** 1.5 : 0;
    };
    mische(aus, formeMit(saugen, zieht), 0.22 * pegel);
    const klacken = klinge(
      n,
      beginnS,
      [
        [94 * ton, 0.9, 0.04],
        [188 * ton, 0.5, 0.03],
        [742 * ton, 0.2, 0.018],
        [1630 * ton, 0.14, 0.012],
        [2870 * ton, 0.07, 0.008],
      ],
      zufall,
    );
    mische(aus, klacken, 0.75 * pegel);
  }
  return blendeAus(aufSpitze(aus, 0.32), 0.1);
}

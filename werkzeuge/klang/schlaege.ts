// Auspuffschläge: ein Druckstoß aus dem Zylinder, der durch Blasrohr und Schornstein rauscht.
import { KLANGTAFEL } from "../../src/ui/klang/klangtafel.ts";
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import {
  aufLautheit,
  ausDb,
  blendeAus,
  filtere,
  formeMit,
  klinge,
  mische,
  normalzahl,
  proben,
  rausche,
  schlaghuelle,
  TAKT,
  type Welle,
  zwischen,
} from "./signal.ts";

const OKTAVEN_HZ = [63, 125, 250, 500, 1000, 2000, 4000, 8000];

interface Schlagbau {
  laengeS: number;
  vorlaufS: number;
  /** Rauschen je Oktave: Pegel, Anstieg und Ausklang */
  db: readonly number[];
  anMs: readonly number[];
  abMs: readonly number[];
  /** der dumpfe Stoß darunter */
  stossHz: number;
  stoss: number;
  stossAbS: number;
  /** wie sehr der Schornstein mitschwingt */
  rohr: number;
  rohrHz: number;
  /** gehörte Stärke: Gleiche Spitzen klängen bis 3 dB verschieden und verdeckten den Takt der Zylinder. */
  laut: number;
}

export const SCHLAEGE: Readonly<Record<"fahrt" | "kurz" | "schwer", Schlagbau>> = {
  fahrt: {
    laengeS: 0.6,
    vorlaufS: KLANGTAFEL.vorlauf_s.fahrt,
    db: [-5, -1, -1, -4, -3, -5, -10, -19],
    anMs: [20, 14, 10, 8, 6, 5, 4, 4],
    abMs: [62, 60, 56, 50, 46, 42, 37, 28],
    stossHz: 68,
    stoss: 1,
    stossAbS: 0.042,
    rohr: 0.26,
    rohrHz: 104,
    laut: 0.0067,
  },
  kurz: {
    laengeS: 0.3,
    vorlaufS: KLANGTAFEL.vorlauf_s.kurz,
    db: [-9, -3, -1, -3, -1, -3, -8, -17],
    anMs: [12, 8, 6, 5, 4, 3, 3, 2],
    abMs: [27, 27, 26, 24, 22, 20, 17, 14],
    stossHz: 84,
    stoss: 0.7,
    stossAbS: 0.024,
    rohr: 0.22,
    rohrHz: 118,
    laut: 0.0067,
  },
  schwer: {
    laengeS: 1.2,
    vorlaufS: KLANGTAFEL.vorlauf_s.schwer,
    db: [-3, 0, 0, -3, -3, -6, -11, -19],
    anMs: [32, 24, 18, 13, 10, 8, 7, 6],
    abMs: [170, 175, 165, 145, 130, 115, 100, 80],
    stossHz: 56,
    stoss: 1.1,
    stossAbS: 0.075,
    rohr: 0.32,
    rohrHz: 92,
    laut: 0.0094,
  },
};

/** Der Schornstein ist ein Rohr: er trägt seinen Grundton und dessen ungerade Vielfache. */
function schwingeRohr(welle: Welle, hz: number, staerke: number): Welle {
  const laufzeit = Math.round(TAKT / (2 * hz));
  const aus = new Float64Array(welle.length);
  let dumpf = 0;
  for (let i = 0; i < welle.length; i++) {
    const zurueck = i >= laufzeit ? aus[i - laufzeit] : 0;
    dumpf += 0.35 * (zurueck - dumpf);
    aus[i] = welle[i] - staerke * dumpf;
  }
  return aus;
}

/** Dampf strömt nicht glatt, er flattert. */
function flattere(n: number, zufall: Zufall, staerke: number): Welle {
  const aus = new Float64Array(n);
  let wert = 0;
  for (let i = 0; i < n; i++) {
    wert += 0.006 * (normalzahl(zufall) * 9 - wert);
    aus[i] = Math.max(0.2, 1 + staerke * wert);
  }
  return aus;
}

export function baueSchlag(bau: Schlagbau, zufall: Zufall): Welle {
  const n = proben(bau.laengeS);
  const schlag = new Float64Array(n);
  const rauschen = rausche(zufall, n);
  const eigen = zwischen(zufall, 0.94, 1.06);
  OKTAVEN_HZ.forEach((hz, i) => {
    const abS = (bau.abMs[i] / 1000) * zwischen(zufall, 0.88, 1.12);
    const anS = bau.anMs[i] / 1000;
    const band = filtere(filtere(rauschen, "band", hz * eigen, 1.1), "band", hz * eigen, 1.1);
    const huelle = schlaghuelle(Math.max(0, bau.vorlaufS - anS), anS, abS, 1.15);
    // Ein schmales Band des Rauschens ist leiser als ein breites.
    const gleich = Math.sqrt(TAKT / 2 / hz);
    mische(schlag, formeMit(band, huelle), gleich * ausDb(bau.db[i] + zwischen(zufall, -1.5, 1.5)));
  });
  const flattern = flattere(n, zufall, 0.3);
  for (let i = 0; i < n; i++) schlag[i] *= flattern[i];

  const stoss = klinge(
    n,
    Math.max(0, bau.vorlaufS - 0.006),
    [
      [bau.stossHz * eigen, bau.stoss, bau.stossAbS],
      [bau.stossHz * 1.9 * eigen, bau.stoss * 0.5, bau.stossAbS * 0.6],
    ],
    zufall,
  );
  mische(schlag, stoss);
  const imRohr = schwingeRohr(schlag, bau.rohrHz * eigen, bau.rohr);

  // Der Boden wirft den Schlag zurück, ferner Wald ganz leise noch einmal.
  const draussen = Float64Array.from(imRohr);
  mische(draussen, filtere(imRohr, "tief", 2500), 0.3, proben(zwischen(zufall, 0.0045, 0.0065)));
  const fern = filtere(imRohr, "tief", 900);
  for (const [abS, pegel] of [
    [0.062, 0.07],
    [0.113, 0.05],
    [0.171, 0.035],
    [0.268, 0.02],
  ]) {
    mische(draussen, fern, pegel, proben(abS * zwischen(zufall, 0.9, 1.1)));
  }
  return blendeAus(aufLautheit(filtere(draussen, "hoch", 38), bau.laut), bau.laengeS * 0.25);
}

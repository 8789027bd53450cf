// Die Mauer neben einem Widerlager, die den Damm hinter ihr hält: Ihre Krone fällt mit ihm, bis die Wiese sie aufnimmt.
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { holeGleisPunkt } from "../gleis/linie.ts";
import { liegtAnAnderemGleis } from "../gleis/nachbargleis.ts";
import { weltModell3d } from "../weltstand.ts";
import { BRUECKE_BREITE_M } from "./brueckenplan.ts";

const INNEN_M = BRUECKE_BREITE_M / 2;
const MESSUNG_M = 1.6;
const BIS_QUER_M = 24;
/** Wie hoch der Damm ist, zeigt sich erst ein Stück hinter dem Widerlager. */
const DAMM_HINTER_M = 10;
/** Niedriger oder schmaler bliebe von der Mauer nur ein Stein im Gras. */
const BAUT_AB_M = 1.5;
const BREIT_AB_M = 3;
/** Hinter der Mauer darf der Damm breiter sein oder ein Berg stehen: Davor fällt er als Böschung ab. */
const FAELLT_JE_M = 2 / 3;
const UEBER_DAMM_M = 0.2;
const IM_GRUND_M = 4;

export interface Fluegelmauer {
  breitM: number;
  /** Höhe der Krone über dem Meer, wo die Mauer am Widerlager beginnt */
  krone: number;
  /** So viel tiefer liegt die Krone an ihrem Ende. */
  faelltM: number;
  /** von der Krone bis unter den Grund */
  hochM: number;
}

/** Die Stirn des Widerlagers steht bei `vorn`. Ohne Damm dahinter gibt es keine Mauer. */
export function planeFluegelmauer(vorn: number, zumDamm: 1 | -1, seite: 1 | -1): Fluegelmauer | undefined {
  const kronen: number[] = [];
  let hochM = 0;
  let hoechstens = holeGleisPunkt(vorn, 0).h;
  for (let quer = INNEN_M; quer < BIS_QUER_M; quer += MESSUNG_M) {
    if (liegtAnAnderemGleis(vorn, seite * (quer + MESSUNG_M / 2))) break;
    const p = holeGleisPunkt(vorn, seite * quer);
    const hinten = holeGleisPunkt(vorn + zumDamm * DAMM_HINTER_M, seite * quer);
    const damm = Math.min(hoechstens, hoeheRaster(hinten.x, hinten.z));
    const grund = weltModell3d.hoeheOhneDamm(p.x, p.z);
    const gewachsen = Math.max(grund, weltModell3d.hoeheOhneDamm(hinten.x, hinten.z));
    if (kronen.length === 0 && damm - gewachsen < BAUT_AB_M) return undefined;
    kronen.push(damm + UEBER_DAMM_M);
    hochM = Math.max(hochM, damm - grund + IM_GRUND_M);
    if (damm - hoeheRaster(p.x, p.z) < BAUT_AB_M) break;
    hoechstens = damm - FAELLT_JE_M * MESSUNG_M;
  }
  const breitM = (kronen.length - 1) * MESSUNG_M;
  if (breitM < BREIT_AB_M) return undefined;
  const [krone, ende] = [kronen[0], kronen[kronen.length - 1]];
  return { breitM, krone, faelltM: krone - ende, hochM };
}

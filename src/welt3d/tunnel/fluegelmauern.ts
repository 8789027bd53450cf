// Die Flügel eines Portals: neben der Stirn die Böschung hinab, und vor ihr entlang des Einschnitts.
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { holeGleisPunkt } from "../gleis/linie.ts";
import { liegtAnAnderemGleis } from "../gleis/nachbargleis.ts";
import { AUSSEN_M, FUSS_M, VORN_M } from "./portalstirn.ts";
import { TUNNEL_HALBBREITE_M as HALB, VORFELD_M } from "./profil.ts";
import { type Steinmetz, tonVon, zwischen } from "./steinmetz.ts";

/** So steil fällt die Erde neben dem Portal ab. */
export const BOESCHUNG = 0.9;

/** Nimmt der Boden die Böschung bis hierher nicht auf, fällt er steiler ab als sie. */
const TIEFSTENS_M = -8.5;
const TIEFER_M = 1.5;

const STUFE_M = 2;
const STUFEN = VORFELD_M / STUFE_M;
const PLATTE_M = 0.25;
const DICK_M = 0.95;
const STEIN_M = 1.6;

/**
 * So tief unter dem Planum nimmt der Boden eine Böschung auf, die bei `quer` so hoch beginnt. Über einem Steilhang ragte
 * sie ins Leere: Dort gibt es keine.
 */
export function boeschungsfuss(s: number, quer: number, hoch: number): number | undefined {
  for (let fuss = FUSS_M; fuss >= TIEFSTENS_M; fuss -= TIEFER_M) {
    const { x, z, h } = holeGleisPunkt(s, quer + (Math.sign(quer) * (hoch - fuss)) / BOESCHUNG);
    if (hoeheRaster(x, z) - h > fuss) return fuss;
  }
  return undefined;
}

/** Die Mauer fällt mit der Böschung, bis der Boden sie aufnimmt. */
export function baueStirnfluegel(meister: Steinmetz, s: number, hinein: number, krone: number): void {
  const hoch = (k: number) => krone - BOESCHUNG * STEIN_M * k;
  for (const seite of [-1, 1]) {
    const quer = (k: number) => seite * (AUSSEN_M + 0.15 + STEIN_M * k);
    const fuss = boeschungsfuss(s, hinein * quer(0), krone) ?? Infinity;
    for (let k = 0; hoch(k + 1) > fuss && !liegtAnAnderemGleis(s, hinein * quer(k + 1)); k++) {
      const [l, r, a, b] = [quer(k), quer(k + 1), hoch(k), hoch(k + 1)];
      meister.wand(zwischen(l, r, fuss - 3, a, fuss - 3, b), 0.3);
      meister.werkstein(zwischen(l, r, a, a + 0.3, b, b + 0.3), -0.7, 0.5, tonVon(k, seite + 3));
    }
  }
}

/** Wie hoch die Mauer an jeder Stufe sein muss, um den Hang zu halten; am Ende taucht sie in ihn ein. */
function hanghoehen(s: number, hinein: number, quer: number, krone: number): number[] {
  const hang = Array.from({ length: STUFEN + 2 }, (_, k) => {
    const { x, z, h } = holeGleisPunkt(s - hinein * (VORN_M + k * STUFE_M), quer);
    return Math.min(krone, hoeheRaster(x, z) - h + 0.45);
  });
  hang[STUFEN + 1] = Math.min(hang[STUFEN + 1], hang[STUFEN] - STUFE_M);
  return hang;
}

export function baueEinschnitt(meister: Steinmetz, s: number, hinein: number, krone: number): void {
  for (const seite of [-1, 1]) {
    const [innen, aussen] = [seite * (HALB + 0.02), seite * (HALB + DICK_M)];
    const [l, r] = [innen - 0.15 * seite, aussen + 0.1 * seite];
    const hang = hanghoehen(s, hinein, 1.15 * hinein * seite * HALB, krone);
    for (let k = 0; k <= STUFEN; k++) {
      const [a, b] = [hang[k], hang[k + 1]];
      if (Math.max(a, b) < 0.5) continue;
      const weg = [VORN_M + k * STUFE_M, VORN_M + (k + 1) * STUFE_M] as const;
      const ton = tonVon(k, seite + 5);
      meister.streifen(weg, [innen, FUSS_M, FUSS_M], [innen, a, b], [-seite, 0, 0]);
      meister.streifen(weg, [aussen, FUSS_M, FUSS_M], [aussen, a, b], [seite, 0, 0]);
      meister.streifen(weg, [l, a + PLATTE_M, b + PLATTE_M], [r, a + PLATTE_M, b + PLATTE_M], [0, 1, 0], ton);
      meister.streifen(weg, [l, a, b], [l, a + PLATTE_M, b + PLATTE_M], [-seite, 0, 0], ton);
      meister.streifen(weg, [r, a, b], [r, a + PLATTE_M, b + PLATTE_M], [seite, 0, 0], ton);
      if (k === STUFEN) meister.wand(zwischen(innen, aussen, FUSS_M, b), weg[1]);
    }
  }
}

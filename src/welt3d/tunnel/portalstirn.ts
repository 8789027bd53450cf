// Die Stirn eines Portals: Mauer, Bogenring mit Schlussstein, Gesims und Brüstung zwischen zwei Pfeilern.
import {
  GEWOELBE_M,
  TUNNEL_HALBBREITE_M as HALB,
  IM_TUNNEL_M,
  TUNNEL_KAEMPFER_M as KAEMPFER,
  lichteHoehe,
  TUNNEL_SCHEITEL_M as SCHEITEL,
} from "./profil.ts";
import { FUGE, LAGERFUGEN, OHNE_TON, type Steinmetz, tonVon, zwischen } from "./steinmetz.ts";

/** Vorderseite der Mauer, ab der Mitte der Stirn */
export const VORN_M = 0.7;
/** Außenkante der Pfeiler, ab der Achse */
export const AUSSEN_M = HALB + 3;
/** So tief gründet das Mauerwerk unter dem Planum. */
export const FUSS_M = -2.5;

const FUNDAMENT_M = -9;

const MAUERTEILE = 12;
const RING = { steine: 15, dick: 0.85, vor: 0.16, schlussMehr: 0.55 };
const GEWAENDE = { hoch: 0.65, breit: [0.6, 0.95] };
const GESIMS = { hoch: 0.4, hinten: -VORN_M, vorn: VORN_M + 0.5 };
const BRUESTUNG = { hoch: 1.1, hinten: -VORN_M + 0.5, vorn: VORN_M + 0.05 };
const DECKPLATTE = { hoch: 0.28, hinten: -VORN_M + 0.35, vorn: VORN_M + 0.25 };
const PFEILER = { breit: 1.5, lage: 0.72, vor: 0.32, ueberragt: 0.35 };

function mauer(meister: Steinmetz, krone: number): void {
  for (const seite of [-1, 1]) meister.wand(zwischen(seite * HALB, seite * AUSSEN_M, FUSS_M, krone), VORN_M);
  const quer = (n: number) => -HALB * Math.cos((Math.PI * n) / MAUERTEILE);
  for (let k = 0; k < MAUERTEILE; k++) {
    const [l, r] = [quer(k), quer(k + 1)];
    meister.wand(zwischen(l, r, lichteHoehe(l), krone, lichteHoehe(r)), VORN_M);
  }
}

function bogenring(meister: Steinmetz): void {
  const { steine, dick, vor, schlussMehr } = RING;
  const auf = (n: number, mehr: number): [number, number] => {
    const winkel = Math.PI * (1 - n / steine);
    return [(HALB + mehr) * Math.cos(winkel), KAEMPFER + (GEWOELBE_M + mehr) * Math.sin(winkel)];
  };
  for (let k = 0; k < steine; k++) {
    const schluss = k === (steine - 1) / 2;
    const aussen = schluss ? dick + schlussMehr : dick;
    const ansicht = [auf(k, 0), auf(k + 1, 0), auf(k + 1, aussen), auf(k, aussen)] as const;
    // Nur der Schlussstein ragt über seine Nachbarn hinaus.
    const fugen = schluss ? [] : [FUGE.links, FUGE.rechts];
    meister.werkstein(ansicht, -VORN_M, VORN_M + (schluss ? 2.2 * vor : vor), schluss ? 0.9 : tonVon(k, 1), fugen);
  }
}

/** Unter dem Bogen fassen kurze und lange Steine im Wechsel die Öffnung ein. */
function gewaende(meister: Steinmetz): void {
  for (const seite of [-1, 1]) {
    for (let k = 0, oben = KAEMPFER; oben > FUSS_M; k++, oben -= GEWAENDE.hoch) {
      const ansicht = zwischen(seite * HALB, seite * (HALB + GEWAENDE.breit[k % 2]), oben - GEWAENDE.hoch, oben);
      meister.werkstein(ansicht, -VORN_M, VORN_M + RING.vor, tonVon(k, seite), LAGERFUGEN);
    }
  }
}

function gesims(meister: Steinmetz, krone: number): void {
  const breite = [-AUSSEN_M, AUSSEN_M] as const;
  const bruestung = krone + BRUESTUNG.hoch;
  meister.band(breite, krone - GESIMS.hoch, krone, GESIMS.hinten, GESIMS.vorn, 1.5);
  meister.band(breite, krone, bruestung, BRUESTUNG.hinten, BRUESTUNG.vorn, 1.9, LAGERFUGEN);
  meister.band(breite, bruestung, bruestung + DECKPLATTE.hoch, DECKPLATTE.hinten, DECKPLATTE.vorn, 1.9);
  // Hohe Stirnen gliedert ein zweites Gesims über dem Bogen.
  if (krone > SCHEITEL + 4) meister.band(breite, SCHEITEL + 2, SCHEITEL + 2.3, VORN_M, VORN_M + 0.25, 1.9);
}

function pfeiler(meister: Steinmetz, krone: number): void {
  const { breit, lage, vor, ueberragt } = PFEILER;
  const kopf = krone + BRUESTUNG.hoch + DECKPLATTE.hoch + ueberragt;
  for (const mitte of [-1, 1].map((seite) => seite * (AUSSEN_M + 0.15 - breit / 2))) {
    const breite = (mehr: number) => [mitte - breit / 2 - mehr, mitte + breit / 2 + mehr] as const;
    for (let k = 0, oben = kopf; oben > FUSS_M; k++, oben -= lage) {
      meister.band(breite(0), oben - lage, oben, -VORN_M, VORN_M + vor, k % 2 ? breit : breit / 2, LAGERFUGEN);
    }
    meister.band(breite(0.15), kopf, kopf + 0.3, -VORN_M - 0.1, VORN_M + 0.5, 3);
  }
}

/** Nur zu sehen, wenn sich der Berg bis unter die Röhre öffnet. */
function fundament(meister: Steinmetz): void {
  for (const seite of [-1, 1]) {
    const ansicht = zwischen(seite * HALB, seite * (AUSSEN_M + 0.15), FUNDAMENT_M, FUSS_M);
    meister.werkstein(ansicht, -VORN_M, VORN_M + PFEILER.vor, OHNE_TON, LAGERFUGEN);
  }
}

/** `krone` ist die Höhe des Gesimses über dem Planum. */
export function baueStirn(meister: Steinmetz, krone: number): void {
  mauer(meister, krone);
  bogenring(meister);
  gewaende(meister);
  gesims(meister, krone);
  pfeiler(meister, krone);
  fundament(meister);
}

/** Was der Schnitt durch den Berg von der Stirn zeigt, wo er sie über dem Bogen durchtrennt. */
export function baueQuerschnitt(meister: Steinmetz, krone: number): void {
  const bogen = lichteHoehe(IM_TUNNEL_M);
  const ring = { hoch: RING.dick, hinten: -VORN_M, vorn: VORN_M + RING.vor };
  const mauerwerk = { hoch: krone - GESIMS.hoch - bogen - ring.hoch, hinten: -VORN_M, vorn: VORN_M };
  for (const seite of [-1, 1]) {
    const quer = seite * IM_TUNNEL_M;
    let unten = bogen;
    for (const lage of [ring, mauerwerk, GESIMS, BRUESTUNG, DECKPLATTE]) {
      const oben = unten + lage.hoch;
      const ton = lage === mauerwerk ? OHNE_TON : tonVon(unten, seite);
      meister.streifen([lage.hinten, lage.vorn], [quer, unten, unten], [quer, oben, oben], [seite, 0, 0], ton);
      unten = oben;
    }
  }
}

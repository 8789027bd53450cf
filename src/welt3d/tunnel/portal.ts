// Das Portal: die Stirn und ihre Flügel, dahinter ein gemauerter Kragen um die Röhre, mit Erde überschüttet.
import { Mesh, type Vector3 } from "three";
import { hoeheRaster } from "../gleis/bodenhoehe.ts";
import { holeGleisPunkt, linie, SCHRITT } from "../gleis/linie.ts";
import { mauerMaterialBeidseitig } from "../gleis/mauerwerk.ts";
import { liegtAnAnderemGleis } from "../gleis/nachbargleis.ts";
import { netzWerfer } from "../gleis/netzwerfer.ts";
import { ankerBei, Quaderreihe } from "../gleis/quader.ts";
import { bauZiel } from "../weltstand.ts";
import { deckeStoff } from "./deckstoff.ts";
import { BOESCHUNG, baueEinschnitt, baueStirnfluegel, boeschungsfuss } from "./fluegelmauern.ts";
import { AUSSEN_M, baueQuerschnitt, baueStirn, FUSS_M, VORN_M } from "./portalstirn.ts";
import { portalStoffe } from "./portalstoff.ts";
import { TUNNEL_HALBBREITE_M as HALB, TUNNEL_SCHEITEL_M as SCHEITEL } from "./profil.ts";
import { type Ort, Steinmetz } from "./steinmetz.ts";
import type { Auskleidung } from "./tunnellaeufe.ts";

const KRAGEN_M = 5.5;
/** So hoch deckt der Kragen die Röhre, wo der Boden erst zum Berg ansteigt. */
const KRAGEN_HOCH_M = SCHEITEL + 1.5;
const ERDE_M = 0.35;
/** Höhe der Erde über dem Kragen */
export const DECKE_M = KRAGEN_HOCH_M + ERDE_M;
/** So tief taucht sie hinten ein: ins Mauerwerk, aber nicht durch das Gewölbe. */
const ERDE_TIEF_M = SCHEITEL + 0.4;
const STIRN_TIEF_M = 1.5;
const HOECHSTENS_M = 20;
const MUND_M = 24;

/** Wo der Boden für ein Portal offen bleibt. */
export interface Portalmund {
  x: number;
  z: number;
  /** in den Berg */
  dx: number;
  dz: number;
  h: number;
  steigung: number;
  /** So hoch über dem Planum verdeckt die Stirn den Boden hinter ihr. */
  krone: number;
  tiefe: number;
}

/** Die Stirn reicht nur so hoch wie der Boden hinter ihr: Darüber steigt der Hang weiter. */
function stirnhoehe(s: number): number {
  const boden = [-HALB, 0, HALB].map((quer) => {
    const { x, z, h } = holeGleisPunkt(s, quer);
    return hoeheRaster(x, z) - h;
  });
  return Math.min(HOECHSTENS_M, Math.max(KRAGEN_HOCH_M, ...boden) + 0.8);
}

function kragen(reihe: Quaderreihe, s: number): void {
  const mitte = holeGleisPunkt(s, 0);
  const krone = mitte.h + KRAGEN_HOCH_M;
  for (const seite of [-1, 1]) {
    const aussen = holeGleisPunkt(s, seite * (HALB + 3.1));
    const unten = Math.min(mitte.h + FUSS_M, hoeheRaster(aussen.x, aussen.z) - 1);
    reihe.setze(holeGleisPunkt(s, seite * (HALB + 1.7)), KRAGEN_M + 0.2, unten, krone, 2.8);
  }
  reihe.setze(mitte, KRAGEN_M + 0.2, mitte.h + SCHEITEL + 0.2, krone, 14.6);
}

/** Oben eben, zu beiden Seiten Böschung; hinten taucht die Erde in den Berg. */
function erddecke(meister: Steinmetz, s: number, hinein: number, tiefM: number): void {
  const innen = AUSSEN_M + 0.3;
  const boeschungen = [-1, 1].flatMap((seite) => {
    const fuesse = [0, tiefM].map((nah) => boeschungsfuss(s + hinein * nah, hinein * seite * innen, DECKE_M));
    const fuss = Math.min(...fuesse.map((tief) => tief ?? -Infinity));
    return fuss > -Infinity ? { seite, fuss, aussen: innen + (DECKE_M - fuss) / BOESCHUNG } : [];
  });
  for (let nah = 0; nah < tiefM; nah += KRAGEN_M / 2) {
    const fern = nah + KRAGEN_M / 2;
    const hoch = [DECKE_M, fern < tiefM ? DECKE_M : ERDE_TIEF_M] as const;
    meister.streifen([-nah, -fern], [-innen, ...hoch], [innen, ...hoch], [0, 1, 0]);
    for (const { seite, fuss, aussen } of boeschungen) {
      if (liegtAnAnderemGleis(s + hinein * nah, hinein * seite * (innen + 6))) continue;
      meister.streifen([-nah, -fern], [seite * aussen, fuss, fuss], [seite * innen, ...hoch], [0, 1, 0]);
    }
  }
}

/** In Scheiben. `hinein`: 1, wenn der Tunnel in Richtung der Linie beginnt, sonst −1. */
export function* bauePortal(
  probe: number,
  hinein: number,
  laengeM: number,
  art: Auskleidung,
): Generator<void, Portalmund> {
  const s = probe * SCHRITT;
  const anker = ankerBei(probe);
  const { h, x, z, yaw } = holeGleisPunkt(s, 0);
  const [laengs, quer] = [Math.cos(yaw), Math.sin(yaw)];
  // Die Stirn steht gerade; was weiter vor oder hinter ihr liegt, folgt dem Gleis.
  const stelle = ([seitlich, hoch, vor]: Ort, ziel: Vector3): Vector3 => {
    if (Math.abs(vor) > STIRN_TIEF_M) {
      const punkt = holeGleisPunkt(s - hinein * vor, hinein * seitlich);
      return ziel.set(punkt.x, punkt.h + hoch, punkt.z).sub(anker);
    }
    const [rechts, voraus] = [hinein * seitlich, -hinein * vor];
    return ziel.set(x + quer * rechts + laengs * voraus, h + hoch, z + laengs * rechts - quer * voraus).sub(anker);
  };
  const krone = stirnhoehe(s);
  yield;
  const mauer = new Steinmetz(stelle);
  mauer.imSchnitt = "stirn";
  baueStirn(mauer, krone);
  mauer.imSchnitt = "querschnitt";
  baueQuerschnitt(mauer, krone);
  yield;
  mauer.imSchnitt = "faellt";
  baueStirnfluegel(mauer, s, hinein, krone + ERDE_M);
  yield;
  baueEinschnitt(mauer, s, hinein, krone);
  yield;

  const ringe = Math.max(1, Math.min(4, Math.floor(laengeM / 2 / KRAGEN_M)));
  const reihe = new Quaderreihe(anker, mauerMaterialBeidseitig);
  for (let k = 0; k < ringe; k++) kragen(reihe, s + hinein * (VORN_M + KRAGEN_M * (k + 0.5)));
  const erde = new Steinmetz(stelle);
  erddecke(erde, s, hinein, ringe * KRAGEN_M);
  yield;

  const stirn = new Mesh(mauer.baue(), portalStoffe[art]);
  const decke = new Mesh(erde.baue(), deckeStoff);
  for (const netz of [stirn, decke]) {
    netz.position.copy(anker);
    bauZiel.add(netz);
  }
  for (const netz of [reihe.baue()!, stirn, decke]) netzWerfer.set(netz, true);

  const innen = Math.min(linie.N, Math.max(0, probe + 4 * hinein));
  const [dx, dz] = [linie.gx[innen] - x, linie.gz[innen] - z];
  const weg = Math.hypot(dx, dz) || 1;
  const steigung = (linie.gh[innen] - h) / weg;
  return { x, z, dx: dx / weg, dz: dz / weg, h, steigung, krone, tiefe: Math.min(MUND_M, laengeM) };
}

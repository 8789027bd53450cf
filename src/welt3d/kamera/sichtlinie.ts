// Was zwischen Auge und Zug liegt, und was unter ihm.
import { glatt } from "../../welt/glatt.ts";
import type { Bogen } from "../../welt/welttypen.ts";
import { bodenHoeheAmSchritt, hoeheRaster } from "../gleis/bodenhoehe.ts";
import { type Gleispunkt, gleisBei, linie, neueGleislage, SCHIENENOBERKANTE, SCHRITT } from "../gleis/linie.ts";
import { talHinterDerBahn } from "../tunnel/fenster.ts";
import { KUPPE_M, kuppenrand } from "../tunnel/grube.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { aufIhremDamm, boegenUeber } from "./ueberfuehrung.ts";

/** Um mehr als diesen Teil seines Abstands steigt das Auge nicht: Ehe es den Horizont verliert, öffnet sich der Berg. */
export const STEIL_HOECHSTENS = 0.24;

/** Steckt die Lok bis hierher im Berg, öffnet er sich. */
export const SPITZE_M = 5;
/** Auch über Farn und Büsche am Hang muss der Blick hinweg. */
const BEWUCHS_M = 2.5;
const UEBER_DEM_BODEN_M = 7;
/** Diese Stellen des Zuges müssen zu sehen sein, in Anteilen ab der Spitze. */
const STELLEN = [0.1, 0.45, 0.8];
/** Was so nah am Portal steht, darf hinter ihm verschwinden. */
const PORTAL_M = 10;
const BRUECKE_UMSCHAU_M = [-40, 0, 40];
/** Von einer hohen Brücke zeigt das Bild fast alles; für niedrige bleibt es, wie es ist. */
const HOHE_BRUECKE_M = 32;
const BRUECKE_GEZEIGT = 0.9;
const BRUECKE_HOECHSTENS_M = 58;

/** Über die Büsche am Rand der Kuppe muss man hinab aufs Wasser sehen. */
const KUPPENBUSCH_M = 1.5;
const HINAB = 0.08;
/** Weiter hinab als so (Tangens) sieht niemand mehr die Höhen über dem Tal. */
const HINAB_HOECHSTENS = 0.33;
/** So weit hinter der Bahn und so breit zählt ein Fluss als Strom; dieser Anteil von ihm soll zu sehen sein. */
const STROM = { bisM: 400, schrittM: 16, breitM: 60, gezeigt: 0.7 };

/**
 * Wo neben der Linie ein anderes Gleis gesucht wird, wie nah eine Probe treffen muss, wie weit es neben der Linie herläuft
 * (als Cosinus) und wie weit sein Schotter reicht, hoch am Hang die Krone seiner Mauer.
 */
const DAMM = { abM: 10, bisM: 46, schrittM: 3, trifftM: 2, nebenherCos: 0.8, halbM: 3, hochM: 5, kroneM: 6, alleM: 10 };
/** So weit von einer Überführung reicht ihr Damm noch vor den Zug. */
const UEBERFUEHRUNG_M = 40;

/** Hier, hinter der Bahn, muss ein See schon begonnen haben. */
const SEE_M = 250;

const lage = neueGleislage();
const nebenan = neueGleislage();
const probeBei = (s: number) => Math.min(linie.N, Math.max(0, Math.round(s / SCHRITT)));

export const imBerg = (s: number): boolean => linie.tunnel[probeBei(s)] > 0;

/** So hoch muss ein Auge stehen, damit es auf den Vordergrund hinabsieht, statt ihn zu streifen. */
export const bodenAb = (x: number, z: number): number => hoeheRaster(x, z) + UEBER_DEM_BODEN_M;

interface Damm {
  querM: number;
  hoehe: number;
  /** Unter ihnen ist der Zug gleich hindurch: Über sie hinweg muss niemand sehen. */
  ueber: readonly Bogen[];
}

/** Je Stelle und Seite; sie zu suchen kostet zu viel für jedes Bild. */
const daemme = new Map<number, Damm>();

/** Die Netzstücke ringsum kommen nach und nach. */
export const vergissDaemme = (): void => daemme.clear();

function sucheDamm(s: number, seite: number): Damm {
  const { x: mx, z: mz, h: hier } = gleisBei(s, 0, nebenan);
  const ueber = boegenUeber(mx, mz, hier, UEBERFUEHRUNG_M);
  const damm = { querM: 1, hoehe: -Infinity, ueber };
  let steilster = -Infinity;
  for (let weitM = DAMM.abM; weitM <= DAMM.bisM; weitM += DAMM.schrittM) {
    const { x, z, tx, tz } = gleisBei(s, seite * weitM, nebenan);
    const { d, h, tx: ux, tz: uz } = weltModell3d.amGleis(x, z);
    if (d > DAMM.trifftM || Math.abs(tx * ux + tz * uz) < DAMM.nebenherCos) continue;
    const querM = weitM + d - (h - hier > DAMM.hochM ? DAMM.kroneM : DAMM.halbM);
    const steigt = (h - hier) / querM;
    if (steigt <= steilster) continue;
    steilster = steigt;
    damm.querM = querM;
    damm.hoehe = h + SCHIENENOBERKANTE;
  }
  return damm;
}

/** Der Damm einer anderen Strecke neben der eigenen, auch höher am Hang. Das Gitter des Bodens ist zu grob für seine Kante. */
function dammNeben(s: number, seite: number): Damm {
  const stelle = Math.round(s / DAMM.alleM);
  const schluessel = 2 * stelle + Number(seite > 0);
  const damm = daemme.get(schluessel) ?? sucheDamm(stelle * DAMM.alleM, seite);
  daemme.set(schluessel, damm);
  return damm;
}

/** So hoch muss ein Auge über (x, z) stehen, damit weder Boden noch ein Damm den Zug verdeckt. */
export function sichtAufZug(spitzeS: number, zugM: number, x: number, z: number): number {
  let hoehe = -Infinity;
  for (const stelle of STELLEN) {
    const s = spitzeS - stelle * zugM;
    if (imBerg(s - PORTAL_M) || imBerg(s + PORTAL_M)) continue;
    gleisBei(s, 0, lage);
    const querM = (z - lage.z) * lage.tx - (x - lage.x) * lage.tz;
    const damm = dammNeben(s, Math.sign(querM));
    const jenseits = Math.abs(querM) / damm.querM;
    if (jenseits > 1) hoehe = Math.max(hoehe, lage.h + 1 + (damm.hoehe - lage.h - 1) * jenseits);
    for (let t = 0.15; t < 1; t += 0.17) {
      const px = lage.x + (x - lage.x) * t;
      const pz = lage.z + (z - lage.z) * t;
      if (aufIhremDamm(damm.ueber, px, pz)) continue;
      const boden = hoeheRaster(px, pz);
      hoehe = Math.max(hoehe, lage.h + 1 + BEWUCHS_M + (boden - lage.h - 1) / t);
    }
  }
  return hoehe;
}

/** So weit muss das Bild unter den Zug hinabreichen, damit man die Brücke erkennt, auf der er steht. */
export function brueckentiefe(s: number): number {
  let summe = 0;
  for (const weg of BRUECKE_UMSCHAU_M) {
    const probe = probeBei(s + weg);
    if (linie.bruecke[probe] === 1) summe += linie.gh[probe] - bodenHoeheAmSchritt(probe);
  }
  const hoehe = summe / BRUECKE_UMSCHAU_M.length;
  return Math.min(BRUECKE_HOECHSTENS_M, hoehe * BRUECKE_GEZEIGT * glatt(0, HOHE_BRUECKE_M, hoehe));
}

/** Wo hinter der Bahn ein Fluss beginnt und endet, in Metern vom Gleis; beides 0, wo keiner breit genug ist. */
const strom = { nah: 0, fern: 0 };

/** (rx, rz) zeigt vom Gleis bei (x, z) zum Auge; gesucht wird nach der anderen Seite. */
function sucheStrom(x: number, z: number, rx: number, rz: number): typeof strom {
  const { bisM, schrittM, breitM } = STROM;
  strom.nah = strom.fern = 0;
  for (let m = schrittM; m < bisM; m += schrittM) {
    if ((weltModell3d.flussBett(x - m * rx, z - m * rz)?.t ?? 0) > 0) {
      strom.nah ||= m;
      strom.fern = m;
    } else if (strom.nah > 0) break;
  }
  if (strom.fern - strom.nah < breitM) strom.nah = strom.fern = 0;
  return strom;
}

/** Auf welches Wasser man vom Berg auf dieser Seite über die offene Röhre hinweg sieht. */
export function wasserHinterDerRoehre(s: number, seite: number): "strom" | "see" | undefined {
  if (!imBerg(s)) return undefined;
  const { x, z, h, tx, tz } = gleisBei(s, 0, lage);
  const [rx, rz] = [-tz * seite, tx * seite];
  if (talHinterDerBahn(x, z, h, rx, rz) <= 0.5) return undefined;
  if (sucheStrom(x, z, rx, rz).nah > 0) return "strom";
  return (gegendDaten?.uferBei(x - SEE_M * rx, z - SEE_M * rz)?.abstand ?? 0) < 0 ? "see" : undefined;
}

/**
 * So hoch über dem Gleis bei `ort` sieht ein Auge in diesem Abstand über den offenen Tunnel hinweg ins Tal, und fließt
 * dort ein Strom, auf das meiste von ihm. (rx, rz) zeigt zum Auge, `quer` ist der Anteil davon quer zum Gleis.
 */
export function ueberDieKuppe(abstandM: number, ort: Gleispunkt, rx: number, rz: number, quer: number): number {
  const hoch = KUPPE_M + KUPPENBUSCH_M + HINAB * abstandM;
  const { nah, fern } = sucheStrom(ort.x, ort.z, rx, rz);
  if (nah === 0) return hoch;
  const ziel = fern - STROM.gezeigt * (fern - nah);
  const spiegel = weltModell3d.welle(ort.x - ziel * rx, ort.z - ziel * rz) - ort.h;
  let noetig = hoch;
  for (let m = 0; m < nah; m += STROM.schrittM) {
    const boden = weltModell3d.welle(ort.x - m * rx, ort.z - m * rz) - ort.h;
    const davor = Math.min(boden, KUPPE_M + kuppenrand(0, m * quer, abstandM) + KUPPENBUSCH_M);
    noetig = Math.max(noetig, spiegel + ((davor - spiegel) * (abstandM + ziel)) / (ziel - m));
  }
  return Math.max(hoch, Math.min(noetig, HINAB_HOECHSTENS * abstandM));
}

// Was zwischen Auge und Zug liegt, und was unter ihm.
import { glatt } from "../../welt/glatt";
import { bodenHoeheAmSchritt, hoeheRaster } from "../gleis/bodenhoehe";
import { gleisBei, linie, neueGleislage, SCHRITT } from "../gleis/linie";
import { KUPPE_M } from "../tunnel/grube";

/** Um mehr als diesen Teil seines Abstands steigt das Auge nicht: Ehe es den Horizont verliert, öffnet sich der Berg. */
export const STEIL_HOECHSTENS = 0.24;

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

const lage = neueGleislage();
const probeBei = (s: number) => Math.min(linie.N, Math.max(0, Math.round(s / SCHRITT)));

export const imBerg = (s: number): boolean => linie.tunnel[probeBei(s)] > 0;

export const aufBruecke = (s: number): boolean => linie.bruecke[probeBei(s)] === 1;

/** So hoch muss ein Auge stehen, damit es auf den Vordergrund hinabsieht, statt ihn zu streifen. */
export const bodenAb = (x: number, z: number): number => hoeheRaster(x, z) + UEBER_DEM_BODEN_M;

/** So hoch muss ein Auge über (x, z) stehen, damit kein Boden den Zug verdeckt. */
export function sichtAufZug(spitzeS: number, zugM: number, x: number, z: number): number {
  let hoehe = -Infinity;
  for (const stelle of STELLEN) {
    const s = spitzeS - stelle * zugM;
    if (imBerg(s - PORTAL_M) || imBerg(s + PORTAL_M)) continue;
    gleisBei(s, 0, lage);
    for (let t = 0.15; t < 1; t += 0.17) {
      const boden = hoeheRaster(lage.x + (x - lage.x) * t, lage.z + (z - lage.z) * t);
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

/** So hoch über dem Zug sieht ein Auge in diesem Abstand über den offenen Tunnel hinweg ins Tal. */
export const ueberDieKuppe = (abstandM: number): number => KUPPE_M + KUPPENBUSCH_M + HINAB * abstandM;

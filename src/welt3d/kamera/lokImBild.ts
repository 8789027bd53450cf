// Was ein Blick von der Lok zeigt: wie groß sie im Bild steht und ob eine Telegrafenstange sie durchschneidet.
import { STANGE_QUER_M } from "../bahn/telegrafenlinie";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage, TELEGRAF_ABSTAND_M } from "../gleis/linie";
import type { Standpunkt } from "./blickfang";
import { breiteQuer } from "./rahmen";
import { aufBruecke, imBerg } from "./sichtlinie";

const LOK_M = 13;
/** Weiter weg von der Lok fällt auch schräg gesehen keine Stange mehr vor sie. */
const STANGEN_M = 100;

const lage = neueGleislage();

/** Tangens des Winkels, um den dieser Punkt neben der Mitte des Bildes liegt; NaN hinter dem Auge */
function seitlich(s: number, versatz: number, { x, z, ax, az }: Standpunkt): number {
  const ort = gleisBei(s, versatz, lage);
  const tiefe = (x - ort.x) * ax + (z - ort.z) * az;
  return tiefe > 0 ? ((ort.x - x) * az - (ort.z - z) * ax) / tiefe : Number.NaN;
}

/** Breite der Lok in einem Bild mit dieser Öffnung (Tangens ihrer Hälfte); 1 ist die, die sie quer gesehen hat. */
export function lokgroesse(spitzeS: number, auge: Standpunkt, offen: number): number {
  const spitze = seitlich(spitzeS, GLEISVERSATZ_EIGEN, auge);
  const breite = Math.abs(spitze - seitlich(spitzeS - LOK_M, GLEISVERSATZ_EIGEN, auge)) / (2 * offen * auge.format);
  return breite / breiteQuer(LOK_M, auge.format);
}

/** Die Stangen stehen rechts der Strecke; von links gesehen bleiben sie hinter dem Zug. */
export function stangeVorDerLok(spitzeS: number, auge: Standpunkt, vonRechts: boolean): boolean {
  if (!vonRechts) return false;
  const spitze = seitlich(spitzeS, GLEISVERSATZ_EIGEN, auge);
  const ende = seitlich(spitzeS - LOK_M, GLEISVERSATZ_EIGEN, auge);
  const erste = Math.ceil((spitzeS - STANGEN_M) / TELEGRAF_ABSTAND_M) * TELEGRAF_ABSTAND_M;
  for (let s = erste; s < spitzeS + STANGEN_M; s += TELEGRAF_ABSTAND_M) {
    if (imBerg(s) || aufBruecke(s)) continue;
    const stange = seitlich(s, STANGE_QUER_M, auge);
    if ((stange - spitze) * (stange - ende) < 0) return true;
  }
  return false;
}

// Was ein Blick von der Lok zeigt: wie groß sie im Bild steht und ob eine Telegrafenstange sie durchschneidet.
import type { Stangenort } from "../bahn/stangenorte.ts";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie.ts";
import type { Standpunkt } from "./blickfang.ts";
import { breiteQuer } from "./rahmen.ts";

const LOK_M = 13;
const MIT_TENDER_M = 17;
/** So weit ragen die Querträger einer Stange zur Seite. */
const STANGE_HALB_M = 0.8;
/** Näher am Auge löst sich eine Stange auf. */
const STANGE_AB_M = 20;
/** Weiter weg von der Lok fällt auch schräg gesehen keine Stange mehr vor sie. */
export const STANGEN_M = 100;

const spitze = neueGleislage();
const ende = neueGleislage();

/** Tangens des Winkels, um den dieser Ort neben der Mitte des Bildes liegt; NaN hinter dem Auge oder näher als `abM` */
function seitlich(ort: Stangenort, { x, z, ax, az }: Standpunkt, abM = 0): number {
  const tiefe = (x - ort.x) * ax + (z - ort.z) * az;
  return tiefe > abM ? ((ort.x - x) * az - (ort.z - z) * ax) / tiefe : Number.NaN;
}

function stelleEnden(vornS: number, hintenS: number): void {
  gleisBei(vornS, GLEISVERSATZ_EIGEN, spitze);
  gleisBei(hintenS, GLEISVERSATZ_EIGEN, ende);
}

/** Breite der Lok in einem Bild mit dieser Öffnung (Tangens ihrer Hälfte); 1 ist die, die sie quer gesehen hat. */
export function lokgroesse(spitzeS: number, auge: Standpunkt, offen: number): number {
  stelleEnden(spitzeS, spitzeS - LOK_M);
  const breite = Math.abs(seitlich(spitze, auge) - seitlich(ende, auge)) / (2 * offen * auge.format);
  return breite / breiteQuer(LOK_M, auge.format);
}

/** Meter rechts vom Gleis der Lok */
const rechtsDerLok = ({ x, z }: Stangenort): number => (z - spitze.z) * spitze.tx - (x - spitze.x) * spitze.tz;

export function stangeVorDerLok(spitzeS: number, auge: Standpunkt, stangen: readonly Stangenort[]): boolean {
  stelleEnden(spitzeS + STANGE_HALB_M, spitzeS - MIT_TENDER_M - STANGE_HALB_M);
  const [vorn, hinten] = [seitlich(spitze, auge), seitlich(ende, auge)];
  const seite = rechtsDerLok(auge);
  return stangen.some((ort) => {
    const hier = seitlich(ort, auge, STANGE_AB_M);
    return rechtsDerLok(ort) * seite > 0 && (hier - vorn) * (hier - hinten) < 0;
  });
}

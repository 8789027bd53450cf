// Was ein Blick von der Lok zeigt: wie groß sie im Bild steht und ob eine Telegrafenstange sie durchschneidet.
import type { Stangenort } from "../bahn/stangenorte";
import { GLEISVERSATZ_EIGEN, gleisBei, neueGleislage } from "../gleis/linie";
import type { Standpunkt } from "./blickfang";
import { breiteQuer } from "./rahmen";

const LOK_M = 13;
/** Weiter weg von der Lok fällt auch schräg gesehen keine Stange mehr vor sie. */
export const STANGEN_M = 100;

const spitze = neueGleislage();
const ende = neueGleislage();

/** Tangens des Winkels, um den dieser Ort neben der Mitte des Bildes liegt; NaN hinter dem Auge */
function seitlich(ort: Stangenort, { x, z, ax, az }: Standpunkt): number {
  const tiefe = (x - ort.x) * ax + (z - ort.z) * az;
  return tiefe > 0 ? ((ort.x - x) * az - (ort.z - z) * ax) / tiefe : Number.NaN;
}

function stelleLok(spitzeS: number): void {
  gleisBei(spitzeS, GLEISVERSATZ_EIGEN, spitze);
  gleisBei(spitzeS - LOK_M, GLEISVERSATZ_EIGEN, ende);
}

/** Breite der Lok in einem Bild mit dieser Öffnung (Tangens ihrer Hälfte); 1 ist die, die sie quer gesehen hat. */
export function lokgroesse(spitzeS: number, auge: Standpunkt, offen: number): number {
  stelleLok(spitzeS);
  const breite = Math.abs(seitlich(spitze, auge) - seitlich(ende, auge)) / (2 * offen * auge.format);
  return breite / breiteQuer(LOK_M, auge.format);
}

/** Meter rechts vom Gleis der Lok */
const rechtsDerLok = ({ x, z }: Stangenort): number => (z - spitze.z) * spitze.tx - (x - spitze.x) * spitze.tz;

export function stangeVorDerLok(spitzeS: number, auge: Standpunkt, stangen: readonly Stangenort[]): boolean {
  stelleLok(spitzeS);
  const [vorn, hinten] = [seitlich(spitze, auge), seitlich(ende, auge)];
  const seite = rechtsDerLok(auge);
  return stangen.some((ort) => {
    const hier = seitlich(ort, auge);
    return rechtsDerLok(ort) * seite > 0 && (hier - vorn) * (hier - hinten) < 0;
  });
}

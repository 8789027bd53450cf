// Stellt Sonne, Mond und Sternhimmel auf Ort und Stunde des Zuges.
import { gleisBei, neueGleislage } from "../gleis/linie.ts";
import { jahresstand, tagDesJahres } from "../jahreszeit/jahresstand.ts";
import { blick } from "../kamera/blick.ts";
import { dunstU, mondRichtung, sonnenRichtung } from "../licht/lichtwerte.ts";
import { gegendDaten } from "../weltstand.ts";
import { tagesStand } from "../wetter/wetterstand.ts";
import { type Himmelslage, neueGestirne, rechneGestirne, SPIELJAHR } from "./gestirne.ts";

export const gestirne = neueGestirne(sonnenRichtung, mondRichtung);

/** Bis die Gegend geladen ist, steht der Himmel über Basel. */
const lage: Himmelslage = { tag: 196, stunde: 13, zone: 1, laenge: 7.6, breite: 47.5, jahr: SPIELJAHR };
const punkt = neueGleislage();

/** Antwortet mit der Phase des Mondes. */
export function stelleGestirne(): number {
  if (gegendDaten) {
    gleisBei(blick.sM, 0, punkt);
    [lage.laenge, lage.breite] = gegendDaten.zuLonLat(punkt.x, punkt.z);
  }
  const heute = tagesStand.geraeteUhr ? new Date() : undefined;
  lage.tag = heute ? tagDesJahres(heute) : jahresstand.jahresTag;
  lage.zone = heute ? -heute.getTimezoneOffset() / 60 : 1;
  lage.jahr = heute?.getFullYear() ?? SPIELJAHR;
  lage.stunde = tagesStand.stunde;
  rechneGestirne(lage, gestirne);
  dunstU.sonneWahr.value.copy(sonnenRichtung);
  tagesStand.mondAlter = gestirne.mondAlter;
  return gestirne.phase;
}

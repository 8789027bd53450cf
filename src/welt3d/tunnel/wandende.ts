// In einer Kurve dreht sich die Wand des Schnitts vom Auge weg, bis nur noch ihre Kante zu sehen wäre. Vorher schließt
// sich der Hang über ihr.
import { zugAusdehnung } from "../fahrt/zuglage.ts";
import { gleisBei, neueGleislage } from "../gleis/linie.ts";
import { blick } from "../kamera/blick.ts";

const SCHRITT_M = 10;
/** Sinus des Winkels, unter dem der Blick die Wand dann noch trifft. */
const STREIFT = 0.1;
/** So weit davor beginnt der Hang zu steigen, damit er an der Kante so hoch ist wie die Wand. */
const HANG_M = 75;
/** Um den Zug und das Auge bleibt der Berg immer so weit offen. */
const UM_DEN_ZUG_M = 4;
const UM_DAS_AUGE_M = 15;

export interface Augenort {
  x: number;
  z: number;
}

const lage = neueGleislage();

/** Wie steil der Blick die Wand bei `s` trifft; (rx, rz) zeigt vom Gleis zur Kamera. */
function trifft(s: number, auge: Augenort, rx: number, rz: number): number {
  const { x, z, tx, tz } = gleisBei(s, 0, lage);
  const [dx, dz] = [auge.x - x, auge.z - z];
  const seite = rx * -tz + rz * tx < 0 ? -1 : 1;
  return (seite * (dz * tx - dx * tz)) / Math.hypot(dx, dz);
}

/** Meter von `s` bis dorthin, wo der Hang zu steigen beginnt; `richtung` ist 1 längs der Linie, sonst −1. */
export function offenBis(s: number, richtung: 1 | -1, weiteM: number, auge: Augenort, rx: number, rz: number): number {
  const { vorn, hinten } = zugAusdehnung;
  const zugendeM = richtung * (blick.sM + (richtung > 0 ? vorn : hinten) - s) + UM_DEN_ZUG_M;
  const { x, z, tx, tz } = gleisBei(s, 0, lage);
  const zumAugeM = richtung * ((auge.x - x) * tx + (auge.z - z) * tz) + UM_DAS_AUGE_M;
  let vorher = 1;
  for (let m = 0; m < weiteM + HANG_M; m += SCHRITT_M) {
    const hier = trifft(s + richtung * m, auge, rx, rz);
    if (hier < STREIFT) {
      const kanteM = m - (SCHRITT_M * (STREIFT - hier)) / Math.max(0.001, vorher - hier);
      return Math.min(weiteM, Math.max(kanteM - HANG_M, zugendeM, zumAugeM));
    }
    vorher = hier;
  }
  return weiteM;
}

// Ein Arbeiter auf seinem Weg von Punkt zu Punkt, über den Schotter und auf die Wagen.
import { Vector3 } from "three";
import { glatt } from "../../welt/glatt.ts";
import { winkelVon } from "./bewegung.ts";
import { type Arbeiterfigur, gehen, type Haltung, KLETTERN, STEHEN } from "./haltungen.ts";

export const GEHT_MS = 4.5;
const KLETTERT_AB_M = 0.4;
const KLETTERN_S = 0.35;
const DOPPELSCHRITT_M = 1.4;

export type Bodenhoehe = (x: number, z: number) => number;
/** Ohne Höhe liegt der Punkt auf dem Boden. */
export type Wegpunkt = readonly [x: number, z: number, y?: number];

interface Gang {
  pos: Vector3;
  blick: number;
  phase: number;
  klettert: boolean;
  fertig: boolean;
}

/**
 * Only a missing height falls back to the ground; a given 0 is kept.
 */
export const ortVon = ([x, z, y]: Wegpunkt, boden: Bodenhoehe): Vector3 => new Vector3(x, y ?? boden(x, z), z);

/**
 * Length is measured in plan only, so a climb costs a fixed extra time: 9 m with a step of 0.5
 * take 9 / 4.5 + 0.35 = 2.35 s. A single point yields no stages.
 */
function etappen(weg: readonly Wegpunkt[], boden: Bodenhoehe) {
  const orte = weg.map((punkt) => ortVon(punkt, boden));
  return orte.slice(1).map((nach, k) => {
    const von = orte[k];
    const laenge = Math.hypot(nach.x - von.x, nach.z - von.z);
    const klettert = Math.abs(nach.y - von.y) > KLETTERT_AB_M;
    return { von, nach, laenge, klettert, dauer: laenge / GEHT_MS + (klettert ? KLETTERN_S : 0) };
  });
}

/**
 * Works out the state from `t` alone by using up stage after stage, so it can be asked in any
 * order. The path needs at least one point; negative times stand at its start.
 */
export function geheWeg(weg: readonly Wegpunkt[], t: number, boden: Bodenhoehe): Gang {
  let [rest, blick, gegangen] = [Math.max(0, t), 0, 0];
  for (const { von, nach, laenge, klettert, dauer } of etappen(weg, boden)) {
    // Very short stages keep the previous heading, as their direction says little.
    if (laenge > 0.05) blick = winkelVon(nach.x - von.x, nach.z - von.z);
    // The strict comparison also skips stages of zero duration, which would otherwise divide by 0.
    if (rest < dauer) {
      const u = rest / dauer;
      const pos = von.clone().lerp(nach, u);
      if (klettert) pos.y = von.y + (nach.y - von.y) * glatt(0, 1, u);
      // Counting the distance of earlier stages keeps the stride running through corners: after 7
      // m the phase is 5.
      return { pos, blick, phase: (gegangen + u * laenge) / DOPPELSCHRITT_M, klettert, fertig: false };
    }
    rest -= dauer;
    gegangen += laenge;
  }
  return { pos: ortVon(weg.at(-1)!, boden), blick, phase: 0, klettert: false, fertig: true };
}

export const stehtBei = (figur: number, pos: Vector3, siehtAuf: Vector3, g: Haltung): Arbeiterfigur => ({
  figur,
  pos,
  blick: winkelVon(siehtAuf.x - pos.x, siehtAuf.z - pos.z),
  g,
  werkzeug: false,
});

export function unterwegs(figur: number, { pos, blick, phase, klettert, fertig }: Gang): Arbeiterfigur {
  return { figur, pos, blick, g: fertig ? STEHEN : klettert ? KLETTERN : gehen(phase), werkzeug: false };
}

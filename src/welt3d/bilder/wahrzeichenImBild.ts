// Für die Ansichtskarten: Ist ein Wahrzeichen gemalt und gerade zu sehen?

import { Vector3 } from "three";
import { EIGENER_HUEGEL_M } from "../../wahrzeichen/huegel.ts";
import { kamera } from "../buehne.ts";
import { gegendDaten } from "../weltstand.ts";
import { buendel } from "./bildbuendel.ts";
import { baumBilder, bildNummer } from "./bildtafel.ts";

const SICHTPROBEN = 24;
/** So weit darf die Mitte des Bauwerks aus der Bildmitte rücken; 1 ist der Rand. */
const IM_BILD_BIS = 0.8;
const punkt = new Vector3();

/** Kein Berg steht zwischen dem Auge und dem Punkt. */
function freieSicht(x: number, y: number, z: number): boolean {
  const auge = kamera.position;
  for (let k = 1; gegendDaten && k < SICHTPROBEN; k++) {
    const t = k / SICHTPROBEN;
    if (gegendDaten.hoehe(auge.x + (x - auge.x) * t, auge.z + (z - auge.z) * t) > auge.y + (y - auge.y) * t)
      return false;
  }
  return true;
}

/** Wo das gemalte Wahrzeichen steht: sein Fuß, Breite und Höhe in m. `null`, solange es ungemalt ist oder fehlt. */
export function wahrzeichenOrt(was: string): { x: number; y: number; z: number; b: number; h: number } | null {
  const bild = baumBilder[bildNummer(`wz:${was}`)];
  let ort = null;
  if (!bild || bild.frei) return ort;
  buendel[bild.nr]?.jede(({ iLage, iGroesse }, platz) => {
    const [x, y, z] = iLage.subarray(3 * platz, 3 * platz + 3);
    ort = { x, y, z, b: bild.b * iGroesse[platz], h: bild.h * (1 - bild.ay) * iGroesse[platz] };
  });
  return ort;
}

export function wahrzeichenImBild(was: string): boolean {
  const ort = wahrzeichenOrt(was);
  if (!ort) return false;
  const mitte = ort.y + (ort.h + (EIGENER_HUEGEL_M[was] ?? 0)) / 2;
  const { x, y, z } = punkt.set(ort.x, mitte, ort.z).project(kamera);
  return Math.abs(z) <= 1 && Math.max(Math.abs(x), Math.abs(y)) <= IM_BILD_BIS && freieSicht(ort.x, mitte, ort.z);
}

/** Die Namen aller, die gerade zu sehen sind. */
export const sichtbareWahrzeichen = (): string[] =>
  baumBilder.flatMap(({ motiv }) => (motiv.art === "wahrzeichen" && wahrzeichenImBild(motiv.was) ? motiv.was : []));

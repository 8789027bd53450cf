// Wo eine neue Gruppe beginnt: außerhalb des Bildes, auf einer Bahn, die sie hineinführt.
import { type Camera, Vector3 } from "three";
import { ABSTAND_M, frei, type Luftraum } from "./flug.ts";
import { waehleFlughoehe, zwischen } from "./schwarm.ts";
import { flughoehenVon } from "./vogelarten.ts";
import { spannweiteM } from "./vogelformen.ts";
import { flugVersatz, type Vogelgruppe } from "./vogelgruppe.ts";

/**
 * Finds a starting place for a new group outside the picture and a point inside it that its path
 * will cross. sucheBlickpunkt sends random rays through the picture, pausing between attempts,
 * until one yields a free point. planeAnflug takes such a point and tries ever longer approaches
 * until draussen confirms that the start is out of view. It then writes position, heading and
 * heights into the group, and the flight step in flug.ts carries on from there.
 */
const VERSUCHE = 16;
const BILDMITTE = 0.85;
const KLEINSTE_SPANNWEITE_PX = 14;
const WEITESTER_M = 4000;
const LANGSAMSTER_MS = 2;

export interface Vogelblick {
  kamera: Camera;
  /** der Zug */
  fx: number;
  fy: number;
  fz: number;
  abstandM: number;
  /** Weiter vom Zug entfernt, darf eine Gruppe verschwinden. */
  weitM: number;
  bildPx: number;
  sichtM: number;
}

/**
 * Element 5 maps view height to the range -1 to 1, and half the picture height turns that into
 * pixels. With element 5 at 2 and bildPx at 1000 the result is 1000 px per metre at 1 m depth,
 * hence 2 px at 500 m.
 */
export const pxJeMeterBeiEinemMeter = ({ kamera, bildPx }: Vogelblick): number =>
  (kamera.projectionMatrix.elements[5] * bildPx) / 2;

const probe = new Vector3();

/** Ob eine Kugel außerhalb des Bildes liegt; ein negativer Rand verlangt drinnen Luft. */
export function draussen({ kamera }: Vogelblick, x: number, y: number, z: number, radius: number, rand: number) {
  const tiefe = -probe.set(x, y, z).applyMatrix4(kamera.matrixWorldInverse).z;
  // Whatever is behind the camera or closer than 1 m counts as outside, which also keeps the
  // divisions by tiefe away from zero.
  if (tiefe < 1) return true;
  const { elements } = kamera.projectionMatrix;
  probe.applyMatrix4(kamera.projectionMatrix);
  return (
    Math.abs(probe.x) > 1 + (radius * elements[0]) / tiefe + rand ||
    Math.abs(probe.y) > 1 + (radius * elements[5]) / tiefe + rand
  );
}

type Blickpunkt = [ort: Vector3, ueberM: number];

/** Ein freier Punkt im Bild, nah genug, dass man den Vogel erkennt, und seine Höhe über Grund. Hält nach jedem Versuch inne. */
export function* sucheBlickpunkt(raum: Luftraum, blick: Vogelblick, art: string): Generator<void, Blickpunkt | null> {
  const { boden, zufall } = raum;
  const band = flughoehenVon(art);
  const spannweite = spannweiteM(art);
  const nah = 0.3 * blick.abstandM;
  const erkennbar = (spannweite * pxJeMeterBeiEinemMeter(blick)) / KLEINSTE_SPANNWEITE_PX;
  const fern = Math.min(0.7 * blick.sichtM, erkennbar, WEITESTER_M);
  const auge = new Vector3();
  const imBild = () => zwischen([-BILDMITTE, BILDMITTE], zufall);
  const richtung = () => {
    // Read again on each attempt, because the camera can move while the generator is paused.
    auge.setFromMatrixPosition(blick.kamera.matrixWorld);
    return new Vector3(imBild(), imBild(), 0.5).unproject(blick.kamera).sub(auge).normalize();
  };
  const istFrei = ({ x, y, z }: Vector3) => raum.hindernis(x, z, spannweite) + ABSTAND_M + spannweite <= y;

  for (let k = 0; k < VERSUCHE; k++) {
    const ueberM = waehleFlughoehe(band, zufall);
    const strahl = richtung();
    if (Math.abs(strahl.y) < 0.01) continue;
    const ueberDemBodenVon = (x: number, z: number) => {
      const weit = (boden(x, z) + ueberM - auge.y) / strahl.y;
      return weit >= nah && weit <= fern ? auge.clone().addScaledVector(strahl, weit) : null;
    };
    // The ground under the hit is not known beforehand, so the height at the train serves as a
    // first guess. Eye at 50, ground 0, ueberM 30 and strahl.y -0.1 give 200 m; if the ground
    // there is 5, the second pass gives 150 m.
    const grob = ueberDemBodenVon(blick.fx, blick.fz);
    const punkt = grob && ueberDemBodenVon(grob.x, grob.z);
    if (punkt && !draussen(blick, punkt.x, punkt.y, punkt.z, 0, -0.08) && istFrei(punkt)) return [punkt, ueberM];
    yield;
  }
  // The second round draws the distance instead of the height, then tests which height over ground
  // came out of it.
  for (let k = 0; k < VERSUCHE; k++) {
    const strahl = richtung();
    const weit = zwischen([nah, fern], zufall);
    if (weit <= 0) break;
    const punkt = auge.clone().addScaledVector(strahl, weit);
    const ueberM = punkt.y - boden(punkt.x, punkt.z);
    if (ueberM >= band[0] / 2 && ueberM <= band[1] && istFrei(punkt)) return [punkt, ueberM];
    yield;
  }
  return null;
}

/** Stellt die Gruppe so, dass sie den Punkt des Bildes trifft, während der Zug mit `vx`, `vz` weiterfährt. */
export function planeAnflug(
  raum: Luftraum,
  blick: Vogelblick,
  g: Vogelgruppe,
  punkt: Vector3,
  { vx, vz }: { vx: number; vz: number },
): boolean {
  const gegenDenZug = () => Math.hypot(g.hx * g.mittel - vx, g.hz * g.mittel - vz);
  g.richte(2 * Math.PI * raum.zufall());
  // A group moving almost like the train would hardly cross the picture, so it is turned round
  // once before giving up.
  if (gegenDenZug() < LANGSAMSTER_MS) g.richte(g.psi + Math.PI);
  const tempo = gegenDenZug();
  if (tempo < LANGSAMSTER_MS) return false;
  for (let weg = 20; weg < WEITESTER_M; weg += 15) {
    const s = weg / tempo;
    const { l, q, h } = flugVersatz(g, s);
    // Goes back from the point by the flight offset of s seconds and adds the train's travel in
    // that time. With vx 20 and s 2 the meeting place lies 40 m further along x.
    g.x = punkt.x - (g.hx * l - g.hz * q) + vx * s;
    g.z = punkt.z - (g.hz * l + g.hx * q) + vz * s;
    if (!draussen(blick, g.x, punkt.y - h, g.z, g.halbM, 0.1)) continue;
    // Until this age the group counts as not yet arrived, and flug.ts leaves its course alone so
    // that the planned path holds.
    g.frei = s;
    g.sy = punkt.y;
    g.bodenH = g.bodenVor = raum.boden(g.x, g.z);
    const ueberHindernissen = frei(raum, g, g.x, g.z, g.rForm + g.kreisweite + 1.5 * g.v);
    g.y = g.basisY = Math.max(punkt.y, g.bodenH + flughoehenVon(g.art)[0] / 2, ueberHindernissen);
    const anfang = flugVersatz(g, 0.05);
    g.kurs = g.psi + Math.atan2(anfang.q, anfang.l);
    g.vor.set(g.hx, 0, g.hz);
    return true;
  }
  return false;
}

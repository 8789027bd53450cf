// Stellt die Knoten eines Modells für einen Wagen: Räder, Puffer, Kupplungen, Bremsen, Drehgestelle und Gelenke.
import { MathUtils, Matrix4, Quaternion, Vector3 } from "three";
import type { Ende } from "../../zug/lok/typen.ts";
import type { Gelenkmodell, Glied, Kupplungsglieder, Wagenform3d } from "../modell/wagenform.ts";
import type { Wagenstand } from "./wagenstand.ts";

const GELOEST_M = 0.04;
const HOCH = new Vector3(0, 1, 0);
const QUER = new Vector3(0, 0, 1);

/**
 * Scratch objects shared by the functions below; their contents hold only until the next use.
 */
const zusatz = new Quaternion();
const inWagen = new Matrix4();
const weg = new Vector3();

/**
 * Starts from the stored rest rotation, not the current one, so repeated calls don't add up.
 */
function drehe({ ding, drehung }: Glied, achse: Vector3, winkel: number): void {
  ding.quaternion.multiplyQuaternions(drehung, zusatz.setFromAxisAngle(achse, winkel));
}

export function dreheRaeder({ nah: { modell }, masse }: Wagenform3d, phase: number): void {
  // Only the fraction counts: with radR 0.5, a phase of 2.25 shows a quarter of the clip and -0.25
  // shows three quarters.
  modell.mixer?.setTime(MathUtils.euclideanModulo((phase * 0.5) / masse.radR, 1) * modell.dauer);
}

/** Zwei gleich lange Glieder; was an Länge übrig ist, hängt durch. Ohne Ziel hängen sie gerade herab. */
function biegeKupplung(
  { wurzel, knick, laenge: nennlaenge, groesse }: Kupplungsglieder,
  stand: Wagenstand,
  ende: Ende,
): void {
  const ziel = stand.kupplung[ende];
  const wunsch = ende === "vorn" ? stand.kupplungLaengeM.vorn : stand.kupplungLaengeM.hinten;
  // Without a target, or with a wanted length of 0, the nominal length applies.
  const laenge = ziel && wunsch ? wunsch : nennlaenge;
  wurzel.ding.scale.setScalar((groesse * laenge) / nennlaenge);
  let erstes = 0;
  let zweites = 0;
  if (ziel) {
    // Brings the target from the world into the wagon and measures it from the coupling's root.
    const { x, y } = weg.copy(ziel).applyMatrix4(inWagen.copy(stand.matrix).invert()).sub(wurzel.ort);
    // The tiny substitute avoids dividing by zero when the target lies on the root.
    const spanne = Math.sqrt(x * x + y * y) || 1e-6;
    // Height of the triangle over the span, divided by the span; the sign keeps the knee below.
    // For length 1 and target (0.6, 0) the knee is at (0.3, -0.4), and the angles are about 37 and
    // 106 degrees. A target out of reach gives a straight coupling.
    const durchhang = Math.sqrt(Math.max(0, laenge * laenge - spanne * spanne)) / 2 / (x < 0 ? -spanne : spanne);
    const knieX = x / 2 + y * durchhang;
    const knieY = y / 2 - x * durchhang;
    erstes = Math.atan2(knieX, -knieY);
    // Angles are measured from hanging straight down. The first is subtracted because the second
    // link turns along with it.
    zweites = Math.atan2(x - knieX, knieY - y) - erstes;
  }
  drehe(wurzel, QUER, erstes);
  drehe(knick, QUER, zweites);
}

export function stelleGelenke({ modell, drehgestelle, gelenke }: Gelenkmodell, stand: Wagenstand): void {
  for (let k = 0; k < drehgestelle.length; k++) drehe(drehgestelle[k], HOCH, stand.drehgestelle[k] ?? 0);
  for (const { ding, ort, drehung, name } of gelenke) {
    const lage = stand.gelenke?.[name];
    ding.position.copy(ort);
    ding.quaternion.copy(drehung);
    if (lage?.d) ding.position.add(lage.d);
    if (lage?.q) ding.quaternion.multiply(lage.q);
  }
  // Must follow all changes to the nodes, so `stelleMechanik` calls this function last.
  modell.wurzel.updateMatrixWorld();
}

export function stelleMechanik(form: Wagenform3d, stand: Wagenstand): void {
  // A phase of NaN leaves the wheels as they are.
  if (!Number.isNaN(stand.radPhase)) dreheRaeder(form, stand.radPhase);
  for (const { ding, ort, richtung, hub, ende } of form.puffer) {
    ding.position
      .copy(ort)
      .addScaledVector(richtung, -MathUtils.clamp(ende === "vorn" ? stand.puffer.vorn : stand.puffer.hinten, 0, hub));
  }
  biegeKupplung(form.kupplung.vorn, stand, "vorn");
  biegeKupplung(form.kupplung.hinten, stand, "hinten");
  // Fully braked, the gap is 0 and the lever stands at `grad`. Released, it is 0.04 m: with `luft`
  // 0.05 a fifth of the angle remains.
  const offen = (1 - MathUtils.clamp(stand.bremse, 0, 1)) * GELOEST_M;
  for (const hebel of form.bremsen)
    drehe(hebel, hebel.achse, hebel.grad * (1 - offen / hebel.luft) * MathUtils.DEG2RAD);
  if (form.mittel) form.mittel.ding.position.z = form.mittel.ort.z + stand.mittelachse;
  stelleGelenke(form.nah, stand);
}

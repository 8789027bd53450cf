// Hebt einen Bügel an den Fahrdraht: als einfacher Hebel oder als Arm mit Knie und waagrechter Wippe.
import { MathUtils, type Object3D } from "three";
import { alleKnoten, artVon, ortVon, vektorAm, zahlAm } from "../bau/knoten.ts";
import { drehe, drehungUm, neueDrehung } from "./stellglieder.ts";

/** `hub` 0 lässt ihn liegen, 1 legt ihn an den Draht in der Höhe `drahtY`. */
export type Buegel = (hub: number, drahtY: number) => void;

/**
 * A height given in the file takes precedence over the node's own position.
 */
const drehpunktY = (hebel: Object3D) => zahlAm(hebel, "hoehe_m", ortVon(hebel).y);

function einfacherHebel(knoten: Object3D): Buegel {
  const hebel = neueDrehung(knoten);
  const spitze = vektorAm(knoten, "spitze");
  const fussY = drehpunktY(knoten);
  const laenge = spitze.length() || 1;
  const ruhe = Math.atan2(spitze.y, Math.hypot(spitze.x, spitze.z));
  // Sign of the vertical part of axis × tip. It makes a positive result raise the tip, whichever
  // way the axis points.
  const sinn = Math.sign(hebel.achse.z * spitze.x - hebel.achse.x * spitze.z) || 1;
  // With a lever of 2 m and the wire 1 m above the pivot, the target is 30°; from a rest of 10° it
  // turns by 20°, or 10° at half `hub`. A wire out of reach is clamped to straight up or down.
  return (hub, drahtY) =>
    drehe(hebel, sinn * hub * (Math.asin(MathUtils.clamp((drahtY - fussY) / laenge, -1, 1)) - ruhe));
}

function einholm(knoten: Object3D): Buegel | null {
  const finde = (name: string) => alleKnoten(knoten).find((kind) => kind.name.startsWith(name));
  const [oben, kopf] = [finde("buegel0_oberarm"), finde("buegel0_wippe")];
  // If a detail or limb is missing, null lets findeBuegel try the simple lever instead.
  if (!knoten.userData.einholm || !knoten.userData.arm_m || !oben || !kopf) return null;
  const [l1, l2] = knoten.userData.arm_m as number[];
  const unterarm = neueDrehung(knoten);
  const [oberarm, wippe] = [drehungUm(oben, unterarm.achse), drehungUm(kopf, unterarm.achse)];
  // Includes the height of the pan above its pivot, so the calculation below aims the pivot and
  // the contact face meets the wire.
  const sockelY = drehpunktY(knoten) + zahlAm(knoten, "wippe_m", 0.16);
  const zielX = zahlAm(knoten, "ziel_px", 0.35);
  const ruhe = ["ruhe_unter", "ruhe_ober", "ruhe_wippe"].map((name) => zahlAm(knoten, name, 0));
  return (hub, drahtY) => {
    // The lower bound keeps the target above the base and the distance `weit` away from zero.
    const zielY = Math.max(0.05, drahtY - sockelY);
    const weit = Math.sqrt(zielX * zielX + zielY * zielY);
    // The knee is where two circles around base and target meet. Arms of 5 and 5 at a distance of
    // 6 give 3 along the line and 4 across it. Beyond full reach the root is held at 0 and the arm
    // stays stretched.
    const entlang = (l1 * l1 - l2 * l2 + weit * weit) / (2 * weit);
    const quer = Math.sqrt(Math.max(0, l1 * l1 - entlang * entlang));
    const knieX = (zielX * entlang - zielY * quer) / weit;
    const knieY = (zielY * entlang + zielX * quer) / weit;
    const alpha = Math.atan2(knieY, -knieX);
    const beta = Math.atan2(knieY - zielY, zielX - knieX);
    drehe(unterarm, (alpha - ruhe[0]) * hub);
    drehe(oberarm, (beta - alpha - ruhe[1]) * hub);
    // Angles add up from limb to limb. At `hub` 1 alpha, beta - alpha and -beta cancel out, which
    // keeps the pan level; the rest angles are subtracted because the model already has them.
    drehe(wippe, (-beta - ruhe[2]) * hub);
  };
}

export function findeBuegel(knoten: readonly Object3D[]): Buegel[] {
  // A lever with neither a complete arm nor a `spitze` yields no entry.
  return knoten
    .filter((k) => artVon(k) === "hebel" && String(k.userData.kennung).startsWith("buegel"))
    .flatMap((hebel) => einholm(hebel) ?? (hebel.userData.spitze ? einfacherHebel(hebel) : []));
}

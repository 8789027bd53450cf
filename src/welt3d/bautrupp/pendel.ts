// Der Mast am Seil schwingt der Spitze des Krans nach. Jede Frage rechnet von vorn: So gibt jede Zeit dasselbe Bild.
import { Vector3 } from "three";

const SCHRITT_S = 1 / 30;
const HOECHSTENS_M = 0.45;

interface Pendellage {
  spitze: Vector3;
  laenge: number;
  daempfung: number;
}

/** Der waagerechte Ausschlag zur Zeit `t`. */
export function pendelausschlag(lageBei: (t: number) => Pendellage, t: number): Vector3 {
  const [weg, tempo, schub] = [new Vector3(), new Vector3(), new Vector3()];
  let vorher = lageBei(0);
  let jetzt = vorher;
  for (let k = 1; k * SCHRITT_S <= t; k++) {
    const gleich = lageBei(k * SCHRITT_S);
    const omega = Math.sqrt(9.81 / jetzt.laenge);
    schub
      .addVectors(vorher.spitze, gleich.spitze)
      .addScaledVector(jetzt.spitze, -2)
      .divideScalar(-(SCHRITT_S ** 2));
    schub.addScaledVector(weg, -omega * omega).addScaledVector(tempo, -2 * jetzt.daempfung * omega);
    tempo.addScaledVector(schub.setY(0), SCHRITT_S);
    weg.addScaledVector(tempo, SCHRITT_S);
    [vorher, jetzt] = [jetzt, gleich];
  }
  // Zwischen zwei Schritten geht es gleichmäßig weiter, sonst ruckte der Mast.
  weg.addScaledVector(tempo, t % SCHRITT_S);
  return weg.setLength(HOECHSTENS_M * Math.tanh(weg.length() / HOECHSTENS_M));
}

// Von wo aus die Welt zu hören ist: zwischen Zug und Kamera, dem Zug zugewandt.
import { kamera } from "../buehne.ts";
import { zugGleisPunkt } from "../fahrt/zuglage.ts";
import { neueGleislage } from "../gleis/linie.ts";
import { baumUniform } from "../kamera/baumUniform.ts";
import { blick } from "../kamera/blick.ts";

/** Ort, Richtung nach vorn und nach rechts, und der Tangens der halben Bildbreite. */
const hoerer = { x: 0, y: 0, z: 0, vx: 0, vy: 0, vz: -1, rx: 1, rz: 0, tan: 1 };
const gleis = neueGleislage();

export type Hoerpunkt = Readonly<typeof hoerer>;

/** Immer derselbe Satz, neu gefüllt. */
export function bestimmeHoerPunkt(): Hoerpunkt {
  const { x, h, z } = zugGleisPunkt(gleis);
  const anteil = 1 / Math.max(1, blick.tele);
  const dx = (kamera.position.x - x) * anteil;
  const dy = (kamera.position.y - h - 0.5) * anteil;
  const dz = (kamera.position.z - z) * anteil;
  const abstand = Math.sqrt(dx * dx + dy * dy + dz * dz) || 1;
  hoerer.x = x + dx;
  hoerer.y = h + 0.5 + dy;
  hoerer.z = z + dz;
  hoerer.vx = -dx / abstand;
  hoerer.vy = -dy / abstand;
  hoerer.vz = -dz / abstand;
  hoerer.rx = baumUniform.kamAchse.value.x;
  hoerer.rz = baumUniform.kamAchse.value.z;
  hoerer.tan = blick.breiteM / 2 / abstand;
  return hoerer;
}

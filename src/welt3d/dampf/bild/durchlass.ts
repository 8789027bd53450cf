// Wie viel von einem Licht der Rauch zwischen ihm und dem Auge durchlässt.
import { MathUtils, type Vector3 } from "three";
import { type RauchSpriteListe, SPRITE } from "./rauchsprites.ts";

/**
 * Multiplies together what the discs on the line of sight let through: one sooty disc with a =
 * 0.8, hit in the middle, leaves 0.2.
 */
export function durchlass({ saetze, n, netz }: RauchSpriteListe, auge: Vector3, { x, y, z }: Vector3) {
  const weite = Math.sqrt((x - auge.x) ** 2 + (y - auge.y) ** 2 + (z - auge.z) ** 2);
  // A light at the eye has no direction, and dividing by zero would fill the sum with NaN.
  if (weite === 0) return 1;
  const rx = (x - auge.x) / weite;
  const ry = (y - auge.y) / weite;
  const rz = (z - auge.z) / weite;
  const abX = netz.position.x - auge.x;
  const abZ = netz.position.z - auge.z;
  let bleibt = 1;
  // Below one percent the remaining discs no longer matter, so the walk stops early.
  for (let k = 0; k < n * SPRITE.laenge && bleibt > 0.01; k += SPRITE.laenge) {
    const cx = saetze[k] + abX;
    const cy = saetze[k + 1] - auge.y;
    const cz = saetze[k + 2] + abZ;
    const r = saetze[k + SPRITE.mass];
    const entlang = cx * rx + cy * ry + cz * rz;
    const abseits2 = cx * cx + cy * cy + cz * cz - entlang * entlang;
    if (abseits2 >= r * r || entlang <= 0 || entlang >= weite + r) continue;
    const hoehe = auge.y + ry * Math.min(entlang, weite);
    if (hoehe < saetze[k + SPRITE.unten] || hoehe > saetze[k + SPRITE.oben]) continue;
    // Weißer Dampf streut das Licht nur, Ruß schluckt es.
    const schluckt = 1 - 0.4 * MathUtils.clamp((saetze[k + SPRITE.ton] - 0.4) / 0.6, 0, 1);
    const mittig = Math.min(1, (1 - Math.sqrt(Math.max(0, abseits2)) / r) / 0.3);
    // A disc level with the light still counts fully, then fades to nothing one radius behind it,
    // so a light moving through smoke does not flicker.
    bleibt *= 1 - saetze[k + SPRITE.a] * schluckt * mittig * Math.min(1, (weite + r - entlang) / r);
  }
  return bleibt;
}

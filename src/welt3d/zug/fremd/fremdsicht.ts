// Ob vom fremden Zug etwas zu sehen ist oder gleich zu sehen sein könnte.
import { bestimmeZugS, zugAusdehnung } from "../../fahrt/zuglage.ts";
import { GLEISVERSATZ_FREMD, gleisBei, neueGleislage, SCHIENENOBERKANTE } from "../../gleis/linie.ts";
import { imBild, SICHT_RAND_M } from "../../kamera/blick.ts";
import { weltModell3d } from "../../weltstand.ts";
import { aufDerLinie, gleisImZug, type Zugverband } from "../verband/zugverband.ts";
import type { FremderZug } from "./begegnung.ts";

/**
 * Two separate stores, because the own place must survive while the loop overwrites `probe`.
 */
const eigen = neueGleislage();
const probe = neueGleislage();

/**
 * Samples the neighbouring track from 10 m before the train to 10 m behind it. A 100 m train is
 * checked every 12.5 m, a short one every 5 m. One visible or near point is enough for false; a
 * train wholly off the line counts as out of sight.
 */
export function fremdAusserSicht({ m, bild: { laengeM } }: FremderZug): boolean {
  const mitte = weltModell3d.spielZuS(m);
  // Reaches past the longer end of the own train. Within this distance the train counts as seen
  // even when the camera looks elsewhere.
  const nahM = SICHT_RAND_M + Math.max(zugAusdehnung.vorn, -zugAusdehnung.hinten);
  gleisBei(bestimmeZugS(), 0, eigen);
  for (let s = mitte - laengeM / 2 - 10; s <= mitte + laengeM / 2 + 10; s += Math.max(5, laengeM / 8)) {
    if (s < 0 || s > weltModell3d.LAENGE) continue;
    const { x, h, z } = gleisBei(s, GLEISVERSATZ_FREMD, probe);
    const y = h + SCHIENENOBERKANTE;
    if (Math.hypot(x - eigen.x, z - eigen.z) < nahM || imBild(x, y, z) || imBild(x, y + 5, z)) return false;
  }
  return true;
}

/**
 * Stricter than the check above: no margin and no nearness, just the middle of each vehicle 1.5 m
 * above the rail.
 */
export const stehtImBild = (zug: Zugverband): boolean =>
  zug.teile.some(({ mitteM }) => {
    const { x, h, z } = gleisImZug(zug, mitteM, probe);
    return aufDerLinie(zug, mitteM) && imBild(x, h + SCHIENENOBERKANTE + 1.5, z);
  });

// Läuft der Tunnel dicht an einem Tal oder See entlang, sieht man über die aufgeschnittene Röhre hinweg ins Freie.
import { glatt } from "../../welt/glatt.ts";
import { weltModell3d } from "../weltstand.ts";

/** Hier, hinter der Bahn, muss das Land schon wieder tief liegen. */
const TAL_M = [90, 150, 220];
/** Höhe dieses Landes über dem Planum: bis hier ist das Fenster offen, von dort an zu. */
const TIEF = { offen: 4, zu: 22 };

/** Wie weit das Fenster gerade offen ist, 0 bis 1. */
export const fenster = { offen: 0 };

/** Wie weit es sich öffnen soll, wenn man vom Gleis bei (x, z) aus (rx, rz) über die Bahn blickt. */
export function talHinterDerBahn(x: number, z: number, h: number, rx: number, rz: number): number {
  let summe = 0;
  for (const weg of TAL_M) summe += weltModell3d.welle(x - weg * rx, z - weg * rz) - h;
  return 1 - glatt(TIEF.offen, TIEF.zu, summe / TAL_M.length);
}

// Die Physik rechnet die Fahne im Mittel, und so gezeichnet wäre sie ein glatter Schlauch. Erst hier quillt sie: in
// Wülsten, die mit ihr wachsen und an ihrem Stück Fahne bleiben.
import { MathUtils } from "three";
import type { Rauchteilchen } from "../teilchen/teilchenpool.ts";
import type { Scheibe } from "./rauchsprites.ts";

/** Abstand zweier Wülste, und wie weit einer sich dehnt und versetzt, in Halbmessern */
const ABSTAND = 1.15;
const DEHNUNG = 0.22;
const VERSATZ = 0.3;
const AUFHELLUNG = 0.1;
/** Dicht über der Öffnung bleibt der Strahl glatt. */
const [AB_M, VOLL_AB_M] = [0.2, 0.55];

/** Fast ein Sinus, in ganzen Wellen gezählt und viel billiger */
function welle(u: number): number {
  const x = u - Math.floor(u + 0.5);
  return 16 * x * (0.5 - Math.abs(x));
}

export function lasseQuellen(scheibe: Scheibe, t: Pick<Rauchteilchen, "r" | "fahnenM">): void {
  // die größte Zweierpotenz unter dem Halbmesser
  const fein = (1 << (31 - Math.clz32(1024 * t.r))) / 1024;
  const gewachsen = t.r / fein - 1;
  const staerke = MathUtils.smoothstep(t.r, AB_M, VOLL_AB_M);
  let wulst = 0;
  // Wächst das Stück, gehen die kleinen Wülste in den doppelt so großen auf.
  for (let k = 0; k < 2; k++) {
    const anteil = staerke * welle((1 + gewachsen - k) / 4);
    const u = t.fahnenM / (ABSTAND * fein * (1 + k));
    const versatz = VERSATZ * scheibe.r * anteil;
    wulst += anteil * welle(u + 0.2 * welle(0.37 * u));
    scheibe.x += versatz * welle(0.53 * u);
    scheibe.y += versatz * welle(0.71 * u + 0.3);
    scheibe.z += versatz * welle(0.43 * u + 0.6);
  }
  scheibe.r *= 1 + DEHNUNG * wulst;
  scheibe.ton *= 1 + AUFHELLUNG * wulst;
}

// Jenseits der Kacheln stehen die Orte als lose Haufen von Häusern, damit der Horizont nicht leer ist.
import type { Gegend, Ort3d } from "../../welt/gegend/gegend.ts";
import { erzeugeZufall } from "../../zug/grund/zufall.ts";

/** Je Ortsklasse */
const HAEUSER = [220, 70, 24, 6];
const RADIUS_M = [1300, 650, 240, 90];
const WASSER = 9;
const UNBEKANNT = 255;
/** Ein Ton über 5 sagt dem Shader: Dieses Haus schwindet nicht mit der Entfernung. */
const FERNTON = 10.96;

export interface Fernblick {
  gegend: Pick<Gegend, "orte" | "klasse" | "klasseRoh" | "fernWasser" | "hoehe" | "fernHoehe">;
  x: number;
  z: number;
  innenM: number;
  aussenM: number;
  /** So weit folgt der gezeigte Boden dem nahen Gelände. */
  genauBisM: number;
  /** das Bild eines Hauses dieser Rolle, -1 ohne */
  waehle(rolle: string, los: number): number;
}

export const ferngrenzeM = (sichtWeite: number): number =>
  sichtWeite >= 5000 ? 30000 : sichtWeite >= 3000 ? 15000 : 0;

function streueOrt(
  { gegend, x, z, innenM, genauBisM, waehle }: Fernblick,
  [ortX, ortZ, klasse, groesse]: Ort3d,
  listen: number[][],
) {
  const zufall = erzeugeZufall(31 * Math.round(ortX) + 17 * Math.round(ortZ));
  const zahl = groesse > 0 ? Math.min(320, Math.max(5, Math.round(groesse / 14))) : HAEUSER[klasse];
  const radius = RADIUS_M[klasse] * (0.7 + 0.5 * Math.sqrt(zahl / HAEUSER[klasse]));
  for (let k = 0; k < zahl; k++) {
    const weit = radius * Math.sqrt(zufall()) * (0.6 + 0.4 * zufall());
    const winkel = zufall() * 2 * Math.PI;
    const hx = ortX + Math.cos(winkel) * weit;
    const hz = ortZ + Math.sin(winkel) * weit;
    const abstand = Math.hypot(hx - x, hz - z);
    // Jedes Haus zieht seine Lose, auch wenn es wegfällt: Sonst sprängen die übrigen, während der Zug näher kommt.
    const imKern = klasse <= 1 && weit < radius / 2;
    const rolle = k === 0 && klasse <= 2 ? "kirche" : imKern ? "stadthaus" : zufall() < 0.6 ? "hof" : "dorfbau";
    const nr = waehle(rolle, zufall());
    const ton = FERNTON + 0.08 * zufall();
    if (nr < 0 || abstand < innenM) continue;
    if (gegend.klasseRoh(hx, hz) === UNBEKANNT ? gegend.fernWasser(hx, hz) > 0.5 : gegend.klasse(hx, hz) === WASSER)
      continue;
    const genau = abstand < genauBisM;
    (listen[nr] ??= []).push(hx, genau ? gegend.hoehe(hx, hz) : gegend.fernHoehe(hx, hz), hz, 1, ton);
  }
}

/** Je Bildnummer die Häuser, wie `setzeBilder` sie nimmt; hält nach jedem Ort inne. */
export function* streueFernorte(blick: Fernblick): Generator<void, number[][]> {
  const listen: number[][] = [];
  for (const ort of blick.gegend.orte) {
    const abstand = Math.hypot(ort[0] - blick.x, ort[1] - blick.z);
    if (abstand < blick.innenM || abstand > blick.aussenM) continue;
    streueOrt(blick, ort, listen);
    yield;
  }
  return listen;
}

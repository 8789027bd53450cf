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

/**
 * Jedes Fenster der Strecke lädt sein Gelände neu und kennt zuerst nur die Orte um den Zug. Die übrigen stehen noch im
 * Bild, auf dem Boden, den es dort zeigt.
 */
export class Fernortliste {
  private orte = new Map<number, Fernort>();

  /** Alle bekannten Orte in diesem Umkreis; fernere werden vergessen. */
  ergaenze(neue: readonly Ort3d[], x: number, z: number, weitM: number): Fernort[] {
    const nah = ([ortX, ortZ]: Ort3d) => Math.hypot(ortX - x, ortZ - z) <= weitM;
    const bisher = [...this.orte].filter(([, { ort }]) => nah(ort));
    this.orte = new Map(bisher);
    for (const ort of neue) {
      const schluessel = Math.round(ort[0]) * 2 ** 22 + Math.round(ort[1]);
      if (nah(ort) && !this.orte.has(schluessel)) this.orte.set(schluessel, { ort, hoehen: [] });
    }
    return [...this.orte.values()];
  }
}

interface Fernort {
  ort: Ort3d;
  /** je Haus die Höhe des nahen Geländes, sobald es einmal geladen war */
  hoehen: number[];
}

export interface Fernblick {
  gegend: Pick<Gegend, "klasse" | "klasseRoh" | "fernWasser" | "hoehe" | "hoeheDa" | "fernHoehe">;
  orte: readonly Fernort[];
  x: number;
  z: number;
  innenM: number;
  aussenM: number;
  /** So weit folgt der gezeigte Boden dem nahen Gelände. */
  genauBisM: number;
  /** das Bild eines Hauses dieser Rolle im Ort bei (x, z), -1 ohne */
  waehle(rolle: string, los: number, x: number, z: number): number;
}

export const ferngrenzeM = (sichtWeite: number): number =>
  sichtWeite >= 5000 ? 30000 : sichtWeite >= 3000 ? 15000 : 0;

function streueOrt(
  { gegend, x, z, innenM, genauBisM, waehle }: Fernblick,
  { ort: [ortX, ortZ, klasse, groesse], hoehen }: Fernort,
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
    const nr = waehle(rolle, zufall(), ortX, ortZ);
    const ton = FERNTON + 0.08 * zufall();
    if (nr < 0 || abstand < innenM) continue;
    if (gegend.klasseRoh(hx, hz) === UNBEKANNT ? gegend.fernWasser(hx, hz) > 0.5 : gegend.klasse(hx, hz) === WASSER)
      continue;
    if (gegend.hoeheDa(hx, hz)) hoehen[k] = gegend.hoehe(hx, hz);
    const h = abstand < genauBisM ? hoehen[k] : undefined;
    (listen[nr] ??= []).push(hx, h ?? gegend.fernHoehe(hx, hz), hz, 1, ton);
  }
}

/** Je Bildnummer die Häuser, wie `setzeBilder` sie nimmt; hält nach jedem Ort inne. */
export function* streueFernorte(blick: Fernblick): Generator<void, number[][]> {
  const listen: number[][] = [];
  for (const fernort of blick.orte) {
    const [x, z] = fernort.ort;
    const abstand = Math.hypot(x - blick.x, z - blick.z);
    if (abstand < blick.innenM || abstand > blick.aussenM) continue;
    streueOrt(blick, fernort, listen);
    yield;
  }
  return listen;
}

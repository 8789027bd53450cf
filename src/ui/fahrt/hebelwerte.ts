// Rechnet zwischen Hebelweg, Stufen und dem, was am Hebel steht.
import { begrenze } from "../../zug/grund/zahlen.ts";

/** Der Griff nimmt so viel vom Schacht ein; den Rest legt er zurück. */
const GRIFF_PX = 26;

export interface Hebelteilung {
  /** Stufen des Schaltwerks; fehlen sie, geht der Hebel stufenlos */
  stufen?: number;
  /** Tempo am vollen Hebel */
  zielKmh?: number;
}

const stufeBei = (wert: number, stufen: number): number => Math.round((wert / 100) * stufen);

export function rasteEin(wert: number, stufen?: number): number {
  return stufen ? (stufeBei(wert, stufen) * 100) / stufen : Math.round(wert);
}

interface Hebelschild {
  zahl: string;
  einheit?: string;
}

export function beschrifteHebel(wert: number, { stufen, zielKmh }: Hebelteilung): Hebelschild {
  if (stufen) {
    const stufe = stufeBei(wert, stufen);
    return { zahl: stufe === 0 ? "aus" : `Stufe ${stufe}` };
  }
  if (zielKmh !== undefined) {
    return wert < 0.5 ? { zahl: "aus" } : { zahl: String(Math.round((wert / 100) * zielKmh)), einheit: "km/h" };
  }
  return { zahl: String(Math.round(wert)), einheit: "%" };
}

export function sprichHebel(wert: number, wirkung: number | undefined, { stufen }: Hebelteilung): string {
  if (stufen) return beschrifteHebel(wert, { stufen }).zahl;
  const ganz = `${Math.round(wert)}%`;
  return wirkung === undefined ? ganz : `${ganz}, wirkt ${Math.round(wirkung)}%`;
}

/** Neuer Stand nach so viel Weg nach oben. */
export function ziehe(wert: number, wegPx: number, hoehePx: number): number {
  return begrenze(wert + (wegPx * 100) / Math.max(1, hoehePx - GRIFF_PX), 0, 100);
}

/** Stand, sobald jemand so hoch über dem Grund des Schachts zugreift: Neben dem Griff springt der Hebel dorthin. */
export function fasse(wert: number, stellePx: number, hoehePx: number): number {
  const daneben = stellePx - GRIFF_PX / 2 - (wert / 100) * (hoehePx - GRIFF_PX);
  return Math.abs(daneben) <= GRIFF_PX / 2 ? wert : ziehe(wert, daneben, hoehePx);
}

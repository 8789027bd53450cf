// Wo die einzelnen Stücke einer Ware im Modell ihres Wagens liegen.
import { stueckLagen } from "../../../zug/wagen/gueterwagen.ts";

/** Längs, nach links, über dem Boden, dann Länge, Breite und Höhe */
export type Stuecklage = readonly number[];

const LADEBREITE_MAX = 2.6;
const ALLE = 1e9;

/** Zwischen Bordwänden und Rungen ist weniger Platz, als die Laderegeln zugeben. */
export function stueckplaetze(gut: string, art: string, menge: number, vonHinten = false): Stuecklage[] {
  const lagen = stueckLagen(gut, art, menge, { vonHinten });
  if (lagen.length === 0 || (art !== "offen" && art !== "flach")) return lagen;
  const [, aussen, , , breite] = lagen[0];
  const enger = Math.min(1, LADEBREITE_MAX / (2 * Math.abs(aussen) + breite));
  return lagen.map(([x, y, z, l, b, h]) => [x, y * enger, z, l, b * enger, h]);
}

/** So viele Steine stehen in einer Säule neben- und übereinander. */
export function blocksaeule(gut: string, art: string): { quer: number; hoch: number } {
  const voll = stueckLagen(gut, art, ALLE);
  const verschiedene = (achse: number) => new Set(voll.map((lage) => lage[achse].toFixed(4))).size;
  return { quer: verschiedene(1), hoch: verschiedene(2) };
}

/** Ganze Säulen, ganze Lagen, einzelne Steine */
export function blockLagen(gut: string, art: string, menge: number, vonHinten = false): Stuecklage[][] {
  const steine = stueckplaetze(gut, art, menge, vonHinten);
  if (steine.length === 0) return [[], [], []];
  const { quer, hoch } = blocksaeule(gut, art);
  const inSaeulen = steine.length - (steine.length % (quer * hoch));
  const inLagen = steine.length - (steine.length % quer);
  const jeder = (von: number, bis: number, schritt: number) =>
    steine.slice(von, bis).filter((_, nr) => nr % schritt === 0);
  return [
    jeder(0, inSaeulen, quer * hoch).map(([x, , , l, b, h]) => [x, 0, 0, l, quer * b, hoch * h]),
    jeder(inSaeulen, inLagen, quer).map(([x, , z, l, b, h]) => [x, 0, z, l, quer * b, h]),
    steine.slice(inLagen),
  ];
}

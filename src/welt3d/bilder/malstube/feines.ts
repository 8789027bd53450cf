// Zweige, Speichen und Taue, die schmaler sind als ein Bildpunkt.
import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";

/** So weit reicht die Umgebung eines Bildpunkts. */
const UMKREIS = 2;
const PUNKTE = (2 * UMKREIS + 1) ** 2;
const HALB = 128;
/** Was noch schwächer deckt, ist kein Zweig mehr, sondern ein Hauch. */
const SCHWAECHSTENS = 22;
const KRAEFTIGSTENS = 200;
/** So viel stärker als seine Umgebung deckt ein Zweig; ein blasser Schatten deckt überall gleich. */
const HEBT_SICH_AB = 1.1;

/** Ersetzt jeden Wert einer Zeile oder Spalte durch die Summe seiner Umgebung; jenseits des Randes ist nichts. */
function summiere(werte: Uint16Array, anfang: number, schritt: number, zahl: number, puffer: Uint16Array): void {
  for (let k = 0; k < zahl; k++) puffer[k] = werte[anfang + k * schritt];
  let summe = 0;
  for (let k = -UMKREIS; k < zahl; k++) {
    if (k + UMKREIS < zahl) summe += puffer[k + UMKREIS];
    if (k > UMKREIS) summe -= puffer[k - UMKREIS - 1];
    if (k >= 0) werte[anfang + k * schritt] = summe;
  }
}

/**
 * Aus der Nähe ist ein Bildpunkt zu sehen, wenn er zur Hälfte deckt. Was schmaler ist, verschwände; darum zählt es gegen
 * seine Umgebung. Kanten und Flächen bleiben, wie sie sind.
 */
export function staerkeFeines(bild: Bildpunkte): Bildpunkte {
  const { width, height, data } = bild;
  const umgebung = new Uint16Array(width * height);
  const puffer = new Uint16Array(Math.max(width, height));
  for (let i = 0; i < umgebung.length; i++) umgebung[i] = data[4 * i + 3];
  for (let y = 0; y < height; y++) summiere(umgebung, y * width, 1, width, puffer);
  for (let x = 0; x < width; x++) summiere(umgebung, x, width, height, puffer);
  for (let i = 0; i < umgebung.length; i++) {
    const deckung = data[4 * i + 3];
    if (deckung === 0 || deckung >= HALB) continue;
    const schwelle = Math.max(SCHWAECHSTENS, (HEBT_SICH_AB * umgebung[i]) / PUNKTE);
    if (schwelle < HALB) data[4 * i + 3] = Math.min(KRAEFTIGSTENS, (deckung * HALB) / schwelle);
  }
  return bild;
}

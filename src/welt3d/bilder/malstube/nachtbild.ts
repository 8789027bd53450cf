// Das Nachtbild: Nur was nachts anders aussieht als am Tag, leuchtet. Bei Häusern trägt der Alphakanal je Fenster ein
// Los, nach dem der Shader die Fenster einzeln anzündet.
import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";
import { erzeugeZufall } from "../../../zug/grund/zufall.ts";

const FARBABSTAND = 26;
const DECKEND = 128;
const OHNE_FENSTER = 128;
const IMMER_HELL = 0;

function weichtAb(tag: Uint8ClampedArray, nacht: Uint8ClampedArray, i: number): boolean {
  const r = tag[i] - nacht[i];
  const g = tag[i + 1] - nacht[i + 1];
  const b = tag[i + 2] - nacht[i + 2];
  return r * r + g * g + b * b > FARBABSTAND * FARBABSTAND;
}

/** Die Zellen von 2 × 2 Punkten mit Licht, ringsum um eine Zelle geweitet. */
function markiereLicht(tag: Bildpunkte, nacht: Bildpunkte, w: number, h: number): Uint8Array {
  const marken = new Uint8Array(w * h);
  for (let y = 0, i = 0; y < tag.height; y++) {
    for (let x = 0; x < tag.width; x++, i += 4) {
      if (nacht.data[i + 3] < DECKEND || !weichtAb(tag.data, nacht.data, i)) continue;
      for (let zy = Math.max(0, (y >> 1) - 1); zy <= Math.min(h - 1, (y >> 1) + 1); zy++) {
        for (let zx = Math.max(0, (x >> 1) - 1); zx <= Math.min(w - 1, (x >> 1) + 1); zx++) marken[zy * w + zx] = 1;
      }
    }
  }
  return marken;
}

/** Jede zusammenhängende Gruppe zieht ein Los; die unterste und die hohen Hallenfenster brennen immer. */
function verlose(marken: Uint8Array, w: number, h: number, zufall: () => number, hallePx: number): Int16Array {
  const lose = new Int16Array(w * h).fill(-1);
  const gruppe = new Int32Array(w * h);
  let erste = true;
  for (let y = h - 1; y >= 0; y--) {
    for (let x = 0; x < w; x++) {
      if (!marken[y * w + x]) continue;
      marken[(gruppe[0] = y * w + x)] = 0;
      let zahl = 1;
      let oben = y;
      for (let k = 0; k < zahl; k++) {
        const gx = gruppe[k] % w;
        const gy = (gruppe[k] - gx) / w;
        oben = Math.min(oben, gy);
        for (let ny = Math.max(0, gy - 1); ny <= Math.min(h - 1, gy + 1); ny++) {
          for (let nx = Math.max(0, gx - 1); nx <= Math.min(w - 1, gx + 1); nx++) {
            if (marken[ny * w + nx]) marken[(gruppe[zahl++] = ny * w + nx)] = 0;
          }
        }
      }
      const gezogen = erste ? IMMER_HELL : 1 + Math.floor(255 * zufall());
      const los = (y - oben - 1) * 2 >= hallePx ? IMMER_HELL : gezogen;
      for (let k = 0; k < zahl; k++) lose[gruppe[k]] = los;
      erste = false;
    }
  }
  return lose;
}

/** Auch die Wand trägt das Los des nächsten Fensters: So trifft der Shader es noch in groben Bildstufen. */
function breiteAus(lose: Int16Array, w: number): void {
  const reihe = new Int32Array(lose.length);
  let ende = 0;
  for (let i = 0; i < lose.length; i++) if (lose[i] >= 0) reihe[ende++] = i;
  const gib = (von: number, an: number) => {
    if (lose[an] !== -1) return;
    lose[an] = lose[von];
    reihe[ende++] = an;
  };
  for (let k = 0; k < ende; k++) {
    const i = reihe[k];
    if (i % w > 0) gib(i, i - 1);
    if (i % w < w - 1) gib(i, i + 1);
    if (i >= w) gib(i, i - w);
    if (i + w < lose.length) gib(i, i + w);
  }
}

/** Schreibt die Lose in den Alphakanal des Nachtbildes. Fenster ab `hallePx` Höhe brennen immer. */
export function streueFenster(tag: Bildpunkte, nacht: Bildpunkte, hallePx = Infinity): void {
  const { width, height } = tag;
  const w = Math.ceil(width / 2);
  const h = Math.ceil(height / 2);
  const lose = verlose(markiereLicht(tag, nacht, w, h), w, h, erzeugeZufall(7919 * width + 31 * height), hallePx);
  breiteAus(lose, w);
  for (let y = 0, i = 3; y < height; y++) {
    for (let x = 0; x < width; x++, i += 4) {
      const los = lose[(y >> 1) * w + (x >> 1)];
      nacht.data[i] = los < 0 ? OHNE_FENSTER : los;
    }
  }
}

/** Schwärzt alles, was nicht leuchtet. */
export function nachtMaske(tag: Bildpunkte, nacht: Bildpunkte): void {
  const { data } = nacht;
  for (let i = 0; i < data.length; i += 4) {
    if (tag.data[i + 3] < DECKEND || !weichtAb(tag.data, data, i)) data[i] = data[i + 1] = data[i + 2] = 0;
  }
}

/** Mittelt je vier Punkte. Lose werden nie gemischt: Mit `lose` gilt der Alphawert des Punktes links oben. */
export function halbiere({ width, height, data }: Bildpunkte, lose: boolean): Bildpunkte {
  const w = Math.ceil(width / 2);
  const h = Math.ceil(height / 2);
  const halb = new Uint8ClampedArray(w * h * 4);
  for (let y = 0, i = 0; y < h; y++) {
    const unten = 2 * y + 1 < height ? 4 * width : 0;
    for (let x = 0; x < w; x++, i += 4) {
      const rechts = 2 * x + 1 < width ? 4 : 0;
      const ecke = 8 * (y * width + x);
      for (let k = 0, q = ecke; k < 4; k++, q++) {
        halb[i + k] = (data[q] + data[q + rechts] + data[q + unten] + data[q + unten + rechts]) / 4;
      }
      if (lose) halb[i + 3] = data[ecke + 3];
    }
  }
  return { width: w, height: h, data: halb };
}

// Wie fein die Dächer gesucht werden. In groben Bildern verschwimmen die Fenster, und eine Holzwand sähe aus wie ein
// Dach. Darum wird feiner gesucht, als gemalt ist, und die Maske danach verkleinert.
import type { Bildtafel } from "../../bilder/bildtafel.ts";

const HOECHSTENS_PX = 1024;
const FENSTER_AB_PX_JE_M = 16;

interface Suchmass {
  w: number;
  h: number;
  pxM: number;
}

/** Ein Wahrzeichen wird je Entfernung neu gemalt, trägt aber immer denselben Schnee. */
export function suchmassFuer({ b, h, tex, wz }: Pick<Bildtafel, "b" | "h" | "tex" | "wz">): Suchmass {
  const gemalt = Math.min(tex.image.width / b, tex.image.height / h);
  const gewuenscht = wz ? Infinity : Math.max(FENSTER_AB_PX_JE_M, gemalt);
  const pxM = Math.min(gewuenscht, HOECHSTENS_PX / Math.max(b, h));
  return { w: Math.ceil(b * pxM - 0.01), h: Math.ceil(h * pxM - 0.01), pxM };
}

/** Mittelt Deckung und Ton auf nicht mehr als `breit` × `hoch` Punkte. */
export function verkleinereMaske(fein: Uint8Array, w: number, h: number, breit: number, hoch: number) {
  const [width, height] = [Math.min(w, breit), Math.min(h, hoch)];
  if (width === w && height === h) return { width, height, data: fein };
  const data = new Uint8Array(2 * width * height);
  const grenze = (k: number, von: number, auf: number) => Math.floor((k * von) / auf);
  for (let y = 0; y < height; y++) {
    const [oben, unten] = [grenze(y, h, height), grenze(y + 1, h, height)];
    for (let x = 0; x < width; x++) {
      const [links, rechts] = [grenze(x, w, width), grenze(x + 1, w, width)];
      let [deckung, ton] = [0, 0];
      for (let v = oben; v < unten; v++) {
        for (let i = 2 * (v * w + links); i < 2 * (v * w + rechts); i += 2) {
          deckung += fein[i];
          ton += fein[i + 1];
        }
      }
      const punkte = (unten - oben) * (rechts - links);
      data.set([Math.round(deckung / punkte), Math.round(ton / punkte)], 2 * (y * width + x));
    }
  }
  return { width, height, data };
}

// Fahrzeuge zu zeichnen hielte am Telefon die Hebel auf. Darum geschieht es hier.

import { bildgroesse, maleFahrzeug } from "./fahrzeugbild.ts";
import type { Malantwort, Malfrage } from "./fahrzeugmaler.ts";

self.onmessage = async ({ data: { nr, auftrag } }: MessageEvent<Malfrage>) => {
  try {
    const leinwand = new OffscreenCanvas(...bildgroesse(auftrag.motiv, auftrag.pxJeM));
    await maleFahrzeug(leinwand.getContext("2d")!, auftrag);
    const bild = leinwand.transferToImageBitmap();
    self.postMessage({ nr, bild } satisfies Malantwort, { transfer: [bild] });
  } catch {
    self.postMessage({ nr } satisfies Malantwort);
  }
};

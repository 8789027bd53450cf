// Packt Bilder als PNG, ohne die Seite aufzuhalten.
import type { PngAntwort, PngAuftrag } from "./png.ts";

async function packe(bild: ImageBitmap): Promise<Blob> {
  const leinwand = new OffscreenCanvas(bild.width, bild.height);
  const stift = leinwand.getContext("2d", { willReadFrequently: true });
  if (!stift) throw new Error("ohne 2D");
  stift.drawImage(bild, 0, 0);
  return leinwand.convertToBlob({ type: "image/png" });
}

self.onmessage = async ({ data: { id, bild } }: MessageEvent<PngAuftrag>) => {
  // A failure becomes null, so the page still gets an answer under this id.
  const b = await packe(bild).catch(() => null);
  // The bitmap was handed over to this thread, so it is released here, after packing has succeeded
  // or failed.
  bild.close();
  self.postMessage({ id, b } satisfies PngAntwort);
};

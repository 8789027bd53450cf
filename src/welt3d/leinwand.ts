// Leinwände zum Malen von Texturen und Fotos. Eine freie gibt es auch ohne Seite; ältere Browser kennen nur die der
// Seite, und gemalt wird auf beiden gleich.

export const neueLeinwand = (width: number, height: number): OffscreenCanvas =>
  typeof OffscreenCanvas === "undefined"
    ? (Object.assign(document.createElement("canvas"), { width, height }) as unknown as OffscreenCanvas)
    : new OffscreenCanvas(width, height);

export function alsBilddatei(leinwand: OffscreenCanvas, type: string, quality?: number): Promise<Blob | null> {
  if ("convertToBlob" in leinwand) return leinwand.convertToBlob({ type, quality });
  const aufDerSeite = leinwand as unknown as HTMLCanvasElement;
  return new Promise((fertig) => aufDerSeite.toBlob(fertig, type, quality));
}

/** Eine Adresse, die das Bild selbst enthält. */
export async function alsDatenadresse(leinwand: OffscreenCanvas, type: string, quality: number): Promise<string> {
  const datei = await alsBilddatei(leinwand, type, quality);
  if (!datei) throw new Error("Das Bild ließ sich nicht packen");
  const leser = new FileReader();
  const gelesen = new Promise((fertig) => leser.addEventListener("loadend", fertig));
  leser.readAsDataURL(datei);
  await gelesen;
  return String(leser.result);
}

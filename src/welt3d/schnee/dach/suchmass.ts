// In groben Bildern verschwimmen die Fenster, und eine Holzwand sähe aus wie ein Dach. Darum wird feiner gesucht, als
// gemalt ist, und die Maske danach verkleinert.

export const DACH_HOECHST_PX = 1024;
const FENSTER_AB_PX_JE_M = 16;

/** So viel feiner als das Bild von w × h Punkten muss die Vorlage sein. */
export const suchfaktor = (pxM: number, w: number, h: number): number =>
  Math.max(1, Math.min(Math.ceil(FENSTER_AB_PX_JE_M / pxM), Math.floor(DACH_HOECHST_PX / Math.max(w, h))));

/** Mittelt Deckung und Ton auf w × h Punkte. */
export function verkleinereMaske(fein: Uint8Array, w: number, h: number, faktor: number): Uint8Array {
  if (faktor === 1) return fein;
  const maske = new Uint8Array(2 * w * h);
  for (let i = 0; i < maske.length; i++) {
    const punkt = i >> 1;
    const ecke = faktor * (Math.floor(punkt / w) * w * faktor + (punkt % w));
    let summe = 0;
    for (let y = 0; y < faktor; y++) {
      for (let x = 0; x < faktor; x++) summe += fein[2 * (ecke + y * w * faktor + x) + (i & 1)];
    }
    maske[i] = Math.round(summe / faktor ** 2);
  }
  return maske;
}

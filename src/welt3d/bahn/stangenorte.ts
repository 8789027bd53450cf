// Wo Telegrafenstangen und Masten der Fahrleitung stehen, gleich zu welchem Netzstück sie gehören: Die Kamera sucht sich
// eine Lücke.

export interface Stangenort {
  x: number;
  z: number;
}

/** Je Leitung; wer sie baut, schreibt sie, wer sie abreißt, nimmt sie fort. */
export const stangenorte = new Map<object, readonly Stangenort[]>();

export const stangenUm = (x: number, z: number, weitM: number): Stangenort[] =>
  [...stangenorte.values()].flat().filter((ort) => Math.hypot(ort.x - x, ort.z - z) < weitM);

// Aus einzelnen Marken längs der Bahn werden durchgehende Mauern.

const LUECKE = 13;

/** Kurze Lücken schließen sich, einzelne Marken fallen weg, jede Mauer reicht zwei Proben weiter. */
export function schliesseLuecken(marken: Uint8Array, frei: Uint8Array, von: number, bis: number): Uint8Array {
  const maske = new Uint8Array(marken.length);
  for (let h = von; h <= bis; h++) {
    if (!marken[h]) continue;
    let e = h;
    for (let k = h + 1; k <= Math.min(bis, e + LUECKE); k++) if (marken[k]) e = k;
    if (e - h >= 2) {
      for (let i = Math.max(von, h - 2); i <= Math.min(bis, e + 2); i++) if (frei[i]) maske[i] = 1;
    }
    h = e;
  }
  return maske;
}

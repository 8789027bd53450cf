// Ein Stern in sechs Byte: Rektaszension, Deklination, Größe und Farbindex. Der Katalog ist eine Reihe davon in Base64.

const SATZ_BYTES = 6;

export interface Stern {
  /** beide im Bogenmaß */
  rektaszension: number;
  deklination: number;
  groesse: number;
  farbindex: number;
}

/**
 * Out-of-range values stick to the nearest end instead of wrapping. One byte thus covers
 * magnitudes −1.5 to 8.7 in steps of .04 and colour indices −.5 to 2.05.
 */
const alsByte = (wert: number) => Math.min(255, Math.max(0, Math.round(wert)));

export function schreibeSterne(sterne: readonly Stern[]): string {
  const saetze = new DataView(new ArrayBuffer(sterne.length * SATZ_BYTES));
  for (const [k, { rektaszension, deklination, groesse, farbindex }] of sterne.entries()) {
    // A right ascension just under the full circle may round to 65536, which setUint16 stores as
    // 0, the same direction. The byte order, little-endian, must match leseSterne.
    saetze.setUint16(k * SATZ_BYTES, Math.round((rektaszension / (2 * Math.PI)) * 65536), true);
    // Scaling by 32767 keeps both poles within a signed 16-bit number.
    saetze.setInt16(k * SATZ_BYTES + 2, Math.round((deklination / (Math.PI / 2)) * 32767), true);
    saetze.setUint8(k * SATZ_BYTES + 4, alsByte((groesse + 1.5) * 25));
    saetze.setUint8(k * SATZ_BYTES + 5, alsByte((farbindex + 0.5) * 100));
  }
  return btoa(Array.from(new Uint8Array(saetze.buffer), (byte) => String.fromCharCode(byte)).join(""));
}

/** Je Stern seine Richtung (x zum Frühlingspunkt, z zum Pol) und in `stern` Größe und Farbindex. */
export function leseSterne(text: string): { richtung: Float32Array; stern: Float32Array } {
  const saetze = new DataView(Uint8Array.from(atob(text), (zeichen) => zeichen.charCodeAt(0)).buffer);
  // The length must be a multiple of six; a cut-off last record makes a DataView read throw.
  const zahl = saetze.byteLength / SATZ_BYTES;
  const richtung = new Float32Array(3 * zahl);
  const stern = new Float32Array(2 * zahl);
  for (let k = 0; k < zahl; k++) {
    const rektaszension = (saetze.getUint16(k * SATZ_BYTES, true) / 65536) * 2 * Math.PI;
    const deklination = ((saetze.getInt16(k * SATZ_BYTES + 2, true) / 32767) * Math.PI) / 2;
    richtung[3 * k] = Math.cos(deklination) * Math.cos(rektaszension);
    richtung[3 * k + 1] = Math.cos(deklination) * Math.sin(rektaszension);
    richtung[3 * k + 2] = Math.sin(deklination);
    // Undoes the packing up to rounding: magnitude 2 is stored as 88 and comes back as 2.02.
    stern[2 * k] = saetze.getUint8(k * SATZ_BYTES + 4) / 25 - 1.5;
    stern[2 * k + 1] = saetze.getUint8(k * SATZ_BYTES + 5) / 100 - 0.5;
  }
  return { richtung, stern };
}

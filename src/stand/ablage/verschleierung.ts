// Der Spielstand liegt im Browser nicht lesbar da. Das schützt nur vor dem flüchtigen Blick; es ist kein Geheimnis.

export const SPIELSTAND_SCHLUESSEL = "ferrovane:savegame";

const VORSATZ = "QZ1~";
// Text, Faktor und Zuschlag bleiben für immer gleich: jeder gespeicherte Stand hängt daran.
const SCHLUESSELTEXT = "Erst das Signal, dann der Zug und Dampf";
const SCHLUESSEL = Uint8Array.from(SCHLUESSELTEXT, (zeichen) => zeichen.charCodeAt(0));
const STELLE_MAL = 73;
const STELLE_PLUS = 41;
/** Durch 3 teilbar: so ergeben die Stücke aneinandergereiht dasselbe Base64 wie das Ganze. */
const STUECK = 3 * 4096;

/** Der Schlüssel selbst oder der eines Kontos; nur deren Werte werden verwürfelt. */
export function istStandSchluessel(schluessel: string): boolean {
  return schluessel === SPIELSTAND_SCHLUESSEL || schluessel.startsWith(SPIELSTAND_SCHLUESSEL + ":");
}

/** Verändert die Bytes an Ort und Stelle; zweimal angewandt kommen sie zurück. */
export function verwuerfleBytes(bytes: Uint8Array): void {
  for (let i = 0; i < bytes.length; i++) {
    bytes[i] ^= SCHLUESSEL[i % SCHLUESSEL.length] ^ ((i * STELLE_MAL + STELLE_PLUS) & 255);
  }
}

export function verschleiereStand(text: string): string {
  const bytes = new TextEncoder().encode(text);
  verwuerfleBytes(bytes);
  let wert = VORSATZ;
  for (let i = 0; i < bytes.length; i += STUECK) {
    // `apply` nimmt die Bytes, wie sie sind; aufgezählt dauerte es zehnmal so lang.
    wert += btoa(String.fromCharCode.apply(null, bytes.subarray(i, i + STUECK) as unknown as number[]));
  }
  return wert;
}

/** Werte ohne Vorsatz sind alte, offen gespeicherte Stände; ein beschädigter Wert ist kein Stand. */
export function entschleiereStand(wert: string): string | null;
export function entschleiereStand(wert: string | null): string | null;
export function entschleiereStand(wert: string | null): string | null {
  if (wert === null || !wert.startsWith(VORSATZ)) return wert;
  let zeichen: string;
  try {
    zeichen = atob(wert.slice(VORSATZ.length));
  } catch {
    return null;
  }
  const bytes = new Uint8Array(zeichen.length);
  for (let i = 0; i < bytes.length; i++) bytes[i] = zeichen.charCodeAt(i);
  verwuerfleBytes(bytes);
  return new TextDecoder("utf-8", { ignoreBOM: true }).decode(bytes);
}

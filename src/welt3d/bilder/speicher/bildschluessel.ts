/** Kurzer Abdruck von allem, was die Punkte eines Bildes bestimmt. */
export function bildSchluessel(...werte: readonly (string | number | null | undefined)[]): string {
  let a = 0xdeadbeef;
  let b = 0x41c6ce57;
  for (const wert of werte) {
    // The closing character keeps neighbouring values apart; null and undefined count as empty
    // text.
    const text = `${wert ?? ""}\u0001`;
    for (let i = 0; i < text.length; i++) {
      const zeichen = text.charCodeAt(i);
      a = Math.imul(a ^ zeichen, 0x9e3779b1);
      b = Math.imul(b ^ zeichen, 0x5f356495);
    }
  }
  a = Math.imul(a ^ (a >>> 16), 0x85ebca6b) ^ Math.imul(b ^ (b >>> 13), 0xc2b2ae35);
  b = Math.imul(b ^ (b >>> 16), 0x85ebca6b) ^ Math.imul(a ^ (a >>> 13), 0xc2b2ae35);
  // The shift by 0 makes each half unsigned, so no minus sign appears beside the separating
  // hyphen.
  return `${(b >>> 0).toString(36)}-${(a >>> 0).toString(36)}`;
}

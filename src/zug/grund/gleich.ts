/** Ob zwei schlichte Datensätze dasselbe sagen. Mengen, Karten und Objekte einer Klasse sind nur sich selbst gleich. */
export function gleicheDaten(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (typeof a !== "object" || typeof b !== "object" || a === null || b === null) return false;
  const art = Object.getPrototypeOf(a);
  if (art !== Object.getPrototypeOf(b) || (art !== Object.prototype && art !== Array.prototype)) return false;
  const links = a as Record<string, unknown>;
  const rechts = b as Record<string, unknown>;
  let felder = 0;
  for (const feld in links) {
    if (!gleicheDaten(links[feld], rechts[feld])) return false;
    felder++;
  }
  for (const _ in rechts) felder--;
  return felder === 0;
}

/** Das Bisherige, solange es dasselbe sagt: Wer es wiedersieht, braucht nichts mehr zu vergleichen. */
export const behalteGleiches = <T>(bisher: T | null, neu: T): T =>
  bisher !== null && gleicheDaten(bisher, neu) ? bisher : neu;

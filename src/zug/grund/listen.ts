/** Läuft in jedem Fahrschritt, legt darum nichts an. */
export function gleicheTexte(a: readonly string[], b: readonly string[]): boolean {
  if (a.length !== b.length) return false;
  for (let i = 0; i < a.length; i++) if (a[i] !== b[i]) return false;
  return true;
}

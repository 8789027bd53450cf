// Findet Orte, wie man sie tippt: ohne Akzente, ohne große Buchstaben, auch mitten im Namen.

/** "Zürich HB" und "zurich hb" sind dasselbe. */
export const suchform = (text: string) =>
  text
    .normalize("NFD")
    .replace(/\p{Diacritic}/gu, "")
    .replaceAll("ß", "ss")
    .toLowerCase()
    .trim();

/** Erst was so beginnt, dann was ein Wort so beginnt, dann der Rest; sonst bleibt die Reihenfolge. */
export function sucheOrte<T extends { name: string }>(orte: readonly T[], text: string, hoechstens: number): T[] {
  const gesucht = suchform(text);
  if (!gesucht) return orte.slice(0, hoechstens);
  const stufen: T[][] = [[], [], []];
  for (const ort of orte) {
    const name = suchform(ort.name);
    const stelle = name.indexOf(gesucht);
    if (stelle < 0) continue;
    const vorWort = stelle === 0 || /[\s(-]/.test(name[stelle - 1]);
    stufen[stelle === 0 ? 0 : vorWort ? 1 : 2].push(ort);
  }
  return stufen.flat().slice(0, hoechstens);
}

/** Rundungsreste sollen nicht darüber entscheiden, ob die letzte Fuge noch kommt. */
const SPIEL = 1e-9;

/** `von`, `von + schritt` … solange unter `bis`. */
export function schritte(von: number, bis: number, schritt: number): number[] {
  const werte: number[] = [];
  if (!(schritt > 0)) return werte;
  for (let k = 0; von + k * schritt < bis - SPIEL; k++) werte.push(von + k * schritt);
  return werte;
}

/** 0 … n − 1. */
export function zaehle(n: number): number[] {
  return schritte(0, n, 1);
}

/** Die Mitten von `n` gleichen Feldern. */
export function feldmitten(von: number, bis: number, n: number): number[] {
  return zaehle(n).map((k) => von + ((k + 0.5) * (bis - von)) / n);
}

/** Die `n + 1` Grenzen von `n` gleichen Feldern. */
export function feldgrenzen(von: number, bis: number, n: number): number[] {
  return zaehle(n + 1).map((k) => von + (k * (bis - von)) / n);
}

/** Jedes Glied mit seinem Nachfolger. */
export function nachbarn<T>(liste: readonly T[]): [T, T][] {
  return liste.slice(1).map((glied, i) => [liste[i], glied]);
}

/** Zeichnet jedes Glied und fügt die Texte aneinander. */
export function je<T>(liste: readonly T[], zeichne: (glied: T, i: number) => string): string {
  return liste.map(zeichne).join("");
}

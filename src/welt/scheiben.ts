// Lange Rechnungen setzen zwischendurch ab; wer nicht warten muss, lässt sie durchlaufen.

export function inEinemZug<T>(schritte: Generator<void, T>): T {
  for (;;) {
    const schritt = schritte.next();
    if (schritt.done) return schritt.value;
  }
}

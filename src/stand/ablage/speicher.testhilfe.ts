// Ein Browserspeicher für Tests, der voll oder gesperrt sein kann und jede Seite überlebt.

export class Testspeicher {
  readonly werte = new Map<string, string>();
  /** Zeichen, die hineinpassen */
  platz = Number.POSITIVE_INFINITY;
  lesbar = true;

  getItem(schluessel: string): string | null {
    if (!this.lesbar) throw new Error("SecurityError");
    return this.werte.get(schluessel) ?? null;
  }

  setItem(schluessel: string, wert: string): void {
    let belegt = schluessel.length + wert.length;
    for (const [name, text] of this.werte) if (name !== schluessel) belegt += name.length + text.length;
    if (belegt > this.platz) throw new Error("QuotaExceededError");
    this.werte.set(schluessel, wert);
  }

  removeItem(schluessel: string): void {
    this.werte.delete(schluessel);
  }

  schluesselMit(teil: string): string[] {
    return [...this.werte.keys()].filter((schluessel) => schluessel.includes(teil));
  }
}

/** Behält nur die zuletzt gebrauchten Ergebnisse: so bleibt der Speicher gleich, so lange das Spiel auch läuft. */
export class Kurzspeicher<T> {
  private readonly karte = new Map<string, T>();

  constructor(
    private readonly hoechstens: number,
    private readonly beimVergessen?: (schluessel: string) => void,
  ) {}

  hole(schluessel: string): T | undefined {
    const wert = this.karte.get(schluessel);
    if (wert !== undefined) {
      // Neu eingereiht, damit das am längsten Ungebrauchte zuerst weicht.
      this.karte.delete(schluessel);
      this.karte.set(schluessel, wert);
    }
    return wert;
  }

  merke(schluessel: string, wert: T): T {
    this.karte.delete(schluessel);
    this.karte.set(schluessel, wert);
    if (this.karte.size > this.hoechstens) {
      const aeltester = this.karte.keys().next().value as string;
      this.karte.delete(aeltester);
      this.beimVergessen?.(aeltester);
    }
    return wert;
  }

  leere(): void {
    this.karte.clear();
  }
}

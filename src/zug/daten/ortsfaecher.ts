// Findet Abschnitte nach ihren Orten. Jeder Faden braucht das gleich beim Start; zehntausend Schlüssel „von|nach“
// zusammenzusetzen, hielte ihn auf, und gefragt wird nur nach wenigen.

interface Verbindung {
  readonly von: string;
  readonly nach: string;
}

const KEINER = -1;

export class Ortsfaecher {
  /** je Ort der erste Eintrag seiner Kette; zwei Einträge je Abschnitt: wo er beginnt und wo er endet */
  private readonly erste = new Map<string, number>();
  private readonly naechste: Int32Array;

  constructor(private readonly verbindungen: readonly Verbindung[]) {
    this.naechste = new Int32Array(2 * verbindungen.length);
    // Von hinten: So steht in jeder Kette der früheste Abschnitt vorn.
    for (let k = verbindungen.length - 1; k >= 0; k--) {
      const { von, nach } = verbindungen[k];
      this.lege(nach, 2 * k + 1);
      if (von !== nach) this.lege(von, 2 * k);
    }
  }

  private lege(ort: string, eintrag: number): void {
    this.naechste[eintrag] = this.erste.get(ort) ?? KEINER;
    this.erste.set(ort, eintrag);
  }

  /** Nummern der Abschnitte, die an einem Ort beginnen oder enden, aufsteigend. */
  am(ort: string): number[] {
    const nummern: number[] = [];
    for (let k = this.erste.get(ort) ?? KEINER; k !== KEINER; k = this.naechste[k]) nummern.push(k >> 1);
    return nummern;
  }

  /** Nummern der Abschnitte von einem Ort zu einem anderen, aufsteigend; meist ist es einer. */
  zwischen(von: string, nach: string): number[] {
    return this.am(von).filter((k) => this.verbindungen[k].von === von && this.verbindungen[k].nach === nach);
  }
}

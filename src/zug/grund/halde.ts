/** Binäre Halde der Wegsuche; gleiche Prioritäten kommen immer in derselben Reihenfolge heraus. */
export class Halde {
  /**
   * Three parallel arrays form one heap: index i has its children at 2i + 1 and 2i + 2, and no
   * child has a smaller priority than its parent. Only the first anzahl slots count.
   */
  private prioritaeten = new Float64Array(256);
  private zustaende = new Int32Array(256);
  private preise = new Float64Array(256);
  private anzahl = 0;

  /** Zuletzt entnommener Eintrag. */
  zustand = -1;
  /**
   * Belongs to zustand; both hold until the next successful nimm.
   */
  kosten = 0;

  /** Kleinste Priorität; unendlich, wenn nichts mehr da ist. */
  get spitze(): number {
    return this.anzahl > 0 ? this.prioritaeten[0] : Number.POSITIVE_INFINITY;
  }

  lege(prioritaet: number, zustand: number, kosten: number): void {
    // Must come before the arrays are read into locals, since wachse replaces them.
    if (this.anzahl === this.zustaende.length) this.wachse();
    const { prioritaeten, zustaende, preise } = this;
    let i = this.anzahl++;
    while (i > 0) {
      const oben = (i - 1) >> 1;
      // Parents move down only while strictly greater, so a new entry stays below an equal one.
      if (!(prioritaeten[oben] > prioritaet)) break;
      prioritaeten[i] = prioritaeten[oben];
      zustaende[i] = zustaende[oben];
      preise[i] = preise[oben];
      i = oben;
    }
    prioritaeten[i] = prioritaet;
    zustaende[i] = zustand;
    preise[i] = kosten;
  }

  nimm(): boolean {
    if (this.anzahl === 0) return false;
    const { prioritaeten, zustaende, preise } = this;
    this.zustand = zustaende[0];
    this.kosten = preise[0];
    // The last entry fills the gap at the root and sinks. With priorities 1, 3, 2, 5, taking 1
    // lets 5 sink: 2 moves up, 5 lands at index 2, leaving 2, 3, 5.
    const letzter = --this.anzahl;
    const prioritaet = prioritaeten[letzter];
    let i = 0;
    for (;;) {
      const links = 2 * i + 1;
      const rechts = links + 1;
      let kind = i;
      let kleinste = prioritaet;
      if (links < letzter && prioritaeten[links] < kleinste) {
        kind = links;
        kleinste = prioritaeten[links];
      }
      // kleinste already holds the left child's priority if that was smaller, so on a tie the left
      // child moves up.
      if (rechts < letzter && prioritaeten[rechts] < kleinste) kind = rechts;
      if (kind === i) break;
      prioritaeten[i] = prioritaeten[kind];
      zustaende[i] = zustaende[kind];
      preise[i] = preise[kind];
      i = kind;
    }
    prioritaeten[i] = prioritaet;
    // Slot letzter is still intact, because the loop wrote only to indexes below it.
    zustaende[i] = zustaende[letzter];
    preise[i] = preise[letzter];
    return true;
  }

  leere(): void {
    // The arrays keep their size and old contents for reuse.
    this.anzahl = 0;
  }

  private wachse(): void {
    const groesse = this.zustaende.length * 2;
    const prioritaeten = new Float64Array(groesse);
    const zustaende = new Int32Array(groesse);
    const preise = new Float64Array(groesse);
    prioritaeten.set(this.prioritaeten);
    zustaende.set(this.zustaende);
    preise.set(this.preise);
    this.prioritaeten = prioritaeten;
    this.zustaende = zustaende;
    this.preise = preise;
  }
}

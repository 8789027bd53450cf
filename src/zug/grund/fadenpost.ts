// Fragen an einen Worker, jede mit Nummer und Frist. Keine bleibt für immer offen.

interface Offen<Antwort> {
  gut(antwort: Antwort): void;
  schlecht(fehler: Error): void;
  uhr: ReturnType<typeof setTimeout>;
}

export class Fadenpost<Frage, Antwort> {
  /** Der Worker ließ sich nicht starten oder stürzte ab, ehe er je antwortete. */
  kaputt = false;
  private faden: Worker | null = null;
  private zaehler = 0;
  private readonly offen = new Map<number, Offen<Antwort>>();

  constructor(
    private readonly starte: () => Worker,
    private readonly nummerVon: (antwort: Antwort) => number,
    private readonly fristMs: number,
  ) {}

  get offene(): number {
    return this.offen.size;
  }

  /**
   * Objects in uebergabe change owner: a transferred buffer is detached and no longer usable by
   * the caller.
   */
  frage(baue: (nummer: number) => Frage, uebergabe: Transferable[] = []): Promise<Antwort> {
    return new Promise((gut, schlecht) => {
      const nummer = ++this.zaehler;
      // Posting comes before the timer and the entry. If starting, building or posting throws, the
      // promise rejects and no entry stays behind in the map.
      this.holeFaden().postMessage(baue(nummer), uebergabe);
      // One expired question ends the worker, and with it the other open questions, since beende
      // rejects them all.
      const uhr = setTimeout(() => this.beende("Der Worker antwortet nicht"), this.fristMs);
      this.offen.set(nummer, { gut, schlecht, uhr });
    });
  }

  private holeFaden(): Worker {
    if (this.faden) return this.faden;
    // Set before the start, so it stays true if starte throws. faden is then still null and the
    // next question tries again.
    this.kaputt = true;
    const faden = (this.faden = this.starte());
    this.kaputt = false;
    let hatGeantwortet = false;
    faden.onmessage = ({ data }: MessageEvent<Antwort>) => {
      hatGeantwortet = true;
      // An answer whose number is no longer open finds no entry; the optional calls below then do
      // nothing.
      const frage = this.offen.get(this.nummerVon(data));
      this.offen.delete(this.nummerVon(data));
      clearTimeout(frage?.uhr);
      frage?.gut(data);
    };
    faden.onerror = (ereignis) => {
      ereignis.preventDefault();
      // A crash after at least one answer leaves kaputt false.
      this.kaputt = !hatGeantwortet;
      this.beende(ereignis.message || "Der Worker ist ausgefallen");
    };
    return faden;
  }

  /** Die nächste Frage geht an einen neuen Worker. */
  beende(grund: string): void {
    this.faden?.terminate();
    this.faden = null;
    for (const { schlecht, uhr } of this.offen.values()) {
      clearTimeout(uhr);
      schlecht(new Error(grund));
    }
    this.offen.clear();
  }
}

/** Was bestellt ist und noch aussteht. Bleibt die Antwort aus oder ist sie ein Fehler, darf neu bestellt werden. */
export class Anfragen<S> {
  private readonly fristen = new Map<S, number>();
  private readonly fehlschlaege = new Map<S, number>();

  constructor(
    private readonly hoechstens: number,
    private readonly fristMs: number,
  ) {}

  /** So viele dürfen noch hinaus. */
  frei(jetztMs: number): number {
    let offen = 0;
    for (const [schluessel, bis] of this.fristen) {
      if (bis < jetztMs) this.fristen.delete(schluessel);
      else if (!this.fehlschlaege.has(schluessel)) offen++;
    }
    return this.hoechstens - offen;
  }

  get anzahl(): number {
    return this.fristen.size;
  }

  laeuft(schluessel: S): boolean {
    return this.fristen.has(schluessel);
  }

  versuche(schluessel: S): number {
    return this.fehlschlaege.get(schluessel) ?? 0;
  }

  stelle(schluessel: S, jetztMs: number): void {
    this.fristen.set(schluessel, jetztMs + this.fristMs);
  }

  erledige(schluessel: S): void {
    this.fristen.delete(schluessel);
    this.fehlschlaege.delete(schluessel);
  }

  /** Die Pause vor dem nächsten Versuch verdoppelt sich, bis auf eine Minute. */
  misslingt(schluessel: S, jetztMs: number): void {
    const versuche = this.versuche(schluessel) + 1;
    this.fehlschlaege.set(schluessel, versuche);
    this.fristen.set(schluessel, jetztMs + Math.min(60_000, 1000 * 2 ** versuche));
  }

  leere(): void {
    this.fristen.clear();
    this.fehlschlaege.clear();
  }
}

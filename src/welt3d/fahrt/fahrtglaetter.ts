// Zwischen den Nachrichten des Spiels fährt der Zug weiter, wie er fuhr; kleine Fehler gleichen sich unmerklich aus.

const AUSGLEICH_S = 0.35;
const SPRUNG_M = 40;
/** Länger als so fährt er ohne Nachricht nicht weiter. */
const OHNE_NACHRICHT_S = 1.5;
/** Steht der Zug, zählen Zentimeter nicht. */
const RUHE_M = 0.02;

export class Fahrtglaetter {
  s = 0;
  /** m/s mit Vorzeichen */
  v = 0;
  private zielS = 0;
  private zielV = 0;
  private gemeldetMs = 0;
  private bekannt = false;

  melde(s: number, v: number, gemeldetMs: number): void {
    this.zielS = s;
    this.zielV = v;
    this.gemeldetMs = gemeldetMs;
    if (this.bekannt && Math.abs(this.erwartet(gemeldetMs) - this.s) <= SPRUNG_M) return;
    this.bekannt = true;
    this.s = s;
    this.v = v;
  }

  /** Vergisst die Lage: die nächste Meldung gilt sofort. */
  springe(): void {
    this.bekannt = false;
  }

  /** Dieselbe Stelle zählt auf einer neuen Linie so viele Meter mehr. */
  verschiebe(m: number): void {
    this.s += m;
    this.zielS += m;
  }

  private erwartet(jetztMs: number): number {
    const her = Math.min(OHNE_NACHRICHT_S, Math.max(0, (jetztMs - this.gemeldetMs) / 1000));
    return this.zielS + this.zielV * her;
  }

  schritt(dt: number, jetztMs: number): void {
    if (!this.bekannt || dt <= 0) return;
    const naeher = 1 - Math.exp(-dt / AUSGLEICH_S);
    const steht = jetztMs - this.gemeldetMs > OHNE_NACHRICHT_S * 1000;
    this.v += ((steht ? 0 : this.zielV) - this.v) * naeher;
    const fehlt = this.erwartet(jetztMs) - this.s - this.v * dt;
    this.s += this.v * dt + (Math.abs(fehlt) < RUHE_M && this.v === 0 ? 0 : fehlt * naeher);
    if (this.zielV === 0 && Math.abs(this.v) < 0.01) this.v = 0;
  }
}

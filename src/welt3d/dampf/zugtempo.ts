// Wie schnell die Lok wirklich über den Grund zieht, an ihren Lagen gemessen.
import { betrag } from "./physik/fahne.ts";

const PROBEN = 256;
const FENSTER_S = 0.5;
const MINDESTENS_S = 0.1;
/**
 * A move beyond ms * dt + m counts as a relocation: at dt 0.02 the limit is 7.4 m.
 */
const SPRUNG = { ms: 120, m: 5 };

export class Zugtempo {
  readonly eigeneZugGeschwindigkeit = { x: 0, z: 0 };
  /**
   * A ring of reused records; the running numbers are mapped onto it by modulo.
   */
  readonly #spur = Array.from({ length: PROBEN }, () => ({ uhr: 0, x: 0, z: 0 }));
  #uhr = 0;
  /** fortlaufende Nummern der ältesten und der nächsten Probe */
  #von = 0;
  #bis = 0;

  #probe(nr: number) {
    return this.#spur[nr % PROBEN];
  }

  misstZugTempo(dt: number, x: number, z: number): void {
    if (dt <= 0) return;
    this.#uhr += dt;
    if (this.#bis > this.#von) {
      const letzte = this.#probe(this.#bis - 1);
      // Dropping the old samples leaves the last speed standing until 0.1 s of new ones has
      // gathered.
      if (betrag(x - letzte.x, z - letzte.z) > SPRUNG.ms * dt + SPRUNG.m) this.#von = this.#bis;
    }
    const neue = this.#probe(this.#bis++);
    neue.uhr = this.#uhr;
    neue.x = x;
    neue.z = z;
    // Samples older than the ring's length have been overwritten.
    this.#von = Math.max(this.#von, this.#bis - PROBEN);
    // Drops the oldest sample only while the next one still covers 0.5 s, so the window stays just
    // long enough.
    while (this.#bis - this.#von > 2 && this.#uhr - this.#probe(this.#von + 1).uhr >= FENSTER_S) this.#von++;
    const aelteste = this.#probe(this.#von);
    const dauer = this.#uhr - aelteste.uhr;
    if (dauer < MINDESTENS_S) return;
    this.eigeneZugGeschwindigkeit.x = (x - aelteste.x) / dauer;
    this.eigeneZugGeschwindigkeit.z = (z - aelteste.z) / dauer;
  }
}

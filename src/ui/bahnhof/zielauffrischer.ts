// Hält die Vorräte der vorgeschlagenen Ziele frisch, solange die Kaufkarte offen ist.
import { frischeLagerAuf, type Lagerzustand, lagerFrisch } from "../../spiel/gesellschaft/weltlager.ts";
import { weltdienst } from "../../stand/buchung/weltdienst.ts";

const VERSUCHE_HOECHSTENS = 3;
const NOCHMAL_NACH_MS = 5000;

/**
 * Runs one fetch at a time and gives each place up to three attempts before leaving it alone.
 */
export class Zielauffrischer {
  readonly #versuche = new Map<string, number>();
  #laeuft = false;
  /**
   * Set only during the pause after an incomplete fetch; as long as it is set, `frische` does
   * nothing.
   */
  #nochmal: ReturnType<typeof setTimeout> | undefined;
  #beendet = false;

  /** Bei jedem Zeichnen zu rufen. */
  frische(zustand: Lagerzustand, orte: Iterable<string>, beiNeuem: () => void): void {
    // Drawing again after `beende` brings the refresher back to life.
    this.#beendet = false;
    if (!weltdienst.handelt() || this.#laeuft || this.#nochmal !== undefined) return;
    const offen = [...new Set(orte)].filter((ort) => this.#fehlt(zustand, ort)).sort();
    if (offen.length > 0) void this.#hole(zustand, offen, beiNeuem);
  }

  beende(): void {
    this.#beendet = true;
    clearTimeout(this.#nochmal);
    this.#nochmal = undefined;
  }

  #fehlt(zustand: Lagerzustand, ort: string): boolean {
    return (this.#versuche.get(ort) ?? 0) < VERSUCHE_HOECHSTENS && !lagerFrisch(zustand, ort);
  }

  async #hole(zustand: Lagerzustand, orte: readonly string[], beiNeuem: () => void): Promise<void> {
    this.#laeuft = true;
    // Counted before the request goes out, so failed attempts use up the limit as well.
    for (const ort of orte) this.#versuche.set(ort, (this.#versuche.get(ort) ?? 0) + 1);
    const neues = await frischeLagerAuf(zustand, orte)
      .catch(() => false)
      .finally(() => {
        this.#laeuft = false;
      });
    // A fresh place gets its full number of attempts back for the next time it goes stale.
    for (const ort of orte) if (lagerFrisch(zustand, ort)) this.#versuche.delete(ort);
    // After `beende` a late answer neither starts the pause nor calls back.
    if (this.#beendet) return;
    if (orte.some((ort) => !lagerFrisch(zustand, ort))) {
      // The timer only lifts the block; the next fetch starts with the next call of `frische`.
      this.#nochmal = setTimeout(() => {
        this.#nochmal = undefined;
      }, NOCHMAL_NACH_MS);
    }
    if (neues) beiNeuem();
  }
}

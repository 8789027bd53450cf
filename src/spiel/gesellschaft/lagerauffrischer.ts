// Hält die Vorräte der Bahnhöfe frisch, die ein Bildschirm gerade nennt.
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { frischeLagerAuf, type Lagerzustand, lagerFrisch } from "./weltlager.ts";

const VERSUCHE_HOECHSTENS = 3;
const NOCHMAL_NACH_MS = 5000;

export class Lagerauffrischer {
  /** Bahnhof -> Fragen, auf die noch keine Antwort kam */
  readonly #versuche = new Map<string, number>();
  #anlass = "";
  /** Was davor gefragt wurde, fragt nicht noch einmal nach. */
  #runde = 0;

  /** Bei jedem Zeichnen zu rufen. Ein neuer `anlass` fragt alle Bahnhöfe noch einmal, auch die frischen. */
  frische(zustand: Lagerzustand, orte: Iterable<string>, beiNeuem: () => void, anlass = ""): void {
    if (anlass !== this.#anlass) {
      this.beende();
      this.#anlass = anlass;
    }
    if (!weltdienst.handelt()) return;
    const offen = [...new Set(orte)].filter((ort) => this.#istOffen(zustand, ort)).sort();
    if (offen.length > 0) void this.#hole(zustand, offen, beiNeuem);
  }

  /** Wenn der Bildschirm verlassen wird. */
  beende(): void {
    this.#runde++;
    this.#versuche.clear();
  }

  #istOffen(zustand: Lagerzustand, ort: string): boolean {
    const versuche = this.#versuche.get(ort);
    if (versuche === undefined && this.#anlass) return true;
    return !versuche && !lagerFrisch(zustand, ort);
  }

  async #hole(zustand: Lagerzustand, orte: readonly string[], beiNeuem: () => void): Promise<void> {
    const runde = this.#runde;
    for (const ort of orte) this.#versuche.set(ort, (this.#versuche.get(ort) ?? 0) + 1);
    const neues = await frischeLagerAuf(zustand, orte).catch(() => false);
    if (runde !== this.#runde) return;
    const stumm = orte.filter((ort) => !lagerFrisch(zustand, ort));
    for (const ort of orte) if (!stumm.includes(ort)) this.#versuche.set(ort, 0);
    if (neues) beiNeuem();
    const nochmal = stumm.filter((ort) => (this.#versuche.get(ort) ?? 0) < VERSUCHE_HOECHSTENS);
    if (nochmal.length === 0) return;
    setTimeout(() => {
      if (runde === this.#runde) void this.#hole(zustand, nochmal, beiNeuem);
    }, NOCHMAL_NACH_MS);
  }
}

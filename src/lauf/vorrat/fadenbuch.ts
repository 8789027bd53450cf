// Was Seite und Vorratsfaden einander schreiben, und die Seite des Fadens davon.
import { beantworteVorratsfrage, type Steigungsteil, type Tankhalt, type Vorratsfrage } from "./verbrauch.ts";

export type Fadennachricht =
  | { art: "strecke"; id: number; teile: readonly Steigungsteil[] }
  | { art: "frage"; nr: number; id: number; frage: Vorratsfrage };

/** `fehlt`: die Strecke liegt nicht mehr bereit */
export type Fadenantwort = { nr: number; tank: Tankhalt | null } | { nr: number; fehlt: true };

const VORRAT_STRECKEN_HOECHSTENS = 4;

export class Fadenbuch {
  #strecken = new Map<number, readonly Steigungsteil[]>();

  nimm(nachricht: Fadennachricht): Fadenantwort | undefined {
    if (nachricht.art === "strecke") {
      this.#strecken.set(nachricht.id, nachricht.teile);
      // A Map lists its keys in order of first insertion, so a fifth route pushes out the one that
      // came first. Asking about a route, or sending its id again while it is still held, does not
      // move it back in the queue.
      for (const id of this.#strecken.keys()) {
        if (this.#strecken.size <= VORRAT_STRECKEN_HOECHSTENS) break;
        this.#strecken.delete(id);
      }
      return undefined;
    }
    const { nr, id, frage } = nachricht;
    const teile = this.#strecken.get(id);
    // An empty list of parts is truthy and still gets calculated; `tank: null` is a full answer.
    return teile ? { nr, tank: beantworteVorratsfrage(teile, frage) } : { nr, fehlt: true };
  }
}

// Wie viele Leute auf den Bahnsteigen warten, die die Landschaft gerade zeigt.
import type { Spiel } from "../../../spiel/spiel.ts";
import { rechneScheibe } from "../../../zug/grund/scheiben.ts";
import { bereiteFernNachfrageVor } from "../../../zug/reisende/fernverkehr.ts";
import type { AnWelt3d } from "../../../zug/welt3dNachrichten.ts";

const ALLE_MS = 2000;

type Zaehlspiel = Pick<Spiel, "reisendeWartendHier" | "reisendeFernSumme">;
type Wartende = AnWelt3d["ferrovane3dWartende"];

function* zaehle(spiel: Zaehlspiel, halte: readonly string[]): Generator<void, Wartende> {
  const wartende: Wartende = {};
  for (const ort of halte) {
    wartende[ort] = 0;
    try {
      const nah = spiel.reisendeWartendHier(ort).reduce((summe, ziel) => summe + ziel.summe, 0);
      yield;
      yield* bereiteFernNachfrageVor(ort);
      yield;
      wartende[ort] = Math.floor(nah + spiel.reisendeFernSumme(ort));
    } catch {
      // Was sich nicht zählen lässt, ist leer.
    }
    yield;
  }
  return wartende;
}

export class Wartendenmeldung {
  private halte: readonly string[] = [];
  private zaehlung: ReturnType<typeof zaehle> | undefined;
  private abMs = 0;

  setzeHalte(halte: readonly string[]): void {
    this.halte = halte;
    this.zaehlung = undefined;
    this.abMs = 0;
  }

  /** Zählt je Ruf eine Scheibe weit: Das erste Mal dauert, und alles auf einmal hielte die Hebel auf. */
  faellig(spiel: Zaehlspiel, jetztMs: number): Pick<AnWelt3d, "ferrovane3dWartende"> | undefined {
    if (this.halte.length === 0 || jetztMs < this.abMs) return undefined;
    this.zaehlung ??= zaehle(spiel, this.halte);
    const { done, value } = rechneScheibe(this.zaehlung);
    if (!done) return undefined;
    this.zaehlung = undefined;
    this.abMs = jetztMs + ALLE_MS;
    return { ferrovane3dWartende: value };
  }
}

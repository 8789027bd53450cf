// Der elektrische Antrieb auf einer Probefahrt: Bis der Zug fast so schnell ist wie der Gang, heizt jeder Meter den
// Anlasser. Ist er zu heiß, rollt der Zug ohne Strom weiter, und am Berg bleibt er dabei stehen.
import { anlassStufen, type Elektroantrieb, stufenKraftN } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { antriebsWaermeSchritt } from "../antrieb/elektroantrieb.ts";
import {
  type Antriebsblick,
  nimmGreifende,
  pruefeElektroWaerme,
  waehleZielstufe,
} from "../lokfuehrer/lokfuehrerElektro.ts";

/** So schaltet ein Lokführer, dem niemand etwas anderes sagt. */
const FAHRWEISE = 2;
/** So warm ist er nach einem Halt meist noch. */
const ANLASSER_NACH_HALT = 0.25;
/** Was im Mittel auf die Schiene kommt, wenn die Räder immer wieder durchdrehen */
const SCHLEUDERT_ANTEIL = 0.55;
const KUEHL_SCHRITT_S = 10;
const KUEHLT_HOECHSTENS_S = 3600;
/** So fein zählt das Tempo, wenn er die Stufe wählt. */
const TEMPI_JE_M_JE_S = 20;

interface Stufenwahl {
  greiftN: number;
  /** Tempo, Hitze und gehaltene Stufe -> Stufe, solange die Schiene `greiftN` trägt */
  gewaehlt: Map<number, number>;
}

/** Die Stufe zu suchen kostet am meisten. Wer die Höchstlast sucht, fährt mit derselben Lok ein Dutzend Mal. */
const jeAntrieb = new WeakMap<Elektroantrieb, Stufenwahl>();

function holeStufenwahl(elektro: Elektroantrieb): Stufenwahl {
  let wahl = jeAntrieb.get(elektro);
  if (!wahl) {
    wahl = { greiftN: 0, gewaehlt: new Map() };
    jeAntrieb.set(elektro, wahl);
  }
  return wahl;
}

/** `neu` ist der Antrieb, wie er aus dem Werk kam: Die Lok zieht heute vielleicht schwächer, heiß wird sie wie damals. */
export const erstelleProbeantrieb = ({ elektro }: Lokmodell, neu: Elektroantrieb): Probeantrieb =>
  new Probeantrieb(neu, (elektro ?? neu).stundenleistung_kw / neu.stundenleistung_kw);

export class Probeantrieb {
  readonly #elektro: Elektroantrieb;
  readonly #anteil: number;
  readonly #waerme = { wicklung: 0, anlasser: 0 };
  readonly #blick: Antriebsblick = {};
  readonly #wahl: Stufenwahl;
  #stufe = 0;
  #vollN = 0;

  /** `anteil`: was die Lok von der Kraft eines neuen Antriebs noch bringt; heiß wird sie wie er. */
  constructor(elektro: Elektroantrieb, anteil: number) {
    this.#elektro = elektro;
    this.#anteil = anteil;
    this.#wahl = holeStufenwahl(elektro);
  }

  #waehleStufe(tempoMs: number, greiftN: number): number {
    const { gewaehlt } = this.#wahl;
    if (greiftN !== this.#wahl.greiftN) {
      gewaehlt.clear();
      this.#wahl.greiftN = greiftN;
    }
    const { elektroStufe = 0, elektroAnlasserHeiss } = this.#blick;
    const tempo = Math.floor(tempoMs * TEMPI_JE_M_JE_S);
    const lage = (tempo * (anlassStufen(this.#elektro) + 1) + elektroStufe) * 2 + (elektroAnlasserHeiss ? 1 : 0);
    let stufe = gewaehlt.get(lage);
    if (stufe === undefined) {
      const ms = tempo / TEMPI_JE_M_JE_S;
      const gewollt = waehleZielstufe(this.#elektro, 0, this.#blick, ms, FAHRWEISE);
      stufe = gewollt && nimmGreifende(this.#elektro, 0, ms, gewollt, greiftN);
      gewaehlt.set(lage, stufe);
    }
    return stufe;
  }

  /** Was er bei diesem Tempo zieht, wenn die Schiene `greiftN` trägt; 0, solange er abkühlt */
  hoechstN(tempoMs: number, greiftN: number): number {
    const blick = this.#blick;
    pruefeElektroWaerme(blick, { elektroWaerme: this.#waerme });
    this.#stufe = blick.elektroKuehlt ? 0 : this.#waehleStufe(tempoMs, greiftN / this.#anteil);
    blick.elektroStufe = this.#stufe;
    this.#vollN = this.#anteil * Math.max(0, stufenKraftN(this.#elektro, 0, this.#stufe, tempoMs));
    return this.#vollN > greiftN ? SCHLEUDERT_ANTEIL * greiftN : this.#vollN;
  }

  /** Er hat so lange im Mittel so stark gezogen. Braucht der Zug weniger, als die Stufe gibt, ist er dazwischen aus. */
  ziehe(kraftN: number, tempoMs: number, sekunden: number): void {
    const anS = this.#vollN > 0 ? sekunden * Math.min(1, Math.max(0, kraftN) / this.#vollN) : 0;
    if (anS > 0) {
      const regler = this.#stufe / anlassStufen(this.#elektro);
      const last = { regler, kraftN: this.#vollN, tempoMs, stromAn: true };
      antriebsWaermeSchritt(this.#waerme, this.#elektro, last, anS, this.#waerme);
    }
    if (anS === sekunden) return;
    antriebsWaermeSchritt(this.#waerme, this.#elektro, { tempoMs, stromAn: true }, sekunden - anS, this.#waerme);
  }

  /** So viele Sekunden steht der Zug, bis die Lok wieder zieht; 0, wenn sie nicht zu heiß ist. */
  kuehleAb(): number {
    const blick = this.#blick;
    for (let sekunden = 0; ; sekunden += KUEHL_SCHRITT_S) {
      pruefeElektroWaerme(blick, { elektroWaerme: this.#waerme });
      const heiss = blick.elektroKuehlt || blick.elektroAnlasserHeiss;
      if (!heiss || sekunden >= KUEHLT_HOECHSTENS_S) return sekunden;
      antriebsWaermeSchritt(this.#waerme, this.#elektro, {}, KUEHL_SCHRITT_S, this.#waerme);
    }
  }

  /** Solange der Zug steht, kühlt der Anlasser ab. */
  halte(): void {
    this.#waerme.anlasser = Math.min(this.#waerme.anlasser, ANLASSER_NACH_HALT);
  }
}

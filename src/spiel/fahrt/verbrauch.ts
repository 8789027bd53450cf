// Merkt sich, was die Lok in der letzten Viertelstunde an Kohle und Wasser verbraucht hat und wie weit sie damit kam.
import { begrenze } from "../../zug/grund/zahlen.ts";

const SCHEIBE_S = 10;
const FENSTER_S = 900;
/**
 * A slice is closed once it holds at least 10 s, so 90 closed slices cover the 900 s window and
 * the 91st is the one still filling.
 */
const SCHEIBEN_HOECHSTENS = 91;
/** Kürzer sagt ein Mittel nichts. */
const MINDESTENS_S = 60;
const MINDESTENS_M = 100;

interface Verbrauchsscheibe {
  zeitS: number;
  kohleKg: number;
  wasserKg: number;
  wegM: number;
}

export interface Verbrauchsmittel {
  ueberS: number;
  kohleKgS: number;
  wasserKgS: number;
  /** null, solange der Zug kaum gefahren ist */
  kohleKgJeM: number | null;
  wasserKgJeM: number | null;
}

export class Verbrauchsmesser {
  #lok = "";
  /** neueste zuletzt */
  #scheiben: Verbrauchsscheibe[] = [];

  schritt(lok: string, dtS: number, laeuft: boolean, kohleKgS: number, wasserKgS: number, tempoMs: number): void {
    // Comes before the check on laeuft, so a change of engine clears the slices even while nothing
    // runs and no mean mixes two engines.
    if (lok !== this.#lok) {
      this.#lok = lok;
      this.#scheiben.length = 0;
    }
    // Written as a negation so that NaN is turned away too. Every stored slice thus has zeitS
    // above 0, which mittel() divides by.
    if (!laeuft || !(dtS > 0)) return;
    let neueste = this.#scheiben.at(-1);
    if (!neueste || neueste.zeitS >= SCHEIBE_S) {
      neueste = { zeitS: 0, kohleKg: 0, wasserKg: 0, wegM: 0 };
      this.#scheiben.push(neueste);
      if (this.#scheiben.length > SCHEIBEN_HOECHSTENS) this.#scheiben.shift();
    }
    neueste.zeitS += dtS;
    neueste.kohleKg += Math.max(0, kohleKgS) * dtS;
    neueste.wasserKg += Math.max(0, wasserKgS) * dtS;
    neueste.wegM += Math.abs(tempoMs) * dtS;
  }

  mittel(): Verbrauchsmittel | null {
    let ueberS = 0;
    let kohleKg = 0;
    let wasserKg = 0;
    let wegM = 0;
    for (let i = this.#scheiben.length - 1; i >= 0; i--) {
      const scheibe = this.#scheiben[i];
      // The oldest slice counts only in part: with 895 s gathered, a 10 s slice gives 5 / 10 = 0.5
      // and adds half its amounts.
      const anteil = begrenze((FENSTER_S - ueberS) / scheibe.zeitS);
      if (anteil === 0) break;
      ueberS += anteil * scheibe.zeitS;
      kohleKg += anteil * scheibe.kohleKg;
      wasserKg += anteil * scheibe.wasserKg;
      wegM += anteil * scheibe.wegM;
    }
    if (ueberS < MINDESTENS_S) return null;
    // A standing engine still burns coal, so over a few metres the use per metre would be absurdly
    // high.
    const weit = wegM >= MINDESTENS_M;
    return {
      ueberS,
      kohleKgS: kohleKg / ueberS,
      wasserKgS: wasserKg / ueberS,
      kohleKgJeM: weit ? kohleKg / wegM : null,
      wasserKgJeM: weit ? wasserKg / wegM : null,
    };
  }
}

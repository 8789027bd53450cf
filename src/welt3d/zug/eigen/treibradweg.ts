// Wie weit sich die Treibräder der eigenen Lok drehen: Schleudern sie, eilen sie dem Zug voraus; blockiert rutschen sie.
import { schlupfTempoMs } from "../../../zeichnen/wagen/szene/funken.ts";
import type { Zugeffekte } from "../../../zug/welt3dNachrichten.ts";

/** So lange braucht ein Rad, bis es durchdreht und wieder fasst. */
const ANLAUF_S = 0.3;

type Radlage = Pick<Zugeffekte, "schlupf" | "hoechstMs" | "fahrtrichtung" | "bremsen">;

export class Treibradweg {
  private zugM = Number.NaN;
  private gleitMs = 0;
  private vorausM = 0;

  /** Der Weg am Umfang der Räder, wenn der Zug jetzt bei `zugM` steht. */
  folge(zugM: number, dt: number, { schlupf, hoechstMs, fahrtrichtung, bremsen }: Radlage): number {
    const rueckt = Number.isNaN(this.zugM) ? 0 : zugM - this.zugM;
    this.zugM = zugM;
    if (dt <= 0) return zugM + this.vorausM;
    const tempoMs = Math.abs(rueckt) / dt;
    const soll = schlupf ? fahrtrichtung * (schlupfTempoMs(tempoMs, hoechstMs) - tempoMs) : 0;
    this.gleitMs += (soll - this.gleitMs) * Math.min(1, dt / ANLAUF_S);
    this.vorausM += this.gleitMs * dt - (bremsen.lokBlockiert ? rueckt : 0);
    return zugM + this.vorausM;
  }
}

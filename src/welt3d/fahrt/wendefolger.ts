// Auf welchem Gleis der eigene Zug an einer Wende steht. Im Durchgangsbahnhof liegen Hin- und Rückweg auf denselben Metern
// der Fahrt; der Prellbock, den das Spiel nennt, steht immer vor dem Zug, der noch wenden muss, und danach hinter ihm.
import type { Streckenmeter } from "../../welt/gleis/streckenmeter.ts";

const PRELLBOCK_GENAU_M = 2;

export class Wendefolger {
  private gewendet: number | undefined;
  /** ob die letzte Meldung den Zug auf ein anderes Gleis brachte */
  geradeGewendet = false;

  /** Eine andere Strecke, oder ein anderes Stück von ihr, hat andere Wenden. */
  beginneNeu(): void {
    this.gewendet = undefined;
  }

  /** Meter der gezeichneten Linie, an denen die Mitte des Zuges steht. */
  legeZug(
    { WENDEN, spielZuS }: Pick<Streckenmeter, "WENDEN" | "spielZuS">,
    posM: number,
    prellboecke: readonly number[] = [],
  ): number {
    let s = spielZuS(posM);
    let gewendet = 0;
    for (const { spielM, vorS, nachS, weitM } of WENDEN) {
      const hinterM = posM - spielM;
      const amBahnsteig = Math.abs(hinterM) < weitM;
      const offen = amBahnsteig && prellboecke.some((m) => Math.abs(m - spielM - weitM) < PRELLBOCK_GENAU_M);
      if (amBahnsteig ? offen : hinterM < 0) {
        if (hinterM >= 0) s = vorS + hinterM;
        continue;
      }
      gewendet++;
      if (hinterM < 0) s = nachS + hinterM;
    }
    this.geradeGewendet = this.gewendet !== undefined && gewendet !== this.gewendet;
    this.gewendet = gewendet;
    return s;
  }
}

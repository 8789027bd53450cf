// Welche Strecke die Seite zeigt: ein Fenster um den Zug, das mit ihm weiterwandert.
import { gegendSchluessel } from "../../welt/gegend/gegendschluessel.ts";
import type { Welt3dZustand } from "../../zug/welt3dNachrichten.ts";

/** halbe Länge des Streckenfensters */
const HALB_M = 12_000;
/** So nah am Rand des Fensters wird das nächste geladen. */
const RAND_M = 5000;

export type Fahrtlage = Pick<Welt3dZustand, "strecke" | "pos" | "welt">;

export interface Fahrtfenster {
  schluessel: string;
  strecke: string;
  welt: readonly string[];
  vonM: number;
  bisM: number;
}

export function fensterFuer({ strecke, pos, welt = [] }: Fahrtlage): Fahrtfenster {
  const [von, nach = von, ueber = ""] = strecke.split("|");
  const mitte = Math.max(0, Math.round(pos / 1000) * 1000);
  return {
    schluessel: gegendSchluessel({
      von,
      nach,
      ueber: ueber.split("~").filter(Boolean),
      posM: mitte,
      halbM: HALB_M,
      freischaltungen: [...welt],
    }),
    strecke,
    welt: [...welt],
    vonM: mitte - HALB_M,
    bisM: mitte + HALB_M,
  };
}

/** Ob der Zug das Fenster bald verlässt oder woanders fährt. */
export function brauchtNeues(fenster: Fahrtfenster, { strecke, pos, welt = [] }: Fahrtlage): boolean {
  if (fenster.strecke !== strecke || fenster.welt.join("|") !== welt.join("|")) return true;
  return (pos < fenster.vonM + RAND_M && fenster.vonM > 0) || pos > fenster.bisM - RAND_M;
}

// Schließt das Spiel, während der Lokführer fährt, und öffnet es später wieder: aus dem gespeicherten Stand, wie die Seite.
import { Spiel } from "../../src/spiel/spiel.ts";
import { speichereAlles } from "../../src/stand/format/spielstandSchreiben.ts";
import type { Zufall } from "../../src/zug/grund/zufall.ts";
import { lasseZeitVergehen, setzeWetter, type Wetterlage } from "./probespiel.ts";

export interface Abwesenheit {
  /** so lange nach der Abfahrt geht der Spieler */
  nachS: number;
  dauerS: number;
}

/** Oft geht er, wenn der Zug gerade erst anrollt. */
const ANTEIL_BEI_ABFAHRT = 0.4;
const ABFAHRT_S = 60;
const UNTERWEGS_S = 2400;
const KUERZESTE_S = 60;
const LAENGSTE_S = 3600;

export function zieheAbwesenheit(zufall: Zufall): Abwesenheit {
  const bisS = zufall() < ANTEIL_BEI_ABFAHRT ? ABFAHRT_S : UNTERWEGS_S;
  return { nachS: bisS * zufall(), dauerS: KUERZESTE_S + (LAENGSTE_S - KUERZESTE_S) * zufall() ** 2 };
}

export function schliesseFuer(spiel: Spiel, dauerS: number, lage: Wetterlage): Spiel {
  speichereAlles(spiel.zustand);
  lasseZeitVergehen(dauerS);
  const geoeffnet = new Spiel();
  setzeWetter(geoeffnet, lage);
  return geoeffnet;
}

import { aufSeite } from "../../../zeichnen/fahrzeug/beschriftung";
import { palette } from "../../../zeichnen/fahrzeug/palette";
import { gespannteile } from "../../../zeichnen/lok/gespann";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse";
import { naechsteAufgabe } from "../../../zug/grund/scheiben";
import type { Lokwahl } from "./motive";

/** Bei dieser Kurbelstellung liegen die Stangen unten und verdecken einander am wenigsten. */
const RUHEWINKEL = 0.6;

/** Lok, Tender und Pflug entstehen einzeln: Zusammen hielten sie beim Start die Hebel auf. */
export async function zeichneLokblatt(wahl: Lokwahl, seite: 1 | -1, radwinkel = RUHEWINKEL): Promise<string[]> {
  const masse = { ...masseFuer(wahl.lok), radwinkel, buegel: wahl.buegelOben ? 1 : 0 };
  const tag = { ...palette(40, "sommer"), farbmodell: wahl.farbmodell };
  const schichten: string[] = [];
  for (const zeichne of gespannteile(tag, masse, wahl.lokName, wahl.pflugM)) {
    await naechsteAufgabe();
    schichten.push(aufSeite(seite, zeichne));
  }
  return schichten;
}

/*
 * Turns a choice of locomotive into a drawing as text: measures, pose and colours are gathered
 * first, then the drawing is made inside the call of aufSeite for the wanted side.
 */
import { aufSeite } from "../../../zeichnen/fahrzeug/beschriftung.ts";
import { palette } from "../../../zeichnen/fahrzeug/palette.ts";
import { zeichneGespann } from "../../../zeichnen/lok/gespann.ts";
import { masseFuer } from "../../../zeichnen/lok/masse/lokmasse.ts";
import type { Lokwahl } from "./motive.ts";

/** Bei dieser Kurbelstellung liegen die Stangen unten und verdecken einander am wenigsten. */
const RUHEWINKEL = 0.6;

export function zeichneLokblatt(wahl: Lokwahl, seite: 1 | -1, radwinkel = RUHEWINKEL): string {
  // The pose comes after the spread and so wins over equally named measures; buegelOben left out
  // counts as 0.
  const masse = { ...masseFuer(wahl.lok), radwinkel, buegel: wahl.buegelOben ? 1 : 0 };
  const tag = { ...palette(40, "sommer"), farbmodell: wahl.farbmodell };
  return aufSeite(seite, () => zeichneGespann(tag, masse, wahl.lokName, wahl.pflugM));
}

/*
 * Draws station names in two ways: as spaced capitals, or as a sign that is a framed board for the
 * countries in the table and plain lettering on the wall for the rest. In both cases schrift.ts
 * first fits the name to the room, and the text is then drawn with the letter spacing that comes
 * back, so drawn and measured width agree.
 */
import type { Bahnhofsstift } from "./bahnhofsstift.ts";
import { passeVersalien, schildText } from "./schrift.ts";

const TAFELN: Partial<Record<string, { rahmen: string; grund: string }>> = {
  CH: { rahmen: "#5a3a26", grund: "#efe6cf" },
  DE: { rahmen: "#222", grund: "#f1f0ea" },
};

export function zeichneSchriftzug(
  stift: Bahnhofsstift,
  name: string,
  x: number,
  y: number,
  hoehe: number,
  farbe: string,
  sperren: number,
  breiteMax: number,
): string {
  const [text, abstand] = passeVersalien(name, hoehe, sperren, breiteMax);
  return stift.text(text, x, y, hoehe, farbe, { sperren: abstand });
}

/** Frankreich und Italien malen den Namen auf die Wand, die anderen hängen eine Tafel auf. */
export function zeichneNamensschild(
  stift: Bahnhofsstift,
  land: string,
  name: string,
  x: number,
  y: number,
  hoehe: number,
  breiteMax: number,
): string {
  const tafel = TAFELN[land];
  const { text, s, abstand, breite } = schildText(tafel ? "schild" : "wand", name, hoehe, breiteMax);
  // Splits the spare height evenly: with hoehe 1 and s 0.62 the letters start 0.19 above y.
  const schrift = stift.text(text, x, y + (hoehe - s) / 2, s, tafel ? "#1e1a16" : "#2c3036", { sperren: abstand });
  if (!tafel) return schrift;
  // Adds the same 1.2 * hoehe that schildText has already taken off the room for a board; the two
  // factors must change together.
  const b = breite + 1.2 * hoehe;
  // Frame, ground and lettering follow in painting order; the name would vanish under the board if
  // it came first.
  return (
    stift.kasten(x - b / 2 - 0.06, y - 0.06, b + 0.12, hoehe + 0.12, tafel.rahmen, false) +
    stift.kasten(x - b / 2, y, b, hoehe, tafel.grund, false) +
    schrift
  );
}

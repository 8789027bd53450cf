import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";
import { staerkeFeines } from "./feines.ts";

const zuLinear = (c: number) => (c <= 0.04045 ? c / 12.92 : ((c + 0.055) / 1.055) ** 2.4);
const zuBild = (c: number) => (c <= 0.0031308 ? 12.92 * c : 1.055 * c ** (1 / 2.4) - 0.055);

/** je Deckung und Farbwert */
let tafel: Uint8ClampedArray | undefined;

/**
 * Verrechnet die Farbe mit ihrer Deckung, in linearem Licht; der Shader teilt wieder. Nur so behalten Zweige und Halme
 * in den groben Bildstufen ihre Farbe, statt sich mit dem leeren Schwarz um sie zu mischen.
 */
function wiegeMitDeckung(bild: Bildpunkte): Bildpunkte {
  tafel ??= Uint8ClampedArray.from(
    { length: 65536 },
    (_, i) => 255 * zuBild((zuLinear((i & 255) / 255) * (i >> 8)) / 255),
  );
  const { data } = bild;
  for (let i = 0; i < data.length; i += 4) {
    const deckung = data[i + 3];
    if (deckung > 0 && deckung < 255) for (let k = i; k < i + 3; k++) data[k] = tafel[(deckung << 8) | data[k]];
  }
  return bild;
}

/** Macht ein gerastertes Bild fertig für die Grafikkarte. */
export const stelleDeckungEin = (bild: Bildpunkte): Bildpunkte => wiegeMitDeckung(staerkeFeines(bild));

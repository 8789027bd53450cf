// Alle Leute in allen Trachten.
import { mensch } from "../../../src/zeichnen/figuren/mensch.ts";
import { MENSCHEN } from "../../../src/zeichnen/figuren/menschen.ts";
import type { Thema } from "../thema.ts";

export const thema: Thema = {
  pxJeMeter: 110,
  // The position in varianten is what selects the costume when drawing; the name only labels the
  // picture.
  bilder: () =>
    Object.entries(MENSCHEN).flatMap(([art, { groesseM, varianten }]) =>
      varianten.map(({ name }, variante) => ({
        name: `${art}: ${name}`,
        // groesseM turns into pixels here, so people keep their relative sizes.
        zeichne: (pxJeMeter: number) => mensch(art, 0, 0, groesseM * pxJeMeter, { variante }),
      })),
    ),
};

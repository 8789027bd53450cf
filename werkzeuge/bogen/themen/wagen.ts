// Jede Wagenart, einmal schlicht und einmal mit Hand- und Luftbremse. Wünsche: teile=alle zeigt auch Verborgenes.
import { setzeSchildSeite } from "../../../src/zeichnen/fahrzeug/beschriftung.ts";
import { gruppeMit, ZEICHEN_EINHEITEN_JE_METER } from "../../../src/zeichnen/fahrzeug/formen.ts";
import { palette } from "../../../src/zeichnen/fahrzeug/palette.ts";
import { gueterwagen, zeichneLeerwagen } from "../../../src/zeichnen/wagen/gueterwagen.ts";
import type { Wagenbildoptionen } from "../../../src/zeichnen/wagen/typen.ts";
import { WAGENARTEN } from "../../../src/zug/wagen/gueterwagen.ts";
import { PERSONENWAGEN_LUEP_M } from "../../../src/zug/wagen/wagenmasse.ts";
import type { Bogenbild, Thema } from "../thema.ts";

/**
 * Shared with the cargo theme, so its wagons have the same palette as these.
 */
export const TAG = palette(40, "sommer");
const GEBREMST: Wagenbildoptionen = { bremserhaus: true, luft: { vorn: true, hinten: false } };
const WERKWAGEN = [
  "Depotwagen",
  "Kranwagen",
  "Kranwagen:hinten",
  "Montagewagen",
  "Mastwagen:5",
  "Mastwagen:17",
  "Trommelwagen:2.5",
  "Trommelwagen:8",
];

/**
 * Takes a function rather than finished markup, because the drawing must run after the sign side
 * has been set.
 */
export function wagenbild(name: string, stichwort: string, zeichne: () => string): Bogenbild {
  return {
    name,
    stichworte: [stichwort],
    zeichne(pxJeMeter) {
      // The locomotive theme sets the same side, at times to 1, so it is set anew for each wagon.
      setzeSchildSeite(-1);
      return gruppeMit(`transform="scale(${pxJeMeter / ZEICHEN_EINHEITEN_JE_METER})"`, zeichne());
    },
  };
}

export const thema: Thema = {
  pxJeMeter: 48,
  bilder({ teile }) {
    // Any non-empty teile counts. The pattern includes the leading space and the closing quote, so
    // opacity="0.5" and fill-opacity="0" stay untouched.
    const zeige = (bild: string) => (teile ? bild.replaceAll(' opacity="0"', "") : bild);
    const personen = Object.keys(PERSONENWAGEN_LUEP_M).flatMap((art) => [
      wagenbild(art, "personen", () => gueterwagen(`Personenwagen:${art}`, TAG, "w1")),
      wagenbild(`${art} gebremst`, "personen", () => gueterwagen(`Personenwagen:${art}`, TAG, "w2", GEBREMST)),
    ]);
    // Here the brake house and the air brake come in separate pictures, unlike the passenger
    // wagons, which get both through GEBREMST.
    const gueter = Object.keys(WAGENARTEN).flatMap((art) => [
      wagenbild(art, "leer", () => zeichneLeerwagen(art, TAG, "w")),
      wagenbild(`${art} mit Bremserhaus`, "leer", () => zeichneLeerwagen(art, TAG, "w", { bremserhaus: true })),
      wagenbild(`${art} mit Luftbremse`, "leer", () => zeichneLeerwagen(art, TAG, "w", { luft: GEBREMST.luft })),
    ]);
    // Only these pictures pass through zeige, so teile has no effect on passenger or empty goods
    // wagons. Replacing happens when drawing, not when the list is built.
    const werk = WERKWAGEN.map((name) => wagenbild(name, "werk", () => zeige(gueterwagen(name, TAG, "w"))));
    return [...personen, ...gueter, ...werk];
  },
};

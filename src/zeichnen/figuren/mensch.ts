/*
 * Entry point for drawing a person by name: looks up type and costume, seeds the random source,
 * picks the drawing function and wraps the result in a group, mirrored if asked.
 */
import { streuung } from "../../zug/grund/zufall.ts";
import { zeichneFigur } from "./figur.ts";
import { figurZahl } from "./figurstift.ts";
import { zeichneMaeher } from "./maeher.ts";
import { MENSCHEN } from "./menschen.ts";

interface Menschenwahl {
  variante?: number;
  saat?: number;
  /** Der Mäher schwingt seine Sense. */
  regt?: boolean;
  /** Negativ: gespiegelt. */
  richtung?: number;
}

/** Ein Mensch in Pixeln, die Füße bei (`x`, `fussY`). */
export function mensch(
  art: string,
  x: number,
  fussY: number,
  hoehePx: number,
  { variante = 0, saat = 7 * variante + 3, regt = false, richtung = 1 }: Menschenwahl = {},
): string {
  // An unknown name yields an empty string; inherited names such as "toString" do not count as
  // known.
  if (!Object.hasOwn(MENSCHEN, art)) return "";
  const typ = MENSCHEN[art];
  const tracht = typ.varianten[variante] ?? typ.varianten[0];
  const zeichne = typ.kleid === "maeher" ? zeichneMaeher : zeichneFigur;
  const bild = zeichne(typ, tracht, x, fussY, hoehePx * (tracht.groesse ?? 1), streuung(13 * saat + 5), regt);
  // x becomes 2 * x - x, so the figure turns about its own axis: at x = 6 the shift is 12.
  const gewendet = richtung < 0 ? `<g transform="translate(${figurZahl(2 * x)} 0) scale(-1 1)">${bild}</g>` : bild;
  return `<g class="mensch ${art}">${gewendet}</g>`;
}

// Gräser, Blumen und Feldfrüchte auf jeder Stufe; die Filter "gras", "blume" und "feld" wählen eine Sorte.
import {
  FELDFRUECHTE,
  type Fruchtstufe,
  FURCHE_MUSTER,
  STOPPEL_MUSTER,
} from "../../../src/zeichnen/natur/feld/feldfruechte.ts";
import { pflanzeSvg } from "../../../src/zeichnen/natur/feld/pflanzeSvg.ts";
import { BLUMEN, BLUMENARTEN } from "../../../src/zeichnen/natur/wiese/blumen.ts";
import { GRAESER, GRAS_VARIANTEN, type Grasart } from "../../../src/zeichnen/natur/wiese/graeser.ts";
import { GRASFARBEN } from "../../../src/zeichnen/natur/wiese/grasfarben.ts";
import { zeichneBlume } from "../../../src/zeichnen/natur/wiese/zeichneBlume.ts";
import { zeichneGras } from "../../../src/zeichnen/natur/wiese/zeichneGras.ts";
import type { Bogenbild, Thema } from "../thema.ts";

/** Die Feinheit hängt am Maßstab; das Spiel malt in diesem. */
const MASSSTAB = 64;

/**
 * Returns a list so that callers can flatMap over it: empty content yields no picture at all.
 */
function bild(sorte: string, name: string, inhalt: string): Bogenbild[] {
  // The content is already drawn at MASSSTAB and only scaled here. At 32 pixels per metre the
  // factor is 0.5, with the same detail.
  const zeichne = (pxJeMeter: number) => `<g transform="scale(${pxJeMeter / MASSSTAB})">${inhalt}</g>`;
  return inhalt ? [{ name, stichworte: [sorte], zeichne }] : [];
}

function graeser(art: Grasart): Bogenbild[] {
  const hoehe = GRAESER[art].hoeheM * MASSSTAB;
  // Variants stand side by side at 1.3 times their height, at most 100 units apart. A grass of 0.5
  // m is 32 high and steps by 41.6; from about 77 the limit applies.
  const alleVarianten = (stufe: string, schnee = false) =>
    GRAS_VARIANTEN.map((_, variante) =>
      zeichneGras(art, variante * Math.min(100, 1.3 * hoehe), 0, hoehe, { stufe, schnee, variante }),
    ).join("");
  return [
    ...Object.keys(GRASFARBEN[art]).flatMap((stufe) => bild("gras", `${art} ${stufe}`, alleVarianten(stufe))),
    ...bild("gras", `${art} im Schnee`, alleVarianten("winter", true)),
  ];
}

/**
 * The seed stage exists only for species with a samen entry.
 */
const blumen = () =>
  BLUMENARTEN.flatMap((art) =>
    (BLUMEN[art].samen ? ["bluete", "samen"] : ["bluete"]).flatMap((stufe) => {
      const hoehe = BLUMEN[art].hoeheM * MASSSTAB;
      // Both variants share one picture, the second shifted by 1.1 heights: 35.2 for a flower 32
      // high.
      const beide = [0, 1].map((variante) => zeichneBlume(art, 1.1 * hoehe * variante, 0, hoehe, { stufe, variante }));
      return bild("blume", `${art} ${stufe}`, beide.join(""));
    }),
  );

/**
 * Draws three plants with fixed variations, so the row looks the same on each run. Either form may
 * be absent; with both absent the result is empty and bild drops the stage.
 */
function reihe({ p, q }: Fruchtstufe): string {
  const pflanzen = [0.3, 0.8, 0.55].flatMap((variation, nummer) =>
    [p, q].map((form) =>
      form ? pflanzeSvg(form, nummer * Math.min(form.j, 0.3 + form.g) * MASSSTAB, MASSSTAB, variation, nummer) : "",
    ),
  );
  return pflanzen.join("");
}

/**
 * The two bare-soil patterns are wrapped as stages of a crop "acker", so they pass through the
 * same loop as the real crops.
 */
const felder = () =>
  Object.entries({ acker: { furche: FURCHE_MUSTER, stoppel: STOPPEL_MUSTER }, ...FELDFRUECHTE }).flatMap(
    ([frucht, stufen]) =>
      Object.entries(stufen).flatMap(([stufe, formen]) => bild("feld", `${frucht} ${stufe}`, reihe(formen))),
  );

export const thema: Thema = {
  pxJeMeter: MASSSTAB,
  bilder: () => [...(Object.keys(GRAESER) as Grasart[]).flatMap(graeser), ...blumen(), ...felder()],
};

// Zwei Dateien: die Reisenden und die Leute des Bauzugs, jede Figur fein und grob.
import { BAULEUTE, FAHRGAESTE } from "../../../src/welt3d/wagen/katalog/wagenkatalog.ts";
import { FIGUREN, type Figur } from "../../../src/zeichnen/fahrzeug/figuren.ts";
import { ARBEITER_JACKEN } from "../../../src/zeichnen/wagen/werk/arbeiter.ts";
import { Teil } from "../baukasten/teil.ts";
import { alsWagenmodell } from "../baukasten/wagenmodell.ts";
import type { Modelldatei } from "../modelldatei.ts";
import { arbeiter } from "./arbeiter.ts";
import { fahrgast } from "./fahrgast.ts";

const ABSTAND = 0.9;
/**
 * The index sets the differences: the second worker has no beard, and the first has another skin
 * tone than the rest.
 */
const ARBEITER = [...ARBEITER_JACKEN, "#4f5a48"].map(
  (jacke, nr): Figur => ({
    jacke,
    haar: "#3a2a1e",
    hut: "muetze",
    hutFarbe: "#3b342c",
    bart: nr !== 1,
    haut: nr ? 1 : 0,
  }),
);

/** In der Datei stehen sie nebeneinander, damit man sie ansehen kann. */
function aufgereiht(figuren: readonly Figur[], baue: (teil: Teil, figur: Figur, nr: number, grob: boolean) => void) {
  const teil = new Teil("");
  // All detailed figures come first, then all coarse ones, and nr starts again at 0 for the second
  // pass, so both versions of a figure share a number.
  for (const grob of [false, true]) for (const [nr, figur] of figuren.entries()) baue(teil, figur, nr, grob);
  const modell = alsWagenmodell(teil);
  // Relies on one top node per figure. The index runs on through the coarse versions: with 8
  // figures, coarse figure 0 has index 8 and stands at -7.2.
  for (const [nr, knoten] of modell.knoten.entries()) knoten.ort = [-ABSTAND * nr, 0, 0];
  return modell;
}

/**
 * Figure 3 becomes 3 or 3_grob.
 */
const kennung = (nr: number, grob: boolean) => (grob ? `${nr}_grob` : `${nr}`);

export const figurendateien = (): Modelldatei[] => [
  {
    name: FAHRGAESTE,
    baue: () =>
      aufgereiht(FIGUREN, (teil, figur, nr, grob) =>
        fahrgast(
          teil.kind(`fahrgast_${kennung(nr, grob)}`, [0, 0, 0], { art: "fahrgast", figur: nr, grob }),
          figur,
          !grob,
        ),
      ),
  },
  {
    name: BAULEUTE,
    // The worker needs kennung twice: for his own node and for the names of his joints, which
    // would otherwise repeat between figures.
    baue: () =>
      aufgereiht(ARBEITER, (teil, figur, nr, grob) =>
        arbeiter(teil.kind(`arbeiter_${kennung(nr, grob)}`, [0, 0, 0]), kennung(nr, grob), figur, !grob),
      ),
  },
];

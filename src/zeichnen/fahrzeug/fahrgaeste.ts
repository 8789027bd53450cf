// Reisende hinter den Fenstern. Die 3D-Seite zeigt sie in der Folge von `data-platz`, während der Wagen sich füllt.
import { type Daempfung, dunkler, holeDaempfung } from "./farben.ts";
import { FIGUREN, type Figur } from "./figuren.ts";
import { gruppeMit, type Paar, rechteck, reihe, svg } from "./formen.ts";
import { KIND_MASSSTAB, zeichneFigur } from "./sitzfigur.ts";
import { flaeche } from "./stile.ts";

/**
 * Perspective ratio for a row 2.2 units behind the front one, seen from 50 units: about 0.958. The
 * rear row is therefore raised by about 0.32 and moved forward by about 0.08.
 */
const FERNE = 50 / (50 + 2.2);
/** Die hintere Reihe aus 5 m Abstand: etwas kleiner, höher und in Blickrichtung versetzt. */
const FAHRGAST_TIEFE = {
  massstab: Math.round(1e5 * FERNE) / 1e5,
  hoch: 7.6 * (1 - FERNE),
  vor: 1.9 * (1 - FERNE),
} as const;

/** In schmaleren Fenstern sitzt nur einer. */
const BREITES_FENSTER = 7.5;

/**
 * Repeatable scatter in the range from 0 up to but excluding 1, so the same seed gives the same
 * picture. Subtracting the floor also lifts negative values into that range: -0.3 becomes 0.7.
 */
function streuwert(wert: number): number {
  const wirr = Math.sin(12.9898 * wert + 78.233) * 43758.5453;
  return wirr - Math.floor(wirr);
}

/**
 * Matches self-closing shapes only; groups and their transforms are lost.
 */
const FORM = /<(?:path|ellipse|rect|circle) [^>]*\/>/g;
/**
 * The paint has to go so that the shapes inherit black from the mask's group. A colour of their
 * own would let the rear figure shine through.
 */
const MALWEISE = / (?:fill|stroke|stroke-width|stroke-linejoin|stroke-linecap|opacity|fill-opacity)="[^"]*"/g;

/** Verdeckt in der hinteren Reihe, was hinter dieser Figur liegt. */
function fahrgastMaske(figur: Figur, kennung: string): string {
  const formen = zeichneFigur(figur, holeDaempfung()).match(FORM) ?? [];
  // Unfilled shapes must be sorted out before the paint is removed, otherwise open lines would
  // turn into black areas.
  const schattenriss = formen.filter((form) => !form.includes('fill="none"')).map((form) => form.replace(MALWEISE, ""));
  // The mask is applied in the rear passenger's coordinates, so this shift undoes `vor` and `hoch`
  // of FAHRGAST_TIEFE and must change with them.
  const lage = `translate(-0.08 0.32)${figur.kind ? ` scale(${KIND_MASSSTAB})` : ""}`;
  const inhalt =
    rechteck(-1, -12, 6, 13, flaeche("#ffffff")) + gruppeMit(`fill="#000000" transform="${lage}"`, schattenriss);
  return `<mask id="${kennung}">${inhalt}</mask>`;
}

interface Fahrgast {
  x: number;
  blick: number;
  figur: number;
  /**
   * Seed for the shuffling, not the seat shown in `data-platz`. Window 1 has 4 and 5 in front, 6
   * and 7 behind.
   */
  nummer: number;
  /** Die Figur davor; fehlt in der vorderen Reihe. */
  hinter?: number;
}

function sitzeIm([von, bis]: Paar, los: number): { x: number; blick: number }[] {
  if (bis - von >= BREITES_FENSTER) {
    return [
      { x: von + 0.7, blick: 1 },
      { x: bis - 0.7, blick: -1 },
    ];
  }
  // A lone traveller sits 1.5 behind the middle, seen in the direction of view: in [0, 7] at 2
  // looking to +x, or at 5 looking to -x.
  const blick = los < 0.5 ? 1 : -1;
  return [{ x: (von + bis) / 2 - 1.5 * blick, blick }];
}

export function zeichneFahrgaeste(fenster: readonly Paar[], sitzY: number, faerbe = holeDaempfung(), saat = 1): string {
  const vorn = fenster.flatMap((oeffnung, i) => {
    const erste = Math.floor(streuwert(3.7 * i + 1.3 * saat) * FIGUREN.length);
    // Steps of 3 between neighbours and 6 between the rows give the four people at a wide window
    // different figures, as long as there are ten to choose from.
    return sitzeIm(oeffnung, streuwert(2.9 * i + saat)).map(
      (sitz, j): Fahrgast => ({ ...sitz, figur: (erste + 3 * j) % FIGUREN.length, nummer: 4 * i + j }),
    );
  });
  const hinten = vorn.map(
    ({ x, blick, figur, nummer }): Fahrgast => ({
      x: x + blick * FAHRGAST_TIEFE.vor,
      blick,
      figur: (figur + 6) % FIGUREN.length,
      nummer: nummer + 2,
      hinter: figur,
    }),
  );
  const los = (gast: Fahrgast) => streuwert(7.1 * gast.nummer + saat);
  // Each row is shuffled by itself, so the front seats take the lower numbers. `indexOf` later
  // finds a passenger by identity; the objects must not be copied after this step.
  const plaetze = [vorn, hinten].flatMap((gaeste) => gaeste.toSorted((a, b) => los(a) - los(b)));

  const imSchatten =
    (anteil: number): Daempfung =>
    (farbe) =>
      faerbe(dunkler(farbe, anteil));
  const zeichne = (gast: Fahrgast) => {
    const istVorn = gast.hinter === undefined;
    const figur = zeichneFigur(FIGUREN[gast.figur], imSchatten(istVorn ? 0.22 : 0.42));
    const y = istVorn ? sitzY : sitzY - FAHRGAST_TIEFE.hoch;
    const lage = svg`translate(${gast.x} ${y})${gast.blick < 0 ? " scale(-1 1)" : ""}`;
    const fern = gruppeMit(`transform="scale(${FAHRGAST_TIEFE.massstab})"`, figur);
    return gruppeMit(
      `class="fahrgast" data-platz="${plaetze.indexOf(gast)}" transform="${lage}"`,
      istVorn ? figur : gruppeMit(`mask="url(#fahrgast-hinter-${gast.hinter})"`, fern),
    );
  };
  // One mask per distinct front figure is enough, because its content depends on neither seat
  // height nor seed.
  const vordere = [...new Set(vorn.map((gast) => gast.figur))];
  const masken = reihe(vordere.map((figur) => fahrgastMaske(FIGUREN[figur], `fahrgast-hinter-${figur}`)));
  // The rear row is painted first so that the front one covers it. Without windows the result is
  // an empty text.
  return reihe(masken && `<defs>${masken}</defs>`, hinten.map(zeichne), vorn.map(zeichne));
}

// Maße in Kopfradien ab der Kopfmitte.

import { BEIDSEITS, type Bildteil } from "../fahrzeug/formen.ts";
import { je } from "../stift/teilung.ts";
import { rechteckUmriss } from "../stift/umriss.ts";
import { kappenweg, verbinde, type Weg, weg } from "../stift/weg.ts";
import type { Figurstift } from "./figurstift.ts";
import type { Hut, Menschenvariante } from "./menschen.ts";

type Hutzeichner = (s: Figurstift, farbe: string, variante: Menschenvariante) => Bildteil;

/**
 * The half height of 0.15 is fixed, so a wider brim looks flatter.
 */
const krempe = (s: Figurstift, halb: number, y: number, farbe: string) => s.oval(0, y, halb, 0.15, farbe);

const band = (s: Figurstift, halb: number, y: number, dicke: number, farbe: string) =>
  s.eck(rechteckUmriss(-halb, halb, y - dicke / 2, y + dicke / 2), farbe, 0);

/** Gerade Seiten bis zur `schulter`, darüber gewölbt bis zum `scheitel`. */
function krone(unten: number, y: number, oben: number, schulter: number, scheitel: number): Weg {
  // The control point lies as far above `scheitel` as `schulter` lies below it, which puts the top
  // of the curve on `scheitel`: for 1.45 and 1.6 it is 1.75.
  return weg`M${[-unten, y]} L${[-oben, schulter]} Q${[0, 2 * scheitel - schulter]} ${[oben, schulter]} L${[unten, y]} Z`;
}

function kalotte(halb: number, y: number, scheitel: number): Weg {
  // A cubic with both control points at the same height covers three quarters of the way to them,
  // hence the factor 4/3. For the bowler, 0.45 and 1.75 give 2.183, and the dome peaks at 1.75.
  const griff = y + ((scheitel - y) * 4) / 3;
  return weg`M${[-halb, y]} C${[-halb, griff]} ${[halb, griff]} ${[halb, y]} Z`;
}

/** Was den Kopf umschließt und ab `stirn` das Gesicht frei lässt. */
export function haube(halb: number, y: number, scheitel: number, stirn: number): Weg {
  const [aussen, innen] = [scheitel, stirn].map((hoehe) => y + ((hoehe - y) * 4) / 3);
  // Leaves a strip 0.17 wide on each side of the face. `halb` has to be larger than that, or the
  // inner edge turns inside out.
  const saum = halb - 0.17;
  // The outer arc runs left to right and the inner one back again, so one closed path encloses the
  // strip and leaves the face open below.
  return verbinde([
    weg`M${[-halb, y]} C${[-1.08 * halb, aussen]} ${[1.08 * halb, aussen]} ${[halb, y]}`,
    weg`L${[saum, y]} C${[saum, innen]} ${[-saum, innen]} ${[-saum, y]} Z`,
  ]);
}

/**
 * Straw and felt hats differ only in the ribbon colour fixed here; a `band` on the variant has no
 * effect on them. The brim comes last and covers the lower edge of the crown.
 */
const breitkrempig =
  (bandfarbe: string): Hutzeichner =>
  (s, farbe) => [
    s.form(krone(0.8, 0.45, 0.75, 1.45, 1.6), farbe),
    band(s, 0.78, 0.85, 0.22, bandfarbe),
    krempe(s, 1.7, 0.5, farbe),
  ];

/**
 * The ribbon appears just for variants that name one, so officials wear it and the farmer's cap
 * stays plain.
 */
const schirmmuetze: Hutzeichner = (s, farbe, variante) => [
  s.form(krone(0.95, 0.45, 0.9, 1.3, 1.36), farbe),
  variante.band && band(s, 0.93, 0.75, 0.28, variante.band),
  s.form(kappenweg(-0.95, 0.95, 0.45, -0.35), "#141414", 0.7),
];

/**
 * The feather is drawn first so that the crown hides its root. Ribbon and bow hang on the same
 * condition, since + binds tighter than &&.
 */
const damenhut: Hutzeichner = (s, farbe, variante) => [
  variante.feder &&
    s.form(weg`M${[-0.4, 1.1]} Q${[-0.7, 2.3]} ${[-1.8, 2.1]} Q${[-1.1, 1.7]} ${[-0.7, 1]} Z`, "#e8e0cc", 0.7),
  s.form(krone(0.85, 0.6, 0.75, 1.3, 1.5), farbe),
  s.form(weg`M${[-1.6, 0.75]} Q${[0, 0.1]} ${[1.6, 0.75]} Q${[0, 0.85]} ${[-1.6, 0.75]} Z`, farbe),
  variante.band && band(s, 0.82, 0.95, 0.25, variante.band) + s.punkt(0.6, 1.2, 0.28, variante.band),
];

export const HUETE: Record<Hut, Hutzeichner> = {
  melone: (s, farbe) => [s.form(kalotte(0.9, 0.45, 1.75), farbe), krempe(s, 1.25, 0.5, farbe)],
  zylinder: (s, farbe) => [s.eck(rechteckUmriss(-0.9, 0.9, 0.5, 2.4), farbe), krempe(s, 1.2, 0.5, farbe)],
  stroh: breitkrempig("#5a3a22"),
  filz: breitkrempig("#1e1a16"),
  damenhut,
  // Without a `band` the ribbon takes the hat colour and shows no contrast.
  matrosen: (s, farbe, variante) => [
    s.form(krone(0.95, 0.5, 1.1, 1.15, 1.5), farbe),
    band(s, 0.98, 0.68, 0.3, variante.band ?? farbe),
  ],
  kappe: schirmmuetze,
  muetze: schirmmuetze,
  kaeppi: (s, farbe) => s.form(kalotte(0.95, 0.5, 1.3), farbe),
  // Starts at -0.4, below the middle of the head, so it also frames the cheeks.
  kopftuch: (s, farbe) => s.form(haube(1, -0.4, 1.2, 0.55), farbe),
  // This "hat" is hair: `farbe` colours both plaits and parting, and the cap of hair goes over the
  // tops of the plaits.
  zoepfe: (s, farbe) => [
    je(BEIDSEITS, (seite) => s.zug(weg`M${[0.85 * seite, 0]} L${[seite, -1.4]}`, farbe, 0.32)),
    s.form(haube(0.95, 0, 1.08, 0.55), farbe, 0.8),
  ],
};

// Der Mannheimer Wasserturm mit der Amphitrite auf der Kuppel.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import { verband } from "../bausteine/fugen.ts";
import { okulus } from "../bausteine/romanik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Stacks a round water tower on the axis x = 13: base, shaft, upper drum and dome, each starting
 * at the height where the cornice below it ends. Roundness is suggested by flat means: `trommel`
 * lays shade and highlight over a rectangle, and `rundum` places ornaments by fractions of the
 * radius. A new height in one part must be carried into those above.
 */
const STEIN = "#ad6650";
const HELL = "#c58069";
const DUNKEL = "#8e5240";
const GRUENSPAN = "#6f9d86";
const ACHSE = 13;

const fugen = verband({ lage: 0.9, stoss: 2.4, farbe: "#ffffff4a", dicke: 0.1 });
/** Stellen auf dem Rund, als Anteile seines Halbmessers. */
const rundum = (halb: number, anteile: readonly number[]) => anteile.map((anteil) => ACHSE + anteil * halb);

/**
 * Shade covers the right side from 0.2 of the radius outward, a narrow light strip the left edge.
 * With radius 9.5 the drum spans 3.5 to 22.5 and the shade begins at 14.9.
 */
function trommel(s: Massstift, halb: number, y0: number, y1: number, farbe: string): Bildteil {
  return [
    s.feld(ACHSE - halb, ACHSE + halb, y0, y1, farbe),
    s.feld(ACHSE + 0.2 * halb, ACHSE + halb, y0, y1, "#00000024", false),
    s.fein > 0 && s.feld(ACHSE - halb, ACHSE - 0.76 * halb, y0, y1, "#ffffff16", false),
  ];
}

function sockel(s: Massstift): Bildteil {
  // This call overrides the joint settings bound in `fugen` with dark lines and taller courses, as
  // light ones are kept for the drums above. The cornice fills 13 to 13.7, where the shaft starts.
  return [
    s.feld(0.5, 25.5, 0, 2.2, HELL),
    s.feld(0.5, 25.5, 1.6, 2.2, "#ffffff22", false),
    s.fein > 0 && s.striche(senkrechte(achsen(1.2, 0.7, 35), 0.3, 1.5), DUNKEL, 0.18),
    trommel(s, 9.5, 2.2, 13, DUNKEL),
    fugen(s, 3.5, 22.5, 2.2, 13, { lage: 1.1, farbe: "#00000048", dicke: 0.12 }),
    je(
      [7, 13, 19],
      (x) => s.bogen(x - 1.4, 3, 2.8, 6.5, "#2e3a40", s.fein > 0) + s.bogen(x - 0.9, 3.3, 1.8, 3.2, FARBE.wasserHell),
    ),
    zeichneGesims(s, 3.5, 22.5, 13, 0.7, HELL, { vor: 0.3 }),
  ];
}

function schaft(s: Massstift, licht: string): Bildteil {
  // The fractions crowd towards the rim, as evenly spread pilasters do on a cylinder: at radius
  // 9.2 they fall on about 4.54, 7.30 and 10.98, so the gaps widen towards the middle.
  return [
    trommel(s, 9.2, 13.7, 36, STEIN),
    fugen(s, 3.8, 22.2, 13.9, 35.8),
    rundum(9.2, [-0.92, -0.62, -0.22, 0.22, 0.62, 0.92]).map((x) => [
      s.kasten(x - 0.35, 13.7, 0.7, 22.3, HELL, false),
      s.kasten(x - 0.6, 35, 1.2, 0.7, HELL),
      s.kasten(x - 0.55, 13.7, 1.1, 0.6, HELL),
    ]),
    rundum(9.5, [-0.42, 0, 0.42]).map((x) => [
      zeichneRundbogenfenster(s, x - 0.8, 17, 1.6, 4, licht, HELL, { sprossen: false }),
      zeichneRechteckfenster(s, x - 0.7, 25.5, 1.4, 2.6, licht, HELL, { sprossen: false, verdachung: "dreieck" }),
    ]),
    zeichneGesims(s, 3.3, 22.7, 36, 1, HELL, { vor: 0.4 }),
  ];
}

function attika(s: Massstift, licht: string): Bildteil {
  // Short strokes under both cornices. The lower set, 35.3 to 35.9, lies on the shaft, so this
  // part has to be painted after it.
  const docken = [
    ...senkrechte(schritte(4.7, 21.5, 0.5), 43.8, 44.4),
    ...senkrechte(schritte(4.5, 21.7, 0.45), 35.3, 35.9),
  ];
  return [
    trommel(s, 8.5, 37, 44.5, STEIN),
    fugen(s, 4.5, 21.5, 37.2, 44.3),
    je(rundum(8.5, [-0.5, 0, 0.5]), (x) => okulus(s, x, 40.6, 1.2, 0.8, HELL, licht)),
    je(rundum(8.5, [-0.95, -0.75, -0.25, 0.25, 0.75, 0.95]), (x) => s.kasten(x - 0.3, 37, 0.6, 7.5, HELL, false)),
    zeichneGesims(s, 4.1, 21.9, 44.5, 0.9, HELL, { vor: 0.3 }),
    s.fein > 0 && s.striche(docken, DUNKEL, 0.2),
  ];
}

function kuppel(s: Massstift): Bildteil {
  // Heights chain upward: the dome ends at 52.8, overlapping the lantern that starts at 52.4; the
  // lantern ends at 55 and its cap at 56.2, where the figure stands. Below the finest level a
  // plain bar replaces the statue.
  return [
    zeichneKuppel(s, ACHSE, 45.4, 16.6, 7.4, FARBE.kupfer, { rippen: 8 }).t,
    je([8.4, 13, 17.6], (x) => okulus(s, x, 47.6, 0.7, 0.45, "#5f8a77")),
    s.kasten(11.5, 52.4, 3, 2.6, HELL),
    je([12, 13.3], (x) => s.bogen(x, 52.9, 0.7, 1.4, FARBE.loch)),
    zeichneKuppel(s, ACHSE, 55, 3.4, 1.2, FARBE.kupfer, { rippen: 0 }).t,
    s.fein === 2 ? zeichneStatue(s, ACHSE, 56.2, 3.8, GRUENSPAN) : s.kasten(12.6, 56.2, 0.8, 3.5, GRUENSPAN, false),
  ];
}

export const zeichneWasserturmMannheim: Zeichnung = (s, licht) =>
  reihe(sockel(s), schaft(s, licht), attika(s, licht), kuppel(s));

// Der Nordhäuser Dom von Süden; die Türme stehen zwischen Langhaus und Chor.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { abgedunkelt, type Bauhuette, bauwerk } from "./bauhuette.ts";

const STEIN = { wand: "#d1c9b4", zier: "#dfd8c6", dunkel: "#b4ab95", schiefer: "#4b5058" };

/**
 * The outline is built from two halves so that the right one can be used again for the shade. The
 * base at 32.5 is the top of the tower's cornice, and the tip at 49 is where the caller puts the
 * knauf.
 */
function geschweifterHelm(s: Massstift, x0: number, x1: number): Bildteil {
  const c = (x0 + x1) / 2;
  const hinauf = weg`M${[x0 + 0.1, 32.5]} C${[x0 + 1.6, 35]} ${[c - 1.4, 36]} ${[c - 1, 38.6]}`;
  // Begins with L instead of M, so it needs a path in front of it. After hinauf it completes the
  // whole helm; after a start at c + 0.2 it closes into the shaded right half.
  const hinab = weg`L${[c, 49]} L${[c + 1, 38.6]} C${[c + 1.4, 36]} ${[x1 - 1.6, 35]} ${[x1 - 0.1, 32.5]} Z`;
  return [
    alsDach(s.pfad(verbinde([hinauf, hinab]), STEIN.schiefer)),
    s.pfad(verbinde([weg`M${[c + 0.2, 32.5]}`, hinab]), "#00000026", false),
  ];
}

/**
 * Without uhrDa the clock entry is simply false in the list. The clock spans 23.5 to 25.3 and so
 * fits between the opening that ends at 23.2 and the cornice at 25.6; moving any of them needs a
 * look at the others.
 */
function zeichneNordhaeuserDomturm(b: Bauhuette, x0: number, x1: number, { uhrDa = false } = {}): Bildteil {
  const c = (x0 + x1) / 2;
  return [
    b.mauer(x0, x1, 0, 32),
    b.schatten(x1 - 0.26 * (x1 - x0), x1, 0, 32),
    b.gesims(x0 - 0.15, x1 + 0.15, [18, 25.6], 0.4, 0.15),
    b.schallfenster(c - 1.6, 19.2, 3.2, 4),
    b.schallfenster(c - 1.6, 27, 3.2, 3.8),
    b.bogenfenster(c - 0.5, 11, 1, 3),
    uhrDa && uhr(b.s, c, 24.4, 0.9, { blatt: "#2c3546" }),
    b.gesims(x0 - 0.3, x1 + 0.3, 32, 0.5, 0.2),
    geschweifterHelm(b.s, x0, x1),
    b.scharte(c - 0.45, 36.6, 0.9, 1.1),
    b.knauf(c, 49, 0.25, 0.5),
  ];
}

/**
 * Six piers enclose five windows at the same step of 6.4. Wall and roof run on to 37 and 38, past
 * the south tower's left edge at 36, so the tower covers their ends.
 */
const langhaus = (b: Bauhuette): Bildteil => [
  b.schieferdach(0, 38, 16, 13, 0.4, { walmL: 5 }),
  b.mauer(0, 37, 0, 16),
  b.gesims(0, 37, 15.6, 0.4, 0.15),
  b.masswerk(achsen(2.6, 6.4, 5), 3.4, 2.6, 9.6),
  b.pfeiler(achsen(0.4, 6.4, 6), 1.2, 0, 15.4, 0, 3),
  b.portal(18.5, 0, 2.2, 4.4, { tympanon: STEIN.dunkel }),
];

/**
 * Five piers frame four windows, both at step 6.6, with the last pier at 70.8 just inside the
 * shaded end.
 */
const chor = (b: Bauhuette): Bildteil => [
  b.schieferdach(44, 74, 18, 12, 0.4),
  b.mauer(44, 74, 0, 18),
  b.gesims(44, 74, 17.6, 0.4, 0.15),
  b.masswerk(achsen(47, 6.6, 4), 4, 2.6, 11),
  b.pfeiler(achsen(44.4, 6.6, 5), 1.3, 0, 17.4, 2.4, 3),
  b.schatten(70, 74, 0, 18, "#0000001a"),
];

const nordturm = (b: Bauhuette) => zeichneNordhaeuserDomturm(abgedunkelt(b), 44, 51.5);
const suedturm = (b: Bauhuette) => zeichneNordhaeuserDomturm(b, 36, 44, { uhrDa: true });

/**
 * The order sets the depth: the choir hides the foot of the north tower, and the south tower
 * covers the ends of both nave and choir.
 */
export const zeichneNordhaeuserDom = bauwerk(STEIN, langhaus, nordturm, chor, suedturm);

// Die Festung Ehrenbreitstein über ihrer Felswand, vom Rhein gesehen.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { eigenerZufall } from "../../zeichnen/elemente/eigenzufall.ts";
import { zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquaderpaar, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden, alsFels } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum, interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { linienzug, trapez } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { schallboegen } from "../bausteine/romanik.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#c8b894";
const GLIEDER = "#a8987a";
const SCHIEFER = "#5d636a";
const FELS = "#8a8172";

// biome-ignore format: Tabelle
const BERG: Vieleck = [
  [0, 0], [18, 8], [36, 30], [52, 62], [66, 92], [78, 110], [88, 117], [199, 118.4], [210, 108], [222, 80], [232, 40],
  [240, 0],
];
/**
 * A zigzag up the left flank. Its corners must stay below the outline of BERG, otherwise the road
 * would hang in the air: at x = 38 it lies at 18, while the slope there is above 30.
 */
const FAHRWEG = ecken([10, 3], [38, 18], [33, 23], [52, 46], [48, 52], [70, 92]);

/**
 * Each bank takes three numbers from the shared zufall. Four banks at the finest level and two
 * otherwise mean that whatever draws afterwards gets different numbers depending on s.fein.
 */
function baenke(s: Massstift, zufall: Zufall): Linie[] {
  return (s.fein === 2 ? achsen(114, -2.5, 4) : [114, 109]).map((y) => [
    88 + 8 * zufall(),
    y,
    198 - 8 * zufall(),
    y + zufall() - 0.5,
  ]);
}

/** Risse bis an den Saum der Wand und Simse, wo sie tief genug hinabreicht. */
function kluefte(saum: Vieleck): Linie[] {
  // A generator of its own with a fixed seed: the number of draws below depends on the shape of
  // the seam, and this keeps them out of the shared sequence.
  const zufall = eigenerZufall(11);
  const striche: Linie[] = [];
  // The cracks stop 1 above the seam so that they do not run out of the rock.
  for (let x = 92; x < 196; x += 2 + 3 * zufall())
    striche.push([x, 116, x + (zufall() - 0.5) * 2, interpoliereProfil(saum, x) + 1]);
  for (const y of achsen(103, -2.4, 5)) {
    // Start of the current stretch in which the rock reaches more than 0.6 below the ledge;
    // undefined while there is none.
    let anfang: number | undefined;
    // The loop runs up to and including 199, where the condition below is false by design, so that
    // a stretch still open at the right edge is closed too.
    for (let x = 87; x <= 199; x++) {
      if (x < 199 && interpoliereProfil(saum, x) < y - 0.6) {
        anfang ??= x;
        continue;
      }
      // Here x is the first column outside the stretch. One open from 120 to 126 gives a ledge
      // from 120 to 125.5; stretches of 2 or less are dropped.
      if (anfang !== undefined && x - anfang > 2) striche.push([anfang, y, x - 0.5, y + (zufall() - 0.5) * 0.6]);
      anfang = undefined;
    }
  }
  return striche;
}

function berg(s: Massstift, zufall: Zufall): Bildteil {
  // Twenty points from x = 200 down to 86, so that the polygon can run along the top to the right
  // and return along the seam.
  const saum = achsen(200, -6, 20).map((x): Punkt => [x, 104 - 12 * zufall()]);
  const sporn = (x: number, y: number, w: number, h: number) =>
    alsFels(s.eck(ecken([x, y], [x + 0.4 * w, y + h], [x + w, y + 0.7 * h], [x + 0.8 * w, y - 0.2 * h]), FELS));
  // kluefte gets a reversed copy, rising in x like BERG; the copy matters because reverse changes
  // its array in place. The shaded flank is cut from the last five points of BERG, so new points
  // at that end would alter it. The frei test keeps the trees off the rock face, whose seam never
  // drops below 92.
  return [
    alsBoden(s.eck(BERG, "#4d6640")),
    s.eck([...BERG.slice(-5), [214, 0]], "#00000022", false),
    alsFels(s.eck([[86, 117], [200, 117], ...saum], FELS)),
    sporn(48, 30, 9, 11),
    sporn(66, 60, 9, 10),
    sporn(207, 58, 8, 13),
    sporn(34, 8, 8, 7),
    s.fein > 0 && [
      s.striche([...baenke(s, zufall), ...(s.fein === 2 ? kluefte([...saum].reverse()) : [])], "#00000048", 0.2),
      bewaldeHuegel(s, BERG, zufall, "#3d5434", { bis: 114, frei: (x, y) => x <= 84 || x >= 202 || y <= 88 }),
      s.striche(linienzug(FAHRWEG), "#cfc3a4", 0.5),
    ],
  ];
}

function kaserne(s: Massstift, licht: string): Bildteil {
  // The front wall and its cornice later cover everything up to 130.3; the windows therefore start
  // at 130.5.
  return [
    s.feld(118, 170, 118, 134, STEIN),
    zeichneDachflaeche(s, 118, 170, 134, 3.5, SCHIEFER, { ueber: 0.4, walmL: 3, walmR: 3, art: "schiefer" }),
    je(achsen(121, 4, 12), (x) => zeichneRechteckfenster(s, x, 130.5, 1.3, 2, licht, GLIEDER, { bank: false })),
    zeichneGaubenreihe(s, 124, 164, 134.8, 6, SCHIEFER, licht, { w: 1, h: 1 }),
  ];
}

function bastion(s: Massstift, x0: number, x1: number, zufall: Zufall): Bildteil {
  // The foot goes 1 below the lowest ground within the width, so no gap opens on the slope. For 74
  // to 92 the lowest ground is 104, which gives 103.
  const fuss = findeProfilMinimum(BERG, x0, x1) - 1;
  return [
    s.eck(trapez((x0 + x1) / 2, x1 - x0, x1 - x0 - 3, fuss, 127), STEIN),
    s.feld(x0 + 1.5, x1 - 1.5, 127, 128, GLIEDER),
    zeichneBruchsteinfugen(s, x0 + 1, x1 - 1, fuss + 1, 126, zufall, { farbe: "#00000044", dicke: 0.1 }),
    zeichneEckquaderpaar(s, x0 + 0.5, x1 - 0.5, fuss + 1, 126.5, GLIEDER),
    zeichneSchlitze(s, achsen(x0 + 5, 4, 3), 122, 1.6, 0.5),
  ];
}

/**
 * Two rows of 29 arches, the last starting at 190.2, still fit before the wall's end at 194.
 */
function front(s: Massstift): Bildteil {
  return [
    s.feld(92, 194, 116, 129, STEIN),
    zeichneGrobeFugen(s, 92, 194, 116, 129, { farbe: "#0000003a" }),
    je([119.5, 124], (y) => schallboegen(s, achsen(95, 3.4, 29), y, 1.5, 2.8)),
    s.kasten(91.7, 129, 102.6, 1.3, GLIEDER),
    zeichneSchlitze(s, achsen(93.5, 3, 34), 129.3, 0.8, 0.5),
    s.kasten(92, 128.4, 102, 0.6, "#00000026", false),
  ];
}

/**
 * The order counts twice: it decides what covers what, and it fixes which numbers of the shared
 * zufall the mountain and the two bastions receive.
 */
export const zeichneEhrenbreitstein: Zeichnung = (s, licht, zufall) =>
  reihe(berg(s, zufall), kaserne(s, licht), bastion(s, 74, 92, zufall), bastion(s, 194, 210, zufall), front(s));

// Die Kaiser-Wilhelm-Gedächtniskirche: neuromanisch in Tuffstein, links der Hauptturm, rechts der Chor.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, weg } from "../../zeichnen/stift/weg.ts";
import { rundportal } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, knauf, turmspitze } from "./bekroenung.ts";
import { bogenfenster, gurte, sockel, streben, streifen } from "./wand.ts";

/**
 * Assembles the church from walls with joints, roofs and towers, painted from back to front. Nave
 * and aisle come first, transept and apse cover their parts of them, and the side towers, porch
 * and main tower follow. One tower function, scaled by width and height, serves both side towers,
 * while the main tower is laid out with fixed numbers. The main tower begins at 12, the top of the
 * porch.
 */
const TUFF = "#c2a979";
const HELL = "#d3bd90";
const DUNKEL = "#9a8358";
const SCHIEFER = "#5a5f67";
/**
 * verband is called once with the joint pattern and returns the function that mauer then applies
 * to a given rectangle.
 */
const fugen = verband({ lage: 0.7, stoss: 1.4, farbe: "#00000018", dicke: 0.05 });

/**
 * Joints start no lower than 0.4: a wall from the ground gets them from 0.4, one starting at 12
 * from 12.
 */
function mauer(s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe = TUFF): Bildteil {
  return [s.feld(x0, x1, y0, y1, farbe), fugen(s, x0, x1, Math.max(0.4, y0), y1)];
}

function zeichneNeuromanischerTurm(
  s: Massstift,
  licht: string,
  x0: number,
  x1: number,
  h: number,
  helmH: number,
  { schall = 1, rose = false } = {},
): Bildteil {
  // Widths and most heights below are fractions of w and h, so a single function fits both sizes.
  const [w, mitte] = [x1 - x0, (x0 + x1) / 2];
  // Width of one bay after 0.8 has been taken off each side. The opening fills 0.76 of it with
  // 0.12 left on either side: for x0 = 49 and x1 = 55 the bay is 4.4 and the opening runs from
  // about 50.33 to 53.67, centred on 52.
  const teil = (w - 1.6) / schall;
  // The lower limits keep the tip visible on narrow towers: at w = 6, 0.14 * w gives 0.84 and 1 is
  // used instead. With h = 40 and helmH = 19 the tip sits at 59.4, where the helm ends.
  return [
    mauer(s, x0, x1, 0, h),
    schattiere(s, x1 - 0.22 * w, x1, 0, h),
    streifen(s, [x0, x1 - 0.7], 0.7, 0, h, HELL),
    gurte(s, x0 - 0.1, x1 + 0.1, schritte(0.3 * h, h - 4, 0.2 * h), 0.35, 0.12, DUNKEL),
    rose && zeichneRosenfenster(s, mitte, 0.36 * h, 0.24 * w, licht, HELL, { speichen: 10 }),
    je(achsen(x0 + 0.8 + 0.12 * teil, teil, schall), (x) =>
      zeichneSchalloeffnung(s, x, 0.72 * h, 0.76 * teil, 0.2 * h, { bahnen: w > 6 ? 2 : 1, stein: HELL }),
    ),
    gurte(s, x0 - 0.2, x1 + 0.2, [h], 0.4, 0.15, DUNKEL),
    zeichneGiebeldreieck(s, x0, x1, h + 0.4, 0.55 * w, TUFF, SCHIEFER, { ueber: 0.1, band: 0.3 }),
    zeichneTurmhelm(s, x0 + 0.15 * w, x1 - 0.15 * w, h + 0.4, helmH, SCHIEFER),
    turmspitze(s, mitte, h + 0.4 + helmH, Math.max(0.18, 0.03 * w), Math.max(1, 0.14 * w)),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // The crossing tower from 33 to 42 starts at 25, below the ridge at 15 + 12 = 27, so it must
  // follow the roof to cover the ridge there.
  return [
    zeichneDachflaeche(s, 18, 60, 15, 12, SCHIEFER, { ueber: 0.3, art: "schiefer" }),
    s.feld(33, 42, 25, 31, TUFF),
    zeichneTurmhelm(s, 33, 42, 31, 12, SCHIEFER),
    knauf(s, 37.5, 43, 0.25),
    mauer(s, 18, 60, 0, 15),
    sockel(s, 18, 60, 0.9, DUNKEL),
    gurte(s, 18, 60, [14.5], 0.5, 0.15, DUNKEL),
    bogenfenster(s, licht, [20.5, 25, 45, 49.5], 7, 2.2, 5.6, HELL),
  ];
}

function seitenschiff(s: Massstift, licht: string): Bildteil {
  // Windows are placed in the stretches the later parts leave free: four end at 30.4 before the
  // transept at 31, one fits between 44 and 49, the last between 55 and 60. Moving a tower or the
  // transept means moving these.
  return [
    mauer(s, 18, 60, 0, 5.6, HELL),
    bogenfenster(s, licht, [...achsen(19.5, 3.2, 4), 45.9, 56.9], 1.4, 1.3, 2.8, TUFF),
    zeichneDachflaeche(s, 18, 60, 5.6, 1.6, SCHIEFER, { ueber: 0.2, art: null, first: false }),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  return [
    mauer(s, 31, 44, 0, 17),
    zeichneGiebeldreieck(s, 31, 44, 17, 8, TUFF, DUNKEL, { ueber: 0.15, band: 0.4 }),
    zeichneRosenfenster(s, 37.5, 10.8, 3.2, licht, HELL),
    rundportal(s, 37.5, 3.2, 5, 3, HELL),
    streben(s, [31.4, 43.6], 0.8, 16, {}, TUFF),
    zeichneBlendbogenreihe(s, 32, 43, 17.6, 1.4, 6),
  ];
}

function apsis(s: Massstift, licht: string): Bildteil {
  // The roof outline runs along the eaves to 67.4, curves up to the nave end at 60 and 19, and
  // closes back down on the left.
  return [
    mauer(s, 60, 67, 0, 11),
    schattiere(s, 64, 67, 0, 11, "#0000001c"),
    alsDach(s.pfad(weg`M${[59.8, 10.8]} L${[67.4, 10.8]} Q${[66, 15]} ${[60, 19]} Z`, SCHIEFER)),
    bogenfenster(s, licht, [61.2, 64], 4, 1.6, 4.4, HELL),
    zeichneBlendbogenreihe(s, 60, 67, 9, 1.2, 4),
  ];
}

function vorhalle(s: Massstift): Bildteil {
  // Portals stand 4.4 apart and their gables reach 2.2 to each side, so neighbours touch exactly,
  // as at 9.8. The smaller triangle on top leaves a light border.
  return [
    mauer(s, 5, 19, 0, 12),
    [7.6, 12, 16.4].map((x) => [
      rundportal(s, x, 2.8, 5.6, 3, HELL),
      s.eck(dreieck(x - 2.2, x + 2.2, 9, 4.6), HELL),
      s.eck(dreieck(x - 1.6, x + 1.6, 9.4, 3.4), TUFF),
    ]),
  ];
}

function hauptturm(s: Massstift, licht: string): Bildteil {
  // The helm precedes the gable, so the gable covers its foot, and the clock follows to lie on the
  // gable. The helm ends at 67.4 + 43.4 = 110.8, the height given to the tip.
  return [
    mauer(s, 6, 18, 12, 64),
    schattiere(s, 15.6, 18, 12, 64),
    streifen(s, [6, 17.1], 0.9, 12, 64, HELL),
    zeichneRosenfenster(s, 12, 21, 3, licht, HELL),
    gurte(s, 5.85, 18.15, [16, 26, 36, 46], 0.45, 0.15, DUNKEL),
    bogenfenster(s, licht, [8.8, 12.6], 28, 2.6, 6.4, HELL),
    zeichneBlendbogenreihe(s, 6.6, 17.4, 37.4, 6.6, 5),
    je([7.8, 10.7, 13.6], (x) => zeichneSchalloeffnung(s, x, 48, 2.6, 13, { stein: HELL })),
    gurte(s, 5.7, 18.3, [64], 0.6, 0.2, DUNKEL),
    zeichneTurmhelm(s, 7.7, 16.3, 67.4, 43.4, SCHIEFER),
    zeichneGiebeldreieck(s, 6, 18, 64.6, 7, TUFF, DUNKEL, { ueber: 0.1, band: 0.4 }),
    uhr(s, 12, 67, 1.6),
    fialen(s, [6.5, 17.5], 1, [64.6, 68.2, 72], TUFF, SCHIEFER),
    turmspitze(s, 12, 110.8, 0.3, 1.6, 0.6, 0.4),
  ];
}

export const zeichneGedaechtniskirche: Zeichnung = (s, licht) =>
  reihe(
    langhaus(s, licht),
    seitenschiff(s, licht),
    querhaus(s, licht),
    apsis(s, licht),
    zeichneNeuromanischerTurm(s, licht, 49, 55, 40, 19),
    zeichneNeuromanischerTurm(s, licht, 0, 6, 34, 15),
    vorhalle(s),
    hauptturm(s, licht),
  );

/*
 * Draws a small gabled house with a lean-to on one side and, in most cases, a bell post on the
 * other. One random choice picks the wall treatment as a function, which also decides the wall
 * palette and is called later, once the plain front is painted. The window sizes are shared
 * constants because the boarded version puts frames behind the same windows that are drawn
 * afterwards. Layers run from back to front: annexes and chimney, front, wall treatment, windows,
 * number plate, roof.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../zeichnen/haus/hof/umrisse.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, kappenweg, linienzug, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { FUGE, MESSING, SOCKEL } from "./farben.ts";
import { zeichneBretterfugen, zeichnePfaehle, zeichneQuaderecken, zeichneSeefenster } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { bretterIn, dachband, glockenweg, pultwand, schraegplatte } from "./umrisse.ts";

const BREITE = 8;
const TRAUFE = 5.3;
const FRONT = giebelfront(0, BREITE, 0, TRAUFE, 8.7);

/**
 * The tuples are spread straight into the window helper's arguments, so their order has to match
 * its parameters.
 */
type Fenstermass = readonly [x: number, y: number, b: number, h: number];
/**
 * Two columns with two windows each. The right column ends at 5.9 + 0.9 = 6.8, as far from its
 * corner as the left one at 1.2.
 */
const FENSTER = [1.2, 5.9].flatMap((x): Fenstermass[] => [
  [x, 1, 0.9, 1.3],
  [x, 3.65, 0.9, 1.25],
]);
const GIEBELFENSTER: Fenstermass = [3.65, 5.85, 0.7, 0.9];

export const zeichneBahnwaerterhaus = seezeichner("bahnwaerterhaus", BREITE, (s, licht, zufall) => {
  // Repeated entries act as weights: with an even pick, boarding and timber framing each come up
  // in two of five cases, masonry in one.
  const bauweise = waehleAus(zufall, [verschalung, mauerwerk, verschalung, riegelwerk, riegelwerk]);
  // Compares the function itself, so boarding gets wood tones and the other two get plaster tones.
  const wand = waehleAus(
    zufall,
    bauweise === verschalung ? ["#b69a70", "#a88c64", "#c2ab84", "#a0907a"] : ["#e6dcc6", "#ddd2b8", "#e2d8cc"],
  );
  const laden = waehleAus(zufall, ["#4f6b4a", "#58704f", "#6a5a3e"]);
  const dach = waehleAus(zufall, ["#9a4a36", "#8a4332", "#7a4a3a"]);
  // Drawn before the list because two entries depend on it: the bell post has to stand on the side
  // the lean-to leaves free.
  const schopfLinks = zufall() < 0.5;
  return [
    schopfLinks ? schopf(s, 0, -1, dach) : schopf(s, BREITE, 1, dach),
    zufall() < 0.8 && laeutewerk(s, schopfLinks ? 9.2 : -1.3),
    s.kasten(4.6, 7.5, 0.55, 1.9, "#b8a88e"),
    s.eck(FRONT, wand),
    s.kasten(-0.05, 0, 8.1, 0.5, SOCKEL),
    bauweise(s),
    FENSTER.map((mass) => zeichneSeefenster(s, ...mass, licht, laden)),
    zeichneSeefenster(s, ...GIEBELFENSTER, licht),
    postennummer(s),
    pfettendach(s, dach),
  ];
});

function schopf(s: Seestift, mauer: number, seite: number, dach: string): Malschicht {
  // Gives the left edge for either side: 0 - 1 - 1 = -2 on the left, 8 + 1 - 1 = 8 on the right.
  // Boards and door need a left edge, while wall and roof work from the house wall outwards.
  const links = mauer + seite - 1;
  return [
    s.eck(pultwand(mauer, 3, mauer + 2 * seite, 2.45), "#7a5a3e"),
    zeichneBretterfugen(s, links, links + 2, 0, 2.45, 0.25),
    s.kasten(links + 0.5, 0, 0.95, 1.9, "#4a3624"),
    s.eck(schraegplatte(mauer, 2.95, mauer + 2.3 * seite, 2.35, 0.25), dach),
  ];
}

/**
 * Here x is the centre of the post, and every part is laid out evenly around it.
 */
function laeutewerk(s: Seestift, x: number): Malschicht {
  const eisen = "#4a4a46";
  return [
    s.kasten(x - 0.08, 0, 0.16, 2.4, eisen, false),
    s.kasten(x - 0.22, 1.1, 0.44, 0.55, "#5a5e5a"),
    s.pfad(glockenweg(x, 0.6, 2.35, 2.82), MESSING),
    s.pfad(kappenweg(x - 0.45, x + 0.45, 2.9, 1), eisen),
    s.strich(x, 2.82, x, 3.6, eisen, 1.2),
  ];
}

function riegelwerk(s: Seestift): Malschicht {
  // The rails at 3.55 and 4.95 enclose the upper windows, which reach from 3.65 to 4.9. The gable
  // post at x 4 runs behind the gable window, which is painted later and covers it.
  const hoelzer: Linie[] = [
    ...waagrechte([3, 3.55, 4.95, TRAUFE], 0, BREITE),
    ...senkrechte([0.1, 2, 4, 6, 7.9], 3, TRAUFE),
    ...linienzug(dreieck(2, 6, 3.55, 1.4)),
    [4, TRAUFE, 4, 8.4],
    [1.6, 6.5, 6.4, 6.5],
    ...linienzug(dreieck(2.2, 5.8, TRAUFE, 1.2)),
  ];
  return s.striche(hoelzer, "#6b3a28", 3);
}

function verschalung(s: Seestift): Malschicht {
  const leiste = "#6e5840";
  // Boards lie flat up to the eaves and stand upright above, where they are cut to the outline of
  // the gable.
  const fugen = [
    ...waagrechte(schritte(0.72, TRAUFE, 0.22), 0, BREITE),
    ...bretterIn(FRONT, schritte(0.3, BREITE, 0.3), TRAUFE, 0.08),
  ];
  // The frames are larger than the windows by 0.1 at each side, 0.14 below and 0.12 above. Only
  // this margin stays visible once the windows are painted over them.
  return [
    s.striche(fugen, FUGE, 0.7),
    zeichnePfaehle(s, [0, BREITE - 0.22], 0.22, 0.5, TRAUFE, leiste),
    [2.9, 5.18].map((y) => s.kasten(0, y, BREITE, 0.2, leiste, false)),
    [...FENSTER, GIEBELFENSTER].map(([x, y, b, h]) => s.kasten(x - 0.1, y - 0.14, b + 0.2, h + 0.26, "#e4dac2", false)),
  ];
}

function mauerwerk(s: Seestift): Malschicht {
  const stein = "#c9b48c";
  return [
    zeichneQuaderecken(s, 0, BREITE, 0.5, TRAUFE, { lage: 0.45, hoehe: 0.4, lang: 0.6, kurz: 0.35 }, stein),
    s.kasten(0, 2.9, BREITE, 0.22, stein, false),
  ];
}

function postennummer(s: Seestift): Malschicht {
  // Strokes of a 1 and a 7, placed by hand on the plate and centred with it on x 4.
  const siebzehn: Linie[] = [
    [3.83, 2.15, 3.83, 2.45],
    [3.83, 2.45, 3.75, 2.38],
    [4.03, 2.45, 4.21, 2.45],
    [4.21, 2.45, 4.09, 2.15],
  ];
  return [s.kasten(3.6, 2.05, 0.8, 0.5, "#ece6d8"), s.striche(siebzehn, "#2e2a26", 1.1)];
}

function pfettendach(s: Seestift, dach: string): Malschicht {
  return [
    s.eck(dachband(-0.75, 8.75, 4.95, 9.05, 0.3, 0.35), dach),
    [0.15, 0.5, 0.8].map((t) => {
      // Walks up the roof slope: t = 0 is the eaves, t = 1 would be the ridge. At t = 0.5 the
      // offset is 2.225 and the edge height 6.825.
      const [aus, kante] = [4.45 * (1 - t), 4.95 + 3.75 * t];
      // The base is 3.87 instead of 4 because the helper takes left edges: half of the 0.26 width
      // is subtracted to centre each beam end on the slope.
      return zeichnePfaehle(s, [3.87 - aus, 3.87 + aus], 0.26, kante - 0.42, kante - 0.16, "#6a4a34");
    }),
    s.zug(dreieck(-0.45, 8.45, 4.95, 3.75), "#e2d6bc", 1.4),
  ];
}

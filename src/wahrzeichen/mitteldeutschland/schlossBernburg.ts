// Das Bernburger Schloss über der Saale mit dem runden Eulenspiegelturm.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import { zeichneFelssockel } from "../../zeichnen/elemente/untergrund.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import type { Punkt, Zufall } from "../../zeichnen/stift/typen.ts";
import { gespiegelt } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { type Bauhuette, bauwerk, OHNE_BANK, WALDSCHATTEN } from "./bauhuette.ts";

const PUTZ = { wand: "#d6be92", zier: "#a4523f", ziegel: "#a0503e", schiefer: "#535961" };
const TURMSTEIN = "#cfc5ae";
const TURMZIER = "#b5ab93";
/**
 * The level top at 15 carries all wings and the round tower; putzwand has the same 15 built in.
 */
const FELS = ecken([0, 0], [4, 7], [8, 13], [9.5, 15], [91, 15], [93.5, 12], [96, 5], [98, 0]);

function zeichneBernburgerZwerchgiebel(b: Bauhuette, x0: number, x1: number, y: number, h: number): Bildteil {
  const [c, w] = [(x0 + x1) / 2, x1 - x0];
  // Turns shares of width and height into drawing coordinates. With x0 = 32, w = 7, y = 31 and h =
  // 8, bei(0.16, 0.34) is (33.12, 33.72).
  const bei = (u: number, v: number): Punkt => [x0 + u * w, y + v * h];
  // Left outline from the foot to the peak on the axis. The shares 0.16 / 0.34 and 0.32 / 0.66
  // return below for balls and cornices, so a changed step must be changed in both places.
  const haelfte = [
    bei(0, 0),
    bei(0, 0.34),
    bei(0.16, 0.34),
    bei(0.16, 0.66),
    bei(0.32, 0.66),
    bei(0.32, 0.9),
    bei(0.5, 1),
  ];
  // 2 * c - links is the mirrored right edge of a step. With c = 35.5 and links = 33.12 it is
  // 37.88, and the balls sit 0.35 further out on both sides.
  return [
    b.s.eck(gespiegelt(haelfte, c), PUTZ.wand),
    [bei(0.16, 0.34), bei(0.32, 0.66)].map(([links, absatz]) => [
      [links - 0.35, 2 * c - links + 0.35].map((x) => b.s.kreis(x, absatz + 0.4, 0.45, PUTZ.zier)),
      b.gesims(links, 2 * c - links, absatz, 0.3, 0.1),
    ]),
    b.fenster([c - 2.2, c + 0.9], y + 0.8, 1.3, 2, OHNE_BANK),
    b.auge(c, y + 0.76 * h, 0.55),
    b.s.kreis(c, y + h + 0.3, 0.3, PUTZ.zier),
  ];
}

/**
 * geschoss only spaces the lines; the callers place their windows themselves and have to match it.
 */
const putzwand = (b: Bauhuette, x0: number, x1: number, traufe: number, geschoss: number): Bildteil => [
  b.s.feld(x0, x1, 15, traufe, PUTZ.wand),
  b.gesims(x0, x1, traufe - 0.4, 0.4, 0.15),
  b.geschosslinien(x0, x1, 15, traufe - 0.4, geschoss, 40),
];

const fels = ({ s }: Bauhuette, zufall: Zufall) =>
  zeichneFelssockel(s, FELS, zufall, { fels: "#a08a6c", rasenTiefe: 1.2 });

/**
 * The gables stand on the eaves at 25 and end at 31.4, still below the ridge at 32.
 */
const niedererFluegel = (b: Bauhuette): Bildteil => [
  b.ziegeldach(10, 30, 25, 7, 0.3, { walmL: 3 }),
  putzwand(b, 10, 30, 25, 3.2),
  b.fenster(achsen(12, 3.6, 5), [16.4, 20.6], 1.3, 2.2),
  [13, 21].map((x) => zeichneBernburgerZwerchgiebel(b, x, x + 6, 25, 6.4)),
];

/**
 * Floors are 3.9 high: cornices at 18.9, 22.8 and 26.7, with each window row 0.9 above its floor.
 * The two window groups leave 42.3 to 47.4 open for the erker.
 */
const langhaus = (b: Bauhuette): Bildteil => [
  b.schieferdach(30, 58, 31, 10, 0.4),
  putzwand(b, 30, 58, 31, 3.9),
  b.gesims(30, 58, achsen(18.9, 3.9, 3), 0.25, 0.1),
  b.fenster([...achsen(31.4, 3.2, 4), ...achsen(47.4, 3.2, 3)], achsen(15.9, 3.9, 4), 1.3, 2.2, OHNE_BANK),
  [32, 40.5, 49].map((x) => zeichneBernburgerZwerchgiebel(b, x, x + 7, 31, 8)),
];

/**
 * The negative giebel height makes the bay taper downwards to 16.6. The two hips of 1.9 use up the
 * full roof width of 3.8, so the roof ends in a point. The thin strips appear only while fein is
 * above 0.
 */
const erker = (b: Bauhuette): Bildteil => [
  b.s.feld(43, 46.4, 18, 29, PUTZ.zier),
  b.giebel(43, 46.4, 18, -1.4, PUTZ.zier),
  [19.4, 24.2].map((y) => b.scheibe(43.4, y, 2.6, 3.4)),
  b.s.fein > 0 && [23.2, 28].map((y) => b.s.kasten(43.2, y, 3, 0.4, "#7e3c2e", false)),
  b.schieferdach(42.8, 46.6, 29, 2.4, 0.2, { walmL: 1.9, walmR: 1.9 }),
];

/**
 * The stepped top narrows from the full width to 0.6 * w before it runs to the tip at 49. For c =
 * 65 and w = 3.2 the left side goes from 63.4 to 64.04.
 */
const ziergiebel = (b: Bauhuette, c: number, w: number): Bildteil => [
  b.aufsatz(c, 44.5, w, 2.6, TURMSTEIN),
  b.scheibe(c - 0.4, 45, 0.8, 1.2),
  b.s.eck(gespiegelt(ecken([c - w / 2, 47.1], [c - 0.3 * w, 47.1], [c - 0.3 * w, 48], [c, 49]), c), TURMSTEIN),
  b.s.kreis(c, 49.3, 0.25, TURMZIER),
];

/**
 * A dark strip on the right and a light one on the left make the flat field look round. The small
 * gables follow the roof because they stand before it; the outer ones, centred 3.8 from the axis,
 * end flush with the cornice at 59.8 and 70.2.
 */
const eulenspiegelturm = (b: Bauhuette): Bildteil => [
  b.s.feld(60, 70, 15, 44, TURMSTEIN),
  zeichneGrobeFugen(b.s, 60, 70, 15.3, 44, { stoss: 1.2, farbe: "#0000003a" }),
  b.schatten(66.6, 70, 15, 44, "#00000022"),
  b.schatten(60, 61.2, 15, 44, "#ffffff14"),
  b.scharte(64.75, [23, 32, 39], 0.5, 1.3),
  b.gesims(59.8, 70.2, 44, 0.5, 0.2, TURMZIER),
  zeichneTurmhelm(b.s, 61.4, 68.6, 44.5, 8.6, PUTZ.ziegel, { art: "biber" }),
  b.knauf(65, 53, 0.25, 1.4),
  ziergiebel(b, 61.2, 2.8),
  ziergiebel(b, 65, 3.2),
  ziergiebel(b, 68.8, 2.8),
];

/**
 * Continues directly from the tower's right edge at 70, so only its free right end is hipped.
 */
const hoffluegel = (b: Bauhuette): Bildteil => [
  b.ziegeldach(70, 90, 26, 7, 0.3, { walmR: 3 }),
  putzwand(b, 70, 90, 26, 3.5),
  b.fenster(achsen(72, 3.6, 5), [16.4, 21], 1.3, 2.2),
  b.gauben(73, 88, 27.6, 3, 1.1, 1.4, PUTZ.ziegel),
];

/**
 * The limit of 12 keeps the trees below the level top at 15, leaving the feet of the walls
 * visible.
 */
const wald = ({ s }: Bauhuette, zufall: Zufall) =>
  bewaldeHuegel(s, FELS, zufall, WALDSCHATTEN, { bis: 12, frei: (x) => x > 5 && x < 92 });

export const zeichneSchlossBernburg = bauwerk(
  PUTZ,
  fels,
  niedererFluegel,
  langhaus,
  erker,
  eulenspiegelturm,
  hoffluegel,
  wald,
);

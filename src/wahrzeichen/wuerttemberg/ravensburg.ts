// Ravensburg: vom Obertor steigt die Stadtmauer zum weißen Mehlsack hinauf.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { eigenerZufall } from "../../zeichnen/elemente/eigenzufall.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneEckquaderpaar, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden, alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum, interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je, schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, linienzug } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichnePutzfleck } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fensterraster, GRUENSPAN, RAHMENWEISS, WALDGRUND, ZIFFERBLATT, zeichneRundturm } from "./bauteile.ts";

/**
 * Draws a town wall climbing a hill between a gate tower on the left and a tall round tower on the
 * right. BERG is the shared ground profile: it is filled as the hill, carries the trees and tells
 * the round tower how deep to start. MAUERFUSS plays the same part for the wall and its stones.
 * The exported function paints from the hill forwards, so each building hides the ends of what it
 * adjoins.
 */
const WEISS = "#efece4";
const MAUER = "#b5ab96";
const ZIEGEL = "#a3553b";
const BACKSTEIN = "#a8553e";
const GURT = "#dcd8ce";
const BERG = ecken([0, 0], [32, 0], [42, 3], [52, 10], [60, 16], [72, 18], [78, 12], [84, 0]);
/**
 * Follows BERG but stays 0.5 to 0.9 below it at these corners; at x = 44 the hill is at 4.4 and
 * the foot at 3.6. That keeps ground from showing under the wall, so both profiles should move
 * together.
 */
const MAUERFUSS = ecken([34, 0], [44, 3.6], [54, 10.6], [64, 16.2]);
/**
 * Entries are x, y, width and height. They are painted after the tower's string courses, and each
 * lies between two courses, as with 27 to 28.6 between those at 23 and 30; a patch placed across a
 * course would cover it.
 */
const PUTZFLECKEN = [
  [63.9, 27, 2.2, 1.6],
  [68.7, 24, 1.8, 1.2],
  [64.7, 38, 1.6, 1.4],
  [69.1, 49, 2, 1.3],
  [64.3, 55, 1.4, 1.1],
  [67.9, 32, 1.2, 1],
];
const LUKEN = ecken(
  [63.9, 18],
  [70.1, 18],
  [67.1, 51],
  [70.3, 33],
  [63.7, 42],
  [67.7, 20.5],
  [65.5, 26],
  [69.9, 46],
  [66.5, 56],
  [70.5, 61],
);
const SCHARTEN = ecken([64.9, 22], [68.3, 27], [66.1, 35], [69.1, 40], [65.1, 48], [68.1, 53], [66.3, 60]);
/**
 * Left half of a stepped gable, to be mirrored at x = 11.5. Each step is 1.3 wide and 2 high. For
 * k = 4 the tread would reach 11.5, so Math.min stops it at 10.9, leaving room for the raised top
 * piece from 10.9 to 12.1 once mirrored.
 */
const STAFFELN = ecken(
  [5, 24],
  ...zaehle(5).flatMap((k) => ecken([5 + 1.3 * k, 25.8 + 2 * k], [Math.min(10.9, 6.3 + 1.3 * k), 25.8 + 2 * k])),
  [10.9, 35.4],
);

/**
 * Scatters short slanted strokes over the climbing part of the wall, column by column, measuring
 * each column from the wall foot at that x. It uses its own generator instead of the zufall handed
 * to the drawing, so these strokes take no numbers away from the trees.
 */
function mauersteine(): Linie[] {
  const g = eigenerZufall(5);
  const steine: Linie[] = [];
  // The fixed share of 0.8 in both step widths keeps the loops advancing even when g returns 0.
  // Rows start below 6.4 above the foot, where the wall is about 6.8 high.
  for (let x = 34.5; x < 63.5; x += 0.8 + 1.2 * g()) {
    const fuss = interpoliereProfil(MAUERFUSS, x);
    for (let y = fuss + 0.8; y < fuss + 6.4; y += 0.8 + 0.5 * g()) steine.push([x, y, x + 0.5 + 0.6 * g(), y + 0.5]);
  }
  return steine;
}

function stadtmauer(s: Massstift): Bildteil {
  // Runs 0.2 below the top edge of the wall, so the tiled cap built on it covers that edge.
  const krone = ecken([17.8, 6.8], [34, 6.8], [44, 10.2], [54, 17.2], [64.2, 22.8]);
  // The second edge of the cap is reversed so that the outline runs up one side and back along the
  // other. Without that the closed polygon would cross itself. toReversed returns a new array and
  // leaves its source alone.
  return [
    s.eck(ecken([18, 0], ...MAUERFUSS, [64, 23], [54, 17.4], [44, 10.4], [34, 7], [18, 7]), MAUER),
    s.fein > 0 && s.striche(mauersteine(), "#0000004a", 0.1),
    zeichneSchlitze(s, [22, 26, 30], 3, 1, 0.35),
    zeichneSchlitze(s, [38, 47], 6, 1, 0.35),
    zeichneSchlitze(s, [56], 13.5, 1, 0.35),
    alsDach(s.eck([...krone, ...setzeVorlage(krone, 0, 1, 1).toReversed()], ZIEGEL)),
  ];
}

function mehlsack(s: Massstift, licht: string): Bildteil {
  // Takes the lowest ground under the tower and goes 0.8 deeper, so neither side hangs in the air
  // on the slope. BERG is about 16.47 at 62.8 and 17.8 at 72.2, which gives a foot near 15.67.
  const fuss = findeProfilMinimum(BERG, 62.8, 72.2) - 0.8;
  const konsolen = schritte(62.9, 72.3, 1.1).map((x): Linie => [x, 65.4, x + 0.4, 64.6]);
  // Openings come after the string courses because some cut through them, such as the one at y =
  // 51. Each course has a faint dark strip directly beneath it and juts out 0.15 on both sides. Of
  // the slits, those above y = 50 take the window fill and the lower ones stay dark.
  return [
    zeichneRundturm(s, 67.5, 9.4, fuss, 66, WEISS),
    s.feld(62.8, 72.2, fuss, 21, MAUER),
    zeichneGrobeFugen(s, 62.8, 72.2, fuss, 21, { stoss: 1.5, farbe: "#00000048" }),
    s.feld(62.6, 72.4, 20.7, 21.1, GURT),
    achsen(23, 7, 6).map((y) => [
      s.feld(62.8, 72.2, y, y + 0.3, "#00000014", false),
      s.feld(62.65, 72.35, y + 0.3, y + 0.65, GURT),
    ]),
    je(PUTZFLECKEN, ([x, y, w, h]) => zeichnePutzfleck(s, x, y, w, h, "#cbc3b2", "#00000040")),
    LUKEN.map(([x, y]) => [s.kasten(x - 0.15, y - 0.15, 0.8, 1.4, GURT), s.kasten(x, y, 0.5, 1.1, FARBE.loch, false)]),
    je(achsen(63.75, 2, 4), (x) =>
      zeichneRechteckfenster(s, x, 62.6, 0.7, 1.2, licht, GURT, { bank: false, sprossen: false }),
    ),
    je(SCHARTEN, ([x, y]) => s.kasten(x, y, 0.7, 1.4, y > 50 ? licht : FARBE.loch, false)),
    s.feld(62.4, 72.6, 65.4, 66.8, WEISS),
    s.feld(68.9, 72.6, 65.4, 66.8, "#00000018", false),
    s.fein > 0 && s.striche(konsolen, "#00000040", 0.12),
    s.feld(62.4, 72.6, 66.8, 67.4, BACKSTEIN),
    zeichneZinnen(s, 62.4, 72.6, 67.4, 1.2, 1, BACKSTEIN, { luecke: 0.8 }),
  ];
}

function torhaus(s: Massstift, licht: string): Bildteil {
  const [putz, werkstein] = ["#e9dcc2", "#cfc3a6"];
  // The bands at 3.9 and 7.1 fall between the window rows, which occupy 1.4 to 3, 4.6 to 6.2 and
  // 7.8 to 9.4.
  return [
    zeichneDachflaeche(s, 18, 32, 11, 6, ZIEGEL, { ueber: 0.4, walmR: 2.5 }),
    s.feld(18, 32, 0, 11, putz),
    zeichneEckquader(s, 18, 0, 11, werkstein),
    je([3.9, 7.1], (y) => s.feld(18, 32, y, y + 0.3, werkstein)),
    zeichneGaubenreihe(s, 19, 29, 12.4, 2, ZIEGEL, licht, { w: 1, h: 1.1, wange: putz }),
    fensterraster(s, [20, 23.6, 27.2], [1.4, 4.6, 7.8], 1, 1.6, licht, RAHMENWEISS, "#5f7a5a"),
    s.feld(30.8, 32, 0, 11, "#0000001a", false),
  ];
}

function obertor(s: Massstift, licht: string): Bildteil {
  const giebel = gespiegelt(STAFFELN, 11.5);
  // Keeps just the level segments of the gable outline, which become the tiled copings. Exact
  // comparison works because both ends of a tread come from the same expression, 25.8 + 2 * k, and
  // mirroring changes x alone.
  const abdeckung = linienzug(giebel).filter(([, y0, , y1]) => y0 === y1);
  // xs are left edges and the windows are 1 wide, so a pair is symmetrical about 11.5 when its two
  // values add up to 22, as 8.1 and 13.9 do.
  const fenster = (xs: number[], ys: number[]) => fensterraster(s, xs, ys, 1, 1.8, licht, "#e4ddcc");
  const erker = [
    s.eck(dreieck(10.4, 12.6, 10.4, -1.2), WEISS),
    s.feld(10.4, 12.6, 10.4, 14, WEISS),
    s.feld(11.1, 11.9, 11.2, 12.8, licht, false),
    zeichneTurmhelm(s, 10.2, 12.8, 14, 3.2, GRUENSPAN, { art: null }),
  ];
  // The bay goes last because it hangs in front of the finished facade; its negative triangle
  // height makes the support point downwards.
  return [
    s.feld(5, 18, 0, 24, WEISS),
    s.feld(16.2, 18, 0, 24, "#0000001a", false),
    zeichneEckquaderpaar(s, 5, 18, 0, 24, "#d8d0bd"),
    zeichneGrobeFugen(s, 5.6, 17.4, 0.4, 7.8, { lage: 0.6, stoss: 1.6, farbe: "#00000032" }),
    s.eck(giebel, WEISS),
    zeichneBlendbogenreihe(s, 6.4, 16.6, 24.4, 1.4, 6, { spitz: true }),
    zeichneBlendbogenreihe(s, 7.7, 15.3, 28.2, 1.4, 4, { spitz: true }),
    zeichneBlendbogenreihe(s, 10.3, 12.7, 32.2, 1.2, 2, { spitz: true }),
    s.fein > 0 && s.striche(abdeckung, ZIEGEL, 0.3),
    s.bogen(9.2, 0, 4.6, 6.4, FARBE.loch),
    s.bogen(9.6, 0, 3.8, 5.8, "#4a3a2c"),
    uhr(s, 11.5, 19.4, 1.4, ZIFFERBLATT),
    fenster([8.1, 13.9], [9, 13.4]),
    fenster([11], [27]),
    fenster([8.9, 13.1], [24.4]),
    je([8, 22.4], (y) => s.feld(5, 18, y, y + 0.35, "#d8cfbd", false)),
    erker,
  ];
}

/**
 * frei holds for 34 to 62 and beyond 73, which leaves out the level ground at the gate and the
 * tower's footprint from 62.8 to 72.2. The wall precedes both neighbours, so the round tower
 * covers its upper end and the gatehouse its lower end.
 */
export const zeichneMehlsackRavensburg: Zeichnung = (s, licht, zufall) =>
  reihe(
    alsBoden(s.eck(BERG, "#6d8a50")),
    bewaldeHuegel(s, BERG, zufall, WALDGRUND, { bis: 17, frei: (x) => (x > 34 && x < 62) || x > 73 }),
    stadtmauer(s),
    mehlsack(s, licht),
    torhaus(s, licht),
    obertor(s, licht),
  );

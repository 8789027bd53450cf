// Die alte Nahebrücke in Kreuznach mit zwei Häusern auf ihren Pfeilern.

import { ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#b3a58c";
const DUNKEL = "#8f8268";
const OBERSTOCK = "#ddd2ba";
const GURT = "#8a7a62";
/**
 * The houses stand on this level and the parapet rises from it. Some heights elsewhere are written
 * out with 6 already added, such as the parapet top 7.1 and the roof bases 16.5 and 17.5, so a
 * change here must be carried over to them.
 */
const FAHRBAHN = 6;
/**
 * Left and right edge of each pier, in ascending order. The gaps between neighbours become the
 * arches: 3 to 17, 22 to 36, 41 to 55 and 59 to 67. The first and last entries are the bridge ends
 * and get no icebreaker.
 */
const PFEILER = [
  [0, 3],
  [17, 22],
  [36, 41],
  [55, 59],
  [67, 70],
];

function bruecke(s: Massstift): Bildteil {
  // The second arch is 0.15 narrower on each side and 0.5 lower than the dark one beneath it,
  // which leaves a dark rim as the depth of the vault.
  const joch = (x0: number, x1: number) => [
    s.feld(x0, x1, -3, 3.6, STEIN),
    s.bogen(x0, -1.6, x1 - x0, 5.1, FARBE.loch),
    s.bogen(x0 + 0.15, -1.6, x1 - x0 - 0.3, 4.6, "#3a4b55"),
  ];
  // A pointed cutwater 0.4 wider than the pier on both sides: for 17 to 22 it spans 16.6 to 22.4
  // and peaks at 19.5.
  const eisbrecher = ([x0, x1]: number[]) =>
    s.eck(ecken([x0 - 0.4, -3], [x0 - 0.4, 0.6], [(x0 + x1) / 2, 1.8], [x1 + 0.4, 0.6], [x1 + 0.4, -3]), DUNKEL);
  return [
    s.feld(0, 70, 3.6, FAHRBAHN, STEIN),
    zeichneGrobeFugen(s, 0, 70, 3.6, FAHRBAHN, { lage: 0.8, stoss: 1.6 }),
    nachbarn(PFEILER).map(([links, rechts]) => joch(links[1], rechts[0])),
    PFEILER.map(([x0, x1]) => [
      s.feld(x0, x1, -3, 3.6, STEIN),
      s.feld(x1 - 0.35 * (x1 - x0), x1, -3, 3.6, "#0000001c", false),
    ]),
    je(PFEILER.slice(1, -1), eisbrecher),
    zeichneGesims(s, 0, 70, 5.7, 0.3, DUNKEL),
    s.feld(0, 70, FAHRBAHN, 7.1, "#6d6a62", false),
    s.striche([...waagrechte([7.1], 0, 70), ...senkrechte(schritte(0.3, 70, 0.6), FAHRBAHN, 7.1)], FARBE.eisen, 0.07),
  ];
}

function haus(s: Massstift, x0: number, x1: number, h: number, licht: string): Bildteil {
  // For h 10.5 the band lies at 11.775 and the eaves at 16.5. The upper windows start at 0.6 of h,
  // here 12.3, and so stay clear of the band.
  const [mitte, gurt, traufe] = [(x0 + x1) / 2, FAHRBAHN + 0.55 * h, FAHRBAHN + h];
  // The first value is an absolute x at road level, the second an offset from the middle of the
  // house at height 3.7. For the house from 16.5 to 27.5 the left outer strut runs from 17.1
  // inward to 20.6.
  const stuetze = (oben: number, unten: number): Linie => [oben, FAHRBAHN, mitte + unten, 3.7];
  return [
    s.striche(
      [stuetze(x0 + 0.6, -1.4), stuetze(x1 - 0.6, 1.4), stuetze(mitte - 0.5, -0.9), stuetze(mitte + 0.5, 0.9)],
      "#5a4030",
      0.3,
    ),
    s.feld(x0, x1, FAHRBAHN, gurt, "#ece6d6"),
    s.feld(x0, x1, gurt, traufe, OBERSTOCK),
    s.feld(x1 - 0.3 * (x1 - x0), x1, FAHRBAHN, traufe, "#00000018", false),
    s.feld(x0, x1, gurt - 0.15, gurt + 0.15, GURT),
    raster([x0 + 1.6, x1 - 3], [7.5, FAHRBAHN + 0.6 * h], (x, y) =>
      zeichneRechteckfenster(s, x, y, 1.2, 1.6, licht, GURT, { bank: false }),
    ),
  ];
}

/**
 * The houses follow the bridge so that they cover its parapet. Each roof or gable starts at 6 plus
 * the height given to haus: 10.5 gives 16.5, and 11.5 gives 17.5.
 */
export const zeichneBrueckenhaeuserKreuznach: Zeichnung = (s, licht) =>
  reihe(
    zeichneFlussbett(s, 1, 69, { tiefe: 3, wasser: 1.2, boeschung: 2 }),
    bruecke(s),
    haus(s, 16.5, 27.5, 10.5, licht),
    zeichneDachflaeche(s, 16.5, 27.5, 16.5, 4.4, "#8f4c36", { ueber: 0.5, walmL: 3, walmR: 3 }),
    haus(s, 35.5, 48.5, 11.5, licht),
    zeichneGiebeldreieck(s, 35.5, 48.5, 17.5, 9.5, OBERSTOCK, "#4d535a", { ueber: 0.6, band: 0.7 }),
    s.fein > 0 && s.kasten(41.3, 20, 1.2, 1.6, licht),
    s.kasten(41.6, 26.6, 0.5, 1.4, "#7a6a58"),
  );

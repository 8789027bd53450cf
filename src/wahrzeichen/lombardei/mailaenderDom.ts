// Die Fassade des Mailänder Doms, dahinter der Vierungsturm mit der Madonnina.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { type Verdachung, zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, gespiegelt, linienzug } from "../../zeichnen/stift/weg.ts";
import { verband } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Four tones of one marble, from the lightest for jambs and pinnacles to the darkest for shading;
 * the parts overlap heavily, and these steps keep them apart.
 */
const HELL = "#ebe5dc";
const MARMOR = "#ddd5c9";
const GRAU = "#c9bfb2";
const DUNKEL = "#b8ad9e";
/**
 * The front runs from 0 to 68, so 34 is its middle and the mirror line for beidseits and
 * mittelfeld.
 */
const ACHSE = 34;

const fugen = verband({ lage: 1.1, stoss: 2.2, farbe: "#0000001a" });
/**
 * Returns an axis and its mirror image: 19.6 gives 19.6 and 48.4. Passing ACHSE itself would give
 * the same place twice, which is why the middle door is drawn with a direct call.
 */
const beidseits = (x: number) => [x, 2 * ACHSE - x];

/**
 * Builds a pinnacle upwards from its foot at `y`, with `x` as its axis: the shaft ends at `oben`,
 * the spire adds `riese`, and the statue stands on the tip. The widths derive from `w`, so a
 * narrow pinnacle keeps the same proportions. Fills come before their shading, because later
 * shapes cover earlier ones.
 */
function zeichneDomfiale(
  s: Massstift,
  x: number,
  y: number,
  schaft: number,
  w: number,
  riese: number,
  farbe: string,
  schatten: string,
  { statue = true, seiten = true } = {},
): Bildteil {
  const oben = y + schaft;
  // A small side pinnacle that starts 0.6 below the shaft's top, so it overlaps the shaft instead
  // of floating beside it. It is used only above a width of 1.2, where there is room for it.
  const nebenfiale = (mitte: number) => [
    s.kasten(mitte - 0.14 * w, oben - 0.6, 0.28 * w, 1.8, farbe),
    s.eck(dreieck(mitte - 0.18 * w, mitte + 0.18 * w, oben + 1.2, 0.35 * riese), farbe),
  ];
  return [
    s.kasten(x - w / 2, y, w, schaft, farbe),
    s.fein > 0 && s.kasten(x + 0.15 * w, y, 0.35 * w, schaft, schatten, false),
    s.fein === 2 &&
      je(schritte(y + 1.2, oben - 1.2, 2.4), (fuss) => s.spitz(x - 0.28 * w, fuss, 0.56 * w, 1.6, FARBE.schatten)),
    s.eck(dreieck(x - 0.62 * w, x + 0.62 * w, oben, riese), farbe),
    s.fein > 0 && s.eck(ecken([x, oben], [x, oben + riese], [x + 0.62 * w, oben]), schatten, false),
    zeichneKrabben(s, x, oben, 0.62 * w, riese, farbe),
    seiten && w > 1.2 && [x - 0.55 * w, x + 0.55 * w].map(nebenfiale),
    statue && zeichneStatue(s, x, oben + riese, Math.max(1.2, 1.1 * w), "#efe9e0"),
  ];
}

const dachfiale = (s: Massstift, x: number, y: number, schaft: number, w: number) =>
  zeichneDomfiale(s, x, y, schaft, w, 5, GRAU, DUNKEL, { seiten: false });

/**
 * The crossing tower grows in stages whose heights meet: the wide storey ends at 66, the narrow
 * one at 76, and the spire rises 28 to 104, where the golden figure stands. Moving one stage means
 * moving all those above it.
 */
function vierungsturm(s: Massstift, licht: string): Bildteil {
  // Openings shrink with the spire. `halb` is its half width at height `y`: at 79 it is 2.2 * (1 -
  // 3/28), about 1.96, so the opening is about 0.98 wide. It lies mostly left of the axis, away
  // from the shaded right side.
  const helmloch = (y: number) => {
    const halb = 2.2 * (1 - (y - 76) / 28);
    return s.spitz(ACHSE - 0.45 * halb, y, halb / 2, 2.4, FARBE.loch);
  };
  return [
    s.feld(26.5, 41.5, 50, 66, GRAU),
    je([28.1, 32.5, 36.9], (x) => zeichneMasswerkfenster(s, x, 54, 3, 8, licht, DUNKEL)),
    [26.5, 30.25, 37.75, 41.5].map((x) => dachfiale(s, x, 66, 3, 1.1)),
    s.feld(31.4, 36.6, 66, 76, GRAU),
    s.fein > 0 && je([32.2, 34.4], (x) => s.spitz(x, 68, 1.4, 6, FARBE.loch)),
    s.eck(dreieck(31.8, 36.2, 76, 28), GRAU),
    s.fein > 0 && [
      s.eck(ecken([34.4, 76], [ACHSE, 104], [36.2, 76]), "#00000020", false),
      je(achsen(79, 4, 6), helmloch),
    ],
    zeichneKrabben(s, ACHSE, 76, 2.2, 28, GRAU, 1.6),
    s.fein === 2
      ? zeichneStatue(s, ACHSE, 104, 4.2, FARBE.gold)
      : s.eck(dreieck(33.5, 34.5, 104, 4.5), FARBE.gold, false),
  ];
}

/**
 * A wall panel whose top edge slopes from `links` at x0 to `rechts` at x1. The joints stop at the
 * lower of the two heights, since a rectangular joint pattern would otherwise stick out above the
 * slope.
 */
function wandfeld(s: Massstift, x0: number, x1: number, links: number, rechts: number): Bildteil {
  // `t` runs from 0 to 1 along the slope. For the panel from 1.6 to 13.6 with heights 33 and 37, t
  // = 0.5 puts the merlon at x = 7.6 and y = 35; its block and its point add 1.6 each.
  const zacke = (t: number) => {
    const [x, y] = [x0 + t * (x1 - x0), links + t * (rechts - links)];
    return (
      s.kasten(x - 0.25, y, 0.5, 1.6, HELL, s.fein > 0) +
      s.eck(dreieck(x - 0.3, x + 0.3, y + 1.6, 1.6), HELL, s.fein > 0)
    );
  };
  return [
    s.eck(ecken([x0, 0], [x1, 0], [x1, rechts], [x0, links]), MARMOR),
    fugen(s, x0, x1, 1.2, Math.min(links, rechts)),
    je(feldmitten(0, 1, 5), zacke),
    s.strich(x0, links + 1, x1, rechts + 1, GRAU, 0.25),
  ];
}

function mittelfeld(s: Massstift): Bildteil {
  // One row of openings in the gable. `halb` is the half width of the wall at y + 1.6, just above
  // the openings, so their upper corners stay inside the slope. At y = 47.6 it is about 6.45,
  // which gives 9 openings spaced about 1.39 apart. The minimum of one prevents a division by zero
  // near the apex.
  const durchbruch = (y: number) => {
    const halb = (8.4 * (56.5 - y - 1.6)) / 9.5;
    const anzahl = Math.max(1, Math.floor((2 * halb) / 1.3));
    const teil = (2 * halb - 0.4) / anzahl;
    return je(achsen(ACHSE - halb + 0.2, teil, anzahl), (x) => s.spitz(x, y, 0.7 * teil, 1.5, FARBE.loch));
  };
  return [
    s.eck(gespiegelt(ecken([25.6, 0], [25.6, 47], [ACHSE, 56.5]), ACHSE), MARMOR),
    fugen(s, 25.6, 42.4, 1.2, 46),
    s.fein > 0 && je(achsen(47.6, 2.1, 4), durchbruch),
    s.striche(linienzug(dreieck(25.6, 42.4, 47.6, 9.5)), HELL, 0.5),
  ];
}

/**
 * The door stands on the plinth, which is 0.6 high, hence the 0.6 in `sturz`. The lintel band
 * comes after the small gable because it covers the gable's lower edge.
 */
function pforte(s: Massstift, x: number, w: number, h: number): Bildteil {
  const [x0, x1, sturz] = [x - w / 2 - 0.9, x + w / 2 + 0.9, 0.6 + h];
  return [
    zeichnePortal(s, x, 0.6, w, h, { art: "gerade", stufen: 2, stein: HELL, holz: "#4e3a2a" }),
    s.eck(dreieck(x0, x1, sturz + 0.7, 0.32 * w), HELL),
    s.feld(x0, x1, sturz + 0.2, sturz + 0.75, HELL),
  ];
}

/**
 * Windows are placed by their left edge but doors by their axis, so the numbers differ although
 * they line up: a window at 18.4 with width 2.4 is centred on 19.6, like the door below it.
 * Changing a width therefore means shifting x by half the difference.
 */
function oeffnungen(s: Massstift, licht: string): Bildteil {
  const barock = (xs: number[], y: number, w: number, h: number, verdachung: Verdachung) =>
    je(xs, (x) => zeichneRechteckfenster(s, x, y, w, h, licht, HELL, { verdachung }));
  return [
    pforte(s, ACHSE, 6, 11.5),
    beidseits(19.6).map((x) => pforte(s, x, 4, 8.8)),
    beidseits(7.6).map((x) => pforte(s, x, 3.4, 7.6)),
    barock([32.4], 16, 3.2, 6, "segment"),
    barock([18.4, 47.2], 13.5, 2.4, 4.8, "dreieck"),
    barock([6.6, 59.4], 12, 2, 4.2, "dreieck"),
    barock([18.4, 47.2], 21, 2.4, 4.6, "segment"),
    barock([6.6, 59.4], 19, 2, 4, "segment"),
    zeichneMasswerkfenster(s, 30.8, 28, 6.4, 13, licht, HELL, { bahnen: 4 }),
    je([18, 46.8], (x) => zeichneMasswerkfenster(s, x, 28, 3.2, 8, licht, HELL)),
    je([6.3, 59.1], (x) => zeichneMasswerkfenster(s, x, 25, 2.6, 6, licht, HELL)),
  ];
}

/**
 * Draws a pier and its mirror image, each crowned by a pinnacle that starts exactly at height `h`
 * and has 0.62 of the pier's width. The consoles with statues appear only at the finest level of
 * detail.
 */
function pfeilerpaar(s: Massstift, links: number, w: number, h: number, schaft: number, riese: number): Bildteil {
  return beidseits(links).map((x) => [
    s.kasten(x - w / 2, 0, w, h, HELL),
    s.fein > 0 && s.kasten(x + 0.1 * w, 0, 0.4 * w, h, "#00000020", false),
    s.fein === 2 &&
      schritte(4, h - 3, 5.2).map((y) => [
        s.kasten(x - 0.35 * w, y - 0.3, 0.7 * w, 0.3, DUNKEL),
        zeichneStatue(s, x, y, 2.2, "#f0eae1"),
      ]),
    zeichneDomfiale(s, x, h, schaft, 0.62 * w, riese, HELL, DUNKEL),
  ]);
}

/**
 * The order runs from back to front. The roof pinnacles start at 28, below the tops of the wall
 * panels, so the walls must follow to hide their feet. The piers come after the panels because
 * they cover the seams at 13.6 and 25.6 and on the mirrored side.
 */
export const zeichneMailaenderDom: Zeichnung = (s, licht) =>
  reihe(
    vierungsturm(s, licht),
    [6, 10, 58, 62].map((x) => dachfiale(s, x, 28, 12, 1)),
    [16.5, 22, 46, 51.5].map((x) => dachfiale(s, x, 28, 20, 1)),
    wandfeld(s, 1.6, 13.6, 33, 37),
    wandfeld(s, 13.6, 25.6, 39, 45),
    wandfeld(s, 42.4, 54.4, 45, 39),
    wandfeld(s, 54.4, 66.4, 37, 33),
    mittelfeld(s),
    oeffnungen(s, licht),
    je([0.6, 12.6, 26], (y) => zeichneGesims(s, 0, 68, y, 0.45, HELL)),
    pfeilerpaar(s, 1.6, 3.2, 38, 5, 6),
    pfeilerpaar(s, 13.6, 3.4, 46, 7, 7),
    pfeilerpaar(s, 25.6, 3.8, 52, 8, 9),
    s.feld(0, 68, 0, 0.6, DUNKEL),
  );

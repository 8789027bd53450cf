// Der Frankfurter Kaiserdom von Süden, links der Westturm mit der steinernen Kuppel.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { spitzloch } from "../bausteine/bauglieder.ts";
import { zeichneFiale } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { sandsteinwand, spitze, tiefesFenster } from "./bauteile.ts";

const STEIN = "#a26a5d";
const HELL = "#b47c6e";
const ZIER = "#80524a";
const SCHIEFER = "#5f646b";
const SCHATTEN = "#00000024";
/**
 * Middle of the west tower, which spans 0 to 22. The octagon, dome and lantern are all centred on
 * it.
 */
const ACHSE = 11;

/**
 * Nave and choir leave 46 to 56 open for the transept, which is drawn afterwards. Each row has one
 * buttress more than windows, so every window stands between two buttresses. The last choir
 * buttress, at 79.8, takes the darker wall tone because it borders the shaded end from 81 to 85.
 */
function schiffUndChor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 22, 46, 20, 12, SCHIEFER, { art: "schiefer", ueber: 0.4 }),
    zeichneDachflaeche(s, 56, 85, 21, 12, SCHIEFER, { art: "schiefer", ueber: 0.4, walmR: 7 }),
    sandsteinwand(s, 22, 46, 0, 20, STEIN),
    sandsteinwand(s, 56, 85, 0, 21, STEIN),
    s.feld(81, 85, 0, 21, "#00000022", false),
    je(achsen(25.2, 6.2, 3), (x) => tiefesFenster(s, x, 6, 3.6, 11.5, licht, ZIER)),
    je(achsen(23.6, 6.2, 4), (x) => zeichneStrebepfeiler(s, x, 1.3, 0, 17.5, HELL)),
    je(achsen(59, 5.6, 4), (x) => tiefesFenster(s, x, 5.5, 3.2, 13, licht, ZIER)),
    je(achsen(57.4, 5.6, 5), (x, i) => zeichneStrebepfeiler(s, x, 1.3, 0, 18.5, i < 4 ? HELL : STEIN)),
    zeichneGesims(s, 22, 46, 19.6, 0.4, ZIER),
    zeichneGesims(s, 56, 85, 20.6, 0.4, ZIER),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // A turret is 1.8 wide around x. The right one, at 55.4, gets the darker stone, and the shadow
  // strip added at the end starts on its axis, so it covers just the right half.
  const tuermchen = (x: number, farbe: string) => [
    s.kasten(x - 0.9, 0, 1.8, 27, farbe),
    zeichneTurmhelm(s, x - 1, x + 1, 27, 6.5, SCHIEFER, { acht: false }),
    zeichneTurmknauf(s, x, 33.6, 0.2),
  ];
  return [
    zeichneGiebeldreieck(s, 46, 56, 22, 13, STEIN, SCHIEFER, { ueber: 0.3 }),
    sandsteinwand(s, 46, 56, 0, 22, HELL),
    tiefesFenster(s, 48.4, 7, 5.2, 13, licht, ZIER, { bahnen: 3 }),
    zeichnePortal(s, 51, 0, 3.6, 5.6, { art: "spitz", stufen: 2, stein: STEIN }),
    s.fein > 0 && s.spitz(50.3, 26, 1.4, 4, FARBE.loch),
    tuermchen(46.6, HELL),
    tuermchen(55.4, STEIN),
    s.kasten(55.4, 0, 0.9, 27, "#00000022", false),
  ];
}

function zeichneWimperg(s: Massstift, x0: number, x1: number, y: number, h: number, farbe: string): Bildteil {
  // The blind opening is 0.44 of the width and centred by stepping back 0.22. Between 7.48 and
  // 14.52 with h 7, it starts at about 9.45, is 3.1 wide and begins at 65.34.
  const [mitte, w] = [(x0 + x1) / 2, x1 - x0];
  return [
    s.eck(dreieck(x0, x1, y, h), farbe),
    s.fein > 0 && s.spitz(mitte - 0.22 * w, y + 0.12 * h, 0.44 * w, 0.5 * h, "#00000030"),
    zeichneKrabben(s, mitte, y, w / 2, h, farbe),
    zeichneTurmknauf(s, mitte, y + h + 0.25, 0.3, farbe),
  ];
}

function turmviereck(s: Massstift, licht: string): Bildteil {
  // Both corner buttresses are 2.8 wide and their axes lie 1.4 inside the tower edges; the right
  // one takes the darker stone to match the shaded side.
  const eckpfeiler = (x: number, farbe: string) =>
    zeichneStrebepfeiler(s, x, 2.8, 0, 35, farbe, { stufen: 3, fiale: 4 });
  return [
    sandsteinwand(s, 0, 22, 0, 37, STEIN),
    s.feld(16, 22, 0, 37, "#0000001e", false),
    zeichnePortal(s, ACHSE, 0, 5.2, 8.5, { art: "spitz", stufen: 3, figuren: 2, stein: HELL }),
    tiefesFenster(s, 8, 12, 6, 21, licht, ZIER, { bahnen: 3, einzug: 0.2, kuerzer: 0.6 }),
    je([10.5, 24], (y) => zeichneGesims(s, 0, 22, y, 0.4, ZIER, { vor: 0.15 })),
    eckpfeiler(1.4, HELL),
    eckpfeiler(20.6, STEIN),
    zeichneGesims(s, -0.3, 22.3, 37, 0.7, ZIER),
    s.feld(0, 22, 37.7, 38.8, HELL),
    s.fein > 0 && je(achsen(0.8, 1.1, 19), (x) => s.kasten(x, 37.9, 0.35, 0.7, FARBE.loch, false)),
  ];
}

/**
 * The numbers follow a regular octagon seen straight on. With half the width 8.5, the front face
 * reaches 8.5 times tan 22.5°, about 3.52, to each side of ACHSE, which gives the edges 7.48 and
 * 14.52. The side windows use the middles of the slanted faces, 4.99 and 17.01. A new tower width
 * means working out all four values again, and the gables and pinnacles in kuppel use the same
 * edges.
 */
function turmachteck(s: Massstift, licht: string): Bildteil {
  return [
    sandsteinwand(s, 2.5, 19.5, 38.8, 64, STEIN, 39.4),
    s.feld(14.52, 19.5, 38.8, 64, SCHATTEN, false),
    je([7.48, 14.52], (x) => s.feld(x - 0.1, x + 0.1, 38.8, 64, "#0000002a", false)),
    tiefesFenster(s, 9.1, 40.5, 3.8, 11.5, licht, ZIER),
    uhr(s, ACHSE, 54.6, 1.9),
    spitzloch(s, 9.7, 57.3, 2.6, 5.4),
    je([4.99, 17.01], (x) =>
      tiefesFenster(s, x - 1.2, 42, 2.4, 14, licht, ZIER, { bahnen: 1, pass: false, kuerzer: 0.6 }),
    ),
    zeichneGesims(s, 2.5, 19.5, 64, 0.5, ZIER),
  ];
}

/** Die Griffe einer Rippe; `u` läuft von −1 am linken bis 1 am rechten Rand der Kuppel. */
const rippe = (u: number) =>
  ecken([ACHSE + 7.4 * u, 64.5], [ACHSE + 7.7 * u, 71], [ACHSE + 3.4 * u, 74.5], [ACHSE + 1.8 * u, 78]);

/**
 * Dome, ribs and crockets all come from the curve of rippe, so its outline and its ornaments
 * change together. The gables and pinnacles come last because they stand in front of the foot of
 * the dome.
 */
function kuppel(s: Massstift): Bildteil {
  // The four points serve as start, two control points and end of one cubic Bézier curve. The
  // curve starts at the first and ends at the last, but is only pulled towards the middle two.
  const hinauf = (u: number) => {
    const [a, b, c, d] = rippe(u);
    return weg`M${a} C${b} ${c} ${d}`;
  };
  const [fuss, bauch, schulter, hals] = rippe(1);
  // The right edge is run backwards, from neck to foot, so that it can close any rising rib into
  // an area. With rib -1 that is the whole dome, with rib 0 just the right half, which becomes the
  // shadow.
  const hinab = weg`L${hals} C${schulter} ${bauch} ${fuss} Z`;
  const krabbe = (u: number, t: number) => {
    // These are the Bézier weights for parameter t, and they add up to 1. Applied to the x values
    // of the four points they give the place on the rib: for u 1 and t 0.6 about 15.55. The height
    // instead grows evenly with t, here to 72.6.
    const gewichte = [(1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t ** 3];
    const x = rippe(u).reduce((summe, [griff], i) => summe + gewichte[i] * griff, 0);
    return dreieck(x - 0.35, x + 0.35, 64.5 + 13.5 * t, 0.8);
  };
  return [
    s.pfad(verbinde([hinauf(-1), hinab]), STEIN),
    s.pfad(verbinde([hinauf(0), hinab]), SCHATTEN, false),
    s.fein > 0 && [
      s.linie(verbinde([-0.62, 0, 0.62].map(hinauf)), ZIER, 0.18),
      s.flaechen(
        [-1, -0.62, 0.62, 1].flatMap((u) => [krabbe(u, 0.35), krabbe(u, 0.6)]),
        ZIER,
      ),
    ],
    zeichneWimperg(s, 2.5, 7.48, 64.5, 6, HELL),
    zeichneWimperg(s, 14.52, 19.5, 64.5, 6, STEIN),
    zeichneWimperg(s, 7.48, 14.52, 64.5, 7, HELL),
    je([2.7, 7.48, 14.52, 19.3], (x) => zeichneFiale(s, x, 64.3, 8.5, 1.1, x > ACHSE ? STEIN : HELL)),
  ];
}

/**
 * The lantern is 3.6 wide, the same as the neck of the dome, where rippe ends 1.8 to each side of
 * ACHSE at height 78. Its spire reaches from 84.8 to 93.2, with knob and cross just above.
 */
function laterne(s: Massstift): Bildteil {
  return [
    s.feld(9.2, 12.8, 78, 84.5, STEIN),
    s.feld(11.6, 12.8, 78, 84.5, SCHATTEN, false),
    s.fein > 0 && spitzloch(s, 10.5, 79.2, 1, 3.6),
    zeichneGesims(s, 9, 13, 84.5, 0.3, ZIER),
    spitze(s, 9.4, 12.6, 84.8, 8.4, STEIN, SCHATTEN),
    zeichneKrabben(s, ACHSE, 84.8, 1.6, 8.4, STEIN),
    zeichneTurmknauf(s, ACHSE, 93.3, 0.3),
    zeichneTurmkreuz(s, ACHSE, 93.5, 1.25),
  ];
}

/**
 * The storeys meet at fixed heights, 38.8, about 64.5 and 78, which are written out in both
 * neighbouring functions.
 */
const zeichneFrankfurterDomturm = (s: Massstift, licht: string): Bildteil => [
  turmviereck(s, licht),
  turmachteck(s, licht),
  kuppel(s),
  laterne(s),
];

/**
 * The plinth runs across the full width, and the tower is drawn after it so that its portal and
 * buttresses stand in front.
 */
export const zeichneFrankfurterDom: Zeichnung = (s, licht) =>
  reihe(
    schiffUndChor(s, licht),
    querhaus(s, licht),
    zeichneMauerblock(s, 0, 85, 0.8, ZIER),
    zeichneFrankfurterDomturm(s, licht),
  );

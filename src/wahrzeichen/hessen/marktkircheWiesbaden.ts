// Die Wiesbadener Marktkirche von Süden, ganz aus rotem Backstein.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { spitzloch } from "../bausteine/bauglieder.ts";
import { zeichneZiegelfugen } from "../bausteine/fugen.ts";
import { zeichneFiale } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { HELLES_BLATT, spitze, tiefesFenster } from "./bauteile.ts";

const ZIEGEL = "#c2643f";
const HELL = "#d17452";
const DUNKEL = "#9a4a2f";
const SCHIEFER = "#4f565e";

/**
 * The fill and the joints are joined into one string, fill first, because the joints would vanish
 * under it. They begin at 0.8, the height of the dark base strip that is laid across the whole
 * front at the end.
 */
const wand = (s: Massstift, x0: number, x1: number, h: number) =>
  s.feld(x0, x1, 0, h, ZIEGEL) + zeichneZiegelfugen(s, x0, x1, 0.8, h);

/**
 * Roofs come first so that the walls cover their lower edges, and the cornices come last so that
 * they run across the buttresses. The windows start at 21.5 and the buttresses at 19.5, both in
 * steps of 7.5, so windows stay between buttresses; change the two steps together.
 */
function schiffUndChor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 18, 58, 19, 11, SCHIEFER, { art: "schiefer", ueber: 0.3 }),
    zeichneDachflaeche(s, 64, 80, 17, 9, SCHIEFER, { art: "schiefer", ueber: 0.3, walmR: 6 }),
    wand(s, 18, 58, 19),
    wand(s, 64, 80, 17),
    s.feld(76, 80, 0, 17, "#0000001e", false),
    achsen(21.5, 7.5, 5).map((x) => [
      s.bogen(x, 2.5, 2.6, 4.2, FARBE.loch, s.fein > 0),
      tiefesFenster(s, x - 0.2, 9, 3, 8.4, licht, DUNKEL, { kuerzer: 0.4 }),
    ]),
    je([66.5, 72.5], (x) => tiefesFenster(s, x, 5, 2.8, 9.5, licht, DUNKEL)),
    je(achsen(19.5, 7.5, 6), (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 17.5, HELL, { fiale: 2.8 })),
    zeichneGesims(s, 18, 58, 18.6, 0.4, DUNKEL),
    zeichneGesims(s, 64, 80, 16.6, 0.4, DUNKEL),
  ];
}

/**
 * Widths and openings scale with w, while h is the wall top and oben the tip of the cross. An
 * uhrBei of 0 means no clock.
 */
function zeichneZiegelturm(
  s: Massstift,
  x0: number,
  x1: number,
  h: number,
  oben: number,
  { uhrBei = 0, schatten = false, fenster = 3 } = {},
): Bildteil {
  // The 3.05 is what the spire must leave free: 1.85 below it for the gallery and 1.2 above it.
  // With h 58 and oben 88 the spire is 26.95 high, runs from 59.85 to 86.8, and the cross from
  // 87.1 ends at 88.
  const [w, mitte, helmH] = [x1 - x0, (x0 + x1) / 2, oben - h - 3.05];
  // The lower limits keep pinnacles on narrow towers visible: a width of 7 would give 4.9 by 0.7
  // and gets 5 by 0.9, a width of 13 gets 9.1 by 1.3.
  const fiale = (x: number, farbe: string) =>
    zeichneFiale(s, x, h + 0.6, Math.max(5, 0.7 * w), Math.max(0.9, 0.1 * w), farbe);
  // Built ahead but placed after the shadow and before the spire, so the side shadow does not
  // darken it and the spire rises in front of it.
  const galerie = [
    zeichneGesims(s, x0 - 0.3, x1 + 0.3, h, 0.6, DUNKEL),
    s.kasten(x0, h + 0.55, w, 1, "#7d3c27", false),
    s.fein > 0 && je(schritte(x0 + 0.3, x1 - 0.3, 0.8), (x) => s.kasten(x, h + 0.6, 0.3, 0.9, HELL, false)),
    s.kasten(x0, h + 1.5, w, 0.35, DUNKEL),
    fiale(x0 + 0.4, HELL),
    fiale(x1 - 0.4, ZIEGEL),
  ];
  // The tall openings start at 0.62 h and end 2.2 below the wall top. At h 58 that is 35.96 to
  // 55.8, which leaves room for the clock at 32.5 with its radius of 1.69.
  return [
    wand(s, x0, x1, h),
    je(schritte(12, h - 4, 12), (y) => zeichneGesims(s, x0, x1, y, 0.35, DUNKEL, { vor: 0.12 })),
    feldmitten(x0, x1, fenster).map((x) => [
      spitzloch(s, x - 0.075 * w, 0.62 * h, 0.15 * w, 0.38 * h - 2.2),
      s.fein > 0 && s.spitz(x - 0.3, 0.3 * h, 0.6, 2.4, FARBE.loch),
    ]),
    uhrBei > 0 && uhr(s, mitte, uhrBei, 0.13 * w, { ...HELLES_BLATT, rahmen: DUNKEL }),
    schatten && s.feld(x1 - 0.3 * w, x1, 0, h, "#0000001e", false),
    galerie,
    spitze(s, x0 + 0.27 * w, x1 - 0.27 * w, h + 1.85, helmH, ZIEGEL, "#00000024"),
    zeichneKrabben(s, mitte, h + 1.85, 0.23 * w, helmH, ZIEGEL),
    zeichneTurmknauf(s, mitte, oben - 1.1, 0.25, ZIEGEL),
    zeichneTurmkreuz(s, mitte, oben - 0.9, 0.9),
  ];
}

/**
 * Order decides what stands in front. The tower at 57 to 65 hides the joint between nave and
 * choir, the small one at 0 to 7 overlaps the left edge of the main tower, and the portal sits on
 * that tower's middle, 12.5.
 */
export const zeichneMarktkircheWiesbaden: Zeichnung = (s, licht) =>
  reihe(
    schiffUndChor(s, licht),
    zeichneZiegelturm(s, 57, 65, 50, 73, { schatten: true, fenster: 2 }),
    zeichneZiegelturm(s, 6, 19, 58, 88, { uhrBei: 32.5 }),
    zeichnePortal(s, 12.5, 0, 4, 7, { art: "spitz", stufen: 3, stein: HELL }),
    zeichneZiegelturm(s, 0, 7, 38, 54, { fenster: 2 }),
    zeichneMauerblock(s, 0, 80, 0.8, DUNKEL),
  );

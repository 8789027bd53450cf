// Der Bamberger Dom mit seinen vier Türmen, links der Ostchor.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBogenfries } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { kegelhelm } from "../bausteine/bauglieder.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse, wand } from "./bauteile.ts";

/**
 * Layers a cathedral with four towers: nave, choir and transept first, then the towers in two
 * pairs. In both pairs the rear tower is painted before the front one, in darker stone and with a
 * slightly higher tip, which gives the depth. One function draws all four from their edges, wall
 * height and tip height, so a change there affects every tower. Nave and choir roofs end under
 * towers or transept, which hide their cut edges.
 */
const STEIN = "#c2ad86";
const HELL = "#d3bf98";
const DUNKEL = "#a28d68";
const KUPFER = "#6e9a83";
const SCHIEFER = "#5a5e64";

/**
 * xs are left edges, not centres, so a window centred on a tower is passed as mitte - 0.5 for a
 * width of 1.
 */
const fenster = (s: Massstift, xs: number[], y: number, w: number, h: number, licht: string) =>
  je(xs, (x) => s.bogen(x, y, w, h, licht, s.fein > 0));

/**
 * The main roof runs from 20 to 82, 2 units past the upper wall at either end. The rear tower on
 * the left and the transept on the right are painted later and close those ends.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 20, 82, 21, 11, SCHIEFER, { ueber: 0.4, art: "schiefer" }),
    zeichneQuaderwand(s, 22, 80, 11, 21, STEIN),
    fenster(s, achsen(25, 5.2, 10), 13.5, 1.5, 4.6, licht),
    zeichneBogenfries(s, 22, 80, 20.4, 1, DUNKEL),
    zeichneDachflaeche(s, 22, 80, 11, 4, SCHIEFER, { ueber: 0.3, art: "schiefer" }),
    wand(s, 22, 80, 10.7, STEIN),
    fenster(s, achsen(24, 5.2, 11), 3.6, 1.6, 4.4, licht),
    zeichnePortal(s, 46, 0, 3.2, 7, {
      art: "rund",
      stufen: 5,
      stein: HELL,
      tympanon: "#ad9a76",
      figuren: 2,
      figurFarbe: "#ddd0b4",
    }),
  ];
}

function ostchor(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 9, 0, 20, STEIN),
    zeichneDachflaeche(s, 0, 9, 20, 6, SCHIEFER, { ueber: 0.3, walmL: 4, art: "schiefer" }),
    fenster(s, [2, 5.5], 8, 1.6, 6.4, licht),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(80, 92, 0, 24, STEIN),
    zeichneGiebeldreieck(s, 80, 92, 24, 9, STEIN, SCHIEFER, { ueber: 0.3 }),
    zeichneMasswerkfenster(s, 84.6, 10, 2.8, 9, licht, HELL),
    s.feld(88, 92, 0, 24, "#0000001c", false),
  ];
}

/**
 * h is the wall height and spitze the absolute height of the tip, not the length of the helm.
 * Storeys are fractions of h, so towers of 49 and 50 keep the same proportions. spitze has to
 * exceed h + 1.4, or no height is left for the helm.
 */
function zeichneDomturmBamberg(
  s: Massstift,
  x0: number,
  x1: number,
  h: number,
  spitze: number,
  licht: string,
  { hinten = false } = {},
): Bildteil {
  const [stein, mitte] = [hinten ? DUNKEL : STEIN, (x0 + x1) / 2];
  const schall = (w: number, y: number, hoch: number, spitzig: boolean) =>
    zeichneSchalloeffnung(s, mitte - w / 2, y, w, hoch, { spitzig, stein: HELL });
  // With h = 50 the cornices lie at 15, 24, 32 and 40, and the openings fit between them: the
  // second storey's runs from 25.4 to 30.4, the top one from 41.2 to 48.8. The helm starts at h +
  // 0.6 and loses 1.4 in height, so for spitze = 76 it ends at 75.2, exactly where the knob sits.
  // It is inset by 1.4 on both sides, the width of the corner turrets.
  return [
    wand(s, x0, x1, h, stein),
    [0.3, 0.48, 0.64, 0.8].map((t) => [
      gesimse(s, x0 - 0.1, x1 + 0.1, [t * h], 0.4, HELL, 0.15),
      zeichneBogenfries(s, x0, x1, t * h - 0.5, 0.9, DUNKEL),
    ]),
    fenster(s, [mitte - 0.5], 0.3 * h + 2, 1, 2.6, licht),
    schall(4, 0.48 * h + 1.4, 0.16 * h - 3, false),
    schall(4.2, 0.64 * h + 1.4, 0.16 * h - 3, true),
    schall(4.6, 0.8 * h + 1.2, 0.2 * h - 2.4, true),
    s.feld(x1 - 0.28 * (x1 - x0), x1, 0, h, "#0000001c", false),
    zeichneGesims(s, x0 - 0.3, x1 + 0.3, h, 0.6, HELL),
    [x0 + 0.7, x1 - 0.7].map((x) => [
      s.kasten(x - 0.7, h + 0.6, 1.4, 4.8, stein),
      kegelhelm(s, x, 1.7, h + 5.4, 4.2, KUPFER),
    ]),
    zeichneTurmhelm(s, x0 + 1.4, x1 - 1.4, h + 0.6, spitze - h - 1.4, KUPFER, { deckFarbe: "#00000020" }),
    zeichneTurmknauf(s, mitte, spitze - 0.8, 0.3, FARBE.gold, 0.8),
  ];
}

export const zeichneBambergerDom: Zeichnung = (s, licht) =>
  reihe(
    langhaus(s, licht),
    ostchor(s, licht),
    querhaus(s, licht),
    zeichneDomturmBamberg(s, 14.5, 22, 50, 74.5, licht, { hinten: true }),
    zeichneDomturmBamberg(s, 8.5, 16.5, 50, 76, licht),
    zeichneDomturmBamberg(s, 92, 99, 49, 72.5, licht, { hinten: true }),
    zeichneDomturmBamberg(s, 84, 92, 49, 74, licht),
  );

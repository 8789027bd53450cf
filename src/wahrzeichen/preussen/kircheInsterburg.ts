// Die Reformierte Kirche in Insterburg: Rundbogenstil in rotem Backstein.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { weg } from "../../zeichnen/stift/weg.ts";
import { MARK_SCHIEFER, MARK_ZIEGEL, MARK_ZIEGEL_DUNKEL, MARK_ZIEGEL_HELL } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { zeichneZiegelverband } from "../bausteine/fugen.ts";
import { knaufUndKreuz, pfannendach, schieferspitze } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * The plinth is painted over the brick joints, so it stays smooth. A height of 0 leaves it out, as
 * for the porch. Callers that start shading or pilasters at 1.2 rely on the default height.
 */
function wand(s: Massstift, x0: number, x1: number, h: number, sockelH = 1.2): Bildteil {
  return [
    s.feld(x0, x1, 0, h, MARK_ZIEGEL),
    zeichneZiegelverband(s, x0, x1, 0.5, h),
    sockelH > 0 && s.feld(x0, x1, 0, sockelH, MARK_ZIEGEL_DUNKEL),
  ];
}

/**
 * Here x is the left edge, so callers centring a window subtract half its width.
 */
const fenster = (s: Massstift, x: number, y: number, w: number, h: number, licht: string) =>
  zeichneRundbogenfenster(s, x, y, w, h, licht, MARK_ZIEGEL_HELL, { sprossen: false });
const gesims = (s: Massstift, x0: number, x1: number, y: number, h = 0.4) =>
  zeichneGesims(s, x0, x1, y, h, MARK_ZIEGEL_DUNKEL, { vor: 0.15 });
/**
 * Unlike the windows, the portal takes its centre line as x, and it stands on the ground line.
 */
const portal = (s: Massstift, x: number, w: number, h: number, stufen: number) =>
  zeichnePortal(s, x, 0, w, h, { art: "rund", stufen, stein: MARK_ZIEGEL_HELL });

/**
 * Gable, spire and ornaments scale with the tower's width, so one function serves both towers. For
 * a width of 9 the gable is 0.62 * 9 = 5.58 high and the spire's foot runs from 2.16 to 6.84.
 */
function turmkrone(s: Massstift, licht: string, x0: number, x1: number, h: number, helmH: number): Bildteil {
  // The 0.45 is the height of the cornice drawn below; if the two differ, spire and gable float
  // above it or sink into it.
  const [w, mitte, fuss] = [x1 - x0, (x0 + x1) / 2, h + 0.45];
  // The spire precedes the gable that stands in front of its foot. The lower limits keep the
  // ornaments visible on narrow towers: at width 7 the cross would be 0.91 high and is raised to
  // 1.
  return [
    zeichneBlendbogenreihe(s, x0 + 0.6, x1 - 0.6, h - 1.1, 0.9, Math.round(w / 1.1), { farbe: "#00000034" }),
    gesims(s, x0 - 0.2, x1 + 0.2, h, 0.45),
    schieferspitze(s, x0 + 0.24 * w, x1 - 0.24 * w, fuss, helmH),
    zeichneGiebeldreieck(s, x0, x1, fuss, 0.62 * w, MARK_ZIEGEL, MARK_SCHIEFER, { ueber: 0.12, band: 0.3 }),
    s.eck(ecken([mitte, fuss], [x1, fuss], [mitte, fuss + 0.62 * w]), "#0000001a", false),
    fenster(s, mitte - 0.5, h + 1.2, 1, 0.3 * w, licht),
    knaufUndKreuz(s, mitte, fuss + helmH, Math.max(0.18, 0.03 * w), Math.max(1, 0.13 * w)),
  ];
}

/**
 * An uhrV or portalH of 0 means no clock or no portal, which is how the smaller tower is drawn.
 * uhrV is the height of the clock's centre above the ground.
 */
function zeichneRundbogenturm(
  s: Massstift,
  licht: string,
  x0: number,
  x1: number,
  h: number,
  helmH: number,
  { uhrV = 0, portalH = 0 } = {},
): Bildteil {
  const [w, mitte] = [x1 - x0, (x0 + x1) / 2];
  // The arches hang 1.3 below the cornice at y. Their number follows the width: 9 / 1.3 rounds to
  // 7, 7 / 1.3 to 5.
  const gurt = (y: number) => [
    gesims(s, x0 - 0.1, x1 + 0.1, y),
    zeichneBlendbogenreihe(s, x0 + 0.8, x1 - 0.8, y - 1.3, 1.2, Math.round(w / 1.3), { farbe: "#00000030" }),
  ];
  // The shading goes before the corner pilasters, so the right one keeps its full colour. Belts
  // and windows share the step of 7.5; changing one alone lets windows run into belts. The paired
  // sound openings cover -0.32 to -0.04 and 0.04 to 0.32 of the width, hence lie symmetrically
  // about the middle. At height 32 they begin at 25.6, just above the clock centred on 24.1.
  return [
    wand(s, x0, x1, h),
    schattiere(s, x1 - 0.24 * w, x1, 1.2, h),
    je([x0, x1 - 0.8], (x) => s.feld(x, x + 0.8, 1.2, h, MARK_ZIEGEL_HELL)),
    schritte(9, h - 9, 7.5).map(gurt),
    portalH > 0 && portal(s, mitte, Math.min(3.2, 0.34 * w), portalH, 3),
    je(schritte(10.4, h - 10, 7.5), (y) => fenster(s, mitte - 0.6, y + 1, 1.2, 3.2, licht)),
    uhrV > 0 && uhr(s, mitte, uhrV, Math.min(1.4, 0.16 * w)),
    je([-0.32, 0.04], (u) =>
      zeichneSchalloeffnung(s, mitte + u * w, h - 6.4, 0.28 * w, 5, { stein: MARK_ZIEGEL_HELL }),
    ),
    turmkrone(s, licht, x0, x1, h, helmH),
  ];
}

function schiff(s: Massstift, licht: string): Bildteil {
  // No plinth here, since the portal takes up half the width of 4.4. Gable and portal share the
  // centre 28.6.
  const vorhalle = [
    wand(s, 26.4, 30.8, 7, 0),
    zeichneGiebeldreieck(s, 26.4, 30.8, 7, 3, MARK_ZIEGEL, MARK_SCHIEFER, { ueber: 0.15, band: 0.3 }),
    portal(s, 28.6, 2.2, 4.4, 2),
  ];
  // The tall windows follow a step of 5.6 but skip 27.7, where the porch stands. A shorter window
  // centred on 28.6 sits above it, and the porch, drawn last, overlaps its lower end.
  return [
    pfannendach(s, 9, 37, 13, 9.5),
    wand(s, 9, 37, 13),
    zeichneGesims(s, 9, 37, 1.2, 0.3, MARK_ZIEGEL_HELL, { vor: 0.1 }),
    zeichneBlendbogenreihe(s, 9.3, 36.7, 11.7, 1, 24, { farbe: "#00000034" }),
    gesims(s, 9, 37, 12.6),
    achsen(14.6, 5.6, 4).map((x) => [
      s.kasten(x - 0.4, 1.2, 0.8, 10.4, MARK_ZIEGEL_HELL),
      schattiere(s, x + 0.2, x + 0.4, 1.2, 11.6),
    ]),
    je([10.9, 16.5, 22.1, 33.3], (x) => fenster(s, x, 3.4, 1.8, 6.4, licht)),
    fenster(s, 27.9, 8.4, 1.4, 4, licht),
    vorhalle,
  ];
}

function chor(s: Massstift, licht: string): Bildteil {
  // A lean-to: its roof falls from 7 at the choir wall to 5.2 at 56.3, which is 0.3 beyond its own
  // outer wall.
  const sakristei = [
    wand(s, 51, 56, 5.2, 1),
    alsDach(s.eck(ecken([51, 5.2], [51, 7], [56.3, 5.2]), MARK_SCHIEFER)),
    fenster(s, 52.8, 1.8, 1.2, 2.4, licht),
  ];
  // The roof is a curve rising from the right eaves to 16.4 at x = 44, where it meets the small
  // tower. Its left edge at 43.8 overlaps that tower by 0.2, so no gap shows between them.
  return [
    wand(s, 44, 51, 10),
    schattiere(s, 48.2, 51, 1.2, 10),
    zeichneBlendbogenreihe(s, 44.2, 50.8, 8.4, 1, 6, { farbe: "#00000034" }),
    gesims(s, 44, 51, 9.6),
    je([45, 48.2], (x) => fenster(s, x, 3.4, 1.6, 4.2, licht)),
    alsDach(s.pfad(weg`M${[43.8, 10]} L${[51.3, 10]} Q${[50, 13.6]} ${[44, 16.4]} Z`, MARK_SCHIEFER)),
    sakristei,
  ];
}

/**
 * Neighbouring parts share the edges 9, 37 and 44, so moving one means moving the next. The small
 * tower covers the nave's end and is itself touched by the choir roof; the main tower comes last
 * because its cornices reach past 9 over the nave.
 */
export const zeichneReformierteKircheInsterburg: Zeichnung = (s, licht) =>
  reihe(
    schiff(s, licht),
    zeichneRundbogenturm(s, licht, 37, 44, 27, 13),
    chor(s, licht),
    zeichneRundbogenturm(s, licht, 0, 9, 32, 21, { uhrV: 24.1, portalH: 5.6 }),
  );

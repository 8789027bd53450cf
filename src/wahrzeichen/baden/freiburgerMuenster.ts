// Das Freiburger Münster von Süden: Westturm, Langhaus, Querhaus, Hahnenturm, Chor.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { spitzloch, zeichneMasswerkHelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneNische } from "../../zeichnen/elemente/statue.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Vieleck } from "../../zeichnen/stift/typen.ts";
import type { Spanne } from "../../zeichnen/stift/umriss.ts";
import { dreieck, senkrechte, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#a86452";
const HELL = "#bd7a66";
const SOCKEL = "#8a4e40";
/**
 * Takes the place of the window light in the west tower's octagon, so those openings look the same
 * whatever licht is.
 */
const OFFEN = "#4f2a22";
const DACH = "#7a4034";
const FIGUREN = "#dcbcaa";
const PORTAL = { stein: HELL, tympanon: "#9a5a4a", figurFarbe: FIGUREN };
/** Halbe Breite der Vorderseite eines Achtecks der halben Breite 1. */
const ACHTECK = 0.414;

/**
 * Takes the centre line, while the tracery window wants its left edge: centre 7.75 and width 4.4
 * start at 5.55.
 */
const fenster = (s: Massstift, mitte: number, y: number, w: number, h: number, glas: string, bahnen: number) =>
  zeichneMasswerkfenster(s, mitte - w / 2, y, w, h, glas, HELL, { bahnen });

/**
 * Later parts cover earlier ones, so the high wall comes first, then the lower wall with its own
 * roof and windows, and the buttresses last.
 */
function chor(s: Massstift, licht: string): Bildteil {
  // Window axes run from 79.4 to 116.6 in steps of 6.2. The buttresses below start at 76.3 with
  // the same step, so each window stands midway between two of them; move both together.
  const joche = achsen(79.4, 6.2, 7);
  return [
    zeichneDachflaeche(s, 76, 123.8, 29, 17.5, "#6d3b30", { ueber: 0.5, walmR: 13 }),
    zeichneQuaderwand(s, 76, 123.8, 13.5, 29, STEIN),
    je(joche, (x) => fenster(s, x, 17.1, 2.8, 10.6, licht, 3)),
    zeichneQuaderwand(s, 76, 125.8, 0, 13.5, STEIN, 1.2),
    zeichneDachflaeche(s, 76, 125.8, 13.5, 2.6, DACH, { ueber: 0.4, walmR: 3 }),
    je(joche, (x) => fenster(s, x, 3, 2.6, 7.8, licht, 2)),
    je(achsen(76.3, 6.2, 8), (x) => zeichneStrebepfeiler(s, x, 1.5, 0, 16.5, STEIN, { fiale: 4, stufen: 3 })),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Seven bays share the 46.5 from 15.5 to 62, about 6.64 each. Windows stand at the bay centres
  // and buttresses at the bay limits, so both calls need the same three numbers.
  const joche = feldmitten(15.5, 62, 7);
  // Fills the lower middle bay (k = 3, centre 38.75) in place of the large window; the small
  // window starts at 8.2 to clear the portal.
  const suedportal = (x: number) =>
    zeichnePortal(s, x, 0, 2.6, 5.6, { ...PORTAL, figuren: 1 }) +
    zeichneMasswerkfenster(s, x - 1, 8.2, 2, 3.4, licht, HELL, { pass: false });
  return [
    // Läuft hinter dem Giebel des Querhauses durch.
    zeichneDachflaeche(s, 15.5, 76, 27.5, 14.5, DACH, { ueber: 0.5 }),
    zeichneQuaderwand(s, 15.5, 62, 13.5, 27.5, STEIN),
    je(joche, (x) => fenster(s, x, 17.7, 3, 8.4, licht, 3)),
    zeichneQuaderwand(s, 15.5, 62, 0, 13.5, STEIN, 1.2),
    zeichneDachflaeche(s, 15.5, 62, 13.5, 3.2, DACH, { ueber: 0.4 }),
    je(joche, (x, k) => (k === 3 ? suedportal(x) : fenster(s, x, 2.8, 3, 8.6, licht, 3))),
    je(feldgrenzen(15.5, 62, 7), (x) => zeichneStrebepfeiler(s, x, 1.5, 0, 16, STEIN, { fiale: 4.2, stufen: 3 })),
  ];
}

function zeichneHahnenturm(s: Massstift, x: number, hoehe: number): Bildteil {
  const [x0, x1] = [x - 3.75, x + 3.75];
  // The stages scale with the height: for 53 the square part ends at 32.86, the octagon at 40.28
  // and the spire at 52.1. The last 0.9 is left for the finial.
  const [viereck, achteck, spitze] = [0.62 * hoehe, 0.76 * hoehe, hoehe - 0.9];
  // Five arcs of 1.5 span exactly the tower's width of 7.5. The control point lies 0.9 below the
  // band, so each arc sags by half of that, 0.45.
  const fries = (y: number) =>
    verbinde(achsen(x0, 1.5, 5).map((u) => weg`M${[u, y]} Q${[u + 0.75, y - 0.9]} ${[u + 1.5, y]}`));
  const stumm = { stein: HELL, glocke: null };
  return [
    zeichneQuaderwand(s, x0, x1, 0, viereck, STEIN, 1.2),
    [0.55 * viereck, viereck - 0.8].map((y) => [
      s.kasten(x0, y, 7.5, 0.4, HELL),
      s.fein > 0 && s.linie(fries(y), HELL, 0.12),
    ]),
    zeichneSchalloeffnung(s, x - 1.6, viereck - 5.5, 3.2, 3.6, stumm),
    s.feld(x0 + 1.1, x1 - 1.1, viereck, achteck, STEIN),
    zeichneSchalloeffnung(s, x - 1.1, viereck + 1.2, 2.2, achteck - viereck - 2.4, stumm),
    s.feld(x1 - 2.2, x1 - 1.1, viereck, achteck, "#00000020", false),
    s.eck(dreieck(x0 + 1, x1 - 1, achteck, spitze - achteck), STEIN),
    s.eck(ecken([x + 0.5, achteck], [x, spitze], [x1 - 1, achteck]), "#00000024", false),
    zeichneKrabben(s, x, achteck, 2.75, spitze - achteck, HELL, 1.4),
    zeichneTurmknauf(s, x, spitze - 0.05, 0.25, FARBE.gold, 0.35),
  ];
}

/**
 * Has to follow the nave, whose roof runs on to 76 and is covered here. This wall also covers the
 * long plinth drawn earlier, hence a plinth of its own.
 */
function querhaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 62, 74, 0, 27.5, STEIN, 1.2),
    zeichneGiebeldreieck(s, 62, 74, 27.5, 14.5, STEIN, DACH, { ueber: 0.4, band: 0.6 }),
    zeichneRosenfenster(s, 68, 18, 3.6, licht, HELL, { speichen: 16 }),
    zeichnePortal(s, 68, 0, 2.8, 6.2, { ...PORTAL, art: "rund", stufen: 4, figuren: 2 }),
    zeichneMauerblock(s, 62, 74, 1.2, SOCKEL),
  ];
}

/**
 * Lays out the openings of the openwork spire in rows 5.2 apart, each 4.3 high, as holes for the
 * front face and, where there is room, for the two side faces. It takes the same position and size
 * as the spire itself.
 */
function legeHelmMasswerk(s: Massstift, x: number, y: number, halb: number, h: number): Vieleck[] {
  return schritte(y + 1.2, y + 0.86 * h - 5.2, 5.2).flatMap((fuss) => {
    const oben = fuss + 4.3;
    const loch = ([a, b]: Spanne) => spitzloch(x + a, x + b, fuss, oben - Math.min(1.4, 0.9 * (b - a)), oben);
    const paar = (innen: number, aussen: number) => [loch([-aussen, -innen]), loch([innen, aussen])];
    // Measured at the top of the row, where the spire is narrowest, so the holes stay inside the
    // outline. The lowest row of the west tower ends at 75.7, which gives 4.95 * (1 - 5.5 / 44.6),
    // about 4.34.
    const weite = halb * (1 - (oben - y) / h);
    // Leaves 0.45 of stone beside the edge of the front face; the side holes begin 0.9 further
    // out, 0.45 beyond that edge. At 4.34 the front hole reaches 1.35 to either side.
    const vorn = ACHTECK * weite - 0.45;
    // Near the tip the front hole gets too narrow, and further up its half width would turn
    // negative and swap the edges.
    if (2 * vorn < 0.5) return [];
    const [innen, aussen] = [vorn + 0.9, 0.92 * weite - 0.45];
    // At the finest level a wide front is split into two holes with a bar of 0.24 between them.
    // Side holes need a width of 0.35: the row starting at 92.2 has only about 0.13 left and goes
    // without.
    return [
      ...(s.fein === 2 && 2 * vorn > 1.6 ? paar(0.12, vorn) : [loch([-vorn, vorn])]),
      ...(aussen - innen >= 0.35 ? paar(innen, aussen) : []),
    ];
  });
}

function zeichneFreiburgerWestturm(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  // The octagon stands 2.6 in from each side of the square shaft: 2.6 to 12.9 for a tower from 0
  // to 15.5. Only widths follow x0 and x1; the heights are fixed numbers.
  const [d0, d1] = [x0 + 2.6, x1 - 2.6];
  const viereck = [
    zeichneQuaderwand(s, x0, x1, 0, 47, STEIN, 1.2),
    zeichneMauerblock(s, x0, x1, 1.2, SOCKEL),
    je([x0 + 0.9, x1 - 0.9], (x) => zeichneStrebepfeiler(s, x, 1.8, 0, 46, STEIN, { fiale: 5, stufen: 4 })),
    fenster(s, mitte, 10, 4.4, 12, licht, 3),
    je([8, 23.5, 35], (y) => zeichneGesims(s, x0 + 1.8, x1 - 1.8, y, 0.45, HELL, { vor: 0.1 })),
    je([mitte - 3, mitte + 3], (x) => zeichneNische(s, x, 2.2, 1.3, 3.4, HELL, { figurFarbe: FIGUREN, spitzig: true })),
    uhr(s, mitte, 29.4, 2.2, { blatt: "#2a3448" }),
    fenster(s, mitte, 36.5, 3.8, 8.6, licht, 2),
    s.kasten(x1 - 2.8, 0, 1, 47, "#0000001c", false),
  ];
  const sterngalerie = [
    s.feld(x0 + 0.4, x1 - 0.4, 46.7, 47.7, HELL),
    je(
      [x0 + 3.3, x1 - 3.3],
      (x) => s.eck(dreieck(x - 2.1, x + 2.1, 47.7, 5.8), STEIN) + zeichneKrabben(s, x, 47.7, 2.1, 5.8, HELL, 0.9),
    ),
  ];
  const achteck = [
    s.feld(d0, d1, 47.7, 70, STEIN),
    je([mitte - 1.35, mitte + 1.35], (x) => fenster(s, x, 50.2, 2.2, 16.6, OFFEN, 2)),
    s.feld(d1 - 1.6, d1, 47, 70, "#00000024", false),
    je([d0 - 0.5, d1 + 0.5], (x) => zeichneStrebepfeiler(s, x, 1.2, 47.7, 68, STEIN, { fiale: 5.5 })),
  ];
  // Handrail and posts share the same ends, 0.6 beyond the octagon, and the posts stop at the
  // rail's height of 71.3.
  const gelaender = [
    ...waagrechte([71.3], d0 - 0.6, d1 + 0.6),
    ...senkrechte(feldgrenzen(d0 - 0.6, d1 + 0.6, 8), 70.2, 71.3),
  ];
  const halb = (d1 - d0) / 2 - 0.2;
  // One set of numbers for outline, holes and crockets, so that they fit each other. The tip lies
  // at 70.2 + 44.6 = 114.8; the knob at 115.2 is set by hand and has to move with it.
  const helm = [mitte, 70.2, halb, 44.6] as const;
  // Bottom to top, but also back to front: the octagon hides the inner part of the gallery's
  // gables, and the spire stands in front of the railing.
  return [
    viereck,
    sterngalerie,
    achteck,
    s.feld(d0 - 0.6, d1 + 0.6, 69.4, 70.2, HELL),
    s.fein > 0 && s.striche(gelaender, HELL, 0.18),
    zeichneMasswerkHelm(s, ...helm, STEIN, legeHelmMasswerk(s, ...helm), { schatten: ACHTECK * halb }),
    zeichneKrabben(s, ...helm, HELL, 1.8),
    s.kreis(mitte, 115.2, 0.55, HELL),
    s.kasten(mitte - 0.1, 115.7, 0.2, 0.8, HELL, false),
  ];
}

/**
 * The order decides what covers what: the transept overlaps the left edge of the Hahnenturm, which
 * begins at 73.45. The long plinth starts at 15.5 because the west tower brings its own.
 */
export const zeichneMuensterFreiburg: Zeichnung = (s, licht) =>
  reihe(
    chor(s, licht),
    langhaus(s, licht),
    zeichneMauerblock(s, 15.5, 125.8, 1.2, SOCKEL),
    zeichneHahnenturm(s, 77.2, 53),
    querhaus(s, licht),
    zeichneFreiburgerWestturm(s, 0, 15.5, licht),
  );

// Das Hauptzollamt an der Straße nach Basel, links davor der Schlagbaum.

import { achsen, ecken, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneFahne } from "../../zeichnen/elemente/fahne.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, gespiegelt } from "../../zeichnen/stift/weg.ts";
import { verband } from "../bausteine/fugen.ts";
import { schildumriss } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a symmetrical office building around the axis MITTE, with a striped barrier and sentry box
 * to its left. Roof and front come first, then the projecting middle bay, and over both the window
 * axes, the inscription, the eagles and the flag. The windows must follow the middle bay, whose
 * plain wall would otherwise cover the five inner axes. Ornament depends on s.fein: some pieces
 * need a value above 0, the finest ones exactly 2.
 */
const QUADER = "#c9b38e";
const HELL = "#d9c6a2";
const PUTZ = "#e6dcc6";
const SCHIEFER = "#5a5e66";
const REICHSFARBEN = ["#1d1d1d", "#f2f0ea", "#c8323c"];
const [SCHWARZ, WEISS, ROT] = REICHSFARBEN;
/**
 * MITTE is the mean of LINKS and RECHTS and has to be kept so by hand. LINKS and TRAUFE share the
 * value 10.8 by coincidence of axes: one is an x, the other a height.
 */
const [LINKS, MITTE, RECHTS, TRAUFE] = [10.8, 26.3, 41.8, 10.8];
/**
 * Right half of the outline in units of the radius. It starts and ends at x = 0 so that the
 * mirrored half joins without a gap, and its farthest point, 0.7 by 0.45, lies about 0.83 from the
 * centre and so inside the disc.
 */
const ADLER = gespiegelt(
  ecken([0, 0.62], [0.14, 0.3], [0.7, 0.45], [0.5, 0.05], [0.2, -0.1], [0.28, -0.6], [0, -0.35]),
  0,
);

const fugen = verband({ lage: 0.5, stoss: 1.4, farbe: "#00000030" });

/**
 * h serves just to place the diagonal band, as the outline is derived from w. With w = 1.1, h is
 * 1.32 and the band falls from 1.254 above y on the left to 0.264 on the right.
 */
function zeichneWappenschild(s: Massstift, x: number, y: number, w: number, land: "elsass" | "lothringen"): Bildteil {
  const [feld, balken] = land === "elsass" ? ["#b8322f", "#f0ece2"] : ["#d6b545", "#b8322f"];
  const h = 1.2 * w;
  return [
    s.pfad(schildumriss(x, y, w), feld),
    s.fein > 0 && s.strich(x - 0.42 * w, y + 0.95 * h, x + 0.4 * w, y + 0.2 * h, balken, 0.2 * w),
  ];
}

function zeichneReichsadler(s: Massstift, x: number, y: number, r: number): string {
  return reihe(
    s.kreis(x, y, r, FARBE.gold, s.fein > 0),
    s.fein === 2 && s.eck(setzeVorlage(ADLER, x, y, r), SCHWARZ, false),
  );
}

/**
 * The bar is cut into nine sections, so k % 3 runs through the three colours three times; from 0.6
 * to 7.6 a section is about 0.78 long. The sections have no outline of their own, and the unfilled
 * field afterwards frames the bar as one piece. The box is white underneath, so black and red
 * strips of 0.4 leave a white one between them.
 */
function zeichneSchlagbaum(s: Massstift, x0: number, x1: number): Bildteil {
  const ring = (x1 - x0) / 9;
  const haus = x1 + 0.1;
  const schilderhaus = [
    s.kasten(haus, 0, 1.2, 2.3, WEISS),
    s.eck(dreieck(haus - 0.15, haus + 1.35, 2.3, 0.6), SCHWARZ),
    s.fein > 0 && [
      s.kasten(haus, 0, 0.4, 2.3, SCHWARZ, false),
      s.kasten(haus + 0.8, 0, 0.4, 2.3, ROT, false),
      s.kasten(haus + 0.35, 0.2, 0.5, 1.7, "#3a3028", false),
    ],
  ];
  return [
    s.kasten(x1 - 0.25, 0, 0.5, 1.4, "#6a625a"),
    s.kasten(x0 - 0.15, 0, 0.3, 1.1, "#6a625a"),
    je(achsen(x0, ring, 9), (x, k) => s.kasten(x, 1.05, ring, 0.22, REICHSFARBEN[k % 3], false)),
    s.feld(x0, x1, 1.05, 1.27, "none"),
    schilderhaus,
  ];
}

function dach(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, LINKS, RECHTS, TRAUFE, 5.6, SCHIEFER, {
      ueber: 0.7,
      walmL: 5.2,
      walmR: 5.2,
      art: "schiefer",
    }),
    [17, 19.9, 32.7, 35.6].map((x) => [
      s.feld(x - 0.8, x + 0.8, 12, 13.9, PUTZ),
      alsDach(s.eck(dreieck(x - 1.1, x + 1.1, 13.9, 1), SCHIEFER)),
      s.feld(x - 0.5, x + 0.5, 12.15, 13.55, licht, s.fein > 0),
    ]),
  ];
}

/**
 * The heights interlock: joints begin at 0.9 where the plinth ends, quoins at 5.2 + 0.35 = 5.55
 * above the lower cornice, and the upper cornice fills 10.2 to 10.8, the eaves.
 */
function front(s: Massstift): Bildteil {
  return [
    s.feld(LINKS, RECHTS, 0, 5.2, QUADER),
    s.feld(LINKS, RECHTS, 5.2, TRAUFE, PUTZ),
    fugen(s, LINKS, RECHTS, 0.9, 5.2),
    zeichneMauerblock(s, LINKS, RECHTS, 0.9, "#a8977a"),
    zeichneGesims(s, LINKS, RECHTS, 5.2, 0.35, HELL),
    zeichneGesims(s, LINKS, RECHTS, 10.2, 0.6, HELL, { vor: 0.4 }),
    zeichneEckquaderpaar(s, LINKS, RECHTS, 5.55, 10.2, HELL),
  ];
}

function risalit(s: Massstift): Bildteil {
  const merkurstab = [
    s.strich(MITTE, 11.2, MITTE, 13.8, FARBE.goldDunkel, 0.14),
    s.kreis(MITTE, 13.95, 0.2, FARBE.gold, false),
  ];
  return [
    s.feld(21.7, 30.9, 0, TRAUFE, HELL),
    fugen(s, 21.7, 30.9, 0.9, 10.2, { farbe: "#00000028" }),
    zeichneGiebeldreieck(s, 21.5, 31.1, TRAUFE, 4.4, HELL, QUADER, { ueber: 0.3, band: 0.45 }),
    zeichneWappenschild(s, 24.8, 11.6, 1.1, "elsass"),
    zeichneWappenschild(s, 27.8, 11.6, 1.1, "lothringen"),
    s.fein > 0 && merkurstab,
  ];
}

/** Die Achsen zählen von der Mitte; in der zweiten sitzen oben die Adler. */
function achse(s: Massstift, licht: string, nummer: number): Bildteil {
  // Numbers run from -7 to 7, which puts the outer axes at 13.14 and 39.46.
  const x = MITTE + 1.88 * nummer;
  const maske = [
    s.kreis(x, 4.65, 0.24, "#b7a07a"),
    je([-0.08, 0.08], (u) => s.kreis(x + u, 4.7, 0.04, "#5a4a3a", false)),
  ];
  const verdachung = Math.abs(nummer) < 2 ? "dreieck" : "gerade";
  // Axis 0 gets the portal instead of a ground-floor window. Axes 2 and -2 have no upper window,
  // which leaves the wall free for the eagles at 22.85 and 29.75. The triangular pediment goes to
  // -1, 0 and 1.
  return [
    nummer === 0
      ? zeichnePortal(s, x, 0.9, 1.5, 3.4, { art: "rund", stufen: 1, stein: HELL, holz: "#4a3a2a" })
      : [zeichneRundbogenfenster(s, x - 0.55, 1.5, 1.1, 2.7, licht, HELL), s.fein === 2 && maske],
    Math.abs(nummer) !== 2 && zeichneRechteckfenster(s, x - 0.55, 6.4, 1.1, 2.4, licht, HELL, { verdachung }),
  ];
}

/**
 * The lettering is raw SVG text, so its position and sizes must be converted with s.X, s.Y and s.R
 * by hand. It appears at detail level 2; the plate behind it is drawn at every level.
 */
function inschrift(s: Massstift): Bildteil {
  const schrift = `font-family="Georgia, serif" font-size="${s.R(0.5)}" fill="${FARBE.gold}"`;
  const satz = `text-anchor="middle" letter-spacing="${s.R(0.08)}"`;
  return [
    s.feld(22.4, 30.2, 9.15, 9.85, "#4a4038", s.fein > 0),
    s.fein === 2 && `<text x="${s.X(MITTE)}" y="${s.Y(9.3)}" ${schrift} ${satz}>HAUPTZOLLAMT</text>`,
    je([22.85, 29.75], (x) => zeichneReichsadler(s, x, 7.6, 0.55)),
  ];
}

export const zeichneZollhaus: Zeichnung = (s, licht) =>
  reihe(
    dach(s, licht),
    front(s),
    risalit(s),
    achsen(-7, 1, 15).map((nummer) => achse(s, licht, nummer)),
    inschrift(s),
    zeichneFahne(s, MITTE, 16.1, 5.2, REICHSFARBEN, { tuchB: 3.6, tuchH: 2.4 }),
    zeichneSchlagbaum(s, 0.6, 7.6),
  );

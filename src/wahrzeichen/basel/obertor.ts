// Das Liestaler Törli mit seiner Bemalung um 1900.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { trapezspanne } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneGlocke } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { senkrechte, trapez, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { schildumriss } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e4d9c2";
const OCKER = "#b9a07a";
const ZIEGEL = "#8a4632";
const MESSING = "#8a6a3a";
/**
 * The staff is drawn in absolute coordinates, rising from y = 10 to about 11.7, so that it sits
 * inside the shield that wappenUndUhr places with its tip at (4, 9.8) and a height of 2. Moving
 * the shield means moving this path as well.
 */
const BASELSTAB = weg`M${[4, 10]} L${[4, 11.2]} Q${[4.35, 11.7]} ${[4.05, 11.65]} Q${[3.75, 11.55]} ${[3.95, 11.35]}`;

/**
 * The wall is 7 wide around the axis x = 4 and comes first because later parts are laid over it.
 * The dark gateway repeats the stone arch 0.3 further in on either side and 0.4 lower, which
 * leaves the stone showing as a frame.
 */
function turm(s: Massstift): Bildteil {
  return [
    s.feld(0.5, 7.5, 0, 18.5, PUTZ),
    s.feld(6.4, 7.5, 0, 18.5, "#00000018", false),
    zeichneEckquaderpaar(s, 0.5, 7.5, 0, 18.5, OCKER, { kurz: 0.45, lang: 0.9, lage: 0.6 }),
    je([5.8, 9.2, 12.3, 15.2], (y) => s.kasten(0.5, y, 7, 0.28, OCKER, false)),
    zeichneMauerblock(s, 0.5, 7.5, 0.6, "#a39a8a"),
    s.spitz(2.15, 0, 3.7, 4.9, "#a89a82", true),
    s.spitz(2.45, 0, 3.1, 4.5, "#241a12"),
  ];
}

function laube(s: Massstift, licht: string): Bildteil {
  // The window has to follow the timber lines: reaching from 2.8 to 5.2 it covers part of the
  // posts at 3.3 and 4.7 and of the rail at 7.2.
  return [
    s.feld(1.9, 6.1, 5.9, 6.25, FARBE.holzDunkel),
    s.feld(2, 6, 6.25, 8.15, "#7a5a3a"),
    s.fein > 0 && s.striche([...senkrechte([2.5, 3.3, 4.7, 5.5], 6.25, 8.15), [2, 7.2, 6, 7.2]], "#4a3522", 0.1),
    s.feld(2.8, 5.2, 6.8, 7.9, licht, s.fein > 0),
    alsDach(s.eck(trapez(4, 4.7, 4.2, 8.1, 8.9), "#8a4a34")),
  ];
}

/**
 * The pairs mirror each other about x = 4: the statues stand 1.45 to either side, and the windows,
 * placed by their left edges, cover 2 to 2.8 and 5.2 to 6.
 */
function wappenUndUhr(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(1.8, 6.2, 9.6, 12.1, "#d8cbb0"),
    s.pfad(schildumriss(4, 9.8, 1.4, 2), "#f3efe6"),
    s.fein > 0 && s.linie(BASELSTAB, "#b03a2e", 0.14),
    je([2.55, 5.45], (x) => zeichneStatue(s, x, 9.8, 2, "#9a6a4a")),
    je([2, 5.2], (x) => zeichneRechteckfenster(s, x, 12.8, 0.8, 1.6, licht, OCKER, { bank: false })),
    s.feld(1.8, 6.2, 15.6, 18.2, OCKER),
    uhr(s, 4, 16.9, 1.05, { blatt: "#f2ede0", zeiger: "#2e2119", rahmen: MESSING }),
  ];
}

function zeichnePyramidendachLagen(
  s: Massstift,
  x0: number,
  x1: number,
  mitte: number,
  halb: number,
  y0: number,
  y1: number,
): string {
  if (s.fein === 0) return "";
  // The limits repeat the widths of the trapezoid in dach. With x0 = 0.5, x1 = 7.5, mitte = 4 and
  // halb = 0.8 the span shrinks from -0.1 to 8.1 at the foot to 3.2 to 4.8 at the top.
  const spanne = trapezspanne(y0, x0 - 0.6, x1 + 0.6, y1, mitte - halb, mitte + halb);
  const lagen = schritte(y0 + 0.5, y1 - 0.2, s.fein === 2 ? 0.5 : 1.2).flatMap((y) => waagrechte([y], ...spanne(y)));
  return s.striche(lagen, "#00000030", 0.05);
}

function dach(s: Massstift): Bildteil {
  return [
    s.feld(0.4, 7.6, 18.05, 18.5, "#8a7a62"),
    alsDach(s.eck(trapez(4, 8.2, 1.6, 18.2, 24.2), ZIEGEL)),
    s.eck(ecken([4, 18.2], [8.1, 18.2], [4.8, 24.2], [4.2, 24.2]), "#0000001f", false),
    zeichnePyramidendachLagen(s, 0.5, 7.5, 4, 0.8, 18.5, 24.2),
  ];
}

function glockentuermchen(s: Massstift): Bildteil {
  return [
    s.feld(3.1, 4.9, 24.2, 24.45, FARBE.holzDunkel),
    s.feld(3.2, 4.8, 24.45, 26.15, "#2e2620", s.fein > 0),
    je([3.2, 3.94, 4.67], (x) => s.kasten(x, 24.45, 0.13, 1.7, FARBE.holzDunkel, false)),
    s.fein > 0 && zeichneGlocke(s, 4, 24.8, 0.95, MESSING),
    s.feld(3.1, 4.9, 26.15, 26.4, FARBE.holzDunkel),
    zeichneTurmhelm(s, 3, 5, 26.4, 3.2, ZIEGEL, { art: null }),
    zeichneTurmknauf(s, 4, 29.6, 0.14, FARBE.gold, 0.35),
  ];
}

/**
 * Order is back to front: the strip in dach begins at 18.05 and overlaps the clock panel, which
 * ends at 18.2. The bell turret then stands on the flat roof top at 24.2.
 */
export const zeichneObertor: Zeichnung = (s, licht) =>
  reihe(turm(s), laube(s, licht), wappenUndUhr(s, licht), dach(s), glockentuermchen(s));

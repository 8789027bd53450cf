// Die Saarbrücker Ludwigskirche von Süden, in rotem und gelbem Sandstein gebändert.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachdeckung } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, kappenweg, trapez, weg } from "../../zeichnen/stift/weg.ts";
import { bogenloch } from "../bausteine/bauglieder.ts";
import { zeichneSandsteinfugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { giebelfeld, lochreihe } from "./bauteile.ts";

const ROT = "#cd9f84";
const GELB = "#ddbd93";
const SCHIEFER = "#4f565e";
const FIGUREN = "#c7a368";
const SCHATTEN = "#00000022";
/**
 * Middle of the 38.5 wide front. The south arm, its gable and both roof trapezes are centred on
 * it, so moving it alone would tear them from the parts with fixed coordinates.
 */
const ACHSE = 19.25;

/**
 * Lays yellow courses over a wall that the caller has already painted red; in the coarsest detail
 * the wall stays plain. Bands are 0.9 high with 0.9 of red between them. Math.min trims the last
 * one: from 16.2 to 28.6 it starts at 27.9 and would reach 28.8, beyond the wall.
 */
function zeichneSandsteinbaender(s: Massstift, x0: number, x1: number, y0: number, y1: number): Bildteil {
  return (
    s.fein > 0 && [
      je(schritte(y0 + 0.9, y1 - 0.2, 1.8), (y) => s.feld(x0, x1, y, Math.min(y1, y + 0.9), GELB, false)),
      zeichneSandsteinfugen(s, x0, x1, y0, y1),
    ]
  );
}

const standbild = (s: Massstift, x: number, y: number) =>
  s.kasten(x - 0.45, y, 0.9, 0.6, ROT) + zeichneStatue(s, x, y + 0.6, 2.3, FIGUREN);
const ochsenauge = (s: Massstift, x: number, y: number, glas: string) =>
  s.kreis(x, y, 1.05, GELB) + s.kreis(x, y, 0.75, glas, s.fein > 0);

/**
 * The parapet takes 1.4 and its coping 0.3, which is why the figures stand at y + 1.7. The entries
 * of pfosten are the figures' axes.
 */
function zeichneStatuenbalustrade(s: Massstift, x0: number, x1: number, y: number, pfosten: number[]): Bildteil {
  return [
    s.feld(x0, x1, y, y + 1.4, ROT),
    lochreihe(s, schritte(x0 + 0.4, x1 - 0.3, 0.55), y + 0.25, 0.22, 0.9, "#00000030"),
    s.feld(x0 - 0.1, x1 + 0.1, y + 1.4, y + 1.7, GELB),
    je(pfosten, (x) => standbild(s, x, y + 1.7)),
  ];
}

/**
 * Here x is the axis, whereas the arched window expects its left edge, hence the shift by half of
 * 2.2. Stacked upwards come the small roundel, the window from 2.2 to 10.6 and the round eye from
 * 11.55 to 13.65.
 */
function zeichneLudwigsfenster(s: Massstift, x: number, glas: string): Bildteil {
  return [
    zeichneRundbogenfenster(s, x - 1.1, 2.2, 2.2, 8.4, glas, GELB),
    ochsenauge(s, x, 12.6, glas),
    s.kreis(x, 1.1, 0.55, GELB),
    s.kreis(x, 1.1, 0.35, FARBE.loch, false),
  ];
}

/**
 * The lower slope narrows to 35.9 at 21.2, and the upper one must begin with the same width and
 * height or the roof line breaks.
 */
function mansarde(s: Massstift, licht: string): Bildteil {
  return [
    alsDach(s.eck(trapez(ACHSE, 39.1, 35.9, 15.6, 21.2), SCHIEFER)),
    alsDach(s.eck(trapez(ACHSE, 35.9, 27.5, 21.2, 23.6), "#5a6169")),
    s.fein > 0 && zeichneDachdeckung(s, 15.6, -0.3, 38.8, 21.2, 1.3, 37.2, "schiefer", { farbe: "#00000026" }),
    [30.5, 35].map((x) => [
      s.kasten(x - 0.8, 17.6, 1.6, 2.2, "#e6dccb"),
      s.kasten(x - 0.5, 17.8, 1, 1.4, licht, false),
      alsDach(s.eck(dreieck(x - 1, x + 1, 19.8, 1), SCHIEFER)),
    ]),
  ];
}

function turm(s: Massstift): Bildteil {
  // Narrower than the shaft below by 0.5 on either side but on the same axis, 5.4. It is placed
  // last in the tower so that its foot stands in front of the curved yellow cap.
  const obergeschoss = [
    s.feld(2.8, 8, 29.1, 37.7, ROT),
    zeichneSandsteinbaender(s, 2.8, 8, 29.5, 37.7),
    s.feld(6.7, 8, 29.1, 37.7, SCHATTEN, false),
    bogenloch(s, 4.4, 31.5, 2, 4.8),
    zeichneGesims(s, 2.8, 8, 37.7, 0.5, GELB, { vor: 0.3 }),
    s.feld(2.8, 8, 38.2, 39.3, ROT),
    lochreihe(s, schritte(3.1, 7.8, 0.5), 38.4, 0.2, 0.7, "#00000030"),
    je([3.1, 5.4, 7.7], (x) => zeichneTurmknauf(s, x, 39.3, 0.32, GELB, 0.5)),
  ];
  return [
    s.feld(2.3, 8.5, 15.6, 28.6, ROT),
    zeichneSandsteinbaender(s, 2.3, 8.5, 16.2, 28.6),
    s.feld(6.9, 8.5, 15.6, 28.6, SCHATTEN, false),
    uhr(s, 5.4, 22, 1.3),
    bogenloch(s, 4.5, 24.2, 1.8, 3.4),
    s.pfad(kappenweg(1.8, 9, 28.6, 1.6), GELB),
    obergeschoss,
  ];
}

/**
 * Spans the whole front, yet has no windows in the middle, because the south arm is painted over
 * 10.75 to 27.75. Windows and pilasters mirror each other about the axis: 2.8 pairs with 35.7, and
 * the pilaster at 0 with the one at 37.7, its width of 0.8 included.
 */
function querarm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(0, 38.5, 0, 15.6, ROT),
    zeichneSandsteinbaender(s, 0, 38.5, 0.6, 15.6),
    [2.8, 7.9, 30.6, 35.7].map((x) => zeichneLudwigsfenster(s, x, licht)),
    je([0, 4.95, 10.35, 27.35, 32.75, 37.7], (x) => s.kasten(x, 0, 0.8, 15.6, GELB)),
    s.feld(34.6, 38.5, 0, 15.6, SCHATTEN, false),
  ];
}

function suedarm(s: Massstift, licht: string): Bildteil {
  // An oval of two cubic curves around the point 8.6 above ground on the axis. The value a is the
  // true half width, but b is not the half height: a curve reaches three quarters of the way to
  // its control points, so b = 2.1 gives 0.75 * 1.1 * 2.1, about 1.73.
  const oval = (a: number, b: number) => {
    const bei = (u: number, v: number): Punkt => [ACHSE + u * a, 8.6 + 1.1 * v * b];
    return weg`M${bei(-1, 0)} C${bei(-1, 1)} ${bei(1, 1)} ${bei(1, 0)} C${bei(1, -1)} ${bei(-1, -1)} ${bei(-1, 0)} Z`;
  };
  // The dark strip from 27.75 to 28.65 lies outside the arm, on the wall of the transept, and
  // makes the arm appear to project.
  return [
    s.feld(10.75, 27.75, 0, 15.9, ROT),
    zeichneSandsteinbaender(s, 10.75, 27.75, 0.6, 15.6),
    [13.35, 25.15].map((x) => zeichneLudwigsfenster(s, x, licht)),
    je([11.25, 15.75, 22.75, 27.25], (x) => s.kasten(x - 0.45, 0, 0.9, 15.6, GELB)),
    zeichnePortal(s, ACHSE, 0, 2.4, 4.6, { art: "rund", stufen: 2, stein: GELB }),
    s.pfad(oval(1.6, 2.1), GELB),
    s.pfad(oval(1.15, 1.6), "#9aab64", false),
    s.kreis(ACHSE, 10.9, 0.45, FARBE.gold, s.fein > 0),
    s.feld(27.75, 28.65, 0, 15.6, "#0000001e", false),
    ochsenauge(s, ACHSE, 12.8, licht),
  ];
}

/**
 * Crosses both arms and therefore follows them. The balustrades stop where the south arm begins
 * and its gable takes over; their figures are mirrored, 0.4 with 38.1 and 5.35 with 33.15.
 */
function bekroenung(s: Massstift): Bildteil {
  return [
    zeichneGesims(s, 0, 38.5, 15.6, 0.6, GELB, { vor: 0.35 }),
    zeichneStatuenbalustrade(s, 0, 10.75, 16.2, [0.4, 5.35]),
    zeichneStatuenbalustrade(s, 27.75, 38.5, 16.2, [33.15, 38.1]),
    giebelfeld(s, 10.55, 27.95, 16.2, 20.8, ROT),
    s.eck(ecken([10.25, 16.2], [ACHSE, 21.2], [28.25, 16.2], [28.25, 15.8], [ACHSE, 20.7], [10.25, 15.8]), GELB),
    s.kreis(ACHSE, 17.9, 1.1, FARBE.gold, s.fein > 0),
    je([10.75, 27.75], (x) => standbild(s, x, 16.2)),
    zeichneStatue(s, ACHSE, 21, 2.4, FIGUREN),
  ];
}

/**
 * Roof and tower come first, so that the walls and the crowning parts stand in front of them. The
 * plinth runs across both arms and is painted last to cover the feet of the pilasters.
 */
export const zeichneLudwigskirche: Zeichnung = (s, licht) =>
  reihe(
    mansarde(s, licht),
    turm(s),
    querarm(s, licht),
    suedarm(s, licht),
    bekroenung(s),
    zeichneMauerblock(s, 0, 38.5, 0.7, "#a97d63"),
  );

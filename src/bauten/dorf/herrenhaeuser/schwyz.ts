/*
 * Draws a tall gabled manor house with flame-painted shutters, a coat of arms over the door and an
 * optional sundial. In its grander form it also gets side roofs with turrets and a columned porch,
 * and the arms move up to make room. Chimney and side roofs are painted before the gable wall,
 * which hides their inner ends; the main roof edge closes the list. The slope of the gable is
 * computed once and reused to fit the side roofs to it.
 */
import { raster } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL, DORF_GOLD, DORF_KONTUR } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { zeichneGiebelwand } from "../../../zeichnen/elemente/dorf/dorfwand.ts";
import { BEIDSEITS, reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { feldgrenzen, je } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../../zeichnen/stift/typen.ts";
import { dreieck, linienzug } from "../../../zeichnen/stift/weg.ts";
import { kamin, zeichneDorfgiebeldach } from "../daecher.ts";
import { SCHALLLOCH } from "../farben.ts";
import { eckverband, fensterzeile, rundportal, wappenschild, weissesKreuz, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 15;
const MITTE = W / 2;
const TRAUFE = 10.4;
const FIRST = 22;
/**
 * Rise per unit of width, 11.6 / 7.5 or about 1.55. It follows the eaves and ridge heights, so the
 * side roofs adapt when those change.
 */
const STEIGUNG = (FIRST - TRAUFE) / MITTE;

/** Grund und Flamme der Läden. */
const FLAMMUNGEN = [
  ["#8a3a2a", "#e6dccb"],
  ["#4f6a4a", "#e6dccb"],
  ["#8a3a2a", "#d8b870"],
];

function zwillingsfenster(
  s: Dorfstift,
  x: number,
  y: number,
  w: number,
  h: number,
  stein: string,
  [grund, flamme]: string[],
): string {
  // Maps shares of the window to drawing units: u 0 to 1 is the opening, and values outside it
  // reach the shutters.
  const p = (u: number, v: number): Punkt => [x + u * w, y + v * h];
  // Two chevrons per shutter, starting at 0.1 and 0.45 of the height, with the tip turned towards
  // the window. Swapping in 1.45 and 1.11 mirrors them for the right side.
  const winkel = (aussen: number, innen: number) =>
    [0.1, 0.45].flatMap((v) => linienzug([p(aussen, v), p(innen, v + 0.2), p(aussen, v + 0.4)]));
  // The stone frame comes after the shutters and covers their inner edges: at w = 2 the left
  // shutter ends 0.06 from the opening, while the frame reaches out 0.2.
  return reihe(
    je([-0.45, 1.03], (u) => s.kasten(...p(u, 0), 0.42 * w, h, grund)),
    s.striche([...winkel(-0.42, -0.08), ...winkel(1.45, 1.11)], flamme, 1.3),
    s.kasten(x - 0.2, y - 0.2, w + 0.4, h + 0.4, stein),
    s.kasten(x, y, w, h, s.licht),
    s.kasten(x + w / 2 - 0.1, y, 0.2, h, stein, false),
    s.strich(...p(0, 0.62), ...p(1, 0.62), DORF_KONTUR, 0.7),
  );
}

function querdachMitTuermchen(s: Dorfstift, seite: number, putz: string, dach: string, helm: string): string {
  // Measures inwards from the outer wall, so one set of numbers serves both sides: 0.975 becomes
  // 0.975 for seite -1 and 14.025 for seite 1.
  const p = (vonAussen: number, y: number): Punkt => [MITTE + seite * (MITTE - vonAussen), y];
  // Inverse of the gable slope: how far in from the outer wall the slope reaches height y. For
  // 15.6 that is about 3.36.
  const ort = (y: number) => (y - TRAUFE) / STEIGUNG;
  const [x] = p(0.065 * W, 0);
  // The roof starts 0.9 outside the wall, on the extended gable slope, and runs 0.3 past it
  // further up; the gable wall, drawn later, covers that overlap. The two course lines stop
  // exactly at the slope.
  return reihe(
    s.eck([p(-0.9, TRAUFE - 0.9 * STEIGUNG), p(-0.9, 15.6), p(ort(15.6) + 0.3, 15.6), p(ort(15.6) + 0.3, 15.2)], dach),
    je([14, 12.4], (y) => s.strich(...p(-0.75, y), ...p(ort(y), y), "#00000030", 0.8)),
    s.kasten(x - 0.6, 15.4, 1.2, 1.9, putz),
    s.kasten(x - 0.2, 16.1, 0.4, 0.8, SCHALLLOCH),
    s.eck(dreieck(x - 0.75, x + 0.75, 17.3, 2.7), helm),
    s.kreis(x, 20.15, 0.16, DORF_GOLD),
  );
}

function saeulenvorhalle(s: Dorfstift, stein: string, dach: string): string {
  // Each part stands on the one before: 0.25, 0.45, 2.8, 3 and 3.45, with the pediment peaking at
  // 4.5. The columns, 0.4 wide, lie symmetrically around MITTE.
  return reihe(
    s.kasten(MITTE - 2.2, 0, 4.4, 0.25, stein),
    [MITTE - 2, MITTE + 1.6].map((x) => [
      s.kasten(x - 0.05, 0.25, 0.5, 0.2, stein),
      s.kasten(x, 0.45, 0.4, 2.35, "#e4ded2"),
      s.kasten(x - 0.08, 2.8, 0.56, 0.2, stein),
    ]),
    s.kasten(MITTE - 2.3, 3, 4.6, 0.45, stein),
    s.eck(dreieck(MITTE - 2.55, MITTE + 2.55, 3.45, 1.05), dach),
  );
}

function wappen(s: Dorfstift, y: number, geteilt: boolean): string {
  // The divided form paints the upper part of the shield, from y + 0.55 to its top at y + 1.1;
  // otherwise a cross is set there.
  return reihe(
    wappenschild(s, MITTE, 1, y - 0.15, y + 0.4, y + 1.1, "#a8322a"),
    geteilt
      ? s.kasten(MITTE - 0.5, y + 0.55, 1, 0.55, "#e8d8a8", false)
      : weissesKreuz(s, MITTE - 0.24, y + 0.835, 0.24, 0.07),
  );
}

function sonnenuhr(s: Dorfstift, x: number, y: number): string {
  // The angles stay clear of the horizontal, and the y term is subtracted, so the lines fan
  // downwards. The longest drops 1.3 and remains on the plate, which reaches 1.6 below the centre.
  const stunden = feldgrenzen(0.1 * Math.PI, 0.9 * Math.PI, 6).map(
    (winkel): Linie => [x, y, x + 0.7 * Math.cos(winkel), y - 1.3 * Math.sin(winkel)],
  );
  return (
    s.kasten(x - 0.8, y - 1.6, 1.6, 1.9, "#e2d6b8") +
    s.striche(stunden, "#6a5a48", 0.6) +
    s.strich(x, y, x + 0.15, y - 0.5, DORF_DUNKEL, 1.2)
  );
}

export const zeichneSchwyzerHerrenhaus = dorfzeichner("schwyzer-herrenhaus", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#efebe2", "#ebe5d8", "#f0ece4"]);
  const stein = waehleAus(zufall, ["#9a9a94", "#a39e92", "#8e9290"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#7d4332", "#6f6259"]);
  const flammung = waehleAus(zufall, FLAMMUNGEN);
  const krueppel = zufall() < 0.6 ? 0.16 : 0;
  const mitSonnenuhr = zufall() < 0.5;
  const geteilt = zufall() >= 2 / 3;
  const stattlich = zufall() < 0.7;
  // Drawn even when no turret is shown, so the number of draws does not depend on stattlich.
  const helm = waehleAus(zufall, ["#5a5f62", "#6e9280", dach]);
  const gerahmt = { rahmen: stein };
  // The arms need the height given here: 4.9 keeps the shield's tip at 4.75 above the porch, 3.9
  // puts it at 3.75 above the bare portal. krueppel goes to wall and roof alike, so their clipped
  // tips match.
  return reihe(
    kamin(s, MITTE - 0.3, 20.4, 22.9),
    stattlich && je(BEIDSEITS, (seite) => querdachMitTuermchen(s, seite, putz, dach, helm)),
    zeichneGiebelwand(s, 0, W, 0, TRAUFE, FIRST, putz, krueppel),
    s.band(0, 0.8, stein),
    eckverband(s, 0.8, TRAUFE, 0.7, 0.8, stein),
    raster(s.bei(0.1, 0.62), [4.6, 7.8], (x, y) => zwillingsfenster(s, x, y, 2, 1.6, stein, flammung)),
    zwillingsfenster(s, 0.1 * W, 1.5, 2, 1.5, stein, flammung),
    zeichneDorffenster(s, 0.7 * W, 1.5, 0.9, 1.3, gerahmt),
    rundportal(s, MITTE, 2, 3.1, 0.3, stein, "#5a3e2a", 2.1),
    stattlich && saeulenvorhalle(s, stein, dach),
    wappen(s, stattlich ? 4.9 : 3.9, geteilt),
    s.band(10.25, 0.3, stein),
    je(s.bei(0.18, 0.56), (x) => zwillingsfenster(s, x, 11.4, 1.8, 1.4, stein, flammung)),
    fensterzeile(s, s.bei(0.3, 0.64), 14.8, 0.9, 1.2, gerahmt),
    zeichneDorffenster(s, MITTE - 0.35, 17.6, 0.7, 0.9, gerahmt),
    mitSonnenuhr && sonnenuhr(s, 0.47 * W, 9.5),
    zeichneDorfgiebeldach(s, TRAUFE, FIRST, dach, { ueber: 0.75, dicke: 0.55, krueppel }),
  );
});

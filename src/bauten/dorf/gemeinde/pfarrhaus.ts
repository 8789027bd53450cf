/*
 * Draws a parsonage with a symmetric facade, one of three roof forms, dormers, chimneys and a
 * garden wall in front. The roof forms share one shape: zeichne draws the surface and its course
 * lines, and first tells the drawer where the ridge lies so that the chimneys fit. The random
 * choices come before the drawing and are made in all variants. Facade, roof, dormers, chimneys
 * and garden wall then follow from back to front.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { DORF_DUNKEL, DORF_SCHATTEN } from "../../../zeichnen/elemente/dorf/dorffarben.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { dachlagen, kamin } from "../daecher.ts";
import { TUERHOLZ } from "../farben.ts";
import { eckverband, fensterachsen, fensterzeile, zeichneDorffenster } from "../fassade.ts";
import { type Dorfstift, dorfzeichner } from "../stift.ts";

const W = 15;
const MITTE = W / 2;
const DACHRAND = 1.045 * W;
const GRAT = "#00000040";

/**
 * Callers give only the right half, from the eaves upwards; gespiegelt adds the left half about
 * MITTE. The first corner at the eaves is shared by the three forms.
 */
const dachflaeche = (s: Dorfstift, farbe: string, ...rechts: Punkt[]) =>
  s.eck(gespiegelt([[DACHRAND, 6.8], ...rechts], MITTE), farbe);

const KRUEPPELWALM = {
  first: 15.4,
  // The widths for dachlagen are twice the distance of the corners from MITTE: 1.09 * W = 16.35 up
  // to 12.8, then 12.55 at the ridge, because each side draws in by 1.9. Surface and widths must
  // be changed together.
  zeichne: (s: Dorfstift, farbe: string) => [
    dachflaeche(s, farbe, [DACHRAND, 12.8], [DACHRAND - 1.9, 15.4]),
    dachlagen(s, MITTE, 1.09 * W, 1.09 * W, 6.8, 12.8, 0.7),
    dachlagen(s, MITTE, 1.09 * W, 1.09 * W - 3.8, 12.8, 15.4, 0.7),
    s.striche(senkrechte([W - DACHRAND, DACHRAND], 6.8, 12.8), GRAT, 1),
  ],
};

const WALM = {
  first: 14.6,
  // The short stretch between 6.8 and 8 flares out to the eaves and gets no course lines. The top
  // width 0.44 * W follows from the corner at 0.72 * W.
  zeichne: (s: Dorfstift, farbe: string) => [
    dachflaeche(s, farbe, [W, 8], [0.72 * W, 14.6]),
    dachlagen(s, MITTE, W, 0.44 * W, 8, 14.6, 0.7),
  ],
};

const MANSARDE = {
  first: 13.4,
  zeichne: (s: Dorfstift, farbe: string) => [
    dachflaeche(s, farbe, [W, 7.7], [0.97 * W, 10.8]),
    dachlagen(s, MITTE, W, 0.94 * W, 7.7, 10.8, 0.6),
    s.eck(trapez(MITTE, 0.96 * W, 0.64 * W, 10.8, 13.4), farbe),
    s.strich(0.02 * W, 10.8, 0.98 * W, 10.8, GRAT, 1),
  ],
};

function gartenmauer(s: Dorfstift, stein: string, mitTor: boolean): string {
  // Both walls are 10.1 long: the left ends at MITTE - 1.3, the right begins at MITTE + 1.3,
  // leaving room for the gate piers.
  const laenge = 0.76 * W - 1.3;
  // k runs from 1 to 7, since 0 and 8 would fall on the piers. The sine gives an arched top: 1.5
  // at the middle bar, about 1.31 at the outer ones.
  const staebe = achsen(1, 1, 7).flatMap((k) =>
    senkrechte([MITTE - 0.7 + 0.175 * k], 0, 1.2 + 0.3 * Math.sin((k / 8) * Math.PI)),
  );
  return reihe(
    [-0.26 * W, MITTE + 1.3].map((x) => [
      s.kasten(x, 0, laenge, 1.1, "#d9d0bc"),
      s.kasten(x, 1.1, laenge, 0.15, stein),
    ]),
    mitTor && s.striche([...staebe, [MITTE - 0.7, 1, MITTE + 0.7, 1]], DORF_DUNKEL, 0.8),
    [MITTE - 1, MITTE + 1].map((x) => [
      s.kasten(x - 0.3, 0, 0.6, 1.8, stein),
      s.kasten(x - 0.35, 1.8, 0.7, 0.15, stein),
      s.kreis(x, 2.2, 0.25, stein),
    ]),
  );
}

export const zeichnePfarrhaus = dorfzeichner("pfarrhaus", W, (s, zufall) => {
  const putz = waehleAus(zufall, ["#ebe3d0", "#e8dcc0", "#efe9dd", "#e3d8c4"]);
  const stein = waehleAus(zufall, ["#a9a58b", "#b8ad8e"]);
  const dach = waehleAus(zufall, ["#8e4a34", "#7d4332", "#96533a"]);
  const fassung = { rahmen: stein, laden: waehleAus(zufall, ["#5f7458", "#6d7a70", "#8a5a3a", "#4f6a6a"]) };
  // Must stay odd. The filter below drops the middle ground floor window, index 2 of 5 or 3 of 7,
  // to make room for the door.
  const achszahl = waehleAus(zufall, [5, 5, 7]);
  const form = waehleAus(zufall, [KRUEPPELWALM, KRUEPPELWALM, KRUEPPELWALM, WALM, MANSARDE]);
  const mitTor = zufall() < 0.75;
  const kanten = fensterachsen(s, 0.1, achszahl, 1);
  const lukarnen = achszahl === 7 ? s.bei(0.3, 0.5, 0.7) : s.bei(0.35, 0.65);
  return reihe(
    s.band(0, 7.2, putz),
    s.band(0, 0.8, stein),
    s.band(3.6, 0.15, stein),
    eckverband(s, 0.8, 7.2, 0.5, 0.6, stein),
    fensterzeile(
      s,
      kanten.filter((_, i) => 2 * i + 1 !== achszahl),
      1.6,
      1,
      1.75,
      fassung,
    ),
    fensterzeile(s, kanten, 4.5, 1, 1.75, fassung),
    s.kasten(MITTE - 0.75, 0.8, 1.5, 2.55, stein),
    s.kasten(MITTE - 0.6, 0.8, 1.2, 2.3, TUERHOLZ),
    s.kasten(MITTE - 0.6, 2.6, 1.2, 0.4, s.licht),
    s.kasten(-0.15, 6.9, W + 0.3, 0.3, stein),
    s.kasten(0, 6.3, W, 0.6, DORF_SCHATTEN, false),
    form.zeichne(s, dach),
    lukarnen.map((x) => [
      s.kasten(x - 0.7, 9, 1.4, 1.5, putz),
      zeichneDorffenster(s, x - 0.4, 9.2, 0.8, 1),
      s.eck(dreieck(x - 0.95, x + 0.95, 10.4, 1), dach),
    ]),
    je(s.bei(0.24, 0.72), (x) => kamin(s, x, form.first - 1.5, form.first + 1, 0.55)),
    gartenmauer(s, stein, mitTor),
  );
});

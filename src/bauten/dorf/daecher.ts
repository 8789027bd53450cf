/*
 * Builds the roof parts of village buildings as drawing strings, with heights growing upwards from
 * the ground. Eaves-side roofs, tile courses and chimneys only convert their lengths with
 * metermassFuer and pass them on with s.einheit to the shared drawing functions. The gable roof,
 * the stone slabs and the spire draw directly with the pen s in the building's own measures. The
 * gable roof borrows the tile courses for its half hip. Nothing is stored between calls, so the
 * caller's order alone decides which part covers which.
 */
import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachlagen, zeichneDorfdach, zeichneDorfkamin } from "../../zeichnen/elemente/dorf/dorfdach.ts";
import { DORF_DUNKEL, DORF_SCHATTEN } from "../../zeichnen/elemente/dorf/dorffarben.ts";
import { metermassFuer } from "../../zeichnen/elemente/dorf/dorfwand.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { gespiegelt, senkrechte } from "../../zeichnen/stift/weg.ts";
import type { Dorfstift } from "./stift.ts";

interface Traufdach {
  ueber: number;
  brett: number;
  walm?: number;
  lagen?: number;
  x0?: number;
  x1?: number;
}

/** Ein Dach von der Traufseite. */
export function traufdach(s: Dorfstift, traufe: number, first: number, farbe: string, art: Traufdach): string {
  const { ueber, brett, walm = 0, lagen = 0, x0 = 0, x1 = s.W } = art;
  const m = metermassFuer(s.W);
  return zeichneDorfdach(s.einheit, m(x0), m(x1), m(traufe), m(first), m(ueber), m(brett), farbe, m(walm), m(lagen));
}

/** Ziegellagen über ein Trapez um `mitte`, mit den ganzen Breiten unten und oben. */
export function dachlagen(
  s: Dorfstift,
  mitte: number,
  unten: number,
  oben: number,
  y0: number,
  y1: number,
  abstand: number,
): string {
  const m = metermassFuer(s.W);
  return zeichneDachlagen(
    s.einheit,
    m(mitte - unten / 2),
    m(mitte + unten / 2),
    m(y0),
    m(mitte - oben / 2),
    m(mitte + oben / 2),
    m(y1),
    m(abstand),
  );
}

/**
 * Both inns pass MITTE - 0.3 for x, half the default width left of the middle. Without farbe,
 * undefined is passed on and zeichneDorfkamin settles the colour.
 */
export function kamin(s: Dorfstift, x: number, fuss: number, oben: number, breite = 0.6, farbe?: string): string {
  const m = metermassFuer(s.W);
  return zeichneDorfkamin(s.einheit, m(x), m(fuss), m(oben), m(breite), farbe);
}

interface Giebeldach {
  ueber: number;
  dicke: number;
  krueppel?: number;
  x0?: number;
  x1?: number;
}

/** Ein Dach von der Giebelseite; `krueppel` ist der Anteil der Giebelhöhe unter dem Krüppelwalm. */
export function zeichneDorfgiebeldach(
  s: Dorfstift,
  traufe: number,
  first: number,
  farbe: string,
  art: Giebeldach,
): string {
  const { ueber, dicke, krueppel = 0, x0 = 0, x1 = s.W } = art;
  const [mitte, halb] = [(x0 + x1) / 2, (x1 - x0) / 2];
  // The overhang continues the roof slope past the wall, so its end lies below the eaves. With
  // traufe 9.3, first 19.04, halb 8.5 and ueber 1.7 it drops 1.948, to 7.352. x0 and x1 must
  // differ, as halb is the divisor.
  const ende = traufe - (ueber * (first - traufe)) / halb;
  // With krueppel 0 the hip foot falls on the ridge and its half width is 0, so the verge runs up
  // to a point. With 0.28 and the numbers above, the foot is at 16.31 and the half width 2.38.
  const [walmfuss, walmhalb] = [first - krueppel * (first - traufe), krueppel * halb];
  const schatten = ecken([mitte, first - 0.8 * dicke], [x1, traufe - 0.8 * dicke], [x1, traufe], [mitte, first]);
  const ortgang = ecken(
    [mitte + walmhalb, walmfuss],
    [x1 + ueber, ende],
    [x1 + ueber, ende + dicke],
    [mitte, first + dicke],
  );
  // Only right halves are listed above; mirroring around mitte completes them. The hip comes last
  // so that its courses and two edge lines lie over the verge.
  return reihe(
    s.eck(gespiegelt(schatten, mitte), DORF_SCHATTEN, false),
    s.eck(gespiegelt(ortgang, mitte), farbe),
    krueppel > 0 && [
      dachlagen(s, mitte, 2 * walmhalb, 0, walmfuss, first + 0.6 * dicke, (first - walmfuss) / 3.2),
      je([mitte - walmhalb, mitte + walmhalb], (x) =>
        s.strich(x, walmfuss, mitte, first + 0.7 * dicke, "#00000038", 0.8),
      ),
    ],
  );
}

interface Plattenlagen {
  lage: number;
  platte: number;
  ueber: number /** Streut den Versatz der Stoßfugen. */;
  streu: number;
  versatz: number;
}

/** Die Lagen und versetzten Stoßfugen eines Steinplattendachs. */
export function steinplatten(
  s: Dorfstift,
  traufe: number,
  first: number,
  { lage, platte, ueber, streu, versatz }: Plattenlagen,
): string {
  const fuge = "#4f4b46";
  return je(schritte(traufe, first - 0.2, lage), (y) => {
    // The remainder is the fractional part of streu * y / W, so the shift depends on the height
    // alone and a redraw gives the same joints. For streu 7, y 5 and W 20 it is 0.75, moving that
    // course by 0.75 * versatz. Starting at -0.03 * W puts the first joint a little outside the
    // wall.
    const stoesse = schritte(-0.03 * s.W + (((streu * y) / s.W) % 1) * versatz, s.W + ueber, platte);
    return (
      s.strich(-ueber, y, s.W + ueber, y, fuge, 0.9) +
      s.striche(senkrechte(stoesse, y, Math.min(first, y + lage - 0.05)), fuge, 0.5)
    );
  });
}

export function turmspitze(s: Dorfstift, x: number, fuss: number, oben: number): string {
  return s.strich(x, fuss, x, oben, DORF_DUNKEL, 1);
}

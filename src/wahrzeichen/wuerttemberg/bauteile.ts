// Was die schwäbischen Burgen und Kirchen gemeinsam haben.

import { ecken, raster, setzeVorlage } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { legeHelmSchuppen, zeichneMasswerkHelm, zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck, gespiegelt } from "../../zeichnen/stift/weg.ts";

export const ZIFFERBLATT = { blatt: "#2b3446" };
export const GRUENSPAN = "#5f8a74";
export const RAHMENWEISS = "#f4efe4";
/**
 * Fills the hill itself in most of the castle scenes, with WALDSCHATTEN handed to bewaldeHuegel on
 * top of it; the Esslingen vineyard passes this tone to bewaldeHuegel instead.
 */
export const WALDGRUND = "#3f5a36";
export const WALDSCHATTEN = "#344d2e";

/**
 * breite is the full width, not the radius. The roundness comes from translucent strips over one
 * flat body, so the body has to come first.
 */
export function zeichneRundturm(
  s: Massstift,
  mitte: number,
  breite: number,
  unten: number,
  oben: number,
  farbe: string,
  { hell = "#ffffff16" } = {},
): string {
  // von and bis are fractions of breite measured from the axis, -0.5 to 0.5. With mitte 101 and
  // breite 16, 0.36 to 0.5 becomes x 106.76 to 109.
  const streifen = (von: number, bis: number, ton: string) =>
    s.feld(mitte + von * breite, mitte + bis * breite, unten, oben, ton, false);
  return reihe(
    s.feld(mitte - breite / 2, mitte + breite / 2, unten, oben, farbe),
    s.fein === 0
      ? streifen(0.12, 0.5, "#00000022")
      : [
          streifen(-0.5, -0.38, hell),
          streifen(-0.1, 0.5, "#00000010"),
          streifen(0.18, 0.5, "#00000014"),
          streifen(0.36, 0.5, "#00000014"),
        ],
  );
}

/**
 * Half an outline in units of the finial's height. It starts and ends on x = 0 so that the
 * mirrored half joins without a step.
 */
const BLATTKRANZ = gespiegelt(ecken([0, 0.22], [0.2, 0.35], [0.1, 0.5], [0.16, 0.66], [0, 0.56]), 0);

/**
 * The tip lands at fuss + h. The stem starts 0.2 below fuss to overlap what carries it, and the
 * leaves cover the gap between stem and point: for h = 2.6 the stem ends 1.17 and the point starts
 * 1.43 above fuss.
 */
export function zeichneKreuzblume(s: Massstift, mitte: number, fuss: number, h: number, farbe: string): string {
  return reihe(
    s.kasten(mitte - 0.08 * h, fuss - 0.2, 0.16 * h, 0.45 * h, farbe),
    s.eck(setzeVorlage(BLATTKRANZ, mitte, fuss, h), farbe),
    s.eck(dreieck(mitte - 0.09 * h, mitte + 0.09 * h, fuss + 0.55 * h, 0.45 * h), farbe),
  );
}

/** Ein durchbrochener Steinhelm mit Krabben. */
export function steinhelm(
  s: Massstift,
  x: number,
  y: number,
  halb: number,
  h: number,
  stein: string,
  hell: string,
  schatten: number,
  krabben: number,
): Bildteil {
  // halb is half the width at the foot. The same four measures go to all three helpers, otherwise
  // scales and crockets would leave the helm.
  return [
    zeichneMasswerkHelm(s, x, y, halb, h, stein, legeHelmSchuppen(s, x, y, halb, h), { schatten }),
    zeichneKrabben(s, x, y, halb, h, hell, krabben),
  ];
}

/**
 * Takes axis and half width instead of two edges: mitte 88 and halb 0.9 span 87.1 to 88.9.
 */
export const kegeldach = (s: Massstift, mitte: number, halb: number, y: number, h: number, farbe: string) =>
  zeichneTurmhelm(s, mitte - halb, mitte + halb, y, h, farbe, { acht: false });

/** Gleiche Fenster ohne Sohlbank an jeder Kreuzung von `xs` und `ys`. */
export const fensterraster = (
  s: Massstift,
  xs: number[],
  ys: number[],
  w: number,
  h: number,
  licht: string,
  rahmen: string,
  laeden?: string,
) => raster(xs, ys, (x, y) => zeichneRechteckfenster(s, x, y, w, h, licht, rahmen, { bank: false, laeden }));

/*
 * Turns house coordinates in metres into SVG text in pixels. `suedhofzeichner` wraps a painting
 * function: for each house it builds a fresh stift with its own scale and direction, lets the
 * function paint with it, and puts the layers into one group. Since the mirroring sits in `X` and
 * in the few shapes that depend on direction, painters use the same coordinates for both
 * directions.
 */
import { fuegeSchichten, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { strichbreiteFuer } from "../../../zeichnen/stift/kern.ts";
import { formatiereZahl as zahl } from "../../../zeichnen/stift/svgtext.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Grundstift, Linie, Zufall } from "../../../zeichnen/stift/typen.ts";
import type { Weg } from "../../../zeichnen/stift/weg.ts";
import { SUEDHOF_UMRISS } from "./farben.ts";

/**
 * `x` and `y` are the lower left corner in unmirrored metres; the field extends upwards from
 * there.
 */
export type Feld = readonly [x: number, y: number, b: number, h: number];

/** Misst in Metern und kann das ganze Haus spiegeln; die Zeichner merken davon nichts. */
export interface Suedhofstift extends Omit<Grundstift, "pfad"> {
  /** Umrissbreite in Pixeln. */
  s: number;
  /** Breite in Metern. */
  W: number;
  /** Viele Linien als ein Pfad. */
  striche(linien: readonly Linie[], farbe: string, faktor?: number): string;
  /** Viele Rechtecke ohne Umriss als ein Pfad. */
  felder(liste: readonly Feld[], farbe: string): string;
  /** Ein Stichbogen, dessen Scheitel `k` über dem Kämpfer `y + h` liegt. */
  stich(x: number, y: number, b: number, h: number, k: number, farbe: string, umriss?: boolean): string;
  kurve(verlauf: Weg, farbe: string, faktor?: number): string;
}

function neuerSuedhofstift(
  x0: number,
  boden: number,
  breitePx: number,
  W: number,
  seitenverkehrt = false,
): Suedhofstift {
  // Pixels per metre. Lengths are multiplied by it, while stroke widths come from `s` and are
  // already pixels.
  const a = breitePx / W;
  const s = strichbreiteFuer(breitePx);
  // With `W` 6, `a` 20 and `x0` 0, the point `x` = 1 lands at 20, or at 100 when mirrored.
  const X = (x: number) => zahl(x0 + (seitenverkehrt ? W - x : x) * a);
  // SVG counts downwards, so heights are subtracted from the ground line.
  const Y = (y: number) => zahl(boden - y * a);
  const zug = (farbe: string, faktor: number) => `stroke="${farbe}" stroke-width="${zahl(s * faktor)}"`;
  const schluss = (farbe: string, umriss: boolean) =>
    `fill="${farbe}" ${umriss ? `${zug(SUEDHOF_UMRISS, 1)} stroke-linejoin="round"` : ""}/>`;
  // `woelbung` has to end with the x of the far side; the springing height is added here to
  // complete that curve command. The tag stays open until `schluss` closes it.
  const oeffnung = (x: number, y: number, kaempfer: number, woelbung: string) =>
    `<path d="M${X(x)} ${Y(y)}V${Y(kaempfer)}${woelbung} ${Y(kaempfer)}V${Y(y)}Z"`;

  return {
    X,
    Y,
    s,
    W,
    eck: (punkte, farbe, umriss = true) =>
      `<polygon points="${punkte.map(([x, y]) => `${X(x)},${Y(y)}`).join(" ")}" ${schluss(farbe, umriss)}`,
    kasten(x, y, b, h, farbe, umriss = true) {
      const masse = `width="${zahl(b * a)}" height="${zahl(h * a)}"`;
      // A rect needs its left edge, which in a mirrored house is the image of `x + b`, and its
      // top, which is `y + h`.
      return `<rect x="${X(seitenverkehrt ? x + b : x)}" y="${Y(y + h)}" ${masse} ${schluss(farbe, umriss)}`;
    },
    kreis: (x, y, r, farbe, umriss = true) =>
      `<circle cx="${X(x)}" cy="${Y(y)}" r="${zahl(r * a)}" ${schluss(farbe, umriss)}`,
    strich: (x1, y1, x2, y2, farbe, faktor = 1) =>
      `<line x1="${X(x1)}" y1="${Y(y1)}" x2="${X(x2)}" y2="${Y(y2)}" ${zug(farbe, faktor)}/>`,
    striche(linien, farbe, faktor = 1) {
      const d = je(linien, ([x1, y1, x2, y2]) => `M${X(x1)} ${Y(y1)}L${X(x2)} ${Y(y2)}`);
      // An empty `d` is returned as it is, so no path element without content is written.
      return d && `<path d="${d}" fill="none" ${zug(farbe, faktor)} stroke-linecap="round"/>`;
    },
    felder(liste, farbe) {
      // No swap is needed as in `kasten`: a mirrored field is just traced the other way round.
      const d = je(liste, ([x, y, b, h]) => `M${X(x)} ${Y(y)}H${X(x + b)}V${Y(y + h)}H${X(x)}Z`);
      return d && `<path d="${d}" fill="${farbe}"/>`;
    },
    bogen(x, y, b, h, farbe, umriss = false) {
      const r = zahl((b * a) / 2);
      // Mirroring reverses the direction of travel, so the sweep flag has to flip too, or the arch
      // would sag downwards.
      const rund = `A${r} ${r} 0 0 ${seitenverkehrt ? 0 : 1} ${X(x + b)}`;
      // `h` includes the round part. For `b` 1.1 and `h` 2.1 the arch springs at 1.55 and peaks at
      // 2.1, so `h` should not be less than `b / 2`.
      return `${oeffnung(x, y, y + h - b / 2, rund)} ${schluss(farbe, umriss)}`;
    },
    stich(x, y, b, h, k, farbe, umriss = false) {
      // A quadratic curve rises halfway to its control point, hence `2 * k` for a crown at `k`.
      const flach = `Q${X(x + b / 2)} ${Y(y + h + 2 * k)} ${X(x + b)}`;
      return `${oeffnung(x, y, y + h, flach)} ${schluss(farbe, umriss)}`;
    },
    kurve: (verlauf, farbe, faktor = 1) => `<path d="${verlauf(X, Y)}" fill="none" ${zug(farbe, faktor)}/>`,
  };
}

/** Der erste Zug aus dem Zufall entscheidet, ob das Haus gespiegelt steht. */
export function suedhofzeichner(
  klasse: string,
  W: number,
  male: (s: Suedhofstift, licht: string, zufall: Zufall) => Malschicht,
): Bauzeichner {
  return (x, boden, breitePx, licht, zufall) => {
    // This draw has to come before `male` runs, since the stift must know its direction before
    // anything is painted.
    const stift = neuerSuedhofstift(x, boden, breitePx, W, zufall() < 0.5);
    return `<g class="${klasse}">${fuegeSchichten(male(stift, licht, zufall))}</g>`;
  };
}

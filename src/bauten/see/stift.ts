/*
 * Turns shapes measured in metres into SVG text. `seezeichner` binds a class name, a nominal width
 * and a painting function; each call of the result makes a fresh pen for the given position and
 * size, runs the painter and wraps its layers in a group. The pen's closures hold scale, stroke
 * width and origin, so no drawing leaves state behind for the next.
 */
import { strichweg } from "../../zeichnen/elemente/massstab.ts";
import { fuegeSchichten, type Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { UMRISSFARBE } from "../../zeichnen/stift/kern.ts";
import { formatiereZahl as zahl } from "../../zeichnen/stift/svgtext.ts";
import type { Bauzeichner, Grundstift, Linie, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import type { Weg } from "../../zeichnen/stift/weg.ts";

/** Misst in Metern und zeichnet in jeder Größe alles; Strichdicken sind Vielfache der Umrissbreite. */
export interface Seestift extends Grundstift {
  /** Pixel je Meter. */
  k: number;
  /** Umrissbreite in Pixeln. */
  s: number;
  striche(linien: readonly Linie[], farbe: string, faktor?: number): string;
  zug(punkte: Vieleck, farbe: string, faktor?: number): string;
  kurve(verlauf: Weg, farbe: string, faktor?: number): string;
  oval(x: number, y: number, rx: number, ry: number, fuellung: string, rand?: boolean): string;
  /** Ein zweiter Stift, dessen Bodenlinie um `meter` tiefer liegt. */
  gesenkt(meter: number): Seestift;
}

function neuerSeestift(x0: number, boden: number, breitePx: number, nennM: number): Seestift {
  const k = breitePx / nennM;
  // Stroke width is the smaller of 0.5 % of the picture width and 6 cm at scale, but at least 0.2
  // px so that small pictures keep visible lines. Both limits meet at a nominal width of 12 m: at
  // 120 px each gives 0.6. Wider buildings follow the scale.
  const s = Math.max(0.2, Math.min(breitePx * 0.005, k * 0.06));
  const X = (meter: number) => zahl(x0 + meter * k);
  // Heights count upwards while SVG counts downwards, hence the subtraction.
  const Y = (meter: number) => zahl(boden - meter * k);
  const L = (meter: number) => zahl(meter * k);
  const liste = (punkte: Vieleck) => punkte.map(([x, y]) => `${X(x)},${Y(y)}`).join(" ");
  const linie = (farbe: string, faktor = 1) => `stroke="${farbe}" stroke-width="${zahl(s * faktor)}"`;
  const umriss = ` ${linie(UMRISSFARBE)} stroke-linejoin="round"`;
  // An omitted `rand` arrives as undefined and takes the default, so areas are outlined unless
  // false is passed.
  const flaeche = (fuellung: string, rand = true) => `fill="${fuellung}"${rand ? umriss : ""}`;
  // A path is a function of the two converters and gets them only here, which lets it be built
  // without knowing any pen.
  const pfad: Seestift["pfad"] = (verlauf, fuellung, rand) => `<path d="${verlauf(X, Y)}" ${flaeche(fuellung, rand)}/>`;
  const kurve: Seestift["kurve"] = (verlauf, farbe, faktor) =>
    `<path d="${verlauf(X, Y)}" fill="none" ${linie(farbe, faktor)}/>`;

  return {
    k,
    s,
    X,
    Y,
    pfad,
    kurve,
    eck: (punkte, fuellung, rand) => `<polygon points="${liste(punkte)}" ${flaeche(fuellung, rand)}/>`,
    // SVG anchors a rectangle at its top left, but `y` means the bottom edge here, so the top is
    // passed.
    kasten: (x, y, w, h, fuellung, rand) =>
      `<rect x="${X(x)}" y="${Y(y + h)}" width="${L(w)}" height="${L(h)}" ${flaeche(fuellung, rand)}/>`,
    strich: (x1, y1, x2, y2, farbe, faktor) =>
      `<line x1="${X(x1)}" y1="${Y(y1)}" x2="${X(x2)}" y2="${Y(y2)}" ${linie(farbe, faktor)}/>`,
    // All lines go into a single path element; an empty list yields an empty string instead of a
    // path without data.
    striche: (linien, farbe, faktor) => (linien.length ? kurve(strichweg(linien), farbe, faktor) : ""),
    zug: (punkte, farbe, faktor) =>
      `<polyline points="${liste(punkte)}" fill="none" ${linie(farbe, faktor)} stroke-linejoin="round"/>`,
    // A rectangle with a semicircle on top, and unlike the other areas without outline by default.
    // `h` includes the arch and must be at least half of `w`. With y = 1.1, w = 1.6 and h = 2.7
    // the arch springs at 3.0 and peaks at 3.8.
    bogen(x, y, w, h, fuellung, rand = false) {
      const [r, kaempfer] = [L(w / 2), Y(y + h - w / 2)];
      return pfad(
        () => `M${X(x)} ${Y(y)}V${kaempfer}A${r} ${r} 0 0 1 ${X(x + w)} ${kaempfer}V${Y(y)}Z`,
        fuellung,
        rand,
      );
    },
    kreis: (x, y, r, fuellung, rand) => `<circle cx="${X(x)}" cy="${Y(y)}" r="${L(r)}" ${flaeche(fuellung, rand)}/>`,
    oval: (x, y, rx, ry, fuellung, rand) =>
      `<ellipse cx="${X(x)}" cy="${Y(y)}" rx="${L(rx)}" ry="${L(ry)}" ${flaeche(fuellung, rand)}/>`,
    // Pixels grow downwards, so adding lowers the ground line; scale and stroke width stay the
    // same.
    gesenkt: (meter) => neuerSeestift(x0, boden + meter * k, breitePx, nennM),
  };
}

/** Ein Zeichner, der `nennM` Meter auf die Bildbreite legt. Am Wasser ist die Bodenlinie der Wasserspiegel. */
export function seezeichner(
  klasse: string,
  nennM: number,
  male: (s: Seestift, licht: string, zufall: Zufall) => Malschicht,
): Bauzeichner {
  return (x, boden, breitePx, licht, zufall) =>
    `<g class="bau-${klasse}">${fuegeSchichten(male(neuerSeestift(x, boden, breitePx, nennM), licht, zufall))}</g>`;
}

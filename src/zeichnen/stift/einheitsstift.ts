/*
 * Turns shapes given in fractions of the building's width, with y counted upwards from the ground,
 * into SVG elements in pixels. Stroke width, fineness and outline style are fixed when the pen is
 * made, while the quality setting is asked again during drawing. Boxes, circles and lines must
 * first pass a test and yield an empty string if too small or too light. Thinning uses one counter
 * per pen, so which lines survive depends on the order of calls.
 */
import { feinheitFuer, gueteAnteil, kleinGrenzeM, laufendeNennbreite, strichbreiteFuer, UMRISSFARBE } from "./kern.ts";
import { formatiereZahl as zahl } from "./svgtext.ts";
import type { Einheitsstift } from "./typen.ts";

/** Bis zu diesem Gewicht entfällt ein Strich, je Feinheit. */
const ZU_LEICHT = [1.2, 0.8, Number.NEGATIVE_INFINITY];

/** Ein Stift, dessen Einheit die Breite des Gebäudes ist. Die Patina liest seine Elemente Zeichen für Zeichen wieder. */
export function neuerEinheitsstift(
  x0: number,
  boden: number,
  breite: number,
  nennM = laufendeNennbreite(),
  hoechsterUmrissPx?: number,
): Einheitsstift {
  const X = (x: number) => zahl(x0 + x * breite);
  const Y = (y: number) => zahl(boden - y * breite);
  // The floor of 0.2 wins over the cap: a cap of 0.1 px still gives 0.2 px.
  const s = Math.max(0.2, Math.min(strichbreiteFuer(breite, nennM), hoechsterUmrissPx ?? Number.POSITIVE_INFINITY));
  const fein = feinheitFuer(breite);
  const umriss = `stroke="${UMRISSFARBE}" stroke-width="${zahl(s)}" stroke-linejoin="round"`;
  const schluss = (fuellung: string, rand: boolean) => `fill="${fuellung}" ${rand ? umriss : ""}/>`;
  let ausgeduennt = 0;

  function grossGenug(w: number, h: number): boolean {
    if (fein === 0 && w * breite < 1 && h * breite < 1) return false;
    // Without a nominal width nothing is dropped here. At 10 m and a limit of 0.12 m, a box of
    // 0.01 by 0.005 is 0.1 m on its longer side and falls away.
    return !nennM || !(Math.max(w, h) * nennM < kleinGrenzeM());
  }

  function kraeftigGenug(gewicht: number): boolean {
    if (gewicht <= ZU_LEICHT[fein]) return false;
    if (gewicht > 0.8) return true;
    const anteil = gueteAnteil(gewicht <= 0.6 ? "textur" : "sprossen");
    // The counter moves only at a share between 0 and 1: the first such line is drawn, the second
    // is not.
    return anteil === 1 || (anteil > 0 && ausgeduennt++ % 2 === 0);
  }

  return {
    X,
    Y,
    s,
    breite,
    fein,
    eck(punkte, fuellung, rand = true) {
      return `<polygon points="${punkte.map(([x, y]) => `${X(x)},${Y(y)}`).join(" ")}" ${schluss(fuellung, rand)}`;
    },
    kasten(x, y, w, h, fuellung, rand = true) {
      if (!grossGenug(w, h)) return "";
      const masse = `width="${zahl(w * breite)}" height="${zahl(h * breite)}"`;
      return `<rect x="${X(x)}" y="${Y(y + h)}" ${masse} ${schluss(fuellung, rand)}`;
    },
    pfad(weg, fuellung, rand = true) {
      return `<path d="${weg(X, Y)}" ${schluss(fuellung, rand)}`;
    },
    strich(x1, y1, x2, y2, farbe, gewicht = 1) {
      if (!kraeftigGenug(gewicht)) return "";
      const enden = `x1="${X(x1)}" y1="${Y(y1)}" x2="${X(x2)}" y2="${Y(y2)}"`;
      return `<line ${enden} stroke="${farbe}" stroke-width="${zahl(s * gewicht)}"/>`;
    },
    bogen(x, y, w, h, fuellung, rand = false) {
      const r = (w * breite) / 2;
      // `h` includes the round head: at a width of 100 px, 0.2 by 0.5 gives a radius of 10 and
      // straight sides of 40.
      const gewaende = h * breite - r;
      const rund = `a${zahl(r)} ${zahl(r)} 0 0 1 ${zahl(2 * r)} 0`;
      return `<path d="M${X(x)} ${Y(y)} v${zahl(-gewaende)} ${rund} v${zahl(gewaende)} Z" ${schluss(fuellung, rand)}`;
    },
    kreis(cx, cy, r, fuellung, rand = true) {
      if (!grossGenug(2 * r, 2 * r)) return "";
      return `<circle cx="${X(cx)}" cy="${Y(cy)}" r="${zahl(r * breite)}" ${schluss(fuellung, rand)}`;
    },
  };
}

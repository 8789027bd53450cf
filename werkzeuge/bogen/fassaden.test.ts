/*
 * Checks on every landmark outside DAVOR that no wall or post cuts lengthwise through a window and
 * that no clock sits on an opening. Each building is drawn as SVG, read back into figures and
 * flattened to bounding boxes in paint order. Both checks live off that order: a later entry in
 * the list lies on top of an earlier one.
 */
import { describe, expect, it } from "vitest";
import { ladeAllePracht } from "../../src/wahrzeichen/pracht.ts";
import { prachtbau } from "../../src/wahrzeichen/prachtbau.ts";
import { FARBE } from "../../src/zeichnen/elemente/farben.ts";
import { type Figur, leseFiguren } from "../../src/zeichnen/svg/figuren.ts";
import { pfadzuege } from "../../src/zeichnen/svg/pfadzuege.ts";

const GLAS = "#cfd8de";
/**
 * Drawing scale; flaechenVon multiplies the width by it and divides the coordinates by it again,
 * so all limits below are in metres.
 */
const JE_METER = 18;
/** Hier steht etwas frei vor der Wand: ein Schlot, ein Denkmal, der Chor vor den Türmen, das Stabwerk des Giebels. */
const DAVOR = new Set([
  "burbacher_huette",
  "dom_erfurt",
  "marien_prenzlau",
  "neunkircher_eisenwerk",
  "rathaus_altona",
  "schwebebahn",
  "zeche_rheinelbe",
]);

interface Flaeche {
  x0: number;
  x1: number;
  y0: number;
  y1: number;
  farbe: string;
  element: string;
}

const hoehe = (f: Flaeche) => f.y1 - f.y0;
/**
 * Shared edges count as covered.
 */
const deckt = (a: Flaeche, b: Flaeche) => a.x0 <= b.x0 && a.x1 >= b.x1 && a.y0 <= b.y0 && a.y1 >= b.y1;
const inMetern = (f: Flaeche) => `${f.x0.toFixed(1)}–${f.x1.toFixed(1)} m, ${f.y0.toFixed(1)}–${f.y1.toFixed(1)} m`;

/** Die gefüllten Flächen eines Wahrzeichens in der Folge, in der sie gemalt werden, in Metern. */
function flaechenVon(was: string, breiteM: number): Flaeche[] {
  const flaechen: Flaeche[] = [];
  const sammle = (figur: Figur): void => {
    if (figur.art === "gruppe") figur.kinder.forEach(sammle);
    // A fill of nine characters is a hex colour with alpha, "#rrggbbaa", and counts as
    // see-through.
    const durchsichtig = figur.art !== "form" || figur.stil.fill === "none" || figur.stil.fill.length === 9;
    if (durchsichtig || figur.element === "line") return;
    for (const zug of pfadzuege(figur.d, figur.m)) {
      // A zug is a flat list x, y, x, y: even places give xs, odd ones ys.
      const [xs, ys] = [0, 1].map((achse) => zug.filter((_, i) => i % 2 === achse).map((wert) => wert / JE_METER));
      const [x0, x1] = [Math.min(...xs), Math.max(...xs)];
      // SVG counts downwards, heights here upwards, so the sign flips and the extremes swap: ys of
      // -2 and -1 become y0 = 1 and y1 = 2.
      const [y0, y1] = [-Math.max(...ys), -Math.min(...ys)];
      flaechen.push({ x0, x1, y0, y1, farbe: figur.stil.fill, element: figur.element });
    }
  };
  // GLAS is handed in as a colour, so that the checks can recognise panes by their fill.
  sammle(leseFiguren(prachtbau(was, 0, 0, JE_METER * breiteM, GLAS, { bett: false })).wurzel);
  return flaechen;
}

/** Später gemalte Pfosten und Mauern, die ein Fenster der Länge nach anschneiden. */
function angeschnitten(flaechen: Flaeche[]): string[] {
  return flaechen.flatMap((fenster, i) => {
    if (fenster.farbe !== GLAS || fenster.x1 - fenster.x0 < 0.35 || hoehe(fenster) < 0.6) return [];
    const davor = flaechen.slice(i + 1).filter((f) => f.element === "rect" && f.farbe !== GLAS);
    // A window from 1 to 2 m across and 2 to 4 m high is cut by a post from 1.8 to 2.1 m across
    // and 0 to 5 m high: they share 0.2 m of width and all 2 m of height, and the post is taller
    // than 1.15 × 2 = 2.3 m. A bar across the full width fails the last condition.
    const schneidet = davor.some((f) => {
      const breit = Math.min(f.x1, fenster.x1) - Math.max(f.x0, fenster.x0);
      const hoch = Math.min(f.y1, fenster.y1) - Math.max(f.y0, fenster.y0);
      const laengs = hoch > 0.6 * hoehe(fenster) && hoehe(f) > 1.15 * hoehe(fenster);
      return laengs && breit > 0.12 && (f.x0 > fenster.x0 || f.x1 < fenster.x1);
    });
    // A window that a later rectangle hides completely cannot be seen and is not reported.
    return schneidet && !davor.some((f) => deckt(f, fenster)) ? [`Fenster ${inMetern(fenster)}`] : [];
  });
}

/** Zifferblätter über einer Öffnung, die ober- oder unterhalb schwarz hervorschaut. */
function uhrenAufLuken(flaechen: Flaeche[]): string[] {
  return flaechen.flatMap((uhr, i) => {
    const blatt = flaechen[i + 1];
    const istUhr = uhr.element === "circle" && blatt?.element === "circle" && deckt(uhr, blatt);
    // A clock is recognised by two successive circles, the outer 1.12 times as wide as the inner.
    if (!istUhr || Math.abs((uhr.x1 - uhr.x0) / (blatt.x1 - blatt.x0) - 1.12) > 0.01) return [];
    // The topmost relevant surface below decides: if a wall covering the whole dial was painted
    // after the opening, findLast meets the wall and nothing is reported.
    const luke = flaechen.slice(0, i).findLast((f) => {
      const trifft = f.x1 > uhr.x0 + 0.1 && f.x0 < uhr.x1 - 0.1 && f.y1 > uhr.y0 + 0.1 && f.y0 < uhr.y1 - 0.1;
      return trifft && (f.farbe === FARBE.loch || f.farbe === GLAS || deckt(f, uhr));
    });
    return luke && (luke.farbe === FARBE.loch || luke.farbe === GLAS) ? [`Uhr ${inMetern(uhr)}`] : [];
  });
}

// The landmarks are loaded before describe.each runs, since it needs the finished list to set up
// one suite per building.
describe.each([...(await ladeAllePracht())].filter(([was]) => !DAVOR.has(was)))("%s", (was, { B }) => {
  it("hat freie Fenster und Uhren auf der Mauer", () => {
    const flaechen = flaechenVon(was, B);
    expect([...angeschnitten(flaechen), ...uhrenAufLuken(flaechen)]).toEqual([]);
  });
});

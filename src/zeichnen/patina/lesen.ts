// Liest eine fertige Zeichnung zurück. Alles in Pixeln, y nach unten.
import type { Punkt } from "../stift/typen.ts";
import type { Spanne } from "../stift/umriss.ts";

export interface Kasten {
  x: number;
  y: number;
  w: number;
  h: number;
}

export interface Element {
  art: "rect" | "polygon" | "path";
  text: string;
  fuellung: string;
  /** Die Stelle im Text gleich hinter dem Element. */
  ende: number;
}

/**
 * `spannen` gives the stretches of x that lie inside at height `y`, from left to right; `innen`
 * asks whether a point falls into one of them.
 */
export interface Umriss extends Kasten {
  spannen(y: number): Spanne[];
  innen(x: number, y: number): boolean;
}

/**
 * A minus sign or a second point starts a new number, so "10-35" reads as 10 and -35.
 */
const ZAHL = /-?\d*\.?\d+(?:e-?\d+)?/g;

const liesZahlen = (text = "") => (text.match(ZAHL) ?? []).map(Number);

export function liesSvgAttribut(element: string, name: string): string | undefined {
  const marke = `${name}="`;
  // At position 0 the character before is NaN, which fails the comparison; the negated test
  // therefore skips that hit as well.
  let stelle = element.indexOf(marke);
  // "width" steckt auch in "stroke-width": davor muss Leerraum stehen.
  while (stelle >= 0 && !(element.charCodeAt(stelle - 1) <= 32)) stelle = element.indexOf(marke, stelle + 1);
  if (stelle < 0) return undefined;
  const anfang = stelle + marke.length;
  return element.slice(anfang, element.indexOf('"', anfang));
}

/** Alle gefüllten Rechtecke, Vielecke und Pfade, in einem Durchgang. */
export function liesElemente(svg: string): Element[] {
  const elemente: Element[] = [];
  for (const fund of svg.matchAll(/<(rect|polygon|path)\b/g)) {
    const ende = svg.indexOf(">", fund.index) + 1;
    const text = svg.slice(fund.index, ende);
    const fuellung = liesSvgAttribut(text, "fill");
    // A shape without its own `fill` is left out, even if SVG would paint it black or let it
    // inherit a colour.
    if (fuellung && fuellung !== "none") elemente.push({ art: fund[1] as Element["art"], text, fuellung, ende });
  }
  return elemente;
}

export function liesRechteck(element: string): Kasten {
  // Missing or unreadable values become 0, and callers sort out rectangles without size.
  const mass = (name: string) => Number(liesSvgAttribut(element, name)) || 0;
  return { x: mass("x"), y: mass("y"), w: mass("width"), h: mass("height") };
}

/**
 * Needs at least one point, otherwise the box becomes infinite; both callers check this first.
 */
function kastenUm(punkte: readonly Punkt[]): Kasten {
  const [xs, ys] = [punkte.map((punkt) => punkt[0]), punkte.map((punkt) => punkt[1])];
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, w: Math.max(...xs) - x, h: Math.max(...ys) - y };
}

function paare(zahlen: readonly number[]): Punkt[] {
  const punkte: Punkt[] = [];
  // A single number left over at the end is dropped.
  for (let i = 1; i < zahlen.length; i += 2) punkte.push([zahlen[i - 1], zahlen[i]]);
  return punkte;
}

/** So viele Zahlen nimmt ein Befehl je Schritt. */
const STELLEN: Record<string, number> = { M: 2, L: 2, T: 2, H: 1, V: 1, Q: 4, S: 4, C: 6, A: 7 };

/** Je Teilpfad der Kasten um seine Punkte und Griffe; von einem Bogen zählt nur das Ende. */
export function teilpfadKaesten(daten: string): Kasten[] {
  const teilpfade: Punkt[][] = [];
  let [x, y] = [0, 0];
  for (const [, zeichen, rest] of daten.matchAll(/([MLHVCQSTAZ])([^MLHVCQSTAZ]*)/gi)) {
    const befehl = zeichen.toUpperCase();
    if (befehl === "M") teilpfade.push([]);
    const teilpfad = teilpfade.at(-1) ?? [];
    // Closing returns to the start of the subpath, and a relative `m` after it counts from there:
    // "M1 2 … Z m2 2" goes on at 3, 4.
    if (befehl === "Z" && teilpfad.length) [x, y] = teilpfad[0];
    const zahlen = liesZahlen(rest);
    // Extra numbers repeat the command. Z has no entry in `STELLEN`, so the comparison with NaN
    // ends the loop at once.
    for (let i = 0; i + STELLEN[befehl] <= zahlen.length; i += STELLEN[befehl]) {
      const werte = zahlen.slice(i + (befehl === "A" ? 5 : 0), i + STELLEN[befehl]);
      // All pairs of one step refer to the point before the step, so the handles of a relative
      // curve do not build on each other.
      const [x0, y0] = zeichen === befehl ? [0, 0] : [x, y];
      if (befehl === "H") teilpfad.push([x0 + werte[0], y]);
      else if (befehl === "V") teilpfad.push([x, y0 + werte[0]]);
      else teilpfad.push(...paare(werte).map(([dx, dy]): Punkt => [x0 + dx, y0 + dy]));
      [x, y] = teilpfad[teilpfad.length - 1];
    }
  }
  return teilpfade.filter((punkte) => punkte.length).map(kastenUm);
}

function eckenVon(element: string, art: "rect" | "polygon"): Punkt[] {
  if (art === "polygon") return paare(liesZahlen(liesSvgAttribut(element, "points")));
  const { x, y, w, h } = liesRechteck(element);
  // A transformed rectangle would lie elsewhere than its numbers say, so it gets no corners and
  // hence no outline.
  const brauchbar = w > 0 && h > 0 && liesSvgAttribut(element, "transform") === undefined;
  return brauchbar ? paare([x, y, x + w, y, x + w, y + h, x, y + h]) : [];
}

export function umrissVon(element: string, art: "rect" | "polygon"): Umriss | undefined {
  const ecken = eckenVon(element, art);
  if (ecken.length < 3) return undefined;
  function spannen(y: number): Spanne[] {
    const schnitte: number[] = [];
    ecken.forEach(([xa, ya], i) => {
      const [xb, yb] = ecken[(i + 1) % ecken.length];
      // Counting only one end of an edge keeps a corner at height `y` from being cut twice. Level
      // edges drop out, which also avoids a division by zero. An edge from (0, 0) to (10, 20) is
      // cut at y = 5 in x = 2.5.
      if (ya <= y !== yb <= y) schnitte.push(xa + ((xb - xa) * (y - ya)) / (yb - ya));
    });
    return paare(schnitte.sort((a, b) => a - b));
  }
  return { ...kastenUm(ecken), spannen, innen: (x, y) => spannen(y).some(([von, bis]) => x >= von && x <= bis) };
}

export type Stoffklasse = "ziegel" | "putz" | "stein" | "holz";

export function kanaeleVon(farbe: string): [r: number, g: number, b: number] | undefined {
  if (!/^#[0-9a-f]{6}$/i.test(farbe)) return undefined;
  const wert = Number.parseInt(farbe.slice(1), 16);
  return [wert >> 16, (wert >> 8) & 255, wert & 255];
}

/** Woraus eine Fläche dieser Farbe wohl besteht. */
export function stoffKlasse(farbe: string): Stoffklasse | undefined {
  const kanaele = kanaeleVon(farbe);
  if (!kanaele) return undefined;
  const [r, g, b] = kanaele;
  const helle = (r + g + b) / 3;
  const buntheit = Math.max(r, g, b) - Math.min(r, g, b);
  // Has to come before wood: #9c4e38, that is 156, 78, 56, meets both conditions.
  if (r > 110 && r < 210 && r > 1.3 * g && r > 1.4 * b) return "ziegel";
  if (helle > 150 && buntheit < 70) return "putz";
  if (helle > 115 && helle <= 150 && buntheit < 45) return "stein";
  if (helle > 55 && helle < 165 && r > g && g > b && r - b > 28) return "holz";
  return undefined;
}

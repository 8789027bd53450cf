/*
 * Draws the stonework of a wall: joints, cornice, plinth, corner stones and slits, all returned as
 * strings. Coordinates are in the drawing's own units with y growing upwards, and the Massstift
 * turns them into picture parts. Its fein level decides how much appears: at 0 the joints and
 * corner stones vanish, while cornice and plinth keep their main body. The corner stones at both
 * edges share one toothed outline, mirrored for the right-hand edge.
 */
import { reihe } from "../fahrzeug/formen.ts";
import { schritte } from "../stift/teilung.ts";
import type { Linie, Vieleck, Zufall } from "../stift/typen.ts";
import { rechteckUmriss } from "../stift/umriss.ts";
import { ecken } from "./aufriss.ts";
import { FARBE } from "./farben.ts";
import type { Massstift } from "./massstab.ts";

export interface Fugenart {
  lage?: number;
  stoss?: number;
  farbe?: string;
  versatz?: number;
  dicke?: number;
}

/**
 * Courses take turns between two series of upright joints, half a stoss apart. With the defaults
 * one begins at x0 + 0.6 and the other at x0 + 1.2, both repeating every 1.2, so joints of
 * neighbouring courses do not line up.
 */
export function zeichneQuaderfugen(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  { lage = 0.6, stoss = 1.2, farbe = "#00000024", versatz = 0, dicke = 0.05 }: Fugenart = {},
): string {
  if (s.fein === 0 || x1 - x0 < 0.5) return "";
  const [links, rechts] = [s.X(x0), s.X(x1)];
  // Ein Dom hat Tausende von Stoßfugen, aber nur zwei Folgen von Stellen.
  const stoesse = [0, stoss / 2].map((schub) =>
    s.fein === 2 ? schritte(x0 + ((schub + versatz) % stoss) + stoss / 2, x1 - 0.2, stoss).map(s.X) : [],
  );
  let d = "";
  schritte(y0 + lage, y1 - 0.3 * lage, lage).forEach((y, k) => {
    // Level 1 keeps only every second bed joint; its upright joints are already empty lists.
    if (s.fein === 1 && k % 2) return;
    const [unten, oben] = [s.Y(y), s.Y(Math.min(y + lage, y1))];
    d += `M${links} ${unten}H${rechts}`;
    for (const x of stoesse[k % 2]) d += `M${x} ${unten}V${oben}`;
  });
  return s.linie(() => d, farbe, dicke);
}

export function zeichneBruchsteinfugen(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  zufall: Zufall,
  { farbe = "#00000030", lage = 0.7, dicke = 0.05 } = {},
): string {
  if (s.fein < 2 || x1 - x0 < 0.5) return "";
  const fugen: Linie[] = [];
  // With zufall running from 0 to 1, the first row lies 0.5 to 1 lage above y0 and the next ones
  // follow at 0.7 to 1.3 lage. The picture depends on the order of the zufall() calls, so moving
  // one changes every stone after it.
  for (let y = y0 + lage * (0.5 + 0.5 * zufall()); y < y1 - 0.2; y += lage * (0.7 + 0.6 * zufall())) {
    for (let x = x0 + 0.8 * zufall(); x < x1 - 0.4; x += 0.6 + 1.4 * zufall()) {
      const ende = x + Math.min(x1 - x, 0.5 + 1.2 * zufall());
      const hoehe = y + (zufall() - 0.5) * 0.15;
      fugen.push([x, y, ende, hoehe]);
      if (zufall() < 0.5) fugen.push([ende, hoehe, ende + (zufall() - 0.5) * 0.2, Math.min(y1, hoehe + 0.8 * lage)]);
    }
  }
  return s.striche(fugen, farbe, dicke);
}

export function zeichneGesims(
  s: Massstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  farbe: string,
  { vor = 0.25, schattenH = 1.2 * h } = {},
): string {
  return reihe(
    s.fein > 0 && s.feld(x0, x1, y - schattenH, y, FARBE.schatten, false),
    s.feld(x0 - vor, x1 + vor, y, y + h, farbe),
  );
}

/** Ein Sockel, der ein wenig vor die Wand tritt. */
export function zeichneMauerblock(s: Massstift, x0: number, x1: number, h: number, farbe: string, y = 0): string {
  return reihe(
    s.feld(x0 - 0.15, x1 + 0.15, y, y + h, farbe),
    s.fein > 0 && s.feld(x0 - 0.15, x1 + 0.15, y + h - 0.12, y + h, "#ffffff22", false),
  );
}

export interface Verzahnung {
  kurz?: number;
  lang?: number;
  lage?: number;
  /** An der rechten Ecke greifen die Steine nach links. */
  rechts?: boolean;
}

export function verzahnungsumriss(
  x: number,
  y0: number,
  y1: number,
  { kurz = 0.5, lang = 1, lage = 0.65, rechts = false }: Verzahnung,
): Vieleck {
  // Even courses reach out by lang, odd ones by kurz, and the last is cut off at y1. From 0 to 1.5
  // with the defaults, the courses at 0, 0.65 and 1.3 end at 1, 0.5 and 1 from the corner.
  const zaehne = schritte(y0, y1, lage).flatMap((y, k) => {
    const ende = x + (rechts ? -1 : 1) * (k % 2 ? kurz : lang);
    return ecken([ende, y], [ende, Math.min(y + lage, y1)]);
  });
  return [[x, y0], ...zaehne, [x, y1]];
}

export function zeichneEckquader(
  s: Massstift,
  x: number,
  y0: number,
  y1: number,
  farbe: string,
  art: Verzahnung = {},
): string {
  return s.fein === 0 ? "" : s.eck(verzahnungsumriss(x, y0, y1, art), farbe, false);
}

/** Eckquader an beiden Kanten einer Wand. */
export function zeichneEckquaderpaar(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  art: Verzahnung = {},
): string {
  // rechts stands after the spread, so it wins over a value in art.
  return zeichneEckquader(s, x0, y0, y1, farbe, art) + zeichneEckquader(s, x1, y0, y1, farbe, { ...art, rechts: true });
}

export function zeichneSchlitze(s: Massstift, mitten: readonly number[], y: number, h: number, w = 0.25): string {
  // With the default w, level 0 drops the slits once s.e is below 2.4.
  if (s.fein === 0 && w * s.e < 0.6) return "";
  return s.flaechen(
    mitten.map((x) => rechteckUmriss(x - w / 2, x + w / 2, y, y + h)),
    FARBE.loch,
  );
}

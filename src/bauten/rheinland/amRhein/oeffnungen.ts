/*
 * Draws the openings of a house front: windows with a segmental arch, windows with or without a
 * hood, front doors and shop fronts. For windows, x and y name the lower left corner and b and h
 * the size of the opening; surrounds and hoods reach beyond it. Doors and shop fronts take no y,
 * since they stand on the ground at 0. The functions hold no state and return strings in painting
 * order, so backing surfaces come before what sits on them.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { BOGENZIEGEL } from "../../../zeichnen/haus/festfarben.ts";
import { OHNE_KAEMPFER } from "../../../zeichnen/haus/hof/fassade.ts";
import { fuegeSchichten } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import type { Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck, kappenweg, verbinde, weg } from "../../../zeichnen/stift/weg.ts";
import { RAHMEN_HELL, WERKSTEIN } from "./farben.ts";

/**
 * Both colours are optional. A missing rahmen becomes the light default, while a missing laden is
 * passed on to the window as undefined.
 */
interface Stichbogenwahl {
  rahmen?: string;
  laden?: string;
}

export function zeichneStichbogenfenster(
  s: Zeichenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  glas: string,
  { rahmen = RAHMEN_HELL, laden }: Stichbogenwahl = {},
): string {
  // The arch reaches 0.14 beyond the opening on both sides and springs from the top edge y + h.
  const [links, mitte, rechts, sturz] = [x - 0.14, x + b / 2, x + b + 0.14, y + h];
  // One closed ring: the lower curve from left to right, a step up of 0.26, then the upper curve
  // back. A quadratic curve rises only half as far as its control point, so the lower edge peaks
  // at 0.25 and the upper at 0.52, and the band stays about 0.26 thick throughout.
  const rollschicht = verbinde([
    weg`M${[links, sturz]} Q${[mitte, sturz + 0.5]} ${[rechts, sturz]}`,
    weg`L${[rechts, sturz + 0.26]} Q${[mitte, sturz + 0.78]} ${[links, sturz + 0.26]} Z`,
  ]);
  // The cap in the frame colour goes over the brick ring and fills the space between the straight
  // lintel and the arch; the window follows on top.
  return (
    s.pfad(rollschicht, BOGENZIEGEL, false) +
    s.pfad(kappenweg(x, x + b, sturz, 0.42), rahmen, false) +
    zeichneHoffenster(s, x, y, b, h, glas, { gewaende: rahmen, laden, quer: [0.66], bank: WERKSTEIN })
  );
}

export function zeichneStichbogenreihe(
  s: Zeichenstift,
  stellen: readonly number[],
  y: number,
  b: number,
  h: number,
  glas: string,
  wahl?: Stichbogenwahl,
): string {
  // A missing wahl arrives as undefined, so the defaults of the single window apply. All windows
  // of the row share height, size and colours.
  return je(stellen, (x) => zeichneStichbogenfenster(s, x, y, b, h, glas, wahl));
}

/** Vom ersten Obergeschoss an werden die Verdachungen schlichter; das dritte hat keine. */
export const VERDACHUNGEN = ["dreieck", "gerade"] as const;

export function zeichneVerdachtfenster(
  s: Zeichenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  glas: string,
  rahmen: string,
  giebel?: (typeof VERDACHUNGEN)[number],
  laden?: string,
): string {
  // Without giebel both comparisons give false and the window stays plain. Either hood starts 0.15
  // above the opening and juts out 0.3 on both sides.
  return fuegeSchichten([
    zeichneHoffenster(s, x, y, b, h, glas, { gewaende: rahmen, laden, quer: [0.7] }),
    giebel === "dreieck" && s.eck(dreieck(x - 0.3, x + b + 0.3, y + h + 0.15, 0.55), rahmen),
    giebel === "gerade" && s.kasten(x - 0.3, y + h + 0.15, b + 0.6, 0.22, rahmen),
  ]);
}

export function zeichneHaustuer(
  s: Zeichenstift,
  x: number,
  b: number,
  h: number,
  holz: string,
  rahmen = RAHMEN_HELL,
): string {
  // The frame goes first and shows as a rim and as a bar between leaf and fanlight. With h = 2.8
  // the leaf ends at 2.5, the light spans 2.55 to 2.95 and the frame ends at 3.12. The step fills
  // the lowest 0.2, on which leaf and frame stand.
  return (
    s.kasten(x - 0.12, 0.2, b + 0.24, h + 0.12, rahmen) +
    s.kasten(x, 0.2, b, h - 0.5, holz) +
    s.kasten(x, h - 0.25, b, 0.4, "#5a6670") +
    s.strich(x + b / 2, 0.2, x + b / 2, h - 0.3, "#00000045", 0.8) +
    s.kasten(x - 0.3, 0, b + 0.6, 0.2, "#b6ad9c")
  );
}

export function zeichneLadenfront(
  s: Zeichenstift,
  x: number,
  b: number,
  glas: string,
  holz: string,
  schild: string,
): string {
  // Window and door share the width by fractions. With x = 0 and b = 4.6 the window runs from 0.2
  // to about 2.75 and the door from about 3.04 to 4.32. The window's width subtracts a fixed 0.3,
  // so b has to stay above roughly 0.5. The sign starts at 3.2, exactly where the wood ends.
  return (
    s.kasten(x, 0.4, b, 2.8, holz) +
    zeichneHoffenster(s, x + 0.2, 0.9, 0.62 * b - 0.3, 2, glas, OHNE_KAEMPFER) +
    s.kasten(x + 0.66 * b, 0.4, 0.28 * b, 2.5, "#3a2e24") +
    s.kasten(x - 0.1, 3.2, b + 0.2, 0.35, schild)
  );
}

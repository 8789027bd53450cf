// Dachflächen, von der Traufe her gesehen.
import { schritte } from "../stift/teilung.ts";
import type { Linie, Zeichenstift } from "../stift/typen.ts";
import { dreieck, kappenweg, verbinde, weg } from "../stift/weg.ts";
import type { Gaubenart } from "./hausangaben.ts";
import { zeichneHoflagen } from "./linien.ts";

interface Traufdachwahl {
  /** Wie weit der First kürzer ist als die Traufe, je Seite. */
  walm?: number;
  /**
   * Names the side that keeps its hip; the opposite end then stands upright.
   */
  nur?: "links" | "rechts";
  /** Höhe, auf der die Walme ansetzen. */
  kr?: number;
  reihe?: number;
  linie?: string;
}

export function zeichneTraufdach(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  { walm = 0, nur, kr = y0, reihe = 0.5, linie = "#00000026" }: Traufdachwahl = {},
): string {
  // An end without a hip gets length 0, which moves its two upper outline points onto the same
  // corner, so one six-point polygon serves both hipped and straight ends.
  const links = nur === "rechts" ? 0 : walm;
  const rechts = nur === "links" ? 0 : walm;
  // Share of the hip reached at height y, 0 up to kr and 1 at the ridge. With kr = 5 and y1 = 9,
  // height 7 gives 0.5, so a hip of 2 moves the course in by 1.
  const gewalmt = (y: number) => (y > kr ? (y - kr) / (y1 - kr) : 0);
  return (
    stift.eck(
      [
        [x0, y0],
        [x1, y0],
        [x1, rechts ? kr : y1],
        [x1 - rechts, y1],
        [x0 + links, y1],
        [x0, links ? kr : y1],
      ],
      farbe,
    ) +
    zeichneHoflagen(
      stift,
      (y) => x0 + links * gewalmt(y) + 0.06,
      (y) => x1 - rechts * gewalmt(y) - 0.06,
      y0,
      y1,
      reihe,
      linie,
    ) +
    stift.strich(x0 + links, y1, x1 - rechts, y1, "#00000045", 1.6) +
    stift.strich(x0 + 0.05, y0 + 0.07, x1 - 0.05, y0 + 0.07, "#ffffff26")
  );
}

/** Reet und Stroh: ein Kissen mit runden Kanten und Firstkappe. */
export function zeichneWeichdach(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
  walm: number,
): string {
  // The cap keeps the two ridge ends at least 1 apart, so the curves that end 0.5 inside them
  // cannot cross. A roof 4 wide with walm 3 gets ein = 1.5.
  const ein = Math.min(walm, (x1 - x0) / 2 - 0.5);
  const [firstLinks, firstRechts, first] = [x0 + ein, x1 - ein, y1 + 0.1];
  // The pieces run along the eaves, up the right side, over the ridge and down the left. Each L
  // continues from the previous end point, so their order matters.
  const kissen = verbinde([
    weg`M${[x0, y0 - 0.15]} L${[x1, y0 - 0.15]} Q${[x1 + 0.2, y0 + 0.3]} ${[x1 - 0.3, y0 + 0.9]}`,
    weg`L${[firstRechts + 0.3, y1 - 0.2]} Q${[firstRechts, first]} ${[firstRechts - 0.5, first]}`,
    weg`L${[firstLinks + 0.5, first]} Q${[firstLinks, first]} ${[firstLinks - 0.3, y1 - 0.2]}`,
    weg`L${[x0 + 0.3, y0 + 0.9]} Q${[x0 - 0.2, y0 + 0.3]} ${[x0, y0 - 0.15]} Z`,
  ]);
  // The inset grows from 0.4 at the eaves to ein + 0.1 at the ridge, which keeps the courses
  // inside the sloping sides.
  const lagen = schritte(y0 + 0.55, y1 - 0.3, 0.55).map((y): Linie => {
    const rand = 0.4 + ((y - y0) / (y1 - y0)) * (ein - 0.3);
    return [x0 + rand, y, x1 - rand, y];
  });
  return (
    stift.pfad(kissen, farbe) +
    stift.buendel(lagen, "#00000020", 0.05) +
    stift.kasten(firstLinks - 0.2, y1 - 0.25, firstRechts - firstLinks + 0.4, 0.4, "#4a4232", false) +
    stift.strich(x0 + 0.1, y0 - 0.1, x1 - 0.1, y0 - 0.1, "#00000050", 1.6)
  );
}

export function zeichneGaube(
  stift: Zeichenstift,
  x: number,
  y: number,
  b: number,
  art: Gaubenart,
  glas: string,
  dach: string,
  wand: string,
): string {
  if (art === "fledermaus") {
    return (
      stift.pfad(kappenweg(x - 0.6 * b, x + 0.6 * b, y, 0.75 * b), dach, false) +
      stift.pfad(kappenweg(x - 0.3 * b, x + 0.3 * b, y + 0.05, 0.42 * b - 0.05), glas, false)
    );
  }
  // halb is half the roof width including 0.15 overhang per side, 0.75 for b = 1.2. The roof
  // starts slightly below the wall top so that no gap shows.
  const [h, halb] = [0.85 * b, b / 2 + 0.15];
  return (
    stift.kasten(x - b / 2, y, b, h, wand) +
    stift.kasten(x - 0.32 * b, y + 0.1, 0.64 * b, h - 0.25, glas) +
    (art === "schlepp"
      ? stift.kasten(x - halb, y + h - 0.05, 2 * halb, 0.25, dach)
      : stift.eck(dreieck(x - halb, x + halb, y + h - 0.1, 0.5 * b + 0.1), dach))
  );
}

/*
 * Builds walls out of strings that a Zeichenstift returns, with brick faces, brick gables, grooved
 * ground floors, half-timbered storeys and small ironwork or air holes. Coordinates grow to the
 * right and upwards, so y0 is the foot of a wall and y1 its top. Nothing is kept between calls: a
 * caller joins the returned strings, and their order is the painting order, so each surface comes
 * before the joints or timbers that lie on it. The half-timbered storey is the most involved part,
 * as one bay count governs its posts, figures and windows together.
 */
import { HOF_LOCHFARBE, SCHMIEDEEISEN } from "../../../zeichnen/haus/festfarben.ts";
import { zeichneFensterreihe } from "../../../zeichnen/haus/hof/fassade.ts";
import { feldgrenzen, je, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { andreaskreuz, dreieck, linienzug, senkrechte, waagrechte } from "../../../zeichnen/stift/weg.ts";

/**
 * Wall and gable share this one style, so their joints match where they meet. The colour is black
 * with an alpha of 0x20, about an eighth, and so darkens whatever brick tone lies beneath.
 */
const zeichneLagerfugen = (s: Zeichenstift, fugen: Linie[]) => s.buendel(fugen, "#00000020", 0.035);

export function zeichneBacksteinwand(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
): string {
  // The first joint lies 0.3 above the foot and the range ends 0.05 below the top, so no joint
  // falls on the edge. The ends stay 0.03 inside the wall for the same reason.
  return (
    s.kasten(x0, y0, x1 - x0, y1 - y0, farbe) +
    zeichneLagerfugen(s, waagrechte(schritte(y0 + 0.3, y1 - 0.05, 0.3), x0 + 0.03, x1 - 0.03))
  );
}

export function zeichneBacksteingiebel(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe: string,
): string {
  // The range stops 0.3 below the apex: at y1 the indent would exceed half the width and the two
  // ends of a joint would change places.
  const fugen = schritte(y0 + 0.3, y1 - 0.3, 0.3).map((y): Linie => {
    // The slope takes away half the width over the full height, and 0.05 keeps the joint off the
    // edge. For a gable 6 wide and 4 high, a joint at height 1 is indented by 0.25 * 3 + 0.05 =
    // 0.8 and runs from 0.8 to 5.2.
    const einzug = ((y - y0) / (y1 - y0)) * ((x1 - x0) / 2) + 0.05;
    return [x0 + einzug, y, x1 - einzug, y];
  });
  return s.eck(dreieck(x0, x1, y0, y1 - y0), farbe) + zeichneLagerfugen(s, fugen);
}

/** Ein Erdgeschoss über die Breite `b` mit waagrechten Nuten. */
export function zeichneRustika(s: Zeichenstift, b: number, h: number, farbe: string, nuten: readonly number[]): string {
  // The wall stands at x = 0 and y = 0, so the heights in nuten count from the ground and a caller
  // has to shift the result if it belongs elsewhere.
  return s.kasten(0, 0, b, h, farbe) + s.buendel(waagrechte(nuten, 0.05, b - 0.05), "#00000022", 0.04);
}

/**
 * Two bars cross with their centres on (x, y): an upright of 0.08 by 0.56 and a crossbar of 0.24
 * by 0.08. An anchor therefore reaches 0.28 above and below y.
 */
export function zeichneMaueranker(s: Zeichenstift, stellen: readonly number[], y: number): string {
  return je(
    stellen,
    (x) =>
      s.kasten(x - 0.04, y - 0.28, 0.08, 0.56, SCHMIEDEEISEN, false) +
      s.kasten(x - 0.12, y - 0.04, 0.24, 0.08, SCHMIEDEEISEN, false),
  );
}

/** Luftlöcher, zur Raute geordnet. */
export function zeichneUhlenloecher(s: Zeichenstift, x: number, y: number, r = 2): string {
  // Gives offsets on both sides of zero. The row at distance |reihe| from the middle passes r -
  // |reihe|, so with r = 2 the middle row reaches two holes to each side and the outermost rows
  // keep just the one at k = 0.
  const beidseits = (n: number) => schritte(-n, n + 1, 1);
  return je(beidseits(r), (reihe) =>
    je(beidseits(r - Math.abs(reihe)), (k) =>
      s.kasten(x + 0.34 * k - 0.06, y + 0.3 * reihe - 0.1, 0.12, 0.2, HOF_LOCHFARBE, false),
    ),
  );
}

/**
 * Every choice may be left out. The bay numbers in ecken and ohne refer to the count that the
 * storey derives from its width, so the same number can mean another place when the width or feld
 * changes.
 */
export interface Fachwerkwahl {
  /** Ungefähre Breite eines Gefachs. */
  feld?: number;
  /** Gefache mit einer Figur, ab 0 gezählt; sonst das erste und das letzte. */
  ecken?: readonly number[];
  /**
   * Anything but "kreuz", a missing value included, gives the "mann" figure.
   */
  figur?: "mann" | "kreuz";
  /** Gefache ohne Fenster. */
  ohne?: readonly number[];
  /**
   * Takes the window from bays with an odd number, counted from 0.
   */
  jedes2?: boolean;
}

export function zeichneFachwerkgeschoss(
  s: Zeichenstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  balkenfarbe: string,
  gefachfarbe: string,
  glas: string,
  wahl: Fachwerkwahl = {},
): string {
  // The width is split into equal bays close to the wanted size, never fewer than three. A width
  // of 8.5 gives 8.5 / 1.15 = 7.39, so 7 bays of about 1.21.
  const n = Math.max(3, Math.round((x1 - x0) / (wahl.feld ?? 1.15)));
  // The default for ecken needs n, so the count has to be settled first. An empty list is not the
  // default: it means no figures at all, and leaves those bays free for windows.
  const { ecken = [0, n - 1], figur, ohne = [], jedes2 } = wahl;
  const [w, h, schwelle, raehm] = [(x1 - x0) / n, y1 - y0, y0 + 0.1, y1 - 0.12];
  // Without "kreuz", each post of the bay sends a bent brace from the sill to the middle of the
  // bay at 55 percent of the height and back to the post at the top rail. In a bay from 0 to 1.2
  // with y0 = 3 and h = 2.7, the left one runs (0, 3.1), (0.6, 4.485), (0, 5.58).
  const figuren = ecken.flatMap((k) => {
    const [links, rechts] = [x0 + k * w, x0 + (k + 1) * w];
    if (figur === "kreuz") return andreaskreuz(links, rechts, schwelle, raehm);
    return [links, rechts].flatMap((x) =>
      linienzug([
        [x, schwelle],
        [links + w / 2, y0 + 0.55 * h],
        [x, raehm],
      ]),
    );
  });
  const hoelzer = [
    ...senkrechte(feldgrenzen(x0, x1, n), y0, y1),
    ...waagrechte([schwelle, y0 + 0.38 * h, raehm], x0, x1),
    ...figuren,
  ];
  // A figure and a window never share a bay. With n = 7 and the default corners, bays 1 to 5 get
  // windows; with jedes2 only 2 and 4 remain.
  const fenster = zaehle(n).filter((k) => !ecken.includes(k) && !ohne.includes(k) && !(jedes2 && k % 2));
  // Infill, then timbers, then windows. The windows start at 0.4 h, just above the rail at 0.38 h,
  // and their 0.17 margin on both sides leaves the posts visible, hence w - 0.34.
  return (
    s.kasten(x0, y0, x1 - x0, h, gefachfarbe) +
    s.buendel(hoelzer, balkenfarbe, 0.16) +
    zeichneFensterreihe(
      s,
      fenster.map((k) => x0 + k * w + 0.17),
      y0 + 0.4 * h,
      w - 0.34,
      0.46 * h,
      glas,
    )
  );
}

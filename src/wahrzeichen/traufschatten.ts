// Gesims und Traufe treten vor die Wand; ihr Schatten fällt nur auf sie und endet nicht in der Luft.
import { FARBE } from "../zeichnen/elemente/farben.ts";
import {
  type Element,
  kanaeleVon,
  liesElemente,
  liesRechteck,
  liesSvgAttribut,
  teilpfadKaesten,
  type Umriss,
  umrissVon,
} from "../zeichnen/patina/lesen.ts";

/**
 * Keeps just what the search needs: the vertical extent, and a function that gives the covered x
 * ranges at a given height.
 */
type Wand = Pick<Umriss, "y" | "h" | "spannen">;

/**
 * Turns one element into zero, one or several walls, so that the caller can flatten the results
 * into a single list.
 */
function wandVon({ art, text }: Element): Wand[] {
  // An element without an outline becomes an empty list here: [[]].flat() is [], while a found
  // outline ends up as a list of one.
  if (art !== "path") return [umrissVon(text, art) ?? []].flat();
  const kaesten = teilpfadKaesten(liesSvgAttribut(text, "d") ?? "");
  // A subpath counts with its full bounding box at every height, so a box with x 10 and w 80
  // answers 10 to 90 even where the drawn shape is narrower. Separate boxes keep the gaps between
  // subpaths out of the individual spans.
  return kaesten.map(({ x, y, w, h }) => ({ y, h, spannen: () => [[x, x + w]] }));
}

/**
 * Cuts each shadow rectangle back to the walls found at its height and returns the SVG otherwise
 * character for character. Walls are collected first, then the shadows are handled in document
 * order while the output is pieced together from untouched slices and rewritten elements.
 */
export function stutzeTraufschatten(svg: string): string {
  const elemente = liesElemente(svg);
  // Only fills for which kanaeleVon gives a result count as wall. The shadow colour must not be
  // among them, or each shadow would find itself as its own backing and never be cut.
  const waende = elemente.filter(({ fuellung }) => kanaeleVon(fuellung)).flatMap(wandVon);
  // neu holds the finished output, and bis is the position in svg up to which the input has been
  // dealt with.
  let [neu, bis] = ["", 0];
  for (const { art, text, fuellung, ende } of elemente) {
    if (art !== "rect" || fuellung !== FARBE.schatten) continue;
    const { x, y, w, h } = liesRechteck(text);
    // Measuring at half height keeps out neighbours that merely touch the shadow. With y -100 and
    // h 6 the test height is -97, so a cornice ending at -100 is left out, while a wall from -100
    // to 0 is found.
    const mitte = y + h / 2;
    // Keeps the x ranges that really overlap the shadow; the strict comparisons drop a wall that
    // only meets its edge.
    const dahinter = waende
      .filter((wand) => wand.y <= mitte && wand.y + wand.h >= mitte)
      .flatMap(({ spannen }) => spannen(mitte))
      .filter(([von, nach]) => nach > x && von < x + w);
    // The outermost edges of all ranges found set the limits, so a gap between two walls is
    // bridged and the shadow stays one rectangle. Taking the larger left and the smaller right
    // edge means it can only shrink: 5 to 95 over a wall from 10 to 90 becomes 10 to 90.
    const links = Math.max(x, Math.min(...dahinter.map(([von]) => von)));
    const rechts = Math.min(x + w, Math.max(...dahinter.map(([, nach]) => nach)));
    // With no wall found, Math.min and Math.max of nothing have produced infinite limits, so this
    // exit must come before they are written out. A loss of less than 0.01 is also ignored, which
    // leaves a fitting shadow's text as it was instead of reformatting it.
    if (dahinter.length === 0 || rechts - links > w - 0.01) continue;
    // The leading space in the patterns keeps them from matching inside longer names such as rx or
    // stroke-width. Height and y stay as they are.
    const gestutzt = text
      .replace(/ x="[^"]*"/, ` x="${links.toFixed(2)}"`)
      .replace(/ width="[^"]*"/, ` width="${(rechts - links).toFixed(2)}"`);
    // ende lies just behind the element, so subtracting the length of its text gives its start.
    // Everything since the last cut is copied before the new rectangle, which relies on the
    // elements arriving in document order.
    neu += svg.slice(bis, ende - text.length) + gestutzt;
    bis = ende;
  }
  // Adds the rest after the last cut; if nothing was cut, bis is still 0 and the whole input comes
  // back.
  return neu + svg.slice(bis);
}

// Die kleinen Tafeln auf der Karte: Baustellen, Gefahren, Aufträge und andere Züge.
import type { Kartenzeichen, Markenart } from "./fahrtbild.ts";
import type { Kartenfarben } from "./kartenfarben.ts";

/** halbe Größe einer Tafel */
export const ZEICHEN_PX = 9;
/** So hoch steht ein Depot über dem Punkt seines Bahnhofs: der bleibt zu sehen. */
export const DEPOT_HOCH_PX = 18;

/**
 * Each inner list is one unbroken line, with x and y in turn, measured from the middle of the
 * sign.
 */
type Striche = readonly (readonly number[])[];

/** Linien in einem Feld von -5 bis 5 */
const STRICHE: Readonly<Partial<Record<Markenart, Striche>>> = {
  langsam: [[-4, 0, 4, 0]],
  kurve: [[-4, 4, -3, 0, 0, -3, 4, -4]],
  gefaelle: [
    [-4, -3, 4, 3],
    [1, 3.4, 4, 3, 3.8, 0],
  ],
  steigung: [
    [-4, 3, 4, -3],
    [1, -3.4, 4, -3, 3.8, 0],
  ],
  wehe: [
    [-4, 0, 4, 0],
    [-2, -3.5, 2, 3.5],
    [2, -3.5, -2, 3.5],
  ],
  baustelle: [
    [-4, 4, 3, -3],
    [0.5, -4, 4.5, 0],
  ],
  auftrag: [
    [-3.5, -2, 0, -4, 3.5, -2, 3.5, 3, 0, 5, -3.5, 3, -3.5, -2, 0, 0, 3.5, -2],
    [0, 0, 0, 5],
  ],
};

/** Ein Lokschuppen mit offenem Tor. */
function zeichneDepot(stift: CanvasRenderingContext2D, { tinte, papier }: Kartenfarben, x: number, y: number): void {
  // The house is outlined in paper colour first and then filled, which leaves 1.5 px of the 3 px
  // stroke as a rim. The gate is cut in last, because the fill would cover it.
  stift.beginPath();
  stift.moveTo(x - 7, y + 6);
  stift.lineTo(x - 7, y - 1);
  stift.lineTo(x, y - 7);
  stift.lineTo(x + 7, y - 1);
  stift.lineTo(x + 7, y + 6);
  stift.closePath();
  stift.lineWidth = 3;
  stift.strokeStyle = papier;
  stift.stroke();
  stift.fillStyle = tinte;
  stift.fill();
  stift.fillStyle = papier;
  stift.fillRect(x - 2.5, y, 5, 6);
}

export function zeichneZeichen(
  stift: CanvasRenderingContext2D,
  farben: Kartenfarben,
  { art, x, y }: Kartenzeichen,
): void {
  if (art === "depot") {
    zeichneDepot(stift, farben, x, y);
    return;
  }
  const r = ZEICHEN_PX;
  stift.beginPath();
  // The diamond reaches 12 px from the middle, 3 more than the other signs.
  if (art === "baustelle") {
    stift.moveTo(x, y - r - 3);
    stift.lineTo(x + r + 3, y);
    stift.lineTo(x, y + r + 3);
    stift.lineTo(x - r - 3, y);
    stift.closePath();
  } else if (art === "auftrag") stift.rect(x - r, y - r, 2 * r, 2 * r);
  else stift.arc(x, y, art === "mitspieler" ? 5 : r, 0, 7);
  // These two are filled dark with a light rim; the remaining kinds except the building site are
  // light with a rim in the colour of the route.
  const voll = art === "auftrag" || art === "mitspieler";
  stift.fillStyle = art === "baustelle" ? farben.baustelle : voll ? farben.tinte : farben.papier;
  stift.fill();
  stift.lineWidth = 2;
  stift.strokeStyle = voll ? farben.papier : art === "baustelle" ? farben.dunkel : farben.fahrt;
  stift.stroke();
  stift.strokeStyle = art === "auftrag" ? farben.papier : art === "baustelle" ? farben.dunkel : farben.tinte;
  stift.lineWidth = 1.6;
  // A new path, or the outline would be stroked a second time in the colour of the inner lines.
  stift.beginPath();
  // Kinds without an entry, such as mitspieler, leave the path empty, and nothing is stroked. For
  // langsam at (100, 50) the line runs from (96, 50) to (104, 50).
  for (const strich of STRICHE[art] ?? []) {
    stift.moveTo(x + strich[0], y + strich[1]);
    for (let i = 2; i < strich.length; i += 2) stift.lineTo(x + strich[i], y + strich[i + 1]);
  }
  stift.stroke();
}

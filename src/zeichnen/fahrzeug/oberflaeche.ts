// Was eine Wand gliedert: Zierlinien, Kanten und Fugen.
import { dunkler, schattiere } from "./farben.ts";
import { gruppe, pfad, rechteck, svg, waagrecht, wiederhole } from "./formen.ts";
import { strich, stumpf } from "./stile.ts";

/**
 * Rectangle whose corners curve inwards. Each Q uses the inner corner point, such as (rechts,
 * oben), as its control point; the outer corner would give an ordinary rounded rectangle. With x
 * 0, b 10 and r 1.2 the top edge runs from 1.2 to 8.8.
 */
function eingezogenerWeg(x: number, y: number, b: number, h: number, r: number): string {
  const [links, rechts, oben, unten] = [x + r, x + b - r, y + r, y + h - r];
  return (
    svg`M${links} ${y}H${rechts}Q${rechts} ${oben} ${x + b} ${oben}V${unten}Q${rechts} ${unten} ${rechts} ${y + h}` +
    svg`H${links}Q${links} ${unten} ${x} ${unten}V${oben}Q${links} ${oben} ${links} ${y}Z`
  );
}

export interface Zierwahl {
  r?: number;
  dunkel?: string;
  form?: "rund" | "eingezogen";
}

export function zeichneZierlinie(x: number, y: number, b: number, h: number, farbe: string, wahl: Zierwahl = {}) {
  const { r = 1.2, dunkel = dunkler(farbe, 0.88), form } = wahl;
  // Both corners of a side need room plus one unit of straight line between them. With the default
  // r of 1.2, a field narrower or lower than 3.4 gets no line.
  if (Math.min(b, h) < 2 * r + 1) return "";
  if (form === "rund") {
    return gruppe(
      "zierlinie",
      rechteck(x, y, b, h, strich(dunkel, 0.3, 0.3), r),
      rechteck(x + 0.35, y + 0.35, b - 0.7, h - 0.7, strich(farbe, 0.22), 0.8 * r),
    );
  }
  return gruppe(
    "zierlinie",
    pfad(eingezogenerWeg(x, y, b, h, r), strich(dunkel, 0.3, 0.35)),
    pfad(eingezogenerWeg(x + 0.45, y + 0.45, b - 0.9, h - 0.9, 0.8 * r), strich(farbe, 0.2)),
  );
}

/**
 * Light runs along the top and right edges, shadow along the bottom and left. Both paths use butt
 * ends and meet at the top left and bottom right corners, so neither colour runs past them.
 */
export function zeichneFeldkante(x: number, y: number, b: number, h: number, farbe: string): string {
  const { licht, schatten } = schattiere(farbe);
  return gruppe(
    "feldkante",
    pfad(svg`M${x} ${y}H${x + b}V${y + h}`, stumpf(licht, 0.35)),
    pfad(svg`M${x + b} ${y + h}H${x}V${y}`, stumpf(schatten, 0.35)),
  );
}

export function zeichneHolzfugen(
  von: number,
  bis: number,
  y: number,
  halb: number,
  { holz = "#8a6a44" }: { holz?: string },
  { zahl = 5 }: { zahl?: number } = {},
): string {
  const fuge = stumpf(dunkler(holz, 0.35), 0.18, 0.6);
  // Divides the band from y - halb to y + halb into zahl + 1 strips, so no joint falls on an edge.
  // With halb 3 and 5 joints they lie at y - 2, y - 1, y, y + 1 and y + 2.
  return wiederhole(zahl, (i) => waagrecht(von, bis, y - halb + ((i + 1) * 2 * halb) / (zahl + 1), fuge)).join("");
}

/** Senkrechte Brettfugen. */
export function zeichneStrichmuster(
  von: number,
  bis: number,
  oben: number,
  unten: number,
  abstand: number,
  farbe: string,
  deckkraft = 0.4,
  breite = 0.2,
): string {
  let weg = "";
  // The last joint is dropped when less than 0.4 of a board would remain: from 0 to 10 with
  // abstand 3, lines stand at 3 and 6 but not at 9. abstand must be above zero, or x never reaches
  // the end.
  for (let x = von + abstand; x < bis - 0.4 * abstand; x += abstand) weg += svg`M${x} ${oben}V${unten}`;
  return weg && pfad(weg, stumpf(farbe, breite, deckkraft));
}

/** Die Fugen zwischen `bretter` liegenden Brettern. */
export function zeichneQuerlinien(
  von: number,
  bis: number,
  oben: number,
  unten: number,
  bretter: number,
  farbe: string,
  deckkraft = 0.4,
  breite = 0.2,
): string {
  // Boards have one joint fewer than their number: 4 boards between 0 and 8 give lines at 2, 4 and
  // 6. A single board yields an empty path and therefore an empty string.
  const weg = wiederhole(bretter - 1, (i) => svg`M${von} ${oben + ((unten - oben) * (i + 1)) / bretter}H${bis}`).join(
    "",
  );
  return weg && pfad(weg, stumpf(farbe, breite, deckkraft));
}

/** Umriss eines Ringstücks; 0 Grad zeigt nach vorn, 90 Grad nach oben. */
export function ringsektorPunkte(
  x: number,
  y: number,
  innen: number,
  aussen: number,
  vonGrad: number,
  bisGrad: number,
  schritte = 14,
): [string, string][] {
  const bogen = (r: number) =>
    wiederhole(schritte + 1, (i): [string, string] => {
      // Both terms are subtracted below because front means smaller x and up means smaller y. At 0
      // degrees the point is x - r, at 90 degrees y - r.
      const winkel = ((vonGrad + ((bisGrad - vonGrad) * i) / schritte) * Math.PI) / 180;
      return [svg`${x - r * Math.cos(winkel)}`, svg`${y - r * Math.sin(winkel)}`];
    });
  // The inner arc is walked backwards so that the outline goes round the ring piece without
  // crossing itself. The default of 14 steps gives 30 points.
  return [...bogen(aussen), ...bogen(innen).reverse()];
}

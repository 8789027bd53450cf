// Die Blütenkerzen der Rosskastanie, jede auf drei Blättern.
import type { Zufall } from "../../../stift/typen.ts";
import { fest } from "../../pinsel/festzahl.ts";
import { baumStrichAttribute, flaeche, fuerJedes, type Ort } from "../../pinsel/formen.ts";
import { linse, oval } from "../../pinsel/wege.ts";
import type { Krone, Laubwolke } from "./krone.ts";

/**
 * One candle in picture coordinates, where y grows downward. The angle neigung is in radians from
 * the vertical, and a positive value leans the tip to the right.
 */
interface Kerze {
  fuss: Ort;
  laenge: number;
  neigung: number;
}

/** Von 0 am Fuß bis 1 an der Spitze, und quer in halben Breiten. */
type Kerzenpunkt = readonly [laengs: number, quer: number];

// biome-ignore format: Umriss
const PROFIL: readonly Kerzenpunkt[] = [
  [0, 0.6], [0.06, 0.95], [0.19, 1], [0.33, 0.86], [0.47, 0.72], [0.61, 0.56], [0.75, 0.44], [0.87, 0.3],
];
// biome-ignore format: Tupfen
const GELB: readonly Kerzenpunkt[] = [[0.62, -0.22], [0.34, 0.4], [0.16, -0.5]];
// biome-ignore format: Tupfen
const ROSA: readonly Kerzenpunkt[] = [[0.48, 0.25], [0.24, -0.1]];
/**
 * A share of the candle's length, so a longer candle is also wider: at laenge 50, quer 1 lies 10
 * away from the axis.
 */
const HALBE_BREITE = 0.2;
/** So weit wölbt sich jede Blüte aus dem Profil. */
const BAUSCH = 1.45;

/**
 * Maps candle coordinates to the picture along two perpendicular directions, (sin, -cos)
 * lengthwise and (cos, sin) across, both already scaled by laenge.
 */
function ortAn({ fuss, laenge, neigung }: Kerze, laengs: number, quer: number): Ort {
  const [sin, cos] = [Math.sin(neigung) * laenge, Math.cos(neigung) * laenge];
  return { x: fuss.x + sin * laengs + cos * quer * HALBE_BREITE, y: fuss.y - cos * laengs + sin * quer * HALBE_BREITE };
}

const punkteAn = (kerze: Kerze) => (laengs: number, quer: number) => {
  const { x, y } = ortAn(kerze, laengs, quer);
  return fest`${x} ${y}`;
};

function umriss(kerze: Kerze): string {
  const P = punkteAn(kerze);
  let hinauf = "";
  let hinab = "";
  // One pass builds both flanks: hinauf is appended from foot to tip, while hinab is prepended and
  // so leads from the tip back to the foot.
  for (let i = 1; i < PROFIL.length; i++) {
    const [[unten, querUnten], [oben, querOben]] = [PROFIL[i - 1], PROFIL[i]];
    hinauf += `Q${P((unten + oben) / 2, BAUSCH * querOben)} ${P(oben, querOben)}`;
    hinab = `Q${P((unten + oben) / 2, -BAUSCH * querOben)} ${P(unten, -querUnten)}${hinab}`;
  }
  // The fixed points repeat the first and last entries of PROFIL (0 with 0.6, 0.87 with 0.3).
  // Change them together, or the outline jumps.
  return `M${P(0, 0.6)}${hinauf}Q${P(1.04, 0)} ${P(0.87, -0.3)}${hinab}Z`;
}

function schatten(kerze: Kerze): string {
  const P = punkteAn(kerze);
  return `M${P(0.06, 0.15)}L${P(0.8, 0.05)}Q${P(0.62, 0.62)} ${P(0.42, 0.66)}Q${P(0.22, 0.92)} ${P(0.06, 0.62)}Z`;
}

const tupfen = (punkte: readonly Kerzenpunkt[]) => (kerze: Kerze) =>
  fuerJedes(punkte, ([laengs, quer]) => {
    const { x, y } = ortAn(kerze, laengs, quer);
    return oval(x, y, 0.17 * HALBE_BREITE * kerze.laenge);
  });

function blaetter({ fuss, laenge, neigung }: Kerze): string {
  return fuerJedes([-1.05, 0, 1.05], (spreizung) => {
    // The middle leaf has spreizung 0, which counts as false and gives it the shorter 0.36.
    const lang = laenge * (spreizung ? 0.5 : 0.36);
    const dx = -Math.sin(neigung + spreizung) * lang;
    const dy = (0.6 * Math.cos(neigung + spreizung) + 0.25) * lang;
    const bauch = (seite: number) => ({ x: fuss.x + (dx - seite * dy) / 2, y: fuss.y + (dy + seite * dx) / 2 });
    return linse(fuss, bauch(1), { x: fuss.x + dx, y: fuss.y + dy }, bauch(-1));
  });
}

function steckeKerzen({ x, y, rx, ry }: Laubwolke, grundlaenge: number, zufall: Zufall): Kerze[] {
  // Two to four candles per cloud. Since richtung stays within 1.2 radians of straight up, the
  // feet land in the upper half of the cloud.
  return Array.from({ length: 2 + Math.floor(3 * zufall()) }, () => {
    const richtung = (zufall() - 0.5) * 2.4;
    const weite = 0.6 + 0.3 * zufall();
    return {
      fuss: { x: x + Math.sin(richtung) * rx * weite, y: y - Math.cos(richtung) * ry * weite },
      laenge: grundlaenge * (0.8 + 0.45 * zufall()),
      neigung: 0.45 * Math.sin(richtung) + (zufall() - 0.5) * 0.25,
    };
  });
}

export function zeichneKerzen(
  { wolken, mitte, breite, hoehe }: Krone,
  blattfarbe: string,
  w: number,
  zufall: Zufall,
): string {
  // Clouds low in the middle of the crown carry no candles. They also draw no random numbers, so
  // changing this test shifts the candles of the clouds after them.
  const imSchatten = ({ x, y }: Ort) => y > mitte.y + 0.15 * hoehe && Math.abs(x - mitte.x) < 0.3 * breite;
  const kerzen = wolken.flatMap((wolke) =>
    imSchatten(wolke) ? [] : steckeKerzen(wolke, Math.max(0.05 * breite, 6 * w), zufall),
  );
  // Painted layer by layer across the whole tree, so the leaves of one candle cannot cover the
  // blossom of its neighbour.
  return (
    flaeche(fuerJedes(kerzen, blaetter), blattfarbe, baumStrichAttribute(0.5 * w)) +
    flaeche(fuerJedes(kerzen, umriss), "#f5efe1", baumStrichAttribute(0.5 * w, "#8a7d66")) +
    flaeche(fuerJedes(kerzen, schatten), "#ddd2bb") +
    flaeche(fuerJedes(kerzen, tupfen(GELB)), "#e6c25a") +
    flaeche(fuerJedes(kerzen, tupfen(ROSA)), "#d9828c")
  );
}

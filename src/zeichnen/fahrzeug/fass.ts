/*
 * Draws a lying barrel and the cradle that holds it. `zeichneFass` returns the picture together
 * with the function for its radius at any x, and `zeichneFassLager` uses that function to fit
 * saddles and straps to the bulge. The barrel therefore has to be made first, though its picture
 * belongs between the two parts of the cradle.
 */
import { heller, mischeFarbe } from "./farben.ts";
import { feld, gruppe, kreis, mittig, pfad, reihe, senkrecht, svg } from "./formen.ts";
import type { Tagesfarben } from "./palette.ts";
import { gerandet, stumpf } from "./stile.ts";

interface Fass {
  halbmesser(x: number): number;
  bild: string;
}

/**
 * Stave joints as shares of the radius, from the upper edge (-1) to the lower (1).
 */
const DAUBEN = [-0.72, -0.4, -0.12, 0.16, 0.44, 0.72];

/** Ein liegendes Fass: `halb` ist der Halbmesser am Bauch, `rand` der an den Böden. */
export function zeichneFass(
  von: number,
  bis: number,
  y: number,
  halb: number,
  rand: number,
  farbe: string,
  f: Tagesfarben,
): Fass {
  const mitte = (von + bis) / 2;
  const arm = (bis - von) / 2;
  // A quadratic curve gets only half way to its control point, so that point lies beyond the
  // belly. With halb = 8 and rand = 6 it is at 10, and the curve peaks at (6 + 10) / 2 = 8.
  const bauch = 2 * halb - rand;
  // The same parabola as the drawn outline: `halb` in the middle, `rand` at both ends. Hoops and
  // cradle rely on this match. `von` and `bis` must differ, or the division fails.
  const halbmesser = (x: number) => halb - (halb - rand) * ((x - mitte) / arm) ** 2;
  const daube = (lage: number) =>
    svg`M${von} ${y + lage * rand}Q${mitte} ${y + lage * bauch} ${bis} ${y + lage * rand}`;
  const schatten = mischeFarbe(farbe, f.kontur, 0.35);
  const reifen = stumpf(mischeFarbe(f.rahmen, f.kontur, 0.35), 0.42);
  const bild = gruppe(
    "fass",
    pfad(daube(-1) + svg`V${y + rand}Q${mitte} ${y + bauch} ${von} ${y + rand}Z`, gerandet(farbe, f.kontur, 0.45)),
    pfad(daube(-0.55), stumpf(mischeFarbe(farbe, "#f3e2c0", 0.3), 0.28 * halb, 0.45)),
    pfad(daube(0.62), stumpf(schatten, 0.3 * halb, 0.4)),
    pfad(DAUBEN.map(daube).join(""), stumpf(f.kontur, 0.14, 0.4)),
    [von + 0.35, bis - 0.35].map((x) => senkrecht(x, y - rand + 0.2, y + rand - 0.2, stumpf(schatten, 0.25))),
    [von + 0.8, von + 2, mitte - 0.14 * arm, mitte + 0.14 * arm, bis - 2, bis - 0.8].map((x) =>
      senkrecht(x, y - halbmesser(x) + 0.05, y + halbmesser(x) - 0.05, reifen),
    ),
    mittig(mitte, y - halb - 0.45, 1.1, 0.6, gerandet(schatten, f.kontur, 0.15), 0.2),
  );
  return { halbmesser, bild };
}

/** Die Sättel gehören hinter das Fass, die Spannbänder davor. */
export function zeichneFassLager(
  fass: Pick<Fass, "halbmesser">,
  von: number,
  bis: number,
  y: number,
  lagerY: number,
  bandY: number,
  f: Tagesfarben,
  holz: string,
): { sattel: string; baender: string } {
  // `aussen` points to the nearer end of the barrel, so one formula serves both supports.
  const lager = [
    { x: von + 0.22 * (bis - von), aussen: -1 },
    { x: von + 0.78 * (bis - von), aussen: 1 },
  ];
  const saettel = lager.map(({ x, aussen }) => {
    // The saddle reaches 1.3 up into the barrel; the overlap disappears once the barrel is painted
    // over it.
    const oben = y + fass.halbmesser(x) - 1.3;
    const kante = x + 1.2 * aussen;
    const keil = svg`M${kante} ${lagerY}H${kante + 0.9 * aussen}L${kante} ${oben + 0.6}Z`;
    return [
      feld(x - 1.2, x + 1.2, oben, lagerY, gerandet(holz, f.kontur, 0.3)),
      pfad(keil, gerandet(mischeFarbe(holz, f.kontur, 0.2), f.kontur, 0.2)),
    ];
  });
  const baender = lager.map((sattel) => {
    // Straps sit 1.7 inwards from their saddles. On a barrel from 0 to 40 the saddles are at 8.8
    // and 31.2, the straps at 10.5 and 29.5.
    const x = sattel.x - 1.7 * sattel.aussen;
    const halb = fass.halbmesser(x);
    return [
      senkrecht(x, y - halb, bandY, stumpf(f.kontur, 0.75)),
      senkrecht(x, y - halb + 0.1, bandY, stumpf(heller(f.metall, 0.12), 0.42)),
      mittig(x, y + halb / 4, 0.8, 1.7, gerandet(f.rahmen, f.kontur, 0.2), 0.3),
      kreis(x, bandY, 0.45, gerandet(f.rahmen, f.kontur, 0.15)),
    ];
  });
  return { sattel: reihe(saettel), baender: reihe(baender) };
}

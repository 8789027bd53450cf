// Kisten, Steigen und Körbe.
import type { Kistenmarke } from "../../../../src/zug/waren/warentabelle.ts";
import {
  blatt,
  drehteil,
  type Form,
  haut,
  kreis,
  kugel,
  oval,
  polar,
  rechteck,
  reihe,
  rohr,
  schrift,
  strich,
  vereine,
} from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { feld, type Gestalt, gestreut, gewendet, klotz, type Mass, mitten } from "../ladung.ts";

/**
 * The keys must match the letters in the pattern of `kistenseiten`; a letter found there but
 * absent here would be written out as "undefined".
 */
const UMSCHRIFT: Readonly<Record<string, string>> = { Ä: "AE", Ö: "OE", Ü: "UE", Q: "O" };

/** um den Ursprung, `r` groß */
const MARKEN: Readonly<Record<Kistenmarke, (r: number) => Form>> = {
  uhr: (r) => blatt(kreis(0, 0, r, 8), 0),
  // Four corners, closed and drawn as a line: an empty square standing on its tip or side, not a
  // filled one like the others.
  stempel: (r) => strich(kreis(0, 0, r, 4), 0.35 * r, 0, true),
  band: (r) => blatt(rechteck(-2.4 * r, 2.4 * r, -0.4 * r, 0.4 * r), 0),
  // Ten points 36 degrees apart, alternately at 1.1 r and 0.5 r, make a star with five tips.
  rosette: (r) =>
    blatt(
      reihe(10, (k) => polar(k % 2 ? 0.5 * r : 1.1 * r, (k * Math.PI) / 5)),
      0,
    ),
  sohle: (r) => blatt(oval(0, 0, 1.5 * r, 0.55 * r, 6), 0),
  tupfen: (r) => vereine(mitten(3, 1.3 * r).map((x) => blatt(kreis(x, 0, 0.5 * r, 4), 0))),
  schild: (r) => blatt(rechteck(-1.3 * r, 1.3 * r, -0.8 * r, 0.8 * r), 0),
  reifen: (r) => vereine([-2 * r, 2 * r].map((x) => blatt(rechteck(x - 0.2 * r, x + 0.2 * r, -1.7 * r, 1.7 * r), 0))),
};

/**
 * `holz` colours box and strips, `farbe` the painted mark.
 */
interface Kistenbild {
  holz: string;
  marke: Kistenmarke;
  farbe: string;
}

/** Leisten, Marke und auf manchen mit der Schablone der Name, auf beiden Längsseiten */
export function kistenseiten(
  teil: Teil,
  { holz, marke, farbe }: Kistenbild,
  name: string,
  { l, b, h, nah, wurf }: Mass,
) {
  // The paint stands slightly off the wood, as surfaces in one plane would flicker; the far view
  // needs the larger distance.
  const z = b / 2 + (nah ? 0.004 : 0.015);
  // `nah` is asked first, so a far box takes no chance value here.
  const mitSchrift = nah && wurf() < 0.22;
  // The divisors keep every mark on the board: `band`, 4.8 r wide, takes at most 4.8/7 of the
  // length, `reifen`, 3.4 r high, at most 3.4/4 of the height. With lettering the mark shrinks to
  // 0.6 and moves down to make room.
  aufgemalt(
    teil.beidseits,
    feld("schrift", farbe),
    MARKEN[marke](Math.min(l / 7, h / 4) * (mitSchrift ? 0.6 : 1)).nach(0, (mitSchrift ? 0.34 : 0.5) * h, z),
  );
  if (!nah) return;
  teil.beidseits.fein(
    feld("kiste", holz, 0.55),
    strich(rechteck(0.03 - l / 2, l / 2 - 0.03, 0.025, h - 0.025), 0.04, b / 2, true),
  );
  const text = name.toUpperCase().replace(/[ÄÖÜQ]/g, (zeichen) => UMSCHRIFT[zeichen]);
  // Long names get smaller letters: l = 0.93 and eight letters give 0.1, unless h / 4 is less.
  if (mitSchrift) teil.fein("fuge", schrift(text, Math.min(h / 4, (l - 0.13) / text.length)).lesbar(0, 0.68 * h, z));
}

export const kiste =
  (bild: Kistenbild, name: string): Gestalt =>
  (teil, mass) => {
    // Slightly under size, so that neighbouring boxes show a joint.
    teil.grob(gestreut("kiste", bild.holz, mass.wurf), klotz(mass.l - 0.01, mass.h - 0.004, mass.b));
    kistenseiten(teil, bild, name, mass);
    // The ends use the same painting on the turned part, so length and width change places; `b`
    // takes the shortened length of the box, or the mark would float. The fixed `wurf` of 1 rules
    // out lettering there and leaves the real sequence untouched.
    if (mass.nah) kistenseiten(gewendet(teil), bild, name, { ...mass, l: mass.b, b: mass.l - 0.01, wurf: () => 1 });
  };

type Inhalt = "kugel" | "stange" | "flasche";

/**
 * Built around the origin and set down by `steige`. Ball and bottle have no floor, because their
 * lower rims sink into the filling.
 */
const INHALTE: Readonly<Record<Inhalt, (r: number, b: number) => Form>> = {
  kugel: (r) =>
    drehteil(
      [
        [r, -0.4 * r],
        [0.75 * r, 0.6 * r],
        [0, r],
      ],
      5,
      80,
    ),
  stange: (r, b) =>
    rohr(
      [
        [0, 0, -0.45 * b],
        [0, 0.3 * r, 0],
        [0, 0, 0.48 * b],
      ],
      0.7 * r,
      { n: 4, deckel: true },
    ),
  flasche: (r) =>
    drehteil(
      [
        [0.8 * r, -r],
        [0.3 * r, 0.2 * r],
        [0.3 * r, 1.2 * r],
      ],
      4,
      80,
    ),
};

/** Offen und aus Latten: Man sieht, was darin liegt. */
export const steige =
  (farben: readonly string[], inhalt: Inhalt = "kugel", holz = "#c9ab78"): Gestalt =>
  (teil, { l, b, h, nah, wurf }) => {
    const farbe = farben[Math.floor(wurf() * farben.length)];
    // For l = 0.6 and h = 0.2 the height decides: r = 0.05 rather than 0.07, and the filling ends
    // at 0.14.
    const [r, rand] = [Math.min(l / 8.5, h / 4), 0.7 * h];
    // Slats 0.2 h high centred on 0.1 h and 0.55 h leave the filling visible from 0.2 h to 0.45 h.
    const latte = (y: number) =>
      strich(
        [
          [-l / 2, y],
          [l / 2, y],
        ],
        0.2 * h,
        b / 2,
      );
    teil.grob(feld("frucht", farbe, 0.6), klotz(l - 0.05, rand, b - 0.02));
    aufgemalt(teil.beidseits, gestreut("kiste", holz, wurf), latte(0.1 * h), latte(0.55 * h));
    if (!nah) return;
    // The filling ends at l / 2 - 0.025, so these slats lie 0.005 in front of it.
    const stirnlatte = (y: number) => blatt(rechteck(-b / 2, b / 2, y - 0.1 * h, y + 0.1 * h), l / 2 - 0.02);
    const ecke = (x: number) => blatt(rechteck(x - 0.02, x + 0.02, 0, h), b / 2 + 0.008);
    gewendet(teil).beidseits.fein(feld("kiste", holz), stirnlatte(0.1 * h), stirnlatte(0.55 * h));
    teil.beidseits.fein(feld("kiste", holz, 0.7), ecke(0.025 - l / 2), ecke(l / 2 - 0.025));
    // Rods reach across the whole width and need one row; other goods get two rows, each one
    // radius from the wall.
    const quer = inhalt === "stange" ? [0] : [r - b / 2, b / 2 - r];
    teil.fein(
      feld("frucht", farbe),
      mitten(4, (l - 0.06) / 4).flatMap((x) => quer.map((z) => INHALTE[inhalt](r, b).nach(x, rand + 0.3 * r, z))),
    );
  };

/** Geflecht; oben schaut heraus, was `fuellung` hineinsetzt. */
export const korb =
  (fuellung: Gestalt): Gestalt =>
  (teil, mass) => {
    const { l, b, h, nah, wurf } = mass;
    // `weit` counts from the middle, so 0.49 means 98 percent of the full length and width.
    const rand = (y: number, weit: number) =>
      rechteck(-l * weit, l * weit, -b * weit, b * weit, nah ? 0.1 : 0, 1).map(([x, z]) => [x, y * h, z]);
    teil.grob(gestreut("korb", "#a8844f", wurf), haut([rand(0, 0.42), rand(0.62, 0.49)], { deckel: true }));
    // The bands must be wider than the wall at their height, or they vanish in it: at 0.52 h the
    // wall has reached about 0.479, the band 0.495.
    if (nah)
      teil.fein(
        feld("korb", "#6e5230"),
        haut([rand(0.52, 0.495), rand(0.63, 0.505)]),
        haut([rand(0.24, 0.457), rand(0.3, 0.465)]),
      );
    // The filling stands on the rim and gets the remaining 0.38 h, so both together make `h`.
    // Length and width are passed on in full; staying inside the rim is up to the filling.
    fuellung(teil.an(0, 0.62 * h), { ...mass, h: 0.38 * h });
  };

export const blueten: Gestalt = (teil, { l, b, h, nah, wurf }) => {
  // A new draw with each call: near, each pair of blossoms has its own colour over green leaves;
  // far, the whole block takes one.
  const farbe = () => feld("frucht", ["#c8324a", "#f0d040", "#f2ece4", "#d87aa8"][Math.floor(wurf() * 4)]);
  teil.fein(nah ? feld("frucht", "#456b36") : farbe(), klotz(0.9 * l, 0.45 * h, 0.9 * b));
  for (const x of nah ? mitten(4, l / 4.4) : [])
    teil.beidseits.fein(farbe(), kugel(0.55 * h, 4).nach(x, 0.5 * h, 0.33 * b));
};

/**
 * Foot radius 0.22 l around ±l / 4 ends at 0.47 l, just inside the length, and leaves 0.06 l
 * between the two.
 */
export const glaeser: Gestalt = (teil, { l, h, nah }) => {
  const ballon = drehteil(
    [
      [0.22 * l, 0],
      [0.05, 0.6 * h],
      [0.04, h],
    ],
    nah ? 6 : 3,
    80,
  );
  teil.fein(feld("porzellan", "#7fae94"), ballon.nach(-l / 4), ballon.nach(l / 4));
};

// Das Uenglinger Tor in Stendal: roter Backstein mit weiß geputzten Blenden.

import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { verband } from "../bausteine/fugen.ts";
import { type Bauhuette, bauwerk } from "./bauhuette.ts";

/**
 * The joint pattern travels with the colours as part of the material passed to bauwerk, so the
 * parts below never name it themselves.
 */
const BACKSTEIN = {
  wand: "#9a4b36",
  zier: "#e9e3d6",
  fugen: verband({ lage: 0.35, stoss: 0.7, farbe: "#ffffff30", dicke: 0.05 }),
};

/**
 * Spreads zahl blind arches evenly, each taking 62 percent of its field. From 1.8 to 11.2 with
 * seven arches a field is about 1.34 wide and an arch about 0.83, leaving roughly 0.51 between
 * neighbours. zahl must be at least 1, since it is the divisor.
 */
function zeichneSpitzblenden(s: Massstift, x0: number, x1: number, y: number, h: number, zahl: number): string {
  const w = (0.62 * (x1 - x0)) / zahl;
  return je(feldmitten(x0, x1, zahl), (x) => s.spitz(x - w / 2, y, w, h, BACKSTEIN.zier));
}

/**
 * The rubble base runs from 1.6 to 11.4 and so reaches 0.2 into each side pier, which leaves no
 * gap between them.
 */
const unterbau = (b: Bauhuette, zufall: Zufall): Bildteil => [
  [0, 11.2].map((x) => [b.mauer(x, x + 1.8, 0, 6, 0.2), b.band(x - 0.1, x + 1.9, 6, 0.4, "#7c3a29")]),
  b.bruchstein(1.6, 11.4, 0, 4.2, 0.1, zufall, "#9e968a"),
];

/**
 * The brick arch comes before the opening because the opening is smaller by 0.25 on each side and
 * leaves a rim standing. In the same way the two lancets, from 5.75 to 7.25, sit inside the white
 * blind arch from 5.5 to 7.5.
 */
const turm = (b: Bauhuette): Bildteil => [
  b.mauer(1.6, 11.4, 4.2, 17.2, 4.3),
  b.s.bogen(4.9, 0, 3.2, 4.8, BACKSTEIN.wand),
  b.bogenloch(5.15, 0, 2.7, 4.4),
  b.band(1.6, 11.4, [6.8, 12], 0.4),
  b.s.spitz(5.5, 7.6, 2, 3.2, BACKSTEIN.zier),
  b.lanzette([5.75, 6.6], 7.8, 0.65, 2.4),
  zeichneSpitzblenden(b.s, 1.8, 11.2, 12.8, 2.6, 7),
  b.band(1.6, 11.4, 15.6, 0.35),
  zeichneSpitzblenden(b.s, 2, 11, 16, 1.2, 9),
  b.schatten(9, 11.4, 0, 17.2, "#00000018"),
];

/**
 * Both turrets project 0.4 beyond the tower's edges at 1.6 and 11.4, and rise past its top at
 * 17.2.
 */
const ecktuermchen = (b: Bauhuette): Bildteil =>
  [2, 11].map((x) => [
    b.mauer(x - 0.8, x + 0.8, 11, 20.6, 11.1),
    b.band(x - 0.8, x + 0.8, 15.2, 0.3),
    b.s.spitz(x - 0.35, 16.4, 0.7, 2.6, BACKSTEIN.zier),
    zeichneTurmhelm(b.s, x - 0.9, x + 0.9, 20.6, 2.8, BACKSTEIN.wand, { art: "biber" }),
    b.knauf(x, 23.4, 0.12, 0.3),
  ]);

/**
 * A dark strip on the right and a light one on the left make the flat wall look round. The slit is
 * centred on 6.5 like the third of the five arches; an even number of arches would put it on the
 * wall between two of them.
 */
const rundturm = (b: Bauhuette): Bildteil => [
  b.mauer(3, 10, 17.2, 25.8, 17.3),
  b.schatten(8, 10, 17.2, 25.8, "#00000024"),
  b.schatten(3, 4, 17.2, 25.8, "#ffffff10"),
  b.band(3, 10, 19.6, 0.35),
  zeichneSpitzblenden(b.s, 3.3, 9.7, 20.4, 3.2, 5),
  b.scharte(6.2, 21.2, 0.6, 1.4),
  b.band(2.8, 10.2, 25.8, 0.4),
  zeichneZinnen(b.s, 2.8, 10.2, 26.2, 1.3, 0.9, BACKSTEIN.wand),
];

export const zeichneUenglingerTor = bauwerk(BACKSTEIN, unterbau, turm, ecktuermchen, rundturm);

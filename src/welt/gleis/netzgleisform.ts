// Was auf dem Gleis eines Netzabschnitts liegt: Höhen, Tunnel, Zahnstange und Bahnsteige je Probe.
import type { Abschnitt } from "../../zug/daten/netzdaten.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import type { Punkt } from "../gegend/projektion.ts";
import type { Netzgleisform } from "../welttypen.ts";
import { planumDerHochbahn } from "./hochbahn.ts";
import { abschnittOrte, bemesseBahnsteig, holeAbschnitt } from "./netzindex.ts";
import { faehrtOben, hebeInsStockwerk } from "./turmbahnhof.ts";

/**
 * Up to 15 samples on either side, so 31 in all or about 60 m of track at 2 m spacing.
 */
const MITTEL_PROBEN = 15;
const PERRON_RAND_M = 10;

/**
 * The deck of an elevated railway goes before the height of the place; undefined where neither is
 * known.
 */
const hoeheVon = (ort: string) =>
  planumDerHochbahn(ort) ?? (Object.hasOwn(knoten, ort) ? knoten[ort].hoehe_m : undefined);

/** Höhe je Probe: Neigungen aufsummiert, am Ende auf die Höhe des Ortes gebracht, Knicke gerundet. */
function baueHoehen(a: string, b: string, abschnitt: Abschnitt | undefined, n: number, laengeM: number): Float32Array {
  const roh = new Float64Array(n + 1);
  const anfang = hoeheVon(a) ?? hoeheVon(b) ?? 0;
  const neigungen = abschnitt?.steigungen ?? [];
  const schritt = laengeM / n;
  roh[0] = anfang;
  // Index of the grade in force, kept from step to step so that a search is needed just on leaving
  // it. neigungen.length stands for level track and makes the next step search again.
  let i = 0;
  for (let k = 1; k <= n; k++) {
    // The middle of the step decides which grade it belongs to.
    const m = (k - 0.5) * schritt;
    if (i >= neigungen.length || m < neigungen[i].von_m || m >= neigungen[i].bis_m) {
      i = neigungen.findIndex(({ von_m, bis_m }) => von_m <= m && m < bis_m);
      if (i < 0) i = neigungen.length;
    }
    roh[k] = roh[k - 1] + ((neigungen[i]?.promille ?? 0) / 1000) * schritt;
  }
  // What is missing at b is spread evenly: with 2 m missing, the middle sample rises by 1 m. If b
  // has no height, nothing is corrected.
  const rest = (hoeheVon(b) ?? roh[n]) - roh[n];
  // Running sums, where summe[k + 1] holds samples 0 to k, give each average below with one
  // subtraction.
  const summe = new Float64Array(n + 2);
  for (let k = 0; k <= n; k++) summe[k + 1] = summe[k] + roh[k] + (rest * k) / n;
  const h = new Float32Array(n + 1);
  for (let k = 0; k <= n; k++) {
    // The window shrinks towards the ends and stays symmetric: k = 3 averages samples 0 to 6, k =
    // 0 just itself. That keeps both end heights exact and leaves an even grade unchanged.
    const r = Math.min(MITTEL_PROBEN, k, n - k);
    h[k] = (summe[k + r + 1] - summe[k - r]) / (2 * r + 1);
  }
  return h;
}

function richtung(x: Float64Array, z: Float64Array, von: number, nach: number): Punkt {
  const dx = x[nach] - x[von];
  const dz = z[nach] - z[von];
  // Coinciding points give the direction 0, 0 instead of NaN.
  const l = Math.hypot(dx, dz) || 1;
  return [dx / l, dz / l];
}

/**
 * Data count metres along spielLaenge, while x and z are measured in the plane, so positions are
 * carried over by their share. With spielLaenge 1000 and n = 480, 500 m falls on sample 240. The
 * form keeps the given x and z arrays themselves.
 */
export function baueNetzgleisform(key: string, x: Float64Array, z: Float64Array, laenge: number): Netzgleisform {
  const [a, b] = abschnittOrte(key);
  const abschnitt = holeAbschnitt(key);
  const n = x.length - 1;
  const spielLaenge = abschnitt && abschnitt.laenge_m > 0 ? abschnitt.laenge_m : laenge;
  const probe = (m: number) => Math.min(n, Math.max(0, Math.round((m / spielLaenge) * n)));
  const tunnel = new Uint8Array(n + 1);
  const zahn = new Uint8Array(n + 1);
  const sperre = new Uint8Array(n + 1);
  // fill stops before its end index; the + 1 includes the last sample.
  const markiere = (marken: Uint8Array, vonM: number, bisM: number) => marken.fill(1, probe(vonM), probe(bisM) + 1);

  for (const { art, bei_m, laenge_m = 0 } of abschnitt?.bauwerke ?? []) {
    if ((art !== "tunnel" && art !== "galerie") || laenge_m <= 0) continue;
    // bei_m is the far end of the structure, which reaches back by its length.
    const bis = probe(bei_m);
    for (let k = probe(bei_m - laenge_m); k <= bis; k++) {
      // Ein Tunnel geht der Galerie auf derselben Probe vor.
      if (art === "tunnel") tunnel[k] = 1;
      else if (tunnel[k] === 0) tunnel[k] = 2;
    }
  }
  for (const { von_m, bis_m } of abschnitt?.zahnstange ?? []) markiere(zahn, von_m, bis_m);
  const halbA = bemesseBahnsteig(key, a).bahnsteigM;
  const halbB = bemesseBahnsteig(key, b).bahnsteigM;
  if (halbA > 0) markiere(sperre, 0, halbA + PERRON_RAND_M);
  if (halbB > 0) markiere(sperre, spielLaenge - halbB - PERRON_RAND_M, spielLaenge);
  for (const [von, bis] of abschnitt?.durch_bahnsteige ?? []) markiere(sperre, von, bis);

  // Grades are given in metres of the data, hence spielLaenge. The raising into the upper storey
  // changes these finished heights in place and so has to follow.
  const h = baueHoehen(a, b, abschnitt, n, spielLaenge);
  if (faehrtOben(a, b)) hebeInsStockwerk(h, "anfang", laenge / n, halbA);
  if (faehrtOben(b, a)) hebeInsStockwerk(h, "ende", laenge / n, halbB);

  return {
    key,
    a,
    b,
    n,
    schritt: laenge / n,
    laenge,
    x,
    z,
    h,
    tunnel,
    zahn,
    sperre,
    spielLaenge,
    ta: richtung(x, z, 0, Math.min(n, 5)),
    tb: richtung(x, z, Math.max(0, n - 5), n),
  };
}

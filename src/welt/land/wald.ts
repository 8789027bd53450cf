// Welche Bäume einen Wald bilden: nach Höhe und Gegend, in Flecken von einigen hundert Metern.
import { ziehe } from "../los.ts";
import { bruch, KREUZ } from "../zellen.ts";
import { LANDKLASSE } from "./landklassen.ts";

export type Waldmischung = Readonly<Record<string, number>>;

/**
 * Membership here decides which patch factor a species gets; a name that is missing counts as
 * broadleaf.
 */
export const NADELHOELZER: ReadonlySet<string> = new Set([
  "fichte",
  "tanne",
  "laerche",
  "waldfoehre",
  "bergfoehre",
  "arve",
  "schwarzkiefer",
  "weymouthskiefer",
  "eibe",
]);

const ALPEN = new Set([
  "Uri",
  "Schwyz",
  "Glarus",
  "Graubünden",
  "Wallis",
  "Tessin",
  "Bern",
  "Luzern",
  "Zug",
  "St. Gallen",
  "Tirol",
  "Salzburg",
  "Vorarlberg",
  "Liechtenstein",
  "Oberbayern",
]);
const NORDOSTEN = new Set([
  "Westpreußen",
  "Ostpreußen",
  "Pommern",
  "Brandenburg",
  "Berlin",
  "Posen",
  "Mecklenburg",
  "Provinz Sachsen",
  "Anhalt",
  "Schlesien",
  "Russisch-Polen",
]);
const MITTELLAND = new Set([
  "Zürich",
  "Aargau",
  "Thurgau",
  "Schaffhausen",
  "Solothurn",
  "Basel-Landschaft",
  "Basel-Stadt",
  "Freiburg",
  "Waadt",
  "Neuenburg",
  "Genf",
  "Baden",
  "Württemberg",
  "Hohenzollern",
]);

/**
 * Each row adds up to 100 and so reads as percent, but ziehe scales by the sum and would accept
 * other totals.
 */
const WAELDER = {
  baumgrenze: { laerche: 55, arve: 30, fichte: 15 },
  hochwald: { fichte: 62, laerche: 28, bergahorn: 6, arve: 4 },
  alpental: { buche: 32, fichte: 22, tanne: 14, bergahorn: 10, esche: 10, hainbuche: 6, winterlinde: 6 },
  alpenhang: { fichte: 45, tanne: 25, buche: 18, bergahorn: 12 },
  mittelland: { buche: 34, fichte: 24, tanne: 12, eiche: 10, waldfoehre: 8, esche: 5, bergahorn: 4, hainbuche: 3 },
  heide: { waldfoehre: 45, buche: 22, birke: 15, eiche: 10, fichte: 8 },
  bergland: { buche: 38, fichte: 30, tanne: 14, bergahorn: 8, esche: 5, eiche: 5 },
  tannenwald: { fichte: 52, tanne: 38, waldfoehre: 3, buche: 5, bergahorn: 2 },
  tiefland: { eiche: 32, buche: 30, hainbuche: 15, birke: 10, waldfoehre: 8, esche: 5 },
} satisfies Record<string, Waldmischung>;

/**
 * The first matching rule wins, so height from 1300 m up beats every region, and nadelgebirge
 * beats the regions below that. Bern at 799 m gives alpental, at 800 m alpenhang.
 */
export function waldMix(hoehe: number, region: string, nadelgebirge = false): Waldmischung {
  if (hoehe >= 1800) return WAELDER.baumgrenze;
  if (hoehe >= 1300) return WAELDER.hochwald;
  if (nadelgebirge) return WAELDER.tannenwald;
  if (ALPEN.has(region)) return hoehe < 800 ? WAELDER.alpental : WAELDER.alpenhang;
  // Asked before the 600 m rule, so Zürich keeps mittelland at 700 m, where Aargau already gets
  // bergland.
  if (region === "Zürich") return WAELDER.mittelland;
  if (NORDOSTEN.has(region)) return WAELDER.heide;
  if (hoehe >= 600) return WAELDER.bergland;
  return MITTELLAND.has(region) ? WAELDER.mittelland : WAELDER.tiefland;
}

/** 1 im Nadelfleck, −1 im Laubfleck, 0 dazwischen. */
export function waldfleck(x: number, z: number): number {
  // The inner sines bend the wave fronts, so the patches don't form a regular grid. The product
  // stays within −1 and 1.
  const v = Math.sin(x / 290 + 2 * Math.sin(z / 410)) * Math.cos(z / 330 + Math.sin(x / 520));
  return v > 0.35 ? 1 : v < -0.35 ? -1 : 0;
}

function flecken(x: number, z: number, nadel: boolean): number {
  const fleck = waldfleck(x, z);
  // The comparison fleck > 0 is made first and then matched with nadel: in a conifer patch
  // conifers get 3 and broadleaves 0.3, in a broadleaf patch the reverse.
  return fleck === 0 ? 1 : fleck > 0 === nadel ? 3 : 0.3;
}

/** Ein Los je 40 m: Nachbarn sind meist von derselben Art. */
export const horstwert = (x: number, z: number): number =>
  bruch(Math.sin(Math.floor(x / 40) * 7919 + Math.floor(z / 40) * 104729) * 43758.5453);

export function nadelAnteil(mischung: Waldmischung, x: number, z: number): number {
  let nadel = 0;
  let laub = 0;
  for (const art in mischung) {
    if (NADELHOELZER.has(art)) nadel += mischung[art];
    else laub += mischung[art];
  }
  // Uses the same factors as baumArt, so the share fits the trees drawn there, apart from the
  // additions near water. For tiefland, 8 to 92 becomes 24 to 27.6 in a conifer patch, a share of
  // about 0.47.
  nadel *= flecken(x, z, true);
  laub *= flecken(x, z, false);
  return nadel > 0 ? nadel / (nadel + laub) : 0;
}

export function baumArt(
  mischung: Waldmischung,
  x: number,
  z: number,
  klasse: (x: number, z: number) => number,
  zufall: () => number,
): string {
  // A fresh table, because the mixtures are shared and the water rule below adds to the weights.
  const gewichte: Record<string, number> = {};
  for (const art in mischung) gewichte[art] = mischung[art] * flecken(x, z, NADELHOELZER.has(art));
  // The additions come after the patch factors, so alder and ash near water keep their extra
  // weight in every patch.
  if (KREUZ.some(([dx, dz]) => klasse(x + 25 * dx, z + 25 * dz) === LANDKLASSE.wasser)) {
    gewichte.schwarzerle = 40;
    gewichte.esche = (gewichte.esche ?? 0) + 20;
  }
  // Seven times out of ten the tree takes the lot of its 40 m cell, which makes neighbours alike;
  // otherwise it draws its own, so zufall is called once or twice. The first name stands in when
  // rounding leaves ziehe without a result.
  return ziehe(gewichte, zufall() < 0.7 ? horstwert(x, z) : zufall()) ?? Object.keys(gewichte)[0];
}

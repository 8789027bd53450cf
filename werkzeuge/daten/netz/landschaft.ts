// Landschaftsbänder: Stadt und Dorf nach den Orten ringsum, sonst Ufer, Berg, Wald und Feld nach Gegend und Höhe.
import type { Bauwerk, Lagepunkt, Landschaftsart, Landschaftsband } from "../../../src/zug/daten/netzdaten.ts";
import { abstandM, teile } from "../erdmass.ts";
import { imNadelgebirge, imRevier } from "./gegenden.ts";
import { spanneUm } from "./gelaende.ts";
import type { Netz, Netzstrecke } from "./netzbild.ts";
import type { Umgebung } from "./umgebung.ts";

/**
 * Cuts a section into steps of about 200 m, chooses a landscape at the midpoint of each and joins
 * equal neighbours into bands, which store their end metre but not their start. A town ring
 * decides first, then the Revier, then a village ring, and last the open country from noise,
 * slope, region and height. Sea, lake and river may then override that choice, and tunnels are cut
 * in at the very end, after the joining. The noise is computed from position and seed alone, so
 * unchanged input gives the same picture again. Separately, the height of the mountains around a
 * place is worked out here.
 */
const SCHRITT_M = 200;

/** Ab so vielen Einwohnern: Umkreis in Metern, in dem der Ort das Bild bestimmt, innen nach außen. */
const ORTSRINGE: readonly (readonly [number, readonly (readonly [number, Landschaftsart])[]])[] = [
  [
    250000,
    [
      [1500, "stadt_kern"],
      [3600, "stadt_dicht"],
      [5200, "stadt_rand"],
    ],
  ],
  [
    50000,
    [
      [900, "stadt_kern"],
      [2000, "stadt_dicht"],
      [3200, "stadt_rand"],
    ],
  ],
  [
    14000,
    [
      [400, "stadt_kern"],
      [1000, "stadt_dicht"],
      [1900, "stadt_rand"],
    ],
  ],
  [
    3800,
    [
      [350, "stadt_dicht"],
      [950, "stadt_rand"],
    ],
  ],
  [
    700,
    [
      [250, "dorf_kern"],
      [600, "dorf_rand"],
    ],
  ],
  [
    0,
    [
      [180, "dorf_rand"],
      [380, "weiler"],
    ],
  ],
];
/**
 * The position is the precedence: ortsbild keeps the smallest index, so the edge of a city beats
 * the core of a village that is closer.
 */
const RANG: readonly Landschaftsart[] = ["stadt_kern", "stadt_dicht", "stadt_rand", "dorf_kern", "dorf_rand", "weiler"];

/**
 * A larger value lowers the noise threshold for forest in freiesLand; a region without an entry
 * counts as 0.26.
 */
const WALD: Readonly<Record<string, number>> = {
  Baden: 0.42,
  Württemberg: 0.34,
  Thüringen: 0.4,
  "Hessen-Nassau": 0.42,
  Brandenburg: 0.42,
  Ostpreußen: 0.3,
  Westpreußen: 0.3,
  Pommern: 0.3,
  Oberpfalz: 0.42,
  Niederbayern: 0.32,
  Mittelfranken: 0.36,
  Oberfranken: 0.36,
  Unterfranken: 0.36,
  Pfalz: 0.38,
  "Provinz Sachsen": 0.14,
  Anhalt: 0.18,
  Rheinhessen: 0.05,
  "Schleswig-Holstein": 0.1,
  Oldenburg: 0.1,
  Lombardei: 0.1,
};
const NADELLAND = new Set([
  "Brandenburg",
  "Ostpreußen",
  "Westpreußen",
  "Pommern",
  "Posen",
  "Oberpfalz",
  "Sachsen",
  "Berlin",
]);
const HECKENLAND = new Set([
  "Schleswig-Holstein",
  "Westfalen",
  "Oldenburg",
  "Hannover",
  "Lippe",
  "Neuenburg",
  "Freiburg",
]);
const OBSTLAND = new Set(["Thurgau", "Baden", "Württemberg", "Zug", "Aargau", "Basel-Landschaft", "Hessen", "Luzern"]);

/** Weingegenden der Zeit: West, Süd, Ost, Nord und höchste Lage. */
const REBEN: readonly (readonly [number, number, number, number, number])[] = [
  [6.2, 46.35, 7.0, 46.55, 620],
  [6.9, 46.15, 7.6, 46.35, 700],
  [6.75, 46.85, 7.25, 47.13, 520],
  [6.3, 49.55, 7.3, 50.2, 260],
  [7.45, 49.95, 8.3, 50.62, 260],
  [8.0, 49.0, 8.25, 49.75, 260],
  [7.3, 47.75, 7.55, 48.75, 380],
  [7.58, 47.6, 7.95, 48.25, 360],
  [8.9, 48.7, 9.35, 49.25, 320],
  [9.55, 49.65, 10.25, 49.95, 300],
  [8.5, 47.62, 8.85, 47.75, 450],
  [11.65, 51.1, 11.95, 51.25, 200],
  [13.4, 51.05, 13.7, 51.2, 200],
  [8.85, 45.83, 9.05, 46.05, 450],
  [8.6, 49.4, 8.7, 49.8, 220],
];

/**
 * Close to a river these keep their own picture instead of becoming "ufer". The tests for sea and
 * lake run earlier and do not consult this set.
 */
const AM_FLUSS_BLEIBT = new Set<Landschaftsart>([
  "dorf_kern",
  "dorf_rand",
  "weinberg",
  "nadelwald",
  "wald_dicht",
  "schlucht",
]);

/**
 * The borders count as inside. Only the first four numbers are read; the height limit in fifth
 * place is left to the caller.
 */
function in4(p: Lagepunkt, k: readonly number[]): boolean {
  return p[0] >= k[0]! && p[1] >= k[1]! && p[0] <= k[2]! && p[1] <= k[3]!;
}

/** Glattes Rauschen auf der Karte: Nachbarlinien sehen denselben Wald. */
function rauschen(p: Lagepunkt, weite: number, saat: number): number {
  const x = p[0] / weite;
  // At these latitudes a degree of latitude is about one and a half times as long as a degree of
  // longitude; the factor keeps the noise cells roughly square on the ground.
  const y = (p[1] / weite) * 1.5;
  const i = Math.floor(x);
  const j = Math.floor(y);
  const ecke = (a: number, b: number) => {
    // Math.imul stays within 32 bits, so a corner hashes to the same number for every cell that
    // shares it. The final >>> 0 makes it unsigned, and the division brings it into the range from
    // 0 up to, but not including, 1.
    let s = Math.imul(a, 374761393) + Math.imul(b, 668265263) + Math.imul(saat, 974634777);
    s = Math.imul(s ^ (s >>> 13), 1274126177);
    return ((s ^ (s >>> 16)) >>> 0) / 4294967296;
  };
  // Maps 0 to 0, 0.5 to 0.5 and 1 to 1 with no slope at either end, so no crease shows where two
  // cells meet.
  const w = (t: number) => t * t * (3 - 2 * t);
  const fx = w(x - i);
  const fy = w(y - j);
  const oben = ecke(i, j) * (1 - fx) + ecke(i + 1, j) * fx;
  const unten = ecke(i, j + 1) * (1 - fx) + ecke(i + 1, j + 1) * fx;
  return oben * (1 - fy) + unten * fy;
}

function ortsbild(umgebung: Umgebung, p: Lagepunkt): Landschaftsart | undefined {
  // One past the end of RANG: if no ring is hit, the lookup at the end gives undefined and the
  // caller moves on to open country.
  let rang = RANG.length;
  for (const ort of umgebung.orteUm(p)) {
    const leute = umgebung.einwohner(ort);
    // Relies on the table running from large to small and ending at 0. With 20000 inhabitants the
    // 14000 row applies, and at a distance of 1500 m its 1900 m ring gives "stadt_rand".
    const ringe = ORTSRINGE.find(([ab]) => leute >= ab)![1];
    const d = abstandM(p, ort.lage);
    const treffer = ringe.find(([weite]) => d <= weite);
    if (treffer) rang = Math.min(rang, RANG.indexOf(treffer[1]));
  }
  return RANG[rang];
}

/** Zwischen den Städten eines Reviers stehen Hütten, Zechen und ihre Kolonien; Wald ist keiner mehr. */
function revierland(p: Lagepunkt): Landschaftsart {
  const dichte = rauschen(p, 0.02, 5);
  if (dichte > 0.42) return rauschen(p, 0.02, 6) > 0.4 ? "industrie_schwer" : "industrie_leicht";
  return dichte > 0.2 ? "stadt_rand" : "feld_offen";
}

function freiesLand(hang: number, p: Lagepunkt, region: string, hoehe: number, relief: number): Landschaftsart {
  const wald = WALD[region] ?? 0.26;
  const dichte = rauschen(p, 0.05, 1) * 0.65 + rauschen(p, 0.017, 2) * 0.35;
  // Die Talsohle ist gerodet, der Hang nicht.
  const bergwald = Math.min(0.1, relief / 3200) + Math.min(0.55, Math.max(-0.06, 1.8 * (hang - 0.08)));
  // More forest share or steeper ground lowers the threshold. Baden (0.42) with relief 320 and
  // slope 0.08 has bergwald 0.1 and a threshold of about 0.488; an unlisted region on level ground
  // without relief reaches 0.686.
  const grenze = 0.5 + (0.5 - wald - bergwald) * 0.62;
  const nadel = NADELLAND.has(region) || hoehe > 650 || imNadelgebirge(p, hoehe);
  // Has to precede the forest tests, which would otherwise claim slopes whose noise lies between
  // the threshold and 0.62.
  if (REBEN.some((k) => in4(p, k) && hoehe < k[4] + 60) && relief > 60 && dichte < 0.62) return "weinberg";
  if (hoehe > 1350) return "alm";
  if (relief > 900 && hang > 0.6) return "schlucht";
  // With a threshold of 0.49, noise above 0.57 is closed forest, down to 0.49 light forest and
  // down to 0.44 forest edge.
  if (dichte > grenze + 0.08) return nadel ? "nadelwald" : "wald_dicht";
  if (dichte > grenze) return "wald_licht";
  if (dichte > grenze - 0.05) return "waldrand";
  if (relief < 18 && hoehe < 60 && rauschen(p, 0.09, 3) > 0.68) return "ried";
  const mischung = rauschen(p, 0.03, 4);
  if (OBSTLAND.has(region) && mischung > 0.66 && hoehe < 650) return "obstgarten";
  if (HECKENLAND.has(region) ? mischung > 0.3 : mischung > 0.62) return "feld_hecken";
  return mischung < 0.2 ? "weiler" : "feld_offen";
}

export function landschaft(
  netz: Netz,
  umgebung: Umgebung,
  s: Netzstrecke,
  bauwerke: readonly Bauwerk[],
): Landschaftsband[] {
  const n = Math.max(1, Math.round(s.laenge_m / SCHRITT_M));
  // Twice as many pieces as steps: the odd indices are the midpoints of the steps, and index n is
  // the middle of the section, where the relief is measured once for all bands.
  const punkte = teile(s.verlauf, n * 2);
  const region = (s.von.art === "abzweig" ? s.nach : s.von).region;
  const { tief, hoch } = spanneUm(netz.fakten.gelaende, punkte[n]!, 4);
  const relief = hoch - tief;
  const baender: Landschaftsband[] = [];
  for (let i = 0; i < n; i++) {
    const p = punkte[i * 2 + 1]!;
    const bis_m = Math.round((s.laenge_m * (i + 1)) / n);
    // Interpolated evenly between the two places, not read from the track profile; the places must
    // therefore have their final heights by now.
    const hoehe = s.von.hoehe + ((s.nach.hoehe - s.von.hoehe) * (i + 0.5)) / n;
    const imOrt = ortsbild(umgebung, p);
    // Only town rings hold out against the Revier; villages and hamlets inside it are replaced.
    const revier = !imOrt?.startsWith("stadt") && imRevier(p);
    const art = revier ? revierland(p) : (imOrt ?? freiesLand(umgebung.hang(p), p, region, hoehe, relief));
    const band: Landschaftsband = { bis_m, art };
    const staedtisch = band.art.startsWith("stadt");
    const meer = umgebung.meerM(p);
    const fluss = umgebung.fluss(p);
    if (meer !== undefined && meer < 1500 && !staedtisch) {
      band.art = "ufer";
      // Rounded to hundreds so that neighbouring steps can still be joined: 1400 m from the sea
      // gives 300, anything under 1150 m gives 0.
      band.meer_m = Math.max(0, Math.round((meer - 1100) / 100) * 100);
      band.meer_weite_m = 15000;
    } else if (umgebung.seeM(p) < 250 && !staedtisch && !art.startsWith("dorf")) {
      band.art = "ufer";
      band.see_hinten = true;
    } else if (fluss && fluss.abstandM < 110 && !staedtisch && !revier && !AM_FLUSS_BLEIBT.has(art)) {
      band.art = "ufer";
      band.fluss = fluss.name;
    } else if (band.art === "stadt_rand" && rauschen(p, 0.02, 7) > 0.72) band.art = "industrie_leicht";
    const hang = band.art === "weinberg" ? "rebhang" : relief < 45 ? "ebene" : relief < 220 ? "sanft" : "bewaldet";
    if (!band.art.startsWith("industrie") && band.art !== "stadt_kern") band.hang = hang;
    const davor = baender[baender.length - 1];
    if (davor && gleichesBild(davor, band)) davor.bis_m = bis_m;
    else baender.push(band);
  }
  return legeTunnel(baender, bauwerke);
}

/**
 * A field missing from this comparison loses its changes when bands are joined. meer_weite_m may
 * be left out because it is the same constant wherever meer_m is set.
 */
function gleichesBild(a: Landschaftsband, b: Landschaftsband): boolean {
  return (
    a.art === b.art &&
    a.hang === b.hang &&
    a.fluss === b.fluss &&
    a.see_hinten === b.see_hinten &&
    a.meer_m === b.meer_m
  );
}

/** Im Berg sieht man nichts: Tunnel und Galerien schneiden ihr eigenes Band aus. */
function legeTunnel(baender: Landschaftsband[], bauwerke: readonly Bauwerk[]): Landschaftsband[] {
  let erg = baender;
  for (const b of bauwerke) {
    if (b.art !== "tunnel" || !b.laenge_m) continue;
    // bei_m is the far end of the tunnel. A tunnel of 300 m at 700 splits a band from 0 to 1000
    // into ends at 400, 700 (tunnel) and 1000.
    const von = b.bei_m - b.laenge_m;
    const neu: Landschaftsband[] = [];
    let beginn = 0;
    for (const band of erg) {
      // Shortens a copy, since the same band may return at full length behind the tunnel.
      if (beginn < von) neu.push({ ...band, bis_m: Math.min(band.bis_m, von) });
      if (band.bis_m >= b.bei_m && beginn < b.bei_m) neu.push({ bis_m: b.bei_m, art: "tunnel" });
      if (band.bis_m > b.bei_m) neu.push(band);
      beginn = band.bis_m;
    }
    erg = neu.filter((band, i) => band.bis_m > (neu[i - 1]?.bis_m ?? 0));
  }
  return erg;
}

/** Höhe der fernen Berge über dem Ort; flaches Land hat keine. */
export function gipfelUeber(netz: Netz, ort: { lage: Lagepunkt; hoehe: number }): number {
  const { hoch } = spanneUm(netz.fakten.gelaende, ort.lage, 9);
  // A summit height of 1500 above a place at 500 gives 1250; 600 above 520 gives 88, which falls
  // under the limit of 90 and becomes 0.
  const ueber = (hoch - ort.hoehe) * (hoch > 1200 ? 1.25 : 1.1);
  return ueber < 90 ? 0 : Math.round(ueber / 10) * 10;
}

// Rauschfelder, aus denen das Wetter entsteht. Sie sind gerechnet, nicht gewürfelt: dieselbe Stunde am selben Ort
// gibt auf jedem Gerät und nach jedem Laden dasselbe Wetter.

import type { Lage } from "../../zug/daten/netzdaten.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { GRAD } from "../../zug/grund/kreis.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";

/** Ein Ort, wie ihn das Wetter sieht. */
export interface Wetterort {
  /**
   * Added to the channel number: saat 1 with channel 59 draws from seed 60.
   */
  saat: number;
  ort: Lage;
  /** km östlich und nördlich des Bezugsorts */
  x: number;
  y: number;
  /**
   * Key of the value cache, with degrees rounded to three places; places that round alike share
   * their cached values.
   */
  schluessel: string;
}

/** Wellenlängen in Stunden und ihr Gewicht. */
export interface Wellensatz {
  /**
   * Entry i belongs to entry i of gewichte. The array also serves as a cache key by identity, so
   * changing its contents after first use would leave a stale table.
   */
  wellen: readonly number[];
  gewichte: readonly number[];
}

type Liste = readonly number[];

export const WETTER_BEZUGSORT: Lage = { breite: 47.5474, laenge: 7.5892 };

const WORT = 2 ** 32;
const KM_JE_GRAD = 111.32;

export const begrenzeAnteil = (x: number): number => begrenze(x);
/**
 * t is not limited here; outside 0 to 1 the result runs past a or b.
 */
export const mische = (a: number, b: number, t: number): number => a + (b - a) * t;
export const mischeListen = (a: Liste, b: Liste, t: number): number[] => a.map((wert, i) => mische(wert, b[i], t));
/** Von 0 an der Kante a gerade auf 1 an der Kante b; mit a > b fällt die Rampe. */
export const rampe = (a: number, b: number, x: number): number => begrenzeAnteil((x - a) / (b - a));

/** Längere Wellen wiegen mehr, je höher der Exponent. */
function rechneWellenGewichte(wellen: Liste, exponent: number): number[] {
  // Weights are relative to the first wave, which therefore gets 1. Rain with 40, 9 and 2.2 hours
  // and exponent 0.35 gets about 1, 0.59 and 0.36.
  return wellen.map((welle) => (welle / wellen[0]) ** exponent);
}

const satz = (wellen: Liste, exponent: number): Wellensatz => ({
  wellen,
  gewichte: rechneWellenGewichte(wellen, exponent),
});

export const WETTER_WELLEN = {
  bewoelkung: satz([72, 18, 4.5, 1.3], 0.18),
  wind: satz([96, 24, 6, 1.8], 0.2),
  temperatur: satz([220, 60, 14], 0.38),
  feuchte: satz([60, 15, 4], 0.25),
  regen: satz([40, 9, 2.2], 0.35),
  regenStaerke: satz([5, 1.5, 0.5], 0.3),
  gewitter: { wellen: [60, 9, 1.6], gewichte: [1, 0.55, 0.7] },
} as const satisfies Record<string, Wellensatz>;

/** Anteil, den der Ort selbst neben dem Großwetter hat; übrige Kanäle haben keinen. */
const ORTS_ANTEIL: Readonly<Record<number, number>> = { 11: 0.5, 23: 0.5, 59: 0.45, 61: 0.45, 71: 0.45 };

/**
 * Turns a whole number and a seed into a fixed value from 0 up to but not including 1. Any change
 * to the arithmetic changes all weather and makes finished distribution tables wrong.
 */
export function hasheWetter(i: number, saat: number): number {
  let n = (i * 374761393 + saat * 668265263) >>> 0;
  // Das Produkt läuft über 2^53 und wird gerundet; erst danach fällt es auf 32 Bit.
  n = ((n ^ (n >>> 13)) * 1274126177) >>> 0;
  return ((n ^ (n >>> 16)) >>> 0) / WORT;
}

/**
 * The slope is 0 at f = 0 and f = 1, so neighbouring stretches of noise meet without a kink.
 */
const glatt = (f: number) => f * f * (3 - 2 * f);

/**
 * Hashes the whole numbers on both sides of x and blends smoothly between them, so the result
 * stays between the two hashes.
 */
function rechneWertRauschen(x: number, saat: number): number {
  const k = Math.floor(x);
  const a = hasheWetter(k, saat);
  return a + (hasheWetter(k + 1, saat) - a) * glatt(x - k);
}

/**
 * Weighted mean of one noise per wave. The offsets 100 * l and 7919 * l give each wave its own
 * position and seed; without them the waves would share hash values. The mean crowds around 0.5,
 * which is why gleicheVerteilungAn follows.
 */
function summiereOktaven(stunden: number, saat: number, wellen: Liste, gewichte: Liste): number {
  let summe = 0;
  let gewicht = 0;
  for (let l = 0; l < wellen.length; l++) {
    summe += rechneWertRauschen(stunden / wellen[l] + 100 * l, saat + 7919 * l) * gewichte[l];
    gewicht += gewichte[l];
  }
  return summe / gewicht;
}

// --- Verteilung: macht aus der Oktavsumme einen gleichmäßig verteilten Wert ---

const STUFEN = 1024;
const PROBEN_JE_SAAT = 15000;
/**
 * The number of seeds must be a power of two, because zieheVerteilung merges the series in pairs
 * until one is left. Six seeds would leave three after the first round, and the third would have
 * no partner.
 */
const PROBENSAATEN = [12345, 777, 4242, 90210, 31337, 6151, 88991, 20411];
const PROBENSCHRITT_H = 0.7913;
const PROBEN_JE_SCHEIBE = 1500;
const MISCHEN_JE_SCHEIBE = 20000;

const verteilungen = new Map<string, Float64Array>();
/** dieselbe Tabelle, gefunden ohne den Schlüssel zu schreiben */
const zurWelle = new WeakMap<Liste, { gewichte: Liste; tafel: Float64Array }>();

/**
 * Merges two ascending arrays into one in a single pass, pausing at k = 0 and then after every
 * 20000 values. Once b is used up the rest comes from a, and the other way round.
 */
function* mischeGeordnet(a: Float64Array, b: Float64Array): Generator<void, Float64Array> {
  const ergebnis = new Float64Array(a.length + b.length);
  let i = 0;
  let j = 0;
  for (let k = 0; k < ergebnis.length; k++) {
    ergebnis[k] = j >= b.length || (i < a.length && a[i] <= b[j]) ? a[i++] : b[j++];
    if (k % MISCHEN_JE_SCHEIBE === 0) yield;
  }
  return ergebnis;
}

/** Wie `summiereOktaven`, merkt sich aber die Stützwerte: die Stunden kommen der Reihe nach. */
function oktavenDerReiheNach(saat: number, wellen: Liste, gewichte: Liste): (stunden: number) => number {
  // NaN equals no number, so the first call fills links and rechts for each wave.
  const stellen = new Float64Array(wellen.length).fill(Number.NaN);
  const links = new Float64Array(wellen.length);
  const rechts = new Float64Array(wellen.length);
  let gewicht = 0;
  for (let l = 0; l < wellen.length; l++) gewicht += gewichte[l];
  return (stunden) => {
    let summe = 0;
    for (let l = 0; l < wellen.length; l++) {
      const x = stunden / wellen[l] + 100 * l;
      const k = Math.floor(x);
      // The hashes are renewed only when x enters a new whole-number stretch. At steps of about
      // 0.79 hours a 40-hour wave keeps its pair for roughly 50 samples. Offsets and seeds must
      // stay the same as in summiereOktaven, or the table would describe a different noise.
      if (k !== stellen[l]) {
        stellen[l] = k;
        links[l] = hasheWetter(k, saat + 7919 * l);
        rechts[l] = hasheWetter(k + 1, saat + 7919 * l);
      }
      summe += (links[l] + (rechts[l] - links[l]) * glatt(x - k)) * gewichte[l];
    }
    return summe / gewicht;
  };
}

/**
 * Draws 8 times 15000 samples of the wave sum, sorts each series, merges them and keeps 1025
 * evenly spaced ranks. The random sequence starts from a fixed value, so the table comes out the
 * same each time.
 */
function* zieheVerteilung(wellen: Liste, gewichte: Liste): Generator<void, Float64Array> {
  let zufall = 1;
  let reihen: Float64Array[] = [];
  for (const saat of PROBENSAATEN) {
    const reihe = new Float64Array(PROBEN_JE_SAAT);
    const summiere = oktavenDerReiheNach(saat, wellen, gewichte);
    for (let o = 0; o < PROBEN_JE_SAAT; o++) {
      // The product stays far below 2^53 and is therefore exact; starting from 1, the sequence
      // never reaches 0.
      zufall = (zufall * 48271) % 2147483647;
      // The random part lies between 0 and 1, so each sample falls somewhere inside its own step
      // and the hours keep rising, which lets the remembered hashes pay off.
      reihe[o] = summiere((o + zufall / 2147483647) * PROBENSCHRITT_H);
      if (o % PROBEN_JE_SCHEIBE === 0) yield;
    }
    // A Float64Array sorts by number without a comparison function, and the merging relies on this
    // order.
    reihen.push(reihe.sort());
    yield;
  }
  while (reihen.length > 1) {
    const paare: Float64Array[] = [];
    for (let i = 0; i < reihen.length; i += 2) {
      paare.push(yield* mischeGeordnet(reihen[i], reihen[i + 1]));
    }
    reihen = paare;
  }
  const [proben] = reihen;
  const letzte = proben.length - 1;
  // Entry i is the value below which about i / 1024 of the samples lie: entry 0 is the smallest,
  // entry 1024 the largest, entry 512 the middle one.
  return Float64Array.from({ length: STUFEN + 1 }, (_, i) => proben[Math.round((i * letzte) / STUFEN)]);
}

/**
 * Also the name under which finished tables are looked up in the game data, so a change of format
 * would make them go unfound. Weights count only to four decimals.
 */
export const verteilungsschluessel = ({ wellen, gewichte }: Wellensatz) =>
  `${wellen.join(",")}|${gewichte.map((g) => g.toFixed(4)).join(",")}`;

/** Wie `baueRauschVerteilung`, aber in Stücken, zwischen denen die Seite zeichnen kann. */
export function* baueVerteilungInStuecken(satz: Wellensatz): Generator<void, Float64Array> {
  const { wellen, gewichte } = satz;
  const schluessel = verteilungsschluessel(satz);
  let tafel = verteilungen.get(schluessel);
  if (!tafel) {
    // A finished table is taken over without a pause; only a missing one is drawn, which is where
    // the pauses come from.
    const fertige = spieldaten.wetterverteilungen[schluessel];
    tafel = fertige ? Float64Array.from(fertige) : yield* zieheVerteilung(wellen, gewichte);
    verteilungen.set(schluessel, tafel);
  }
  zurWelle.set(wellen, { gewichte, tafel });
  return tafel;
}

export function baueRauschVerteilung(wellen: Liste, gewichte: Liste): Float64Array {
  const bekannt = zurWelle.get(wellen);
  // The quick path needs the very same arrays, not equal ones. Arrays built anew for each call
  // take the longer way through the text key.
  if (bekannt?.gewichte === gewichte) return bekannt.tafel;
  return rechneDurch(baueVerteilungInStuecken({ wellen, gewichte }));
}

/**
 * Replaces a wave sum by its rank among the samples, so that the results spread evenly over 0 to
 * 1.
 */
export function gleicheVerteilungAn(wert: number, wellen: Liste, gewichte: Liste): number {
  const tafel = baueRauschVerteilung(wellen, gewichte);
  let unten = 0;
  let oben = STUFEN;
  // Ten halvings narrow 1024 steps to one. Inside the table, tafel[unten] <= wert < tafel[oben]
  // holds; values beyond the ends stay in the outermost step and are cut to 0 or 1 below.
  while (oben - unten > 1) {
    const mitte = (unten + oben) >> 1;
    if (tafel[mitte] <= wert) unten = mitte;
    else oben = mitte;
  }
  const spanne = tafel[oben] - tafel[unten];
  // Two equal neighbouring entries would otherwise mean dividing by zero.
  const f = spanne > 0 ? (wert - tafel[unten]) / spanne : 0;
  return begrenzeAnteil((unten + f) / STUFEN);
}

export function rechneGleichRauschen(stunden: number, saat: number, wellen: Liste, gewichte: Liste): number {
  return gleicheVerteilungAn(summiereOktaven(stunden, saat, wellen, gewichte), wellen, gewichte);
}

/** Mischt zwei gleichmäßig verteilte Werte so, dass das Ergebnis wieder gleichmäßig verteilt ist. */
export function mischeGleichverteilt(a: number, b: number, w: number): number {
  const r = 1 - w;
  const hoch = Math.max(r, w);
  const tief = Math.min(r, w);
  // The formulas below divide by tief, so with practically no second share the stronger value is
  // returned as it is.
  if (tief <= 0.000001) return r >= w ? a : b;
  // The weighted sum of two independent even values piles up in the middle; the three branches are
  // its distribution function and flatten it again. With a = 0.2, b = 0.9, w = 0.35, o is 0.445
  // and the middle branch gives (0.445 - 0.175) / 0.65, about 0.415.
  const o = r * a + w * b;
  if (o < tief) return (o * o) / (2 * hoch * tief);
  if (o <= hoch) return (o - tief / 2) / hoch;
  return 1 - (1 - o) ** 2 / (2 * hoch * tief);
}

// --- Normalverteilung ---

const QUANTIL_A = [
  -39.69683028665376, 220.9460984245205, -275.9285104469687, 138.357751867269, -30.66479806614716, 2.506628277459239,
];
const QUANTIL_B = [-54.47609879822406, 161.5858368580409, -155.6989798598866, 66.80131188771972, -13.28068155288572, 1];
const QUANTIL_C = [
  -0.007784894002430293, -0.3223964580411365, -2.400758277161838, -2.549732539343734, 4.374664141464968,
  2.938163982698783,
];
const QUANTIL_D = [0.007784695709041462, 0.3224671290700398, 2.445134137142996, 3.754408661907416, 1];
const QUANTIL_RAND = 0.02425;

/**
 * Coefficients are ordered from the highest power down to the constant.
 */
function polynom(vorzahlen: Liste, x: number): number {
  let wert = 0;
  for (const vorzahl of vorzahlen) wert = wert * x + vorzahl;
  return wert;
}

function unteresEnde(p: number): number {
  const q = Math.sqrt(-2 * Math.log(p));
  return polynom(QUANTIL_C, q) / polynom(QUANTIL_D, q);
}

export function rechneNormalQuantil(p: number): number {
  // The limits keep the logarithm finite: p = 0 gives about -7 instead of minus infinity.
  const u = Math.min(0.999999999999, Math.max(1e-12, p));
  if (u < QUANTIL_RAND) return unteresEnde(u);
  // The upper end mirrors the lower one with the sign turned.
  if (u > 1 - QUANTIL_RAND) return -unteresEnde(1 - u);
  const q = u - 0.5;
  return (q * polynom(QUANTIL_A, q * q)) / polynom(QUANTIL_B, q * q);
}

const DICHTE_REIHE = [1.330274429, -1.821255978, 1.781477937, -0.356563782, 0.31938153];

/**
 * Computes the tail beyond |z| and takes it from 1 for positive z; for z = 1.96 the tail is about
 * 0.025 and the result 0.975.
 */
export function rechneNormalVerteilung(z: number): number {
  const t = 1 / (1 + 0.2316419 * Math.abs(z));
  const rest = (Math.exp((-z * z) / 2) / Math.sqrt(2 * Math.PI)) * t * polynom(DICHTE_REIHE, t);
  return z >= 0 ? 1 - rest : rest;
}

// --- Rauschen über der Karte ---

const MASSSTAEBE: readonly (readonly [km: number, gewicht: number])[] = [
  [200, 1],
  [40, 0.8],
];
const MASSSTAB_NORM = Math.hypot(...MASSSTAEBE.map(([, gewicht]) => gewicht));

/**
 * Gives each grid corner around the place its own noise, turns it into a normal value, blends the
 * corners by nearness and returns to an even value. Normal values are used because their weighted
 * sums stay normal and need only rescaling.
 */
function rechneOrtsRauschen(stunden: number, ort: Wetterort, kanal: number, wellen: Liste, gewichte: Liste): number {
  let gesamt = 0;
  for (let m = 0; m < MASSSTAEBE.length; m++) {
    const [km, gewicht] = MASSSTAEBE[m];
    const gx = Math.floor(ort.x / km);
    const gy = Math.floor(ort.y / km);
    const wx = glatt(ort.x / km - gx);
    const wy = glatt(ort.y / km - gy);
    let summe = 0;
    let quadrate = 0;
    for (let ecke = 0; ecke < 4; ecke++) {
      const i = ecke >> 1;
      const j = ecke & 1;
      const anteil = (i ? wx : 1 - wx) * (j ? wy : 1 - wy);
      // A corner without share is skipped along with its costly noise. At the Bezugsort, x = y =
      // 0, one corner is left on each scale.
      if (anteil <= 0) continue;
      // The number depends on the corner and not on the cell asking, so both sides of a cell
      // border use the same series and the field has no jump there.
      const nummer = (Math.imul(gx + i, 73856093) ^ Math.imul(gy + j, 19349663) ^ Math.imul(m, 83492791)) >>> 0;
      const saat = ort.saat + kanal + 100003 + (nummer % 999983);
      summe += anteil * rechneNormalQuantil(rechneGleichRauschen(stunden, saat, wellen, gewichte));
      quadrate += anteil * anteil;
    }
    // Brings the spread back to 1: with four shares of 0.25 the squares add up to 0.25, and the
    // division by 0.5 makes up for the averaging.
    gesamt += (gewicht * summe) / Math.sqrt(quadrate);
  }
  return rechneNormalVerteilung(gesamt / MASSSTAB_NORM);
}

/** So schnell und in diese beiden Richtungen ziehen die Wetterlagen über die Karte. */
const ZUG_KMH = 35;
const ZUG_1 = [Math.cos(20 * GRAD), Math.sin(20 * GRAD)] as const;
const ZUG_2 = [Math.cos(-50 * GRAD), Math.sin(-50 * GRAD)] as const;
const ZWEITE_LAGE = 50021;
const ZWEITE_LAGE_ANTEIL = 0.35;

const ORTSWERTE_MAX = 4000;
/** Ort -> Reihe -> Stunde. Alles in einen Schlüssel zu schreiben dauerte so lange wie das Rechnen. */
const ortswerte = new Map<string, Map<number, Map<number, number>>>();
/**
 * Counts the stored hours across all places and rows; it must be reset together with ortswerte.
 */
let ortswerteZahl = 0;

function holeOrtsreihe({ schluessel }: Wetterort, kanal: number, wellen: Liste): Map<number, number> {
  let reihen = ortswerte.get(schluessel);
  if (!reihen) ortswerte.set(schluessel, (reihen = new Map()));
  // Zwei Größen dürfen sich einen Kanal teilen, wenn sie verschieden viele Wellen haben.
  const nummer = 8 * kanal + wellen.length;
  // Channel 11 yields 90 with two waves and 92 with four. The scheme needs fewer than eight waves
  // per channel, and weights do not enter the key.
  let reihe = reihen.get(nummer);
  if (!reihe) reihen.set(nummer, (reihe = new Map()));
  return reihe;
}

function holeOrtswert(stunden: number, ort: Wetterort, kanal: number, wellen: Liste, gewichte: Liste): number {
  // Clearing comes before the row is fetched; otherwise the new value would go into a row no
  // longer reachable from ortswerte.
  if (ortswerteZahl > ORTSWERTE_MAX) {
    ortswerte.clear();
    ortswerteZahl = 0;
  }
  const reihe = holeOrtsreihe(ort, kanal, wellen);
  let wert = reihe.get(stunden);
  if (wert === undefined) {
    wert = rechneOrtsRauschen(stunden, ort, kanal, wellen, gewichte);
    reihe.set(stunden, wert);
    ortswerteZahl++;
  }
  return wert;
}

/** Der Wert eines Wetterkanals; jeder Kanal ist eine Reihe für sich. */
export function rechneWetterRauschen(
  stunden: number,
  ort: Wetterort,
  kanal: number,
  wellen: Liste,
  gewichte: Liste,
): number {
  // Large-scale weather is two noise series moving in different directions. Subtracting path / 35
  // delays a place by its distance along the direction: 35 km further on, the same value arrives
  // one hour later.
  const saat = ort.saat + kanal;
  const weg1 = ort.x * ZUG_1[0] + ort.y * ZUG_1[1];
  const weg2 = ort.x * ZUG_2[0] + ort.y * ZUG_2[1];
  const grosswetter = mischeGleichverteilt(
    rechneGleichRauschen(stunden - weg1 / ZUG_KMH, saat, wellen, gewichte),
    rechneGleichRauschen(stunden - weg2 / ZUG_KMH, saat + ZWEITE_LAGE, wellen, gewichte),
    ZWEITE_LAGE_ANTEIL,
  );
  const anteil = ORTS_ANTEIL[kanal];
  // Channels without an entry in ORTS_ANTEIL end here and cost no place noise.
  if (!anteil) return grosswetter;
  return mischeGleichverteilt(grosswetter, holeOrtswert(stunden, ort, kanal, wellen, gewichte), anteil);
}

/** Ein Ort bekommt die Saat 1; eine Zahl ist die Saat am Bezugsort. */
export function erzeugeWetterOrt(ortOderSaat: Lage | number): Wetterort {
  const saat = typeof ortOderSaat === "number" ? ortOderSaat : 1;
  const { breite, laenge } = typeof ortOderSaat === "number" ? WETTER_BEZUGSORT : ortOderSaat;
  // Degrees of longitude shrink with the cosine of latitude, taken midway between both places;
  // near the Bezugsort one degree is about 75 km.
  const mitte = ((breite + WETTER_BEZUGSORT.breite) / 2) * GRAD;
  return {
    saat,
    ort: { breite, laenge },
    x: (laenge - WETTER_BEZUGSORT.laenge) * KM_JE_GRAD * Math.cos(mitte),
    y: (breite - WETTER_BEZUGSORT.breite) * KM_JE_GRAD,
    schluessel: `${saat}|${breite.toFixed(3)}|${laenge.toFixed(3)}`,
  };
}

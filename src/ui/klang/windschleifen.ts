// Rechnet die Schleifen des Windes: Rauschen nach Terzpegeln, für Laub dazu Flimmern, Wellen und Rascheln.
// Das dauert: Im Spiel tut es ein Worker.
import { begrenze } from "../../zug/grund/zahlen.ts";
import { ausDb, normal } from "./pegel.ts";
import { type Blattklang, WIND_TAKT, WINDTAFEL, type Windstufe } from "./windtafel.ts";

type Kanaele = [Float64Array, Float64Array];

/**
 * The lengths are powers of two because transformiere needs that.
 */
const LUFT_PROBEN = 2 ** 17;
const LAUB_PROBEN = 2 ** 18;
const KURVEN_PUNKTE = 4096;
const UNTEN_HZ = 28;
/**
 * Width of a third as a share of its centre frequency: at 1000 Hz about 232 Hz.
 */
const TERZ_BREITE = 0.2316;
const NORMBREITE = 0.866;
const WUERFEL_ALLE = 64;

/** Schnelle Fouriertransformation am Ort; die Länge ist eine Zweierpotenz. */
export function transformiere(re: Float64Array, im: Float64Array): void {
  const n = re.length;
  // Sorts the values into bit-reversed order, where j is i with its bits mirrored: for n = 8,
  // index 1 (001) swaps with 4 (100).
  for (let i = 1, j = 0; i < n; i++) {
    let bit = n >> 1;
    for (; j & bit; bit >>= 1) j ^= bit;
    j ^= bit;
    // Each pair comes up twice; swapping both times would undo it.
    if (i >= j) continue;
    [re[i], re[j]] = [re[j], re[i]];
    [im[i], im[j]] = [im[j], im[i]];
  }
  // Merges neighbouring blocks into ones of double length until one is left. The result is not
  // divided by n, so callers scale it themselves.
  for (let laenge = 2; laenge <= n; laenge *= 2) {
    const halb = laenge / 2;
    const winkel = (-2 * Math.PI) / laenge;
    const cos = new Float64Array(halb);
    const sin = new Float64Array(halb);
    for (let k = 0; k < halb; k++) {
      cos[k] = Math.cos(winkel * k);
      sin[k] = Math.sin(winkel * k);
    }
    for (let i = 0; i < n; i += laenge) {
      for (let k = 0; k < halb; k++) {
        const a = i + k;
        const b = a + halb;
        const x = re[b] * cos[k] - im[b] * sin[k];
        const y = re[b] * sin[k] + im[b] * cos[k];
        re[b] = re[a] - x;
        im[b] = im[a] - y;
        re[a] += x;
        im[a] += y;
      }
    }
  }
}

function leistung(werte: Float64Array): number {
  let summe = 0;
  for (const wert of werte) summe += wert * wert;
  return summe / werte.length;
}

function skaliere(werte: Float64Array, faktor: number): void {
  for (let i = 0; i < werte.length; i++) werte[i] *= faktor;
}

/** Bringt den Kanal auf die mittlere Leistung 1. */
function normiere(werte: Float64Array): void {
  const ist = leistung(werte);
  // A silent channel stays as it is; dividing by its root would give NaN.
  if (ist > 0) skaliere(werte, 1 / Math.sqrt(ist));
}

/** Zwei unabhängige Rauschen mit demselben Spektrum */
export function formeRauschen(
  terzHz: readonly number[],
  terzDb: readonly number[],
  n: number,
  takt: number,
  gewicht?: (hz: number) => number,
): Kanaele {
  const re = new Float64Array(n);
  const im = new Float64Array(n);
  // Spreads the level of a third over its width, giving decibels per hertz. At 1000 Hz that
  // subtracts about 23.6 dB, so wide high thirds do not come out too loud.
  const dichte = terzDb.map((db, k) => db - 10 * Math.log10(TERZ_BREITE * terzHz[k]));
  const lage = terzHz.map((hz) => Math.log(hz));
  const letzte = lage.length - 1;
  const bisHz = Math.min(takt / 2, 1.12 * terzHz[letzte]);
  let k = 0;
  // Starts at 1, so there is no constant offset. Every component fits a whole number of times into
  // n samples, which makes the loop seamless.
  for (let b = 1; b < n / 2; b++) {
    const hz = (b * takt) / n;
    if (hz < UNTEN_HZ || hz > bisHz) continue;
    const hier = Math.log(hz);
    // k never has to go back, because the frequencies rise with b.
    while (k < letzte - 1 && hier > lage[k + 1]) k++;
    const t = begrenze((hier - lage[k]) / (lage[k + 1] - lage[k]));
    // The weight applies to power, hence the root on the amplitude.
    const betrag = ausDb(dichte[k] + (dichte[k + 1] - dichte[k]) * t) * Math.sqrt(gewicht?.(hz) ?? 1);
    // Both mirrored bins get their own phase. With matching conjugate phases the imaginary part
    // would vanish; this way one transform yields two different channels.
    for (const i of [b, n - b]) {
      const phase = 2 * Math.PI * Math.random();
      re[i] = betrag * Math.cos(phase);
      im[i] = betrag * Math.sin(phase);
    }
  }
  transformiere(re, im);
  return [re, im];
}

/** Zwei langsam wandernde Verstärkungen, die sich nahtlos wiederholen */
export function formeKurven(n: number, takt: number, tiefeDb: number, form: (hz: number) => number): Kanaele {
  const re = new Float64Array(KURVEN_PUNKTE);
  const im = new Float64Array(KURVEN_PUNKTE);
  for (let c = 1; c < KURVEN_PUNKTE / 2; c++) {
    // Component c swings c times over the whole loop, so this is its frequency in hertz at full
    // length.
    const betrag = form((c * takt) / n);
    for (const i of [c, KURVEN_PUNKTE - c]) {
      const phase = 2 * Math.PI * Math.random();
      re[i] = betrag * Math.cos(phase);
      im[i] = betrag * Math.sin(phase);
    }
  }
  transformiere(re, im);
  const kurven: Kanaele = [new Float64Array(n), new Float64Array(n)];
  for (const [teil, kurve] of [
    [re, kurven[0]],
    [im, kurven[1]],
  ]) {
    const mass = Math.sqrt(leistung(teil)) || 1;
    // tiefeDb is the typical swing in decibels. Converting to a factor keeps the gain above zero;
    // the fallback of 1 avoids 0 / 0 on an empty curve.
    for (let i = 0; i < KURVEN_PUNKTE; i++) teil[i] = ausDb((tiefeDb * teil[i]) / mass);
    for (let i = 0; i < n; i++) {
      const ort = (i * KURVEN_PUNKTE) / n;
      const unten = Math.floor(ort);
      const a = teil[unten];
      // Linear between curve points, with the last leading back to the first. At 2^18 samples a
      // point covers 64 of them, so sample 96 lies halfway between points 1 and 2.
      kurve[i] = a + (teil[(unten + 1) % KURVEN_PUNKTE] - a) * (ort - unten);
    }
    // Power 1 on average, so the curve moves the sound without making it louder overall.
    normiere(kurve);
  }
  return kurven;
}

/** Leistung der einzelnen raschelnden Blätter; sie kommen in Schüben. */
function formeRascheln(n: number, takt: number, blatt: Blattklang): Float64Array {
  const kurve = new Float64Array(n);
  // About 1.6 surge points per second, and at least two so that there is something to blend.
  const punkte = Math.max(2, Math.round(n / (takt / 1.6)));
  const schub = Array.from({ length: punkte }, () => normal());
  let chance = 0;
  for (let i = 0; i < n; i++) {
    if (i % WUERFEL_ALLE === 0) {
      const ort = (i * punkte) / n;
      const unten = Math.floor(ort);
      const t = (1 - Math.cos(Math.PI * (ort - unten))) / 2;
      const c = schub[unten] + (schub[(unten + 1) % punkte] - schub[unten]) * t;
      // Chance per sample. 0.32 is half of 0.8 squared and keeps the average near blatt.rate
      // although the exponential favours the surges.
      chance = (blatt.rate * Math.exp((0.8 * c) / NORMBREITE - 0.32)) / takt;
    }
    if (Math.random() < chance) raschle(kurve, i, takt, blatt);
  }
  return kurve;
}

function raschle(kurve: Float64Array, beginn: number, takt: number, { hoehe_db, an_ms, ab_ms }: Blattklang): void {
  // Lies above 0 and up to 1, so the logarithm stays finite.
  const u = () => 1 - Math.random();
  // Four random draws averaged give heights scattered around hoehe_db + 1, at least 1 dB and
  // capped at hoehe_db + 10.
  const hoeheDb = Math.min(hoehe_db + 10, 1 - (hoehe_db / 4) * Math.log(u() * u() * u() * u()));
  const an = ((0.4 + 1.2 * Math.random()) * an_ms * takt) / 1000;
  const ab = ((0.5 + 1.3 * Math.random()) * ab_ms * takt) / 1000;
  // Power added on top of a base of 1: 3 dB gives about 1, 10 dB gives 9.
  const stark = 10 ** (hoeheDb / 10) - 1;
  // After six decay times the amplitude is down to about 0.25 percent; very long leaves are cut at
  // 0.4 seconds.
  const bis = Math.min(an + 6 * ab, 0.4 * takt);
  for (let m = 0; m < bis; m++) {
    const e = m < an ? (1 - Math.cos((Math.PI * m) / an)) / 2 : Math.exp(-(m - an) / ab);
    // Squared because kurve holds power. Leaves overlap by adding, and one near the end runs on at
    // the start of the loop.
    kurve[(beginn + m) % kurve.length] += stark * e * e;
  }
}

function luftrauschen(terzHz: readonly number[], terzDb: readonly number[]): Kanaele {
  const kanaele = formeRauschen(terzHz, terzDb, LUFT_PROBEN, WIND_TAKT);
  // The stage table sets only the colour; loudness comes later from the level of the layer.
  kanaele.forEach(normiere);
  return kanaele;
}

/** Anteil der Höhen; unter 707 Hz nichts, über 1414 Hz alles */
export const hoehenAnteil = (hz: number): number =>
  Math.sin((Math.PI / 2) * begrenze(Math.log2(Math.max(hz, 1) / 1000) + 0.5)) ** 2;

/**
 * Share of the power between 2 and 10 kHz in the whole.
 */
function hoehenLeistung(terzHz: readonly number[], terzDb: readonly number[]): number {
  let hoch = 0;
  let alle = 0;
  terzDb.forEach((db, k) => {
    const stark = 10 ** (db / 10);
    alle += stark;
    if (terzHz[k] >= 2000 && terzHz[k] <= 10_000) hoch += stark;
  });
  return hoch / alle;
}

function blattrauschen(terzHz: readonly number[], terzDb: readonly number[], blatt: Blattklang): Kanaele {
  const n = LAUB_PROBEN;
  // The two weights add up to 1 at every frequency, so both parts together have the power the
  // table asks for but can be modulated separately.
  const tief = formeRauschen(terzHz, terzDb, n, WIND_TAKT, (hz) => 1 - hoehenAnteil(hz));
  const hoch = formeRauschen(terzHz, terzDb, n, WIND_TAKT, hoehenAnteil);
  const angehoben = terzDb.map((db, k) => db + blatt.anheb_db[k]);
  const raschel = formeRauschen(terzHz, angehoben, n, WIND_TAKT);
  // Evens out the boost: if the highs make up 0.2 of the plain noise and 0.4 of the raised one,
  // the rustling is taken at half power.
  const anteil = hoehenLeistung(terzHz, terzDb) / hoehenLeistung(terzHz, angehoben);

  const flimmern =
    blatt.flimmer_db > 0
      ? formeKurven(n, WIND_TAKT, blatt.flimmer_db, (hz) => 1 / Math.sqrt(1 + (hz / 20) ** 4))
      : undefined;
  const welle = (hz: number) => (hz > 0.25 && hz < 2 ? 1 : 0);
  const welle1 = formeKurven(n, WIND_TAKT, blatt.welle_db, welle);
  const welle2 = formeKurven(n, WIND_TAKT, blatt.welle_db, welle);

  const spur = blatt.welle_spur;
  for (let kanal = 0; kanal < 2; kanal++) {
    const [t, h, r] = [tief[kanal], hoch[kanal], raschel[kanal]];
    const [w1, w2, f] = [welle1[kanal], welle2[kanal], flimmern?.[kanal]];
    // Taken before t is overwritten and normalised below, as the rustling is measured against the
    // original noise.
    const basis = leistung(t) + leistung(h);
    normiere(r);
    const huelle = blatt.rate > 0 ? formeRascheln(n, WIND_TAKT, blatt) : undefined;
    // Die zweite Welle wird zur Spur der Höhen.
    for (let i = 0; i < n; i++) w2[i] = 1 - spur + spur * (0.6 * w1[i] + 0.4 * w2[i]);
    normiere(w2);
    for (let i = 0; i < n; i++) {
      let z = f ? h[i] * f[i] : h[i];
      // The envelope is power, so its root scales r, which was brought to power 1 above.
      if (huelle) z += r[i] * Math.sqrt(huelle[i] * basis * anteil);
      // Writes the mix into the low channel, which is why tief is what gets returned.
      t[i] = t[i] * w1[i] + z * w2[i];
    }
    normiere(t);
    // Has to follow normiere, which would cancel the correction.
    skaliere(t, ausDb(blatt.ausgleich_db ?? 0));
  }
  return tief;
}

/** Beide Kanäle der Schleife einer Stufe */
export function formeWindschleife({ terz_db, blatt }: Windstufe): Float32Array[] {
  const { terz_hz } = WINDTAFEL;
  const kanaele = blatt ? blattrauschen(terz_hz, terz_db, blatt) : luftrauschen(terz_hz, terz_db);
  // Copies each channel into a Float32Array with its own buffer, which a worker can transfer
  // separately.
  return kanaele.map((kanal) => new Float32Array(kanal));
}

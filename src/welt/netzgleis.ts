// Legt das Gleis eines Netzabschnitts in die Ebene: alle 2 m eine Probe, entweder genau nach seiner
// Krümmungsbeschreibung oder aus dem groben Verlauf, bis die Bögen so weit sind wie in den Daten.
import type { Gleisform, Lagepunkt } from "../zug/netzdaten";
import { beiDatenwechsel, spieldaten } from "../zug/spieldaten";
import { Glattkurve } from "./glattkurve";
import { gleisformZuLonLat } from "./kruemmung";
import { baueNetzgleisform } from "./netzgleisform";
import { abschnitteAmBahnhof, abschnittOrte, bemesseBahnsteig, holeAbschnitt } from "./netzindex";
import type { Projektion, Punkt } from "./projektion";
import type { Netzgleisform } from "./welttypen";

export { gleisformZuLonLat, meterJeGrad } from "./kruemmung";

export const NETZ_SCHRITT = 2;

const PROBE_M = 10;
/**
 * Upper bound on smoothing rounds, for courses that don't reach the wanted radius.
 */
const RUNDEN_HOECHSTENS = 6000;
/**
 * Measuring the radius costs a pass of its own, so it happens once per 50 rounds.
 */
const RUNDEN_JE_GANG = 50;
/** Bis hierher ist eine Reihe zu kurz zum Glätten. */
export const GLAETTEN_AB = 21;
const ECKENRUNDEN = 24;
/** Punkte neben einem festen Ende, die liegen bleiben */
const ECKEN_AB = 4;
const RICHTUNG_M = 60;
/**
 * About −0.82: a section counts as the opposite one if it deviates by less than 35° from the exact
 * opposite direction.
 */
const GERADE_COS = -Math.cos((35 * Math.PI) / 180);

/**
 * Forms depend on the projection, so each projection has its own table, and the weak key lets that
 * table go together with it.
 */
let speicher = new WeakMap<Projektion, Map<string, Netzgleisform | null>>();
beiDatenwechsel(() => {
  // Forms laid from the old data would be stale, so a data change drops them for every projection.
  speicher = new WeakMap();
});

/**
 * Callers with the same projection and key share one object until the data change.
 */
export function holeNetzgleisform(zuLage: Projektion, key: string): Netzgleisform | null {
  let formen = speicher.get(zuLage);
  if (!formen) {
    formen = new Map();
    speicher.set(zuLage, formen);
  }
  let form = formen.get(key);
  // A stored null means that the section has no usable course; undefined alone means not yet laid,
  // so failures aren't computed again.
  if (form === undefined) {
    form = legeNetzgleis(zuLage, key);
    formen.set(key, form);
  }
  return form;
}

/** Engster Bogen einer Reihe von Punkten im Abstand von 10 m. */
export function mindestHalbmesser(
  x: ArrayLike<number>,
  z: ArrayLike<number>,
  erster = 10,
  letzter = x.length - 11,
): number {
  // Stays Infinity when no point has ten neighbours on both sides, that is below 21 points.
  let kleinster = Infinity;
  const bis = Math.min(x.length - 11, letzter);
  for (let i = Math.max(10, erster); i <= bis; i += 2) {
    // Compares the directions of the 100 m before and after the point. The radius is the length
    // divided by the turn: 0.2 rad over 100 m gives 500 m.
    const hin = Math.atan2(z[i] - z[i - 10], x[i] - x[i - 10]);
    const weg = Math.atan2(z[i + 10] - z[i], x[i + 10] - x[i]);
    let w = weg - hin;
    // Two directions on either side of ±π would otherwise look like nearly a full turn.
    if (w > Math.PI) w -= 2 * Math.PI;
    else if (w < -Math.PI) w += 2 * Math.PI;
    // The lower bound keeps a straight line from dividing by zero; it counts as a radius of
    // 100,000 km.
    kleinster = Math.min(kleinster, 100 / Math.max(1e-6, Math.abs(w)));
  }
  return kleinster;
}

/** Rückt jeden Punkt halb zur Mitte seiner Nachbarn; der vordere Nachbar ist schon verschoben. */
export function glaetteRunde(x: Float64Array, z: Float64Array, erster: number, letzter: number): void {
  // Reads one point beyond both limits, so erster must be at least 1 and letzter at most the last
  // index minus 1.
  for (let i = erster; i <= letzter; i++) {
    x[i] += ((x[i - 1] + x[i + 1]) / 2 - x[i]) / 2;
    z[i] += ((z[i - 1] + z[i + 1]) / 2 - z[i]) / 2;
  }
}

function verlaufAb(key: string, ort: string): readonly Lagepunkt[] | undefined {
  const verlauf = spieldaten.verlaufDaten.abschnitte[key];
  if (!verlauf || verlauf.length < 2) return undefined;
  // Returns the course starting at ort. toReversed makes a copy, so the shared data keep their
  // order.
  return key.startsWith(ort + "|") ? verlauf : verlauf.toReversed();
}

/** Richtung, in der ein Abschnitt seinen Ort verlässt. */
export function abschnittRichtung(zuLage: Projektion, key: string, ort: string): Punkt | undefined {
  const verlauf = verlaufAb(key, ort);
  if (!verlauf) return undefined;
  const [x0, z0] = zuLage(verlauf[0][0], verlauf[0][1]);
  let dx = 0;
  let dz = 0;
  // Aims at the first point at least 60 m away, so a small kink at the start doesn't set the
  // direction. A shorter course uses its last point.
  for (const [laenge, breite] of verlauf.slice(1)) {
    const [x, z] = zuLage(laenge, breite);
    dx = x - x0;
    dz = z - z0;
    if (Math.hypot(dx, dz) >= RICHTUNG_M) break;
  }
  const l = Math.hypot(dx, dz);
  return l > 0.1 ? [dx / l, dz / l] : undefined;
}

/** Richtung, in der das Gleis durch den Ort läuft: die Mitte zum Abschnitt gegenüber. */
export function durchgangsRichtung(zuLage: Projektion, key: string, ort: string): Punkt | undefined {
  const h = abschnittRichtung(zuLage, key, ort);
  if (!h) return undefined;
  let gegenueber: Punkt | undefined;
  // Starting at the limit makes the search keep just sections that are opposite enough, and among
  // them the straightest continuation.
  let kleinstes = GERADE_COS;
  for (const anderer of abschnitteAmBahnhof(ort)) {
    if (anderer === key) continue;
    const c = abschnittRichtung(zuLage, anderer, ort);
    // A section without a direction gets 1, which can't fall below the limit.
    const produkt = c ? h[0] * c[0] + h[1] * c[1] : 1;
    if (produkt >= kleinstes) continue;
    kleinstes = produkt;
    gegenueber = c;
  }
  if (!gegenueber) return h;
  // The opposite direction points away, so it is subtracted. If both sections choose each other,
  // they get the same line with reversed sign and meet without a kink.
  const dx = h[0] - gegenueber[0];
  const dz = h[1] - gegenueber[1];
  const l = Math.hypot(dx, dz) || 1;
  return [dx / l, dz / l];
}

/** Punkte im Abstand von 10 m auf dem Linienzug; der letzte ist sein Ende. */
function teileVerlauf(zuLage: Projektion, verlauf: readonly Lagepunkt[]): [x: Float64Array, z: Float64Array] {
  const xs: number[] = [];
  const zs: number[] = [];
  let [ax, az] = zuLage(verlauf[0][0], verlauf[0][1]);
  xs.push(ax);
  zs.push(az);
  // Distance still to go to the next sample, carried across corners: after a 25 m piece with
  // samples at 10 and 20, the next lies 5 m into the following piece. It stays above 0, so a piece
  // of length 0 skips the loop and its division.
  let rest = PROBE_M;
  for (const [laenge, breite] of verlauf.slice(1)) {
    const [bx, bz] = zuLage(laenge, breite);
    const l = Math.hypot(bx - ax, bz - az);
    let weg = rest;
    for (; weg <= l; weg += PROBE_M) {
      xs.push(ax + ((bx - ax) * weg) / l);
      zs.push(az + ((bz - az) * weg) / l);
    }
    rest = weg - l;
    ax = bx;
    az = bz;
  }
  const letzter = xs.length - 1;
  // An end close to the last sample replaces it instead of adding a tiny step; a lone first sample
  // is kept, so there are at least two points.
  if (letzter === 0 || Math.hypot(xs[letzter] - ax, zs[letzter] - az) > 0.5) {
    xs.push(ax);
    zs.push(az);
  } else {
    xs[letzter] = ax;
    zs[letzter] = az;
  }
  return [Float64Array.from(xs), Float64Array.from(zs)];
}

/**
 * Sets the point next to the end onto the given direction, at most 10 m away. Both then stay put
 * during smoothing, which fixes the direction at the end.
 */
function ziele(x: Float64Array, z: Float64Array, ende: number, nachbar: number, richtung: Punkt): void {
  const weite = Math.min(PROBE_M, Math.hypot(x[nachbar] - x[ende], z[nachbar] - z[ende]));
  x[nachbar] = x[ende] + richtung[0] * weite;
  z[nachbar] = z[ende] + richtung[1] * weite;
}

/** Zieht Punkte zurück, die sich weiter als erlaubt von ihrer alten Lage entfernt haben. */
function halteNah(
  x: Float64Array,
  z: Float64Array,
  x0: Float64Array,
  z0: Float64Array,
  darf: Float64Array,
  erster: number,
  letzter: number,
): void {
  // A point beyond its allowance goes back onto the circle of that radius around its old place; an
  // infinite allowance leaves it free.
  for (let i = erster; i <= letzter; i++) {
    const dx = x[i] - x0[i];
    const dz = z[i] - z0[i];
    const weg = Math.hypot(dx, dz);
    if (weg <= darf[i]) continue;
    x[i] = x0[i] + (dx * darf[i]) / weg;
    z[i] = z0[i] + (dz * darf[i]) / weg;
  }
}

/**
 * Das Maß der Bögen sieht Ecken nicht, und Punkte an ihrer Grenze bilden die des Verlaufs wieder nach. Wenige Runden
 * brechen sie und rücken das Gleis nur um Meter; an den Bahnsteigen bleibt es liegen.
 */
function rundeEcken(x: Float64Array, z: Float64Array, m: number, p: number): void {
  for (let runde = 0; runde < ECKENRUNDEN; runde++) glaetteRunde(x, z, m + ECKEN_AB, x.length - 1 - p - ECKEN_AB);
}

/** Glättet, bis kein Bogen enger ist als das Ziel; `m` und `p` Punkte an den Enden liegen fest. */
function glaetteVerlauf(x: Float64Array, z: Float64Array, m: number, p: number, halbmesser: number): void {
  const w = x.length - 1;
  const lang = x.length >= 6;
  // With m = 0 smoothing starts at point 2 in longer rows, because point 1 holds the direction set
  // by ziele.
  const erster = Math.max(lang ? 2 : 1, m + 1);
  const letzter = Math.min(lang ? w - 2 : w - 1, w - 1 - p);
  if (x.length <= GLAETTEN_AB) return;
  // Without fixed stretches the course may drift freely, so it needs no allowances.
  if (m === 0 && p === 0) {
    for (let runden = 0; runden < RUNDEN_HOECHSTENS; runden += RUNDEN_JE_GANG) {
      if (mindestHalbmesser(x, z, erster, letzter) >= halbmesser) return;
      for (let r = 0; r < RUNDEN_JE_GANG; r++) glaetteRunde(x, z, erster, letzter);
    }
    return;
  }
  const x0 = x.slice();
  const z0 = z.slice();
  // The allowance grows by 0.5 m per point away from a fixed stretch, 10 m after 200 m, so the
  // track leaves the platform gradually. Between two fixed stretches the smaller value holds.
  const darf = new Float64Array(x.length).fill(Infinity);
  for (let j = erster; j <= letzter; j++) {
    if (m > 0) darf[j] = 0.5 * (j - m);
    if (p > 0) darf[j] = Math.min(darf[j], 0.5 * (w - p - j));
  }
  // Skips 20 points beside a fixed stretch: they can hardly move, and a tight bend there would
  // keep the loop running in vain.
  const messe = () => mindestHalbmesser(x, z, m > 0 ? erster + 20 : erster, p > 0 ? letzter - 20 : letzter);
  let bester = messe();
  let wert = bester;
  let ohneGewinn = 0;
  // Gives up after ten measurements in a row that don't beat the best by more than 1 m.
  for (let runden = 0; runden < RUNDEN_HOECHSTENS && wert < halbmesser && ohneGewinn < 10; runden += RUNDEN_JE_GANG) {
    for (let r = 0; r < RUNDEN_JE_GANG; r++) {
      glaetteRunde(x, z, erster, letzter);
      halteNah(x, z, x0, z0, darf, erster, letzter);
    }
    wert = messe();
    if (wert > bester + 1) {
      bester = wert;
      ohneGewinn = 0;
    } else ohneGewinn++;
  }
}

/**
 * Resamples the course, fixes its ends, smooths it and samples the resulting curve about every 2
 * m.
 */
function legeNachVerlauf(zuLage: Projektion, key: string, verlauf: readonly Lagepunkt[]): Netzgleisform {
  const [a, b] = abschnittOrte(key);
  const abschnitt = holeAbschnitt(key);
  const [x, z] = teileVerlauf(zuLage, verlauf);
  const w = x.length - 1;
  const [stammA, stammB] = abschnitt?.stamm_m ?? [0, 0];
  // Keeps free points between the two fixed stretches: with w = 40 each gets at most 18, leaving
  // points 19 to 21.
  const hoechstens = Math.max(0, Math.floor(w / 2) - 2);
  const fest = (ort: string, stamm: number) =>
    Math.min(hoechstens, Math.round(Math.max(bemesseBahnsteig(key, ort).festM, stamm) / PROBE_M));
  const m = fest(a, stammA);
  const p = fest(b, stammB);
  // The through direction is set just where nothing is fixed; a platform keeps the direction of
  // its own points.
  if (x.length >= 6) {
    const dA = m === 0 ? durchgangsRichtung(zuLage, key, a) : undefined;
    const dB = p === 0 ? durchgangsRichtung(zuLage, key, b) : undefined;
    if (dA) ziele(x, z, 0, 1, dA);
    if (dB) ziele(x, z, w, w - 1, dB);
  }
  let engster = 1000;
  for (const { radius_m } of abschnitt?.kurven ?? []) if (radius_m > 0) engster = Math.min(engster, radius_m);
  // The target is 90 % of the tightest listed radius: 300 m gives 270 m, no listed curve gives 900
  // m, and 80 m is the floor.
  glaetteVerlauf(x, z, m, p, Math.max(80, 0.9 * engster));
  rundeEcken(x, z, m, p);

  const kurve = new Glattkurve(x, z);
  // Rounds to whole steps, so the spacing is near 2 m but seldom exact.
  const n = Math.max(1, Math.round(kurve.laenge / NETZ_SCHRITT));
  const gx = new Float64Array(n + 1);
  const gz = new Float64Array(n + 1);
  for (let k = 1; k < n; k++) {
    kurve.beiAnteil(k / n);
    gx[k] = kurve.px;
    gz[k] = kurve.pz;
  }
  // No step above has moved the end points, so they are copied exactly rather than taken from the
  // curve.
  gx[0] = x[0];
  gz[0] = z[0];
  gx[n] = x[w];
  gz[n] = z[w];
  return baueNetzgleisform(zuLage, key, a, b, abschnitt, gx, gz, n, kurve.laenge);
}

/**
 * Takes the computed points as they are, without smoothing, and adds up their distances in the
 * plane for the length.
 */
function legeNachForm(zuLage: Projektion, key: string, form: Gleisform): Netzgleisform {
  const [a, b] = abschnittOrte(key);
  const { lon, lat } = gleisformZuLonLat(form, NETZ_SCHRITT);
  const n = lon.length - 1;
  const x = new Float64Array(n + 1);
  const z = new Float64Array(n + 1);
  let laenge = 0;
  for (let k = 0; k <= n; k++) {
    [x[k], z[k]] = zuLage(lon[k], lat[k]);
    if (k > 0) laenge += Math.hypot(x[k] - x[k - 1], z[k] - z[k - 1]);
  }
  return baueNetzgleisform(zuLage, key, a, b, holeAbschnitt(key), x, z, n, laenge);
}

export function legeNetzgleis(zuLage: Projektion, key: string): Netzgleisform | null {
  const verlauf = spieldaten.verlaufDaten.abschnitte[key];
  // Checked before the form, so a section without a course of two points yields null even if it
  // has a form.
  if (!verlauf || verlauf.length < 2) return null;
  const form = spieldaten.formDatei.abschnitte[key];
  return form ? legeNachForm(zuLage, key, form) : legeNachVerlauf(zuLage, key, verlauf);
}

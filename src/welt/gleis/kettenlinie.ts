// Die Linie einer Strecke, die nicht aus Netzstücken besteht: alle 10 m ein Punkt, an Spitzkehren geteilt,
// geglättet und als Kurve in Proben von 2 m gelegt.

import type { Punkt } from "../gegend/projektion.ts";
import { Glattkurve } from "./glattkurve.ts";
import { GLAETTEN_AB, glaetteRunde, mindestHalbmesser } from "./netzgleis.ts";

const PROBE_M = 10;
const RICHTUNG_M = 120;
const HALBMESSER_M = 300;
const RUNDEN_HOECHSTENS = 6000;
const RUNDEN_JE_GANG = 50;
/** Wendet eine Linie stärker als 110°, ist es eine Spitzkehre und keine Weiche. */
const KEHRE_COS = Math.cos((110 * Math.PI) / 180);

interface Kettenlinie {
  laenge: number;
  n: number;
  x: Float64Array;
  z: Float64Array;
  kehren: number[];
  glaettung: { runden: number; halbmesser: number };
  /** Kurve des ersten Laufs */
  kurve: Glattkurve;
}

/**
 * Unit vector from `von` to the point at least 120 m along the line, or to its end if that comes
 * first. The long chord keeps small jags near the point from deciding the direction.
 */
function richtungAb(punkte: readonly Punkt[], von: number, schritt: 1 | -1): Punkt {
  let i = von;
  let weg = 0;
  while (weg < RICHTUNG_M && punkte[i + schritt]) {
    weg += Math.hypot(punkte[i + schritt][0] - punkte[i][0], punkte[i + schritt][1] - punkte[i][1]);
    i += schritt;
  }
  const dx = punkte[i][0] - punkte[von][0];
  const dz = punkte[i][1] - punkte[von][1];
  const l = Math.hypot(dx, dz) || 1;
  return [dx / l, dz / l];
}

function istKehre(punkte: readonly Punkt[], i: number): boolean {
  if (i <= 0 || i >= punkte.length - 1) return false;
  const zurueck = richtungAb(punkte, i, -1);
  const weiter = richtungAb(punkte, i, 1);
  // Negating the backward direction gives the heading of arrival. A turn of 170° has a cosine of
  // about -0.98, below the limit of about -0.34, and counts.
  return -(zurueck[0] * weiter[0] + zurueck[1] * weiter[1]) < KEHRE_COS;
}

/** Punkte alle 10 m, an jeder Kehre neu begonnen; die Läufe teilen sich den Kehrpunkt. */
function teileInLaeufe(punkte: readonly Punkt[], enden: readonly number[]): Punkt[][] {
  const kehren = new Set(enden.slice(0, -1).filter((i) => istKehre(punkte, i)));
  const laeufe: Punkt[][] = [[punkte[0]]];
  let rest = PROBE_M;
  for (let i = 1; i < punkte.length; i++) {
    const [ax, az] = punkte[i - 1];
    const [bx, bz] = punkte[i];
    const l = Math.hypot(bx - ax, bz - az);
    const lauf = laeufe[laeufe.length - 1];
    let weg = rest;
    // `rest` carries the spacing across corners: a segment of 25 m gets points at 10 and 20, `weg`
    // ends at 30, and the next point lies 5 m into the following segment.
    for (; weg <= l; weg += PROBE_M) lauf.push([ax + ((bx - ax) * weg) / l, az + ((bz - az) * weg) / l]);
    rest = weg - l;
    if (!kehren.has(i)) continue;
    lauf.push(punkte[i]);
    laeufe.push([punkte[i]]);
    rest = PROBE_M;
  }
  laeufe[laeufe.length - 1].push(punkte[punkte.length - 1]);
  return laeufe;
}

export function baueKettenlinie(punkte: readonly Punkt[], enden: readonly number[], glaetten: boolean): Kettenlinie {
  const glaettung = { runden: 0, halbmesser: Infinity };
  const kurven = teileInLaeufe(punkte, enden).map((lauf) => {
    const x = Float64Array.from(lauf, ([wert]) => wert);
    const z = Float64Array.from(lauf, ([, wert]) => wert);
    // Runs of up to 20 points count as straight, so they neither get smoothed nor lower the
    // reported radius.
    const messe = () => (x.length <= 20 ? Infinity : mindestHalbmesser(x, z));
    let halbmesser = messe();
    let runden = 0;
    // The radius is measured only after every 50 rounds, and the limit of 6000 ends the loop if it
    // stays below 300 m. The range handed over leaves out the first and last point, where
    // neighbouring runs meet.
    while (glaetten && x.length > GLAETTEN_AB && halbmesser < HALBMESSER_M && runden < RUNDEN_HOECHSTENS) {
      for (let r = 0; r < RUNDEN_JE_GANG; r++) glaetteRunde(x, z, 1, x.length - 2);
      runden += RUNDEN_JE_GANG;
      halbmesser = messe();
    }
    // The report names the worst case over the runs: most rounds, smallest radius.
    glaettung.runden = Math.max(glaettung.runden, runden);
    glaettung.halbmesser = Math.min(glaettung.halbmesser, halbmesser);
    return new Glattkurve(x, z);
  });
  glaettung.halbmesser = Math.round(glaettung.halbmesser);

  const laufenden: number[] = [];
  for (const { laenge } of kurven) laufenden.push((laufenden[laufenden.length - 1] ?? 0) + laenge);
  const laenge = laufenden[laufenden.length - 1];
  const n = Math.ceil(laenge / 2);
  const x = new Float64Array(n + 1);
  const z = new Float64Array(n + 1);
  let lauf = 0;
  for (let k = 0; k <= n; k++) {
    // Rounding `n` up makes the step at most 2 m and lands the last sample on the end: 1001 m
    // gives 501 steps of about 1.998 m.
    const d = (k * laenge) / n;
    while (lauf < kurven.length - 1 && d > laufenden[lauf]) lauf++;
    const kurve = kurven[lauf];
    // `laufenden` holds where each run ends, so subtracting its own length gives its start, and
    // the share runs from 0 to 1.
    kurve.beiAnteil((d - (laufenden[lauf] - kurve.laenge)) / kurve.laenge);
    x[k] = kurve.px;
    z[k] = kurve.pz;
  }
  return { laenge, n, x, z, kehren: laufenden.slice(0, -1), glaettung, kurve: kurven[0] };
}

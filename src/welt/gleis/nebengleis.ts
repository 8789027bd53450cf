// Verschiedene Linien, die sich ein Stück weit überlagern. Der Verlauf zeichnet sie knapp nebeneinander und in
// verschiedener Höhe; dann begrübe der Damm der oberen die Schienen der unteren. Die dem Schlüssel nach spätere
// richtet sich nach den früheren: Dicht daneben liegt sie auf demselben Gleis, sonst auf gleicher Höhe.
import { glatt } from "../glatt";
import type { Netzgleisform } from "../welttypen";
import { kastenUm } from "./boegen";
import { Segmentraster } from "./segmentraster";

/** So weit reicht der Damm des einen Gleises an das andere. */
const NEBEN_M = 13;
/** Näher liegen keine zwei Linien nebeneinander: es ist dieselbe. */
const GEMEINSAM_M = 7;
const BERUEHRT_M = 0.3;
/** Quer zueinander berühren sich die Betten nur hier. */
const KREUZUNG_M = 9;
const PARALLEL_COS = 0.94;
/** Was weniger auseinander liegt, kreuzt sich auf einer Höhe; sonst führt eine Brücke darüber. */
const EBEN_BIS_M = 2.6;
const BRUECKE_M = 5.4;
/** Steigt eine Linie so weit über die andere, geht sie ihren eigenen Weg. */
const UEBEREINANDER_M = 9;
const EINLAUF_PROBEN = 60;
const AUSGLEICH_PROBEN = 900;
const UEBERGANG_PROBEN = 150;
/** Meter je Probe, die das Gleis höchstens steiler wird. */
const STEILER = 0.045;

/** Proben eines Gleises, an denen ein früheres liegt, mit dessen nächsten Punkten. */
interface Nachbarlauf {
  von: number;
  x: number[];
  z: number[];
  h: number[];
  abstand: number[];
  cos: number[];
}

function* laeufeNeben(g: Netzgleisform, f: Netzgleisform): Generator<Nachbarlauf> {
  const [x0, z0, x1, z1] = kastenUm(g.x, g.z);
  const r = 2 * NEBEN_M;
  const raster = new Segmentraster(f.x, f.z, NEBEN_M, [x0 - r, z0 - r, x1 + r, z1 + r]);
  let lauf: Nachbarlauf | undefined;
  for (let k = 0; k <= g.n; k++) {
    const gx = g.x[Math.min(g.n, k + 1)] - g.x[Math.max(0, k - 1)];
    const gz = g.z[Math.min(g.n, k + 1)] - g.z[Math.max(0, k - 1)];
    let [x, z, h, abstand, cos] = [0, 0, 0, Infinity, 0];
    raster.ringsum(g.x[k], g.z[k], (j) => {
      if (g.tunnel[k] || f.tunnel[j] || f.tunnel[j + 1]) return false;
      const ux = f.x[j + 1] - f.x[j];
      const uz = f.z[j + 1] - f.z[j];
      const l2 = ux * ux + uz * uz || 1;
      const t = Math.min(1, Math.max(0, ((g.x[k] - f.x[j]) * ux + (g.z[k] - f.z[j]) * uz) / l2));
      const hier = Math.hypot(f.x[j] + ux * t - g.x[k], f.z[j] + uz * t - g.z[k]);
      if (hier >= abstand) return false;
      [x, z, h, abstand] = [f.x[j] + ux * t, f.z[j] + uz * t, f.h[j] + (f.h[j + 1] - f.h[j]) * t, hier];
      cos = Math.abs(gx * ux + gz * uz) / Math.sqrt((gx * gx + gz * gz || 1) * l2);
      return false;
    });
    if (abstand <= (cos > PARALLEL_COS ? NEBEN_M : KREUZUNG_M)) {
      lauf ??= { von: k, x: [], z: [], h: [], abstand: [], cos: [] };
      lauf.x.push(x);
      lauf.z.push(z);
      lauf.h.push(h);
      lauf.abstand.push(abstand);
      lauf.cos.push(cos);
    } else if (lauf) {
      yield lauf;
      lauf = undefined;
    }
  }
  if (lauf) yield lauf;
}

/** Wo der Lauf dasselbe Gleis meint, liegt es auch darauf; an beiden Enden läuft es weich ein. */
function legeZusammen(g: Netzgleisform, { von, x, z, abstand }: Nachbarlauf, belegt: Uint8Array): void {
  const eigen = (i: number) => abstand[i] > GEMEINSAM_M || belegt[von + i] === 1;
  let a = 0;
  let b = abstand.length - 1;
  while (a < b && eigen(a)) a++;
  while (b > a && eigen(b)) b--;
  if (b - a < 2 * EINLAUF_PROBEN || belegt.subarray(von + a, von + b).includes(1)) return;
  for (let i = a; i <= b; i++) {
    // Am gemeinsamen Ort liegen beide schon aufeinander.
    const hinein = abstand[a] < BERUEHRT_M ? 1 : glatt(0, EINLAUF_PROBEN, i - a);
    const hinaus = abstand[b] < BERUEHRT_M ? 1 : glatt(0, EINLAUF_PROBEN, b - i);
    const k = von + i;
    g.x[k] += (x[i] - g.x[k]) * hinein * hinaus;
    g.z[k] += (z[i] - g.z[k]) * hinein * hinaus;
    belegt[k] = 1;
  }
}

/** Um wie viel jede Probe des Laufs steigen muss. */
function fehlendeHoehen(g: Netzgleisform, { von, h, abstand, cos }: Nachbarlauf): number[] {
  const hoeher = h.map((wert, i) => wert - g.h[von + i]);
  const parallel = cos.filter((wert) => wert > PARALLEL_COS).length > cos.length / 2;
  if (parallel) return hoeher.map((wert) => (Math.abs(wert) < UEBEREINANDER_M ? wert : 0));
  const mitte = hoeher[abstand.indexOf(Math.min(...abstand))];
  const weit = Math.abs(mitte);
  if (weit <= EBEN_BIS_M) return hoeher;
  return hoeher.map(() => (weit < BRUECKE_M ? mitte - Math.sign(mitte) * BRUECKE_M : 0));
}

/** Zwischen den festen Stellen gleicht sich die Höhe allmählich aus; die Orte an den Enden bleiben, wo sie sind. */
function hebe(g: Netzgleisform, fest: Float64Array): void {
  fest[0] = 0;
  fest[g.n] = 0;
  const stellen: number[] = [];
  for (let k = 0; k <= g.n; k++) {
    if (Number.isNaN(fest[k])) continue;
    const rand = STEILER * Math.min(k, g.n - k);
    fest[k] = Math.min(rand, Math.max(-rand, fest[k]));
    stellen.push(k);
  }
  // Springt die Höhe, weichen die Stellen beiderseits zurück, bis der Weg dazwischen reicht.
  const bleibt = stellen.filter((k, i) => {
    for (const [nachbar, schritt] of [
      [i + 1, 1],
      [i - 1, -1],
    ]) {
      for (let j = nachbar; stellen[j] !== undefined && Math.abs(stellen[j] - k) < UEBERGANG_PROBEN; j += schritt) {
        if (Math.abs(fest[stellen[j]] - fest[k]) > 0.1 + 2 * STEILER * Math.abs(stellen[j] - k))
          return k === 0 || k === g.n;
      }
    }
    return true;
  });
  for (let i = 1; i < bleibt.length; i++) {
    const [a, b] = [bleibt[i - 1], bleibt[i]];
    const lauf = Math.min(AUSGLEICH_PROBEN, b - a);
    for (let k = a + 1; k < b; k++) {
      fest[k] = fest[a] * (1 - glatt(0, lauf, k - a)) + fest[b] * (1 - glatt(0, lauf, b - k));
    }
  }
  for (let k = 0; k <= g.n; k++) g.h[k] += fest[k];
}

export function richteNachNachbarn(g: Netzgleisform, fruehere: readonly Netzgleisform[]): void {
  const belegt = new Uint8Array(g.n + 1);
  for (const f of fruehere) for (const lauf of [...laeufeNeben(g, f)]) legeZusammen(g, lauf, belegt);
  const fest = new Float64Array(g.n + 1).fill(NaN);
  for (const f of fruehere) {
    for (const lauf of laeufeNeben(g, f)) {
      for (const [i, wert] of fehlendeHoehen(g, lauf).entries()) {
        if (Number.isNaN(fest[lauf.von + i])) fest[lauf.von + i] = wert;
      }
    }
  }
  hebe(g, fest);
}

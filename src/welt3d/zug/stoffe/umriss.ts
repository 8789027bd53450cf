// Woraus der Umriss eines Fahrzeugs entsteht: eine Hülle mit geglätteten Normalen und Linien auf den Knicken.
import { BufferAttribute, BufferGeometry } from "three";

const KNICK_COS = Math.cos((40 * Math.PI) / 180);
const JE_METER = 2000;

/** Je Ecke die erste Ecke am selben Ort. */
function gleicheEcken(orte: ArrayLike<number>): Uint32Array {
  const erste = new Map<number, number>();
  const nummern = new Uint32Array(orte.length / 3);
  const raster = (k: number) => Math.round(orte[k] * JE_METER);
  for (let k = 0; k < nummern.length; k++) {
    // Quer und hoch misst kein Fahrzeug 16 m; so passt der Ort in eine Zahl.
    const ort = (raster(3 * k) * 65536 + raster(3 * k + 1)) * 65536 + raster(3 * k + 2);
    const bekannt = erste.get(ort);
    if (bekannt === undefined) erste.set(ort, k);
    nummern[k] = bekannt ?? k;
  }
  return nummern;
}

/** Dieselben Dreiecke mit `glattN`, der mittleren Normale aller Ecken am selben Ort. */
export function huellNetz(form: BufferGeometry): BufferGeometry {
  const orte = form.getAttribute("position");
  const normalen = form.getAttribute("normal").array;
  const gleich = gleicheEcken(orte.array);
  const summe = new Float32Array(normalen.length);
  for (let k = 0; k < normalen.length; k++) summe[3 * gleich[Math.floor(k / 3)] + (k % 3)] += normalen[k];
  const glatt = new Float32Array(normalen.length);
  for (let k = 0; k < gleich.length; k++) {
    const n = 3 * gleich[k];
    const laenge = Math.hypot(summe[n], summe[n + 1], summe[n + 2]) || 1;
    for (let achse = 0; achse < 3; achse++) glatt[3 * k + achse] = summe[n + achse] / laenge;
  }
  return new BufferGeometry()
    .setIndex(form.index?.clone() ?? null)
    .setAttribute("position", orte.clone())
    .setAttribute("glattN", new BufferAttribute(glatt, 3));
}

function flaechennormale(p: ArrayLike<number>, a: number, b: number, c: number): number[] | null {
  const [ux, uy, uz] = [p[b] - p[a], p[b + 1] - p[a + 1], p[b + 2] - p[a + 2]];
  const [vx, vy, vz] = [p[c] - p[a], p[c + 1] - p[a + 1], p[c + 2] - p[a + 2]];
  const n = [uy * vz - uz * vy, uz * vx - ux * vz, ux * vy - uy * vx];
  const laenge = Math.hypot(n[0], n[1], n[2]);
  return laenge > 0 ? n.map((wert) => wert / laenge) : null;
}

/** Offene Kanten und alle, an denen die Fläche um 40 Grad oder mehr knickt: je sechs Zahlen, Anfang und Ende. */
export function knickkanten(form: BufferGeometry): number[] {
  const p = form.getAttribute("position").array;
  const gleich = gleicheEcken(p);
  const index = form.index?.array;
  const offen = new Map<number, number[]>();
  const kanten: number[] = [];
  const nimm = (a: number, b: number) =>
    kanten.push(p[3 * a], p[3 * a + 1], p[3 * a + 2], p[3 * b], p[3 * b + 1], p[3 * b + 2]);
  for (let k = 0; k < (index ?? gleich).length; k += 3) {
    const ecken = [k, k + 1, k + 2].map((nr) => gleich[index ? index[nr] : nr]);
    const n = flaechennormale(p, 3 * ecken[0], 3 * ecken[1], 3 * ecken[2]);
    for (let seite = 0; n && seite < 3; seite++) {
      const [a, b] = [ecken[seite], ecken[(seite + 1) % 3]];
      const kante = Math.min(a, b) * gleich.length + Math.max(a, b);
      const m = offen.get(kante);
      if (!m) offen.set(kante, n);
      else if (offen.delete(kante) && n[0] * m[0] + n[1] * m[1] + n[2] * m[2] <= KNICK_COS) nimm(a, b);
    }
  }
  for (const kante of offen.keys()) nimm(Math.floor(kante / gleich.length), kante % gleich.length);
  return kanten;
}

// Woraus der Umriss eines Fahrzeugs entsteht: eine Hülle mit geglätteten Normalen und Linien auf den Knicken.
import { BufferAttribute, BufferGeometry } from "three";

const KNICK_COS = Math.cos((40 * Math.PI) / 180);
const JE_METER = 2000;

/** Platz in einer Tafel, die mindestens doppelt so viele Plätze hat wie Einträge; frei ist -1. */
const neueTafel = (eintraege: number) => new Int32Array(2 ** Math.ceil(Math.log2(2 * eintraege + 2))).fill(-1);
const streue = (a: number, b: number, c: number) =>
  Math.imul(a, 73856093) ^ Math.imul(b, 19349663) ^ Math.imul(c, 83492791);

/** Je Ecke die erste Ecke am selben Ort. */
function gleicheEcken(orte: ArrayLike<number>): Uint32Array {
  const raster = Int32Array.from(orte, (ort) => Math.round(ort * JE_METER));
  const nummern = new Uint32Array(orte.length / 3);
  const tafel = neueTafel(nummern.length);
  const maske = tafel.length - 1;
  for (let k = 0; k < nummern.length; k++) {
    const [x, y, z] = [raster[3 * k], raster[3 * k + 1], raster[3 * k + 2]];
    let platz = streue(x, y, z) & maske;
    for (let e = tafel[platz]; e >= 0; e = tafel[platz]) {
      if (raster[3 * e] === x && raster[3 * e + 1] === y && raster[3 * e + 2] === z) break;
      platz = (platz + 1) & maske;
    }
    if (tafel[platz] < 0) tafel[platz] = k;
    nummern[k] = tafel[platz];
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

/** Normale des Dreiecks (a, b, c) nach `n[k…]`; false, wenn es keine Fläche hat. */
function schreibeNormale(p: ArrayLike<number>, a: number, b: number, c: number, n: Float64Array, k: number): boolean {
  const [ux, uy, uz] = [p[b] - p[a], p[b + 1] - p[a + 1], p[b + 2] - p[a + 2]];
  const [vx, vy, vz] = [p[c] - p[a], p[c + 1] - p[a + 1], p[c + 2] - p[a + 2]];
  const [x, y, z] = [uy * vz - uz * vy, uz * vx - ux * vz, ux * vy - uy * vx];
  const laenge = Math.sqrt(x * x + y * y + z * z);
  n[k] = x / laenge;
  n[k + 1] = y / laenge;
  n[k + 2] = z / laenge;
  return laenge > 0;
}

/** Offene Kanten und alle, an denen die Fläche um 40 Grad oder mehr knickt: je sechs Zahlen, Anfang und Ende. */
export function knickkanten(form: BufferGeometry): number[] {
  const p = form.getAttribute("position").array;
  const gleich = gleicheEcken(p);
  const index = form.index?.array;
  const ecken = index ? Uint32Array.from(index, (nr) => gleich[nr]) : gleich;
  const normalen = new Float64Array(ecken.length);
  // Je Kante ihre Ecken und das Dreieck, das noch keinen Nachbarn hat; ohne eines ist sie geschlossen.
  const [von, nach, dreieck] = [0, 1, 2].map(() => new Int32Array(ecken.length));
  const tafel = neueTafel(ecken.length);
  const maske = tafel.length - 1;
  const kanten: number[] = [];
  const nimm = (a: number, b: number) =>
    kanten.push(p[3 * a], p[3 * a + 1], p[3 * a + 2], p[3 * b], p[3 * b + 1], p[3 * b + 2]);
  let zahl = 0;
  for (let k = 0; k < ecken.length; k += 3) {
    if (!schreibeNormale(p, 3 * ecken[k], 3 * ecken[k + 1], 3 * ecken[k + 2], normalen, k)) continue;
    for (let seite = 0; seite < 3; seite++) {
      const [a, b] = [ecken[k + seite], ecken[k + ((seite + 1) % 3)]];
      const [erste, zweite] = a < b ? [a, b] : [b, a];
      let platz = streue(erste, zweite, 0) & maske;
      while (tafel[platz] >= 0 && (von[tafel[platz]] !== erste || nach[tafel[platz]] !== zweite))
        platz = (platz + 1) & maske;
      const bekannt = tafel[platz];
      if (bekannt < 0) {
        tafel[platz] = zahl;
        von[zahl] = erste;
        nach[zahl] = zweite;
        dreieck[zahl++] = k;
      } else if (dreieck[bekannt] < 0) dreieck[bekannt] = k;
      else {
        const m = dreieck[bekannt];
        dreieck[bekannt] = -1;
        const cos = normalen[k] * normalen[m] + normalen[k + 1] * normalen[m + 1] + normalen[k + 2] * normalen[m + 2];
        if (cos <= KNICK_COS) nimm(a, b);
      }
    }
  }
  for (let nr = 0; nr < zahl; nr++) if (dreieck[nr] >= 0) nimm(von[nr], nach[nr]);
  return kanten;
}

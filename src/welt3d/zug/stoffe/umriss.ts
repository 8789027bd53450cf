// Woraus der Umriss eines Fahrzeugs entsteht: eine Hülle mit geglätteten Normalen und Linien auf den Knicken.
// Das läuft beim Laden genau einmal über jedes Modell: darum schlichte Schleifen über Zahlenfelder.
import { BufferAttribute, BufferGeometry } from "three";

const KNICK_COS = Math.cos((40 * Math.PI) / 180);
const JE_METER = 2000;

const streue = (a: number, b: number, c: number) =>
  Math.imul(a, 73856093) ^ Math.imul(b, 19349663) ^ Math.imul(c, 83492791);

/** Je Ecke die erste am selben Ort. Stücke bleiben getrennt; `enden` sagt, vor welcher Ecke jedes aufhört. */
export function gleicheEcken(form: BufferGeometry, enden?: readonly number[]): Uint32Array {
  const { array: orte, count: zahl } = form.getAttribute("position");
  const raster = new Int32Array(3 * zahl);
  for (let k = 0; k < raster.length; k++) raster[k] = Math.round(orte[k] * JE_METER);
  const gleich = new Uint32Array(zahl);
  // Ecke + 1 auf mindestens doppelt so vielen Plätzen wie Ecken; frei ist 0.
  const tafel = new Uint32Array(2 ** Math.ceil(Math.log2(2 * zahl + 2)));
  const maske = tafel.length - 1;
  let von = 0;
  for (const ende of enden ?? [zahl]) {
    for (let k = von; k < ende; k++) {
      const x = raster[3 * k];
      const y = raster[3 * k + 1];
      const z = raster[3 * k + 2];
      let platz = streue(x, y, z) & maske;
      for (; tafel[platz] > 0; platz = (platz + 1) & maske) {
        const e = tafel[platz] - 1;
        if (e >= von && raster[3 * e] === x && raster[3 * e + 1] === y && raster[3 * e + 2] === z) break;
      }
      if (tafel[platz] === 0) tafel[platz] = k + 1;
      gleich[k] = tafel[platz] - 1;
    }
    von = ende;
  }
  return gleich;
}

/** Je Ecke die mittlere Normale aller Ecken am selben Ort. */
export function glatteNormalen(form: BufferGeometry, gleich = gleicheEcken(form)): BufferAttribute {
  const normalen = form.getAttribute("normal").array;
  const glatt = new Float32Array(normalen.length);
  for (let k = 0; k < gleich.length; k++) {
    const n = 3 * gleich[k];
    glatt[n] += normalen[3 * k];
    glatt[n + 1] += normalen[3 * k + 1];
    glatt[n + 2] += normalen[3 * k + 2];
  }
  for (let k = 0; k < gleich.length; k++) {
    // Die erste Ecke am Ort trägt die Summe und kommt vor allen, die sie von ihr übernehmen.
    const n = 3 * gleich[k];
    const x = glatt[n];
    const y = glatt[n + 1];
    const z = glatt[n + 2];
    const laenge = gleich[k] === k ? Math.sqrt(x * x + y * y + z * z) || 1 : 1;
    glatt[3 * k] = x / laenge;
    glatt[3 * k + 1] = y / laenge;
    glatt[3 * k + 2] = z / laenge;
  }
  return new BufferAttribute(glatt, 3);
}

/** Dieselben Dreiecke mit `glattN`. */
export function huellNetz(form: BufferGeometry, gleich = gleicheEcken(form)): BufferGeometry {
  return new BufferGeometry()
    .setIndex(form.index?.clone() ?? null)
    .setAttribute("position", form.getAttribute("position").clone())
    .setAttribute("glattN", glatteNormalen(form, gleich));
}

/** Normale des Dreiecks (a, b, c) nach `n[k…]`; false, wenn es keine Fläche hat. */
function schreibeNormale(p: ArrayLike<number>, a: number, b: number, c: number, n: Float64Array, k: number): boolean {
  const ux = p[b] - p[a];
  const uy = p[b + 1] - p[a + 1];
  const uz = p[b + 2] - p[a + 2];
  const vx = p[c] - p[a];
  const vy = p[c + 1] - p[a + 1];
  const vz = p[c + 2] - p[a + 2];
  const x = uy * vz - uz * vy;
  const y = uz * vx - ux * vz;
  const z = ux * vy - uy * vx;
  const laenge = Math.sqrt(x * x + y * y + z * z);
  n[k] = x / laenge;
  n[k + 1] = y / laenge;
  n[k + 2] = z / laenge;
  return laenge > 0;
}

/** Offene Kanten und alle, an denen die Fläche um 40 Grad oder mehr knickt: je sechs Zahlen, Anfang und Ende. */
export function knickkanten(form: BufferGeometry, gleich = gleicheEcken(form)): Float32Array {
  const p = form.getAttribute("position").array;
  const index = form.index?.array;
  const zahl = index?.length ?? gleich.length;
  const ecken = new Uint32Array(zahl);
  for (let k = 0; k < zahl; k++) ecken[k] = gleich[index ? index[k] : k];
  const normalen = new Float64Array(zahl);
  // Je Ecke eine Kette der Kanten zu höheren Ecken, die noch kein zweites Dreieck haben. Vorn stehen die Anfänge der
  // Ketten, dahinter die Kanten, jede am Platz der Dreiecksseite, die sie fand; 0 beendet eine Kette.
  const anfaenge = gleich.length;
  const kette = new Uint32Array(anfaenge + zahl);
  const ziel = new Uint32Array(zahl);
  const knicke: number[] = [];
  for (let k = 0; k < zahl; k += 3) {
    if (!schreibeNormale(p, 3 * ecken[k], 3 * ecken[k + 1], 3 * ecken[k + 2], normalen, k)) continue;
    for (let seite = k; seite < k + 3; seite++) {
      const a = ecken[seite];
      const b = ecken[seite === k + 2 ? k : seite + 1];
      const hoch = Math.max(a, b);
      let davor = Math.min(a, b);
      while (kette[davor] > 0 && ziel[kette[davor] - anfaenge] !== hoch) davor = kette[davor];
      const offen = kette[davor];
      if (offen === 0) {
        kette[davor] = anfaenge + seite;
        ziel[seite] = hoch;
        continue;
      }
      kette[davor] = kette[offen];
      const m = offen - anfaenge - ((offen - anfaenge) % 3);
      const cos = normalen[k] * normalen[m] + normalen[k + 1] * normalen[m + 1] + normalen[k + 2] * normalen[m + 2];
      if (cos <= KNICK_COS) knicke.push(a, b);
    }
  }
  for (let ecke = 0; ecke < anfaenge; ecke++)
    for (let offen = kette[ecke]; offen > 0; offen = kette[offen]) knicke.push(ecke, ziel[offen - anfaenge]);
  const enden = new Float32Array(3 * knicke.length);
  for (let k = 0; k < enden.length; k++) enden[k] = p[3 * knicke[Math.floor(k / 3)] + (k % 3)];
  return enden;
}

// Legt Netze einer Modelldatei zu einem zusammen. Das läuft beim Laden einmal über jede Ecke eines Fahrzeugs: darum in
// einem Gang und in schlichten Schleifen, damit es kein Bild aufhält.
import {
  Box3,
  BufferAttribute,
  BufferGeometry,
  type InterleavedBufferAttribute,
  Matrix3,
  type Matrix4,
  type TypedArray,
} from "three";

export interface Stueck {
  quelle: BufferGeometry;
  /** aus dem Rahmen des Netzes in den des Ganzen */
  lage: Matrix4;
}

/** Was das Ganze neben Orten und Normalen trägt. */
export interface Merkmal<S extends Stueck = Stueck> {
  name: string;
  breite: number;
  schreibe(stueck: S, ziel: Float32Array): void;
}

type Spur = BufferAttribute | InterleavedBufferAttribute;

const eckenIn = ({ quelle }: Stueck) => quelle.getAttribute("position").count;
const seitenIn = ({ quelle }: Stueck) => quelle.index?.count ?? quelle.getAttribute("position").count;

/** Vor welcher Ecke des Ganzen jedes Stück aufhört. */
export function stueckenden(stuecke: readonly Stueck[]): number[] {
  let ende = 0;
  return stuecke.map((stueck) => (ende += eckenIn(stueck)));
}

/** Die Zahlen einer Spur. Was der Entpacker liefert, liegt schon dicht. */
export function zahlen(spur: Spur): Float32Array {
  if (spur instanceof BufferAttribute && spur.array instanceof Float32Array) return spur.array;
  const werte = new Float32Array(spur.count * spur.itemSize);
  for (let k = 0; k < werte.length; k++) {
    werte[k] = spur.getComponent(Math.floor(k / spur.itemSize), k % spur.itemSize);
  }
  return werte;
}

function schreibeOrte(quelle: Float32Array, { elements: m }: Matrix4, ziel: Float32Array): void {
  for (let k = 0; k < quelle.length; k += 3) {
    const x = quelle[k];
    const y = quelle[k + 1];
    const z = quelle[k + 2];
    ziel[k] = m[0] * x + m[4] * y + m[8] * z + m[12];
    ziel[k + 1] = m[1] * x + m[5] * y + m[9] * z + m[13];
    ziel[k + 2] = m[2] * x + m[6] * y + m[10] * z + m[14];
  }
}

function schreibeNormalen(quelle: Float32Array, { elements: m }: Matrix3, ziel: Float32Array): void {
  for (let k = 0; k < quelle.length; k += 3) {
    const x = m[0] * quelle[k] + m[3] * quelle[k + 1] + m[6] * quelle[k + 2];
    const y = m[1] * quelle[k] + m[4] * quelle[k + 1] + m[7] * quelle[k + 2];
    const z = m[2] * quelle[k] + m[5] * quelle[k + 1] + m[8] * quelle[k + 2];
    const laenge = Math.sqrt(x * x + y * y + z * z) || 1;
    ziel[k] = x / laenge;
    ziel[k + 1] = y / laenge;
    ziel[k + 2] = z / laenge;
  }
}

/** Eine gespiegelte Lage kehrt den Umlauf der Dreiecke um. */
function schreibeIndex(quelle: TypedArray | undefined, gespiegelt: boolean, ab: number, ziel: TypedArray): void {
  const letzte = ziel.length - 1;
  for (let k = 0; k <= letzte; k++) {
    const stelle = gespiegelt ? letzte - k : k;
    ziel[k] = ab + (quelle ? quelle[stelle] : stelle);
  }
}

const ORTE: Merkmal = {
  name: "position",
  breite: 3,
  schreibe: ({ quelle, lage }, ziel) => schreibeOrte(zahlen(quelle.getAttribute("position")), lage, ziel),
};

const NORMALEN: Merkmal = {
  name: "normal",
  breite: 3,
  schreibe({ quelle, lage }, ziel) {
    if (!quelle.hasAttribute("normal")) quelle.computeVertexNormals();
    schreibeNormalen(zahlen(quelle.getAttribute("normal")), new Matrix3().getNormalMatrix(lage), ziel);
  },
};

/** Zwei Zahlen je Ecke, wie sie in der Datei stehen; wo sie fehlen, gilt `sonst`. */
export const uebernimmUv = (name: string, von: "uv" | "uv1", sonst = 0): Merkmal => ({
  name,
  breite: 2,
  schreibe({ quelle }, ziel) {
    if (quelle.hasAttribute(von)) ziel.set(zahlen(quelle.getAttribute(von)));
    else ziel.fill(sonst);
  },
});

export function verschmelze<S extends Stueck>(
  stuecke: readonly S[],
  merkmale: readonly Merkmal<S>[] = [],
): BufferGeometry {
  const enden = stueckenden(stuecke);
  const ecken = enden.at(-1) ?? 0;
  const form = new BufferGeometry();
  for (const { name, breite, schreibe } of [ORTE, NORMALEN, ...merkmale]) {
    const werte = new Float32Array(breite * ecken);
    for (const [nr, stueck] of stuecke.entries()) {
      schreibe(stueck, werte.subarray(breite * (enden[nr - 1] ?? 0), breite * enden[nr]));
    }
    form.setAttribute(name, new BufferAttribute(werte, breite));
  }
  const index = new (ecken > 0xffff ? Uint32Array : Uint16Array)(stuecke.reduce((summe, s) => summe + seitenIn(s), 0));
  let stelle = 0;
  for (const [nr, stueck] of stuecke.entries()) {
    const ziel = index.subarray(stelle, (stelle += seitenIn(stueck)));
    schreibeIndex(stueck.quelle.index?.array, stueck.lage.determinant() < 0, enden[nr - 1] ?? 0, ziel);
  }
  return form.setIndex(new BufferAttribute(index, 1));
}

/** Der Kasten um alle Ecken eines Netzes, wenn es so liegt. */
export function kastenUm({ quelle, lage: { elements: m } }: Stueck): Box3 {
  const orte = zahlen(quelle.getAttribute("position"));
  const { min, max } = new Box3();
  for (let achse = 0; achse < 3; achse++) {
    let kleinster = Number.POSITIVE_INFINITY;
    let groesster = Number.NEGATIVE_INFINITY;
    for (let k = 0; k < orte.length; k += 3) {
      const wert = m[achse] * orte[k] + m[achse + 4] * orte[k + 1] + m[achse + 8] * orte[k + 2] + m[achse + 12];
      if (wert < kleinster) kleinster = wert;
      if (wert > groesster) groesster = wert;
    }
    min.setComponent(achse, kleinster);
    max.setComponent(achse, groesster);
  }
  return new Box3(min, max);
}

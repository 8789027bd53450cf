// Macht aus den Netzen einer Modelldatei, was die Stoffe der Wagen lesen.
import { BufferAttribute, BufferGeometry, Float32BufferAttribute } from "three";
import { knickkanten } from "../../zug/stoffe/umriss";

/** Dort ist der Nietatlas leer. */
export const OHNE_NIETEN = 0.995;
const GLEICH_M = 0.0001;

export const feldmitte = (feld = 0) => [((feld % 8) + 0.5) / 8, 1 - (Math.floor(feld / 8) + 0.5) / 8] as const;

/** Eine Kopie mit Index und genau den vier Eigenschaften. */
export function bereiteGeometrie(roh: BufferGeometry): BufferGeometry {
  const ecken = roh.getAttribute("position").count;
  const form = new BufferGeometry().setIndex(roh.index?.clone() ?? Array.from({ length: ecken }, (_, nr) => nr));
  const uebernimm = (name: string, breite: number, sonst: number) => {
    const quelle = roh.getAttribute(name);
    const werte = new Float32Array(ecken * breite).fill(sonst);
    for (let k = 0; quelle && k < werte.length; k++) werte[k] = quelle.getComponent(Math.floor(k / breite), k % breite);
    form.setAttribute(name, new BufferAttribute(werte, breite));
  };
  uebernimm("position", 3, 0);
  uebernimm("normal", 3, 0);
  uebernimm("uv", 2, OHNE_NIETEN);
  uebernimm("uv1", 2, 0);
  if (!roh.hasAttribute("normal")) form.computeVertexNormals();
  return form;
}

/** Die Dreiecke außerhalb der Felder und die in ihnen; beide teilen sich die Ecken. */
export function trenneNachFeldern(form: BufferGeometry, felder: readonly number[]): [BufferGeometry, BufferGeometry?] {
  const [index, uv] = [form.index!.array, form.getAttribute("uv1")];
  const [rest, gewaehlt]: number[][] = [[], []];
  for (let k = 0; k < index.length; k += 3) {
    const feld = Math.floor(8 * uv.getX(index[k])) + 8 * Math.floor(8 * (1 - uv.getY(index[k])));
    (felder.includes(feld) ? gewaehlt : rest).push(index[k], index[k + 1], index[k + 2]);
  }
  const mit = (nummern: number[]) =>
    Object.assign(new BufferGeometry().setIndex(nummern), { attributes: { ...form.attributes } });
  return gewaehlt.length > 0 ? [mit(rest), mit(gewaehlt)] : [form];
}

/** Auch die Farben zählen: Zwei Arbeiter haben dieselben Arme, aber nicht dieselbe Jacke. */
export function gleicheGestalt(a: BufferGeometry, b: BufferGeometry): boolean {
  return ["position", "uv1"].every((name) => {
    const [p, q] = [a.getAttribute(name).array, b.getAttribute(name).array];
    return p.length === q.length && p.every((wert: number, k: number) => Math.abs(wert - q[k]) <= GLEICH_M);
  });
}

/** Je Knick ein Viereck, das erst der Shader breit macht. */
export function baueKantenLinien(form: BufferGeometry): BufferGeometry | null {
  const kanten = knickkanten(form);
  if (kanten.length === 0) return null;
  const [anfaenge, enden, ecken, index]: number[][] = [[], [], [], []];
  for (let k = 0; k < kanten.length; k += 6) {
    const erste = anfaenge.length / 3;
    for (let ecke = 0; ecke < 4; ecke++) {
      anfaenge.push(kanten[k], kanten[k + 1], kanten[k + 2]);
      enden.push(kanten[k + 3], kanten[k + 4], kanten[k + 5]);
    }
    ecken.push(0, -1, 0, 1, 1, -1, 1, 1);
    index.push(erste, erste + 1, erste + 2, erste + 2, erste + 1, erste + 3);
  }
  return new BufferGeometry()
    .setIndex(index)
    .setAttribute("position", new Float32BufferAttribute(anfaenge, 3))
    .setAttribute("aB", new Float32BufferAttribute(enden, 3))
    .setAttribute("aEck", new Float32BufferAttribute(ecken, 2));
}

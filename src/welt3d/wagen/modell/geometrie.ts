// Macht aus den Netzen einer Modelldatei, was die Stoffe der Wagen lesen.
import { BufferAttribute, BufferGeometry } from "three";
import { feldAn } from "../bild/eckenvorrat";

/** Dort ist der Nietatlas leer. */
export const OHNE_NIETEN = 0.995;
const GLEICH_M = 0.0001;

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
    (felder.includes(feldAn(uv, index[k])) ? gewaehlt : rest).push(index[k], index[k + 1], index[k + 2]);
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

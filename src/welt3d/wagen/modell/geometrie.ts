// Was die Stoffe der Wagen aus den Netzen einer Modelldatei lesen.
import { BufferGeometry } from "three";
import { uebernimmUv } from "../../modelle/verschmelze.ts";
import { feldAn } from "../bild/eckenvorrat.ts";

/** Dort ist der Nietatlas leer. */
export const OHNE_NIETEN = 0.995;
export const WAGENMERKMALE = [uebernimmUv("uv", "uv", OHNE_NIETEN), uebernimmUv("uv1", "uv1")];
const GLEICH_M = 0.0001;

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
  for (const name of ["position", "uv1"]) {
    const p = a.getAttribute(name).array;
    const q = b.getAttribute(name).array;
    if (p.length !== q.length) return false;
    for (let k = 0; k < p.length; k++) if (Math.abs(p[k] - q[k]) > GLEICH_M) return false;
  }
  return true;
}

// Was die Netze einer Lok gemeinsam haben.
import {
  BufferAttribute,
  type BufferGeometry,
  InstancedBufferGeometry,
  InstancedInterleavedBuffer,
  InterleavedBufferAttribute,
  type Material,
  Mesh,
  Sphere,
  type Vector3,
} from "three";

const LAMPE_NAH_M = 0.3;

type Spur = BufferAttribute | InterleavedBufferAttribute;

/** Eine eigene Kopie in Fließkomma; was fehlt, ist 0. */
export function kopiere(spur: Spur | undefined, zahl: number, breite: number): BufferAttribute {
  // A new Float32Array starts at 0, so a missing track or a missing component needs no filling:
  // three components copied to a width of 4 leave the fourth at 0. The source must not be wider
  // than the target, or its values would run into the next vertex.
  const werte = new Float32Array(zahl * breite);
  for (let k = 0; spur && k < zahl; k++) {
    for (let achse = 0; achse < spur.itemSize; achse++) werte[k * breite + achse] = spur.getComponent(k, achse);
  }
  return new BufferAttribute(werte, breite);
}

/** Je Ecke Mitte (y, z), Halbmesser und Nummer der Lampe, zu der sie gehört; ohne Lampe ist die Nummer -1. */
export function glasLage(form: BufferGeometry, lampen: readonly (Vector3 | undefined)[]): BufferAttribute {
  const orte = form.getAttribute("position");
  // Grows while the vertices are assigned below and is complete only after the last one, so the
  // values are put together in a second pass.
  const halbmesser = lampen.map(() => 0);
  const nummern = Array.from({ length: orte.count }, (_, k) => {
    // Starting at the limit means a lamp must lie nearer than 0.3 m across the glass to be taken.
    // On equal distance the earlier lamp stays.
    let [naechste, abstand] = [-1, LAMPE_NAH_M];
    for (const [nr, lampe] of lampen.entries()) {
      // Gaps in the list are skipped but keep their place, so the numbers still match the caller's
      // lamps.
      if (!lampe || Math.abs(lampe.x - orte.getX(k)) > LAMPE_NAH_M) continue;
      const weit = Math.hypot(lampe.y - orte.getY(k), lampe.z - orte.getZ(k));
      if (weit < abstand) [naechste, abstand] = [nr, weit];
    }
    if (naechste >= 0) halbmesser[naechste] = Math.max(halbmesser[naechste], abstand);
    return naechste;
  });
  // All vertices of a lamp get the same radius, that of its farthest vertex: distances 0.1 and
  // 0.12 give 0.12 for both. Number -1 finds no entry and yields 0, 0, 0, -1.
  const werte = nummern.flatMap((nr) => [lampen[nr]?.y ?? 0, lampen[nr]?.z ?? 0, halbmesser[nr] ?? 0, nr]);
  return new BufferAttribute(Float32Array.from(werte), 4);
}

/** Je Kante ein Viereck, das der Shader zum Strich zieht. */
export function knickform(kanten: Float32Array): BufferGeometry {
  // Six numbers per edge, start xyz then end xyz, so 12 numbers make two instances.
  const enden = new InstancedInterleavedBuffer(kanten, 6);
  const form = new InstancedBufferGeometry();
  form.setIndex([0, 1, 2, 2, 1, 3]);
  form.setAttribute("position", new BufferAttribute(Float32Array.of(0, -1, 0, 1, -1, 0, 0, 1, 0, 1, 1, 0), 3));
  form.setAttribute("anfang", new InterleavedBufferAttribute(enden, 3, 0));
  form.setAttribute("ende", new InterleavedBufferAttribute(enden, 3, 3));
  form.instanceCount = kanten.length / 6;
  // With a sphere already set, three doesn't work one out from the quad's corners, which are not
  // places on the engine.
  form.boundingSphere = new Sphere();
  return form;
}

/**
 * The local matrix stays the identity: the mesh follows its parent, and a changed position shows
 * no effect without updateMatrix. It is also drawn without a test against the view.
 */
export function festesNetz(name: string, form: BufferGeometry, stoff: Material): Mesh {
  return Object.assign(new Mesh(form, stoff), { name, frustumCulled: false, matrixAutoUpdate: false });
}

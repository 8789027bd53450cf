// Sammelt Vierecke und macht daraus ein Netz.
import { BufferAttribute, BufferGeometry } from "three";

/**
 * Eight numbers per corner; baue relies on this count when it cuts the flat list apart.
 */
export type Ecke = readonly [x: number, y: number, z: number, nx: number, ny: number, nz: number, u: number, v: number];

export class Vierecke {
  private readonly werte: number[] = [];

  get leer(): boolean {
    return this.werte.length === 0;
  }

  /** Ecken reihum */
  fuege(a: Ecke, b: Ecke, c: Ecke, d: Ecke): void {
    this.werte.push(...a, ...b, ...c, ...d);
  }

  baue(): BufferGeometry {
    const { werte } = this;
    const ecken = werte.length / 8;
    const lage = new Float32Array(ecken * 3);
    const normale = new Float32Array(ecken * 3);
    const uv = new Float32Array(ecken * 2);
    const index: number[] = [];
    // Corner k takes the numbers from k * 8 on: three for position, three for the normal, two for
    // uv.
    for (let k = 0; k < ecken; k++) {
      lage.set(werte.slice(k * 8, k * 8 + 3), k * 3);
      normale.set(werte.slice(k * 8 + 3, k * 8 + 6), k * 3);
      uv.set(werte.slice(k * 8 + 6, k * 8 + 8), k * 2);
      // Every fourth corner opens a quad of two triangles: k = 4 gives 4, 5, 6 and 4, 6, 7. Both
      // keep the order passed to fuege, which thus decides the front side.
      if (k % 4 === 0) index.push(k, k + 1, k + 2, k, k + 2, k + 3);
    }
    const geometrie = new BufferGeometry();
    geometrie.setAttribute("position", new BufferAttribute(lage, 3));
    geometrie.setAttribute("normal", new BufferAttribute(normale, 3));
    geometrie.setAttribute("uv", new BufferAttribute(uv, 2));
    geometrie.setIndex(index);
    return geometrie;
  }
}

// Ein Stück eines Modells, so oft gezeichnet, wie der Zug es hat.
import {
  type BufferGeometry,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedMesh,
  type Material,
  type Matrix4,
  type Object3D,
  Sphere,
  type Vector3,
} from "three";

/** Was ein Wagen je nach Ladung und Nachbarn verbirgt. */
export const VERBORGEN = {
  waende: 1,
  kupplungVorn: 2,
  kupplungHinten: 4,
  schlauchVorn: 8,
  schlauchHinten: 16,
  tuerOffen: 32,
  tuerZu: 64,
} as const;

export interface Teilknoten {
  /** null beim starren Körper */
  ding: Object3D | null;
  /** Bits aus `VERBORGEN` */
  maske: number;
}

const veraenderlich = (anzahl: number, breite: number) =>
  new InstancedBufferAttribute(new Float32Array(anzahl * breite), breite).setUsage(DynamicDrawUsage);

export class Wagenteil3d {
  readonly netze: InstancedMesh[] = [];
  readonly lage: InstancedBufferAttribute;
  readonly deck: InstancedBufferAttribute;
  readonly #lagen = { start: 0, count: 0 };
  /** Instanzen in diesem Bild */
  n = 0;

  constructor(
    readonly knoten: readonly Teilknoten[],
    readonly max: number,
  ) {
    this.lage = veraenderlich(max, 16);
    this.deck = veraenderlich(max, 1);
  }

  neuesNetz(form: BufferGeometry, stoff: Material): InstancedMesh {
    const netz = new InstancedMesh(form.setAttribute("iDeck", this.deck), stoff, 0);
    netz.instanceMatrix = this.lage;
    netz.boundingSphere = new Sphere();
    netz.frustumCulled = netz.visible = false;
    this.netze.push(netz);
    return netz;
  }

  /** `matrix` zählt ab dem Anker. Was über den Vorrat geht, fällt weg. */
  schreibe(matrix: Matrix4, deck: number): void {
    if (this.n >= this.max) return;
    matrix.toArray(this.lage.array, 16 * this.n);
    this.deck.array[this.n++] = deck;
  }

  /** Gibt die Zahl der Netze, die gezeichnet werden. */
  schliesse(anker: Vector3): number {
    const { n, netze } = this;
    for (let k = 0; k < netze.length; k++) {
      netze[k].count = n;
      netze[k].visible = n > 0;
      netze[k].position.copy(anker);
    }
    if (n === 0) return 0;
    this.#lagen.count = 16 * n;
    this.lage.updateRanges[0] = this.#lagen;
    this.lage.needsUpdate = this.deck.needsUpdate = true;
    return netze.length;
  }
}

// Sammelt die Vierecke einer Mauer und macht daraus ein Netz.
import { BufferAttribute, BufferGeometry, type Material, Mesh, type Vector3 } from "three";

/** Lage, Normale und Stelle im Bild, dahinter die Werte der weiteren Merkmale */
type Ecke = readonly number[];

export class Mauerflaechen {
  private readonly ecken: Ecke[] = [];
  private readonly merkmale: Readonly<Record<string, number>>;

  /** `weitere`: Name und Breite der Merkmale, die der Stoff außerdem liest */
  constructor(weitere: Readonly<Record<string, number>> = {}) {
    this.merkmale = { position: 3, normal: 3, uv: 2, ...weitere };
  }

  get leer(): boolean {
    return this.ecken.length === 0;
  }

  /** Ecken reihum */
  viereck(a: Ecke, b: Ecke, c: Ecke, d: Ecke): void {
    this.ecken.push(a, b, c, d);
  }

  baue(): BufferGeometry {
    const { ecken } = this;
    const form = new BufferGeometry();
    let ab = 0;
    for (const [name, breite] of Object.entries(this.merkmale)) {
      const werte = new Float32Array(ecken.length * breite);
      for (let k = 0; k < ecken.length; k++) for (let j = 0; j < breite; j++) werte[k * breite + j] = ecken[k][ab + j];
      form.setAttribute(name, new BufferAttribute(werte, breite));
      ab += breite;
    }
    const index: number[] = [];
    for (let k = 0; k < ecken.length; k += 4) index.push(k, k + 1, k + 2, k, k + 2, k + 3);
    return form.setIndex(index);
  }

  /** Die Lagen der Ecken zählen ab `anker`. */
  netz(stoff: Material, anker: Vector3): Mesh {
    const netz = new Mesh(this.baue(), stoff);
    netz.position.copy(anker);
    return netz;
  }
}

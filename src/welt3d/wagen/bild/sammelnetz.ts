// Alles, was ein Zug in einem Stoff zeigt, in einem einzigen Aufruf. Das Netz hat keine Ecken: Es zählt nur, und der
// Shader schlägt für je ein Bündel nach, welche Ecken des Vorrats in welcher Lage gemeint sind.
import { BufferGeometry, Mesh, type ShaderMaterial, Sphere } from "three";
import type { Datenbild } from "./datenbild.ts";
import type { Spanne } from "./eckenvorrat.ts";

/** Geht in Dreiecken wie in Knicken auf. Vom letzten Bündel eines Teils bleibt im Mittel die Hälfte leer. */
export const ECKEN_JE_BUENDEL = 48;

export class Sammelnetz {
  readonly netz: Mesh;
  #anzahl = 0;

  constructor(
    name: string,
    stoff: ShaderMaterial,
    /** je Bündel der erste Satz, die Zahl der Ecken und die Nummer der Lage */
    readonly buendel: Datenbild,
    readonly eckenJeSatz: number,
  ) {
    const form = Object.assign(new BufferGeometry(), { boundingSphere: new Sphere() });
    this.netz = Object.assign(new Mesh(form, stoff), { name, frustumCulled: false, visible: false });
  }

  beginne(): void {
    this.#anzahl = 0;
  }

  nimm({ erster, ecken }: Spanne, lage: number): void {
    this.buendel.schaffePlatz(4 * (this.#anzahl + Math.ceil(ecken / ECKEN_JE_BUENDEL)));
    const { ganz } = this.buendel;
    for (let ab = 0; ab < ecken; ab += ECKEN_JE_BUENDEL) {
      const k = 4 * this.#anzahl++;
      ganz[k] = erster + ab / this.eckenJeSatz;
      ganz[k + 1] = Math.min(ECKEN_JE_BUENDEL, ecken - ab);
      ganz[k + 2] = lage;
    }
  }

  schliesse(): void {
    this.netz.visible = this.#anzahl > 0;
    this.netz.geometry.setDrawRange(0, ECKEN_JE_BUENDEL * this.#anzahl);
    this.buendel.sende();
  }

  entsorge(): void {
    this.netz.geometry.dispose();
    this.buendel.entsorge();
  }
}

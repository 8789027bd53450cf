import { BufferAttribute, BufferGeometry, Mesh, type ShaderMaterial } from "three";
import type { Punkt } from "../../welt/gegend/projektion";

export type Dreier = readonly [number, number, number];

/** Sammelt Bänder: Jede Sprosse hat zwei Ecken und schließt mit der vorigen ein Viereck. */
export class Bandnetz {
  private readonly lage: number[] = [];
  private readonly normale: number[] = [];
  private readonly strasse: number[] = [];
  private readonly belag: number[] = [];
  private readonly dreiecke: number[] = [];

  constructor(private readonly anker: Punkt) {}

  ecke([x, y, z]: Dreier, normale: Dreier, belag: number, ...strasse: [number, number, number, number]): void {
    this.lage.push(x - this.anker[0], y, z - this.anker[1]);
    this.normale.push(...normale);
    this.strasse.push(...strasse);
    this.belag.push(belag);
  }

  schliesse(): void {
    const k = this.belag.length - 4;
    this.dreiecke.push(k, k + 1, k + 2, k + 1, k + 3, k + 2);
  }

  alsMesh(stoff: ShaderMaterial, folge = 0): Mesh[] {
    if (this.dreiecke.length === 0) return [];
    const form = new BufferGeometry().setIndex(this.dreiecke);
    const felder = { position: this.lage, normal: this.normale, strasse: this.strasse, belag: this.belag };
    for (const [name, werte] of Object.entries(felder)) {
      form.setAttribute(name, new BufferAttribute(Float32Array.from(werte), werte.length / this.belag.length));
    }
    const mesh = new Mesh(form, stoff);
    mesh.position.set(this.anker[0], 0, this.anker[1]);
    mesh.updateMatrix();
    mesh.matrixAutoUpdate = false;
    mesh.renderOrder = folge;
    return [mesh];
  }
}

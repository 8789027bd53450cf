// Gleiche Körper an der Linie, etwa Pfeiler oder Platten: je Form und Stoff ein Netz.
import { type BufferGeometry, Euler, InstancedMesh, type Material, Matrix4, Quaternion, Vector3 } from "three";
import { bauZiel } from "../weltstand.ts";
import { type Gleispunkt, linie } from "./linie.ts";
import { einheitsQuader } from "./mauerwerk.ts";

/** Ein Punkt in ganzen Metern nahe einer Probe; ab ihm bleiben alle Zahlen klein. */
export const ankerBei = (i: number): Vector3 => new Vector3(linie.gx[i], linie.gh[i], linie.gz[i]).round();

const ort = new Vector3();
const mass = new Vector3();
const winkel = new Euler(0, 0, 0, "YZX");
const drehung = new Quaternion();

export class Quaderreihe {
  private readonly lagen: Matrix4[] = [];

  constructor(
    private readonly anker: Vector3,
    private readonly stoff: Material,
    private readonly form: BufferGeometry = einheitsQuader,
  ) {}

  /** `lang` zählt längs der Bahn, die Höhen über dem Meer; rechts liegt der Körper um `steigtQuer` höher als links. */
  setze(p: Gleispunkt, lang: number, unten: number, oben: number, breit: number, neigung = 0, steigtQuer = 0): void {
    ort.set(p.x, (unten + oben) / 2, p.z).sub(this.anker);
    drehung.setFromEuler(winkel.set(0, p.yaw, neigung));
    const lage = new Matrix4().compose(ort, drehung, mass.set(lang, oben - unten, breit));
    lage.elements[9] += steigtQuer;
    this.lagen.push(lage);
  }

  /** Hängt die Reihe ins Bauziel; eine leere gibt kein Netz. */
  baue(): InstancedMesh | undefined {
    if (this.lagen.length === 0) return;
    const netz = new InstancedMesh(this.form, this.stoff, this.lagen.length);
    for (const [k, lage] of this.lagen.entries()) netz.setMatrixAt(k, lage);
    netz.position.copy(this.anker);
    bauZiel.add(netz);
    return netz;
  }
}

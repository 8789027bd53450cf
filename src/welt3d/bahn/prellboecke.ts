// Prellböcke am Ende der Strecke und an Spitzkehren: Erdhügel, Streben, Bohle und eine Tafel, die der Zug von vorn sieht.
import { BoxGeometry, ExtrudeGeometry, Group, Mesh, Shape } from "three";
import { SCHIENENMITTE_M } from "../gleis/gleisbilder";
import { GLEISVERSATZ_EIGEN, gleisBei, SCHIENENOBERKANTE } from "../gleis/linie";
import { weltModell3d } from "../weltstand";
import { baueKoerper, KASTEN, koerperStoff, type Teil } from "../zug/koerper";

const HOLZ = "#6b5136";
const GLEICH_M = 0.5;

/** x zeigt weiter die Strecke entlang, y zählt ab Schienenoberkante. */
function baueModell() {
  const profil = new Shape();
  profil.moveTo(-0.35, -0.6).lineTo(2.6, -0.6).lineTo(2.1, 0.45).lineTo(0.05, 0.45);
  const huegel = new ExtrudeGeometry(profil, { depth: 3.4, bevelEnabled: false }).translate(0, 0, -1.7);
  huegel.setIndex(Array.from({ length: huegel.getAttribute("position").count }, (_, i) => i));
  const strebe = new BoxGeometry(Math.hypot(1.6, 1), 0.14, 0.14).rotateZ(-Math.atan2(1, 1.6));
  const teile: Teil[] = [{ form: huegel, farbe: "#6f6455", ort: [0, 0, 0], mass: [1, 1, 1] }];
  for (const z of [-SCHIENENMITTE_M, SCHIENENMITTE_M]) {
    teile.push(
      { form: KASTEN, farbe: HOLZ, ort: [0.16, 0.5, z], mass: [0.16, 1.3, 0.16] },
      { form: strebe, farbe: HOLZ, ort: [0.96, 0.5, z], mass: [1, 1, 1] },
    );
  }
  teile.push(
    { form: KASTEN, farbe: "#7a6244", ort: [0, 1.05, 0], mass: [0.3, 0.34, 3.1] },
    { form: KASTEN, farbe: HOLZ, ort: [0.05, 1.37, 0], mass: [0.08, 0.3, 0.08] },
    { form: KASTEN, farbe: "#3a3020", ort: [0.02, 1.83, 0], mass: [0.03, 0.68, 1.26] },
  );
  for (const [k, z] of [-0.45, -0.15, 0.15, 0.45].entries()) {
    teile.push({ form: KASTEN, farbe: k % 2 ? "#c4362c" : "#f2ece0", ort: [-0.01, 1.83, z], mass: [0.04, 0.62, 0.3] });
  }
  return baueKoerper(teile);
}

export class Prellboecke {
  readonly gruppe = new Group();
  private readonly modell = baueModell();
  private readonly boecke = new Map<number, Mesh | null>();
  private gegend: unknown;

  /** `stellen` in Metern der Fahrt; auf einer anderen Strecke beginnt alles neu. */
  plane(stellen: readonly number[], gegend: unknown): void {
    const neu = gegend !== this.gegend;
    this.gegend = gegend;
    for (const [stelle, bock] of this.boecke) {
      if (!neu && stellen.some((m) => Math.abs(m - stelle) <= GLEICH_M)) continue;
      bock?.removeFromParent();
      this.boecke.delete(stelle);
    }
    for (const m of stellen) {
      if ([...this.boecke.keys()].some((stelle) => Math.abs(m - stelle) <= GLEICH_M)) continue;
      this.boecke.set(m, this.baue(m));
    }
  }

  private baue(stelle: number): Mesh | null {
    const s = weltModell3d.spielZuS(stelle);
    if (!(s > 0 && s < weltModell3d.LAENGE)) return null;
    const { x, z, h, tx, tz } = gleisBei(s, GLEISVERSATZ_EIGEN);
    const bock = new Mesh(this.modell, koerperStoff);
    bock.position.set(x, h + SCHIENENOBERKANTE, z);
    bock.rotation.y = Math.atan2(-tz, tx);
    this.gruppe.add(bock);
    return bock;
  }
}

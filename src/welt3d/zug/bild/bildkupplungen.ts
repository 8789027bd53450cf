// Die Schraubenkupplungen zwischen zwei gezeichneten Fahrzeugen.
import { BoxGeometry, Group, Mesh, MeshBasicMaterial, Vector3 } from "three";
import { beleuchteStoffe, schneideStoffe } from "../../licht/shaderbibliothek.ts";
import { bildHaken, kupplungsLose } from "../verband/kupplung.ts";
import type { Zugverband } from "../verband/zugverband.ts";
import { bildXZuStreckeM } from "./bildmass.ts";
import { SOMMERTAG } from "./zeichner.ts";

const WUERFEL = new BoxGeometry();
const LAENGS = new Vector3(1, 0, 0);

const [metall, rahmen] = [SOMMERTAG.metall, SOMMERTAG.rahmen].map((color) => {
  const stoff = new MeshBasicMaterial({ color });
  beleuchteStoffe(stoff);
  schneideStoffe(stoff);
  return stoff;
});

/**
 * Scratch space: `stelle` fills these for one pair after the other, and `legeStab` reads `knie`
 * from here. No value outlasts its pair.
 */
const erster = new Vector3();
const zweiter = new Vector3();
const knie = new Vector3();
const weg = new Vector3();

/** Ein Stab vom Knie aus zum Haken hin, zwischen `ab` und `bis`. */
function legeStab(stab: Mesh, haken: Vector3, dicke: number, ab = 0, bis = haken.distanceTo(knie)): void {
  weg.subVectors(haken, knie).normalize();
  // The unit cube is centred, so it sits midway: from 0.02 to 0.14 means 0.08 from the knee and
  // 0.12 long.
  stab.position.copy(knie).addScaledVector(weg, (ab + bis) / 2);
  stab.quaternion.setFromUnitVectors(LAENGS, weg);
  stab.scale.set(bis - ab, dicke, dicke);
}

export class Bildkupplungen {
  readonly gruppe = new Group();

  private glieder(nr: number): Mesh[] {
    // Grows by one at most, because `stelle` counts up from 0. Groups once made are used again.
    if (nr === this.gruppe.children.length) {
      this.gruppe.add(new Group().add(...[metall, metall, rahmen, rahmen].map((stoff) => new Mesh(WUERFEL, stoff))));
    }
    this.gruppe.children[nr].visible = true;
    return this.gruppe.children[nr].children as Mesh[];
  }

  stelle(zug: Zugverband): void {
    const { teile } = zug;
    let zahl = 0;
    for (let nr = 0; nr + 1 < teile.length; nr++) {
      const vorn = teile[nr];
      const hinten = teile[nr + 1];
      if (!vorn.kuppelt || !vorn.mesh.visible || !hinten.mesh.visible) continue;
      const jetzt = bildHaken(zug, nr, "hinten", erster).distanceTo(bildHaken(zug, nr + 1, "vorn", zweiter));
      // How far the two have shifted against each other from their rest. If the hooks' places are
      // now 0.85 m apart and `spiel` is 0.05, the rest distance is 0.80 m.
      const spiel = vorn.mitteM - vorn.ruheM - (hinten.mitteM - hinten.ruheM);
      const ruhe = bildXZuStreckeM(vorn, vorn.haken[1]) - bildXZuStreckeM(hinten, hinten.haken[0]) - spiel;
      const laenge = ruhe + kupplungsLose(zug, nr, nr + 1);
      // Two equal limbs of half the length hang between the hooks. With length 1 and distance 0.8
      // the knee sags by 0.6 / 2 = 0.3 m. If the hooks are further apart than the length, the root
      // stays at 0 and the coupling is straight.
      knie.lerpVectors(erster, zweiter, 0.5).y -= Math.sqrt(Math.max(0, laenge * laenge - jetzt * jetzt)) / 2;
      const [lasche, buegel, spindel, gelenk] = this.glieder(zahl++);
      legeStab(lasche, erster, 0.03);
      legeStab(buegel, zweiter, 0.03);
      // Ends 0.14 m from the knee, or earlier on a short limb: at 0.2 m it is 0.12.
      legeStab(spindel, zweiter, 0.062, 0.02, Math.min(0.14, 0.6 * zweiter.distanceTo(knie)));
      legeStab(gelenk, zweiter, 0.06, -0.03, 0.03);
    }
    // Groups left over from an earlier call with more couplings are hidden and kept.
    for (let nr = zahl; nr < this.gruppe.children.length; nr++) this.gruppe.children[nr].visible = false;
  }
}

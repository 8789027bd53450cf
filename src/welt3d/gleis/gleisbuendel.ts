// Fasst die Teile eines fertigen Gleisbetts zusammen: alle Schienen, alle Schwellen, alle Laschen je ein Netz.
import { BufferAttribute, BufferGeometry, type Group, InstancedBufferAttribute, InstancedMesh, Mesh } from "three";
import { laschenMaterial, schienenMaterial, schwellenMaterial, stossMaterial } from "./gleisstoffe";
import { setzeNetze } from "./querschnitt";

function verkette(felder: readonly ArrayLike<number>[]): Float32Array {
  const ganz = new Float32Array(felder.reduce((summe, feld) => summe + feld.length, 0));
  let ziel = 0;
  for (const feld of felder) {
    ganz.set(feld, ziel);
    ziel += feld.length;
  }
  return ganz;
}

/** Alle stammen aus demselben Abschnitt und haben darum denselben Anker. */
function vereineSchienen(netze: readonly Mesh[]): Mesh {
  const formen = netze.map(({ geometry }) => geometry);
  const ganzes = new BufferGeometry();
  for (const [name, { itemSize }] of Object.entries(formen[0].attributes)) {
    ganzes.setAttribute(name, new BufferAttribute(verkette(formen.map((f) => f.getAttribute(name).array)), itemSize));
  }
  const index = (grob: boolean) => {
    const laenge = (form: BufferGeometry) => (form.userData.netze as [number, number])[grob ? 1 : 0];
    const ganz = new Uint32Array(formen.reduce((summe, form) => summe + laenge(form), 0));
    let ziel = 0;
    let erste = 0;
    for (const form of formen) {
      const felder = form.index!.array;
      const ab = grob ? (form.userData.netze as [number, number])[0] : 0;
      for (let k = 0; k < laenge(form); k++) ganz[ziel++] = felder[ab + k] + erste;
      erste += form.getAttribute("position").count;
    }
    return ganz;
  };
  setzeNetze(ganzes, index(false), index(true));
  const mesh = new Mesh(ganzes, netze[0].material);
  mesh.position.copy(netze[0].position);
  return mesh;
}

function vereineReihen(netze: readonly InstancedMesh[]): InstancedMesh {
  const zahl = netze.reduce((summe, { count }) => summe + count, 0);
  const ganzes = new InstancedMesh(netze[0].geometry, netze[0].material, Math.max(1, zahl));
  ganzes.count = zahl;
  (ganzes.instanceMatrix.array as Float32Array).set(
    verkette(netze.map((m) => m.instanceMatrix.array.subarray(0, m.count * 16))),
  );
  if (netze.every((m) => m.instanceColor)) {
    const farben = verkette(netze.map((m) => m.instanceColor!.array.subarray(0, m.count * 3)));
    ganzes.instanceColor = new InstancedBufferAttribute(farben, 3);
  }
  ganzes.position.copy(netze[0].position);
  return ganzes;
}

export interface Gleisdetails {
  /** nur aus der Nähe zu sehen */
  nah: Mesh[];
  /** aus der Ferne gröber */
  lang: Mesh[];
}

export function fasseGleisZusammen(gruppe: Group): Gleisdetails {
  const nah: Mesh[] = [];
  for (const stoff of [schienenMaterial, schwellenMaterial, laschenMaterial, stossMaterial]) {
    const netze = gruppe.children.filter((ding): ding is Mesh => ding instanceof Mesh && ding.material === stoff);
    if (netze.length === 0) continue;
    const reihe = netze[0] instanceof InstancedMesh;
    const ganzes = reihe ? vereineReihen(netze as InstancedMesh[]) : vereineSchienen(netze);
    for (const mesh of netze) {
      gruppe.remove(mesh);
      if (mesh instanceof InstancedMesh) mesh.dispose();
      else mesh.geometry.dispose();
    }
    gruppe.add(ganzes);
    if (reihe) nah.push(ganzes);
  }
  const lang = gruppe.children.filter((ding): ding is Mesh => ding instanceof Mesh && !!ding.geometry.userData.netze);
  return { nah, lang };
}

// Fasst die Teile eines fertigen Gleisbetts zusammen: alle Schienen, alle Schwellen, alle Laschen je ein Netz.
import {
  BufferAttribute,
  BufferGeometry,
  type Group,
  InstancedBufferAttribute,
  InstancedMesh,
  type Material,
  Mesh,
} from "three";
import {
  bahnsteigMaterial,
  dammMaterial,
  laschenMaterial,
  schienenMaterial,
  schotterMaterial,
  schwellenMaterial,
  stossMaterial,
} from "./gleisstoffe";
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

/** Gezogene Netze gleichen Stoffs hintereinander; ihre Anker dürfen verschieden sein. */
function vereineZuege(netze: readonly Mesh[]): Mesh {
  const formen = netze.map(({ geometry }) => geometry);
  const anker = netze[0].position;
  const ganzes = new BufferGeometry();
  for (const [name, { itemSize }] of Object.entries(formen[0].attributes)) {
    ganzes.setAttribute(name, new BufferAttribute(verkette(formen.map((f) => f.getAttribute(name).array)), itemSize));
  }
  const lage = ganzes.getAttribute("position").array as Float32Array;
  let ab = 0;
  for (const { geometry, position } of netze) {
    const bis = ab + geometry.getAttribute("position").count * 3;
    const dx = position.x - anker.x;
    const dz = position.z - anker.z;
    if (dx !== 0 || dz !== 0) {
      for (let k = ab; k < bis; k += 3) {
        lage[k] += dx;
        lage[k + 2] += dz;
      }
    }
    ab = bis;
  }
  const index = (grob: boolean) => {
    const laengen = formen.map(({ userData }) => (userData.netze as [number, number])[grob ? 1 : 0]);
    const ganz = new Uint32Array(laengen.reduce((summe, laenge) => summe + laenge, 0));
    let ziel = 0;
    let erste = 0;
    for (const [nr, form] of formen.entries()) {
      const felder = form.index!.array;
      const ab = grob ? (form.userData.netze as [number, number])[0] : 0;
      const laenge = laengen[nr];
      for (let k = 0; k < laenge; k++) ganz[ziel++] = felder[ab + k] + erste;
      erste += form.getAttribute("position").count;
    }
    return ganz;
  };
  setzeNetze(ganzes, index(false), index(true));
  const mesh = new Mesh(ganzes, netze[0].material);
  mesh.position.copy(anker);
  return mesh;
}

function vereineReihen(netze: readonly InstancedMesh[]): InstancedMesh {
  const zahl = netze.reduce((summe, { count }) => summe + count, 0);
  const ganzes = new InstancedMesh(netze[0].geometry, netze[0].material, Math.max(1, zahl));
  ganzes.count = zahl;
  const lagen = ganzes.instanceMatrix.array as Float32Array;
  let ab = 0;
  for (const { instanceMatrix, count, position } of netze) {
    lagen.set((instanceMatrix.array as Float32Array).subarray(0, count * 16), ab);
    for (let k = ab; k < ab + count * 16; k += 16) {
      lagen[k + 12] += position.x - netze[0].position.x;
      lagen[k + 14] += position.z - netze[0].position.z;
    }
    ab += count * 16;
  }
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

/** Ein Stoff je Schritt. */
export function* fasseGleisZusammen(gruppe: Group): Generator<void, Gleisdetails> {
  const nah: Mesh[] = [];
  const lang: Mesh[] = [];
  const ersetze = (netze: readonly Mesh[], ganzes: Mesh) => {
    for (const mesh of netze) {
      gruppe.remove(mesh);
      if (mesh instanceof InstancedMesh) mesh.dispose();
      else mesh.geometry.dispose();
    }
    gruppe.add(ganzes);
  };
  const netzeMit = (stoff: Material) =>
    gruppe.children.filter((ding): ding is Mesh => ding instanceof Mesh && ding.material === stoff);
  for (const stoff of [schotterMaterial, dammMaterial, schienenMaterial, bahnsteigMaterial]) {
    const netze = netzeMit(stoff);
    if (netze.length === 0) continue;
    const ganzes = vereineZuege(netze);
    ersetze(netze, ganzes);
    lang.push(ganzes);
    yield;
  }
  for (const stoff of [schwellenMaterial, laschenMaterial, stossMaterial]) {
    const netze = netzeMit(stoff) as InstancedMesh[];
    if (netze.length === 0) continue;
    const ganzes = vereineReihen(netze);
    ersetze(netze, ganzes);
    nah.push(ganzes);
    yield;
  }
  return { nah, lang };
}

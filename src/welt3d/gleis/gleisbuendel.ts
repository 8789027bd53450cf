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
import { gibFeldZurueck, nimmEckennummern, nimmZahlen } from "../feldvorrat.ts";
import {
  bahnsteigMaterial,
  dammMaterial,
  schienenMaterial,
  schotterMaterial,
  schwellenMaterial,
  stossMaterial,
} from "./gleisstoffe.ts";
import { setzeNetze } from "./querschnitt.ts";

/**
 * Replaces the many meshes of a track group with one mesh per material. Drawn strips get their
 * attributes and indices joined end to end, while sleepers and joints become one longer instanced
 * row. Number fields come from a shared store, and the parts give theirs back once their contents
 * have been copied. The work runs as a generator that pauses between steps, so the caller must
 * drive it to the end to get the finished list.
 */
function verkette(felder: readonly ArrayLike<number>[]): Float32Array {
  const ganz = nimmZahlen(felder.reduce((summe, feld) => summe + feld.length, 0));
  let ziel = 0;
  for (const feld of felder) {
    ganz.set(feld, ziel);
    ziel += feld.length;
  }
  return ganz;
}

/**
 * A part's index holds its fine triangles first and its coarse ones after them, split at
 * userData.netze[0]. The result keeps that order for the whole: all fine, then all coarse, with
 * the split returned as fein. Parts with 6 of 9 and 9 of 12 fine indices give 15 fine ones
 * followed by 6 coarse.
 */
function verketteNetze(formen: readonly BufferGeometry[]): [netze: Uint32Array, fein: number] {
  const ganz = nimmEckennummern(formen.reduce((summe, { index }) => summe + index!.count, 0));
  let ziel = 0;
  const haenge = (grob: boolean) => {
    // Starts again at 0 in both passes, because the vertices are joined just once; ziel runs on
    // instead.
    let erste = 0;
    for (const { index, userData, attributes } of formen) {
      const [fein] = userData.netze as [number, number];
      const felder = index!.array;
      for (let k = grob ? fein : 0; k < (grob ? felder.length : fein); k++) ganz[ziel++] = felder[k] + erste;
      erste += attributes.position.count;
    }
  };
  haenge(false);
  const fein = ziel;
  haenge(true);
  return [ganz, fein];
}

/** Gezogene Netze gleichen Stoffs hintereinander; ihre Anker dürfen verschieden sein. */
function* vereineZuege(netze: readonly Mesh[]): Generator<void, Mesh> {
  const formen = netze.map(({ geometry }) => geometry);
  const anker = netze[0].position;
  const ganzes = new BufferGeometry();
  // The first part decides which attributes exist, so the others must carry the same names and
  // item sizes.
  for (const [name, { itemSize }] of Object.entries(formen[0].attributes)) {
    ganzes.setAttribute(name, new BufferAttribute(verkette(formen.map((f) => f.getAttribute(name).array)), itemSize));
    yield;
  }
  const lage = ganzes.getAttribute("position").array as Float32Array;
  let ab = 0;
  for (const { geometry, position } of netze) {
    const bis = ab + geometry.getAttribute("position").count * 3;
    // Vertices are relative to their mesh's anchor. A part anchored at x = 130 moves by 30 when
    // the first stands at 100. Heights are not shifted, so the anchors must share one y.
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
  setzeNetze(ganzes, ...verketteNetze(formen));
  const mesh = new Mesh(ganzes, netze[0].material);
  mesh.position.copy(anker);
  return mesh;
}

/** Platz für so viele gleiche Dinge; wo sie stehen, schreibt der Aufrufer. */
export function neueReihe(form: BufferGeometry, stoff: Mesh["material"], zahl: number): InstancedMesh {
  // Created with zero instances so that three allocates no matrices of its own; the field from the
  // store takes their place, and count has to be set by hand.
  const reihe = new InstancedMesh(form, stoff, 0);
  reihe.instanceMatrix = new InstancedBufferAttribute(nimmZahlen(16 * zahl), 16);
  reihe.count = zahl;
  return reihe;
}

function vereineReihen(netze: readonly InstancedMesh[]): InstancedMesh {
  const zahl = netze.reduce((summe, { count }) => summe + count, 0);
  const ganzes = neueReihe(netze[0].geometry, netze[0].material, zahl);
  const lagen = ganzes.instanceMatrix.array as Float32Array;
  let ab = 0;
  for (const { instanceMatrix, count, position } of netze) {
    // Cut to count, because the field may be longer than the instances in use.
    lagen.set((instanceMatrix.array as Float32Array).subarray(0, count * 16), ab);
    for (let k = ab; k < ab + count * 16; k += 16) {
      // Elements 12 and 14 of a column-major matrix are its x and z translation.
      lagen[k + 12] += position.x - netze[0].position.x;
      lagen[k + 14] += position.z - netze[0].position.z;
    }
    ab += count * 16;
  }
  // If a single part lacks colours, the merged row gets none, since the colour field must cover
  // every instance.
  if (netze.every((m) => m.instanceColor)) {
    const farben = verkette(netze.map((m) => m.instanceColor!.array.subarray(0, m.count * 3)));
    ganzes.instanceColor = new InstancedBufferAttribute(farben, 3);
  }
  ganzes.position.copy(netze[0].position);
  return ganzes;
}

/** Was die Teile belegten, gehört den nächsten. */
function loese(mesh: Mesh): void {
  mesh.removeFromParent();
  if (mesh instanceof InstancedMesh) {
    // The geometry is left alone here: the merged row goes on using the one from the first part.
    mesh.dispose();
    gibFeldZurueck(mesh.instanceMatrix.array);
    if (mesh.instanceColor) gibFeldZurueck(mesh.instanceColor.array);
    return;
  }
  const { geometry } = mesh;
  geometry.dispose();
  for (const { array } of [...Object.values(geometry.attributes), geometry.index!]) gibFeldZurueck(array);
}

/** Gibt, was aus der Ferne gröber wird. */
export function* fasseGleisZusammen(gruppe: Group): Generator<void, Mesh[]> {
  const lang: Mesh[] = [];
  const ersetze = (netze: readonly Mesh[], ganzes: Mesh) => {
    // The parts may be released only now, when the merged mesh holds its own copy. After that
    // their fields can be handed to someone else.
    netze.forEach(loese);
    gruppe.add(ganzes);
  };
  const netzeMit = (stoff: Material) =>
    gruppe.children.filter((ding): ding is Mesh => ding instanceof Mesh && ding.material === stoff);
  for (const stoff of [schotterMaterial, dammMaterial, schienenMaterial, bahnsteigMaterial]) {
    const netze = netzeMit(stoff);
    if (netze.length === 0) continue;
    const ganzes = yield* vereineZuege(netze);
    ersetze(netze, ganzes);
    lang.push(ganzes);
    yield;
  }
  for (const stoff of [schwellenMaterial, stossMaterial]) {
    const netze = netzeMit(stoff) as InstancedMesh[];
    if (netze.length === 0) continue;
    const ganzes = vereineReihen(netze);
    ersetze(netze, ganzes);
    // Rows are marked for close range and left out of the returned list, which holds meshes with a
    // coarse index part.
    ganzes.userData.nurNah = true;
    yield;
  }
  return lang;
}

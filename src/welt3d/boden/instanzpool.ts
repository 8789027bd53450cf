// Viele gleiche Dinge in wenigen Aufrufen: je Feld der Welt ein Netz, damit nur gezeichnet wird, was im Blick liegt.
import {
  type BufferGeometry,
  DynamicDrawUsage,
  type Group,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  Mesh,
  type ShaderMaterial,
  Sphere,
  Vector3,
} from "three";
import { wirfSchatten } from "../licht/schattenkarte";

/**
 * A run of instances inside one pool. The pool lowers `von` when an earlier run is released and
 * recognises a run by object identity, so holders must keep this very object and not a copy.
 */
export interface Platz {
  feld: Instanzpool;
  von: number;
  zahl: number;
}

const MINDESTENS = 256;
/** Nach der ersten Kachel eines Felds kommen meist noch einige. */
const PLATZ_FUER_KACHELN = 6;
/** Ein Vielfaches der Kacheln, die Dinge tragen. */
const FELD_M = 1600;

/** Schreibt ein Ding: vier Zahlen Lage und Größe, vier Zahlen Maß. Größe 0 ist unsichtbar. */
export type Schreiber = (k: number, lage: Float32Array, mass: Float32Array, ziel: number) => void;

class Instanzpool {
  readonly mesh: Mesh<InstancedBufferGeometry, ShaderMaterial>;
  schatten: Mesh | undefined;
  private lage: InstancedBufferAttribute;
  private mass: InstancedBufferAttribute;
  /** lückenlos hintereinander: auch leere Plätze kosteten Dreiecke */
  private readonly plaetze: Platz[] = [];
  /**
   * Lowest and highest instance so far. Releasing never narrows them, so the bounding sphere may
   * be too large but still covers what remains.
   */
  private unten = Infinity;
  private oben = -Infinity;
  belegt = 0;

  constructor(
    private readonly grundform: BufferGeometry,
    stoff: ShaderMaterial,
    x: number,
    z: number,
    platz: number,
  ) {
    this.lage = new InstancedBufferAttribute(new Float32Array(platz * 4), 4);
    this.mass = new InstancedBufferAttribute(new Float32Array(platz * 4), 4);
    this.mesh = new Mesh(this.baueForm(), stoff);
    this.mesh.position.set(x, 0, z);
    this.mesh.updateMatrix();
    // The matrix is computed once, so the mesh must stay at its corner; stored positions are
    // relative to it.
    this.mesh.matrixAutoUpdate = false;
  }

  private baueForm(): InstancedBufferGeometry {
    const form = new InstancedBufferGeometry();
    // The base form must be indexed. Each pool clones index and attributes, because disposing its
    // geometry on growth would otherwise also release buffers that other pools draw with.
    form.setIndex(this.grundform.index!.clone());
    for (const [name, werte] of Object.entries(this.grundform.attributes)) form.setAttribute(name, werte.clone());
    for (const [name, spur] of [
      ["iLage", this.lage],
      ["iMass", this.mass],
    ] as const) {
      spur.setUsage(DynamicDrawUsage);
      form.setAttribute(name, spur);
    }
    form.instanceCount = this.belegt;
    form.boundingSphere = new Sphere(new Vector3(FELD_M / 2, 0, FELD_M / 2), FELD_M);
    return form;
  }

  private wachse(mindestens: number): void {
    let platz = this.lage.count;
    // Doubles until the run fits: from 256, a need of 700 gives 1024. The starting capacity must
    // be above zero, or the loop would never end.
    while (platz < mindestens) platz *= 2;
    const vergroessere = (alt: InstancedBufferAttribute) => {
      const neu = new InstancedBufferAttribute(new Float32Array(platz * 4), 4);
      (neu.array as Float32Array).set(alt.array as Float32Array);
      return neu;
    };
    this.lage = vergroessere(this.lage);
    this.mass = vergroessere(this.mass);
    this.mesh.geometry.dispose();
    this.mesh.geometry = this.baueForm();
    // The shadow mesh shares this geometry and would otherwise keep drawing the disposed one.
    if (this.schatten) this.schatten.geometry = this.mesh.geometry;
  }

  setze(zahl: number, schreibe: Schreiber): Platz {
    const von = this.belegt;
    if (von + zahl > this.lage.count) this.wachse(von + zahl);
    // Fetched only after a possible growth, which replaces both arrays.
    const lage = this.lage.array as Float32Array;
    const mass = this.mass.array as Float32Array;
    const { x, z } = this.mesh.position;
    for (let k = 0; k < zahl; k++) {
      const ziel = (von + k) * 4;
      // The slot may still hold values of released instances, so the writer has to set all eight
      // numbers, with the position in world coordinates.
      schreibe(k, lage, mass, ziel);
      // World to field coordinates: x = 2000 in the field starting at 1600 is stored as 400.
      lage[ziel] -= x;
      lage[ziel + 2] -= z;
      this.unten = Math.min(this.unten, lage[ziel + 1]);
      this.oben = Math.max(this.oben, lage[ziel + 1]);
    }
    this.belegt += zahl;
    this.melde(von, zahl);
    const platz = { feld: this, von, zahl };
    this.plaetze.push(platz);
    return platz;
  }

  private melde(von: number, zahl: number): void {
    for (const spur of zahl > 0 ? [this.lage, this.mass] : []) {
      // Update ranges count array elements, not instances, hence the factor of four.
      spur.addUpdateRange(von * 4, zahl * 4);
      spur.needsUpdate = true;
    }
    const { geometry } = this.mesh;
    geometry.instanceCount = this.belegt;
    const halb = (this.oben - this.unten) / 2;
    geometry.boundingSphere!.center.y = this.unten + halb;
    // 0.71 of the side is just over half the diagonal, 1136 against about 1131. With heights from
    // 10 to 50 the centre lies at 30 and the vertical reach is 20 + 30.
    geometry.boundingSphere!.radius = Math.hypot(FELD_M * 0.71, halb + 30);
  }

  /** Was dahinter liegt, rückt auf. */
  gibFrei(platz: Platz): void {
    const { von, zahl } = platz;
    const stelle = this.plaetze.indexOf(platz);
    // An already released place is no longer listed, so releasing it again has no effect.
    if (stelle < 0) return;
    this.plaetze.splice(stelle, 1);
    // The list keeps buffer order, since runs are only appended or cut out; everything after the
    // gap therefore moves down by the same amount.
    for (let k = stelle; k < this.plaetze.length; k++) this.plaetze[k].von -= zahl;
    // Needs the old `belegt` as its end. With runs of 700, 900 and 5, releasing the first moves
    // elements 2800 to 6420 to the start, and the 905 instances moved are then uploaded.
    for (const { array } of [this.lage, this.mass]) array.copyWithin(von * 4, (von + zahl) * 4, this.belegt * 4);
    this.belegt -= zahl;
    this.melde(von, this.belegt - von);
  }

  entsorge(): void {
    this.mesh.removeFromParent();
    this.schatten?.removeFromParent();
    // The shadow mesh has the same geometry, so one dispose covers both; the materials belong to
    // all fields and stay.
    this.mesh.geometry.dispose();
  }
}

/** Alle Dinge einer Art, nach Feldern der Welt abgelegt. */
export class Instanzfelder {
  private readonly felder = new Map<string, Instanzpool>();

  constructor(
    private readonly gruppe: Group,
    private readonly form: BufferGeometry,
    private readonly stoff: ShaderMaterial,
    private readonly schattenstoff?: ShaderMaterial,
  ) {}

  get zahl(): number {
    let summe = 0;
    for (const { belegt } of this.felder.values()) summe += belegt;
    return summe;
  }

  /** `x`, `z` liegt in der Kachel, der die Dinge gehören. */
  setze(x: number, z: number, zahl: number, schreibe: Schreiber): Platz | null {
    if (zahl === 0) return null;
    // Rounding down also works west and north of the origin: x = -10 belongs to field -1, whose
    // corner is at -1600.
    const i = Math.floor(x / FELD_M);
    const j = Math.floor(z / FELD_M);
    const name = i + "|" + j;
    let feld = this.felder.get(name);
    if (!feld) {
      // Room for 10 instances is 256, for 100 it is 600, so the next tiles rarely force a copy
      // into larger buffers.
      feld = new Instanzpool(
        this.form,
        this.stoff,
        i * FELD_M,
        j * FELD_M,
        Math.max(MINDESTENS, zahl * PLATZ_FUER_KACHELN),
      );
      this.gruppe.add(feld.mesh);
      if (this.schattenstoff) feld.schatten = wirfSchatten(feld.mesh, this.schattenstoff);
      this.felder.set(name, feld);
    }
    return feld.setze(zahl, schreibe);
  }

  gibFrei(platz: Platz | null): void {
    platz?.feld.gibFrei(platz);
  }

  /** Leere Felder gehen erst, wenn niemand mehr einzieht: beim Verfeinern wechseln nur die Kacheln. */
  raeumeAuf(): void {
    for (const [name, feld] of this.felder) {
      if (feld.belegt > 0) continue;
      feld.entsorge();
      this.felder.delete(name);
    }
  }
}

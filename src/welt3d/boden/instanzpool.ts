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

export interface Platz {
  feld: Instanzpool;
  von: number;
  zahl: number;
}

const ANFANGS = 1024;
/** Ein Vielfaches der Kacheln, die Dinge tragen. */
const FELD_M = 1600;

/** Schreibt ein Ding: vier Zahlen Lage und Größe, vier Zahlen Maß. Größe 0 ist unsichtbar. */
export type Schreiber = (k: number, lage: Float32Array, mass: Float32Array, ziel: number) => void;

class Instanzpool {
  readonly mesh: Mesh<InstancedBufferGeometry, ShaderMaterial>;
  schatten: Mesh | undefined;
  private lage = new InstancedBufferAttribute(new Float32Array(ANFANGS * 4), 4);
  private mass = new InstancedBufferAttribute(new Float32Array(ANFANGS * 4), 4);
  private frei: { von: number; zahl: number }[] = [];
  private unten = Infinity;
  private oben = -Infinity;
  benutzt = 0;
  belegt = 0;

  constructor(
    private readonly grundform: BufferGeometry,
    stoff: ShaderMaterial,
    x: number,
    z: number,
  ) {
    this.mesh = new Mesh(this.baueForm(), stoff);
    this.mesh.position.set(x, 0, z);
    this.mesh.updateMatrix();
    this.mesh.matrixAutoUpdate = false;
  }

  private baueForm(): InstancedBufferGeometry {
    const form = new InstancedBufferGeometry();
    form.setIndex(this.grundform.index!.clone());
    for (const [name, werte] of Object.entries(this.grundform.attributes)) form.setAttribute(name, werte.clone());
    for (const [name, spur] of [
      ["iLage", this.lage],
      ["iMass", this.mass],
    ] as const) {
      spur.setUsage(DynamicDrawUsage);
      form.setAttribute(name, spur);
    }
    form.instanceCount = this.benutzt;
    form.boundingSphere = new Sphere(new Vector3(FELD_M / 2, 0, FELD_M / 2), FELD_M);
    return form;
  }

  private wachse(mindestens: number): void {
    let platz = this.lage.count;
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
    if (this.schatten) this.schatten.geometry = this.mesh.geometry;
  }

  private nimmPlatz(zahl: number): number {
    const k = this.frei.findIndex((luecke) => luecke.zahl >= zahl);
    if (k >= 0) {
      const luecke = this.frei[k];
      const { von } = luecke;
      luecke.von += zahl;
      luecke.zahl -= zahl;
      if (luecke.zahl === 0) this.frei.splice(k, 1);
      return von;
    }
    const von = this.benutzt;
    if (von + zahl > this.lage.count) this.wachse(von + zahl);
    this.benutzt += zahl;
    return von;
  }

  setze(zahl: number, schreibe: Schreiber): Platz {
    const von = this.nimmPlatz(zahl);
    const lage = this.lage.array as Float32Array;
    const mass = this.mass.array as Float32Array;
    const { x, z } = this.mesh.position;
    for (let k = 0; k < zahl; k++) {
      const ziel = (von + k) * 4;
      schreibe(k, lage, mass, ziel);
      lage[ziel] -= x;
      lage[ziel + 2] -= z;
      this.unten = Math.min(this.unten, lage[ziel + 1]);
      this.oben = Math.max(this.oben, lage[ziel + 1]);
    }
    this.belegt += zahl;
    this.melde(von, zahl);
    return { feld: this, von, zahl };
  }

  private melde(von: number, zahl: number): void {
    for (const spur of [this.lage, this.mass]) {
      spur.addUpdateRange(von * 4, zahl * 4);
      spur.needsUpdate = true;
    }
    const { geometry } = this.mesh;
    geometry.instanceCount = this.benutzt;
    const halb = (this.oben - this.unten) / 2;
    geometry.boundingSphere!.center.y = this.unten + halb;
    geometry.boundingSphere!.radius = Math.hypot(FELD_M * 0.71, halb + 30);
  }

  gibFrei({ von, zahl }: Platz): void {
    (this.lage.array as Float32Array).fill(0, von * 4, (von + zahl) * 4);
    this.belegt -= zahl;
    this.frei.push({ von, zahl });
    this.frei.sort((a, b) => a.von - b.von);
    const ganz: typeof this.frei = [];
    for (const luecke of this.frei) {
      const davor = ganz[ganz.length - 1];
      if (davor && davor.von + davor.zahl === luecke.von) davor.zahl += luecke.zahl;
      else ganz.push(luecke);
    }
    const letzte = ganz[ganz.length - 1];
    if (letzte.von + letzte.zahl === this.benutzt) {
      this.benutzt = letzte.von;
      ganz.pop();
    }
    this.frei = ganz;
    this.melde(von, zahl);
  }

  entsorge(): void {
    this.mesh.removeFromParent();
    this.schatten?.removeFromParent();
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
    const i = Math.floor(x / FELD_M);
    const j = Math.floor(z / FELD_M);
    const name = i + "|" + j;
    let feld = this.felder.get(name);
    if (!feld) {
      feld = new Instanzpool(this.form, this.stoff, i * FELD_M, j * FELD_M);
      this.gruppe.add(feld.mesh);
      if (this.schattenstoff) feld.schatten = wirfSchatten(feld.mesh, this.schattenstoff);
      this.felder.set(name, feld);
    }
    return feld.setze(zahl, schreibe);
  }

  gibFrei(platz: Platz | null): void {
    if (!platz) return;
    platz.feld.gibFrei(platz);
    if (platz.feld.belegt > 0) return;
    for (const [name, feld] of this.felder) {
      if (feld !== platz.feld) continue;
      feld.entsorge();
      this.felder.delete(name);
    }
  }
}

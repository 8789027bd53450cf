// Viele gleiche Vierecke in einem Zeichenaufruf. Wer geht, hinterlässt eine Lücke der Größe null; nichts rückt nach.
import {
  BufferAttribute,
  DynamicDrawUsage,
  InstancedBufferAttribute,
  InstancedBufferGeometry,
  type Material,
  Mesh,
  type Object3D,
} from "three";

export interface Spur {
  name: string;
  n: number;
}

/** Eine Spalte einer Liste: der erste Wert steht an der Stelle `ab`, jede Instanz `je` Werte weiter. */
export interface Spalte {
  werte: ArrayLike<number>;
  ab: number;
  je: number;
}

/** Woher jede Spur ihre Werte nimmt; eine fehlende bekommt ihren leeren Wert. */
export type Spurwerte = Record<string, Spalte | undefined>;

const KLEINSTER_POOL = 256;
const HOECHSTENS_BEREICHE = 16;
const GROESSENSPUREN = ["iGroesse", "iMass"];

function baueViereck(): InstancedBufferGeometry {
  const geo = new InstancedBufferGeometry();
  geo.setAttribute("position", new BufferAttribute(new Float32Array([0, 0, 0, 1, 0, 0, 1, 1, 0, 0, 1, 0]), 3));
  geo.setAttribute("uv", new BufferAttribute(new Float32Array([0, 0, 1, 0, 1, 1, 0, 1]), 2));
  geo.setIndex([0, 1, 2, 0, 2, 3]);
  return geo;
}

/** Fasst sortierte Plätze zu wenigen Bereichen [von, bis] zusammen, lieber zu weit als zu viele. */
export function fasseZusammen(plaetze: ArrayLike<number>): [number, number][] {
  for (let luecke = 64; ; luecke *= 2) {
    const bereiche: [number, number][] = [];
    for (let k = 0; k < plaetze.length && bereiche.length <= HOECHSTENS_BEREICHE; k++) {
      const letzter = bereiche[bereiche.length - 1];
      if (letzter && plaetze[k] - letzter[1] <= luecke) letzter[1] = plaetze[k];
      else bereiche.push([plaetze[k], plaetze[k]]);
    }
    if (bereiche.length <= HOECHSTENS_BEREICHE) return bereiche;
  }
}

export class Instanzpool {
  cap = 0;
  /** Gezeichnet werden die Plätze 0 bis hoch - 1. */
  hoch = 0;
  belegt = 0;
  readonly daten: Record<string, Float32Array> = {};
  mesh: Mesh<InstancedBufferGeometry> | null = null;
  private istFrei = new Uint8Array(0);
  /** Davor ist kein Platz frei. */
  private ersterFreier = 0;
  private geaendert: number[] = [];
  private alles = false;

  constructor(
    readonly spuren: readonly Spur[],
    readonly stoff: Material,
    private readonly gruppe: Object3D,
    private readonly leer: Record<string, number> = {},
    private readonly reihe = 0,
  ) {}

  wachse(noetig: number): void {
    this.cap = Math.max(KLEINSTER_POOL, 2 * this.cap, noetig);
    const geo = baueViereck();
    for (const { name, n } of this.spuren) {
      const werte = new Float32Array(this.cap * n);
      if (this.daten[name]) werte.set(this.daten[name]);
      this.daten[name] = werte;
      geo.setAttribute(name, new InstancedBufferAttribute(werte, n).setUsage(DynamicDrawUsage));
    }
    const istFrei = new Uint8Array(this.cap);
    istFrei.set(this.istFrei);
    this.istFrei = istFrei;
    // Das Netz bleibt dasselbe, damit angemeldet bleibt, wer Schatten wirft.
    if (this.mesh) {
      this.mesh.geometry.dispose();
      this.mesh.geometry = geo;
    } else {
      this.mesh = new Mesh(geo, this.stoff);
      this.mesh.frustumCulled = this.mesh.matrixAutoUpdate = false;
      this.mesh.renderOrder = this.reihe;
      this.mesh.userData.schattenStoff = this.stoff.userData.schattenStoff;
      this.gruppe.add(this.mesh);
    }
    this.alles = true;
    this.geaendert = [];
    this.zeige();
  }

  private zeige(): void {
    if (!this.mesh) return;
    this.mesh.geometry.instanceCount = this.hoch;
    this.mesh.visible = this.hoch > 0;
  }

  /** Lücken füllen sich von unten. */
  private nimmPlaetze(n: number): number[] {
    const { istFrei, hoch } = this;
    const plaetze: number[] = [];
    let platz = this.ersterFreier;
    for (; plaetze.length < n && platz < hoch; platz++) {
      if (!istFrei[platz]) continue;
      istFrei[platz] = 0;
      plaetze.push(platz);
    }
    this.ersterFreier = platz;
    const noetig = hoch + n - plaetze.length;
    if (noetig > this.cap) this.wachse(noetig);
    this.istFrei.fill(0, hoch, noetig);
    while (this.hoch < noetig) plaetze.push(this.hoch++);
    return plaetze;
  }

  setze(werte: Spurwerte, n: number): number[] {
    const plaetze = this.nimmPlaetze(n);
    for (const { name, n: breite } of this.spuren) {
      const ziel = this.daten[name];
      const quelle = werte[name];
      const leer = this.leer[name] ?? 0;
      for (let i = 0; i < n; i++) {
        const nach = plaetze[i] * breite;
        for (let k = 0; k < breite; k++) {
          ziel[nach + k] = quelle ? quelle.werte[quelle.ab + i * quelle.je + k] : leer;
        }
      }
    }
    if (!this.alles) for (const platz of plaetze) this.geaendert.push(platz);
    this.belegt += n;
    this.zeige();
    return plaetze;
  }

  frei_(plaetze: Iterable<number>): void {
    const { name, n } = this.spuren.find((spur) => GROESSENSPUREN.includes(spur.name))!;
    const groessen = this.daten[name];
    for (const platz of plaetze) {
      if (platz >= this.hoch || this.istFrei[platz]) continue;
      for (let k = 0; k < n; k++) groessen[platz * n + k] = 0;
      this.istFrei[platz] = 1;
      this.ersterFreier = Math.min(this.ersterFreier, platz);
      this.belegt--;
      if (!this.alles) this.geaendert.push(platz);
    }
    while (this.hoch > 0 && this.istFrei[this.hoch - 1]) this.hoch--;
    this.zeige();
  }

  get offen(): boolean {
    return this.mesh !== null && (this.alles || this.geaendert.length > 0);
  }

  /** Meldet die geänderten Bereiche zum Hochladen an und sagt, wie viele es über alle Spuren sind. */
  hochladen(): number {
    if (!this.offen) return 0;
    const bereiche = this.alles
      ? [[0, Math.max(0, this.hoch - 1)]]
      : fasseZusammen(Int32Array.from(this.geaendert).sort());
    for (const { name, n } of this.spuren) {
      const spur = this.mesh!.geometry.getAttribute(name) as BufferAttribute;
      for (const [von, bis] of bereiche) spur.addUpdateRange(von * n, (bis - von + 1) * n);
      spur.needsUpdate = true;
    }
    this.alles = false;
    this.geaendert.length = 0;
    return bereiche.length * this.spuren.length;
  }

  get anzahl(): number {
    return this.belegt;
  }
}

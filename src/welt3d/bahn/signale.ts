// Formsignale: Der Flügel liegt bei Halt waagrecht und steht bei Fahrt schräg nach oben; nachts leuchtet die Laterne.
import { BufferAttribute, DynamicDrawUsage, InstancedBufferAttribute, InstancedBufferGeometry, Mesh } from "three";
import { roteSignale } from "../spielpost";
import { weltModell3d } from "../weltstand";
import { type Signalort, sammleSignale } from "./signalorte";
import { FLUEGEL_M, STRICHART, signalstoff, strichform } from "./strichstoff";

type Strich = readonly [
  ax: number,
  ay: number,
  bx: number,
  by: number,
  dick: number,
  farbe: readonly [number, number, number],
  art?: number,
];

const EISEN = [0.27, 0.28, 0.27] as const;
const ROT = [0.76, 0.2, 0.14] as const;
const WEISS = [0.94, 0.92, 0.86] as const;
const STEIN = [0.52, 0.5, 0.46] as const;
const SCHWARZ = [0.12, 0.12, 0.12] as const;

const MAST_M = 8;
const HOLM_M = 0.17;
const FACH_M = 0.68;

/** Auch ein Punkt braucht eine Richtung. */
const punkt = (x: number, y: number, dick: number, farbe: Strich[5], art: number): Strich => [
  x - 0.005,
  y,
  x + 0.005,
  y,
  dick,
  farbe,
  art,
];

function maleSignal(): Strich[] {
  const striche: Strich[] = [[0, -0.9, 0, 0.3, 0.62, STEIN]];
  for (let y = 0.3; y + FACH_M < MAST_M; y += FACH_M) {
    const nach = Math.round((y - 0.3) / FACH_M) % 2 === 0 ? 1 : -1;
    striche.push([-nach * HOLM_M, y, nach * HOLM_M, y + FACH_M, 0.045, EISEN]);
  }
  for (const x of [-HOLM_M, HOLM_M]) striche.push([x, 0.2, x, MAST_M, 0.085, EISEN]);
  const laterneY = FLUEGEL_M - 1.15;
  const { fluegel, lampe, schein } = STRICHART;
  striche.push(
    [-HOLM_M - 0.06, MAST_M, HOLM_M + 0.06, MAST_M, 0.09, EISEN],
    [0, MAST_M, 0, MAST_M + 0.4, 0.09, EISEN],
    [-HOLM_M, laterneY - 0.3, -0.62, laterneY - 0.3, 0.07, EISEN],
    [-0.5, laterneY - 0.28, -0.5, laterneY + 0.3, 0.42, SCHWARZ],
    punkt(-0.5, laterneY, 0.27, ROT, lampe),
    [-0.42, 0, 1.62, 0, 0.36, ROT, fluegel],
    [0.55, 0, 1.3, 0, 0.12, WEISS, fluegel],
    punkt(1.74, 0, 0.62, ROT, fluegel),
    punkt(1.74, 0, 0.34, WEISS, fluegel),
    punkt(0, 0, 0.2, SCHWARZ, fluegel),
    punkt(-0.5, laterneY, 1.7, ROT, schein),
  );
  return striche;
}

/** Alle Striche eines Signals als ein Netz; gezeichnet in dieser Reihenfolge. */
function baueForm(): InstancedBufferGeometry {
  const ecken = strichform();
  const striche = maleSignal();
  const form = new InstancedBufferGeometry();
  const je = (name: string, breite: number, werte: (strich: Strich) => readonly number[]) => {
    const feld = striche.flatMap((strich) => Array.from({ length: 4 }, () => werte(strich)).flat());
    form.setAttribute(name, new BufferAttribute(Float32Array.from(feld), breite));
  };
  const ecke = [...ecken.getAttribute("position").array];
  je("strecke", 4, ([ax, ay, bx, by]) => [ax, ay, bx, by]);
  je("farbe", 3, (strich) => strich[5]);
  je("art", 2, (strich) => [strich[4], strich[6] ?? STRICHART.fest]);
  form.setAttribute("position", new BufferAttribute(Float32Array.from(striche.flatMap(() => ecke)), 3));
  form.setIndex(striche.flatMap((_, k) => [...ecken.index!.array].map((i) => i + 4 * k)));
  ecken.dispose();
  return form;
}

const WEIT_M = 2500;
/** So weit fährt der Zug, bis die Signale neu gesammelt werden. */
const ERNEUERE_M = 400;

export class Signale {
  readonly mesh = new Mesh(baueForm(), signalstoff);
  private orte: Signalort[] = [];
  private stand = new InstancedBufferAttribute(new Float32Array(0), 3);
  private gegend: unknown;
  private stuecke = 0;
  private x = Number.NaN;
  private z = 0;
  private gezeigt: unknown;

  constructor() {
    this.mesh.frustumCulled = false;
    this.mesh.visible = false;
  }

  /** Folgt dem Zug und dem, was das Spiel über die Signale meldet. */
  plane(x: number, z: number, gegend: unknown): void {
    // Netzstücke melden sich nach und nach.
    const stuecke = weltModell3d.netzIn(x - WEIT_M, z - WEIT_M, x + WEIT_M, z + WEIT_M).length;
    const weit = !(Math.hypot(x - this.x, z - this.z) < ERNEUERE_M);
    if (weit || gegend !== this.gegend || stuecke !== this.stuecke) {
      this.gegend = gegend;
      this.stuecke = stuecke;
      this.x = x;
      this.z = z;
      this.stelle(sammleSignale(x, z, WEIT_M));
    } else if (this.gezeigt !== roteSignale) this.schwenke();
  }

  private haelt = ({ ort, zeigtHalt }: Signalort): boolean => roteSignale?.has(ort) ?? zeigtHalt;

  private stelle(orte: Signalort[]): void {
    this.orte = orte;
    this.gezeigt = roteSignale;
    const { mesh } = this;
    mesh.visible = orte.length > 0;
    if (!mesh.visible) return;
    mesh.position.set(orte[0].x, orte[0].y, orte[0].z).round();
    const { x, y, z } = mesh.position;
    const lagen = orte.flatMap((ort) => [ort.x - x, ort.y - y, ort.z - z]);
    const staende = orte.flatMap((ort) => (this.haelt(ort) ? [0, 0, 0] : [1, 1, 0]));
    this.stand = new InstancedBufferAttribute(Float32Array.from(staende), 3).setUsage(DynamicDrawUsage);
    // Eine neue Form, weil die Karte Felder fester Länge behält.
    const form = new InstancedBufferGeometry();
    form.setIndex(mesh.geometry.index);
    for (const name of ["position", "strecke", "farbe", "art"])
      form.setAttribute(name, mesh.geometry.getAttribute(name));
    form.setAttribute("ort", new InstancedBufferAttribute(Float32Array.from(lagen), 3));
    form.setAttribute("stand", this.stand);
    form.instanceCount = orte.length;
    mesh.geometry.dispose();
    mesh.geometry = form;
  }

  private schwenke(): void {
    this.gezeigt = roteSignale;
    const feld = this.stand.array as Float32Array;
    for (const [k, ort] of this.orte.entries()) {
      const soll = this.haelt(ort) ? 0 : 1;
      if (feld[3 * k + 1] === soll) continue;
      feld[3 * k] = feld[3 * k + 1];
      feld[3 * k + 1] = soll;
      feld[3 * k + 2] = performance.now() / 1000;
      this.stand.needsUpdate = true;
    }
  }
}

// Setzt ein Bauwerk aus Flächen und behauenen Steinen zusammen, alles in ein Netz.
import { BufferAttribute, BufferGeometry, Vector3 } from "three";

/** quer zum Gleis, hoch über dem Planum, und vor die Stirn hinaus */
export type Ort = readonly [quer: number, hoch: number, vor: number];
type Ecken<T> = readonly [T, T, T, T];
/** Vier Punkte quer zum Gleis, reihum */
type Ansicht = Ecken<readonly [quer: number, hoch: number]>;
/** Eine Kante längs des Gleises: wo sie quer liegt und wie hoch an ihrem nahen und fernen Ende */
type Kante = readonly [quer: number, nah: number, fern: number];

/** Steht senkrecht zwischen l und r; rechts darf es anders hoch sein. */
export const zwischen = (l: number, r: number, unten: number, oben: number, untenR = unten, obenR = oben): Ansicht => [
  [l, unten],
  [r, untenR],
  [r, obenR],
  [l, oben],
];

const senkrecht = new Vector3();
const hilf = new Vector3();

export class Steinmetz {
  private readonly lage: number[] = [];
  private readonly normale: number[] = [];
  private readonly uv: number[] = [];
  /** Meter im Verband, und 1 bis 2 für einen einzelnen Werkstein mit seinem Ton */
  private readonly stein: number[] = [];

  /** `stelle` bringt einen Ort des Portals in die Welt, ab dem Anker des Netzes. */
  constructor(private readonly stelle: (ort: Ort, ziel: Vector3) => Vector3) {}

  /** Vier Ecken reihum; `aussen` zeigt, wohin die Fläche sieht. Ohne `ton` ist sie Mauerwerk. */
  private flaeche(ecken: Ecken<Ort>, aussen: Ort, ton = -1): void {
    const welt = ecken.map((ort) => this.stelle(ort, new Vector3()));
    senkrecht.subVectors(welt[2], welt[0]).cross(hilf.subVectors(welt[3], welt[1])).normalize();
    const hinaus = this.stelle(aussen, new Vector3()).sub(this.stelle([0, 0, 0], hilf));
    const richtig = senkrecht.dot(hinaus) >= 0;
    if (!richtig) senkrecht.negate();
    const laengs = Math.abs(aussen[0]) > 0.5 ? 2 : 0;
    const flach = Math.abs(aussen[1]) > 0.5;
    for (const k of richtig ? [0, 1, 2, 0, 2, 3] : [0, 2, 1, 0, 3, 2]) {
      const ort = ecken[k];
      this.lage.push(welt[k].x, welt[k].y, welt[k].z);
      this.normale.push(senkrecht.x, senkrecht.y, senkrecht.z);
      this.uv.push(Number(k === 1 || k === 2), Number(k > 1));
      this.stein.push(ort[laengs], ort[flach ? 2 : 1], ton < 0 ? 0 : 1 + ton);
    }
  }

  /** Mauer quer zum Gleis, `vor` der Stirn. */
  wand([a, b, c, d]: Ansicht, vor: number): void {
    this.flaeche(
      [
        [...a, vor],
        [...b, vor],
        [...c, vor],
        [...d, vor],
      ],
      [0, 0, 1],
    );
  }

  /** Fläche längs des Gleises zwischen zwei Kanten. */
  streifen([nah, fern]: readonly [number, number], u: Kante, o: Kante, aussen: Ort, ton?: number): void {
    this.flaeche(
      [
        [u[0], u[1], nah],
        [u[0], u[2], fern],
        [o[0], o[2], fern],
        [o[0], o[1], nah],
      ],
      aussen,
      ton,
    );
  }

  /** Ein Stein: seine Ansicht ragt von `hinten` bis `vorn` aus der Wand. */
  werkstein(ansicht: Ansicht, hinten: number, vorn: number, ton: number): void {
    const bei = (k: number, vor: number): Ort => [...ansicht[k % 4], vor];
    this.flaeche([bei(0, vorn), bei(1, vorn), bei(2, vorn), bei(3, vorn)], [0, 0, 1], ton);
    const mitte = [0, 1].map((achse) => ansicht.reduce((summe, ort) => summe + ort[achse] / 4, 0));
    for (let k = 0; k < 4; k++) {
      const [p, q] = [ansicht[k], ansicht[(k + 1) % 4]];
      const nach = [0, 1].map((achse) => (p[achse] + q[achse]) / 2 - mitte[achse]);
      const weit = Math.hypot(nach[0], nach[1]) || 1;
      const seite = [bei(k, hinten), bei(k + 1, hinten), bei(k + 1, vorn), bei(k, vorn)] as const;
      this.flaeche(seite, [nach[0] / weit, nach[1] / weit, 0], ton);
    }
  }

  /** Ein Balken aus Steinen von etwa `steinM`. */
  band([l, r]: readonly [number, number], unten: number, oben: number, hinten: number, vorn: number, steinM: number) {
    const zahl = Math.max(1, Math.round((r - l) / steinM));
    const fuge = (n: number) => l + ((r - l) * n) / zahl;
    for (let k = 0; k < zahl; k++) {
      this.werkstein(zwischen(fuge(k), fuge(k + 1), unten, oben), hinten, vorn, tonVon(k, unten));
    }
  }

  baue(): BufferGeometry {
    const form = new BufferGeometry();
    const setze = (name: string, werte: number[], breite: number) =>
      form.setAttribute(name, new BufferAttribute(new Float32Array(werte), breite));
    setze("position", this.lage, 3);
    setze("normal", this.normale, 3);
    setze("uv", this.uv, 2);
    setze("stein", this.stein, 3);
    return form;
  }
}

/** 0 bis 0,9: Kein Stein gleicht seinem Nachbarn. */
export const tonVon = (k: number, reihe: number): number => (Math.abs(Math.sin(12.9 * k + 7.3 * reihe)) * 43.7) % 0.9;

// Setzt ein Bauwerk aus Flächen und behauenen Steinen zusammen, alles in ein Netz.
import { type BufferGeometry, Vector3 } from "three";
import { Mauerflaechen } from "../gleis/mauerflaechen.ts";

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

/** Die Kanten einer Ansicht, wie `zwischen` sie reiht */
export const FUGE = { unten: 0, rechts: 1, oben: 2, links: 3 } as const;
/** Zwischen den Steinen eines Stapels */
export const LAGERFUGEN = [FUGE.unten, FUGE.oben] as const;

/** Kein einzelner Stein, sondern Mauerwerk im Verband */
export const OHNE_TON = -1;

/** So hoch über dem Planum entscheidet sich, ob ein Flügel fällt: über jeder Grube, unter jeder Kuppe. */
const ANSATZ_M = 6;

const senkrecht = new Vector3();
const hilf = new Vector3();

export class Steinmetz {
  /** `stein`: Meter im Verband, 1 bis 2 für einen einzelnen Werkstein mit seinem Ton, und der Schnittwert */
  private readonly flaechen = new Mauerflaechen({ stein: 4 });
  /**
   * Was aus dem wird, was jetzt entsteht, wenn sich der Berg öffnet: Die Stirn endet am Schnitt, wo ihr Querschnitt sie
   * schließt; ein Flügel fällt ganz oder gar nicht, damit nicht sein Fuß liegen bleibt.
   */
  imSchnitt: "stirn" | "querschnitt" | "faellt" = "faellt";

  /** `stelle` bringt einen Ort des Portals in die Welt, ab dem Anker des Netzes. */
  constructor(private readonly stelle: (ort: Ort, ziel: Vector3) => Vector3) {}

  /** So viele Meter zählt ein Ort hinter dem Schnitt; negativ: so weit liegt ein Flügel hier unter seinem Ansatz. */
  private schnittwert([, hoch]: Ort): number {
    if (this.imSchnitt === "faellt") return Math.min(0, hoch - ANSATZ_M);
    return this.imSchnitt === "stirn" ? 0.5 : 1;
  }

  /** Vier Ecken reihum; `aussen` zeigt, wohin die Fläche sieht. */
  private flaeche(ecken: Ecken<Ort>, aussen: Ort, ton = OHNE_TON): void {
    const welt = ecken.map((ort) => this.stelle(ort, new Vector3()));
    senkrecht.subVectors(welt[2], welt[0]).cross(hilf.subVectors(welt[3], welt[1])).normalize();
    const hinaus = this.stelle(aussen, new Vector3()).sub(this.stelle([0, 0, 0], hilf));
    const richtig = senkrecht.dot(hinaus) >= 0;
    if (!richtig) senkrecht.negate();
    const laengs = Math.abs(aussen[0]) > 0.5 ? 2 : 0;
    const flach = Math.abs(aussen[1]) > 0.5;
    const bild = (k: number) => {
      const { x, y, z } = welt[k];
      const stein = [ecken[k][laengs], ecken[k][flach ? 2 : 1], ton < 0 ? 0 : 1 + ton, this.schnittwert(ecken[k])];
      return [x, y, z, senkrecht.x, senkrecht.y, senkrecht.z, Number(k === 1 || k === 2), Number(k > 1), ...stein];
    };
    const [a, b, c, d] = [0, 1, 2, 3].map(bild);
    if (richtig) this.flaechen.viereck(a, b, c, d);
    else this.flaechen.viereck(a, d, c, b);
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

  /**
   * Ein Stein: seine Ansicht ragt von `hinten` bis `vorn` aus der Wand. `fugen` nennt die Kanten der Ansicht, an denen
   * gleich der nächste Stein liegt: Zwei Flächen an einem Ort flimmerten, und die obere trüge Schnee.
   */
  werkstein(ansicht: Ansicht, hinten: number, vorn: number, ton: number, fugen: readonly number[] = []): void {
    const bei = (k: number, vor: number): Ort => [...ansicht[k % 4], vor];
    this.flaeche([bei(0, vorn), bei(1, vorn), bei(2, vorn), bei(3, vorn)], [0, 0, 1], ton);
    const mitte = [0, 1].map((achse) => ansicht.reduce((summe, ort) => summe + ort[achse] / 4, 0));
    for (let k = 0; k < 4; k++) {
      if (fugen.includes(k)) continue;
      const [p, q] = [ansicht[k], ansicht[(k + 1) % 4]];
      const nach = [0, 1].map((achse) => (p[achse] + q[achse]) / 2 - mitte[achse]);
      const weit = Math.hypot(nach[0], nach[1]) || 1;
      const seite = [bei(k, hinten), bei(k + 1, hinten), bei(k + 1, vorn), bei(k, vorn)] as const;
      this.flaeche(seite, [nach[0] / weit, nach[1] / weit, 0], ton);
    }
  }

  /** Ein Balken aus Steinen von etwa `steinM`; `fugen` wie beim einzelnen Stein. */
  band(
    [l, r]: readonly [number, number],
    unten: number,
    oben: number,
    hinten: number,
    vorn: number,
    steinM: number,
    fugen: readonly number[] = [],
  ): void {
    const zahl = Math.max(1, Math.round((r - l) / steinM));
    const fuge = (n: number) => l + ((r - l) * n) / zahl;
    for (let k = 0; k < zahl; k++) {
      const nachbarn = [...(k > 0 ? [FUGE.links] : []), ...(k < zahl - 1 ? [FUGE.rechts] : [])];
      const ansicht = zwischen(fuge(k), fuge(k + 1), unten, oben);
      this.werkstein(ansicht, hinten, vorn, tonVon(k, unten), [...nachbarn, ...fugen]);
    }
  }

  baue(): BufferGeometry {
    return this.flaechen.baue();
  }
}

/** 0 bis 0,9: Kein Stein gleicht seinem Nachbarn. */
export const tonVon = (k: number, reihe: number): number => (Math.abs(Math.sin(12.9 * k + 7.3 * reihe)) * 43.7) % 0.9;

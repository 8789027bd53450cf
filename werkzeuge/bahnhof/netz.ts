// Sammelt ebene Flächen zu einem Netz: jede Ecke trägt Lage, Normale und das Feld der Farbtafel.

export type Punkt3 = readonly [x: number, y: number, z: number];

const GOLDENER_SCHNITT = 0.618034;

export class Flaechennetz {
  readonly lage: number[] = [];
  readonly normale: number[] = [];
  readonly feld: number[] = [];
  /** Alle Scheiben eines Fensters ziehen dasselbe Los: Es entscheidet, ob dort nachts Licht brennt. Sonst 0. */
  readonly los: number[] = [];
  readonly index: number[] = [];
  private fenster = 0;
  private jetzigesLos = 0;

  einFenster(baue: () => void): void {
    this.jetzigesLos = 0.01 + 0.99 * ((++this.fenster * GOLDENER_SCHNITT) % 1);
    baue();
    this.jetzigesLos = 0;
  }

  /** Ein ebenes, nach außen gesehen links herum laufendes Vieleck ohne einspringende Ecken vom ersten Punkt aus. */
  flaeche(feld: number, ...punkte: readonly Punkt3[]): void {
    let n: [number, number, number] = [0, 0, 0];
    for (const [i, a] of punkte.entries()) {
      const b = punkte[(i + 1) % punkte.length];
      n = [
        n[0] + (a[1] - b[1]) * (a[2] + b[2]),
        n[1] + (a[2] - b[2]) * (a[0] + b[0]),
        n[2] + (a[0] - b[0]) * (a[1] + b[1]),
      ];
    }
    const l = Math.hypot(...n);
    if (l < 1e-6) return;
    const erste = this.feld.length;
    for (const punkt of punkte) {
      this.lage.push(...punkt);
      this.normale.push(n[0] / l, n[1] / l, n[2] / l);
      this.feld.push(feld);
      this.los.push(this.jetzigesLos);
    }
    for (let k = 2; k < punkte.length; k++) this.index.push(erste, erste + k - 1, erste + k);
  }

  /** Quader ohne Boden. */
  quader(feld: number, x0: number, x1: number, y0: number, y1: number, z0: number, z1: number, unten = false): void {
    this.flaeche(feld, [x0, y0, z1], [x1, y0, z1], [x1, y1, z1], [x0, y1, z1]);
    this.flaeche(feld, [x1, y0, z0], [x0, y0, z0], [x0, y1, z0], [x1, y1, z0]);
    this.flaeche(feld, [x1, y0, z1], [x1, y0, z0], [x1, y1, z0], [x1, y1, z1]);
    this.flaeche(feld, [x0, y0, z0], [x0, y0, z1], [x0, y1, z1], [x0, y1, z0]);
    this.flaeche(feld, [x0, y1, z1], [x1, y1, z1], [x1, y1, z0], [x0, y1, z0]);
    if (unten) this.flaeche(feld, [x0, y0, z0], [x1, y0, z0], [x1, y0, z1], [x0, y0, z1]);
  }
}

/** Eine Wand von außen gesehen: `u` läuft nach rechts, `v` nach oben, `aus` zum Betrachter. */
export class Wandflaeche {
  constructor(
    private readonly netz: Flaechennetz,
    private readonly x: number,
    private readonly z: number,
    private readonly rx: number,
    private readonly rz: number,
  ) {}

  ort(u: number, v: number, aus: number): Punkt3 {
    return [this.x + this.rx * u - this.rz * aus, v, this.z + this.rz * u + this.rx * aus];
  }

  vieleck(feld: number, aus: number, ...punkte: readonly (readonly [u: number, v: number])[]): void {
    this.netz.flaeche(feld, ...punkte.map(([u, v]) => this.ort(u, v, aus)));
  }

  rechteck(feld: number, u0: number, u1: number, v0: number, v1: number, aus: number): void {
    this.vieleck(feld, aus, [u0, v0], [u1, v0], [u1, v1], [u0, v1]);
  }

  /** Leiste vor der Wand: Vorderseite, oben, unten und die Enden. */
  leiste(feld: number, u0: number, u1: number, v0: number, v1: number, aus: number): void {
    this.rechteck(feld, u0, u1, v0, v1, aus);
    const f = (...punkte: readonly (readonly [number, number, number])[]) =>
      this.netz.flaeche(feld, ...punkte.map((p) => this.ort(...p)));
    f([u0, v1, aus], [u1, v1, aus], [u1, v1, 0], [u0, v1, 0]);
    f([u0, v0, 0], [u1, v0, 0], [u1, v0, aus], [u0, v0, aus]);
    f([u1, v0, aus], [u1, v0, 0], [u1, v1, 0], [u1, v1, aus]);
    f([u0, v0, 0], [u0, v0, aus], [u0, v1, aus], [u0, v1, 0]);
  }

  /** Öffnung mit Bogen: oben rund um die halbe Breite oder flach um `stich`. */
  bogen(feld: number, u0: number, u1: number, v0: number, v1: number, aus: number, stich: number, teile = 6): void {
    const m = (u0 + u1) / 2;
    const halb = (u1 - u0) / 2;
    const punkte: [number, number][] = [
      [u0, v0],
      [u1, v0],
    ];
    for (let k = 0; k <= teile; k++) {
      const w = (Math.PI * k) / teile;
      punkte.push([m + halb * Math.cos(w), v1 - stich + stich * Math.sin(w)]);
    }
    this.vieleck(feld, aus, ...punkte);
  }
}

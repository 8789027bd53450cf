// Regelmäßiges Höhengitter in der Ebene der Kacheln, kubisch gelesen.

export class Gitter {
  readonly werte: Float32Array;

  /**
   * A werte array passed in is kept as it is, not copied, so writes through one grid show in the
   * other. Values lie row by row: index j * breite + i, with x running fastest.
   */
  constructor(
    readonly x0: number,
    readonly z0: number,
    readonly schritt: number,
    readonly breite: number,
    readonly hoehe: number,
    werte?: Float32Array,
  ) {
    this.werte = werte ?? new Float32Array(breite * hoehe);
  }

  /** Ein zweites Gitter gleicher Lage. */
  neben(werte?: Float32Array): Gitter {
    return new Gitter(this.x0, this.z0, this.schritt, this.breite, this.hoehe, werte);
  }

  /**
   * Nearest grid point, not the cell containing the place: with x0 = 0 and schritt = 800, x = 1300
   * gives i = 2. Places outside land on the edge.
   */
  zelle(x: number, z: number): number {
    const i = Math.min(this.breite - 1, Math.max(0, Math.round((x - this.x0) / this.schritt)));
    const j = Math.min(this.hoehe - 1, Math.max(0, Math.round((z - this.z0) / this.schritt)));
    return j * this.breite + i;
  }

  zellenX = (zelle: number) => this.x0 + (zelle % this.breite) * this.schritt;
  zellenZ = (zelle: number) => this.z0 + Math.floor(zelle / this.breite) * this.schritt;

  linear(x: number, z: number): number {
    // The 1.001 keeps the floor at breite - 2 or less, so w[o + 1] still belongs to the same row:
    // with breite = 5, fx ends at 3.999.
    const fx = Math.min(this.breite - 1.001, Math.max(0, (x - this.x0) / this.schritt));
    const fz = Math.min(this.hoehe - 1.001, Math.max(0, (z - this.z0) / this.schritt));
    const u = fx - Math.floor(fx);
    const v = fz - Math.floor(fz);
    const { werte: w, breite } = this;
    const o = Math.floor(fz) * breite + Math.floor(fx);
    return (w[o] * (1 - u) + w[o + 1] * u) * (1 - v) + (w[o + breite] * (1 - u) + w[o + breite + 1] * u) * v;
  }

  /** Mittelt jeden Wert mit seinen Nachbarn, so oft wie verlangt; der Rand bleibt. */
  weich(runden: number): Gitter {
    const { breite } = this;
    const a = this.werte.slice();
    const b = this.werte.slice();
    for (let runde = 0; runde < runden; runde++) {
      // Each pass reads one array and writes the other, so no average feeds on a value already
      // overwritten in the same pass.
      for (let i = 1; i < a.length - 1; i++) b[i] = (a[i - 1] + 2 * a[i] + a[i + 1]) / 4;
      for (let i = breite; i < a.length - breite; i++) a[i] = (b[i - breite] + 2 * b[i] + b[i + breite]) / 4;
    }
    return this.neben(a);
  }

  lies(x: number, z: number): number {
    // The cubic needs one point before and two after: with breite = 5, fx stays in 1 to 2.999, so
    // i - 1 to i + 2 are 0 to 4. An axis therefore needs at least four points.
    const fx = Math.min(this.breite - 2.001, Math.max(1, (x - this.x0) / this.schritt));
    const fz = Math.min(this.hoehe - 2.001, Math.max(1, (z - this.z0) / this.schritt));
    const i = Math.floor(fx);
    const j = Math.floor(fz);
    const u = fx - i;
    const v = fz - j;
    // Catmull-Rom weights, summing to 1. At u = 0 they are 0, 1, 0, 0, so grid points return their
    // own value; at u = 0.5 the outer ones are -0.0625, so results can overshoot the neighbours.
    const a0 = ((-u + 2) * u - 1) * u * 0.5;
    const a1 = ((3 * u - 5) * u * u + 2) * 0.5;
    const a2 = ((-3 * u + 4) * u + 1) * u * 0.5;
    const a3 = (u - 1) * u * u * 0.5;
    const w = this.werte;
    let o = (j - 1) * this.breite + i;
    const r0 = w[o - 1] * a0 + w[o] * a1 + w[o + 1] * a2 + w[o + 2] * a3;
    o += this.breite;
    const r1 = w[o - 1] * a0 + w[o] * a1 + w[o + 1] * a2 + w[o + 2] * a3;
    o += this.breite;
    const r2 = w[o - 1] * a0 + w[o] * a1 + w[o + 1] * a2 + w[o + 2] * a3;
    o += this.breite;
    const r3 = w[o - 1] * a0 + w[o] * a1 + w[o + 1] * a2 + w[o + 2] * a3;
    return (
      r0 * ((-v + 2) * v - 1) * v * 0.5 +
      r1 * ((3 * v - 5) * v * v + 2) * 0.5 +
      r2 * ((-3 * v + 4) * v + 1) * v * 0.5 +
      r3 * (v - 1) * v * v * 0.5
    );
  }
}

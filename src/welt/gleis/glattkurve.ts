// Offene zentripetale Catmull-Rom-Kurve durch Punkte der Ebene, nach Bogenlänge abgefragt.
// Jeder Faden rechnet sie gleich: davon hängt ab, dass alle dasselbe Gleis sehen.

const KLEIN = 1e-4;

export class Glattkurve {
  readonly laenge: number;
  private readonly summen: Float64Array;
  /** Antwort der letzten Frage */
  px = 0;
  pz = 0;
  /** Wer die Kurve abläuft, fragt viele Male nach demselben Stück: seine Formel bleibt liegen. */
  private stueck = -1;
  private readonly formelX = new Float64Array(4);
  private readonly formelZ = new Float64Array(4);
  /** Teil der Bogenlänge, in dem die letzte Antwort lag */
  private teil = 0;

  constructor(
    private readonly x: Float64Array,
    private readonly z: Float64Array,
  ) {
    const teile = Math.max(200, 10 * x.length);
    this.summen = new Float64Array(teile + 1);
    this.beiWert(0);
    let { px, pz } = this;
    for (let i = 1; i <= teile; i++) {
      this.beiWert(i / teile);
      this.summen[i] = this.summen[i - 1] + Math.hypot(this.px - px, this.pz - pz);
      px = this.px;
      pz = this.pz;
    }
    this.laenge = this.summen[teile];
  }

  /** Punkt beim Kurvenwert t (0 bis 1, gleichmäßig über die Stücke). */
  private beiWert(t: number): void {
    const letzter = this.x.length - 1;
    if (letzter < 1) {
      this.px = this.x[0];
      this.pz = this.z[0];
      return;
    }
    const stelle = t * letzter;
    const i = Math.min(letzter - 1, Math.max(0, Math.floor(stelle)));
    if (i !== this.stueck) this.nimmStueck(i, letzter);
    const u = stelle - i;
    const { formelX, formelZ } = this;
    this.px = ((formelX[3] * u + formelX[2]) * u + formelX[1]) * u + formelX[0];
    this.pz = ((formelZ[3] * u + formelZ[2]) * u + formelZ[1]) * u + formelZ[0];
  }

  private nimmStueck(i: number, letzter: number): void {
    const { x, z } = this;
    this.stueck = i;
    const x1 = x[i];
    const z1 = z[i];
    const x2 = x[i + 1];
    const z2 = z[i + 1];
    // Außen fehlende Nachbarn sind am Ende gespiegelt.
    const x0 = i > 0 ? x[i - 1] : 2 * x1 - x2;
    const z0 = i > 0 ? z[i - 1] : 2 * z1 - z2;
    const x3 = i + 2 <= letzter ? x[i + 2] : 2 * x2 - x1;
    const z3 = i + 2 <= letzter ? z[i + 2] : 2 * z2 - z1;
    let mitte = Math.sqrt(Math.hypot(x2 - x1, z2 - z1));
    if (mitte < KLEIN) mitte = 1;
    let davor = Math.sqrt(Math.hypot(x1 - x0, z1 - z0));
    if (davor < KLEIN) davor = mitte;
    let danach = Math.sqrt(Math.hypot(x3 - x2, z3 - z2));
    if (danach < KLEIN) danach = mitte;
    verbinde(x0, x1, x2, x3, davor, mitte, danach, this.formelX);
    verbinde(z0, z1, z2, z3, davor, mitte, danach, this.formelZ);
  }

  /** Punkt beim Anteil der Bogenlänge; die Antwort steht in `px` und `pz`. */
  beiAnteil(anteil: number): void {
    const { summen } = this;
    const teile = summen.length - 1;
    const ziel = Math.min(1, Math.max(0, anteil)) * this.laenge;
    // Die nächste Frage liegt meist gleich hinter der vorigen.
    let links = summen[this.teil] <= ziel ? this.teil : 0;
    while (links < teile - 1 && summen[links + 1] <= ziel) links++;
    this.teil = links;
    const stueck = summen[links + 1] - summen[links];
    this.beiWert((links + (stueck > 0 ? (ziel - summen[links]) / stueck : 0)) / teile);
  }
}

/** Die vier Beiwerte des Stücks zwischen p1 und p2, der niedrigste zuerst. */
function verbinde(
  p0: number,
  p1: number,
  p2: number,
  p3: number,
  davor: number,
  mitte: number,
  danach: number,
  formel: Float64Array,
): void {
  const t1 = ((p1 - p0) / davor - (p2 - p0) / (davor + mitte) + (p2 - p1) / mitte) * mitte;
  const t2 = ((p2 - p1) / mitte - (p3 - p1) / (mitte + danach) + (p3 - p2) / danach) * mitte;
  formel[0] = p1;
  formel[1] = t1;
  formel[2] = -3 * p1 + 3 * p2 - 2 * t1 - t2;
  formel[3] = 2 * p1 - 2 * p2 + t1 + t2;
}

// Wie städtisch ein Punkt ist und wie weit es zum nächsten Ortskern ist.
import type { Gegend, Ort3d } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { KLASSE_UNBEKANNT, LANDKLASSE } from "../land/landklassen.ts";
import { Zellenspeicher } from "../zellenspeicher.ts";

export const KERNZELLE_M = 600;
const KERN_UMKREIS = 3;
/** So weit um einen Punkt müssen die Landklassen bekannt sein, damit sein Kernabstand überall derselbe ist. */
export const KERNE_REICHEN_M = (KERN_UMKREIS + 1) * KERNZELLE_M + 50;
const KERN_AB_PUNKTEN = 30;
export const STADT_REICHT_M = 4500;
const STADTZELLE_M = 50;
const ABSTANDSZELLE_M = 25;
const ORTSZELLE_M = 1000;

/** Kleinere Orte bauen noch wie Dörfer. */
const STADT_AB_EINWOHNERN = 14_000;

/**
 * Population decides first: 10,000 people reach 100 * 6 = 600 m, and from 562,500 on the cap of
 * 4500 m holds. With a population of 0 the class alone decides.
 */
export const stadtReicht = ([, , klasse, einwohner]: Ort3d): number =>
  einwohner > 0 ? Math.min(STADT_REICHT_M, Math.sqrt(einwohner) * 6) : klasse === 0 ? 2500 : 900;

const gradReicht = (ort: Ort3d): number => (ort[2] <= 1 ? stadtReicht(ort) : 0);

/** So weit stehen Häuser, wie man sie nur in der Stadt baut. */
const stadtBautBis = ([, , , einwohner]: Ort3d): number =>
  einwohner < STADT_AB_EINWOHNERN ? 0 : Math.min(STADT_REICHT_M, Math.cbrt(einwohner) * 75);

export class Ortsmass {
  /**
   * null is a stored answer meaning no core here; undefined means the cell has not been settled
   * yet, so the two must not be merged.
   */
  private readonly kerne = new Zellenspeicher<Punkt | null>(5000);
  private readonly umkreise = new Zellenspeicher<Punkt[]>(2000);
  private readonly staedte = new Zellenspeicher<Ort3d[]>(2000);
  private readonly bauendeStaedte = new Zellenspeicher<Ort3d[]>(2000);
  private version = -1;

  constructor(private readonly gegend: Gegend | null) {}

  /** Die Mitte der Häuser einer Zelle; undefined, solange ihre Landklassen fehlen. */
  kernIn(ci: number, cj: number): Punkt | null | undefined {
    const { gegend } = this;
    const bekannt = this.kerne.hole(ci, cj);
    if (!gegend || bekannt !== undefined) return bekannt ?? null;
    const [x0, z0] = [ci * KERNZELLE_M, cj * KERNZELLE_M];
    let [zahl, sx, sz] = [0, 0, 0];
    for (let x = x0; x < x0 + KERNZELLE_M; x += 50) {
      for (let z = z0; z < z0 + KERNZELLE_M; z += 50) {
        if (gegend.klasse(x, z) !== LANDKLASSE.ort) continue;
        zahl++;
        sx += x;
        sz += z;
      }
    }
    // Asked after the loop, because klasse() may have missing blocks computed. The four corners
    // lie 30 m outside the outermost samples at 0 and 550 m. If one is still unknown, nothing is
    // stored and the next call counts again.
    const fehlt = (dx: number, dz: number) => gegend.klasseRoh(x0 + dx, z0 + dz) === KLASSE_UNBEKANNT;
    if (fehlt(-30, -30) || fehlt(580, -30) || fehlt(-30, 580) || fehlt(580, 580)) return undefined;
    return this.kerne.merke(ci, cj, zahl >= KERN_AB_PUNKTEN ? [sx / zahl, sz / zahl] : null);
  }

  ortskerne(x = 0, z = 0): Punkt[] {
    const ci = Math.floor(x / KERNZELLE_M);
    const cj = Math.floor(z / KERNZELLE_M);
    const bekannt = this.umkreise.hole(ci, cj);
    if (bekannt) return bekannt;
    const kerne: Punkt[] = [];
    let vollstaendig = true;
    for (let i = ci - KERN_UMKREIS; i <= ci + KERN_UMKREIS; i++) {
      for (let j = cj - KERN_UMKREIS; j <= cj + KERN_UMKREIS; j++) {
        const kern = this.kernIn(i, j);
        if (kern) kerne.push(kern);
        else if (kern === undefined) vollstaendig = false;
      }
    }
    // The incomplete list is stored all the same, so repeated questions stay cheap; this flag is
    // what lets vergissVorlaeufiges throw it out later.
    if (!vollstaendig) this.vorlaeufig = true;
    return this.umkreise.merke(ci, cj, kerne);
  }

  private vorlaeufig = false;

  /** Was ohne alle Landklassen gerechnet wurde, gilt nur, bis neue kommen. */
  vergissVorlaeufiges(): void {
    // Complete lists go too, since the flag does not say which one was incomplete. Cores already
    // settled stay in kerne.
    if (this.vorlaeufig) this.umkreise.leere();
    this.vorlaeufig = false;
  }

  kernAbstand(x: number, z: number): number {
    // Snapping to the cell centre gives all points of a 25 m cell one distance: x = 130 lies in
    // cell 5 and counts as 137.5.
    const mx = (Math.floor(x / ABSTANDSZELLE_M) + 0.5) * ABSTANDSZELLE_M;
    const mz = (Math.floor(z / ABSTANDSZELLE_M) + 0.5) * ABSTANDSZELLE_M;
    let quadrat = Infinity;
    for (const kern of this.ortskerne(mx, mz)) quadrat = Math.min(quadrat, (kern[0] - mx) ** 2 + (kern[1] - mz) ** 2);
    return Math.sqrt(quadrat);
  }

  /** Die Orte, deren Reichweite diese Zelle streifen kann. */
  private orteUm(
    speicher: Zellenspeicher<Ort3d[]>,
    reichweite: (ort: Ort3d) => number,
    { orte, stand }: Gegend,
    x: number,
    z: number,
  ): Ort3d[] {
    // One version number covers both lists, so both must be emptied together; clearing just the
    // one asked for would leave the other stale.
    if (this.version !== stand.version) {
      this.staedte.leere();
      this.bauendeStaedte.leere();
    }
    this.version = stand.version;
    const i = Math.floor(x / ORTSZELLE_M);
    const j = Math.floor(z / ORTSZELLE_M);
    const bekannt = speicher.hole(i, j);
    if (bekannt) return bekannt;
    const reicht = (ort: Ort3d) => {
      const weit = reichweite(ort);
      // Measured from the cell centre. No point of the cell is more than about 707 m from it, so
      // the extra 1000 m lets through every place that matters and some that don't; callers
      // measure again from their own point.
      const weg = Math.hypot(ort[0] - (i + 0.5) * ORTSZELLE_M, ort[1] - (j + 0.5) * ORTSZELLE_M);
      return weit > 0 && weg < weit + ORTSZELLE_M;
    };
    return speicher.merke(i, j, orte.filter(reicht));
  }

  stadtGrad(x: number, z: number): number {
    if (!this.gegend) return 0;
    const mx = (Math.floor(x / STADTZELLE_M) + 0.5) * STADTZELLE_M;
    const mz = (Math.floor(z / STADTZELLE_M) + 0.5) * STADTZELLE_M;
    let grad = 0;
    for (const ort of this.orteUm(this.staedte, gradReicht, this.gegend, mx, mz)) {
      const weg = Math.sqrt((ort[0] - mx) ** 2 + (ort[1] - mz) ** 2);
      // A class 0 place starts at 1.4 and is cut to 1, so with a reach of 3500 m the inner 1000 m
      // are fully urban; a class 1 place never passes 0.8. Beyond the reach the term is negative
      // and loses against 0.
      grad = Math.max(grad, (1 - weg / stadtReicht(ort)) * (ort[2] === 0 ? 1.4 : 0.8));
    }
    return Math.min(1, grad);
  }

  /** Einwohner der größten Stadt, die bis hierher baut; 0 in Dorf und Kleinstadt. */
  stadtgroesse(x: number, z: number): number {
    if (!this.gegend) return 0;
    let groesste = 0;
    for (const ort of this.orteUm(this.bauendeStaedte, stadtBautBis, this.gegend, x, z)) {
      // The exact point counts here, without snapping. 27,000 people build out to 30 * 75 = 2250
      // m.
      if (ort[3] > groesste && Math.hypot(ort[0] - x, ort[1] - z) < stadtBautBis(ort)) groesste = ort[3];
    }
    return groesste;
  }
}

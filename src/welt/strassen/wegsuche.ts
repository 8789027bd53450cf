// Der billigste Weg über das Gelände: gern eben und durch Orte, ungern durch Wald und Wasser und über die Bahn.
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { LANDKLASSE } from "../land/landklassen.ts";

const MASCHE_M = 40;
/**
 * Room for detours beyond both ends of the route.
 */
const RAND_M = 600;
/**
 * Ends 16,000 m apart on both axes need 431 × 431 = 185,761 points, so such a search is refused
 * before it starts.
 */
const HOECHSTENS_PUNKTE = 160_000;
const HOECHSTENS_ENTNAHMEN = 400_000;
const UFER_FREI_M = 10;
const TOLERANZ_M = 30;
/**
 * Costs are counted in metres of level, ordinary ground: entering the track strip is worth a
 * detour of 400 m.
 */
const GLEIS_KOSTET = 400;
const BAHNHOF_KOSTET = 6000;

/**
 * The four straight neighbours come first and the four diagonal ones after them. The search
 * derives the step length from this order, and both arrays must match.
 */
const NACHBAR_X = [1, -1, 0, 0, 1, 1, -1, -1];
const NACHBAR_Z = [0, 0, 1, -1, 1, -1, 1, -1];

/**
 * Classes not listed count as 1. No factor may be 0, since Gelaende takes 0 to mean that a point
 * is still unknown.
 */
const BODEN_KOSTET: Readonly<Record<number, number>> = {
  [LANDKLASSE.wasser]: 12,
  [LANDKLASSE.ort]: 0.85,
  [LANDKLASSE.werk]: 0.85,
  [LANDKLASSE.wald]: 1.25,
};

/** Bei gleichem Rang entscheidet die Lage in der Halde; davon hängt ab, welcher von zwei gleich teuren Wegen gilt. */
class Punkthalde {
  /**
   * Both arrays describe the same heap and must change in step: the point at k has the rank at k.
   */
  private readonly punkte: number[] = [];
  private readonly raenge: number[] = [];

  get leer(): boolean {
    return this.punkte.length === 0;
  }

  /**
   * Larger parents move down until the gap fits. Laying rank 1 into [2, 5] moves the 2 to the end
   * and gives [1, 5, 2].
   */
  lege(punkt: number, rang: number): void {
    const { punkte, raenge } = this;
    let k = punkte.length;
    for (let oben = (k - 1) >> 1; k > 0 && raenge[oben] > rang; k = oben, oben = (k - 1) >> 1) {
      punkte[k] = punkte[oben];
      raenge[k] = raenge[oben];
    }
    punkte[k] = punkt;
    raenge[k] = rang;
  }

  /**
   * The caller must check leer first. The last entry fills the gap at the top and sinks until no
   * child ranks lower.
   */
  nimm(): number {
    const { punkte, raenge } = this;
    const erster = punkte[0];
    const punkt = punkte.pop()!;
    const rang = raenge.pop()!;
    if (punkte.length === 0) return erster;
    let k = 0;
    for (let kind = 1; kind < punkte.length; k = kind, kind = 2 * k + 1) {
      // Takes the smaller child; on a tie the left one stays chosen.
      if (kind + 1 < punkte.length && raenge[kind + 1] < raenge[kind]) kind++;
      if (raenge[kind] >= rang) break;
      punkte[k] = punkte[kind];
      raenge[k] = raenge[kind];
    }
    punkte[k] = punkt;
    raenge[k] = rang;
    return erster;
  }
}

/** Ein Rechteck um beide Enden des Weges. */
interface Suchgitter {
  links: number;
  oben: number;
  spalten: number;
  zeilen: number;
}

/**
 * From (0, 0) to (1000, 0) the grid starts at (-600, -600) and has 56 columns and 31 rows.
 */
function gitterUm(x0: number, z0: number, x1: number, z1: number): Suchgitter {
  return {
    links: Math.min(x0, x1) - RAND_M,
    oben: Math.min(z0, z1) - RAND_M,
    spalten: Math.ceil((Math.abs(x1 - x0) + 2 * RAND_M) / MASCHE_M) + 1,
    zeilen: Math.ceil((Math.abs(z1 - z0) + 2 * RAND_M) / MASCHE_M) + 1,
  };
}

/**
 * Points are numbered row by row. With 56 columns, 57 is column 1 in row 1, one mesh right of and
 * one below the origin.
 */
const lageVon = ({ links, oben, spalten }: Suchgitter, k: number): Punkt => [
  links + (k % spalten) * MASCHE_M,
  oben + Math.floor(k / spalten) * MASCHE_M,
];

/**
 * Rounds to the nearest grid point, so an end can shift by up to half a mesh on each axis.
 */
const punktBei = ({ links, oben, spalten }: Suchgitter, x: number, z: number): number =>
  Math.round((z - oben) / MASCHE_M) * spalten + Math.round((x - links) / MASCHE_M);

interface Wegfragen {
  G: Pick<Gegend, "hoehe" | "klasse">;
  nahGleis: (x: number, z: number) => boolean;
  nahFluss: (x: number, z: number, freiM: number) => boolean;
  /**
   * Only the sign matters: a step between points of opposite sign costs extra, while 0 on either
   * side costs nothing.
   */
  bahnhofSeite: (x: number, z: number) => number;
}

/** Die Suche berührt nur einen Streifen des Gitters: Das Gelände wird erst gefragt, wenn sie hinkommt. */
class Gelaende {
  private readonly hoehe: Float64Array;
  /** 0, solange der Punkt unbekannt ist */
  private readonly faktor: Float64Array;
  private readonly amGleis: Uint8Array;
  private readonly seite: Int8Array;

  constructor(
    private readonly gitter: Suchgitter,
    private readonly fragen: Wegfragen,
  ) {
    const zahl = gitter.spalten * gitter.zeilen;
    this.hoehe = new Float64Array(zahl);
    this.faktor = new Float64Array(zahl);
    this.amGleis = new Uint8Array(zahl);
    this.seite = new Int8Array(zahl);
  }

  erkunde(k: number): void {
    if (this.faktor[k] !== 0) return;
    const { G, nahGleis, nahFluss, bahnhofSeite } = this.fragen;
    const [x, z] = lageVon(this.gitter, k);
    this.hoehe[k] = G.hoehe(x, z);
    // Ground close to a river counts as water, whatever its land class says.
    this.faktor[k] = BODEN_KOSTET[nahFluss(x, z, UFER_FREI_M) ? LANDKLASSE.wasser : G.klasse(x, z)] ?? 1;
    this.amGleis[k] = nahGleis(x, z) ? 1 : 0;
    this.seite[k] = bahnhofSeite(x, z);
  }

  /**
   * Both points must have been explored, or height and factor would still read 0. The ground
   * factor is that of the point entered, so a step back can cost a different amount.
   */
  schrittKostet(von: number, nach: number, laenge: number): number {
    const { hoehe, faktor, amGleis, seite } = this;
    const neigung = Math.abs(hoehe[nach] - hoehe[von]) / laenge;
    // Slopes up to 4 % are free. At 10 % the factor is 1 + 30 × 0.06 = 2.8, and at 20 % it is 1 +
    // 4.8 + 8 = 13.8.
    const steil = 1 + 30 * Math.max(0, neigung - 0.04) + 400 * Math.max(0, neigung - 0.18);
    // Charged on entering the strip only; moving along it or leaving it adds nothing.
    const quert = amGleis[nach] > amGleis[von] ? GLEIS_KOSTET : 0;
    return laenge * steil * faktor[nach] + quert + (seite[von] * seite[nach] < 0 ? BAHNHOF_KOSTET : 0);
  }
}

/** Je Punkt der, über den man ihn am billigsten erreicht; -1, wo die Suche nicht hinkam. */
function findeVorgaenger(gitter: Suchgitter, gelaende: Gelaende, start: number, ziel: number): Int32Array {
  const { spalten, zeilen } = gitter;
  const [zielSpalte, zielZeile] = [ziel % spalten, Math.floor(ziel / spalten)];
  const kosten = new Float64Array(spalten * zeilen).fill(Infinity);
  const vorgaenger = new Int32Array(spalten * zeilen).fill(-1);
  const fertig = new Uint8Array(spalten * zeilen);
  const halde = new Punkthalde();
  // The first steps read the height of the start, which is not explored as anyone's neighbour
  // beforehand.
  gelaende.erkunde(start);
  kosten[start] = 0;
  halde.lege(start, 0);
  for (let entnahmen = 0; !halde.leer && entnahmen < HOECHSTENS_ENTNAHMEN; entnahmen++) {
    const k = halde.nimm();
    // A point is laid again whenever a cheaper way to it turns up, and the older entries stay in
    // the heap. They are dropped here, though they count towards the limit.
    if (fertig[k]) continue;
    fertig[k] = 1;
    if (k === ziel) break;
    for (let n = 0; n < 8; n++) {
      const spalte = (k % spalten) + NACHBAR_X[n];
      const zeile = Math.floor(k / spalten) + NACHBAR_Z[n];
      const nachbar = zeile * spalten + spalte;
      // The column has to be checked by itself: column -1 would otherwise yield a valid index at
      // the end of the row above.
      if (spalte < 0 || zeile < 0 || spalte >= spalten || zeile >= zeilen || fertig[nachbar]) continue;
      gelaende.erkunde(nachbar);
      const summe = kosten[k] + gelaende.schrittKostet(k, nachbar, n < 4 ? MASCHE_M : MASCHE_M * Math.SQRT2);
      if (summe >= kosten[nachbar]) continue;
      kosten[nachbar] = summe;
      vorgaenger[nachbar] = k;
      // The rank adds an estimate of the remaining way, which draws the search towards the goal.
      // Ten columns away this is 0.9 × 40 × 10 = 360. The estimate does not enter the costs
      // themselves.
      halde.lege(nachbar, summe + 0.9 * MASCHE_M * Math.sqrt((spalte - zielSpalte) ** 2 + (zeile - zielZeile) ** 2));
    }
  }
  return vorgaenger;
}

export function sucheWeg(
  { G }: Pick<Wegfragen, "G">,
  x0: number,
  z0: number,
  x1: number,
  z1: number,
  nahGleis: Wegfragen["nahGleis"],
  nahFluss: Wegfragen["nahFluss"],
  bahnhofSeite: Wegfragen["bahnhofSeite"],
): Punkt[] | null {
  const gitter = gitterUm(x0, z0, x1, z1);
  if (gitter.spalten * gitter.zeilen > HOECHSTENS_PUNKTE) return null;
  const start = punktBei(gitter, x0, z0);
  const ziel = punktBei(gitter, x1, z1);
  const gelaende = new Gelaende(gitter, { G, nahGleis, nahFluss, bahnhofSeite });
  const vorgaenger = findeVorgaenger(gitter, gelaende, start, ziel);
  // A start that is also the goal has no predecessor, so -1 means failure only when the two
  // differ.
  if (ziel !== start && vorgaenger[ziel] < 0) return null;

  const weg: Punkt[] = [];
  for (let k = ziel; k >= 0; k = vorgaenger[k]) weg.push(lageVon(gitter, k));
  weg.reverse();
  // The grid points at both ends give way to the exact positions asked for.
  weg[0] = [x0, z0];
  weg[weg.length - 1] = [x1, z1];
  return vereinfacheLinie(weg, TOLERANZ_M);
}

/** Behält nur Punkte, ohne die der Zug um mehr als die Toleranz abwiche. */
function vereinfacheLinie(punkte: Punkt[], toleranz: number): Punkt[] {
  if (punkte.length < 3) return punkte;
  const bleibt = new Set([0, punkte.length - 1]);
  const teile = (von: number, bis: number) => {
    const [ax, az] = punkte[von];
    const [dx, dz] = [punkte[bis][0] - ax, punkte[bis][1] - az];
    const laenge = Math.hypot(dx, dz) || 1;
    let weitester = -1;
    let weit = toleranz;
    for (let k = von + 1; k < bis; k++) {
      // Distance from the straight line through both ends. Between (0, 0) and (400, 0) a point at
      // (200, 40) lies 40 m off, more than the tolerance, so it stays and splits the line in two.
      const abstand = Math.abs((punkte[k][0] - ax) * dz - (punkte[k][1] - az) * dx) / laenge;
      if (abstand <= weit) continue;
      weit = abstand;
      weitester = k;
    }
    if (weitester < 0) return;
    bleibt.add(weitester);
    teile(von, weitester);
    teile(weitester, bis);
  };
  teile(0, punkte.length - 1);
  return punkte.filter((_, k) => bleibt.has(k));
}

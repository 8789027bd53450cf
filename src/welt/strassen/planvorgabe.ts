// Was der Straßenplaner von der Bahn wissen muss: für ein Feld des Netzes oder für ein Stück der Strecke.
import type { Punkt } from "../gegend/projektion.ts";
import { aufVorplatz } from "../gleis/vorplatz.ts";
import { GLEISZELLE_M, naechsteStreckenprobe, type Zonenindex } from "../gleis/zonenindex.ts";
import type { Kasten, Vorplatz } from "../welttypen.ts";
import { legeInZelle, zellSchluessel } from "../zellen.ts";
import type { Flussindex } from "./flussindex.ts";
import { imKasten, KANTE_HOECHSTENS_M, knotenAmGleis, ORTE_BIS_GLEIS_M, type Strassenknoten } from "./knoten.ts";
import { gleisKreuzung, type Kreuzungssuche } from "./querung.ts";
import { type Querungsgleis, uebergangsplaetze } from "./uebergangsplatz.ts";

export const PLANER_REICHT_M = ORTE_BIS_GLEIS_M + KANTE_HOECHSTENS_M;
/** Alle Orte, von denen die Kanten eines Feldes abhängen: eine halbe Kante bis zum Ende, eine ganze zu dessen Nachbarn. */
const FELD_REICHT_M = 1.5 * KANTE_HOECHSTENS_M;
const HALTE_REICHWEITE_M = 180;
/**
 * Wide enough as a first check: a sample may lie 210 m from the stop and the point another 70 m
 * from that sample, 280 m in all.
 */
const HALT_SICHT_M = HALTE_REICHWEITE_M + 120;
const GLEISBAND_M = 14;
const SEITE_BIS_M = 70;
const SCHNITT_SCHRITT_M = 20;
const SCHNITT_BIS_M = 60;
const SCHNITT_PROBEN = 30;
/** Näher steht die Straße im Schotter. */
const IM_GLEIS_M = 7;
const SCHIEF_SIN = 0.5;
/** Ein Übergang reicht über einige Proben. */
const UEBERGANG_PROBEN = [0, -3, 3, -6, 6];

export interface Planvorgabe {
  nahGleis(x: number, z: number): boolean;
  /** oder im Empfangsgebäude; fehlt, wo die Gleise ihre Bahnsteige nicht kennen */
  amBahnsteig?: (x: number, z: number) => boolean;
  /**
   * Ownership test with half-open ranges: a point on the edge between two neighbours belongs to
   * one of them, not to both.
   */
  meins(x: number, z: number): boolean;
  kasten: Kasten;
  /** so weit um den Kasten zählen Orte */
  reichtM: number;
  knoten(rand: number): Strassenknoten[];
  /** Seite des Gleises an einem Bahnhof, sonst 0 */
  bahnhofSeite(x: number, z: number): number;
  schnitt: Kreuzungssuche;
  gleisAbstand(x: number, z: number): number;
  gleise: readonly Gleislinie[];
  gleisprobe: Probensuche;
  /** ob eine Straße dieser Richtung hier auf dem Gleis läuft oder es quert, wo kein Übergang liegen kann */
  versperrt?: (punkt: Punkt, dx: number, dz: number) => boolean;
  halte: readonly Punkt[];
}

/**
 * `n` is the index of the last sample, so there are n segments, and sample n has no successor.
 */
export interface Gleislinie {
  x: Float64Array;
  z: Float64Array;
  n: number;
}

export interface Feldnetz {
  gleise: readonly Querungsgleis[];
  halte: readonly Punkt[];
  gleisFerne(x: number, z: number): number;
  /** der Empfangsgebäude */
  vorplaetze: readonly Vorplatz[];
}

/**
 * `linie` is the position in the list of lines searched, `d` the distance to sample `i` itself,
 * not to the track between samples.
 */
interface Gleisprobe {
  linie: number;
  i: number;
  d: number;
}

export type Probensuche = (x: number, z: number, radius: number) => Gleisprobe | null;

/** In den Zellen steht je Probe eine Zahl: Linie mal diesem Wert plus Probe. */
const JE_LINIE = 2 ** 20;

/**
 * Looks through the square of cells that the radius can touch. The bound shrinks with each hit, so
 * the nearest sample remains; one lying exactly at the radius is not found.
 */
function probensuche(linien: readonly Gleislinie[], zellen: Map<number, number[]>): Probensuche {
  return (x, z, radius) => {
    const weit = Math.ceil(radius / GLEISZELLE_M);
    const [ci, cj] = [Math.floor(x / GLEISZELLE_M), Math.floor(z / GLEISZELLE_M)];
    let beste = -1;
    let quadrat = radius * radius;
    for (let i = ci - weit; i <= ci + weit; i++) {
      for (let j = cj - weit; j <= cj + weit; j++) {
        const proben = zellen.get(zellSchluessel(i, j));
        if (!proben) continue;
        for (const probe of proben) {
          const linie = linien[Math.floor(probe / JE_LINIE)];
          const d2 = (linie.x[probe % JE_LINIE] - x) ** 2 + (linie.z[probe % JE_LINIE] - z) ** 2;
          if (d2 >= quadrat) continue;
          quadrat = d2;
          beste = probe;
        }
      }
    }
    return beste < 0 ? null : { linie: Math.floor(beste / JE_LINIE), i: beste % JE_LINIE, d: Math.sqrt(quadrat) };
  };
}

/**
 * Sign of the cross product of track direction and offset. Beside a track heading east, larger z
 * gives 1 and smaller z gives -1; a point on the track gives 1. The last sample borrows the
 * segment before it.
 */
function seiteVon({ x: X, z: Z, n }: Gleislinie, probe: number, x: number, z: number): number {
  const k = Math.min(probe, n - 1);
  return (X[k + 1] - X[k]) * (z - Z[probe]) - (Z[k + 1] - Z[k]) * (x - X[probe]) >= 0 ? 1 : -1;
}

const aufsteigend = (zahlen: Iterable<number>) => [...zahlen].sort((a, b) => a - b);

/** `taugt` sagt je Linie, an welchen Proben ein Übergang liegen kann. */
function kreuzungssuche(
  linien: readonly Gleislinie[],
  suche: Probensuche,
  taugt?: readonly ((probe: number) => boolean)[],
): Kreuzungssuche {
  // Feels along the road every 20 m for a sample within 60 m and gathers the segments up to 30
  // either side of it, so gleisKreuzung has to test only these. The sets merge windows that
  // overlap.
  return (x0, z0, x1, z1) => {
    const laenge = Math.hypot(x1 - x0, z1 - z0);
    const segmente = new Map<number, Set<number>>();
    for (let m = 0; m <= laenge; m += SCHNITT_SCHRITT_M) {
      const t = m / (laenge || 1);
      const probe = suche(x0 + (x1 - x0) * t, z0 + (z1 - z0) * t, SCHNITT_BIS_M);
      if (!probe) continue;
      const menge = segmente.get(probe.linie) ?? new Set();
      segmente.set(probe.linie, menge);
      const bis = Math.min(linien[probe.linie].n - 1, probe.i + SCHNITT_PROBEN);
      for (let k = Math.max(0, probe.i - SCHNITT_PROBEN); k <= bis; k++) menge.add(k);
    }
    // In ascending order the lowest line and segment with a crossing win, which need not be the
    // first track on the way.
    for (const linie of aufsteigend(segmente.keys())) {
      const { x, z } = linien[linie];
      const kreuzung = gleisKreuzung(x0, z0, x1, z1, x, z, aufsteigend(segmente.get(linie)!), taugt?.[linie]);
      if (kreuzung) return kreuzung;
    }
    return null;
  };
}

const einerNaeher = (punkte: readonly Punkt[], x: number, z: number, m: number) =>
  punkte.some((p) => (p[0] - x) ** 2 + (p[1] - z) ** 2 <= m * m);

/**
 * Builds its own cells over all tracks of the net. Samples with `sperre` get a second set, because
 * in a shared search a nearer open track would hide them.
 */
export function vorgabeFuerFeld(
  { G }: Zonenindex,
  { gleise, halte, gleisFerne, vorplaetze }: Feldnetz,
  kasten: Kasten,
  fluesse: Flussindex,
): Planvorgabe {
  const zellen = new Map<number, number[]>();
  const bahnsteigzellen = new Map<number, number[]>();
  for (const [linie, { x, z, n, sperre }] of gleise.entries()) {
    // With samples 2 m apart this keeps one every 6 m, so `d` can come out slightly larger than
    // the true distance to the track.
    for (let k = 0; k <= n; k += 3) {
      const [i, j] = [Math.floor(x[k] / GLEISZELLE_M), Math.floor(z[k] / GLEISZELLE_M)];
      legeInZelle(zellen, i, j, linie * JE_LINIE + k);
      if (sperre[k]) legeInZelle(bahnsteigzellen, i, j, linie * JE_LINIE + k);
    }
  }
  const suche = probensuche(gleise, zellen);
  const sucheBahnsteig = probensuche(gleise, bahnsteigzellen);
  const plaetze = gleise.map((gleis) => uebergangsplaetze(gleis, G, fluesse));
  return {
    kasten,
    reichtM: FELD_REICHT_M,
    halte,
    nahGleis: (x, z) => !!suche(x, z, GLEISBAND_M),
    amBahnsteig: (x, z) => !!sucheBahnsteig(x, z, GLEISBAND_M) || aufVorplatz(vorplaetze, x, z),
    meins: (x, z) => x >= kasten[0] && x < kasten[2] && z >= kasten[1] && z < kasten[3],
    knoten: (rand) => knotenAmGleis(G.orte, halte, gleisFerne, kasten, rand).sort((a, b) => a.id - b.id),
    // The check around the point comes first and can spare the search. After that the sample
    // found, not the point, must lie within 210 m of a stop.
    bahnhofSeite(x, z) {
      const probe = einerNaeher(halte, x, z, HALT_SICHT_M) && suche(x, z, SEITE_BIS_M);
      if (!probe) return 0;
      const linie = gleise[probe.linie];
      const k = Math.min(probe.i, linie.n - 1);
      return einerNaeher(halte, linie.x[k], linie.z[k], HALTE_REICHWEITE_M + 30) ? seiteVon(linie, k, x, z) : 0;
    },
    schnitt: kreuzungssuche(gleise, suche, plaetze),
    gleise,
    gleisprobe: suche,
    versperrt(punkt, dx, dz) {
      const probe = suche(...punkt, GLEISBAND_M);
      if (!probe || gleise[probe.linie].tunnel[probe.i]) return false;
      const { x, z, n } = gleise[probe.linie];
      const k = Math.min(probe.i, n - 1);
      const [tx, tz] = [x[k + 1] - x[k], z[k + 1] - z[k]];
      // Beside a track heading east, direction (2, 1) gives 0.45 and counts as running along it,
      // (1, 1) gives 0.71 and counts as crossing.
      const sin = Math.abs(dx * tz - dz * tx) / (Math.hypot(dx, dz) * Math.hypot(tx, tz) || 1);
      // Running along is barred only within 7 m; crossing is barred in the whole 14 m band unless
      // one of the samples tried suits.
      if (sin < SCHIEF_SIN) return probe.d < IM_GLEIS_M;
      return !UEBERGANG_PROBEN.some((m) => plaetze[probe.linie](probe.i + m));
    },
    // Beyond 200 m this reports Infinity, so it can only be compared with smaller limits.
    gleisAbstand: (x, z) => suche(x, z, 200)?.d ?? Infinity,
  };
}

/** Kasten um jede soundsovielte Probe von a bis vor b. */
export function probenkasten(X: ArrayLike<number>, Z: ArrayLike<number>, a: number, b: number, jede: number): Kasten {
  // An empty range leaves this inverted box, which contains no point. For a = 0, b = 60, jede = 25
  // only samples 0, 25 and 50 count, so the track may bulge a little beyond the box.
  const kasten: Kasten = [Infinity, Infinity, -Infinity, -Infinity];
  for (let k = a; k < Math.min(b, X.length); k += jede) {
    kasten[0] = Math.min(kasten[0], X[k]);
    kasten[1] = Math.min(kasten[1], Z[k]);
    kasten[2] = Math.max(kasten[2], X[k]);
    kasten[3] = Math.max(kasten[3], Z[k]);
  }
  return kasten;
}

/**
 * Gives the closest sample for each stop it keeps: the first hit is refined over 40 samples either
 * way, clamped to the line. Stops more than 300 m from the line drop out.
 */
function halteProben(index: Zonenindex, halte: readonly Punkt[], kasten: Kasten): number[] {
  const { gx, gz, N } = index.L;
  return halte.flatMap(([x, z]) => {
    const { i, d } = naechsteStreckenprobe(index, x, z);
    if (!imKasten(kasten, PLANER_REICHT_M, x, z) || d > HALT_SICHT_M) return [];
    let beste = i;
    for (let k = Math.max(0, i - 40); k <= Math.min(N, i + 40); k++) {
      if (Math.hypot(gx[k] - x, gz[k] - z) < Math.hypot(gx[beste] - x, gz[beste] - z)) beste = k;
    }
    return [beste];
  });
}

export function vorgabeFuerStueck(index: Zonenindex, a: number, b: number, halte: readonly Punkt[]): Planvorgabe {
  const { gx, gz, N, schritt } = index.L;
  const strecke: Gleislinie = { x: gx, z: gz, n: N };
  const kasten = probenkasten(gx, gz, a, b, 25);
  const suche = probensuche([strecke], index.gleisZellen);
  const proben = halteProben(index, halte, kasten);
  const bahnhoefe = proben.map((k): Punkt => [gx[k], gz[k]]);
  const gleisAbstand = (x: number, z: number) => naechsteStreckenprobe(index, x, z).d;
  return {
    kasten,
    reichtM: PLANER_REICHT_M,
    halte,
    gleisAbstand,
    gleise: [strecke],
    gleisprobe: suche,
    nahGleis: (x, z) => !!suche(x, z, GLEISBAND_M),
    meins(x, z) {
      // The nearest sample decides, even where the point lies outside the box.
      const { i } = naechsteStreckenprobe(index, x, z);
      return i >= a && i < b;
    },
    knoten: (rand) => knotenAmGleis(index.G.orte, halte, gleisAbstand, kasten, rand),
    bahnhofSeite(x, z) {
      const probe = einerNaeher(bahnhoefe, x, z, HALT_SICHT_M) && suche(x, z, SEITE_BIS_M);
      // Here the distance to the stop counts along the line, so a stretch that merely bends back
      // past the station is left out.
      const amHalt = probe && proben.some((k) => Math.abs(k - probe.i) * schritt <= HALTE_REICHWEITE_M);
      return amHalt ? seiteVon(strecke, probe.i, x, z) : 0;
    },
    schnitt: kreuzungssuche([strecke], (x, z, radius) => {
      // kreuzungssuche gets no third argument here, so a crossing keeps its place in the grid and
      // makes no detour.
      const probe = naechsteStreckenprobe(index, x, z);
      return probe.d < radius ? { linie: 0, ...probe } : null;
    }),
  };
}

// Flüsse im Weltmodell: Wasserspiegel entlang jedes Laufs, das Raster der Blöcke und alle Fragen ans Ufer.
import { fussanteil } from "../fussanteil.ts";
import type { Gegend, Wasserlauf } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import type { Gleissuche } from "../gleis/gleissuche.ts";
import { GLEIS_FERN } from "../gleis/gleissuche.ts";
import { streckenAbstand } from "../gleis/netzindex.ts";
import type { Flussbett, Flussblock, Kasten } from "../welttypen.ts";
import { zellSchluessel } from "../zellen.ts";
import { flusslaufVon } from "./landklassen.ts";

/**
 * Cells of 20 m, 100 to a side, give blocks of 2000 m. Blocks handed in through `setzeFlussBlock`
 * must be built with the same sizes, or `platz` reads the wrong cell.
 */
const ZELLE_M = 20;
const ZELLEN = 100;
const BLOCK_M = ZELLE_M * ZELLEN;
const UFERBAND_M = 10;
/**
 * How far beyond its half width a river claims cells. The strip in `flussHausFrei` is capped at
 * the same 120 m.
 */
const REICHWEITE_M = 120;
/** Abstand der Punkte eines Profils */
const PROFIL_M = 10;
const GLEIS_VOM_UFER_M = 17;
/** Tiefer gräbt sich kein Fluss ein; lieber steigt sein Spiegel unmerklich, wo das grobe Land es tut. */
const KERBE_M = 7;

/**
 * One river course, ready for the raster. `sp` and `breite` run parallel to `pk`, one value per
 * point.
 */
export interface Flussprofil {
  pk: Punkt[];
  /** Wasserspiegel je Punkt */
  sp: Float64Array;
  r: number;
  /** halbe Breite je Punkt: neben der Bahn macht sich der Fluss schmal */
  breite: Float64Array;
  maxT: number;
  R: number;
  RN: number;
  box: Kasten;
  /**
   * Stays true when no point has a usable water level; `laeufeIn` then passes the river over.
   */
  leer: boolean;
}

export const flussBandHalb = (r: number) => r + UFERBAND_M;

/**
 * Depths count downwards from the water level. The bed's parabola falls to this value at the half
 * width, the 10 m bank strip keeps it, and the rising bank starts from it, so no step appears
 * between the three.
 */
const AM_BAND = 0.15;

/** Tiefe unter dem Spiegel hinter dem flachen Uferband: Dort steigt das Ufer. */
const ufertiefe = (m: number): number =>
  m < 0 ? AM_BAND : Math.max(-AM_BAND - m / 3, m < 14 ? AM_BAND - (m / 14) ** 2 : -0.85 - (m - 14) / 2);

/** Wie weit hinter dem Uferband diese Tiefe liegt: `ufertiefe` zurückgerechnet. */
export const hinterDemUferband = (tiefe: number): number =>
  Math.max(
    -3 * (AM_BAND + tiefe),
    tiefe > -0.85 ? 14 * Math.sqrt(Math.max(0, AM_BAND - tiefe)) : 14 - 2 * (0.85 + tiefe),
  );

/** Tiefe unter dem Spiegel im Abstand von der Achse. */
const flussTiefe = (abstand: number, r: number, T: number): number =>
  abstand < r ? AM_BAND + (T + AM_BAND) * (1 - (abstand / r) ** 2) : ufertiefe(abstand - r - UFERBAND_M);

/** Feld, in dem fehlende Werte NaN sind, am Rand gekürzt. */
function fensterwert(werte: Float64Array, i: number, weite: number, art: "mittel" | "kleinster"): number {
  let summe = 0;
  let zahl = 0;
  let kleinster = Infinity;
  for (let k = Math.max(0, i - weite); k <= Math.min(werte.length - 1, i + weite); k++) {
    const wert = werte[k];
    // One NaN in the sum would turn the whole mean into NaN, so gaps are left out and not counted.
    if (Number.isNaN(wert)) continue;
    summe += wert;
    zahl++;
    if (wert < kleinster) kleinster = wert;
  }
  // A window of nothing but gaps stays a gap; the smallest value would otherwise come back as
  // Infinity.
  if (zahl === 0) return Number.NaN;
  return art === "mittel" ? summe / zahl : kleinster;
}

/** Füllt Lücken mit dem Wert des nächsten Punkts; bei gleichem Abstand gilt der spätere. */
function fuelleLuecken(werte: Float64Array): boolean {
  const n = werte.length;
  // For each point the last known index at or before it, −1 if there is none. It is settled before
  // anything is written, so filled values never serve as sources.
  const davor = new Int32Array(n);
  let letzter = -1;
  for (let i = 0; i < n; i++) {
    if (Number.isFinite(werte[i])) letzter = i;
    davor[i] = letzter;
  }
  if (letzter < 0) return false;
  let danach = -1;
  // With known values at 2 and 6, point 3 takes the value of 2, while 4 (a tie) and 5 take that of
  // 6.
  for (let i = n - 1; i >= 0; i--) {
    if (davor[i] === i) danach = i;
    else if (danach >= 0 && (davor[i] < 0 || danach - i <= i - davor[i])) werte[i] = werte[danach];
    else werte[i] = werte[davor[i]];
  }
  return true;
}

/** Zahlen je Flussstück in `g`: vier Punkte des Laufs, halbe Breite, Tiefe */
const JE_STUECK = 10;
const HALBE_BREITE = 8;
const TIEFE = 9;

/**
 * The answer of `wasserLage` away from any river: 999 m off, half width 1, depth 0, level 3 m
 * below the ground. It is copied on return, so a caller cannot change the shared array.
 */
const FERN: [number, number, number, number] = [999, 1, 0, -3];

/** Ein Flussstück an einem Punkt, in Metern der Gegend. */
export interface Flussabschnitt {
  ax: number;
  az: number;
  bx: number;
  bz: number;
  r: number;
  /**
   * Depth of the bed; `flussTiefe` adds twice `AM_BAND` on the axis, so T = 3 gives 3.3 m there.
   */
  T: number;
}

/** Ein Block, während er entsteht. */
interface Flussraster {
  /**
   * Deepest value found so far for each cell. It decides between rivers while the block is being
   * built and is dropped on packing.
   */
  tiefe: Float32Array;
  spiegel: Float32Array;
  /**
   * Index into `laeufe`, −1 for a cell no river has reached.
   */
  lauf: Int32Array;
  laeufe: number[][];
}

const leeresRaster = (): Flussraster => ({
  tiefe: new Float32Array(ZELLEN * ZELLEN).fill(-Infinity),
  spiegel: new Float32Array(ZELLEN * ZELLEN),
  lauf: new Int32Array(ZELLEN * ZELLEN).fill(-1),
  laeufe: [],
});

/** Behält die Zellen am Fluss und die Stücke, die irgendwo gelten. */
function packeRaster({ spiegel, lauf, laeufe }: Flussraster): Flussblock {
  // Places count from 1, because `push` returns the new length. 0 therefore means no river, and
  // `platz` subtracts the one again.
  const platz = new Uint16Array(lauf.length);
  const belegt: number[] = [];
  // Renumbers the pieces in the order they first appear; a Map keeps that order, so `keys()` below
  // lines up with the numbers. Cells with pieces 5, 5, 2 get 0, 0, 1, and `g` holds piece 5, then
  // 2. Pieces that lost all their cells drop out.
  const nummern = new Map<number, number>();
  for (const [index, k] of lauf.entries()) {
    if (k < 0) continue;
    platz[index] = belegt.push(index);
    if (!nummern.has(k)) nummern.set(k, nummern.size);
  }
  return {
    platz,
    s: Float32Array.from(belegt, (index) => spiegel[index]),
    lauf: Uint16Array.from(belegt, (index) => nummern.get(lauf[index])!),
    g: Float32Array.from([...nummern.keys()].flatMap((k) => laeufe[k])),
  };
}

/**
 * A river becomes a profile, profiles are drawn into blocks, and questions about a point go
 * through `lies`, which looks into a cell and leaves its findings in `stueck` and `abstand`. Both
 * are shared by all queries and hold only until the next call of `lies`.
 */
export class Flusswerk {
  /**
   * A missing entry means the block is not known yet; null means it is known to have no river.
   */
  private readonly bloecke = new Map<number, Flussblock | null>();
  /**
   * Keyed by the Wasserlauf object itself, so an equal copy of a river would get its own profile.
   */
  private readonly profile = new WeakMap<Wasserlauf, Flussprofil>();
  /**
   * NaN equals no key, not even itself, so the next query must look its block up afresh.
   */
  private letzterSchluessel = Number.NaN;
  private letzterBlock: Flussblock | null | undefined;

  constructor(
    private readonly gegend: Gegend | null,
    private readonly suche: Gleissuche,
    private readonly rechnen: boolean,
  ) {}

  flussBlock(bi: number, bj: number): Flussblock | null | undefined {
    const schluessel = zellSchluessel(bi, bj);
    const bekannt = this.bloecke.get(schluessel);
    // null counts as known and is not computed again. Without `rechnen`, undefined goes back to
    // the caller and the block has to arrive through `setzeFlussBlock`.
    if (bekannt !== undefined || !this.rechnen || !this.gegend) return bekannt;
    const block = this.baueFlussblock(bi, bj);
    this.bloecke.set(schluessel, block);
    return block;
  }

  /**
   * Stores a block or null; undefined forgets the entry, so it is computed on the next request if
   * `rechnen` is set.
   */
  setzeFlussBlock(bi: number, bj: number, block?: Flussblock | null): void {
    // The remembered block may be the very one that changes here, and even its absence is
    // remembered.
    this.letzterSchluessel = Number.NaN;
    const schluessel = zellSchluessel(bi, bj);
    if (block === undefined) this.bloecke.delete(schluessel);
    else this.bloecke.set(schluessel, block);
  }

  /** Platz einer Zelle im Block, −1 ohne Fluss. Der Block steht danach in `letzterBlock`. */
  private platz(cx: number, cz: number): number {
    // Rounding down keeps negative cells right: cell −1 belongs to block −1, column 99.
    const bi = Math.floor(cx / ZELLEN);
    const bj = Math.floor(cz / ZELLEN);
    const schluessel = zellSchluessel(bi, bj);
    // Neighbouring cells mostly share a block, which saves the lookup in the Map.
    if (schluessel !== this.letzterSchluessel) {
      this.letzterBlock = this.flussBlock(bi, bj);
      this.letzterSchluessel = schluessel;
    }
    return this.letzterBlock ? this.letzterBlock.platz[(cz - bj * ZELLEN) * ZELLEN + cx - bi * ZELLEN] - 1 : -1;
  }

  /**
   * Overwritten by every `lies`; whoever keeps a piece must copy it.
   */
  private readonly stueck: Flussabschnitt = { ax: 0, az: 0, bx: 0, bz: 0, r: 0, T: 0 };
  /** wie weit der gefragte Punkt von `stueck` liegt */
  private abstand = 0;

  /**
   * Sucht am Flussstück einer Zelle und an seinen Nachbarn, was dem Punkt am nächsten liegt: Allein ließe das Stück
   * zwischen zwei Zellen Lücken, und der Bach zerfiele in Tümpel. Liefert den Spiegel, NaN ohne Fluss.
   */
  private lies(cx: number, cz: number, x: number, z: number): number {
    const platz = this.platz(cx, cz);
    if (platz < 0) return Number.NaN;
    const { s, g, lauf } = this.letzterBlock!;
    // Points in `g` are relative to the corner of the block, where Float32 still resolves
    // fractions of a millimetre. The corner is added back for the result.
    const ox = Math.floor(cx / ZELLEN) * BLOCK_M;
    const oz = Math.floor(cz / ZELLEN) * BLOCK_M;
    const ab = lauf[platz] * JE_STUECK;
    const { stueck } = this;
    this.abstand = Infinity;
    // Four points give three segments: the one before, the cell's own and the one after. On equal
    // distance the earlier one stays.
    for (let k = ab; k < ab + 6; k += 2) {
      const d = streckenAbstand(x - ox, z - oz, g[k], g[k + 1], g[k + 2], g[k + 3]);
      if (d >= this.abstand) continue;
      this.abstand = d;
      stueck.ax = g[k] + ox;
      stueck.az = g[k + 1] + oz;
      stueck.bx = g[k + 2] + ox;
      stueck.bz = g[k + 3] + oz;
    }
    // Width and depth come from the cell's own piece, even when a neighbouring segment is nearer.
    stueck.r = g[ab + HALBE_BREITE];
    stueck.T = g[ab + TIEFE];
    return s[platz];
  }

  flussBett(x: number, z: number): Flussbett | null {
    if (!this.gegend) return null;
    // Cell centres lie half a cell in, so the shift finds the four centres around the point. For x
    // = 47, fx is 1.85: cells 1 and 2, centred at 30 and 50, with u = 0.85.
    const fx = x / ZELLE_M - 0.5;
    const fz = z / ZELLE_M - 0.5;
    const cx = Math.floor(fx);
    const cz = Math.floor(fz);
    const u = fx - cx;
    const v = fz - cz;
    let tiefe = -Infinity;
    let summe = 0;
    let gewicht = 0;
    for (let k = 0; k < 4; k++) {
      const a = k & 1;
      const b = k >> 1;
      const spiegel = this.lies(cx + a, cz + b, x, z);
      if (Number.isNaN(spiegel)) continue;
      // The depth is measured from the point itself and the deepest of the four wins, while the
      // level is blended between the cells. This keeps the bed sharp and the water surface smooth.
      tiefe = Math.max(tiefe, flussTiefe(this.abstand, this.stueck.r, this.stueck.T));
      const w = (a ? u : 1 - u) * (b ? v : 1 - v);
      summe += w * spiegel;
      gewicht += w;
    }
    // Cells without a river give no weight, so the sum is divided by what was found: 400 at weight
    // 0.6 and 401 at 0.2 give 400.25. The threshold rules out dividing by zero or nearly zero.
    return gewicht > 0.01 ? { t: tiefe, s: summe / gewicht } : null;
  }

  /** Das maßgebende Flussstück am Punkt. */
  flussAbschnittAm(x: number, z: number): Flussabschnitt | null {
    if (!this.gegend) return null;
    const cx = Math.floor(x / ZELLE_M - 0.5);
    const cz = Math.floor(z / ZELLE_M - 0.5);
    let tiefe = -Infinity;
    let naechster = Infinity;
    let bestes: Flussabschnitt | null = null;
    for (let k = 0; k < 4; k++) {
      if (Number.isNaN(this.lies(cx + (k & 1), cz + (k >> 1), x, z))) continue;
      const hier = flussTiefe(this.abstand, this.stueck.r, this.stueck.T);
      // Auf dem Uferband ist jede Tiefe gleich.
      if (hier < tiefe || (hier === tiefe && this.abstand >= naechster)) continue;
      tiefe = hier;
      naechster = this.abstand;
      // A copy, because the next `lies` overwrites `stueck`.
      bestes = { ...this.stueck };
    }
    return bestes;
  }

  /**
   * Asks for the cell that contains the point, without the half-cell shift of the other queries.
   */
  nahAmFluss(x: number, z: number): boolean {
    return this.platz(Math.floor(x / ZELLE_M), Math.floor(z / ZELLE_M)) >= 0;
  }

  /**
   * Returns the signed distance from the axis, half width, depth, and water level above `hoehe`.
   * The distance is capped 60 m beyond the edge of the bed, the level kept between −3 and 9.
   */
  wasserLage(x: number, z: number, hoehe: number): [number, number, number, number] {
    const a = this.flussAbschnittAm(x, z);
    const bett = a && this.flussBett(x, z);
    if (!a || !bett) return [...FERN];
    // The sign of the cross product tells the side: from (0, 0) to (10, 0), the point (5, 3) gives
    // 30 and so +1. On the axis itself it is +1 too.
    const seite = (a.bx - a.ax) * (z - a.az) - (a.bz - a.az) * (x - a.ax) < 0 ? -1 : 1;
    const abstand = Math.min(streckenAbstand(x, z, a.ax, a.az, a.bx, a.bz), a.r + 60);
    return [seite * abstand, a.r, a.T, Math.min(9, Math.max(-3, bett.s - hoehe))];
  }

  /**
   * Metres from the edge of the bed inwards, negative outside: half width 30 at distance 12 gives
   * 18. The result stays between −99, which also stands for no river, and 60.
   */
  wasserKante(x: number, z: number): number {
    let innen = -99;
    if (!this.gegend) return innen;
    const cx = Math.floor(x / ZELLE_M - 0.5);
    const cz = Math.floor(z / ZELLE_M - 0.5);
    for (let k = 0; k < 4; k++) {
      if (Number.isNaN(this.lies(cx + (k & 1), cz + (k >> 1), x, z))) continue;
      innen = Math.max(innen, this.stueck.r - this.abstand);
    }
    return Math.min(60, innen);
  }

  /**
   * True near a river, unless one of eight points 110 m around has class 9 without a river cell
   * there. `imFluss` counts that class as water as well.
   */
  uferSaum(x: number, z: number): boolean {
    const { gegend } = this;
    if (!gegend || !this.nahAmFluss(x, z)) return false;
    for (let k = 0; k < 8; k++) {
      const px = x + 110 * Math.cos((k * Math.PI) / 4);
      const pz = z + 110 * Math.sin((k * Math.PI) / 4);
      if (!this.nahAmFluss(px, pz) && gegend.klasse(px, pz) === 9) return false;
    }
    return true;
  }

  flussHausFrei(x: number, z: number): boolean {
    const a = this.flussAbschnittAm(x, z);
    // The strip beside the bed grows with the river: half width 5 gives 30 m, half width 40 the
    // full 120 m.
    return !!a && streckenAbstand(x, z, a.ax, a.az, a.bx, a.bz) < a.r + Math.min(120, 4 * a.r + 10);
  }

  imFluss(x: number, z: number): boolean {
    const { gegend } = this;
    if (!gegend) return false;
    // 0.16 lies just above `AM_BAND`, so the flat bank strip does not count by its depth. The
    // distance test below then takes in its first 7 m.
    if (gegend.klasse(x, z) === 9 || (this.flussBett(x, z)?.t ?? 0) > 0.16) return true;
    const a = this.flussAbschnittAm(x, z);
    return !!a && streckenAbstand(x, z, a.ax, a.az, a.bx, a.bz) < a.r + 7;
  }

  /**
   * Built on first request and then kept, with the terrain and track answers of that moment.
   */
  flussProfil(lauf: Wasserlauf): Flussprofil {
    let profil = this.profile.get(lauf);
    if (!profil) {
      profil = this.baueProfil(lauf);
      this.profile.set(lauf, profil);
    }
    return profil;
  }

  /** Tiefster Boden quer über den Fluss; NaN, wo das Gelände fehlt. */
  private talboden(pk: readonly Punkt[], i: number, r: number): number {
    const gegend = this.gegend!;
    const [x, z] = pk[i];
    // The terrain must exist well beyond the samples, which reach only 0.8 r to either side; one
    // missing point of the five makes the value a gap.
    const weit = 0.8 * r + 180;
    const da = gegend.hoeheDa(x, z) && gegend.hoeheDa(x - weit, z) && gegend.hoeheDa(x + weit, z);
    if (!da || !gegend.hoeheDa(x, z - weit) || !gegend.hoeheDa(x, z + weit)) return Number.NaN;
    const [ax, az] = pk[Math.max(0, i - 1)];
    const [bx, bz] = pk[Math.min(pk.length - 1, i + 1)];
    // If both neighbours coincide there is no direction; the 1 avoids dividing by zero, and all
    // five samples fall on the point itself.
    const l = Math.hypot(bx - ax, bz - az) || 1;
    let tiefster = Infinity;
    for (const anteil of [-1, -0.5, 0, 0.5, 1]) {
      // Steps along the normal of the course: for r = 50 the samples lie at −40, −20, 0, 20 and 40
      // m.
      const quer = (anteil * 0.8 * r) / l;
      tiefster = Math.min(tiefster, gegend.hoehe(x - (bz - az) * quer, z + (bx - ax) * quer));
    }
    return tiefster;
  }

  /** Zwischen zwei Uferbahnen ist die Karte oft enger als der Strom; nur an Querungen behält er seine Breite. */
  private breiteNebenGleis(pk: readonly Punkt[], r: number): Float64Array {
    // Room between the axis and the nearest track, less the 17 m kept to the bank. Where `tu` is
    // set, the track does not narrow the river.
    const frei = Float64Array.from(pk, ([x, z]) => {
      const gleis = this.suche.amGleis(x, z);
      return gleis.tu ? Infinity : gleis.d - GLEIS_VOM_UFER_M;
    });
    const breite = new Float64Array(pk.length).fill(r);
    // Distance from a crossing, counted in profile points, within which the full width stays: r =
    // 40 gives 8 points.
    const weit = Math.ceil((1.5 * r) / PROFIL_M) + 2;
    let querung = -Infinity;
    const naechste = new Float64Array(pk.length).fill(Infinity);
    for (let i = 0; i < pk.length; i++) {
      // Means a track less than 10 m from the axis, which counts as a crossing. This pass measures
      // back to the last one, the next pass ahead to the following one.
      if (frei[i] < 10 - GLEIS_VOM_UFER_M) querung = i;
      naechste[i] = i - querung;
    }
    querung = Infinity;
    for (let i = pk.length - 1; i >= 0; i--) {
      if (frei[i] < 10 - GLEIS_VOM_UFER_M) querung = i;
      // With r = 40, a track at 45 m leaves 28 m; one at 20 m would leave 3, but 0.3 r holds it at
      // 12.
      if (Math.min(naechste[i], querung - i) > weit) breite[i] = Math.min(r, Math.max(0.3 * r, frei[i]));
    }
    // Averaging over nine points turns sudden changes of width into gradual ones.
    return breite.map((_, i) => fensterwert(breite, i, 4, "mittel"));
  }

  /**
   * The order matters: the valley floor is smoothed, pressed below the tracks, made to run
   * downhill, and at last its gaps are filled.
   */
  private baueProfil(lauf: Wasserlauf): Flussprofil {
    const { glatt: pk } = flusslaufVon(lauf);
    const r = Math.max(2, lauf.b) / 2;
    const maxT = Math.min(5, Math.max(0.6, lauf.b / 8));
    const roh = Float64Array.from(pk, (_, i) => this.talboden(pk, i, r));
    // The mean of seven points may lie at most 0.3 m above the floor at its own point, so water
    // does not stand over a dip. Gaps stay NaN through `Math.min`, here and below.
    const sp = roh.map((wert, i) => Math.min(fensterwert(roh, i, 3, "mittel"), wert + 0.3));
    for (const [i, [x, z]] of pk.entries()) {
      const gleis = this.suche.amGleis(x, z);
      if (gleis.d >= GLEIS_FERN || gleis.tu) continue;
      if (gleis.d < r + 20) sp[i] = Math.min(sp[i], gleis.h - 3);
      else if (gleis.d < 60) sp[i] = Math.min(sp[i], gleis.h - 1.5);
    }
    // A canal takes the lowest level within 15 points either way. `map` finishes a new array
    // before `set`, so each window reads the old values.
    if (lauf.kanal) sp.set(sp.map((_, i) => fensterwert(sp, i, 15, "kleinster")));
    else {
      let bisher = Infinity;
      for (let i = 0; i < sp.length; i++) {
        // Levels 100, 98, 99 become 100, 98, 98. A gap fails both comparisons and inherits the
        // level so far; before the first known point that is Infinity, which `fuelleLuecken`
        // treats as a gap.
        if (sp[i] < bisher) bisher = sp[i];
        // If the floor rises to 110 after a level of 98, the level climbs to 103 rather than
        // cutting deeper than 7 m.
        if (roh[i] - KERBE_M > bisher) bisher = roh[i] - KERBE_M;
        sp[i] = bisher;
      }
    }
    const reichweite = r + REICHWEITE_M;
    const breite = this.breiteNebenGleis(pk, r);
    const profil: Flussprofil = {
      pk,
      sp,
      r,
      breite,
      maxT,
      R: reichweite,
      RN: reichweite,
      box: [0, 0, 0, 0],
      leer: true,
    };
    if (!fuelleLuecken(sp)) return profil;
    profil.leer = false;
    const box: Kasten = [Infinity, Infinity, -Infinity, -Infinity];
    for (const [x, z] of pk) {
      box[0] = Math.min(box[0], x - reichweite);
      box[1] = Math.min(box[1], z - reichweite);
      box[2] = Math.max(box[2], x + reichweite);
      box[3] = Math.max(box[3], z + reichweite);
    }
    profil.box = box;
    return profil;
  }

  /** Flüsse, die den Kasten treffen können; geprüft an den rohen Punkten, bevor ein Profil entsteht. */
  *laeufeIn(x0: number, z0: number, x1: number, z1: number): Generator<Flussprofil> {
    for (const lauf of this.gegend?.fluesse ?? []) {
      // The 50 m are to spare, since the profile runs on the points of `flusslaufVon` and not on
      // these raw ones.
      const rand = lauf.b / 2 + REICHWEITE_M + 50;
      let [a, b, c, d] = [Infinity, Infinity, -Infinity, -Infinity];
      for (const [x, z] of lauf.p) {
        if (x < a) a = x;
        if (x > c) c = x;
        if (z < b) b = z;
        if (z > d) d = z;
      }
      if (a - rand > x1 || c + rand < x0 || b - rand > z1 || d + rand < z0) continue;
      const profil = this.flussProfil(lauf);
      if (!profil.leer) yield profil;
    }
  }

  private baueFlussblock(bi: number, bj: number): Flussblock | null {
    const ox = bi * BLOCK_M;
    const oz = bj * BLOCK_M;
    let raster: Flussraster | undefined;
    for (const { pk, sp, breite, maxT, R, box } of this.laeufeIn(ox, oz, ox + BLOCK_M, oz + BLOCK_M)) {
      if (box[0] > ox + BLOCK_M || box[2] < ox || box[1] > oz + BLOCK_M || box[3] < oz) continue;
      for (let k = 1; k < pk.length; k++) {
        const ax = pk[k - 1][0] - ox;
        const az = pk[k - 1][1] - oz;
        const bx = pk[k][0] - ox;
        const bz = pk[k][1] - oz;
        // The cells around the piece, widened by the reach and cut to the block; a piece entirely
        // outside leaves an empty range.
        const c0 = Math.max(0, Math.floor((Math.min(ax, bx) - R) / ZELLE_M));
        const c1 = Math.min(ZELLEN - 1, Math.floor((Math.max(ax, bx) + R) / ZELLE_M));
        const r0 = Math.max(0, Math.floor((Math.min(az, bz) - R) / ZELLE_M));
        const r1 = Math.min(ZELLEN - 1, Math.floor((Math.max(az, bz) + R) / ZELLE_M));
        if (c0 > c1 || r0 > r1) continue;
        // Created at the first piece within reach, so a block far from any river costs no arrays
        // and becomes null.
        raster ??= leeresRaster();
        const ux = bx - ax;
        const uz = bz - az;
        const r = breite[k];
        // At either end of the river the outer point repeats, which keeps every piece at ten
        // numbers.
        const [davor, danach] = [pk[Math.max(0, k - 2)], pk[Math.min(pk.length - 1, k + 1)]];
        const punkte = [davor[0] - ox, davor[1] - oz, ax, az, bx, bz, danach[0] - ox, danach[1] - oz];
        const lauf = raster.laeufe.push([...punkte, r, maxT]) - 1;
        for (let cz = r0; cz <= r1; cz++) {
          for (let cx = c0; cx <= c1; cx++) {
            const px = (cx + 0.5) * ZELLE_M;
            const pz = (cz + 0.5) * ZELLE_M;
            const t = fussanteil(px - ax, pz - az, ux, uz);
            const abstand = Math.hypot(px - ax - ux * t, pz - az - uz * t);
            if (abstand > R) continue;
            const index = cz * ZELLEN + cx;
            // Wo sich zwei Läufe treffen, gilt der, in dessen Bett die Zelle am tiefsten liegt.
            const tiefe = flussTiefe(abstand, r, maxT);
            // On equal depth, as on the bank strip, the piece drawn first keeps the cell.
            if (tiefe <= raster.tiefe[index]) continue;
            raster.tiefe[index] = tiefe;
            // Between levels of 400 and 399.8, t = 0.25 gives 399.95.
            raster.spiegel[index] = sp[k - 1] + (sp[k] - sp[k - 1]) * t;
            raster.lauf[index] = lauf;
          }
        }
      }
    }
    return raster ? packeRaster(raster) : null;
  }
}

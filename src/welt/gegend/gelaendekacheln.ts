// Das Gelände in Kacheln: Lesen, Ablegen und Fragen. Nahe Kacheln haben alle 100 m eine Höhe, ferne alle 800 m.

import { entpacke } from "../../zug/grund/entpacken.ts";
import { glatt } from "../glatt.ts";
import { zellSchluessel } from "../zellen.ts";
import { deichhoehe } from "./deiche.ts";
import type { Ort3d, Seeangabe, Wasserlauf } from "./gegend.ts";
import { feinform } from "./gelaendeform.ts";
import { leseHoehen } from "./hoehenpyramide.ts";
import { einwohnerBei, ortsklasse } from "./ortsgroesse.ts";
import type { Lageversatz, Punkt } from "./projektion.ts";

/** Maschen je Kachelkante */
export const MASCHEN = 256;
/**
 * With 256 meshes a near tile is 25 600 m wide and a far one 204 800 m.
 */
export const NAH_SCHRITT_M = 100;
export const FERN_SCHRITT_M = 800;
export const NAH_KACHEL_M = MASCHEN * NAH_SCHRITT_M;
export const FERN_KACHEL_M = MASCHEN * FERN_SCHRITT_M;
/** Zellen je Kachelkante für Wald (200 m) und Seen (400 m) */
export const WALDZELLEN = 128;
export const SEEZELLEN = 64;
export const KEIN_SEE = 255;
/** So weit um ein Ufer steht der Abstand in der Kachel. */
export const UFER_WEIT_M = 600;

/**
 * Interpolation reads up to two grid points, 200 m, beyond a point; this margin brings in the
 * neighbouring tile in time.
 */
const RAND_M = 400;
/** Vier braucht man höchstens auf einmal; die übrigen ersparen das Lesen, wenn die Fahrt sich schlängelt. */
const HOECHSTENS_KACHELN = 6;
/** So viele Kacheln weit um das Gebrauchte bleiben die Flüsse, auch wenn ihr Raster schon gewichen ist. */
const FLUESSE_BLEIBEN = 2;
/**
 * Within this distance of a lake the ground is drawn down towards the water level.
 */
const UFERHANG_M = 70;
/** Weiter draußen oder drinnen zählt kein Meter mehr, und der nächste Gitterpunkt genügt. */
const UFER_GENAU_BIS_M = 250;

interface Kachelsee extends Seeangabe {
  spiegel: number;
}

/** Was vorn in einer Kacheldatei steht; Punkte in ganzen Metern ab der Kachelecke, nach dem ersten als Schritte. */
export interface Kachelkopf {
  seen: Kachelsee[];
  fluesse: { b: number; kanal?: true; p: number[] }[];
  orte: [x: number, z: number, klasse: 0 | 1 | 2 | 3, einwohner: number][];
}

/** Welche Kacheln es gibt, je als "i_j". */
export interface Kachelverzeichnis {
  nah: string[];
  fern: string[];
}

/** Holt eine Datei des Geländes; gepackt oder nicht. */
export type Kachelleser = (name: string) => Promise<Uint8Array<ArrayBuffer>>;

/**
 * Grids as they lie in memory: 257 × 257 heights, since both edges are included, forest with two
 * bits per cell and conifers with one. ufer and seezellen exist only when the tile has lakes.
 */
interface NaheKachel {
  i: number;
  j: number;
  hoehen: Float32Array;
  wald: Uint8Array;
  nadel: Uint8Array;
  seen: Kachelsee[];
  ufer?: Float32Array;
  seezellen?: Uint8Array;
}

interface FerneKachel {
  hoehen: Float32Array;
  wasser: Uint8Array;
}

/** Ohne Verbindung fragten sonst hundert Kacheln nacheinander nach derselben Datei. */
const RUHE_NACH_FEHLER_MS = 1000;
const ruhtBis = new Map<string, number>();

export async function leseKachelAusNetz(name: string): Promise<Uint8Array<ArrayBuffer>> {
  // Fails without touching the network while the pause for this name lasts.
  if (performance.now() < (ruhtBis.get(name) ?? 0)) throw new Error(`Gelände kam eben nicht: ${name}`);
  try {
    const adresse = new URL(`${import.meta.env.BASE_URL}welt3d/netz/${name}`, globalThis.location.href);
    const antwort = await fetch(adresse);
    if (!antwort.ok) throw new Error(`Gelände nicht geladen (${antwort.status}): ${name}`);
    return new Uint8Array(await antwort.arrayBuffer());
  } catch (fehler) {
    // Reached by bad status codes too, since they are thrown inside the try.
    ruhtBis.set(name, performance.now() + RUHE_NACH_FEHLER_MS);
    throw fehler;
  }
}

interface GeleseneKachel extends Omit<NaheKachel, "i" | "j"> {
  kopf: Kachelkopf;
}

/** Gelesene Kacheln, die sich die Gegenden eines Fadens teilen: das nächste Streckenfenster liest sie nicht neu. */
class Kachelspeicher<T> {
  /**
   * One store per reader, so tiles from different readers do not mix; the weak key lets a store go
   * together with its reader.
   */
  private readonly jeLeser = new WeakMap<Kachelleser, Map<string, Promise<T>>>();

  constructor(private readonly lies: (bytes: Uint8Array) => T) {}

  /**
   * Keeps the promise rather than the finished tile, so callers who ask while it is still loading
   * share one read.
   */
  hole(leser: Kachelleser, name: string): Promise<T> {
    const gelesen = this.jeLeser.get(leser) ?? new Map<string, Promise<T>>();
    this.jeLeser.set(leser, gelesen);
    const kachel = gelesen.get(name) ?? leser(name).then(entpacke).then(this.lies);
    // Zuletzt gebrauchte stehen hinten und bleiben am längsten.
    gelesen.delete(name);
    gelesen.set(name, kachel);
    // A Map runs in order of insertion, so this drops the tiles unused for longest. The one just
    // asked for stands last and stays.
    for (const alt of gelesen.keys()) {
      if (gelesen.size <= HOECHSTENS_KACHELN) break;
      gelesen.delete(alt);
    }
    // A failed promise must not remain in the store, or later requests would receive the same
    // error without a new read.
    return kachel.catch((fehler: unknown) => {
      gelesen.delete(name);
      throw fehler;
    });
  }
}

/**
 * The reading functions below are hoisted, but the class has to stand above these two lines.
 */
const naheKacheln = new Kachelspeicher(leseNaheKachel);
const ferneKacheln = new Kachelspeicher(leseFerneKachel);

/**
 * Order in the file: head, heights, 128 · 128 / 4 = 4096 bytes of forest, 2048 bytes of conifers,
 * then shores and lake cells if the head lists lakes. Each block begins where the one before
 * ended, so the order cannot change without the files. slice copies, so these blocks do not hold
 * on to the whole file.
 */
function leseNaheKachel(bytes: Uint8Array): GeleseneKachel {
  const { kopf, ende } = leseKopf(bytes);
  const land = leseHoehen(bytes, ende, MASCHEN);
  const waldEnde = land.ende + (WALDZELLEN * WALDZELLEN) / 4;
  const nadelEnde = waldEnde + (WALDZELLEN * WALDZELLEN) / 8;
  const kachel: GeleseneKachel = {
    kopf,
    hoehen: land.werte,
    wald: bytes.slice(land.ende, waldEnde),
    nadel: bytes.slice(waldEnde, nadelEnde),
    seen: kopf.seen,
  };
  if (kopf.seen.length > 0) {
    const ufer = leseHoehen(bytes, nadelEnde, MASCHEN);
    kachel.ufer = ufer.werte;
    kachel.seezellen = bytes.slice(ufer.ende, ufer.ende + SEEZELLEN * SEEZELLEN);
  }
  return kachel;
}

/**
 * Far tiles have no head: heights start at byte 0, followed by one byte of water for each of the
 * 256 × 256 meshes.
 */
function leseFerneKachel(bytes: Uint8Array): FerneKachel {
  const { werte, ende } = leseHoehen(bytes, 0, MASCHEN);
  return { hoehen: werte, wasser: bytes.slice(ende, ende + MASCHEN * MASCHEN) };
}

/**
 * The first four bytes give the length of the JSON, highest byte first. byteOffset matters because
 * bytes may be a view into a larger buffer.
 */
function leseKopf(bytes: Uint8Array): { kopf: Kachelkopf; ende: number } {
  const laenge = new DataView(bytes.buffer, bytes.byteOffset).getUint32(0);
  const kopf = JSON.parse(new TextDecoder().decode(bytes.subarray(4, 4 + laenge))) as Kachelkopf;
  return { kopf, ende: 4 + laenge };
}

/** Wert und Gefälle je Masche der letzten Gitterfrage. */
const gitter = { wert: 0, gx: 0, gz: 0 };

/** Catmull-Rom durch vier Werte mit Ableitung. */
const kurve = { w0: 0, w1: 0, w2: 0, w3: 0, d0: 0, d1: 0, d2: 0, d3: 0 };
/**
 * Weights w for the value and d for the slope at u between the second and third point. At u = 0
 * only w1 is 1, so grid points are met exactly; at u = 0.5 the weights are −0.0625, 0.5625, 0.5625
 * and −0.0625, which add up to 1. The answer is the one shared object, overwritten by the next
 * call.
 */
function gewichte(u: number): typeof kurve {
  kurve.w0 = ((-u + 2) * u - 1) * u * 0.5;
  kurve.w1 = ((3 * u - 5) * u * u + 2) * 0.5;
  kurve.w2 = ((-3 * u + 4) * u + 1) * u * 0.5;
  kurve.w3 = (u - 1) * u * u * 0.5;
  kurve.d0 = ((-3 * u + 4) * u - 1) * 0.5;
  kurve.d1 = (9 * u - 10) * u * 0.5;
  kurve.d2 = ((-9 * u + 8) * u + 1) * 0.5;
  kurve.d3 = (3 * u - 2) * u * 0.5;
  return kurve;
}

/**
 * Value at a whole grid point. It lets frage serve near heights, shore distances and far heights
 * alike.
 */
type Probe = (ix: number, iz: number) => number;

/**
 * Interpolates over the 4 × 4 grid points around (x, z), which count in meshes, not metres. The
 * result lands in gitter and lasts until the next call. gx and gz are per mesh, so a caller who
 * wants a slope divides by the step.
 */
function frage(probe: Probe, x: number, z: number): void {
  const ix = Math.floor(x);
  const iz = Math.floor(z);
  // Copied out at once, because the next call to gewichte writes to the same object.
  const { w0, w1, w2, w3, d0, d1, d2, d3 } = gewichte(x - ix);
  const v = gewichte(z - iz);
  gitter.wert = 0;
  gitter.gx = 0;
  gitter.gz = 0;
  // Each row is interpolated along x first, then weighted along z; for the slope in one direction,
  // the weights of that direction are swapped for their derivatives.
  for (let r = 0; r < 4; r++) {
    const a = probe(ix - 1, iz - 1 + r);
    const b = probe(ix, iz - 1 + r);
    const c = probe(ix + 1, iz - 1 + r);
    const d = probe(ix + 2, iz - 1 + r);
    const wert = a * w0 + b * w1 + c * w2 + d * w3;
    const wz = r === 0 ? v.w0 : r === 1 ? v.w1 : r === 2 ? v.w2 : v.w3;
    const dz = r === 0 ? v.d0 : r === 1 ? v.d1 : r === 2 ? v.d2 : v.d3;
    gitter.wert += wert * wz;
    gitter.gz += wert * dz;
    gitter.gx += (a * d0 + b * d1 + c * d2 + d * d3) * wz;
  }
}

/**
 * Index in rows of 128 cells, each 200 m wide. A point 450 m and 250 m from the tile corner lies
 * in column 2 of row 1, so 1 · 128 + 2 = 130.
 */
function waldzelle({ i, j }: NaheKachel, x: number, z: number): number {
  const weite = NAH_KACHEL_M / WALDZELLEN;
  return Math.floor((z - j * NAH_KACHEL_M) / weite) * WALDZELLEN + Math.floor((x - i * NAH_KACHEL_M) / weite);
}

/**
 * Holds the loaded tiles and answers questions about points. Public methods take metres in the
 * plane of the Gegend and convert them with zurEbene; the private ones that receive a tile work in
 * the tile plane. Questions load nothing: vorbereiten has to finish first, otherwise hoehe answers
 * with far heights and wald with 255.
 */
export class Gelaende {
  /**
   * ladeGegend hands out these arrays and stand themselves, so they are changed in place and not
   * replaced.
   */
  readonly fluesse: Wasserlauf[] = [];
  readonly orte: Ort3d[] = [];
  readonly stand = { version: 0 };

  private readonly vorhanden: { nah: Set<string>; fern: Set<string> };
  private readonly nah = new Map<number, NaheKachel>();
  private readonly fern = new Map<number, FerneKachel>();
  /**
   * Loads in progress by file name, so overlapping orders wait for the same promise.
   */
  private readonly unterwegs = new Map<string, Promise<void>>();
  /** Die wenigen Orte bleiben, auch wenn das Raster ihrer Kachel weicht. */
  private readonly mitOrten = new Set<number>();
  /**
   * Remembers which river objects came from which tile, even after its raster is gone. This allows
   * removing them together and prevents adding them twice.
   */
  private readonly flusskacheln = new Map<number, { i: number; j: number; laeufe: Set<Wasserlauf> }>();
  private letzte: NaheKachel | undefined;
  /** Aufträge, die auf ihr Gelände warten */
  private ladende = 0;

  constructor(
    verzeichnis: Kachelverzeichnis,
    private readonly leser: Kachelleser,
    private readonly versatz: Lageversatz | null,
  ) {
    this.vorhanden = { nah: new Set(verzeichnis.nah), fern: new Set(verzeichnis.fern) };
  }

  /**
   * Without versatz both planes coincide and points pass unchanged; vonEbene is the way back.
   */
  private zurEbene(x: number, z: number): Punkt {
    return this.versatz ? this.versatz.zurKachelebene(x, z) : [x, z];
  }

  private vonEbene(x: number, z: number): Punkt {
    return this.versatz ? this.versatz.vonKachelebene(x, z) : [x, z];
  }

  /**
   * All four corners are converted, as a rectangle need not stay parallel to the axes in the tile
   * plane; the result is the box around them, widened by rand.
   */
  private kasten(x0: number, z0: number, x1: number, z1: number, rand: number): [number, number, number, number] {
    const ecken = [this.zurEbene(x0, z0), this.zurEbene(x1, z0), this.zurEbene(x0, z1), this.zurEbene(x1, z1)];
    const xs = ecken.map(([x]) => x);
    const zs = ecken.map(([, z]) => z);
    return [Math.min(...xs) - rand, Math.min(...zs) - rand, Math.max(...xs) + rand, Math.max(...zs) + rand];
  }

  /**
   * Resolves once the listed near and far tiles over the rectangle are in place. Tiles already
   * there move to the back, missing ones are ordered, and tidying happens before the wait. If one
   * file fails, the whole order fails.
   */
  async vorbereiten(x0: number, z0: number, x1: number, z1: number): Promise<void> {
    const warten: Promise<void>[] = [this.vorbereitenFern(x0, z0, x1, z1)];
    const [a, b, c, d] = this.kasten(x0, z0, x1, z1, RAND_M);
    const gebraucht = new Set<number>();
    // floor also holds left of zero: a rectangle starting at 0 reaches −400 with its margin and so
    // needs tile −1 too.
    const [i0, j0, i1, j1] = [a, b, c, d].map((m) => Math.floor(m / NAH_KACHEL_M));
    for (let i = i0; i <= i1; i++) {
      for (let j = j0; j <= j1; j++) {
        const schluessel = zellSchluessel(i, j);
        gebraucht.add(schluessel);
        const kachel = this.nah.get(schluessel);
        if (kachel) {
          // Zuletzt gebrauchte Kacheln stehen hinten und bleiben am längsten.
          this.nah.delete(schluessel);
          this.nah.set(schluessel, kachel);
        } else if (this.vorhanden.nah.has(i + "_" + j)) warten.push(this.lade("nah", i, j));
      }
    }
    // Comes after the needed tiles are marked and before this order counts itself. The newly
    // ordered tiles are not in nah yet, so more than six may stand there until a later call tidies
    // up.
    if (this.ladende === 0) {
      this.raeumeAuf(gebraucht);
      this.vergissFerneFluesse(i0, j0, i1, j1);
    }
    this.ladende++;
    try {
      await Promise.all(warten);
    } finally {
      // Must fall after an error as well, or ladende would stay above 0 and nothing would be
      // cleared again.
      this.ladende--;
    }
  }

  /** Nur solange niemand lädt: Sonst verlöre ein wartender Auftrag sein Land und baute nach den fernen Höhen. */
  private raeumeAuf(gebraucht: ReadonlySet<number>): void {
    // Deleting during the loop is allowed for a Map. Needed tiles stay, even if that leaves more
    // than six.
    for (const schluessel of this.nah.keys()) {
      if (this.nah.size <= HOECHSTENS_KACHELN) break;
      if (!gebraucht.has(schluessel)) this.nah.delete(schluessel);
    }
  }

  /** Wer Stunden fährt, sucht sonst bei jedem Block in allen Flüssen des Weges. Mit ihrer Kachel kommen sie wieder. */
  private vergissFerneFluesse(i0: number, j0: number, i1: number, j1: number): void {
    const ferne = new Set<Wasserlauf>();
    for (const [schluessel, { i, j, laeufe }] of this.flusskacheln) {
      // Tiles between this one and the needed range, 0 or less inside it. With i1 = 5, column 7
      // gives 2 and stays, column 8 gives 3 and may go.
      const abstand = Math.max(i0 - i, i - i1, j0 - j, j - j1);
      // Rivers are added when a tile arrives. A tile still in nah is not loaded again, so its
      // rivers would not come back if dropped here.
      if (abstand <= FLUESSE_BLEIBEN || this.nah.has(schluessel)) continue;
      this.flusskacheln.delete(schluessel);
      for (const lauf of laeufe) ferne.add(lauf);
    }
    if (ferne.size === 0) return;
    const bleiben = this.fluesse.filter((lauf) => !ferne.has(lauf));
    // Emptied and refilled, because the Gegend holds this very array.
    this.fluesse.length = 0;
    for (const lauf of bleiben) this.fluesse.push(lauf);
  }

  /**
   * The extra 1600 m cover the two far grid points that interpolation reads beyond the edge. Far
   * tiles are not cleared away again, so each is ordered only while it is missing.
   */
  async vorbereitenFern(x0: number, z0: number, x1: number, z1: number, rand = 0): Promise<void> {
    const warten: Promise<void>[] = [];
    const [a, b, c, d] = this.kasten(x0, z0, x1, z1, rand + 2 * FERN_SCHRITT_M);
    for (let i = Math.floor(a / FERN_KACHEL_M); i <= Math.floor(c / FERN_KACHEL_M); i++) {
      for (let j = Math.floor(b / FERN_KACHEL_M); j <= Math.floor(d / FERN_KACHEL_M); j++) {
        if (!this.fern.has(zellSchluessel(i, j)) && this.vorhanden.fern.has(i + "_" + j)) {
          warten.push(this.lade("fern", i, j));
        }
      }
    }
    await Promise.all(warten);
  }

  /** Jede Datei nur einmal zugleich; nach einem Fehler darf sie neu geholt werden. */
  private lade(art: "nah" | "fern", i: number, j: number): Promise<void> {
    const name = `${art}/${i}_${j}.bin`;
    let laeuft = this.unterwegs.get(name);
    if (!laeuft) {
      // finally frees the name after success and failure alike; the tile is stored in nah or fern
      // before the promise resolves.
      laeuft = (
        art === "nah"
          ? naheKacheln.hole(this.leser, name).then((kachel) => this.nimmNah(i, j, kachel))
          : ferneKacheln.hole(this.leser, name).then((kachel) => void this.fern.set(zellSchluessel(i, j), kachel))
      ).finally(() => this.unterwegs.delete(name));
      this.unterwegs.set(name, laeuft);
    }
    return laeuft;
  }

  private nimmNah(i: number, j: number, { kopf, ...kachel }: GeleseneKachel): void {
    // The new tile may replace what was remembered: letzte could point to an older object, and the
    // last height could stem from other ground. NaN equals nothing, not even itself, so the next
    // hoehe has to calculate.
    this.letzte = undefined;
    this.frageX = Number.NaN;
    const schluessel = zellSchluessel(i, j);
    this.nah.set(schluessel, { i, j, ...kachel });
    const [x0, z0] = [i * NAH_KACHEL_M, j * NAH_KACHEL_M];
    const vorher = this.fluesse.length + this.orte.length;
    // The raster may have been dropped while the rivers stayed; without this check they would
    // stand in the list twice after reloading.
    if (!this.flusskacheln.has(schluessel)) {
      const laeufe = kopf.fluesse.map((fluss) => this.legeFluss(x0, z0, fluss));
      this.flusskacheln.set(schluessel, { i, j, laeufe: new Set(laeufe) });
      for (const lauf of laeufe) this.fluesse.push(lauf);
    }
    if (!this.mitOrten.has(schluessel)) {
      this.mitOrten.add(schluessel);
      for (const [x, z, klasse, einwohner] of kopf.orte) {
        const [px, pz] = this.vonEbene(x0 + x, z0 + z);
        // A population known for this spot goes before the one in the tile, and the class then
        // follows from it. The lookup uses the tile plane, not the converted point.
        const laut = einwohnerBei(x0 + x, z0 + z);
        this.orte.push(laut === undefined ? [px, pz, klasse, einwohner] : [px, pz, ortsklasse(laut), laut]);
      }
    }
    // Rises only when rivers or places were added; a tile that brings back just its raster leaves
    // it alone.
    if (this.fluesse.length + this.orte.length > vorher) this.stand.version++;
  }

  /**
   * Adds up the steps from the tile corner: p = [100, 200, 50, −20] gives (100, 200) and (150,
   * 180). Conversion comes after adding, since the steps count in the tile plane.
   */
  private legeFluss(x0: number, z0: number, fluss: Kachelkopf["fluesse"][number]): Wasserlauf {
    const { b, kanal = false, p } = fluss;
    const punkte: Punkt[] = [];
    let x = x0;
    let z = z0;
    for (let k = 0; k < p.length; k += 2) {
      x += p[k];
      z += p[k + 1];
      punkte.push(this.vonEbene(x, z));
    }
    return { p: punkte, b, art: b >= 20 ? "river" : "canal", kanal };
  }

  private kachelBei(x: number, z: number): NaheKachel | undefined {
    const i = Math.floor(x / NAH_KACHEL_M);
    const j = Math.floor(z / NAH_KACHEL_M);
    // Neighbouring questions mostly hit the same tile and skip the lookup. If none was found,
    // letzte is undefined and the next question looks again.
    if (this.letzte?.i !== i || this.letzte.j !== j) this.letzte = this.nah.get(zellSchluessel(i, j));
    return this.letzte;
  }

  /** Höhe eines Gitterpunkts; am Rand des Geladenen gilt der Rand weiter. */
  private readonly nahHoehe: Probe = (ix, iz) => this.nahProbe(ix, iz, false);
  private readonly nahUfer: Probe = (ix, iz) => this.nahProbe(ix, iz, true);
  /**
   * Tile from which nahProbe starts. It has to be set before frage runs with nahHoehe or nahUfer.
   */
  private mitte: NaheKachel | undefined;

  private nahProbe(ix: number, iz: number, ufer: boolean): number {
    const { i, j } = this.mitte!;
    let kachel = this.mitte!;
    let x = ix - i * MASCHEN;
    let z = iz - j * MASCHEN;
    // Point 256 still belongs to this tile, as each row has 257 values. Point 257 of tile 0 is
    // point 1 of tile 1.
    if (x < 0 || z < 0 || x > MASCHEN || z > MASCHEN) {
      const nachbar = this.nah.get(zellSchluessel(Math.floor(ix / MASCHEN), Math.floor(iz / MASCHEN)));
      if (nachbar) {
        kachel = nachbar;
        x = ix - nachbar.i * MASCHEN;
        z = iz - nachbar.j * MASCHEN;
      } else {
        // Without a neighbour the nearest edge point answers, so the ground runs on level instead
        // of dropping to 0.
        x = Math.min(MASCHEN, Math.max(0, x));
        z = Math.min(MASCHEN, Math.max(0, z));
      }
    }
    const index = z * (MASCHEN + 1) + x;
    // Tiles without lakes have no shore grid and answer 600 m, far enough to count as dry land.
    return ufer ? (kachel.ufer?.[index] ?? UFER_WEIT_M) : kachel.hoehen[index];
  }

  /**
   * Where no far tile is loaded, the height is 0.
   */
  private readonly fernProbe: Probe = (ix, iz) => {
    const i = Math.floor(ix / MASCHEN);
    const j = Math.floor(iz / MASCHEN);
    const kachel = this.fern.get(zellSchluessel(i, j));
    return kachel ? kachel.hoehen[(iz - j * MASCHEN) * (MASCHEN + 1) + ix - i * MASCHEN] : 0;
  };

  /**
   * Cells are 400 m wide: 900 m and 500 m from the corner give column 2 of row 1, index 66. The
   * byte there is a position in seen; one past its end yields undefined, meaning no lake.
   */
  private seeInKachel(kachel: NaheKachel, x: number, z: number): Kachelsee | undefined {
    if (!kachel.seezellen) return undefined;
    const weite = NAH_KACHEL_M / SEEZELLEN;
    const cx = Math.floor((x - kachel.i * NAH_KACHEL_M) / weite);
    const cz = Math.floor((z - kachel.j * NAH_KACHEL_M) / weite);
    return kachel.seen[kachel.seezellen[cz * SEEZELLEN + cx]];
  }

  /** Meter bis zum Seeufer, im See negativ; ohne See in der Nähe Infinity. */
  private uferAbstand(kachel: NaheKachel, x: number, z: number): number {
    this.mitte = kachel;
    const etwa = this.nahUfer(Math.round(x / NAH_SCHRITT_M), Math.round(z / NAH_SCHRITT_M));
    if (Math.abs(etwa) > UFER_GENAU_BIS_M) return etwa;
    // Overwrites gitter. A caller who still needs the height or slope from there has to take it
    // beforehand, as hoehe does.
    frage(this.nahUfer, x / NAH_SCHRITT_M, z / NAH_SCHRITT_M);
    return gitter.wert;
  }

  private frageX = Number.NaN;
  private frageZ = Number.NaN;
  private antwort = 0;

  /** Natürliche Höhe; Seen haben die Höhe ihres Spiegels. */
  hoehe(x: number, z: number): number {
    // Der Bodenbau fragt denselben Punkt mehrmals hintereinander.
    if (x === this.frageX && z === this.frageZ) return this.antwort;
    const [px, pz] = this.zurEbene(x, z);
    const kachel = this.kachelBei(px, pz);
    // Not remembered, as the near tile may arrive later.
    if (!kachel) return this.fernHoehe(x, z);
    this.mitte = kachel;
    frage(this.nahHoehe, px / NAH_SCHRITT_M, pz / NAH_SCHRITT_M);
    // gitter holds metres per mesh; divided by 100 it becomes metres per metre, as feinform
    // expects.
    let h = gitter.wert + feinform(px, pz, gitter.gx / NAH_SCHRITT_M, gitter.gz / NAH_SCHRITT_M);
    const see = this.seeInKachel(kachel, px, pz);
    if (see) {
      const d = this.uferAbstand(kachel, px, pz);
      if (d <= 0) h = see.spiegel;
      else if (d < UFERHANG_M) {
        // Ground at or below the water level still counts as 0.6 m above it, so the shore rises.
        // The factor d / 25 makes the rise begin at zero at the waterline.
        const steigt = Math.max(h - see.spiegel, 0.6) * glatt(-40, UFERHANG_M, d) * Math.min(1, d / 25);
        // A small bank on top: 0.5 m at 10 m from the water, and 0.8 m from 16 m onwards. It too
        // is 0 at d = 0, so land and lake meet without a step.
        const ufer = see.spiegel + steigt + Math.min(0.8, d * 0.05);
        // Between 42 and 70 m the shaped shore passes over into the unchanged height, so no edge
        // shows where the shore band ends.
        h = ufer + (h - ufer) * glatt(0.6 * UFERHANG_M, UFERHANG_M, d);
        // By the sea the ground does not lie lower than the dike at this distance.
        if (see.meer) h = Math.max(h, see.spiegel + deichhoehe(px, pz, d));
      }
    }
    this.frageX = x;
    this.frageZ = z;
    this.antwort = h;
    return h;
  }

  hoeheDa(x: number, z: number): boolean {
    const [px, pz] = this.zurEbene(x, z);
    return !!this.kachelBei(px, pz);
  }

  wald(x: number, z: number): number {
    const [px, pz] = this.zurEbene(x, z);
    const kachel = this.kachelBei(px, pz);
    if (!kachel) return 255;
    const index = waldzelle(kachel, px, pz);
    // Four cells share a byte, the lowest bits first. Cell 130 lies in byte 32, shifted by 4.
    return (kachel.wald[index >> 2] >> ((index & 3) * 2)) & 3;
  }

  nadelwald(x: number, z: number): boolean {
    const [px, pz] = this.zurEbene(x, z);
    const kachel = this.kachelBei(px, pz);
    if (!kachel) return false;
    const index = waldzelle(kachel, px, pz);
    // Eight cells share a byte: cell 130 is bit 2 of byte 16.
    return ((kachel.nadel[index >> 3] >> (index & 7)) & 1) === 1;
  }

  /**
   * A lake cell is 400 m wide and also covers land, so the shore distance decides. Exactly on the
   * shoreline counts as land here.
   */
  private seeAm(x: number, z: number): Kachelsee | null {
    const [px, pz] = this.zurEbene(x, z);
    const kachel = this.kachelBei(px, pz);
    const see = kachel && this.seeInKachel(kachel, px, pz);
    return see && this.uferAbstand(kachel, px, pz) < 0 ? see : null;
  }

  /** 3 im See, 0 an Land, 255 ohne Kachel. */
  wasser(x: number, z: number): number {
    if (!this.hoeheDa(x, z)) return 255;
    return this.seeAm(x, z) ? 3 : 0;
  }

  /** Der See der 100-m-Zelle um den Punkt. */
  seeBei(x: number, z: number): Seeangabe | null {
    // Asks at the middle of the cell, for x = 130 at 150, so all points of a cell get the same
    // answer.
    return this.seeAm((Math.floor(x / 100) + 0.5) * 100, (Math.floor(z / 100) + 0.5) * 100);
  }

  /** Meter bis zum nächsten Seeufer (im See negativ) und dessen Spiegel; null fern jeden Sees. */
  uferBei(x: number, z: number): { abstand: number; spiegel: number } | null {
    const [px, pz] = this.zurEbene(x, z);
    const kachel = this.kachelBei(px, pz);
    const see = kachel && this.seeInKachel(kachel, px, pz);
    // The lake cell decides about null, even if a shore lies just across the border of the next
    // cell.
    return see ? { abstand: this.uferAbstand(kachel, px, pz), spiegel: see.spiegel } : null;
  }

  /**
   * Interpolates the 800 m grid alone, without fine forms or lake levels.
   */
  fernHoehe(x: number, z: number): number {
    const [px, pz] = this.zurEbene(x, z);
    frage(this.fernProbe, px / FERN_SCHRITT_M, pz / FERN_SCHRITT_M);
    return gitter.wert;
  }

  /** Anteil des Wassers in der fernen Zelle. */
  fernWasser(x: number, z: number): number {
    const [px, pz] = this.zurEbene(x, z);
    const ix = Math.floor(px / FERN_SCHRITT_M);
    const iz = Math.floor(pz / FERN_SCHRITT_M);
    const i = Math.floor(ix / MASCHEN);
    const j = Math.floor(iz / MASCHEN);
    const kachel = this.fern.get(zellSchluessel(i, j));
    // Water has 256 values per row, one per mesh, unlike the heights with 257. The byte becomes a
    // share: 51 gives 0.2. Without a tile the answer is 0.
    return kachel ? kachel.wasser[(iz - j * MASCHEN) * MASCHEN + ix - i * MASCHEN] / 255 : 0;
  }
}

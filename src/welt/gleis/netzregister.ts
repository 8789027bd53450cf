// Die angemeldeten Netzstücke eines Weltmodells und die Bögen zwischen ihnen.
import type { Abschnitt, Landschaftsband } from "../../zug/daten/netzdaten.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { erzeugeZufall } from "../../zug/grund/zufall.ts";
import { fussanteil } from "../fussanteil.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Projektion, Punkt } from "../gegend/projektion.ts";
import type {
  Bogen,
  Kasten,
  Landschaftslauf,
  Netzeinzelstueck,
  Netzgleisform,
  Netzpunkte,
  Netzstueck,
  Ueberfuehrung,
  Vorplatz,
} from "../welttypen.ts";
import { zellSchluessel } from "../zellen.ts";
import { bahnhofsplatz } from "./bahnhofsplatz.ts";
import {
  BOGEN_FLUEGEL,
  BOGEN_HALB,
  BOGEN_STIRN,
  bogenFluegel,
  type Kreuzungen,
  kastenUm,
  kreuzungenZwischen,
  trifft,
} from "./boegen.ts";
import { dammfussM } from "./dammfuss.ts";
import { gelegteNetzgleise, holeNetzgleisform } from "./netzgleis.ts";
import {
  abschnitteUm,
  bahnhofArt,
  holeAbschnitt,
  holeNetzBahnhof,
  istAbzweigname,
  streckenAbstand,
} from "./netzindex.ts";
import { setzePortalnaehe } from "./portalnaehe.ts";
import { SCHRITT_M } from "./proben.ts";
import { Segmentraster } from "./segmentraster.ts";
import { steigmitteAm } from "./steigmitte.ts";

/** Jede fünfte Probe liegt im Raster; wer genauer sucht, prüft fünf Proben ringsum. */
export const RASTER_PROBEN = 5;
/** Kantenlänge einer Zelle dieses Rasters */
export const PROBENZELLE_M = 120;
/**
 * The sliced generators yield once per this many samples for each neighbour, so a caller can
 * spread the work.
 */
const PROBEN_JE_SCHEIBE = 500;
/**
 * Cell size of the arch grid.
 */
const BOGEN_M = 64;
/**
 * An arch is entered in every cell within this distance of its centre along x and z, so a lookup
 * needs just the one cell of its point.
 */
const BOGEN_REICHT_M = 60;
const ANMELDE_RAND_M = 300;
const PUNKT_PROBEN = 25;
const ZONE_M = 50;
const ZONEN_HOECHSTENS = 20_000;
/** So weit um das zuletzt Vorbereitete bleiben Stücke angemeldet. */
const BEHALTE_M = 30_000;
/**
 * Cleaning waits until the window has moved this far, so that small movements do not go through
 * all pieces each time.
 */
const AUFRAEUMEN_ALLE_M = 8000;

/** Länge und Tiefe des Empfangsgebäudes je Art. */
const EMPFANG: Readonly<Record<string, readonly [number, number]>> = {
  gross: [57, 20],
  mittel: [23, 12],
  haltestelle: [4, 4],
};
/**
 * Used for every kind of station that EMPFANG does not name.
 */
const EMPFANG_KLEIN: readonly [number, number] = [13, 9];

const EINZELSTUECKE = new Set([
  "bildstock",
  "wegkreuz",
  "hochstand",
  "kapelle",
  "heustadel",
  "feldscheune",
  "alphuette",
  "blockhuette",
]);

/** Angemeldete Proben einer Zelle, zwei gleich lange Listen. */
interface Probenzelle {
  /**
   * Entry i of both lists belongs together: sample probe[i] of piece stueck[i]. Whoever removes
   * entries must do so in both lists.
   */
  stueck: Netzstueck[];
  probe: number[];
}

/** Landschaft eines Abschnitts als Läufe von … bis …; die Bänder nennen nur ihr Ende. */
function landschaftslaeufe(baender: readonly Landschaftsband[] = []): Landschaftslauf[] {
  // Each run starts where the band before it ends: ends at 300 and 800 give 0 to 300 and 300 to
  // 800. This needs the bands in ascending order.
  return baender.map(({ bis_m, art, hang = "" }, i) => ({ vonM: baender[i - 1]?.bis_m ?? 0, bisM: bis_m, art, hang }));
}

/** Was ein Gleis kreuzt, steht bei ihm. Kommt in der Nähe eines dazu, zählt es neu. */
export function vergissKreuzungen(zuLage: Projektion, nah: (kasten: Kasten, randM: number) => boolean): void {
  // Clearing both lists makes mitKreuzungen collect them again at the next query. The results per
  // pair stay in kreuzungenJePaar, so only new pairs cost time.
  for (const g of gelegteNetzgleise(zuLage).values())
    if (g && nah(kastenUm(g.x, g.z, PUNKT_PROBEN), PUNKT_PROBEN * SCHRITT_M)) g.boegen = g.ueberfuehrungen = undefined;
}

/**
 * Holds the registered pieces by key, plus one grid of their samples and one of their arches for
 * questions about a place. holeNetzstueck fills all three, and vorbereiten does so for a whole
 * window. Marks, runs and single objects are worked out at the first question and kept per key.
 * vergissFernes drops pieces with their samples and those results; arches, crossings per pair and
 * zones stay.
 */
export class Netzregister {
  readonly stuecke = new Map<string, Netzstueck>();
  /** Zählt weiter, wenn Stücke dazukommen oder gehen. */
  stueckausgabe = 0;
  private readonly proben = new Map<number, Probenzelle>();
  private readonly bogenzellen = new Map<number, Bogen[]>();
  /**
   * Ids of the arches already in the grid. An arch turns up with both of its tracks, and again
   * when a piece comes back, but may be entered just once.
   */
  private readonly bogenkennungen = new Set<string>();
  /**
   * The key is both track keys in ascending order, joined by "#".
   */
  private readonly kreuzungenJePaar = new Map<string, Kreuzungen>();
  private readonly verdeckt = new Map<string, Uint8Array>();
  private readonly mastGesperrt = new Map<string, Uint8Array>();
  private readonly laeufe = new Map<string, Landschaftslauf[]>();
  private readonly zonen = new Map<number, string>();
  private readonly einzeln = new Map<string, Netzeinzelstueck[]>();
  /**
   * Corner x0, z0 of the window at the last cleaning, or at the first call of vorbereiten.
   */
  private aufgeraeumtBei: Punkt | undefined;

  constructor(
    private readonly gegend: Gegend | null,
    private readonly netzAn: boolean,
  ) {}

  probenzelle(i: number, j: number): Probenzelle | undefined {
    return this.proben.get(zellSchluessel(i, j));
  }

  private form(key: string): Netzgleisform | null {
    return this.gegend ? holeNetzgleisform(this.gegend.zuLage, key) : null;
  }

  /**
   * Returns the registered piece or registers it now; null if there is no region or no track form.
   * Registering also puts its samples and arches into the grids, so repeated calls must end at the
   * first lookup or the samples would be entered twice.
   */
  holeNetzstueck(key: string): Netzstueck | null {
    const bekannt = this.stuecke.get(key);
    if (bekannt) return bekannt;
    const g = this.form(key);
    if (!g) return null;
    // map creates a new array, so the marks on the shared track form keep their values while the
    // piece works with plain 0 and 1.
    const tunnel = g.tunnel.map((wert) => (wert ? 1 : 0));
    const stueck: Netzstueck = {
      key,
      g,
      bruecke: new Uint8Array(g.n + 1),
      tunnel,
      portalNah: new Uint8Array(g.n + 1),
      da: false,
      routen: [],
      kasten: kastenUm(g.x, g.z),
    };
    setzePortalnaehe(tunnel, stueck.portalNah);
    for (let k = 0; k <= g.n; k += RASTER_PROBEN) {
      // floor rather than truncation, so that cells west and north of zero stay distinct: -30 m
      // falls into cell -1, not into cell 0.
      const schluessel = zellSchluessel(Math.floor(g.x[k] / PROBENZELLE_M), Math.floor(g.z[k] / PROBENZELLE_M));
      let zelle = this.proben.get(schluessel);
      if (!zelle) {
        zelle = { stueck: [], probe: [] };
        this.proben.set(schluessel, zelle);
      }
      zelle.stueck.push(stueck);
      zelle.probe.push(k);
    }
    this.stuecke.set(key, stueck);
    this.stueckausgabe++;
    // Finding the arches fetches the forms of neighbouring tracks but does not register them as
    // pieces.
    for (const bogen of this.boegenVon(key)) this.meldeBogen(bogen);
    return stueck;
  }

  private meldeBogen(bogen: Bogen): void {
    if (this.bogenkennungen.has(bogen.id)) return;
    this.bogenkennungen.add(bogen.id);
    const zelle = (m: number) => Math.floor(m / BOGEN_M);
    // Both ends count. An arch at x = 100 reaches from 40 to 160 and is entered in columns 0, 1
    // and 2.
    for (let i = zelle(bogen.x - BOGEN_REICHT_M); i <= zelle(bogen.x + BOGEN_REICHT_M); i++) {
      for (let j = zelle(bogen.z - BOGEN_REICHT_M); j <= zelle(bogen.z + BOGEN_REICHT_M); j++) {
        const schluessel = zellSchluessel(i, j);
        const liste = this.bogenzellen.get(schluessel);
        if (liste) liste.push(bogen);
        else this.bogenzellen.set(schluessel, [bogen]);
      }
    }
  }

  /**
   * Ids are not removed, so once true this stays true even if the pieces are forgotten.
   */
  get hatBoegen(): boolean {
    return this.bogenkennungen.size > 0;
  }

  /** Bögen, die in der Nähe des Punktes gelten können. */
  boegenBei(x: number, z: number): readonly Bogen[] | undefined {
    return this.bogenzellen.get(zellSchluessel(Math.floor(x / BOGEN_M), Math.floor(z / BOGEN_M)));
  }

  /**
   * The cross products are the distances from the point to the axes of the lower and the upper
   * track, given unit directions. Both limits must hold, which makes the blocked area a
   * parallelogram aligned with the two tracks.
   */
  bogenImWeg(x: number, z: number, rand: number): boolean {
    return !!this.boegenBei(x, z)?.some((bogen) => {
      const zurUnteren = Math.abs((x - bogen.x) * bogen.Lz - (z - bogen.z) * bogen.Lx);
      const zurOberen = Math.abs((x - bogen.x) * bogen.Oz - (z - bogen.z) * bogen.Ox);
      return zurUnteren < BOGEN_HALB + BOGEN_FLUEGEL + rand && zurOberen < BOGEN_STIRN + bogenFluegel(bogen) + rand;
    });
  }

  private imKasten(kasten: Kasten, rand: number): string[] {
    return this.gegend ? abschnitteUm(this.gegend, kasten, rand) : [];
  }

  /**
   * Registers what lies in the window plus its margin and returns how many pieces the time budget
   * left out; 0 means all were handled or the net is off. The clock is read before each new piece,
   * so a piece once begun is finished and may overrun the budget. Call again to get the rest.
   */
  vorbereiten(x0: number, z0: number, x1: number, z1: number, budgetMs = Infinity): number {
    const { gegend } = this;
    if (!this.netzAn || !gegend) return 0;
    const beginn = performance.now();
    let ausgelassen = 0;
    for (const key of this.imKasten([x0, z0, x1, z1], ANMELDE_RAND_M)) {
      if (this.stuecke.has(key)) continue;
      if (performance.now() - beginn > budgetMs) ausgelassen++;
      else this.holeNetzstueck(key);
    }
    // The first call only sets the reference point, so it never cleans up.
    const [x, z] = (this.aufgeraeumtBei ??= [x0, z0]);
    if (Math.hypot(x0 - x, z0 - z) > AUFRAEUMEN_ALLE_M) this.vergissFernes(x0, z0, x1, z1);
    return ausgelassen;
  }

  /** Die Worker fahren stundenlang mit: Was weit zurückliegt, entsteht bei der Rückkehr neu. Die eigene Strecke bleibt. */
  private vergissFernes(x0: number, z0: number, x1: number, z1: number): void {
    const r = BEHALTE_M;
    this.aufgeraeumtBei = [x0, z0];
    const vorher = this.stuecke.size;
    for (const [key, { kasten, routen }] of this.stuecke) {
      // A piece with routes stays however far away it is. Deleting from a Map while iterating over
      // it is allowed in JavaScript.
      if (routen.length > 0 || trifft(kasten, x0 - r, z0 - r, x1 + r, z1 + r)) continue;
      this.stuecke.delete(key);
      // These results were worked out per key and are made anew if the piece returns.
      for (const karte of [this.verdeckt, this.mastGesperrt, this.laeufe, this.einzeln]) karte.delete(key);
    }
    // Auch Gleise, die nur als Nachbarn gelegt wurden oder mit der Post kamen.
    const gelegt = gelegteNetzgleise(this.gegend!.zuLage);
    for (const [key, g] of gelegt) {
      // Entries without a form stay, as do the tracks of pieces still registered, whose form must
      // remain the same object.
      if (!g || this.stuecke.has(key)) continue;
      if (!trifft(kastenUm(g.x, g.z, PUNKT_PROBEN), x0 - r, z0 - r, x1 + r, z1 + r)) gelegt.delete(key);
    }
    // If no piece went, the sample grid holds nothing to remove and stueckausgabe need not change.
    if (this.stuecke.size === vorher) return;
    this.stueckausgabe++;
    for (const [schluessel, zelle] of this.proben) {
      // The marks are taken once from the old list, so both lists are filtered by the same
      // positions and stay in step.
      const bleibt = zelle.stueck.map(({ key }) => this.stuecke.has(key));
      if (!bleibt.includes(false)) continue;
      const stueck = zelle.stueck.filter((_, k) => bleibt[k]);
      if (stueck.length === 0) this.proben.delete(schluessel);
      else this.proben.set(schluessel, { stueck, probe: zelle.probe.filter((_, k) => bleibt[k]) });
    }
  }

  private stueckeIn(x0: number, z0: number, x1: number, z1: number): Netzstueck[] {
    return [...this.stuecke.values()].filter(({ kasten }) => trifft(kasten, x0, z0, x1, z1));
  }

  /**
   * Sorted by key, so the result does not depend on the order in which pieces were registered.
   * bahnhofsenden needs this, as the first piece to name a station decides its direction.
   */
  private sortiertIn(x0: number, z0: number, x1: number, z1: number): Netzstueck[] {
    return this.stueckeIn(x0, z0, x1, z1).sort((a, b) => (a.key < b.key ? -1 : 1));
  }

  keysIn(x0: number, z0: number, x1: number, z1: number): string[] {
    return this.stueckeIn(x0, z0, x1, z1).map(({ key }) => key);
  }

  trifft(x0: number, z0: number, x1: number, z1: number): boolean {
    // The bare name calls the imported function, not this method.
    for (const { kasten } of this.stuecke.values()) if (trifft(kasten, x0, z0, x1, z1)) return true;
    return false;
  }

  private kreuzungenDesPaars(a: string, b: string): Kreuzungen {
    // Sorting the pair lets both tracks share one entry, and kreuzungenZwischen gets them in the
    // same order whichever side asks first.
    const [erster, zweiter] = a < b ? [a, b] : [b, a];
    const paar = erster + "#" + zweiter;
    let kreuzungen = this.kreuzungenJePaar.get(paar);
    if (!kreuzungen) {
      const A = this.form(erster);
      const B = this.form(zweiter);
      kreuzungen = A && B ? kreuzungenZwischen(A, B) : { boegen: [], ueberfuehrungen: [] };
      this.kreuzungenJePaar.set(paar, kreuzungen);
    }
    return kreuzungen;
  }

  /** Das Gleis mit allem, was es kreuzt. */
  private mitKreuzungen(key: string): Netzgleisform | null {
    const g = this.form(key);
    // The lists are stored on the track form itself, so they travel with a copy of it. Both must
    // be present to skip the work; an empty list counts as present.
    if (!g || (g.boegen && g.ueberfuehrungen)) return g;
    const kasten = kastenUm(g.x, g.z, RASTER_PROBEN);
    const andere = new Set(this.imKasten(kasten, 20));
    // Eine neu gebaute Linie steht nicht im Verzeichnis, doch der Zug fährt darauf.
    for (const stueck of this.stuecke.values()) {
      if (stueck.routen.length > 0 && trifft(stueck.kasten, ...kasten)) andere.add(stueck.key);
    }
    // The track's own box naturally meets its own section, so its key has to come out again.
    andere.delete(key);
    const kreuzungen = Array.from(andere, (anderer) => this.kreuzungenDesPaars(key, anderer));
    g.boegen = kreuzungen.flatMap(({ boegen }) => boegen);
    g.ueberfuehrungen = kreuzungen.flatMap(({ ueberfuehrungen }) => ueberfuehrungen);
    return g;
  }

  boegenVon(key: string): Bogen[] {
    return this.mitKreuzungen(key)?.boegen ?? [];
  }

  ueberfuehrungenVon(key: string): Ueberfuehrung[] {
    return this.mitKreuzungen(key)?.ueberfuehrungen ?? [];
  }

  boegenNah(x: number, z: number, radius: number): Bogen[] {
    // An arch sits in several cells and is met repeatedly; as a Map key it still counts once.
    const gefunden = new Map<Bogen, number>();
    const pruefe = (boegen?: readonly Bogen[]) =>
      boegen?.forEach((bogen) => {
        const d = Math.hypot(bogen.x - x, bogen.z - z);
        if (d <= radius) gefunden.set(bogen, d);
      });
    const zelle = (m: number) => Math.floor(m / BOGEN_M);
    // Ein weiter Umkreis hat mehr Zellen, als überhaupt belegt sind.
    if (((2 * radius) / BOGEN_M) ** 2 > this.bogenzellen.size) this.bogenzellen.forEach(pruefe);
    else {
      // A radius of 640 m spans about 20 by 20 cells. With 150 occupied cells the branch above is
      // shorter; a radius of 100 m covers about 10 and comes here.
      for (let i = zelle(x - radius); i <= zelle(x + radius); i++) {
        for (let j = zelle(z - radius); j <= zelle(z + radius); j++) pruefe(this.bogenzellen.get(zellSchluessel(i, j)));
      }
    }
    return [...gefunden].sort((a, b) => a[1] - b[1]).map(([bogen]) => bogen);
  }

  /** Marken, wo ein Stück auf dem Gleis eines anderen liegt; dieses andere zeichnet es. */
  netzVerdeckt(key: string): Uint8Array {
    return rechneDurch(this.netzVerdecktInScheiben(key));
  }

  /**
   * The result is stored only after the last slice, so an abandoned run leaves no half-filled
   * marks behind. For a key that is not registered the empty array is not stored, and a later call
   * can still succeed.
   */
  *netzVerdecktInScheiben(key: string): Generator<void, Uint8Array> {
    const bekannt = this.verdeckt.get(key);
    if (bekannt) return bekannt;
    const stueck = this.stuecke.get(key);
    const marken = new Uint8Array(stueck ? stueck.g.n + 1 : 0);
    if (!stueck) return marken;
    const { x, z, h, n } = stueck.g;
    const [x0, z0, x1, z1] = stueck.kasten;
    for (const anderer of this.imKasten(stueck.kasten, 5)) {
      // Only a track with a smaller key can cover this one, so of two tracks on the same spot
      // exactly one is marked. Where A|B and A|C coincide, A|C gives way.
      const fremd = anderer < key ? this.form(anderer) : null;
      if (!fremd) continue;
      const raster = new Segmentraster(fremd.x, fremd.z, 5, [x0 - 10, z0 - 10, x1 + 10, z1 + 10]);
      for (let k = 0; k <= n; k++) {
        if (k % PROBEN_JE_SCHEIBE === 0) yield;
        if (marken[k]) continue;
        // Direction from the sample before to the one after; at both ends the sample itself
        // replaces the missing neighbour.
        const dx = x[Math.min(n, k + 1)] - x[Math.max(0, k - 1)];
        const dz = z[Math.min(n, k + 1)] - z[Math.max(0, k - 1)];
        const l = Math.hypot(dx, dz) || 1;
        const deckt = (j: number): boolean => {
          const ux = fremd.x[j + 1] - fremd.x[j];
          const uz = fremd.z[j + 1] - fremd.z[j];
          const m = Math.hypot(ux, uz) || 1;
          // 0.995 is the cosine of about 5.7°. Because of the absolute value, a track laid in the
          // opposite direction counts too.
          if (Math.abs(dx * ux + dz * uz) / (l * m) < 0.995) return false;
          const t = fussanteil(x[k] - fremd.x[j], z[k] - fremd.z[j], ux, uz);
          const abstand = Math.hypot(x[k] - fremd.x[j] - ux * t, z[k] - fremd.z[j] - uz * t);
          // The height is compared at the foot point, so a track passing above or below is not
          // taken for the same one.
          return abstand <= 0.3 && Math.abs(fremd.h[j] + (fremd.h[j + 1] - fremd.h[j]) * t - h[k]) <= 0.1;
        };
        if (raster.ringsum(x[k], z[k], deckt)) marken[k] = 1;
      }
    }
    this.verdeckt.set(key, marken);
    return marken;
  }

  *netzMastGesperrt(key: string, versatz: number, radius: number): Generator<void, Uint8Array> {
    const bekannt = this.mastGesperrt.get(key);
    if (bekannt) return bekannt;
    const stueck = this.stuecke.get(key);
    const marken = new Uint8Array(stueck ? stueck.g.n + 1 : 0);
    if (!stueck) return marken;
    const { x, z, h, n } = stueck.g;
    const mx = new Float64Array(n + 1);
    const mz = new Float64Array(n + 1);
    for (let k = 0; k <= n; k++) {
      // The last sample has no segment after it and takes the direction of the last one.
      const i = Math.min(k, n - 1);
      const dx = x[i + 1] - x[i];
      const dz = z[i + 1] - z[i];
      const l = Math.hypot(dx, dz) || 1;
      // The mast stands square to the track: on a track running towards +x, an offset of 5 puts it
      // 5 m towards +z.
      mx[k] = x[k] - (dz / l) * versatz;
      mz[k] = z[k] + (dx / l) * versatz;
    }
    // The search must reach as far as the largest clearance nah can ask for, so the height
    // difference is taken as unlimited here.
    const weite = Math.max(radius, dammfussM(Infinity));
    const rand = versatz + weite + 2;
    const [x0, z0, x1, z1] = stueck.kasten;
    for (const anderer of this.imKasten(stueck.kasten, rand)) {
      const fremd = anderer === key ? null : this.form(anderer);
      if (!fremd) continue;
      const raster = new Segmentraster(fremd.x, fremd.z, weite, [x0 - rand, z0 - rand, x1 + rand, z1 + rand]);
      for (let k = 0; k <= n; k++) {
        if (k % PROBEN_JE_SCHEIBE === 0) yield;
        if (marken[k]) continue;
        const nah = (j: number) => {
          // How much room the other track needs depends on how far it lies above this one. Where
          // it runs in a tunnel, there is no embankment and just radius counts.
          const frei = Math.max(radius, fremd.tunnel[j] ? 0 : dammfussM(fremd.h[j] - h[k]));
          return streckenAbstand(mx[k], mz[k], fremd.x[j], fremd.z[j], fremd.x[j + 1], fremd.z[j + 1]) < frei;
        };
        if (raster.ringsum(mx[k], mz[k], nah)) marken[k] = 1;
      }
    }
    for (const bogen of this.boegenVon(key)) {
      // Only the track passing underneath is blocked here. The upper one appears in the same list
      // but has its masts on top of the arch.
      if (bogen.unten !== key) continue;
      for (let k = 0; k <= n; k++) {
        const dx = mx[k] - bogen.x;
        const dz = mz[k] - bogen.z;
        const zurOberen = Math.abs(dx * bogen.Oz - dz * bogen.Ox);
        const zurUnteren = Math.abs(dx * bogen.Lz - dz * bogen.Lx);
        // The same parallelogram as in bogenImWeg, tested at the mast instead of the track and
        // with margins of 2 and 3 m.
        if (zurOberen <= BOGEN_STIRN + bogenFluegel(bogen) + 2 && zurUnteren <= BOGEN_HALB + BOGEN_FLUEGEL + 3) {
          marken[k] = 1;
        }
      }
    }
    this.mastGesperrt.set(key, marken);
    return marken;
  }

  private laeufeVon(key: string): Landschaftslauf[] {
    let laeufe = this.laeufe.get(key);
    if (!laeufe) {
      laeufe = landschaftslaeufe(holeAbschnitt(key)?.landschaft);
      this.laeufe.set(key, laeufe);
    }
    return laeufe;
  }

  private laufBei({ key, n, spielLaenge }: Netzgleisform, k: number): Landschaftslauf | undefined {
    // Converts the sample into the section's own metres: with n = 2000 and spielLaenge = 5000,
    // sample 500 lies at 1250.
    const m = (k / n) * spielLaenge;
    const laeufe = this.laeufeVon(key);
    // The end of a run is excluded, so the very end of the section finds none and takes the last
    // run. Without any runs the result is undefined.
    return laeufe.find(({ vonM, bisM }) => vonM <= m && m < bisM) ?? laeufe[laeufe.length - 1];
  }

  netzPunkte(x0: number, z0: number, x1: number, z1: number): Netzpunkte {
    const x: number[] = [];
    const z: number[] = [];
    const zone: (Landschaftslauf | undefined)[] = [];
    // Pieces are chosen by their box and given whole, so points may lie outside the rectangle
    // asked for.
    for (const { g } of this.stueckeIn(x0, z0, x1, z1)) {
      for (let k = 0; k <= g.n; k += PUNKT_PROBEN) {
        x.push(g.x[k]);
        z.push(g.z[k]);
        zone.push(this.laufBei(g, k));
      }
    }
    return { x: Float32Array.from(x), z: Float32Array.from(z), zone };
  }

  netzZone(x: number, z: number, radius = 900): string {
    const i = Math.floor(x / ZONE_M);
    const j = Math.floor(z / ZONE_M);
    const schluessel = zellSchluessel(i, j);
    const bekannt = this.zonen.get(schluessel);
    if (bekannt !== undefined) return bekannt;
    // Measured from the middle of the cell, so that every point in it gets the same answer,
    // whichever was asked first.
    const mx = (i + 0.5) * ZONE_M;
    const mz = (j + 0.5) * ZONE_M;
    // Starts at the squared radius and shrinks with each nearer sample. If nothing lies within the
    // radius, the zone stays empty.
    let abstand2 = radius * radius;
    let zone = "";
    for (const { g, kasten } of this.stuecke.values()) {
      if (!trifft(kasten, mx - radius, mz - radius, mx + radius, mz + radius)) continue;
      for (let k = 0; k <= g.n; k += 10) {
        const d2 = (g.x[k] - mx) ** 2 + (g.z[k] - mz) ** 2;
        if (d2 >= abstand2) continue;
        abstand2 = d2;
        zone = this.laufBei(g, k)?.art ?? "";
      }
    }
    // The cache is emptied as a whole once it is too large; entries come back when asked for.
    if (this.zonen.size > ZONEN_HOECHSTENS) this.zonen.clear();
    this.zonen.set(schluessel, zone);
    return zone;
  }

  netzGleise(x0: number, z0: number, x1: number, z1: number): Netzgleisform[] {
    return this.sortiertIn(x0, z0, x1, z1).map(({ g }) => g);
  }

  /** Jeder Bahnhof an einem Ende alter Stücke einmal, mit Richtung des Gleises und der Seite seines Gebäudes. */
  private *bahnhofsenden(x0: number, z0: number, x1: number, z1: number) {
    const gesehen = new Set<string>();
    for (const { g, key } of this.sortiertIn(x0, z0, x1, z1)) {
      if (holeAbschnitt(key)?.variante) continue;
      for (const ort of [g.a, g.b]) {
        // A station is marked as seen by the first piece that names it, so later pieces do not
        // place it a second time.
        if (gesehen.has(ort) || istAbzweigname(ort) || bahnhofArt(ort) === "abzweig") continue;
        gesehen.add(ort);
        const { k, tx, tz } = steigmitteAm(g, ort);
        // The sign follows the direction of the track, so the building keeps its side if the track
        // is laid the other way round. For (1, 0) seite is -1 and the offset (-tz, tx) * seite is
        // (0, -1); for (-1, 0) seite is 1 and the offset is again (0, -1).
        yield { ort, x: g.x[k], z: g.z[k], tx, tz, seite: tx - 0.3 * tz > 0 ? -1 : 1 };
      }
    }
  }

  netzHalte(x0: number, z0: number, x1: number, z1: number): Punkt[] {
    const halte: Punkt[] = [];
    for (const { x, z, tx, tz, seite } of this.bahnhofsenden(x0, z0, x1, z1)) {
      halte.push([x - tz * 26 * seite, z + tx * 26 * seite]);
    }
    return halte;
  }

  netzEmpfang(x0: number, z0: number, x1: number, z1: number): Vorplatz[] {
    const plaetze: Vorplatz[] = [];
    // Searched with 80 m more on each side, because a forecourt can reach into the rectangle from
    // a station outside it.
    for (const { ort, x, z, tx, tz, seite } of this.bahnhofsenden(x0 - 80, z0 - 80, x1 + 80, z1 + 80)) {
      // Das andere Ende eines langen Stücks liegt oft weit draußen.
      if (x < x0 - 80 || x > x1 + 80 || z < z0 - 80 || z > z1 + 80) continue;
      // Ein Güterhalt hat kein Empfangsgebäude.
      if (holeNetzBahnhof(ort)?.verlad) continue;
      const haus = this.gegend && bahnhofsplatz(this.gegend, ort);
      if (haus) {
        const weg = (haus.tief / 2) * haus.seite;
        const mitte = { x: haus.x - haus.tz * weg, z: haus.z + haus.tx * weg };
        // Signed distance from the middle of the forecourt to the track, measured across the
        // building's axis.
        const zumGleis = (z - mitte.z) * haus.tx - (x - mitte.x) * haus.tz;
        plaetze.push({ ...mitte, tx: haus.tx, tz: haus.tz, lang: haus.halb + 6, tief: (haus.tief + 9) / 2, zumGleis });
        continue;
      }
      const [laenge, tiefe] = EMPFANG[bahnhofArt(ort)] ?? EMPFANG_KLEIN;
      // For "mittel" with 23 and 12, tief becomes 10.5, the middle lies 15.5 m from the track and
      // lang is 29.
      const tief = (tiefe + 9) / 2;
      const weg = (5 + tief) * seite;
      plaetze.push({ x: x - tz * weg, z: z + tx * weg, tx, tz, lang: laenge + 6, tief });
    }
    return plaetze;
  }

  private einzelnVon({ g, key }: Netzstueck): Netzeinzelstueck[] {
    let liste = this.einzeln.get(key);
    if (liste) return liste;
    let hash = 7;
    // The remainder keeps the value below 1 000 003, so the multiplications stay exact integers.
    for (let i = 0; i < key.length; i++) hash = (hash * 31 + key.charCodeAt(i)) % 1000003;
    liste = [];
    const abschnitt: Abschnitt | undefined = holeAbschnitt(key);
    for (const { was, bei_m } of abschnitt?.einzelstuecke ?? []) {
      if (!EINZELSTUECKE.has(was)) continue;
      // Kept between 1 and n - 1, so that a sample on either side exists for the direction.
      const k = Math.min(g.n - 1, Math.max(1, Math.round((bei_m / g.spielLaenge) * g.n)));
      const dx = g.x[Math.min(g.n, k + 1)] - g.x[k - 1];
      const dz = g.z[Math.min(g.n, k + 1)] - g.z[k - 1];
      const l = Math.hypot(dx, dz) || 1;
      // The seed depends only on key and position, so an object stands in the same place after its
      // piece was forgotten and laid again. The draws are used in the order side, distance, w;
      // changing that order would move everything.
      const ziehe = erzeugeZufall(hash * 7919 + Math.round(bei_m) * 104729);
      const seite = ziehe() < 0.5 ? -1 : 1;
      // Between 25 and 60 m from the track; a draw of 0.5 gives 42.5 m.
      const weg = seite * (25 + 35 * ziehe());
      liste.push({ x: g.x[k] - (dz / l) * weg, z: g.z[k] + (dx / l) * weg, was, w: ziehe() });
    }
    this.einzeln.set(key, liste);
    return liste;
  }

  netzEinzel(x0: number, z0: number, x1: number, z1: number): Netzeinzelstueck[] {
    // The extra 60 m match the largest distance in einzelnVon, so objects of a track outside the
    // rectangle are found too. The filter then excludes the upper edges, and an object on the
    // border of two adjoining rectangles belongs to just one.
    return this.sortiertIn(x0 - 60, z0 - 60, x1 + 60, z1 + 60)
      .flatMap((stueck) => this.einzelnVon(stueck))
      .filter(({ x, z }) => x >= x0 && x < x1 && z >= z0 && z < z1);
  }
}

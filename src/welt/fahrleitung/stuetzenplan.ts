// Plant die Stützen der Fahrleitung eines Netzstücks. Was zwei Stücke teilen, baut das mit dem kleineren Schlüssel.
// Die Orte kommen aus einem Plan, in dem alles elektrisch ist: So rückt kein Mast, wenn ein Nachbar Strom bekommt.

import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { kastenUm } from "../gleis/boegen.ts";
import {
  type Fahrleitungskontext,
  GLEIS_QUER_M,
  type Joch,
  MAST_QUER_M,
  type Mastseite,
  SPANNWEITE_M,
  type Stuecklinie,
  type Stuetze,
  type Stuetzenort,
  type Stuetzenplan,
} from "./kontext.ts";
import { gleisNah, naechsteProbe, probeBei, type Querung, querungen, stueckPunkt } from "./stuecklinie.ts";
import { verteileStuetzen } from "./stuetzenorte.ts";

/**
 * Search margin around the piece's box. It is wider than PARALLEL_BIS_M, so tracks that
 * nebengleise may reach are already in the neighbour list.
 */
const NACHBARN_M = 40;
const MAST_FREI_M = 4.6;
/** So hoch darüber oder so tief darunter steht einem Gleis kein Mast im Weg. */
const STOCKWERK_M = 12;
const KURZE_BRUECKE_M = 70;
/** Näher beieinander sind zwei Stücke dasselbe Gleis. */
const SELBES_GLEIS_M = 0.35;
/**
 * A shared support farther than this from the own line is not taken over as a foreign one.
 */
const GETEILT_BIS_M = 16;
const PARALLEL_BIS_M = 30;
/**
 * Neighbours closer than this get a portal over both tracks, because a mast halfway would stand
 * less than MAST_QUER_M − 0.75 from either axis.
 */
const JOCH_BIS_M = 2 * MAST_QUER_M - 1.5;
/**
 * From JOCH_BIS_M up to here one mast in the middle serves both tracks; beyond it each track gets
 * its own mast.
 */
const MITTELMAST_BIS_M = 2 * MAST_QUER_M + 3;
/** Die Spannweite, am Nachbargleis gemessen */
const FELD_HOECHSTENS_M = SPANNWEITE_M + 4;
const PROBEN_JE_SCHEIBE = 64;
const STUETZEN_JE_SCHEIBE = 4;
const SEITEN = [-1, 1] as const;

interface Nachbar {
  key: string;
  linie: Stuecklinie;
  verdeckt: Uint8Array;
  elektrisch: boolean;
  /** elektrisch und mit kleinerem Schlüssel */
  baut: boolean;
}

/**
 * One place where the cross line at s meets a neighbour, with t as the signed offset from the own
 * axis. The same neighbour can appear more than once.
 */
type Nebengleis = Querung & Nachbar;

/**
 * Plans one piece and fills the plan object it is given. Neighbours with a smaller key are planned
 * first, and what they share comes back here as foreign supports.
 */
class Planer {
  private readonly nachbarn: Nachbar[] = [];
  /**
   * Supports that building neighbours share with this piece, as distances along this piece. Both
   * the distribution of places and tragenNachbarn read them, so they must be complete before the
   * first stuetzeBei.
   */
  private readonly fremde: Stuetzenort[] = [];

  constructor(
    private readonly kontext: Fahrleitungskontext,
    private readonly key: string,
    private readonly linie: Stuecklinie,
    private readonly alle: boolean,
    private readonly plan: Stuetzenplan,
  ) {}

  /**
   * The recursion into neighbours ends because baut demands a strictly smaller key. The real plan
   * also asks for the all-electric plan of the same key, which never asks back for a real one.
   */
  *plane(): Generator<void, void> {
    const { kontext, key, linie, plan, fremde } = this;
    yield* this.sammleNachbarn();
    // One flag for each sample 0 to n, hence n + 1. It marks hidden samples that lie on the same
    // track as a building neighbour.
    plan.gedeckt = new Uint8Array(linie.n + 1);
    const verdeckt = yield* kontext.verdeckt(key);
    for (const nachbar of this.nachbarn.filter(({ baut }) => baut)) {
      for (let i = 0; i <= linie.n; i++) {
        if (!verdeckt[i] || plan.gedeckt[i]) continue;
        if (gleisNah(nachbar.linie, linie.x[i], linie.z[i], SELBES_GLEIS_M)) plan.gedeckt[i] = 1;
        if (i % PROBEN_JE_SCHEIBE === 0) yield;
      }
      fremde.push(...this.fremdeStuetzen(yield* planeInScheiben(kontext, nachbar.key, this.alle)));
    }
    // Keeps the planned position and decides anew who builds there. A place planned as foreign at
    // 120 stays foreign if a neighbour really hands over a support at 121.5, with s still 120;
    // otherwise it becomes an own mast.
    const wieGeplant = ({ s, art }: Stuetzenort): Stuetzenort => {
      const fremd = art === "fremd" && fremde.find((ort) => Math.abs(ort.s - s) <= 2);
      return fremd ? { ...fremd, s } : { s, art: "mast" };
    };
    const orte = this.alle
      ? yield* verteileStuetzen(kontext, key, linie, fremde)
      : (yield* planeInScheiben(kontext, key, true)).orte.map(wieGeplant);
    // Supports and places are pushed as a pair, so equal indexes in plan.stuetzen and plan.orte
    // belong together. A place without a support enters neither list.
    for (const [k, ort] of orte.entries()) {
      if (k % STUETZEN_JE_SCHEIBE === 0) yield;
      const stuetze = this.stuetzeBei(ort);
      if (!stuetze) continue;
      plan.stuetzen.push(stuetze);
      plan.orte.push(ort);
    }
  }

  private *sammleNachbarn(): Generator<void, void> {
    const { kontext } = this;
    const [x0, z0, x1, z1] = kastenUm(this.linie.x, this.linie.z, 5);
    for (const key of kontext.netzIn(x0 - NACHBARN_M, z0 - NACHBARN_M, x1 + NACHBARN_M, z1 + NACHBARN_M)) {
      const linie = key !== this.key && kontext.gleis(key);
      if (!linie) continue;
      // With alle set, kontext.elektrisch is not asked, so the result does not hang on which
      // neighbours have power.
      const elektrisch = this.alle || kontext.elektrisch(key);
      this.nachbarn.push({
        key,
        linie,
        verdeckt: yield* kontext.verdeckt(key),
        elektrisch,
        baut: elektrisch && key < this.key,
      });
      yield;
    }
  }

  /**
   * Turns the shared points of a neighbour's plan into distances along this line, snapped to the
   * nearest sample. Points meant for another piece or too far away drop out.
   */
  private fremdeStuetzen({ geteilt }: Stuetzenplan): Stuetzenort[] {
    return geteilt.flatMap(({ x, z, art, mit }) => {
      const probe = mit === this.key ? naechsteProbe(this.linie, x, z, GETEILT_BIS_M) : -1;
      if (probe < 0) return [];
      const s = probe * this.linie.schritt;
      const p = stueckPunkt(this.linie, s, 0);
      // The shared point lies on the builder's axis, so the sign tells on which side the builder
      // runs. For tx = 1, tz = 0 and a point at larger z it is 1. A portal gets 0, which later
      // matches neither side.
      return { s, art: "fremd", innen: art === "joch" ? 0 : Math.sign((z - p.z) * p.tx - (x - p.x) * p.tz) || 1 };
    });
  }

  private aufKurzerBruecke(probe: number): boolean {
    const bruecke = this.kontext.bruecke(this.key);
    if (!bruecke[probe]) return false;
    // Widens the range sample by sample in both directions. Past either end the array yields
    // undefined, which stops the loop.
    let [von, bis] = [probe, probe];
    while (bruecke[von - 1]) von--;
    while (bruecke[bis + 1]) bis++;
    return (bis - von + 1) * this.linie.schritt <= KURZE_BRUECKE_M;
  }

  /**
   * Offers a mast at the normal distance, or null if a neighbouring track runs too close to it at
   * a similar height.
   */
  private freierMast(s: number, seite: number): Mastseite | null {
    const { x, z, h } = stueckPunkt(this.linie, s, seite * MAST_QUER_M);
    const imWeg = this.nachbarn.some(({ linie, verdeckt }) => {
      if (!gleisNah(linie, x, z, MAST_FREI_M, verdeckt)) return false;
      // The radius is one step larger than in the test before, since the nearest sample can lie
      // farther away than the nearest point of the line.
      const probe = naechsteProbe(linie, x, z, MAST_FREI_M + linie.schritt);
      return Math.abs(linie.h[probe] - h) < STOCKWERK_M;
    });
    return imWeg ? null : { quer: seite * MAST_QUER_M };
  }

  /** Das nächste zuerst. */
  private nebengleise(s: number): Nebengleis[] {
    const p = stueckPunkt(this.linie, s, 0);
    // Keeps near-parallel tracks at about the same height and leaves out the own track under
    // another key. The order matters: mast takes the first match on its side.
    return this.nachbarn
      .flatMap((nachbar) =>
        querungen(nachbar.linie, p, PARALLEL_BIS_M, nachbar.verdeckt).map((q) => ({ ...q, ...nachbar })),
      )
      .filter(({ t, h, sin }) => sin > 0.9 && Math.abs(h - p.h) <= 2.5 && Math.abs(t) > SELBES_GLEIS_M)
      .sort((a, b) => Math.abs(a.t) - Math.abs(b.t));
  }

  /**
   * Records the point on the own axis, not the mast itself; the neighbour projects it onto its own
   * line in fremdeStuetzen.
   */
  private teile(s: number, art: "joch" | "mitte", mit: string): void {
    const { x, z } = stueckPunkt(this.linie, s, 0);
    this.plan.geteilt.push({ x, z, art, mit });
  }

  /** Ob der Draht hier von einer Stütze der Nachbarn zur nächsten reicht. */
  private tragenNachbarn(s: number): boolean {
    // Without a support on one side, max or min gives an infinite value, so the distance is
    // infinite and the answer false. A support exactly at s counts on both sides and gives 0.
    const orte = this.fremde.map((ort) => ort.s);
    const davor = Math.max(...orte.filter((ort) => ort <= s));
    const danach = Math.min(...orte.filter((ort) => ort >= s));
    return danach - davor <= FELD_HOECHSTENS_M;
  }

  private joch(s: number, neben: readonly Nebengleis[]): Joch {
    const { SO } = this.kontext;
    const bei = (quer: number) => stueckPunkt(this.linie, s, quer);
    const eigene = { t: 0, h: bei(0).h };
    // The portal spans all side tracks found, including those it carries no wire for. With offsets
    // 0, 4.5 and 9 its legs stand at −MAST_QUER_M and 9 + MAST_QUER_M.
    const linien = [eigene, ...neben];
    // Wer selbst baut, hängt seinen Draht an die eigenen Stützen.
    const getragene = neben.filter(({ elektrisch, baut }) => elektrisch && !baut);
    const a = bei(Math.min(...linien.map(({ t }) => t)) - MAST_QUER_M);
    const b = bei(Math.max(...linien.map(({ t }) => t)) + MAST_QUER_M);
    const gleise = [eigene, ...getragene].flatMap(({ t, h }) =>
      SEITEN.map((seite) => bei(t + seite * GLEIS_QUER_M)).map(({ x, z }) => ({ x, z, yS: h + SO })),
    );
    const joch = { ax: a.x, az: a.z, bx: b.x, bz: b.z, yS: Math.max(...linien.map(({ h }) => h)) + SO, gleise };
    this.plan.joche.push(joch);
    // The set keeps a neighbour that crosses here twice from receiving the same support twice.
    for (const key of new Set(getragene.map((nachbar) => nachbar.key))) this.teile(s, "joch", key);
    return joch;
  }

  private mast(s: number, seite: number, neben: readonly Nebengleis[]): Mastseite | null {
    const nachbar = neben.find(({ t }) => t * seite > 0 && Math.abs(t) < MITTELMAST_BIS_M);
    if (!nachbar) return this.freierMast(s, seite);
    // The neighbour with the smaller key puts up the middle mast, so this side stays empty.
    if (nachbar.baut) return null;
    if (!nachbar.elektrisch) return { quer: nachbar.t / 2 };
    this.teile(s, "mitte", nachbar.key);
    // For an offset of −10 the mast stands at −5, and mitte is 5 − GLEIS_QUER_M. Without power on
    // the neighbour, the line above returns the same place without mitte.
    return { quer: nachbar.t / 2, mitte: Math.abs(nachbar.t) / 2 - GLEIS_QUER_M };
  }

  /**
   * The order of cases counts: tunnel and short bridge win even over a foreign support. May add
   * portals and shared points to the plan as a side effect, so call it once for each place.
   */
  private stuetzeBei({ s, art, innen }: Stuetzenort): Stuetze | undefined {
    const probe = probeBei(this.linie, s);
    if (this.kontext.tunnel(this.key)[probe]) return { s, art: "decke", seiten: [null, null] };
    if (this.aufKurzerBruecke(probe)) return { s, art: "frei", seiten: [null, null] };
    if (art === "fremd") {
      // An own mast stands only opposite the builder's side. With innen 0, under a foreign portal,
      // neither side matches and both stay empty.
      const aussen = (seite: number) => (innen === -seite ? this.freierMast(s, seite) : null);
      return { s, art, seiten: [aussen(-1), aussen(1)] };
    }
    const neben = this.nebengleise(s);
    const enge = neben.filter(({ t }) => Math.abs(t) < JOCH_BIS_M);
    // No support is needed where a close neighbour builds and its supports already lie near enough
    // together. If the gap is too wide, the piece builds its own portal.
    if (enge.some(({ baut }) => baut) && this.tragenNachbarn(s)) return undefined;
    if (enge.length > 0) return { s, art: "joch", seiten: [null, null], joch: this.joch(s, neben) };
    const [links, rechts] = SEITEN.map((seite) => this.mast(s, seite, neben));
    return links || rechts ? { s, art, seiten: [links, rechts] } : undefined;
  }
}

/** Vergessen heißt neu anlegen: Ein Plan, der gerade entsteht, landet dann in der alten Ablage. */
let echte = new Map<string, Stuetzenplan>();
/**
 * Plans made as if all pieces were electric. They supply the places for the real plans.
 */
let unterStrom = new Map<string, Stuetzenplan>();

/** `alle`: als wäre jedes Stück elektrisch. */
export function* planeInScheiben(
  kontext: Fahrleitungskontext,
  key: string,
  alle = false,
): Generator<void, Stuetzenplan> {
  const plaene = alle ? unterStrom : echte;
  // Only finished plans are stored, so a hit is never half filled.
  const bekannt = plaene.get(key);
  if (bekannt) return bekannt;
  const plan: Stuetzenplan = { stuetzen: [], joche: [], geteilt: [], gedeckt: new Uint8Array(0), orte: [] };
  const linie = kontext.gleis(key);
  // An unknown piece gets an empty plan that is not stored, so it is planned once its track
  // exists.
  if (!linie) return plan;
  yield* new Planer(kontext, key, linie, alle, plan).plane();
  plaene.set(key, plan);
  return plan;
}

export const planeStuetzen = (kontext: Fahrleitungskontext, key: string): Stuetzenplan =>
  rechneDurch(planeInScheiben(kontext, key));

/**
 * With auchOrte false the all-electric plans survive, so the supports are decided anew at
 * unchanged places.
 */
export function vergissStuetzen(auchOrte = true): void {
  echte = new Map();
  if (auchOrte) unterStrom = new Map();
}

/** So weit rückt eine Stütze, um nicht auf einem Bahnübergang zu stehen; der nächste Platz zuerst. */
const NEBEN_DIE_STRASSE_M = [0, 2, -2, 4, -4, 6, -6];

/** Wo eine Stütze wirklich steht. Im Plan behält sie ihren Platz: Nach ihm rechnet das Spiel den Bau ab. */
export function standortVon(kontext: Fahrleitungskontext, linie: Stuecklinie, { s, seiten }: Stuetze): number {
  // Both sides must be clear of the road at the same shift; an empty side counts as clear. If 0
  // and 2 fail and −2 fits, the support moves to s − 2. If no shift fits, it stays at s.
  const frei = (weit: number) =>
    seiten.every((seite) => {
      const p = seite && stueckPunkt(linie, s + weit, seite.quer);
      return !p || !kontext.aufStrasse(p.x, p.z);
    });
  return s + (NEBEN_DIE_STRASSE_M.find(frei) ?? 0);
}

export const FUNDAMENT_UEBER_FUSS_M = 0.25;

/** Ein Mast steht auf dem Boden, aber nie höher als der Schotter. */
export const mastfussBei = (kontext: Fahrleitungskontext, x: number, z: number, schiene: number): number =>
  Math.min(kontext.boden(x, z), schiene - 0.3);

/** Die Oberseiten aller Fundamente im Umkreis. */
export function mastFuesseBei(kontext: Fahrleitungskontext, x: number, z: number, r: number) {
  const fuesse: { x: number; y: number; z: number }[] = [];
  for (const key of kontext.netzIn(
    x - r - MAST_QUER_M,
    z - r - MAST_QUER_M,
    x + r + MAST_QUER_M,
    z + r + MAST_QUER_M,
  )) {
    // The box can also return pieces without power; they have no masts and are skipped before any
    // planning.
    const linie = kontext.elektrisch(key) && kontext.gleis(key);
    if (!linie) continue;
    for (const stuetze of planeStuetzen(kontext, key).stuetzen) {
      const achse = stueckPunkt(linie, stuetze.s, 0);
      // Coarse test on the axis, which spares the road search for distant supports. The exact test
      // follows for each foot.
      if (Math.hypot(achse.x - x, achse.z - z) > r + 2 * MAST_QUER_M) continue;
      const s = standortVon(kontext, linie, stuetze);
      for (const seite of stuetze.seiten) {
        // On a bridge there is no foundation in the ground. The sample is taken at the shifted
        // place, not the planned one.
        if (!seite || kontext.bruecke(key)[probeBei(linie, s)]) continue;
        const p = stueckPunkt(linie, s, seite.quer);
        if (Math.hypot(p.x - x, p.z - z) > r) continue;
        fuesse.push({ x: p.x, y: mastfussBei(kontext, p.x, p.z, p.h + kontext.SO) + FUNDAMENT_UEBER_FUSS_M, z: p.z });
      }
    }
  }
  return fuesse;
}

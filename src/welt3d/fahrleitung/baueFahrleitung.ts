// Die Fahrleitung eines Abschnitts, jede Stütze so weit, wie der Bauzug gekommen ist.
import type { Group, Mesh } from "three";
import {
  type Fahrleitungskontext,
  GLEIS_QUER_M,
  type Joch,
  MAST_QUER_M,
  type Mastseite,
  type Stuecklinie,
} from "../../welt/fahrleitung/kontext.ts";
import { probeBei, stueckPunkt } from "../../welt/fahrleitung/stuecklinie.ts";
import { bogenDurchgaenge } from "../../welt/fahrleitung/stuetzenorte.ts";
import { mastfussBei, planeInScheiben, standortVon } from "../../welt/fahrleitung/stuetzenplan.ts";
import { netzWerfer } from "../gleis/netzwerfer.ts";
import { bereiteAtlas, KARTEN } from "./atlas.ts";
import { type Drahtenden, haengtBei } from "./bahnhofsdraht.ts";
import { erzeugeDrahtStoff, legeDraehte } from "./draehte.ts";
import { merkeFahrdraht } from "./fahrdraht.ts";
import { baustufen, Kettenwerk, STUFE } from "./kettenwerk.ts";
import { DRAHT_STAERKEN, FAHRLEITUNG_HOEHEN } from "./masse.ts";
import { baueFundament, baueGittermast, baueJochbalken, legeKarte, Viereckbauer } from "./masten.ts";

/**
 * A mast this far from its track axis gets the cantilever card unstretched; other distances scale
 * it.
 */
const AUSLEGER_M = MAST_QUER_M - GLEIS_QUER_M;
const AUF_BRUECKE_M = 0.75;

const fahrdrahtStoff = erzeugeDrahtStoff("#3a3632");
const seilStoff = erzeugeDrahtStoff("#48423b");

/**
 * Collects the iron of one section in a single Viereckbauer, so that masts, portals and ceiling
 * fittings end up in one mesh. The methods append quads; baueFahrleitung turns them into the mesh
 * at the end.
 */
class Stuetzenbau {
  readonly bauer = new Viereckbauer();

  constructor(
    private readonly kontext: Fahrleitungskontext,
    private readonly key: string,
    private readonly linie: Stuecklinie,
  ) {}

  /**
   * The foundation comes before the check of `steht`, so it shows while the mast is still missing.
   * On a bridge the foot lies AUF_BRUECKE_M below the rail and the foundation is left out.
   */
  mast(s: number, { quer, mitte }: Mastseite, steht: boolean): void {
    const { bauer, kontext, linie } = this;
    const { x, z, h, tx, tz } = stueckPunkt(linie, s, quer);
    const ort = { x, z, dx: tx, dz: tz };
    const schiene = h + kontext.SO;
    const aufBruecke = kontext.bruecke(this.key)[probeBei(linie, s)] > 0;
    const fuss = aufBruecke ? schiene - AUF_BRUECKE_M : mastfussBei(kontext, x, z, schiene);
    if (!aufBruecke) baueFundament(bauer, ort, fuss);
    if (!steht) return;
    baueGittermast(bauer, ort, fuss, schiene + FAHRLEITUNG_HOEHEN.kopf);
    // The first arm spans from the mast to the axis of its near track. With `mitte` a second one
    // follows with the opposite sign and points to the other side. A mast at MAST_QUER_M gives
    // zurAchse = AUSLEGER_M and so a `weit` of 1 or -1.
    for (const zurAchse of [Math.abs(quer) - GLEIS_QUER_M, ...(mitte ? [-mitte] : [])]) {
      const weit = (Math.sign(quer) * zurAchse) / AUSLEGER_M;
      legeKarte(bauer, KARTEN.ausleger, { x, z, dx: tz * weit, dz: -tx * weit }, schiene);
    }
  }

  decke(s: number): void {
    for (const quer of [-GLEIS_QUER_M, GLEIS_QUER_M]) {
      const { x, z, h, tx, tz } = stueckPunkt(this.linie, s, quer);
      legeKarte(this.bauer, KARTEN.decke, { x, z, dx: -tz, dz: tx }, h + this.kontext.SO, 0.8);
    }
  }

  joch({ ax, az, bx, bz, yS, gleise }: Joch, steht: boolean): void {
    const { bauer } = this;
    const laenge = Math.hypot(bx - ax, bz - az);
    // The direction is normalised so that offsets along the beam count in metres; the two ends
    // must therefore not coincide.
    const bei = (x: number, z: number) => ({ x, z, dx: (bx - ax) / laenge, dz: (bz - az) / laenge });
    for (const ort of [bei(ax, az), bei(bx, bz)]) {
      const fuss = mastfussBei(this.kontext, ort.x, ort.z, yS);
      baueFundament(bauer, ort, fuss);
      if (steht) baueGittermast(bauer, ort, fuss, yS + FAHRLEITUNG_HOEHEN.jochUnten + FAHRLEITUNG_HOEHEN.jochHoch);
    }
    if (!steht) return;
    baueJochbalken(bauer, bei(ax, az), laenge, yS);
    for (const { x, z } of gleise) legeKarte(bauer, KARTEN.haenger, bei(x, z), yS);
  }
}

/**
 * Die Stützen von `von` bis vor `bis` mit den Feldern, die an ihnen beginnen; auf einem Stück ohne Strom nur an seinen
 * `enden`. Der Fahrdraht gehört der Gruppe.
 */
export function* baueFahrleitung(
  kontext: Fahrleitungskontext,
  key: string,
  von: number,
  bis: number,
  gruppe: Group,
  enden: Drahtenden | null = null,
): Generator<void, Mesh[]> {
  const linie = (enden || kontext.elektrisch(key)) && kontext.gleis(key);
  if (!linie) return [];
  const { stuetzen, gedeckt } = yield* planeInScheiben(kontext, key);
  yield* bereiteAtlas();
  const stufe = baustufen(stuetzen, kontext.bau(key));
  // A spot is covered when the sample at s and the one a step further both are, so the edge of a
  // covered run still counts as open.
  const istGedeckt = (s: number) => gedeckt[probeBei(linie, s)] && gedeckt[probeBei(linie, s + linie.schritt)];
  // Die Stütze am Ende des Stücks hat keinen nächsten Abschnitt, der sie stellte.
  const ende = bis >= linie.n * linie.schritt ? Infinity : bis;
  const bau = new Stuetzenbau(kontext, key, linie);
  const kettenwerk = new Kettenwerk(linie, bogenDurchgaenge(kontext, key, linie), kontext.SO);
  // Nach jeder fragt auch die davor, für ihren Draht.
  const standorte: number[] = [];
  const standort = (k: number) => (standorte[k] ??= standortVon(kontext, linie, stuetzen[k]));
  for (const [k, { s: imPlan, art, seiten, joch }] of stuetzen.entries()) {
    // The planned position decides, not the shifted one, so neighbouring calls split the supports
    // without gap or duplicate: with 0 to 100 and 100 to 200, the one planned at 100 belongs to
    // the second.
    if (imPlan < von || imPlan >= ende || !haengtBei(enden, imPlan)) continue;
    const s = standort(k);
    if (!istGedeckt(s)) {
      const steht = stufe(k) >= STUFE.mast;
      for (const seite of seiten) if (seite) bau.mast(s, seite, steht);
      if (joch) bau.joch(joch, steht);
      if (art === "decke") bau.decke(s);
    }
    const naechste = stuetzen[k + 1];
    // A span needs wire at both of its supports, and on a stretch without power both must lie
    // within `enden`. With bisM = 165, abM far off and supports at 150 and 200, the wire ends at
    // 150.
    const verdrahtet =
      naechste && haengtBei(enden, naechste.s) && stufe(k) === STUFE.draht && stufe(k + 1) === STUFE.draht;
    if (verdrahtet && !istGedeckt((s + naechste.s) / 2)) kettenwerk.spanne(s, standort(k + 1));
    yield;
  }
  const eisen = bau.bauer.netz();
  yield;
  // Nothing is entered or attached before the last yield, so a generator dropped earlier leaves no
  // wire in the grid. From here on the group is the owner, and vergissFahrdraht has to be called
  // with it.
  merkeFahrdraht(gruppe, kettenwerk.fahrdraht);
  const netze = [
    eisen,
    legeDraehte(kettenwerk.fahrdraht, DRAHT_STAERKEN.fahrdraht, fahrdrahtStoff),
    legeDraehte(kettenwerk.seile, kettenwerk.dicken, seilStoff),
  ].filter((netz) => netz !== undefined);
  for (const netz of netze) gruppe.add(netz);
  if (eisen) netzWerfer.set(eisen, true);
  return netze;
}

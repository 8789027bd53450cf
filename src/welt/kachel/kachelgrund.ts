// Was eine Kachel über ihren Boden weiß. Sie fragt zehntausendfach, und meist steht die Antwort für ganze Flächen fest.
import { KACHEL_M, RASTER_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { aufVorplatz } from "../gleis/vorplatz.ts";
import { zonenIndexVon } from "../gleis/zonenindex.ts";
import { type Feldparzelle, feldParzelle } from "../land/felder.ts";
import { kaiHoehe } from "../land/kai.ts";
import { BLOCK_M, istBebaut, istFlur, KLASSE_UNBEKANNT, LANDKLASSE } from "../land/landklassen.ts";
import { INNENSTADT_AB } from "../land/stadtgrad.ts";
import { type Gewannrichtung, strassenRichtungVon } from "../strassen/strassenrichtung.ts";
import type { Vorplatz, Weltmodell } from "../welttypen.ts";
import { achtRichtungen, zellSchluessel } from "../zellen.ts";
import { Kachelgitter } from "./kachelgitter.ts";

const ZELLE_M = 50;
const RANDZELLEN = 3;
const ZELLEN = KACHEL_M / ZELLE_M + 2 * RANDZELLEN;
const GEMISCHT = 254;
/** So weit von ihrer Mitte kann ein Seeufer eine Zelle noch schneiden. */
const UFERZELLE_M = 40;
/** Von der Mitte bis zur Ecke, die Reichweite der Gleissuche und Spiel für die Glättung der Linien. */
const GLEISE_FINDBAR_M = 900;
const KEIN_GLEIS_M = 1e9;
/** Näher am Gleis zählt jeder Dezimeter, und das Gitter genügt nicht. */
const GLEIS_GENAU_BIS_M = 19;
const FLUSSZELLE_M = 20;
const FLUSSRAND_M = 100;
/** So nah stehen die Häuser eines Ortes am Wasser, auf dem Kai und an der Böschung. */
const AM_WASSER_M = { kai: 11, boeschung: 26 };
/** Weiter reicht weder Flussbett noch Kai. */
const UFER_BIS_M = 36;
const ZONE_BIS_M = 900;
/** So weit vor der Mitte des Gebäudes verdeckte ein Baum seinen Namen. */
const VOR_BAHNHOF_M = 45;
const UM_DEN_ORT = achtRichtungen(0.7854);

function istFlusslos(welt: Weltmodell, x0: number, z0: number): boolean {
  const zellen = BLOCK_M / FLUSSZELLE_M;
  for (let z = z0 - FLUSSRAND_M; z < z0 + KACHEL_M + FLUSSRAND_M; z += FLUSSZELLE_M) {
    for (let x = x0 - FLUSSRAND_M; x < x0 + KACHEL_M + FLUSSRAND_M; x += FLUSSZELLE_M) {
      const [bi, bj] = [Math.floor(x / BLOCK_M), Math.floor(z / BLOCK_M)];
      const block = welt.flussBlock(bi, bj);
      if (block?.platz[((z - bj * BLOCK_M) * zellen + x - bi * BLOCK_M) / FLUSSZELLE_M]) return false;
    }
  }
  return true;
}

function reichtInDieInnenstadt(welt: Weltmodell, x0: number, z0: number): boolean {
  for (let dz = 0; dz < KACHEL_M; dz += ZELLE_M) {
    for (let dx = 0; dx < KACHEL_M; dx += ZELLE_M) if (welt.stadtGrad(x0 + dx, z0 + dz) > INNENSTADT_AB) return true;
  }
  return false;
}

export class Kachelgrund {
  readonly x0: number;
  readonly z0: number;
  readonly richtung: Gewannrichtung | undefined;
  /** die Klasse einer Zelle, wenn ihre Nachbarn dieselbe haben: Dann ändert auch die Verschiebung nichts. */
  private readonly einheitlich = new Uint8Array(ZELLEN * ZELLEN).fill(GEMISCHT);
  /** ob die Gleissuche in der Kachel irgendetwas finden kann */
  readonly anDerBahn: boolean;
  readonly hatInnenstadt: boolean;
  private readonly hoehen: Kachelgitter;
  private readonly gleise: Kachelgitter;
  private readonly ufer: Kachelgitter;
  /** kein Fluss in der Kachel und ringsum */
  private readonly flusslos: boolean;
  private readonly vorplaetze: Vorplatz[];
  private readonly vorhanden = new Set<number>();
  private readonly ortsgebiete = new Map<number, boolean>();

  constructor(
    readonly welt: Weltmodell,
    i: number,
    j: number,
  ) {
    this.x0 = i * KACHEL_M;
    this.z0 = j * KACHEL_M;
    this.richtung = strassenRichtungVon(welt);
    const { G } = welt;
    const { x0, z0 } = this;
    this.hoehen = new Kachelgitter(x0, z0, (x, z) => {
      const ufer = G?.uferBei(x, z);
      return ufer && ufer.abstand < 0 ? ufer.spiegel : welt.eckenhoehe(x, z).h;
    });
    this.gleise = new Kachelgitter(x0, z0, (x, z) => welt.amGleis(x, z).d);
    this.ufer = new Kachelgitter(x0, z0, (x, z) => -welt.wasserKante(x, z));
    this.flusslos = istFlusslos(welt, x0, z0);
    this.anDerBahn = !G || welt.gleisFerne(x0 + KACHEL_M / 2, z0 + KACHEL_M / 2) < GLEISE_FINDBAR_M;
    this.vorplaetze = welt.NETZ_AN ? welt.netzEmpfang(x0 - 80, z0 - 80, x0 + KACHEL_M + 80, z0 + KACHEL_M + 80) : [];
    this.hatInnenstadt = reichtInDieInnenstadt(welt, x0, z0);
    if (!G) return;
    const mitte = (zelle: number) => (zelle - RANDZELLEN + 0.5) * ZELLE_M;
    const uferzellen = new Set<number>();
    const roh = Uint8Array.from(this.einheitlich, (_, k) => {
      const [x, z] = [this.x0 + mitte(k % ZELLEN), this.z0 + mitte(Math.floor(k / ZELLEN))];
      if (Math.abs(G.uferBei(x, z)?.abstand ?? Infinity) < UFERZELLE_M) uferzellen.add(k);
      if (G.klasseRoh(x, z) === KLASSE_UNBEKANNT) G.klasse(x, z);
      const klasse = G.klasseRoh(x, z);
      return klasse === KLASSE_UNBEKANNT ? LANDKLASSE.wiese : klasse;
    });
    this.vorhanden = new Set(roh);
    if (uferzellen.size > 0) this.vorhanden.add(LANDKLASSE.wasser);
    for (let r = 1; r < ZELLEN - 1; r++) {
      for (let k = r * ZELLEN + 1; k < (r + 1) * ZELLEN - 1; k++) {
        const gleich = (m: number) => roh[m - 1] === roh[k] && roh[m] === roh[k] && roh[m + 1] === roh[k];
        if (!uferzellen.has(k) && gleich(k - ZELLEN) && gleich(k) && gleich(k + ZELLEN)) this.einheitlich[k] = roh[k];
      }
    }
  }

  drin(x: number, z: number): boolean {
    return x >= this.x0 && x < this.x0 + KACHEL_M && z >= this.z0 && z < this.z0 + KACHEL_M;
  }

  /** Ob eine solche Klasse in der Kachel oder bis 120 m daneben vorkommt. */
  kennt(gesucht: (klasse: number) => boolean): boolean {
    return [...this.vorhanden].some(gesucht);
  }

  /** −1 ohne Gelände */
  klasse(x: number, z: number): number {
    const c = Math.floor((x - this.x0) / ZELLE_M) + RANDZELLEN;
    const r = Math.floor((z - this.z0) / ZELLE_M) + RANDZELLEN;
    const klasse = c >= 0 && r >= 0 && c < ZELLEN && r < ZELLEN ? this.einheitlich[r * ZELLEN + c] : GEMISCHT;
    return klasse === GEMISCHT ? (this.welt.G?.klasse(x, z) ?? -1) : klasse;
  }

  /** Nur für Punkte nahe der Kachel. */
  wasser(x: number, z: number): boolean {
    return this.vorhanden.has(LANDKLASSE.wasser) && this.klasse(x, z) === LANDKLASSE.wasser && !this.aufDemKai(x, z);
  }

  aufVorplatz(x: number, z: number): boolean {
    return aufVorplatz(this.vorplaetze, x, z);
  }

  /** Im Blick auf ein Empfangsgebäude, auch jenseits der Gleise und neben ihrem Ende. */
  vorBahnhof(x: number, z: number): boolean {
    return this.vorplaetze.some(({ x: mx, z: mz, tx, tz, lang, zumGleis = 0 }) => {
      const quer = ((z - mz) * tx - (x - mx) * tz) * Math.sign(zumGleis);
      return quer > 0 && quer < VOR_BAHNHOF_M && Math.abs((x - mx) * tx + (z - mz) * tz) < lang;
    });
  }

  gleisM(x: number, z: number): number {
    if (!this.anDerBahn) return KEIN_GLEIS_M;
    const etwa = this.gleise.bei(x, z, 2 * RASTER_M);
    return etwa < GLEIS_GENAU_BIS_M ? this.welt.amGleis(x, z).d : etwa;
  }

  /** Der Boden, wie man ihn sieht: Nichts schwebt, und nichts steckt in ihm. */
  hoehe(x: number, z: number): number {
    return Math.max(this.hoehen.bei(x, z), this.kaiHoehe(x, z));
  }

  steigung(x: number, z: number): number {
    return this.hoehen.steigung(x, z);
  }

  innenstadt(x: number, z: number): boolean {
    return this.hatInnenstadt && this.welt.stadtGrad(x, z) > INNENSTADT_AB;
  }

  private kaiHoehe(x: number, z: number): number {
    return this.hatInnenstadt && this.amUfer(x, z) ? kaiHoehe(this.welt, x, z) : -Infinity;
  }

  private aufDemKai(x: number, z: number): boolean {
    return this.kaiHoehe(x, z) > -Infinity;
  }

  private fernVonFluessen(x: number, z: number): boolean {
    const halb = KACHEL_M / 2;
    return (
      this.flusslos && Math.max(Math.abs(x - this.x0 - halb), Math.abs(z - this.z0 - halb)) < halb + FLUSSRAND_M / 2
    );
  }

  private amUfer(x: number, z: number): boolean {
    return !this.fernVonFluessen(x, z) && this.ufer.bei(x, z) < UFER_BIS_M;
  }

  imFluss(x: number, z: number): boolean {
    return this.amUfer(x, z) ? this.welt.imFluss(x, z) && !this.aufDemKai(x, z) : this.wasser(x, z);
  }

  /** Die Aue bleibt frei; nur ein Ort rückt ans Ufer. */
  flussHausFrei(x: number, z: number): boolean {
    if (this.fernVonFluessen(x, z)) return false;
    const zumWasser = this.ufer.bei(x, z);
    const darfAnsUfer =
      zumWasser < AM_WASSER_M.boeschung
        ? zumWasser > AM_WASSER_M.kai && this.aufDemKai(x, z)
        : istBebaut(this.klasse(x, z));
    return !darfAnsUfer && this.welt.flussHausFrei(x, z);
  }

  parzelle(x: number, z: number): Feldparzelle {
    return feldParzelle(x, z, this.richtung);
  }

  /** Ein Feld ist ganz Wiese oder ganz Acker; seine Mitte entscheidet. */
  flurklasse(klasse: number, { mx, mz }: Feldparzelle): number {
    const mitte = istFlur(klasse) ? this.welt.G?.klasseRoh(mx, mz) : undefined;
    return mitte !== undefined && istFlur(mitte) ? mitte : klasse;
  }

  imOrtsgebiet(x: number, z: number): boolean {
    const { G } = this.welt;
    const schluessel = zellSchluessel(Math.round(x - this.x0), Math.round(z - this.z0));
    let antwort = this.ortsgebiete.get(schluessel);
    if (antwort === undefined) {
      antwort = !!G && UM_DEN_ORT.filter(([dx, dz]) => istBebaut(G.klasseRoh(x + 60 * dx, z + 60 * dz))).length > 1;
      this.ortsgebiete.set(schluessel, antwort);
    }
    return antwort;
  }

  zoneAm(x: number, z: number): string {
    const { welt } = this;
    if (welt.NETZ_AN) return welt.netzZone(x, z, ZONE_BIS_M);
    const { i, d } = welt.amGleis(x, z);
    return i < 0 || d > ZONE_BIS_M ? "" : (zonenIndexVon(welt)?.zoneBei(i)?.art ?? "");
  }
}

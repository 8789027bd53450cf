// Was eine Kachel über ihren Boden weiß. Sie fragt zehntausendfach, und meist steht die Antwort für ganze Flächen fest.
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse";
import { zonenIndexVon } from "../gleis/zonenindex";
import { type Feldparzelle, feldParzelle } from "../land/felder";
import { istBebaut, istFlur, KLASSE_UNBEKANNT, LANDKLASSE } from "../land/landklassen";
import { type Strassenrichtung, strassenRichtungVon } from "../strassen/strassenrichtung";
import type { Vorplatz, Weltmodell } from "../welttypen";
import { richtungen, zellSchluessel } from "../zellen";

const ZELLE_M = 50;
const RANDZELLEN = 3;
const ZELLEN = KACHEL_M / ZELLE_M + 2 * RANDZELLEN;
const GEMISCHT = 254;
/** Von der Mitte bis zur Ecke, die Reichweite der Gleissuche und Spiel für die Glättung der Linien. */
const GLEISE_FINDBAR_M = 900;
const KEIN_GLEIS_M = 1e9;
const ZONE_BIS_M = 900;
const UM_DEN_ORT = richtungen(8, 0.7854);

export class Kachelgrund {
  readonly x0: number;
  readonly z0: number;
  readonly richtung: Strassenrichtung | undefined;
  /** die Klasse einer Zelle, wenn ihre Nachbarn dieselbe haben: Dann ändert auch die Verschiebung nichts. */
  private readonly einheitlich = new Uint8Array(ZELLEN * ZELLEN).fill(GEMISCHT);
  /** ob die Gleissuche in der Kachel irgendetwas finden kann */
  readonly anDerBahn: boolean;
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
    this.anDerBahn = !G || welt.gleisFerne(x0 + KACHEL_M / 2, z0 + KACHEL_M / 2) < GLEISE_FINDBAR_M;
    this.vorplaetze = welt.NETZ_AN ? welt.netzEmpfang(x0 - 80, z0 - 80, x0 + KACHEL_M + 80, z0 + KACHEL_M + 80) : [];
    if (!G) return;
    const mitte = (zelle: number) => (zelle - RANDZELLEN + 0.5) * ZELLE_M;
    const roh = Uint8Array.from(this.einheitlich, (_, k) => {
      const [x, z] = [this.x0 + mitte(k % ZELLEN), this.z0 + mitte(Math.floor(k / ZELLEN))];
      if (G.klasseRoh(x, z) === KLASSE_UNBEKANNT) G.klasse(x, z);
      const klasse = G.klasseRoh(x, z);
      return klasse === KLASSE_UNBEKANNT ? LANDKLASSE.wiese : klasse;
    });
    this.vorhanden = new Set(roh);
    for (let r = 1; r < ZELLEN - 1; r++) {
      for (let k = r * ZELLEN + 1; k < (r + 1) * ZELLEN - 1; k++) {
        const gleich = (m: number) => roh[m - 1] === roh[k] && roh[m] === roh[k] && roh[m + 1] === roh[k];
        if (gleich(k - ZELLEN) && gleich(k) && gleich(k + ZELLEN)) this.einheitlich[k] = roh[k];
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
    return this.vorhanden.has(LANDKLASSE.wasser) && this.klasse(x, z) === LANDKLASSE.wasser;
  }

  /** Dort steht das Empfangsgebäude. */
  aufVorplatz(x: number, z: number): boolean {
    for (const { x: mx, z: mz, tx, tz, lang, tief } of this.vorplaetze) {
      if (Math.abs((x - mx) * tx + (z - mz) * tz) < lang && Math.abs((z - mz) * tx - (x - mx) * tz) < tief) return true;
    }
    return false;
  }

  gleisM(x: number, z: number): number {
    return this.anDerBahn ? this.welt.amGleis(x, z).d : KEIN_GLEIS_M;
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

// Die Pflanzen auf den Äckern an der Bahn, in Reihen. Weiter draußen färbt nur noch der Boden.
import { waehleFeldfrucht } from "../../zeichnen/natur/feld/anbau.ts";
import { FELDMUSTER, feldMusterCode } from "../../zeichnen/natur/feld/feldfarben.ts";
import { holeFruchtStufe } from "../../zeichnen/natur/feld/fruchtkalender.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { anbauzelleVon, type Feldparzelle, gleichesFeld } from "../land/felder.ts";
import { istFlur, LANDKLASSE } from "../land/landklassen.ts";
import { ACHTEL, KREUZ, wertrauschen } from "../zellen.ts";
import type { Kachelbau } from "./kachelbau.ts";
import { GESPIEGELT, WIE_GEMALT } from "./kacheldaten.ts";

/** So lang ist das Stück Reihe, das ein Bild zeigt. */
export const SAATREIHE_M = 3.3;
const BLOCK_M = 16;
const AB_GLEIS_M = 8;
const BIS_GLEIS_M = 500;
const LICHTER_AB_M = 430;
const RAIN_M = 1.3;
/** Kein Punkt eines Blocks ist weiter von dessen Mitte. */
const BLOCK_HALB_M = 14;
const UM_DEN_BLOCK = [-45, 0, 45].flatMap((dx) => [-45, 0, 45].map((dz) => [dx, dz]));

/** So viel darf der Boden unter einem halben Bild fallen und um so viel dabei abknicken. */
const STEIL_M = 0.45;
const KNICK_M = 0.2;
const HALBE_RUNDE = ACHTEL.slice(0, 4);

/** Zellen von einem halben Meter je Kachelkante, und eine für das Runden. */
const PLAETZE = 2 * KACHEL_M + 1;

/** Was für ein ganzes Feld gilt. */
interface Saat {
  feld: Feldparzelle;
  /** fehlt, wenn hier nichts wächst */
  bild: number | undefined;
  inDaemmen: boolean;
  /** Hocken und Haufen stehen einzeln in diesem Abstand. */
  alleM: number | undefined;
}

class Saemann {
  private readonly hatBoegen: boolean;
  /** ein Bit je Platz */
  private readonly belegt = new Uint8Array(Math.ceil((PLAETZE * PLAETZE) / 8));
  private letzte: Saat | undefined;

  constructor(private readonly bau: Kachelbau) {
    const { welt, x0, z0 } = bau;
    this.hatBoegen = welt.boegenNah(x0 + KACHEL_M / 2, z0 + KACHEL_M / 2, KACHEL_M).length > 0;
  }

  besaeeBlock(x0: number, z0: number): void {
    const { bau } = this;
    const { fruchtZufall } = bau;
    const mitteM = bau.gleisM(x0 + BLOCK_M / 2, z0 + BLOCK_M / 2);
    if (mitteM > BIS_GLEIS_M + 12) return;
    const schritt = mitteM < 110 ? 1.6 : mitteM < 310 ? 2.2 : 3.2;
    const kahl = mitteM < LICHTER_AB_M - BLOCK_HALB_M && !this.kannTragen(x0 + BLOCK_M / 2, z0 + BLOCK_M / 2);
    for (let dz = 0; dz < BLOCK_M - 1e-6; dz += schritt) {
      for (let dx = 0; dx < BLOCK_M - 1e-6; dx += schritt) {
        const x = x0 + dx + fruchtZufall() * (schritt - 0.2);
        const z = z0 + dz + fruchtZufall() * (schritt - 0.2);
        if (kahl) continue;
        const gleisM = bau.gleisM(x, z);
        if (gleisM < AB_GLEIS_M || gleisM > BIS_GLEIS_M) continue;
        if (gleisM <= LICHTER_AB_M || fruchtZufall() <= (BIS_GLEIS_M - gleisM) / 70) this.saee(x, z, gleisM);
      }
    }
  }

  /** Schließt Blöcke aus, die ganz in einem Feld ohne Pflanzen oder fern jeder Flur liegen. */
  private kannTragen(x: number, z: number): boolean {
    const { bau } = this;
    const G = bau.welt.G!;
    if (!UM_DEN_BLOCK.some(([dx, dz]) => istFlur(G.klasseRoh(x + dx, z + dz)))) return false;
    const traegt = (feld: Feldparzelle) => this.saatAuf(feld).bild !== undefined;
    const feld = bau.parzelle(x, z);
    if (traegt(feld)) return true;
    return feld.rand < BLOCK_HALB_M && UM_DEN_BLOCK.some(([dx, dz]) => traegt(bau.parzelle(x + dx / 5, z + dz / 5)));
  }

  /** Nachbarn liegen fast immer im selben Feld. */
  private saatAuf(feld: Feldparzelle): Saat {
    const { bau, letzte } = this;
    if (letzte?.feld.mx === feld.mx && letzte.feld.mz === feld.mz) return letzte;
    const { gebiet, klimaM } = bau.welt.anbauIn(...anbauzelleVon(feld.gewann));
    const frucht = waehleFeldfrucht(gebiet, feld.art);
    const stufe = holeFruchtStufe(frucht, bau.opt.tag, klimaM);
    const bestellt = bau.flurklasse(LANDKLASSE.acker, feld) === LANDKLASSE.acker && !bau.imOrtsgebiet(feld.mx, feld.mz);
    const bild = bestellt ? bau.bilder.frucht(frucht, stufe) : undefined;
    const alleM = bild === undefined ? undefined : bau.bilder.liste[bild].alleM;
    return (this.letzte = { feld, bild, inDaemmen: feldMusterCode(frucht, stufe) === FELDMUSTER.reihen, alleM });
  }

  /** Rückt den Punkt auf seine Reihe; mit dem Abstand vom Gleis bleiben Reihen aus. */
  private saee(px: number, pz: number, gleisM: number): void {
    const { bau } = this;
    const feld = bau.parzelle(px, pz);
    const { bild, inDaemmen, alleM } = this.saatAuf(feld);
    if (bild === undefined) return;
    const stueckM = alleM ?? SAATREIHE_M;
    const reihenM = alleM ?? SAATREIHE_M / (inDaemmen ? 2 : 3);
    const jede = alleM || gleisM < 100 ? 1 : gleisM < 300 || inDaemmen ? 2 : 3;
    const reihe = Math.round(feld.ry / reihenM);
    if (reihe % jede !== 0) return;
    const quer = reihe * reihenM - feld.ry;
    const laengs = Math.round(feld.rx / stueckM) * stueckM - feld.rx;
    const { cos, sin } = feld.gewann;
    const x = px + cos * laengs - sin * quer;
    const z = pz + sin * laengs + cos * quer;
    const platz = Math.round(2 * (x - bau.x0)) * PLAETZE + Math.round(2 * (z - bau.z0));
    if (!bau.drin(x, z) || this.belegt[platz >> 3] & (1 << (platz & 7))) return;
    this.belegt[platz >> 3] |= 1 << (platz & 7);
    this.pflanze(x, z, feld, bild, gleisM, Math.hypot(laengs, quer));
  }

  private imFeld(x: number, z: number, feld: Feldparzelle): boolean {
    const hier = this.bau.parzelle(x, z);
    return gleichesFeld(hier, feld) && hier.rand >= RAIN_M;
  }

  /** `feld` und `gleisM` gelten für den Punkt, von dem aus die Pflanze um `geruecktM` auf ihren Platz kam. */
  private pflanze(x: number, z: number, feld: Feldparzelle, bild: number, gleisM: number, geruecktM: number): void {
    const { bau } = this;
    const { welt, fruchtZufall } = bau;
    if (bau.flurklasse(bau.klasse(x, z), feld) !== LANDKLASSE.acker) return;
    if (feld.rand < 3.1 + geruecktM) {
      if (!this.imFeld(x, z, feld)) return;
      const knapp = bau.parzelle(x, z).rand < 3.1;
      if (knapp && !ACHTEL.every(([dx, dz]) => this.imFeld(x + 1.75 * dx, z + 1.75 * dz, feld))) return;
    }
    if (gleisM < AB_GLEIS_M + geruecktM && bau.gleisM(x, z) < AB_GLEIS_M) return;
    for (const [dx, dz] of KREUZ) if (!istFlur(bau.klasse(x + 12 * dx, z + 12 * dz))) return;
    if (bau.hausraster.nah(x, z, 6, true) || bau.imFluss(x, z) || welt.strasseNah(x, z, 1.5)) return;
    const h = bau.hoehe(x, z);
    if (gleisM < 60 && (this.anDerKante(x, z, h) || this.amBogen(x, z))) return;
    const groesse = 0.97 + 0.08 * fruchtZufall();
    // Wo der Wind hineinfuhr oder der Boden nass ist, steht die Frucht dunkler.
    const schwade = 0.2 * wertrauschen(x / 23, z / 23) + 0.12 * wertrauschen(x / 7, z / 7);
    const ton = 0.94 + schwade + 0.1 * fruchtZufall();
    bau.stelleAuf(bild, x, h, z, groesse, ton, fruchtZufall() < 0.5 ? GESPIEGELT : WIE_GEMALT);
  }

  /** An der Böschung hinge das Bild zur Hälfte in der Luft; ein Feld am sanften Hang trägt dagegen überall. */
  private anDerKante(x: number, z: number, h: number): boolean {
    for (const [dx, dz] of HALBE_RUNDE) {
      const hin = h - this.bau.hoehe(x + 1.8 * dx, z + 1.8 * dz);
      const her = h - this.bau.hoehe(x - 1.8 * dx, z - 1.8 * dz);
      if (Math.max(hin, her) > STEIL_M || hin + her > KNICK_M) return true;
    }
    return false;
  }

  private amBogen(x: number, z: number): boolean {
    const { welt } = this.bau;
    return (
      this.hatBoegen &&
      welt.boegenNah(x, z, 60).some((bogen) => {
        const [dx, dz] = [x - bogen.x, z - bogen.z];
        return (
          Math.abs(dz * bogen.Lx - dx * bogen.Lz) < welt.BOGEN_HALB + welt.BOGEN_FLUEGEL + 2 &&
          Math.abs(dz * bogen.Ox - dx * bogen.Oz) < welt.BOGEN_STIRN + welt.bogenFluegel(bogen) + 2
        );
      })
    );
  }
}

export function* saeeFelder(bau: Kachelbau): Generator<void> {
  const { bilder, x0, z0 } = bau;
  if (
    !bau.anDerBahn ||
    !bau.kennt((klasse) => klasse === LANDKLASSE.acker) ||
    bilder.vonArt("frucht").every((k) => bilder.liste[k].leer)
  )
    return;
  const saemann = new Saemann(bau);
  for (let dz = 0; dz < KACHEL_M; dz += BLOCK_M) {
    yield;
    for (let dx = 0; dx < KACHEL_M; dx += BLOCK_M) saemann.besaeeBlock(x0 + dx, z0 + dz);
  }
}

// Hält bereit, was Kacheln und Gleise voraussetzen: Blöcke mit Landklassen und Flüssen, Brücken der Netzstücke.

import type { Workerantwort } from "../../welt/faeden/kachelnachrichten";
import { gelegteNetzgleise, trageGleiseEin } from "../../welt/gleis/netzgleis";
import { entpackeFluss } from "../../welt/land/flusspaket";
import { BLOCK_M } from "../../welt/land/landklassen";
import type { Weltmodell } from "../../welt/weltmodell";
import { vergissBodenhoehen } from "../gleis/bodenhoehe";
import { gegendDaten, weltModell3d } from "../weltstand";
import type { Arbeiterschaft } from "./arbeiter";

const BLOECKE_OFFEN = 4;
const STUECKE_OFFEN = 3;
const FRIST_MS = 20_000;
const NEUER_VERSUCH_MS = 2000;
const VERGISS_AB_M = 5000;
/** So weit vom Streckenfenster bleiben gelegte Gleise im Speicher. */
const GLEISE_BLEIBEN_M = 40_000;
const NETZ_RAND_M = 150;
const NACHLADEN_M = 1500;
/** So viel weiter weg gilt, was die Kamera gerade nicht sieht. */
const HINTER_UNS_M = 1500;

export interface Blick {
  x: number;
  z: number;
  /** Blickrichtung in der Ebene */
  vx: number;
  vz: number;
}

export class Grundplan {
  private readonly blockFrist = new Map<string, number>();
  private readonly stueckFrist = new Map<string, number>();
  private readonly bloecke = new Set<string>();
  private readonly stuecke = new Set<string>();
  /** Blöcke und Netzstücke, die schon einmal misslangen */
  private readonly misslungen = new Set<string>();
  private gelaendeDa = false;
  private geladenX = Number.NaN;
  private geladenZ = 0;
  /** false, solange die Anmeldung der Netzstücke noch läuft */
  private netzDa = false;

  constructor(
    private readonly arbeiter: Arbeiterschaft,
    /** Das nahe Gelände ist auf der Seite angekommen. */
    private readonly beiGelaende: () => void,
  ) {}

  /**
   * Fordert an, was im Umkreis fehlt, Nahes und Sichtbares zuerst, und gibt Fernes frei. `budgetMs` darf das Anmelden
   * der Netzstücke kosten.
   */
  plane(blick: Blick, weit: number, jetztMs: number, budgetMs: number): void {
    if (!gegendDaten) return;
    const { x, z } = blick;
    this.ladeGelaende(x, z, weit);
    if (!this.arbeiter.grundBereit) return;
    // Mit dem ersten Block kommen die Gleise ringsum, fertig gelegt.
    this.netzDa =
      this.bloecke.size > 0 && weltModell3d.netzVorbereiten(x - weit, z - weit, x + weit, z + weit, budgetMs) === 0;
    const offen = (fristen: Map<string, number>) => {
      for (const [schluessel, bis] of fristen) if (bis < jetztMs) fristen.delete(schluessel);
      return fristen.size;
    };
    let frei = BLOECKE_OFFEN - offen(this.blockFrist);
    if (frei > 0) {
      const fehlen: [abstand: number, bi: number, bj: number][] = [];
      for (let bj = Math.floor((z - weit) / BLOCK_M); bj * BLOCK_M < z + weit; bj++) {
        for (let bi = Math.floor((x - weit) / BLOCK_M); bi * BLOCK_M < x + weit; bi++) {
          const name = bi + "|" + bj;
          if (this.bloecke.has(name) || this.blockFrist.has(name)) continue;
          const abstand = abstandZumFeld(x, z, bi, bj, BLOCK_M);
          if (abstand >= weit) continue;
          fehlen.push([abstand + (imBlick(blick, bi, bj, BLOCK_M) ? 0 : HINTER_UNS_M), bi, bj]);
        }
      }
      fehlen.sort((a, b) => a[0] - b[0]);
      for (const [, bi, bj] of fehlen) {
        if (frei-- <= 0) break;
        this.blockFrist.set(bi + "|" + bj, jetztMs + FRIST_MS);
        this.arbeiter.frageGrund({ art: "block", bi, bj, fern: false, notfalls: this.misslungen.has(bi + "|" + bj) });
      }
    }
    frei = STUECKE_OFFEN - offen(this.stueckFrist);
    if (frei > 0) {
      for (const key of weltModell3d.netzIn(x - weit, z - weit, x + weit, z + weit)) {
        if (this.stuecke.has(key) || this.stueckFrist.has(key)) continue;
        if (frei-- <= 0) break;
        this.stueckFrist.set(key, jetztMs + FRIST_MS);
        this.arbeiter.frageGrund({ art: "netz", key, notfalls: this.misslungen.has(key) });
      }
    }
    this.gibFernesFrei(x, z, weit + VERGISS_AB_M);
  }

  /** Auch die Seite fragt nach Höhen: für Kamera, Böschungen und Mauern. */
  private ladeGelaende(x: number, z: number, weit: number): void {
    if (Math.hypot(x - this.geladenX, z - this.geladenZ) < NACHLADEN_M) return; // NaN heißt: noch nie
    this.geladenX = x;
    this.geladenZ = z;
    const rand = weit + NACHLADEN_M;
    const fertig = () => {
      if (this.gelaendeDa) return;
      this.gelaendeDa = true;
      vergissBodenhoehen();
      this.beiGelaende();
    };
    // Ohne nahes Gelände gelten die fernen Höhen; beim nächsten Mal wird es wieder versucht.
    gegendDaten?.vorbereiten(x - rand, z - rand, x + rand, z + rand).then(fertig, fertig);
  }

  private gibFernesFrei(x: number, z: number, weit: number): void {
    const fern: [number, number][] = [];
    for (const name of this.bloecke) {
      const [bi, bj] = name.split("|").map(Number);
      if (abstandZumFeld(x, z, bi, bj, BLOCK_M) <= weit) continue;
      this.bloecke.delete(name);
      gegendDaten?.vergissKlassenBlock(bi, bj);
      weltModell3d.setzeFlussBlock(bi, bj);
      fern.push([bi, bj]);
    }
    this.arbeiter.vergiss(fern);
  }

  nimm(antwort: Workerantwort): void {
    if (antwort.art === "block") {
      const { bi, bj, kl, fluss } = antwort;
      const name = bi + "|" + bj;
      this.blockFrist.delete(name);
      if (this.bloecke.has(name)) return;
      this.bloecke.add(name);
      gegendDaten?.setzeKlassenBlock(bi, bj, kl);
      weltModell3d.setzeFlussBlock(bi, bj, fluss && entpackeFluss(fluss));
      this.arbeiter.verteileBlock(bi, bj, kl, fluss);
      vergissBodenhoehen();
    } else if (antwort.art === "netz") {
      const { key, bruecke, tunnel, boden } = antwort;
      this.stueckFrist.delete(key);
      if (this.stuecke.has(key)) return;
      this.stuecke.add(key);
      if (bruecke.length === 0) return;
      weltModell3d.setzeNetz(key, bruecke, tunnel, boden);
      this.arbeiter.verteileNetz({ art: "netz", key, bruecke, tunnel, boden });
      vergissBodenhoehen();
    } else if (antwort.art === "gleise") {
      if (gegendDaten) trageGleiseEin(gegendDaten.zuLage, antwort);
      this.arbeiter.verteileGleise(antwort);
    } else if (antwort.art === "fehler") {
      const block = antwort.block && antwort.block.bi + "|" + antwort.block.bj;
      const schluessel = block ?? antwort.netz;
      if (!schluessel) return;
      this.misslungen.add(schluessel);
      (block ? this.blockFrist : this.stueckFrist).set(schluessel, performance.now() + NEUER_VERSUCH_MS);
    }
  }

  /** Gibt dem neuen Weltmodell der Seite, was das alte schon weiß; was es nicht mehr berührt, wird vergessen. */
  uebertrage(altes: Weltmodell): void {
    this.netzDa = false;
    this.gelaendeDa = false;
    this.geladenX = Number.NaN;
    for (const { bi, bj, kl } of this.arbeiter.bekannteBloecke()) {
      gegendDaten?.setzeKlassenBlock(bi, bj, kl);
      weltModell3d.setzeFlussBlock(bi, bj, altes.flussBlock(bi, bj) ?? null);
    }
    for (const { key, bruecke, tunnel, boden } of this.arbeiter.bekanntesNetz()) {
      if (weltModell3d.netzStueck(key)) weltModell3d.setzeNetz(key, bruecke, tunnel, boden);
      else {
        this.arbeiter.vergissNetz(key);
        this.stuecke.delete(key);
      }
    }
    this.vergissFerneGleise();
  }

  private vergissFerneGleise(): void {
    const { gx, gz, N } = weltModell3d;
    const gelegt = gelegteNetzgleise(gegendDaten!.zuLage);
    for (const [key, form] of gelegt) {
      if (!form || weltModell3d.netzStueck(key)) continue;
      const fern = (k: number) => Math.hypot(form.x[k] - gx[N >> 1], form.z[k] - gz[N >> 1]) > GLEISE_BLEIBEN_M;
      if (fern(0) && fern(form.n)) gelegt.delete(key);
    }
  }

  /** Ob alles da ist, was den Boden in diesem Feld formt. */
  bereit(x0: number, z0: number, x1: number, z1: number): boolean {
    if (!gegendDaten) return true;
    if (!this.netzDa || !this.gelaendeDa) return false;
    const r = 30;
    for (let bj = Math.floor((z0 - r) / BLOCK_M); bj * BLOCK_M < z1 + r; bj++) {
      for (let bi = Math.floor((x0 - r) / BLOCK_M); bi * BLOCK_M < x1 + r; bi++) {
        if (!this.bloecke.has(bi + "|" + bj)) return false;
      }
    }
    const n = NETZ_RAND_M;
    return weltModell3d.netzIn(x0 - n, z0 - n, x1 + n, z1 + n).every((key) => this.stuecke.has(key));
  }

  stueckDa(key: string): boolean {
    return this.stuecke.has(key);
  }
}

/** Meter bis zum nächsten Punkt eines Quadrats im Raster, 0 darin. */
export function abstandZumFeld(x: number, z: number, i: number, j: number, weite: number): number {
  const dx = Math.max(i * weite - x, 0, x - (i + 1) * weite);
  const dz = Math.max(j * weite - z, 0, z - (j + 1) * weite);
  return Math.hypot(dx, dz);
}

/** Ob ein Quadrat im Raster vor der Kamera liegt, großzügig gemessen. */
export function imBlick({ x, z, vx, vz }: Blick, i: number, j: number, weite: number): boolean {
  const dx = (i + 0.5) * weite - x;
  const dz = (j + 0.5) * weite - z;
  const l = Math.hypot(dx, dz);
  return l < weite || (dx * vx + dz * vz) / l > 0.55;
}

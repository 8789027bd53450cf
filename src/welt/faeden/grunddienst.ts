// Der Grundworker: rechnet einmal für alle, was viele Kacheln brauchen: Landklassen und Flüsse eines Blocks, Brücken
// und Boden eines Netzstücks. Eine Aufgabe nach der anderen, Nahes vor Fernem.

import type { Gegend } from "../gegend/gegend";
import { ladeWelt, type Weltstart } from "../gegend/weltlader";
import { gelegteNetzgleise, holeNetzgleisform } from "../gleis/netzgleis";
import { packeFluss } from "../land/flusspaket";
import { BLOCK_M, klassenRechnen } from "../land/landklassen";
import { baueWeltmodell } from "../weltmodell";
import { zellSchluessel } from "../zellen";
import { baueKachel, ladeGelaende, type Weltstand } from "./kacheldienst";
import { type Fehlernachricht, fehlertext, type Grundnachricht, type Poste } from "./kachelnachrichten";

const GELAENDE_RAND_M = 6000;
const NETZ_RAND_M = 7600;
const STUECK_RAND_M = 1500;

type Aufgabe = Exclude<Grundnachricht, { art: "start" }>;

export function grundRang(aufgabe: Aufgabe): 0 | 1 | 2 {
  if (aufgabe.art === "kachel") return 0;
  return aufgabe.art === "block" && aufgabe.fern ? 2 : 1;
}

export class Grunddienst {
  private start: Promise<Weltstand> | undefined;
  private readonly schlange: Aufgabe[] = [];
  private readonly gepostet = new Set<number>();
  private readonly geposteteGleise = new Set<string>();
  private arbeitet = false;

  constructor(
    private readonly poste: Poste,
    private readonly lade: (start: Weltstart) => Promise<Gegend> = ladeWelt,
  ) {}

  async nimm(nachricht: Grundnachricht): Promise<void> {
    if (nachricht.art !== "start") {
      this.schlange.push(nachricht);
      if (!this.arbeitet) await this.arbeiteAb();
      return;
    }
    this.start = this.beginne(nachricht);
    try {
      await this.start;
      this.poste({ art: "bereit" });
    } catch (fehler) {
      this.poste({ art: "fehler", text: fehlertext(fehler) });
    }
  }

  private async beginne(start: Weltstart): Promise<Weltstand> {
    const gegend = await this.lade(start);
    const welt = baueWeltmodell(gegend, start.gegend, true);
    const quelle = { gegend, punkte: welt.netzPunkte };
    gegend.klassenNachBedarf((bi, bj) => {
      const [x, z] = [bi * BLOCK_M, bj * BLOCK_M];
      welt.netzVorbereiten(x - NETZ_RAND_M, z - NETZ_RAND_M, x + BLOCK_M + NETZ_RAND_M, z + BLOCK_M + NETZ_RAND_M);
      return klassenRechnen(quelle, bi, bj);
    });
    return { gegend, welt };
  }

  private async arbeiteAb(): Promise<void> {
    this.arbeitet = true;
    while (this.schlange.length > 0) {
      let naechste = 0;
      for (let k = 1; k < this.schlange.length; k++) {
        if (grundRang(this.schlange[k]) < grundRang(this.schlange[naechste])) naechste = k;
      }
      const [aufgabe] = this.schlange.splice(naechste, 1);
      try {
        if (!this.start) throw new Error("Gegend nicht geladen");
        await this.erledige(await this.start, aufgabe);
      } catch (fehler) {
        this.poste({ ...betroffen(aufgabe), art: "fehler", text: fehlertext(fehler) });
      }
    }
    this.arbeitet = false;
  }

  private async erledige(stand: Weltstand, aufgabe: Aufgabe): Promise<void> {
    const { gegend, welt } = stand;
    if (aufgabe.art === "kachel") return baueKachel(stand, aufgabe, this.poste);
    if (aufgabe.art === "block") return this.rechneBlock(stand, aufgabe.bi, aufgabe.bj, aufgabe.notfalls);
    if (aufgabe.art === "netz") return this.rechneNetz(stand, aufgabe.key, aufgabe.notfalls);
    for (const [bi, bj] of aufgabe.bloecke) {
      gegend.vergissKlassenBlock(bi, bj);
      welt.setzeFlussBlock(bi, bj);
      this.gepostet.delete(zellSchluessel(bi, bj));
    }
  }

  private async rechneBlock({ gegend, welt }: Weltstand, bi: number, bj: number, notfalls?: boolean): Promise<void> {
    if (this.gepostet.has(zellSchluessel(bi, bj))) return;
    const [x, z] = [bi * BLOCK_M, bj * BLOCK_M];
    await ladeGelaende(gegend, [x, z, x + BLOCK_M, z + BLOCK_M], GELAENDE_RAND_M, notfalls);
    const beginn = performance.now();
    // Die Mitte genügt: Wer fragt, bekommt den ganzen Block gerechnet.
    gegend.klasse(x + BLOCK_M / 2, z + BLOCK_M / 2);
    const raster = gegend.klassenBlock(bi, bj);
    if (!raster) throw new Error("Landklassen fehlen");
    const fluss = welt.flussBlock(bi, bj);
    this.gepostet.add(zellSchluessel(bi, bj));
    const ms = performance.now() - beginn;
    this.posteGleise(gegend);
    this.poste({ art: "block", bi, bj, kl: raster.slice(), fluss: fluss ? packeFluss(fluss) : null, ms });
  }

  /** Zum Block gehören die Gleise ringsum; sie gehen voraus. */
  private posteGleise({ zuLage }: Gegend): void {
    const gelegt = gelegteNetzgleise(zuLage);
    for (const key of this.geposteteGleise) if (!gelegt.has(key)) this.geposteteGleise.delete(key);
    const gleise = [...gelegt].filter(([key]) => !this.geposteteGleise.has(key));
    if (gleise.length === 0) return;
    for (const [key] of gleise) this.geposteteGleise.add(key);
    this.poste({ art: "gleise", gleise });
  }

  private async rechneNetz({ gegend, welt }: Weltstand, key: string, notfalls?: boolean): Promise<void> {
    const beginn = performance.now();
    const form = holeNetzgleisform(gegend.zuLage, key);
    if (form) {
      const kasten: [number, number, number, number] = [Infinity, Infinity, -Infinity, -Infinity];
      for (let k = 0; k <= form.n; k += 10) {
        kasten[0] = Math.min(kasten[0], form.x[k]);
        kasten[1] = Math.min(kasten[1], form.z[k]);
        kasten[2] = Math.max(kasten[2], form.x[k]);
        kasten[3] = Math.max(kasten[3], form.z[k]);
      }
      await ladeGelaende(gegend, kasten, STUECK_RAND_M, notfalls);
    }
    const { bruecke, tunnel, boden } = welt.netzRechnen(key) ?? {
      bruecke: new Uint8Array(0),
      tunnel: new Uint8Array(0),
      boden: new Float32Array(0),
    };
    if (bruecke.length > 0) welt.setzeNetz(key, bruecke.slice(), tunnel.slice(), boden.slice());
    this.poste({ art: "netz", key, bruecke, tunnel, boden, ms: performance.now() - beginn });
  }
}

function betroffen(aufgabe: Aufgabe): Pick<Fehlernachricht, "kachel" | "block" | "netz"> {
  if (aufgabe.art === "kachel") return { kachel: { i: aufgabe.i, j: aufgabe.j, stufe: aufgabe.stufe } };
  if (aufgabe.art === "block") return { block: { bi: aufgabe.bi, bj: aufgabe.bj } };
  return aufgabe.art === "netz" ? { netz: aufgabe.key } : {};
}

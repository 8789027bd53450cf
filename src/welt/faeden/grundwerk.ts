// Was der Grundworker einmal für alle rechnet: Landklassen und Flüsse eines Blocks, Brücken und Boden eines Netzstücks,
// die Straßen eines Feldes oder Streckenstücks.
import { RHEINBURG_M, rheinburgenIn } from "../bebauung/rheinburgen.ts";
import { hoeheUeberLand } from "../bebauung/wahrzeichenstand.ts";
import type { Gegend } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { haltePunkte } from "../gleis/haltepunkte.ts";
import { gelegteNetzgleise, holeNetzgleisform } from "../gleis/netzgleis.ts";
import { baueZonenIndex, linienpunkte, linieVon, type Zonenindex } from "../gleis/zonenindex.ts";
import { BLOCK_M, klassenRechnen } from "../land/landklassen.ts";
import type { Aussichten } from "../land/schneisen.ts";
import { bahnstrassenIn } from "../strassen/bahnstrassen.ts";
import { imKasten } from "../strassen/knoten.ts";
import { PLANER_REICHT_M, probenkasten } from "../strassen/planvorgabe.ts";
import { kaisIn, pflastere } from "../strassen/stadtstrassen.ts";
import { strassenFuerFeld, strassenFuerStueck } from "../strassen/strassennetz.ts";
import type { Strassenzug } from "../strassen/strassenzug.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import type { Kasten, Weltmodell } from "../welttypen.ts";
import { quadrat, zellSchluessel } from "../zellen.ts";
import { ladeGelaende, mitRand } from "./bauauftrag.ts";
import { fehlertext, type Poste, type Vergissnachricht } from "./kachelnachrichten.ts";
import { Weltabgleich } from "./weltabgleich.ts";

const GELAENDE_RAND_M = 6000;
const NETZ_RAND_M = 7600;
const NETZSTUECK_RAND_M = 1500;
const STUECK_NETZRAND_M = 2500;
/** So weit führen die Straßen eines Feldes über seinen Rand. */
const STRASSE_REICHT_M = 1000;
/** Von der Mitte eines Blocks bis zum fernsten Ort, der noch in ihn hineinreicht. */
const BLOCK_REICHT_M = 3000;

/** Was aus dem Wald ragen soll, und von wo aus man es sieht. */
function aussichtenIn(welt: Weltmodell, gegend: Gegend): Aussichten {
  return {
    // Mit dem Streckenfenster wechseln die Wahrzeichen.
    get ziele() {
      // The height above the land and not the height of the picture, since a hill of its own may
      // be partly sunk in the ground.
      return [
        ...welt.WAHRZEICHEN.map(({ was, x, z }) => ({ x, z, h: hoeheUeberLand(was, x, z, gegend.hoehe) })),
        ...rheinburgenIn(gegend).map(({ x, z }) => ({ x, z, h: RHEINBURG_M.h })),
      ];
    },
    *gleise(...kasten) {
      for (const key of welt.netzIn(...kasten)) yield welt.netzStueck(key)!.g;
    },
  };
}

/**
 * A new array each time: its buffer is handed over with the message and is unusable here
 * afterwards, so a shared one could be sent only once.
 */
const leer = () => new Uint8Array(0);

/**
 * Calculates on request and posts the results. Land classes arise when someone asks for a place:
 * the callback set in the constructor calculates the block and notes it in wartend, and
 * posteWartende later decides whether it may go out. Any of the calculations can trigger blocks
 * this way, so those for blocks, fields and pieces call posteWartende at their end.
 */
export class Grundwerk {
  readonly welt: Weltmodell;
  readonly abgleich: Weltabgleich;
  private readonly index: Zonenindex;
  private readonly halte: Punkt[];
  /**
   * The same object goes into the class calculation through quelle; each piece sends a copy of its
   * current state.
   */
  private readonly teile: Record<string, number> = {};
  /**
   * Keys of the blocks the page already has. A block in here is not sent again until vergiss
   * removes it.
   */
  private readonly gepostet = new Set<number>();
  private readonly geposteteGleise: Set<string>;
  /** gerechnet, aber noch nicht gepostet */
  private readonly wartend: [bi: number, bj: number][] = [];
  /**
   * Besides the roads it keeps the numbers the model gave them, because vergiss needs those to
   * take them out again.
   */
  private readonly stueckstrassen = new Map<number, { linien: Strassenzug[]; nummern: number[] }>();

  constructor(
    readonly gegend: Gegend,
    schluessel: string,
    private readonly poste: Poste,
  ) {
    // Was schon liegt, haben alle mit dem Start bekommen.
    this.geposteteGleise = new Set(gelegteNetzgleise(gegend.zuLage).keys());
    const welt = baueWeltmodell(gegend, schluessel, true);
    this.welt = welt;
    this.abgleich = new Weltabgleich(welt);
    this.index = baueZonenIndex(gegend, linieVon(welt), welt.NETZ_AN ? welt.netzPunkte : undefined);
    this.halte = haltePunkte(welt);
    const quelle = {
      gegend,
      punkte: linienpunkte.bind(null, this.index),
      aussichten: aussichtenIn(welt, gegend),
      teile: this.teile,
    };
    // The tracks around the block are prepared before its classes are calculated. The block is
    // just noted here, as this place does not know how far the terrain is loaded.
    gegend.klassenNachBedarf((bi, bj) => {
      welt.netzVorbereiten(...mitRand(quadrat(bi, bj, BLOCK_M), NETZ_RAND_M));
      const raster = klassenRechnen(quelle, bi, bj);
      this.wartend.push([bi, bj]);
      return raster;
    });
  }

  /** Ein Block am Rand des geladenen Geländes kennt seine Orte und Höhen nicht und wird später neu gerechnet. */
  private posteWartende(geladen: Kasten): void {
    const { gegend, welt } = this;
    // Takes from the front until nothing is left, so blocks that are added while the loop runs are
    // handled as well.
    for (let block = this.wartend.shift(); block; block = this.wartend.shift()) {
      const [bi, bj] = block;
      const raster = gegend.klassenBlock(bi, bj);
      // Blocks forgotten in the meantime have no grid any more, and posted ones would go out
      // twice.
      if (!raster || this.gepostet.has(zellSchluessel(bi, bj))) continue;
      // The centre must lie at least 3000 m inside the loaded box. For the block rechneBlock was
      // asked for this holds, as 6000 m are loaded around it; a neighbour calculated along the way
      // may be too close to the edge and is dropped.
      if (!imKasten(geladen, -BLOCK_REICHT_M, (bi + 0.5) * BLOCK_M, (bj + 0.5) * BLOCK_M)) {
        gegend.vergissKlassenBlock(bi, bj);
        continue;
      }
      const beginn = performance.now();
      const fluss = welt.flussBlock(bi, bj) ?? null;
      this.gepostet.add(zellSchluessel(bi, bj));
      this.posteGleise();
      const ms = performance.now() - beginn;
      // The grid is copied, so the message does not share its memory with the region, which goes
      // on using it.
      this.poste({ art: "block", bi, bj, kl: raster.slice(), fluss, ms });
    }
  }

  /** Zum Block gehören die Gleise ringsum; sie gehen voraus. */
  private posteGleise(): void {
    const gelegt = gelegteNetzgleise(this.gegend.zuLage);
    // Tracks that are no longer laid leave the list; if they are laid again later, they count as
    // new and are sent once more.
    for (const key of this.geposteteGleise) if (!gelegt.has(key)) this.geposteteGleise.delete(key);
    const gleise = [...gelegt].filter(([key]) => !this.geposteteGleise.has(key));
    if (gleise.length === 0) return;
    for (const [key] of gleise) this.geposteteGleise.add(key);
    this.poste({ art: "gleise", gleise });
  }

  async rechneBlock(bi: number, bj: number, notfalls?: boolean): Promise<void> {
    // No answer at all in this case. Whoever wants the block again has to send vergiss first.
    if (this.gepostet.has(zellSchluessel(bi, bj))) return;
    const geladen = mitRand(quadrat(bi, bj, BLOCK_M), GELAENDE_RAND_M);
    // Stands outside the try, so a load error reaches Grunddienst, which names the block and goes
    // on with the queue.
    await ladeGelaende(this.gegend, geladen, this.poste, notfalls);
    try {
      // Die Mitte genügt: Wer fragt, bekommt den ganzen Block gerechnet.
      if (this.gegend.klassenBlock(bi, bj)) this.wartend.push([bi, bj]);
      else this.gegend.klasse((bi + 0.5) * BLOCK_M, (bj + 0.5) * BLOCK_M);
      // Also sends neighbours that were calculated along the way, provided they lie far enough
      // inside the same box.
      this.posteWartende(geladen);
    } catch (fehler) {
      this.poste({ art: "fehler", text: `Block ${bi},${bj}: ${fehlertext(fehler)}`, block: { bi, bj } });
    }
  }

  async rechneNetz(key: string, notfalls?: boolean): Promise<void> {
    const { gegend, welt } = this;
    const beginn = performance.now();
    const form = holeNetzgleisform(gegend.zuLage, key);
    const kasten = form && probenkasten(form.x, form.z, 0, form.n + 1, 10);
    // 1500 + 2 * 3000 = 7500 m around the piece, so that blocks needed near it have their terrain
    // too.
    const rand = NETZSTUECK_RAND_M + 2 * BLOCK_REICHT_M;
    if (kasten) await ladeGelaende(gegend, mitRand(kasten, rand), this.poste, notfalls);
    // An unknown key still gets an answer, with three empty arrays, so the page does not wait for
    // it.
    const { bruecke, tunnel, boden } = welt.netzRechnen(key) ?? {
      bruecke: leer(),
      tunnel: leer(),
      boden: new Float32Array(0),
    };
    // The model gets copies, because the originals are handed over with the message below and are
    // empty here afterwards.
    if (bruecke.length > 0) welt.setzeNetz(key, bruecke.slice(), tunnel.slice(), boden.slice());
    const besitz = [bruecke, tunnel, boden].map(({ buffer }) => buffer as ArrayBuffer);
    this.poste({ art: "netz", key, bruecke, tunnel, boden, ms: performance.now() - beginn }, besitz);
  }

  async rechneFeld(bi: number, bj: number, behalten: boolean, notfalls?: boolean): Promise<void> {
    const { gegend, welt } = this;
    const beginn = performance.now();
    const kasten = quadrat(bi, bj, BLOCK_M);
    const geladen = mitRand(kasten, NETZ_RAND_M);
    await ladeGelaende(gegend, geladen, this.poste, notfalls);
    welt.netzVorbereiten(...geladen);
    // Declared outside the try: if planning fails, the list is still empty and the field is posted
    // without roads after the error.
    let strassen: Strassenzug[] = [];
    try {
      const netz = {
        gleise: welt.netzGleise(...geladen),
        halte: welt.netzHalte(...geladen),
        gleisFerne: welt.gleisFerne,
        vorplaetze: welt.netzEmpfang(...mitRand(kasten, STRASSE_REICHT_M)),
      };
      strassen = [
        ...pflastere(welt, strassenFuerFeld(this.index, netz, ...kasten)),
        ...bahnstrassenIn(welt, kasten),
        ...kaisIn(welt, kasten),
      ];
      // The roads go into this worker's own model just when it also builds tiles.
      if (behalten) this.abgleich.nimm({ art: "feld", bi, bj, strassen });
    } catch (fehler) {
      this.poste({ art: "fehler", text: `Feld ${bi},${bj}: ${fehlertext(fehler)}`, feld: { bi, bj } });
    }
    // Planning may have calculated blocks, and these go out before the field.
    this.posteWartende(geladen);
    this.poste({ art: "feld", bi, bj, strassen, ms: performance.now() - beginn });
  }

  private stueckkasten(k: number, rand: number): Kasten {
    return mitRand(probenkasten(this.welt.gx, this.welt.gz, ...this.welt.stueckBereich(k), 10), rand);
  }

  private async planeStueck(k: number): Promise<Strassenzug[]> {
    const { welt } = this;
    // The neighbours are planned as well, so their roads are in the model before the bridges of k
    // are calculated. At the start of the line, k = 0 gives [0, 1].
    const nachbarn = [k - 1, k, k + 1].filter((n) => n >= 0 && n < welt.STUECKE);
    // Called without notfalls, so missing terrain ends the piece here and rechneStueck reports it.
    for (const n of nachbarn) await ladeGelaende(this.gegend, this.stueckkasten(n, PLANER_REICHT_M + 500), this.poste);
    welt.netzVorbereiten(...this.stueckkasten(k, STUECK_NETZRAND_M));
    // Pieces already planned are left out, otherwise their roads would be in the model twice.
    // After piece 0, piece 1 has just 2 left to plan.
    for (const n of nachbarn.filter((nummer) => !this.stueckstrassen.has(nummer))) {
      const linien = welt.NETZ_AN ? [] : strassenFuerStueck(this.index, ...welt.stueckBereich(n), this.halte);
      this.stueckstrassen.set(n, { linien, nummern: welt.strassenHinzu(linien) });
    }
    // k is among the neighbours and therefore entered by now, as long as it lies between 0 and
    // STUECKE - 1.
    return this.stueckstrassen.get(k)!.linien;
  }

  async rechneStueck(k: number): Promise<void> {
    const { welt } = this;
    const beginn = performance.now();
    const [i0, ende] = welt.stueckBereich(k);
    try {
      const strassen = await this.planeStueck(k);
      const tunnel = welt.NETZ_AN ? leer() : welt.tunnelRechnen(i0, ende);
      // The tunnels are entered before the bridges are calculated, so brueckenRechnen finds a
      // model with the tunnel marks of this piece.
      welt.setzeTunnel(i0, tunnel);
      const bruecke = welt.NETZ_AN ? leer() : welt.brueckenRechnen(i0, ende);
      welt.setzeBruecken(i0, bruecke);
      this.posteWartende(this.stueckkasten(k, PLANER_REICHT_M));
      const ms = performance.now() - beginn;
      const besitz = [bruecke.buffer, tunnel.buffer] as ArrayBuffer[];
      this.poste({ art: "stueck", k, i0, strassen, bruecke, tunnel, ms, teile: { ...this.teile } }, besitz);
    } catch (fehler) {
      // Unlike a failed block, a failed piece is answered twice: with the error and then with an
      // empty piece, so the page can count it as done.
      this.poste({ art: "fehler", text: `Stueck ${k}: ${fehlertext(fehler)}`, stueck: k });
      // Takes the tunnel marks the model holds at this moment; the bridge marks are zeros of the
      // same length.
      const tunnel = welt.tunnel.slice(i0, ende);
      this.poste({
        art: "stueck",
        k,
        i0,
        strassen: [],
        bruecke: new Uint8Array(tunnel.length),
        tunnel,
        ms: 0,
        teile: {},
      });
    }
  }

  vergiss({ bloecke, stuecke = [] }: Vergissnachricht): void {
    // Pieces are not passed on, since the numbers of their roads are known here and they are
    // removed below.
    this.abgleich.nimm({ art: "vergiss", bloecke });
    for (const [bi, bj] of bloecke) this.gepostet.delete(zellSchluessel(bi, bj));
    for (const k of stuecke) {
      // A piece that was never planned has no numbers, and the empty list then removes nothing.
      // Dropping the entry lets planeStueck plan it anew.
      this.welt.strassenWeg(this.stueckstrassen.get(k)?.nummern ?? []);
      this.stueckstrassen.delete(k);
    }
  }
}

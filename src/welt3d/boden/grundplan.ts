// Hält bereit, was Kacheln und Gleise voraussetzen: Blöcke mit Landklassen und Flüssen, Brücken der Netzstücke und die
// Straßen der Felder oder Streckenstücke. Was der Grundworker liefert, bekommen die Seite und alle Kachelworker.
import { KERNE_REICHEN_M } from "../../welt/bebauung/ortsmass.ts";
import type {
  Blocknachricht,
  Fehlernachricht,
  Feldnachricht,
  Netznachricht,
  Stuecknachricht,
  Weltnachricht,
  Workerantwort,
} from "../../welt/faeden/kachelnachrichten.ts";
import { Weltabgleich } from "../../welt/faeden/weltabgleich.ts";
import { gelegteNetzgleise } from "../../welt/gleis/netzgleis.ts";
import { BLOCK_M } from "../../welt/land/landklassen.ts";
import { probenkasten } from "../../welt/strassen/planvorgabe.ts";
import { feldSchluessel, STRASSEN_RAND_M, type Strassenzug } from "../../welt/strassen/strassenzug.ts";
import type { Weltmodell } from "../../welt/weltmodell.ts";
import type { Kasten } from "../../welt/welttypen.ts";
import { quadrat } from "../../welt/zellen.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { ERSTES_BILD_M } from "../erstesBild.ts";
import type { Gleiswechsel } from "../fahrt/gleiswechsel.ts";
import { vergissBodenhoehen } from "../gleis/bodenhoehe.ts";
import { vergissDaemme } from "../kamera/sichtlinie.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { Anfragen } from "./anfragen.ts";
import type { Arbeiterschaft } from "./arbeiter.ts";
import { abstandZumFeld, type Blick, imBlick, jedesFeldUm } from "./blickfeld.ts";
import { bodenstand } from "./bodenstand.ts";
import { merkeLuecke } from "./gelaendeluecke.ts";
import type { Grundweiten } from "./grundweiten.ts";
import type { Grundvorrat } from "./landvorrat.ts";

const VERGISS_AB_M = 5000;
/** So weit um ein neues Gleis verlaufen vielleicht auch Straßen und Waldränder anders. */
const NEUBAU_REICHT_M = 1500;
/** So weit vom Streckenfenster bleiben gelegte Gleise im Speicher. */
const GLEISE_BLEIBEN_M = 30_000;
const NETZ_RAND_M = 150;
/** Die Straßen eines Streckenstücks laufen so weit ins Land. */
const STUECK_REICHT_M = 2500;
export const NACHLADEN_M = 1500;
/** So viel weiter weg gilt, was die Kamera gerade nicht sieht. */
const HINTER_UNS_M = 1500;

/** Mit neuen Blöcken und Gleisen ändert sich, wie hoch der Boden liegt und was den Zug verdeckt. */
function vergissAltenBoden(): void {
  bodenstand.ausgabe++;
  vergissBodenhoehen();
  vergissDaemme();
}

interface Grundhaken {
  /** Das nahe Gelände ist auf der Seite angekommen. */
  gelaende(): void;
  block(block: Blocknachricht): void;
  feld(feld: Pick<Feldnachricht, "strassen">): void;
}

export class Grundplan {
  private readonly bloecke = new Map<number, Blocknachricht>();
  private readonly felder = new Map<number, Feldnachricht>();
  /** Felder an einem neuen Gleis: Ihre Straßen gelten, bis die neuen da sind. */
  private readonly altefelder = new Map<number, Feldnachricht>();
  private readonly netzstuecke = new Map<string, Netznachricht | null>();
  /** nur, wenn die Strecke nicht aus Netzstücken besteht */
  private readonly stuecke = new Map<number, Stuecknachricht>();
  private readonly stueckfragen = new Anfragen<number>(2, 20_000);
  private readonly blockfragen = new Anfragen<number>(8, 20_000);
  private readonly feldfragen = new Anfragen<number>(4, 30_000);
  private readonly netzfragen = new Anfragen<string>(6, 20_000);
  /** Auf den Fehler eines Feldes oder Stücks folgt eine leere Antwort, die nicht zählt. */
  private misslungenesFeld: number | undefined;
  private misslungenesStueck: number | undefined;
  private abgleich: Weltabgleich | undefined;
  /** das Weltmodell, das bald gilt, und was es schon weiß */
  private naechstes: { modell: Weltmodell; abgleich: Weltabgleich } | undefined;
  private gelaendeDa = false;
  private geladenX = Number.NaN;
  private geladenZ = 0;
  private geladenWeit = 0;
  /** false, solange die Anmeldung der Netzstücke noch läuft */
  private netzDa = false;

  constructor(
    private readonly arbeiter: Pick<Arbeiterschaft, "frageGrund" | "rundum" | "grundBereit">,
    private readonly haken: Grundhaken,
  ) {}

  get zahlen() {
    return {
      bloecke: this.bloecke.size,
      stuecke: this.stuecke.size + this.netzstuecke.size,
      angefragtB: this.blockfragen.anzahl,
      angefragtS: this.stueckfragen.anzahl + this.netzfragen.anzahl,
    };
  }

  /**
   * Fordert an, was im Umkreis fehlt, Nahes und Sichtbares zuerst, und gibt Fernes frei. `budgetMs` darf das Anmelden
   * der Netzstücke kosten.
   */
  plane(blick: Blick, weiten: Grundweiten, jetztMs: number, budgetMs: number): void {
    if (!gegendDaten) return;
    const { x, z } = blick;
    const weit = weiten.bloecke;
    this.ladeGelaende(x, z, weit);
    // Mit dem ersten Block kommen die Gleise ringsum, fertig gelegt.
    this.netzDa =
      this.bloecke.size > 0 && weltModell3d.netzVorbereiten(x - weit, z - weit, x + weit, z + weit, budgetMs) === 0;
    if (!this.arbeiter.grundBereit) return;
    const { zuerst } = weiten;
    const blockAufschub = (bi: number, bj: number) => (!zuerst || trifft(zuerst, KERNE_REICHEN_M, bi, bj) ? 0 : weit);
    const feldAufschub = (bi: number, bj: number) =>
      !zuerst || trifft(zuerst, STRASSEN_RAND_M, bi, bj) ? 0 : Infinity;
    for (const [bi, bj, notfalls] of bestelle(blick, weit, blockAufschub, this.bloecke, this.blockfragen, jetztMs)) {
      this.arbeiter.frageGrund({ art: "block", bi, bj, fern: false, notfalls });
    }
    if (weltModell3d.NETZ_AN) {
      this.frageNachNetzstuecken(x, z, weit, jetztMs);
      const felder = bestelle(blick, weiten.felder, feldAufschub, this.felder, this.feldfragen, jetztMs);
      for (const [bi, bj, notfalls] of felder) this.arbeiter.frageGrund({ art: "feld", bi, bj, notfalls });
    } else this.frageNachStuecken([x, z, x, z], weiten.felder + STUECK_REICHT_M, jetztMs);
    this.gibFernesFrei(x, z, weiten);
  }

  /**
   * Blöcke und Straßen um den Zug braucht jede Kamera: Der Grundworker rechnet sie, während die Seite ihr erstes Bild
   * vorbereitet. Blöcke werden nicht gebucht; was nicht kommt, bestellt `plane`. Zuletzt die, in denen nur noch
   * Ortskerne für den Rand des ersten Bildes liegen.
   */
  bestelleVor(x: number, z: number, jetztMs: number): void {
    const fehlen: { abstand: number; bi: number; bj: number }[] = [];
    jedesFeldUm({ x, z }, KERNE_REICHEN_M + ERSTES_BILD_M + KACHEL_M, BLOCK_M, (bi, bj, abstand) => {
      if (!this.bloecke.has(feldSchluessel(bi, bj))) fehlen.push({ abstand, bi, bj });
    });
    fehlen.sort((a, b) => a.abstand - b.abstand);
    const bestelle = (bloecke: typeof fehlen) => {
      for (const { bi, bj } of bloecke) this.arbeiter.frageGrund({ art: "block", bi, bj, fern: false });
    };
    bestelle(fehlen.filter(({ abstand }) => abstand < KERNE_REICHEN_M));
    if (weltModell3d.NETZ_AN) this.bestelleStrassenVor(x, z, jetztMs);
    bestelle(fehlen.filter(({ abstand }) => abstand >= KERNE_REICHEN_M));
  }

  private bestelleStrassenVor(x: number, z: number, jetztMs: number): void {
    jedesFeldUm({ x, z }, STRASSEN_RAND_M, BLOCK_M, (bi, bj) => {
      const schluessel = feldSchluessel(bi, bj);
      if (this.felder.has(schluessel)) return;
      this.feldfragen.stelle(schluessel, jetztMs);
      this.arbeiter.frageGrund({ art: "feld", bi, bj });
    });
  }

  private frageNachStuecken(auge: Kasten, weit: number, jetztMs: number): void {
    const { stuecke, stueckfragen } = this;
    const frei = Math.max(0, stueckfragen.frei(jetztMs));
    const fehlen = stueckeUm(auge, weit).filter((k) => !stuecke.has(k) && !stueckfragen.laeuft(k));
    for (const k of fehlen.slice(0, frei)) {
      stueckfragen.stelle(k, jetztMs);
      this.arbeiter.frageGrund({ art: "stueck", k });
    }
  }

  private frageNachNetzstuecken(x: number, z: number, weit: number, jetztMs: number): void {
    const { netzfragen } = this;
    const frei = netzfragen.frei(jetztMs);
    if (frei <= 0) return;
    const abstand = (key: string) => kastenabstand(weltModell3d.netzStueck(key)!.kasten, [x, z, x, z]);
    const fehlen = weltModell3d
      .netzIn(x - weit, z - weit, x + weit, z + weit)
      .filter((key) => !this.netzstuecke.has(key) && !netzfragen.laeuft(key));
    for (const key of fehlen.sort((a, b) => abstand(a) - abstand(b)).slice(0, frei)) {
      netzfragen.stelle(key, jetztMs);
      this.arbeiter.frageGrund({ art: "netz", key, notfalls: netzfragen.versuche(key) > 0 });
    }
  }

  /** Auch die Seite fragt nach Höhen: für Kamera, Böschungen und Mauern. */
  private ladeGelaende(x: number, z: number, weit: number): void {
    // NaN heißt: noch nie
    if (weit <= this.geladenWeit && Math.hypot(x - this.geladenX, z - this.geladenZ) < NACHLADEN_M) return;
    this.geladenWeit = weit;
    this.geladenX = x;
    this.geladenZ = z;
    const rand = weit + NACHLADEN_M;
    const kasten: Kasten = [x - rand, z - rand, x + rand, z + rand];
    const fertig = () => {
      if (this.gelaendeDa) return;
      this.gelaendeDa = true;
      vergissAltenBoden();
      this.haken.gelaende();
    };
    // Ohne nahes Gelände gelten die fernen Höhen, bis es zu haben ist.
    gegendDaten?.vorbereiten(...kasten).then(fertig, () => {
      merkeLuecke(kasten);
      fertig();
    });
  }

  private gibFernesFrei(x: number, z: number, weiten: Grundweiten): void {
    const nimmFerne = (bekannte: Map<number, { bi: number; bj: number }>, weit: number) => {
      const ferne = [...bekannte.values()].filter(({ bi, bj }) => abstandZumFeld(x, z, bi, bj, BLOCK_M) > weit);
      for (const { bi, bj } of ferne) bekannte.delete(feldSchluessel(bi, bj));
      return ferne.map(({ bi, bj }): [number, number] => [bi, bj]);
    };
    const bloecke = nimmFerne(this.bloecke, weiten.bloecke + VERGISS_AB_M);
    const bleiben = this.stuecke.size > 0 ? stueckeUm([x, z, x, z], weiten.felder + STUECK_REICHT_M + BLOCK_M) : [];
    const stuecke = [...this.stuecke.keys()].filter((k) => !bleiben.includes(k));
    for (const k of stuecke) this.stuecke.delete(k);
    if (bloecke.length + stuecke.length > 0) {
      this.arbeiter.frageGrund({ art: "vergiss", bloecke, stuecke });
      this.verteile({ art: "vergiss", bloecke, stuecke });
    }
    const felder = [this.felder, this.altefelder]
      .flatMap((bekannte) => nimmFerne(bekannte, weiten.felder + BLOCK_M))
      .map((feld) => feldSchluessel(...feld));
    if (felder.length > 0) this.verteile({ art: "feldWeg", felder });
  }

  private verteile(nachricht: Weltnachricht): void {
    this.abgleich?.nimm(nachricht);
    this.naechstes?.abgleich.nimm(nachricht);
    this.arbeiter.rundum(nachricht);
  }

  nimm(antwort: Workerantwort | Grundvorrat[number], jetztMs: number): void {
    if (antwort.art === "gleise") this.verteile(antwort);
    else if (antwort.art === "luecke") merkeLuecke(antwort.kasten);
    else if (antwort.art === "fehler") this.nimmFehler(antwort, jetztMs);
    else if (antwort.art === "feld") this.nimmFeld(antwort);
    else if (antwort.art === "stueck") this.nimmStueck(antwort);
    else if (antwort.art === "block") {
      const schluessel = feldSchluessel(antwort.bi, antwort.bj);
      this.blockfragen.erledige(schluessel);
      if (this.bloecke.has(schluessel)) return;
      this.bloecke.set(schluessel, antwort);
      this.verteile(antwort);
      this.haken.block(antwort);
      vergissAltenBoden();
    } else if (antwort.art === "netz") {
      this.netzfragen.erledige(antwort.key);
      if (this.netzstuecke.has(antwort.key)) return;
      this.netzstuecke.set(antwort.key, antwort.bruecke.length > 0 ? antwort : null);
      if (antwort.bruecke.length > 0) this.verteile(antwort);
      vergissAltenBoden();
    }
  }

  private nimmFeld(feld: Feldnachricht): void {
    const schluessel = feldSchluessel(feld.bi, feld.bj);
    if (schluessel === this.misslungenesFeld) {
      this.misslungenesFeld = undefined;
      if (feld.strassen.length === 0) return;
    }
    this.feldfragen.erledige(schluessel);
    if (this.felder.has(schluessel)) return;
    this.felder.set(schluessel, feld);
    const altes = this.altefelder.get(schluessel);
    this.altefelder.delete(schluessel);
    if (altes) this.verteile({ art: "feldWeg", felder: [schluessel] });
    this.verteile(feld);
    this.haken.feld(altes ? { strassen: unterschied(altes.strassen, feld.strassen) } : feld);
  }

  private nimmStueck(stueck: Stuecknachricht): void {
    if (stueck.k === this.misslungenesStueck) {
      this.misslungenesStueck = undefined;
      return;
    }
    this.stueckfragen.erledige(stueck.k);
    if (this.stuecke.has(stueck.k)) return;
    this.stuecke.set(stueck.k, stueck);
    this.verteile(stueck);
    this.haken.feld(stueck);
    vergissAltenBoden();
  }

  private nimmFehler({ block, feld, netz, stueck }: Fehlernachricht, jetztMs: number): void {
    if (stueck !== undefined) {
      this.misslungenesStueck = stueck;
      this.stueckfragen.misslingt(stueck, jetztMs);
    }
    if (block) this.blockfragen.misslingt(feldSchluessel(block.bi, block.bj), jetztMs);
    if (netz) this.netzfragen.misslingt(netz, jetztMs);
    if (!feld) return;
    this.misslungenesFeld = feldSchluessel(feld.bi, feld.bj);
    this.feldfragen.misslingt(this.misslungenesFeld, jetztMs);
  }

  /** Alles, was ein Weltmodell braucht, um dem der Seite zu gleichen. */
  *bekanntes(): Generator<Weltnachricht> {
    if (this.abgleich) yield { art: "umgebung", umgebung: weltModell3d.UMGEBUNG };
    yield* this.grund();
  }

  private *grund(): Generator<Weltnachricht> {
    yield* this.bloecke.values();
    for (const stueck of this.netzstuecke.values()) if (stueck) yield stueck;
    yield* this.felder.values();
    // Auch wer neu anfängt, muss sie kennen: Von der Antwort zählt später nur, was sich geändert hat.
    yield* this.altefelder.values();
    yield* this.stuecke.values();
  }

  /** Was im Umkreis bekannt ist: Eine Seite, die hier beginnt, muss danach nicht fragen. */
  vorrat(x: number, z: number, { bloecke, felder }: Grundweiten): Grundvorrat {
    const nahe = <T extends { bi: number; bj: number }>(bekannte: ReadonlyMap<number, T>, weit: number) =>
      [...bekannte.values()].filter(({ bi, bj }) => abstandZumFeld(x, z, bi, bj, BLOCK_M) < weit);
    const leer = new Uint8Array(0);
    const netz = weltModell3d.netzIn(x - bloecke, z - bloecke, x + bloecke, z + bloecke).flatMap((key) => {
      const stueck = this.netzstuecke.get(key);
      return stueck === undefined ? [] : (stueck ?? ({ art: "netz", key, bruecke: leer, tunnel: leer } as const));
    });
    return [...nahe(this.bloecke, bloecke), ...netz, ...nahe(this.felder, felder)];
  }

  /**
   * Das Weltmodell, das bald gilt, lernt in Schritten, was das bisherige weiß: Auf einmal hielte es das Bild an. Gelände
   * und Netzstücke um den Zug kennt es schon.
   */
  *lehre(modell: Weltmodell): Generator<void, void> {
    const abgleich = new Weltabgleich(modell);
    this.naechstes = { modell, abgleich };
    for (const nachricht of this.grund()) {
      if (nachricht.art === "netz" && !modell.netzStueck(nachricht.key)) continue;
      abgleich.nimm(nachricht);
      yield;
    }
  }

  /**
   * Die Seite hat ein neues Weltmodell: Es bekommt, was das alte wusste, und die Worker, die weiterlaufen, bekommen
   * seine Regionen und Wahrzeichen. Was es nicht mehr berührt, wird vergessen.
   */
  uebertrage(): void {
    this.geladenX = Number.NaN;
    for (const key of this.netzstuecke.keys()) if (!weltModell3d.netzStueck(key)) this.netzstuecke.delete(key);
    if (this.naechstes?.modell !== weltModell3d) {
      this.netzDa = false;
      this.gelaendeDa = false;
      rechneDurch(this.lehre(weltModell3d));
    }
    this.abgleich = this.naechstes?.abgleich;
    this.naechstes = undefined;
    const umgebung = { art: "umgebung", umgebung: weltModell3d.UMGEBUNG } as const;
    this.arbeiter.frageGrund(umgebung);
    this.arbeiter.rundum(umgebung);
    vergissFerneGleise();
  }

  /** Was an einem neuen Gleis liegt, wird neu erfragt. Im Weltmodell gilt bis dahin das alte. */
  erneuere({ nah }: Gleiswechsel): void {
    this.gelaendeDa = false;
    const anders = ({ bi, bj }: { bi: number; bj: number }) => nah(quadrat(bi, bj, BLOCK_M), NEUBAU_REICHT_M);
    for (const [schluessel, feld] of this.felder) {
      if (!anders(feld)) continue;
      this.felder.delete(schluessel);
      this.altefelder.set(schluessel, feld);
    }
    for (const [schluessel, block] of this.bloecke) if (anders(block)) this.bloecke.delete(schluessel);
    for (const key of this.netzstuecke.keys())
      if (nah(weltModell3d.netzStueck(key)!.kasten, NETZ_RAND_M)) this.netzstuecke.delete(key);
    // Wer gefragt war, antwortet nicht mehr.
    for (const fragen of [this.blockfragen, this.feldfragen, this.netzfragen, this.stueckfragen]) fragen.leere();
  }

  /** Ob im Umkreis noch die Straßen von vor einem neuen Gleis gelten. Auf ein Feld, das misslang, wartet niemand. */
  erneuert(x: number, z: number, { felder }: Grundweiten): boolean {
    return [...this.altefelder].some(
      ([schluessel, { bi, bj }]) =>
        abstandZumFeld(x, z, bi, bj, BLOCK_M) < felder && this.feldfragen.versuche(schluessel) === 0,
    );
  }

  /** Ob alles da ist, was den Boden in diesem Feld formt. */
  bereit(x0: number, z0: number, x1: number, z1: number): boolean {
    if (!gegendDaten) return true;
    if (!this.netzDa || !this.gelaendeDa || !jederBlock(x0, z0, x1, z1, 30, (k) => this.bloecke.has(k))) return false;
    const n = NETZ_RAND_M;
    if (!weltModell3d.NETZ_AN) return this.stueckeDa([x0, z0, x1, z1], n);
    return weltModell3d.netzIn(x0 - n, z0 - n, x1 + n, z1 + n).every((key) => this.netzstuecke.has(key));
  }

  /** Ob dazu Straßen und Ortskerne ringsum bekannt sind. Auf ein Feld, das misslang, wartet niemand. */
  bebaubar(x0: number, z0: number, x1: number, z1: number): boolean {
    if (!gegendDaten) return true;
    const strassenDa = weltModell3d.NETZ_AN
      ? jederBlock(x0, z0, x1, z1, STRASSEN_RAND_M, (k) => this.felder.has(k) || this.feldfragen.versuche(k) > 0)
      : this.stueckeDa([x0, z0, x1, z1], STUECK_REICHT_M);
    return (
      strassenDa &&
      jederBlock(x0, z0, x1, z1, KERNE_REICHEN_M, (k) => this.bloecke.has(k) || this.blockfragen.versuche(k) > 1) &&
      this.bereit(x0, z0, x1, z1)
    );
  }

  private stueckeDa(kasten: Kasten, rand: number): boolean {
    return stueckeUm(kasten, rand).every((k) => this.stuecke.has(k) || this.stueckfragen.versuche(k) > 0);
  }

  stueckDa(key: string): boolean {
    return this.netzstuecke.has(key);
  }
}

/** Straßen, die es nur in einer der beiden Listen gibt */
function unterschied(alte: readonly Strassenzug[], neue: readonly Strassenzug[]): Strassenzug[] {
  const [a, b] = [alte, neue].map((liste) => new Map(liste.map((strasse) => [JSON.stringify(strasse), strasse])));
  const nurIn = (eine: typeof a, andere: typeof a) => [...eine].flatMap(([text, s]) => (andere.has(text) ? [] : s));
  return [...nurIn(a, b), ...nurIn(b, a)];
}

const kastenabstand = (a: Kasten, b: Kasten) =>
  Math.hypot(Math.max(a[0] - b[2], 0, b[0] - a[2]), Math.max(a[1] - b[3], 0, b[1] - a[3]));

/** Die Streckenstücke in dieser Weite, das nächste zuerst. */
function stueckeUm(kasten: Kasten, weit: number): number[] {
  const { gx, gz, STUECKE, stueckBereich } = weltModell3d;
  const abstaende = Array.from({ length: STUECKE }, (_, k) =>
    kastenabstand(probenkasten(gx, gz, ...stueckBereich(k), 50), kasten),
  );
  return [...abstaende.keys()].filter((k) => abstaende[k] < weit).sort((a, b) => abstaende[a] - abstaende[b]);
}

function jederBlock(x0: number, z0: number, x1: number, z1: number, rand: number, da: (k: number) => boolean): boolean {
  for (let bj = Math.floor((z0 - rand) / BLOCK_M); bj * BLOCK_M < z1 + rand; bj++) {
    for (let bi = Math.floor((x0 - rand) / BLOCK_M); bi * BLOCK_M < x1 + rand; bi++) {
      if (!da(feldSchluessel(bi, bj))) return false;
    }
  }
  return true;
}

const trifft = ([x0, z0, x1, z1]: Kasten, rand: number, bi: number, bj: number): boolean =>
  !jederBlock(x0, z0, x1, z1, rand, (k) => k !== feldSchluessel(bi, bj));

/** Die nächsten fehlenden Blöcke oder Felder, so viele, wie gerade hinaus dürfen. */
function bestelle(
  blick: Blick,
  weit: number,
  aufschub: (bi: number, bj: number) => number,
  bekannte: ReadonlyMap<number, unknown>,
  fragen: Anfragen<number>,
  jetztMs: number,
): [bi: number, bj: number, notfalls: boolean][] {
  const frei = fragen.frei(jetztMs);
  if (frei <= 0) return [];
  const fehlen: { rang: number; bi: number; bj: number }[] = [];
  jedesFeldUm(blick, weit, BLOCK_M, (bi, bj, abstand) => {
    if (bekannte.has(feldSchluessel(bi, bj)) || fragen.laeuft(feldSchluessel(bi, bj))) return;
    const gebraucht = abstand < 2 * STRASSEN_RAND_M || imBlick(blick, bi, bj, BLOCK_M);
    const rang = abstand + (gebraucht ? 0 : HINTER_UNS_M) + aufschub(bi, bj);
    if (rang < Infinity) fehlen.push({ rang, bi, bj });
  });
  fehlen.sort((a, b) => a.rang - b.rang);
  return fehlen.slice(0, frei).map(({ bi, bj }) => {
    fragen.stelle(feldSchluessel(bi, bj), jetztMs);
    return [bi, bj, fragen.versuche(feldSchluessel(bi, bj)) > 0];
  });
}

function vergissFerneGleise(): void {
  const { gx, gz, N } = weltModell3d;
  const gelegt = gelegteNetzgleise(gegendDaten!.zuLage);
  for (const [key, form] of gelegt) {
    if (!form || weltModell3d.netzStueck(key)) continue;
    const fern = (k: number) => Math.hypot(form.x[k] - gx[N >> 1], form.z[k] - gz[N >> 1]) > GLEISE_BLEIBEN_M;
    if (fern(0) && fern(form.n)) gelegt.delete(key);
  }
}

// Der Ring der 400-m-Kacheln um das Auge: bestellt Bäume, Häuser und Leben, stellt auf, was im Bild ist, und baut neu,
// was eine spätere Straße berührt.
import type { Bildernachricht, Workerantwort } from "../../welt/faeden/kachelnachrichten.ts";
import { istWeidevieh } from "../../welt/kachel/bildangabe.ts";
import { JE_STUECK, type Kacheldaten, type Kacheloptionen } from "../../welt/kachel/kacheldaten.ts";
import { verlaufVon } from "../../welt/strassen/strassenraster.ts";
import type { Strassenzug } from "../../welt/strassen/strassenzug.ts";
import { quadrat } from "../../welt/zellen.ts";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { KEIN_SCHNEE_M, liegtSchnee } from "../../zug/schneegrenze.ts";
import { baumBilder, bildAngaben, bildstand, nahBilder } from "../bilder/bildtafel.ts";
import type { Gleiswechsel } from "../fahrt/gleiswechsel.ts";
import { Anfragen } from "./anfragen.ts";
import { type Arbeiterschaft, kachelschluessel } from "./arbeiter.ts";
import { abstandZumFeld, type Blick, jedesFeldUm, nebenDemBild } from "./blickfeld.ts";
import { type GebauteKachel, gebauteKacheln, verwerfeKachel, zeigeKachel } from "./gebauteKacheln.ts";
import { hatLuecke } from "./gelaendeluecke.ts";
import type { Grundplan } from "./grundplan.ts";

export const RING_NAH_M = 900;
/** Was näher liegt, wirft Schatten ins Bild, auch wenn es selbst daneben steht. */
const RINGSUM_M = 150;
/** So weit neben dem Bild wird aufgestellt und erst so weit daneben wieder abgeräumt. */
const AUFSTELLEN_BIS = 0.15;
const ABRAEUMEN_AB = 0.4;
const BLEIBT_M = 300;
const STRASSE_STOERT_M = 60;
/** Eine Straße dreht die Felder weit um sich, und mit ihnen die Saatreihen. */
const STRASSE_DREHT_KACHELN = 2;
/** So weit um ein neues Gleis stehen Bäume und Häuser anders; was neuen Straßen weicht, kommt mit ihnen. */
const GLEIS_STOERT_M = 300;
const HOECHSTENS_GEPRUEFT = 40;

interface Ringvorgabe {
  radiusM: number;
  /** so weit stehen Halme, Früchte und Tiere */
  kleinM: number;
  optionen(): Kacheloptionen;
  /** Eine Kachel ist angekommen. */
  neu(d: Kacheldaten): void;
}

interface Wunsch {
  i: number;
  j: number;
  rang: number;
}

const bilderStehenFest = () => bildstand.bilderDa && !bildstand.bilderNeuVermessen;
const hatSaat = ({ baeume }: Kacheldaten) => baeume.some((_, nr) => baumBilder[nr]?.art === "frucht");

function hatViehImSchnee({ baeume }: Kacheldaten, grenzeM: number): boolean {
  return baeume.some((stuecke, nr) => {
    if (!stuecke || !baumBilder[nr] || !istWeidevieh(baumBilder[nr].name)) return false;
    for (let k = 0; k < stuecke.length; k += JE_STUECK) if (liegtSchnee(stuecke[k + 1], grenzeM)) return true;
    return false;
  });
}

export class Kachelring {
  private readonly fragen = new Anfragen<string>(Infinity, Infinity);
  /** Bleiben stehen, bis ihr Ersatz da ist. */
  private readonly veraltet = new Set<string>();
  /** Bestellt mit Bildnummern, die inzwischen anderes bedeuten. */
  private readonly ungueltig = new Set<string>();
  private readonly unterwegs = new Set<string>();
  private readonly fertig: Kacheldaten[] = [];
  private wuensche: Wunsch[] = [];
  private umzustellen: string[] = [];
  /** Die Kachel, die gerade aufgestellt oder abgeräumt wird */
  private arbeit: Generator<void, void> | undefined;
  private blick: Blick | undefined;
  private ausgabe = -1;
  private kachelausgabe = 0;
  /** So weit steht alles, was im Bild ist. */
  stehtBisM = 0;
  anteil = 0;
  private rechenMs = 0;
  private laengsteMs = 0;
  private gebaut = 0;

  constructor(
    private readonly vorgabe: Ringvorgabe,
    private readonly arbeiter: Pick<Arbeiterschaft, "baue" | "frei" | "rundum">,
    private readonly grund: Pick<Grundplan, "bebaubar">,
  ) {}

  get zahlen() {
    return {
      ringkacheln: gebauteKacheln.size,
      ringOffen: this.wuensche.length,
      kachelMs: this.rechenMs / (this.gebaut || 1),
      kachelMax: this.laengsteMs,
      kachelnGebaut: this.gebaut,
      fertig: this.fertig.length,
      nachbauen: this.veraltet.size,
      planSchlange: this.wuensche.length,
    };
  }

  get ruht(): boolean {
    return this.wuensche.length === 0 && this.umzustellen.length === 0 && !this.arbeit;
  }

  /** Ob für eine Kachel im Umkreis noch Ersatz kommt. Eine fernere wird erst wieder bestellt, wenn das Auge sich nähert. */
  get wirdErneuert(): boolean {
    if (hatLuecke()) return true;
    if (!this.blick) return false;
    const { x, z } = this.blick;
    for (const [schluessel, { i, j }] of gebauteKacheln) {
      if (!this.veraltet.has(schluessel) && !this.unterwegs.has(schluessel)) continue;
      if (abstandZumFeld(x, z, i, j, KACHEL_M) < this.vorgabe.radiusM) return true;
    }
    return false;
  }

  bildernachricht(): Bildernachricht {
    return { art: "bilder", bilder: bildAngaben() };
  }

  leere(): void {
    // Sonst stellte sie noch auf, was hier nicht mehr hingehört.
    if (this.arbeit) rechneDurch(this.arbeit);
    this.arbeit = undefined;
    for (const schluessel of gebauteKacheln.keys()) verwerfeKachel(schluessel);
    for (const schluessel of this.unterwegs) this.ungueltig.add(schluessel);
    this.veraltet.clear();
  }

  private folgeDerBildliste(): void {
    if (this.kachelausgabe !== bildstand.kachelausgabe) this.leere();
    this.kachelausgabe = bildstand.kachelausgabe;
    if (!bilderStehenFest()) return;
    const ausgabe = bildstand.ausgabe + bildstand.kachelausgabe;
    if (this.ausgabe !== ausgabe) this.arbeiter.rundum(this.bildernachricht());
    this.ausgabe = ausgabe;
    this.raeumeWeiden(this.vorgabe.optionen().schneegrenzeM ?? KEIN_SCHNEE_M);
  }

  /** Wo es geschneit hat, seit eine Kachel gerechnet ist, holt der Bauer sein Vieh. */
  private raeumeWeiden(grenzeM: number): void {
    for (const [schluessel, kachel] of gebauteKacheln) {
      if ((kachel.schneegrenzeM ?? KEIN_SCHNEE_M) <= grenzeM) continue;
      kachel.schneegrenzeM = grenzeM;
      if (hatViehImSchnee(kachel, grenzeM)) this.veraltet.add(schluessel);
    }
  }

  neueStrassen(strassen: readonly Strassenzug[]): void {
    const beruehrt = new Map<string, [i: number, j: number]>();
    for (const [x, z] of strassen.flatMap((strasse) => verlaufVon(strasse).filter((_, k) => k % 3 === 0))) {
      jedesFeldUm({ x, z }, STRASSE_STOERT_M, KACHEL_M, (i, j) =>
        beruehrt.set(kachelschluessel(undefined, i, j), [i, j]),
      );
    }
    for (const schluessel of beruehrt.keys()) {
      if (gebauteKacheln.has(schluessel) || this.unterwegs.has(schluessel)) this.veraltet.add(schluessel);
    }
    const stellen = [...beruehrt.values()];
    for (const [schluessel, kachel] of gebauteKacheln) {
      const nah = ([i, j]: [number, number]) =>
        Math.max(Math.abs(i - kachel.i), Math.abs(j - kachel.j)) <= STRASSE_DREHT_KACHELN;
      if (stellen.some(nah) && hatSaat(kachel)) this.veraltet.add(schluessel);
    }
  }

  neuesGleis({ nah }: Gleiswechsel): void {
    for (const schluessel of [...gebauteKacheln.keys(), ...this.unterwegs]) {
      const [i, j] = schluessel.split("|").map(Number);
      if (nah(quadrat(i, j, KACHEL_M), GLEIS_STOERT_M)) this.veraltet.add(schluessel);
    }
  }

  /** Ob das Große und ob das Kleine einer Kachel stehen soll. */
  private soll(blick: Blick, kachel: GebauteKachel): [gross: boolean, klein: boolean] {
    const { radiusM, kleinM } = this.vorgabe;
    const abstand = abstandZumFeld(blick.x, blick.z, kachel.i, kachel.j, KACHEL_M);
    const daneben = nebenDemBild(blick, kachel.i, kachel.j, KACHEL_M);
    const gross =
      abstand < RINGSUM_M || (abstand < radiusM && daneben < (kachel.steht ? ABRAEUMEN_AB : AUFSTELLEN_BIS));
    return [gross, gross && abstand < kleinM + (kachel.nah ? 50 : 0)];
  }

  plane(blick: Blick, jetztMs: number): void {
    const { radiusM, kleinM } = this.vorgabe;
    this.blick = blick;
    this.folgeDerBildliste();
    this.fragen.frei(jetztMs);
    this.wuensche = [];
    this.stehtBisM = Infinity;
    let [imBild, stehen] = [0, 0];
    jedesFeldUm(blick, radiusM + BLEIBT_M / 2, KACHEL_M, (i, j, abstand) => {
      const schluessel = kachelschluessel(undefined, i, j);
      const kachel = gebauteKacheln.get(schluessel);
      const daneben = nebenDemBild(blick, i, j, KACHEL_M);
      if (daneben <= 0 && abstand < radiusM) {
        imBild++;
        const ganz = kachel?.steht && (kachel.nah || abstand >= kleinM);
        // Eine Kachel, die immer wieder misslingt, hält das Laden nicht auf.
        if (ganz || this.fragen.versuche(schluessel) > 2) stehen++;
        else this.stehtBisM = Math.min(this.stehtBisM, abstand);
      }
      if (kachel && !this.veraltet.has(schluessel)) return;
      const eilt = abstand < RINGSUM_M || daneben < AUFSTELLEN_BIS;
      this.wuensche.push({ i, j, rang: eilt ? abstand : radiusM + abstand * (1 + daneben) });
    });
    this.anteil = stehen / (imBild || 1);
    this.wuensche.sort((a, b) => a.rang - b.rang);
    this.sortiereUm(blick);
  }

  private sortiereUm(blick: Blick): void {
    const abstand = ({ i, j }: Kacheldaten) => abstandZumFeld(blick.x, blick.z, i, j, KACHEL_M);
    const falsch: [string, GebauteKachel][] = [];
    for (const [schluessel, kachel] of gebauteKacheln) {
      const [gross, klein] = this.soll(blick, kachel);
      if (abstand(kachel) > this.vorgabe.radiusM + BLEIBT_M) {
        verwerfeKachel(schluessel);
        this.veraltet.delete(schluessel);
      } else if (gross !== kachel.steht || klein !== !!kachel.nah) falsch.push([schluessel, kachel]);
    }
    this.umzustellen = falsch.sort((a, b) => abstand(b[1]) - abstand(a[1])).map(([schluessel]) => schluessel);
  }

  /** Gibt freien Workern die nächsten Kacheln bis zu diesem Rang. */
  beliefere(jetztMs: number, bisRang: number): void {
    if (!bilderStehenFest() || this.ausgabe !== bildstand.ausgabe + bildstand.kachelausgabe) return;
    let geprueft = 0;
    for (const { i, j, rang } of this.wuensche) {
      if (rang > bisRang || !this.arbeiter.frei) return;
      const schluessel = kachelschluessel(undefined, i, j);
      if (this.fragen.laeuft(schluessel) || (gebauteKacheln.has(schluessel) && !this.veraltet.has(schluessel)))
        continue;
      if (geprueft++ > HOECHSTENS_GEPRUEFT) return;
      if (!this.grund.bebaubar(i * KACHEL_M, j * KACHEL_M, (i + 1) * KACHEL_M, (j + 1) * KACHEL_M)) continue;
      const notfalls = this.fragen.versuche(schluessel) > 1;
      this.arbeiter.baue({ art: "kachel", i, j, opt: this.vorgabe.optionen(), notfalls }, jetztMs);
      this.fragen.stelle(schluessel, jetztMs);
      this.unterwegs.add(schluessel);
      this.veraltet.delete(schluessel);
    }
  }

  nimm(antwort: Workerantwort): void {
    if (antwort.art !== "kachel") return;
    this.fertig.push(antwort.d);
    this.rechenMs += antwort.ms;
    this.laengsteMs = Math.max(this.laengsteMs, antwort.ms);
    this.gebaut++;
  }

  /** Die Kacheln in diesem Umkreis, die im Bild stehen. */
  kachelnBis(weitM: number): Kacheldaten[] {
    const { x, z } = this.blick!;
    return [...gebauteKacheln]
      .filter(([schluessel, { i, j, steht }]) => {
        const nah = abstandZumFeld(x, z, i, j, KACHEL_M) < weitM;
        return nah && steht && !this.veraltet.has(schluessel);
      })
      .map(([, { obj: _obj, nah: _nah, steht: _steht, zaun: _zaun, ...daten }]) => daten);
  }

  /** Kacheln, die zur jetzigen Bildliste passen, als kämen sie eben von den Workern. */
  uebernimm(kacheln: readonly Kacheldaten[]): void {
    for (const d of kacheln) {
      const schluessel = kachelschluessel(undefined, d.i, d.j);
      this.unterwegs.add(schluessel);
      this.fragen.stelle(schluessel, 0);
      this.fertig.push(d);
    }
  }

  verloren(schluessel: string, jetztMs: number): void {
    if (!this.unterwegs.delete(schluessel)) return;
    this.fragen.misslingt(schluessel, jetztMs);
    if (gebauteKacheln.has(schluessel)) this.veraltet.add(schluessel);
  }

  private *nimmAn(d: Kacheldaten): Generator<void, void> {
    const schluessel = kachelschluessel(undefined, d.i, d.j);
    this.fragen.erledige(schluessel);
    this.unterwegs.delete(schluessel);
    if (this.ungueltig.delete(schluessel)) return;
    const alte = gebauteKacheln.get(schluessel);
    gebauteKacheln.set(schluessel, { ...d, obj: [], nah: null, steht: false });
    this.vorgabe.neu(d);
    yield* this.stelle(schluessel);
    // Die alte geht erst, wenn die neue steht: Dazwischen wäre die Kachel kahl.
    if (alte) yield* zeigeKachel(alte, false, false);
  }

  private *stelle(schluessel: string): Generator<void, void> {
    const kachel = gebauteKacheln.get(schluessel);
    if (!kachel || !this.blick) return;
    yield* zeigeKachel(kachel, ...this.soll(this.blick, kachel));
    const verworfen = gebauteKacheln.get(schluessel) !== kachel;
    if (verworfen) yield* zeigeKachel(kachel, false, false);
  }

  private naechsteArbeit(): Generator<void, void> | undefined {
    const schluessel = this.umzustellen.pop();
    if (schluessel) return this.stelle(schluessel);
    const d = this.fertig.shift();
    return d && this.nimmAn(d);
  }

  /** Stellt das nächste Stück einer Kachel auf oder um; false, wenn alles steht. */
  baue(): boolean {
    this.arbeit ??= this.naechsteArbeit();
    if (!this.arbeit) return false;
    if (this.arbeit.next().done) this.arbeit = undefined;
    return true;
  }

  /** Beim Laden: Ohne diese Bilder zeigt sich die Welt nicht. */
  nenneNaheBilder({ x, z }: Blick): void {
    nahBilder.clear();
    for (const { i, j, obj, nah } of gebauteKacheln.values()) {
      if (abstandZumFeld(x, z, i, j, KACHEL_M) > RING_NAH_M) continue;
      for (const griffe of [obj, nah?.obj ?? []]) griffe.forEach((_, nr) => void nahBilder.add(nr));
    }
  }
}

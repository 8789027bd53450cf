// Wählt für die Kamera unter wenigen Blicken den besten, und bleibt ihm treu, bis ein anderer deutlich mehr zeigt.
import { glatt } from "../../welt/glatt.ts";
import { KLASSE_UNBEKANNT } from "../../welt/land/landklassen.ts";
import type { Vorplatz } from "../../welt/welttypen.ts";
import { stangenUm } from "../bahn/stangenorte.ts";
import { gleisBei, neueGleislage } from "../gleis/linie.ts";
import { gegendDaten, weltModell3d } from "../weltstand.ts";
import { bewerteBlick, type Seite, stangeImBlick, type Umfeld } from "./blickwert.ts";
import { STANGEN_M } from "./lokImBild.ts";
import { type Bildwunsch, OEFFNUNG, weitesteOeffnung } from "./rahmen.ts";
import { sehenswertesUm } from "./sehenswertes.ts";
import { brueckentiefe, imBerg, vergissDaemme, wasserHinterDerRoehre } from "./sichtlinie.ts";
import { querbautenUm } from "./ueberfuehrung.ts";

type Drehung = readonly [dreh: number, abzug: number, weite?: number];

/** Die feste Kamera blickt stattdessen genau quer. */
const FAST_QUER = 4;
/** Der Blick leicht voraus ist der liebste; dem Zug entgegen oder flach am Gleis entlang oder von weitem muss sich lohnen. */
const DREHUNGEN: readonly Drehung[] = [
  [22, 0],
  [FAST_QUER, 0],
  [40, 0.035],
  [55, 0.11],
  [66, 0.2],
  [-24, 0.01],
  [-45, 0.05],
  [-62, 0.14],
  [52, 0.3, 1.6],
  [-48, 0.28, 1.6],
];
/**
 * Wo ein Berg vor dem Gleis weggeschnitten werden muss, blickt die feste Kamera nur quer: Mit jedem Schwenk entstünde der
 * Schnitt neu. Sonst wendet sie sich wie die freie, auch über den offenen Tunnel hinweg zu Strom und See.
 */
const QUER: Drehung = [0, 0];
const NICHT_HIER = 9;
/** Im Berg füllt die nahe Wand das schräge Bild: Dort zählt der Abzug so viel mehr. */
const IM_BERG = 4;
/** Über den offenen Tunnel hinweg zeigt erst ein Auge weiter hinten Strom oder See und das Ufer drüben. */
const WEITE_AM_WASSER = { strom: 1.4, see: 1.2 };
/** Vor einer fahrenden Lok huscht die Stange vorbei, vor einer stehenden bleibt sie. */
const STANGE_ABZUG = 0.25;
/** Unter einer Brücke fährt der Zug gleich hindurch; steht er, soll sie die Lok nicht verdecken. */
const VERDECKT_ABZUG = 1;
/** Auch ein einzelner Wagen hinter einem Damm zerteilt den Zug. */
const UNTERBROCHEN_ABZUG = 0.45;
/** Ehe ein Blick eine Stange hinnimmt, wendet er sich um so viele Grad, um an ihr vorbeizusehen. */
const AN_DER_STANGE_VORBEI = [0, 3, -3, 6, -6, 9, -9];
/** Wer fährt, will sehen, was kommt. */
const ZURUECK_ABZUG = 0.08;
/** Eine hohe Brücke zeigt ihre Bögen nur von der Seite: Abzug je Grad Drehung und Meter Tiefe. */
const BRUECKE_ABZUG = 0.0001;

interface Bewertung {
  readonly seite: Seite;
  readonly grunddreh: number;
  readonly grundweite: number;
  readonly abzug: number;
  dreh: number;
  wert: number;
  oeffnung: number;
  weite: number;
  /** Eine Stange, eine Brücke oder das Empfangsgebäude steht vor dem Zug. */
  verstellt: boolean;
}

const RUNDE_S = 1.4;
/** So langsam rollt der Zug nur noch Zentimeter. */
const STEHT_M_JE_S = 0.05;
/** So weit blickt die Wahl der Fahrt voraus, im Wechsel. */
const VORAUS_S = [4, 11];
const VORAUS_HOECHST_M = 260;
/** Um so viel muss ein anderer Blick besser sein: auf derselben Seite, auf der anderen, und kurz nach einem Wechsel. */
const BEHARREN = 0.08;
const SEITE_BEHARREN = 0.2;
const EBEN_GEWECHSELT = 0.4;
const DREH_HAELT_S = 35;
const SEITE_HAELT_S = 60;
/** Was es den stehenden Zug kostet, einen anderen Blick zu nehmen, wenn der bisherige versperrt ist. */
const VERSPERRT = { seite: 0.04, dreh: 0.02 };
const BAHNHOF_M = 130;
/** So weit neben dem Empfangsgebäude steht es noch im Bild. */
const NEBEN_DEM_BAHNHOF_M = 90;
/** Durch das Empfangsgebäude sieht niemand den Zug halten. Wer durchfährt, ist gleich vorbei: Da lohnt kein Schwenk. */
const BAHNHOF_ABZUG = { halt: 1.05, durchfahrt: 0.35 };
/** m/s, bis zu denen ein Zug wohl hält und ab denen er durchfährt */
const HAELT_BIS = 8;
const FAEHRT_DURCH_AB = 14;
/** So weit um den Zug muss das Land da sein, ehe eine Wahl gilt. */
const LAND_M = 1000;

/** Die fernen Höhen allein verraten keine Aussicht, und ohne die Landklassen stehen weder Wald noch Häuser im Weg. */
function landUm(x: number, z: number): boolean {
  if (!gegendDaten) return true;
  for (const dx of [-LAND_M, LAND_M]) {
    for (const dz of [-LAND_M, LAND_M]) {
      if (gegendDaten.klasseRoh(x + dx, z + dz) === KLASSE_UNBEKANNT) return false;
    }
  }
  return gegendDaten.hoeheDa(x, z);
}

/** Behält die Blicke im Auge, je Bild höchstens einen. */
export class Aussicht {
  private gewaehlt: Bewertung;
  private seiteFest: Seite | null = null;
  /** Fest ist sie nur, bis der Zug wieder fährt. */
  private seiteNurImStand = false;
  private readonly blicke: Bewertung[];
  private umfeld: Umfeld = { faenge: [], stangen: [], querbauten: [] };
  private bahnhoefe: readonly Vorplatz[] = [];
  private steht = true;
  /** Bewertet wird oft die Stelle, an der die Spitze des Zuges bald ist; hier ist sie jetzt. */
  private jetztS = 0;
  /** Bei der letzten Wahl fehlte noch Land. */
  private vorlaeufig = true;
  private naechster = 0;
  private runde = 0;
  private warteS = 0;
  private drehHaeltS = 0;
  private seiteHaeltS = 0;
  private readonly lage = neueGleislage();
  /** wo zuletzt nach Stangen und Sehenswertem gesucht wurde */
  private readonly umschau = neueGleislage();
  private readonly probe: Bildwunsch;

  /** `bild` nennt, wie lang der Zug und wie breit das Bild gerade ist. */
  constructor(
    private readonly bild: Readonly<Pick<Bildwunsch, "zugM" | "format" | "felder">>,
    private readonly schnittNurQuer: boolean,
  ) {
    this.probe = { ...bild, oeffnung: OEFFNUNG, dreh: 0, tiefeM: 0, weite: 1 };
    const drehungen = schnittNurQuer ? [QUER, ...DREHUNGEN.filter(([dreh]) => dreh !== FAST_QUER)] : DREHUNGEN;
    this.blicke = ([1, -1] as const).flatMap((seite) =>
      drehungen.map((drehung) => ({
        seite,
        grunddreh: drehung[0],
        dreh: drehung[0],
        grundweite: drehung[2] ?? 1,
        weite: 1,
        abzug: drehung[1],
        wert: 0,
        oeffnung: OEFFNUNG,
        verstellt: false,
      })),
    );
    this.gewaehlt = this.blicke[0];
  }

  get wahl(): Readonly<Pick<Bewertung, "seite" | "dreh" | "weite" | "oeffnung">> {
    return this.gewaehlt;
  }

  /** Der Spieler will diese Seite sehen; null überlässt die Wahl wieder der Aussicht. */
  halteSeite(seite: Seite | null): void {
    this.seiteFest = seite;
    this.seiteNurImStand = false;
    this.entscheide(0.01, 0);
  }

  /** Von hier war der Zug vor dem Neuladen zu sehen: Solange er steht, bleibt es dabei. */
  beginneAuf(seite: Seite): void {
    this.seiteFest = seite;
    this.seiteNurImStand = true;
    if (this.gewaehlt.seite !== seite) this.gewaehlt = this.gegenstueck(this.gewaehlt);
  }

  /** Der Zug fährt, oder ein neues Bild beginnt: Nur der Spieler hält die Seite noch fest. */
  gibSeiteFrei(): void {
    if (this.seiteNurImStand) this.seiteFest = null;
    this.seiteNurImStand = false;
  }

  /** Ob seit der letzten Umschau keine Stange dazukam: Beim Laden stehen sie erst mit dem Gleis. */
  get kenntStangen(): boolean {
    const { x, z } = this.umschau;
    return stangenUm(x, z, STANGEN_M).length === this.umfeld.stangen.length;
  }

  /** Die Linie läuft unter dem Zug anders herum: Was eben noch rechts voraus lag, liegt jetzt links zurück. */
  wende(): void {
    const { blicke } = this;
    const gegenstuecke = blicke.map((blick) => this.gegenstueck(blick));
    const alte = gegenstuecke.map(({ wert, oeffnung }) => ({ wert, oeffnung }));
    this.gewaehlt = this.gegenstueck(this.gewaehlt);
    for (const [k, blick] of blicke.entries()) Object.assign(blick, alte[k]);
    if (this.seiteFest !== null) this.seiteFest = this.seiteFest > 0 ? -1 : 1;
  }

  private gegenstueck({ seite, grunddreh, grundweite }: Bewertung): Bewertung {
    const drueben = this.blicke.filter((blick) => blick.seite !== seite && blick.grundweite === grundweite);
    const fehlt = (blick: Bewertung) => Math.abs(blick.grunddreh + grunddreh);
    return drueben.reduce((a, b) => (fehlt(b) < fehlt(a) ? b : a));
  }

  /** Die bisherige Wahl galt einer anderen Fahrt. */
  pruefeNeu(): void {
    this.vorlaeufig = true;
  }

  /** Ob Land, das bei der letzten Wahl fehlte, inzwischen da ist. */
  landKam(spitzeS: number): boolean {
    if (!this.vorlaeufig) return false;
    const { x, z } = gleisBei(spitzeS, 0, this.lage);
    return landUm(x, z);
  }

  /** Bewertet alles neu und nimmt das Beste, ohne Rücksicht auf das bisherige Bild; mit `treu` nur, wenn es lohnt. */
  waehleSofort(spitzeS: number, treu = false): void {
    this.waehle(spitzeS, treu ? VERSPERRT.seite : 0.01, treu ? VERSPERRT.dreh : 0);
  }

  /** Wie `waehleSofort`, doch nie ein Blick, der dem bisherigen Bild gleicht; außer der Spieler hält die Seite fest. */
  schneide(spitzeS: number, gleicht: (blick: Readonly<Pick<Bewertung, "seite" | "dreh">>) => boolean): void {
    this.waehleSofort(spitzeS);
    const andere = this.blicke.filter(
      (blick) => !gleicht(blick) && (this.seiteFest === null || blick.seite === this.seiteFest),
    );
    if (!gleicht(this.gewaehlt) || andere.length === 0) return;
    this.gewaehlt = andere.reduce((a, b) => (b.wert > a.wert ? b : a));
    this.drehHaeltS = this.seiteHaeltS = 0;
  }

  /** Eine neue Stange macht keinen Blick besser: Verstellt sie den gewählten nicht, bleibt er. */
  beachteStangen(spitzeS: number): void {
    this.jetztS = spitzeS;
    this.schaueUm(spitzeS);
    this.bewerteNeu(this.gewaehlt, spitzeS);
    if (this.gewaehlt.verstellt) this.waehleSofort(spitzeS, true);
  }

  private waehle(spitzeS: number, seitenhuerde: number, drehhuerde: number): void {
    this.jetztS = spitzeS;
    this.schaueUm(spitzeS);
    const { x, z } = this.umschau;
    this.vorlaeufig = !landUm(x, z);
    if (gegendDaten?.hoeheDa(x, z) === false) return;
    for (const blick of this.blicke) this.bewerteNeu(blick, spitzeS);
    this.entscheide(seitenhuerde, drehhuerde);
  }

  /**
   * Einmal je Bild. Ein stehender Zug behält sein Bild, außer wenn er hinter einer Stange, einer Brücke oder dem Bahnhof
   * hielt oder wenn es gewählt war, ehe das Land kam.
   */
  schritt(spitzeS: number, v: number, dt: number): void {
    this.jetztS = spitzeS;
    this.warteS += dt;
    this.drehHaeltS += dt;
    this.seiteHaeltS += dt;
    if (!this.steht && Math.abs(v) < STEHT_M_JE_S) this.halte(spitzeS);
    if (this.warteS < RUNDE_S / this.blicke.length) return;
    if (this.steht && this.landKam(spitzeS)) this.waehle(spitzeS, SEITE_BEHARREN, BEHARREN);
    if (Math.abs(v) < 1) return;
    this.steht = false;
    this.gibSeiteFrei();
    this.warteS = 0;
    const s = spitzeS + Math.min(VORAUS_HOECHST_M, Math.max(-VORAUS_HOECHST_M, v * VORAUS_S[this.runde]));
    if (this.naechster === 0) this.schaueUm(s);
    this.bewerte(this.blicke[this.naechster], s, v, 0.4);
    this.naechster = (this.naechster + 1) % this.blicke.length;
    if (this.naechster > 0) return;
    this.vorlaeufig = false;
    this.runde = 1 - this.runde;
    this.entscheide(
      SEITE_BEHARREN + (this.seiteHaeltS < SEITE_HAELT_S ? EBEN_GEWECHSELT : 0),
      this.drehHaeltS < DREH_HAELT_S ? EBEN_GEWECHSELT : BEHARREN,
    );
  }

  private halte(spitzeS: number): void {
    this.steht = true;
    this.schaueUm(spitzeS);
    this.bewerte(this.gewaehlt, spitzeS, 0, 1);
    if (this.gewaehlt.verstellt) this.waehleSofort(spitzeS, true);
  }

  private schaueUm(s: number): void {
    const { x, z, h } = gleisBei(s, 0, this.umschau);
    vergissDaemme();
    this.umfeld = {
      faenge: sehenswertesUm(x, z),
      stangen: stangenUm(x, z, STANGEN_M),
      querbauten: querbautenUm(x, z, h),
    };
    const mitte = gleisBei(this.zugmitte(s), 0, this.lage);
    const r = BAHNHOF_M;
    this.bahnhoefe = weltModell3d.netzEmpfang(mitte.x - r, mitte.z - r, mitte.x + r, mitte.z + r);
  }

  private zugmitte(spitzeS: number): number {
    return spitzeS - Math.min(this.bild.zugM, 80) / 2;
  }

  /** Das Ergebnis hängt nur vom Ort ab, nicht davon, wie oft hier schon gesucht wurde. */
  private bewerteNeu(blick: Bewertung, spitzeS: number): void {
    blick.oeffnung = OEFFNUNG;
    this.bewerte(blick, spitzeS, 0, 1);
    const erste = blick.oeffnung;
    if (erste === OEFFNUNG) return;
    this.bewerte(blick, spitzeS, 0, 1);
    // Mit jeder Öffnung rückt das Auge, und es brauchte wieder eine andere: Gesucht ist die, bei der es bleibt.
    const steigung = (blick.oeffnung - erste) / (erste - OEFFNUNG);
    const bleibende = steigung < 1 ? (erste - OEFFNUNG * steigung) / (1 - steigung) : blick.oeffnung;
    blick.oeffnung = Math.min(bleibende, weitesteOeffnung(this.bild.format));
  }

  private bewerte(blick: Bewertung, spitzeS: number, v: number, neu: number): void {
    const { probe, bild } = this;
    const mitte = this.zugmitte(spitzeS);
    probe.zugM = bild.zugM;
    probe.format = bild.format;
    probe.felder = bild.felder;
    probe.dreh = blick.dreh;
    const amWasser = wasserHinterDerRoehre(mitte, blick.seite);
    const amStrom = amWasser === "strom";
    blick.weite = blick.grundweite * (amWasser ? WEITE_AM_WASSER[amWasser] : 1);
    probe.weite = blick.weite;
    probe.oeffnung = imBerg(mitte) ? weitesteOeffnung(bild.format) : blick.oeffnung;
    probe.tiefeM = brueckentiefe(mitte);
    // Quer bleibt quer: Dort rückte die Stange kaum, und der Schnitt durch den Berg entstünde neu.
    if (v === 0 && blick.grunddreh !== 0) this.siehAnStangenVorbei(blick, spitzeS);
    const { wert, oeffnung, stangeVorn, verdeckt, mitSchnitt } = bewerteBlick(spitzeS, blick.seite, probe, this.umfeld);
    const bahnhofDavor =
      this.bahnhofVor(mitte, blick.seite) || this.bahnhofVor(this.zugmitte(this.jetztS), blick.seite);
    let abzug = blick.abzug;
    if (bahnhofDavor) {
      const { halt, durchfahrt } = BAHNHOF_ABZUG;
      abzug += halt + (durchfahrt - halt) * glatt(HAELT_BIS, FAEHRT_DURCH_AB, Math.abs(v));
    }
    if (imBerg(mitte) && !amStrom) abzug += blick.abzug * (IM_BERG - 1);
    abzug += BRUECKE_ABZUG * Math.abs(blick.dreh) * probe.tiefeM;
    if (blick.dreh * v < 0) abzug += ZURUECK_ABZUG;
    if (v === 0 && stangeVorn) abzug += STANGE_ABZUG;
    if (v === 0 && verdeckt > 0) abzug += UNTERBROCHEN_ABZUG + VERDECKT_ABZUG * verdeckt;
    blick.verstellt = stangeVorn || verdeckt > 0 || bahnhofDavor;
    if (this.schnittNurQuer && blick.dreh !== 0 && mitSchnitt && !amWasser) abzug += NICHT_HIER;
    blick.wert += (wert - abzug - blick.wert) * neu;
    blick.oeffnung += (oeffnung - blick.oeffnung) * neu;
  }

  /** Wo der Blick schon frei ist, bleibt er, wie er steht. */
  private siehAnStangenVorbei(blick: Bewertung, spitzeS: number): void {
    const { probe, umfeld } = this;
    const frei = [blick.dreh - blick.grunddreh, ...AN_DER_STANGE_VORBEI].find((grad) => {
      probe.dreh = blick.grunddreh + grad;
      return !stangeImBlick(spitzeS, blick.seite, probe, umfeld.stangen);
    });
    probe.dreh = blick.dreh = blick.grunddreh + (frei ?? 0);
  }

  /** Das Empfangsgebäude soll hinter dem Zug stehen, nicht davor. */
  private bahnhofVor(s: number, seite: Seite): boolean {
    const { x, z, tx, tz } = gleisBei(s, 0, this.lage);
    return this.bahnhoefe.some((platz) => {
      const laengs = (platz.x - x) * tx + (platz.z - z) * tz;
      const quer = (platz.z - z) * tx - (platz.x - x) * tz;
      return quer * seite > 0 && Math.abs(laengs) < platz.lang + NEBEN_DEM_BAHNHOF_M;
    });
  }

  /** Die Hürden sagen, um wie viel ein anderer Blick besser sein muss: auf der anderen Seite und auf derselben. */
  private entscheide(seitenhuerde: number, drehhuerde: number): void {
    const bisher = this.gewaehlt;
    let besterWert = -Infinity;
    for (const blick of this.blicke) {
      if (this.seiteFest !== null && blick.seite !== this.seiteFest) continue;
      const huerde = blick === bisher ? 0 : Math.max(drehhuerde, blick.seite === bisher.seite ? 0 : seitenhuerde);
      if (blick.wert - huerde <= besterWert) continue;
      this.gewaehlt = blick;
      besterWert = blick.wert - huerde;
    }
    if (this.gewaehlt !== bisher) this.drehHaeltS = 0;
    if (this.gewaehlt.seite !== bisher.seite) this.seiteHaeltS = 0;
  }
}

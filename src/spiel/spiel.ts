// Das eine Objekt, dem ein laufendes Spiel gehört. Ansichten rufen seine Methoden; sie prüfen, ändern den Zustand,
// speichern und antworten. Die Methoden stehen nach Bereichen in den Dateien daneben.

import { nimmSequenzAuf } from "../lauf/antrieb/inbetriebnahme.ts";
import { erzeugeKontext, type Kontext } from "../lauf/kontext.ts";
import { erzeugeLauf, type Laufzustand } from "../lauf/laufzustand.ts";
import type { Fahrregler } from "../lauf/lokfuehrer/fahrregler.ts";
import { setzeStreckenAnfang } from "../lauf/strecke/startplatz.ts";
import { beiSicherungsmeldung } from "../stand/ablage/sicherungsmeldung.ts";
import { ladeSpielstand } from "../stand/format/spielstandLesen.ts";
import { schreibeSpielstand } from "../stand/format/spielstandSchreiben.ts";
import { loeseEinzelwagenAuf } from "../stand/format/umzug.ts";
import { erzeugeZustand } from "../stand/neuesSpiel.ts";
import { richteDepotsEin } from "../zug/bau/depotorte.ts";
import { benenneSchluesselUm } from "../zug/bau/gesellschaftsbau.ts";
import { lokEigenschaften } from "../zug/lok/ausruestung.ts";
import { vergibFabriknummern } from "../zug/lok/fabrikschilder.ts";
import type { Lokmodell } from "../zug/lok/lokModelle.ts";
import { kuerzeLokNamen } from "../zug/lok/lokname.ts";
import { bahnhofSchluesselVon } from "../zug/netz/orte.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import { stehtZug } from "../zug/stillstand.ts";
import { Strecke } from "../zug/strecke/strecke.ts";
import { STARTWAGEN } from "../zug/wagen/personenwagen.ts";
import { rechneVorlaenge, rechneZuglaenge } from "../zug/wagen/zuglaenge.ts";
import type { Hinweis } from "./auskunft/hinweis.ts";
import { kappeLieferungen, repariereBauauftraege } from "./bau/auftragsreparatur.ts";
import { type Bereichsfelder, type Bereichsmethoden, bereichsfelder, haengeBereicheEin } from "./bereiche.ts";
import { Verbrauchsmesser } from "./fahrt/verbrauch.ts";
import type { Gesellschaftskunde } from "./gesellschaft/gesellschaftskunde.ts";

/** Mehr neues Wissen bringt keine Sitzung; so gleicht der Stand einer Gesellschaft nie dem einer anderen. */
const KUNDEN_SCHRITTE = 1e6;

/** Es hört immer nur das jüngste Spiel. */
let hoertNichtMehr: (() => void) | undefined;

export interface Spiel extends Bereichsmethoden, Bereichsfelder {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: die Bereiche werden unten wirklich eingehängt
export class Spiel {
  readonly zustand: Spielzustand;
  readonly lauf: Laufzustand;
  readonly strecke = new Strecke();
  readonly verbrauch = new Verbrauchsmesser();
  /** was die Gesellschaft von Bahnhöfen und Abschnitten weiß */
  kunde: Gesellschaftskunde | null = null;
  hinweis: Hinweis | null = null;
  /** Wächst, wenn der Zug an einen anderen Ort gesetzt wurde. */
  ortsSprung = 0;
  heimSprung = 0;
  schleppSprung = 0;
  /** Die Fahransicht löscht es, sobald sie gezeichnet ist. */
  richtungsHinweis = true;

  #kontext?: Kontext;

  constructor(gegeben?: Spielzustand) {
    Object.assign(this, bereichsfelder());
    const geladen = gegeben ?? ladeSpielstand();
    const zustand = geladen ?? erzeugeZustand();
    this.zustand = zustand;
    if (!geladen) zustand.wagenImDepot = [STARTWAGEN];
    const hier = zustand.aktuellerBahnhofName;
    if (hier && !zustand.reisendeHalt) zustand.reisendeHalt = { bahnhof: bahnhofSchluesselVon(hier), restS: 0 };
    this.verteileReisende();
    this.lauf = erzeugeLauf();

    richteDepotsEin(zustand);
    vergibFabriknummern(zustand, Math.random);
    benenneSchluesselUm(zustand);
    repariereBauauftraege(zustand.bauauftraege, zustand.freischaltungen);
    kappeLieferungen(zustand.bauauftraege, zustand.freischaltungen);
    this.setzeBaustellenMarken();
    this.ladeAktuelleStrecke();
    // Wohin die erste Fahrt geht, ist gesagt: das Ziel soll vom ersten Bild an seinen Namen tragen.
    if (!geladen) zustand.durchfahreneBahnhoefe = [this.strecke.zielBahnhof];

    if (geladen && zustand.einzelwagen !== 1) {
      loeseEinzelwagenAuf(zustand, this.fahrtZielSchluessel() ?? hier);
    }
    this.stelleAnfangslageHer(Boolean(geladen));
    if (geladen && !zustand.achslastGeprueft) this.versetzeZuSchwereLok();
    zustand.achslastGeprueft = true;

    setzeStreckenAnfang(zustand, this.strecke.anfangM);
    this.benenneStartlok();
    this.zugfuehrerHoltNach();
    kuerzeLokNamen(zustand);
    this.benenneLok();
    if (geladen && zustand.standGespeichertMs) this.merkeOffline(zustand.standGespeichertMs);
    // Bis zum ersten Schritt können Sekunden vergehen: Die Lok heizt schon an, statt noch einmal danach zu fragen.
    if (!this.lauf.sequenzLaeuft) nimmSequenzAuf(this.kontext);
    hoertNichtMehr?.();
    hoertNichtMehr = beiSicherungsmeldung((text) => this.zeigeHinweis("Spielstand", text, undefined, undefined, true));
  }

  /** Der wirksame Datensatz der Lok, mit Pflug, Zahnrad und Umbau. */
  get eigenschaften(): Lokmodell {
    return lokEigenschaften(this.zustand);
  }

  /** Derselbe Satz bei jeder Frage, mit der Lok von jetzt: jeder Schritt fragt mehrmals. */
  get kontext(): Kontext {
    this.#kontext ??= erzeugeKontext(this.zustand, this.lauf, this.strecke);
    this.#kontext.eigenschaften = this.eigenschaften;
    return this.#kontext;
  }

  get fahrregler(): Fahrregler {
    return this.lauf.fahrregler ?? this.stelleFahrreglerHer();
  }

  get fahrweise(): 1 | 2 | 3 {
    return this.zustand.fahrweise ?? 2;
  }

  /** Ändert sich mit jedem neuen Wissen der Gesellschaft. */
  get kundeStand(): number {
    return this.kunde ? this.kunde.id * KUNDEN_SCHRITTE + this.kunde.stand : -1;
  }

  get steht(): boolean {
    return stehtZug(this.zustand);
  }

  speichern(): void {
    schreibeSpielstand(this.zustand);
  }

  /** Derselbe Text noch einmal ist eine neue Meldung: darum zählt `nr`. */
  zeigeHinweis(kopf: string, detail: string, art?: string, zuginfo?: boolean, lang?: boolean): void {
    this.hinweis = { nr: (this.hinweis?.nr ?? 0) + 1, kopf, detail, art, zuginfo, lang };
  }

  imBahnhof(): boolean {
    return this.zustand.zugStehtInBahnhof;
  }

  bahnhofHier(): string | null {
    const name = this.zustand.aktuellerBahnhofName;
    return this.zustand.zugStehtInBahnhof && name ? bahnhofSchluesselVon(name) : null;
  }

  /** Strecken laufen nach dem Laden vorwärts: die Spitze liegt eine halbe Zuglänge vor der Zugmitte. */
  lokSpitzeM(): number {
    return this.zustand.streckePositionM + rechneZuglaenge(this.zustand) / 2;
  }

  /** Ändert den Zug, ohne die Lok zu verschieben: die Zugmitte rückt mit der Länge. */
  lokBleibtStehen<T>(aendere: () => T): T {
    const vorher = this.lokVorMitteM();
    const ergebnis = aendere();
    this.zustand.streckePositionM += vorher - this.lokVorMitteM();
    // Ragt das Zugende nun hinter den Anfang der Strecke, liegt auch dort Gleis: sonst schöbe der Prellbock den Zug vor.
    setzeStreckenAnfang(this.zustand, this.strecke.anfangM);
    return ergebnis;
  }

  /** Abstand der Lokspitze von der Zugmitte; geschobene Wagen laufen vor der Lok. */
  private lokVorMitteM(): number {
    return rechneZuglaenge(this.zustand) / 2 - rechneVorlaenge(this.zustand);
  }
}

haengeBereicheEin(Spiel.prototype);

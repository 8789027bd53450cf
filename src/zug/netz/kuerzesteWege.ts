// Die Suche kürzester Wege durch den Netzgraphen. Quer durch das Reich dauert sie auf einem Telefon viele Bilder:
// darum rechnet sie in Schritten, und wer die Antwort sofort braucht, ruft `kuerzesteWege`.

import type { Abschnitt } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Halde } from "../grund/halde.ts";
import { luftlinieM } from "../grund/luftlinie.ts";
import { rechneDurch } from "../grund/scheiben.ts";
import { KEINER, type Netzgraph, type Wegschritt, wendenAm } from "./netzgraph.ts";
import { markenSchranke, netzMarken } from "./netzmarken.ts";
import { istAbzweig, knotenBasis } from "./schluessel.ts";

interface Vorgaengerschritt extends Wegschritt {
  /** Schlüssel des Zustands davor. */
  readonly ort: string;
}

/** Rückweg einer Suche: Schlüssel eines Ortes oder Zustands -> Schritt, der dorthin führte. */
export interface Vorgaenger {
  get(schluessel: string): Vorgaengerschritt | undefined;
  /** Alle Schritte vom Start zum Ort in Fahrtrichtung. */
  wegNach(von: string, nach: string): Wegschritt[];
}

const GLEICH = 0.000001;
const SCHLUSS = 0.001;
const LUFTLINIE_ANTEIL = 0.99;
const MARKEN_ANTEIL = 0.9999;
/** Auf kurzen Wegen genügt die Luftlinie; die Entfernungstafeln zu rechnen, hielte sonst schon die erste Fahrt auf. */
const NAH_M = 30_000;
const OHNE_MARKEN: readonly Float64Array[] = [];
const ZUSTAENDE_JE_SCHRITT = 100;
const UNBEKANNT = -1;

/** Die erreichten Zustände in der Reihenfolge, in der die Suche sie fand. */
interface Fund {
  readonly zustand: Int32Array;
  readonly kosten: Float64Array;
  /** Summe der Abschnittskosten ohne Zuschlag. */
  readonly laenge: Float64Array;
  /** Ausgang und Fund, von denen er erreicht wurde. */
  readonly ausgang: Int32Array;
  readonly davor: Int32Array;
}

/**
 * Arbeitsspeicher einer Suche. Er fasst das ganze Netz, und die meisten Suchen berühren wenig davon: aufgeräumt und
 * weitergereicht kostet er nichts, jedes Mal neu angelegt mehr als die Suche.
 */
class Suchfeld implements Fund {
  readonly zustand: Int32Array;
  readonly kosten: Float64Array;
  readonly laenge: Float64Array;
  readonly ausgang: Int32Array;
  readonly davor: Int32Array;
  /** Je Zustand seine Stelle unter den Funden, von eins an; null heißt unerreicht. */
  readonly stelle: Int32Array;
  /** Je Ort die untere Schranke seiner Kosten zum Ziel. */
  readonly schranke: Float64Array;
  readonly halde = new Halde();
  anzahl = 0;

  constructor(zustaende: number, orte: number) {
    this.zustand = new Int32Array(zustaende);
    this.kosten = new Float64Array(zustaende);
    this.laenge = new Float64Array(zustaende);
    this.ausgang = new Int32Array(zustaende);
    this.davor = new Int32Array(zustaende);
    this.stelle = new Int32Array(zustaende);
    this.schranke = new Float64Array(orte).fill(UNBEKANNT);
  }

  /** Der Fund für diesen Zustand; ein neuer liegt unendlich weit. */
  finde(zustand: number): number {
    if (this.stelle[zustand] > 0) return this.stelle[zustand] - 1;
    const fund = this.anzahl++;
    this.stelle[zustand] = this.anzahl;
    this.zustand[fund] = zustand;
    this.kosten[fund] = Number.POSITIVE_INFINITY;
    this.laenge[fund] = 0;
    this.ausgang[fund] = KEINER;
    this.davor[fund] = KEINER;
    return fund;
  }

  nimmFund(): Fund {
    const { anzahl } = this;
    return {
      zustand: this.zustand.slice(0, anzahl),
      kosten: this.kosten.slice(0, anzahl),
      laenge: this.laenge.slice(0, anzahl),
      ausgang: this.ausgang.slice(0, anzahl),
      davor: this.davor.slice(0, anzahl),
    };
  }

  raeumeAuf({ zustandKnoten, ortVon }: Netzgraph): void {
    for (let i = 0; i < this.anzahl; i++) {
      this.stelle[this.zustand[i]] = 0;
      this.schranke[ortVon[zustandKnoten[this.zustand[i]]]] = UNBEKANNT;
    }
    this.anzahl = 0;
    this.halde.leere();
  }
}

/** Zwei Suchen in Schritten können sich abwechseln: jede hat ihr eigenes Feld. */
let freieFelder: Suchfeld[] = [];
beiDatenwechsel(() => {
  freieFelder = [];
});

function leiheSuchfeld({ zustandKnoten, tafel: { orte } }: Netzgraph): Suchfeld {
  const feld = freieFelder.pop();
  if (feld && feld.stelle.length >= zustandKnoten.length && feld.schranke.length >= orte.length) return feld;
  return new Suchfeld(zustandKnoten.length, orte.length);
}

class Rueckweg implements Vorgaenger {
  constructor(
    private readonly graph: Netzgraph,
    private readonly merktHerkunft: boolean,
    private readonly fund: Fund,
    private readonly besterFund: (ort: number) => number,
  ) {}

  private finde(schluessel: string): number {
    const ort = this.graph.tafel.nummer.get(schluessel);
    if (ort !== undefined) return this.besterFund(ort);
    const zustand = this.graph.zustandVon(schluessel);
    return zustand === undefined ? KEINER : this.fund.zustand.indexOf(zustand);
  }

  get(schluessel: string): Vorgaengerschritt | undefined {
    const { ausgang, davor, zustand } = this.fund;
    const hier = this.finde(schluessel);
    if (hier === KEINER || ausgang[hier] === KEINER) return undefined;
    const ort = this.graph.zustandSchluessel(zustand[davor[hier]], this.merktHerkunft);
    return { ort, ...this.graph.schrittBei(ausgang[hier]) };
  }

  wegNach(von: string, nach: string): Wegschritt[] {
    const { graph } = this;
    const { ausgang, davor, zustand } = this.fund;
    const start = graph.tafel.nummer.get(knotenBasis(von));
    const weg: Wegschritt[] = [];
    if (von === nach) return weg;
    let hier = this.finde(nach);
    while (hier !== KEINER && ausgang[hier] !== KEINER) {
      weg.push(graph.schrittBei(ausgang[hier]));
      hier = davor[hier];
      if (graph.ortVon[graph.zustandKnoten[zustand[hier]]] === start) break;
    }
    return weg.reverse();
  }
}

/** Antworten einer Suche, nach Schlüsseln der Orte. */
export class Suchergebnis {
  readonly vorher: Vorgaenger;
  private besteFunde?: Int32Array;

  constructor(
    private readonly start: string,
    private readonly graph: Netzgraph,
    merktHerkunft: boolean,
    private readonly fund: Fund,
  ) {
    this.vorher = new Rueckweg(graph, merktHerkunft, fund, (ort) => this.besterFund(ort));
  }

  /** Alle Zustände eines Ortes werden zu einer Antwort für den Ort. */
  private besterFund(ort: number): number {
    this.besteFunde ??= this.sucheBesteFunde();
    return this.besteFunde[ort];
  }

  private sucheBesteFunde(): Int32Array {
    const { ortVon, zustandKnoten, tafel } = this.graph;
    const { zustand, kosten, laenge } = this.fund;
    const startOrt = tafel.nummer.get(this.start);
    const beste = new Int32Array(tafel.orte.length).fill(KEINER);
    for (let i = 0; i < zustand.length; i++) {
      const ort = ortVon[zustandKnoten[zustand[i]]];
      if (ort === startOrt) continue;
      const bisher = beste[ort];
      if (bisher === KEINER || istBesser(kosten[i], laenge[i], kosten[bisher], laenge[bisher])) beste[ort] = i;
    }
    return beste;
  }

  private wert(werte: Float64Array, ort: string): number | undefined {
    if (ort === this.start) return 0;
    const nummer = this.graph.tafel.nummer.get(ort);
    const fund = nummer === undefined ? KEINER : this.besterFund(nummer);
    return fund === KEINER ? undefined : werte[fund];
  }

  /** Kosten samt Zuschlag für jede Wende; nichts, wenn der Ort nicht erreicht wurde. */
  kosten(ort: string): number | undefined {
    return this.wert(this.fund.kosten, ort);
  }

  /** Summe der Abschnittskosten ohne Zuschlag. */
  laenge(ort: string): number | undefined {
    return this.wert(this.fund.laenge, ort);
  }

  /** Längen zu allen erreichten Bahnhöfen. */
  bahnhofslaengen(): Map<string, number> {
    const { orte, abzweig } = this.graph.tafel;
    const laengen = new Map<string, number>();
    if (!istAbzweig(this.start)) laengen.set(this.start, 0);
    for (let i = 0; i < orte.length; i++) {
      const fund = this.besterFund(i);
      if (fund !== KEINER && !abzweig[i]) laengen.set(orte[i], this.fund.laenge[fund]);
    }
    return laengen;
  }
}

/** Bei gleichen Kosten gilt der kürzere Weg. */
const istBesser = (kosten: number, laenge: number, bisher: number, bisherLaenge: number): boolean =>
  kosten < bisher - GLEICH || (kosten <= bisher + GLEICH && laenge < bisherLaenge);

export type Abschnittskosten = (abschnitt: Abschnitt) => number;

/** Untere Schranke der Kosten von jedem Ort zum Ziel, je Ort nur einmal gerechnet. */
function* schrankeZu(
  { tafel: { lagen } }: Netzgraph,
  start: number,
  ziel: number,
  massstab: number,
  bekannt: Float64Array,
): Generator<void, (ort: number) => number> {
  if (ziel === KEINER) return () => 0;
  const startLage = lagen[start];
  const zielLage = lagen[ziel];
  const istNah = startLage && zielLage && luftlinieM(startLage, zielLage) < NAH_M;
  const marken = istNah ? OHNE_MARKEN : (yield* netzMarken()).marken;
  return (ort) => {
    if (bekannt[ort] >= 0) return bekannt[ort];
    const lage = lagen[ort];
    const luftlinie = lage && zielLage ? luftlinieM(lage, zielLage) * LUFTLINIE_ANTEIL : 0;
    bekannt[ort] = Math.max(luftlinie, markenSchranke(marken, ort, ziel) * MARKEN_ANTEIL) * massstab;
    return bekannt[ort];
  };
}

/**
 * Kürzeste Wege vom Start, in Schritten. Mit `wendeKosten` merkt sich die Suche den Ort davor und rechnet jede Wende an;
 * mit `ziel` hört sie auf, sobald kein besserer Weg dorthin mehr möglich ist. `massstab` rechnet Meter in Kosten um.
 */
export function* sucheKuerzesteWege(
  start: string,
  graph: Netzgraph,
  kostenVon: Abschnittskosten,
  wendeKosten = 0,
  ziel?: string,
  massstab = 1,
): Generator<void, Suchergebnis> {
  const { tafel } = graph;
  const { nummer, abzweig, wenden, orte } = tafel;
  const { anfang, ziel: zielKnoten, schritt, folge, zustandKnoten, zustandHer, ortVon, kanten } = graph;
  const merktHerkunft = wendeKosten > 0;
  const startOrt = nummer.get(start) ?? KEINER;
  const zielOrt = ziel === undefined ? KEINER : (nummer.get(ziel) ?? KEINER);
  const feld = leiheSuchfeld(graph);
  const { halde, kosten, laenge, ausgang, davor } = feld;
  const schranke = yield* schrankeZu(graph, startOrt, zielOrt, massstab, feld.schranke);

  for (const zustand of graph.knotenVon(start)) {
    kosten[feld.finde(zustand)] = 0;
    halde.lege(schranke(startOrt), zustand, 0);
  }
  let besteZielkosten = ziel === start ? 0 : Number.POSITIVE_INFINITY;

  for (let runde = 1; halde.spitze <= besteZielkosten + SCHLUSS && halde.nimm(); runde++) {
    if (runde % ZUSTAENDE_JE_SCHRITT === 0) yield;
    const { zustand, kosten: bisher } = halde;
    const fund = feld.finde(zustand);
    if (bisher > kosten[fund]) continue;
    const hier = zustandKnoten[zustand];
    const ort = ortVon[hier];
    const her = zustandHer[zustand];
    const gelaufen = laenge[fund];
    for (let i = anfang[hier]; i < anfang[hier + 1]; i++) {
      const hin = ortVon[zielKnoten[i]];
      const wendet =
        her !== KEINER && (hin === her || (wenden[ort] ?? wendenAm(tafel, ort)).has(her * orte.length + hin));
      // Auf einem Abzweig kehrt kein Zug um.
      if (wendet && abzweig[ort]) continue;
      const stueck = kostenVon(kanten[schritt[i] >> 1]);
      const neu = bisher + stueck + (wendet ? wendeKosten : 0);
      const naechster = merktHerkunft ? folge[i] : zielKnoten[i];
      const dort = feld.finde(naechster);
      if (!istBesser(neu, gelaufen + stueck, kosten[dort], laenge[dort])) continue;
      kosten[dort] = neu;
      laenge[dort] = gelaufen + stueck;
      ausgang[dort] = i;
      davor[dort] = fund;
      if (hin === zielOrt && neu < besteZielkosten) besteZielkosten = neu;
      halde.lege(neu + schranke(hin), naechster, neu);
    }
  }

  yield;
  const ergebnis = new Suchergebnis(start, graph, merktHerkunft, feld.nimmFund());
  feld.raeumeAuf(graph);
  freieFelder.push(feld);
  return ergebnis;
}

/** Wie `sucheKuerzesteWege`, in einem Zug. */
export const kuerzesteWege = (...frage: Parameters<typeof sucheKuerzesteWege>): Suchergebnis =>
  rechneDurch(sucheKuerzesteWege(...frage));

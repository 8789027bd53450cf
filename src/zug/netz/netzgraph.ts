// Der Netzgraph und die Suche kürzester Wege darauf. Orte, Knoten und Zustände sind innen Zahlen:
// eine Suche durch das ganze Netz legt so weder Texte noch einzelne Einträge an.

import type { Abschnitt, Lage } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Halde } from "../grund/halde.ts";
import { luftlinieM } from "../grund/luftlinie.ts";
import { markenSchranke, netzMarken, nummeriereOrte, type Ortsnummern, ortsnummern } from "./netzmarken.ts";
import { istAbzweig, knoten, knotenBasis } from "./schluessel.ts";
import { type Wenderegeln, wendeRegeln } from "./wenden.ts";

/** Ein Abschnitt, in einer Richtung befahren. */
export interface Wegschritt {
  readonly kante: Abschnitt;
  /** Läuft von `nach` nach `von`. */
  readonly rueckwaerts: boolean;
}

export interface Netznachbar extends Wegschritt {
  readonly ziel: string;
}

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

const KEINER = -1;
const GLEICH = 0.000001;
const SCHLUSS = 0.001;
const LUFTLINIE_ANTEIL = 0.99;
const MARKEN_ANTEIL = 0.9999;
/** Auf kurzen Wegen genügt die Luftlinie; die Entfernungstafeln zu rechnen, hielte sonst schon die erste Fahrt auf. */
const NAH_M = 30_000;
const OHNE_MARKEN: readonly Float64Array[] = [];

/** Wie die Gleise an den Orten zusammenlaufen. */
interface Weichenregeln {
  stammVon(ort: string): string | undefined;
  wendeRegeln(ort: string): Wenderegeln;
}

const HEUTIGE_WEICHEN: Weichenregeln = { stammVon: (ort) => knoten[ort]?.stamm, wendeRegeln };

/** Was über die Orte feststeht, unabhängig von den Weltschlüsseln. */
interface Ortstafel extends Ortsnummern {
  weichen: Weichenregeln;
  abzweig: Uint8Array;
  lagen: readonly (Lage | undefined)[];
  /** Je Ort die Paare `her * Anzahl + hin`, die eine Wende verlangen; entsteht, wenn die Suche dort ankommt. */
  wenden: (ReadonlySet<number> | undefined)[];
}

let tafel: Ortstafel | undefined;
let schritte = new WeakMap<Abschnitt, readonly [Wegschritt, Wegschritt]>();
beiDatenwechsel(() => {
  tafel = undefined;
  schritte = new WeakMap();
});

function ortstafel(): Ortstafel {
  tafel ??= baueOrtstafel(ortsnummern(), HEUTIGE_WEICHEN);
  return tafel;
}

function baueOrtstafel({ nummer, orte }: Ortsnummern, weichen: Weichenregeln): Ortstafel {
  return {
    nummer,
    orte,
    weichen,
    abzweig: Uint8Array.from(orte, (ort) => (istAbzweig(ort) ? 1 : 0)),
    lagen: orte.map((ort) => knoten[ort]?.lage),
    wenden: new Array(orte.length).fill(undefined),
  };
}

function wendenAm({ nummer, orte, wenden, weichen }: Ortstafel, ort: number): ReadonlySet<number> {
  const paare = new Set<number>();
  for (const [her, ziele] of weichen.wendeRegeln(orte[ort])) {
    for (const hin of ziele) paare.add((nummer.get(her) as number) * orte.length + (nummer.get(hin) as number));
  }
  wenden[ort] = paare;
  return paare;
}

/** Jeder Schritt steht nur einmal im Speicher, auch wenn tausend gemerkte Wege ihn enthalten. */
function schrittAuf(kante: Abschnitt, rueckwaerts: boolean): Wegschritt {
  let paar = schritte.get(kante);
  if (!paar) {
    paar = [
      { kante, rueckwaerts: false },
      { kante, rueckwaerts: true },
    ];
    schritte.set(kante, paar);
  }
  return paar[rueckwaerts ? 1 : 0];
}

/**
 * Gerichteter Suchgraph. Ein Ort mit Stamm zerfällt in einen Knoten je Ast ("Ort>Ast"): vom Stamm geht es auf jeden
 * Ast, von einem Ast nur auf den Stamm.
 */
export class Netzgraph {
  readonly tafel: Ortstafel;
  readonly knoten: string[] = [];
  /** Nummer des Ortes jedes Knotens. */
  readonly ortVon: number[] = [];
  /** Ausgänge von Knoten k: `anfang[k]` bis vor `anfang[k + 1]`. */
  readonly anfang: Int32Array;
  readonly ziel: Int32Array;
  readonly kanten: readonly Abschnitt[];
  /** Nummer der Kante mal zwei, plus eins gegen die Datenrichtung. */
  readonly schritt: Int32Array;
  /** Zustand nach dem Ausgang, wenn die Suche sich den Ort davor merkt. */
  readonly folge: Int32Array;
  /** Zustände: erst jeder Knoten ohne Herkunft, dann die Knoten je Ort davor. */
  readonly zustandKnoten: Int32Array;
  readonly zustandHer: Int32Array;
  private readonly nummern = new Map<string, number>();

  /** Mit eigenen `weichen` ist es ein anderes Netz als das heutige; darin wird ohne Ziel gesucht. */
  constructor(liste: readonly Abschnitt[], weichen?: Weichenregeln) {
    this.tafel = weichen ? baueOrtstafel(nummeriereOrte(liste), weichen) : ortstafel();
    this.kanten = liste;
    const aeste = this.aesteJeOrt(liste);
    const von: number[] = [];
    const nach: number[] = [];
    const schritt: number[] = [];
    for (let i = 0; i < liste.length; i++) {
      const kante = liste[i];
      const hinten = this.enden(kante.nach, kante.von, aeste);
      for (const b of this.enden(kante.von, kante.nach, aeste)) {
        for (const k of hinten) {
          const vonNr = this.nummerVon(b, kante.von);
          const nachNr = this.nummerVon(k, kante.nach);
          von.push(vonNr, nachNr);
          nach.push(nachNr, vonNr);
          schritt.push(2 * i, 2 * i + 1);
        }
      }
    }
    const anzahl = this.knoten.length;
    this.anfang = new Int32Array(anzahl + 1);
    for (const k of von) this.anfang[k + 1]++;
    for (let k = 0; k < anzahl; k++) this.anfang[k + 1] += this.anfang[k];
    const frei = this.anfang.slice();
    this.ziel = new Int32Array(von.length);
    this.schritt = new Int32Array(von.length);
    this.folge = new Int32Array(von.length);
    const zustandKnoten = this.knoten.map((_, k) => k);
    const zustandHer: number[] = new Array(anzahl).fill(KEINER);
    const zustaende = new Map<number, number>();
    const orte = this.tafel.orte.length;
    for (let i = 0; i < von.length; i++) {
      const platz = frei[von[i]]++;
      this.ziel[platz] = nach[i];
      this.schritt[platz] = schritt[i];
      const her = this.ortVon[von[i]];
      const marke = nach[i] * orte + her;
      let zustand = zustaende.get(marke);
      if (zustand === undefined) {
        zustand = zustandKnoten.length;
        zustaende.set(marke, zustand);
        zustandKnoten.push(nach[i]);
        zustandHer.push(her);
      }
      this.folge[platz] = zustand;
    }
    this.zustandKnoten = Int32Array.from(zustandKnoten);
    this.zustandHer = Int32Array.from(zustandHer);
  }

  /** Für Orte mit Stamm die offenen Nachbarn auf den Ästen. */
  private aesteJeOrt(liste: readonly Abschnitt[]): Map<string, string[]> {
    const aeste = new Map<string, string[]>();
    const merke = (ort: string, nachbar: string) => {
      const stamm = this.tafel.weichen.stammVon(ort);
      if (!stamm || nachbar === stamm) return;
      const hier = aeste.get(ort);
      if (!hier) aeste.set(ort, [nachbar]);
      else if (!hier.includes(nachbar)) hier.push(nachbar);
    };
    for (const { von, nach } of liste) {
      merke(von, nach);
      merke(nach, von);
    }
    return aeste;
  }

  /** Knoten, an denen ein Abschnitt an diesem Ort endet, wenn er vom Nachbarn kommt. */
  private enden(ort: string, nachbar: string, aeste: ReadonlyMap<string, readonly string[]>): string[] {
    const stamm = this.tafel.weichen.stammVon(ort);
    if (!stamm) return [ort];
    if (nachbar !== stamm) return [ort + ">" + nachbar];
    return (aeste.get(ort) ?? []).map((ast) => ort + ">" + ast);
  }

  private nummerVon(schluessel: string, ort: string): number {
    let nummer = this.nummern.get(schluessel);
    if (nummer === undefined) {
      nummer = this.knoten.length;
      this.nummern.set(schluessel, nummer);
      this.knoten.push(schluessel);
      this.ortVon.push(this.tafel.nummer.get(ort) as number);
    }
    return nummer;
  }

  /** Nachbarn eines Knotens, in der Reihenfolge der Abschnitte. */
  get(schluessel: string): Netznachbar[] | undefined {
    const nummer = this.nummern.get(schluessel);
    if (nummer === undefined) return undefined;
    const nachbarn: Netznachbar[] = [];
    for (let i = this.anfang[nummer]; i < this.anfang[nummer + 1]; i++) {
      nachbarn.push({ ziel: this.knoten[this.ziel[i]], ...this.schrittBei(i) });
    }
    return nachbarn;
  }

  /** Alle Knoten eines Ortes; bei einem Ort mit Stamm einer je Ast. */
  knotenVon(ort: string): number[] {
    const nummer = this.tafel.nummer.get(ort);
    const gefunden: number[] = [];
    if (nummer === undefined) return gefunden;
    for (let k = 0; k < this.ortVon.length; k++) if (this.ortVon[k] === nummer) gefunden.push(k);
    return gefunden;
  }

  schrittBei(ausgang: number): Wegschritt {
    return schrittAuf(this.kanten[this.schritt[ausgang] >> 1], (this.schritt[ausgang] & 1) === 1);
  }

  zustandSchluessel(zustand: number, merktHerkunft: boolean): string {
    const schluessel = this.knoten[this.zustandKnoten[zustand]];
    const her = this.zustandHer[zustand];
    if (her !== KEINER) return schluessel + "@" + this.tafel.orte[her];
    return merktHerkunft && !schluessel.includes(">") ? schluessel + "@" : schluessel;
  }

  zustandVon(schluessel: string): number | undefined {
    const [vorn, hinten] = schluessel.split("@");
    const nummer = this.nummern.get(vorn);
    if (nummer === undefined || !hinten) return nummer;
    const her = this.tafel.nummer.get(hinten);
    for (let z = this.knoten.length; z < this.zustandKnoten.length; z++) {
      if (this.zustandKnoten[z] === nummer && this.zustandHer[z] === her) return z;
    }
    return undefined;
  }
}

class Rueckweg implements Vorgaenger {
  constructor(
    private readonly graph: Netzgraph,
    private readonly merktHerkunft: boolean,
    /** Je Zustand der Ausgang und der Zustand, von denen er erreicht wurde. */
    private readonly ausgang: Int32Array,
    private readonly davor: Int32Array,
    /** Je Ort sein bester Zustand. */
    private readonly ortZustand: Int32Array,
  ) {}

  private finde(schluessel: string): number {
    const ort = this.graph.tafel.nummer.get(schluessel);
    return ort === undefined ? (this.graph.zustandVon(schluessel) ?? KEINER) : this.ortZustand[ort];
  }

  get(schluessel: string): Vorgaengerschritt | undefined {
    const zustand = this.finde(schluessel);
    if (zustand === KEINER || this.ausgang[zustand] === KEINER) return undefined;
    const ort = this.graph.zustandSchluessel(this.davor[zustand], this.merktHerkunft);
    return { ort, ...this.graph.schrittBei(this.ausgang[zustand]) };
  }

  wegNach(von: string, nach: string): Wegschritt[] {
    const start = this.graph.tafel.nummer.get(knotenBasis(von));
    const weg: Wegschritt[] = [];
    if (von === nach) return weg;
    let zustand = this.finde(nach);
    while (zustand !== KEINER && this.ausgang[zustand] !== KEINER) {
      weg.push(this.graph.schrittBei(this.ausgang[zustand]));
      zustand = this.davor[zustand];
      if (this.graph.ortVon[this.graph.zustandKnoten[zustand]] === start) break;
    }
    return weg.reverse();
  }
}

/** Antworten einer Suche, nach Schlüsseln der Orte. */
export class Suchergebnis {
  constructor(
    private readonly start: string,
    private readonly graph: Netzgraph,
    private readonly ortKosten: Float64Array,
    private readonly ortLaenge: Float64Array,
    readonly vorher: Vorgaenger,
  ) {}

  private wert(werte: Float64Array, ort: string): number | undefined {
    if (ort === this.start) return 0;
    const nummer = this.graph.tafel.nummer.get(ort);
    return nummer !== undefined && this.ortKosten[nummer] < Number.POSITIVE_INFINITY ? werte[nummer] : undefined;
  }

  /** Kosten samt Zuschlag für jede Wende; nichts, wenn der Ort nicht erreicht wurde. */
  kosten(ort: string): number | undefined {
    return this.wert(this.ortKosten, ort);
  }

  /** Summe der Abschnittskosten ohne Zuschlag. */
  laenge(ort: string): number | undefined {
    return this.wert(this.ortLaenge, ort);
  }

  /** Längen zu allen erreichten Bahnhöfen. */
  bahnhofslaengen(): Map<string, number> {
    const { orte, abzweig } = this.graph.tafel;
    const laengen = new Map<string, number>();
    if (!istAbzweig(this.start)) laengen.set(this.start, 0);
    for (let i = 0; i < orte.length; i++) {
      if (this.ortKosten[i] < Number.POSITIVE_INFINITY && !abzweig[i]) laengen.set(orte[i], this.ortLaenge[i]);
    }
    return laengen;
  }
}

export type Abschnittskosten = (abschnitt: Abschnitt) => number;

/** Untere Schranke der Kosten von jedem Ort zum Ziel, je Ort nur einmal gerechnet. */
function schrankeZu(graph: Netzgraph, start: number, ziel: number, massstab: number): (ort: number) => number {
  if (ziel === KEINER) return () => 0;
  const { lagen, orte } = graph.tafel;
  const startLage = lagen[start];
  const zielLage = lagen[ziel];
  const istNah = startLage && zielLage && luftlinieM(startLage, zielLage) < NAH_M;
  const marken = istNah ? OHNE_MARKEN : netzMarken().marken;
  const bekannt = new Float64Array(orte.length).fill(-1);
  return (ort) => {
    if (bekannt[ort] >= 0) return bekannt[ort];
    const lage = lagen[ort];
    const luftlinie = lage && zielLage ? luftlinieM(lage, zielLage) * LUFTLINIE_ANTEIL : 0;
    bekannt[ort] = Math.max(luftlinie, markenSchranke(marken, ort, ziel) * MARKEN_ANTEIL) * massstab;
    return bekannt[ort];
  };
}

/**
 * Kürzeste Wege vom Start. Mit `wendeKosten` merkt sich die Suche den Ort davor und rechnet jede Wende an; mit `ziel`
 * hört sie auf, sobald kein besserer Weg dorthin mehr möglich ist. `massstab` rechnet Meter in Kosten um.
 */
export function kuerzesteWege(
  start: string,
  graph: Netzgraph,
  kostenVon: Abschnittskosten,
  wendeKosten = 0,
  ziel?: string,
  massstab = 1,
): Suchergebnis {
  const { tafel } = graph;
  const { nummer, abzweig, wenden, orte } = tafel;
  const { anfang, ziel: zielKnoten, schritt, folge, zustandKnoten, zustandHer, ortVon, kanten } = graph;
  const merktHerkunft = wendeKosten > 0;
  const anzahl = zustandKnoten.length;
  const kosten = new Float64Array(anzahl).fill(Number.POSITIVE_INFINITY);
  const laenge = new Float64Array(anzahl);
  const ausgang = new Int32Array(anzahl).fill(KEINER);
  const davor = new Int32Array(anzahl).fill(KEINER);
  const reihenfolge = new Int32Array(anzahl);
  let erreicht = 0;

  const startOrt = nummer.get(start) ?? KEINER;
  const zielOrt = ziel === undefined ? KEINER : (nummer.get(ziel) ?? KEINER);
  const schranke = schrankeZu(graph, startOrt, zielOrt, massstab);
  const halde = new Halde();
  for (const zustand of graph.knotenVon(start)) {
    kosten[zustand] = 0;
    reihenfolge[erreicht++] = zustand;
    halde.lege(schranke(startOrt), zustand, 0);
  }
  let besteZielkosten = ziel === start ? 0 : Number.POSITIVE_INFINITY;

  while (halde.spitze <= besteZielkosten + SCHLUSS && halde.nimm()) {
    const { zustand, kosten: bisher } = halde;
    if (bisher > kosten[zustand]) continue;
    const hier = zustandKnoten[zustand];
    const ort = ortVon[hier];
    const her = zustandHer[zustand];
    const gelaufen = laenge[zustand];
    for (let i = anfang[hier]; i < anfang[hier + 1]; i++) {
      const hin = ortVon[zielKnoten[i]];
      const wendet =
        her !== KEINER && (hin === her || (wenden[ort] ?? wendenAm(tafel, ort)).has(her * orte.length + hin));
      // Auf einem Abzweig kehrt kein Zug um.
      if (wendet && abzweig[ort]) continue;
      const stueck = kostenVon(kanten[schritt[i] >> 1]);
      const neu = bisher + stueck + (wendet ? wendeKosten : 0);
      const naechster = merktHerkunft ? folge[i] : zielKnoten[i];
      const bekannt = kosten[naechster];
      if (neu >= bekannt - GLEICH && !(neu <= bekannt + GLEICH && gelaufen + stueck < laenge[naechster])) continue;
      if (bekannt === Number.POSITIVE_INFINITY) reihenfolge[erreicht++] = naechster;
      kosten[naechster] = neu;
      laenge[naechster] = gelaufen + stueck;
      ausgang[naechster] = i;
      davor[naechster] = zustand;
      if (hin === zielOrt && neu < besteZielkosten) besteZielkosten = neu;
      halde.lege(neu + schranke(hin), naechster, neu);
    }
  }

  // Alle Zustände eines Ortes werden zu einer Antwort für den Ort.
  const ortKosten = new Float64Array(orte.length).fill(Number.POSITIVE_INFINITY);
  const ortLaenge = new Float64Array(orte.length);
  const ortZustand = new Int32Array(orte.length).fill(KEINER);
  if (startOrt !== KEINER) ortKosten[startOrt] = 0;
  for (let i = 0; i < erreicht; i++) {
    const zustand = reihenfolge[i];
    const ort = ortVon[zustandKnoten[zustand]];
    if (ort === startOrt) continue;
    const neu = kosten[zustand];
    const bekannt = ortKosten[ort];
    if (neu >= bekannt - GLEICH && !(neu <= bekannt + GLEICH && laenge[zustand] < ortLaenge[ort])) continue;
    ortKosten[ort] = neu;
    ortLaenge[ort] = laenge[zustand];
    ortZustand[ort] = zustand;
  }
  const vorher = new Rueckweg(graph, merktHerkunft, ausgang, davor, ortZustand);
  return new Suchergebnis(start, graph, ortKosten, ortLaenge, vorher);
}

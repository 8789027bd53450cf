// Der Netzgraph, auf dem kürzeste Wege gesucht werden. Orte, Knoten und Zustände sind innen Zahlen: eine Suche durch
// das ganze Netz legt so weder Texte noch einzelne Einträge an.

import type { Abschnitt, Lage } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { nummeriereOrte, type Ortsnummern, ortsnummern } from "./netzmarken.ts";
import { istAbzweig, knoten } from "./schluessel.ts";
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

/** Zustand ohne Herkunft, Ort ohne Nummer */
export const KEINER = -1;
/** So viele Abschnitte liest ein Schritt des Aufbaus. */
const ABSCHNITTE_JE_SCHRITT = 200;
const AUSGAENGE_JE_SCHRITT = 2000;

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

export function wendenAm({ nummer, orte, wenden, weichen }: Ortstafel, ort: number): ReadonlySet<number> {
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

type Aeste = ReadonlyMap<string, readonly string[]>;

/** Für Orte mit Stamm die offenen Nachbarn auf den Ästen. */
function aesteJeOrt(liste: readonly Abschnitt[], { stammVon }: Weichenregeln): Aeste {
  const aeste = new Map<string, string[]>();
  const merke = (ort: string, nachbar: string) => {
    const stamm = stammVon(ort);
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

/** Die Knoten, jeder mit seiner Nummer und der seines Ortes. */
class Knotenliste {
  readonly schluessel: string[] = [];
  readonly ortVon: number[] = [];
  readonly nummern = new Map<string, number>();

  constructor(private readonly ortsnummer: Ortsnummern["nummer"]) {}

  nummerVon(schluessel: string, ort: string): number {
    let nummer = this.nummern.get(schluessel);
    if (nummer === undefined) {
      nummer = this.schluessel.length;
      this.nummern.set(schluessel, nummer);
      this.schluessel.push(schluessel);
      this.ortVon.push(this.ortsnummer.get(ort) as number);
    }
    return nummer;
  }
}

interface Ausgaenge {
  /** Ausgänge von Knoten k: `anfang[k]` bis vor `anfang[k + 1]`. */
  anfang: Int32Array;
  ziel: Int32Array;
  /** Nummer der Kante mal zwei, plus eins gegen die Datenrichtung. */
  schritt: Int32Array;
}

/** Die Ausgänge in der Reihenfolge, in der die Abschnitte sie anlegten. */
interface Anlage {
  reihe: Int32Array;
  /** Knoten, von dem jeder ausgeht */
  von: readonly number[];
}

/** Zustände: erst jeder Knoten ohne Herkunft, dann die Knoten je Ort davor. */
interface Zustaende {
  knoten: Int32Array;
  her: Int32Array;
  /** Zustand nach jedem Ausgang, wenn die Suche sich den Ort davor merkt. */
  folge: Int32Array;
}

function* legeAusgaenge(
  liste: readonly Abschnitt[],
  knotenliste: Knotenliste,
  weichen: Weichenregeln,
): Generator<void, Ausgaenge & Anlage> {
  const aeste = aesteJeOrt(liste, weichen);
  yield;
  /** Knoten, an denen ein Abschnitt an diesem Ort endet, wenn er vom Nachbarn kommt. */
  const enden = (ort: string, nachbar: string): string[] => {
    const stamm = weichen.stammVon(ort);
    if (!stamm) return [ort];
    if (nachbar !== stamm) return [ort + ">" + nachbar];
    return (aeste.get(ort) ?? []).map((ast) => ort + ">" + ast);
  };
  const von: number[] = [];
  const nach: number[] = [];
  const schritte: number[] = [];
  for (let i = 0; i < liste.length; i++) {
    if (i % ABSCHNITTE_JE_SCHRITT === 0) yield;
    const kante = liste[i];
    const hinten = enden(kante.nach, kante.von);
    for (const b of enden(kante.von, kante.nach)) {
      for (const k of hinten) {
        const vonNr = knotenliste.nummerVon(b, kante.von);
        const nachNr = knotenliste.nummerVon(k, kante.nach);
        von.push(vonNr, nachNr);
        nach.push(nachNr, vonNr);
        schritte.push(2 * i, 2 * i + 1);
      }
    }
  }
  yield;
  const anzahl = knotenliste.schluessel.length;
  const anfang = new Int32Array(anzahl + 1);
  for (const k of von) anfang[k + 1]++;
  for (let k = 0; k < anzahl; k++) anfang[k + 1] += anfang[k];
  const frei = anfang.slice();
  const ziel = new Int32Array(von.length);
  const schritt = new Int32Array(von.length);
  const reihe = new Int32Array(von.length);
  for (let i = 0; i < von.length; i++) {
    const platz = frei[von[i]]++;
    ziel[platz] = nach[i];
    schritt[platz] = schritte[i];
    reihe[i] = platz;
  }
  yield;
  return { anfang, ziel, schritt, reihe, von };
}

/** In der Reihenfolge der Abschnitte, nicht der Ausgänge. */
function* zaehleZustaende(
  { ziel, reihe, von }: Ausgaenge & Anlage,
  ortVon: readonly number[],
): Generator<void, Zustaende> {
  const hoechstens = ortVon.length + reihe.length;
  const knoten = new Int32Array(hoechstens);
  const her = new Int32Array(hoechstens).fill(KEINER);
  const folge = new Int32Array(reihe.length);
  // Die Zustände eines Knotens hängen aneinander: es sind nie viele.
  const naechster = new Int32Array(hoechstens).fill(KEINER);
  let anzahl = ortVon.length;
  for (let k = 0; k < anzahl; k++) knoten[k] = k;
  for (let i = 0; i < reihe.length; i++) {
    if (i % AUSGAENGE_JE_SCHRITT === 0) yield;
    const nach = ziel[reihe[i]];
    const ort = ortVon[von[i]];
    let zustand = naechster[nach];
    while (zustand !== KEINER && her[zustand] !== ort) zustand = naechster[zustand];
    if (zustand === KEINER) {
      zustand = anzahl++;
      knoten[zustand] = nach;
      her[zustand] = ort;
      naechster[zustand] = naechster[nach];
      naechster[nach] = zustand;
    }
    folge[reihe[i]] = zustand;
  }
  return { knoten: knoten.slice(0, anzahl), her: her.slice(0, anzahl), folge };
}

/**
 * Baut den Graphen in Schritten: am Stück hielte er ein Telefon auf. Mit eigenen `weichen` ist es ein anderes Netz als
 * das heutige; darin wird ohne Ziel gesucht.
 */
export function* legeNetzgraph(liste: readonly Abschnitt[], weichen?: Weichenregeln): Generator<void, Netzgraph> {
  const orte = weichen ? nummeriereOrte(liste) : ortsnummern();
  yield;
  const tafel = weichen ? baueOrtstafel(orte, weichen) : ortstafel();
  yield;
  const knotenliste = new Knotenliste(tafel.nummer);
  const ausgaenge = yield* legeAusgaenge(liste, knotenliste, tafel.weichen);
  const zustaende = yield* zaehleZustaende(ausgaenge, knotenliste.ortVon);
  return new Netzgraph(tafel, liste, knotenliste, ausgaenge, zustaende);
}

/**
 * Gerichteter Suchgraph. Ein Ort mit Stamm zerfällt in einen Knoten je Ast ("Ort>Ast"): vom Stamm geht es auf jeden
 * Ast, von einem Ast nur auf den Stamm.
 */
export class Netzgraph {
  readonly knoten: readonly string[];
  /** Nummer des Ortes jedes Knotens. */
  readonly ortVon: readonly number[];
  readonly anfang: Int32Array;
  readonly ziel: Int32Array;
  readonly schritt: Int32Array;
  readonly folge: Int32Array;
  readonly zustandKnoten: Int32Array;
  readonly zustandHer: Int32Array;
  private readonly nummern: ReadonlyMap<string, number>;

  constructor(
    readonly tafel: Ortstafel,
    readonly kanten: readonly Abschnitt[],
    { schluessel, ortVon, nummern }: Knotenliste,
    { anfang, ziel, schritt }: Ausgaenge,
    zustaende: Zustaende,
  ) {
    this.knoten = schluessel;
    this.ortVon = ortVon;
    this.nummern = nummern;
    this.anfang = anfang;
    this.ziel = ziel;
    this.schritt = schritt;
    this.folge = zustaende.folge;
    this.zustandKnoten = zustaende.knoten;
    this.zustandHer = zustaende.her;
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

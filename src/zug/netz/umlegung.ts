// Tabellen, die alte Spielstände ins heutige Netz tragen: neu vermessene Abschnitte, umbenannte Stellen und Halte.

import type { Lagepunkt } from "../daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import { kantenkennung } from "../strecke/planabschnitt.ts";
import { bahnhofSchluesselVon } from "./orte.ts";
import { istBahnhof } from "./schluessel.ts";
import { BAUAUFTRAG, BEHELF, EINGESTUERZT, FREIGERAEUMT, REPARIERT } from "./weltmarken.ts";

/** [alte Meter, heutige Meter] */
export type Stuetzstelle = [altM: number, neuM: number];
/** Längen des Abschnitts damals und heute; Stützstellen nur, wo nicht gleichmäßig gestreckt wird. */
export type Umlegungseintrag = [altLaenge: number, neuLaenge: number, stuetzstellen?: Stuetzstelle[]];

export interface Umlegungstabelle {
  _hinweis?: string;
  /** "von|nach" eines heutigen Abschnitts; nicht genannte haben sich nicht geändert */
  abschnitte: Record<string, Umlegungseintrag>;
  /** nur, wo seither nicht bloß neu vermessen, sondern umgebaut wurde */
  umbau?: Netzumbau;
}

/** Worin sich das frühere Netz vom heutigen unterschied, von den Längen abgesehen. */
export interface Netzumbau {
  /** Abschnitte, die es noch nicht gab */
  neu: string[];
  /** Abschnitte, die es nicht mehr gibt, mit ihrer Länge */
  entfallen: Record<string, number>;
  /** damaliger Verlauf der entfallenen und derer, auf deren Gleis heute ein anderer Abschnitt liegt */
  verlaeufe: Record<string, Lagepunkt[]>;
  /** damaliger Stamm eines Abzweigs; leer heißt keiner */
  staemme: Record<string, string>;
  /** je Bahnhof alle Paare von Nachbarn, zwischen denen ein Zug damals wendete */
  wenden: Record<string, [string, string][]>;
  /** Strecke "a|b" zwischen Nachbarbahnhöfen -> die Abzweige, über die sie damals führte */
  strecken: Record<string, string[]>;
  /** Halt einer gestrichenen Linie -> Bahnhof, der an seine Stelle tritt */
  ersatzhalte: Record<string, string>;
}

interface Halt1903 {
  schluessel: string;
  land: string;
  einwohner: number;
}

interface EntfernterHalt {
  schluessel: string;
  ersatz: string;
  /** die beiden Nachbarn, zwischen denen er lag */
  zwischen: [string, string];
  abstand_m: [number, number];
}

interface Haltumbenennung {
  name_vorher: string;
  name: string;
}

interface Halte1903 {
  halte: Halt1903[];
  entfernen: EntfernterHalt[];
  umbenennen: Haltumbenennung[];
}

export interface UmlegungsDaten {
  /** Umlegung 1 steht an Stelle 0; jede Tabelle führt geradewegs ins heutige Netz. Eine Zahl nennt eine gleiche. */
  tabellen: (Umlegungstabelle | number)[];
  /** alte Stellenkennung -> heutige */
  kennungen: Record<string, string>;
  halte1903: Halte1903;
}

/** Umlegung, auf die sich die Lagen heutiger Spielstände beziehen. */
export const GLEISUMBAU = 15;

/**
 * Nummer der Tabelle für einen Spielstand, oder null, wenn seine Lagen schon stimmen.
 * Höhere Nummern schreibt nur ein neueres Spiel; seine Lagen umzulegen würde sie verderben.
 */
export function umlegungsNummer(gleisumbau: unknown): number | null {
  if (typeof gleisumbau !== "number" || !(gleisumbau >= 1)) return 1;
  if (gleisumbau >= GLEISUMBAU) return null;
  return Number.isInteger(gleisumbau) ? gleisumbau + 1 : 1;
}

/** Andere Nummern als 2 bis `GLEISUMBAU` meinen die erste. */
function ganzeTabelle(n: number): Umlegungstabelle | undefined {
  const tabelle = spieldaten.umlegungen.tabellen[(n >= 2 && n <= GLEISUMBAU ? n : 1) - 1];
  return typeof tabelle === "number" ? ganzeTabelle(tabelle) : tabelle;
}

/** Abschnitte der Tabelle n. */
export function umlegungTabelle(n: number): Readonly<Record<string, Umlegungseintrag>> {
  return ganzeTabelle(n)?.abschnitte ?? {};
}

const KEIN_UMBAU: Netzumbau = {
  neu: [],
  entfallen: {},
  verlaeufe: {},
  staemme: {},
  wenden: {},
  strecken: {},
  ersatzhalte: {},
};

/** Wo eine Tabelle schweigt, war es wie auf dem nächsten Netz. */
export function netzumbau(n: number): Readonly<Netzumbau> {
  const umbau = ganzeTabelle(n)?.umbau ?? KEIN_UMBAU;
  if (n >= GLEISUMBAU) return umbau;
  const danach = netzumbau(n + 1);
  return {
    ...umbau,
    verlaeufe: { ...danach.verlaeufe, ...umbau.verlaeufe },
    staemme: { ...danach.staemme, ...umbau.staemme },
    wenden: { ...danach.wenden, ...umbau.wenden },
    strecken: { ...danach.strecken, ...umbau.strecken },
    ersatzhalte: { ...danach.ersatzhalte, ...umbau.ersatzhalte },
  };
}

/** Alle Abschnitte, die es je gab und nicht mehr gibt. */
export function entfalleneAbschnitte(): Set<string> {
  const { tabellen } = spieldaten.umlegungen;
  const umbauten = tabellen.flatMap((tabelle) => (typeof tabelle === "number" ? [] : (tabelle.umbau ?? [])));
  return new Set(umbauten.flatMap(({ entfallen }) => Object.keys(entfallen)));
}

/** Ort im heutigen Abschnitt für Meter `m` des alten. */
export function umlegePosition(eintrag: Readonly<Umlegungseintrag>, m: number): number {
  const [altLaenge, neuLaenge, stuetzstellen] = eintrag;
  if (!stuetzstellen?.length) return altLaenge > 0 ? (m * neuLaenge) / altLaenge : m;
  let [altVon, neuVon] = stuetzstellen[0];
  if (m <= altVon) return neuVon;
  for (const [altBis, neuBis] of stuetzstellen) {
    if (m <= altBis) return neuVon + ((m - altVon) / Math.max(1e-9, altBis - altVon)) * (neuBis - neuVon);
    altVon = altBis;
    neuVon = neuBis;
  }
  return neuVon + (m - altVon);
}

export function umbenenneStelle(id: string): string {
  const { kennungen } = spieldaten.umlegungen;
  return Object.hasOwn(kennungen, id) ? kennungen[id] : id;
}

/** Anfänge von Weltschlüsseln, hinter denen eine Stellenkennung steht. */
const STELLENSCHLUESSEL = [REPARIERT, EINGESTUERZT, FREIGERAEUMT, BEHELF, `${BAUAUFTRAG}stelle:`];

/** Weltschlüssel mit heutiger Stellenkennung; andere Formen bleiben. */
export function benenneFreischaltungUm(schluessel: string): string {
  const anfang = STELLENSCHLUESSEL.find((a) => schluessel.startsWith(a));
  return anfang ? anfang + umbenenneStelle(schluessel.slice(anfang.length)) : schluessel;
}

/** Dasselbe für Schlüssel von Bauaufträgen ("stelle:…") und der Gesellschaft ("f:…"). */
export function benenneBauschluesselUm(schluessel: string): string {
  if (schluessel.startsWith("f:")) return `f:${benenneFreischaltungUm(schluessel.slice(2))}`;
  if (schluessel.startsWith("stelle:")) return `stelle:${umbenenneStelle(schluessel.slice(7))}`;
  return schluessel;
}

/** Gesucht wird der heutige Name erst, wenn ein Spielstand den früheren nennt. */
type Namenssuche = () => string;

let halte: { entfernt: Map<string, EntfernterHalt>; namen: Map<string, Namenssuche> } | undefined;
let gestrichene: Readonly<Record<string, string>> | undefined;
let abschnitte: Map<string, string> | undefined;
beiDatenwechsel(() => {
  halte = undefined;
  gestrichene = undefined;
  abschnitte = undefined;
});

/** Alle Halte, die es je gab und nicht mehr gibt -> der Bahnhof an ihrer Stelle. */
export function gestricheneHalte(): Readonly<Record<string, string>> {
  gestrichene ??= netzumbau(1).ersatzhalte;
  return gestrichene;
}

function haltTabellen(): NonNullable<typeof halte> {
  if (halte) return halte;
  const { entfernen, umbenennen } = spieldaten.umlegungen.halte1903;
  halte = { entfernt: new Map(), namen: new Map() };
  for (const { name_vorher, name } of umbenennen) {
    // Was heute noch ein Schlüssel ist, bleibt einer; manche Stände führen den Bahnhof unter seinem Namen.
    if (!istBahnhof(name_vorher)) halte.namen.set(name_vorher, () => bahnhofSchluesselVon(name));
    else if (!istBahnhof(name)) halte.namen.set(name, () => name_vorher);
  }
  for (const halt of entfernen) {
    halte.entfernt.set(halt.schluessel, halt);
    halte.namen.set(halt.schluessel, () => halt.ersatz);
  }
  return halte;
}

/** Weggefallene Halte nach ihrem früheren Schlüssel. */
export function entfernteHalte(): ReadonlyMap<string, EntfernterHalt> {
  return haltTabellen().entfernt;
}

/** Wie ein Halt in Spielständen hieß -> wie er heute heißt; weggefallene führen zu ihrem Ersatz. */
export function haltUmbenennung(): ReadonlyMap<string, Namenssuche> {
  return haltTabellen().namen;
}

export function neuerHaltName(name: string): string {
  return haltTabellen().namen.get(name)?.() ?? name;
}

/** Abschnitt "von|nach" zur Kennung eines Streckenschritts ("Quelle>Quelle"). */
export function abschnittZurKennung(kennung: string): string | undefined {
  if (!abschnitte) {
    abschnitte = new Map();
    for (const abschnitt of spieldaten.abschnittsDaten.abschnitte) {
      abschnitte.set(kantenkennung(abschnitt), `${abschnitt.von}|${abschnitt.nach}`);
    }
  }
  return abschnitte.get(kennung);
}

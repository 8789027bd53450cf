// Schlüssel der Orte: Knotentabellen, alte Namen, Paare und die Startorte.
// Die Tabellen sind lebende Exporte: sie werden bei jedem Datenwechsel neu gesetzt.
import type { Netzbahnhof } from "../daten/netzdaten.ts";
import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";

type Knotentabelle = Readonly<Record<string, Netzbahnhof>>;

/** Alle Orte des Netzes, Abzweige eingeschlossen. */
export let knoten: Knotentabelle = {};
/** Bahnhöfe und Haltestellen. */
export let bahnhoefe: Knotentabelle = {};
/**
 * Not exported: other modules ask through `istAbzweig`.
 */
let abzweige: Knotentabelle = {};
/** Alter Schlüssel -> heutiger Schlüssel. */
export let alteSchluessel: Readonly<Record<string, string>> = {};

/**
 * These go into the table of old names first, so an equal old name from the data overrides them.
 */
const FESTE_UMBENENNUNGEN: Readonly<Record<string, string>> = {
  "Biel/Bienne": "Biel",
  "Fribourg/Freiburg": "Fribourg",
  "Sierre/Siders": "Sierre",
  "Douanne/Twann": "Twann",
  "Gléresse/Ligerz": "Ligerz",
  "Basel Bad Bf": "Basel Badischer Bahnhof",
};

export const STANDARD_STARTORT = "Basel SBB";

interface Startort {
  ort: string;
  gegend: string;
  handel: "viel" | "ordentlich";
}

const RHEINLAND = "Rheinland und Westfalen";
const BADEN = "Baden und Pfalz";

export const STARTORTE: readonly Startort[] = [
  { ort: "Basel SBB", gegend: "Schweiz", handel: "viel" },
  { ort: "Zürich HB", gegend: "Schweiz", handel: "ordentlich" },
  { ort: "Luzern", gegend: "Schweiz", handel: "ordentlich" },
  { ort: "Bern", gegend: "Schweiz", handel: "ordentlich" },
  { ort: "Konstanz", gegend: "Schweiz", handel: "ordentlich" },
  { ort: "Karlsruhe", gegend: BADEN, handel: "ordentlich" },
  { ort: "Heidelberg", gegend: BADEN, handel: "ordentlich" },
  { ort: "Mannheim", gegend: BADEN, handel: "viel" },
  { ort: "Ludwigshafen", gegend: BADEN, handel: "viel" },
  { ort: "Cöln", gegend: RHEINLAND, handel: "viel" },
  { ort: "Bonn", gegend: RHEINLAND, handel: "ordentlich" },
  { ort: "Düsseldorf", gegend: RHEINLAND, handel: "viel" },
  { ort: "Crefeld", gegend: RHEINLAND, handel: "viel" },
  { ort: "M.Gladbach", gegend: RHEINLAND, handel: "ordentlich" },
  { ort: "Duisburg", gegend: RHEINLAND, handel: "viel" },
  { ort: "Bochum", gegend: RHEINLAND, handel: "viel" },
  { ort: "Elberfeld", gegend: RHEINLAND, handel: "ordentlich" },
  { ort: "Barmen", gegend: RHEINLAND, handel: "ordentlich" },
  { ort: "Hagen", gegend: RHEINLAND, handel: "ordentlich" },
  { ort: "Remscheid", gegend: RHEINLAND, handel: "ordentlich" },
  { ort: "Münster", gegend: RHEINLAND, handel: "ordentlich" },
  { ort: "Osnabrück", gegend: RHEINLAND, handel: "ordentlich" },
];

/**
 * All four maps have lower-case keys and lead to a station's key with its original spelling, so a
 * lookup must lower-case its text first.
 */
interface Namensindex {
  alt: ReadonlyMap<string, string>;
  schluessel: ReadonlyMap<string, string>;
  name: ReadonlyMap<string, string>;
  kurz: ReadonlyMap<string, string>;
}

/**
 * Undefined means not built yet; `namensIndex` fills it on first use.
 */
let index: Namensindex | undefined;
/**
 * The table from which the current exports were derived.
 */
let quelle: Knotentabelle | undefined;

function baueKnotentabellen(): void {
  const tabelle = spieldaten.bahnhofsDaten.bahnhoefe;
  // Compares identity, not content: entries changed inside the same table object would not be
  // noticed, and the derived tables would stay as they are.
  if (tabelle === quelle) return;
  quelle = tabelle;
  // The name index refers to the old stations and must go together with their tables.
  index = undefined;
  const halte: Record<string, Netzbahnhof> = {};
  const weichen: Record<string, Netzbahnhof> = {};
  const alt: Record<string, string> = { ...FESTE_UMBENENNUNGEN };
  const eintraege = Object.entries(tabelle);
  for (const [schluessel, ort] of eintraege) {
    (ort.art === "abzweig" ? weichen : halte)[schluessel] = ort;
    // If two places name the same source, the later one in the table wins.
    if (ort.quelle) alt[ort.quelle] = schluessel;
  }
  // Zusammengelegte Orte gehen vor den Namen der Quelle.
  for (const [schluessel, ort] of eintraege) {
    for (const frueher of ort.zusammengelegt ?? []) alt[frueher] = schluessel;
  }
  // `knoten` is the data table itself, not a copy, while the two partial tables share its entries.
  knoten = tabelle;
  bahnhoefe = halte;
  abzweige = weichen;
  alteSchluessel = alt;
}

/** Der heutige Schlüssel eines Ortes; Unbekanntes bleibt, wie es ist. */
export function neuerSchluessel(schluessel: string): string {
  // Today's keys come first: a name that is both a current key and an old name of another place
  // stays as it is. `Object.hasOwn` keeps inherited names such as "constructor" from counting as
  // places.
  if (Object.hasOwn(knoten, schluessel)) return schluessel;
  // Translates one step only. The result is not looked up again, so it can be a key that the
  // loaded net does not have.
  return Object.hasOwn(alteSchluessel, schluessel) ? alteSchluessel[schluessel] : schluessel;
}

export function istAbzweig(schluessel: string): boolean {
  return Object.hasOwn(abzweige, schluessel);
}

/** Ob der Schlüssel einen Bahnhof oder eine Haltestelle nennt. */
export function istBahnhof(schluessel: string): boolean {
  return Object.hasOwn(bahnhoefe, schluessel);
}

export function bahnhofsName(schluessel: string): string {
  // An empty name falls back to the key as well, and so does a junction, which is not in
  // `bahnhoefe`.
  return bahnhoefe[schluessel]?.name || schluessel;
}

/** Wo die Daten keinen nennen, ist der Bahnsteig so lang. */
const PERRON_M = 200;
/**
 * Only a missing value gets the default; a stated 0 stays 0.
 */
export const perronM = (schluessel: string): number => bahnhoefe[schluessel]?.perron_m ?? PERRON_M;
export const halberPerronM = (schluessel: string): number => perronM(schluessel) / 2;

/**
 * With a stem, `streckenAb` lets trains pass only between stem and branch; without one, that
 * restriction does not apply.
 */
export function hatStamm(schluessel: string): boolean {
  return Object.hasOwn(knoten, schluessel) && !!knoten[schluessel].stamm;
}

/** Der Ort eines Schlüssels aus dem Netzgraphen ("Olten>Aarau@Dulliken" -> "Olten"). */
export function knotenBasis(schluessel: string): string {
  // Cuts at whichever of the two signs comes first; a key with neither is returned whole.
  const ende = schluessel.search(/[>@]/);
  return ende < 0 ? schluessel : schluessel.slice(0, ende);
}

/** Ungeordnetes Paar zweier Orte: der nach UTF-16 kleinere Schlüssel steht vorn. */
export function paarSchluessel(a: string, b: string): string {
  // Both directions give the same text: Muttenz and Basel SBB become "Basel SBB|Muttenz" either
  // way. World keys for electrification are built from this, so another order would no longer
  // match them.
  return a < b ? a + "|" + b : b + "|" + a;
}

/**
 * Compares the exact key; old names are not translated here.
 */
export function istStartort(schluessel: string): boolean {
  return STARTORTE.some((start) => start.ort === schluessel);
}

function merkeErsten(karte: Map<string, string>, text: string | undefined, schluessel: string): void {
  const klein = text?.toLowerCase();
  // Missing and empty texts are skipped, and an entry already present is never overwritten.
  if (klein && !karte.has(klein)) karte.set(klein, schluessel);
}

/** Kleingeschriebene Namen -> Bahnhof; bei gleichen Namen gilt der erste der Tabelle. */
export function namensIndex(): Namensindex {
  if (index) return index;
  const alt = new Map<string, string>();
  const schluessel = new Map<string, string>();
  const name = new Map<string, string>();
  const kurz = new Map<string, string>();
  for (const [frueher, heute] of Object.entries(alteSchluessel)) {
    // Old names that lead to a junction or to a place not in the loaded net are left out.
    if (istBahnhof(heute)) merkeErsten(alt, frueher, heute);
  }
  for (const [ort, bahnhof] of Object.entries(bahnhoefe)) {
    merkeErsten(schluessel, ort, ort);
    merkeErsten(name, bahnhof.name, ort);
    merkeErsten(kurz, bahnhof.kurz, ort);
  }
  index = { alt, schluessel, name, kurz };
  return index;
}

// Builds the tables once on import, so that they match the data already present; the registration
// below covers later changes.
baueKnotentabellen();
beiDatenwechsel(baueKnotentabellen);

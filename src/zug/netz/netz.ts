// Setzt das Netz von 1903 aus Abschnitten und Beitabellen zusammen. Jede Seite und jeder Worker tut
// dasselbe mit denselben Daten, darum stimmen Stellen und Wahrzeichen überall überein.

import type {
  Abschnitt,
  Bauwerk,
  Bauwerke3dEintrag,
  Einzelstueck,
  Hindernis,
  Hindernisart,
  Lagepunkt,
  NetzAbschnitteDatei,
  Netzbahnhof,
  ZusatzHindernis,
} from "../daten/netzdaten.ts";
import { beiDatenwechsel, type Spieldaten, spieldaten } from "../daten/spieldaten.ts";
import { luftlinieM } from "../grund/luftlinie.ts";
import { wahrzeichenLage } from "../strecke/wahrzeichenlage.ts";
import { bruecke1903, brueckenGrenze, hatBruecken1903 } from "./bruecken1903.ts";
import { bauwerkeVon, nachVonM, verlegeHindernisse } from "./hindernislage.ts";
import { istBahnhof, knoten, paarSchluessel } from "./schluessel.ts";

/** Alle Abschnitte nach dem Aufbau, in der Reihenfolge der Datei. Lebender Export: nur lesen, nicht beim Laden kopieren. */
export let abschnitte: readonly Abschnitt[] = [];
/**
 * The same array as `abschnitte`, typed as the class so that `liegtAuf` can call `kennt`. Both are
 * replaced together in `baueNetz`; an index is valid for either.
 */
let gebaute: readonly Netzabschnitt[] = [];

/** Schlüssel eines Abschnitts in Datenrichtung. */
export const datenSchluessel = (abschnitt: { von: string; nach: string }) => abschnitt.von + "|" + abschnitt.nach;

/** Ein Ort auf der Karte für einen Meter des Abschnitts. */
export function meterLage(
  abschnitt: Abschnitt,
  orte: Readonly<Record<string, Netzbahnhof>>,
  m: number,
): Lagepunkt | undefined {
  // A recorded course needs at least two points. Otherwise the straight line between the two
  // places stands in, and if one of them has no position there is no answer.
  let punkte: readonly Lagepunkt[] | undefined = spieldaten.verlaufDaten.abschnitte[datenSchluessel(abschnitt)];
  if (!punkte || punkte.length < 2) {
    const von = orte[abschnitt.von]?.lage;
    const nach = orte[abschnitt.nach]?.lage;
    if (!von || !nach) return undefined;
    punkte = [
      [von.laenge, von.breite],
      [nach.laenge, nach.breite],
    ];
  }
  return lageAufVerlauf(punkte, abschnitt.laenge_m, m);
}

/** Der Ort bei Meter `m` eines Verlaufs, der im Spiel `laenge` Meter misst. */
export function lageAufVerlauf(punkte: readonly Lagepunkt[], laenge: number, m: number): Lagepunkt {
  // `summen[i]` is the distance from the first point to point i. Degrees become metres on a
  // locally flat map, with the east-west part shrunk by the cosine of the latitude.
  const summen = [0];
  for (let i = 1; i < punkte.length; i++) {
    const [l1, b1] = punkte[i - 1];
    const [l2, b2] = punkte[i];
    const ost = (l2 - l1) * 111320 * Math.cos((b1 * Math.PI) / 180);
    summen.push(summen[i - 1] + Math.hypot(ost, (b2 - b1) * 110540));
  }
  // The drawn course and the game length may differ, so the metre is carried over as a share.
  // Metre 2500 of 5000 is 0.5, which on a course measuring 5200 m means 2600 m. Values outside the
  // segment are clamped to its ends, and a length of zero yields the start.
  const anteil = laenge > 0 ? Math.min(Math.max(m, 0), laenge) / laenge : 0;
  const ziel = anteil * summen[summen.length - 1];
  // `k` is the end point of the piece that contains the target. The lower bound of 1 covers a
  // target of 0, where the search returns index 0, and a search without a hit, which returns -1;
  // `k - 1` must exist.
  const k = Math.max(
    1,
    summen.findIndex((summe) => summe >= ziel),
  );
  const stueck = summen[k] - summen[k - 1];
  // Two identical points make a piece of length zero; the check avoids dividing by it.
  const f = stueck > 0 ? (ziel - summen[k - 1]) / stueck : 0;
  const [vorher, nachher] = [punkte[k - 1], punkte[k]];
  return [vorher[0] + (nachher[0] - vorher[0]) * f, vorher[1] + (nachher[1] - vorher[1]) * f];
}

/** Verbindet die vermessenen Bauwerke mit den gleichnamigen eigenen. */
function vermesseneBauwerke(abschnitt: Abschnitt, aufnahme: Bauwerke3dEintrag): Bauwerk[] {
  const eigene = abschnitt.bauwerke ?? [];
  // Own bridges by name, in data order. Unnamed ones are left out since the name is the only link
  // to the survey.
  const eigeneBruecken = new Map<string, Bauwerk[]>();
  for (const bauwerk of eigene) {
    if (bauwerk.art !== "bruecke" || bauwerk.name === undefined) continue;
    const liste = eigeneBruecken.get(bauwerk.name);
    if (liste) liste.push(bauwerk);
    else eigeneBruecken.set(bauwerk.name, [bauwerk]);
  }
  // Sorted copies for pairing by position. The lists in `eigeneBruecken` keep their order, because
  // their first entry supplies the inherited fields.
  const nachStelle = new Map<string, Bauwerk[]>();
  for (const [name, liste] of eigeneBruecken) {
    nachStelle.set(
      name,
      [...liste].sort((a, b) => a.bei_m - b.bei_m),
    );
  }
  // Counts how many surveyed bridges of a name have been handled so far, which gives the next one
  // its number.
  const gezaehlt = new Map<string, number>();
  const bauwerke: Bauwerk[] = aufnahme.bruecken.map((bruecke) => {
    const { bei_m, laenge_m, groesse, ueber, name } = bruecke;
    // Fields the survey does not carry, such as a height, come from the first own bridge of that
    // name. The surveyed fields are written after the spread and therefore win.
    const neu: Bauwerk = { ...eigeneBruecken.get(name)?.[0], bei_m, art: "bruecke", laenge_m, groesse, ueber, name };
    const nr = gezaehlt.get(name) ?? 0;
    gezaehlt.set(name, nr + 1);
    const passende = nachStelle.get(name);
    // The nth surveyed bridge is tied to the nth own one, and surplus ones to the last. With own
    // bridges at 1000 and 2000, three surveyed ones get 1000, 2000 and 2000. `mitBrueckenGrenzen`
    // looks up the bridge by this own position.
    if (passende) neu.osm_bei_m = passende[Math.min(nr, passende.length - 1)].bei_m;
    return neu;
  });
  for (const { bei_m, art = "tunnel", laenge_m, name, gestein } of aufnahme.tunnel) {
    const gleich = eigene.find((b) => (b.art === "tunnel" || b.art === "galerie") && b.name === name);
    const neu: Bauwerk = { ...gleich, bei_m, art, laenge_m, name };
    // Set only when the survey names a rock, so that an undefined value does not overwrite the one
    // inherited from `gleich`.
    if (gestein) neu.gestein = gestein;
    bauwerke.push(neu);
  }
  return bauwerke.sort((a, b) => a.bei_m - b.bei_m);
}

function ohneVermerke(stelle: ZusatzHindernis): Hindernis {
  // Names the fields to be dropped; the rest is a new object, so the loaded entry stays untouched.
  const { von, nach, lage, grund, beleg, prio, ...hindernis } = stelle;
  return hindernis;
}

/** Nachgetragene Hindernisse kommen an den ersten Abschnitt zwischen ihren Orten. */
function nachgetragene(liste: readonly Netzabschnitt[]): Map<Abschnitt, ZusatzHindernis[]> {
  // Keyed by the built segment object itself, because `Netzabschnitt` later looks itself up with
  // `this`.
  const nachAbschnitt = new Map<Abschnitt, ZusatzHindernis[]>();
  const { stellen } = spieldaten.zusatzHindernisse;
  if (stellen.length === 0) return nachAbschnitt;
  const ersterAbschnitt = new Map<string, Abschnitt>();
  for (const abschnitt of liste) {
    const schluessel = datenSchluessel(abschnitt);
    // The first segment for a key stays, so parallel segments between the same places do not
    // receive the obstacle twice. The key has a direction: an entry must name its places in the
    // same order as the segment.
    if (!ersterAbschnitt.has(schluessel)) ersterAbschnitt.set(schluessel, abschnitt);
  }
  for (const stelle of stellen) {
    // An entry whose places match no segment is skipped without an error.
    const abschnitt = ersterAbschnitt.get(datenSchluessel(stelle));
    if (abschnitt) nachAbschnitt.set(abschnitt, [...(nachAbschnitt.get(abschnitt) ?? []), stelle]);
  }
  return nachAbschnitt;
}

function mitNachgetragenen(hindernisse: Hindernis[] | undefined, stellen: readonly ZusatzHindernis[]) {
  let liste = hindernisse;
  for (const stelle of stellen) {
    // Same start and same kind count as the same obstacle. The comparison uses positions from the
    // data, so it has to happen before obstacles are moved.
    if (liste?.some((h) => h.von_m === stelle.von_m && h.art === stelle.art)) continue;
    // Sorting works on a new array; sorting `hindernisse` in place would alter the loaded data.
    liste = [...(liste ?? []), ohneVermerke(stelle)].sort(nachVonM);
  }
  return liste;
}

/**
 * Adds a speed limit for weak bridges. The list passed in must already hold the final positions,
 * since the overlap check below compares with them.
 */
function mitBrueckenGrenzen(abschnitt: Abschnitt, hindernisse: Hindernis[] | undefined): Hindernis[] | undefined {
  if (!hatBruecken1903(abschnitt)) return hindernisse;
  let liste = hindernisse;
  for (const bauwerk of bauwerkeVon(abschnitt)) {
    if (bauwerk.art !== "bruecke") continue;
    // `osm_bei_m` is present on surveyed bridges and holds the own position; without it, `bei_m`
    // already is that position.
    const grenze = brueckenGrenze(bruecke1903(abschnitt, bauwerk.name, bauwerk.osm_bei_m ?? bauwerk.bei_m));
    if (!grenze) continue;
    // At least 10 m to either side, and a bridge without a length counts as 40 m. A 15 m bridge at
    // 500 thus gets 490 to 510, a 60 m one at 2000 gets 1970 to 2030.
    const halb = Math.max(10, (bauwerk.laenge_m ?? 40) / 2);
    const von_m = Math.round(bauwerk.bei_m - halb);
    const bis_m = Math.round(bauwerk.bei_m + halb);
    // An overlapping obstacle takes precedence, including a limit added earlier in this loop.
    // Ranges that merely touch do not count as overlapping.
    if (liste?.some((h) => h.von_m < bis_m && h.bis_m > von_m)) continue;
    const name = grenze.name + " (" + bauwerk.name + ")";
    const neu: Hindernis = { von_m, bis_m, art: "bruecke", name, limit_kmh: grenze.kmh };
    liste = [...(liste ?? []), neu].sort(nachVonM);
  }
  return liste;
}

interface Wahrzeichenplatz {
  abschnitt: Abschnitt;
  stueck: Einzelstueck;
  abstand: number;
}

/** Je Wahrzeichen der Abschnitt, der seiner wirklichen Lage am nächsten kommt. */
function naechsteAnWahrzeichen(liste: readonly Abschnitt[]): Map<string, Wahrzeichenplatz> {
  const naechste = new Map<string, Wahrzeichenplatz>();
  for (const abschnitt of liste) {
    for (const stueck of abschnitt.einzelstuecke ?? []) {
      // A piece without a known position never enters the map, and `einzelstuecke` takes a missing
      // entry as permission to keep it.
      const lage = wahrzeichenLage(stueck.was);
      const ort = lage && meterLage(abschnitt, knoten, stueck.bei_m);
      if (!ort) continue;
      const abstand = luftlinieM({ laenge: ort[0], breite: ort[1] }, { laenge: lage[0], breite: lage[1] });
      const bisher = naechste.get(stueck.was);
      // The strict comparison lets the earlier segment win when distances are equal.
      if (!bisher || abstand < bisher.abstand) naechste.set(stueck.was, { abschnitt, stueck, abstand });
    }
  }
  return naechste;
}

/** Was die Abschnitte eines Netzes gemeinsam haben. */
interface Netzbau {
  /**
   * Filled only after the segments exist, because they are its keys.
   */
  nachgetragen: Map<Abschnitt, ZusatzHindernis[]>;
  /**
   * A function, so that the distances are computed only when a segment first asks for its
   * landmarks.
   */
  wahrzeichen: () => ReadonlyMap<string, Wahrzeichenplatz>;
}

/** Ein geladener Abschnitt mit den Beitabellen. Was nur ein Zug auf ihm braucht, entsteht beim ersten Zugriff. */
class Netzabschnitt implements Abschnitt {
  readonly von: string;
  readonly nach: string;
  readonly laenge_m: number;
  /**
   * Not readonly: `setzeFahrleitung` sets it after construction.
   */
  elektrisch?: boolean;
  /**
   * The loaded record is only read. Most getters below pass its fields through without copying, so
   * changing a returned array would change the data.
   */
  readonly #geladen: Abschnitt;
  readonly #bau: Netzbau;
  /**
   * Three states: undefined means not computed yet, null means computed with no result, which
   * spares a second attempt.
   */
  #vermessen: Bauwerk[] | null | undefined;
  #hindernisse: Hindernis[] | null | undefined;
  #einzelstuecke: Einzelstueck[] | undefined;

  constructor(geladen: Abschnitt, bau: Netzbau) {
    this.von = geladen.von;
    this.nach = geladen.nach;
    this.laenge_m = geladen.laenge_m;
    if (geladen.elektrisch) this.elektrisch = true;
    this.#geladen = geladen;
    this.#bau = bau;
  }

  get linie() {
    return this.#geladen.linie;
  }
  get eroeffnet() {
    return this.#geladen.eroeffnet;
  }
  get bahn() {
    return this.#geladen.bahn;
  }
  get quelle() {
    return this.#geladen.quelle;
  }
  get klasse() {
    return this.#geladen.klasse;
  }
  get variante() {
    return this.#geladen.variante;
  }
  get freigeschaltet() {
    return this.#geladen.freigeschaltet;
  }
  get landschaft() {
    return this.#geladen.landschaft;
  }
  get bauwerke() {
    return this.#geladen.bauwerke;
  }
  get steigungen() {
    return this.#geladen.steigungen;
  }
  get kurven() {
    return this.#geladen.kurven;
  }
  get zahnstange() {
    return this.#geladen.zahnstange;
  }
  get durch_bahnsteige() {
    return this.#geladen.durch_bahnsteige;
  }
  get gipfel_m() {
    return this.#geladen.gipfel_m;
  }
  get aus_paar() {
    return this.#geladen.aus_paar;
  }
  get stamm_m() {
    return this.#geladen.stamm_m;
  }

  get bauwerke_3d(): Bauwerk[] | undefined {
    if (this.#vermessen === undefined) {
      const aufnahme = spieldaten.bauwerke3dDaten.abschnitte[datenSchluessel(this)];
      // Eine Aufnahme für eine andere Länge gehört zu einer früheren Trasse.
      this.#vermessen = aufnahme?.laenge_m === this.laenge_m ? vermesseneBauwerke(this, aufnahme) : null;
    }
    // Turns the internal null back into the undefined that callers expect.
    return this.#vermessen ?? undefined;
  }

  get hindernisse(): Hindernis[] | undefined {
    if (this.#hindernisse === undefined) {
      // The order matters: additions come first so that they are moved as well, then obstacles are
      // moved off the bridges, and the limits come last because they belong on the bridge.
      const liste = mitNachgetragenen(this.#geladen.hindernisse, this.#bau.nachgetragen.get(this) ?? []);
      this.#hindernisse = mitBrueckenGrenzen(this, liste?.length ? verlegeHindernisse(this, liste) : liste) ?? null;
    }
    return this.#hindernisse ?? undefined;
  }

  /** Sieht nur nach, ohne die Hindernisse an ihren Ort zu rücken. */
  kennt(art: Hindernisart): boolean {
    // Asks the loaded and the added entries directly, so it neither triggers nor fills the cache
    // of `hindernisse`.
    const hier = (stellen: readonly Hindernis[] | readonly ZusatzHindernis[] | undefined) =>
      !!stellen?.some((stelle) => stelle.art === art);
    return hier(this.#geladen.hindernisse) || hier(this.#bau.nachgetragen.get(this));
  }

  /** Jedes Wahrzeichen bleibt nur auf dem Abschnitt, der ihm am nächsten kommt. */
  get einzelstuecke(): Einzelstueck[] | undefined {
    const alle = this.#geladen.einzelstuecke;
    // Without a piece of known position there is nothing to filter, and the nearest segments need
    // not be computed.
    if (!this.#einzelstuecke && alle?.some(({ was }) => wahrzeichenLage(was))) {
      const naechste = this.#bau.wahrzeichen();
      this.#einzelstuecke = alle.filter((stueck) => {
        const platz = naechste.get(stueck.was);
        // Compares object identity. The segments in `mitWahrzeichen` must therefore be the same
        // objects as the loaded ones; equal copies would lose the landmark everywhere. Checking
        // the piece too leaves one copy when a segment lists the same landmark twice.
        return !platz || (platz.abschnitt === this.#geladen && platz.stueck === stueck);
      });
    }
    return this.#einzelstuecke ?? alle;
  }
}

/**
 * Marks the segments between neighbouring stops of the electric lines. Segments already electric
 * in the data remain so.
 */
function setzeFahrleitung(liste: readonly Netzabschnitt[]): void {
  const { strecken } = spieldaten.elektrisch1903;
  const paare = new Set<string>();
  for (const { halte } of strecken) {
    // Only neighbours form a pair: three stops give two pairs, not one from the first to the last.
    for (let i = 1; i < halte.length; i++) paare.add(paarSchluessel(halte[i - 1], halte[i]));
  }
  const orte = new Set(strecken.flatMap(({ halte }) => halte));
  for (const abschnitt of liste) {
    // Spares building a key for segments whose ends do not both occur among the electric stops.
    if (!orte.has(abschnitt.von) || !orte.has(abschnitt.nach)) continue;
    // Von mehreren Abschnitten zwischen zwei Orten trägt der erste den Draht.
    if (paare.delete(paarSchluessel(abschnitt.von, abschnitt.nach))) abschnitt.elektrisch = true;
  }
}

/** Baut aus den geladenen Daten das Netz; die Daten selbst bleiben, wie sie sind. */
export function setzeNetzZusammen({
  abschnitte: geladen,
  mitWahrzeichen = geladen,
}: NetzAbschnitteDatei): Netzabschnitt[] {
  let wahrzeichen: Map<string, Wahrzeichenplatz> | undefined;
  // Shared by all segments of this build, so replacing `nachgetragen` below reaches them too. No
  // segment's `hindernisse` may be read before that, as the result would be cached without the
  // additions.
  const bau: Netzbau = {
    nachgetragen: new Map(),
    // Computed once per build, over `mitWahrzeichen`, which may hold more segments than are built
    // here.
    wahrzeichen: () => (wahrzeichen ??= naechsteAnWahrzeichen(mitWahrzeichen)),
  };
  const liste = geladen.map((abschnitt) => new Netzabschnitt(abschnitt, bau));
  bau.nachgetragen = nachgetragene(liste);
  setzeFahrleitung(liste);
  return liste;
}

/** Ob auf dem Abschnitt dieser Nummer ein solches Hindernis liegt; Brückengrenzen zählen nicht. */
export const liegtAuf = (nummer: number, art: Hindernisart): boolean => gebaute[nummer].kennt(art);

interface Versorgung {
  wasser: boolean;
  kohle: boolean;
}

export function versorgungAm(schluessel: string): Versorgung {
  const orte = spieldaten.versorgungsDaten.bahnhoefe;
  // The own-property check stops a key that matches an inherited object member from passing as a
  // supply entry.
  const kennung = Object.hasOwn(orte, schluessel) ? orte[schluessel] : undefined;
  // A non-empty entry means water; only "wk" adds coal.
  return { wasser: !!kennung, kohle: kennung === "wk" };
}

/** Abstand des Wasserkrans von der Bahnsteigmitte in Fahrtrichtung, nach Größe des Bahnhofs. */
const KRAN_VERSATZ_M: Readonly<Record<string, number>> = { gross: 120, mittel: 78, klein: 54, haltestelle: 36 };
/**
 * A crane at 278 therefore occupies 276.4 to 279.6.
 */
const KRAN_HALBE_LAENGE_M = 1.6;

export interface Versorgungspunkt {
  schluessel: string;
  name: string;
  kohle: boolean;
  /** Lage des Wasserkrans auf dem Streckenplan. */
  beiM: number;
  vonM: number;
  bisM: number;
}

/** Wasserkräne der Bahnhöfe eines Streckenplans. */
export function versorgungsPunkte(
  stationen: readonly { schluessel: string; vonM: number; bisM: number }[],
): Versorgungspunkt[] {
  const punkte: Versorgungspunkt[] = [];
  for (const { schluessel, vonM, bisM } of stationen) {
    const { wasser, kohle } = versorgungAm(schluessel);
    // Places without water are left out entirely, so an entry in the result always has a crane.
    if (!wasser || !istBahnhof(schluessel)) continue;
    const ort = knoten[schluessel];
    // The station's own offset wins, even 0, then the one for its size. A station without a size
    // counts as "klein" with 54 m, an unlisted size gets 36 m.
    const beiM = (vonM + bisM) / 2 + (ort.versorgung?.versatz_m ?? KRAN_VERSATZ_M[ort.art ?? "klein"] ?? 36);
    punkte.push({
      schluessel,
      name: ort.name ?? schluessel,
      kohle,
      beiM,
      vonM: beiM - KRAN_HALBE_LAENGE_M,
      bisM: beiM + KRAN_HALBE_LAENGE_M,
    });
  }
  return punkte;
}

/** Nur ein Wechsel dieser Datensätze verlangt einen neuen Aufbau. */
const GRUNDLAGEN = [
  "abschnittsDaten",
  "bahnhofsDaten",
  "verlaufDaten",
  "bauwerke3dDaten",
  "zusatzHindernisse",
  "bruecken1903",
  "elektrisch1903",
  "wahrzeichenDatei",
] as const satisfies readonly (keyof Spieldaten)[];

/**
 * The data objects of the last build, in the order of `GRUNDLAGEN`.
 */
let grundlagen: readonly unknown[] = [];

function baueNetz(): void {
  const heute = GRUNDLAGEN.map((name) => spieldaten[name]);
  // Compares references, not contents. A data set that is swapped out triggers a new build; one
  // modified in place goes unnoticed.
  if (heute.every((datei, i) => datei === grundlagen[i])) return;
  grundlagen = heute;
  // Importers see the new list through the live export, while segments they have kept still belong
  // to the previous build.
  gebaute = setzeNetzZusammen(spieldaten.abschnittsDaten);
  abschnitte = gebaute;
}

// Builds once on import for data that is already there; after that each reported data change runs
// the check again.
baueNetz();
beiDatenwechsel(baueNetz);

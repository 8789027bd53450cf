// Kürzeste Wege durch das Netz, so wie es die Weltschlüssel gerade öffnen und sperren. Was `suche…` heißt, rechnet in
// Schritten; daneben steht dieselbe Frage für alle, die ihre Antwort sofort brauchen.

import type { Abschnitt, Netzbahnhof } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { rechneDurch } from "../grund/scheiben.ts";
import { spaeterWert } from "../grund/spaeteWerte.ts";
import { sucheKuerzesteWege, type Vorgaenger } from "./kuerzesteWege.ts";
import { abschnitte } from "./netz.ts";
import { legeNetzgraph, type Netzgraph, type Wegschritt } from "./netzgraph.ts";
import { knoten as alleKnoten, istAbzweig, neuerSchluessel, paarSchluessel } from "./schluessel.ts";
import { offeneAbschnitte, variantenNamen } from "./streckenab.ts";
import { Suchspeicher } from "./suchspeicher.ts";
import { type Freischaltung, istGesperrt, NUR_ELEKTRISCH, SPERREN_BEACHTEN } from "./weltmarken.ts";
import { elektrischeAbschnitte, wegFreischaltungen, wegMarke } from "./weltschluessel.ts";
import { mussWenden } from "./wenden.ts";

/** Umweg, den ein Zug eher fährt als einmal zu wenden. */
export const WENDE_UMWEG_M = 3000;
const ABSCHNITTE_JE_SCHRITT = 500;

export interface Netzpfad {
  readonly ort: string;
  readonly weg: readonly Wegschritt[];
  /** Gleislänge in Metern, Wenden nicht angerechnet. */
  readonly laenge: number;
}

/** Kürzeste Wege von einem Bahnhof zu allen anderen. */
export interface Wegebaum {
  readonly laenge: ReadonlyMap<string, number>;
  /** Für einen einzelnen Bahnhof: ohne die Liste aller. */
  laengeNach(bahnhof: string): number | undefined;
  readonly vorher: Vorgaenger;
}

/** Zuschlag auf steile Stücke: bis `knick_promille` flach, dann steil ansteigend auf `faktor` bei `bei_promille`. */
interface Tarif {
  ab_promille: number;
  knick_promille?: number;
  knick_faktor?: number;
  bei_promille: number;
  faktor: number;
}

const graphen = new Kurzspeicher<Netzgraph>(6);
beiDatenwechsel(() => graphen.leere());

const pfade = new Suchspeicher<Wegebaum, Netzpfad | null>();

const gleislaenge = (abschnitt: Abschnitt) => abschnitt.laenge_m;

/** Was an einem Abschnitt steht, wird erst beim Lesen entpackt: alle auf einmal hielten das Bild an. */
function* waehleAbschnitte(
  liste: readonly Abschnitt[],
  gilt: (abschnitt: Abschnitt) => boolean,
): Generator<void, readonly Abschnitt[]> {
  const gewaehlt: Abschnitt[] = [];
  for (let i = 0; i < liste.length; i++) {
    if (i % ABSCHNITTE_JE_SCHRITT === 0) yield;
    if (gilt(liste[i])) gewaehlt.push(liste[i]);
  }
  return gewaehlt;
}

/** Das Netz als Suchgraph; geteilt und nur zu lesen. */
export const baueNetzgraph = (schluessel: readonly Freischaltung[]): Netzgraph =>
  rechneDurch(holeNetzgraph(schluessel));

export function* holeNetzgraph(schluessel: readonly Freischaltung[]): Generator<void, Netzgraph> {
  const marke = wegMarke(schluessel);
  const bekannt = graphen.hole(marke);
  if (bekannt) return bekannt;
  const entscheidend = wegFreischaltungen(schluessel);
  let liste = offeneAbschnitte(entscheidend);
  yield;
  if (entscheidend.includes(SPERREN_BEACHTEN)) {
    liste = yield* waehleAbschnitte(liste, (abschnitt) => !istGesperrt(abschnitt, entscheidend));
  }
  if (entscheidend.includes(NUR_ELEKTRISCH)) {
    const elektrisch = elektrischeAbschnitte(entscheidend);
    liste = yield* waehleAbschnitte(liste, ({ von, nach }) => elektrisch.has(paarSchluessel(von, nach)));
  }
  return graphen.merke(marke, yield* legeNetzgraph(liste));
}

/** Schritte vom Start zum Ort, aus dem Rückweg einer Suche. */
export function pfadAus(vorher: Vorgaenger, von: string, nach: string): Wegschritt[] {
  return vorher.wegNach(von, nach);
}

const istBahnhofsziel = (ort: string) => Object.hasOwn(alleKnoten, ort) && !istAbzweig(ort);

/** Kürzester Weg zwischen zwei Bahnhöfen, oder null. Das Ergebnis ist geteilt und nur zu lesen. */
export function findePfad(von: string, nach: string, schluessel: readonly Freischaltung[] = []): Netzpfad | null {
  return rechneDurch(suchePfad(von, nach, schluessel));
}

export function* suchePfad(
  von: string,
  nach: string,
  schluessel: readonly Freischaltung[] = [],
): Generator<void, Netzpfad | null> {
  const start = neuerSchluessel(von);
  const ziel = neuerSchluessel(nach);
  if (!istBahnhofsziel(ziel)) return null;
  return yield* pfade.frage(
    start + "#" + wegMarke(schluessel),
    ziel,
    (baum) => {
      const laenge = baum.laengeNach(ziel);
      return laenge === undefined ? null : { ort: ziel, weg: pfadAus(baum.vorher, start, ziel), laenge };
    },
    function* () {
      const graph = yield* holeNetzgraph(schluessel);
      const ergebnis = yield* sucheKuerzesteWege(start, graph, gleislaenge, WENDE_UMWEG_M, ziel);
      const laenge = ergebnis.laenge(ziel);
      return laenge === undefined ? null : { ort: ziel, weg: pfadAus(ergebnis.vorher, start, ziel), laenge };
    },
    () => sucheAlleWege(start, schluessel),
  );
}

/** Der Weg über alle genannten Orte der Reihe nach; null, sobald ein Stück fehlt. */
export function findePfadUeber(
  von: string,
  nach: string,
  ueber: readonly string[] = [],
  schluessel: readonly Freischaltung[] = [],
): Netzpfad | null {
  return rechneDurch(suchePfadUeber(von, nach, ueber, schluessel));
}

export function* suchePfadUeber(
  von: string,
  nach: string,
  ueber: readonly string[] = [],
  schluessel: readonly Freischaltung[] = [],
): Generator<void, Netzpfad | null> {
  let ort = neuerSchluessel(von);
  const weg: Wegschritt[] = [];
  let laenge = 0;
  for (const punkt of [...ueber, nach].map(neuerSchluessel)) {
    if (punkt === ort) continue;
    const pfad = pfadAufNeubau(punkt, ort) ?? (yield* suchePfad(ort, punkt, schluessel));
    if (!pfad) return null;
    for (const schritt of pfad.weg) weg.push(schritt);
    laenge += pfad.laenge;
    ort = pfad.ort;
  }
  return { ort: nach, weg, laenge };
}

/**
 * Statt eines Ortes kann eine Fahrt einen Neubau nennen, der an ihrem letzten Ort beginnt: Sie führt über ihn, auch wenn es
 * inzwischen kürzer ginge oder er nicht mehr offen ist. Woanders ändert er nichts.
 */
export function pfadAufNeubau(name: string, ab: string): Netzpfad | null {
  if (!variantenNamen().has(name)) return null;
  const kante = abschnitte.find(({ variante, von, nach }) => variante === name && (von === ab || nach === ab));
  if (!kante) return { ort: ab, weg: [], laenge: 0 };
  const rueckwaerts = kante.nach === ab;
  return { ort: rueckwaerts ? kante.von : kante.nach, weg: [{ kante, rueckwaerts }], laenge: kante.laenge_m };
}

/** Länge eines Abschnitts für den Frachttarif: steile Stücke zählen mehr. */
function tarifLaenge(abschnitt: Abschnitt, tarif: Tarif): number {
  const { ab_promille: ab, knick_promille: knick = ab, knick_faktor: knickFaktor = 1, bei_promille, faktor } = tarif;
  let laenge = abschnitt.laenge_m;
  for (const { von_m, bis_m, promille } of abschnitt.steigungen ?? []) {
    const p = Math.abs(promille);
    if (p <= ab) continue;
    const f =
      p <= knick
        ? 1 + ((knickFaktor - 1) * (p - ab)) / (knick - ab)
        : knickFaktor + ((faktor - knickFaktor) * (p - knick)) / (bei_promille - knick);
    laenge += (bis_m - von_m) * (f - 1);
  }
  return laenge;
}

interface Wegwunsch {
  tarif?: Tarif;
}

/** Kürzeste Wege zu allen erreichbaren Bahnhöfen. Das Ergebnis ist geteilt und nur zu lesen. */
export function alleWege(von: string, schluessel: readonly Freischaltung[] = [], wunsch: Wegwunsch = {}): Wegebaum {
  return rechneDurch(sucheAlleWege(von, schluessel, wunsch));
}

function* sucheAlleWege(
  von: string,
  schluessel: readonly Freischaltung[],
  { tarif }: Wegwunsch = {},
): Generator<void, Wegebaum> {
  const start = neuerSchluessel(von);
  const marke = start + "#" + wegMarke(schluessel) + (tarif ? "#" + JSON.stringify(tarif) : "");
  const bekannt = pfade.baum(marke);
  if (bekannt) return bekannt;
  const kosten = tarif ? (abschnitt: Abschnitt) => tarifLaenge(abschnitt, tarif) : gleislaenge;
  const graph = yield* holeNetzgraph(schluessel);
  const ergebnis = yield* sucheKuerzesteWege(start, graph, kosten, WENDE_UMWEG_M);
  const laengen = spaeterWert(() => ergebnis.bahnhofslaengen());
  return pfade.merkeBaum(marke, {
    get laenge() {
      return laengen();
    },
    laengeNach: (bahnhof) => ergebnis.laenge(bahnhof),
    vorher: ergebnis.vorher,
  });
}

interface Umkreis {
  halte: [schluessel: string, meter: number][];
  /** Alle Orte im Umkreis, Abzweige eingeschlossen. */
  menge: Set<string>;
}

/** Die nächsten Bahnhöfe nach Gleislänge, ohne Rücksicht auf Weltschlüssel; der erste ist der Ort selbst. */
export function umkreis(
  von: string,
  knoten: Readonly<Record<string, Netzbahnhof>>,
  abschnitte: readonly Abschnitt[],
  anzahl: number,
): Umkreis {
  const nachbarn = nachbarnVon(abschnitte);
  const offen = new Map([[von, 0]]);
  const halte: Umkreis["halte"] = [];
  const menge = new Set<string>();
  while (halte.length < anzahl) {
    let ort: string | undefined;
    let weit = Number.POSITIVE_INFINITY;
    for (const [kandidat, meter] of offen) {
      if (meter < weit || (meter === weit && (ort === undefined || kandidat < ort))) {
        ort = kandidat;
        weit = meter;
      }
    }
    if (ort === undefined) break;
    offen.delete(ort);
    menge.add(ort);
    if (Object.hasOwn(knoten, ort) && knoten[ort].art !== "abzweig") halte.push([ort, weit]);
    for (const { ziel, meter } of nachbarn.get(ort) ?? []) {
      if (!menge.has(ziel) && weit + meter < (offen.get(ziel) ?? Number.POSITIVE_INFINITY)) {
        offen.set(ziel, weit + meter);
      }
    }
  }
  return { halte, menge };
}

type Nachbarkarte = ReadonlyMap<string, readonly { ziel: string; meter: number }[]>;
const nachbarkarten = new WeakMap<readonly Abschnitt[], Nachbarkarte>();

function nachbarnVon(abschnitte: readonly Abschnitt[]): Nachbarkarte {
  const bekannt = nachbarkarten.get(abschnitte);
  if (bekannt) return bekannt;
  const karte = new Map<string, { ziel: string; meter: number }[]>();
  const merke = (ort: string, ziel: string, meter: number) => {
    const liste = karte.get(ort);
    if (liste) liste.push({ ziel, meter });
    else karte.set(ort, [{ ziel, meter }]);
  };
  for (const { von, nach, laenge_m, variante, freigeschaltet } of abschnitte) {
    if (variante && !freigeschaltet) continue;
    merke(von, nach, laenge_m);
    merke(nach, von, laenge_m);
  }
  nachbarkarten.set(abschnitte, karte);
  return karte;
}

interface Wende {
  /** Der Schritt, nach dem gewendet wird. */
  index: number;
  bahnhof: string;
}

/** Alle Wenden eines Weges. */
export function wendenAuf(weg: readonly Wegschritt[]): Wende[] {
  const wenden: Wende[] = [];
  for (let i = 0; i + 1 < weg.length; i++) {
    const { kante, rueckwaerts } = weg[i];
    const folgende = weg[i + 1];
    const von = rueckwaerts ? kante.nach : kante.von;
    const bahnhof = rueckwaerts ? kante.von : kante.nach;
    const nach = folgende.rueckwaerts ? folgende.kante.von : folgende.kante.nach;
    if (mussWenden(bahnhof, von, nach)) wenden.push({ index: i, bahnhof });
  }
  return wenden;
}

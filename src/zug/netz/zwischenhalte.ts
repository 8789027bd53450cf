// Wege für einen bestimmten Zug. Eine Fahrt folgt immer dem kürzesten Weg über ihre Zwischenhalte; jede andere Wahl
// wird darum durch Zwischenhalte ausgedrückt, bis der kürzeste Weg der gewünschte ist. Was `suche…` heißt, rechnet in
// Schritten: Ein Weg quer durch das Netz hält ein Telefon sonst auf.

import type { Abschnitt } from "../daten/netzdaten.ts";
import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { rechneDurch } from "../grund/scheiben.ts";
import { type Abschnittskosten, type Suchergebnis, sucheKuerzesteWege } from "./kuerzesteWege.ts";
import { achslastTempoKmh, klasseVon, STRECKENKLASSEN } from "./linienklassen.ts";
import type { Wegschritt } from "./netzgraph.ts";
import { holeNetzgraph, type Netzpfad, pfadAus, suchePfad, suchePfadUeber, WENDE_UMWEG_M, wendenAuf } from "./pfade.ts";
import { istBahnhof, neuerSchluessel, paarSchluessel } from "./schluessel.ts";
import { Suchspeicher } from "./suchspeicher.ts";
import { ELEKTRIFIZIERUNG, type Freischaltung, istGesperrt, NUR_ELEKTRISCH, SPERREN_BEACHTEN } from "./weltmarken.ts";
import { elektrischeAbschnitte, wegMarke } from "./weltschluessel.ts";

interface Zugangabe {
  vmaxKmh: number;
  /** Achslaststufe der Lok; fehlt sie, gilt 0. */
  stufe?: number;
}

interface Zugpfad extends Netzpfad {
  /** Fahrzeit ohne Halte und Beschleunigung; fehlt ohne Angaben zum Zug. */
  readonly sekunden?: number;
  /** Nicht der kürzeste Weg, sondern der über bessere Linien oder der schnellere. */
  readonly schneller: boolean;
}

const BOGENTEMPO = 3.8;
const WENDEZEIT_S = 180;
/** So viel der Zeit muss ein Umweg höchstens brauchen, damit er lohnt. */
const LOHNENDER_ANTEIL = 0.9;
const ZWANGSRUNDEN = 30;
const UMWEGRUNDEN = 12;
const GLEICH = 0.000001;

let stufen = new WeakMap<Abschnitt, number>();
/** Je Zug, was ihn jeder Abschnitt kostet; eine Lok fragt hundertmal danach. */
const zeitkosten = new Kurzspeicher<Abschnittskosten>(3);
beiDatenwechsel(() => {
  stufen = new WeakMap();
  zeitkosten.leere();
});

function linienstufe(abschnitt: Abschnitt): number {
  let stufe = stufen.get(abschnitt);
  if (stufe === undefined) {
    stufe = STRECKENKLASSEN[klasseVon(abschnitt)].stufe;
    stufen.set(abschnitt, stufe);
  }
  return stufe;
}

/** Neben- und Lokalbahnen zählen doppelt, damit Züge auf der Hauptbahn bleiben. */
const klassenGewicht = (abschnitt: Abschnitt) => (linienstufe(abschnitt) === STRECKENKLASSEN.haupt.stufe ? 1 : 2);

/** Sekunden für einen Abschnitt; zählt Höchsttempo, Achslast und Bögen. */
export function fahrzeitAuf(abschnitt: Abschnitt, { vmaxKmh, stufe = 0 }: Zugangabe): number {
  const zuSchwer = Math.max(0, stufe - linienstufe(abschnitt));
  const v = Math.max(1, Math.min(vmaxKmh, achslastTempoKmh(zuSchwer))) / 3.6;
  let sekunden = abschnitt.laenge_m / v;
  for (const { von_m, bis_m, radius_m } of abschnitt.kurven ?? []) {
    if (!(radius_m > 0 && bis_m > von_m)) continue;
    const bogen = Math.min(v, (BOGENTEMPO * Math.sqrt(radius_m)) / 3.6);
    sekunden += (bis_m - von_m) * (1 / bogen - 1 / v);
  }
  return sekunden;
}

/** Summe über alle Abschnitte samt Zuschlag für jede Wende. */
function messe(weg: readonly Wegschritt[], kosten: Abschnittskosten, jeWende: number): number {
  return weg.reduce((summe, { kante }) => summe + kosten(kante), 0) + wendenAuf(weg).length * jeWende;
}

/** Rechnet die Kosten jedes Abschnitts nur einmal. */
function einmalJeAbschnitt(kosten: Abschnittskosten): Abschnittskosten {
  const bekannt = new Map<Abschnitt, number>();
  return (abschnitt) => {
    let wert = bekannt.get(abschnitt);
    if (wert === undefined) bekannt.set(abschnitt, (wert = kosten(abschnitt)));
    return wert;
  };
}

function holeZeitkosten(zug: Zugangabe): Abschnittskosten {
  const marke = zug.vmaxKmh + "/" + (zug.stufe ?? 0);
  const bekannt = zeitkosten.hole(marke);
  if (bekannt) return bekannt;
  return zeitkosten.merke(
    marke,
    einmalJeAbschnitt((abschnitt) => fahrzeitAuf(abschnitt, zug) * klassenGewicht(abschnitt)),
  );
}

interface Zielantwort {
  kosten: number;
  weg: readonly Wegschritt[];
}

type Zielspeicher = Suchspeicher<Suchergebnis, Zielantwort | null>;
const klassenwege: Zielspeicher = new Suchspeicher();
const zeitwege: Zielspeicher = new Suchspeicher();

function* frage(
  speicher: Zielspeicher,
  marke: string,
  von: string,
  nach: string,
  suche: (ziel?: string) => Generator<void, Suchergebnis>,
): Generator<void, Zielantwort | null> {
  const antwort = (ergebnis: Suchergebnis): Zielantwort | null => {
    const kosten = ergebnis.kosten(nach);
    return kosten === undefined ? null : { kosten, weg: pfadAus(ergebnis.vorher, von, nach) };
  };
  const sucheZiel = function* () {
    return antwort(yield* suche(nach));
  };
  return yield* speicher.frage(marke, nach, antwort, sucheZiel, suche);
}

/** Der Weg, den dieser Zug nehmen soll: kurz, auf guten Linien, und ein Umweg nur, wenn er deutlich Zeit spart. */
export function findeZugPfad(
  von: string,
  nach: string,
  schluessel: readonly Freischaltung[] = [],
  zug?: Zugangabe,
): Zugpfad | null {
  return rechneDurch(sucheZugPfad(von, nach, schluessel, zug));
}

function* sucheZugPfad(
  von: string,
  nach: string,
  schluessel: readonly Freischaltung[],
  zug?: Zugangabe,
): Generator<void, Zugpfad | null> {
  const kurz = yield* suchePfad(von, nach, schluessel);
  if (!kurz) return null;
  if (!zug || !(zug.vmaxKmh > 0)) return { ...kurz, schneller: false };
  const start = neuerSchluessel(von);
  const ziel = neuerSchluessel(nach);
  const netz = wegMarke(schluessel);
  const gewichtet = (abschnitt: Abschnitt) => abschnitt.laenge_m * klassenGewicht(abschnitt);
  const zeit = (abschnitt: Abschnitt) => fahrzeitAuf(abschnitt, zug);

  let weg = kurz.weg;
  const klassenweg = yield* frage(klassenwege, start + "#" + netz, start, ziel, function* (bis) {
    return yield* sucheKuerzesteWege(start, yield* holeNetzgraph(schluessel), gewichtet, WENDE_UMWEG_M, bis);
  });
  if (klassenweg && klassenweg.kosten < messe(kurz.weg, gewichtet, WENDE_UMWEG_M) - GLEICH) weg = klassenweg.weg;

  const zugmarke = Math.round(zug.vmaxKmh) + "/" + (zug.stufe ?? 0);
  const zeitweg = yield* frage(zeitwege, start + "#" + zugmarke + "#" + netz, start, ziel, function* (bis) {
    const graph = yield* holeNetzgraph(schluessel);
    const massstab = 3.6 / Math.max(1, zug.vmaxKmh);
    return yield* sucheKuerzesteWege(start, graph, holeZeitkosten(zug), WENDEZEIT_S, bis, massstab);
  });
  let sekunden = messe(weg, zeit, WENDEZEIT_S);
  if (zeitweg) {
    const schnellste = messe(zeitweg.weg, zeit, WENDEZEIT_S);
    if (schnellste <= LOHNENDER_ANTEIL * sekunden) {
      weg = zeitweg.weg;
      sekunden = schnellste;
    }
  }
  if (weg === kurz.weg) return { ...kurz, sekunden, schneller: false };
  const laenge = weg.reduce((summe, { kante }) => summe + kante.laenge_m, 0);
  return { ort: ziel, weg, laenge, sekunden, schneller: true };
}

/** Der Start und dann der Ort am Ende jedes Schritts; davor der Neubau, über den er führt, wenn die Fahrt ihn nennt. */
function orteAuf(von: string, weg: readonly Wegschritt[], genannte: readonly string[] = []): string[] {
  const orte = weg.flatMap(({ kante: { variante, von: anfang, nach }, rueckwaerts }) => {
    const ende = rueckwaerts ? anfang : nach;
    return variante && genannte.includes(variante) ? [variante, ende] : [ende];
  });
  return [neuerSchluessel(von), ...orte];
}

/** Zwischenhalte, mit denen der kürzeste Weg genau dem gegebenen folgt; null, wenn es keine gibt. */
export function zwangsPunkte(
  von: string,
  nach: string,
  weg: readonly Wegschritt[],
  schluessel: readonly Freischaltung[] = [],
): string[] | null {
  return rechneDurch(sucheZwangsPunkte(von, nach, weg, schluessel));
}

function* sucheZwangsPunkte(
  von: string,
  nach: string,
  weg: readonly Wegschritt[],
  schluessel: readonly Freischaltung[],
): Generator<void, string[] | null> {
  const orte = orteAuf(von, weg);
  let ueber: string[] = [];
  for (let runde = 0; runde < ZWANGSRUNDEN; runde++) {
    const schritte = (yield* suchePfadUeber(von, nach, ueber, schluessel))?.weg ?? [];
    let gemeinsam = 0;
    while (gemeinsam < weg.length && schritte[gemeinsam]?.kante === weg[gemeinsam].kante) gemeinsam++;
    if (gemeinsam === weg.length && schritte.length === weg.length) return ueber;
    const neu = orte.slice(gemeinsam + 1, -1).find((ort) => istBahnhof(ort) && !ueber.includes(ort));
    if (neu === undefined) return null;
    ueber = orte.filter((ort) => ort === neu || ueber.includes(ort));
  }
  return null;
}

/** Zwischenhalte samt denen, die das letzte Stück der Fahrt auf den schnelleren Weg bringen. */
export function schnellePunkte(
  von: string,
  nach: string,
  ueber: readonly string[] = [],
  schluessel: readonly Freischaltung[] = [],
  zug?: Zugangabe,
): readonly string[] {
  return rechneDurch(sucheSchnellePunkte(von, nach, ueber, schluessel, zug));
}

export function* sucheSchnellePunkte(
  von: string,
  nach: string,
  ueber: readonly string[],
  schluessel: readonly Freischaltung[],
  zug?: Zugangabe,
): Generator<void, readonly string[]> {
  if (!zug) return ueber;
  const letzter = neuerSchluessel(ueber.at(-1) ?? von);
  const ziel = neuerSchluessel(nach);
  if (letzter === ziel) return ueber;
  // Wo Draht gebaut wird, fährt der Zug zu den Masten, auch wenn ein anderer Weg schneller wäre.
  if (schluessel.includes(ELEKTRIFIZIERUNG + paarSchluessel(letzter, ziel))) return ueber;
  const schnell = yield* sucheZugPfad(letzter, ziel, [...schluessel, SPERREN_BEACHTEN], zug);
  if (!schnell?.schneller) return ueber;
  if (ueber.length > 0) {
    const bisher = (yield* suchePfadUeber(von, letzter, ueber.slice(0, -1), schluessel))?.weg.at(-1);
    // Sonst führe der Zug am letzten Zwischenhalt auf demselben Gleis zurück.
    if (bisher && bisher.kante === schnell.weg[0]?.kante) return ueber;
  }
  const zwang = yield* sucheZwangsPunkte(letzter, ziel, schnell.weg, schluessel);
  return zwang ? [...ueber, ...zwang] : ueber;
}

/**
 * Zwischenhalte, mit denen die Fahrt unter Fahrleitung bleibt; null, wenn das nicht geht. Bleibt alles, wie es ist,
 * kommt dieselbe Liste zurück.
 */
export function elektroPunkte(
  von: string,
  nach: string,
  ueber: readonly string[] = [],
  schluessel: readonly Freischaltung[] = [],
): readonly string[] | null {
  return rechneDurch(sucheElektroPunkte(von, nach, ueber, schluessel));
}

export function* sucheElektroPunkte(
  von: string,
  nach: string,
  ueber: readonly string[],
  schluessel: readonly Freischaltung[],
): Generator<void, readonly string[] | null> {
  const punkte = [von, ...ueber, nach].map(neuerSchluessel);
  const elektrisch = elektrischeAbschnitte(schluessel);
  const offen = [...schluessel, SPERREN_BEACHTEN];
  const ergebnis: string[] = [];
  let geaendert = false;
  for (let i = 1; i < punkte.length; i++) {
    const [p, q] = [punkte[i - 1], punkte[i]];
    const weg = p === q ? [] : ((yield* suchePfad(p, q, offen))?.weg ?? []);
    if (weg.some(({ kante }) => !elektrisch.has(paarSchluessel(kante.von, kante.nach)))) {
      const unterDraht = yield* suchePfad(p, q, [...offen, NUR_ELEKTRISCH]);
      const zwang = unterDraht && (yield* sucheZwangsPunkte(p, q, unterDraht.weg, schluessel));
      if (!zwang) return null;
      // Ohne Zwangspunkte führt schon der kürzeste Weg unter dem Draht entlang.
      geaendert ||= zwang.length > 0;
      ergebnis.push(...zwang);
    }
    if (i < punkte.length - 1) ergebnis.push(ueber[i - 1]);
  }
  return geaendert ? ergebnis : ueber;
}

/** Freier Bahnhof möglichst in der Mitte zwischen zwei Stellen der Ortsliste. */
function mittlererBahnhof(orte: readonly string[], vorn: number, hinten: number, ueber: readonly string[]) {
  const mitte = Math.floor((vorn + hinten) / 2);
  for (let abstand = 0; abstand <= (hinten - vorn) / 2; abstand++) {
    for (const stelle of [mitte - abstand, mitte + abstand]) {
      const ort = orte[stelle];
      if (stelle > vorn && stelle < hinten && istBahnhof(ort) && !ueber.includes(ort)) return ort;
    }
  }
  return undefined;
}

/** Zwischenhalte, mit denen die Fahrt Sperren umgeht; ohne Sperre oder ohne Umweg kommt dieselbe Liste zurück. */
export function umwegPunkte(
  von: string,
  nach: string,
  ueber: readonly string[] = [],
  schluessel: readonly Freischaltung[] = [],
): readonly string[] {
  return rechneDurch(sucheUmwegPunkte(von, nach, ueber, schluessel));
}

export function* sucheUmwegPunkte(
  von: string,
  nach: string,
  ueber: readonly string[],
  schluessel: readonly Freischaltung[],
): Generator<void, readonly string[]> {
  const offen = yield* suchePfadUeber(von, nach, ueber, [...schluessel, SPERREN_BEACHTEN]);
  if (!offen) return ueber;
  const punkte = [von, ...ueber, nach].map(neuerSchluessel);
  if (new Set(punkte).size < punkte.length) return yield* umwegJeStueck(punkte, ueber, schluessel);
  const orte = orteAuf(von, offen.weg, ueber);
  let halte = punkte.slice(1, -1);
  for (let runde = 0; runde < UMWEGRUNDEN; runde++) {
    const weg = (yield* suchePfadUeber(von, nach, halte, schluessel))?.weg;
    if (weg && !weg.some(({ kante }) => istGesperrt(kante, schluessel))) return runde === 0 ? ueber : halte;
    const anker = [0, ...halte.map((ort) => orte.indexOf(ort)).filter((stelle) => stelle > 0), orte.length - 1];
    anker.sort((a, b) => a - b);
    let luecke = 1;
    for (let i = 2; i < anker.length; i++) {
      if (anker[i] - anker[i - 1] > anker[luecke] - anker[luecke - 1]) luecke = i;
    }
    const neu = mittlererBahnhof(orte, anker[luecke - 1], anker[luecke], halte);
    if (neu === undefined) return ueber;
    const bisher = halte;
    halte = orte.filter((ort) => ort === neu || bisher.includes(ort));
  }
  return ueber;
}

/** Kommt ein Ort mehrmals vor, sucht jedes Stück der Fahrt seinen eigenen Umweg. */
function* umwegJeStueck(
  punkte: readonly string[],
  ueber: readonly string[],
  schluessel: readonly Freischaltung[],
): Generator<void, readonly string[]> {
  const ergebnis: string[] = [];
  let gefunden = false;
  for (let i = 1; i < punkte.length; i++) {
    const [p, q] = [punkte[i - 1], punkte[i]];
    const umweg = p === q ? [] : yield* sucheUmwegPunkte(p, q, [], schluessel);
    gefunden ||= umweg.length > 0;
    ergebnis.push(...umweg);
    if (i < punkte.length - 1) ergebnis.push(q);
  }
  return gefunden ? ergebnis : ueber;
}

// Wohin die Leute fahren: Nachbarorte und Städte der Gegend, fern über ein Netz der größeren Städte, und zum Vergnügen.

import type { DichteReisende } from "../../../src/zug/daten/wirtschaftskodierung.ts";
import { NAHVERKEHR_KM } from "../../../src/zug/daten/wirtschaftskodierung.ts";
import { packeZeilen } from "../../../src/zug/grund/zahlenzeilen.ts";
import type { Faktenort } from "../fakten.ts";
import type { Wegenetz } from "./wegenetz.ts";

/** Fahrten eines Einwohners am Tag im Nahverkehr und in die Ferne. */
const NAHFAHRTEN = 0.03;
const FERNFAHRTEN = 0.002;
/** Ein voller Bestand ist das Vierfache der Rate. */
const BESTAND_JE_RATE = 4;
/** So viele Ziele hat ein Ort bis zu dieser Entfernung: erst die Nachbarn, dann die Städte der Gegend. */
const ZIELE_JE_RING: readonly (readonly [bisKm: number, ziele: number])[] = [
  [9, 3],
  [22, 3],
  [40, 2],
  [NAHVERKEHR_KM, 2],
];
/**
 * From this size on, a place gets the targets per line in addition to those per ring.
 */
const STADT_AB_EINWOHNER = 4000;
/**
 * Counts rings from the inside, so the choice per line ends at 40 km.
 */
const RINGE_JE_LINIE = 3;
/** Vor einer großen Stadt zählt als eigene Linie, was sich bis hierher gabelt. */
const GABEL_KM = 9;
/**
 * Also the size from which lines are told apart by GABEL_KM instead of by their first station.
 */
const FERNKNOTEN_AB_EINWOHNER = 20000;
/**
 * Also the smallest town that sends people on excursions. It lies above the limit for nodes, so
 * any station of this size is a node too.
 */
const ENDZIEL_AB_EINWOHNER = 25000;
/** Ein Anschluss über einen anderen Knoten zählt nicht eigens, wenn er kaum weiter ist. */
const UMWEG = 1.08;
/**
 * Fixed allowance on top of the factor, so that short distances have some slack as well.
 */
const UMWEG_KM = 2;

/** Hier steigt man um, so klein der Ort auch ist. */
const UMSTEIGEORTE = new Set(
  (
    "Olten;Arth-Goldau;Göschenen;Bellinzona;Chiasso;Romanshorn;Sargans;Brig;Biel;Offenburg;Appenweier;Singen;Lindau;" +
    "Bebra;Kreiensen;Lehrte;Löhne (Westf.);Altenbeken;Bingerbrück;Neustadt (Haardt);Crailsheim;Treuchtlingen;Rosenheim;" +
    "Plattling;Gemünden (Main);Lichtenfels;Probstzella;Saalfeld;Großkorbetha;Falkenberg (Elster);Röderau;Wittenberge;" +
    "Büchen;Kleinen;Pasewalk;Belgard;Kreuz;Dirschau;Korschen;Stallupönen;Kandrzin;Kohlfurt;Scherfede;Betzdorf (Sieg);" +
    "Neudietendorf;Ritschenhausen;Hagenow Land;Rheine;Salzbergen;Uelzen;Wunstorf;Stendal;Güsten;Novara"
  ).split(";"),
);

/** Name, Bahnhof, Dauer, Besucher am Tag, Einzugsgebiet in km. */
const AUSFLUEGE: readonly (readonly [string, string, "tag" | "nacht" | "wochen", number, number])[] = [
  ["Rigi", "Rigi-Kulm", "nacht", 160, 220],
  ["Pilatus", "Pilatus Kulm", "tag", 80, 140],
  ["Uetliberg Aussicht", "Uetliberg", "tag", 120, 60],
  ["Rheinfall", "Neuhausen", "tag", 180, 160],
  ["Berner Oberland", "Interlaken Ost", "wochen", 200, 500],
  ["Jungfrau", "Kleine Scheidegg", "nacht", 70, 200],
  ["Matterhorn", "Zermatt", "wochen", 50, 450],
  ["Brienzer Rothorn Gipfel", "Brienzer Rothorn", "tag", 30, 100],
  ["Luganersee", "Lugano", "wochen", 90, 350],
  ["Comer See", "Como", "tag", 160, 90],
  ["Einsiedler Wallfahrt", "Einsiedeln", "nacht", 150, 220],
  ["Heidelberger Schloss", "Heidelberg", "tag", 220, 130],
  ["Kur in Baden-Baden", "Baden-Oos", "wochen", 110, 400],
  ["Titisee Sommerfrische", "Titisee", "wochen", 50, 200],
  ["Niederwalddenkmal", "Rüdesheim (Rhein)", "tag", 260, 160],
  ["Loreley", "St. Goar", "tag", 120, 120],
  ["Cölner Dom", "Cöln", "tag", 260, 130],
  ["Kur in Wiesbaden", "Wiesbaden", "wochen", 160, 400],
  ["Kur in Ems", "Ems", "wochen", 70, 350],
  ["Kur in Nauheim", "Bad Nauheim", "wochen", 80, 350],
  ["Wartburg", "Eisenach", "tag", 150, 150],
  ["Brocken und Harz", "Wernigerode", "nacht", 130, 220],
  ["Sächsische Schweiz", "Schandau", "tag", 260, 110],
  ["Spreewald", "Lübbenau", "tag", 160, 110],
  ["Wannsee", "Potsdam", "tag", 420, 50],
  ["Hermannsdenkmal", "Detmold", "tag", 90, 130],
  ["Ostsee bei Warnemünde", "Warnemünde", "wochen", 110, 280],
  ["Ostsee bei Swinemünde", "Swinemünde", "wochen", 160, 260],
  ["Ostsee bei Kolberg", "Kolberg", "wochen", 90, 350],
  ["Ostsee bei Zoppot", "Zoppot", "wochen", 90, 250],
  ["Ostsee bei Cranz", "Cranz", "tag", 110, 90],
  ["Königssee", "Reichenhall", "wochen", 80, 300],
  ["Starnberger See", "Starnberg", "tag", 260, 60],
  ["Chiemsee", "Prien a. Chiemsee", "tag", 110, 110],
  ["Allgäuer Alpen", "Sonthofen", "wochen", 50, 250],
  ["Riesengebirge", "Hirschberg", "nacht", 140, 230],
  ["Bodensee", "Lindau", "nacht", 90, 220],
  ["Bayreuther Festspiele", "Bayreuth", "nacht", 50, 300],
];

/**
 * Distances go into the file as whole tenths of a km, rates as whole hundredths: 12.34 km becomes
 * 123, a rate of 1.5 becomes 150.
 */
const zehntel = (wert: number) => Math.round(wert * 10);
const hundertstel = (wert: number) => Math.round(wert * 100);

/** `nummern`: Ort im Netz -> Nummer des Bahnhofs in der Datei, -1 bei Abzweigen. */
export function rechneReisende(
  orte: readonly Faktenort[],
  einwohner: readonly number[],
  nummern: readonly number[],
  netz: Wegenetz,
): DichteReisende {
  const bahnhoefe = [...orte.keys()].filter((i) => nummern[i]! >= 0);
  // The position in this list is the node number used in `kanten` and `anschluss`;
  // `ergebnis.knoten` leads from it back to the station number.
  const knoten = bahnhoefe.filter(
    (i) => einwohner[i]! >= FERNKNOTEN_AB_EINWOHNER || orte[i]!.art === "gross" || UMSTEIGEORTE.has(orte[i]!.key),
  );
  const knotennummer = new Map(knoten.map((ort, k) => [ort, k]));
  // Filled by station number although the loop follows the order of `orte`. The numbers have no
  // gaps, so no holes remain when the rows are packed.
  const ziele: number[][] = [];
  const anschluss: number[][] = [];
  const ergebnis: Omit<DichteReisende, "ziele" | "anschluss"> = {
    knoten: knoten.map((i) => nummern[i]!),
    kanten: [],
    fern: [],
    endziel: knoten.map((i) => (einwohner[i]! >= ENDZIEL_AB_EINWOHNER ? 1 : 0)),
    leute: knoten.map((i) => Math.round(einwohner[i]! / 1000)),
    ausflug: [],
  };
  // One full distance table per node, worked out once, because the detour test below needs
  // distances between nodes for many stations.
  const zwischenKnoten = knoten.map((ort) => netz.entfernungen([[ort, 0]]));
  for (const i of bahnhoefe) {
    const n = nummern[i]!;
    ziele[n] = lokaleZiele(i, einwohner, nummern, netz);
    // With 20000 inhabitants: 20000 * 0.002 / 4 = 10, stored as 1000.
    ergebnis.fern[n] = hundertstel((einwohner[i]! * FERNFAHRTEN) / BESTAND_JE_RATE);
    const eigener = knotennummer.get(i);
    const anschluesse = naechsteKnoten(i, knotennummer, netz);
    if (eigener === undefined) {
      // The nodes come nearest first, so a new one is measured against nearer ones already kept;
      // the nearest itself meets an empty list and stays.
      const noetig: Knotenanschluss[] = [];
      for (const neu of anschluesse) {
        // A node at 50 km has the limit 50 * 1.08 + 2 = 56 km. If the way over a kept node is 20 +
        // 35 = 55 km, it is left out; at 20 + 40 = 60 km it is kept.
        const grenze = neu.km * UMWEG + UMWEG_KM;
        if (noetig.every((alt) => alt.km + zwischenKnoten[alt.knoten]![knoten[neu.knoten]!]! > grenze))
          noetig.push(neu);
      }
      anschluss[n] = noetig.flatMap((a) => [a.knoten, zehntel(a.km), zehntel(a.tarifKm)]);
      continue;
    }
    // A node is its own connection at distance 0; its ways to other nodes become edges instead.
    anschluss[n] = [eigener, 0, 0];
    for (const { knoten: anderer, km, tarifKm } of anschluesse) {
      // Written from the end with the smaller node number, so two nodes that find each other do
      // not give the edge twice.
      if (anderer > eigener) ergebnis.kanten.push([eigener, anderer, zehntel(km), zehntel(tarifKm)]);
    }
  }
  ergebnis.ausflug = AUSFLUEGE.map(([name, bahnhof, bleibt, besucher, umkreisKm]) => {
    // Compares the current key alone; former names, which ausTafel accepts, do not count here and
    // end in the error below.
    const ziel = orte.findIndex((ort) => ort.key === bahnhof);
    if (ziel < 0) throw new Error(`Ausflugsziel ohne Bahnhof: ${bahnhof}`);
    const raten = ausflugsraten(ziel, besucher, umkreisKm, einwohner, nummern, netz);
    return [name, nummern[ziel]!, bleibt, raten];
  });
  return { ziele: packeZeilen(ziele), anschluss: packeZeilen(anschluss), ...ergebnis };
}

/**
 * `knoten` is the node number, not the index in the network.
 */
interface Knotenanschluss {
  knoten: number;
  km: number;
  tarifKm: number;
}

/** Die Knoten, die man erreicht, ohne über einen anderen zu fahren; der nächste zuerst. */
function naechsteKnoten(ort: number, knotennummer: ReadonlyMap<number, number>, netz: Wegenetz): Knotenanschluss[] {
  const gefunden: Knotenanschluss[] = [];
  netz.laufe([[ort, 0]], (ziel, km, tarifKm) => {
    const knoten = knotennummer.get(ziel);
    // The start must not cover the way, otherwise a node would never get past itself to its
    // neighbours.
    if (knoten === undefined || ziel === ort) return undefined;
    gefunden.push({ knoten, km, tarifKm });
    return "verdeckt";
  });
  return gefunden;
}

/**
 * Linked through `davor` back towards the start, so the line a station lies on can be read from
 * the chain.
 */
interface Nahziel {
  ziel: number;
  km: number;
  zug: number;
  /** der Bahnhof davor auf dem Weg; keiner bei den Nachbarn */
  davor?: Nahziel;
}

/**
 * Equal pull is decided by the index, so the choice stays the same from run to run.
 */
const nachZug = (a: Nahziel, b: Nahziel) => b.zug - a.zug || a.ziel - b.ziel;
/**
 * The first ring whose limit is not exceeded: 9 km is ring 0, 9.1 km ring 1. Beyond the last limit
 * it would be -1, but nahziele stops there.
 */
const ringVon = ({ km }: Nahziel) => ZIELE_JE_RING.findIndex(([bisKm]) => km <= bisKm);

/** Alle Bahnhöfe im Nahverkehr, die nächsten zuerst. */
function nahziele(ort: number, einwohner: readonly number[], nummern: readonly number[], netz: Wegenetz): Nahziel[] {
  const ziele: Nahziel[] = [];
  // For each place reached, the last station on the way to it, itself included. Junctions pass on
  // the station before them, so `davor` skips them.
  const letzter = new Map<number, Nahziel | undefined>();
  netz.laufe([[ort, 0]], (ziel, km, _, her) => {
    if (km > NAHVERKEHR_KM) return "halt";
    const davor = letzter.get(her);
    const istBahnhof = ziel !== ort && nummern[ziel]! >= 0;
    // The 300 keeps the pull above zero even without inhabitants, so the sum in lokaleZiele can be
    // divided by. Below 4 km nearness gains nothing more. Example: 3700 inhabitants at 10 km give
    // 4000 ** 0.8 / 10 ** 1.2, about 48.
    if (istBahnhof) ziele.push({ ziel, km, davor, zug: (einwohner[ziel]! + 300) ** 0.8 / Math.max(km, 4) ** 1.2 });
    // Has to follow the push, because it takes the entry just added.
    letzter.set(ziel, istBahnhof ? ziele.at(-1) : davor);
    return undefined;
  });
  return ziele;
}

/** Für eine Linie steht ihr erster Bahnhof jenseits dieser Entfernung. */
const linieVon = (ziel: Nahziel, abKm: number): Nahziel =>
  ziel.davor && ziel.davor.km > abKm ? linieVon(ziel.davor, abKm) : ziel;

/** Aus einer Stadt will auf jeder Linie jemand fort: zu den nächsten zwei Halten und zum wichtigsten Ort jeder Entfernung. */
function zieleJeLinie(alle: readonly Nahziel[], gabelKm: number): Nahziel[] {
  // One slot per ring and line. The list is run through by falling pull, so the first to take a
  // slot is the strongest. Stations at 5, 12 and 20 km on one way: with a fork limit of 9 km the
  // one at 20 belongs to the line of the one at 12, with 0 to the line of the one at 5.
  const wichtigste = new Map<string, Nahziel>();
  for (const ziel of alle.toSorted(nachZug)) {
    const ring = ringVon(ziel);
    const platz = `${ring} ${linieVon(ziel, ring > 0 ? gabelKm : 0).ziel}`;
    if (ring < RINGE_JE_LINIE && !wichtigste.has(platz)) wichtigste.set(platz, ziel);
  }
  // Stations with at most one other before them are the first two stops of a line. Some may appear
  // twice here; the set in lokaleZiele removes them, as they are the same objects.
  return [...alle.filter(({ davor }) => !davor?.davor), ...wichtigste.values()];
}

function lokaleZiele(ort: number, einwohner: readonly number[], nummern: readonly number[], netz: Wegenetz): number[] {
  const alle = nahziele(ort, einwohner, nummern, netz);
  const gewaehlt = new Set([
    ...ZIELE_JE_RING.flatMap(([, zahl], ring) =>
      alle
        .filter((ziel) => ringVon(ziel) === ring)
        .sort(nachZug)
        .slice(0, zahl),
    ),
    ...(einwohner[ort]! >= STADT_AB_EINWOHNER
      ? zieleJeLinie(alle, einwohner[ort]! >= FERNKNOTEN_AB_EINWOHNER ? GABEL_KM : 0)
      : []),
  ]);
  // Filtering `alle` again brings the chosen ones back into order of distance.
  const ziele = alle.filter((ziel) => gewaehlt.has(ziel));
  const summe = ziele.reduce((bisher, { zug }) => bisher + zug, 0);
  const rate = (einwohner[ort]! * NAHFAHRTEN) / BESTAND_JE_RATE;
  // The rate is shared out by pull, so more targets do not mean more journeys. For 4000
  // inhabitants it is 4000 * 0.03 / 4 = 30; a target with 48 of a total pull of 240 gets 6, stored
  // as 600.
  return ziele.flatMap(({ ziel, km, zug }) => [nummern[ziel]!, zehntel(km), hundertstel((rate * zug) / summe)]);
}

function ausflugsraten(
  ziel: number,
  besucher: number,
  umkreisKm: number,
  einwohner: readonly number[],
  nummern: readonly number[],
  netz: Wegenetz,
): number[] {
  // The walk starts at the destination and collects the towns around it, so one run per excursion
  // is enough.
  const herkunft: [nummer: number, zug: number][] = [];
  netz.laufe([[ziel, 0]], (ort, km) => {
    if (km > umkreisKm) return "halt";
    // The limit also keeps out junctions, which are estimated at 0 inhabitants and have no station
    // number.
    if (ort !== ziel && einwohner[ort]! >= ENDZIEL_AB_EINWOHNER) {
      // The 20 km added soften nearness: 100000 people count 2000 at 30 km and still 1000 at 80
      // km.
      herkunft.push([nummern[ort]!, einwohner[ort]! / (km + 20)]);
    }
    return undefined;
  });
  const summe = herkunft.reduce((bisher, [, zug]) => bisher + zug, 0);
  // Splits the visitors among the towns by their share: of 160 a day, 40 are the rate, and a
  // quarter of the pull gets 10, stored as 1000. Without any town in reach the list stays empty.
  return herkunft.flatMap(([nummer, zug]) => [nummer, hundertstel((besucher / BESTAND_JE_RATE) * (zug / summe))]);
}

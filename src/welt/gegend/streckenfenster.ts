// Das Streckenfenster einer Gegend: was eine Fahrt im sichtbaren Stück berührt, in Metern der Strecke.

import type { Abschnitt, Lagepunkt } from "../../zug/daten/netzdaten.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { alteSchluessel, knoten, neuerSchluessel } from "../../zug/netz/schluessel.ts";
import { kantenkennung } from "../../zug/strecke/planabschnitt.ts";
import { geradesteFortsetzung } from "../../zug/strecke/planorte.ts";
import {
  holeStreckenplan,
  type Planbauwerk,
  type Plankante,
  type Planstrecke,
  type Streckenplan,
} from "../../zug/strecke/streckenplan.ts";
import { laengeM } from "../gleis/streckenkette.ts";
import type { Gegend, Gegendabschnitt, Gegendbauwerk } from "./gegend.ts";
import type { Gegendfrage } from "./gegendschluessel.ts";

/**
 * Invented places for the spots where the window cuts the line. The first two can become entries
 * of `kette`; the other two occur only in keys of `verlauf`.
 */
const FENSTERANFANG = "Abzweig Fensteranfang";
const FENSTERENDE = "Abzweig Fensterende";
const VORLAUF = "Abzweig Vorlauf";
const NACHLAUF = "Abzweig Nachlauf";

/**
 * Starting value of the search for the tightest curve: a section with no curve, or only wider
 * ones, reports 1000.
 */
const BOGEN_HOECHSTENS_M = 1000;
/** Gerades Gleis hinter dem Ende des Netzes: dort stehen Prellbock und Zugende. */
const AUSLAUF_M = 60;
const STANDARDLAND = "DE";

export type Streckenfenster = Pick<
  Gegend,
  | "kette"
  | "verlauf"
  | "strecke"
  | "teile"
  | "halteM"
  | "anfangM"
  | "hoeheAnfang"
  | "geradeVorM"
  | "geradeNachM"
  | "regionen"
  | "bahnhoefe"
  | "land"
  | "signale"
>;

/** Ein befahrener Abschnitt an seinem Platz in Streckenmetern. */
interface Fahrteil extends Planstrecke {
  /**
   * `abschnitt` keeps its own direction, while `von` and `nach` are already turned into the
   * direction of travel.
   */
  abschnitt: Abschnitt;
  rueck: boolean;
  von: string;
  nach: string;
}

/** Gesucht wird nur, was die Fahrt berührt: Ein Verzeichnis des ganzen Netzes hielte beim Start ein Telefon an. */
function abschnitteZu(kanten: readonly Plankante[]): Map<string, Abschnitt> {
  const quellen = kanten.map(({ kennung }) => kennung.slice(0, kennung.indexOf(">")));
  // A place counts under its own key and under its entry in `alteSchluessel`. A missing entry only
  // adds undefined, which equals no section's `von`.
  const anfaenge = new Set(quellen.flatMap((ort) => [ort, alteSchluessel[ort]]));
  const gefunden = new Map<string, Abschnitt>();
  for (const abschnitt of abschnitte) {
    // This cheap test comes first, so the identifier is built only for sections that begin at a
    // place of the plan.
    if (!anfaenge.has(abschnitt.von)) continue;
    const kennung = kantenkennung(abschnitt);
    // If several sections share an identifier, the first one stays.
    if (!gefunden.has(kennung)) gefunden.set(kennung, abschnitt);
  }
  return gefunden;
}

function fahrteil(abschnitt: Abschnitt, rueck: boolean, vonM: number): Fahrteil {
  const [von, nach] = rueck ? [abschnitt.nach, abschnitt.von] : [abschnitt.von, abschnitt.nach];
  return { abschnitt, rueck, von, nach, vonM, bisM: vonM + abschnitt.laenge_m };
}

/** Alle Abschnitte des Plans und so viele danach, dass sein Ende auf Gleis liegt. */
function fahrteile(plan: Streckenplan, freischaltungen: readonly string[]): Fahrteil[] {
  const teile: Fahrteil[] = [];
  const zuKennung = abschnitteZu(plan.kanten);
  for (const { kennung, rueckwaerts, vonM } of plan.kanten) {
    const abschnitt = zuKennung.get(kennung);
    if (abschnitt) teile.push(fahrteil(abschnitt, rueckwaerts, vonM));
  }
  teile.sort((a, b) => a.vonM - b.vonM);
  let letzter = teile.at(-1);
  // Runs only when the last section ends past the destination but short of the plan's length. With
  // a destination at 10000, a length of 10200 and a last section ending at 10050, sections are
  // added until one reaches 10200 or no continuation is found.
  while (letzter && letzter.bisM > plan.zielM && letzter.bisM < plan.laengeM) {
    const weiter = geradesteFortsetzung(letzter.nach, letzter.von, letzter.abschnitt, freischaltungen);
    if (!weiter) break;
    letzter = fahrteil(weiter.kante, weiter.rueckwaerts, letzter.bisM);
    teile.push(letzter);
  }
  return teile;
}

/**
 * The key follows the section's own direction, not that of travel, so both directions find the
 * same entry and `verlaufVon` has to turn the points round.
 */
const schluesselVon = ({ abschnitt }: Fahrteil) => abschnitt.von + "|" + abschnitt.nach;

/** Verlauf in Fahrtrichtung; fehlt er, führt eine Gerade von Ort zu Ort. */
function verlaufVon(teil: Fahrteil): Lagepunkt[] {
  const punkte = spieldaten.verlaufDaten.abschnitte[schluesselVon(teil)];
  // `toReversed` makes a copy; reversing in place would turn the shared data round for everyone
  // else.
  if (punkte && punkte.length >= 2) return teil.rueck ? punkte.toReversed() : punkte;
  // Places without a position drop out, so fewer than two points can come back.
  return [teil.von, teil.nach].flatMap((ort): Lagepunkt[] => {
    const lage = knoten[ort]?.lage;
    return lage ? [[lage.laenge, lage.breite]] : [];
  });
}

/** Das Stück eines Verlaufs zwischen zwei Anteilen seiner Länge. */
function schneide(punkte: Lagepunkt[], von: number, bis: number): Lagepunkt[] {
  // An uncut course is handed back as the same array, not as a copy, so callers must not change
  // it.
  if (von <= 0 && bis >= 1) return punkte;
  const ganz = laengeM(punkte);
  const neu: Lagepunkt[] = [];
  let weg = 0;
  for (let i = 1; i < punkte.length; i++) {
    // Two equal points in a row give length 0; the tiny substitute avoids dividing by zero.
    const stueck = laengeM([punkte[i - 1], punkte[i]]) || 1e-9;
    const bei = (t: number): Lagepunkt => [
      punkte[i - 1][0] + (punkte[i][0] - punkte[i - 1][0]) * t,
      punkte[i - 1][1] + (punkte[i][1] - punkte[i - 1][1]) * t,
    ];
    // Start and end of the cut as fractions of this piece. With two pieces of 100 m and a cut from
    // 0.25 to 0.75, the first gets a = 0.5 and b = 1.5, the second a = -0.5 and b = 0.5. That
    // yields the middle of the first, the joint and the middle of the second.
    const a = (von * ganz - weg) / stueck;
    const b = (bis * ganz - weg) / stueck;
    if (b > 0 && a < 1) {
      // Only the first piece hit contributes a starting point; later ones begin where the previous
      // one ended.
      if (neu.length === 0) neu.push(bei(Math.max(0, a)));
      neu.push(bei(Math.min(1, b)));
    }
    weg += stueck;
  }
  return neu.length >= 2 ? neu : punkte;
}

/**
 * Returns undefined for "tunnelbau", which the `flatMap` in `baueAbschnitt` drops. The fields are
 * picked one by one, so a new field of `Planbauwerk` reaches the region only if it is added here.
 */
const bauwerkAb = ({ art, beiM, laenge_m, ueber, ...rest }: Planbauwerk, vonM: number): Gegendbauwerk | undefined => {
  if (art === "tunnelbau") return undefined;
  const { bauart, lage, spannweite_m, oeffnungen, groesse, pfeiler, hoehe_m, name, gestein } = rest;
  const bauwerk = { art, bei_m: beiM - vonM, laenge_m, ueber, bauart, lage, spannweite_m, oeffnungen, groesse };
  return { ...bauwerk, pfeiler, hoehe_m, name, gestein };
};

function baueAbschnitt(plan: Streckenplan, vonM: number, bisM: number): Gegendabschnitt {
  const laenge = bisM - vonM;
  // Clips entries to the section and counts their metres from its start: for a section from 2000
  // to 3000, an entry from 1800 to 2400 becomes 0 to 400. Entries that merely touch the border are
  // left out.
  const drin = <T extends Planstrecke>(liste: readonly T[]) =>
    liste
      .filter((eintrag) => eintrag.bisM > vonM && eintrag.vonM < bisM)
      .map((eintrag) => ({
        ...eintrag,
        vonM: Math.max(0, eintrag.vonM - vonM),
        bisM: Math.min(laenge, eintrag.bisM - vonM),
      }));
  // Open at the start and closed at the end, so an object exactly on a joint belongs to the
  // section before it and does not appear twice.
  const hier = ({ beiM }: { beiM: number }) => beiM > vonM && beiM <= bisM;
  return {
    laenge,
    steigungen: drin(plan.steigungen).map((s) => [s.vonM, s.bisM, s.promille]),
    zahn: drin(plan.zahnstangen).map((s) => [s.vonM, s.bisM]),
    bogen: drin(plan.kurven).reduce(
      (kleinster, { radiusM }) => (radiusM > 0 ? Math.min(kleinster, radiusM) : kleinster),
      BOGEN_HOECHSTENS_M,
    ),
    landschaft: drin(plan.landschaft).map((s) => [s.vonM, s.bisM, s.art, s.hang ?? ""]),
    einzelstuecke: plan.einzelstuecke.filter(hier).map(({ beiM, was }) => [beiM - vonM, was]),
    bauwerke: plan.bauwerke.filter(hier).flatMap((bauwerk) => bauwerkAb(bauwerk, vonM) ?? []),
  };
}

/** Höhe des Gleises an einem Streckenmeter: ab dem Startbahnhof die Neigungen entlang. */
function hoeheBei({ startHoeheM, steigungen }: Streckenplan, m: number): number {
  let h = startHoeheM;
  for (const { vonM, bisM, promille } of steigungen) {
    // Slopes count only from metre 0 up to m. With 10 per mille up to 400 and -5 per mille after
    // that, metre 500 lies 4 - 0.5 = 3.5 m above the start.
    const weg = Math.min(bisM, m) - Math.max(vonM, 0);
    if (weg > 0) h += (weg * promille) / 1000;
  }
  return h;
}

function landBei(plan: Streckenplan, posM: number): string {
  let naechster: { abstand: number; land: string } | undefined;
  for (const { vonM, bisM, schluessel } of plan.stationen) {
    const abstand = Math.abs((vonM + bisM) / 2 - posM);
    // On a tie the earlier station stays. If there is no station, or the nearest has no country,
    // `STANDARDLAND` applies.
    if (!naechster || abstand < naechster.abstand) naechster = { abstand, land: knoten[schluessel]?.land ?? "" };
  }
  return naechster?.land || STANDARDLAND;
}

/** Die Region des nächsten Bahnhofs steht vorn: Vor Mailand zählt nicht mehr, dass die Fahrt in Basel begann. */
function regionenUm(plan: Streckenplan, posM: number, halbM: number): string[] {
  const abstand = ({ vonM, bisM }: Planstrecke) => Math.abs((vonM + bisM) / 2 - posM);
  const stationen = plan.stationen.filter(({ schluessel }) => knoten[schluessel]?.region);
  // The nearest station stays even when it lies outside the window. `filter` has already made a
  // new list, so sorting leaves the plan's order alone, and the Set below keeps this order of
  // distance.
  const nahe = stationen.sort((a, b) => abstand(a) - abstand(b)).filter((ort, k) => k === 0 || abstand(ort) <= halbM);
  return [...new Set(nahe.map(({ schluessel }) => knoten[schluessel]!.region!))];
}

/** Der gezeigte Teil der Fahrt, in Metern der Strecke. */
interface Ausschnitt {
  anfangM: number;
  schlussM: number;
}

/** Orte und Abschnitte im Ausschnitt; wo er einen durchschneidet, steht in der Kette ein gedachter Abzweig. */
function legeKette(
  plan: Streckenplan,
  teile: readonly Fahrteil[],
  { anfangM, schlussM }: Ausschnitt,
): Pick<Streckenfenster, "kette" | "halteM" | "strecke"> {
  // `kette` and `halteM` each have one entry more than `teile`, `strecke` has exactly as many.
  // Sections 0 to 1500 and 1500 to 4000 in a window from 1000 to 3000 give stops at 1000, 1500 and
  // 3000, with invented places at both ends.
  const enden = teile.map(({ bisM }) => Math.min(bisM, schlussM));
  return {
    kette: [
      teile[0].vonM < anfangM ? FENSTERANFANG : teile[0].von,
      ...teile.map(({ bisM, nach }) => (bisM > schlussM ? FENSTERENDE : nach)),
    ],
    halteM: [anfangM, ...enden],
    strecke: teile.map(({ vonM }, k) => baueAbschnitt(plan, Math.max(vonM, anfangM), enden[k])),
  };
}

function verlaeufeIm(
  { anfangM, schlussM }: Ausschnitt,
  alle: readonly Fahrteil[],
  teile: readonly Fahrteil[],
  kette: readonly string[],
): Record<string, Lagepunkt[]> {
  // Vor- und Nachlauf stehen vorn: die Suche nach dem Nachbarn eines Endes nimmt den ersten Treffer.
  const verlauf: Record<string, Lagepunkt[]> = {};
  const davor = alle.findLast(({ bisM }) => bisM <= anfangM);
  const danach = alle.find(({ vonM }) => vonM >= schlussM);
  // Needed only where the window starts on a joint between sections; if it cuts through a section,
  // there is no separate neighbour to add.
  if (davor && teile[0].vonM >= anfangM) verlauf[VORLAUF + "|" + kette[0]] = verlaufVon(davor);
  if (danach && teile[teile.length - 1].bisM <= schlussM)
    verlauf[kette[kette.length - 1] + "|" + NACHLAUF] = verlaufVon(danach);
  for (const [k, teil] of teile.entries()) {
    // Turns a line metre into a fraction of the section: for 1500 to 4000, metre 3000 is 1500 /
    // 2500 = 0.6.
    const anteil = (m: number) => (m - teil.vonM) / (teil.bisM - teil.vonM);
    const [von, bis] = [Math.max(teil.vonM, anfangM), Math.min(teil.bisM, schlussM)];
    // If the same pair of places comes up again, the course entered first stays.
    verlauf[kette[k] + "|" + kette[k + 1]] ??= schneide(verlaufVon(teil), anteil(von), anteil(bis));
  }
  return verlauf;
}

/** Das Gleis reicht über den Ausschnitt hinaus, so weit der Zug darauf stehen oder man ihm nachsehen kann. */
function legeGleis(
  { vorlaufM, laengeM: planM }: Streckenplan,
  alle: readonly Fahrteil[],
  { anfangM, schlussM }: Ausschnitt,
  halbM: number,
  fahrtendeM: number,
): Pick<Streckenfenster, "teile" | "geradeVorM" | "geradeNachM"> {
  const vonM = anfangM - vorlaufM;
  // Without a limit on the view this reaches the plan's end; with one, at most `halbM` past the
  // window, but never short of its end.
  const bisM = Math.max(schlussM, Math.min(schlussM + halbM, planM));
  const sichtbar = alle.filter((teil) => teil.bisM > vonM && teil.vonM < bisM);
  const gleisAnfang = sichtbar[0].vonM;
  const gleisEnde = sichtbar[sichtbar.length - 1].bisM;
  return {
    teile: sichtbar.map((teil) => ({
      key: schluesselVon(teil),
      rueck: teil.rueck,
      vonM: teil.vonM,
      bisM: teil.bisM,
    })),
    geradeVorM: gleisAnfang >= 0 && anfangM === 0 ? AUSLAUF_M : 0,
    geradeNachM: schlussM >= fahrtendeM && gleisEnde < planM + AUSLAUF_M ? planM + AUSLAUF_M - gleisEnde : 0,
  };
}

/** Das Fenster zu einer Frage; null, wenn es keinen Weg gibt. */
export const baueStreckenfenster = (frage: Gegendfrage): Streckenfenster | null => rechneDurch(legeFenster(frage));

/**
 * The yields carry no value and only mark places to pause between steps. The chain must come
 * before the courses, because `verlaeufeIm` forms its keys from it.
 */
export function* legeFenster(frage: Gegendfrage): Generator<void, Streckenfenster | null> {
  const { von, nach, ueber, posM, halbM = Infinity, freischaltungen } = frage;
  const plan = knoten[neuerSchluessel(von)] ? holeStreckenplan({ von, nach, ueber }, freischaltungen) : null;
  yield;
  const alle = plan ? fahrteile(plan, freischaltungen) : [];
  // Sections before the starting station have negative metres and are not part of the journey;
  // `alle` keeps them because `legeGleis` and `verlaeufeIm` need the track beyond both ends.
  const fahrt = alle.filter(({ vonM }) => vonM >= 0 && vonM < plan!.zielM);
  if (!plan || fahrt.length === 0) return null;

  const endeM = fahrt[fahrt.length - 1].bisM;
  // Keeps the centre on the journey: if that ends at 5000, a position of 5200 with `halbM` 500
  // gives the window 4500 to 5000.
  const mitteM = Math.min(endeM, Math.max(0, posM));
  const ausschnitt = { anfangM: Math.max(0, mitteM - halbM), schlussM: Math.min(endeM, mitteM + halbM) };
  const { anfangM, schlussM } = ausschnitt;
  const teile = fahrt.filter(({ vonM, bisM }) => bisM > anfangM && vonM < schlussM);
  yield;
  const kette = legeKette(plan, teile, ausschnitt);
  yield;
  const gleis = legeGleis(plan, alle, ausschnitt, halbM, endeM);
  yield;
  const verlauf = verlaeufeIm(ausschnitt, alle, teile, kette.kette);
  yield;
  return {
    ...kette,
    ...gleis,
    verlauf,
    anfangM,
    hoeheAnfang: hoeheBei(plan, anfangM),
    regionen: regionenUm(plan, mitteM, halbM),
    bahnhoefe: Object.fromEntries(
      plan.stationen.map(({ schluessel, art, land, verlad }) => [schluessel, { art, land, verlad: !!verlad }]),
    ),
    land: landBei(plan, posM),
    signale: plan.signale,
  };
}

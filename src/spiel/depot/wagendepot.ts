// Personenwagen kaufen, an- und abhängen und die Reihe des Zuges ändern. Die Regeln hier, was wo erlaubt ist, gelten
// auch für Güter- und Bauwagen.
import { holeWerkstattArt } from "../../lauf/schaden/ausbesserung.ts";
import { zaehleWagenplaetze } from "../../stand/buchung/ladung.ts";
import { BAUWAGENARTEN, type BauwagenArt, bauwagenRegelFehler } from "../../zug/bau/bauwagen.ts";
import { hatDepot } from "../../zug/bau/depotorte.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { perronM } from "../../zug/netz/schluessel.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import {
  PERSONENWAGEN,
  type Personenwagenbauart,
  RUECKNAHME_ANTEIL,
  wagenTarif,
} from "../../zug/wagen/personenwagen.ts";
import { gueterwagenName, wagenLeer } from "../../zug/wagen/wagenliste.ts";
import { zaehlePlaetze } from "../../zug/wagen/zuglaenge.ts";
import {
  type Kistenladung,
  LOK_SCHLUESSEL,
  ordneZugNeu,
  type Reihenschluessel,
  uebrigeWagenPlaetze,
  type Wagenposten,
  type Zugfahrzeug,
  zugFahrzeuge,
  zugReiheMitLok,
  zugReiheSchluessel,
} from "../../zug/wagen/zugreihe.ts";
import { type Aktionsergebnis, GELUNGEN, KEINE_WAGEN, lehneAb } from "../aktionsergebnis.ts";
import { bezahle, erstatte, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { orteInWorten } from "./lokfundorte.ts";

/**
 * One wagon type as the depot offers it. The type key is the one kaufeWagen searches for, and a
 * type not yet discovered always has a reason in kauf.
 */
export interface Personenwagenangebot extends Personenwagenbauart {
  typ: string;
  tarif: number;
  entdeckt: boolean;
  /** warum der Wagen jetzt nicht zu kaufen ist */
  kauf: string | null;
}

/** Jeder Text sagt, warum etwas nicht geht; null heißt: es geht. */
export interface Wagendepotauskunft {
  /**
   * Null wherever the full depot service is refused, including at an engine shed, even if the
   * train stands in a known station.
   */
  hier: string | null;
  hindernis: string | null;
  reisende: number;
  imZug: string[];
  /**
   * A copy of the depot list, in the same order, so a position in it is the index haengeWagenAn
   * and verkaufeWagen expect. It is empty away from a depot although the wagons still exist in the
   * state.
   */
  imDepot: string[];
  anhaengen: string | null;
  abhaengen: string | null;
  /**
   * Covers verschiebeAnhaenger and setzeAnhaenger only; stelleZugReihe follows the milder rule in
   * zugReiheAuskunft.
   */
  umstellen: string | null;
  verkaufen: string | null;
  typen: Personenwagenangebot[];
}

export interface Reihenfahrzeug {
  schluessel: Reihenschluessel;
  name: string;
  gut: string;
  kisten: Kistenladung[] | null;
  /** Warnung: der Bauwagen steht falsch */
  rot: string | null;
  /**
   * Present only for goods wagons with a source in the cargo list; the entries are copies, so
   * changing them leaves the game state alone.
   */
  gueterwagen?: { nr: number; art: string; bremserhaus: boolean; leer: boolean; posten: Wagenposten[] };
}

interface Zugreihenauskunft {
  fahrzeuge: Reihenfahrzeug[];
  hindernis: string | null;
}

export interface Verkaufsergebnis extends Aktionsergebnis {
  /**
   * Set only when the sale succeeded.
   */
  euro?: number;
}

const NUR_IM_DEPOT = "Nur im Depot stehend";
export const BAHNSTEIG_VOLL = "Mehr Wagen stellt der Bahnhof mit dieser Lok nicht zusammen (Bahnsteig)";
export const KEIN_DEPOT = "Kein Depot";
export const KEIN_SOLCHER_WAGEN = "Diesen Wagen gibt es nicht";
const AM_SCHUPPEN =
  "Kein Depot hier: am Lokschuppen kann man Wagen nur abhängen – sie stehen dann in jedem Depot bereit. Anhängen und kaufen im Depot.";
const OHNE_DEPOT = "Wagen gibt es nur in einem Bahnhof mit Depot; abhängen geht auch an einem Lokschuppen";
const ERST_AUSSTEIGEN = "Erst aussteigen lassen – es sitzen Reisende im Zug";
const HALT_LAEUFT = "Erst den Halt abwarten – es steigen gerade Reisende ein";
const KEIN_PLATZ = "Dort ist kein Platz";

/** Warum im Depot gerade nichts geschieht; ob es hier eines gibt, ist eine andere Frage. */
function depotOffen(spiel: Spiel): string | null {
  // Checked first, so a derailed train gets this reason even when it stands in a station.
  if (spiel.zustand.zugEntgleist) return "Der Zug ist entgleist";
  return spiel.imBahnhof() && spiel.steht ? null : "Nur in einem Bahnhof im Stillstand";
}

/** Wagenplätze am Bahnsteig neben der Lok. */
function wagenPlaetzeHier(spiel: Spiel, lok: Pick<Lokmodell, "laenge_mit_tender_m"> = spiel.eigenschaften): number {
  const hier = spiel.bahnhofHier();
  // With no station there are no places, so wagenDepot sees the platform as full.
  if (!hier) return 0;
  return zaehlePlaetze(lok.laenge_mit_tender_m, perronM(hier));
}

/**
 * Each goods wagon takes one place; the rest of the train is counted with the new type already
 * added. An exact fit is allowed: with 10 places, 8 goods wagons and 2 for the rest pass, 9 and 2
 * do not.
 */
export function wagenZuLang(spiel: Spiel, typ: string): string | null {
  const { zustand } = spiel;
  const plaetze = zustand.gueterwagen.length + uebrigeWagenPlaetze(zustand, [typ]);
  return plaetze > wagenPlaetzeHier(spiel) ? "Dieser Wagen ist zu lang für den Platz am Bahnsteig" : null;
}

function wagenEntdeckt(spiel: Spiel, typ: string): boolean {
  const orte = PERSONENWAGEN[typ]?.entdecktIn;
  // Null in the table means known from the start. An unknown type gives undefined here and
  // therefore counts as not discovered.
  if (!orte) return orte === null;
  const besucht = spiel.besuchteBahnhoefe();
  return orte.some((ort) => besucht.includes(ort));
}

function wagenOrteText(_spiel: Spiel, typ: string): string {
  return orteInWorten(PERSONENWAGEN[typ]?.entdecktIn ?? []);
}

/** Mit den ersten Sitzen gilt wieder die Halteart, die der Spieler gewählt hat. */
function ersterPersonenwagen(spiel: Spiel): void {
  const { zustand } = spiel;
  // Must run before the wagon is added, because afterwards the seat list is no longer empty and
  // the chosen setting would not return.
  if (spiel.sitzwagen().length === 0) zustand.halteart = zustand.halteartGewaehlt ?? "alle";
}

/**
 * The refusals that depend on the place and on standing still. The last two differ only at an
 * engine shed, where detaching is allowed and everything else is not.
 */
interface Ortsregeln {
  schluessel: string | null;
  zu: string | null;
  hindernis: string | null;
  abhaengen: string | null;
}

/** Was der Ort erlaubt, ganz gleich, was im Zug ist. */
export function wagenregelnHier(spiel: Spiel): Ortsregeln {
  const schluessel = spiel.bahnhofHier();
  const zu = depotOffen(spiel) ? NUR_IM_DEPOT : null;
  const depot = schluessel !== null && hatDepot(spiel.zustand, schluessel);
  const schuppen = !depot && holeWerkstattArt(schluessel) === "lokschuppen";
  // Traced while standing: a depot gives null for both rules, a shed gives its own text but null
  // for detaching, any other station gives the general text for both. When the depot is closed, zu
  // overrides all of these.
  const hindernis = zu ?? (depot ? null : schuppen ? AM_SCHUPPEN : OHNE_DEPOT);
  return { schluessel, zu, hindernis, abhaengen: zu ?? (depot || schuppen ? null : hindernis) };
}

/**
 * Works out every permission in one go. The buying, attaching, detaching and selling functions
 * call it afresh and refuse with the same text it reports, so a new rule belongs here and not in
 * the single actions.
 */
function wagenDepot(spiel: Spiel): Wagendepotauskunft {
  const { zustand } = spiel;
  const ort = wagenregelnHier(spiel);
  const { hindernis } = ort;
  let reisende = 0;
  for (const { anzahl } of zustand.reisende) reisende += anzahl;

  // Zero or fewer places left means full; the count can go below zero if the train is already
  // longer than the platform allows.
  const voll = wagenPlaetzeHier(spiel) - zaehleWagenplaetze(zustand) <= 0;
  const anhaengen = hindernis ?? (voll ? BAHNSTEIG_VOLL : null);
  // The place is judged before the passengers. As nobody may be aboard, detaching never has to
  // correct the wagon index of a group.
  const abhaengen = ort.abhaengen ?? (reisende > 0 ? ERST_AUSSTEIGEN : null);
  // Train and depot count together: one wagon in the train and one in the depot allow a sale, a
  // single one anywhere does not.
  const letzter = zustand.personenwagen.length + zustand.wagenImDepot.length <= 1;
  // The first reason that applies wins: place, full platform, wagon length, then money. Having
  // exactly the price is enough.
  const kaufHindernis = (typ: string, preisEuro: number): string | null => {
    if (hindernis) return NUR_IM_DEPOT;
    return anhaengen ?? wagenZuLang(spiel, typ) ?? (zustand.spielerGeldEuro < preisEuro ? ZU_WENIG_GELD : null);
  };
  return {
    hier: hindernis ? null : ort.schluessel,
    hindernis,
    reisende,
    imZug: [...zustand.personenwagen],
    imDepot: hindernis ? [] : [...zustand.wagenImDepot],
    anhaengen,
    abhaengen,
    umstellen: abhaengen ?? (abfertigungLaeuft(zustand.reisendeHalt) ? HALT_LAEUFT : null),
    verkaufen: hindernis ?? (letzter ? "Den letzten Personenwagen kann man nicht verkaufen" : null),
    typen: Object.entries(PERSONENWAGEN).map(([typ, bauart]) => {
      const entdeckt = wagenEntdeckt(spiel, typ);
      // An undiscovered type names the places to visit and never reaches the checks on space or
      // money.
      const kauf = entdeckt ? kaufHindernis(typ, bauart.preisEuro) : `Zu entdecken in ${wagenOrteText(spiel, typ)}`;
      return { ...bauart, typ, tarif: wagenTarif(typ), entdeckt, kauf };
    }),
  };
}

/**
 * Shared last step of buying and fetching from the depot. It checks nothing: the caller must
 * already have tested the rules and paid, or taken the wagon out of the depot list.
 */
function haengeAn(spiel: Spiel, typ: string): Aktionsergebnis {
  ersterPersonenwagen(spiel);
  spiel.lokBleibtStehen(() => spiel.zustand.personenwagen.push(typ));
  spiel.speichern();
  return GELUNGEN;
}

function kaufeWagen(spiel: Spiel, typ: string): Aktionsergebnis {
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  // Searching the listed offers instead of indexing the table keeps out inherited names such as
  // "toString".
  const angebot = wagenDepot(spiel).typen.find((wagen) => wagen.typ === typ);
  if (!angebot) return lehneAb(KEIN_SOLCHER_WAGEN);
  if (angebot.kauf) return lehneAb(angebot.kauf);
  // Payment follows the last check, so a refused purchase costs nothing. The wagon goes straight
  // into the train, which is why buying needs room at the platform.
  bezahle(spiel, angebot.preisEuro);
  return haengeAn(spiel, typ);
}

function haengeWagenAn(spiel: Spiel, index: number): Aktionsergebnis {
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  const { anhaengen, hier } = wagenDepot(spiel);
  if (anhaengen || !hier) return lehneAb(anhaengen ?? KEIN_DEPOT);
  // This is the list in the state itself, not the copy from the account, so the splice below
  // really removes the wagon.
  const { wagenImDepot } = spiel.zustand;
  const typ = wagenImDepot[index];
  if (!typ) return lehneAb(KEIN_SOLCHER_WAGEN);
  // The account only knows that some place is free; whether this particular type fits has to be
  // asked separately.
  const zuLang = wagenZuLang(spiel, typ);
  if (zuLang) return lehneAb(zuLang);
  wagenImDepot.splice(index, 1);
  return haengeAn(spiel, typ);
}

/**
 * Moves every wagon the callback picks from the train to the depot list. The callback runs twice
 * over the same unchanged list, so it must give the same answer both times.
 */
function haengeAb(spiel: Spiel, waehle: (typ: string, index: number) => boolean): Aktionsergebnis {
  const { abhaengen } = wagenDepot(spiel);
  if (abhaengen) return lehneAb(abhaengen);
  const { zustand } = spiel;
  const weg = zustand.personenwagen.filter(waehle);
  if (weg.length === 0) return lehneAb(KEIN_SOLCHER_WAGEN);
  spiel.lokBleibtStehen(() => {
    // Filtering into a new list keeps the original indexes valid during the pass; removing one by
    // one would shift them.
    zustand.personenwagen = zustand.personenwagen.filter((typ, index) => !waehle(typ, index));
  });
  zustand.wagenImDepot.push(...weg);
  spiel.speichern();
  return GELUNGEN;
}

function haengeWagenAb(spiel: Spiel, index: number): Aktionsergebnis {
  return haengeAb(spiel, (_typ, i) => i === index);
}

function haengeWagenartAb(spiel: Spiel, typ: string): Aktionsergebnis {
  return haengeAb(spiel, (art) => art === typ);
}

/**
 * Sells from the depot list only, so a wagon in the train has to be detached first.
 */
function verkaufeWagen(spiel: Spiel, index: number): Verkaufsergebnis {
  const { verkaufen, hier } = wagenDepot(spiel);
  if (verkaufen || !hier) return lehneAb(verkaufen ?? KEIN_DEPOT);
  const { zustand } = spiel;
  const typ = zustand.wagenImDepot[index];
  if (!typ) return lehneAb(KEIN_SOLCHER_WAGEN);
  // The refund is a fixed share of the list price, rounded to whole euros.
  const euro = Math.round(PERSONENWAGEN[typ].preisEuro * RUECKNAHME_ANTEIL);
  zustand.wagenImDepot.splice(index, 1);
  erstatte(spiel, euro);
  spiel.speichern();
  return { erfolg: true, euro };
}

// --- Die Reihe des Zuges

function fahrzeugName(spiel: Spiel, { schluessel, quelle }: Zugfahrzeug): string {
  const { zustand } = spiel;
  if (schluessel === LOK_SCHLUESSEL) return spiel.eigenschaften.name;
  // A key such as "p:zweiachser23:1" gives the prefix "p" and the type "zweiachser23"; the last
  // part is dropped. Goods wagons match none of the prefixes below and get their name through
  // their source.
  const [vorsatz, art] = schluessel.split(":");
  if (vorsatz === "p") return PERSONENWAGEN[art]?.kurz ?? "Personenwagen";
  if (vorsatz === "b") return BAUWAGENARTEN[art as BauwagenArt]?.name ?? "Bauwagen";
  if (vorsatz === "d") return zustand.depotwagenArt === "station" ? "Stationswagen" : "Depotwagen";
  return quelle?.art === "ladung" ? gueterwagenName(zustand.gueterwagen[quelle.index]) : "Güterwagen";
}

function zugReiheAuskunft(spiel: Spiel): Zugreihenauskunft {
  const { zustand } = spiel;
  // Looked up by row key below; vehicles without an entry get null.
  const rot = bauwagenRegelFehler(zustand, zugReiheSchluessel(zustand));
  const fahrzeuge = zugReiheMitLok(zustand).map((fahrzeug): Reihenfahrzeug => {
    const { schluessel, gut, kisten, quelle } = fahrzeug;
    const eintrag: Reihenfahrzeug = {
      schluessel,
      name: fahrzeugName(spiel, fahrzeug),
      gut,
      kisten,
      rot: rot[schluessel] ?? null,
    };
    if (quelle?.art === "ladung") {
      const wagen = zustand.gueterwagen[quelle.index];
      const { nr, art, bremserhaus, ladung } = wagen;
      eintrag.gueterwagen = { nr, art, bremserhaus, leer: wagenLeer(wagen), posten: ladung.map((p) => ({ ...p })) };
    }
    return eintrag;
  });
  let hindernis: string | null = null;
  // No depot is needed and seated passengers do not matter, unlike the rule for moving single
  // wagons.
  if (!spiel.imBahnhof() || !spiel.steht) hindernis = "Umstellen nur im Bahnhof stehend";
  else if (abfertigungLaeuft(zustand.reisendeHalt)) hindernis = HALT_LAEUFT;
  return { fahrzeuge, hindernis };
}

/** Stellt den Zug um. Wer sitzt, bleibt in seinem Wagen, auch wenn der jetzt woanders steht. */
function stelleUm(spiel: Spiel, reihe: readonly Reihenschluessel[]): Aktionsergebnis {
  const { zustand } = spiel;
  // Records the passenger wagon keys before the change. Their order must match the personenwagen
  // list, because the old indexes are translated through it.
  const vorher = zugFahrzeuge(zustand).flatMap(({ schluessel, quelle }) =>
    quelle?.art === "personen" ? [schluessel] : [],
  );
  const fehler = spiel.lokBleibtStehen(() => ordneZugNeu(zustand, reihe));
  if (fehler) return lehneAb(fehler);
  // A group's index counts over all seats, which may include some besides the passenger wagons.
  // Those come first, so their number is subtracted before the lookup and added again afterwards.
  const abteil = spiel.sitzwagen().length - zustand.personenwagen.length;
  const nachher = reihe.filter((schluessel) => vorher.includes(schluessel));
  for (const gruppe of zustand.reisende) {
    // With no extra seats and the first two wagons swapped, index 0 finds the old first key, now
    // second, and becomes 1. With one extra seat unit, index 0 looks up -1, finds nothing and
    // stays.
    const schluessel = gruppe.wagen === undefined ? undefined : vorher[gruppe.wagen - abteil];
    if (schluessel) gruppe.wagen = nachher.indexOf(schluessel) + abteil;
  }
  return GELUNGEN;
}

/**
 * Returns a swapped copy and leaves the input alone. It does not check bounds, so callers must
 * make sure both positions exist.
 */
function tausche<T>(liste: readonly T[], i: number, j: number): T[] {
  const neu = [...liste];
  [neu[i], neu[j]] = [liste[j], liste[i]];
  return neu;
}

function stelleZugReihe(spiel: Spiel, index: number, schritt: number): Aktionsergebnis {
  const { hindernis } = zugReiheAuskunft(spiel);
  if (hindernis) return lehneAb(hindernis);
  const reihe = zugReiheSchluessel(spiel.zustand);
  // Positions include the engine, so this is the way to move it. Stepping past either end gives
  // undefined and is refused.
  if (reihe[index] === undefined || reihe[index + schritt] === undefined) return lehneAb(KEIN_PLATZ);
  const ergebnis = stelleUm(spiel, tausche(reihe, index, index + schritt));
  if (ergebnis.erfolg) spiel.speichern();
  return ergebnis;
}

/** Tauscht zwei Wagen; die Lok zählt nicht mit. */
function verschiebeAnhaenger(spiel: Spiel, schluessel: Reihenschluessel, schritt: number): Aktionsergebnis {
  const { umstellen } = wagenDepot(spiel);
  if (umstellen) return lehneAb(umstellen);
  const reihe = zugReiheSchluessel(spiel.zustand);
  const wagen = reihe.filter((s) => s !== LOK_SCHLUESSEL);
  const von = wagen.indexOf(schluessel);
  // An unknown key has position -1, and a step of 1 would then pick the first wagon; the guard
  // prevents that.
  const anderer = von < 0 ? undefined : wagen[von + schritt];
  if (anderer === undefined) return lehneAb(KEIN_PLATZ);
  // The partner is found in the list without the engine but swapped in the full row. From p, lok,
  // w a step of -1 on w gives w, lok, p.
  return stelleUm(spiel, tausche(reihe, reihe.indexOf(schluessel), reihe.indexOf(anderer)));
}

/** Stellt einen Wagen an einen Platz unter den Wagen; die Lok behält ihren. */
function setzeAnhaenger(spiel: Spiel, schluessel: Reihenschluessel, platz: number): Aktionsergebnis {
  const { umstellen } = wagenDepot(spiel);
  if (umstellen) return lehneAb(umstellen);
  const reihe = zugReiheSchluessel(spiel.zustand);
  if (schluessel === LOK_SCHLUESSEL || !reihe.includes(schluessel)) return lehneAb(KEIN_SOLCHER_WAGEN);
  const neu = reihe.filter((s) => s !== LOK_SCHLUESSEL && s !== schluessel);
  // Without the lower limit, -1 would mean just before the last wagon. A place beyond the end
  // needs no limit, since splice then appends.
  neu.splice(Math.max(0, platz), 0, schluessel);
  // The engine goes back last, at its old index in the full row; inserting it earlier would let
  // the moved wagon push it aside.
  neu.splice(reihe.indexOf(LOK_SCHLUESSEL), 0, LOK_SCHLUESSEL);
  return stelleUm(spiel, neu);
}

/**
 * Each function takes the game as its first argument, while the tests call them on the game object
 * without it.
 */
export const wagendepotMethoden = {
  depotOffen,
  wagenPlaetzeHier,
  wagenEntdeckt,
  wagenDepot,
  kaufeWagen,
  haengeWagenAn,
  haengeWagenAb,
  haengeWagenartAb,
  verkaufeWagen,
  zugReiheAuskunft,
  stelleZugReihe,
  verschiebeAnhaenger,
  setzeAnhaenger,
};

// Eigene Stützpunkte: ein Depot- oder Stationswagen reist im Zug mit und wird am Ziel zu Depot oder Lokstation.
import { holeWerkstattArt } from "../../lauf/schaden/ausbesserung.ts";
import type { Streckenhinweis } from "../../lauf/vorschau/streckenwarnungen.ts";
import { zaehleWagenplaetze } from "../../stand/buchung/ladung.ts";
import {
  alleDepots,
  DEPOT_BAUPREIS_EURO,
  DEPOT_RABATT,
  DEPOTWAGEN_PREIS_EURO,
  depotAngebote,
  depotOrte,
  hatDepot,
  hatLokstation,
  istDepotOrt,
  LOKSTATION_BAUPREIS_EURO,
  lokStehtIn,
  merkeLokDepot,
  STATIONSWAGEN_PREIS_EURO,
} from "../../zug/bau/depotorte.ts";
import { holeZugtypEigenschaften } from "../../zug/lok/lokModelle.ts";
import { alleWege, findePfad } from "../../zug/netz/pfade.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { STATIONSWAGEN_KG } from "../../zug/wagen/zugreihe.ts";
import { type Aktionsergebnis, GELUNGEN, KEINE_WAGEN, lehneAb } from "../aktionsergebnis.ts";
import { bewerteStrecke } from "../auskunft/streckenurteil.ts";
import { bezahle, erstatte, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { nenneOrt } from "../ziele/genannteOrte.ts";

export interface Depotort {
  name: string;
  km: number;
}

/** Jeder Text sagt, warum etwas nicht geht; null heißt: es geht. */
interface Stuetzpunktregeln {
  wagenKauf: string | null;
  wagenRueckgabe: string | null;
  bau: string | null;
}

/**
 * Answers what the station the player stands in offers around a depot. The three inherited texts
 * are independent of each other, so building can be blocked while returning the wagon is allowed.
 */
export interface Depotauskunft extends Stuetzpunktregeln {
  bahnhof: string;
  hat: boolean;
  baubar: boolean;
  rabattProzent: number;
  bauPreisEuro: number;
  wagenPreisEuro: number;
  depotwagenDabei: boolean;
  loks: string[];
  /**
   * Holds at most NAECHSTE_ORTE entries, while freieOrteZahl counts the whole list before it is
   * cut. With eight free places, three are named here and the count says 8.
   */
  freieOrte: Depotort[];
  freieOrteZahl: number;
  depotOrteZahl: number;
}

export interface Lokstationsauskunft extends Stuetzpunktregeln {
  bahnhof: string;
  depot: boolean;
  lokstation: boolean;
  depotMoeglich: boolean;
  wagenDabei: boolean;
  wagenKg: number;
  bauPreisEuro: number;
  wagenPreisEuro: number;
  loks: string[];
}

/**
 * Two memos that live on the Spiel object rather than in the saved zustand, so they can be emptied
 * at any time at no cost but a new calculation.
 */
interface DepotsFelder {
  depotwagenMerk: Map<string, Streckenhinweis[]>;
  naechstesDepotMerk: { marke: string; depot: Depotort | null } | null;
}

export const depotsFelder = (): DepotsFelder => ({ depotwagenMerk: new Map(), naechstesDepotMerk: null });

const MERK_HOECHSTENS = 20;
const NAECHSTE_ORTE = 3;
const NUR_MIT_DEPOT = "Nur in einem Bahnhof mit Depot";
const NUR_MIT_SCHUPPEN = "Nur in einem Bahnhof mit Depot oder Lokschuppen";
const BAHNSTEIG_VOLL = "Kein Platz mehr am Bahnsteig";

type Sonderwagen = "depot" | "station" | null;

/**
 * Turns the two stored fields into one value. The flag decides first, so a leftover depotwagenArt
 * means nothing while depotwagen is false; a wagon without an art counts as a depot wagon.
 */
function sonderwagen({ zustand }: Spiel): Sonderwagen {
  if (!zustand.depotwagen) return null;
  return zustand.depotwagenArt === "station" ? "station" : "depot";
}

/**
 * Returns the first obstacle found, so the order of the checks decides which text the player
 * reads. Missing money comes last and is named only when nothing else is in the way; having
 * exactly the price is enough.
 */
function wagenKaufHindernis(spiel: Spiel, hier: string, preisEuro: number, schonDabei: string | null): string | null {
  const { zustand } = spiel;
  if (!hatDepot(zustand, hier)) return NUR_MIT_DEPOT;
  const vorher = spiel.depotOffen() ?? schonDabei;
  if (vorher) return vorher;
  // At equality the platform already counts as full: with 12 places and 12 taken, a further wagon
  // is refused.
  if (zaehleWagenplaetze(zustand) >= spiel.wagenPlaetzeHier()) return BAHNSTEIG_VOLL;
  return zustand.spielerGeldEuro < preisEuro ? ZU_WENIG_GELD : null;
}

/**
 * A depot takes wagons back, and so does a place whose workshop is a "lokschuppen", even without a
 * depot of the player's. That the wagon is not in the train at all is reported last, through the
 * text the caller passes in.
 */
function rueckgabeHindernis(spiel: Spiel, hier: string, fehlt: string | null): string | null {
  const nimmtZurueck = hatDepot(spiel.zustand, hier) || holeWerkstattArt(hier) === "lokschuppen";
  return nimmtZurueck ? (spiel.depotOffen() ?? fehlt) : NUR_MIT_SCHUPPEN;
}

/** Eigene Loks, in die man hier umsteigen kann. */
function loksHier({ zustand }: Spiel, hier: string): string[] {
  return zustand.besesseneZugtypen
    .filter((id) => id !== zustand.aktuellerZugtypName && lokStehtIn(zustand, id, hier))
    .map((id) => zustand.lokNamen[id] || holeZugtypEigenschaften(id).name);
}

// --- Depot

function depotwagenImWeg(wagen: Sonderwagen, freieOrte: number): string | null {
  if (wagen === "station") return "Ein Stationswagen ist im Zug";
  if (wagen === "depot") return "Ein Depotwagen ist schon im Zug";
  return freieOrte > 0 ? null : "Kein Depot mehr zu bauen – jeder erreichbare Depot-Ort hat schon eines";
}

/**
 * Lists the obstacles from the place, through the opening state and the wagon, to the money. Keep
 * money last: stuetzpunktBauHier reads ZU_WENIG_GELD as "everything else fits".
 */
function depotbauHindernis(spiel: Spiel, hier: string): string | null {
  if (hatDepot(spiel.zustand, hier)) return "Hier steht schon ein Depot";
  if (!istDepotOrt(hier)) return "Hier kann kein Depot stehen";
  const zu = spiel.depotOffen();
  if (zu) return zu;
  if (sonderwagen(spiel) !== "depot") return "Nur mit einem Depotwagen im Zug";
  return spiel.zustand.spielerGeldEuro < DEPOT_BAUPREIS_EURO ? ZU_WENIG_GELD : null;
}

/**
 * Gives null when there is nothing to say here: no station, or a place with neither a depot nor
 * the possibility of one and no depot wagon in the train. The buying, returning and building
 * functions below take their refusals from this result, so display and action follow the same
 * rules.
 */
function depotAuskunft(spiel: Spiel): Depotauskunft | null {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  if (!hier) return null;
  const hat = hatDepot(zustand, hier);
  const baubar = istDepotOrt(hier);
  const wagen = sonderwagen(spiel);
  if (!hat && !baubar && wagen !== "depot") return null;
  const { laenge } = alleWege(hier, zustand.freischaltungen);
  // The current station is dropped because the list is about destinations. A player at a buildable
  // place with no other one left therefore gets zero free places and cannot buy a wagon.
  const freie = depotAngebote(zustand, laenge).filter(({ bahnhof }) => bahnhof !== hier);
  return {
    bahnhof: bahnhofsName(hier),
    hat,
    baubar,
    rabattProzent: DEPOT_RABATT * 100,
    bauPreisEuro: DEPOT_BAUPREIS_EURO,
    wagenPreisEuro: DEPOTWAGEN_PREIS_EURO,
    depotwagenDabei: wagen === "depot",
    wagenKauf: wagenKaufHindernis(spiel, hier, DEPOTWAGEN_PREIS_EURO, depotwagenImWeg(wagen, freie.length)),
    wagenRueckgabe: rueckgabeHindernis(spiel, hier, wagen === "depot" ? null : "Kein Depotwagen im Zug"),
    bau: depotbauHindernis(spiel, hier),
    loks: loksHier(spiel, hier),
    freieOrte: freie
      .slice(0, NAECHSTE_ORTE)
      .map(({ bahnhof, km }) => ({ name: nenneOrt(spiel, bahnhof), km: Math.round(km) })),
    freieOrteZahl: freie.length,
    depotOrteZahl: depotOrte().length,
  };
}

// --- Lokstation

function stationswagenImWeg(wagen: Sonderwagen): string | null {
  if (wagen === "station") return "Ein Stationswagen ist schon im Zug";
  return wagen === "depot" ? "Ein Depotwagen ist im Zug" : null;
}

/**
 * Unlike depotbauHindernis this does not ask istDepotOrt, so a Lokstation may stand where a depot
 * cannot. An existing depot rules it out. Money again has to stay the last check.
 */
function lokstationsbauHindernis(spiel: Spiel, hier: string): string | null {
  const { zustand } = spiel;
  if (hatDepot(zustand, hier)) return "Hier steht ein Depot";
  if (hatLokstation(zustand, hier)) return "Hier steht schon eine Lokstation";
  const zu = spiel.depotOffen();
  if (zu) return zu;
  if (sonderwagen(spiel) !== "station") return "Nur mit einem Stationswagen im Zug";
  return zustand.spielerGeldEuro < LOKSTATION_BAUPREIS_EURO ? ZU_WENIG_GELD : null;
}

function lokstationAuskunft(spiel: Spiel): Lokstationsauskunft | null {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  if (!hier) return null;
  const depot = hatDepot(zustand, hier);
  const lokstation = hatLokstation(zustand, hier);
  const wagen = sonderwagen(spiel);
  // A station wagon in the train is enough for an answer at any station, since every one without a
  // depot or Lokstation is a possible building site.
  if (!depot && !lokstation && wagen !== "station") return null;
  return {
    bahnhof: bahnhofsName(hier),
    depot,
    lokstation,
    depotMoeglich: istDepotOrt(hier),
    wagenDabei: wagen === "station",
    wagenKg: STATIONSWAGEN_KG,
    bauPreisEuro: LOKSTATION_BAUPREIS_EURO,
    wagenPreisEuro: STATIONSWAGEN_PREIS_EURO,
    wagenKauf: wagenKaufHindernis(spiel, hier, STATIONSWAGEN_PREIS_EURO, stationswagenImWeg(wagen)),
    wagenRueckgabe: rueckgabeHindernis(spiel, hier, wagen === "station" ? null : "Kein Stationswagen im Zug"),
    bau: lokstationsbauHindernis(spiel, hier),
    loks: lokstation ? loksHier(spiel, hier) : [],
  };
}

// --- Kaufen, zurückgeben, bauen

function nimmSonderwagen(spiel: Spiel, preisEuro: number, art?: "station"): Aktionsergebnis {
  const { zustand } = spiel;
  bezahle(spiel, preisEuro);
  // The wagon joins the train inside the callback of lokBleibtStehen, as do the other changes to
  // the wagons in these functions. Saving follows afterwards, so the stored state holds both the
  // payment and the wagon.
  spiel.lokBleibtStehen(() => {
    zustand.depotwagen = true;
    zustand.depotwagenArt = art;
  });
  spiel.speichern();
  return GELUNGEN;
}

/**
 * Both callers pass the same constant that was charged on purchase, so the wagon can be returned
 * at no loss.
 */
function gibSonderwagenZurueck(spiel: Spiel, preisEuro: number): Aktionsergebnis {
  erstatte(spiel, preisEuro);
  verbraucheSonderwagen(spiel);
  spiel.speichern();
  return GELUNGEN;
}

/**
 * Clears flag and art together and does not save. Returning and building both end here, and each
 * saves once after its remaining changes.
 */
function verbraucheSonderwagen(spiel: Spiel): void {
  const { zustand } = spiel;
  spiel.lokBleibtStehen(() => {
    zustand.depotwagen = false;
    zustand.depotwagenArt = undefined;
  });
}

function kaufeDepotwagen(spiel: Spiel): Aktionsergebnis {
  // Asked separately because wagenKauf does not consider whether the loco may pull wagons at all.
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  const auskunft = depotAuskunft(spiel);
  if (!auskunft) return lehneAb(NUR_MIT_DEPOT);
  return auskunft.wagenKauf ? lehneAb(auskunft.wagenKauf) : nimmSonderwagen(spiel, DEPOTWAGEN_PREIS_EURO);
}

function gibDepotwagenAb(spiel: Spiel): Aktionsergebnis {
  const auskunft = depotAuskunft(spiel);
  if (!auskunft) return lehneAb(NUR_MIT_DEPOT);
  return auskunft.wagenRueckgabe
    ? lehneAb(auskunft.wagenRueckgabe)
    : gibSonderwagenZurueck(spiel, DEPOTWAGEN_PREIS_EURO);
}

function baueDepot(spiel: Spiel): Aktionsergebnis {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  // The answer is taken before anything changes. Once the depot has been pushed, the same question
  // would report that a depot already stands here.
  const auskunft = depotAuskunft(spiel);
  if (!hier || !auskunft) return lehneAb("Hier kann kein Depot stehen");
  if (auskunft.bau) return lehneAb(auskunft.bau);
  bezahle(spiel, DEPOT_BAUPREIS_EURO);
  zustand.depots.push(hier);
  verbraucheSonderwagen(spiel);
  // Das Depot übernimmt, was die Lokstation tat.
  zustand.lokstationen = zustand.lokstationen?.filter((ort) => ort !== hier);
  // Runs after the place has joined the depots, so the loco that brought the wagon is noted for a
  // station that already has its new status.
  merkeLokDepot(zustand, zustand.aktuellerZugtypName, hier);
  spiel.speichern();
  return GELUNGEN;
}

function kaufeStationswagen(spiel: Spiel): Aktionsergebnis {
  if (spiel.eigenschaften.keine_wagen) return lehneAb(KEINE_WAGEN);
  const auskunft = lokstationAuskunft(spiel);
  if (!auskunft) return lehneAb(NUR_MIT_DEPOT);
  return auskunft.wagenKauf ? lehneAb(auskunft.wagenKauf) : nimmSonderwagen(spiel, STATIONSWAGEN_PREIS_EURO, "station");
}

function gibStationswagenAb(spiel: Spiel): Aktionsergebnis {
  const auskunft = lokstationAuskunft(spiel);
  // Names the shed as well, since the return is also possible there; the purchase above is tied to
  // a depot and says so.
  if (!auskunft) return lehneAb(NUR_MIT_SCHUPPEN);
  return auskunft.wagenRueckgabe
    ? lehneAb(auskunft.wagenRueckgabe)
    : gibSonderwagenZurueck(spiel, STATIONSWAGEN_PREIS_EURO);
}

function baueLokstation(spiel: Spiel): Aktionsergebnis {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  const auskunft = lokstationAuskunft(spiel);
  if (!hier || !auskunft) return lehneAb("Nur mit einem Stationswagen im Zug");
  if (auskunft.bau) return lehneAb(auskunft.bau);
  bezahle(spiel, LOKSTATION_BAUPREIS_EURO);
  // The list is optional in the state, hence the fallback. A new array is assigned instead of
  // extending the present one.
  zustand.lokstationen = [...(zustand.lokstationen ?? []), hier];
  verbraucheSonderwagen(spiel);
  merkeLokDepot(zustand, zustand.aktuellerZugtypName, hier);
  spiel.speichern();
  return GELUNGEN;
}

// --- Auskünfte

function frageMitDepotwagen(spiel: Spiel, hier: string, ziel: string): Streckenhinweis[] {
  const { zustand } = spiel;
  zustand.depotwagen = true;
  try {
    const auskunft = spiel.zielAuskunft(streckenName(hier, ziel));
    const steil = bewerteStrecke(auskunft)
      .filter(({ stufe }) => stufe === "steckt" || stufe === "halt")
      .map((hinweis) => ({ ...hinweis, text: `Mit Depotwagen: ${hinweis.text}` }));
    // An empty result means that nothing can be said, as the route is missing or not known. The
    // all-clear below is given only for a known route without a "steckt" or "halt" hint.
    if (steil.length > 0 || !auskunft?.bekannt) return steil;
    return [{ stufe: "gut", text: `Mit Depotwagen bis ${zielName(ziel)}: keine Rampe zu steil` }];
  } finally {
    // Has to sit in finally: if the enquiry throws, the player would otherwise keep a wagon that
    // was never bought.
    zustand.depotwagen = false;
  }
}

/** Ob der schwere Depotwagen den Weg zum Ziel zu steil macht. */
function depotwagenWirkung(spiel: Spiel): Streckenhinweis[] {
  const hier = spiel.bahnhofHier();
  const ziel = spiel.fahrtZielSchluessel();
  if (spiel.zustand.depotwagen || !hier || !ziel || ziel === hier) return [];
  // A new auskunftStand, start or destination makes a new key, so outdated answers are no longer
  // found and merely take up room until the map is cleared.
  const marke = [spiel.auskunftStand(), hier, ziel].join("|");
  const bekannt = spiel.depotwagenMerk.get(marke);
  if (bekannt) return bekannt;
  // Empties everything rather than the oldest entry. The test precedes the insertion, so 21
  // entries can exist; the next new question clears them and leaves one.
  if (spiel.depotwagenMerk.size > MERK_HOECHSTENS) spiel.depotwagenMerk.clear();
  const wirkung = frageMitDepotwagen(spiel, hier, ziel);
  spiel.depotwagenMerk.set(marke, wirkung);
  return wirkung;
}

function naechstesDepot(spiel: Spiel): Depotort | null {
  const { zustand } = spiel;
  const hier = spiel.bahnhofHier();
  if (!hier) return null;
  const depots = alleDepots(zustand);
  const marke = [hier, ...depots].join("|");
  // The result is wrapped in an object, so a remembered null counts as a hit too and a player
  // without a reachable depot does not trigger the search each time.
  if (spiel.naechstesDepotMerk?.marke === marke) return spiel.naechstesDepotMerk.depot;
  let naechstes: Depotort | null = null;
  for (const depot of depots) {
    const pfad = depot === hier ? null : findePfad(hier, depot, zustand.freischaltungen);
    if (!pfad) continue;
    const km = pfad.laenge / 1000;
    // The strict comparison keeps the earlier depot at equal distance. Depots without a path were
    // skipped above.
    if (!naechstes || km < naechstes.km) naechstes = { name: bahnhofsName(depot), km };
  }
  // Rounded only after the comparison. With 12.4 and 12.3 km the second wins; had both been
  // rounded to 12 first, the first would have stayed.
  if (naechstes) naechstes.km = Math.round(naechstes.km);
  spiel.naechstesDepotMerk = { marke, depot: naechstes };
  return naechstes;
}

function depotsAufKarte({ zustand }: Spiel): string[] {
  return alleDepots(zustand);
}

/** Was der Wagen im Zug hier werden kann; fehlendes Geld sagt erst der Knopf. */
function stuetzpunktBauHier(spiel: Spiel): "depot" | "station" | "" {
  const wagen = sonderwagen(spiel);
  const hier = wagen && spiel.bahnhofHier();
  if (!hier) return "";
  const hindernis = wagen === "depot" ? depotbauHindernis(spiel, hier) : lokstationsbauHindernis(spiel, hier);
  return hindernis === null || hindernis === ZU_WENIG_GELD ? wagen : "";
}

/**
 * Functions with the Spiel as first parameter. Helpers that pay or change the train without
 * checking, such as nimmSonderwagen, are left out on purpose of keeping them behind the checked
 * actions.
 */
export const depotsMethoden = {
  stuetzpunktBauHier,
  depotAuskunft,
  lokstationAuskunft,
  kaufeDepotwagen,
  gibDepotwagenAb,
  baueDepot,
  kaufeStationswagen,
  gibStationswagenAb,
  baueLokstation,
  depotwagenWirkung,
  naechstesDepot,
  depotsAufKarte,
};

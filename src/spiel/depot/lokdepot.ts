// Loks kaufen, wechseln und benennen. Eine zurückgelassene Lok wartet im Depot oder in der Lokstation, sonst
// abgestellt am Bahnsteig.
import { beendeSequenz } from "../../lauf/antrieb/inbetriebnahme.ts";
import { zaehleWagenplaetze } from "../../stand/buchung/ladung.ts";
import { wechsleLok } from "../../stand/buchung/lokwechsel.ts";
import {
  hatDepot,
  hatLokstation,
  LOKSTATION_BAUPREIS_EURO,
  lokOrte,
  lokStehtIn,
  merkeLokDepot,
  STATIONSWAGEN_PREIS_EURO,
  startortVon,
} from "../../zug/bau/depotorte.ts";
import { holeZugtypEigenschaften, type Lokmodell, zugtypen } from "../../zug/lok/lokModelle.ts";
import { lokNameAusOrt, type Namensantwort, vergibLokName } from "../../zug/lok/lokname.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "../aktionsergebnis.ts";
import { bezahle, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { drahtHindernis, folgeDemDraht } from "../ziele/drahtweg.ts";
import { lokFundorte, lokFundorteText } from "./lokfundorte.ts";
import { abstandVonHier, depot, KAUF_NUR_IM_DEPOT } from "./lokliste.ts";

const GEHOERT_NICHT = "Diese Lokomotive gehört dir nicht";

const besitzt = ({ zustand }: Spiel, id: string): boolean => zustand.besesseneZugtypen.includes(id);

// --- Wo der Zug steht

function depotHierSchluessel(spiel: Spiel): string | null {
  // The result is the station key, not a flag. Between stations there is no key, so the answer is
  // null there too.
  const hier = spiel.bahnhofHier();
  return hier && hatDepot(spiel.zustand, hier) ? hier : null;
}

function lokstationHier(spiel: Spiel): string | null {
  const hier = spiel.bahnhofHier();
  return hier && hatLokstation(spiel.zustand, hier) ? hier : null;
}

const hatLokplatzHier = (spiel: Spiel): boolean => Boolean(depotHierSchluessel(spiel) ?? lokstationHier(spiel));

// --- Namen

/** Der Name auf dem Schild; leer, solange die Lok keinen trägt. */
function lokName(spiel: Spiel, typ: string = spiel.zustand.aktuellerZugtypName): string {
  return spiel.zustand.lokNamen[typ] ?? "";
}

function lokTyp(spiel: Spiel): string {
  return spiel.eigenschaften.name;
}

/** Eine Lok ohne Namen heißt nach dem Bahnhof, in dem sie übernommen wird. */
function benenneLok(spiel: Spiel): void {
  const { zustand } = spiel;
  // The name goes to whichever lok is current at the moment of the call, so steigeUm calls this
  // only after wechsleLok. Away from a station the starting place stands in.
  lokNameAusOrt(zustand, zustand.aktuellerZugtypName, spiel.bahnhofHier() ?? startortVon(zustand));
}

/** Die erste Lok heißt nach ihrer Heimat. */
function benenneStartlok({ zustand }: Spiel): void {
  // kaufeLok appends to the end of the list, so a purchase never displaces the entry at index 0.
  const erste = zustand.besesseneZugtypen[0];
  if (erste) lokNameAusOrt(zustand, erste, startortVon(zustand));
}

interface Umbenennung {
  ok: boolean;
  grund?: string;
}

function benenneLokUm(spiel: Spiel, id: string, name: string): Umbenennung {
  if (!besitzt(spiel, id)) return { ok: false, grund: GEHOERT_NICHT };
  const antwort: Namensantwort = vergibLokName(spiel.zustand, id, name);
  // Only an accepted name is written to the save; a refusal goes back to the caller with its
  // reason.
  if (antwort.ok) spiel.speichern();
  return antwort;
}

// --- Ziel-Lok

function zielLok({ zustand }: Spiel): string | null {
  return zustand.zielLok ?? null;
}

function setzeZielLok(spiel: Spiel, id: string | null): boolean {
  // A savings target must be in the catalogue and not yet owned. Object.hasOwn keeps inherited
  // names such as "toString" from passing as a lok. Null skips both checks, because it clears the
  // target.
  if (id !== null && (!Object.hasOwn(zugtypen, id) || besitzt(spiel, id))) return false;
  if (id === null) delete spiel.zustand.zielLok;
  else spiel.zustand.zielLok = id;
  spiel.speichern();
  return true;
}

// --- Was an einer Lok jetzt geht

/** Wer einen ihrer Fundorte besucht hat, kennt die Lok. */
function lokEntdeckt(spiel: Spiel, id: string): boolean {
  // Owned loks count as known without looking at places, and so do loks with no place of
  // discovery. For the others one visited place out of the list is enough.
  if (besitzt(spiel, id)) return true;
  const orte = lokFundorte(holeZugtypEigenschaften(id));
  if (orte.length === 0) return true;
  const besucht = spiel.besuchteBahnhoefe();
  return orte.some((ort) => besucht.includes(ort));
}

/** Verkauft wird eine Lok, wo sie zu entdecken ist; ohne solche Orte in jedem Depot. */
function lokKaufort(spiel: Spiel, id: string): string | null {
  // Null means the lok can be sold right here; a string is the reason why not. Callers therefore
  // test with a negation or pass the text straight on as the refusal.
  const modell = holeZugtypEigenschaften(id);
  const orte = lokFundorte(modell);
  if (orte.length === 0) return depotHierSchluessel(spiel) ? null : KAUF_NUR_IM_DEPOT;
  const hier = spiel.bahnhofHier();
  return hier && orte.includes(hier) ? null : `Zu kaufen in ${lokFundorteText(modell)}`;
}

/** Unter Draht kommt eine Elektrolok vielleicht zu keinem Depot: dann gehört eine Lokstation zum Kauf. */
function lokstationInEuro({ zustand }: Spiel, id: string, orte: readonly string[]): number {
  // Only an electric lok that depends on the wire and has places of sale can need the extra. One
  // place with a depot or Lokstation among those passed in brings it down to 0; otherwise station
  // wagon and building price are added together.
  const { elektro } = holeZugtypEigenschaften(id);
  if (!elektro || elektro.ueberall || orte.length === 0) return 0;
  const hatLokplatz = orte.some((ort) => hatDepot(zustand, ort) || hatLokstation(zustand, ort));
  return hatLokplatz ? 0 : STATIONSWAGEN_PREIS_EURO + LOKSTATION_BAUPREIS_EURO;
}

function lokstationZumKaufEuro(spiel: Spiel, id: string): number {
  const hier = spiel.bahnhofHier();
  // Only the present station is passed on, and only if the lok is sold here. Everywhere else the
  // surcharge is 0, because nothing can be bought there anyway.
  return hier && !lokKaufort(spiel, id) ? lokstationInEuro(spiel, id, [hier]) : 0;
}

/** Was der Kauf dort kostet, wo es die Lok gibt */
function lokGesamtpreisEuro(spiel: Spiel, id: string): number {
  const modell = holeZugtypEigenschaften(id);
  const hier = spiel.bahnhofHier();
  const orte = lokFundorte(modell);
  // At a place of sale only this place counts, elsewhere all of them do. With sale in A and B and
  // a depot only in B, a wire-bound lok costs its plain price when seen from afar, but price plus
  // Lokstation when the player stands in A.
  const kaufOrte = hier && orte.includes(hier) ? [hier] : orte;
  return (modell.preis_euro ?? 0) + lokstationInEuro(spiel, id, kaufOrte);
}

function lokStandortListe(spiel: Spiel, id: string): string[] {
  return lokOrte(spiel.zustand, id).map((ort) => spiel.bahnhofFuerSpieler(ort));
}

function lokAbteilBesetzt(spiel: Spiel): string | null {
  if (!spiel.eigenschaften.abteil) return null;
  const { reisende, personenwagen } = spiel.zustand;
  // A group with a wagon number sits in the compartment if that number is 0. A group without a
  // number counts as sitting there only when the train has no passenger wagons. Groups of zero
  // people block nothing.
  const imAbteil = reisende.some(
    ({ anzahl, wagen }) => anzahl > 0 && (wagen === undefined ? personenwagen.length === 0 : wagen === 0),
  );
  return imAbteil ? "Erst aussteigen lassen – im Abteil der Lok sitzen Reisende" : null;
}

/** Unter dem Draht, den er erst zieht, fährt der Bauzug mit Dampf. */
function bauwagenSperre({ zustand }: Spiel, id: string): string | null {
  if (!zustand.bauwagen?.length || !holeZugtypEigenschaften(id).elektro) return null;
  return "Den Bauzug zieht nur eine Dampflok – erst die Bauwagen abhängen";
}

function lokBereitHier(spiel: Spiel, id: string): string | null {
  const { zustand } = spiel;
  // The lok being driven is ready wherever it is, even on the move. wechselHindernis therefore has
  // to check place and standstill again for it.
  if (id === zustand.aktuellerZugtypName) return null;
  // A moving train counts as being nowhere, so passing through a station never allows a change.
  const hier = spiel.steht ? spiel.bahnhofHier() : null;
  if (hier && lokStehtIn(zustand, id, hier)) return null;
  if (hier && zustand.lokAbgestellt[id] === hier) {
    return "Die Lok wartet hier abgestellt – umsteigen geht nur mit einem Depot oder einer Lokstation hier.";
  }
  if (!hier || !hatLokplatzHier(spiel)) return "Umsteigen nur in einem Bahnhof mit Depot oder Lokstation.";
  const platz = depotHierSchluessel(spiel) ? "im Depot" : "in der Lokstation";
  return `Die Lok war noch nie ${platz} ${zielName(hier)}.`;
}

/** Warum der Zug so, wie er dasteht, nicht an diese Lok passt. */
function wagenHindernis(spiel: Spiel, lok: Lokmodell): string | null {
  // Two limits apply: a lok that takes no wagons needs an empty train, and any other lok needs
  // enough places at this platform. With 8 places taken and room for 6 the change is refused; with
  // exactly 6 it goes through.
  const belegt = zaehleWagenplaetze(spiel.zustand);
  if (lok.keine_wagen) return belegt > 0 ? "Erst alle Wagen abhängen – dieser Zug nimmt keine an" : null;
  const plaetze = spiel.wagenPlaetzeHier(lok);
  return belegt > plaetze ? `Mit dieser Lok stellt der Bahnhof nur ${plaetze} Wagen zusammen (Bahnsteig)` : null;
}

// --- Kaufen und umsteigen

function kaufHindernis(spiel: Spiel, id: string, preisEuro: number): string | null {
  const { zustand } = spiel;
  const { konzession } = zugtypen[id];
  // The value of depotOffen is used as a refusal text, so null is the good case. The place is
  // checked first, then ownership, concession and money, and last the train itself; the player
  // sees the first reason that applies. The id must already be known to be in the catalogue.
  const ort = spiel.depotOffen() ?? lokKaufort(spiel, id);
  if (ort) return ort;
  if (besitzt(spiel, id)) return "Gehört dir bereits";
  if (konzession && !zustand.konzessionen.includes(konzession)) return "Die Konzession fehlt";
  if (zustand.spielerGeldEuro < preisEuro) return ZU_WENIG_GELD;
  const lok = zugtypen[id];
  return (
    lokAbteilBesetzt(spiel) ?? bauwagenSperre(spiel, id) ?? wagenHindernis(spiel, lok) ?? drahtHindernis(spiel, lok)
  );
}

function kaufeLok(spiel: Spiel, id: string): Aktionsergebnis {
  if (!Object.hasOwn(zugtypen, id)) return lehneAb("Diese Lokomotive gibt es nicht");
  if (!lokEntdeckt(spiel, id)) return lehneAb("Diese Lokomotive kennst du noch nicht");
  const { zustand } = spiel;
  // The surcharge has to be worked out before anything is booked. Once the Lokstation is entered
  // further down, the same question would give 0.
  const lokstationEuro = lokstationZumKaufEuro(spiel, id);
  const preisEuro = (zugtypen[id].preis_euro ?? 0) + lokstationEuro;
  const hindernis = kaufHindernis(spiel, id, preisEuro);
  const hier = spiel.bahnhofHier();
  if (hindernis || !hier) return lehneAb(hindernis ?? KAUF_NUR_IM_DEPOT);

  bezahle(spiel, preisEuro);
  // Up to here nothing has been changed, so every refusal leaves money and state as they were.
  // From here on there is no way back.
  zustand.besesseneZugtypen.push(id);
  if (zustand.zielLok === id) delete zustand.zielLok;
  // The Lokstation must be entered before steigeUm runs. That method asks whether this station has
  // a place for loks, and would otherwise leave the old lok parked at the platform.
  if (lokstationEuro > 0) zustand.lokstationen = [...(zustand.lokstationen ?? []), hier];
  // The new lok begins with an empty list of places; steigeUm then adds this station. Clearing the
  // list after the change would lose that entry.
  zustand.lokDepots[id] = [];
  delete zustand.vorratJeLok[id];
  spiel.lokBleibtStehen(() => steigeUm(spiel, id, hier));
  zustand.zugMotorAn = false;
  // Following the wire comes after the change, so that it works with the new lok, and before
  // saving, so that its result is in the save.
  folgeDemDraht(spiel);
  spiel.speichern();
  return GELUNGEN;
}

function wechselHindernis(spiel: Spiel, id: string): string | null {
  const { zustand, lauf } = spiel;
  const zu = spiel.depotOffen();
  if (zu) return zu;
  if (!besitzt(spiel, id)) return GEHOERT_NICHT;
  const nichtHier = lokBereitHier(spiel, id);
  if (nichtHier) return nichtHier;
  // With the fire lit, a change needs a depot or Lokstation, a standing train and no running
  // start-up sequence. A cold lok skips all three checks.
  if (zustand.zugMotorAn) {
    if (!hatLokplatzHier(spiel)) {
      return "Erst den Zug abstellen - unter Dampf nimmt nur ein Depot oder eine Lokstation die Lok";
    }
    if (lauf.sequenzLaeuft || !spiel.steht) return "Erst stillstehen und das Anheizen abwarten";
  }
  // Passengers in the compartment matter only if the player really leaves this lok.
  const besetzt = id === zustand.aktuellerZugtypName ? null : lokAbteilBesetzt(spiel);
  const lok = holeZugtypEigenschaften(id);
  return besetzt ?? bauwagenSperre(spiel, id) ?? wagenHindernis(spiel, lok) ?? drahtHindernis(spiel, lok);
}

function waehleLok(spiel: Spiel, id: string): Aktionsergebnis {
  const hindernis = wechselHindernis(spiel, id);
  if (hindernis) return lehneAb(hindernis);
  const { zustand } = spiel;
  // Remembered before the change, so that the decision below rests on the state in which the old
  // lok was left.
  const unterDampf = zustand.zugMotorAn;
  const hier = spiel.bahnhofHier();
  // The change itself runs inside lokBleibtStehen. A false from there ends the call before
  // regulator, wire and save are touched.
  if (!hier || !spiel.lokBleibtStehen(() => steigeUm(spiel, id, hier))) return lehneAb(GEHOERT_NICHT);
  if (unterDampf) {
    // The new lok starts cold: the regulator setting and the value actually reached both go to
    // zero, so no leftover opening acts on it.
    zustand.zugMotorAn = false;
    zustand.zugGashebel = 0;
    spiel.lauf.reglerIst = 0;
  }
  folgeDemDraht(spiel);
  spiel.speichern();
  return GELUNGEN;
}

/** Setzt den Spieler in eine eigene Lok; die alte bleibt an diesem Bahnhof. */
function steigeUm(spiel: Spiel, id: string, bahnhof: string): boolean {
  const { zustand } = spiel;
  const alte = zustand.aktuellerZugtypName;
  // spiel.eigenschaften describes the current lok, so the old compartment has to be looked up
  // before wechsleLok.
  const hatteAbteil = Boolean(spiel.eigenschaften.abteil);
  if (!wechsleLok(zustand, id)) return false;

  // Das Abteil der Lok zählt als erster Wagen: mit ihm verschieben sich alle Sitzplätze.
  const versatz = Number(Boolean(spiel.eigenschaften.abteil)) - Number(hatteAbteil);
  // Going from a lok without a compartment to one with it gives 1 - 0 = 1, and a group in wagon 0
  // moves to wagon 1. The other way round the shift is -1. No occupied group falls below 0,
  // because lokAbteilBesetzt has already stopped a change with people in the compartment.
  if (versatz !== 0) {
    for (const gruppe of zustand.reisende) if (gruppe.wagen !== undefined) gruppe.wagen += versatz;
  }
  // Without passenger wagons the new compartment offers the first seats of this train, so the kind
  // of stop is set anew: the player's own choice, or "alle" if there is none.
  if (versatz > 0 && zustand.personenwagen.length === 0) zustand.halteart = zustand.halteartGewaehlt ?? "alle";

  // Choosing the lok already being driven must not record it as left behind.
  if (alte !== id) {
    // Angeheizt wurde die alte Lok.
    beendeSequenz(spiel);
    if (hatDepot(zustand, bahnhof) || hatLokstation(zustand, bahnhof)) merkeLokDepot(zustand, alte, bahnhof);
    else zustand.lokAbgestellt[alte] = bahnhof;
  }
  // A lok in use is no longer parked anywhere. If the entry stayed, lokBereitHier could later
  // report it as waiting at a place it has left.
  delete zustand.lokAbgestellt[id];
  merkeLokDepot(zustand, id, bahnhof);
  benenneLok(spiel);
  return true;
}

/**
 * These functions take spiel as their first argument, while lokliste.ts calls several of them as
 * methods of spiel without it. Renaming a key breaks those calls. steigeUm and the functions that
 * look for obstacles are left out, so a change of lok goes through kaufeLok or waehleLok.
 */
export const lokdepotMethoden = {
  depotHierSchluessel,
  lokstationHier,
  lokName,
  lokTyp,
  benenneLok,
  benenneStartlok,
  benenneLokUm,
  zielLok,
  setzeZielLok,
  lokEntdeckt,
  lokKaufort,
  lokGesamtpreisEuro,
  lokstationZumKaufEuro,
  lokStandortListe,
  lokBereitHier,
  kaufeLok,
  waehleLok,
  abstandVonHier,
  depot,
};

// Warenaufträge: in der Zeitung finden, am Ursprung annehmen, am Ziel abliefern.

import {
  gibWareZurueck,
  kaufeWare,
  rueckgabeAngebot,
  verkaufeFuerSumme,
  zieheStrafeAb,
} from "../../stand/buchung/handel.ts";
import { postenVon, zaehleWagenplaetze } from "../../stand/buchung/ladung.ts";
import type { Auftragswelt } from "../../stand/buchung/weltdienst.ts";
import { luftlinieKm } from "../../zug/grund/luftlinie.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { textZahl } from "../../zug/grund/zufall.ts";
import { bahnhoefe } from "../../zug/netz/schluessel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe, bucheEinnahme, bucheVerkauf } from "../../zug/statistik.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { wagenPreisEuro } from "../../zug/wagen/gueterwagen.ts";
import { wagenFuerWare, wagennameFuer } from "../../zug/wagen/wagenliste.ts";
import { bahnhofsdateiSchluessel, holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { frischeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { fassungVonArt, stueckKg } from "../../zug/waren/mengen.ts";
import { lagerMaxJetzt } from "../../zug/waren/saisonwerte.ts";
import { istVerdorbenGeladen } from "../../zug/waren/verderb.ts";
import { kaufVorrat } from "../../zug/waren/vorrat.ts";
import { wagenartVon } from "../../zug/waren/waren.ts";
import {
  auftragLohn,
  auftragStrafeEuro,
  auftragWarenwert,
  kohleWagenFaktor,
  RUECKGABE_FRIST_MS,
  tagSchluessel,
  type Warenauftrag,
  warenAuftragNochOffen,
} from "../../zug/waren/warenauftraege.ts";
import { type Aktionsergebnis, GELUNGEN, lehneAb } from "../aktionsergebnis.ts";
import { wagenBeiReisetempo } from "../depot/lokwertung.ts";
import type { Spiel } from "../spiel.ts";
import { pruefeAuftragsweg } from "./auftragsweg.ts";
import { auftragszieleVon, auftragszielMitId, rechneAuftragstag } from "./auftragsziele.ts";

/**
 * `eigen` appears only with "vergeben", while `reserviert` and `verpasst` appear only with
 * "offen".
 */
interface Auftragsstand {
  art: "offen" | "vergeben" | "erloschen";
  /** vom Spieler selbst angenommen */
  eigen?: boolean;
  reserviert?: { bisMs: number; name: string; eigen?: boolean };
  verpasst?: boolean;
}

export type Auftragsangebot = Warenauftrag & { stand: Auftragsstand };
/**
 * `luftKm` is 0 when the position of the train is unknown.
 */
export type Zeitungsauftrag = Auftragsangebot & { luftKm: number };

interface Fundort {
  auftrag: Warenauftrag;
  luftKm: number;
}

/** Was der Dienst über die Aufträge eines Bahnhofs meldet. */
interface Warenwelt {
  auftraege: Readonly<Record<string, Auftragswelt>>;
  standMs: number;
}

/**
 * "abbruch" is the default and leaves no message behind. The other two come from `warenSchritt`
 * and tell the player why the order was lost.
 */
type Abbruchgrund = "abbruch" | "frist" | "verdorben";

interface WarenauftraegeFelder {
  /**
   * Keyed by the station of origin. A new report replaces the previous one for that station as a
   * whole instead of being merged into it.
   */
  warenWeltMerk: Map<string, Warenwelt>;
}

/**
 * A function rather than a constant, so that each call gets its own map.
 */
export const warenauftraegeFelder = (): WarenauftraegeFelder => ({ warenWeltMerk: new Map() });

/**
 * Two days, 172,800,000 ms. An order can be accepted only on the day named in its id, so an older
 * entry no longer has to block anything.
 */
const GENOMMEN_MERKEN_MS = 2 * 86_400_000;
/** Luftlinie vom Zug, bis zu der ein Auftrag in der Zeitung als nah gilt */
export const NAH_KM = 60;
/**
 * Together with the two distant ones, an issue prints at most eight orders.
 */
const NAHE_HOECHSTENS = 6;
/** Jeder Weg kostet Rechenzeit: wer hier nichts fand, findet auch weiter weg selten etwas. */
const WEGE_HOECHSTENS = 24;
const FERNE_HOECHSTENS = 2;
const KEIN_AUFTRAG = "Kein solcher Auftrag.";
const WARE_FEHLT = "Die Ware ist nicht mehr ganz da.";

function setzeWarenWelt(spiel: Spiel, bahnhof: string, welt: Warenwelt): void {
  spiel.warenWeltMerk.set(bahnhof, welt);
}

function laufenderWarenAuftrag({ zustand }: Spiel, id: string): Warenauftrag | undefined {
  return zustand.warenAuftraege?.find((auftrag) => auftrag.id === id);
}

/** Lager des Werks in Wagenladungen. Ein Bahnhof, an dem noch niemand handelte, hat ein volles. */
function werkLager(
  { zustand }: Spiel,
  { von, gut }: Pick<Warenauftrag, "von" | "gut">,
  ms: number,
): { vorrat: number; grenze: number } {
  // A station that does not sell the good has neither stock nor limit. Otherwise both numbers come
  // from the same moment `ms`, so the seasonal limit fits the time being asked about.
  const posten = holeBahnhofsdatei(von)?.gueter?.kaufen?.[gut];
  if (!posten) return { vorrat: 0, grenze: 0 };
  const grenze = lagerMaxJetzt(posten, gut, ms);
  const lager = zustand.bahnhofLager[bahnhofsdateiSchluessel(von)];
  return { vorrat: lager?.kaufen[gut] === undefined ? grenze : kaufVorrat(lager, gut), grenze };
}

function warenAuftragStand(spiel: Spiel, auftrag: Warenauftrag, jetztMs = Date.now()): Auftragsstand {
  // The order of the checks matters. The player's own acceptance wins first, even if the service
  // has not reported it yet; then comes the service, then the stock. Without a report the stock
  // alone decides.
  if (spiel.zustand.warenGenommen?.[auftrag.id] !== undefined) return { art: "vergeben", eigen: true };
  const welt = spiel.warenWeltMerk.get(auftrag.von)?.auftraege[auftrag.id];
  if (welt?.genommen) return { art: "vergeben" };
  const { vorrat, grenze } = werkLager(spiel, auftrag, jetztMs);
  if (!warenAuftragNochOffen(auftrag, vorrat, grenze)) return { art: "erloschen" };
  const stand: Auftragsstand = { art: "offen" };
  // An expired reservation is simply left out, so nobody has to clear it away.
  if (welt?.reserviert && welt.reserviert.bisMs > jetztMs) stand.reserviert = welt.reserviert;
  if (welt?.verpasst) stand.verpasst = true;
  return stand;
}

function warenAuftraegeHier(spiel: Spiel, bahnhof: string, jetztMs = Date.now()): Auftragsangebot[] {
  // Nothing is filtered here: taken and lapsed orders stay in the list with their state. Each one
  // is copied, so the day's orders themselves are not changed.
  return auftragszieleVon(tagSchluessel(jetztMs), bahnhof).map((auftrag) => ({
    ...auftrag,
    stand: warenAuftragStand(spiel, auftrag, jetztMs),
  }));
}

/** Alle offenen Aufträge des Tages, der nächste zuerst. */
function* offeneNachNaehe(spiel: Spiel, jetztMs: number): Generator<void, Fundort[]> {
  // Yields before each station with orders, so a caller can spread the work. The sorted list is
  // the return value, not a yielded one, and is therefore fetched with `yield*`.
  const zug = spiel.ortDesZuges();
  const offene: Fundort[] = [];
  // Es sind Tausende: die Entfernung wird je Bahnhof gerechnet, und nur was gedruckt wird, bekommt einen eigenen Satz.
  for (const auftraege of yield* rechneAuftragstag(tagSchluessel(jetztMs))) {
    if (auftraege.length === 0) continue;
    yield;
    // The first order stands for its whole group, which relies on the orders of a group sharing
    // one origin. Stations without a position are skipped.
    const lage = bahnhoefe[auftraege[0].von]?.lage;
    if (!lage) continue;
    // With no known train position each distance is 0, so the orders all count as near and the
    // sort keeps their sequence.
    const luftKm = zug ? luftlinieKm(zug, lage) : 0;
    for (const auftrag of auftraege) {
      if (warenAuftragStand(spiel, auftrag, jetztMs).art === "offen") offene.push({ auftrag, luftKm });
    }
  }
  return offene.sort((a, b) => a.luftKm - b.luftKm);
}

/**
 * The state is determined afresh here, because `offeneNachNaehe` keeps only order and distance for
 * its many finds.
 */
const alsZeitungsauftrag = (spiel: Spiel, { auftrag, luftKm }: Fundort, jetztMs: number): Zeitungsauftrag => ({
  ...auftrag,
  stand: warenAuftragStand(spiel, auftrag, jetztMs),
  luftKm,
});

/** Die Aufträge einer Ausgabe: die nächsten und dazu ein paar ferne, die nur am Text `saat` hängen. */
export function* waehleZeitungsauftraege(
  spiel: Spiel,
  saat: string,
  jetztMs = Date.now(),
): Generator<void, Zeitungsauftrag[]> {
  const offene = yield* offeneNachNaehe(spiel, jetztMs);
  const nahe = offene.filter(({ luftKm }) => luftKm <= NAH_KM);
  // Works only because the list is sorted by distance: the near orders are then exactly its
  // beginning, and the rest is distant.
  const ferne = offene.slice(nahe.length);
  const auswahl = nahe.slice(0, NAHE_HOECHSTENS);
  let h = textZahl(saat);
  for (let n = 0; n < FERNE_HOECHSTENS && ferne.length > 0; n++) {
    // The same text gives the same draws from the same list. The unsigned shift keeps `h` from
    // going negative, so the remainder below cannot become a negative position.
    h = Math.imul(h ^ (h >>> 15), 2246822507) >>> 0;
    // Draws from the nearest quarter of the distant orders. With 40 of them and a remainder of
    // 730, the position is floor(0.73 × 10) = 7. With four or fewer it is the first.
    const stelle = Math.floor(((h % 1000) / 1000) * Math.max(1, Math.ceil(ferne.length / 4)));
    // Taking the order out of the list prevents the second draw from printing it again.
    auswahl.push(...ferne.splice(Math.min(stelle, ferne.length - 1), 1));
  }
  return auswahl.map((fund) => alsZeitungsauftrag(spiel, fund, jetztMs));
}

function warenAuftraegeFuerZeitung(spiel: Spiel, saat: string, jetztMs?: number): Zeitungsauftrag[] {
  // Runs the generator to its end in one go. An undefined time passes through and becomes the
  // current one there.
  return rechneDurch(waehleZeitungsauftraege(spiel, saat, jetztMs));
}

type Warenmenge = Pick<Warenauftrag, "gut" | "menge">;

/** Einheiten der Ware, die diese Wagen leer fassen. */
function fasseLeer(wagen: Spielzustand["gueterwagenImDepot"], gut: string): number {
  const art = wagenartVon(gut);
  let summe = 0;
  // Counts the capacity of each matching wagon as if it were empty; what it carries at the moment
  // is not looked at.
  for (const einer of wagen) if (einer.art === art) summe += fassungVonArt(gut, art, einer.bremserhaus);
  return summe;
}

/**
 * Rounds up, since a partly filled wagon is still needed: 50 units at 20 per wagon make 3. A
 * surplus gives a negative quantity, which becomes 0.
 */
const wagenFuer = (gut: string, menge: number) => Math.max(0, Math.ceil(menge / fassungVonArt(gut, wagenartVon(gut))));

/** So viele Wagen sind für den Auftrag noch zu kaufen. Abgehängte warten in jedem Depot, beladene werden wieder leer. */
function wagenZuKaufen({ zustand }: Spiel, { gut, menge }: Warenmenge): number {
  // Loaded wagons on the train count with their full capacity here, unlike in `leereWagenFehlen`,
  // which asks only for the room available now.
  return wagenFuer(gut, menge - fasseLeer([...zustand.gueterwagen, ...zustand.gueterwagenImDepot], gut));
}

/** So viele leere Wagen fehlen, um den Auftrag jetzt zu laden. */
function leereWagenFehlen(spiel: Spiel, { gut, menge }: Warenmenge): number {
  return wagenFuer(gut, menge - spiel.passtNoch(gut) - fasseLeer(spiel.zustand.gueterwagenImDepot, gut));
}

/** Warum der Auftrag für diesen Spieler zu groß ist: Kasse oder Lok reichen nicht, oder er kann die Wagen nicht zahlen. */
function auftragZuGross(spiel: Spiel, auftrag: Warenauftrag): "geld" | "lok" | "wagen" | null {
  // Checks money, then locomotive, then wagons, and names only the first obstacle; null means none
  // of the three. What remains after paying for the goods is also the budget for missing wagons.
  const uebrigEuro = spiel.zustand.spielerGeldEuro - auftragWarenwert(auftrag);
  if (uebrigEuro < 0) return "geld";
  // Converts the order into coal wagons, the measure the locomotive is compared in: 12 wagons with
  // a factor of 1.5 count as 8. The lower limit of 1 lets an order of one coal wagon pass with a
  // weak locomotive too.
  const kohlewagen = auftrag.wagen / kohleWagenFaktor(auftrag.gut);
  if (kohlewagen > Math.max(1, wagenBeiReisetempo(spiel.eigenschaften))) return "lok";
  return wagenZuKaufen(spiel, auftrag) * wagenPreisEuro(wagenartVon(auftrag.gut)) > uebrigEuro ? "wagen" : null;
}

/** Ob der Spieler den Auftrag bezahlen und mit seinem Zug ans Ziel bringen kann. */
export function* istAuftragMachbar(spiel: Spiel, auftrag: Warenauftrag): Generator<void, boolean> {
  // The cheap test comes first and saves the path check for orders that fail anyway.
  if (auftragZuGross(spiel, auftrag) !== null) return false;
  const hindernis = yield* pruefeAuftragsweg(spiel, auftrag);
  // An obstacle that exists only in wet conditions does not rule the order out.
  return hindernis === null || hindernis.nurBeiNaesse === true;
}

/** Der nächste offene Auftrag, den der Spieler schafft; in der Nähe lieber einer, für den er keine Wagen kaufen muss. */
export function* sucheMachbarenAuftrag(spiel: Spiel, jetztMs = Date.now()): Generator<void, Zeitungsauftrag | null> {
  let wahl: Fundort | null = null;
  let geprueft = 0;
  for (const fund of yield* offeneNachNaehe(spiel, jetztMs)) {
    // Once there is a choice, the search ends at 60 km. Without one it goes on farther out until
    // 24 paths have been checked.
    if ((wahl && fund.luftKm > NAH_KM) || geprueft >= WEGE_HOECHSTENS) break;
    const sofort = wagenZuKaufen(spiel, fund.auftrag) === 0;
    // With a choice in hand, only orders needing no new wagons can still improve it. Skipped
    // orders do not use up the path budget, because the counter rises only afterwards.
    if ((wahl && !sofort) || auftragZuGross(spiel, fund.auftrag) !== null) continue;
    geprueft++;
    if (!(yield* istAuftragMachbar(spiel, fund.auftrag))) continue;
    wahl = fund;
    // The first doable order without a wagon purchase ends the search. If one at 5 km needs wagons
    // and one at 20 km does not, the latter wins; if that one lay at 70 km, the order at 5 km
    // would stay.
    if (sofort) break;
  }
  return wahl && alsZeitungsauftrag(spiel, wahl, jetztMs);
}

/** Einheiten, die in die Wagen am Zug passen, und solche, für die hier noch leere Wagen anzuhängen sind. */
function platzMitDepot(spiel: Spiel, gut: string): { amZug: number; ausDepot: number } {
  const amZug = spiel.passtNoch(gut);
  // A value in `anhaengen` means that the depot contributes nothing, and only the room on the
  // train counts.
  if (spiel.gueterwagenDepot().anhaengen) return { amZug, ausDepot: 0 };
  const { zustand } = spiel;
  // Depot wagons count only as far as places are free on the train: with 10 places and 8 taken,
  // two wagons at most.
  const plaetze = Math.max(0, spiel.wagenPlaetzeHier() - zaehleWagenplaetze(zustand));
  const ausDepot = fasseLeer(wagenFuerWare(zustand.gueterwagenImDepot, gut).slice(0, plaetze), gut);
  return { amZug, ausDepot };
}

/** Was die Ware am Werk kostet, mit dem Nachlass für den, der ihm Rohstoff gebracht hat. */
const auftragskosten = (spiel: Spiel, { gut, menge, einkaufJe }: Warenauftrag): number =>
  spiel.kaufKosten(gut, menge, einkaufJe).summe;

/** Der Auftrag, wenn er sich jetzt annehmen lässt, sonst der Grund. */
function warenHindernis(spiel: Spiel, id: string, jetztMs = Date.now()): { a?: Warenauftrag; grund?: string } {
  // The day is part of the id, so an order from an earlier day is turned away before it is looked
  // up. The result carries either the order or a reason, not both.
  const heute = id.startsWith(`${tagSchluessel(jetztMs)}|`);
  const a = heute ? auftragszielMitId(id) : undefined;
  if (!a) return { grund: "Diesen Auftrag gibt es nicht mehr – er galt nur seinen Tag." };
  const grund = warumNichtAnnehmen(spiel, a, jetztMs);
  return grund ? { grund } : { a };
}

/**
 * Returns the first reason that applies, or null if the order can be accepted.
 */
function warumNichtAnnehmen(spiel: Spiel, auftrag: Warenauftrag, jetztMs: number): string | null {
  const { zustand } = spiel;
  if (spiel.bahnhofHier() !== auftrag.von) return `Annehmen geht nur in ${zielName(auftrag.von)}.`;
  const geschlossen = spiel.depotOffen();
  if (geschlossen) return geschlossen;
  const { art, reserviert } = warenAuftragStand(spiel, auftrag, jetztMs);
  if (art === "vergeben") return "Diesen Auftrag hat schon jemand angenommen.";
  if (art === "erloschen") return "Das Lager ist nicht mehr voll – der Auftrag ist erloschen.";
  // A reservation by the player is no obstacle; only someone else's is.
  if (reserviert && !reserviert.eigen) return `Reserviert durch ${reserviert.name}.`;
  const kostet = auftragskosten(spiel, auftrag);
  if (kostet > zustand.spielerGeldEuro) {
    return `Dafür fehlen ${euroText(kostet - zustand.spielerGeldEuro)} – die Ware kostet ${euroText(kostet)}.`;
  }
  if (istVerdorbenGeladen(zustand, auftrag.gut)) return "Erst die verdorbene Ware abgeben.";
  const { amZug, ausDepot } = platzMitDepot(spiel, auftrag.gut);
  // Exactly enough room is sufficient. The wagons still in the depot may be counted, because
  // `nimmWarenAuftrag` attaches them before it buys.
  if (amZug + ausDepot >= auftrag.menge) return null;
  return `Dafür fehlen passende Wagen (${wagennameFuer(auftrag.gut)}) – anhängen im Depot.`;
}

function nimmWarenAuftrag(spiel: Spiel, id: string, jetztMs = Date.now()): Aktionsergebnis {
  // Checks everything again at the moment of accepting, as stock, money or state may have changed
  // since the order was displayed.
  const { a: auftrag, grund } = warenHindernis(spiel, id, jetztMs);
  if (!auftrag) return { erfolg: false, grund };
  const { zustand } = spiel;
  const { von, ziel, gut, menge, einkaufJe } = auftrag;
  const hier = zustand.aktuellerBahnhofName;
  const datei = holeBahnhofsdatei(von);
  // The stock is brought up to date before the purchase draws on it.
  if (datei) frischeBahnhofslager(zustand, von, datei);
  // Wagons must be attached before the purchase, or goods that fit only with depot wagons would
  // find no room.
  spiel.haengeFuerWareAn(gut, menge);
  const vorher = zustand.spielerGeldEuro;
  if (!spiel.lokBleibtStehen(() => kaufeWare(zustand, hier, gut, menge, einkaufJe))) {
    return lehneAb("So viel liegt nicht mehr da – oder das Geld reicht nicht.");
  }
  // Books the difference in the balance, so the statistics show what was really paid, including a
  // discount.
  bucheAusgabe(zustand.statistik, vorher - zustand.spielerGeldEuro);
  // Auch wenn der Auftrag unterwegs verfällt, heißt das Ziel der Fahrt noch so.
  spiel.merkeOrt(ziel);
  // A copy with its own clock: `restS` is in seconds, so a period of 7,200,000 ms starts at 7200.
  const angenommen = { ...auftrag, angenommenMs: jetztMs, restS: auftrag.fristMs / 1000 };
  zustand.warenAuftraege = [...(zustand.warenAuftraege ?? []), angenommen];
  // Old entries are cleared out only when a new order is accepted, which keeps the list in the
  // save short.
  const junge = Object.entries(zustand.warenGenommen ?? {}).filter(([, ms]) => ms > jetztMs - GENOMMEN_MERKEN_MS);
  // From here on `warenAuftragStand` reports the order as taken by the player, so it cannot be
  // accepted twice.
  zustand.warenGenommen = { ...Object.fromEntries(junge), [id]: jetztMs };
  spiel.starteFahrtAmBahnsteig(streckenName(von, ziel));
  // Saving comes last so that purchase, order and journey go into the save together.
  spiel.speichern();
  return GELUNGEN;
}

function vergissAuftrag(zustand: Spielzustand, id: string): void {
  // Builds a new array instead of removing from the old one. `warenSchritt` relies on this: it is
  // still walking through the old array when an order is broken off.
  zustand.warenAuftraege = zustand.warenAuftraege?.filter((auftrag) => auftrag.id !== id);
}

function warenZurueckHindernis(spiel: Spiel, id: string, jetztMs = Date.now()): string | null {
  const auftrag = laufenderWarenAuftrag(spiel, id);
  if (!auftrag) return KEIN_AUFTRAG;
  // This period runs by the clock, unlike the delivery period, which falls with the driving steps.
  // An order without a time of acceptance counts as long past.
  if (jetztMs - (auftrag.angenommenMs ?? 0) > RUECKGABE_FRIST_MS) return "Die Stunde zum Zurückgeben ist vorbei.";
  if (spiel.bahnhofHier() !== auftrag.von) return `Zurückgeben geht nur in ${zielName(auftrag.von)}.`;
  const { zustand } = spiel;
  // What matters is the quantity that can be returned now; if part of it is missing, the whole
  // return is refused.
  const { menge } = rueckgabeAngebot(zustand, zustand.aktuellerBahnhofName, auftrag.gut, jetztMs);
  return menge < auftrag.menge ? WARE_FEHLT : null;
}

function gibWarenAuftragZurueck(spiel: Spiel, id: string, jetztMs = Date.now()): Aktionsergebnis {
  const grund = warenZurueckHindernis(spiel, id, jetztMs);
  const auftrag = laufenderWarenAuftrag(spiel, id);
  if (grund || !auftrag) return lehneAb(grund ?? KEIN_AUFTRAG);
  const { zustand } = spiel;
  const { gut, menge } = auftrag;
  // The balance is remembered before the return, so that exactly the refunded amount is booked as
  // income.
  const vorher = zustand.spielerGeldEuro;
  const gibZurueck = () => gibWareZurueck(zustand, zustand.aktuellerBahnhofName, gut, menge, jetztMs);
  if (!spiel.lokBleibtStehen(gibZurueck)) return lehneAb("Zurückgeben ging nicht.");
  bucheEinnahme(zustand.statistik, zustand.spielerGeldEuro - vorher);
  vergissAuftrag(zustand, id);
  // Without this entry the order no longer counts as taken by the player and can be offered again
  // the same day, provided the service and the stock allow it.
  if (zustand.warenGenommen) delete zustand.warenGenommen[id];
  spiel.speichern();
  return GELUNGEN;
}

/** Die Ware bleibt im Zug; die Strafe kostet höchstens, was da ist. */
function brichWarenAuftragAb(
  spiel: Spiel,
  id: string,
  grund: Abbruchgrund = "abbruch",
): { erfolg: boolean; strafeEuro?: number } {
  const auftrag = laufenderWarenAuftrag(spiel, id);
  if (!auftrag) return { erfolg: false };
  const { zustand } = spiel;
  const strafeEuro = auftragStrafeEuro(auftrag);
  // The statistics receive the amount returned by `zieheStrafeAb`, not the nominal penalty.
  bucheAusgabe(zustand.statistik, zieheStrafeAb(zustand, strafeEuro));
  vergissAuftrag(zustand, id);
  // Clears an earlier message first, so an order given up by choice does not leave an old loss on
  // display.
  zustand.warenMeldung = undefined;
  if (grund !== "abbruch") {
    const was = grund === "frist" ? "die Frist ist abgelaufen" : "die Ware ist verdorben";
    zustand.warenMeldung = `${auftrag.gut} nach ${zielName(auftrag.ziel)}: ${was} – ${euroText(strafeEuro)} Strafe.`;
    // Im Bahnhof steht es, bis es gelesen ist; unterwegs soll niemand umsonst weiterfahren.
    spiel.zeigeHinweis("Warenauftrag verloren", zustand.warenMeldung, undefined, undefined, true);
  }
  spiel.speichern();
  return { erfolg: true, strafeEuro };
}

function warenLieferHindernis(spiel: Spiel, id: string): string | null {
  const auftrag = laufenderWarenAuftrag(spiel, id);
  if (!auftrag) return KEIN_AUFTRAG;
  if (spiel.bahnhofHier() !== auftrag.ziel) return `Abliefern geht nur in ${zielName(auftrag.ziel)}.`;
  // A missing `restS` counts as 0 and therefore as expired.
  if (!((auftrag.restS ?? 0) > 0)) return "Die Frist ist abgelaufen.";
  if (!spiel.abladen().ok) return "Hier lässt sich nicht abladen.";
  const posten = postenVon(spiel.zustand, auftrag.gut);
  // Partial deliveries do not exist: with 30 units ordered, 29 on board are refused.
  if (!posten || posten.menge < auftrag.menge) return WARE_FEHLT;
  return posten.verdorben ? "Die Ware ist verdorben." : null;
}

function liefereWarenAuftrag(spiel: Spiel, id: string): Aktionsergebnis & { erloesEuro?: number } {
  const grund = warenLieferHindernis(spiel, id);
  const auftrag = laufenderWarenAuftrag(spiel, id);
  if (grund || !auftrag) return lehneAb(grund ?? KEIN_AUFTRAG);
  const { zustand } = spiel;
  const { gut, menge } = auftrag;
  const ort = zustand.aktuellerBahnhofName;
  // The reward comes from the order itself, so the current price at the destination plays no part
  // in it.
  const erloesEuro = auftragLohn(auftrag);
  if (!spiel.lokBleibtStehen(() => verkaufeFuerSumme(zustand, ort, gut, menge, erloesEuro))) {
    return lehneAb("Abliefern ging nicht.");
  }
  bucheVerkauf(zustand.statistik, gut, menge, erloesEuro, ort, menge * stueckKg(gut));
  // Only the running order is removed. Its entry in `warenGenommen` stays, so the same order does
  // not become open again that day.
  vergissAuftrag(zustand, id);
  spiel.speichern();
  return { erfolg: true, erloesEuro };
}

/** Verdorbenes wirft der nächste Halt weg; dann fehlt es, und nur die Entsorgung weiß noch davon. */
function istVerdorben({ zugLadung, entsorgt }: Spielzustand, { gut, menge }: Warenauftrag): boolean {
  let geladen = 0;
  for (let i = 0; i < zugLadung.length; i++) {
    if (zugLadung[i].gut !== gut) continue;
    // One spoiled entry of the good is enough, even if sound goods of the same kind would cover
    // the order.
    if (zugLadung[i].verdorben) return true;
    geladen += zugLadung[i].menge;
  }
  // Missing goods count as spoiled only if the disposal lists the same good. With 30 ordered and
  // 10 loaded, the order is lost if it is listed there; otherwise it keeps running.
  if (geladen >= menge || !entsorgt) return false;
  for (let i = 0; i < entsorgt.waren.length; i++) if (entsorgt.waren[i].gut === gut) return true;
  return false;
}

/** Läuft in jedem Fahrschritt, solange es Aufträge gibt. */
function warenSchritt(spiel: Spiel, dtS: number): void {
  const { zustand } = spiel;
  const auftraege = zustand.warenAuftraege;
  if (!auftraege) return;
  // Several orders can end in the same step. Each removal replaces the array in the state, while
  // this loop keeps its own, so no order is skipped.
  for (let i = auftraege.length - 1; i >= 0; i--) {
    const auftrag = auftraege[i];
    // Time passes in seconds of the driving step, not by the clock. An order without a remaining
    // time starts from its full period.
    const restS = (auftrag.restS ?? auftrag.fristMs / 1000) - dtS;
    auftrag.restS = restS;
    // Spoilage is tested before the period, so it is the reason given when both occur in one step.
    // A remaining time of exactly 0 already counts as expired.
    if (istVerdorben(zustand, auftrag)) brichWarenAuftragAb(spiel, auftrag.id, "verdorben");
    else if (!(restS > 0)) brichWarenAuftragAb(spiel, auftrag.id, "frist");
  }
}

function warenMeldungGelesen({ zustand }: Spiel): void {
  zustand.warenMeldung = undefined;
}

/**
 * Helpers such as `werkLager` and `vergissAuftrag` stay private. Changes to running orders from
 * outside should go through these functions, since they keep money, statistics and save in step.
 */
export const warenauftraegeMethoden = {
  setzeWarenWelt,
  laufenderWarenAuftrag,
  warenAuftragStand,
  warenAuftraegeHier,
  warenAuftraegeFuerZeitung,
  wagenZuKaufen,
  leereWagenFehlen,
  auftragZuGross,
  platzMitDepot,
  auftragskosten,
  warenHindernis,
  nimmWarenAuftrag,
  warenZurueckHindernis,
  gibWarenAuftragZurueck,
  brichWarenAuftragAb,
  warenLieferHindernis,
  liefereWarenAuftrag,
  warenMeldungGelesen,
  warenSchritt,
};

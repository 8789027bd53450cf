// Kaufen und Verkaufen am Bahnhof: die Prüfungen, die der Spieler sieht, um die Handlungen am Spielstand.
import {
  gebeWareAb,
  gibWareZurueck,
  kaufeWare,
  type Rueckgabeangebot,
  rechneRueckkauf,
  rueckgabeAngebot,
  verkaufeWare,
} from "../../stand/buchung/handel.ts";
import { postenVon } from "../../stand/buchung/ladung.ts";
import { weltdienst } from "../../stand/buchung/weltdienst.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { bucheAusgabe, bucheEinnahme, bucheErstattung, bucheVerkauf } from "../../zug/statistik.ts";
import {
  findeBahnhofUnterZug,
  findeGefuelltenBahnsteig,
  pruefeZugstand,
  type Zugstand,
} from "../../zug/strecke/bahnsteig.ts";
import { rechneLoklaenge, rechneVorlaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { frischeBahnhofslager, holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { fassungAmZug, stueckKg } from "../../zug/waren/mengen.ts";
import { istVerdorbenGeladen } from "../../zug/waren/verderb.ts";
import { summiereMenge } from "../../zug/waren/warenauftraege.ts";
import { kaufbarMitGeld, rabattMenge, rabattPreis } from "../../zug/waren/werke.ts";
import { merkeVerkauf } from "../auskunft/tipps.ts";
import {
  type Handelsart,
  type Handelsergebnis,
  handleGemeinsam,
  istHandelUnterwegs,
} from "../gesellschaft/handelssender.ts";
import { ladeBahnhofLager } from "../gesellschaft/weltlager.ts";
import type { Spiel } from "../spiel.ts";

export const WAGEN_FEHLEN = "Dafür fehlen passende Wagen am Zug.";
/**
 * handelVorab returns this when the goods are aboard but frei says no, so it is kept apart from
 * the sentence for too little cargo.
 */
export const GEHOERT_AUFTRAG = "Das gehört zu einem Warenauftrag – abliefern oder den Auftrag zurückgeben.";

/**
 * Early exits in abladen return ok alone; the distances inherited from Zugstand are there only
 * once the train was measured against a platform.
 */
export interface Abladelage extends Zugstand {
  ok: boolean;
}

const hier = ({ zustand }: Spiel) => zustand.aktuellerBahnhofName;
/**
 * Can come back empty; each of the three price helpers below that read it has its own answer for
 * that case.
 */
const vorratHier = (spiel: Spiel) => holeBahnhofslager(spiel.zustand, hier(spiel));

/**
 * Repeats the capacity check of handelVorab, because the train may have changed between the check
 * and the booking. Nothing is booked or saved unless kaufeWare succeeds.
 */
function kaufe(spiel: Spiel, gut: string, menge: number, preisJe: number): boolean {
  const { zustand } = spiel;
  if (spiel.eigenschaften.keine_wagen) return false;
  // Must run before fassungAmZug is read, so that whatever it changes about the wagons already
  // counts towards the capacity.
  spiel.haengeFuerWareAn(gut, menge);
  if (fassungAmZug(zustand.gueterwagen, gut) < menge) return false;
  const vorher = zustand.spielerGeldEuro;
  if (!spiel.lokBleibtStehen(() => kaufeWare(zustand, hier(spiel), gut, menge, preisJe))) return false;
  // Books the real change in money instead of menge * preisJe, which would miss a discount: from
  // 100 to 60 euros books 40.
  bucheAusgabe(zustand.statistik, vorher - zustand.spielerGeldEuro);
  // abladen reads this mark and then allows unloading at this station without measuring the
  // platform.
  zustand.kaufBahnhof = hier(spiel);
  spiel.speichern();
  return true;
}

function verkaufe(spiel: Spiel, gut: string, menge: number): boolean {
  const { zustand } = spiel;
  if (!abladen(spiel).ok || !frei(spiel, gut, menge)) return false;
  const bahnhof = hier(spiel);
  const vorher = zustand.spielerGeldEuro;
  // Has to be read before the sale, which may use up the posten. Without a known purchase price it
  // is 0, and the sale then never counts as a loss below.
  const einkauf = menge * (postenVon(spiel.zustand, gut)?.kaufpreis_je ?? 0);
  if (!spiel.lokBleibtStehen(() => verkaufeWare(zustand, bahnhof, gut, menge))) return false;
  const erloes = zustand.spielerGeldEuro - vorher;
  bucheVerkauf(zustand.statistik, gut, menge, erloes, bahnhof, menge * stueckKg(gut));
  zustand.zusatzhilfen ??= {};
  // The flag means sold at a loss: 10 units bought at 3 euros make einkauf 30, so proceeds of 25
  // set it and proceeds of 30 do not.
  merkeVerkauf(zustand.zusatzhilfen, einkauf > 0 && erloes < einkauf);
  spiel.speichern();
  return true;
}

/**
 * Checks neither the platform nor bound goods itself; handelVorab covers the quantity through frei
 * and ruecknahme before handle gets here.
 */
function gibZurueck(spiel: Spiel, gut: string, menge: number): boolean {
  const { zustand } = spiel;
  const vorher = zustand.spielerGeldEuro;
  if (!spiel.lokBleibtStehen(() => gibWareZurueck(zustand, hier(spiel), gut, menge))) return false;
  bucheErstattung(zustand.statistik, zustand.spielerGeldEuro - vorher);
  spiel.speichern();
  return true;
}

function gebeAb(spiel: Spiel, gut: string, menge: number): boolean {
  const { zustand } = spiel;
  if (!abladen(spiel).ok || !frei(spiel, gut, menge)) return false;
  const vorher = zustand.spielerGeldEuro;
  if (!spiel.lokBleibtStehen(() => gebeWareAb(zustand, hier(spiel), gut, menge))) return false;
  // Booked as income, not through bucheVerkauf, so goods handed over do not enter the sales
  // figures by good and station.
  bucheEinnahme(zustand.statistik, zustand.spielerGeldEuro - vorher);
  spiel.speichern();
  return true;
}

/** Warum der Handel nicht geht, in dem Satz, der unter der Ware steht. */
export function handelVorab(spiel: Spiel, art: Handelsart, gut: string, menge: number): string | null {
  const { zustand } = spiel;
  if (art === "kaufen") {
    if (istVerdorbenGeladen(zustand, gut)) return "Erst die verdorbene Ware abgeben.";
    // The check is not a pure query: it already prepares the wagons, exactly as kaufe does, so
    // both judge the same train.
    spiel.haengeFuerWareAn(gut, menge);
    return fassungAmZug(zustand.gueterwagen, gut) < menge ? WAGEN_FEHLEN : null;
  }
  // Returning goods is the one way of unloading that does not need the train to stand properly at
  // the platform.
  if (art !== "zurueck" && !abladen(spiel).ok) return "Hier lässt sich nicht abladen.";
  // Written as a negated >= so that a menge of NaN is refused too; a plain < would let it through.
  if (!((postenVon(spiel.zustand, gut)?.menge ?? 0) >= menge)) return "So viel ist nicht geladen.";
  if (!frei(spiel, gut, menge)) return GEHOERT_AUFTRAG;
  if (art === "verkaufen") return istVerdorbenGeladen(zustand, gut) ? "Verdorbenes will niemand." : null;
  if (art === "zurueck") return ruecknahme(spiel, gut).menge < menge ? "So viel geht hier nicht zurück." : null;
  // Only "abgeben" is left at this point, and it is limited by what the station takes back.
  return rechneRueckkauf(zustand, hier(spiel), gut) < menge ? "So viel lässt sich hier nicht abgeben." : null;
}

/** Der eine Weg, auf dem die Karten des Bahnhofs handeln. */
async function handle(
  spiel: Spiel,
  art: Handelsart,
  gut: string,
  menge: number,
  lokal: () => boolean,
): Promise<Handelsergebnis> {
  // The quantity stays a parameter: the local path asks with menge, while handleGemeinsam gets the
  // function and can ask with a total of its own.
  const pruefe = (gesamt: number) => handelVorab(spiel, art, gut, gesamt);
  // "abgeben" always stays local, even when the world service trades.
  if (art !== "abgeben" && weltdienst.handelt()) return handleGemeinsam(spiel, art, gut, menge, pruefe, lokal);
  // Was gerade über den Dienst verkauft wird, soll nicht zugleich abgegeben werden.
  if (istHandelUnterwegs()) return { ok: false };
  const fehler = pruefe(menge);
  // If lokal itself fails, the result is ok: false without a sentence, as there is only text for
  // what pruefe found.
  return fehler ? { ok: false, fehler } : { ok: lokal() };
}

/** Was zu einem Auftrag gehört, geht nur mit ihm zurück. */
function ruecknahme(spiel: Spiel, gut: string): Rueckgabeangebot {
  const angebot = rueckgabeAngebot(spiel.zustand, hier(spiel), gut);
  // The smaller limit wins: the station takes 8, 10 are loaded and 5 belong to an order, so 5 can
  // go back. At 0 the price is dropped as well.
  const menge = Math.min(angebot.menge, freieMenge(spiel, gut));
  return menge > 0 ? { ...angebot, menge } : { menge: 0, preis: 0 };
}

function kaufKosten(spiel: Spiel, gut: string, menge: number, preisJe: number): { summe: number; mitRabatt: number } {
  const vorrat = vorratHier(spiel);
  // Without a stock record the price stays linear and no unit counts as discounted.
  return vorrat ? rabattPreis(vorrat, gut, menge, preisJe) : { summe: menge * preisJe, mitRabatt: 0 };
}

/** Einheiten, die es hier noch mit Nachlass gibt. */
function rabattHier(spiel: Spiel, gut: string): number {
  const vorrat = vorratHier(spiel);
  return vorrat ? rabattMenge(vorrat, gut) : 0;
}

/** Einheiten, für die das Geld reicht. */
function kaufbar(spiel: Spiel, gut: string, preisJe: number): number {
  const vorrat = vorratHier(spiel);
  // Without a stock record nothing is affordable, although kaufKosten would still name a price.
  return vorrat ? kaufbarMitGeld(vorrat, gut, spiel.zustand.spielerGeldEuro, preisJe) : 0;
}

/** Einheiten, die noch in die Wagen am Zug passen. */
function passtNoch(spiel: Spiel, gut: string): number {
  return spiel.eigenschaften.keine_wagen ? 0 : fassungAmZug(spiel.zustand.gueterwagen, gut);
}

/**
 * Adds up all orders for this good, wherever they lead; a state without an order list counts as
 * none.
 */
function gebundeneMenge({ zustand }: Spiel, gut: string): number {
  return summiereMenge(zustand.warenAuftraege ?? [], gut);
}

/** Einheiten im Zug, die keinem Warenauftrag gehören. */
function freieMenge(spiel: Spiel, gut: string): number {
  return Math.max(0, (postenVon(spiel.zustand, gut)?.menge ?? 0) - gebundeneMenge(spiel, gut));
}

/** Ob so viel im Zug keinem Warenauftrag gehört. */
function frei(spiel: Spiel, gut: string, menge: number): boolean {
  // Unlike freieMenge this does not clip at 0: with 3 loaded and 5 bound the difference is -2, so
  // even a menge of 0 is refused.
  return (postenVon(spiel.zustand, gut)?.menge ?? 0) - gebundeneMenge(spiel, gut) >= menge;
}

/**
 * Abgeladen wird, wenn der ganze Zug am Bahnsteig steht. Ein überlanger steht richtig, wenn er den Bahnsteig ganz
 * bedeckt. Wer hier gekauft hat und seither nicht losfuhr, darf überall abladen.
 */
function abladen(spiel: Spiel): Abladelage {
  const { zustand, strecke } = spiel;
  if (!zustand.zugStehtInBahnhof || !spiel.steht) return { ok: false };
  // The first half keeps an unset kaufBahnhof from matching a station name that is empty as well.
  if (zustand.kaufBahnhof && zustand.kaufBahnhof === hier(spiel)) return { ok: true };
  const laengeM = rechneZuglaenge(zustand);
  const spitzeM = spiel.lokSpitzeM();
  // A platform filled by the train takes precedence; only without one does the station under the
  // locomotive count, so that a train standing partly outside still gets its distances.
  const bahnsteig =
    findeGefuelltenBahnsteig(strecke.segmente, spitzeM, laengeM) ??
    findeBahnhofUnterZug(strecke.segmente, spitzeM, rechneLoklaenge(zustand), rechneVorlaenge(zustand));
  if (!bahnsteig) return { ok: false };
  const stand = pruefeZugstand({ vonM: bahnsteig.start, bisM: bahnsteig.end }, spitzeM, laengeM);
  // Compared with undefined, not for truth, so a distance of 0 would still count as out of place.
  // The distances are passed on for whoever shows how far to move.
  return { ok: stand.vorM === undefined && stand.zurueckM === undefined, ...stand };
}

/** Vor dem Bahnhofsbildschirm: der Vorrat soll der von heute sein, und die Orte darauf soll die Karte kennen. */
function bereiteBahnhofVor(spiel: Spiel): void {
  const bahnhof = hier(spiel);
  const datei = holeBahnhofsdatei(bahnhof);
  // Without a station file the stock stays as it is, but the destinations are still requested
  // below.
  if (datei) frischeBahnhofslager(spiel.zustand, bahnhof, datei);
  spiel.nenneZieleAb(bahnhofSchluesselVon(bahnhof));
}

function holeGemeinsamesLager(spiel: Spiel): Promise<boolean> {
  return ladeBahnhofLager(spiel.zustand, hier(spiel));
}

/**
 * Each function takes the game first, yet callers use them as methods of it, as lager.ts does with
 * spiel.frei(gut, menge). handelVorab is left out and has to be imported.
 */
export const handelMethoden = {
  kaufe,
  verkaufe,
  gibZurueck,
  gebeAb,
  handle,
  ruecknahme,
  kaufKosten,
  rabattHier,
  kaufbar,
  passtNoch,
  gebundeneMenge,
  freieMenge,
  frei,
  abladen,
  bereiteBahnhofVor,
  holeGemeinsamesLager,
};

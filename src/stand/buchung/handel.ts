// Waren und Geld zwischen Zug und Bahnhof. Jede Handlung prüft zuerst und ändert erst dann; sie zeigt und sichert nichts.

import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import type { Zeitpunkt } from "../../zug/grund/kalender.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { ladeInWagen } from "../../zug/wagen/gueterwagen.ts";
import { rechneAbnahme } from "../../zug/waren/abnahme.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { kurvenPreis, stueckeAusWagen, wagenFassung } from "../../zug/waren/mengen.ts";
import { istVerderblich } from "../../zug/waren/verderb.ts";
import {
  kapazitaetNachVerkauf,
  kaufVorrat,
  vorratNachKauf,
  vorratNachRueckgabe,
  vorratNachRueckkauf,
} from "../../zug/waren/vorrat.ts";
import type { Ladeposten, Rueckgabe } from "../../zug/waren/waren.ts";
import {
  type Kettenuebersicht,
  kettenUebersicht,
  rabattPreis,
  verkaufKapazitaetMitWerk,
  werkBeliefern,
} from "../../zug/waren/werke.ts";
import { entnimmLadung, entnimmLadungAn, type Ladungsstand, postenVon } from "./ladung.ts";

type Rueckgabeposten = Rueckgabe;

/**
 * With nothing to return, amount and price are 0 and `bisMs` is missing.
 */
export interface Rueckgabeangebot {
  menge: number;
  /** mittlerer Preis je Einheit */
  preis: number;
  /** bis dahin nimmt der Bahnhof noch etwas zurück */
  bisMs?: number;
}

/** So lange nimmt ein Bahnhof Gekauftes zum selben Preis zurück. */
const WARENRUECKGABE_MS = 3_600_000;
/** Ungewollte Ware geht für diesen Teil ihres Kaufpreises weg. */
export const RUECKKAUF_ANTEIL = 0.25;

/**
 * Tolerance for rounding: what is left of a purchase at or below this counts as used up.
 */
const KLEINSTE_MENGE = 1e-9;

type Handelsstand = Pick<Spielzustand, "spielerGeldEuro" | "zugLadung" | "gueterwagen" | "bahnhofLager">;

function istGanzeMenge(menge: number): boolean {
  // Refuses 0, negative numbers, 2.5 and also anything that is not a number.
  return Number.isInteger(menge) && menge > 0;
}

/** Einheiten, die der Bahnhof jetzt verkauft. */
export function kaufbareEinheiten(zustand: Handelsstand, bahnhof: string, gut: string): number {
  const vorrat = holeBahnhofslager(zustand, bahnhof);
  // The stock is kept in wagon loads and converted to units here. A station without a market sells
  // 0.
  return vorrat ? stueckeAusWagen(gut, kaufVorrat(vorrat, gut)) : 0;
}

/**
 * False means that money, load and wagons are unchanged, because the last check comes before the
 * first booking.
 */
export function kaufeWare(
  zustand: Handelsstand,
  bahnhof: string,
  gut: string,
  menge: number,
  preisJe: number,
): boolean {
  if (!istGanzeMenge(menge) || wagenFassung(zustand.gueterwagen, gut) < menge) return false;
  const vorrat = holeBahnhofslager(zustand, bahnhof);
  if (!vorrat) return false;
  // `summe` is for the whole amount, `mitRabatt` the part of it that was discounted. Three units
  // at 100 with 1.5 discounted come to 285.
  const { summe, mitRabatt } = rabattPreis(vorrat, gut, menge, preisJe);
  // Andersherum gefragt ließe ein Preis, der keine Zahl ist, den Kauf durch.
  if (!(summe <= zustand.spielerGeldEuro) || kaufbareEinheiten(zustand, bahnhof, gut) < menge) return false;
  const posten = postenVon(zustand, gut);
  // Fresh goods are not added to a spoiled item, since there is one condition for the whole item.
  if (posten?.verdorben) return false;

  zustand.spielerGeldEuro -= summe;
  // Each purchase keeps its own station, price and time, because the item itself only knows the
  // mean price and could not tell what to pay back.
  const rueckgabe: Rueckgabeposten = { bahnhof, menge, preis: summe / menge, ms: Date.now() };
  if (mitRabatt > 0) rueckgabe.rabatt = mitRabatt;
  vorratNachKauf(vorrat, gut, menge, mitRabatt);
  ladeInWagen(zustand.gueterwagen, gut, menge);
  if (posten) {
    // Must come before the amount is raised, as it needs the old one: 4 at 10 plus 4 for 80 in
    // total give 120 / 8 = 15.
    posten.kaufpreis_je = (posten.menge * posten.kaufpreis_je + summe) / (posten.menge + menge);
    posten.menge += menge;
    posten.rueckgabe = [...(posten.rueckgabe ?? []), rueckgabe];
  } else {
    const neu: Ladeposten = { gut, menge, kaufpreis_je: summe / menge, rueckgabe: [rueckgabe] };
    // Only a new perishable item starts at freshness 1; adding to an existing one leaves its value
    // alone.
    if (istVerderblich(gut)) neu.frische = 1;
    zustand.zugLadung.push(neu);
  }
  return true;
}

/** Käufe dieses Postens, die der Bahnhof jetzt noch zurücknimmt. */
function rueckgabePosten(posten: Ladeposten, bahnhof: string, jetztMs: number): Rueckgabeposten[] {
  // The list is new, but its entries are the stored purchases themselves. So `waehleRueckgaben`
  // may reverse it without disturbing the item, while `gibWareZurueck` can reduce the entries in
  // place. At exactly one hour a purchase is out.
  return (posten.rueckgabe ?? []).filter(
    (kauf) => kauf.bahnhof === bahnhof && kauf.ms + WARENRUECKGABE_MS > jetztMs && kauf.menge > 0,
  );
}

export function rueckgabeAngebot(
  zustand: Ladungsstand,
  bahnhof: string,
  gut: string,
  jetztMs = Date.now(),
): Rueckgabeangebot {
  const posten = postenVon(zustand, gut);
  const kaeufe = posten && !posten.verdorben ? rueckgabePosten(posten, bahnhof, jetztMs) : [];
  if (!posten || kaeufe.length === 0) return { menge: 0, preis: 0 };
  let menge = 0;
  let euro = 0;
  let zuletztMs = 0;
  for (const kauf of kaeufe) {
    menge += kauf.menge;
    euro += kauf.menge * kauf.preis;
    // The latest purchase sets the end. Earlier ones drop out before that, so the offered amount
    // can shrink while `bisMs` stays the same.
    zuletztMs = Math.max(zuletztMs, kauf.ms);
  }
  // No more than is still on the train. The price is the mean over all open purchases, whereas a
  // partial return is paid by the individual ones.
  return { menge: Math.min(menge, posten.menge), preis: euro / menge, bisMs: zuletztMs + WARENRUECKGABE_MS };
}

/** Aus welchen Käufen so viele Einheiten zurückgehen: die zuletzt gekauften zuerst. */
function waehleRueckgaben(posten: Ladeposten, bahnhof: string, menge: number, jetztMs: number) {
  const auswahl: { kauf: Rueckgabeposten; weg: number }[] = [];
  let rest = menge;
  // New purchases are appended, so reversing puts the latest first. With 6 at 90 and then 4 at
  // 100, six units take all 4 and 2 of the older.
  for (const kauf of rueckgabePosten(posten, bahnhof, jetztMs).reverse()) {
    const weg = Math.min(rest, kauf.menge);
    // Also ends the loop at once when nothing, or something that is not a number, is asked for.
    if (!(weg > 0)) break;
    auswahl.push({ kauf, weg });
    rest -= weg;
  }
  return auswahl;
}

/** Was der Bahnhof für so viele Einheiten zurückzahlt. */
export function rechneRueckgabeEuro(
  zustand: Ladungsstand,
  bahnhof: string,
  gut: string,
  menge: number,
  jetztMs = Date.now(),
): number {
  const posten = postenVon(zustand, gut);
  if (!posten) return 0;
  // Uses the same selection as the return itself, so the displayed sum and the paid sum match.
  // Units beyond the open purchases add nothing.
  return waehleRueckgaben(posten, bahnhof, menge, jetztMs).reduce((euro, { kauf, weg }) => euro + weg * kauf.preis, 0);
}

/** Gibt Ware zum bezahlten Preis zurück, die zuletzt gekaufte zuerst. */
export function gibWareZurueck(
  zustand: Handelsstand,
  bahnhof: string,
  gut: string,
  menge: number,
  jetztMs = Date.now(),
): boolean {
  // The position is needed later for unloading. If the good is missing it is -1, which yields no
  // item and is caught below.
  const index = zustand.zugLadung.findIndex((posten) => posten.gut === gut);
  const posten = zustand.zugLadung[index];
  if (!posten || !istGanzeMenge(menge)) return false;
  // Nothing has been changed up to here; a larger amount would otherwise leave the train without
  // being paid for.
  if (menge > rueckgabeAngebot(zustand, bahnhof, gut, jetztMs).menge + KLEINSTE_MENGE) return false;

  let euro = 0;
  let rabatt = 0;
  for (const { kauf, weg } of waehleRueckgaben(posten, bahnhof, menge, jetztMs)) {
    euro += weg * kauf.preis;
    if (kauf.rabatt) {
      // The discount goes back in proportion: 1.5 on three units, two returned, gives 1 and leaves
      // 0.5. This has to happen before `kauf.menge` shrinks, as it divides by the old amount.
      const anteil = (kauf.rabatt * weg) / kauf.menge;
      kauf.rabatt -= anteil;
      rabatt += anteil;
    }
    kauf.menge -= weg;
  }
  // Only after the loop, when all selected purchases have been reduced.
  behalteRueckgaben(posten, (kauf) => kauf.menge > KLEINSTE_MENGE);
  zustand.spielerGeldEuro += euro;
  const vorrat = holeBahnhofslager(zustand, bahnhof);
  if (vorrat) vorratNachRueckgabe(vorrat, gut, menge, rabatt);
  const uebrig = posten.menge - menge;
  // Takes the money paid back out of the item's total value. Ten units at a mean of 94, four
  // returned at 100, leave (940 - 400) / 6 = 90. It relies on the old amount, so unloading comes
  // afterwards.
  if (uebrig > 0) posten.kaufpreis_je = Math.max(0, (posten.menge * posten.kaufpreis_je - euro) / uebrig);
  entnimmLadungAn(zustand, index, menge);
  return true;
}

function behalteRueckgaben(posten: Ladeposten, bleibt: (kauf: Rueckgabeposten) => boolean): void {
  // If everything stays, the item is not touched at all.
  if (!posten.rueckgabe || posten.rueckgabe.every(bleibt)) return;
  const uebrige = posten.rueckgabe.filter(bleibt);
  // No open purchases means no `rueckgabe` field, rather than an empty list.
  if (uebrige.length > 0) posten.rueckgabe = uebrige;
  else delete posten.rueckgabe;
}

/** Vergisst Käufe, deren Stunde vorbei ist. */
export function raeumeRueckgaben(zustand: Ladungsstand, jetztMs = Date.now()): void {
  const frist = (kauf: Rueckgabeposten) => kauf.ms + WARENRUECKGABE_MS > jetztMs;
  for (const posten of zustand.zugLadung) behalteRueckgaben(posten, frist);
}

/** Einheiten, die sich hier abgeben lassen; was noch zurückgenommen wird, gibt niemand für ein Viertel her. */
export function rechneRueckkauf(zustand: Ladungsstand, bahnhof: string, gut: string): number {
  const posten = postenVon(zustand, gut);
  // Spoiled goods and rubble cannot be handed over here.
  if (!posten || posten.verdorben || gut === SCHUTT) return 0;
  // All or nothing: one unit that can still be returned blocks the whole item until its hour has
  // passed.
  return rueckgabeAngebot(zustand, bahnhof, gut).menge > 0 ? 0 : posten.menge;
}

/** Mittlerer Kaufpreis dessen, was hier nicht mehr zurückgenommen wird. */
export function restKaufpreis(zustand: Ladungsstand, bahnhof: string, gut: string): number {
  const posten = postenVon(zustand, gut);
  if (!posten) return 0;
  const angebot = rueckgabeAngebot(zustand, bahnhof, gut);
  const uebrig = posten.menge - angebot.menge;
  if (!(uebrig > 0)) return 0;
  // Total value minus the returnable part: (8 * 15 - 4 * 20) / 4 = 10. Rounding must not push the
  // price below zero.
  return Math.max(0, (posten.menge * posten.kaufpreis_je - angebot.menge * angebot.preis) / uebrig);
}

export function rueckkaufPreis(zustand: Ladungsstand, bahnhof: string, gut: string): number {
  return restKaufpreis(zustand, bahnhof, gut) * RUECKKAUF_ANTEIL;
}

export function gebeWareAb(zustand: Handelsstand, bahnhof: string, gut: string, menge: number): boolean {
  // This check also guarantees that the item exists below, because without one the permitted
  // amount is 0.
  if (!istGanzeMenge(menge) || menge > rechneRueckkauf(zustand, bahnhof, gut)) return false;
  const index = zustand.zugLadung.findIndex((posten) => posten.gut === gut);
  const posten = zustand.zugLadung[index];
  // No return offer is open at this point, so this is simply the item's mean price.
  const preis = restKaufpreis(zustand, bahnhof, gut);
  zustand.spielerGeldEuro += menge * preis * RUECKKAUF_ANTEIL;
  const uebrig = posten.menge - menge;
  if (uebrig > 0) posten.kaufpreis_je = Math.max(0, (posten.menge * posten.kaufpreis_je - menge * preis) / uebrig);
  const vorrat = holeBahnhofslager(zustand, bahnhof);
  const datei = holeBahnhofsdatei(bahnhof);
  if (vorrat && datei) vorratNachRueckkauf(vorrat, datei, gut, menge);
  // Last, because the price calculation above still needs the full amount.
  entnimmLadungAn(zustand, index, menge);
  return true;
}

/** Was so viele Einheiten hier bringen; der Preis sinkt mit jeder verkauften. */
export function rechneErloes(
  zustand: Pick<Spielzustand, "bahnhofLager">,
  bahnhof: string,
  gut: string,
  menge = 1,
  datum: Zeitpunkt = Date.now(),
): number {
  const datei = holeBahnhofsdatei(bahnhof);
  const angebot = datei?.gueter?.verkaufen?.[gut];
  // What the station does not want brings 0.
  if (!datei || !angebot) return 0;
  // The price curve starts at the demand still open, so earlier sales lower the proceeds of this
  // one.
  const frei = holeBahnhofslager(zustand, bahnhof)?.verkaufen[gut] ?? 0;
  return kurvenPreis(gut, angebot, frei, verkaufKapazitaetMitWerk(datei, gut, angebot, datum), menge);
}

/** Was hier Rohstoff ist, geht ans Werk; dafür gibt es Nachlass auf dessen Erzeugnis. */
function liefereAb(zustand: Handelsstand, bahnhof: string, gut: string, menge: number, abnahme: number): void {
  // Two amounts on purpose: demand falls by `abnahme`, while train and works are booked with the
  // full `menge`. They differ only for sales beyond the demand.
  const vorrat = holeBahnhofslager(zustand, bahnhof);
  if (vorrat) kapazitaetNachVerkauf(vorrat, gut, abnahme);
  entnimmLadung(zustand, gut, menge);
  if (vorrat) werkBeliefern(vorrat, holeBahnhofsdatei(bahnhof), gut, menge);
}

export function verkaufeWare(zustand: Handelsstand, bahnhof: string, gut: string, menge: number): boolean {
  const posten = postenVon(zustand, gut);
  if (!posten || posten.menge < menge) return false;
  if (!istGanzeMenge(menge) || menge > rechneAbnahme(zustand, bahnhof, gut)) return false;
  // Work out the proceeds before delivering, since delivery lowers the demand on which the price
  // depends.
  zustand.spielerGeldEuro += rechneErloes(zustand, bahnhof, gut, menge);
  liefereAb(zustand, bahnhof, gut, menge, menge);
  return true;
}

/** Verkauf zu einer vereinbarten Summe, auch über den Bedarf hinaus. */
export function verkaufeFuerSumme(
  zustand: Handelsstand,
  bahnhof: string,
  gut: string,
  menge: number,
  summeEuro: number,
): boolean {
  const posten = postenVon(zustand, gut);
  // Whole numbers are not required here, only an amount above zero that is on board.
  if (!posten || posten.verdorben || !(menge > 0) || menge > posten.menge) return false;
  // With a demand of 0 and four units delivered, demand is reduced by 0, yet all four leave the
  // train.
  const abnahme = Math.min(menge, rechneAbnahme(zustand, bahnhof, gut));
  zustand.spielerGeldEuro += summeEuro;
  liefereAb(zustand, bahnhof, gut, menge, abnahme);
  return true;
}

/** Was die Werke des Bahnhofs aus welchem Rohstoff machen. */
export function kettenAmBahnhof(bahnhof: string, datum: Zeitpunkt = Date.now()): Kettenuebersicht {
  return kettenUebersicht(holeBahnhofsdatei(bahnhof), datum);
}

/** Nimmt höchstens, was da ist; gibt zurück, wie viel es war. */
export function zieheStrafeAb(zustand: Pick<Spielzustand, "spielerGeldEuro">, euro: number): number {
  // A negative penalty counts as 0 and so never pays out money. With 10 left and 20 due, 10 are
  // taken and returned.
  const weg = Math.min(Math.max(0, euro), Math.max(0, zustand.spielerGeldEuro));
  zustand.spielerGeldEuro = Math.max(0, zustand.spielerGeldEuro - weg);
  return weg;
}

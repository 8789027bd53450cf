// Wege ohne Fahrt: die Schnellreise zwischen Depots, das Schleppen nach Hause und was die Ladung dafür zahlt.
import { beendeSequenz } from "../../lauf/antrieb/inbetriebnahme.ts";
import {
  type Abschleppziel,
  darfAbschleppen,
  holeFehlenderVorrat,
  istFestgefahren,
} from "../../lauf/schaden/bergung.ts";
import { brauchtDraht } from "../../lauf/strecke/fahrdraht.ts";
import { ladeFahrtStrecke } from "../../lauf/strecke/fahrtStrecke.ts";
import { entnimmLadungAn, zaehleWagen } from "../../stand/buchung/ladung.ts";
import { wechsleLok } from "../../stand/buchung/lokwechsel.ts";
import { SCHUTT } from "../../zug/bau/bauauftraege.ts";
import { bauwagenLeer } from "../../zug/bau/bauwagen.ts";
import { alleDepots, lokStehtIn, merkeLokDepot, startortVon, stehtDaheim } from "../../zug/bau/depotorte.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { hasheKurz } from "../../zug/grund/zufall.ts";
import { holeZugtypEigenschaften, zugtypen } from "../../zug/lok/lokModelle.ts";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { alleWege } from "../../zug/netz/pfade.ts";
import { bahnhofsName } from "../../zug/netz/schluessel.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bucheEinnahme } from "../../zug/statistik.ts";
import { holeStreckenprofil } from "../../zug/strecke/profil.ts";
import { rechneSchlepppreis } from "../../zug/wagen/schlepppreis.ts";
import { type Ladeposten, nenneWare, stueckName } from "../../zug/waren/waren.ts";
import { auftragStrafeEuro, summiereMenge, type Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { type Aktionsergebnis, GELUNGEN, KEIN_WEG, lehneAb } from "../aktionsergebnis.ts";
import { bezahle, ZU_WENIG_GELD } from "../kasse.ts";
import type { Spiel } from "../spiel.ts";
import { nachbarstreckeFuer, streckeZumNachbarn } from "./drahtweg.ts";
import { sitztHinterDerLuecke } from "./heimweg.ts";
import { netzKm, personalFaktor, SCHNELLREISE_ABSTAND_MS, schnellreisePreis } from "./schnellreise.ts";

export interface Reiselok {
  schluessel: string;
  name: string;
}

export interface Reiseziel {
  depot: string;
  name: string;
  km: number;
  preisEuro: number;
  loks: Reiselok[];
}

/**
 * An obstacle blocks every trip, yet the destinations are still listed, so prices and locomotives
 * can be shown while the player waits.
 */
interface Schnellreiseauskunft {
  hindernis: string | null;
  wartenMs: number;
  ziele: Reiseziel[];
}

interface Heimangebot {
  ziel: string;
  grund: string | null;
  verliert: string | null;
  km: number;
  /** für das Schleppen allein */
  preisEuro: number;
  /** was wirklich weggeht, mit Strafen und Entschädigung: höchstens alles, was da ist */
  euro: number;
}

interface Frachtzahlung {
  posten: { gut: string; menge: number }[];
  erloes: number;
  text: string;
  /** Geld, das danach noch da ist, auch nach den Strafen */
  restEuro: number;
  /** welche Warenaufträge dafür enden und was das kostet */
  abbruch?: string;
}

/** Wohin der Zug von der Stelle, an der er liegen blieb, geschleppt werden kann. */
interface Schlepplage {
  /**
   * Joins everything the search is keyed on; the stored result holds while this text stays the
   * same.
   */
  schluessel: string;
  bestes: Abschleppziel | null;
  naechstes: Abschleppziel | null;
}

interface ReiseFelder {
  schleppMerk: Schlepplage | null;
}

export const reiseFelder = (): ReiseFelder => ({ schleppMerk: null });

/** So viel vom Kaufpreis zahlt die Bahn für Ladung, die sie abnehmen muss. */
const ABNAHME_ANTEIL = 0.25;
/**
 * A shortfall of up to half a cent counts as covered. Otherwise a floating-point remainder would
 * sell one more piece or even end an order.
 */
const GEDECKT_EURO = 0.005;
const KEINE_STRECKE = "Vom Depot führt keine Strecke weg";
const KEIN_DRAHT_DORT = "Dort hängt kein Fahrdraht – die Elektrolok käme nicht weg";

const aufCent = (euro: number) => Math.round(euro * 100) / 100;
/**
 * A negative balance counts as no money at all, so debts neither enlarge a shortfall nor turn a
 * payment negative.
 */
const geldVon = ({ spielerGeldEuro }: Pick<Spielzustand, "spielerGeldEuro">) => Math.max(0, spielerGeldEuro);

// --- Schnellreise

function schnellreiseHindernis(spiel: Spiel, wartenMs: number): string | null {
  // The first obstacle found is the one reported, so the waiting time only shows once the train
  // itself could leave.
  const { zustand } = spiel;
  const depot = spiel.depotOffen();
  if (depot) return depot;
  if (zustand.gueterwagen.length > 0) return "Nur ohne Güterwagen – erst im Depot abhängen";
  if (zustand.depotwagen) return "Der Depotwagen reist nicht mit";
  if (zustand.bauwagen?.some((wagen) => !bauwagenLeer(wagen))) return "Erst Masten und Drahttrommeln abladen";
  if (spiel.reisendeAnBord() > 0) return "Erst alle Reisenden aussteigen lassen";
  // Rounded up, so a remaining second still reads as 1 min and never as 0.
  if (wartenMs > 0) return `Nur eine Schnellreise je Stunde – die nächste in ${Math.ceil(wartenMs / 60_000)} min`;
  return null;
}

function reiseloks(spiel: Spiel, depot: string): Reiselok[] {
  const { zustand } = spiel;
  const jetzige = zustand.aktuellerZugtypName;
  // filter makes a new list, so sorting leaves the order of the owned locomotives alone. The
  // current one moves to the front, the others keep their order.
  return zustand.besesseneZugtypen
    .filter((lok) => lokStehtIn(zustand, lok, depot))
    .sort((a, b) => Number(b === jetzige) - Number(a === jetzige))
    .map((lok) => ({ schluessel: lok, name: spiel.lokName(lok) || zugtypen[lok]?.name || lok }));
}

function schnellreiseAuskunft(spiel: Spiel, jetztMs: number = Date.now()): Schnellreiseauskunft | null {
  const hier = spiel.depotHierSchluessel();
  if (!hier) return null;
  const { zustand } = spiel;
  const zuletztMs = zustand.letzteSchnellreiseMs;
  const restMs = zuletztMs === undefined ? 0 : zuletztMs + SCHNELLREISE_ABSTAND_MS - jetztMs;
  // The cap matters when the clock was set back: the last trip then lies in the future, and the
  // wait would otherwise exceed one full interval.
  const wartenMs = Math.min(SCHNELLREISE_ABSTAND_MS, Math.max(0, restMs));
  const faktor = personalFaktor(zustand.personal);
  const ziele: Reiseziel[] = [];
  for (const depot of alleDepots(zustand)) {
    // Both the depot the train stands in and one without a distance end up undefined and are
    // skipped.
    const km = depot === hier ? undefined : netzKm(hier, depot, zustand.freischaltungen);
    if (km === undefined) continue;
    // The price is worked out from the unrounded distance; only the displayed kilometres are
    // rounded.
    ziele.push({
      depot,
      name: bahnhofsName(depot),
      km: Math.round(km),
      preisEuro: schnellreisePreis(km, faktor),
      loks: reiseloks(spiel, depot),
    });
  }
  ziele.sort((a, b) => a.km - b.km);
  return { hindernis: schnellreiseHindernis(spiel, wartenMs), wartenMs, ziele };
}

/** Stellt den Zug mit kalter Lok in den Bahnhof, an dem die Strecke beginnt. */
function stelleInBahnhof(spiel: Spiel, bahnhof: string, strecke: string): void {
  const { zustand } = spiel;
  // Both callers have checked the route profile before they get here, because from this line on
  // there is no way to refuse.
  ladeFahrtStrecke(spiel.kontext, strecke, true);
  zustand.zugMotorAn = false;
  beendeSequenz(spiel);
  zustand.streckeOrtVersatzM = hasheKurz(strecke);
  zustand.zugStehtInBahnhof = true;
  zustand.aktuellerBahnhofName = bahnhof;
  // Reads the current locomotive, so a change of locomotive has to be finished before this method
  // is called.
  const lok = zustand.aktuellerZugtypName;
  delete zustand.lokAbgestellt[lok];
  merkeLokDepot(zustand, lok, bahnhof);
  // Goes up with every move that was not driven, both for fast travel and for being hauled home.
  spiel.ortsSprung++;
  spiel.wechsleWetterort();
}

/**
 * All refusals come before the payment and before wagons are moved, so a refused trip costs
 * nothing. Obstacle, distance and price come from the same answer the player is shown.
 */
function schnellreise(spiel: Spiel, depot: string, lok: string, jetztMs: number = Date.now()): Aktionsergebnis {
  const { zustand } = spiel;
  const auskunft = schnellreiseAuskunft(spiel, jetztMs);
  const hier = spiel.depotHierSchluessel();
  if (!auskunft || !hier) return lehneAb("Nur aus einem Bahnhof mit Depot");
  if (auskunft.hindernis) return lehneAb(auskunft.hindernis);
  const ziel = auskunft.ziele.find((eintrag) => eintrag.depot === depot);
  if (!ziel) return lehneAb("Dort steht kein eigenes Depot");
  if (!ziel.loks.some(({ schluessel }) => schluessel === lok)) return lehneAb("Diese Lok steht dort nicht bereit");
  if (zustand.spielerGeldEuro < ziel.preisEuro) return lehneAb(ZU_WENIG_GELD);
  const modell = holeZugtypEigenschaften(lok);
  const strecke = nachbarstreckeFuer(spiel, depot, modell);
  // Without a usable route the message depends on the chosen locomotive: one that needs overhead
  // wire is told about the missing wire, any other that no route leads away.
  if (!strecke) return lehneAb(brauchtDraht(modell) ? KEIN_DRAHT_DORT : KEINE_STRECKE);
  // Vorher gefragt: danach ist die Lok schon gewechselt.
  if (!holeStreckenprofil(strecke, zustand.freischaltungen)) return lehneAb(KEIN_WEG);

  // Remembered before the change, since the old locomotive must still be entered at the depot it
  // stays in.
  const bisher = zustand.aktuellerZugtypName;
  if (lok !== bisher && !wechsleLok(zustand, lok)) return lehneAb("Diese Lok gibt es nicht");
  // If the same locomotive travels on, stelleInBahnhof enters it again afterwards with the
  // destination, so this order must stay.
  merkeLokDepot(zustand, bisher, hier);
  bezahle(spiel, ziel.preisEuro);
  zustand.letzteSchnellreiseMs = jetztMs;
  stelleWagenInsDepot(zustand);
  stelleInBahnhof(spiel, depot, strecke);
  if (lok !== bisher) spiel.benenneLok();
  spiel.speichern();
  return GELUNGEN;
}

/** Es reist nur die Lok. Leere Mast- und Trommelwagen gehören der Bahn und bleiben zurück. */
function stelleWagenInsDepot(zustand: Spielzustand): void {
  zustand.wagenImDepot.push(...zustand.personenwagen);
  zustand.personenwagen = [];
  for (const { art } of zustand.bauwagen ?? []) {
    // Only crane and assembly wagons go back to the depot list; the other kinds disappear with the
    // reset of bauwagen below.
    if (art === "kran" || art === "montage") (zustand.bauwagenImDepot ??= []).push(art);
  }
  zustand.bauwagen = undefined;
  zustand.zugReihe = undefined;
}

// --- Ladung als Zahlungsmittel

function istVerkaeuflich({ gut, menge, kaufpreis_je, verdorben, schutt }: Ladeposten): boolean {
  // The price above zero also protects planeVerkauf, which divides the shortfall by the proceeds
  // per piece.
  return !verdorben && !schutt && gut !== SCHUTT && menge > 0 && kaufpreis_je > 0;
}

/** Was die Bahn für die Ladung zahlt, wenn sie den Zug heimholt. */
function heimErloesEuro({ zustand }: Spiel): number {
  let euro = 0;
  for (const posten of zustand.zugLadung) {
    if (istVerkaeuflich(posten)) euro += posten.menge * posten.kaufpreis_je * ABNAHME_ANTEIL;
  }
  // Rounded once over the sum, because goods at fractions of a cent each would vanish if every
  // item were rounded. 8000 units bought at 0.25 bring 8000 × 0.25 × 0.25 = 500.
  return aufCent(euro);
}

/**
 * Wraps an item of the real cargo without changing it. posten must stay the very object from
 * zugLadung, since zahleMitFracht looks it up there by identity.
 */
interface Verkaufsposten {
  posten: Ladeposten;
  jeEuro: number;
  /**
   * How much of the item is planned for sale so far, from 0 up to its quantity.
   */
  weg: number;
}

interface Verkaufsplan {
  /** in der Reihenfolge, in der sie weggehen */
  verkauft: ReadonlySet<Verkaufsposten>;
  /** Aufträge, die dafür Ware hergeben */
  abgebrochen: readonly Warenauftrag[];
}

/** Das Billigste, das den Betrag deckt, sonst das Teuerste. */
function waehleKnapp<T>(auswahl: readonly T[], wertVon: (eintrag: T) => number, euro: number): T | undefined {
  // toSorted leaves the caller's list untouched. With values 5, 30 and 80, a shortfall of 40 picks
  // 80, and so does one of 100, because nothing covers it.
  const nachWert = auswahl.toSorted((a, b) => wertVon(a) - wertVon(b));
  return nachWert.find((eintrag) => wertVon(eintrag) >= euro) ?? nachWert.at(-1);
}

/** Verkauft so wenig wie möglich und die Ware eines Auftrags nur, wenn die freie nicht reicht: Er endet damit. */
function planeVerkauf(zustand: Spielzustand, betrag: number): Verkaufsplan | null {
  // This only plans. Sales are noted in weg and cancelled orders in a separate list, so
  // frachtZahlung and heimNot can ask without changing the game.
  const angebot: Verkaufsposten[] = zustand.zugLadung
    .filter(istVerkaeuflich)
    .map((posten) => ({ posten, jeEuro: posten.kaufpreis_je * ABNAHME_ANTEIL, weg: 0 }));
  const verkauft = new Set<Verkaufsposten>();
  const abgebrochen: Warenauftrag[] = [];
  let laufende = zustand.warenAuftraege ?? [];
  const uebrig = ({ posten, weg }: Verkaufsposten) => posten.menge - weg;
  const gleiche = (gut: string) => angebot.filter(({ posten }) => posten.gut === gut);
  // Dieselbe Ware liegt in mehreren Posten, wenn sie verschieden viel kostete.
  const frei = (ware: Verkaufsposten) => {
    // An order claims a quantity of a good, not a particular item. With 30 and 50 of the same good
    // aboard and an order for 60, at most 20 can go, whichever item they come from. If the orders
    // claim more than is there, the result is negative and nothing is free.
    const { gut } = ware.posten;
    const imZug = gleiche(gut).reduce((summe, eine) => summe + uebrig(eine), 0);
    return Math.min(uebrig(ware), imZug - summiereMenge(laufende, gut));
  };
  // What the goods of an order still aboard would bring, taken item by item up to the ordered
  // quantity. Pieces already planned for sale no longer count.
  const wertDerWare = ({ gut, menge }: Warenauftrag) => {
    let [wert, offen] = [0, menge];
    for (const ware of gleiche(gut)) {
      const davon = Math.min(offen, uebrig(ware));
      wert += davon * ware.jeEuro;
      offen -= davon;
    }
    return wert;
  };

  let fehltEuro = betrag - geldVon(zustand);
  // Each pass either sells something or strikes an order from the running ones, so the loop comes
  // to an end.
  while (fehltEuro > GEDECKT_EURO) {
    const freie = angebot.filter((ware) => frei(ware) > 0);
    // Erst Teures in ganzen Stücken, den Rest deckt das billigste Stück, das reicht.
    const ware = waehleKnapp(freie, ({ jeEuro }) => jeEuro, fehltEuro);
    if (ware) {
      // For 100 euros and machines at 30 each, the first pass sells 3 for 90. The second is short
      // of 10, where rounding down gives 0, so the minimum of 1 applies: 4 pieces bring 120.
      const menge = Math.min(frei(ware), Math.max(1, Math.floor(fehltEuro / ware.jeEuro)));
      ware.weg += menge;
      fehltEuro -= menge * ware.jeEuro;
      // An item sold in several passes stays in the set once, at the place of its first sale.
      verkauft.add(ware);
      continue;
    }
    // Reached only when no free goods are left. Orders whose goods bring nothing are passed over,
    // as ending them would not help to pay.
    const beladene = laufende.filter((auftrag) => wertDerWare(auftrag) > 0);
    const auftrag = waehleKnapp(beladene, wertDerWare, fehltEuro);
    if (!auftrag) return null;
    abgebrochen.push(auftrag);
    // Ending the order sells nothing yet; it only releases its claim, so the next pass can find
    // the goods free.
    laufende = laufende.filter((anderer) => anderer !== auftrag);
  }
  return { verkauft, abgebrochen };
}

/**
 * Rounded only at the end, so the amount shown by frachtZahlung and the one booked by
 * zahleMitFracht agree for the same plan.
 */
const erloesVon = ({ verkauft }: Verkaufsplan) =>
  aufCent([...verkauft].reduce((summe, { weg, jeEuro }) => summe + weg * jeEuro, 0));

const nenneMenge = (gut: string, menge: number) =>
  nenneWare(`${menge.toLocaleString("de-DE")} ${stueckName(gut, menge)}`, gut);

const summiereStrafen = (auftraege: readonly Warenauftrag[]) =>
  auftraege.reduce((summe, auftrag) => summe + auftragStrafeEuro(auftrag), 0);

/** Welche Aufträge enden und was das kostet, wenn danach noch `geldEuro` da sind: Mehr nimmt keine Strafe. */
export function nenneAbbruch(auftraege: readonly Warenauftrag[], geldEuro: number): string {
  const ware = auftraege.map(({ gut, menge, ziel }) => `${nenneMenge(gut, menge)} nach ${zielName(ziel)}`).join(", ");
  const gilt = auftraege.length === 1 ? `Der Warenauftrag über ${ware} gilt` : `Die Warenaufträge über ${ware} gelten`;
  // With penalties of 50 and only 20 left, the text names 20; with nothing left, the bracket is
  // dropped altogether.
  const strafeEuro = aufCent(Math.min(summiereStrafen(auftraege), Math.max(0, geldEuro)));
  return `${gilt} als abgebrochen${strafeEuro > 0 ? ` (Strafe ${euroText(strafeEuro)})` : ""}`;
}

/** Wie die Ladung zahlt, was dem Geld am Betrag fehlt; null, wenn auch sie nicht reicht. */
function frachtZahlung({ zustand }: Spiel, betrag: number): Frachtzahlung | null {
  const plan = planeVerkauf(zustand, betrag);
  if (!plan) return null;
  // The same good may be sold from several items bought at different prices; the player reads it
  // as one quantity.
  const jeGut = new Map<string, number>();
  for (const { posten, weg } of plan.verkauft) jeGut.set(posten.gut, (jeGut.get(posten.gut) ?? 0) + weg);
  const posten = [...jeGut].map(([gut, menge]) => ({ gut, menge }));
  const erloes = erloesVon(plan);
  const text = posten.map(({ gut, menge }) => nenneMenge(gut, menge)).join(", ");
  // What remains after the payment but before the penalties. It is the cap for the penalty text,
  // whereas restEuro has the penalties already taken off. With no money, proceeds of 120 and a
  // bill of 100, that is 20 here, and a penalty of 50 brings restEuro to 0.
  const uebrigEuro = Math.max(0, geldVon(zustand) + erloes - betrag);
  const { abgebrochen } = plan;
  const restEuro = Math.max(0, uebrigEuro - summiereStrafen(abgebrochen));
  const zahlung = { posten, erloes, text, restEuro };
  return abgebrochen.length === 0 ? zahlung : { ...zahlung, abbruch: nenneAbbruch(abgebrochen, uebrigEuro) };
}

/**
 * Verkauft Ladung, bis das Geld für den Betrag reicht. Die Aufträge der Antwort haben ihre Ware dabei verloren: Wer
 * bezahlt hat, bricht sie ab; vorher nähme ihre Strafe das Geld.
 */
function zahleMitFracht({ zustand }: Spiel, euro: number): readonly Warenauftrag[] {
  const plan = planeVerkauf(zustand, euro);
  // An empty answer can also mean that the cargo does not suffice; nothing has been sold then.
  // Whoever needs to tell the two apart asks frachtZahlung first.
  if (!plan) return [];
  // The index is looked up afresh for each item, so it stays right even if an earlier removal has
  // shortened the list.
  for (const { posten, weg } of plan.verkauft) entnimmLadungAn(zustand, zustand.zugLadung.indexOf(posten), weg);
  const erloes = erloesVon(plan);
  // Ein Bruchteil eines Cents darf die Zahlung, für die verkauft wurde, nicht scheitern lassen.
  zustand.spielerGeldEuro = Math.max(zustand.spielerGeldEuro + erloes, euro);
  // The statistics receive the actual proceeds, not the fraction by which the balance may have
  // been lifted to the amount.
  bucheEinnahme(zustand.statistik, erloes);
  return plan.abgebrochen;
}

// --- Heimholen

/** An derselben Stelle wird nicht zwanzigmal in der Sekunde gesucht. */
function schlepplageHier(spiel: Spiel): Schlepplage | null {
  const { zustand } = spiel;
  if (!darfAbschleppen(zustand)) return null;
  const schluessel = [
    holeFehlenderVorrat(zustand),
    zustand.streckeName,
    zustand.streckePositionM,
    zustand.aktuellerZugtypName,
    zustand.besuchteBahnhoefe.length,
    zustand.freischaltungen.length,
    zaehleWagen(zustand),
  ].join("|");
  if (spiel.schleppMerk?.schluessel !== schluessel) {
    // An empty list gives null; otherwise the first destination offered counts as the nearest.
    const [naechstes = null] = spiel.abschleppZiele();
    spiel.schleppMerk = { schluessel, bestes: spiel.abschleppAngebot(), naechstes };
  }
  return spiel.schleppMerk;
}

/** Warum der Spieler nicht mehr weiterkommt; null, solange er es kann. */
function heimNot(spiel: Spiel): string | null {
  const { zustand } = spiel;
  if (!spiel.steht || zustand.zugEntgleist || stehtDaheim(zustand)) return null;
  const geld = geldVon(zustand);
  // Checked before the cargo is considered: with less than one euro the player is in need even if
  // the goods aboard would pay for the towing.
  if (geld < 1) return "Kein Geld mehr";
  if (sitztHinterDerLuecke(spiel)) return "Kein offener Weg ins Startdepot";
  // Eine Panne allein hält nicht für immer auf: Danach schleppt sich die Lok selbst zum Schuppen.
  if (zustand.lokSchaden && !istFestgefahren(zustand) && !holeFehlenderVorrat(zustand)) return null;
  // Where towing is not allowed, both values are undefined, and the next line decides whether that
  // means being stuck.
  const { bestes, naechstes } = schlepplageHier(spiel) ?? {};
  if (!bestes) return istFestgefahren(zustand) || holeFehlenderVorrat(zustand) ? "Der Zug sitzt fest" : null;
  // Includes the cargo and, if need be, the goods of orders, but only as a plan; nothing is sold
  // by asking.
  const reicht = ({ euro }: Abschleppziel) => planeVerkauf(zustand, euro) !== null;
  // Mit leerem Tender hilft jeder Ort, der angeboten wird.
  if (reicht(bestes) || (holeFehlenderVorrat(zustand) && naechstes && reicht(naechstes))) return null;
  return naechstes && reicht(naechstes)
    ? `Das Geld reicht zum Abschleppen nur bis ${naechstes.ziel}`
    : "Das Geld reicht nicht zum Abschleppen";
}

/**
 * The way home in metres, from the lengths of all routes starting at the home station. If no way
 * is known, the answer is 0, and the towing price is then worked out for 0 km.
 */
function heimwegM({ zustand, strecke }: Spiel): number {
  const { laenge } = alleWege(startortVon(zustand), zustand.freischaltungen);
  const weite = (name: string) => laenge.get(bahnhofSchluesselVon(name));
  if (zustand.zugStehtInBahnhof) return weite(zustand.aktuellerBahnhofName) ?? 0;
  let kuerzeste = Number.POSITIVE_INFINITY;
  for (const { type, start, end, params } of strecke.segmente) {
    const bisBahnhof = type === "station" && params.name ? weite(params.name) : undefined;
    if (bisBahnhof === undefined) continue;
    // On the open line, the distance to the middle of the platform is added to the way from there,
    // and the smallest sum wins. A station 2 km off with 10 km to go loses to one 3 km off with 8
    // km to go, 12 against 11.
    kuerzeste = Math.min(kuerzeste, bisBahnhof + Math.abs(zustand.streckePositionM - (start + end) / 2));
  }
  return Number.isFinite(kuerzeste) ? kuerzeste : 0;
}

const auftragsstrafen = ({ warenAuftraege = [] }: Spielzustand) => summiereStrafen(warenAuftraege);

function heimverlust(spiel: Spiel, erloes: number): string | null {
  const { zustand } = spiel;
  const teile: string[] = [];
  // Goods that cannot be sold are still left behind, so cargo without proceeds gets its own
  // wording.
  if (erloes > 0) {
    teile.push(`Die Bahn verkauft die Ladung für ${euroText(erloes)} – ein Viertel des Kaufpreises`);
  } else if (zustand.zugLadung.length > 0) teile.push("Die Ladung bleibt zurück");
  const anBord = spiel.reisendeAnBord();
  if (anBord > 0) {
    const wer = anBord === 1 ? "1 Reisender steigt" : `${anBord} Reisende steigen`;
    const { euro } = spiel.reisendeRausKosten();
    teile.push(`${wer} aus${euro > 0 ? ` (Entschädigung ${euroText(euro)})` : ""}`);
  }
  if (zustand.warenAuftraege?.length) {
    const auftraege = zustand.warenAuftraege.length === 1 ? "Der Warenauftrag gilt" : "Warenaufträge gelten";
    teile.push(`${auftraege} als abgebrochen (Strafe ${euroText(auftragsstrafen(zustand))})`);
  }
  return teile.length > 0 ? teile.join(", ") : null;
}

function heimAngebot(spiel: Spiel): Heimangebot | null {
  const { zustand } = spiel;
  // An offer does not require need: grund may be null, and the player can still have himself
  // hauled home from a standstill.
  if (!spiel.steht || zustand.zugEntgleist || stehtDaheim(zustand)) return null;
  const km = heimwegM(spiel) / 1000;
  const preisEuro = rechneSchlepppreis(0, km);
  const erloes = heimErloesEuro(spiel);
  // Strafen und Entschädigung gehen zuerst weg, erst danach zahlt die Ladung.
  const vorweg = Math.min(geldVon(zustand), auftragsstrafen(zustand) + spiel.reisendeRausKosten().euro);
  // With 50 euros, penalties of 100, proceeds of 500 and a price of 1319, the penalties first take
  // the 50. The haul then gets the 500, so euro is 550 although preisEuro stays 1319.
  return {
    ziel: bahnhofsName(startortVon(zustand)),
    grund: heimNot(spiel),
    verliert: heimverlust(spiel, erloes),
    km,
    preisEuro,
    // Vom letzten Geld lässt der Lohn Bruchteile eines Cents übrig: sie kosten nichts.
    euro: aufCent(vorweg + Math.max(0, Math.min(preisEuro, zustand.spielerGeldEuro - vorweg + erloes))),
  };
}

/**
 * The order of the steps must match the sum in heimAngebot: penalties and compensation first, then
 * the proceeds, then the towing price. Otherwise the player would lose a different amount from the
 * one he was offered.
 */
function heimholen(spiel: Spiel): Aktionsergebnis {
  const { zustand } = spiel;
  const angebot = heimAngebot(spiel);
  if (!angebot) return lehneAb("Nur im Stand und nicht schon im Startdepot");
  const daheim = startortVon(zustand);
  // A route suited to the locomotive is preferred; failing that, any route to a neighbour will do,
  // so unsuitable tracks alone do not prevent the journey home.
  const strecke = nachbarstreckeFuer(spiel, daheim, spiel.eigenschaften) ?? streckeZumNachbarn(spiel, daheim);
  if (!strecke) return lehneAb(KEINE_STRECKE);
  // Vor allem anderen gefragt: Aufträge und Reisende kämen nach einer Absage nicht zurück.
  if (!holeStreckenprofil(strecke, zustand.freischaltungen)) return lehneAb(KEIN_WEG);

  // Runs over a copy, since cancelling an order may change the list it is taken from.
  for (const { id } of [...(zustand.warenAuftraege ?? [])]) spiel.brichWarenAuftragAb(id, "abbruch");
  spiel.ausbesserungAbbrechen();
  spiel.reisendeRaus();
  // Only worked out after orders and passengers are settled, so their costs can take no more than
  // the money that was there before the sale.
  const erloes = heimErloesEuro(spiel);
  zustand.zugLadung = [];
  // The cargo is recorded both in zugLadung and on the wagons, so both must be emptied. The wagons
  // themselves come home too.
  for (const wagen of zustand.gueterwagen) wagen.ladung = [];
  zustand.spielerGeldEuro += erloes;
  if (erloes > 0) bucheEinnahme(zustand.statistik, erloes);
  // Capped at the money in hand, so the haul never fails for its price: with 500 against 1319, it
  // takes the 500 and leaves 0.
  bezahle(spiel, Math.min(angebot.preisEuro, geldVon(zustand)));

  zustand.lokSchaden = undefined;
  const { kessel } = spiel.eigenschaften;
  // Locomotives without a boiler have no such entry and skip the refill.
  if (kessel) zustand.kesselWasserKg = kessel.wasser_kg;
  zustand.letzterBetriebUnix = holeUnixzeit();
  stelleInBahnhof(spiel, daheim, strecke);
  if (!zustand.besuchteBahnhoefe.includes(daheim)) zustand.besuchteBahnhoefe.push(daheim);
  // Counted separately from ortsSprung, which fast travel raises as well; only being hauled home
  // raises this one.
  spiel.heimSprung++;
  spiel.stelleAufNull();
  spiel.speichern();
  return GELUNGEN;
}

/**
 * Each of these takes the Spiel as its first argument, while the tests call them on the game
 * without it. Helpers such as planeVerkauf stay internal, so a plan cannot be carried out halfway
 * from outside.
 */
export const reiseMethoden = {
  frachtZahlung,
  heimAngebot,
  heimholen,
  heimNot,
  schnellreise,
  schnellreiseAuskunft,
  zahleMitFracht,
};

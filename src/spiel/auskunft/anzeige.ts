// Stellt zusammen, was die Bildschirme vom laufenden Spiel sehen. Läuft zwanzigmal in der Sekunde: was sich nur selten
// ändert, kommt aus Gemerktem.

import { REGLER_ZU } from "../../lauf/antrieb/dampfkessel.ts";
import { holeElektroGang } from "../../lauf/antrieb/elektroantrieb.ts";
import {
  holeElektroAusloesung,
  holeSchrittText,
  istHauptschalterEin,
  rechneAbkuehlung,
  rechneStartDauerS,
  rechneStopDauerS,
} from "../../lauf/antrieb/inbetriebnahme.ts";
import { rechneZugSchwerpunktFaktor } from "../../lauf/bewegung/entgleisung.ts";
import { holeBremsBild, rechneBremsAnteil, rechneBremsbedarfBergab } from "../../lauf/bremse/bremsauskunft.ts";
import type { Kontext } from "../../lauf/kontext.ts";
import { rechneNeulingSchwankungKmh } from "../../lauf/lokfuehrer/neuling.ts";
import { holeFehlenderVorrat, istFestgefahren, rechneAbschleppAngebot } from "../../lauf/schaden/bergung.ts";
import {
  holeLokHoechstKmh,
  holeNotfahrtKmh,
  rechneZugHoechstKmh,
  rechneZugSchadenGrenzKmh,
} from "../../lauf/schaden/lokschaden.ts";
import { holeLokZustand, istAusbesserungAktiv, LOKZUSTAND_WARNUNG } from "../../lauf/schaden/lokzustand.ts";
import { zehrtGegendampf } from "../../lauf/schaden/verschleiss.ts";
import { holeAbfahrtsstrecke, rechneAbfahrtM, rechneRestwegM } from "../../lauf/strecke/abfahrt.ts";
import { holePersonalWetter } from "../../lauf/strecke/unterwegs.ts";
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { ordneVorschau, vergleicheVorschauEintraege } from "../../lauf/vorschau/vorschauordnung.ts";
import { sammleWarnungenVoraus } from "../../lauf/vorschau/warnungen.ts";
import { rechneLaubFleck } from "../../lauf/wetter/wetterwirkung.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { zahnradKmh } from "../../zug/lok/ausruestung.ts";
import {
  ANLASSER_GRENZE_C,
  anlasserTemperaturC,
  anlassStufeBei,
  anlassStufen,
  buegelOben,
  DROSSEL_ANTEIL,
  type Elektroantrieb,
  fahrstromA,
  KALTER_ANTRIEB,
  stundenLeistungW,
  wicklungTemperaturC,
} from "../../zug/lok/elektro.ts";
import { feuerbettKg, GLAS_ANTEIL, nenndruckBar } from "../../zug/lok/kessel.ts";
import { lokfuehrerFehler } from "../../zug/personal/personal.ts";
import { aufwaermZeitS } from "../../zug/personal/waerme.ts";
import { ROT_HOECHSTENS_S } from "../../zug/strecke/signale.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { bewerteVorschau } from "../fahrt/vorausschau.ts";
import type { Spiel } from "../spiel.ts";
import type {
  Anzeigestand,
  Bergungsangebote,
  BisHaltStand,
  Elektrostand,
  Feuerlage,
  Gegendampflage,
} from "./anzeigestand.ts";
import { betriebsschadenMeldung } from "./betriebsschaden.ts";
import { feuerStaerke, kesseldruckBar } from "./kesselanzeige.ts";
import { holeOberflaeche } from "./oberflaeche.ts";
import { schlotLage } from "./schlotlage.ts";
import { zeitungsTag } from "./zeitungstag.ts";

/**
 * Step to which the time for the leaf query in anzeige is rounded down: 125,000 ms becomes 120,000
 * ms, so calls within the same minute pass the same moment.
 */
const MINUTE_MS = 60_000;
/** Anteil des Verbrauchs unter voller Last, den eine entgleiste Lok noch hat */
const ENTGLEIST_VERBRAUCH = 0.05;
/**
 * Growth per second of entgleistAnteil, which anzeige caps at 1: 0.45 after one second, 0.9 after
 * two, full after about 2.2 seconds.
 */
const ENTGLEIST_JE_S = 0.45;

/** In welche Richtung der Strecke der Zug rollt; 0 im Stand. */
function bewegungsrichtung(spiel: Spiel): 1 | 0 | -1 {
  // The standstill flag decides before the sign. Without this line a speed of exactly 0 would fall
  // through to -1 and count as rolling backwards.
  if (spiel.steht) return 0;
  return spiel.zustand.zugGeschwindigkeitMs > 0 ? 1 : -1;
}

/**
 * Spread into the record by anzeige and also exported on its own. Without hand firing, the stored
 * ember and slag values are ignored and the fixed values 1 and 0 come back.
 */
function feuerLage({ zustand, eigenschaften }: Spiel): Feuerlage {
  // Only an explicit true counts, so a missing flag means no hand firing. An electric locomotive
  // never reports it, even if the flag is set in the state.
  const handfeuer = zustand.feuernVonHand === true && !eigenschaften.elektro;
  const bettKg = feuerbettKg(eigenschaften);
  return {
    handfeuer,
    glutAnteil: handfeuer ? (zustand.glutKg ?? bettKg) / bettKg : 1,
    schlacke: handfeuer ? (zustand.schlacke ?? 0) : 0,
  };
}

export function gegendampfLage(spiel: Spiel): Gegendampflage {
  // A derailed train reports nothing, whatever zehrtGegendampf would say; the regulator is looked
  // at only after both checks have passed.
  if (spiel.zustand.zugEntgleist || !zehrtGegendampf(spiel)) return "";
  // Judged by reglerIst, the actual regulator position, not by the lever zugGashebel. A regulator
  // exactly at REGLER_ZU counts as closed and yields "droht".
  return spiel.lauf.reglerIst > REGLER_ZU ? "wirkt" : "droht";
}

/**
 * Counterpart to zeitungNeu in anzeige, which compares the day from zeitungsTag with this mark by
 * strict equality. The date must therefore be the very string that zeitungNeu delivered, or the
 * paper keeps being offered as new.
 */
function zeitungGelesen(spiel: Spiel, datum: string): void {
  spiel.zustand.zeitungGelesen = datum;
  // Called after the mark is set, so that saving already finds the new value in the state.
  spiel.speichern();
}

/**
 * Called only when the locomotive has an electric drive. The winding's present value, throttling
 * point and limit all pass through wicklungTemperaturC, so the three can be compared on one scale.
 * The rated current divides the hourly output by the efficiency first, because the current follows
 * from the power drawn: 900 kW at 0.9 means 1000 kW drawn.
 */
function beschreibeElektro({ zustand, lauf }: Kontext, e: Elektroantrieb): Elektrostand {
  // Used as an index into gaenge_kmh and for both currents; without a gear in the state the first
  // entry applies.
  const gang = holeElektroGang(zustand) ?? 0;
  const leistungW = lauf.stromW ?? 0;
  const waerme = zustand.elektroWaerme ?? KALTER_ANTRIEB;
  // A missing pantograph entry reads as lowered. From 1 upwards it is "oben", at 0 or below
  // "unten", and a lift of 0.4 is shown as "bewegt".
  const hub = zustand.elektroBuegel?.hub ?? 0;
  // Wire above the locomotive is only one of three conditions for amNetz: the pantograph must also
  // be up and the main switch on.
  const fahrdraht = lauf.fahrdrahtUeberLok === true;
  return {
    motorC: wicklungTemperaturC(waerme.wicklung),
    drosselnC: wicklungTemperaturC(DROSSEL_ANTEIL),
    grenzeC: wicklungTemperaturC(1),
    widerstandC: anlasserTemperaturC(waerme.anlasser),
    widerstandGrenzeC: ANLASSER_GRENZE_C,
    fahrdraht,
    amNetz: fahrdraht && buegelOben(zustand.elektroBuegel) && istHauptschalterEin(zustand, lauf),
    buegel: hub >= 1 ? "oben" : hub <= 0 ? "unten" : "bewegt",
    leistungKw: leistungW / 1000,
    stromA: fahrstromA(e, leistungW, gang),
    spannungV: e.spannung_v,
    gangKmh: e.gaenge_kmh[gang],
    stromEuroFahrt: lauf.stromEuroFahrt ?? 0,
    stufe: anlassStufeBei(e, zustand.zugGashebel),
    stufen: anlassStufen(e),
    umrichter: e.umrichter === true,
    nennA: fahrstromA(e, stundenLeistungW(e, gang) / e.wirkungsgrad, gang),
  };
}

/**
 * Nach einem Einsturz wird der Weg heim in einem neuen Netz gesucht. Das dauert einen Augenblick, und solange das Wrack
 * gleitet, stockte das Bild.
 */
function bergungsangebote(kontext: Kontext, steht: boolean): Bergungsangebote | null {
  // Only a bridge collapse waits for standstill; after any other derailment the offers appear
  // while the train is still sliding. Null means there is no offer to show at the moment.
  if (!kontext.zustand.zugEntgleist || (kontext.lauf.entgleisungsGrund === "bruecke" && !steht)) return null;
  return {
    mitWagen: rechneAbschleppAngebot(kontext, true),
    ohneWagen: rechneAbschleppAngebot(kontext, false),
  };
}

/** Wie schnell das Wasser fällt; ein leerer Tank fällt nicht mehr. */
function wasserverbrauchProS({ zustand, lauf, eigenschaften: lok }: Kontext): number {
  // Must come before the derailment case, otherwise a derailed locomotive with an empty tank would
  // still show its residual consumption.
  if (zustand.zugWasserKg <= 0) return 0;
  // The hourly figure is turned into seconds and then reduced: 7200 kg per hour are 2 kg per
  // second, of which 0.1 remain.
  if (zustand.zugEntgleist) return (lok.wasser_verbrauch_pro_stunde_kg / 3600) * ENTGLEIST_VERBRAUCH;
  // A demand of 0 is a valid value and stays 0; only a missing demand falls back to the
  // consumption.
  return lauf.wasserBedarfProS ?? lauf.wasserVerbrauchProS;
}

/** Was vor dem Zug liegt, so wie der Spieler es wissen darf, das Dringende oben. */
function baueVorschau(spiel: Spiel, kontext: Kontext, hoechstKmh: number): Vorschauzeile[] {
  const { zustand, strecke, eigenschaften } = kontext;
  const stehtAmZiel = zustand.streckeAbgeschlossen && zustand.zugStehtInBahnhof;
  // Fetched once before the chain, so that every row is checked against the same downhill
  // sections.
  const talfahrt = spiel.talstuecke();
  // The calls in the map work from the inside out: unknown things are hidden first, then the
  // signal wait is applied, and the downhill hint sees the row as it stands after both.
  const zeilen = spiel
    .fahrtVorschau()
    // Ein langer Zug ragt über den Bahnsteig hinaus und steht doch richtig.
    .filter(({ art }) => art !== "gleisende" || strecke.zielIstKopfbahnhof || !stehtAmZiel)
    .map((zeile) => spiel.bergabHinweis(spiel.signalWartezeit(spiel.verbirgUnbekannte(zeile)), talfahrt));
  // Runs before the warnings are added, so it receives only the rows of the journey preview.
  bewerteVorschau(spiel, zeilen, hoechstKmh);
  // Standstill counts as forwards here, so a waiting train still sees its warnings. When rolling
  // backwards they are left out.
  if (bewegungsrichtung(spiel) >= 0) {
    const warnungen = sammleWarnungenVoraus(
      holeAbfahrtsstrecke(kontext),
      rechneAbfahrtM(kontext),
      rechneZuglaenge(zustand) / 2,
      spiel.sicht(),
      (name) => (spiel.bahnhofBekannt(name) ? spiel.bahnhofFuerSpieler(name) : null),
      {
        hoechstKmh,
        kurvenFaktor: rechneZugSchwerpunktFaktor(zustand, eigenschaften),
        zahnradKmh: eigenschaften.zahnrad ? zahnradKmh(eigenschaften) : undefined,
      },
    );
    zeilen.push(...warnungen);
  }
  // Rows and warnings are sorted together, which is why the warnings have to be appended first.
  // The incident entry is not part of this sort; ordneVorschau receives it separately.
  zeilen.sort(vergleicheVorschauEintraege);
  const kmh = zustand.zugGeschwindigkeitMs * 3.6;
  return ordneVorschau(zeilen, kmh, spiel.vorfallEintrag(), holeOberflaeche().gelbUnterKmh);
}

/**
 * Null and undefined mean "no limit" and leave a unchanged. A bare Math.min would turn null into 0
 * and undefined into NaN. A real 0 still counts as a limit: 60 and null give 60, 60 and 0 give 0.
 */
function kleinste(a: number, b: number | null | undefined): number {
  return b === null || b === undefined ? a : Math.min(a, b);
}

/** Ein einziges langes Literal: Aus Teilen zusammengesetzt, dauert ein Satz mit so vielen Feldern zehnmal so lang. */
function anzeige(spiel: Spiel, mitVorschau = true): Anzeigestand {
  const { kontext } = spiel;
  const { zustand, lauf, strecke, eigenschaften: lok } = kontext;
  const { steht } = spiel;
  // Time in seconds for the remaining times of inspection and repair; jetztMs below serves
  // newspaper and leaves. Each is read once, so fields that share a clock refer to the same
  // moment.
  const jetzt = holeUnixzeit();
  const jetztMs = Date.now();
  const entgleist = zustand.zugEntgleist;
  const kmh = zustand.zugGeschwindigkeitMs * 3.6;
  const richtung = bewegungsrichtung(spiel);
  // Gradient as rise over run, keeping the sign of the angle: 1 degree gives about 0.01746, shown
  // as 17.46 per mille.
  const neigung = Math.tan((lauf.neigungswinkelGrad * Math.PI) / 180);
  // A zielM of 0 also falls back to the full length of the line. If that is 0 too, verbleibendM
  // reports 0.
  const zielM = strecke.zielM || strecke.laengeM;
  // Stays undefined without a boiler entry. The fields below test it before dividing, so
  // kesselAnteil becomes null and speiseOffenAnteil 0.
  const kesselKg = lok.kessel?.wasser_kg;

  const notfahrtKmh = holeNotfahrtKmh(zustand);
  const hoechstKmh = rechneZugHoechstKmh(zustand, lok, richtung);
  let tempolimitKmh = Math.min(rechneZugSchadenGrenzKmh(zustand, lok, richtung), lauf.streckenLimitKmh);
  // The lowest of four limits wins: damage, line, curve and emergency running. With 80, 60 and 45
  // km/h and no emergency limit the result is 45.
  tempolimitKmh = kleinste(kleinste(tempolimitKmh, lauf.kurvenGrenzeKmh), notfahrtKmh);

  const indirekt = zustand.steuerung === "indirekt";
  // Carries a sign: a negative target makes sollGrenzeKmh use the limit for running backwards.
  // Without a speed controller it is 0.
  const sollKmh = lauf.fahrregler?.sollKmh ?? 0;
  const { lokfuehrer } = zustand.personal;
  const fehler = indirekt ? lokfuehrerFehler(lokfuehrer) : 0;
  // While the run to the next stop is active, pendelKmh and lokfuehrerFehler are based on 0. The
  // unreduced fehler is kept, because lernt below must still show that the driver is learning.
  const fehlerVonHand = zustand.bisHalt ? 0 : fehler;
  let bisHalt: BisHaltStand | null = null;
  // Stays null under direct control or with an untrained driver. The spread makes a new object, so
  // adding lernt does not alter the one bisHaltKnopf returned.
  if (indirekt && lokfuehrer.geschult) bisHalt = { ...spiel.bisHaltKnopf(), lernt: fehler > 0 };

  const lokZustand = holeLokZustand(zustand);
  // Null outside an active repair, which sets both remaining time and target to 0 even if old
  // repair data is still in the state.
  const ausbesserung = istAusbesserungAktiv(zustand) ? zustand.ausbesserung : null;
  const waerme = zustand.personalWaerme ?? 1;
  // Needs both the need to warm up and the crew being in the warm. It then silences the cab hint,
  // selects "bahnhof" instead of "unterwegs" and lets the remaining warming time be computed.
  const imWarmen = zustand.aufwaermenNoetig === true && lauf.personalImWarmen === true;
  const zeitung = zeitungsTag(jetztMs);

  // Texts with a standstill condition end in an empty string, because false or null would break
  // their type. For bremsAnteilBergab the gradient is turned so that downhill in the direction of
  // travel is positive: -20 per mille forwards and +20 backwards both give 20, and standstill
  // counts as forwards. With mitVorschau false the costly preview is skipped and the list stays
  // empty.
  return {
    geschwindigkeitKmh: kmh,
    kraftN: lauf.angezeigteKraftN,
    schlupf: lauf.angezeigterSchlupf,
    gashebelProzent: zustand.zugGashebel * 100,
    reglerIstProzent: Math.max(0, lauf.reglerIst) * 100,
    umlegenNach: lauf.umlegen?.nach ?? null,
    fahrtrichtung: zustand.fahrtrichtung,
    zugkraftN: lauf.motorkraftMittelN,
    bremseProzent: zustand.zugBremse * 100,
    lokBremskraftN: lauf.lokBremskraftN,
    wagenBremskraftN: lauf.wagenBremskraftN,
    bremsWirkungProzent: rechneBremsAnteil(kontext) * 100,
    bremsenImZug: holeBremsBild(kontext),
    treibFest: lauf.treibGleiten === "fest" && !entgleist,
    verbandVersatzM: lauf.kette && !entgleist ? lauf.kette.x.slice() : null,
    gesamtmasseKg: lauf.gesamtmasseKg,
    neigungPromille: neigung * 1000,
    motorAn: zustand.zugMotorAn,
    steht,
    stehtInBahnhof: zustand.zugStehtInBahnhof,

    streckeName: strecke.name,
    zielBahnhof: strecke.richtungVorwaerts ? strecke.zielBahnhof : strecke.startBahnhof,
    startBahnhof: strecke.richtungVorwaerts ? strecke.startBahnhof : strecke.zielBahnhof,
    positionM: zustand.streckePositionM,
    streckenLaengeM: strecke.laengeM,
    zielM,
    verbleibendM: zustand.streckeAbgeschlossen || !zielM ? 0 : Math.max(0, rechneRestwegM(kontext)),
    reisezeitS: zustand.reisezeit,
    geldEuro: zustand.spielerGeldEuro,
    streckeAbgeschlossen: zustand.streckeAbgeschlossen,
    bahnhofName: zustand.aktuellerBahnhofName,
    fahrtNachRechts: strecke.nachOsten,

    wasserKg: zustand.zugWasserKg,
    kohleKg: zustand.zugKohleKg,
    wasserMaxKg: lok.wasser_max_kg,
    kohleMaxKg: lok.kohle_max_kg,
    wasserVerbrauchProS: wasserverbrauchProS(kontext),
    kohleVerbrauchProS: entgleist
      ? (lok.kohle_verbrauch_pro_stunde_kg / 3600) * ENTGLEIST_VERBRAUCH
      : lauf.kohleVerbrauchProS,
    sandstreuer: (lok.sandkasten_kg ?? 0) > 0,
    sandet: lauf.sandStaerke,
    sandKg: zustand.zugSandKg ?? 0,
    sandMaxKg: lok.sandkasten_kg ?? 0,

    heimGrund: (steht && spiel.heimNot()) || "",
    vorratAus: (steht && holeFehlenderVorrat(zustand)) || "",
    festgefahren: steht && istFestgefahren(zustand),
    entgleist,
    entgleisungsGrund: lauf.entgleisungsGrund,
    rumpeln: lauf.entgleisungsRumpeln,
    entgleistAnteil: entgleist ? Math.min(1, zustand.entgleisungsDauerS * ENTGLEIST_JE_S) : 0,
    betriebsschaden: betriebsschadenMeldung(zustand, jetzt, strecke, lok.elektro !== undefined) ?? null,
    untersuchungOffen: zustand.untersuchungSignale > 0,
    untersuchungRestS: Math.max(0, zustand.untersuchungBisUnix - jetzt),
    bahnsteigHinweis: spiel.bahnsteigHinweis(),
    hinweis: spiel.hinweis,
    lokZustandProzent: lokZustand * 100,
    lokZustandWarnung: lokZustand < LOKZUSTAND_WARNUNG,
    ausbesserungRestS: ausbesserung ? Math.max(0, ausbesserung.bisUnix - jetzt) : 0,
    ausbesserungZielProzent: ausbesserung ? ausbesserung.zielAnteil * 100 : 0,
    bergung: bergungsangebote(kontext, steht),
    rueckwaertsHinweis: zustand.fahrtrichtung < 0 ? `Tender voran: höchstens ${holeLokHoechstKmh(lok, -1)} km/h` : "",
    fuehrerstandHinweis: zustand.zugMotorAn && !imWarmen ? holePersonalWetter(kontext).hinweis : "",
    personalWaermeProzent: Math.round(100 * waerme),
    aufwaermen: zustand.aufwaermenNoetig ? (imWarmen ? "bahnhof" : "unterwegs") : "",
    aufwaermenRestS: imWarmen ? aufwaermZeitS(waerme) : 0,
    // Auf die Minute genau: der Kalender merkt sich jeden Augenblick, nach dem er gefragt wird.
    laubHier: rechneLaubFleck(Math.floor(jetztMs / MINUTE_MS) * MINUTE_MS, strecke.name, spiel.lokSpitzeM()),

    kesseldruckBar: kesseldruckBar(kontext),
    nenndruckBar: nenndruckBar(lok),
    sicherheitsventil: lauf.sicherheitsventil,
    sequenzLaeuft: lauf.sequenzLaeuft,
    sequenzTyp: lauf.sequenzTyp,
    sequenzBeschreibung: holeSchrittText(lauf),
    sequenzFortschritt: lauf.sequenzFortschritt,
    sequenzSchritt: lauf.sequenzLaeuft ? lauf.sequenzSchrittIndex + 1 : 0,
    sequenzSchritteGesamt: lauf.sequenzSchritte.length,
    feuerStaerke: feuerStaerke(zustand, lauf),
    ...schlotLage(spiel),
    kesselAnteil: kesselKg && zustand.kesselWasserKg !== undefined ? zustand.kesselWasserKg / kesselKg : null,
    speist: lauf.speisenKgS > 0,
    vonHand: zustand.speisenVonHand === true,
    speisenAn: zustand.speisen !== false,
    speiseOffenAnteil: kesselKg ? (zustand.speiseOffenKg ?? 0) / (GLAS_ANTEIL * kesselKg) : 0,
    ...feuerLage(spiel),
    kaeltegrad: rechneAbkuehlung(zustand, lok),
    startdauerS: rechneStartDauerS(zustand, lok),
    abstelldauerS: rechneStopDauerS(zustand, lok),
    ausgeloest: lok.elektro ? holeElektroAusloesung(zustand) : undefined,
    gegendampf: gegendampfLage(spiel),
    elektro: lok.elektro ? beschreibeElektro(kontext, lok.elektro) : null,

    tempolimitKmh,
    hoechstKmh,
    rueckwaertsLimitKmh: rechneZugHoechstKmh(zustand, lok, -1),
    bremsAnteilBergab: rechneBremsbedarfBergab(kontext, sollKmh, -neigung * 1000 * (richtung || 1)),
    steuerungIndirekt: indirekt,
    sollKmh,
    sollGrenzeKmh: kleinste(rechneZugHoechstKmh(zustand, lok, sollKmh < 0 ? -1 : 1), notfahrtKmh),
    pendelKmh: rechneNeulingSchwankungKmh(zustand, lok, sollKmh, fehlerVonHand),
    bisHalt,
    fahrweise: spiel.fahrweise,
    lokfuehrerFehler: fehlerVonHand,

    signalHalt: lauf.signalHalt,
    signalDistanzM: lauf.signalDistanzM,
    signalWartenS: lauf.signalWartenS,
    signalRotS: lauf.signalRotS ?? ROT_HOECHSTENS_S,
    windKmh: lauf.wetter?.windKmh ?? 0,
    windRichtungGrad: lauf.wetter?.windRichtungGrad ?? 0,
    gegenwindMs: lauf.gegenwindMs,
    vorschau: mitVorschau ? baueVorschau(spiel, kontext, hoechstKmh) : [],
    zusatzhilfeTitel: spiel.hilfeAngebot?.titel ?? "",

    baustelleHier: spiel.baustelleAmZug()?.name ?? "",
    elektroBau: spiel.bauHinweis?.text ?? "",
    elektroBauDetail: spiel.bauHinweis?.detail ?? "",
    bauBild: spiel.bauBild(),
    stuetzpunktBau: spiel.stuetzpunktBauHier(),
    baustelleVoraus: spiel.baustelleVoraus(),
    zeitungNeu: zeitung === zustand.zeitungGelesen ? "" : zeitung,
    reisende: spiel.reisendeFuerAnzeige(),
  };
}

/**
 * Each of these functions takes the Spiel as its first argument. schlotLage is only passed through
 * from its own module, while gegendampfLage is exported separately and is not in this object.
 */
export const anzeigeMethoden = { anzeige, bewegungsrichtung, feuerLage, schlotLage, zeitungGelesen };

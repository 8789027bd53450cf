// Der Lokführer fährt weiter, während das Spiel zu ist. Beim nächsten Start wird seine Fahrt auf einmal nachgeholt.

import { haeltDieBremse } from "../../lauf/antrieb/gegendampf.ts";
import { rechneSchwerpunktHoeheM } from "../../lauf/bewegung/entgleisung.ts";
import { rechneGleislage } from "../../lauf/bewegung/gleislage.ts";
import {
  rechneBremsVerzoegerung,
  rechneBremsVerzug,
  rechnePlanVerzoegerung,
} from "../../lauf/bremse/bremsvermoegen.ts";
import { rechneLokFaktorJetzt, rechneMassen } from "../../lauf/fahrschritt.ts";
import { stelleInBeharrung } from "../../lauf/lokfuehrer/beharrung.ts";
import { rechneReaktionszeitS } from "../../lauf/lokfuehrer/bremsbahn.ts";
import {
  erstelleHaltPlan,
  type Haltplan,
  REISETEMPO_ANTEIL,
  rechneGangreiseKmh,
  rechneZielKmhUnterGrenze,
  SIGNAL_VOR_M,
} from "../../lauf/lokfuehrer/haltplan.ts";
import {
  erstelleOfflineZug,
  fahreOfflineStrecke,
  listeOfflineSignale,
  type Offlineergebnis,
  type Offlinefahrt,
} from "../../lauf/lokfuehrer/offlineFahrt.ts";
import { holeNotfahrtKmh, istLokLahmgelegt, rechneZugHoechstKmh } from "../../lauf/schaden/lokschaden.ts";
import { pruefeKopfbahnhof } from "../../lauf/strecke/fahrtStrecke.ts";
import { merkeSteigungen } from "../../lauf/strecke/unterwegs.ts";
import { holeSteigungsTeile } from "../../lauf/vorrat/vorratsplaner.ts";
import { sammleTempolimits } from "../../lauf/vorschau/warnungen.ts";
import { legeWehen } from "../../lauf/wetter/wehenAmZug.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { lokfuehrerFehler } from "../../zug/personal/personal.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import { rechneLoklaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Spiel } from "../spiel.ts";
import { KUNDE_WARTEN_MS } from "../takt.ts";
import { RUECKROLL_GRENZE_MS } from "./bisHalt.ts";
import { neueHaltfahrt } from "./haltfahrt.ts";
import { bucheOfflineFahrt, type Offlinesumme, rechneFahrtkosten } from "./offlineBuchung.ts";
import { type Offlineart, type Offlineende, offlineEnde } from "./offlineEnde.ts";
import { lokFuerVorschau } from "./vorausschau.ts";
import { tankansage } from "./vorratshalt.ts";

const OFFLINE_MIN_S = 5;
/** Länger fährt er nicht, ohne dass jemand nach ihm sieht. */
export const OFFLINE_HOECHST_S = 8 * 3600;
const TEILFAHRTEN_HOECHSTENS = 50;
const OFFLINE_AM_HALT_S = 2;
const BERICHT_AB_M = 500;
const GELD_SCHRITTE = 6;
/** Rundungsreste sollen niemanden um seinen Lohn bringen. */
const GELD_GERUNDET = 1 - 1e-9;

interface Offlinebericht {
  fahrS: number;
  wegM: number;
  kohleKg: number;
  wasserKg: number;
  ende: Offlineart;
  angekommen: boolean;
  steckt: boolean;
}

interface OfflineFelder {
  /** so lange hält der Lokführer nach dem Nachholen noch still */
  offlineAmHaltS: number;
}

export const offlineFelder = (): OfflineFelder => ({ offlineAmHaltS: 0 });

/** Solange das Nachholen aussteht: wie weit das Warten ist und wie lange das Spiel zu war. */
function offline(spiel: Spiel): { anteil: number; offlineS: number } | null {
  const { offlineAbMs, offlineGemerktMs } = spiel;
  if (offlineAbMs === null || !faehrtVonSelbst(spiel)) return null;
  const jetztMs = Date.now();
  const anteil = begrenze((jetztMs - offlineGemerktMs) / KUNDE_WARTEN_MS);
  return { anteil, offlineS: Math.max(0, (jetztMs - offlineAbMs) / 1000) };
}

function faehrtVonSelbst(spiel: Spiel): boolean {
  const { zustand } = spiel;
  const { reisendeHalt } = zustand;
  const jetzt = holeUnixzeit();
  // Nach dem Laden hat noch kein Schritt nach der Sicherung gesehen.
  spiel.pruefeSicherung();
  return (
    zustand.bisHalt === true &&
    zustand.steuerung === "indirekt" &&
    spiel.lokfuehrerFaehrtMit() &&
    zustand.personal.lokfuehrer.geschult === true &&
    !zustand.zugEntgleist &&
    !zustand.streckeAbgeschlossen &&
    zustand.zugMotorAn &&
    // Wer die Lok noch abstellte, ehe er ging, findet sie hier wieder.
    zustand.lokSequenz?.typ !== "stop" &&
    !spiel.sicherungDurch &&
    !istLokLahmgelegt(zustand) &&
    zustand.zugGeschwindigkeitMs >= -RUECKROLL_GRENZE_MS &&
    !(zustand.untersuchungBisUnix > jetzt) &&
    !((zustand.umstellungBisUnix ?? 0) > jetzt) &&
    !(abfertigungLaeuft(reisendeHalt) && reisendeHalt.bahnhof === spiel.bahnhofHier())
  );
}

const bremseBei =
  ({ zustand, eigenschaften }: Spiel, kmh: number) =>
  (promille: number) =>
    rechneBremsVerzoegerung(zustand, eigenschaften, promille, kmh);

const fehlerDerFahrt = ({ zustand, eigenschaften }: Spiel) =>
  eigenschaften.elektro ? 0 : lokfuehrerFehler(zustand.personal.lokfuehrer);

/** Das Tempo, mit dem der Zug unterwegs auf eine Bremsung zufährt. */
function bezugstempoKmh(spiel: Spiel): number {
  const { zustand, eigenschaften } = spiel;
  const hoechstKmh = rechneZugHoechstKmh(zustand, eigenschaften, 1);
  const gangKmh = spiel.elektroGangKmh();
  const reiseKmh = gangKmh === null ? REISETEMPO_ANTEIL * hoechstKmh : rechneGangreiseKmh(gangKmh, hoechstKmh);
  return Math.max(zustand.zugGeschwindigkeitMs * 3.6, reiseKmh);
}

function planeTeil(spiel: Spiel, ende: Offlineende, bezugKmh: number): Haltplan {
  const { zustand, lauf, eigenschaften: lok, fahrweise } = spiel;
  return erstelleHaltPlan({
    eintraege: [],
    frontM: spiel.lokSpitzeM(),
    haltM: ende.m,
    fehler: fehlerDerFahrt(spiel),
    hoechstKmh: rechneZugHoechstKmh(zustand, lok, 1),
    fahrweise,
    vollBremse: bremseBei(spiel, bezugKmh)(0),
    gangKmh: spiel.elektroGangKmh(),
    totzeitS: rechneBremsVerzug(zustand, lok, lauf, bezugKmh),
  });
}
/** Womit der Lokführer unterwegs rechnen muss: Grenzen, Signale und Steigungen bis zum Ende. */
function beschreibeFahrt(spiel: Spiel, ende: Offlineende, plan: Haltplan, bezugKmh: number, startMs: number) {
  const { zustand, lauf, strecke, eigenschaften: lok, fahrweise } = spiel;
  const vonM = spiel.lokSpitzeM();
  const zugLaengeM = rechneZuglaenge(zustand);
  const hoechstKmh = rechneZugHoechstKmh(zustand, lok, 1);
  const limits = sammleTempolimits(
    strecke,
    vonM,
    ende.m,
    rechneSchwerpunktHoeheM(zustand, lok),
    zugLaengeM,
    rechneLoklaenge(zustand),
    lokFuerVorschau(lok),
  );
  const bremse = bremseBei(spiel, bezugKmh);
  return {
    vonM,
    vMs: Math.max(0, zustand.zugGeschwindigkeitMs),
    zielM: ende.m,
    deckelKmh: Math.min(plan.hoechstRadKmh, holeNotfahrtKmh(zustand) ?? Number.POSITIVE_INFINITY),
    grenzen: [
      ...limits.map(({ vonM: abM, bisM, limitKmh }) => ({
        vonM: abM,
        bisM,
        kmh: limitKmh > 0 ? rechneZielKmhUnterGrenze(limitKmh, fehlerDerFahrt(spiel), hoechstKmh) : 0,
      })),
      // Bergab hält auch ein Neuling keinen Abstand zum Tempo des Plans.
      ...spiel.talstuecke(),
    ].filter(({ kmh, bisM }) => kmh > 0 && bisM > vonM),
    halte: [],
    signale: listeOfflineSignale(strecke, zustand, lauf, startMs, vonM, ende.m),
    signalVorM: SIGNAL_VOR_M,
    teile: holeSteigungsTeile(strecke),
    vorwaerts: strecke.richtungVorwaerts,
    zugLaengeM,
    zug: erstelleOfflineZug(
      zustand,
      lok,
      lauf,
      (promille) => rechnePlanVerzoegerung(fahrweise, bremse(promille)),
      rechneReaktionszeitS(plan),
    ),
  };
}

function versetzeZug({ zustand, kontext }: Spiel, { endM, vMs, kohleKg, wasserKg }: Offlineergebnis): void {
  const vonM = zustand.streckePositionM;
  zustand.streckePositionM = endM - rechneZuglaenge(zustand) / 2;
  merkeSteigungen(kontext, vonM, zustand.streckePositionM);
  zustand.zugGeschwindigkeitMs = vMs;
  zustand.zugKohleKg = Math.max(0, zustand.zugKohleKg - kohleKg);
  zustand.zugWasserKg = Math.max(0, zustand.zugWasserKg - wasserKg);
}

/**
 * Ohne Lohn fährt niemand weiter: Reicht das Geld nicht, endet die Fahrt früher. Strom kostet beim Anfahren mehr als
 * unterwegs, darum wird die Zeit dafür in Schritten kürzer.
 */
function fahreSoweitBezahlt(spiel: Spiel, fahrt: Offlinefahrt, budgetS: number, summe: Offlinesumme): Offlineergebnis {
  const restEuro = Math.max(0, spiel.zustand.spielerGeldEuro - rechneFahrtkosten(spiel, summe));
  let ergebnis = fahreOfflineStrecke(fahrt, budgetS);
  for (let schritt = 0; schritt < GELD_SCHRITTE; schritt++) {
    const euro = rechneFahrtkosten(spiel, { fahrS: ergebnis.zeitS, leitungJ: ergebnis.leitungJ });
    if (euro <= restEuro) break;
    summe.geldAus = true;
    ergebnis = fahreOfflineStrecke(fahrt, (ergebnis.zeitS * restEuro * GELD_GERUNDET) / euro);
  }
  return ergebnis;
}

function fahreTeil(spiel: Spiel, ende: Offlineende, summe: Offlinesumme, budgetS: number): Offlineergebnis {
  const vonM = spiel.lokSpitzeM();
  const bezugKmh = bezugstempoKmh(spiel);
  const plan = planeTeil(spiel, ende, bezugKmh);
  const fahrt = beschreibeFahrt(spiel, ende, plan, bezugKmh, summe.startMs + summe.fahrS * 1000);
  const ergebnis = fahreSoweitBezahlt(spiel, fahrt, budgetS, summe);
  const { vMs } = ergebnis;
  const bremswegM = vMs * rechneReaktionszeitS(plan) + vMs ** 2 / (2 * plan.verzoegerung);
  if (summe.geldAus) {
    ergebnis.endM = Math.min(ende.m, ergebnis.endM + bremswegM);
    ergebnis.vMs = 0;
  }
  versetzeZug(spiel, ergebnis);
  // Rollt er noch, kann er vor dem nächsten Signal vielleicht nicht mehr halten: auch das ließ ihn durch.
  stelleSignaleFrei(spiel, vonM, ergebnis.endM + (ergebnis.vMs > 0 ? SIGNAL_VOR_M + bremswegM : 0));
  return ergebnis;
}

/** Woran der Zug vorbei ist, das hat ihn durchgelassen: es soll ihn nicht nachträglich bestrafen. */
function stelleSignaleFrei({ zustand, lauf, strecke }: Spiel, vonM: number, bisM: number): void {
  const gespeichert = zustand.festeSignale;
  lauf.festeSignale ??= gespeichert?.strecke === strecke.name ? { ...gespeichert.orte } : {};
  const orte = lauf.festeSignale;
  for (const { type, start, params } of strecke.segmente) {
    if (type !== "signal" || !params.signalOrt || start <= vonM || start > bisM) continue;
    orte[params.signalOrt] = 0;
    params.zeigtHalt = false;
  }
  zustand.festeSignale = { strecke: strecke.name, orte };
}

function stelleHebel(spiel: Spiel): void {
  const { zustand, lauf } = spiel;
  lauf.fahrregler = stelleInBeharrung(spiel.kontext, spiel.fahrweise);
  zustand.fahrreglerStand = { u: lauf.fahrregler.u };
}

/** Wo nur der Dampf den Zug hält, rutschte er sonst zurück, bis der Lokführer ihn wieder fasst. */
function halteAmHang(spiel: Spiel): void {
  const { zustand, kontext } = spiel;
  const haelt = zustand.steuerung === "indirekt" && spiel.lokfuehrerFaehrtMit() && !zustand.sollKmh;
  if (!haelt || !spiel.steht || !zustand.zugMotorAn || haeltDieBremse(kontext)) return;
  // Er kriecht dabei hin und her; auf dieses Tempo soll niemand regeln.
  zustand.zugGeschwindigkeitMs = 0;
  stelleHebel(spiel);
}

function beginneNeu(spiel: Spiel, amHalt: boolean): void {
  const { zustand, lauf } = spiel;
  lauf.kette = undefined;
  spiel.haltfahrt = neueHaltfahrt();
  spiel.offlineAmHaltS = amHalt ? OFFLINE_AM_HALT_S : 0;
  spiel.reisendeLadeM = null;
  // Der Zug ist nicht mehr, wo er gespeichert wurde: der nächste Schritt sieht nach, in welchem Bahnhof er steht.
  zustand.zugStehtInBahnhof = false;
  zustand.aktuellerBahnhofName = "";
  zustand.kaufBahnhof = undefined;
  rechneMassen(spiel.kontext);
  stelleHebel(spiel);
  if (zustand.zugGeschwindigkeitMs === 0) zustand.sollKmh = undefined;
}

/** Sagt dem Spieler, warum der Lokführer nicht weiterfuhr, wenn es auf ihn ankommt. */
function melde(spiel: Spiel, ende: Offlineende, { angekommen, steckt }: Offlineergebnis, imBahnhof: boolean): void {
  if (steckt) {
    if (!imBahnhof) spiel.merkeFestgefahren();
    spiel.gibFahrtAb({
      kopf: "Der Zug schafft die Steigung nicht",
      detail: "Der Lokführer hat angehalten und fährt nicht mehr selbst.",
    });
  } else if (!angekommen) return;
  else if (ende.tank) {
    spiel.gibFahrtAb(tankansage(spiel, ende.tank, ende.key ?? "", (wo) => `hat ${wo} gehalten`));
  } else if (ende.art === "mauer") spiel.bisHaltVorSperre();
  else if (ende.art === "grenze") {
    spiel.bisHaltAmEnde({ key: ende.key ?? "", startM: ende.m, endM: ende.m, grenze: true });
  }
}

/** Sagt, was der Lokführer inzwischen tat, wenn es nicht schon eine andere Meldung tut. */
function berichte(spiel: Spiel, { fahrS, wegM }: Offlinesumme, vorherNr: number): void {
  if ((spiel.hinweis?.nr ?? 0) !== vorherNr || wegM < BERICHT_AB_M) return;
  const km = Math.round(wegM / 1000);
  const minuten = Math.max(1, Math.round(fahrS / 60));
  const dauer = minuten < 60 ? `${minuten} min` : `${Math.floor(minuten / 60)} h ${minuten % 60} min`;
  spiel.zeigeHinweis("Während du weg warst", `Der Lokführer ist in ${dauer} ${km} km weitergefahren.`);
}

/** Wer beim Schließen noch aus- und einstieg, ist längst fertig. */
function lasseAussteigen({ zustand }: Spiel, offlineS: number): void {
  const { reisendeHalt } = zustand;
  // Ging die Uhr zurück, ist die Zeit negativ, und niemand käme je zur Tür hinaus.
  if (offlineS > 0 && abfertigungLaeuft(reisendeHalt)) {
    reisendeHalt.restS = Math.max(0, reisendeHalt.restS - offlineS);
  }
}

/** Fährt die Zeit nach, die das Spiel zu war; null, wenn der Zug stehen blieb. */
function holeOfflineNach(spiel: Spiel, offlineS: number): Offlinebericht | null {
  lasseAussteigen(spiel, offlineS);
  // Nach dem Laden ist noch kein Schritt gerechnet: ohne dies wöge der Zug nichts, führe durch jede Schneemauer, und der
  // Lokführer schlösse auf der Zahnstange den Gegendampf, der ihn hält.
  rechneLokFaktorJetzt(spiel.kontext, holeUnixzeit());
  rechneMassen(spiel.kontext);
  rechneGleislage(spiel.kontext);
  if (!(offlineS >= OFFLINE_MIN_S) || !faehrtVonSelbst(spiel)) {
    halteAmHang(spiel);
    return null;
  }
  legeWehen(spiel.zustand, spiel.strecke);
  const summe: Offlinesumme = {
    startMs: Date.now() - offlineS * 1000,
    fahrS: 0,
    wegM: 0,
    kohleKg: 0,
    wasserKg: 0,
    leitungJ: 0,
    arbeitJ: 0,
    geldAus: false,
  };
  const { strecke } = spiel;
  const hoechstensS = Math.min(offlineS, OFFLINE_HOECHST_S);
  let letzte: { ende: Offlineende; ergebnis: Offlineergebnis } | undefined;
  for (let teil = 0; teil < TEILFAHRTEN_HOECHSTENS && summe.fahrS < hoechstensS; teil++) {
    const ende = spiel.offlineEnde();
    if (!ende) break;
    const abM = spiel.lokSpitzeM();
    const ergebnis = fahreTeil(spiel, ende, summe, hoechstensS - summe.fahrS);
    letzte = { ende, ergebnis };
    summe.fahrS += ergebnis.zeitS;
    summe.wegM += Math.max(0, ergebnis.endM - abM);
    summe.kohleKg += ergebnis.kohleKg;
    summe.wasserKg += ergebnis.wasserKg;
    summe.leitungJ += ergebnis.leitungJ;
    summe.arbeitJ += ergebnis.arbeitJ;
    if (!ergebnis.angekommen || ende.art !== "wende") break;
    if (!pruefeKopfbahnhof(spiel.kontext, ende.key ?? "", ergebnis.endM)) break;
  }
  if (!letzte || !(summe.fahrS > 0)) return null;

  const { ende, ergebnis } = letzte;
  const { angekommen, steckt } = ergebnis;
  beginneNeu(spiel, angekommen && ende.art === "ziel");
  bucheOfflineFahrt(spiel, summe);
  const spitzeM = spiel.lokSpitzeM();
  const bahnhof = strecke.segmente.find((s) => s.type === "station" && s.start <= spitzeM && spitzeM <= s.end);
  const hinweisNr = spiel.hinweis?.nr ?? 0;
  // Ging das Geld aus, übergibt der Lokführer im nächsten Schritt und sagt es dabei, wie sonst auch.
  if (summe.geldAus) spiel.zustand.personal.lokfuehrer.unbezahlt = true;
  else {
    melde(spiel, ende, ergebnis, bahnhof !== undefined);
    berichte(spiel, summe, hinweisNr);
  }
  spiel.speichern();
  const { fahrS, wegM, kohleKg, wasserKg } = summe;
  return { fahrS, wegM, kohleKg, wasserKg, ende: ende.art, angekommen, steckt };
}

export const offlineMethoden = { faehrtVonSelbst, offlineEnde, holeOfflineNach, offline };

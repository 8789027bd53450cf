// Ein Schritt der Fahrt von Halt zu Halt: der Lokführer dreht das Handrad, hält, wartet und fährt weiter.

import { haeltDieBremse } from "../../lauf/antrieb/gegendampf.ts";
import { darfNichtZiehen } from "../../lauf/antrieb/zugkraft.ts";
import { rechneBremsLoesezeit } from "../../lauf/bremse/bremsauskunft.ts";
import { zaehleLuftbremsWagen } from "../../lauf/bremse/bremsstellung.ts";
import { rechneBremsVerzoegerung, rechneBremsVerzug } from "../../lauf/bremse/bremsvermoegen.ts";
import { VERSUCHT_S } from "../../lauf/lokfuehrer/anfahren.ts";
import type { Fahrregler } from "../../lauf/lokfuehrer/fahrregler.ts";
import { erstelleHaltPlan, HALT_TOLERANZ_M, type Haltplan, SIGNAL_VOR_M } from "../../lauf/lokfuehrer/haltplan.ts";
import {
  erzeugeHaltLauf,
  HALT_NEULESEN_S,
  type Haltbefehl,
  rechneHaltTempo,
} from "../../lauf/lokfuehrer/handradfuehrung.ts";
import { istLokLahmgelegt, rechneZugHoechstKmh } from "../../lauf/schaden/lokschaden.ts";
import { rechneAbfahrtSpitzeM } from "../../lauf/strecke/abfahrt.ts";
import { findeSteilstesGefaelle } from "../../lauf/vorschau/vorschauordnung.ts";
import { bauzoneM } from "../../zug/bau/elektrobau.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { buegelOben } from "../../zug/lok/elektro.ts";
import { LOKFUEHRER_NACHHALT_S, lokfuehrerFehler } from "../../zug/personal/personal.ts";
import { abfertigungLaeuft } from "../../zug/reisende/halt.ts";
import { SCHRITT_S } from "../schrittweite.ts";
import type { Spiel } from "../spiel.ts";
import { type Bauhalt, SICHERUNG_DURCH } from "./bisHalt.ts";
import type { Fahrthalt } from "./fahrthalte.ts";
import {
  bremseLos,
  FEST_DAUER_S,
  FEST_TEMPO_MS,
  imSchnee,
  kriechtNur,
  ratImStillstand,
  verfolgeDruck,
  wartetAufDampf,
  wartetAufDruck,
  zaehleFest,
} from "./festgefahren.ts";
import { type Abgabegrund, faehrtNichtWeiter, haltAn, neuerHaltweg } from "./haltfahrt.ts";
import { schaueNachVorrat } from "./vorratshalt.ts";

const BAU_STILL_S = 2;
const FORTSCHRITT_M = 5;
const PENDELT_S = 300;

const FAEHRT_M_JE_S = 1;
const KETTE_ROLLT_MS = 0.05;
const KETTE_STILL_M_JE_S = 0.01;
const STEIGUNG_AB_GRAD = 0.05;
const GLEICHE_WENDE_M = 1;
/** Innerhalb der Bauzone hält er genauer als am Bahnsteig. */
const BAU_TOLERANZ_ANTEIL = 0.6;
const BAU_NAHE_M = 3;
const BAU_MUESSIG_S = 300;
/** So viel muss der Druck im Stand schon gestiegen sein. */
const DRUCK_MELDEN_AB = 0.01;
const BREMSE_ZU_SCHWACH = "Die Bremsen halten den Zug in dieser Neigung nicht; dazu braucht es eine stärkere Lok";

/** Ein anderer Halt: was bis zum alten geplant und gefragt war, gilt nicht mehr. */
function planeNeu(spiel: Spiel): void {
  Object.assign(spiel.haltfahrt, neuerHaltweg());
}

/** Der Lokführer sucht sich den nächsten Halt. `still` gilt, wenn er es von selbst tut und es weiter versuchen soll. */
function waehleHalt(spiel: Spiel, still = false): void {
  const { zustand, haltfahrt } = spiel;
  if (!zustand.bisHalt) return;
  haltfahrt.strecke = zustand.streckeName;
  const { halt, grund, unbekannt } = spiel.haltDerFahrt();
  if (!halt && unbekannt) {
    if (still) {
      haltfahrt.strecke = "";
      haltfahrt.ziel = null;
      haltfahrt.plan = null;
      haltAn(spiel);
      if (!spiel.kundeAusstehend()) spiel.zeigeHinweis("Der Lokführer hält an", `${grund}.`);
      return;
    }
    spiel.gibFahrtAb(faehrtNichtWeiter(grund));
    spiel.speichern();
    return;
  }

  haltfahrt.ziel = halt;
  haltfahrt.wissen = spiel.kundeStand;
  haltfahrt.grenzeUngemeldet = false;
  if (halt?.grenze) {
    if (spiel.kundeAusstehend()) haltfahrt.grenzeUngemeldet = true;
    else spiel.zeigeHinweis("Nur auf bekannter Strecke", `${spiel.grenzeText(halt)}.`);
  }
  const { tankHalt } = haltfahrt;
  if (tankHalt && (!halt || tankHalt.startM >= halt.startM)) haltfahrt.tankHalt = null;
  planeNeu(spiel);
}

/**
 * Hinter einem Halt, nach einer Wende und zu einem neuen Ziel beginnt die Fahrt von vorn: Da fragt er wie der Knopf, ob er
 * losfahren darf.
 */
function bisHaltNeuWaehlen(spiel: Spiel, still = false): void {
  waehleHalt(spiel, still);
  const { ziel } = spiel.haltfahrt;
  if (!spiel.zustand.bisHalt || !ziel || !spiel.bleibtAmHalt(ziel)) return;
  spiel.bisHaltVorSperre(ziel.endM);
  spiel.speichern();
}

/** Nach einem Neuladen oder mit neuem Wissen sucht er sich wieder einen Halt. */
function nimmFahrtAuf(spiel: Spiel): boolean {
  if (spiel.offlineAmHaltS > 0 && !spiel.imBahnhof()) {
    spiel.offlineAmHaltS -= SCHRITT_S;
    haltAn(spiel);
    return false;
  }
  spiel.offlineAmHaltS = 0;
  const { haltfahrt, kundeStand } = spiel;
  if (kundeStand !== haltfahrt.wissen) {
    haltfahrt.wissen = kundeStand;
    waehleHalt(spiel, true);
  }
  if (!spiel.zustand.bisHalt) return false;
  if (!spiel.haltfahrt.strecke) {
    haltAn(spiel);
    return false;
  }
  const { sollKmh, reisendeHalt } = spiel.zustand;
  // Wer beim Speichern schon losfahren wollte, hat hier ausgewartet.
  const faehrtAb = sollKmh !== undefined && !abfertigungLaeuft(reisendeHalt);
  if (spiel.steht && !faehrtAb) spiel.amHaltWarten();
  return true;
}

/** Was die Fahrt beendet, gleich was der Zug gerade tut; null, solange es weitergeht. */
function findeAbgabegrund(spiel: Spiel): Abgabegrund | null {
  const { personal, zugEntgleist, streckeAbgeschlossen, streckeName, zugMotorAn, lokSequenz } = spiel.zustand;
  // Wer gerade erst ankommt, rückt dort vielleicht noch vor.
  if (zugEntgleist || (streckeAbgeschlossen && !spiel.haltfahrt.gefahren)) return "sichtbar";
  if (spiel.haltfahrt.strecke !== streckeName) return faehrtNichtWeiter("Die Fahrt hat sich geändert");
  if (!spiel.lokfuehrerFaehrtMit() || !personal.lokfuehrer.geschult) {
    return faehrtNichtWeiter("Der Lokführer arbeitet gerade nicht");
  }
  // Wer noch rollt, kommt vielleicht auch ohne sie an den Bahnsteig.
  const lokAus = !zugMotorAn || lokSequenz?.typ === "stop";
  if (!lokAus || !spiel.steht || streckeAbgeschlossen) return null;
  return faehrtNichtWeiter(spiel.sicherungDurch ? SICHERUNG_DURCH : "Die Lok ist aus");
}

function gibtAuf(spiel: Spiel): boolean {
  const grund = findeAbgabegrund(spiel);
  if (grund) spiel.gibFahrtAb(grund);
  return grund !== null;
}

const gibOhneHaltAb = (spiel: Spiel): void =>
  spiel.gibFahrtAb(
    spiel.zustand.streckeAbgeschlossen
      ? "sichtbar"
      : faehrtNichtWeiter(spiel.haltDerFahrt().grund || "Kein Halt voraus"),
  );

/** Nach dem Ein- und Aussteigen wartet er noch ein wenig und sucht dann den nächsten Halt. */
function bisHaltWarten(spiel: Spiel): boolean {
  const { zustand, haltfahrt } = spiel;
  const warten = haltfahrt.wartet;
  if (!warten) return false;
  haltAn(spiel);
  // Frisch gekuppelt, rückt der Zug am Hang noch ein wenig nach. Erst wenn er anderswo steht oder fährt, ist er fort.
  const ruecktNach = !spiel.steht && Math.abs(zustand.zugGeschwindigkeitMs) < FAEHRT_M_JE_S;
  if (!ruecktNach && spiel.bahnhofHier() !== warten.bahnhof) {
    spiel.gibFahrtAb(faehrtNichtWeiter("Der Zug steht nicht mehr am Bahnsteig"));
    return true;
  }
  const jetzt = holeUnixzeit();
  const haeltAuf =
    !spiel.steht ||
    abfertigungLaeuft(zustand.reisendeHalt) ||
    zustand.untersuchungBisUnix > jetzt ||
    (zustand.umstellungBisUnix ?? 0) > jetzt;
  if (haeltAuf) {
    warten.restS = undefined;
    return true;
  }
  warten.restS = (warten.restS ?? LOKFUEHRER_NACHHALT_S) - SCHRITT_S;
  if (warten.restS > 0) return true;
  haltfahrt.wartet = null;
  haltfahrt.lauf = erzeugeHaltLauf();
  haltfahrt.steckenS = 0;
  bisHaltNeuWaehlen(spiel);
  if (!zustand.bisHalt) return true;
  if (haltfahrt.ziel) return false;
  gibOhneHaltAb(spiel);
  return true;
}

/** Neues Wissen der Gesellschaft kann die Grenze weiter hinausschieben. */
function pruefeGrenze(spiel: Spiel): void {
  const { haltfahrt, kundeStand } = spiel;
  const { ziel } = haltfahrt;
  if (!ziel?.grenze) return;
  if (kundeStand !== haltfahrt.wissen) {
    haltfahrt.wissen = kundeStand;
    const { halt } = spiel.haltDerFahrt();
    if (halt && (halt.key !== ziel.key || halt.startM !== ziel.startM)) {
      haltfahrt.ziel = halt;
      planeNeu(spiel);
    }
  }
  if (!haltfahrt.grenzeUngemeldet || spiel.kundeAusstehend()) return;
  haltfahrt.grenzeUngemeldet = false;
  if (haltfahrt.ziel?.grenze) {
    spiel.zeigeHinweis("Nur auf bekannter Strecke", `${spiel.grenzeText(haltfahrt.ziel)}.`);
  }
}

/** Hat der Zug gewendet, oder muss er es nun doch noch, liegt sein nächster Halt woanders. */
function folgeDerWende(spiel: Spiel): void {
  const wendeM = spiel.strecke.offeneWende(spiel.lokSpitzeM() - HALT_TOLERANZ_M)?.prellbockM ?? null;
  const { haltfahrt } = spiel;
  const vorherM = haltfahrt.wendeM;
  haltfahrt.wendeM = wendeM;
  if (vorherM !== undefined && vorherM !== wendeM && !spiel.amHaltWarten()) bisHaltNeuWaehlen(spiel);
}

const naechsterStopp = ({ haltfahrt }: Spiel): Fahrthalt | null => haltfahrt.tankHalt ?? haltfahrt.ziel;

function pruefeBauhalt(spiel: Spiel, punktM: number): void {
  const { haltfahrt } = spiel;
  if (haltfahrt.bauHalt && spiel.elektroFremd(haltfahrt.bauHalt.paar)) haltfahrt.bauHalt = null;
  if (!haltfahrt.bauHalt && spiel.strecke.elektroBau.length) haltfahrt.bauHalt = spiel.naechsterBauHalt(punktM).halt;
}

function erstellePlan(spiel: Spiel, halt: Fahrthalt): Haltplan {
  const { zustand, lauf, eigenschaften: lok } = spiel;
  const punktM = spiel.haltPunktM(halt);
  pruefeBauhalt(spiel, punktM);
  const { bauHalt } = spiel.haltfahrt;
  const kmh = Math.abs(zustand.zugGeschwindigkeitMs) * 3.6;
  const voraus = spiel.fahrtVorschau();
  const haftung = lauf.adhaesionsmultiplikator;
  const bremseBei = (promille: number) => rechneBremsVerzoegerung(zustand, lok, promille, kmh, haftung);
  const plan = erstelleHaltPlan({
    eintraege: voraus,
    frontM: rechneAbfahrtSpitzeM(spiel.kontext),
    haltM: bauHalt?.spitzeM ?? punktM,
    fehler: lok.elektro ? 0 : lokfuehrerFehler(zustand.personal.lokfuehrer),
    hoechstKmh: rechneZugHoechstKmh(zustand, lok, 1),
    fahrweise: spiel.fahrweise,
    vollBremse: bremseBei(findeSteilstesGefaelle(voraus)),
    gangKmh: spiel.elektroGangKmh(),
    totzeitS: rechneBremsVerzug(zustand, lok, lauf, kmh),
    bremsJePromille: bremseBei,
    talstuecke: spiel.talstuecke(),
  });
  // Mit der elektrischen Lok pendelt er nicht um sein Tempo; das Handrad liest ein Ungeübter auch auf ihr erst nach Sekunden.
  plan.fehler = lokfuehrerFehler(zustand.personal.lokfuehrer);
  plan.haeltTempo = lok.elektro !== undefined;
  plan.loesezeitS = rechneBremsLoesezeit(spiel.kontext);
  if (bauHalt) plan.toleranzM = BAU_TOLERANZ_ANTEIL * bauzoneM(bauHalt.art);
  return plan;
}

function holePlan(spiel: Spiel): Haltplan | null {
  const { haltfahrt } = spiel;
  haltfahrt.planUhrS -= SCHRITT_S;
  if (haltfahrt.plan && haltfahrt.planUhrS > 0) return haltfahrt.plan;
  haltfahrt.ziel ??= spiel.haltDerFahrt().halt;
  const halt = naechsterStopp(spiel);
  if (!halt) {
    gibOhneHaltAb(spiel);
    return null;
  }
  haltfahrt.planUhrS = HALT_NEULESEN_S;
  haltfahrt.plan = erstellePlan(spiel, halt);
  return haltfahrt.plan;
}

function istAngekommen(spiel: Spiel, halt: Fahrthalt, punktM: number): boolean {
  if (spiel.zustand.zugGeschwindigkeitMs > FAEHRT_M_JE_S) spiel.haltfahrt.gefahren = true;
  // Wer noch kriecht, gilt schon als im Bahnhof; gewartet wird erst im Stand.
  if (!spiel.steht || spiel.bahnhofHier()?.toLowerCase() !== halt.key.toLowerCase()) return false;
  if (spiel.lokSpitzeM() > punktM + HALT_TOLERANZ_M) return true;
  // Bergab hält er oft zu früh. Stehen die letzten Wagen dann noch vor dem Bahnsteig, lässt sich nichts abladen.
  return spiel.haltfahrt.gefahren && !spiel.haltfahrt.bauHalt && spiel.abladen().vorM === undefined;
}

/** Am Ort der Wende sucht er den nächsten Halt erst, wenn der Zug gewendet hat. */
function waehleNachDerWende(spiel: Spiel, halt: Fahrthalt): void {
  const offen = spiel.strecke.offeneWende(spiel.lokSpitzeM() - HALT_TOLERANZ_M);
  const gewendet = !offen || Math.abs(offen.vonM - halt.startM) > GLEICHE_WENDE_M;
  if (gewendet && !spiel.amHaltWarten()) bisHaltNeuWaehlen(spiel);
}

function kommtAn(spiel: Spiel, halt: Fahrthalt, punktM: number): boolean {
  if (!istAngekommen(spiel, halt, punktM)) return false;
  haltAn(spiel);
  // Zu einem Mast, an dem er vorbeikam, setzt er von hier nicht zurück; sonst warteten Wende und Bau aufeinander.
  spiel.haltfahrt.bauHalt = null;
  // Endet das Bekannte an der Wende, fährt er nicht weiter; sonst wartete er dort für immer.
  if (spiel.haltfahrt.tankHalt || halt.grenze || !spiel.istWendeHalt(halt)) spiel.bisHaltAmEnde(halt);
  else waehleNachDerWende(spiel, halt);
  return true;
}

/** Panne, Werkstatt und Aufwärmen gehen vorüber: Wer hier wartet, steckt nicht fest. */
function wartetAufLok(spiel: Spiel): boolean {
  const darfNicht = spiel.steht && darfNichtZiehen(spiel.kontext);
  if (!istLokLahmgelegt(spiel.zustand) && !darfNicht && !wartetAufDampf(spiel)) return false;
  haltAn(spiel);
  spiel.haltfahrt.lauf = erzeugeHaltLauf();
  spiel.haltfahrt.steckenS = 0;
  return true;
}

/** Vor einem roten Signal steht er, bis es fällt; ein Halt davor geht vor. */
function wartetAmSignal(spiel: Spiel, punktM: number): boolean {
  const { signalHalt, signalWartenS, signalDistanzM } = spiel.lauf;
  if (!signalHalt || !(signalWartenS > 0)) return false;
  const bisHaltM = (spiel.haltfahrt.bauHalt?.spitzeM ?? punktM) - spiel.lokSpitzeM();
  if (bisHaltM > HALT_TOLERANZ_M && bisHaltM < signalDistanzM - SIGNAL_VOR_M + HALT_TOLERANZ_M) return false;
  haltAn(spiel);
  spiel.haltfahrt.lauf = erzeugeHaltLauf();
  return true;
}

function rechneBefehl(spiel: Spiel, regler: Fahrregler, plan: Haltplan): Haltbefehl {
  const { zustand, lauf, eigenschaften, haltfahrt } = spiel;
  haltfahrt.lauf.bremstA =
    zaehleLuftbremsWagen(zustand, eigenschaften) > 0 || !(lauf.gesamtmasseKg > 0)
      ? undefined
      : (lauf.lokBremskraftN + lauf.wagenBremskraftN) / lauf.gesamtmasseKg;
  return rechneHaltTempo(plan, haltfahrt.lauf, spiel.lokSpitzeM(), zustand.zugGeschwindigkeitMs, SCHRITT_S, regler);
}

/** Ob der Zug fahren soll, darf und doch nicht vom Fleck kommt. */
function kommtNichtVoran(spiel: Spiel, regler: Fahrregler, radKmh: number): boolean {
  if (radKmh === 0) return false;
  const { zustand, lauf } = spiel;
  const richtung = Math.sign(radKmh);
  const tempoMs = zustand.zugGeschwindigkeitMs * richtung;
  if (tempoMs >= -FEST_TEMPO_MS) {
    if (regler.u <= 0) return false;
    if (!kriechtNur(spiel, tempoMs, spiel.festBeschlMs2 * richtung)) return false;
    const { kette } = lauf;
    if (kette && kette.v[kette.lok] * richtung >= KETTE_ROLLT_MS) return false;
  }
  const hebtBuegel = spiel.eigenschaften.elektro && lauf.fahrdrahtUeberLok && !buegelOben(zustand.elektroBuegel);
  return !hebtBuegel && bremseLos(spiel);
}

/**
 * Ob der Zug fährt und doch nicht weiterkommt: weil er am Berg immer wieder zurückrollt und Anlauf nimmt, oder weil er um
 * seinen Halt hin und her fährt. Hinter dem Halt zählt kein Weg voran, und zurück zählt jedes Stück nur einmal.
 */
function pendelt(spiel: Spiel, spitzeM: number, radKmh: number, punktM: number): boolean {
  spiel.haltfahrt.weitest ??= { m: spitzeM, zurueckM: Number.POSITIVE_INFINITY, seitS: 0 };
  const bisher = spiel.haltfahrt.weitest;
  const voran = spitzeM > bisher.m + FORTSCHRITT_M && bisher.m < punktM;
  const zurueck = radKmh < 0 && spitzeM < bisher.zurueckM - FORTSCHRITT_M;
  if (voran) bisher.m = spitzeM;
  if (zurueck) bisher.zurueckM = spitzeM;
  if (spiel.haltfahrt.bauHalt || imSchnee(spiel) || voran || zurueck) bisher.seitS = 0;
  // Wer nur steht, wartet vielleicht auf Dampf oder auf kühle Wicklungen.
  else if (!spiel.steht) bisher.seitS += SCHRITT_S;
  return bisher.seitS >= PENDELT_S;
}

const gibBauAb = (spiel: Spiel, grund: string): void =>
  spiel.gibFahrtAb({ kopf: "Der Bau kommt nicht voran", detail: `${grund}. Du steuerst wieder selbst.` });

function gibFestgefahrenAb(spiel: Spiel): void {
  if (!spiel.imBahnhof()) spiel.merkeFestgefahren();
  let kopf = "Der Zug kommt nicht voran";
  if (imSchnee(spiel)) kopf = "Der Zug steckt im Schnee fest";
  else if (spiel.lauf.neigungswinkelGrad > STEIGUNG_AB_GRAD) kopf = "Der Zug schafft die Steigung nicht";
  const rat = imSchnee(spiel) ? "" : ` ${ratImStillstand(spiel)}`;
  spiel.gibFahrtAb({ kopf, detail: `Der Lokführer hat angehalten und fährt nicht mehr selbst.${rat}` });
}

/** Ob er schon wieder heiße Motoren abkühlt und der Zug seit dem letzten Mal nicht weiterkam. */
function kuehltVergebens(spiel: Spiel, { elektroWartet, elektroAn }: Fahrregler): boolean {
  const zuletzt = spiel.haltfahrt.kuehlt;
  if (zuletzt?.wartet) {
    // Der haltende Zug ruckt am Hang noch nach: Zu Ende ist das Warten erst, wenn die Lok wieder zieht.
    zuletzt.wartet = elektroWartet === true || !elektroAn;
    return false;
  }
  if (!spiel.steht || !elektroWartet) return false;
  const spitzeM = spiel.lokSpitzeM();
  spiel.haltfahrt.kuehlt = { m: spitzeM, wartet: true };
  return zuletzt !== null && spitzeM < zuletzt.m + FORTSCHRITT_M;
}

/** Der Zug kam am Halt vorbei, und der Lokführer bringt ihn nicht mehr an den Bahnsteig. */
function gibHaltAb(spiel: Spiel): void {
  const grund = haeltDieBremse(spiel.kontext) ? "Der Zug kommt nicht am Bahnsteig zum Stehen" : BREMSE_ZU_SCHWACH;
  spiel.gibFahrtAb({ ...faehrtNichtWeiter(grund), kopf: "Der Lokführer trifft den Halt nicht" });
}

/** Ein müder Kessel braucht Minuten: der Spieler soll wissen, worauf er wartet. */
function erklaereWarten(spiel: Spiel, { anrollS }: Fahrregler): void {
  const { haltfahrt } = spiel;
  const { druck } = haltfahrt;
  // Meist zieht die Lok schon nach Sekunden wieder.
  if (haltfahrt.druckGesagt || anrollS < VERSUCHT_S) return;
  if (!druck || druck.anteil < druck.abAnteil + DRUCK_MELDEN_AB || !wartetAufDruck(spiel)) return;
  haltfahrt.druckGesagt = true;
  spiel.zeigeHinweis(
    "Der Kesseldruck steigt noch",
    "Der Lokführer wartet, bis die Lok wieder zieht – das kann einige Minuten dauern.",
  );
}

function stecktFest(spiel: Spiel, regler: Fahrregler, { radKmh }: Haltbefehl, punktM: number): boolean {
  const { haltfahrt } = spiel;
  verfolgeDruck(spiel);
  const haengt = kommtNichtVoran(spiel, regler, radKmh);
  if (haengt) erklaereWarten(spiel, regler);
  haltfahrt.steckenS = haengt ? haltfahrt.steckenS + zaehleFest(spiel, regler.u) : 0;
  const steckt = haltfahrt.steckenS >= FEST_DAUER_S || kuehltVergebens(spiel, regler);
  if (!steckt && !pendelt(spiel, spiel.lokSpitzeM(), radKmh, punktM)) return false;
  if (haltfahrt.bauHalt && radKmh < 0) {
    const zuWeit = "Der Zug steht hinter der Stelle, und die Lok schiebt ihn nicht zurück";
    gibBauAb(spiel, haeltDieBremse(spiel.kontext) ? zuWeit : BREMSE_ZU_SCHWACH);
  } else if (!steckt && (haltfahrt.weitest?.m ?? 0) >= punktM) gibHaltAb(spiel);
  else gibFestgefahrenAb(spiel);
  return true;
}

/** An einer Wende hält er nur, bis der Zug gewendet hat. */
function haeltZumWenden(spiel: Spiel, befehl: Haltbefehl, halt: Fahrthalt): boolean {
  if (befehl.steht !== "halt" || spiel.haltfahrt.bauHalt || spiel.haltfahrt.tankHalt) return false;
  if (halt.grenze || !spiel.istWendeHalt(halt)) return false;
  haltAn(spiel);
  waehleNachDerWende(spiel, halt);
  return true;
}

/** An der Baustelle bleibt er stehen, bis der Zug ruht; liegt die Stelle dann noch außer Reichweite, rückt er nach. */
function ruhtAmBauplatz(spiel: Spiel, bauHalt: Bauhalt): boolean {
  const { strecke, lauf } = spiel;
  const { kran, montage } = spiel.bauPlaetze();
  const platzM = bauHalt.art === "mast" ? kran : montage;
  const mast = strecke.elektroBau.find(({ paar, nummer }) => paar === bauHalt.paar && nummer === bauHalt.nummer);
  if (platzM === undefined || !mast) return false;
  const abstandM = Math.abs(mast.meterM - platzM);
  const zoneM = bauzoneM(bauHalt.art);
  if (abstandM > zoneM + BAU_NAHE_M) return false;
  if (abstandM <= zoneM) return true;
  // Schon das Anziehen bewegt die Wagen: hielte er darum wieder, käme er nie vom Fleck.
  if (bauHalt.ruecktNach) return false;
  const still = spiel.bauStillS >= BAU_STILL_S && !lauf.kette?.v.some((v) => Math.abs(v) >= KETTE_STILL_M_JE_S);
  if (still) bauHalt.ruecktNach = true;
  return !still;
}

/** Lohn läuft auch, wenn niemand arbeitet: lieber gibt er ab und sagt, woran es liegt. */
function gibtBauAuf(spiel: Spiel, bauHalt: Bauhalt): boolean {
  bauHalt.muessigS =
    spiel.bau || spiel.zustand.zugGeschwindigkeitMs > FAEHRT_M_JE_S ? 0 : (bauHalt.muessigS ?? 0) + SCHRITT_S;
  if (bauHalt.muessigS < BAU_MUESSIG_S) return false;
  // Unter Gegendampf steigt der Trupp nicht aus.
  const rutscht = spiel.fahrregler.gegendampf || !haeltDieBremse(spiel.kontext);
  gibBauAb(
    spiel,
    rutscht ? BREMSE_ZU_SCHWACH : (spiel.bauHinweis?.text ?? "Der Lokführer trifft die Baustelle nicht genau"),
  );
  return true;
}

/** true, solange er an der Baustelle hält. */
function haeltZumBauen(spiel: Spiel, befehl: Haltbefehl, punktM: number): boolean {
  const { haltfahrt } = spiel;
  const { bauHalt } = haltfahrt;
  if (!bauHalt) return false;
  if (gibtBauAuf(spiel, bauHalt)) return true;
  if (!spiel.steht) bauHalt.ruecktNach = false;
  const fertig = spiel.bauHaltErledigt(bauHalt);
  if (!spiel.bau && !fertig && spiel.steht && ruhtAmBauplatz(spiel, bauHalt)) {
    haltAn(spiel);
    return true;
  }
  if (befehl.steht !== "halt" && !spiel.bau && !fertig) return false;
  haltAn(spiel);
  const truppFehlt = spiel.bautruppFehlt();
  if (truppFehlt) gibBauAb(spiel, truppFehlt);
  else if (fertig || spiel.elektroFremd(bauHalt.paar)) {
    const { halt, materialFehlt } = spiel.naechsterBauHalt(punktM);
    haltfahrt.bauHalt = halt;
    haltfahrt.plan = null;
    haltfahrt.lauf = erzeugeHaltLauf();
    if (materialFehlt) gibBauAb(spiel, "Auf den Bauwagen fehlt das Material für die nächste Stelle");
  }
  return true;
}

function beendetFahrt(spiel: Spiel, { steht }: Haltbefehl, halt: Fahrthalt): boolean {
  if (steht !== "halt" && steht !== "mauer") return false;
  haltAn(spiel);
  if (steht === "halt") spiel.bisHaltAmEnde(halt);
  else spiel.bisHaltVorSperre(halt.endM);
  return true;
}

/** Läuft in jedem Schritt, bevor der Lokführer Regler und Bremse stellt. */
function bisHaltFahren(spiel: Spiel, regler: Fahrregler): void {
  if (!spiel.haltfahrt.strecke && !nimmFahrtAuf(spiel)) return;
  if (gibtAuf(spiel) || bisHaltWarten(spiel) || wartetAufLok(spiel)) return;
  folgeDerWende(spiel);
  if (!spiel.zustand.bisHalt || spiel.haltfahrt.wartet) return;
  pruefeGrenze(spiel);
  schaueNachVorrat(spiel);
  const plan = holePlan(spiel);
  const halt = naechsterStopp(spiel);
  if (!plan || !halt) return;

  const punktM = spiel.haltPunktM(halt);
  if (kommtAn(spiel, halt, punktM) || wartetAmSignal(spiel, punktM)) return;
  const befehl = rechneBefehl(spiel, regler, plan);
  if (stecktFest(spiel, regler, befehl, punktM) || haeltZumWenden(spiel, befehl, halt)) return;
  if (haeltZumBauen(spiel, befehl, punktM) || beendetFahrt(spiel, befehl, halt)) return;
  regler.sollKmh = befehl.radKmh;
  spiel.zustand.sollKmh = befehl.radKmh || undefined;
}

export const bisHaltFahrtMethoden = { bisHaltNeuWaehlen, bisHaltFahren };

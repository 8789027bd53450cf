// Was der Zug nebenbei tut: an Bahnsteigen halten, Bahnhöfe durchfahren, Leute bezahlen und wärmen.

import { vergibKonzessionen } from "../../zug/lok/konzessionen.ts";
import { personalSchritt, ROLLEN, RUHE_LERNFAKTOR, zugfuehrerHaelt } from "../../zug/personal/personal.ts";
import {
  AUFWAERMEN_UNTER,
  gefuehlteTemperaturC,
  personalWaermeSchritt,
  WAERME_GENUG,
} from "../../zug/personal/waerme.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { bucheAusgabe } from "../../zug/statistik.ts";
import { findeBahnhofUnterZug, findeGefuelltenBahnsteig, pruefeLokStand } from "../../zug/strecke/bahnsteig.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneLoklaenge, rechneVorlaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { faehrtGegenSteuerung } from "../antrieb/zugkraft.ts";
import { listeBremserPlaetze } from "../bremse/bremsstellung.ts";
import { BREMSWEG_GRENZE_M, rechneBremsVerzoegerung } from "../bremse/bremsvermoegen.ts";
import { ERDBESCHLEUNIGUNG, istSonderlok, type Kontext } from "../kontext.ts";
import { kaufeSand, sandAutomatisch } from "../vorrat/sandkauf.ts";
import { type Personalwetter, rechneNaesseImFuehrerstand, rechnePersonalWetter } from "../wetter/wetterwirkung.ts";
import { fahreAusDerWende, wendeImStand } from "./fahrtStrecke.ts";
import { liegtAmBerg, rechneHaltplatzM } from "./haltplatz.ts";
import { zaehleFahrtende } from "./konzessionszaehler.ts";
import { starteUntersuchung } from "./signalhalt.ts";
import { istZiel } from "./startplatz.ts";
import { type Bahnhofssegment, ersteKanteNach, holeStreckenlisten } from "./streckenlisten.ts";

/**
 * The thresholds differ by purpose. Between 0.05 and 0.1 m/s a train is halted for pruefeHalt and
 * still enters stations as passed; between 0.1 and 0.15 m/s the crew may already warm up although
 * pruefeHalt treats the train as moving.
 */
const HAELT_BIS_M_JE_S = 0.1;
const DURCHFAHRT_AB_M_JE_S = 0.05;
const MANNSCHAFT_STEHT_BIS_M_JE_S = 0.15;
const FAEHRT_AB_M_JE_S = 0.5;
const BREMST_AB = 0.05;
/** So lange braucht eine durchgefrorene Mannschaft, bis die Bremsen greifen. */
const ZWANGSHALT_VORLAUF_S = 3;
const FUEHRERSTAND_VORGABE = "dach";
/**
 * Stands in for the felt temperature as long as there is no weather, so the crew is then reckoned
 * at 20 °C and dry.
 */
const MILDE_C = 20;
/** Ein größerer Sprung ist keine Fahrt, sondern ein versetzter Zug. */
const FAHRSCHRITT_HOECHSTENS_M = 50;

function listeBahnhofsSegmente(strecke: Pick<Strecke, "segmente">): readonly Bahnhofssegment[] {
  return holeStreckenlisten(strecke).bahnhoefe;
}

/**
 * Both edges belong to the station. If two stations share a metre, the one earlier in the list
 * wins.
 */
function bahnhofBei(bahnhoefe: readonly Bahnhofssegment[], m: number): Bahnhofssegment | undefined {
  for (let i = 0; i < bahnhoefe.length; i++) {
    if (m >= bahnhoefe[i].start && m <= bahnhoefe[i].end) return bahnhoefe[i];
  }
  return undefined;
}

function verlasseBahnhof({ zustand, lauf }: Kontext): void {
  // pruefeHalt calls this on every step while the train moves. Without this exit, the second call
  // would overwrite kommtAus with the name already emptied.
  if (!zustand.zugStehtInBahnhof) return;
  lauf.kommtAus = zustand.aktuellerBahnhofName;
  zustand.zugStehtInBahnhof = false;
  zustand.aktuellerBahnhofName = "";
  // Wer losfährt, lädt auch dort, wo er gekauft hat, nur noch am ganzen Bahnsteig ab.
  zustand.kaufBahnhof = undefined;
}

/**
 * Decides from speed and position whether the train has arrived, still stands or has left. Arrival
 * effects hang on the change of state, not on standing itself, so the method can be called on
 * every step.
 */
export function pruefeHalt(kontext: Kontext): void {
  const { zustand, strecke } = kontext;
  strecke.folgeWenden(zustand.streckePositionM);
  if (Math.abs(zustand.zugGeschwindigkeitMs) > HAELT_BIS_M_JE_S) {
    fahreAusDerWende(kontext);
    verlasseBahnhof(kontext);
    return;
  }
  const zugLaengeM = rechneZuglaenge(zustand);
  const spitzeM = zustand.streckePositionM + zugLaengeM / 2;
  const { bahnsteige } = holeStreckenlisten(strecke);
  // A platform counts in two ways: the locomotive stands at it, or the train fills it. The one
  // found under the locomotive takes precedence, the filled one steps in when there is none.
  const gefuellt = findeGefuelltenBahnsteig(bahnsteige, spitzeM, zugLaengeM);
  const bahnsteig =
    findeBahnhofUnterZug(bahnsteige, spitzeM, rechneLoklaenge(zustand), rechneVorlaenge(zustand)) ?? gefuellt;
  const name = bahnsteig?.params.name;
  // A platform without a name, or with an empty one, is treated like open track, because the empty
  // name means "at no station" in the state.
  if (!bahnsteig || !name) {
    verlasseBahnhof(kontext);
  } else if (!(zustand.zugStehtInBahnhof && zustand.aktuellerBahnhofName === name)) {
    // A filled platform needs no check of where the locomotive stands; a train 98 m long on 100 m
    // of platform may let it stick out.
    const steht =
      bahnsteig === gefuellt ||
      pruefeLokStand(zustand, { vonM: bahnsteig.start, bisM: bahnsteig.end }, spitzeM) === "gueltig";
    if (steht) kommeAn(kontext, bahnsteig, name);
    else verlasseBahnhof(kontext);
  }
  // Runs at every halt, even away from platforms, and here the filled platform goes first, the
  // reverse of the choice above.
  wendeImStand(kontext, gefuellt ?? bahnsteig, spitzeM);
}

/**
 * Everything that happens once per arrival. pruefeHalt calls it only if the train was not yet
 * entered at this name; otherwise sand, lessons and trip count would repeat on each step.
 */
function kommeAn(kontext: Kontext, bahnsteig: Streckensegment, name: string): void {
  const { zustand, strecke, eigenschaften } = kontext;
  zustand.zugStehtInBahnhof = true;
  zustand.aktuellerBahnhofName = name;
  if (!istSonderlok(zustand) && !zustand.besuchteBahnhoefe.includes(name)) zustand.besuchteBahnhoefe.push(name);
  starteUntersuchung(zustand);
  zugfuehrerHaelt(zustand.personal, name, (zustand.ausgeruhtS ?? 0) > 0 ? RUHE_LERNFAKTOR : 1);
  if (sandAutomatisch(zustand)) kaufeSand(zustand, eigenschaften.sandkasten_kg ?? 0);
  if (zustand.streckeAbgeschlossen || !istZiel(strecke, name)) return;
  // Ein Ziel, durch das die Strecke vorher schon einmal führt, ist erst beim letzten Mal erreicht.
  const kommtWieder = listeBahnhofsSegmente(strecke).some((b) => b.start >= bahnsteig.end && istZiel(strecke, b.name));
  // With the target at 5000 to 5100 and again from 9000, the first halt ends here, as a matching
  // station still begins behind this platform.
  if (kommtWieder) return;
  // Once set, later arrivals stop at the check above, so a trip is counted a single time.
  zustand.streckeAbgeschlossen = true;
  zaehleFahrtende(zustand, strecke, name);
}

/** Der Bahnhof, der zuletzt eingetragen war: solange der Zug durch ihn fährt, ist nichts zu suchen. */
const zuletztDurchfahren: { liste?: readonly string[]; name?: string } = {};

/**
 * Looks at the end that travels ahead: half the train length is added going forward and subtracted
 * going backward.
 */
export function merkeDurchfahrt({ zustand, strecke }: Kontext): void {
  const tempo = zustand.zugGeschwindigkeitMs;
  if (Math.abs(tempo) < DURCHFAHRT_AB_M_JE_S) return;
  const voranM = zustand.streckePositionM + (Math.sign(tempo) * rechneZuglaenge(zustand)) / 2;
  const bahnhof = bahnhofBei(listeBahnhofsSegmente(strecke), voranM);
  if (!bahnhof) return;
  zustand.durchfahreneBahnhoefe ??= [];
  const liste = zustand.durchfahreneBahnhoefe;
  // The list is compared by identity, so a newly loaded state with its own array is searched
  // again. Whoever wants to clear the list should replace it; the same array with the same last
  // name is skipped unseen.
  if (zuletztDurchfahren.liste === liste && zuletztDurchfahren.name === bahnhof.name) return;
  if (!liste.includes(bahnhof.name)) liste.push(bahnhof.name);
  zuletztDurchfahren.liste = liste;
  zuletztDurchfahren.name = bahnhof.name;
}

/**
 * Shared between calls and reused on every step instead of creating new objects. personalSchritt
 * takes the wages out of it, and the caller carries the difference back.
 */
const kasse = { euro: 0 };
/**
 * Every field is set anew before personalSchritt sees it. A field added here also needs its line
 * in rechnePersonalImLauf, or it keeps this starting value for good.
 */
const lage = {
  unterDampf: false,
  faehrt: false,
  wagenBremsen: false,
  bremst: false,
  bremserImZug: 0,
  lokLernen: 1,
  lernFaktor: 1,
  personenzug: false,
  lokfuehrerFaehrt: false,
  bauwagenDabei: false,
  elektrolok: false,
  wegM: 0,
};

function hatAngestellte({ personal }: Spielzustand): boolean {
  for (let i = 0; i < ROLLEN.length; i++) if (personal[ROLLEN[i]].angestellt) return true;
  return false;
}

/**
 * Groups with a count of 0 may stay in the list; they do not make it a passenger train.
 */
export function hatReisende({ reisende }: Spielzustand): boolean {
  for (let i = 0; i < reisende.length; i++) if (reisende[i].anzahl > 0) return true;
  return false;
}

export function hatBaumaschine({ bauwagen }: Spielzustand): boolean {
  if (!bauwagen) return false;
  for (let i = 0; i < bauwagen.length; i++) {
    if (bauwagen[i].art === "kran" || bauwagen[i].art === "montage") return true;
  }
  return false;
}

/** Lohn und Lehre der Leute im Zug. */
export function rechnePersonalImLauf(kontext: Kontext, dt: number, personalWetter: { lernen: number }): void {
  const { zustand, lauf, eigenschaften } = kontext;
  // Without employees nothing below runs, so the remaining rest does not tick down either.
  if (!hatAngestellte(zustand)) return;
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  const ausgeruhtS = zustand.ausgeruhtS ?? 0;
  // Rest is used up only with the engine on. The local value keeps the old amount, so a step that
  // begins rested counts as rested throughout: 1 s left and dt = 2 still gives the full factor.
  if (ausgeruhtS > 0 && zustand.zugMotorAn) zustand.ausgeruhtS = ausgeruhtS > dt ? ausgeruhtS - dt : undefined;

  lage.unterDampf = zustand.zugMotorAn;
  lage.faehrt = tempo > FAEHRT_AB_M_JE_S;
  lage.wagenBremsen = lauf.bremseWagenIst > BREMST_AB;
  lage.bremst = Math.max(lauf.bremseLokIst, lauf.bremseWagenIst) > BREMST_AB;
  lage.bremserImZug = listeBremserPlaetze(zustand).length;
  lage.lokLernen = personalWetter.lernen;
  lage.lernFaktor = ausgeruhtS > 0 ? RUHE_LERNFAKTOR : 1;
  lage.personenzug = hatReisende(zustand);
  lage.lokfuehrerFaehrt = zustand.steuerung === "indirekt" && zustand.zugMotorAn;
  lage.bauwagenDabei = hatBaumaschine(zustand);
  lage.elektrolok = Boolean(eigenschaften.elektro);
  // Distance without direction, so going backward counts too: 10 m/s over 2 s gives 20 m.
  lage.wegM = tempo * dt;

  kasse.euro = zustand.spielerGeldEuro;
  personalSchritt(zustand.personal, kasse, lage, dt);
  if (kasse.euro === zustand.spielerGeldEuro) return;
  // Must come before the new balance is written, since the expense is the difference to the old
  // one: 10,000 − 9,970.80 = 29.20.
  bucheAusgabe(zustand.statistik, zustand.spielerGeldEuro - kasse.euro);
  zustand.spielerGeldEuro = kasse.euro;
}

const waermelage = { gefuehltC: MILDE_C, nass: 0, imBahnhof: false, deltaS: 0 };

/** Die Mannschaft kühlt aus oder wärmt sich; durchgefroren hält sie am nächsten Bahnsteig. */
export function pruefePersonalWaerme(kontext: Kontext, dt: number): void {
  const { zustand, lauf, strecke, eigenschaften } = kontext;
  const tempo = zustand.zugGeschwindigkeitMs;
  const fuehrerstand = eigenschaften.fuehrerstand ?? FUEHRERSTAND_VORGABE;
  const bahnhoefe = listeBahnhofsSegmente(strecke);
  const halbeM = rechneZuglaenge(zustand) / 2;
  const steht = Math.abs(tempo) < MANNSCHAFT_STEHT_BIS_M_JE_S;
  // Asks the track itself as well as the recorded halt: one end of the standing train within a
  // station is enough, even if the locomotive stands wrongly for an arrival.
  const imWarmen =
    steht &&
    (zustand.zugStehtInBahnhof ||
      bahnhofBei(bahnhoefe, zustand.streckePositionM + halbeM) !== undefined ||
      bahnhofBei(bahnhoefe, zustand.streckePositionM - halbeM) !== undefined);
  lauf.personalImWarmen = imWarmen;
  zustand.personalImWarmen = imWarmen || undefined;

  const { wetter } = lauf;
  waermelage.gefuehltC = wetter
    ? gefuehlteTemperaturC(wetter, Math.abs(tempo) * 3.6, fuehrerstand, zustand.zugMotorAn)
    : MILDE_C;
  waermelage.nass = wetter ? rechneNaesseImFuehrerstand(wetter, fuehrerstand) : 0;
  waermelage.imBahnhof = imWarmen;
  waermelage.deltaS = dt;
  const waerme = personalWaermeSchritt(zustand.personalWaerme ?? 1, waermelage);
  zustand.personalWaerme = waerme;
  // Two limits keep the demand from flickering: it is raised below the lower one and falls only in
  // the warm, at the upper one. In between it stays as it was.
  if (waerme < AUFWAERMEN_UNTER) zustand.aufwaermenNoetig = true;
  if (!zustand.aufwaermenNoetig) return;
  if (imWarmen) {
    if (waerme >= WAERME_GENUG) zustand.aufwaermenNoetig = undefined;
  } else if (!steht) {
    // Intervenes only while the train rolls. If it stands on open track, the demand remains and
    // takes hold when it moves again.
    haltAmBahnsteig(kontext, bahnhoefe, halbeM);
  }
}

/**
 * Braking distance plus 3 s at unchanged speed. At 14 m/s and a deceleration of 0.5 m/s² that is
 * 196 / 1 + 42 = 238 m. The caller makes sure the train is moving.
 */
function rechneZwangshaltwegM({ zustand, lauf, eigenschaften }: Kontext): number {
  const tempo = Math.abs(zustand.zugGeschwindigkeitMs);
  // Positive means uphill in the direction of travel, so the sign turns when going backward.
  // Uphill, gravity is added to the brakes below; downhill, the gradient goes only into the brake
  // calculation.
  const steigt = Math.tan((lauf.neigungswinkelGrad * Math.PI) / 180) * Math.sign(zustand.zugGeschwindigkeitMs);
  const bremsMs2 =
    rechneBremsVerzoegerung(zustand, eigenschaften, -steigt * 1000, tempo * 3.6) +
    Math.max(0, steigt) * ERDBESCHLEUNIGUNG;
  return tempo ** 2 / (2 * bremsMs2) + ZWANGSHALT_VORLAUF_S * tempo;
}

/** Wo die Zugspitze steht, wenn die Mannschaft hier ins Warme geht: am Berg, wo der Zug auch ohne Dampf nicht abrutscht. */
function waermeplatzM(strecke: Strecke, start: number, end: number, richtung: number, zugM: number): number {
  // Only going forward on a hill is a special place worked out; otherwise it is the middle, 1050
  // for a platform from 1000 to 1100.
  return richtung > 0 && liegtAmBerg(strecke, start, end)
    ? rechneHaltplatzM(strecke, start, end, zugM)
    : (start + end) / 2;
}

function haltAmBahnsteig(kontext: Kontext, bahnhoefe: readonly Bahnhofssegment[], halbeM: number): void {
  const { zustand, strecke } = kontext;
  // As a factor of +1 or −1 it makes every distance below positive ahead of the train, in both
  // directions.
  const richtung = Math.sign(zustand.zugGeschwindigkeitMs);
  const voranM = zustand.streckePositionM + richtung * halbeM;
  let bremswegM: number | undefined;
  for (let i = 0; i < bahnhoefe.length; i++) {
    const { start, end } = bahnhoefe[i];
    // With the leading end at 907 going forward, 193 m remain to the exit at 1100 and 143 m to the
    // middle. Going backward, the exit is the start of the platform.
    const bisAusfahrtM = richtung * ((richtung > 0 ? end : start) - voranM);
    const bisPlatzM = richtung * (waermeplatzM(strecke, start, end, richtung, 2 * halbeM) - voranM);
    // Only a passed exit rules a station out. Beyond the stopping place the distance turns
    // negative and still brakes, as long as the leading end is within the platform.
    if (bisAusfahrtM < 0 || bisPlatzM > BREMSWEG_GRENZE_M) continue;
    // Worked out only when a station comes into question, and then at most once per call.
    bremswegM ??= rechneZwangshaltwegM(kontext);
    if (bisPlatzM > bremswegM) continue;
    // Gegendampf bremst mit: ohne ihn liefe der Zug im Gefälle am Bahnsteig vorbei.
    if (!faehrtGegenSteuerung(zustand)) zustand.zugGashebel = 0;
    zustand.zugBremse = 1;
    return;
  }
}

/**
 * Frozen because all callers without weather receive this same object; a change would affect them
 * all. Factors of 1 alter nothing.
 */
export const OHNE_WETTER: Personalwetter = Object.freeze({ feuer: 1, lernen: 1, reaktion: 1, hinweis: "" });

export function holePersonalWetter({ zustand, lauf, eigenschaften }: Kontext): Personalwetter {
  if (!lauf.wetter) return OHNE_WETTER;
  return rechnePersonalWetter(
    lauf.wetter,
    eigenschaften.fuehrerstand ?? FUEHRERSTAND_VORGABE,
    zustand.personalWaerme ?? 1,
  );
}

/**
 * For the running journey: a step of up to 50 m is passed on, a larger one dropped. Distance to be
 * caught up in one piece goes straight to merkeSteigungen.
 */
export function merkeSteilsteSteigung(kontext: Kontext, vonM: number, bisM: number): void {
  if (bisM - vonM <= FAHRSCHRITT_HOECHSTENS_M) merkeSteigungen(kontext, vonM, bisM);
}

/** Merkt die steilste Steigung, die der Zug von Anfang bis Ende befahren hat, auch wenn dazwischen das Spiel zu war. */
export function merkeSteigungen({ zustand, strecke }: Kontext, vonM: number, bisM: number): void {
  // Written this way round, it also turns away NaN, besides standing still and going backward.
  if (!(bisM > vonM)) return;
  // Start metres mean something only on their own track, so another name discards all begun
  // gradients.
  if (zustand.begonneneSteigungen?.strecke !== strecke.name) {
    zustand.begonneneSteigungen = { strecke: strecke.name, abM: [] };
  }
  const { abM } = zustand.begonneneSteigungen;
  const { steigungenNachAnfang, steigungenNachEnde } = holeStreckenlisten(strecke);
  // Starts are entered before ends are checked. That way a gradient lying wholly within one step
  // counts, such as 100 to 500 when moving from 50 to 901.
  for (let i = ersteKanteNach(steigungenNachAnfang, "start", vonM); i < steigungenNachAnfang.length; i++) {
    const { start } = steigungenNachAnfang[i];
    if (start > bisM) break;
    if (!abM.includes(start)) abM.push(start);
  }
  for (let i = ersteKanteNach(steigungenNachEnde, "end", vonM); i < steigungenNachEnde.length; i++) {
    const { start, end, params } = steigungenNachEnde[i];
    if (end > bisM) break;
    const begonnen = abM.indexOf(start);
    // Whoever began in the middle never passed the start: from 600 onward, the gradient from 500
    // to 900 does not count.
    if (begonnen < 0) continue;
    // Removed even if no record follows; to count again, the gradient must be driven from its
    // start.
    abM.splice(begonnen, 1);
    // Uphill and downhill count alike: a slope of −0.025 gives 25.
    const promille = Math.abs(params.slope ?? 0) * 1000;
    if (promille <= zustand.steilstesBefahrenesPromille || istSonderlok(zustand)) continue;
    zustand.steilstesBefahrenesPromille = promille;
    vergibKonzessionen(zustand);
  }
}

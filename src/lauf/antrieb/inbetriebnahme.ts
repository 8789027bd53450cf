// Lok an- und abstellen: welche Handgriffe es braucht, wie lange sie bei warmer Lok dauern und wie weit sie sind.

import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { begrenze } from "../../zug/grund/zahlen.ts";
import { nenndruckBar } from "../../zug/lok/kessel.ts";
import type { Lokmodell, Sequenzschritt } from "../../zug/lok/lokModelle.ts";
import { heizerAnheizen, wirksameStufe } from "../../zug/personal/personal.ts";
import type { ElektroAusgeloest, Spielzustand } from "../../zug/spielzustand.ts";
import type { Kontext } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";
import { verschleisseLok } from "../schaden/lokzustand.ts";

/**
 * The two fields from which the cooling follows, so callers need not hand over the whole game
 * state.
 */
type Betriebsstand = Pick<Spielzustand, "zugMotorAn" | "letzterBetriebUnix">;

/** Verlust an Zustand, wenn eine ganz kalte Lok angeheizt wird */
const KALTSTART_VERSCHLEISS = 2e-4;
/**
 * Steps that would be shorter than this when warm are left out altogether.
 */
const KUERZESTER_SCHRITT_S = 0.5;

/** 0 heiß bis 1 kalt */
export function rechneAbkuehlung(
  zustand: Betriebsstand,
  lok: Pick<Lokmodell, "abkuehlzeit_s">,
  beiUnix = holeUnixzeit(),
): number {
  // A running engine is hot, whatever time was last stored.
  if (zustand.zugMotorAn) return 0;
  // Without a stored time or a cooling time there is nothing to measure by, so the engine counts
  // as fully cold. The negated comparisons also catch NaN.
  if (!(zustand.letzterBetriebUnix > 0) || !(lok.abkuehlzeit_s > 0)) return 1;
  // Cooling runs evenly with time: 1800 s of a cooling time of 3600 s give 0.5.
  return begrenze((beiUnix - zustand.letzterBetriebUnix) / lok.abkuehlzeit_s);
}

/**
 * Moves each duration from its warm to its cold value in step with the cooling. A step of 20 s
 * cold and 4 s warm takes 12 s at 0.5; without a warm value it takes equally long either way.
 */
function passeStartSchritteAn(schritte: readonly Sequenzschritt[], abkuehlung: number): Sequenzschritt[] {
  return schritte
    .map(({ beschreibung, dauer_s, warm_dauer_s = dauer_s }) => ({
      beschreibung,
      dauer_s: warm_dauer_s + (dauer_s - warm_dauer_s) * abkuehlung,
    }))
    .filter((schritt) => schritt.dauer_s >= KUERZESTER_SCHRITT_S);
}

/** Ein geübter Heizer ist bei allem schneller; an der elektrischen Lok hat er nichts zu tun. */
function mitHeizer(
  schritte: readonly Sequenzschritt[],
  zustand: Pick<Spielzustand, "personal">,
  lok: Pick<Lokmodell, "elektro">,
): Sequenzschritt[] {
  // Electric engines get the factor 1, so their times do not depend on who is employed.
  const faktor = lok.elektro ? 1 : heizerAnheizen(wirksameStufe(zustand.personal, "heizer"));
  return schritte.map(({ beschreibung, dauer_s }) => ({ beschreibung, dauer_s: dauer_s * faktor }));
}

export function listeStartSchritte(
  zustand: Betriebsstand & Pick<Spielzustand, "personal">,
  lok: Lokmodell,
  beiUnix?: number,
): Sequenzschritt[] {
  // Short steps are dropped before the fireman's factor is applied. His practice therefore
  // shortens steps but cannot make one disappear.
  return mitHeizer(passeStartSchritteAn(lok.start_sequenz, rechneAbkuehlung(zustand, lok, beiUnix)), zustand, lok);
}

/**
 * Shutting down does not depend on the cooling, since the engine is running when it begins. Only
 * the fireman changes these times.
 */
export function listeStopSchritte(zustand: Pick<Spielzustand, "personal">, lok: Lokmodell): Sequenzschritt[] {
  return mitHeizer(lok.stop_sequenz, zustand, lok);
}

function summiereSchrittDauer(schritte: readonly Sequenzschritt[]): number {
  let summe = 0;
  for (const schritt of schritte) summe += schritt.dauer_s;
  return summe;
}

export function rechneStartDauerS(zustand: Betriebsstand & Pick<Spielzustand, "personal">, lok: Lokmodell): number {
  return summiereSchrittDauer(listeStartSchritte(zustand, lok));
}

export function rechneStopDauerS(zustand: Pick<Spielzustand, "personal">, lok: Lokmodell): number {
  return summiereSchrittDauer(listeStopSchritte(zustand, lok));
}

/**
 * Sets up the running sequence in lauf and notes its type and start time in zustand. Only those
 * two are needed to resume, because the steps can be worked out again from them.
 */
export function starteSequenz(
  { zustand, lauf }: Pick<Kontext, "zustand" | "lauf">,
  typ: "start" | "stop",
  schritte: Sequenzschritt[],
  seitUnix = holeUnixzeit(),
): void {
  // An empty list leaves both states untouched, so no sequence is marked as running.
  if (schritte.length === 0) return;
  lauf.sequenzLaeuft = true;
  lauf.sequenzTyp = typ;
  lauf.sequenzSchritte = schritte;
  lauf.sequenzStartUnix = seitUnix;
  lauf.sequenzSchrittIndex = 0;
  lauf.sequenzFortschritt = 0;
  zustand.lokSequenz = { typ, seitUnix };
}

/** Wer beim Anheizen oder Abstellen neu lädt, muss nicht von vorn beginnen. */
export function nimmSequenzAuf(kontext: Kontext): void {
  const { zustand, eigenschaften } = kontext;
  if (!zustand.lokSequenz) return;
  const { typ, seitUnix } = zustand.lokSequenz;
  // The cooling is taken at the original start time, not now. Otherwise the engine would seem
  // colder after a long break, and the steps would be longer than when they began.
  const schritte =
    typ === "start" ? listeStartSchritte(zustand, eigenschaften, seitUnix) : listeStopSchritte(zustand, eigenschaften);
  starteSequenz(kontext, typ, schritte, seitUnix);
}

/**
 * Clears the stored note as well as the running fields. If the note stayed, the next
 * schreiteSequenzFort would take the same sequence up again.
 */
export function beendeSequenz({ zustand, lauf }: Pick<Kontext, "zustand" | "lauf">): void {
  zustand.lokSequenz = undefined;
  lauf.sequenzLaeuft = false;
  lauf.sequenzTyp = "keine";
  lauf.sequenzSchritte = [];
  lauf.sequenzStartUnix = 0;
  lauf.sequenzSchrittIndex = 0;
  lauf.sequenzFortschritt = 0;
}

/** Was die jetzige Lok abgeschaltet hat, sofern etwas ausgelöst ist. */
export function holeElektroAusloesung(
  zustand: Pick<Spielzustand, "elektroAusgeloest" | "aktuellerZugtypName">,
): ElektroAusgeloest["art"] | undefined {
  const ausgeloest = zustand.elektroAusgeloest;
  // A trip belongs to one engine. After a change to another engine it is still stored but does not
  // count for that one.
  return ausgeloest?.lok === zustand.aktuellerZugtypName ? ausgeloest.art : undefined;
}

export function starteLok(kontext: Kontext): void {
  const { zustand, lauf, eigenschaften } = kontext;
  // Calling again during a sequence has no effect, so a second press neither restarts the steps
  // nor adds wear.
  if (lauf.sequenzLaeuft || zustand.zugMotorAn || zustand.zugEntgleist) return;
  const ausloesung = holeElektroAusloesung(zustand);
  // This must come before anything is changed, because a blown fuse is not lifted by starting. A
  // tripped main switch is, and is cleared below.
  if (eigenschaften.elektro && ausloesung === "sicherung") return;
  const abkuehlung = rechneAbkuehlung(zustand, eigenschaften);
  starteSequenz(kontext, "start", listeStartSchritte(zustand, eigenschaften));
  if (ausloesung) zustand.elektroAusgeloest = undefined;
  if (!eigenschaften.elektro) {
    // Wear grows with the cooling: none on a hot engine, 1e-4 when half cold, 2e-4 when fully
    // cold.
    verschleisseLok(zustand, zustand.aktuellerZugtypName, KALTSTART_VERSCHLEISS * abkuehlung);
  }
}

export function stelleLokAb(kontext: Kontext): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (lauf.sequenzLaeuft || !zustand.zugMotorAn) return;
  // The throttle closes at once, before the first step has run.
  zustand.zugGashebel = 0;
  starteSequenz(kontext, "stop", listeStopSchritte(zustand, eigenschaften));
}

/** Die Handgriffe laufen nach der Uhr, auch wenn das Bild stockt. */
export function schreiteSequenzFort(kontext: Kontext): void {
  const { zustand, lauf, eigenschaften } = kontext;
  // After a reload lauf knows of no sequence, so the stored one is taken up first. If there is
  // none either, the next line leaves.
  if (!lauf.sequenzLaeuft) nimmSequenzAuf(kontext);
  if (!lauf.sequenzLaeuft) return;
  const jetzt = holeUnixzeit();
  // Ging die Uhr des Geräts zurück, beginnen sie von vorn: sonst stünde die Lok still, bis sie wieder so spät zeigt.
  lauf.sequenzStartUnix = Math.min(lauf.sequenzStartUnix, jetzt);
  const vergangenS = jetzt - lauf.sequenzStartUnix;
  let endeS = 0;
  for (let i = 0; i < lauf.sequenzSchritte.length; i++) {
    const dauerS = lauf.sequenzSchritte[i].dauer_s ?? 0;
    endeS += dauerS;
    // endeS is the end of this step counted from the start. A step that ends exactly now is
    // already over.
    if (endeS <= vergangenS) continue;
    lauf.sequenzSchrittIndex = i;
    // Time spent in this step divided by its duration: with 10 s elapsed and a step of 6 s ending
    // at 14 s, (10 − 14 + 6) / 6 = 1/3.
    lauf.sequenzFortschritt = dauerS > 0 ? begrenze((vergangenS - endeS + dauerS) / dauerS) : 1;
    return;
  }
  // Reached only when all steps are over. The engine's state changes here and not at the
  // beginning, so it counts as off during the whole start and as on during the whole shutdown.
  zustand.zugMotorAn = lauf.sequenzTyp === "start";
  if (zustand.zugMotorAn) {
    // Lifts the boiler to at least its nominal pressure, but does not lower a higher one.
    lauf.kesseldruckBar = Math.max(lauf.kesseldruckBar, nenndruckBar(eigenschaften));
    // Der gespeicherte Druck ist noch der von vor dem Anheizen.
    zustand.kesselDruck = undefined;
  }
  // Vielleicht ist sie längst aus und kühlt, seit das Spiel zu war.
  else zustand.letzterBetriebUnix = lauf.sequenzStartUnix + endeS;
  // Must come last, because it clears the type and start time that the lines above still read.
  beendeSequenz(kontext);
}

export function holeSchrittText(lauf: Laufzustand): string {
  // Gives an empty text when nothing is running, so callers need no check of their own.
  return lauf.sequenzLaeuft ? (lauf.sequenzSchritte[lauf.sequenzSchrittIndex]?.beschreibung ?? "") : "";
}

export function istHauptschalterEin(zustand: Pick<Spielzustand, "zugMotorAn">, lauf: Laufzustand): boolean {
  if (!lauf.sequenzLaeuft) return zustand.zugMotorAn;
  const schritte = lauf.sequenzSchritte;
  for (let i = 0; i < schritte.length; i++) {
    // Only the beginning of the text is compared, so the same search finds the switch step in both
    // the start and the stop sequence.
    if (!schritte[i].beschreibung.startsWith("Hauptschalter")) continue;
    // When shutting down the switch stays on through its own step; when starting it is on only
    // once that step is over.
    return lauf.sequenzTyp === "stop" ? lauf.sequenzSchrittIndex <= i : lauf.sequenzSchrittIndex > i;
  }
  return zustand.zugMotorAn;
}

export function sollBuegelOben(kontext: Pick<Kontext, "zustand" | "lauf">): boolean {
  const { zustand, lauf } = kontext;
  // After a trip the pantograph stays up although the engine is off. It comes down only with a
  // regular shutdown.
  if (!lauf.sequenzLaeuft) return zustand.zugMotorAn || holeElektroAusloesung(zustand) !== undefined;
  const schritt = lauf.sequenzSchritte[lauf.sequenzSchrittIndex]?.beschreibung;
  // The comparison uses the exact step text, so rewording it in the catalogue would leave the
  // pantograph up during its own step.
  if (lauf.sequenzTyp === "stop") return schritt !== "Bügel senken";
  // When starting it is wanted up from the first step other than oiling, before the engine itself
  // counts as on.
  return schritt !== undefined && schritt !== "Schmierstellen ölen";
}

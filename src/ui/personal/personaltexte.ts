// Was die Personalansicht über ihre Leute sagt.
import { REISETEMPO_ANTEIL } from "../../lauf/lokfuehrer/haltplan.ts";
import { OFFLINE_HOECHST_S } from "../../spiel/fahrt/offline.ts";
import type { Personalzeile } from "../../spiel/personal.ts";
import { euroText } from "../../zug/grund/texte.ts";
import {
  arbeitszeitS,
  LOKFUEHRER_NACHHALT_S,
  RUHE_HOECHSTENS_S,
  RUHE_JE_TAG_S,
  ZUGFUEHRER_VOLL,
} from "../../zug/personal/personal.ts";
import { HALTEARTEN } from "../../zug/reisende/halt.ts";
import { schweizerZahl } from "../bausteine/zahlen.ts";

/**
 * Compared with minutes that are already rounded up: 5340 s give 89 and stay in minutes, while
 * 5341 s give 90 and appear as "1,5 h".
 */
const MINUTEN_BIS = 90;
const GANZE_STUNDEN_AB = 10;

export function arbeitsdauerText(sekunden: number): string {
  // Rounding up keeps a short remainder from reading as nothing: 1 s becomes "1 min", and only 0
  // gives "0 min".
  const minuten = Math.ceil(sekunden / 60);
  if (minuten < MINUTEN_BIS) return `${minuten} min`;
  const stunden = sekunden / 3600;
  // The threshold looks at the unrounded hours, so 35 900 s (9.97 h) read "10,0 h" and 36 000 s
  // read "10 h". The comma is set by hand because toFixed always writes a point.
  return `${stunden < GANZE_STUNDEN_AB ? stunden.toFixed(1).replace(".", ",") : Math.round(stunden)} h`;
}

const { alle, gross } = HALTEARTEN;
/**
 * Rounding also removes floating-point residue: a share of 0.57 times 100 would otherwise print as
 * 56.99999999999999.
 */
export const SCHULUNG_TEMPO_PROZENT = Math.round(REISETEMPO_ANTEIL * 100);

export const ERFAHRUNG_TEMPO_TEXT =
  "Je mehr Erfahrung er hat, desto schneller fährt er dabei – ein neuer bleibt vorsichtig weit unter jeder Grenze, damit er sie auch beim Schwanken nie erreicht.";
const HALTEARTEN_FAHRT_TEXT = `Mit „${alle}“ und „${gross}“ fährt er die ganze Strecke: Er hält an jedem Halt der Halteart, wartet, bis alle aus- und eingestiegen sind, bleibt dann noch ${LOKFUEHRER_NACHHALT_S} s länger stehen als nötig und fährt selbst weiter.`;
/**
 * The hours go into the text unrounded and with a decimal point, so the limit should stay a
 * multiple of 3600 s.
 */
const WEITERFAHRT_TEXT = `Schließt du das Spiel, während er fährt, fährt er weiter – mit Reisenden bis zum nächsten Halt, sonst bis zum Ziel, höchstens ${OFFLINE_HOECHST_S / 3600} Stunden. Kohle, Wasser und Lohn kostet nur die Fahrzeit.`;
export const BIS_HALT_ERKLAERUNG = `Am Handrad liegt dann ein Knopf: Der Lokführer fährt selbst bis zum nächsten Halt – hält vor roten Signalen, fährt Langsamfahrstellen und Bögen mit Abstand und hält am Bahnsteig. ${HALTEARTEN_FAHRT_TEXT} Nur auf Strecken, die du schon gefahren bist, höchstens ${SCHULUNG_TEMPO_PROZENT}\u00a0% des Höchsttempos. ${ERFAHRUNG_TEMPO_TEXT} Lohn danach doppelt. ${WEITERFAHRT_TEXT}`;

/**
 * With no kilometres left to learn, the sentence about growing experience is dropped, because it
 * only describes someone still improving.
 */
export function geschultText(fehltKm: number): string {
  const text = `Geschult: fährt auf Knopfdruck am Handrad selbst bis zum nächsten Halt. Mit „${alle}“ und „${gross}“ bis zum Ziel – an jedem Halt ${LOKFUEHRER_NACHHALT_S} s länger als nötig. ${WEITERFAHRT_TEXT}`;
  return fehltKm > 0 ? `${text} ${ERFAHRUNG_TEMPO_TEXT}` : text;
}

export function lohnsummeText(zeilen: readonly Personalzeile[]): string {
  // Resting staff count neither for the sum nor for the reason given below, even though they are
  // employed.
  const leute = zeilen.filter(({ angestellt, ruht }) => angestellt && !ruht);
  // People off duty stay in the list but add 0: with wages of 2 and 3 and only the first on duty,
  // the sum is 2.
  const summe = leute.reduce((bisher, { imDienst, lohnJeStunde }) => bisher + (imDienst ? lohnJeStunde : 0), 0);
  if (summe > 0) return `Lohn zusammen ${euroText(summe)} je Stunde unter Dampf`;
  const warum = leute.length > 0 ? "Zurzeit hat niemand Dienst" : "Noch niemand eingestellt";
  return `${warum}. Lohn fällt nur an, solange die Lok unter Dampf steht.`;
}

export function ruheText(ausgeruhtS: number): string {
  if (ausgeruhtS > 0) return `Ausgeruht: noch ${arbeitsdauerText(ausgeruhtS)} doppelte Erfahrung unter Dampf.`;
  return `Während das Spiel zu ist, ruht die Mannschaft: je Tag Pause ${arbeitsdauerText(RUHE_JE_TAG_S)} doppelte Erfahrung, höchstens ${arbeitsdauerText(RUHE_HOECHSTENS_S)}.`;
}

/** Der nächste Schritt seines Könnens. */
export function lernstandText(zeile: Personalzeile): string {
  // The missing amounts also tell how someone learns. Kilometres are tested first, then stations,
  // then working time, and undefined means that this way does not apply. A value of 0 is therefore
  // a real answer, which is why the tests compare with undefined.
  const { rolle, stufe, fehltS, fehltKm, fehltBahnhoefe, hoechsteStufe } = zeile;
  if (fehltKm !== undefined)
    return fehltKm > 0 ? `voll gelernt nach weiteren ${schweizerZahl(fehltKm)} km` : "voll gelernt";
  if (fehltBahnhoefe !== undefined) {
    // Must come before the text below, which would otherwise promise a level beyond the last one.
    if (stufe >= ZUGFUEHRER_VOLL) return "kennt die Preise genau";
    return `Stufe ${stufe + 1} nach ${fehltBahnhoefe} ${fehltBahnhoefe === 1 ? "neuen Bahnhof" : "neuen Bahnhöfen"}`;
  }
  // Wer nichts lernt, hat auch nichts erreicht.
  if (hoechsteStufe === 0) return "";
  if (hoechsteStufe !== undefined && stufe >= hoechsteStufe) return "höchste Stufe erreicht";
  // Der Bremser lernt nur, solange er bremst: „4 min Arbeit“ wären eine halbe Stunde Fahrt.
  const was = rolle === "bremser" ? "Bremszeit" : "Arbeit";
  // The missing seconds are converted for the role first, so the duration shown is working time
  // and not the raw learning value.
  return `Stufe ${stufe + 1} in etwa ${arbeitsdauerText(arbeitszeitS(rolle, fehltS))} ${was}`;
}

/** Nur Zugführer: wo er als Nächstes etwas lernt. */
export function neuerBahnhofText(zeile: Personalzeile): string {
  const { naechsterNeuer, angestellt, ruht, fehltBahnhoefe, stufe } = zeile;
  // Three cases are kept apart: a station is named with its distance, null can mean that none is
  // left, and undefined yields no text.
  if (naechsterNeuer) {
    return `Nächster neuer Bahnhof für ihn: ${naechsterNeuer.name}, ${schweizerZahl(naechsterNeuer.km)} km`;
  }
  // Limits the "knows them all" sentence to active staff who learn by stations and have not
  // reached the full level.
  const lernt = angestellt && !ruht && fehltBahnhoefe !== undefined && stufe < ZUGFUEHRER_VOLL;
  return naechsterNeuer === null && lernt ? "Er kennt schon jeden Bahnhof, den der Zug erreicht." : "";
}

/** Ausgelernte brauchen keinen Balken mehr. */
export function lerntNoch({ stufe, hoechsteStufe, fehltKm }: Personalzeile): boolean {
  // A missing `fehltKm` counts as still learning unless the highest level is reached; only an
  // exact 0 ends learning by distance.
  return fehltKm !== 0 && !(hoechsteStufe !== undefined && stufe >= hoechsteStufe);
}

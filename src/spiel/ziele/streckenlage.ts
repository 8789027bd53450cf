// Bringt den Zug auf seine Strecke: beim Laden, nach einem Streckenwechsel und wenn die Lok irgendwo nicht stehen darf.

import { rechneZugSchwerpunktFaktor } from "../../lauf/bewegung/entgleisung.ts";
import { pruefeTragfaehigenAnschluss } from "../../lauf/bewegung/gleislage.ts";
import { istAusbesserungAktiv } from "../../lauf/schaden/lokzustand.ts";
import { rechneAchslastUeberschuss } from "../../lauf/strecke/achslast.ts";
import { UNTERSUCHUNG_JE_SIGNAL_S } from "../../lauf/strecke/signalhalt.ts";
import { rechneStartPositionM } from "../../lauf/strecke/startplatz.ts";
import type { Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { holeUnixzeit } from "../../zug/grund/kalender.ts";
import { formatiereMinSek } from "../../zug/grund/texte.ts";
import { findeBahnhofUnterZug, findeBahnsteig, findeGefuelltenBahnsteig } from "../../zug/strecke/bahnsteig.ts";
import { richteBildAus } from "../../zug/strecke/bildrichtung.ts";
import { kehrpunktM } from "../../zug/strecke/gleisende.ts";
import { standardStrecke } from "../../zug/strecke/profil.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";
import { rechneLoklaenge, rechneVorlaenge, rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Spiel } from "../spiel.ts";
import { findeHalteplatzM, pruefeLadeLage, setzeInBahnsteig } from "./platzierung.ts";

/** Linien ohne Angabe tragen alles. */
const HOECHSTE_KLASSE = 2;
const AM_PRELLBOCK_M = 1;

/**
 * Frühere Spielstände merkten nicht, dass der Zug schon aus der Wende abgefahren war. Wer hinter dem Bahnsteig vor dem
 * Prellbock hält oder von dort zurücksetzt, ist es noch nicht.
 */
function istSchonAbgefahren(spiel: Spiel, wende: Strecke["wenden"][number]): boolean {
  const { zustand } = spiel;
  if (zustand.zugStehtInBahnhof || zustand.streckePositionM <= kehrpunktM(wende)) return false;
  const faehrt = !spiel.steht && zustand.zugGeschwindigkeitMs > 0;
  return faehrt || spiel.lokSpitzeM() > wende.prellbockM + AM_PRELLBOCK_M;
}

function ladeStrecke(spiel: Spiel, name: string): boolean {
  const { strecke, zustand } = spiel;
  if (!strecke.ladeStrecke(name, true, zustand.freischaltungen)) return false;
  strecke.wendeFreiM = zustand.streckeWendeFreiM;
  strecke.folgeWenden(zustand.streckePositionM);
  const wende = strecke.wenden.find(({ gefahren, prellbockM }) => !gefahren && prellbockM === strecke.wendeFreiM);
  if (wende && istSchonAbgefahren(spiel, wende)) strecke.kehreUm(wende);
  zustand.streckeWendeFreiM = strecke.wendeFreiM;
  return true;
}

/** Nach dem Laden läuft jede Strecke vorwärts. */
function ladeAktuelleStrecke(spiel: Spiel): void {
  const { strecke, zustand } = spiel;
  if (!zustand.streckeRichtungVorwaerts) spiel.dreheStreckeUm();
  if (ladeStrecke(spiel, zustand.streckeName)) {
    bleibeAmBahnsteig(spiel);
    richteBildAus(strecke, zustand.streckePositionM);
    // Wer an den Anfang einer anderen Strecke kommt, fährt dort, wie sie liegt.
    if (!zustand.streckeAnfangSetzen) strecke.nachOsten = zustand.bildNachOsten ?? strecke.nachOsten;
    return;
  }
  console.warn(`Strecke "${zustand.streckeName}" fehlt - setze auf Standardstrecke zurück.`);
  const ersatz = standardStrecke();
  zustand.streckeWendeFreiM = undefined;
  if (!ersatz || !ladeStrecke(spiel, ersatz)) return;
  zustand.streckeName = ersatz;
  zustand.streckeRichtungVorwaerts = true;
  zustand.streckePositionM = rechneStartPositionM(strecke, rechneZuglaenge(zustand));
  richteBildAus(strecke, zustand.streckePositionM);
}

/** Der Bahnhof, in dessen Bahnsteig der geladene Zug rücken darf; null, wenn er bleibt, wo er ist. */
function bahnhofZumRuecken({ strecke: { segmente }, zustand }: Spiel): string | null {
  const bahnhof = zustand.aktuellerBahnhofName;
  if (!zustand.zugStehtInBahnhof || !bahnhof) return null;
  // Wer früh hält oder länger ist als der Bahnsteig, hat seine Mitte oft daneben: Es zählt, was beim Halten gezählt hat.
  const laengeM = rechneZuglaenge(zustand);
  const spitzeM = zustand.streckePositionM + laengeM / 2;
  const bahnsteig =
    findeBahnhofUnterZug(segmente, spitzeM, rechneLoklaenge(zustand), rechneVorlaenge(zustand)) ??
    findeGefuelltenBahnsteig(segmente, spitzeM, laengeM);
  return bahnsteig?.params.name === bahnhof ? null : bahnhof;
}

/** Ein Zug, der im Bahnhof stand, steht nach dem Laden wieder an dessen Bahnsteig. */
export function bleibeAmBahnsteig(spiel: Spiel): void {
  const { strecke, zustand } = spiel;
  const bahnhof = bahnhofZumRuecken(spiel);
  if (!bahnhof) return;
  const platzM = findeHalteplatzM(strecke, bahnhof, zustand.streckePositionM, rechneZuglaenge(zustand));
  if (platzM === null) return;
  if (zustand.streckeWendeFreiM !== undefined) {
    zustand.streckeWendeFreiM += platzM - zustand.streckePositionM;
    strecke.wendeFreiM = zustand.streckeWendeFreiM;
  }
  zustand.streckePositionM = platzM;
}

/** Ein entgleister Zug liegt, wo sonst keiner stehen darf. Er bleibt dort, und der Spieler soll wieder lesen, warum. */
function lasseLiegen({ zustand, lauf }: Spiel): void {
  const unfall = zustand.statistik.patzer?.findLast(({ art }) => art === "entgleisung" || art === "einsturz");
  lauf.entgleisungsGrund = unfall?.art === "einsturz" ? "bruecke" : (unfall?.grund ?? null);
}

/** Der erste Platz des Zugs; ein geladener Stand wird an der heutigen Strecke geprüft. */
function stelleAnfangslageHer(spiel: Spiel, geladen: boolean): void {
  const { strecke, zustand } = spiel;
  const laengeM = rechneZuglaenge(zustand);
  if (zustand.streckeAnfangSetzen || !geladen) {
    zustand.streckePositionM = rechneStartPositionM(strecke, laengeM);
    zustand.zugGeschwindigkeitMs = 0;
    zustand.streckeAnfangSetzen = undefined;
  }
  if (!geladen) return;
  if (zustand.zugEntgleist) {
    lasseLiegen(spiel);
    return;
  }
  const bahnhof = bahnhofZumRuecken(spiel);
  if (bahnhof) {
    zustand.streckePositionM = setzeInBahnsteig(strecke, bahnhof, zustand.streckePositionM, laengeM);
  }
  const lage = pruefeLadeLage(
    strecke,
    zustand.streckePositionM,
    zustand.zugGeschwindigkeitMs,
    laengeM,
    rechneZugSchwerpunktFaktor(zustand, spiel.eigenschaften),
  );
  zustand.streckePositionM = lage.positionM;
  zustand.zugGeschwindigkeitMs = lage.tempoMs;
}

/** Eine Lok, die für ihre Linie zu schwer ist, kommt an den nächsten Bahnhof, den sie wieder verlassen kann. */
function versetzeZuSchwereLok(spiel: Spiel): void {
  const { strecke, zustand, eigenschaften } = spiel;
  const lokM = rechneLoklaenge(zustand);
  const bisM = spiel.lokSpitzeM();
  const zuSchwer = strecke.segmente.some(
    ({ type, start, end, params }) =>
      type === "klasse" &&
      start < bisM &&
      end > bisM - lokM &&
      rechneAchslastUeberschuss(eigenschaften, params.klasse_stufe ?? HOECHSTE_KLASSE) > 0,
  );
  if (!zuSchwer) return;
  const ort = findeBahnsteig(
    strecke,
    rechneZuglaenge(zustand),
    zustand.streckePositionM,
    (name) => pruefeTragfaehigenAnschluss(eigenschaften, name),
    lokM,
  );
  if (!ort) return;
  zustand.streckePositionM = ort.positionM;
  zustand.zugGeschwindigkeitMs = 0;
  zustand.zugGashebel = 0;
  zustand.zugBremse = 1;
  zustand.zugStehtInBahnhof = true;
  zustand.aktuellerBahnhofName = ort.name;
}

const stehtNoch = (text: string, sekunden: number): Vorschauzeile => ({
  art: "signal",
  text,
  detail: `Der Zug steht noch ${formatiereMinSek(sekunden)}`,
  wichtig: true,
  imSegment: true,
  ohneDistanz: true,
  distanzM: 0,
});

/** Warum der Zug gerade festgehalten wird; steht über der Vorschau. */
function vorfallEintrag(spiel: Spiel): Vorschauzeile | null {
  const { zustand } = spiel;
  const { umstellungBisUnix = 0, untersuchungBisUnix, untersuchungSignale: n, ausbesserung } = zustand;
  const jetzt = holeUnixzeit();
  if (umstellungBisUnix > jetzt) return stehtNoch("Die Lok wird umgestellt", umstellungBisUnix - jetzt);
  if (untersuchungBisUnix > jetzt) {
    return stehtNoch("Untersuchung durch den Stationsvorstand", untersuchungBisUnix - jetzt);
  }
  // Wer ausbessern lässt, weiß es; wer dabei Gas gibt, hat es vergessen.
  if (ausbesserung && zustand.zugGashebel > 0 && istAusbesserungAktiv(zustand)) {
    return stehtNoch("Die Werkstatt bessert die Lok aus", ausbesserung.bisUnix - jetzt);
  }
  if (!(n > 0)) return null;
  const minuten = Math.round((n * UNTERSUCHUNG_JE_SIGNAL_S) / 60);
  const was = n === 1 ? "Der Vorfall wird" : "Die Vorfälle werden";
  return {
    art: "signal",
    text: n === 1 ? "Haltsignal überfahren" : `${n} Haltsignale überfahren`,
    detail: `${was} beim nächsten Halt aufgenommen · ${minuten} min Halt`,
    wichtig: true,
    imSegment: false,
    ohneDistanz: true,
    distanzM: 0,
  };
}

export const streckenlageMethoden = {
  ladeAktuelleStrecke,
  stelleAnfangslageHer,
  versetzeZuSchwereLok,
  vorfallEintrag,
};

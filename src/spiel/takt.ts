// Der Takt des Spiels: aus unregelmäßigen Bildzeiten werden gleiche Schritte, und in jedem geschieht alles in fester
// Reihenfolge. Was in `schritt` steht, läuft 60-mal in der Sekunde.

import { rechneErstenFahrschritt, rechneFahrschritt } from "../lauf/fahrschritt.ts";
import type { Fahrregler } from "../lauf/lokfuehrer/fahrregler.ts";
import { steuereLokfuehrer } from "../lauf/lokfuehrer/lokfuehrer.ts";
import { merkeGeseheneWehen, raeumeDurchfahreneWehen } from "../lauf/wetter/wehenAmZug.ts";
import { rechneLaubFleck, rechneSchienenHaftung } from "../lauf/wetter/wetterwirkung.ts";
import { raeumeRueckgaben } from "../stand/buchung/handel.ts";
import { entsorgeVerdorbenes, lasseLadungAltern } from "../stand/buchung/ladung.ts";
import { speichereAlles } from "../stand/format/spielstandSchreiben.ts";
import { AUTOSAVE_S } from "../stand/neuesSpiel.ts";
import { type Bauwagen, bauwagenLeer, istLadewagenArt } from "../zug/bau/bauwagen.ts";
import { merkeLokDepot } from "../zug/bau/depotorte.ts";
import { lokfuehrerFehler } from "../zug/personal/personal.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import { fuehreBildRichtung } from "../zug/strecke/bildrichtung.ts";
import type { Streckensegment } from "../zug/strecke/strecke.ts";
import { type Befahrstand, merkeBefahrene, nachtJetzt } from "../zug/strecke/streckenkunde.ts";
import { aktualisiereBahnhofslager } from "../zug/waren/bahnhofslager.ts";
import { istVerderblich } from "../zug/waren/verderb.ts";
import { TEMPERATUR_OHNE_WETTER_C } from "./fahrt/offlineBuchung.ts";
import { BILDZEIT_HOECHST_S, SCHRITT_S } from "./schrittweite.ts";
import type { Spiel } from "./spiel.ts";

const WETTER_FRISCH_S = 300;
export const KUNDE_WARTEN_MS = 20_000;
/** Wer nicht weiter fuhr, findet denselben Schnee vor. */
const SELBES_WETTER_M = 5000;

interface TaktFelder {
  /** Zeit, für die noch kein Schritt gerechnet ist */
  restZeitS: number;
  wetterTimerS: number;
  autosaveTimerS: number;
  /** wann das Spiel vor diesem Laden zuletzt gespeichert wurde */
  offlineAbMs: number | null;
  offlineGemerktMs: number;
  befahren: Befahrstand & { strecke: readonly Streckensegment[] | null };
}

export const taktFelder = (): TaktFelder => ({
  restZeitS: 0,
  wetterTimerS: 0,
  autosaveTimerS: 0,
  offlineAbMs: null,
  offlineGemerktMs: 0,
  befahren: { segmente: null, index: -1, strecke: null },
});

function merkeOffline(spiel: Spiel, ms: number): void {
  spiel.offlineAbMs = ms;
  spiel.offlineGemerktMs = Date.now();
}

function setzeHaftung(spiel: Spiel): void {
  const { lauf, strecke } = spiel;
  if (!lauf.wetter) return;
  const jetzt = Date.now();
  const laub = rechneLaubFleck(jetzt, strecke.name, spiel.lokSpitzeM());
  lauf.adhaesionsmultiplikator = rechneSchienenHaftung(lauf.wetter, jetzt, laub);
}

/** Holt die Zeit nach, in der das Spiel zu war; false, solange dafür noch das Wetter oder Wissen der Gesellschaft fehlt. */
function holeNach(spiel: Spiel): boolean {
  const seitMs = spiel.offlineAbMs;
  if (seitMs === null) return true;
  const jetzt = Date.now();
  if (spiel.faehrtVonSelbst()) {
    // Das Gerät rechnet Wetter und Schnee selbst und wird damit fertig; nur auf den Dienst wartet niemand ewig.
    if (spiel.wetterAusstehend()) return false;
    if (spiel.kundeAusstehend() && jetzt - spiel.offlineGemerktMs < KUNDE_WARTEN_MS) return false;
  }
  spiel.offlineAbMs = null;
  const { wegM = 0 } = spiel.holeOfflineNach((jetzt - seitMs) / 1000) ?? {};
  if (wegM > SELBES_WETTER_M) spiel.wechsleWetterort();
  return true;
}

/** Merkt sich, wo der Lokführer gerade ist, damit er nach dem Neuladen so weiterfährt. */
function sichereFahrregler(zustand: Spielzustand, regler: Fahrregler): void {
  const stand = (zustand.fahrreglerStand ??= { u: regler.u });
  const { neulingZiel } = regler;
  stand.u = regler.u;
  stand.uhrS = regler.neulingUhrS;
  stand.be = regler.beschleunigung;
  stand.ab = regler.abweichungA;
  stand.ziel = neulingZiel ?? undefined;
  stand.korrigiert = neulingZiel === null ? undefined : regler.neulingKorrigiert;
  if (regler.sollKmh === 0 && zustand.sollKmh !== undefined) zustand.sollKmh = undefined;
}

function fahreIndirekt(spiel: Spiel): void {
  const { zustand, lauf, fahrregler } = spiel;
  // Wer ruht oder keinen Lohn bekommt, plant nichts mehr: Nach diesem Schritt übergibt er.
  if (zustand.bisHalt && spiel.lokfuehrerFaehrtMit()) spiel.bisHaltFahren(fahrregler);
  lauf.bautVorWende = spiel.haltfahrt.bauHalt?.vorWende;
  const fehler = lokfuehrerFehler(zustand.personal.lokfuehrer);
  steuereLokfuehrer(spiel.kontext, fahrregler, spiel.fahrweise, SCHRITT_S, fehler);
  sichereFahrregler(zustand, fahrregler);
}

function richteBild(spiel: Spiel): void {
  const { zustand, strecke } = spiel;
  const vorher = strecke.umklappNr;
  fuehreBildRichtung(strecke, zustand.streckePositionM, SCHRITT_S, zustand.zugGeschwindigkeitMs);
  zustand.bildNachOsten = strecke.nachOsten;
  if (strecke.umklappNr === vorher || !spiel.richtungsHinweis) return;
  const { nachOsten } = strecke;
  spiel.zeigeHinweis(
    nachOsten ? "Fahrtrichtung jetzt von West nach Ost" : "Fahrtrichtung jetzt von Ost nach West",
    `Das Gleis läuft hier auf der Karte nach ${nachOsten ? "Osten" : "Westen"}.`,
    "info",
  );
}

function merkeStrecke(spiel: Spiel): void {
  const { strecke, zustand, befahren } = spiel;
  // Neuer Schnee stellt nur die Segmente neu zusammen: der Zug ist noch auf derselben Strecke.
  if (befahren.strecke === strecke.alleSegmente) befahren.segmente = strecke.segmente;
  befahren.strecke = strecke.alleSegmente;
  if (merkeBefahrene(strecke, spiel.lokSpitzeM(), befahren, zustand.bekannteAbschnitte)) spiel.bekannteMenge = null;
}

function betreueHalt(spiel: Spiel): void {
  const { zustand } = spiel;
  if (!zustand.zugStehtInBahnhof) return;
  const { steht } = spiel;
  if (steht) {
    const platz = spiel.depotHierSchluessel() ?? spiel.lokstationHier();
    if (platz && merkeLokDepot(zustand, zustand.aktuellerZugtypName, platz)) spiel.speichern();
  }
  if (!zustand.aktuellerBahnhofName) return;
  if (zustand.zugLadung.length) {
    raeumeRueckgaben(zustand);
    if (zustand.zugLadung.some(istVerdorben)) entsorgeVerdorbenes(zustand, zustand.aktuellerBahnhofName);
  }
  if (steht && zustand.bauwagen?.some(istLeererLadewagen) && spiel.loeseLadewagenAuf()) spiel.speichern();
}

const istLeererLadewagen = (wagen: Bauwagen): boolean => istLadewagenArt(wagen.art) && bauwagenLeer(wagen);
const istVerdorben = ({ verdorben }: { verdorben?: boolean }): boolean => verdorben === true;

function schritt(spiel: Spiel, nacht: number): void {
  const { zustand, lauf, strecke } = spiel;
  const warEntgleist = zustand.zugEntgleist;
  const schadenVorher = zustand.lokSchaden?.art;
  if (zustand.steuerung === "indirekt") fahreIndirekt(spiel);
  spiel.pruefeAbfahrtPfiff();
  const { kontext } = spiel;
  rechneFahrschritt(kontext, SCHRITT_S);
  spiel.wacheFestgefahren();
  richteBild(spiel);
  spiel.pruefePersonal();
  spiel.pruefeSicherung();
  if (!kontext.eigenschaften.nur_fuer) spiel.zaehle(zustand.statistik, nacht, warEntgleist, schadenVorher);
  spiel.verbrauch.schritt(
    zustand.aktuellerZugtypName,
    SCHRITT_S,
    zustand.zugMotorAn && !zustand.zugEntgleist,
    lauf.kohleVerbrauchProS,
    lauf.wasserBedarfProS ?? lauf.wasserVerbrauchProS,
    zustand.zugGeschwindigkeitMs,
  );
  merkeStrecke(spiel);
  raeumeDurchfahreneWehen(zustand, strecke);
  merkeGeseheneWehen(zustand, strecke, Date.now(), spiel.sicht().unbekanntM);
  betreueHalt(spiel);
  spiel.reisendeSchritt(SCHRITT_S);
  spiel.bauSchritt(SCHRITT_S);
  if (zustand.warenAuftraege?.length) spiel.warenSchritt(SCHRITT_S);
}

function lasseAltern(spiel: Spiel, sekunden: number): void {
  const { zustand } = spiel;
  if (!(sekunden > 0) || !zustand.zugLadung.some(({ gut }) => istVerderblich(gut))) return;
  lasseLadungAltern(zustand, spiel.wetter()?.temperaturC ?? TEMPERATUR_OHNE_WETTER_C, sekunden);
}

/**
 * Führt das Spiel um die Zeit seit dem letzten Bild weiter; was über eine Viertelsekunde geht, verfällt. Schritte, die
 * bis `fristMs` nicht an der Reihe waren, kommen mit den nächsten Bildern.
 */
function tick(spiel: Spiel, dtS: number, fristMs = Infinity): void {
  const { zustand, lauf } = spiel;
  if (zustand.ausbauten) spiel.nimmAusbautenInBetrieb();
  setzeHaftung(spiel);
  if (!holeNach(spiel)) return;
  const bildzeitS = Math.min(Math.max(0, dtS), BILDZEIT_HOECHST_S);
  spiel.restZeitS = Math.min(spiel.restZeitS + bildzeitS, BILDZEIT_HOECHST_S + SCHRITT_S);
  zustand.statistik.spielzeitS += bildzeitS;
  const nacht = nachtJetzt();
  lauf.pfeift = Date.now() < spiel.pfeifeBisMs;
  while (spiel.restZeitS >= SCHRITT_S) {
    schritt(spiel, nacht);
    spiel.restZeitS -= SCHRITT_S;
    if (performance.now() > fristMs) break;
  }

  aktualisiereBahnhofslager(zustand);
  lasseAltern(spiel, bildzeitS);
  spiel.blendeWetter(dtS);
  spiel.wetterTimerS += dtS;
  if (spiel.wetterTimerS >= WETTER_FRISCH_S) {
    spiel.wetterTimerS = 0;
    void spiel.frischeWetter();
  }
  spiel.autosaveTimerS += dtS;
  if (spiel.autosaveTimerS >= AUTOSAVE_S) {
    spiel.autosaveTimerS = 0;
    speichereAlles(zustand);
  }
}

/** Was zum ersten Mal läuft, dauert ein Vielfaches: ein Schritt in Teilen, zwischen denen die Seite Luft holt. */
function* probiereSchritt(spiel: Spiel): Generator<void, void> {
  tick(spiel, 0);
  yield;
  // Was noch nachzuholen ist, geht vor.
  if (spiel.offlineAbMs !== null) return;
  yield* rechneErstenFahrschritt(spiel.kontext, SCHRITT_S);
  yield;
  tick(spiel, SCHRITT_S);
}

export const taktMethoden = { merkeOffline, setzeHaftung, tick, probiereSchritt };

// Was die Mannschaft vor sich hat: wie weit sie sieht, was an der Strecke kommt und was die Bremsen dort vermögen.

import { rechneSchwerpunktHoeheM } from "../../lauf/bewegung/entgleisung.ts";
import { rechneSpielerhaltM } from "../../lauf/bremse/bremsaussicht.ts";
import { OHNE_BREMSE_MS2 } from "../../lauf/bremse/bremsvermoegen.ts";
import { holeAbfahrtsstrecke, rechneAbfahrtM, rechneAbfahrtSpitzeM } from "../../lauf/strecke/abfahrt.ts";
import { rechneAchslastKg, rechneAchslastStufe } from "../../lauf/strecke/achslast.ts";
import { hatAbzuladen } from "../../lauf/strecke/fahrtStrecke.ts";
import { ersteKanteNach, holeStreckenlisten } from "../../lauf/strecke/streckenlisten.ts";
import { baueFahrtvorschau, beschreibeHalt } from "../../lauf/vorschau/vorschau.ts";
import type { VorschauLok, Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { zahnradKmh } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { wirksameStufe } from "../../zug/personal/personal.ts";
import { haltebereich, pruefeZugstand } from "../../zug/strecke/bahnsteig.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import {
  BEKANNT_SICHT_M,
  bekanntBei,
  nachtJetzt,
  type Sichtangabe,
  unbekanntSichtM,
} from "../../zug/strecke/streckenkunde.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import type { Fahrtstation } from "../reisende/reisende.ts";
import type { Spiel } from "../spiel.ts";

export interface Sichtmerk {
  segmente: readonly Streckensegment[];
  abschnitte: ReadonlySet<string>;
  stufe: number;
  minute: number;
  sicht: Sichtangabe;
}

const MINUTE_MS = 60_000;
/** Langsamer rollt ein Zug beim Anfahren und Vorziehen. */
const HALTWARNUNG_AB_M_JE_S = 3 / 3.6;
/** Bis der Spieler es gelesen und nach Hebel oder Rad gegriffen hat */
const HALTWARNUNG_LESE_S = 10;
/** Langsamere Züge werden bergab noch schneller, ehe sie bremsen. */
const MINDESTENS_M_JE_S = 10;
/** Rot heißt es erst, wenn es sicher ist. */
const ZU_SPAET_AB = 1.15;

/** So weit sieht die Mannschaft; neu erst mit anderem Wissen oder der nächsten Minute. */
export function sicht(spiel: Spiel): Sichtangabe {
  const { segmente } = spiel.strecke;
  const abschnitte = spiel.bekannteAbschnitte();
  const stufe = wirksameStufe(spiel.zustand.personal, "streckenkundiger");
  const minute = Math.floor(Date.now() / MINUTE_MS);
  const merk = spiel.sichtMerk;
  if (merk?.segmente === segmente && merk.abschnitte === abschnitte && merk.stufe === stufe && merk.minute === minute) {
    return merk.sicht;
  }
  const neu: Sichtangabe = {
    unbekanntM: unbekanntSichtM(stufe, nachtJetzt()),
    bekanntM: BEKANNT_SICHT_M,
    bekannt: bekanntBei(spiel.strecke, abschnitte),
  };
  spiel.sichtMerk = { segmente, abschnitte, stufe, minute, sicht: neu };
  return neu;
}

const lokangaben = new WeakMap<Lokmodell, VorschauLok>();

export function lokFuerVorschau(lok: Lokmodell): VorschauLok {
  let angabe = lokangaben.get(lok);
  if (!angabe) {
    angabe = { stufe: rechneAchslastStufe(lok), achslastT: rechneAchslastKg(lok) / 1000 };
    if (lok.zahnrad) angabe.zahnradKmh = zahnradKmh(lok);
    if (lok.nurZahnstange) angabe.nurZahnstange = true;
    if (lok.schneepflug) angabe.schneepflug = true;
    lokangaben.set(lok, angabe);
  }
  return angabe;
}

/** Was vor dem Zug liegt, ohne die Zusätze für den Spieler. An einer Wende liegt es schon vor dem anderen Ende. */
export function fahrtVorschau(spiel: Spiel, sichtweite: Sichtangabe = spiel.sicht()): Vorschauzeile[] {
  const { zustand, kontext, eigenschaften } = spiel;
  const laengeM = rechneZuglaenge(zustand);
  return baueFahrtvorschau(
    holeAbfahrtsstrecke(kontext),
    rechneAbfahrtM(kontext),
    rechneSchwerpunktHoeheM(zustand, eigenschaften),
    laengeM / 2,
    sichtweite,
    spiel.bewegungsrichtung(),
    laengeM,
    lokFuerVorschau(eigenschaften),
  );
}

/** Ergänzt an einem roten Signal, wie lange der Zug davor noch warten muss. */
export function signalWartezeit({ strecke, lauf }: Spiel, eintrag: Vorschauzeile): Vorschauzeile {
  const { art, limitKmh, stelleM, imSegment } = eintrag;
  if (art !== "signal" || limitKmh !== 0 || stelleM === undefined || imSegment) return eintrag;
  const { segmente } = strecke;
  for (let i = ersteKanteNach(segmente, "start", stelleM) - 1; i >= 0 && segmente[i].start === stelleM; i--) {
    const { type, params } = segmente[i];
    if (type !== "signal" || !params.wartenS) continue;
    const gewartetS = params.name === lauf.signalHalt ? lauf.signalWartenS : 0;
    const restS = Math.max(1, Math.ceil(params.wartenS - gewartetS));
    return { ...eintrag, detail: `${eintrag.detail} · Wartezeit ${restS} s` };
  }
  return eintrag;
}

interface Pflichthalt {
  /** an dieser Stelle der Vorschau steht er */
  stelleM: number;
  /** so weit darf der Zug noch fahren */
  bleibtM: number;
}

/** Der nächste Bahnhof, an dem der Zug halten muss: am Ziel, an einer Wende und wo jemand aussteigen will. */
function naechsterPflichthalt(spiel: Spiel): Pflichthalt | undefined {
  const voraus = spiel.stationenVorausLage();
  const ziel = spiel.zustand.streckeAbgeschlossen ? -1 : voraus.length - 1;
  const wende = spiel.strecke.wenden.find(({ gefahren }) => !gefahren);
  const halt = voraus.find(
    ({ key, startM }, i) => i === ziel || startM === wende?.vonM || spiel.haeltFuerReisende(key),
  );
  return halt && { stelleM: halt.startM, bleibtM: halt.endM - spiel.lokSpitzeM() };
}

/** Wer ihn verpasst hat und zurücksetzt, soll nicht auch noch nach hinten hinauslaufen. */
function verpassterPflichthalt(spiel: Spiel): Pflichthalt | undefined {
  const { zustand, strecke } = spiel;
  const fahrt = spiel.stationenDerFahrt();
  const ziel = zustand.streckeAbgeschlossen ? undefined : fahrt.at(-1);
  const zugM = rechneZuglaenge(zustand);
  const spitzeM = spiel.lokSpitzeM();
  const bleibtM = ({ startM, endM }: Fahrtstation) => spitzeM - haltebereich({ vonM: startM, bisM: endM }, zugM).vonM;
  const halt = fahrt.findLast(
    (station) => bleibtM(station) > 0 && (station === ziel || spiel.haeltFuerReisende(station.key)),
  );
  return halt && { stelleM: strecke.laengeM - halt.endM, bleibtM: bleibtM(halt) };
}

/** Zwanzigmal in der Sekunde: Was so weit weg ist, kümmert noch keinen Zug, dessen Bremsen überhaupt halten. */
const istNochWeit = (tempoMs: number, wegM: number): boolean =>
  wegM > Math.max(MINDESTENS_M_JE_S, Math.abs(tempoMs)) ** 2 / (2 * OHNE_BREMSE_MS2);

/**
 * Macht den nächsten Halt gelb, wenn der Zug jetzt bremsen muss, und rot, wenn der Weg nicht mehr reicht. Ein schwach
 * gebremster Zug muss es manchmal, ehe der Bahnhof in Sicht ist: Wie weit es noch ist, weiß auch dann jeder.
 */
function warneVorHalt(spiel: Spiel, zeilen: Vorschauzeile[]): void {
  const { zustand, strecke, kontext, fahrweise } = spiel;
  const { zugGeschwindigkeitMs: tempoMs } = zustand;
  if (Math.abs(tempoMs) < HALTWARNUNG_AB_M_JE_S || zustand.bisHalt) {
    spiel.angesagterHaltM = null;
    return;
  }
  const halt = tempoMs > 0 ? naechsterPflichthalt(spiel) : verpassterPflichthalt(spiel);
  if (!halt || halt.bleibtM <= 0) return;
  const { stelleM, bleibtM } = halt;
  if (istNochWeit(tempoMs, bleibtM)) return;
  const haelt = (liestS: number, bisM: number) => rechneSpielerhaltM(kontext, fahrweise, liestS, bisM) <= bisM;
  const nr = zeilen.findIndex((zeile) => zeile.art === "bahnhof" && zeile.stelleM === stelleM);
  let warnung: Partial<Vorschauzeile> = {};
  if (!haelt(HALTWARNUNG_LESE_S, bleibtM)) {
    warnung = haelt(0, ZU_SPAET_AB * bleibtM)
      ? { knapp: true, detail: "Jetzt bremsen, um hier zu halten" }
      : { wichtig: true, detail: "Zu schnell, um hier zu halten" };
    spiel.angesagterHaltM = stelleM;
  } else if (nr >= 0 || spiel.angesagterHaltM !== stelleM) return;
  if (nr < 0) {
    // Auch ohne Gelb bleibt die Zeile: Wer auf sie hin bremst, löste sonst gleich wieder.
    const bahnsteig = holeStreckenlisten(strecke).bahnsteige.find(({ start }) => start === stelleM);
    const zeile = bahnsteig && beschreibeHalt(bahnsteig, spiel.lokSpitzeM(), rechneZuglaenge(zustand));
    if (zeile) zeilen.push({ ...spiel.verbirgUnbekannte(zeile), ...warnung });
    return;
  }
  // Wer rückwärts einfährt, läse neben „Jetzt bremsen“ sonst, wie weit es noch zum Anfang des Bahnsteigs ist.
  zeilen[nr] = { ...zeilen[nr], ...warnung, ...(zeilen[nr].imSegment && { distanzM: bleibtM }) };
}

/** Vor einem roten Signal steht es ebenso da: Wie spät ein ungeübter Lokführer bremst, sieht ihm niemand an. */
function warneVorSignal({ zustand, kontext, fahrweise }: Spiel, zeilen: Vorschauzeile[]): void {
  if (zustand.zugGeschwindigkeitMs < HALTWARNUNG_AB_M_JE_S || zustand.bisHalt) return;
  const nr = zeilen.findIndex(({ art, limitKmh, imSegment }) => art === "signal" && limitKmh === 0 && !imSegment);
  if (nr < 0) return;
  const { distanzM } = zeilen[nr];
  if (istNochWeit(zustand.zugGeschwindigkeitMs, distanzM)) return;
  if (rechneSpielerhaltM(kontext, fahrweise, HALTWARNUNG_LESE_S, distanzM) <= distanzM) return;
  zeilen[nr] = { ...zeilen[nr], detail: "Jetzt bremsen, um davor zu halten" };
}

/**
 * Der Bahnhof, in dem der Zug steht oder aus dem er abfährt, liegt nicht voraus, auch wenn er noch nicht ganz am Bahnsteig
 * ist. Muss er am Ziel zum Abladen noch vorziehen, zählt die Zeile bis dorthin.
 */
function nenneBahnhofHier({ zustand, lauf, kontext }: Spiel, zeilen: Vorschauzeile[]): void {
  const spitzeM = rechneAbfahrtSpitzeM(kontext);
  const nr = zeilen.findIndex(({ art, stelleM }) => art === "bahnhof" && stelleM !== undefined && stelleM <= spitzeM);
  if (nr < 0) return;
  const { bahnsteige } = holeStreckenlisten(holeAbfahrtsstrecke(kontext));
  const hier = bahnsteige.find(({ start }) => start === zeilen[nr].stelleM);
  const name = hier?.params.name;
  if (!hier || !name || !(zustand.zugStehtInBahnhof || lauf.kommtAus === name)) return;
  const laedtAb = zustand.streckeAbgeschlossen && hatAbzuladen(zustand, name);
  const bahnsteig = { vonM: hier.start, bisM: hier.end };
  const { vorM } = laedtAb ? pruefeZugstand(bahnsteig, spitzeM, rechneZuglaenge(zustand)) : {};
  if (zeilen[nr].imSegment && vorM === undefined) return;
  const stand =
    vorM === undefined
      ? { detail: "Lok am Bahnsteig · Halt möglich", distanzM: hier.end - spitzeM }
      : { detail: "Zum Abladen vorziehen", distanzM: Math.ceil(vorM) };
  zeilen[nr] = { ...zeilen[nr], ...stand, imSegment: true };
}

/** Was die Zeilen für diesen Zug bedeuten: wo er bremsen muss und welche Bögen ihn nicht aufhalten. */
export function bewerteVorschau(spiel: Spiel, zeilen: Vorschauzeile[], hoechstKmh: number): void {
  for (const zeile of zeilen) {
    if (zeile.art === "kurve" && zeile.limitKmh !== undefined && zeile.limitKmh > hoechstKmh) zeile.unerheblich = true;
  }
  if (spiel.bewegungsrichtung() >= 0) nenneBahnhofHier(spiel, zeilen);
  warneVorHalt(spiel, zeilen);
  warneVorSignal(spiel, zeilen);
}

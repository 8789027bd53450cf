// Was die Mannschaft vor sich hat: wie weit sie sieht, was an der Strecke kommt und was die Bremsen dort vermögen.

import { rechneSchwerpunktHoeheM } from "../../lauf/bewegung/entgleisung.ts";
import {
  BREMSWEG_GRENZE_M,
  type Bremsurteil,
  holeZugdaten,
  pruefeBremsvermoegen,
  rechneBremsVerzoegerung,
  rechneBremsVerzug,
  skaliereLokLeistung,
} from "../../lauf/bremse/bremsvermoegen.ts";
import { ERDBESCHLEUNIGUNG } from "../../lauf/kontext.ts";
import { holeAbfahrtsstrecke, rechneAbfahrtM, rechneAbfahrtSpitzeM } from "../../lauf/strecke/abfahrt.ts";
import { rechneAchslastKg, rechneAchslastStufe } from "../../lauf/strecke/achslast.ts";
import { hatAbzuladen } from "../../lauf/strecke/fahrtStrecke.ts";
import { ersteKanteNach, holeStreckenlisten } from "../../lauf/strecke/streckenlisten.ts";
import { baueFahrtvorschau } from "../../lauf/vorschau/vorschau.ts";
import { STEIL_AB_PROMILLE, type VorschauLok, type Vorschauzeile } from "../../lauf/vorschau/vorschaueintrag.ts";
import { zahnradKmh } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { wirksameStufe } from "../../zug/personal/personal.ts";
import { haltebereich, pruefeZugstand } from "../../zug/strecke/bahnsteig.ts";
import type { Strecke, Streckensegment } from "../../zug/strecke/strecke.ts";
import {
  BEKANNT_SICHT_M,
  bekanntBei,
  nachtJetzt,
  type Sichtangabe,
  unbekanntSichtM,
} from "../../zug/strecke/streckenkunde.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { stelleWetterfrage } from "../auskunft/probefahrt/probefahrt.ts";
import type { Fahrtstation } from "../reisende/reisende.ts";
import type { Spiel } from "../spiel.ts";

export interface Sichtmerk {
  segmente: readonly Streckensegment[];
  abschnitte: ReadonlySet<string>;
  stufe: number;
  minute: number;
  sicht: Sichtangabe;
}

/** Was an einem Gefälle zu sagen ist; null: die Bremsen genügen. */
export type Bergabbefund = { zusatz: string } | null;

const MINUTE_MS = 60_000;
const BERGAB_HOECHSTENS = 300;
const MASSE_SCHRITT_KG = 500;
/** Langsamer rollt ein Zug beim Anfahren und Vorziehen. */
const HALTWARNUNG_AB_M_JE_S = 8 / 3.6;
/** Bis der Spieler es gelesen hat und die Bremsen greifen, mindestens */
const HALTWARNUNG_VORLAUF_S = 12;
/** Davon liest er so lange und zieht den Hebel; ein langer Zug braucht danach mehr als den Rest. */
const HALTWARNUNG_LESE_S = 7;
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

function beschreibeBremsurteil({ kmh, wegM, nurMitGegendampf, geradeNochKmh = 0 }: Bremsurteil): Bergabbefund {
  const v = Math.floor(kmh);
  if (nurMitGegendampf) return { zusatz: ` - halten nur mit Gegendampf, bis ${v} km/h` };
  if (wegM <= BREMSWEG_GRENZE_M) return null;
  if (!Number.isFinite(wegM)) {
    const k = Math.floor(geradeNochKmh / 5) * 5;
    if (k < 5) return { zusatz: " - Bremse hält gar nicht mehr" };
    return { zusatz: ` - Bremse hält aus ${v} km/h nicht mehr, aus ${k} km/h gerade noch` };
  }
  const km = Math.max(BREMSWEG_GRENZE_M, Math.round(wegM / 500) * 500) / 1000;
  return { zusatz: ` - Bremsweg aus ${v} km/h ca. ${String(km).replace(".", ",")} km` };
}

/** Sagt an steilen Gefällen, ob die Bremsen den Zug halten. */
export function bergabHinweis(spiel: Spiel, hinweis: Vorschauzeile): Vorschauzeile {
  const { art, promille = 0 } = hinweis;
  if (art !== "gefaelle" || promille < STEIL_AB_PROMILLE) return hinweis;
  const { zustand, eigenschaften, bergabCache } = spiel;
  const zugdaten = holeZugdaten(zustand, eigenschaften);
  const gerundet = Math.round(promille);
  const zahnstange = hinweis.zahnstange === true && eigenschaften.zahnrad === true;
  const haftFaktor = stelleWetterfrage(spiel).schieneHier ?? 1;
  const schluessel = [
    zustand.aktuellerZugtypName,
    gerundet,
    zugdaten.wagen,
    Math.round(zugdaten.wagenKg / MASSE_SCHRITT_KG),
    zahnstange,
    zugdaten.bremserStufe,
    zugdaten.luftWagen,
    Math.round((zugdaten.luftKg ?? 0) / MASSE_SCHRITT_KG),
    haftFaktor,
  ].join("|");
  let befund = bergabCache.get(schluessel);
  if (befund === undefined) {
    const lok = skaliereLokLeistung(eigenschaften, zugdaten.lokFaktor ?? 1);
    befund = beschreibeBremsurteil(pruefeBremsvermoegen(lok, zugdaten, gerundet, zahnstange, haftFaktor));
    if (bergabCache.size > BERGAB_HOECHSTENS) bergabCache.clear();
    bergabCache.set(schluessel, befund);
  }
  return befund ? { ...hinweis, schwierig: true, detail: hinweis.detail + befund.zusatz } : hinweis;
}

/** Wie stark die Strecke auf diesem Stück im Mittel fällt, in Promille; bergauf negativ. */
function mittleresGefaelle(strecke: Strecke, vonM: number, bisM: number): number {
  const { steigungenNachEnde } = holeStreckenlisten(strecke);
  let gefallenM = 0;
  for (let i = ersteKanteNach(steigungenNachEnde, "end", vonM); i < steigungenNachEnde.length; i++) {
    const { start, end, params } = steigungenNachEnde[i];
    if (start >= bisM) break;
    gefallenM -= (params.slope ?? 0) * (Math.min(end, bisM) - Math.max(start, vonM));
  }
  return (1000 * gefallenM) / Math.max(1, bisM - vonM);
}

interface Pflichthalt {
  /** an dieser Stelle der Vorschau steht er */
  stelleM: number;
  /** so weit darf der Zug noch fahren */
  bleibtM: number;
}

/** Der nächste Bahnhof, an dem der Zug halten muss: am Ziel, an einer Wende und wo jemand aussteigen will. */
function naechsterPflichthalt(spiel: Spiel): Pflichthalt | undefined {
  const { reisende, streckeAbgeschlossen } = spiel.zustand;
  const voraus = spiel.stationenVorausLage();
  const ziel = streckeAbgeschlossen ? -1 : voraus.length - 1;
  const wende = spiel.strecke.wenden.find(({ gefahren }) => !gefahren);
  const halt = voraus.find(
    ({ key, startM }, i) => i === ziel || startM === wende?.vonM || reisende.some((gruppe) => gruppe.ziel === key),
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
    (station) =>
      bleibtM(station) > 0 && (station === ziel || zustand.reisende.some((gruppe) => gruppe.ziel === station.key)),
  );
  return halt && { stelleM: strecke.laengeM - halt.endM, bleibtM: bleibtM(halt) };
}

/** Macht den nächsten Halt gelb, wenn der Zug jetzt bremsen muss, und rot, wenn der Weg nicht mehr reicht. */
function warneVorHalt(spiel: Spiel, zeilen: Vorschauzeile[]): void {
  const { zustand, eigenschaften, strecke, lauf } = spiel;
  const tempoMs = Math.abs(zustand.zugGeschwindigkeitMs);
  if (tempoMs < HALTWARNUNG_AB_M_JE_S || zustand.bisHalt) return;
  const richtung = Math.sign(zustand.zugGeschwindigkeitMs);
  const halt = richtung > 0 ? naechsterPflichthalt(spiel) : verpassterPflichthalt(spiel);
  const nr = halt ? zeilen.findIndex(({ art, stelleM }) => art === "bahnhof" && stelleM === halt.stelleM) : -1;
  if (!halt || nr < 0) return;
  const kmh = tempoMs * 3.6;
  const { bleibtM } = halt;
  // Am Hang hängt der ganze Zug: Seine Spitze kann schon eben stehen, wenn er noch schiebt.
  const mitteM = zustand.streckePositionM;
  const bisM = mitteM + richtung * bleibtM;
  const promille = richtung * mittleresGefaelle(strecke, Math.min(mitteM, bisM), Math.max(mitteM, bisM));
  const bergaufMs2 = (Math.max(0, -promille) / 1000) * ERDBESCHLEUNIGUNG;
  const rechneWegM = (vorlaufM?: number) =>
    tempoMs ** 2 / (2 * (rechneBremsVerzoegerung(zustand, eigenschaften, promille, kmh, 1, vorlaufM) + bergaufMs2));
  const verzugS = rechneBremsVerzug(zustand, eigenschaften, lauf, kmh);
  const vorlaufS = Math.max(HALTWARNUNG_VORLAUF_S, HALTWARNUNG_LESE_S + verzugS);
  if (rechneWegM() + vorlaufS * tempoMs <= bleibtM) return;
  // Wer schon bremst, wird nicht erst noch schneller.
  const zuSpaet = rechneWegM(0) > ZU_SPAET_AB * bleibtM;
  zeilen[nr] = {
    ...zeilen[nr],
    ...(zuSpaet
      ? { wichtig: true, detail: "Zu schnell, um hier zu halten" }
      : { knapp: true, detail: "Jetzt bremsen, um hier zu halten" }),
    // Wer rückwärts einfährt, läse neben „Jetzt bremsen“ sonst, wie weit es noch zum Anfang des Bahnsteigs ist.
    ...(zeilen[nr].imSegment && { distanzM: bleibtM }),
  };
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
}

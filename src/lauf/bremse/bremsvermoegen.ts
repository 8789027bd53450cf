// Was die Bremsen des Zugs leisten: wie weit er auf einem Gefälle noch läuft, aus welchem Tempo er noch hält und wie
// lange es dauert, bis sie greifen. Danach planen der Lokführer und die Streckenauskunft.
import { zahnradBremskraftN, zahnradKmh, zahnradUebersetzung } from "../../zug/lok/ausruestung.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { wirksameStufe } from "../../zug/personal/personal.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { wagenLast } from "../../zug/wagen/personenwagen.ts";
import { gueterwagenLeerKg, uebrigeWagenLeerKg, uebrigeWagenZahl, wagenZahl } from "../../zug/wagen/zugreihe.ts";
import { rechneAnfahrzugkraft } from "../antrieb/anfahrzugkraft.ts";
import { rechneTriebwerkWiderstand } from "../bewegung/widerstaende.ts";
import { ERDBESCHLEUNIGUNG, HAFTWERT, LOSBRECHWIDERSTAND, ROLLWIDERSTAND, rechneAnhaengelastKg } from "../kontext.ts";
import type { Laufzustand } from "../laufzustand.ts";
import { FAHRWEISEN, type Fahrweise } from "../lokfuehrer/fahrweisen.ts";
import { holeLokZustand, rechneLokFaktor } from "../schaden/lokzustand.ts";
import { GEGENDAMPF_SCHONT_BIS_KMH } from "../schaden/verschleiss.ts";
import { rechneBremserVerzugS, rechneLuftVerzugS } from "./bremsauskunft.ts";
import { type Bremsdaten, legeBremskraefte, rechneBremskraefte, rechneLaufgewichtKg } from "./bremskraft.ts";
import { listeBremserPlaetze } from "./bremsstellung.ts";
import { holeLuftbremsDaten, rechneBremserwagenKg } from "./bremswirkung.ts";
import { rechneReibungsgewichtKg } from "./reibung.ts";

/** So viel der Haftung darf eine Planung in Anspruch nehmen. */
const ZUGKRAFT_PLANUNG_ANTEIL = 0.9;
/** Weg, den der Zug ungebremst läuft, bis die Bremsen greifen */
const BREMS_VORLAUF_M_JE_KMH = 3;
const BREMSWEG_PLAN_M = 700;
/** So lang darf der Weg sein, damit ein Tempo noch als beherrscht gilt. */
export const BREMSWEG_GRENZE_M = 1500;
const PLAN_VERZOEGERUNG_ANTEIL = 0.7;
const BREMS_AUSNUTZUNG: Readonly<Record<Fahrweise, number>> = { 1: 0.75, 2: 0.85, 3: 0.9 };

const TEMPOSCHRITT_KMH = 0.5;
const HALBIERUNGEN = 20;
const KLEINSTES_TEMPO_KMH = 5;
const VERZUG_AB_KMH = 20;
const NASSE_HAFTUNG = 0.3;
/** So schwach gilt eine Bremse, die den Zug nicht hält. */
export const OHNE_BREMSE_MS2 = 0.02;

/** Der Zug, wie ihn Bremsplanung und Streckenprüfung sehen */
export interface Zugdaten extends Bremsdaten {
  wagenLeerKg: number;
  /** Güterwagen und übrige Wagen */
  wagen: number;
  /** ab hier nur für die Prüfung einer Strecke */
  laengeM?: number;
  /** Ladung macht den Zug in Bögen langsamer */
  kurvenFaktor?: number;
  /** Bogenwiderstand der Wagen gegenüber steifen Wagen */
  wagenKurve?: number;
  /** mit einem Schaden fährt die Lok höchstens so schnell */
  notKmh?: number;
  /** wo er wendet oder für Reisende hält, der Reihe nach: dahinter hat er keinen Schwung */
  stillM?: readonly number[];
}

export interface Bremsurteil {
  kmh: number;
  /** unendlich: die Bremsen halten den Zug nicht */
  wegM: number;
  nurMitGegendampf: boolean;
  geradeNochKmh?: number;
}

export function rechneZugMasseKg(lok: Lokmodell, zugdaten: Pick<Zugdaten, "vorratKg" | "wagenKg">): number {
  return lok.gewicht_lok_kg + lok.gewicht_anhaenger_fix_kg + zugdaten.vorratKg + zugdaten.wagenKg;
}

export function rechnePlanZugkraftN(lok: Lokmodell, vorratKg: number, haftFaktor = 1): number {
  const haftN = rechneReibungsgewichtKg(lok, vorratKg) * ERDBESCHLEUNIGUNG * HAFTWERT * haftFaktor;
  return Math.min(rechneAnfahrzugkraft(lok), haftN * ZUGKRAFT_PLANUNG_ANTEIL);
}

/** Die Lok, wie sie in ihrem Zustand noch zieht. */
export function skaliereLokLeistung(lok: Lokmodell, faktor: number): Lokmodell {
  if (faktor >= 1) return lok;
  const schwaecher = { ...lok, traktionsleistung_ps: lok.traktionsleistung_ps * faktor };
  if (lok.triebwerk) {
    schwaecher.triebwerk = { ...lok.triebwerk, kesseldruck_bar: lok.triebwerk.kesseldruck_bar * faktor };
  }
  if (lok.elektro) {
    const { stundenleistung_kw, anfahrkraft_kn = 0 } = lok.elektro;
    schwaecher.elektro = {
      ...lok.elektro,
      stundenleistung_kw: stundenleistung_kw * faktor,
      anfahrkraft_kn: anfahrkraft_kn * faktor,
    };
  }
  return schwaecher;
}

/** Größte Kraft, die Klotzbremse und Gegendruck der Lok zusammen auf die Schiene bringen */
function rechneLokGrenzeN(lok: Lokmodell, vorratKg: number, zahnstange: boolean): number {
  const { wo } = lok.bremse;
  if (zahnstange || wo === "tender") return Number.POSITIVE_INFINITY;
  const laufKg = wo === "beide" || wo === "alle" ? rechneLaufgewichtKg(lok, vorratKg) : 0;
  return (rechneReibungsgewichtKg(lok, vorratKg) + laufKg) * ERDBESCHLEUNIGUNG * HAFTWERT;
}

/** Weg vom Entschluss bis zum Stillstand mit allen Bremsen, die besetzt sind; `promille` bergab positiv. */
export function rechneBremswegM(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  promille: number,
  kmh: number,
  gegendruck = false,
  aufZahnstange = false,
  haftFaktor = 1,
  vorlaufM = BREMS_VORLAUF_M_JE_KMH * kmh,
): number {
  const masseKg = rechneZugMasseKg(lok, zugdaten);
  const { vorratKg, bremserStufe = 0, lokFaktor = 1 } = zugdaten;
  const hangN = masseKg * ERDBESCHLEUNIGUNG * Math.sin(Math.atan(promille / 1000));
  const rollN = masseKg * ERDBESCHLEUNIGUNG * ROLLWIDERSTAND + rechneTriebwerkWiderstand(lok);
  const daten: Bremsdaten = { ...zugdaten, bremserStufe, lokFaktor };

  let wegM = vorlaufM;
  let tempo = Math.sqrt(Math.max(0, (kmh / 3.6) ** 2 + (2 * (hangN - rollN) * wegM) / masseKg)) * 3.6;

  const zahnstange = aufZahnstange && lok.zahnrad === true;
  const gegenN = gegendruck
    ? rechnePlanZugkraftN(lok, vorratKg, haftFaktor) * lokFaktor * (zahnstange ? zahnradUebersetzung(lok) : 1)
    : 0;
  const grenzeN = rechneLokGrenzeN(lok, vorratKg, zahnstange);
  const zahnradN = zahnstange && lok.zahnradbremse ? zahnradBremskraftN(lok, vorratKg) * lokFaktor : undefined;
  const kraefte = { lok: 0, wagen: 0 };
  while (tempo > 0) {
    const schritt = Math.min(TEMPOSCHRITT_KMH, tempo);
    legeBremskraefte(kraefte, lok, daten, tempo, 1, 1, haftFaktor, 1);
    const bremsN = Math.min((zahnradN ?? kraefte.lok) + gegenN, grenzeN) + kraefte.wagen + rollN - hangN;
    if (bremsN <= 0) return Number.POSITIVE_INFINITY;
    wegM += (masseKg * (tempo / 3.6) * (schritt / 3.6)) / bremsN;
    tempo -= schritt;
  }
  return wegM;
}

/** Höchstes Tempo, aus dem der Zug auf `grenzeM` noch hält */
export function rechneBremsbarKmh(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  promille: number,
  gegendruck = false,
  aufZahnstange = false,
  grenzeM = BREMSWEG_PLAN_M,
  haftFaktor = 1,
): number {
  const reicht = (kmh: number) =>
    rechneBremswegM(lok, zugdaten, promille, kmh, gegendruck, aufZahnstange, haftFaktor) <= grenzeM;
  if (reicht(lok.max_speed_kmh)) return lok.max_speed_kmh;
  let unten = 0;
  let oben = lok.max_speed_kmh;
  for (let i = 0; i < HALBIERUNGEN; i++) {
    const mitte = (unten + oben) / 2;
    if (reicht(mitte)) unten = mitte;
    else oben = mitte;
  }
  return unten;
}

/**
 * Was die Bremsen auf einem Gefälle vermögen. `talKmh`: so schnell darf der Zug dort nach dem Plan der Talfahrt sein;
 * ohne ihn gilt, was sie auf einem endlosen Gefälle noch hielten.
 */
export function pruefeBremsvermoegen(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  promille: number,
  aufZahnstange = false,
  haftFaktor = 1,
  talKmh?: number,
): Bremsurteil {
  const bremsbarKmh = (mitDampf: boolean, grenzeM?: number) =>
    rechneBremsbarKmh(lok, zugdaten, promille, mitDampf, aufZahnstange, grenzeM, haftFaktor);
  // Auch auf einer Lok mit Gegendruckbremse: Wer die Hebel hat, nimmt sie nur, wenn er davon liest.
  if (!lok.elektro && bremsbarKmh(false) < GEGENDAMPF_SCHONT_BIS_KMH) {
    const schrittKmh = Math.min(GEGENDAMPF_SCHONT_BIS_KMH, aufZahnstange ? zahnradKmh(lok) : Number.POSITIVE_INFINITY);
    const kmh = talKmh ?? Math.min(bremsbarKmh(true), schrittKmh);
    if (kmh >= 1) return { kmh, wegM: Number.POSITIVE_INFINITY, nurMitGegendampf: true };
  }
  const kmh = lok.max_speed_kmh;
  const wegM =
    talKmh === undefined
      ? rechneBremswegM(lok, zugdaten, promille, kmh, false, aufZahnstange, haftFaktor)
      : Number.POSITIVE_INFINITY;
  const urteil: Bremsurteil = { kmh, wegM, nurMitGegendampf: false };
  if (!Number.isFinite(wegM)) urteil.geradeNochKmh = talKmh ?? bremsbarKmh(false, BREMSWEG_GRENZE_M);
  return urteil;
}

/** Der Zug, wie er jetzt gekuppelt ist */
export function holeZugdaten(zustand: Spielzustand, eigenschaften: Lokmodell): Zugdaten {
  return {
    vorratKg: zustand.zugWasserKg + zustand.zugKohleKg,
    wagenKg: rechneAnhaengelastKg(zustand),
    wagenLeerKg: gueterwagenLeerKg(zustand.gueterwagen) + uebrigeWagenLeerKg(zustand),
    wagen: wagenZahl(zustand.gueterwagen) + uebrigeWagenZahl(zustand),
    bremser: listeBremserPlaetze(zustand).length,
    bremserKg: rechneBremserwagenKg(zustand),
    bremserStufe: wirksameStufe(zustand.personal, "bremser"),
    lokFaktor: rechneLokFaktor(holeLokZustand(zustand)),
    ...holeLuftbremsDaten(zustand, eigenschaften),
  };
}

/** So steil darf das Gleis sein, auf dem der Zug mit angezogenen Bremsen auch bei Nässe stehen bleibt. */
export function rechneHaltbarePromille(zustand: Spielzustand, eigenschaften: Lokmodell): number {
  const zugdaten = holeZugdaten(zustand, eigenschaften);
  const { lok, wagen } = rechneBremskraefte(eigenschaften, zugdaten, 0, 1, 1, NASSE_HAFTUNG);
  const gewichtN = rechneZugMasseKg(eigenschaften, zugdaten) * ERDBESCHLEUNIGUNG;
  const bremsend = (lok + wagen + rechneTriebwerkWiderstand(eigenschaften)) / gewichtN;
  const { rollen } = wagenLast(zustand.personenwagen, 0);
  // Wer sich gesetzt hat, hält auch ungebremst ein wenig.
  return 1000 * Math.max(LOSBRECHWIDERSTAND * rollen, ROLLWIDERSTAND * rollen + bremsend);
}

/**
 * Mittlere Verzögerung des Zugs, wie er gekuppelt ist: Wagen ohne Bremser bremsen nicht, und der Lokführer soll nicht
 * auf sie bauen. Der Weg, bis die Bremsen greifen, zählt nicht mit, wohl aber, wie viel schneller der Zug dort wird.
 */
export function rechneBremsVerzoegerung(
  zustand: Spielzustand,
  eigenschaften: Lokmodell,
  promille: number,
  kmh: number,
  haftFaktor = 1,
  vorlaufM = BREMS_VORLAUF_M_JE_KMH * Math.max(KLEINSTES_TEMPO_KMH, kmh),
): number {
  const zugdaten = holeZugdaten(zustand, eigenschaften);
  const lok = skaliereLokLeistung(eigenschaften, zugdaten.lokFaktor ?? 1);
  return rechneZugVerzoegerung(lok, zugdaten, promille, kmh, haftFaktor, vorlaufM);
}

/** Dasselbe für einen Zug, der nur geplant ist; `lok` ist die Lok, wie sie heute noch zieht. */
export function rechneZugVerzoegerung(
  lok: Lokmodell,
  zugdaten: Zugdaten,
  promille: number,
  kmh: number,
  haftFaktor = 1,
  vorlaufM = BREMS_VORLAUF_M_JE_KMH * Math.max(KLEINSTES_TEMPO_KMH, kmh),
): number {
  const ab = Math.max(KLEINSTES_TEMPO_KMH, kmh);
  const wegM = rechneBremswegM(lok, zugdaten, Math.max(0, promille), ab, false, false, haftFaktor, vorlaufM);
  if (!Number.isFinite(wegM)) return OHNE_BREMSE_MS2;
  return (ab / 3.6) ** 2 / (2 * Math.max(1, wegM - vorlaufM));
}

/** Wie lange es im Mittel dauert, bis die Bremsen der Wagen greifen, nach ihrem Anteil an der Bremskraft. */
export function rechneBremsVerzug(
  zustand: Spielzustand,
  eigenschaften: Lokmodell,
  lauf: Pick<Laufzustand, "bremserWeg">,
  kmh: number,
): number {
  const bremserS = rechneBremserVerzugS(zustand, lauf);
  const luftS = rechneLuftVerzugS(zustand, eigenschaften);
  if (bremserS <= 0 && luftS <= 0) return 0;
  const zugdaten = holeZugdaten(zustand, eigenschaften);
  const lok = skaliereLokLeistung(eigenschaften, zugdaten.lokFaktor ?? 1);
  const ab = Math.max(VERZUG_AB_KMH, kmh);
  const voll = rechneBremskraefte(lok, zugdaten, ab, 1, 1, 1);
  const ohneBremser = rechneBremskraefte(lok, zugdaten, ab, 1, 0, 1, 1);
  const ohneLuft = rechneBremskraefte(lok, zugdaten, ab, 1, 1, 1, 0);
  const summeN = voll.lok + voll.wagen;
  if (summeN <= 0) return 0;
  const bremserN = Math.max(0, voll.wagen - ohneBremser.wagen);
  const luftN = Math.max(0, voll.wagen - ohneLuft.wagen);
  return (bremserS * bremserN + luftS * luftN) / summeN;
}

export function rechnePlanVerzoegerung(fahrweise: Fahrweise, verzoegerung: number): number {
  const gewollt = FAHRWEISEN[fahrweise].verzoegerung * PLAN_VERZOEGERUNG_ANTEIL;
  return verzoegerung > 0 ? Math.min(gewollt, verzoegerung * BREMS_AUSNUTZUNG[fahrweise]) : gewollt;
}

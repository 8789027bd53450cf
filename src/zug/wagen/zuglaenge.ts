// Kleine Regeln, die viele Bereiche teilen: wie lang der Zug ist, ob er an einen Bahnsteig passt und was Schleppen kostet.

import { BAUWAGENARTEN } from "../bau/bauwagen";
import { lokEigenschaften } from "../lok/ausruestung";
import type { Spielzustand } from "../spielzustand";
import type { Strecke, Streckensegment } from "../strecke/strecke";
import { BREMSERHAUS } from "./gueterwagen";
import { PERSONENWAGEN_LUEP_M, PLATZ_M, personenwagenArt, wagenTaktM } from "./wagenmasse";
import { DEPOTWAGEN, LOK_SCHLUESSEL, teileZugReihe, type Zugbestand } from "./zugreihe";

export * from "../netz/versorgungsorte";

export const FUELL_TOLERANZ_M = 5;
/** So weit hinter dem Anfang einer Strecke wird ihr Startbahnhof gesucht. */
export const STARTABSTAND_M = 10;
/** Bleibt hinter dem Zugende frei, wenn eine Strecke nach hinten verlängert wird. */
export const ANFANG_ABSTAND_M = 10;
export const SCHLEPP_GRUND_EURO = 1060;
export const SCHLEPP_JE_WAGEN_EURO = 165;
export const SCHLEPP_JE_KM_EURO = 6.6;
export const RANGIER_GRUND_EURO = 13;
/** Bis hierher holt die Rangierlok den Zug an den Bahnsteig. */
export const RANGIER_BIS_M = 1000;
/** Weiter entfernte Lokschuppen kommen fürs Zurückschleppen nicht in Frage. */
export const SCHLEPP_HOECHSTENS_M = 100000;

const SCHUTTWAGEN_HOECHSTENS = 100;
/** Rundungsreste von Metern dürfen keinen Bahnsteig zu kurz machen. */
const RUNDUNG_M = 1e-6;
/** So weit vor dem Bahnsteigende hält ein Zug, der länger ist als der Bahnsteig. */
const ENDE_ABSTAND_M = 0.5;

export type Zugmass = Zugbestand & Pick<Spielzustand, "aktuellerZugtypName" | "ausruestung">;

export interface Bereich {
  vonM: number;
  bisM: number;
}

export type Lokstand = "zu_lang" | "zu_weit_vorn" | "zu_weit_hinten" | "gueltig";

export interface Bahnsteigort {
  name: string;
  /** wo dort die Zugmitte steht */
  positionM: number;
  km: number;
}

type Segmentstrecke = Pick<Strecke, "segmente">;

/** Jetzt, in Sekunden seit 1970 mit Bruchteil. */
export function holeUnixzeit(): number {
  return Date.now() / 1000;
}

export function hasheKurz(text: string): number {
  let h = 7;
  for (let i = 0; i < text.length; i++) h = (h * 31 + text.charCodeAt(i)) % 50021;
  return h;
}

/** Lok mit Tender */
export function rechneLoklaenge(zustand: Zugmass): number {
  return lokEigenschaften(zustand).laenge_mit_tender_m;
}

/** Läuft in jedem Fahrschritt: darum aus den Listen gezählt, ohne die Wagenreihe aufzubauen. */
export function rechneZuglaenge(zustand: Zugmass): number {
  let laengeM = rechneLoklaenge(zustand);
  if (zustand.personenwagen) {
    for (const art of zustand.personenwagen) laengeM += PERSONENWAGEN_LUEP_M[personenwagenArt(art)];
  }
  if (zustand.gueterwagen) {
    for (const wagen of zustand.gueterwagen) laengeM += PLATZ_M + (wagen.bremserhaus ? BREMSERHAUS.mehrLaengeM : 0);
  }
  if (zustand.depotwagen) laengeM += wagenTaktM(DEPOTWAGEN);
  if (zustand.bauwagen) for (const wagen of zustand.bauwagen) laengeM += wagenTaktM(BAUWAGENARTEN[wagen.art].name);
  return laengeM;
}

/** Länge der Wagen, die vor der Lok laufen. */
export function rechneVorlaenge(zustand: Zugbestand): number {
  const reihe = zustand.zugReihe;
  if (!reihe?.length || reihe[0] === LOK_SCHLUESSEL) return 0;
  let laengeM = 0;
  for (const { gut, anzahl } of teileZugReihe(zustand).vorn) laengeM += anzahl * wagenTaktM(gut);
  return laengeM;
}

/** Ganze Wagenplätze zwischen zwei Längen */
export function zaehlePlaetze(vonM: number, bisM: number): number {
  return Math.max(0, Math.floor((bisM - vonM) / PLATZ_M + 1e-9));
}

function bahnhofAn(segmente: readonly Streckensegment[], m: number): Streckensegment | null {
  for (const segment of segmente) {
    if (segment.type === "station" && m >= segment.start && m <= segment.end) return segment;
  }
  return null;
}

/** Der Bahnhof unter der Lokspitze, sonst der unter dem Lokende. */
export function findeBahnhofUnterZug(
  segmente: readonly Streckensegment[],
  spitzeM: number,
  lokLaengeM: number,
  vorLaengeM: number,
): Streckensegment | null {
  const lokSpitzeM = spitzeM - vorLaengeM;
  return bahnhofAn(segmente, lokSpitzeM) ?? bahnhofAn(segmente, lokSpitzeM - lokLaengeM);
}

/** Wo die Zugspitze stehen darf, damit ein Stück des Zugs ganz am Bahnsteig steht. */
export function bahnsteigBereich(vonM: number, bisM: number, laengeM: number, vorlaufM: number): Bereich | null {
  if (laengeM > bisM - vonM) return null;
  return { vonM: vonM + vorlaufM, bisM: bisM + vorlaufM - laengeM };
}

/** Wo die Zugspitze stehen darf, damit Lok und Tender am Bahnsteig stehen. */
export function lokBereich(zustand: Zugmass, bahnsteig: Bereich): Bereich | null {
  const lokM = rechneLoklaenge(zustand);
  return bahnsteigBereich(bahnsteig.vonM, bahnsteig.bisM, lokM, rechneVorlaenge(zustand) + lokM);
}

export function pruefeLokStand(zustand: Zugmass, bahnsteig: Bereich, spitzeM: number): Lokstand {
  const bereich = lokBereich(zustand, bahnsteig);
  if (!bereich) return "zu_lang";
  if (spitzeM > bereich.bisM) return "zu_weit_vorn";
  return spitzeM < bereich.vonM ? "zu_weit_hinten" : "gueltig";
}

/** Ein Zug, der kaum kürzer ist als der Bahnsteig, steht richtig, sobald er ihn bedeckt. */
export function fuelltBahnsteig(vonM: number, bisM: number, spitzeM: number, zugLaengeM: number): boolean {
  return (
    bisM - vonM < zugLaengeM + FUELL_TOLERANZ_M &&
    spitzeM >= bisM - FUELL_TOLERANZ_M - RUNDUNG_M &&
    spitzeM - zugLaengeM <= vonM + FUELL_TOLERANZ_M + RUNDUNG_M
  );
}

/** Von mehreren gefüllten Bahnsteigen der vorderste. */
export function findeGefuelltenBahnsteig(
  segmente: readonly Streckensegment[],
  spitzeM: number,
  zugLaengeM: number,
): Streckensegment | null {
  let bester: Streckensegment | null = null;
  for (const segment of segmente) {
    if (segment.type !== "station" || (bester && segment.end <= bester.end)) continue;
    if (fuelltBahnsteig(segment.start, segment.end, spitzeM, zugLaengeM)) bester = segment;
  }
  return bester;
}

/** Prüft für jede Stelle, ob zwischen ihr und `positionM` keine Sperre liegt. */
export function pruefeErreichbar(strecke: Segmentstrecke, positionM: number): (m: number) => boolean {
  const sperren = strecke.segmente
    .filter(({ type, params }) => type === "obstacle" && params.gesperrt)
    .map(({ start, end }) => (start + end) / 2);
  return (m) => sperren.every((sperre) => sperre > m === sperre > positionM);
}

/**
 * Der nächste Bahnsteig, an den der Zug gestellt werden kann. Mit der Loklänge als `passLaengeM` genügt es,
 * wenn die Lok Platz hat.
 */
export function findeBahnsteig(
  strecke: Segmentstrecke,
  zugLaengeM: number,
  positionM: number,
  nimmt: (name: string) => boolean = () => true,
  passLaengeM = zugLaengeM,
): Bahnsteigort | null {
  const erreichbar = pruefeErreichbar(strecke, positionM);
  let bester: Bahnsteigort | null = null;
  for (const { type, start, end, params } of strecke.segmente) {
    const { name } = params;
    if (type !== "station" || !name || Math.min(passLaengeM, zugLaengeM) > end - start) continue;
    const mitteM = zugLaengeM <= end - start ? (start + end) / 2 : end - ENDE_ABSTAND_M - zugLaengeM / 2;
    const km = Math.abs(mitteM - positionM) / 1000;
    if ((bester && km >= bester.km) || !erreichbar(mitteM) || !nimmt(name)) continue;
    bester = { name, positionM: mitteM, km };
  }
  return bester;
}

export function rechneSchlepppreis(wagen: number, km: number, wagenKommenMit = false): number {
  return Math.round(
    SCHLEPP_GRUND_EURO + (wagenKommenMit ? wagen * SCHLEPP_JE_WAGEN_EURO : 0) + km * SCHLEPP_JE_KM_EURO,
  );
}

/** Preis der Rangierlok; null, wenn der Bahnsteig für sie zu weit weg ist. */
export function rechneKurzschlepppreis(abstandM: number): number | null {
  if (abstandM >= RANGIER_BIS_M) return null;
  const anstieg = SCHLEPP_GRUND_EURO - RANGIER_GRUND_EURO;
  return Math.round(RANGIER_GRUND_EURO + (anstieg * Math.max(0, abstandM)) / RANGIER_BIS_M);
}

/** Wagenladungen Schutt, die ein Bahnsteig neben der Lok fasst. */
export function schuttWagenAmBahnsteig(lokLaengeM: number, bahnsteigM: number, doppelt = false): number {
  return Math.min(SCHUTTWAGEN_HOECHSTENS, zaehlePlaetze(lokLaengeM, bahnsteigM) * (doppelt ? 4 : 2));
}

/** Wo eine Strecke beginnen muss, damit auch das Zugende noch auf ihr steht. */
export function rechneStreckenAnfang(anfangM: number, zugEndeM: number): number {
  return Math.min(anfangM, 0, zugEndeM - ANFANG_ABSTAND_M);
}

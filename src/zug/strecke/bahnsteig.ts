// Wo ein Zug am Bahnsteig stehen darf und an welchen er passt.

import { rechneLoklaenge, rechneVorlaenge, type Zugmass, zaehlePlaetze } from "../wagen/zuglaenge.ts";
import type { Strecke, Streckensegment } from "./strecke.ts";

export const FUELL_TOLERANZ_M = 5;
/** So weit hinter dem Anfang einer Strecke wird ihr Startbahnhof gesucht. */
export const STARTABSTAND_M = 10;
/** Bleibt hinter dem Zugende frei, wenn eine Strecke nach hinten verlängert wird. */
const ANFANG_ABSTAND_M = 10;
const SCHUTTWAGEN_HOECHSTENS = 100;
/** Rundungsreste von Metern dürfen keinen Bahnsteig zu kurz machen. */
const RUNDUNG_M = 1e-6;
/** So weit vor dem Bahnsteigende hält ein Zug, der länger ist als der Bahnsteig. */
const ENDE_ABSTAND_M = 0.5;

interface Bereich {
  vonM: number;
  bisM: number;
}

type Lokstand = "zu_lang" | "zu_weit_vorn" | "zu_weit_hinten" | "gueltig";

interface Bahnsteigort {
  name: string;
  /** wo dort die Zugmitte steht */
  positionM: number;
  km: number;
}

type Segmentstrecke = Pick<Strecke, "segmente">;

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
function bahnsteigBereich(vonM: number, bisM: number, laengeM: number, vorlaufM: number): Bereich | null {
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

/** Was am Bahnsteig zum richtigen Stand fehlt: `vorM` muss der Zug noch vorziehen, `zurueckM` zurücksetzen. */
export interface Zugstand {
  vorM?: number;
  zurueckM?: number;
}

/** Wo die Zugspitze stehen soll: der ganze Zug am Bahnsteig oder, ist er länger, der ganze Bahnsteig am Zug. */
export function haltebereich({ vonM, bisM }: Bereich, zugLaengeM: number): Bereich {
  const ganzDrinM = vonM + zugLaengeM;
  return { vonM: Math.min(ganzDrinM, bisM), bisM: Math.max(ganzDrinM, bisM) };
}

export function pruefeZugstand(bahnsteig: Bereich, spitzeM: number, zugLaengeM: number): Zugstand {
  const { vonM, bisM } = haltebereich(bahnsteig, zugLaengeM);
  if (vonM - spitzeM > FUELL_TOLERANZ_M) return { vorM: vonM - spitzeM };
  return spitzeM - bisM > FUELL_TOLERANZ_M ? { zurueckM: spitzeM - bisM } : {};
}

/** Wo die Zugspitze stehen darf, damit sich hier abladen lässt. */
export function abladebereich(zustand: Zugmass, bahnsteig: Bereich, zugLaengeM: number): Bereich {
  const { vonM, bisM } = haltebereich(bahnsteig, zugLaengeM);
  const lokVonM = lokBereich(zustand, bahnsteig)?.vonM ?? vonM;
  return {
    vonM: Math.max(vonM - FUELL_TOLERANZ_M, Math.min(lokVonM, vonM)),
    // Nur ein zu langer Zug darf mit der Lok hinausragen.
    bisM: bisM > bahnsteig.bisM ? bisM + FUELL_TOLERANZ_M : bisM,
  };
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

/** Wagenladungen Schutt, die ein Bahnsteig neben der Lok fasst. */
export function schuttWagenAmBahnsteig(lokLaengeM: number, bahnsteigM: number, doppelt = false): number {
  return Math.min(SCHUTTWAGEN_HOECHSTENS, zaehlePlaetze(lokLaengeM, bahnsteigM) * (doppelt ? 4 : 2));
}

/** Wo eine Strecke beginnen muss, damit auch das Zugende noch auf ihr steht. */
export function rechneStreckenAnfang(anfangM: number, zugEndeM: number): number {
  return Math.min(anfangM, 0, zugEndeM - ANFANG_ABSTAND_M);
}

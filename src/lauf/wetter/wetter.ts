// Das Wetter eines Orts und Augenblicks: gerechnet, nicht geholt, darum überall und nach jedem Laden dasselbe.

import type { Lage } from "../../zug/daten/netzdaten.ts";
import type { Zeitpunkt } from "../../zug/grund/kalender.ts";
import { type Pause, rechneInScheiben } from "../../zug/grund/scheiben.ts";
import {
  baueRauschVerteilung,
  baueVerteilungInStuecken,
  erzeugeWetterOrt,
  verteilungsschluessel,
} from "./wetterrauschen.ts";
import { rechneWetterDetail, WELLENSAETZE } from "./wetterrechnung.ts";

export type Niederschlagsart = "kein" | "regen" | "schnee" | "schneeregen" | "graupel";

export interface Wetter {
  temperaturC: number;
  /** 0 bis 1 */
  bewoelkung: number;
  windKmh: number;
  /** woher der Wind kommt */
  windRichtungGrad: number;
  boeenKmh: number;
  niederschlagMmH: number;
  niederschlagsart: Niederschlagsart;
  /** 0 bis 1 */
  gewitter: number;
  /** 0 bis 1 */
  nebel: number;
  /** 0 bis 1 */
  feuchte: number;
  quelle: "gerechnet";
  /** Wortlaut des Wetters */
  lage: string;
  /** nur bei Inversion: unter oder über der Nebeldecke */
  hochnebel?: "unter" | "ueber";
}

export interface Wetterdetail {
  wetter: Wetter;
  /** Nebel der klaren, windstillen Nacht */
  strahlungsnebel: number;
}

export const WETTER_BEZUGSHOEHE_M = 316;

/** Die erste Wetterfrage braucht die Verteilungen aller Kanäle. Wer sie vorher so bauen lässt, hält die Seite nicht an. */
export async function bereiteWetterVor(pause?: Pause): Promise<void> {
  for (const satz of WELLENSAETZE) await rechneInScheiben(baueVerteilungInStuecken(satz), pause);
}

/** Die Verteilungen aller Kanäle, wie sie in den Daten stehen. */
export function rechneVerteilungen(): Record<string, number[]> {
  return Object.fromEntries(
    WELLENSAETZE.map((satz) => [verteilungsschluessel(satz), [...baueRauschVerteilung(satz.wellen, satz.gewichte)]]),
  );
}

/** Wetter ohne Wortlaut. */
export function rechneWetterwerte(
  datum: Zeitpunkt,
  ortOderSaat: Lage | number = 1,
  hoeheM: number = WETTER_BEZUGSHOEHE_M,
  talTiefeM = 0,
): Wetter {
  return rechneWetterDetail(datum, erzeugeWetterOrt(ortOderSaat), hoeheM, talTiefeM, true).wetter;
}

export function rechneWetter(
  datum: Zeitpunkt,
  ortOderSaat: Lage | number = 1,
  hoeheM: number = WETTER_BEZUGSHOEHE_M,
  talTiefeM = 0,
): Wetter {
  const wetter = rechneWetterwerte(datum, ortOderSaat, hoeheM, talTiefeM);
  wetter.lage = beschreibeWetter(wetter);
  return wetter;
}

const SCHNEEARTEN: ReadonlySet<Niederschlagsart> = new Set(["schnee", "schneeregen", "graupel"]);

export const istSchneeArt = (art: Niederschlagsart): boolean => SCHNEEARTEN.has(art);

const NIEDERSCHLAG: Readonly<Record<Niederschlagsart, string>> = {
  kein: "Regen",
  regen: "Regen",
  schnee: "Schneefall",
  schneeregen: "Schneeregen",
  graupel: "Graupelschauer",
};

const istNeblig = ({ nebel, hochnebel }: Wetter): boolean => nebel > 0.3 || (nebel > 0.15 && !hochnebel);
const istGewitter = ({ gewitter }: Wetter): boolean => gewitter > 0.05;
const istNass = ({ niederschlagMmH }: Wetter): boolean => niederschlagMmH > 0.02;

/** Wovon der Wortlaut spricht; was zu schwach für ein Wort ist, zeigt auch das Bild nicht. */
export function nenneSchlechtwetter(wetter: Wetter): Pick<Wetter, "gewitter" | "nebel" | "niederschlagMmH"> {
  return {
    gewitter: istGewitter(wetter) ? wetter.gewitter : 0,
    nebel: istNeblig(wetter) ? wetter.nebel : 0,
    niederschlagMmH: istNass(wetter) ? wetter.niederschlagMmH : 0,
  };
}

function beschreibeHimmel(wetter: Wetter): string {
  const { nebel, hochnebel, bewoelkung } = wetter;
  if (nebel > 0.55) return "dichter Nebel";
  if (istNeblig(wetter)) return "Nebel";
  if (hochnebel === "unter") return "Hochnebel";
  if (hochnebel === "ueber" && bewoelkung < 0.4) return "sonnig über dem Nebelmeer";
  if (bewoelkung < 0.15) return "klar";
  if (bewoelkung < 0.4) return "heiter";
  return bewoelkung < 0.75 ? "wolkig" : "bedeckt";
}

function beschreibeNiederschlag(wetter: Wetter): string {
  const { gewitter, niederschlagMmH, niederschlagsart } = wetter;
  if (istGewitter(wetter)) return gewitter > 0.5 ? "schweres Gewitter" : "Gewitter";
  if (!istNass(wetter)) return "";
  const art = NIEDERSCHLAG[niederschlagsart];
  if (niederschlagMmH < 0.5) return `leichter ${art}`;
  return niederschlagMmH < 2.5 ? art : `starker ${art}`;
}

function beschreibeWind({ windKmh }: Wetter): string {
  if (windKmh > 62) return "Sturm";
  if (windKmh > 38) return "starker Wind";
  return windKmh > 19 ? "frischer Wind" : "";
}

export function beschreibeWetter(wetter: Wetter): string {
  return [beschreibeHimmel(wetter), beschreibeNiederschlag(wetter), beschreibeWind(wetter)].filter(Boolean).join(", ");
}

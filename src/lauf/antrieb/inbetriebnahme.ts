// Regler und Bremshebel, wie rasch die Mannschaft ihnen folgt, und der Ablauf beim An- und Abstellen.

import { holeUnixzeit } from "../../zug/grund/kalender";
import { begrenze } from "../../zug/grund/zahlen";
import { buegelOben, reglerStellung } from "../../zug/lok/elektro";
import { nenndruckBar } from "../../zug/lok/kessel";
import type { Lokmodell } from "../../zug/lok/lokModelle";
import type { Spielzustand } from "../../zug/spielzustand";
import type { Kontext } from "../kontext";
import type { Laufzustand } from "../laufzustand";
import { istLokLahmgelegt } from "../schaden/lokschaden";
import { beendeSequenz, holeElektroAusloesung, listeStopSchritte, starteSequenz } from "./bedienung";

type Reglerlok = Pick<Lokmodell, "triebwerk" | "elektro">;

const STEUERUNG_S = 1.5;
/** Ab hier kostet das Umlegen der Steuerung die ganze Zeit. */
const STEUERUNG_AB_KMH = 10;

export function stelleRegler(kontext: Kontext, prozent: number): void {
  const { zustand, eigenschaften } = kontext;
  if (zustand.zugEntgleist || istLokLahmgelegt(zustand)) return;
  const anteil = begrenze(prozent / 100);
  zustand.zugGashebel = eigenschaften.elektro ? reglerStellung(eigenschaften.elektro, anteil) : anteil;
}

export function stelleBremse(kontext: Pick<Kontext, "zustand">, prozent: number): void {
  kontext.zustand.zugBremse = begrenze(prozent / 100);
}

export function stelleLokAb(kontext: Kontext): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (lauf.sequenzLaeuft || !zustand.zugMotorAn) return;
  zustand.zugGashebel = 0;
  starteSequenz(kontext, "stop", listeStopSchritte(zustand, eigenschaften));
}

/** Die Handgriffe laufen nach der Uhr, auch wenn das Bild stockt. */
export function schreiteSequenzFort(kontext: Kontext): void {
  const { zustand, lauf, eigenschaften } = kontext;
  if (!lauf.sequenzLaeuft) return;
  const vergangenS = holeUnixzeit() - lauf.sequenzStartUnix;
  let endeS = 0;
  for (let i = 0; i < lauf.sequenzSchritte.length; i++) {
    const dauerS = lauf.sequenzSchritte[i].dauer_s ?? 0;
    endeS += dauerS;
    if (endeS <= vergangenS) continue;
    lauf.sequenzSchrittIndex = i;
    lauf.sequenzFortschritt = dauerS > 0 ? begrenze((vergangenS - endeS + dauerS) / dauerS) : 1;
    return;
  }
  zustand.zugMotorAn = lauf.sequenzTyp === "start";
  if (zustand.zugMotorAn) lauf.kesseldruckBar = Math.max(lauf.kesseldruckBar, nenndruckBar(eigenschaften));
  beendeSequenz(lauf);
}

export function holeSchrittText(lauf: Laufzustand): string {
  return lauf.sequenzLaeuft ? (lauf.sequenzSchritte[lauf.sequenzSchrittIndex]?.beschreibung ?? "") : "";
}

/** So schwer drückt der Dampf den Regler zu. */
function rechneReglerKraftN(eigenschaften: Reglerlok): number {
  const triebwerk = eigenschaften.triebwerk;
  if (!triebwerk) return 0;
  const kolbenM2 = 2 * (Math.PI / 4) * (triebwerk.zylinder_mm / 1000) ** 2;
  return 0.15 * triebwerk.kesseldruck_bar * 1e5 * 0.1 * kolbenM2;
}

export function rechneReglerZeiten(eigenschaften: Reglerlok): { handS: number; steuerungS: number; zuS: number } {
  const kn = rechneReglerKraftN(eigenschaften) / 1000;
  return {
    handS: 1 + 0.5 * kn,
    steuerungS: eigenschaften.triebwerk?.steuerung === "fest" ? 0 : STEUERUNG_S,
    zuS: 0.4 + 0.15 * kn,
  };
}

const zeiten = new WeakMap<Reglerlok, ReturnType<typeof rechneReglerZeiten>>();

function gemerkteZeiten(eigenschaften: Reglerlok): ReturnType<typeof rechneReglerZeiten> {
  let satz = zeiten.get(eigenschaften);
  if (!satz) zeiten.set(eigenschaften, (satz = rechneReglerZeiten(eigenschaften)));
  return satz;
}

function rechneOeffnenS(eigenschaften: Reglerlok, kmh: number): number {
  const { handS, steuerungS } = gemerkteZeiten(eigenschaften);
  return handS + steuerungS * Math.min(1, Math.max(0, kmh) / STEUERUNG_AB_KMH);
}

export function fuehreReglerNach(ist: number, soll: number, eigenschaften: Reglerlok, kmh: number, dt: number): number {
  const ziel = begrenze(soll);
  if (ist < 0 || eigenschaften.elektro) return ziel;
  if (ziel > ist) return Math.min(ziel, ist + dt / rechneOeffnenS(eigenschaften, kmh));
  return Math.max(ziel, ist - dt / gemerkteZeiten(eigenschaften).zuS);
}

export function istHauptschalterEin(zustand: Pick<Spielzustand, "zugMotorAn">, lauf: Laufzustand): boolean {
  if (!lauf.sequenzLaeuft) return zustand.zugMotorAn;
  const schritte = lauf.sequenzSchritte;
  for (let i = 0; i < schritte.length; i++) {
    if (!schritte[i].beschreibung.startsWith("Hauptschalter")) continue;
    return lauf.sequenzTyp === "stop" ? lauf.sequenzSchrittIndex <= i : lauf.sequenzSchrittIndex > i;
  }
  return zustand.zugMotorAn;
}

export function istBuegelAmDraht(kontext: Pick<Kontext, "zustand" | "lauf">): boolean {
  return kontext.lauf.fahrdrahtUeberLok === true && buegelOben(kontext.zustand.elektroBuegel);
}

export function sollBuegelOben(kontext: Pick<Kontext, "zustand" | "lauf">): boolean {
  const { zustand, lauf } = kontext;
  if (!lauf.sequenzLaeuft) return zustand.zugMotorAn || holeElektroAusloesung(zustand) !== undefined;
  const schritt = lauf.sequenzSchritte[lauf.sequenzSchrittIndex]?.beschreibung;
  if (lauf.sequenzTyp === "stop") return schritt !== "Bügel senken";
  return schritt !== undefined && schritt !== "Schmierstellen ölen";
}

// Wie schwer eine Lok auf die Schiene drückt und welche Linien sie tragen.

import { zahlenformat } from "../../zug/grund/zahlenformat.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { achslastTempoKmh, type Klassenstufe, stufeFuerAchslast } from "../../zug/netz/linienklassen.ts";
import { rechneReibungsgewichtKg } from "../bremse/reibung.ts";

type Lokgewicht = Pick<
  Lokmodell,
  "achsfolge" | "gewicht_auf_antriebsachsen_kg" | "wasser_max_kg" | "kohle_max_kg" | "tender_weight_transfer_fraction"
>;

const tonnen = zahlenformat("de-CH", { maximumFractionDigits: 1 });

/** Jeder Großbuchstabe steht für so viele gekuppelte Achsen, wie sein Platz im Alphabet sagt. */
export function zaehleTreibachsen(lok: Pick<Lokmodell, "achsfolge">): number {
  let achsen = 0;
  for (const zeichen of (lok.achsfolge ?? "").split(",")[0]) achsen += "ABCDEF".indexOf(zeichen) + 1;
  return Math.max(1, achsen);
}

export function rechneAchslastKg(lok: Lokgewicht): number {
  return rechneReibungsgewichtKg(lok, lok.wasser_max_kg + lok.kohle_max_kg) / zaehleTreibachsen(lok);
}

const stufen = new WeakMap<object, Klassenstufe>();

/** Gemerkt je Datensatz: die Gleislage fragt in jedem Fahrschritt. */
export function rechneAchslastStufe(lok: Lokgewicht): Klassenstufe {
  let stufe = stufen.get(lok);
  if (stufe === undefined) stufen.set(lok, (stufe = stufeFuerAchslast(rechneAchslastKg(lok) / 1000)));
  return stufe;
}

/** Um so viele Stufen ist die Lok zu schwer für eine Linie; 0: die Linie trägt sie. */
export function rechneAchslastUeberschuss(lok: Lokgewicht, stufe: number): number {
  return Math.max(0, rechneAchslastStufe(lok) - stufe);
}

export function rechneAchslastTempoKmh(lok: Lokgewicht, stufe: number): number {
  return achslastTempoKmh(rechneAchslastUeberschuss(lok, stufe));
}

export function formatiereAchslast(lok: Lokgewicht): string {
  return tonnen(rechneAchslastKg(lok) / 1000) + " t";
}

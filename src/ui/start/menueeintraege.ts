/*
 * Holds the menu as data: which views it offers, in what order, and which of them stand open in
 * the bar. All of it refers to views by their Modus, so a renamed view fails type checking here.
 */
import type { Zeichenname } from "../bausteine/Zeichen.tsx";
import type { Modus } from "./ansichten.ts";

interface Menueeintrag {
  modus: Modus;
  name: string;
  zeichen: Zeichenname;
}

export const MENUE_EINTRAEGE: readonly Menueeintrag[] = [
  { modus: "fahrt", name: "Fahrt", zeichen: "fahrt" },
  { modus: "zuginfo", name: "Zuginformation", zeichen: "zug" },
  { modus: "bahnhof", name: "Bahnhof", zeichen: "bahnhof" },
  { modus: "ziel", name: "Karte", zeichen: "karte" },
  { modus: "depot", name: "Depot", zeichen: "depot" },
  { modus: "personal", name: "Personal", zeichen: "personal" },
  { modus: "fahrtenbuch", name: "Fahrtenbuch", zeichen: "zeitung" },
  { modus: "optionen", name: "Optionen", zeichen: "optionen" },
  { modus: "hilfe", name: "Spielhilfe", zeichen: "hilfe" },
];

/** Der erste Eintrag unter dem Trennstrich. */
export const NACH_TRENNER: Modus = "optionen";

/** Diese stehen auf Papieransichten immer offen da, die übrigen im Menü; breite Fenster zeigen mehr. */
export const LEISTE_SCHMAL: readonly Modus[] = ["fahrt", "bahnhof", "ziel", "depot"];
/**
 * Builds on the narrow bar, so whatever is added there appears here too. Information, options and
 * help are left to the menu.
 */
export const LEISTE_BREIT: readonly Modus[] = [...LEISTE_SCHMAL, "personal", "fahrtenbuch"];

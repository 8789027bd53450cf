// Ein Zettel der ersten Fahrt: welche Regel ihn gibt, was darauf steht und worauf er zeigt.
import type { Modus } from "../start/ansichten.ts";
import type { Griff } from "./heranfahrt.ts";

export type Regelname =
  | "hilfe"
  | "warten"
  | "fertig"
  | "aussteigen"
  | "abliefern"
  | "verkaufen"
  | "stehenbleiben"
  | "angekommen"
  | "anheizen"
  | "motor"
  | "einsteigen"
  | "willkommen"
  | "kaufen"
  | "personenwagen"
  | "depot"
  | "leererWagen"
  | "hindernis"
  | "ziel"
  | "zurueckgeben"
  | "abgeben"
  | "los"
  | "bremse"
  | "gas"
  | "umsteuern"
  | "zurueckgerollt"
  | "verpasst"
  | "zuruecksetzen"
  | "langsam"
  | "signal"
  | "frei"
  | "schlupf"
  | "mehrGas"
  | "anziehen"
  | "zuGlatt"
  | "halt"
  | "weiter"
  | "handrad"
  | "unterwegs";

/** Was die Fahrt gebracht hat. */
export interface Abrechnung {
  gewinnEuro: number;
  einnahmenEuro: number;
  reisende: boolean;
}

export interface Rat {
  regel: Regelname;
  /** worum es geht, wo dieselbe Regel an mehreren Stellen spricht */
  stelle?: string;
  titel: string;
  text: string;
  /** auch außerhalb von Führerstand und Bahnhof zu lesen: dort ist es zu tun */
  ansicht?: Modus;
  /** Auswahl dessen, worauf er zeigt */
  ziel?: string;
  /** bleibt dabei zu sehen */
  neben?: string;
  /** geht nach so vielen Sekunden von selbst */
  dauerS?: number;
  /** beim Heranfahren: was die Hand gerade tun soll */
  griff?: Griff;
  /** so, wie er bremst, reicht es nicht */
  eilt?: boolean;
  /** nur der letzte */
  abrechnung?: Abrechnung;
}

/** Woran man erkennt, dass es noch derselbe Zettel ist, auch wenn sich die Meter darauf ändern. */
export const kennungVon = ({ regel, stelle, griff }: Rat): string => [regel, stelle, griff].join("|");

/** Was der Spieler vom Zettel sieht. Die Abrechnung gilt für den Augenblick, in dem sie kam. */
const SICHTBAR = ["titel", "text", "ansicht", "ziel", "neben", "dauerS"] as const;

export const gleicherRat = (a: Rat | null, b: Rat | null): boolean =>
  a === b ||
  (a !== null && b !== null && kennungVon(a) === kennungVon(b) && SICHTBAR.every((angabe) => a[angabe] === b[angabe]));

export const gross = (satz: string) => satz[0].toUpperCase() + satz.slice(1);

export const teil = (name: string) => `[data-teil="${name}"]`;

/** Ist das Menü offen, zeigt der Zettel auf den Eintrag, sonst auf den Weg dorthin. */
export const weg = (modus: Modus) =>
  `.hauptmenue-liste [data-modus="${modus}"], .menue [data-modus="${modus}"], ${teil("menue")}`;

/** Ein Rat fürs Fahren: Die Streckenvorschau bleibt dabei immer zu sehen. */
export const fahrrat = (regel: Regelname, ziel: string, titel: string, text: string, stelle?: string): Rat => ({
  regel,
  stelle,
  ziel: teil(ziel),
  neben: teil("vorschau"),
  titel,
  text,
});

/** Der Weg zu einer Handlung im Bahnhof, vom Führerstand aus erst in ihn hinein. */
export const inDenBahnhof = (modus: Modus) => (modus === "bahnhof" ? "" : " Tipp auf „Fahrt“ und geh in den Bahnhof.");

import type { Bauauftrag } from "../../zug/bauauftraege";

export interface StreckenkartenVorgaben {
  freischaltungen: readonly string[];
  bauauftraege: Readonly<Record<string, Bauauftrag>>;
  /** wer in der Gesellschaft den Bauauftrag gab */
  auftragVon?: Readonly<Record<string, string>>;
  /** Schlüssel oder Name des Bahnhofs, an dem der Zug steht oder losfuhr */
  standort: string;
  /** Bahnhöfe, deren Namen der Spieler kennt */
  bekannt: ReadonlySet<string>;
  /** Abschnitte, die er kennt */
  befahren: ReadonlySet<string>;
  besucht: ReadonlySet<string>;
  /** Bahnhof -> wer in der Gesellschaft ihn gemeldet hat */
  gesellschaft?: ReadonlyMap<string, string>;
  /** Nur diese Bahnhöfe lassen sich wählen. */
  nurDiese?: readonly string[] | ReadonlySet<string>;
  /** Farbe der Treffer einer Warensuche */
  warenFarbe?: ReadonlyMap<string, "kaufen" | "gefragt">;
  /** Text der roten Taste zu einem Bahnhofsnamen */
  knopfText: (station: string) => string;
  hinweis?: string;
  /** ohne die Ortssuche der Karte */
  ohneSuche?: boolean;
  beiWahl: (schluessel: string) => void;
}

/** Das ganze Netz von 1903 zum Schieben und Vergrößern. */
export function Streckenkarte(_vorgaben: StreckenkartenVorgaben) {
  return null;
}

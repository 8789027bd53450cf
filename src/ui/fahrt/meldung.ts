// Form einer Meldung über der Streckenvorschau.

export interface Meldungsknopf {
  text: string;
  klick: () => void;
  aus?: boolean;
  /** Was es kostet, steht nicht alles auf der Taste: Dann fragt die Zeile erst. */
  frage?: { text: string; ja: string };
}

/** Gemalt sind sie in `bildzeichen.css`. */
type Meldungszeichen =
  | "abzweig"
  | "bahnhof"
  | "baustelle"
  | "blitz"
  | "halt"
  | "heim"
  | "koffer"
  | "kran"
  | "neu"
  | "tipp"
  | "uhr"
  | "waerme"
  | "warnung"
  | "zeitung";

export interface Meldung {
  schluessel: string;
  symbol: string;
  /** Bild neben dem Text; das Symbol bleibt für Vorleser und Auswahl im Dokument */
  zeichen: Meldungszeichen;
  stufe?: "warnung" | "knapp" | "zeitung";
  text: string;
  detail?: string;
  knopf?: Meldungsknopf;
  knoepfe?: readonly Meldungsknopf[];
  /** in der Fahrt nicht eilig: am Telefon steht sie dann unter der Strecke */
  nebenbei?: boolean;
}

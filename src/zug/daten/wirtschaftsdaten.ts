// Formen der Wirtschaftsdaten: Bahnhofsdateien, Produktionsketten, Auftragsziele und Reisende.
// Mengen stehen in Wagenladungen des Gutes, Preise in Euro je Wagenladung.

/** Jahreszeit eines Postens: Monat und Tag zweistellig, "12-01"; beide Enden gehören dazu. */
export interface Saisonfenster {
  von: string;
  bis: string;
}

/** Ein Gut, das man hier kaufen kann. */
export interface Kaufposten {
  preis_pro_waggon: number;
  lager_max: number;
  /** bei einem Jahreszeitfaktor von 1 */
  nachschub_pro_stunde: number;
  /** zwölf Faktoren, Januar zuerst; eine andere Länge zählt als fehlend */
  monate?: number[];
  fenster?: Saisonfenster;
}

/** Ein Gut, das der Ort abnimmt. */
export interface Verkaufsposten {
  /** solange die Aufnahme noch ganz frei ist */
  preis_pro_waggon: number;
  /** wenn die Aufnahme erschöpft ist; fehlt sie, bleibt der Preis gleich */
  preis_voll?: number;
  kapazitaet_max: number;
  abnahme_pro_stunde: number;
  monate?: number[];
  fenster?: Saisonfenster;
}

export interface Betrieb {
  name: string;
  art?: string;
  macht: string[];
  braucht: string[];
  /** arbeitet für den Ort; seine Ware ist hier nicht zu kaufen */
  fuerDenOrt?: boolean;
}

export interface Bahnhofsgueter {
  kaufen: Record<string, Kaufposten>;
  verkaufen: Record<string, Verkaufsposten>;
}

export interface Bahnhofsdatei {
  name: string;
  /** Name des Bahnhofs im Netz */
  netz?: string;
  beschreibung?: string;
  lage?: { laenge: number; breite: number };
  preise?: { kohle_pro_kg?: number; wasser_pro_liter?: number };
  dienstleistungen?: { kohle_auffuellen: boolean; wasser_auffuellen: boolean };
  gueter?: Partial<Bahnhofsgueter>;
  betriebe?: Betrieb[];
  verbindungen?: { strecke: string }[];
}

interface Kettenrohstoff {
  gut: string;
  /** kg Erzeugnis aus einem kg Rohstoff */
  ausbeute: number;
}

export interface Produktionskette {
  erzeugnis: string;
  rohstoffe: Kettenrohstoff[];
  /** Ketten gleicher Gruppe mit gleichem Rohstoff sind ein Arbeitsgang */
  koppel?: string;
}

export interface KettenDatei {
  ketten: Produktionskette[];
}

export interface Werkregeln {
  werke: {
    abnahme_tage?: number;
    hoechstens_wagen_je_tag?: number;
    rabatt?: number;
    rabatt_hoechstens_rohstoffwert?: number;
    mehrleistung?: number;
  };
}

/** [Bahnhof, km] */
export type Auftragsziel = [bahnhof: string, km: number];

/** Nahe und ferne Abnehmer, je bis zu drei, nach km geordnet. */
export interface Auftragszielliste {
  n: Auftragsziel[];
  f: Auftragsziel[];
}

/** Bahnhof -> Gut -> Abnehmer. */
export type AuftragszieleDatei = Record<string, Record<string, Auftragszielliste>>;

/** [Ziel, km, Rate vor der Klassenteilung, Klassenteilung des Fernverkehrs] */
export type Lokalziel = [ziel: string, km: number, rate: number, fern: boolean];

export type ZieleDatei = Record<string, Lokalziel[]>;

/** Anschluss eines Bahnhofs an einen Knoten des Fernnetzes. */
export type Fernanschluss = [knoten: number, km: number, tkm: number];

/** Reisende zu einem Ausflugsziel; die Listenform nennt zugleich eine unmittelbare Verbindung. */
type Ausflugsrate = number | [rate: number, km: number, tkm: number];

export interface Ausflugsziel {
  bahnhof: string;
  rate: Record<string, Ausflugsrate>;
  /** Wohnorte der Heimreisenden neben denen mit Listenform */
  heim?: Record<string, number>;
  /** "nacht", "wochen"; alles andere ist ein Tagesausflug */
  bleibt?: string;
}

export interface Fernnetz {
  /** die Nummer eines Knotens ist seine Stelle in dieser Liste */
  knoten: string[];
  km: (number | null)[][];
  /** Kilometer, nach denen der Fahrpreis zählt */
  tkm: (number | null)[][];
  /** nächster Knoten auf dem Weg */
  nach: (number | null)[][];
  anschluss: Record<string, Fernanschluss[]>;
  fern: Record<string, number>;
  endziel: number[];
  leute: number[];
  ausflug?: Record<string, Ausflugsziel>;
}

export interface Reisendendaten {
  ziele: ZieleDatei;
  /** ohne geladene Daten leer */
  fern: Partial<Fernnetz>;
  /** Minuten, die die Sonnenzeit des Bahnhofs vor der Weltzeit liegt */
  sonne: Record<string, number>;
}

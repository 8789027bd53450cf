// Formen aller Datendateien des Netzes. Sie werden einmal geladen und danach nur gelesen;
// was der Netzaufbau ergänzt, steht in seinen eigenen Abschnitten.

/** [Länge, Breite] in Grad. */
export type Lagepunkt = [laenge: number, breite: number];

/** Lage eines Knotens in Grad. */
export interface Lage {
  laenge: number;
  breite: number;
}

export type Streckenklasse = "lokal" | "neben" | "haupt";

/** Die Reihenfolge dieser Listen steckt in den gepackten Daten: Neues kommt ans Ende, dann `npm run daten`. */
export const LANDSCHAFTEN = [
  "stadt_kern",
  "stadt_dicht",
  "stadt_rand",
  "industrie_schwer",
  "industrie_leicht",
  "dorf_kern",
  "dorf_rand",
  "weiler",
  "feld_offen",
  "feld_hecken",
  "obstgarten",
  "waldrand",
  "wald_licht",
  "wald_dicht",
  "nadelwald",
  "schlucht",
  "alm",
  "weinberg",
  "ufer",
  "ried",
  "steinbruch",
  "stadtufer",
  "see",
  "tunnel",
] as const;
export type Landschaftsart = (typeof LANDSCHAFTEN)[number];

export const HAENGE = ["sanft", "ebene", "bewaldet", "rebhang"] as const;
type Hangart = (typeof HAENGE)[number];

export const BAUWERKSARTEN = ["bruecke", "tunnel", "galerie", "uebergang"] as const;

export const BAHNHOFSARTEN = ["abzweig", "haltestelle", "klein", "mittel", "gross"] as const;
export type Bahnhofsart = (typeof BAHNHOFSARTEN)[number];

/** Beschreibung eines Meeresufers; leer heißt: flacher Strand ohne Bauten. */
export interface Meerufer {
  art?: string;
  name?: string;
}

/** Ein Band reicht vom Ende des vorigen (das erste von 0) bis `bis_m`. */
export interface Landschaftsband {
  bis_m: number;
  art: Landschaftsart;
  hang?: Hangart;
  fluss?: string;
  see_hinten?: boolean;
  meer_m?: number;
  meer_weite_m?: number;
  meer_ufer?: Meerufer;
}

export type Brueckenbauart =
  "holz" | "steinbogen" | "blechtraeger" | "fachwerk" | "stein_mit_fachwerk" | "stein_mit_blechtraeger";

/** Zeichenangaben einer Brücke, aus den Netzdaten oder der Brückenaufnahme von 1903. */
export interface Brueckenzeichnung {
  bauart?: Brueckenbauart;
  pfeiler?: "stein" | "eisen";
  lage?: "oben" | "unten";
  hoehe_m?: number;
  oeffnungen?: number;
  spannweite_m?: number;
}

/** Bei Brücken und Übergängen ist `bei_m` die Mitte, bei Tunneln und Galerien das Ende zur Seite von `nach`. */
export interface Bauwerk extends Brueckenzeichnung {
  bei_m: number;
  art: (typeof BAUWERKSARTEN)[number];
  name?: string;
  laenge_m?: number;
  groesse?: "gross" | "klein";
  ueber?: "wasser" | "tal";
  gewaesser_m?: number;
  gestein?: string;
  strasse?: "strasse" | "feldweg";
  /** Stelle derselben Brücke in `bauwerke`; setzt der Netzaufbau an vermessenen Bauwerken. */
  osm_bei_m?: number;
}

export interface Einzelstueck {
  bei_m: number;
  was: string;
  name?: string;
}

/** Promille: steigend positiv von `von` nach `nach`. */
export interface Steigung {
  von_m: number;
  bis_m: number;
  promille: number;
}

export interface Kurve {
  von_m: number;
  bis_m: number;
  radius_m: number;
  richtung: "left" | "right";
}

export interface Bereich {
  von_m: number;
  bis_m: number;
}

export type Hindernisart =
  | "schneeverwehung"
  | "baustelle"
  | "bruecke"
  | "weggerissen"
  | "unterspuelt"
  | "ufer"
  | "rutschung"
  | "felssturz"
  | "steinschlag"
  | "murgang"
  | "geschiebe"
  | "lawine"
  | "spitzkehre";

export interface Hindernis extends Bereich {
  art: Hindernisart;
  name?: string;
  limit_kmh?: number;
  gesperrt?: boolean;
  id?: string;
  erstNach?: string;
  kopf_bahnhof?: string;
  widerstand_promille?: number;
  schnee_ab_m?: number;
  preis_euro?: number;
  /** Nur Schneeverwehungen: wie offen die Stelle liegt (0 bis 1). */
  lage?: number;
  /** Nur Schneeverwehungen: wie fest die Wehe hält (0 bis 1). */
  kraft?: number;
  hoehe_m?: number;
}

export interface Abschnitt {
  von: string;
  nach: string;
  linie?: string;
  eroeffnet?: number;
  bahn?: string;
  quelle?: string;
  klasse?: Streckenklasse;
  variante?: string;
  freigeschaltet?: boolean;
  laenge_m: number;
  landschaft?: Landschaftsband[];
  bauwerke?: Bauwerk[];
  /** Vermessene Bauwerke; setzt der Netzaufbau. */
  bauwerke_3d?: Bauwerk[];
  einzelstuecke?: Einzelstueck[];
  steigungen?: Steigung[];
  hindernisse?: Hindernis[];
  kurven?: Kurve[];
  zahnstange?: Bereich[];
  durch_bahnsteige?: [von: number, bis: number][];
  gipfel_m?: [beiVon: number, beiNach: number];
  aus_paar?: string;
  stamm_m?: [beiVon: number, beiNach: number];
  elektrisch?: boolean;
}

export interface Werkflaeche {
  umkreis_m: number;
  zone: Landschaftsart;
  bauten?: string[];
  laendlich?: boolean;
}

export interface Netzbahnhof {
  name?: string;
  kurz?: string;
  art?: Bahnhofsart;
  lage?: Lage;
  hoehe_m?: number;
  land?: "CH" | "DE" | "FR" | "IT";
  region?: string;
  quelle?: string;
  zusammengelegt?: string[];
  stamm?: string;
  perron_m?: number;
  gebaeude_m?: number;
  /** Nur an Knoten: Ihr Bahnhof sagt nichts über die Größe des Orts. */
  einwohner?: number;
  signal_vor_m?: number;
  kopfbahnhof?: boolean;
  halt?: boolean;
  verlad?: boolean;
  werk?: Werkflaeche;
  versorgung?: { versatz_m: number };
}

export interface NetzAbschnitteDatei {
  abschnitte: Abschnitt[];
  /** Nur diese haben Wahrzeichen; fehlt die Liste, können es alle sein. */
  mitWahrzeichen?: Abschnitt[];
}

export interface NetzBahnhoefeDatei {
  bahnhoefe: Record<string, Netzbahnhof>;
}

export type Gradkasten = [west: number, sued: number, ost: number, nord: number];

/** Schlüssel `von|nach` in Datenrichtung -> Punkte von `von` nach `nach`. */
export interface VerlaufDatei {
  abschnitte: Record<string, Lagepunkt[]>;
  /** Je Abschnitt der Abschnittsdatei west, sued, ost, nord um seinen Verlauf, ohne dass einer ausgepackt wird. */
  kaesten?(): Float64Array;
}

/** Anfang (Länge, Breite, Richtung in Bogenmaß), Teillängen in m, Krümmungen in 1e-11/m an jedem Knoten. */
export type Gleisform = [laenge: number, breite: number, richtung: number, teile: number[], kruemmungen: number[]];

export interface FormDatei {
  abschnitte: Record<string, Gleisform>;
}

interface VermesseneBruecke {
  name: string;
  bei_m: number;
  laenge_m: number;
  groesse?: "gross" | "klein";
  ueber?: "wasser" | "tal";
}

interface VermessenerTunnel {
  name: string;
  bei_m: number;
  laenge_m: number;
  art?: "tunnel" | "galerie";
  gestein?: string;
}

export interface Bauwerke3dEintrag {
  laenge_m: number;
  bruecken: VermesseneBruecke[];
  tunnel: VermessenerTunnel[];
}

export interface Bauwerke3dDatei {
  abschnitte: Record<string, Bauwerke3dEintrag>;
}

/** [erster Mast m, Abstand m, Anzahl, Art]: Art 2 steht am Bahnhof, 1 im Tunnel, sonst freie Strecke. */
type Mastreihe = [start: number, schritt: number, anzahl: number, art?: number];

export interface MaststellenDatei {
  abschnitte: Record<string, [laengeM: number, reihen: Mastreihe[]]>;
}

/** Ein nachgetragenes Hindernis; `lage` und die übrigen Vermerke fallen beim Einfügen weg. */
export interface ZusatzHindernis extends Omit<Hindernis, "lage"> {
  von: string;
  nach: string;
  lage?: unknown;
  grund?: string;
  beleg?: string;
  prio?: number;
}

export interface ZusatzHindernisDatei {
  stellen: ZusatzHindernis[];
}

export interface Bruecke1903 extends Brueckenzeichnung {
  von: string;
  nach: string;
  name: string;
  bei_m?: number;
  weg?: boolean;
  grenze_kmh?: number;
  beleg?: string;
}

export interface BrueckenDatei {
  bruecken: Bruecke1903[];
}

/** Schlüssel `von|nach|Brückenname` -> Breite des Wassers in m. */
export interface FlussbreitenDatei {
  breiten: Record<string, number>;
}

export interface ElektrischDatei {
  strecken: { halte: string[] }[];
}

/** "wk": Wasser und Kohle; "w": nur Wasser. */
export type Versorgungskennung = "wk" | "w";

export interface VersorgungsDatei {
  bahnhoefe: Record<string, Versorgungskennung>;
}

export interface KlassenDatei {
  linien: Record<string, Streckenklasse>;
}

interface FlussHandStelle {
  lon: number;
  lat: number;
  art?: "keine_querung" | "keine_bruecke";
  r_m?: number;
  punkte?: [number, number, number, number][];
  gleis?: Lagepunkt[];
}

export interface FlussHandDatei {
  stellen: FlussHandStelle[];
}

export interface WahrzeichenEintrag {
  lage: Lagepunkt;
  /** Von keinem Gleis aus ist es zu sehen. */
  verdeckt?: true;
  /** Kennung des Bauwerks bei Wikidata, nur zur Auskunft. */
  wikidata?: string;
}

export interface WahrzeichenDatei {
  _hinweis?: string;
  wahrzeichen: Record<string, WahrzeichenEintrag>;
}

interface Kartensee {
  name: string;
  ring: Lagepunkt[];
}

/** Vereinfachte Umrisse unter dem Netz der Streckenkarte. */
export interface Kartengrund {
  _quelle?: string;
  seen: Kartensee[];
  fluesse?: Lagepunkt[][];
  /** Je Meeresfläche alle Ringe; gefüllt wird nach der Gerade-ungerade-Regel. */
  meer: Lagepunkt[][][];
  laender: Lagepunkt[][];
  grenzen: Lagepunkt[][];
}

/** Verteilungen eines Monats im Klima des Vergleichsorts. */
export interface Klimamonat {
  bewoelkung_quantile: number[];
  wind_quantile: number[];
  regen_quantile: number[];
  boeenfaktor: number;
  windrichtung_mittel: number;
  temperatur_streuung: number;
  tagesamplitude: number;
  feuchte_mittel: number;
  starkregen_anteil: number;
}

export interface KlimaDatei {
  quantil_stuetzen: number[];
  monate: Klimamonat[];
  tagesgang_temperatur: number[];
}

/** Monatswerte einer Wetterstation; jede Liste hat zwölf Werte, Januar zuerst. */
export interface Klimastation {
  name: string;
  breite: number;
  laenge: number;
  hoehe_m: number;
  t: number[];
  p: number[];
  p_reanalyse: number[];
  nass: number[];
  wolken: number[];
  wind_faktor: number[];
  gewittertage: number;
  hochnebel: number;
  nebel: number;
}

export interface KlimaorteDatei {
  stationen: Klimastation[];
}

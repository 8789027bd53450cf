// Der eine Datensatz, der ein Spiel von einem Start zum nächsten trägt. Regeln ändern ihn an Ort und Stelle;
// ein fehlendes Feld und ein Feld ohne Wert bedeuten dasselbe.
import type { Bauauftrag } from "./bau/bauauftraege.ts";
import type { Bauwagen } from "./bau/bauwagen.ts";
import type { Bauarbeit } from "./bau/elektrobau.ts";
import type { Personal } from "./personal/personal.ts";
import type { Halteabfertigung } from "./reisende/halt.ts";
import type { Reisendengruppe } from "./reisende/reisendengruppe.ts";
import type { Statistik } from "./statistik.ts";
import type { Gueterwagen, Reihenschluessel } from "./wagen/zugreihe.ts";
import type { Bahnhofsvorrat } from "./waren/vorrat.ts";
import type { Ladeposten } from "./waren/waren.ts";
import type { Warenauftrag } from "./waren/warenauftraege.ts";

export type Halteart = "alle" | "gross" | "durch" | "leer";

/** Wintertüchtigkeit, Zahnrad und Umbau einer Lok. */
export interface Lokausruestung {
  schneepflug?: "gelagert" | "angebaut";
  zahnrad?: "gelagert" | "angebaut";
  umbau?: boolean;
  wechselrad?: "zahnrad" | "normal";
  gang?: number;
}

/** Stand des Handrads bei indirekter Steuerung. */
export interface FahrreglerStand {
  u: number;
  uhrS?: number;
  ziel?: number;
  korrigiert?: boolean;
  be?: number;
  ab?: number;
}

/** Vorräte, die in einer abgestellten Lok liegen. */
export interface Lokvorrat {
  wasserKg: number;
  kohleKg: number;
  sandKg?: number;
  kesselKg?: number;
}

/** Laufende Ausbesserung in der Werkstatt; Anteile sind Zustand der Lok. */
export interface Ausbesserung {
  lok: string;
  vonAnteil: number;
  zielAnteil: number;
  startUnix: number;
  bisUnix: number;
  kostenEuro: number;
  /** fehlt bei Ausbesserungen, die im Voraus bezahlt wurden */
  bezahltEuro?: number;
}

export type LokschadenArt = "heisslaeufer" | "stangenbruch" | "schmelzpfropfen";

export interface Lokschaden {
  art: LokschadenArt;
  phase: "halten" | "reparatur" | "notfahrt";
  reparaturBisUnix?: number;
}

export interface ElektroWaerme {
  wicklung: number;
  anlasser: number;
}

export interface ElektroBuegel {
  nr: 0 | 1;
  hub: number;
}

export interface ElektroAusgeloest {
  lok: string;
  art: "sicherung" | "hauptschalter";
}

/** Leerer Güterwagen im Depot. */
export interface DepotGueterwagen {
  art: string;
  bremserhaus: boolean;
}

export interface Depotbauteile {
  masten: number;
  trommeln: number;
}

export interface Bauteilauftrag {
  teil: "masten" | "trommeln";
  n: number;
  fertigMs: number;
}

/** Ware im Depotlager; verderbliche liegt in Chargen. */
export interface Lagerware {
  kg: number;
  preisJeKg: number;
  chargen?: Lagercharge[];
}

/** `bisMs` zählt in Spielzeit: Ware verdirbt nur, während das Spiel läuft. */
export interface Lagercharge {
  kg: number;
  bisMs: number;
}

export type Depotlager = Record<string, Lagerware>;

export interface Lagerausbau {
  kg: number;
  bau: { kg: number; fertigMs: number }[];
}

/** Gemeinsamer Baustand der Gesellschaft. */
export interface Gesellschaftsbau {
  id: number;
  seit_ms: number;
  /** von wem ein übernommener Eintrag stammt */
  von: Record<string, { von: string; ms: number }>;
  gemeldet?: string[];
  /** offene Mengen, wie der Dienst sie zuletzt kannte */
  auftraege?: Record<string, Pick<Bauauftrag, "liefern" | "abfahren">>;
  /** offene Mengen nach der letzten Meldung, solange der Dienst sie nicht bestätigt hat */
  auftraegeUnbestaetigt?: Record<string, Pick<Bauauftrag, "liefern" | "abfahren">>;
  auftragVon?: Record<string, string>;
  patzerBis?: number;
  depots?: string[];
  lokstationen?: string[];
  kundeGemeldet?: { h: number; n: number; a: number };
  /** heutiger Schlüssel eines Auftrags -> der, unter dem ihn der Dienst führt */
  serverSchluessel?: Record<string, string>;
}

/** Ware, die noch ins Lager der Gesellschaft zurückgehört ("ein") oder die es zu viel zählt ("aus"). */
export interface Lagerrueckgabe {
  art: "ein" | "aus";
  depot: string;
  gut: string;
  menge: number;
  preis_kg?: number;
  frische?: number;
  /** So viel lag dort, ehe die Rückgabe hinausging, deren Antwort noch fehlt. */
  vorher_kg?: number;
  /**
   * Die Ware gehört nur zurück, wenn jetzt so viel dort liegt: So sähe es aus, wäre eine Anfrage ohne Antwort doch
   * angekommen.
   */
  falls_kg?: number;
  /** der letzte Handel des Spielers, von dem beide Seiten wussten, ehe die Anfrage ohne Antwort hinausging */
  nach_nr?: number;
}

/** Bauteile, die an die Gesellschaft gingen, ohne dass eine Antwort kam; unter null kamen sie von ihr. `dort` lag so viel davor. */
export interface Bauteilabgabe {
  gab: Depotbauteile;
  dort: Depotbauteile;
}

export interface Abholung {
  ms: number;
  rest: number;
}

/** Ausflügler, die von einem Bahnhof zurückfahren wollen. */
export interface Rueckreisende {
  ab: number;
  k: 1 | 2 | 3;
  n: number;
  h?: string;
}

interface FesteSignale {
  strecke: string;
  orte: Record<string, number>;
  /** so lange steht der Zug schon vor dem nächsten */
  gewartetS?: number;
}

/** Anheizen oder Abstellen, solange es dauert. */
interface LokSequenz {
  typ: "start" | "stop";
  seitUnix: number;
}

export interface Wehenstand {
  cm: number;
  /** der noch nicht geräumte Teil, Meter im Abschnitt */
  rest?: [vonM: number, bisM: number];
}

/** Schnee, der seit der letzten gerechneten Nacht fiel; ohne Grenze liegt keiner. */
export interface Neuschnee {
  /** bis dahin ist das Wetter mitgerechnet */
  standMs: number;
  grenzeM?: number;
}

export interface Ansichtskarteneintrag {
  zeit: number;
  lage: string;
  lok: string;
  /** Das Wahrzeichen selbst ist darauf; sonst lässt sich die Karte noch einmal aufnehmen. */
  bauwerk?: true;
}

/** Gedächtnis der Spieltipps. */
export interface Zusatzhilfen {
  gezeigt?: Record<string, { s: number; n: number }>;
  zuletztS?: number;
  ziel?: { lok: string; stufe: number };
  haenge?: [number, number][];
  heimFaellig?: boolean;
  halte?: number[];
  /** an denselben Halten: wie viele in der 1., 2. und 3. Klasse keinen Platz fanden */
  ohnePlatz?: [number, number, number][];
  verkaeufe?: number[];
  reisen?: [number, number, number][];
}

/** Was der Spielstand trägt: jedes Feld hier wird geschrieben und wieder gelesen. */
export interface GespeicherterZustand {
  // Geld, Ort und Strecke
  spielerGeldEuro: number;
  startort?: string;
  aktuellerBahnhofName: string;
  zugStehtInBahnhof: boolean;
  streckeName: string;
  streckeRichtungVorwaerts: boolean;
  streckePositionM: number;
  streckeAnfangM?: number;
  streckeOrtVersatzM?: number;
  streckeWendeFreiM?: number;
  /** Das Seitenbild zeigt den Zug nach Osten fahrend; an seinem Ort allein sieht man es nicht, es folgt seiner Fahrt. */
  bildNachOsten?: boolean;
  streckeAbgeschlossen: boolean;
  startStrecke?: true;
  festgefahren?: { strecke: string; positionM: number };
  wegpunkte?: { strecke: string; punkte: string[] };
  /** wo die Steigungen anfangen, die der Zug ganz von vorn befährt */
  begonneneSteigungen?: { strecke: string; abM: number[] };
  letzteSchnellreiseMs?: number;

  // Bewegung und Bedienung
  zugGeschwindigkeitMs: number;
  zugGashebel: number;
  zugBremse: number;
  zugMotorkraftNominalN: number;
  zugEntgleist: boolean;
  zugMotorAn: boolean;
  fahrtrichtung: 1 | -1;
  reisezeit: number;
  steuerung?: "indirekt";
  fahrreglerStand?: FahrreglerStand;
  fahrweise?: 1 | 3;
  sollKmh?: number;
  bisHalt?: true;

  // Lok, Vorräte, Feuer
  aktuellerZugtypName: string;
  besesseneZugtypen: string[];
  zugWasserKg: number;
  zugKohleKg: number;
  zugSandKg: number;
  vorratJeLok: Record<string, Lokvorrat>;
  kesselJeLok: Record<string, number>;
  letzterBetriebUnix: number;
  lokSequenz?: LokSequenz;
  kesselWasserKg?: number;
  kesselWasserLok?: string;
  /** Druck und Dampf je Sekunde der Lok, die zuletzt unter Dampf stand: Neuladen macht keinen und kostet keinen. */
  kesselDruck?: { lok: string; bar: number; kgS?: number };
  glutKg?: number;
  schlacke?: number;
  speisen?: false;
  speisenVonHand?: true;
  feuernVonHand?: true;
  sandVonHand?: true;
  lokZustand: Record<string, number>;
  lokStreckeM: Record<string, number>;
  ausbesserung: Ausbesserung | null;
  lokSchaden?: Lokschaden;
  ausruestung: Record<string, Lokausruestung>;
  umstellungBisUnix?: number;
  lokNamen: Record<string, string>;
  fabrikNummern?: Record<string, number>;
  lokFarbmodell?: Record<string, string>;
  lokFarbenGekauft?: Record<string, string[]>;
  zielLok?: string;
  zugAnhaengerGewichtKg: number;
  zugAnhaengerSchwerpunktHoeheM: number;
  steilstesBefahrenesPromille: number;

  // Elektrischer Antrieb
  elektroWaerme?: ElektroWaerme;
  /** je Lok [Wicklung, Anlasser, abgestellt um (Unix s)] */
  elektroWaermeJeLok?: Record<string, [number, number, number]>;
  elektroAussenC?: number;
  elektroBuegel?: ElektroBuegel;
  elektroAusgeloest?: ElektroAusgeloest;

  // Wagen und Depots
  depots: string[];
  lokDepots: Record<string, string[]>;
  lokAbgestellt: Record<string, string>;
  lokstationen?: string[];
  depotwagen: boolean;
  depotwagenArt?: "station";
  personenwagen: string[];
  wagenImDepot: string[];
  gueterwagen: Gueterwagen[];
  gueterwagenImDepot: DepotGueterwagen[];
  bauwagen?: Bauwagen[];
  bauwagenImDepot?: ("kran" | "montage")[];
  /** woran der Bautrupp gerade arbeitet */
  bauarbeit?: Bauarbeit;
  depotBauteile?: Record<string, Depotbauteile>;
  bauteilAuftraege?: Record<string, Bauteilauftrag[]>;
  zugReihe?: Reihenschluessel[];
  depotLager?: Record<string, Depotlager>;
  lagerAusbau?: Record<string, Lagerausbau>;

  // Ladung, Waren, Bauen, Aufträge
  zugLadung: Ladeposten[];
  kaufBahnhof?: string;
  bahnhofLager: Record<string, Bahnhofsvorrat>;
  lagerStandUnix: number;
  freischaltungen: string[];
  bauauftraege?: Record<string, Bauauftrag>;
  ausbauten?: Record<string, number>;
  warenAuftraege?: Warenauftrag[];
  warenGenommen?: Record<string, number>;
  gesellschaftsBau?: Gesellschaftsbau;
  lagerRueckgaben?: Lagerrueckgabe[];
  /** je Depot */
  bauteilAbgaben?: Record<string, Bauteilabgabe>;
  onlineHandelNr?: number;
  konzessionen: string[];

  // Reisende
  reisende: Reisendengruppe[];
  halteart: Halteart;
  halteartGewaehlt?: Halteart;
  reisendeAbholungen: Record<string, Abholung>;
  reisendeUmsteiger?: Record<string, number>;
  reisendeAnkuenfte?: Record<string, Record<string, number>>;
  reisendeRueck?: Record<string, Rueckreisende[]>;
  reisendeKarten?: Record<string, string>;
  reisendeHalt?: Halteabfertigung;
  zusatzhilfen?: Zusatzhilfen;

  // Personal und Signale
  personal: Personal;
  personalWaerme?: number;
  aufwaermenNoetig?: boolean;
  personalImWarmen?: true;
  ausgeruhtS?: number;
  untersuchungSignale: number;
  untersuchungBisUnix: number;
  signaleFreiBis?: Record<string, number>;
  festeSignale?: FesteSignale;

  // Schnee und Kenntnis
  wehen: Record<string, Wehenstand>;
  wehenNachtMs?: number;
  wehenGesehen: Record<string, number>;
  schneelage?: Record<string, number[]>;
  neuschnee?: Neuschnee;
  besuchteBahnhoefe: string[];
  durchfahreneBahnhoefe?: string[];
  bedienteBahnhoefe: Record<string, number>;
  bekannteAbschnitte: string[];
  betriebFahrten: number;
  betriebStreckeM: number;
  statistik: Statistik;
  ansichtskarten?: Record<string, Ansichtskarteneintrag>;
  zeitungGelesen?: string;
  eingeloesteCodes?: string[];
  gutschriftenErhalten?: number[];

  // Einmalige Schritte und Ablauf
  tutorialGesehen: boolean;
  ersteFahrt: "laeuft" | "fertig";
  offlineGefahren?: true;
  geldGerettet: boolean;
  startbonusErhalten: boolean;
  achslastGeprueft: boolean;
  startwagenErhalten: boolean;
  wagenregel: number;
  einzelwagen?: 1;
}

/** Was nur im Speicher lebt und mit der Seite verschwindet. */
export interface FluechtigerZustand {
  letzteEchtzeitUnix: number;
  entgleisungsDauerS: number;
  standGespeichertMs?: number;
  streckeAnfangSetzen?: true;
  wehenStand?: number;
  speiseOffenKg?: number;
  warenMeldung?: string;
  entsorgt?: { bahnhof: string; waren: { gut: string; menge: number }[] };
}

export interface Spielzustand extends GespeicherterZustand, FluechtigerZustand {}

// Alles, was Spiel und 3D-Seite einander sagen: eine Tafel der Nachrichten und der sichere Weg hinüber.
// Die Seite läuft in einem Rahmen derselben Herkunft; beide Seiten prüfen Fenster und Herkunft des Absenders.

/** Der Zug, wie ihn die 3D-Seite kennt. */
export interface Zugbildung3d {
  /** Baureihe */
  lok: string;
  /** steht auf den Schildern; darf leer sein */
  lokName: string;
  /** Fahrzeuge von vorn nach hinten, durch Komma getrennt, "@lok" am Platz der Lok */
  ladung: string;
  /** Druckluftbremse; fehlt sie, gilt die Baureihe */
  luft?: boolean;
}

export interface Dampfstand3d {
  bereit: boolean;
  regler: number;
  abdampfAnteil: number;
  feuerStaerke: number;
  abdampfKgS: number;
  kohleJeDampf: number;
  dickesFeuer: number;
  handfeuer: boolean;
  nachgelegt: number;
  kolbenUebersetzung: number;
  gegenwindMs: number;
  feuerKgH: number;
  nennKgS: number;
  blaeserKgS: number;
  drilling: boolean;
}

interface Wagenbremse3d {
  /** Wagen ab 1, die Lok zählt nicht */
  nummer: number;
  staerke: number;
  blockiert: boolean;
}

/** Was der eigene Zug außer seiner Lage zeigt und hören lässt. */
export interface Zugeffekte {
  /** Abblasen des Sicherheitsventils */
  ventil: number;
  pfeifeGezogen: boolean;
  /** Pfiffe als Anfang und Ende in Millisekunden seit 1970 */
  pfiffe: [vonMs: number, bisMs: number][];
  pfeifeKgS: number;
  bremsen: { lok: number; lokBlockiert: boolean; wagen: Wagenbremse3d[] };
  /** Verschiebung je Fahrzeug aus den Kupplungen */
  versatz: number[] | null;
  holz: boolean;
  haftung: number;
  schlupf: boolean;
  sandet: number;
  fahrtrichtung: 1 | -1;
  hoechstMs: number;
  steuerung: { richtung: number; fuellung: number; umlegen: boolean };
  schlotFunken: number;
  elektro: boolean;
  zahnrad: boolean;
  pflug: boolean;
  umbau: boolean;
  kohle: number;
  farbe: { id: string; glanz?: string } | null;
  buegel: number;
  rauch: Dampfstand3d;
}

export interface Wetter3d {
  bewoelkung: number;
  niederschlagMmH: number;
  art: "kein" | "regen" | "schnee" | "schneeregen" | "graupel";
  gewitter: number;
  nebel: number;
  windKmh: number;
  /** woher der Wind kommt */
  windRichtungGrad: number;
  temperaturC: number;
  feuchte: number;
}

/** Schneewehe auf der Strecke, in Metern der Fahrt. */
export interface Wehe3d {
  a: number;
  b: number;
  /** Dazwischen liegt sie noch; der Rest ist durchstochen. */
  ra: number;
  rb: number;
  /** ab 1; darunter keine */
  stufe: number;
}

/** Alle 100 ms: wo der Zug steht und was um ihn gilt. */
export interface Welt3dZustand extends Zugbildung3d {
  /** "Start|Ziel" oder "Start|Ziel|Über~Über" */
  strecke: string;
  /** Mitte des Zuges in Metern der Fahrt */
  pos: number;
  /** mit Vorzeichen, vorwärts positiv */
  kmh: number;
  /** Zeitpunkt der Lage auf der Uhr der Seite, die sie schickt (`performance.now`) */
  zeitMs: number;
  /** Freischaltungen, die das Netz verändern */
  welt?: string[];
  effekte?: Zugeffekte;
  wetter?: Wetter3d;
  schneegrenze?: number;
  wehen?: Wehe3d[];
  /** Bild der Baustelle */
  bau?: unknown;
  /** Orte, deren Signal Halt zeigt */
  rot?: string[];
  /** Enden der Gleise in Metern der Fahrt */
  prellboecke?: number[];
  endeM?: number;
}

export interface Zugbild3d {
  lok: string;
  farbe?: string;
  wagen: string[];
  voll?: number[];
  laengeM: number;
  masseT: number;
}

export interface FremdMeldung {
  id: string;
  lage: { m: number; richtung: 1 | -1 };
  kmh: number;
  ms: number;
  zug: Zugbild3d;
  lok: { vmaxKmh: number; ps: number; reibT: number; elektro?: true };
}

interface Klangort {
  d: number;
  s: number;
}

export interface Schienenklang {
  achsen: (Klangort & { k: string; m: number; w: number })[];
  bremse: (Klangort & { staerke: number })[];
  lok: Klangort;
  motorOrte?: [Klangort, Klangort];
  luftM: number;
  tunnel: number;
  tunnelVor: { s: number; m: number } | null;
  schlaege: number;
  wegSeitSchlagM: number;
  schrittM: number;
  schlagKg: number;
}

export interface Fremdklang extends Klangort {
  tempoMs: number;
  wegM: number;
  lok: string;
  pfiff: boolean;
}

export interface Windmeldung3d {
  rechts: number;
  vor: number;
  /** Kurs des Gleises, 0 Nord, 90 Ost */
  kurs: number;
  laub: number;
  nadel: number;
  kahl: number;
  tunnel: number;
}

/** Die Wetterarten der 3D-Seite; ihr Platz hier ist ihre Nummer. */
export const WETTERNAMEN = [
  "heiter",
  "bewölkt",
  "Regen",
  "Schnee",
  "Gewitter",
  "Nebel",
  "wolkenlos",
  "Federwolken",
  "leicht bewölkt",
  "Schäfchenwolken",
  "wolkig",
  "bedeckt",
  "Quellwolken",
] as const;

export interface Ladebericht3d {
  anteil: number;
  fertig: boolean;
  schritte: string[];
}

export type Bildprobe3d = Record<string, unknown> & { t: number; dt: number; js: number };

/** Vom Spiel zur 3D-Seite. */
export interface AnWelt3d {
  ferrovane3d: Welt3dZustand;
  /** Antwort auf `ferrovane3dBereit` und `ferrovane3dFensterfrage`: ein Streckenfenster und der Schlüssel seiner Gegend */
  ferrovane3dFenster: { schluessel: string; fenster: object | null };
  /** Elektrische Abschnitte; `ferrovane3dStromBau` reist in derselben Nachricht. */
  ferrovane3dStrom: string[];
  ferrovane3dStromBau: Record<string, [stellen: number[], stand: string]>;
  ferrovane3dWartende: Record<string, number>;
  ferrovane3dFremde: FremdMeldung[];
  ferrovane3dBesetzung: { lok: number; wagen: (number | null)[] };
  /** "l" Laternen, "v" andere Seite */
  ferrovane3dTaste: string;
  /** Mit `wahrzeichen` kommt nur ein Bild, wenn es darauf zu sehen ist. */
  ferrovane3dBildwunsch: { nummer: number; breite: number; wahrzeichen?: string };
  /** ob die Seite Leistungsberichte schicken soll */
  ferrovane3dMessen: boolean;
  ferrovane3dAnalyse: { nummer: number };
  /** ob der Rahmen zu sehen ist; sonst ruht die Seite */
  ferrovane3dSichtbar: boolean;
}

/** Von der 3D-Seite zum Spiel. */
export interface VonWelt3d {
  /** Die Seite hört zu und will alles wissen. */
  ferrovane3dBereit: true;
  /** Schlüssel der Gegend, deren Streckenfenster sie als nächstes zeigt */
  ferrovane3dFensterfrage: string;
  ferrovane3dLaden: Ladebericht3d;
  ferrovane3dMeldung: { art: string; text: string };
  ferrovane3dHalte: string[];
  ferrovane3dLok: { pfeife: boolean };
  ferrovane3dKlang: Schienenklang;
  ferrovane3dFremdKlang: Fremdklang | null;
  ferrovane3dWind: Windmeldung3d;
  /** Eine Taste, klein geschrieben, die fiel, als die Landschaft den Fokus hatte: Was sie tut, weiß das Spiel. */
  ferrovane3dTastendruck: { taste: string; gedrueckt: boolean };
  ferrovane3dLeistung: { bilder: Bildprobe3d[]; stand: Record<string, unknown> };
  ferrovane3dBild: { nummer: number; bild: string | null };
  ferrovane3dAnalyseAntwort: { nummer: number; bericht: Record<string, unknown> };
}

/** Ereignis am Fenster der 3D-Seite: Das Modell eines Fahrzeugs ließ sich nicht laden. */
export const MODELL_FEHLT = "ferrovane-modell-fehlt";

/**
 * Ereignis am Fenster der 3D-Seite, kurz bevor das Spiel sie schließt; für Post ist es dann zu spät. Die Seite malt
 * noch einmal und reicht ihre Leinwand an die Funktion in `detail`.
 */
export const LETZTES_BILD = "ferrovane-letztes-bild";

/** Ein Fenster, das Nachrichten annimmt. */
export interface Postfenster {
  postMessage(nachricht: unknown, herkunft: string): void;
}

/** Schickt nur dorthin, wo die genannte Herkunft wohnt; ein Fenster, das gerade verschwindet, stört nicht. */
export function schicke<T extends AnWelt3d | VonWelt3d>(
  fenster: Postfenster | null | undefined,
  nachricht: Partial<T>,
  herkunft: string,
): void {
  try {
    fenster?.postMessage(nachricht, herkunft);
  } catch {
    // Das Spiel fährt auch ohne Bild, das Bild steht auch ohne Spiel.
  }
}

interface Post {
  source: unknown;
  origin: string;
  data: unknown;
}

/** Nur was aus dem erwarteten Fenster und von der erwarteten Herkunft kommt, zählt. */
export function liesPost<T extends AnWelt3d | VonWelt3d>(
  { source, origin, data }: Post,
  fenster: unknown,
  herkunft: string,
): Partial<T> | null {
  if (!fenster || source !== fenster || origin !== herkunft) return null;
  return typeof data === "object" && data !== null ? (data as Partial<T>) : null;
}

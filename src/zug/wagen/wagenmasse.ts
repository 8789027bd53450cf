// Maße, die Strecke, Wagenkatalog und 3D-Welt teilen: Wagenlängen, Bahnsteigplätze und Radstände.
import { BREMSERHAUS } from "./gueterwagen.ts";

export const KUPPELABSTAND_M = 0.6;
export const NORMALWAGEN_M = 6.4;
/** Ein Wagenplatz; Bahnsteige und Gleise zählen in solchen Plätzen. */
export const PLATZ_M = NORMALWAGEN_M + KUPPELABSTAND_M;

/** Länge über Puffer */
export const PERSONENWAGEN_LUEP_M = {
  zweiachser3: 9.6,
  zweiachser23: 10.2,
  dreiachser: 12.6,
  vierachser: 16.8,
  dzug: 18.8,
  speise3: 13.2,
  speise4: 20,
} as const;

export type Personenwagenart = keyof typeof PERSONENWAGEN_LUEP_M;

/** Bei Drehgestellwagen der Radstand des Drehgestells */
export const RADSTAND_M: Readonly<Record<Personenwagenart, number>> = {
  zweiachser3: 4.8,
  zweiachser23: 5.1,
  dreiachser: 7.2,
  vierachser: 2.2,
  dzug: 2.5,
  speise3: 7.5,
  speise4: 2.5,
};

export const KLASSEN = [1, 2, 3] as const;
/** Steht in einer Wagenliste für den Platz der Lok. */
export const LOK_IM_BILD = "@lok";
export const SCHWELLEN_ABSTAND_M = 0.65;

const ART_JE_ZUGGATTUNG = new Map<string, Personenwagenart>([
  ["bimmel", "zweiachser3"],
  ["regional", "zweiachser23"],
  ["schnell", "vierachser"],
  ["fern", "dzug"],
]);

/** Wagenart zu einer Wagenart oder Zuggattung */
export function personenwagenArt(art: string): Personenwagenart {
  if (Object.hasOwn(PERSONENWAGEN_LUEP_M, art)) return art as Personenwagenart;
  return ART_JE_ZUGGATTUNG.get(art) ?? "zweiachser23";
}

const PERSONENWAGEN = "Personenwagen:";
const BAUWAGEN_TAKT_M = 8.5;

/** Meter, die ein Wagen im Zug einnimmt, samt Kuppelabstand */
export function wagenTaktM(schluessel?: string): number {
  if (!schluessel) return PLATZ_M;
  if (schluessel.startsWith(PERSONENWAGEN)) {
    return PERSONENWAGEN_LUEP_M[personenwagenArt(schluessel.slice(PERSONENWAGEN.length))];
  }
  const art = schluessel.split(":", 1)[0];
  if (art === "Kranwagen" || art === "Montagewagen") return BAUWAGEN_TAKT_M;
  return schluessel.endsWith("^BH") ? PLATZ_M + BREMSERHAUS.mehrLaengeM : PLATZ_M;
}

export function plaetzeFuer(schluessel: readonly string[]): number {
  const laengeM = schluessel.reduce((summe, s) => summe + wagenTaktM(s), 0);
  // Gerade n Plätze dürfen durch Rundung nicht n + 1 werden; `+ 0` macht aus -0 eine 0.
  return Math.ceil(laengeM / PLATZ_M - 1e-9) + 0;
}

const BEZUGSRADSTAND_M = 3.3;

/** Wie schwer ein Wagen durch Bögen läuft; 1 bei 3,3 m Radstand */
export function kurvenFaktor(radstandM: number): number {
  return Math.round(((1.5 + radstandM) / (1.5 + BEZUGSRADSTAND_M)) * 100) / 100;
}

export function radstandVon(art: Personenwagenart): { radstandM: number; kurve: number } {
  const radstandM = RADSTAND_M[art];
  return { radstandM, kurve: kurvenFaktor(radstandM) };
}

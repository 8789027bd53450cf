// Die drei Fahrweisen des Lokführers und die Maße seiner Hand, nach denen auch das Anhalten geplant wird.

export type Fahrweise = 1 | 2 | 3;

export interface Fahrweisenwerte {
  /** in dieser Zeit soll fehlendes Tempo aufgeholt sein */
  zeitS: number;
  beschleunigung: number;
  /** so schnell darf der Regler aufgehen, Anteil je s */
  aufJeS: number;
  bremsZeitS: number;
  verzoegerung: number;
  anhalten: number;
  /** nimmt Gegendampf auch dann, wenn er die Zylinder verschleißt */
  gegendampfMitSchaden: boolean;
  anhaltenVoll: boolean;
}

export const FAHRWEISEN: Readonly<Record<Fahrweise, Fahrweisenwerte>> = {
  1: {
    zeitS: 14,
    beschleunigung: 0.06,
    aufJeS: 0.08,
    bremsZeitS: 40,
    verzoegerung: 0.25,
    anhalten: 0.2,
    gegendampfMitSchaden: false,
    anhaltenVoll: false,
  },
  2: {
    zeitS: 9,
    beschleunigung: 0.15,
    aufJeS: 0.2,
    bremsZeitS: 15,
    verzoegerung: 0.4,
    anhalten: 0.35,
    gegendampfMitSchaden: false,
    anhaltenVoll: false,
  },
  3: {
    zeitS: 5,
    beschleunigung: 10,
    aufJeS: 1,
    bremsZeitS: 5,
    verzoegerung: 1,
    anhalten: 0.6,
    gegendampfMitSchaden: true,
    anhaltenVoll: true,
  },
};

export const FAHRWEISE_NAMEN: Readonly<Record<Fahrweise, string>> = { 1: "sparsam", 2: "gleichmäßig", 3: "zügig" };

/** Zwischen Regler und Bremse liegt der Hebel so weit frei. */
export const HEBEL_TOTZONE = 0.06;
export const HEBEL_ZEIT_S = 0.5;
export const BREMSHEBEL_JE_S = 0.6;
/** kürzeste Vorausschau beim Bremsen */
export const VORAUS_MIN_S = 3;
/** Darunter endet jedes Anhalten mit voller Bremse. */
export const LANGSAM_MS = 0.8;
/** Hebelweg je Fehler der Beschleunigung (m/s²) und s */
export const REGEL_VERSTAERKUNG = 1.6;

/** So rasch will er schneller werden, wenn ihm noch so viel Tempo fehlt. */
export const rechneWunschbeschleunigung = ({ beschleunigung, zeitS }: Fahrweisenwerte, fehlendMs: number): number =>
  Math.min(beschleunigung, fehlendMs / zeitS + 0.03 * Math.min(1, fehlendMs / 0.3));

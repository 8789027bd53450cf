// Was der Lokführer von einem Schritt zum nächsten weiß.

/** Regler beim Gegendampf: gewollte Öffnung, gleiten die Räder?, Zeit -> Öffnung */
type Gegendampframpe = (gewollt: number, gleitet: boolean, dtS: number) => number;

export interface Fahrregler {
  /** negativ: rückwärts, 0: anhalten */
  sollKmh: number;
  /** ein Hebel für beides: über 0 der Regler, unter der Totzone die Bremse */
  u: number;
  /** hält er an einer bestimmten Stelle: so weit ist es noch; gilt für einen Schritt */
  haltWegM?: number;
  /** in Fahrtrichtung, gemessen und geglättet */
  beschleunigung: number;
  /** Tempo im vorigen Schritt */
  vorher: number | null;

  gegendampf: boolean;
  /** Richtung, in der der Zug rollte, als der Gegendampf begann */
  gegenFahrt: 1 | -1;
  /** die Steuerung liegt noch vom Gegendampf verkehrt */
  gegenGelegt?: boolean;
  /** der Zug ging durch: Gegendampf auch um den Preis der Zylinder */
  gegenNot?: boolean;
  gegenStell: number;
  gegenNullS: number;
  /** Öffnung, die den Zug im Stand gehalten hat */
  gegenHalt: number;
  gegenKriechM: number;
  gegen: Gegendampframpe;

  /** so fest bremst er höchstens: mehr ließe auf glatter Schiene die Räder gleiten */
  vollerGriff: number;
  griffUhrS: number;
  vollGebremstS: number;
  angerollt: boolean;
  stehtS: number;
  /** so lange will er schon anfahren und steht noch */
  anrollS: number;
  /** bis dahin war die Lok dabei zu schwach, den Zug zu ziehen */
  schwachBisS: number;

  /** das Soll, wie er es zuletzt gelesen hat */
  gesehenKmh: number;
  wartenS: number;
  /** m/s, denen ein Ungeübter gerade nachfährt */
  neulingZiel: number | null;
  neulingKorrigiert: boolean;
  neulingDeckel: boolean;
  neulingUhrS: number;

  /** Beschleunigung, die weder Regler noch Bremse erklären: Neigung, Widerstand, Schnee */
  abweichungA?: number;
  /** auf der Zahnstange: was davon der Hang ist */
  hangA?: number;
  haltGeloest?: boolean;
  anfahrRegler?: number;
  schlupfte?: boolean;
  schlupfGrenze?: number;

  elektroAn?: boolean;
  elektroStufe?: number;
  elektroUhrS?: number;
  /** wartet, bis der Antrieb abgekühlt ist */
  elektroWartet?: boolean;
  elektroKuehlt?: boolean;
  elektroAnlasserHeiss?: boolean;
}

const GLEIT_DECKEL = 0.85;
const GLEIT_ABBAU_JE_S = 2;
const DECKEL_ERHOLUNG_JE_S = 1 / 30;

/** Gleiten die Räder, nimmt er den Regler zurück und traut sich erst nach und nach wieder so weit. */
export function erzeugeGegendampfRampe(): Gegendampframpe {
  let wert = 0;
  let deckel = 1;
  let glitt = false;
  return (gewollt, gleitet, dtS) => {
    if (gleitet) {
      if (!glitt) deckel = GLEIT_DECKEL * wert;
      wert = Math.max(0, wert - GLEIT_ABBAU_JE_S * dtS);
    } else {
      deckel = Math.min(1, deckel + DECKEL_ERHOLUNG_JE_S * dtS);
      wert = Math.min(gewollt, deckel);
    }
    glitt = gleitet;
    return wert;
  };
}

/** Ein Lokführer, der mit voller Bremse steht. */
export function erzeugeFahrregler(): Fahrregler {
  return {
    sollKmh: 0,
    u: -1,
    beschleunigung: 0,
    vorher: null,
    gegendampf: false,
    gegenFahrt: 1,
    gegenStell: 0,
    gegenNullS: 0,
    gegenHalt: 0,
    gegenKriechM: 0,
    gegen: erzeugeGegendampfRampe(),
    vollerGriff: 1,
    griffUhrS: 0,
    vollGebremstS: 0,
    angerollt: false,
    stehtS: 0,
    anrollS: 0,
    schwachBisS: 0,
    gesehenKmh: 0,
    wartenS: 0,
    neulingZiel: null,
    neulingKorrigiert: false,
    neulingDeckel: false,
    neulingUhrS: 0,
  };
}

// Die Wetterarten der 3D-Seite: je Art eine Spalte, je Eigenschaft eine Zeile.

/** Spalte jeder Art, in der Folge von `WETTERNAMEN`. */
export const WETTER = {
  heiter: 0,
  bewoelkt: 1,
  regen: 2,
  schnee: 3,
  gewitter: 4,
  nebel: 5,
  wolkenlos: 6,
  federwolken: 7,
  leichtBewoelkt: 8,
  schaefchenwolken: 9,
  wolkig: 10,
  bedeckt: 11,
  quellwolken: 12,
} as const;

export const WETTERWERTE = {
  /** wie grau der Himmel wird */
  wolken: [0, 0.45, 0.65, 0.55, 0.9, 0.5, 0, 0.05, 0, 0.2, 0.25, 0.75, 0.2],
  /** Anteil des Tageslichts, der durchkommt */
  truebe: [1, 0.9, 0.55, 0.72, 0.3, 0.78, 1, 1, 1, 0.95, 0.92, 0.68, 0.92],
  /** kühler Ton des Lichts */
  kuehl: [0, 0, 0.7, 0.7, 1, 0.5, 0, 0, 0, 0, 0, 0.5, 0],
  /** Stärke der Schatten */
  schatten: [1, 0.6, 0, 0.05, 0, 0.1, 1, 0.95, 1, 0.8, 0.75, 0.08, 0.8],
  /** Anteil der klaren Sichtweite */
  dicht: [1, 0.7, 0.28, 0.35, 0.2, 0.06, 1, 1, 1, 0.9, 0.85, 0.55, 0.85],
  nebel: [0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0],
  /** Schwelle der Haufenwolken; negativ keine */
  deckt: [0.28, 0.75, 0.28, 0.35, 0.7, -0.3, -0.3, -0.3, 0.1, 0.07, 0.5, -0.3, 0.45],
  /** geschlossene Wolkendecke */
  decke: [0, 0.42, 0.93, 0.9, 0.98, 0, 0, 0, 0, 0, 0.1, 0.97, 0],
  /** wie finster die Wolken sind */
  dunkel: [0, 0.15, 0.62, 0.42, 0.97, 0.3, 0, 0, 0, 0, 0.05, 0.3, 0.12],
  /** Wolkenbasis in m über Grund */
  basis: [1500, 1300, 750, 750, 850, 600, 1500, 1500, 1600, 1500, 1400, 900, 1300],
  /** Größe, Flachheit und Wuchs der Haufenwolken */
  gross: [0.8, 1.15, 2, 1.8, 1.8, 1, 0.8, 0.8, 0.65, 0.8, 1.1, 1.5, 1.25],
  flach: [0, 0.15, 0.6, 0.55, 0.35, 0, 0, 0, 0.2, 0.1, 0.05, 0.5, 0],
  quell: [1, 1, 1, 1, 1, 1, 1, 1, 0.8, 0.9, 1.05, 1, 1.45],
  /** Federwolken */
  hoch: [0.25, 0.3, 0, 0, 0.2, 0, 0, 0.6, 0.2, 0.3, 0.35, 0, 0.15],
  /** Schäfchenwolken */
  mittel: [0, 0, 0, 0, 0, 0, 0, 0, 0, 0.65, 0, 0, 0],
  /** Gewittertürme */
  turm: [0, 0, 0, 0, 0.5, 0, 0, 0, 0, 0, 0, 0, 0],
  /** Regenschleier */
  schleier: [0, 0, 0.8, 0.6, 0.9, 0, 0, 0, 0, 0, 0, 0, 0],
  regen: [0, 0, 0.55, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0],
  schnee: [0, 0, 0, 0.8, 0, 0, 0, 0, 0, 0, 0, 0, 0],
  /** m/s in Wolkenhöhe */
  wind: [5, 7, 9, 6, 15, 2, 4, 6, 5, 6, 8, 5, 7],
  blitz: [0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0],
} as const;

export type Wettereigenschaft = keyof typeof WETTERWERTE;

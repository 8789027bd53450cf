// Was auf einer Kachel von 400 m steht, wie es der Worker der Seite gibt.

/** x, Höhe, z, Größe, Ton */
export const JE_STUECK = 5;
/** x, z, Breite, Blickrichtung (x, z), 1 im Ortskern, Tiefe des Vorhofs */
export const JE_HAUS = 7;
/** x, Höhe, z beider Enden und die Art */
export const JE_ZAUNFELD = 7;
export const ZAUN = { latten: 0, stangen: 1 } as const;
export const NADELZELLEN = 8;
export const NADEL_UNBEKANNT = 128;

/** Statt eines Winkels: Das Bild wendet sich zum Auge, wie gemalt oder gespiegelt. */
export const WIE_GEMALT = 99;
export const GESPIEGELT = 97;

export interface Kacheloptionen {
  /** 0 Frühling bis 3 Winter */
  jahreszeit: number;
  /** 0: Alle Häuser stehen längs zum Gleis. */
  dreh: 0 | 1;
  tag: number;
  /** Wo Schnee liegt, weidet kein Vieh; ohne Angabe liegt keiner. */
  schneegrenzeM?: number;
  /** Anteil der Bäume, Büschel und Straßenhäuser, der bleibt */
  dichte?: number;
}

/** Alle Zahlenfelder liegen in einem Puffer. Die Listen sind nach Bildnummern geordnet und haben Lücken. */
export interface Kacheldaten {
  i: number;
  j: number;
  /** die Schneegrenze, mit der sie gerechnet ist */
  schneegrenzeM?: number;
  baeume: (Float32Array | undefined)[];
  dreh: (Float32Array | undefined)[];
  /** x, Höhe, z, Breite und Höhe jedes Schattenwerfers */
  schatten: Float32Array;
  haeuser: Float32Array;
  zaeune: Float32Array;
  /** Anteil der Nadelbäume je 50 m, 0 bis 255 */
  nadel: Uint8Array;
}

// Farben der Fahrzeugbilder: immer "#rrggbb".

export const UMRISS_FARBE = "#3a2e24";
export const FIGUR_KONTUR = UMRISS_FARBE;
export const MESSING_FARBE = "#c9a227";
const KUPFER_FARBE = "#b8673e";

/** Licht, Fläche und Schatten eines Tons. */
export interface Farbstufen {
  licht: string;
  grund: string;
  schatten: string;
}

export type Daempfung = (farbe: string) => string;

interface MitMetallen {
  daempfen?: Daempfung;
  /**
   * Taken as it stands; `daempfen` is not applied to it.
   */
  messing?: string;
  messingAngelaufen?: string;
}

/**
 * Mixes each channel linearly: `anteil` 0 gives `a`, 1 gives `b`. Half way from #c9a227 to black
 * is #655114, as 100.5 rounds to 101. Shares outside 0 to 1 can push a channel out of its two
 * digits, and a short form such as #abc yields NaN.
 */
export function mischeFarbe(a: string, b: string, anteil: number): string {
  let farbe = "#";
  for (let i = 1; i < 7; i += 2) {
    const von = Number.parseInt(a.slice(i, i + 2), 16);
    const bis = Number.parseInt(b.slice(i, i + 2), 16);
    const kanal = Math.round(von + (bis - von) * anteil);
    farbe += kanal.toString(16).padStart(2, "0");
  }
  return farbe;
}

export const heller = (farbe: string, anteil: number) => mischeFarbe(farbe, "#ffffff", anteil);
export const dunkler = (farbe: string, anteil: number) => mischeFarbe(farbe, "#000000", anteil);
/** Dunkler mit dem Blaustich von Ruß und Öl. */
export const russiger = (farbe: string, anteil: number) => mischeFarbe(farbe, "#151a20", anteil);

/**
 * The shadow leans towards the outline colour instead of black, so shaded parts stay in tone with
 * their edges.
 */
export function schattiere(farbe: string): Farbstufen {
  return { licht: heller(farbe, 0.2), grund: farbe, schatten: mischeFarbe(farbe, UMRISS_FARBE, 0.38) };
}

const ungedaempft: Daempfung = (farbe) => farbe;

export function holeDaempfung(farben?: MitMetallen): Daempfung {
  return farben?.daempfen ?? ungedaempft;
}

/**
 * A given brass colour wins; otherwise the standard tone goes through the damping.
 */
export function messingFarbe(farben?: MitMetallen): string {
  return farben?.messing ?? holeDaempfung(farben)(MESSING_FARBE);
}

/** Armaturen der Loks dürfen angelaufen sein, solange niemand sie für die Parade putzt. */
export function messingFarbeLok(farben?: MitMetallen): string {
  return farben?.messing ?? farben?.messingAngelaufen ?? messingFarbe(farben);
}

/**
 * Copper has no colour of its own to be set, so the damping alone can change it.
 */
export function kupferFarbe(farben?: MitMetallen): string {
  return holeDaempfung(farben)(KUPFER_FARBE);
}

// Die Gestalt jeder Art; alle Längen in Körperlängen.
import { VOGELARTEN } from "./vogelarten.ts";

export interface Vogelform {
  /** ein Flügel, von der Körperachse bis zur Spitze */
  spanne: number;
  /** Tiefe des Flügels an Wurzel und Spitze */
  tiefe: number;
  spitze: number;
  /** so weit liegt die Spitze hinter der Wurzel und das Handgelenk davor */
  pfeil: number;
  knick: number;
  finger: number;
  sichel: boolean;
  bogen: boolean;
  dicke: number;
  /** negativ: eingezogen */
  hals: number;
  kopf: number;
  schnabel: number;
  schwanz: number;
  faecher: number;
  gabel: number;
  beine: number;
}

const SCHLICHT = { finger: 0, sichel: false, bogen: false, hals: 0, faecher: 0, gabel: 0, beine: 0 };

export const VOGELFORMEN: Readonly<Record<string, Vogelform>> = {
  maeusebussard: {
    ...SCHLICHT,
    spanne: 1.2,
    tiefe: 0.4,
    spitze: 0.28,
    pfeil: 0.06,
    knick: 0.06,
    finger: 5,
    dicke: 0.2,
    kopf: 0.09,
    schnabel: 0.05,
    schwanz: 0.24,
    faecher: 0.1,
  },
  turmfalke: {
    ...SCHLICHT,
    spanne: 1,
    tiefe: 0.28,
    spitze: 0.05,
    pfeil: 0.34,
    knick: 0.05,
    dicke: 0.16,
    kopf: 0.08,
    schnabel: 0.04,
    schwanz: 0.34,
    faecher: 0.07,
  },
  rotmilan: {
    ...SCHLICHT,
    spanne: 1.35,
    tiefe: 0.3,
    spitze: 0.18,
    pfeil: 0.3,
    knick: 0.14,
    finger: 5,
    dicke: 0.15,
    kopf: 0.075,
    schnabel: 0.05,
    schwanz: 0.36,
    gabel: 0.14,
  },
  rauchschwalbe: {
    ...SCHLICHT,
    spanne: 1.2,
    tiefe: 0.2,
    spitze: 0.02,
    pfeil: 0.55,
    knick: 0.08,
    dicke: 0.17,
    kopf: 0.09,
    schnabel: 0.03,
    schwanz: 0.5,
    gabel: 0.38,
  },
  mauersegler: {
    ...SCHLICHT,
    spanne: 1.3,
    tiefe: 0.18,
    spitze: 0.02,
    pfeil: 0.62,
    knick: 0.05,
    sichel: true,
    dicke: 0.17,
    kopf: 0.09,
    schnabel: 0.02,
    schwanz: 0.18,
    gabel: 0.08,
  },
  rabenkraehe: {
    ...SCHLICHT,
    spanne: 1.05,
    tiefe: 0.36,
    spitze: 0.25,
    pfeil: 0.08,
    knick: 0.04,
    finger: 5,
    dicke: 0.19,
    kopf: 0.1,
    schnabel: 0.1,
    schwanz: 0.22,
    faecher: 0.07,
  },
  graureiher: {
    ...SCHLICHT,
    spanne: 1,
    tiefe: 0.34,
    spitze: 0.24,
    pfeil: 0.1,
    knick: 0.12,
    finger: 4,
    bogen: true,
    dicke: 0.14,
    hals: -0.12,
    kopf: 0.065,
    schnabel: 0.2,
    schwanz: 0.08,
    beine: 0.42,
  },
  weissstorch: {
    ...SCHLICHT,
    spanne: 1.05,
    tiefe: 0.3,
    spitze: 0.22,
    pfeil: 0.03,
    knick: 0.04,
    finger: 6,
    dicke: 0.12,
    hals: 0.3,
    kopf: 0.05,
    schnabel: 0.22,
    schwanz: 0.1,
    beine: 0.44,
  },
  star: {
    ...SCHLICHT,
    spanne: 0.85,
    tiefe: 0.32,
    spitze: 0.05,
    pfeil: 0.24,
    knick: 0.05,
    dicke: 0.22,
    kopf: 0.1,
    schnabel: 0.1,
    schwanz: 0.12,
  },
  graugans: {
    ...SCHLICHT,
    spanne: 0.95,
    tiefe: 0.26,
    spitze: 0.12,
    pfeil: 0.1,
    knick: 0.06,
    dicke: 0.16,
    hals: 0.3,
    kopf: 0.06,
    schnabel: 0.08,
    schwanz: 0.1,
    beine: 0.05,
  },
};

export const spannweiteM = (art: string): number => 2 * (VOGELFORMEN[art]?.spanne ?? 1) * VOGELARTEN[art].koerperM;

// Die Vögel über dem Land von 1903: Größe, Flug, Farben und wann sie da sind.

type Flugweise = "schlagen" | "schwirren" | "ruetteln" | "schwarm" | "keil" | "gleiten" | "kreisen";
/**
 * Lower value first. The draws in schwarm.ts start at von and stay below bis, since they add a
 * random share of the difference.
 */
export type Spanne = readonly [von: number, bis: number];

/**
 * One species as plain data. The flying style in flug selects the wing curve, the wave height and
 * the turning habits from the tables below, and also the formation in schwarm.ts, so that changing
 * this one word changes the whole behaviour. Flight heights are not stored here but in a table
 * with the same keys.
 */
export interface Vogelart {
  name: string;
  /** das Maß, in dem ein Schwarm sich ausbreitet */
  laenge: number;
  /**
   * Sets the spacing of a formation as well. In a wedge each rank sits 1.6 body lengths further
   * back and 1.2 further out, for graugans 1.28 m and 0.96 m. In a swarm it is divided by laenge:
   * for star 0.21 / 1.3 is about 0.16, which spreads the birds over some 5.8 m lengthwise.
   */
  koerperM: number;
  /**
   * The flight code reckons in metres and seconds, so this has to be divided by 3.6 first: 36 km/h
   * are 10 m/s.
   */
  kmh: number;
  /** Sekunden je Flügelschlag */
  schlag: number;
  /**
   * Set for turmfalke alone, where it is shorter than schlag: 0.14 against 0.2.
   */
  ruettelSchlag?: number;
  /**
   * A new style needs an entry in FLUEGELSCHLAG and in WELLENHUB, which the types enforce.
   * KURSWECHSEL may lack one, and then kurve never turns the group.
   */
  flug: Flugweise;
  /**
   * Calendar months from 1 to 12, matching the month that voegelTeil.ts works out, where January
   * is 1 as well.
   */
  monate: readonly number[];
  ruecken: string;
  bauch: string;
  /** Unterseite, Spitzen und hinteres Band der Flügel */
  fluegel: string;
  spitzen: string;
  /**
   * Optional, as are the other parts marked so: several species have no such band, and whoever
   * reads it must cope with undefined.
   */
  hinten?: string;
  kopf: string;
  kehle?: string;
  schnabel: string;
  beine?: string;
  /** der helle Fleck unter dem Handflügel */
  fenster?: string;
}

/**
 * Both ends are included: monate(3, 10) yields the eight months 3 to 10. It does not run across
 * the turn of the year, as a von above bis gives an empty list. Seasons with a gap are written
 * out, as for graugans.
 */
const monate = (von: number, bis: number) => Array.from({ length: bis - von + 1 }, (_, k) => von + k);

/**
 * The key, not name, identifies a species throughout: groups carry it as art, Voegel3d builds a
 * mesh for each key, and the tables for flight height, night and rain use it too. A renamed key
 * must be changed in all of them.
 */
export const VOGELARTEN: Readonly<Record<string, Vogelart>> = {
  maeusebussard: {
    name: "Mäusebussard",
    laenge: 3,
    koerperM: 0.54,
    kmh: 32,
    schlag: 0.28,
    flug: "kreisen",
    monate: monate(1, 12),
    ruecken: "#5a4634",
    bauch: "#d8cbb2",
    fluegel: "#cfc2a8",
    spitzen: "#3e3228",
    hinten: "#a89a84",
    kopf: "#6b5540",
    schnabel: "#2e2a26",
  },
  turmfalke: {
    name: "Turmfalke",
    laenge: 2.2,
    koerperM: 0.34,
    kmh: 35,
    schlag: 0.2,
    ruettelSchlag: 0.14,
    flug: "ruetteln",
    monate: monate(1, 12),
    ruecken: "#a8613a",
    bauch: "#eadbc0",
    fluegel: "#e4d3b6",
    spitzen: "#4a3a2c",
    kopf: "#8a8f96",
    schnabel: "#e0b23c",
  },
  rotmilan: {
    name: "Rotmilan",
    laenge: 3.2,
    koerperM: 0.65,
    kmh: 35,
    schlag: 1,
    flug: "gleiten",
    monate: monate(3, 10),
    ruecken: "#8c4024",
    bauch: "#b6582f",
    fluegel: "#a8502c",
    spitzen: "#26201c",
    hinten: "#4a3a30",
    kopf: "#d9d2c4",
    schnabel: "#2e2a26",
    fenster: "#ece6da",
  },
  rauchschwalbe: {
    name: "Rauchschwalbe",
    laenge: 1.6,
    koerperM: 0.19,
    kmh: 40,
    schlag: 0.16,
    flug: "schwirren",
    monate: monate(4, 9),
    ruecken: "#1f2a46",
    bauch: "#efe4d2",
    fluegel: "#3a4258",
    spitzen: "#1f2536",
    kopf: "#1f2a46",
    kehle: "#9a3a24",
    schnabel: "#1a1a1a",
  },
  mauersegler: {
    name: "Mauersegler",
    laenge: 1.6,
    koerperM: 0.17,
    kmh: 45,
    schlag: 0.14,
    flug: "schwirren",
    monate: monate(5, 8),
    ruecken: "#2a2826",
    bauch: "#3a3734",
    fluegel: "#33302d",
    spitzen: "#262422",
    kopf: "#2a2826",
    kehle: "#8e8a84",
    schnabel: "#1a1a1a",
  },
  rabenkraehe: {
    name: "Rabenkrähe",
    laenge: 2.4,
    koerperM: 0.47,
    kmh: 40,
    schlag: 0.42,
    flug: "schlagen",
    monate: monate(1, 12),
    ruecken: "#1e1e22",
    bauch: "#2a2a2f",
    fluegel: "#2c2c31",
    spitzen: "#1c1c20",
    kopf: "#1e1e22",
    schnabel: "#141416",
  },
  graureiher: {
    name: "Graureiher",
    laenge: 3.4,
    koerperM: 0.95,
    kmh: 40,
    schlag: 0.95,
    flug: "schlagen",
    monate: monate(1, 12),
    ruecken: "#8e959c",
    bauch: "#c9ccd0",
    fluegel: "#aab0b6",
    spitzen: "#34383d",
    hinten: "#4a4f55",
    kopf: "#ecebe6",
    schnabel: "#d8a838",
    beine: "#8a7a52",
  },
  weissstorch: {
    name: "Weißstorch",
    laenge: 3.8,
    koerperM: 1,
    kmh: 40,
    schlag: 1.1,
    flug: "gleiten",
    monate: monate(3, 8),
    ruecken: "#f0eee8",
    bauch: "#f6f4ee",
    fluegel: "#f2f0ea",
    spitzen: "#1c1c1c",
    hinten: "#1c1c1c",
    kopf: "#f6f4ee",
    schnabel: "#cc4a2c",
    beine: "#cc4a2c",
  },
  star: {
    name: "Star",
    laenge: 1.3,
    koerperM: 0.21,
    kmh: 55,
    schlag: 0.2,
    flug: "schwarm",
    monate: monate(1, 12),
    ruecken: "#25282d",
    bauch: "#2f3238",
    fluegel: "#4a4c50",
    spitzen: "#2a2c30",
    kopf: "#25282d",
    schnabel: "#c9a23a",
  },
  graugans: {
    name: "Graugans",
    laenge: 3,
    koerperM: 0.8,
    kmh: 60,
    schlag: 0.5,
    flug: "keil",
    monate: [2, 3, 10, 11],
    ruecken: "#7d7466",
    bauch: "#c8c0b2",
    fluegel: "#a49c8e",
    spitzen: "#5c564c",
    hinten: "#6e675c",
    kopf: "#857c6e",
    schnabel: "#e08a3c",
    beine: "#e0a080",
  },
};

/** Winkel des Flügels an seiner Wurzel über einen Schlag, in Grad */
export const FLUEGELSCHLAG: Readonly<Record<Flugweise, readonly number[]>> = {
  schlagen: [62, 30, -15, -42, 5, 62],
  schwirren: [58, -38, 58],
  ruetteln: [52, -30, 52],
  schwarm: [58, -35, 58],
  keil: [52, 15, -32, 15, 52],
  gleiten: [8, 8, 8, 8, 48, -24, 8],
  kreisen: [10, 48, 10, -28, 10],
};

/** So viele Meter hebt und senkt sich die Flugbahn. */
export const WELLENHUB: Readonly<Record<Flugweise, number>> = {
  schlagen: 0.4,
  schwirren: 2.5,
  ruetteln: 0,
  schwarm: 1,
  keil: 0.4,
  gleiten: 0.4,
  kreisen: 0,
};

/** Sekunden zwischen zwei Kurven, ihre Weite und ihr Radius; wer kreist, hält den Kurs. */
export const KURSWECHSEL: Readonly<Partial<Record<Flugweise, { pause: Spanne; grad: Spanne; r: number }>>> = {
  schlagen: { pause: [8, 25], grad: [15, 60], r: 40 },
  schwirren: { pause: [1.5, 5], grad: [30, 110], r: 8 },
  ruetteln: { pause: [10, 25], grad: [20, 70], r: 15 },
  schwarm: { pause: [5, 14], grad: [20, 70], r: 25 },
  keil: { pause: [20, 60], grad: [10, 30], r: 150 },
  gleiten: { pause: [5, 18], grad: [20, 80], r: 35 },
};

/** Meter über dem Boden */
const FLUGHOEHEN: Readonly<Record<string, Spanne>> = {
  maeusebussard: [40, 350],
  turmfalke: [10, 35],
  rotmilan: [30, 250],
  rauchschwalbe: [4, 60],
  mauersegler: [20, 300],
  rabenkraehe: [10, 90],
  graureiher: [15, 150],
  weissstorch: [30, 400],
  star: [8, 80],
  graugans: [60, 450],
};

/**
 * A species without an entry flies between 20 and 60 m. The lower value also sets how close to the
 * ground a group may come, which is half of it: 4 m for star.
 */
export const flughoehenVon = (art: string): Spanne => FLUGHOEHEN[art] ?? [20, 60];

/**
 * Species not listed here give undefined when looked up, so a reader needs a fallback of its own.
 */
export const NACHTFLUG: Readonly<Record<string, number>> = { graugans: 0.3, graureiher: 0.2 };
/**
 * Plain strings, so the compiler does not notice a key that is missing from VOGELARTEN.
 */
export const REGENFLIEGER: readonly string[] = ["rabenkraehe", "graureiher", "graugans", "star"];

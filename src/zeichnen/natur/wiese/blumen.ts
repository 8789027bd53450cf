// Die Wildblumen der Welt.
import type { Spanne } from "../spanne.ts";

/**
 * Where a flower grows. BLUMEN_LAGEN in blumenwahl.ts translates each site into one or more of
 * these, so a new value must be entered there as well, or a species that has only this one is
 * never chosen.
 */
export type Blumenlage = "wiese" | "mager" | "acker" | "damm" | "waldrand" | "wald" | "ufer" | "alp" | "garten";
export type Bluetenform =
  "aehre" | "dolde" | "glocke" | "kopf" | "korb" | "schale" | "schwert" | "stern" | "traube" | "trompete";

/**
 * One row of the table. blumenStufe reads the spans of days and `bezugM`, waehleBlume reads
 * `lagen` and `hoehen`, and zeichneBlume reads the form and the flags that change its shape.
 */
export interface Blume {
  titel: string;
  form: Bluetenform;
  farben: readonly [haupt: string, zweite: string];
  /**
   * In metres. zeichneBlume does not read it: the drawn size comes from its own `hoehe` argument,
   * and `gr` is a share of that argument.
   */
  hoeheM: number;
  /** Tage des Jahres auf der Höhe `bezugM` */
  bluete: Spanne;
  /**
   * Days on which the plant shows its seed head, counted like `bluete`. It may overlap the bloom,
   * because blumenStufe asks for the bloom first: loewenzahn blooms from 100 to 140 and seeds from
   * 135 to 160, so days 135 to 140 still count as bloom and the seed head begins on 141.
   */
  samen?: Spanne;
  /**
   * Altitude for which the days in `bluete` and `samen` hold; without it BEZUGSHOEHE_M applies.
   * Alpine species need their own, or the shift by altitude would be counted from the lowland:
   * enzian is entered for 1800 m, so at 2500 m it blooms 7 * 3 = 21 days later than the table
   * says.
   */
  bezugM?: number;
  /**
   * One place shared with the site is enough; further matches do not raise the chance of being
   * chosen.
   */
  lagen: readonly Blumenlage[];
  /**
   * Altitudes in metres at which the species occurs at all. This is a hard limit apart from the
   * season: enzian ends at 2600 m, so at 2700 m it is not chosen, whatever the day.
   */
  hoehen: Spanne;
  /** Größe der Blüte als Anteil der Höhe, wenn nicht die ihrer Form */
  gr?: number;
  /** Blütenblätter eines Sterns */
  blaetter?: number;
  /** Kelch auf kurzem Stiel */
  aufrecht?: boolean;
  /**
   * Blooms without leaves, as the autumn crocus does. zeichneBlaetter then returns early and draws
   * no random numbers.
   */
  ohneBlatt?: boolean;
  /**
   * This flag and the three below vary a form for a single species each, such as kornblume among
   * the heads and fingerhut among the spikes. zeichneBlume does not look at them but hands the
   * whole row on to zeichneBluetenkopf.
   */
  zackig?: boolean;
  glocken?: boolean;
  kerze?: boolean;
  gross?: boolean;
}

// biome-ignore format: Tabelle
const TAFEL = {
  schneegloeckchen: {
    titel: "Schneeglöckchen", form: "glocke", farben: ["#f6f6f0", "#7aa04a"], hoeheM: 0.15, bluete: [45, 80],
    lagen: ["wald", "garten"], hoehen: [0, 1200], gr: 0.11,
  },
  buschwindroeschen: {
    titel: "Buschwindröschen", form: "stern", farben: ["#f8f6f0", "#e8c84a"], hoeheM: 0.15, bluete: [75, 115],
    lagen: ["wald", "waldrand"], hoehen: [0, 1500], blaetter: 6,
  },
  huflattich: {
    titel: "Huflattich", form: "korb", farben: ["#f0c832", "#d8a822"], hoeheM: 0.15, bluete: [65, 105],
    lagen: ["damm", "acker"], hoehen: [0, 2000],
  },
  schluesselblume: {
    titel: "Schlüsselblume", form: "traube", farben: ["#f0d040", "#e09a2a"], hoeheM: 0.2, bluete: [90, 125],
    lagen: ["wiese", "mager", "waldrand"], hoehen: [0, 2000],
  },
  loewenzahn: {
    titel: "Löwenzahn", form: "korb", farben: ["#f4cc22", "#e0a818"], hoeheM: 0.25, bluete: [100, 140],
    samen: [135, 160], lagen: ["wiese", "damm", "garten"], hoehen: [0, 2200],
  },
  wiesenschaumkraut: {
    titel: "Wiesenschaumkraut", form: "traube", farben: ["#e6d4ec", "#c8b0d4"], hoeheM: 0.3, bluete: [100, 135],
    lagen: ["wiese", "ufer"], hoehen: [0, 1800],
  },
  sumpfdotterblume: {
    titel: "Sumpfdotterblume", form: "schale", farben: ["#f2cc22", "#d8a818"], hoeheM: 0.3, bluete: [95, 135],
    lagen: ["ufer"], hoehen: [0, 2000],
  },
  krokus: {
    titel: "Krokus", form: "schale", farben: ["#c8b4e0", "#8a6ab4"], hoeheM: 0.1, bluete: [70, 100],
    lagen: ["alp", "wiese"], hoehen: [500, 2400], aufrecht: true, gr: 0.2,
  },
  hahnenfuss: {
    titel: "Scharfer Hahnenfuß", form: "schale", farben: ["#f6d22a", "#dcae1a"], hoeheM: 0.5, bluete: [120, 175],
    lagen: ["wiese"], hoehen: [0, 2200],
  },
  wiesensalbei: {
    titel: "Wiesensalbei", form: "aehre", farben: ["#5a58b0", "#3e3c8a"], hoeheM: 0.5, bluete: [130, 175],
    lagen: ["mager", "damm"], hoehen: [0, 1600],
  },
  margerite: {
    titel: "Margerite", form: "stern", farben: ["#f8f6ee", "#f0c030"], hoeheM: 0.5, bluete: [135, 195],
    lagen: ["wiese", "mager", "damm", "garten"], hoehen: [0, 2000], blaetter: 12,
  },
  wiesenkerbel: {
    titel: "Wiesenkerbel", form: "dolde", farben: ["#f2f2e6", "#d8dac8"], hoeheM: 0.9, bluete: [115, 165],
    lagen: ["wiese", "waldrand"], hoehen: [0, 1800],
  },
  rotklee: {
    titel: "Rotklee", form: "kopf", farben: ["#d06a8a", "#a84a6a"], hoeheM: 0.3, bluete: [135, 260],
    lagen: ["wiese", "mager"], hoehen: [0, 2400],
  },
  klatschmohn: {
    titel: "Klatschmohn", form: "schale", farben: ["#d8301e", "#2a1e1a"], hoeheM: 0.6, bluete: [155, 205],
    lagen: ["acker", "damm"], hoehen: [0, 1200],
  },
  kornblume: {
    titel: "Kornblume", form: "kopf", farben: ["#3a6ac8", "#28489a"], hoeheM: 0.6, bluete: [160, 210],
    lagen: ["acker", "garten"], hoehen: [0, 1200], zackig: true,
  },
  glockenblume: {
    titel: "Wiesenglockenblume", form: "glocke", farben: ["#8a6ac8", "#6a4aa8"], hoeheM: 0.5, bluete: [155, 225],
    lagen: ["mager", "wiese", "waldrand", "garten"], hoehen: [0, 2000],
  },
  enzian: {
    titel: "Enzian", form: "trompete", farben: ["#2a4ab8", "#1a2e88"], hoeheM: 0.1, bluete: [150, 200], lagen: ["alp"],
    hoehen: [1200, 2600], bezugM: 1800,
  },
  arnika: {
    titel: "Arnika", form: "stern", farben: ["#f2b028", "#d8901a"], hoeheM: 0.4, bluete: [165, 205],
    lagen: ["alp", "mager"], hoehen: [900, 2400], bezugM: 1600, blaetter: 11,
  },
  fingerhut: {
    titel: "Roter Fingerhut", form: "aehre", farben: ["#c8507a", "#9a3058"], hoeheM: 1.2, bluete: [160, 210],
    lagen: ["waldrand", "wald", "garten"], hoehen: [300, 1600], glocken: true,
  },
  schwertlilie: {
    titel: "Wasserschwertlilie", form: "schwert", farben: ["#f0cc28", "#a87a1a"], hoeheM: 0.8, bluete: [140, 175],
    lagen: ["ufer", "garten"], hoehen: [0, 1000],
  },
  natternkopf: {
    titel: "Natternkopf", form: "aehre", farben: ["#3a6ad0", "#c84a8a"], hoeheM: 0.6, bluete: [160, 240],
    lagen: ["damm", "mager"], hoehen: [0, 1800],
  },
  koenigskerze: {
    titel: "Königskerze", form: "aehre", farben: ["#f2d02a", "#c8a020"], hoeheM: 1.5, bluete: [185, 240],
    lagen: ["damm", "waldrand"], hoehen: [0, 1800], kerze: true,
  },
  schafgarbe: {
    titel: "Schafgarbe", form: "dolde", farben: ["#f0eee0", "#d8d4c4"], hoeheM: 0.5, bluete: [165, 270],
    lagen: ["wiese", "mager", "damm"], hoehen: [0, 2200],
  },
  wegwarte: {
    titel: "Wegwarte", form: "stern", farben: ["#8ab0e8", "#5a7ac0"], hoeheM: 0.8, bluete: [185, 265],
    lagen: ["damm", "acker"], hoehen: [0, 1400], blaetter: 10,
  },
  johanniskraut: {
    titel: "Johanniskraut", form: "stern", farben: ["#f2c41e", "#d89a14"], hoeheM: 0.6, bluete: [175, 235],
    lagen: ["mager", "waldrand", "damm"], hoehen: [0, 1800], blaetter: 5,
  },
  blutweiderich: {
    titel: "Blutweiderich", form: "aehre", farben: ["#b0407a", "#8a2a5e"], hoeheM: 1, bluete: [185, 245],
    lagen: ["ufer"], hoehen: [0, 1200],
  },
  baerenklau: {
    titel: "Wiesenbärenklau", form: "dolde", farben: ["#f0eee2", "#d6d4c2"], hoeheM: 1.2, bluete: [160, 260],
    lagen: ["wiese", "waldrand"], hoehen: [0, 2000], gross: true,
  },
  herbstzeitlose: {
    titel: "Herbstzeitlose", form: "schale", farben: ["#d8b4dc", "#b088c0"], hoeheM: 0.15, bluete: [240, 290],
    lagen: ["wiese"], hoehen: [0, 2000], aufrecht: true, ohneBlatt: true, gr: 0.18,
  },
} satisfies Record<string, Blume>;

/**
 * The names come from the table itself. `satisfies` checks each row against Blume and still keeps
 * the literal keys; a plain annotation as Record<string, Blume> would widen this type to string,
 * and a misspelt species would compile.
 */
export type Blumenart = keyof typeof TAFEL;
/**
 * The same object under a wider type. In the narrow type of TAFEL a row without `samen` has no
 * such property, so optional fields could not be read for an arbitrary species. Readonly holds for
 * the compiler only; nothing is frozen.
 */
export const BLUMEN: Readonly<Record<Blumenart, Blume>> = TAFEL;
/**
 * Object.keys returns plain strings, hence the cast. The order is that of the rows, and it carries
 * through to the list from which waehleBlume draws, so moving a row can change which flower the
 * same `los` hits.
 */
export const BLUMENARTEN = Object.keys(BLUMEN) as readonly Blumenart[];

/** `zahl` sind die Stängel einer Gruppe. */
export const BLUMEN_VARIANTEN = [
  { name: "Trupp", zahl: [4, 7], saat: 3 },
  { name: "Einzeln", zahl: [1, 2], saat: 13 },
] as const;

// Wie die Pflanzen jeder Feldfrucht auf jeder Stufe ihres Jahres aussehen.

/** Aufrecht, geneigt mit kurzen Grannen, nickend mit langen Grannen, Rispe. */
type Aehrenart = "a" | "n" | "g" | "r";

/** Eine Pflanze im Bild eines Feldes; Maße in Metern. */
export interface Pflanzenform {
  /** Halme, Blattbusch, Hocke, Erntehaufen, Scholle, Stange, Mais, Rebe */
  f: "a" | "b" | "k" | "hf" | "sc" | "s" | "h" | "r";
  /** Hauptfarbe; aus einer Liste nimmt jede Pflanze die ihrer Nummer. Nur die Rebe hat keine. */
  t?: string | readonly string[];
  /** Zweite Farbe: Ähre, Licht, Fahne, Laub oder Knollen */
  lt?: string;
  /** Breite */
  g: number;
  /**
   * Height in metres, in the tables from 0.1 for clover in winter to 7 for hop poles. Outlines may
   * go beyond it: a sack is drawn to 1.4 times this height, so the potato heap of 0.4 gives a sack
   * of 0.56 m.
   */
  h: number;
  /** Abstand zur nächsten Pflanze in der Reihe; was einzeln steht, hält ihn nach allen Seiten */
  j: number;
  /**
   * Decides how zeichneHalme draws the form "a": without it a stalk is a single pointed blade,
   * with it a bent stalk carrying an ear. The "r" here is the panicle and has nothing to do with
   * the "r" of `f`, which is the vine.
   */
  ae?: Aehrenart;
  /** Stoppeln */
  st?: boolean;
  /** Farbe der Blüten */
  bl?: string;
  /** Farbe der dunklen Knollen */
  dk?: string;
  /**
   * Colour of the sack. Setting it also switches sacks on: zeichneErntehaufen then draws a sack
   * instead of the heap for plants whose variation is above 0.62.
   */
  sack?: string;
  /**
   * Colour of the leaves lying beside a harvest heap; without it that patch is left out.
   */
  laub?: string;
  /** längliche Rüben */
  lang?: boolean;
  /**
   * A colour, set in the tables for ripe maize alone.
   */
  kolben?: string;
  /** Höhe der Ranken als Anteil der Stange */
  gh?: number;
  /** Breite der Ranken */
  gb?: number;
  /**
   * Adds a darker cap over the top of a stook. It shows only when the plant is large enough for
   * detail.
   */
  haube?: boolean;
  /**
   * Colour of a pole that sticks out of the stack up to 1.15 times its height, so clover hay of
   * 1.6 m reaches 1.84 m. Drawn only with detail. Not to be confused with the form "s", where the
   * pole is the plant itself.
   */
  stange?: string;
}

/** `q` steht neben `p`; nackter Boden hat keine von beiden. */
export interface Fruchtstufe {
  /**
   * May be absent in a valid stage: an empty object means a known stage with bare ground.
   */
  p?: Pflanzenform;
  /**
   * In the tables only cabbage in the stage "koepfe" has one: a pale form of 0.32 by 0.26 m next
   * to the dark one of 0.6 by 0.36 m, both at the same spacing of 0.55 m.
   */
  q?: Pflanzenform;
}

/**
 * Stage names are plain strings here, so the compiler does not notice a misspelt one; the lookup
 * just yields undefined. The test of the calendar compares the names.
 */
type Stufen = Readonly<Record<string, Fruchtstufe>>;
/**
 * The order counts: the first colour becomes `t`, the second `lt`.
 */
type HalmUndAehre = readonly [halm: string, aehre: string];

/**
 * Shared objects, not copies: changing "keim" changes the sprouts of cereals, beets, chicory,
 * rape, flax, beans, buckwheat and maize at once. In the calendar of winter wheat "keim" comes
 * first, in autumn, then "saat" over the winter and "aufgang" in spring. `satisfies` keeps the
 * three names known, so SAAT_STUFEN.keim is a checked access.
 */
const SAAT_STUFEN = {
  saat: { p: { f: "a", t: "#56743a", g: 0.12, h: 0.15, j: 0.4 } },
  keim: { p: { f: "a", t: "#86b452", g: 0.1, h: 0.12, j: 0.4 } },
  aufgang: { p: { f: "a", t: "#6a9c3c", g: 0.14, h: 0.22, j: 0.4 } },
} satisfies Stufen;

/**
 * Builds the cereal stages from the height of the ripe crop. Young plants reach 0.3 of it and
 * green ones 0.9, so wheat with 1.1 m stands at 0.33, 0.99 and 1.1 m. The stooks have a fixed size
 * and colour, whatever the cereal.
 */
function getreideStufen(hoeheM: number, ae: Aehrenart, gruen: HalmUndAehre, reif: HalmUndAehre): Stufen {
  // "furche", "egge" and "stoppel" are left out on purpose, since feldMuster supplies them for any
  // crop. "jung" has no `ae` and is therefore drawn as bare blades, although it shares its colour
  // with the green stalks.
  return {
    ...SAAT_STUFEN,
    jung: { p: { f: "a", t: gruen[0], g: 0.16, h: 0.3 * hoeheM, j: 0.45 } },
    gruen: { p: { f: "a", ae, t: gruen[0], lt: gruen[1], g: 0.24, h: 0.9 * hoeheM, j: 0.6 } },
    reif: { p: { f: "a", ae, t: reif[0], lt: reif[1], g: 0.24, h: hoeheM, j: 0.6 } },
    hocken: { p: { f: "k", haube: true, t: "#dcc680", lt: "#a08848", g: 1.2, h: 1.3, j: 8 } },
  };
}

/**
 * The stage names must agree with those in FRUCHTKALENDER; a stage the calendar names but neither
 * this table nor AUF_JEDEM_ACKER holds fails the test there. An empty entry, such as "daemme" for
 * potatoes, counts as known. `satisfies` checks the rows while keeping the crop names for
 * Feldfrucht.
 */
const TAFEL = {
  weizen: getreideStufen(1.1, "a", ["#5c8040", "#8aac5c"], ["#c2a85e", "#b48f42"]),
  roggen: getreideStufen(1.6, "n", ["#5a7a54", "#8a9e84"], ["#ab9c6c", "#857650"]),
  dinkel: getreideStufen(1.3, "a", ["#5e8244", "#88a85e"], ["#b89c56", "#94683a"]),
  hafer: getreideStufen(1, "r", ["#5c8050", "#9ab88a"], ["#c4b680", "#f2eacc"]),
  gerste: getreideStufen(0.85, "g", ["#668c4a", "#a0bc80"], ["#c4ae66", "#ecdcaa"]),
  kartoffel: {
    daemme: {},
    triebe: { p: { f: "b", t: "#5f8a3a", lt: "#7aa84c", g: 0.25, h: 0.18, j: 0.45 } },
    kraut: { p: { f: "b", t: "#4a7432", lt: "#6a9a46", g: 0.6, h: 0.32, j: 0.55 } },
    bluete: { p: { f: "b", t: "#4a7432", lt: "#6a9a46", g: 0.6, h: 0.35, j: 0.55, bl: "#f2ecf6" } },
    welk: { p: { f: "b", t: "#8a8a3e", lt: "#a8a456", g: 0.5, h: 0.3, j: 0.55 } },
    ernte: { p: { f: "hf", t: "#6e5438", lt: "#c8a870", g: 0.9, h: 0.4, j: 11, dk: "#9a7a50", sack: "#c8b48a" } },
  },
  rueben: {
    keim: SAAT_STUFEN.keim,
    rosette: { p: { f: "b", t: "#5e8e3a", lt: "#86b456", g: 0.3, h: 0.18, j: 0.32 } },
    dach: { p: { f: "b", t: "#376626", lt: "#5a8a3a", g: 0.5, h: 0.42, j: 0.4 } },
    rodung: {
      p: { f: "hf", t: "#6a5838", lt: "#ece2c8", g: 0.9, h: 0.4, j: 9, lang: true, dk: "#d2c4a0", laub: "#6e7e40" },
    },
  },
  zichorie: {
    keim: SAAT_STUFEN.keim,
    rosette: { p: { f: "b", t: "#5a8a4a", lt: "#7aac62", g: 0.32, h: 0.2, j: 0.3 } },
    dach: { p: { f: "b", t: "#46703a", lt: "#68985a", g: 0.42, h: 0.35, j: 0.36 } },
    rodung: {
      p: { f: "hf", t: "#6a5838", lt: "#e6dcc0", g: 0.8, h: 0.35, j: 9, lang: true, dk: "#c8b894", laub: "#6a7a48" },
    },
  },
  kraut: {
    setzlinge: { p: { f: "b", t: "#6e9a90", lt: "#90bab0", g: 0.18, h: 0.12, j: 0.55 } },
    rosette: { p: { f: "b", t: "#5e8a84", lt: "#88b2a8", g: 0.45, h: 0.28, j: 0.55 } },
    koepfe: {
      p: { f: "b", t: "#4e7a76", lt: "#77a39c", g: 0.6, h: 0.36, j: 0.55 },
      q: { f: "b", t: "#b8d0b4", lt: "#d4e4cc", g: 0.32, h: 0.26, j: 0.55 },
    },
    ernte: { p: { f: "b", t: "#6a8a70", lt: "#88a88c", g: 0.28, h: 0.1, j: 0.55 } },
  },
  klee: {
    winter: { p: { f: "b", t: "#3e4a2e", lt: "#56643e", g: 0.22, h: 0.1, j: 0.5 } },
    frisch: { p: { f: "b", t: "#40662a", lt: "#5e8a40", g: 0.28, h: 0.18, j: 0.4 } },
    dicht: { p: { f: "b", t: "#365a24", lt: "#4e7a36", g: 0.36, h: 0.32, j: 0.4 } },
    bluete: { p: { f: "b", t: "#365a24", lt: "#4e7a36", g: 0.38, h: 0.36, j: 0.4, bl: "#c4487a" } },
    heu: { p: { f: "k", t: "#8a9a4a", lt: "#6a7a34", g: 1, h: 1.6, j: 9, stange: "#5a4630" } },
    kurz: { p: { f: "b", t: "#4a6230", lt: "#627c40", g: 0.24, h: 0.12, j: 0.45 } },
  },
  luzerne: {
    winter: { p: { f: "b", t: "#3e4a2e", lt: "#56643e", g: 0.22, h: 0.1, j: 0.5 } },
    frisch: { p: { f: "b", t: "#3e6a2c", lt: "#5a8a40", g: 0.28, h: 0.2, j: 0.4 } },
    dicht: { p: { f: "a", t: "#3e6a2c", g: 0.3, h: 0.55, j: 0.4 } },
    bluete: { p: { f: "a", t: "#3e6a2c", lt: "#7a5aa8", g: 0.3, h: 0.6, j: 0.4, ae: "a" } },
    heu: { p: { f: "k", t: "#7a8e46", lt: "#5e7034", g: 1, h: 1.7, j: 9, stange: "#5a4630" } },
    kurz: { p: { f: "b", t: "#4a6230", lt: "#627c40", g: 0.24, h: 0.12, j: 0.45 } },
  },
  raps: {
    keim: SAAT_STUFEN.keim,
    rosette: { p: { f: "b", t: "#4e6040", lt: "#6e8458", g: 0.26, h: 0.14, j: 0.35 } },
    trieb: { p: { f: "a", t: "#4a6a38", g: 0.25, h: 0.5, j: 0.4 } },
    bluete: { p: { f: "b", t: "#e2d22e", lt: "#f8ee74", g: 0.45, h: 1.1, j: 0.45 } },
    schoten: { p: { f: "a", t: "#6e7a34", lt: "#8a8a40", g: 0.35, h: 1.2, j: 0.45, ae: "r" } },
  },
  flachs: {
    keim: SAAT_STUFEN.keim,
    jung: { p: { f: "a", t: "#5a8a44", g: 0.12, h: 0.35, j: 0.4 } },
    bluete: { p: { f: "a", t: "#5a8a44", lt: "#a8c4f0", g: 0.16, h: 0.8, j: 0.4, ae: "r" } },
    kapseln: { p: { f: "a", t: "#8a8a48", lt: "#a89a58", g: 0.16, h: 0.85, j: 0.4, ae: "r" } },
    raufe: { p: { f: "k", t: "#b8a070", lt: "#94804e", g: 0.5, h: 0.8, j: 4 } },
  },
  ackerbohne: {
    keim: SAAT_STUFEN.keim,
    jung: { p: { f: "b", t: "#4e8040", lt: "#70a05a", g: 0.28, h: 0.3, j: 0.3 } },
    bluete: { p: { f: "b", t: "#3e6634", lt: "#5a8a4a", g: 0.4, h: 0.8, j: 0.35, bl: "#f2f0ea" } },
    schoten: { p: { f: "b", t: "#46603a", lt: "#647e50", g: 0.4, h: 0.85, j: 0.35 } },
    reif: { p: { f: "b", t: "#3e3426", lt: "#5a4c36", g: 0.34, h: 0.8, j: 0.35 } },
  },
  buchweizen: {
    keim: SAAT_STUFEN.keim,
    jung: { p: { f: "b", t: "#4e8040", lt: "#a04a3a", g: 0.22, h: 0.25, j: 0.35 } },
    bluete: { p: { f: "b", t: "#e8e0e0", lt: "#fbf6f6", g: 0.36, h: 0.6, j: 0.35 } },
    reif: { p: { f: "b", t: "#6a3a2a", lt: "#8a4a32", g: 0.34, h: 0.6, j: 0.35 } },
  },
  mais: {
    keim: SAAT_STUFEN.keim,
    jung: { p: { f: "h", t: "#5e9a3a", g: 0.3, h: 0.4, j: 0.5 } },
    hoch: { p: { f: "h", t: "#4e8a30", g: 0.6, h: 1.8, j: 0.5 } },
    fahnen: { p: { f: "h", t: "#4e8a30", lt: "#b3ab62", g: 0.6, h: 2.4, j: 0.5 } },
    reif: { p: { f: "h", t: "#b8a060", lt: "#d8c480", g: 0.55, h: 2.2, j: 0.5, kolben: "#e0c060" } },
  },
  tabak: {
    bestand: { p: { f: "b", t: "#4f7e34", lt: "#76a64e", g: 0.75, h: 1.1, j: 0.6 } },
  },
  gemuese: {
    bestand: {
      p: { f: "b", t: ["#4e7a70", "#6a9a3a", "#86b05a", "#3e6a4a"], lt: "#a0c47a", g: 0.38, h: 0.28, j: 0.42 },
    },
  },
  hopfen: {
    stangen: { p: { f: "k", t: "#9a8466", lt: "#6e5a42", g: 1.4, h: 3.2, j: 12 } },
    gesteckt: { p: { f: "s", t: "#a89c86", g: 0.12, h: 7, j: 1.6 } },
    ranken: { p: { f: "s", t: "#a89c86", lt: "#6a9a46", g: 0.12, h: 7, j: 1.6, gh: 0.35, gb: 0.35 } },
    wuchs: { p: { f: "s", t: "#a89c86", lt: "#4a7e32", g: 0.12, h: 7, j: 1.6, gh: 0.9, gb: 0.7 } },
    dolden: { p: { f: "s", t: "#a89c86", lt: "#4f8436", g: 0.12, h: 7, j: 1.6, gh: 1, gb: 0.8 } },
    ernte: { p: { f: "s", t: "#a89c86", g: 0.12, h: 7, j: 3.2 } },
  },
  spargel: {
    winter: {},
    daemme: {},
    kraut: { p: { f: "b", t: "#6a9a4a", lt: "#8cbc66", g: 0.7, h: 1, j: 0.45 } },
    gelb: { p: { f: "b", t: "#c8a83e", lt: "#e0c45a", g: 0.7, h: 1, j: 0.45 } },
  },
  rebe: {
    winter: { p: { f: "r", g: 0.1, h: 1.5, j: 1.2 } },
    austrieb: { p: { f: "r", g: 0.3, h: 1.1, j: 1.2 } },
    laub: { p: { f: "r", g: 0.6, h: 1.55, j: 1.2 } },
    lese: { p: { f: "r", g: 0.6, h: 1.55, j: 1.2 } },
    herbst: { p: { f: "r", g: 0.55, h: 1.45, j: 1.2 } },
  },
} satisfies Record<string, Stufen>;

/**
 * Follows the table: a new row there is at once a valid crop for the mixtures in anbau.ts. Pasture
 * has no row and so is not a Feldfrucht.
 */
export type Feldfrucht = keyof typeof TAFEL;
/**
 * The same object under a wider type, so that any stage can be asked of any crop; TAFEL itself
 * knows just the stages written in each row.
 */
export const FELDFRUECHTE: Readonly<Record<Feldfrucht, Stufen>> = TAFEL;

/**
 * Clods of 0.4 m, one every 1.1 m. The light colour goes on their upper side when detail is drawn.
 */
export const FURCHE_MUSTER: Fruchtstufe = { p: { f: "sc", t: "#6b4f38", lt: "#917254", g: 0.4, h: 0.16, j: 1.1 } };
/**
 * Empty but not undefined: the harrowed field is a known stage on which nothing is drawn.
 */
const EGGE_MUSTER: Fruchtstufe = {};
/**
 * With `st` set, `lt` is the colour of the cut ends. The test compares this object by identity, so
 * feldMuster has to hand it out uncopied.
 */
export const STOPPEL_MUSTER: Fruchtstufe = {
  p: { f: "a", st: true, t: "#c8b47a", lt: "#ece0b0", g: 0.14, h: 0.16, j: 0.4 },
};

/**
 * These win over a crop's own stage of the same name in feldMuster.
 */
const AUF_JEDEM_ACKER: Stufen = { furche: FURCHE_MUSTER, egge: EGGE_MUSTER, stoppel: STOPPEL_MUSTER };

/** Hocken, Heinzen und Erntehaufen stehen einzeln auf dem Feld, nicht dicht an dicht in Reihen. */
export const stehtEinzeln = ({ f }: Pflanzenform): boolean => f === "k" || f === "hf";

/**
 * Three answers are possible. A filled entry says what to draw, an empty one says the ground is
 * bare, and undefined says there is no pattern, as for "weizen" in "winter". Callers must keep the
 * last two apart if they want to detect unknown stages.
 */
export function feldMuster(frucht: string, stufe: string): Fruchtstufe | undefined {
  // Has to come before the shared stages, or a pasture asked for "stoppel" would get stubble.
  if (frucht === "weide") return undefined;
  // The cast lets any string through, and `?.` catches a crop without a row. Such a crop still
  // gets the three shared stages: an unknown name with "furche" gives FURCHE_MUSTER.
  return AUF_JEDEM_ACKER[stufe] ?? FELDFRUECHTE[frucht as Feldfrucht]?.[stufe];
}

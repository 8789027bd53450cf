// Vieh und Wild der Landschaft.

export type Tierpose = "stehen" | "grasen" | "gehen";
/**
 * Each value is a key of KOEPFE in tierkopf.ts, which gives the head its size and its drawing
 * function. "pferd" and "hund" also decide the hoof colour.
 */
export type Kopfform = "rind" | "pferd" | "ziege" | "gaemse" | "schaf" | "reh" | "hund";

export interface Fell {
  name: string;
  /**
   * The order is fixed, since the drawing code picks shades by position: 1 fills trunk and near
   * legs, 0 the far legs and the belly shadow, 2 the light on the back.
   */
  ton: readonly [dunkel: string, mittel: string, hell: string];
  maul?: string;
  /**
   * Setting this colour is what turns the patches on; without it `viel` has no effect.
   */
  flecken?: string;
  /**
   * Read by the cattle head only: the face turns white and the ear takes the middle shade instead
   * of the dark one, so that it stands out.
   */
  kopfWeiss?: boolean;
  /** vier Flecken statt drei */
  viel?: boolean;
  /** Farbe von Mähne und Schweif */
  mahne?: string;
  /** Farbe der Ohren */
  abzeichen?: string;
  /**
   * Without it a goat or chamois face takes the middle shade, a sheep's face the dark one.
   */
  gesicht?: string;
  spiegel?: string;
  /**
   * Colours two things at once: the line along the back and the band across a goat's or chamois's
   * face.
   */
  streif?: string;
  /**
   * Also colours the dog's muzzle, which otherwise takes the light shade.
   */
  brust?: string;
  /**
   * Spot above the dog's eye; if it is absent, the spot falls back to the black of the eye.
   */
  brand?: string;
  kamm?: string;
}

interface Tierangabe {
  titel: string;
  /**
   * Goes into the stroke width. The size in the picture comes from the h given to `tier`, not from
   * here.
   */
  widerristM: number;
  /**
   * Needs at least one entry, because the first one stands in for an index out of range. The
   * position is also the `fell` number and feeds the seed of the variants, so inserting a coat in
   * the middle changes the look of those behind it.
   */
  felle: readonly Fell[];
}

/** `lang`, `bauch` (über dem Boden) und `hals` sind Vielfache des Widerrists. */
export interface Vierbeiner extends Tierangabe {
  /**
   * Braunvieh with 1.55 becomes 31 long at h = 20.
   */
  lang: number;
  /**
   * The rest up to the back is the depth of the trunk: 0.46 at h = 20 puts the belly 9.2 above the
   * ground and leaves 10.8.
   */
  bauch: number;
  hals: number;
  kopf: Kopfform;
  horn?: "rind" | "eringer" | "ziege" | "gaemse" | "reh";
  /**
   * "spiegel" is drawn as a patch that stays still. The others are keys of the table in
   * zeichneSchwanz, so a new value needs an entry there.
   */
  schwanz: "quaste" | "schweif" | "rute" | "spiegel" | "stummel";
  glocke?: boolean;
  maehne?: boolean;
  bart?: boolean;
  /**
   * Swaps the smooth outline for a curly one, adds locks in large pictures, and leaves out the
   * hooves in small ones.
   */
  wolle?: boolean;
  /**
   * Thinner legs, 0.1 h instead of 0.16 h, and a belly that hardly sags.
   */
  schlank?: boolean;
  /**
   * The table rows leave this out. It is declared so that `vogel` can be read on the union and a
   * falsy value narrows to Vierbeiner.
   */
  vogel?: false;
}

interface Vogel extends Tierangabe {
  vogel: true;
}

// biome-ignore format: Tabelle
const TAFEL = {
  braunvieh: {
    titel: "Braunvieh", widerristM: 1.35, lang: 1.55, bauch: 0.46, kopf: "rind", hals: 0.42, horn: "rind",
    schwanz: "quaste", glocke: true,
    felle: [
      { name: "Graubraun", ton: ["#5e4b3e", "#7e6654", "#a08a74"], maul: "#d8ccb8" },
      { name: "Dunkel", ton: ["#4e3e32", "#6a5646", "#8c7660"], maul: "#d0c4b0" },
    ],
  },
  simmentaler: {
    titel: "Simmentaler Fleckvieh", widerristM: 1.38, lang: 1.6, bauch: 0.46, kopf: "rind", hals: 0.42, horn: "rind",
    schwanz: "quaste", glocke: true,
    felle: [
      { name: "Rotfleck", ton: ["#8a4a26", "#b0662e", "#cc8a4e"], flecken: "#f2ebe0", kopfWeiss: true },
      { name: "Hell", ton: ["#9a5a30", "#c2783e", "#dca064"], flecken: "#f2ebe0", kopfWeiss: true, viel: true },
    ],
  },
  schwarzfleck: {
    titel: "Freiburger Schwarzfleck", widerristM: 1.35, lang: 1.55, bauch: 0.46, kopf: "rind", hals: 0.42,
    horn: "rind", schwanz: "quaste", glocke: true,
    felle: [
      { name: "Schwarzfleck", ton: ["#1e1c1c", "#2e2b2a", "#4a4644"], flecken: "#f0ece4" },
    ],
  },
  eringer: {
    titel: "Eringer", widerristM: 1.2, lang: 1.5, bauch: 0.44, kopf: "rind", hals: 0.38, horn: "eringer",
    schwanz: "quaste", glocke: true,
    felle: [
      { name: "Schwarz", ton: ["#1e1a18", "#2e2824", "#4a3e34"] },
      { name: "Rotschwarz", ton: ["#3a2418", "#52321e", "#6e4628"] },
    ],
  },
  hinterwaelder: {
    titel: "Hinterwälder", widerristM: 1.18, lang: 1.5, bauch: 0.45, kopf: "rind", hals: 0.4, horn: "rind",
    schwanz: "quaste", glocke: true,
    felle: [
      { name: "Gelbscheck", ton: ["#8e5e2e", "#b4824a", "#d4a66c"], flecken: "#f2ebe0", kopfWeiss: true, viel: true },
    ],
  },
  gelbvieh: {
    titel: "Gelbvieh", widerristM: 1.38, lang: 1.6, bauch: 0.46, kopf: "rind", hals: 0.42, horn: "rind",
    schwanz: "quaste",
    felle: [
      { name: "Semmelgelb", ton: ["#a07a42", "#c8a266", "#e2c48a"], maul: "#f0e2c8" },
    ],
  },
  rotvieh: {
    titel: "Rotes Höhenvieh", widerristM: 1.3, lang: 1.55, bauch: 0.46, kopf: "rind", hals: 0.42, horn: "rind",
    schwanz: "quaste",
    felle: [
      { name: "Rot", ton: ["#5a2414", "#7e341e", "#a04c2e"], maul: "#d8c4ae" },
    ],
  },
  schwarzbunt: {
    titel: "Schwarzbuntes Niederungsvieh", widerristM: 1.4, lang: 1.62, bauch: 0.47, kopf: "rind", hals: 0.42,
    horn: "rind", schwanz: "quaste",
    felle: [
      { name: "Schwarzbunt", ton: ["#1a1818", "#2a2726", "#46423f"], flecken: "#f4f0e8", viel: true },
    ],
  },
  pferd: {
    titel: "Freiberger Pferd", widerristM: 1.55, lang: 1.15, bauch: 0.56, kopf: "pferd", hals: 0.48,
    schwanz: "schweif", maehne: true,
    felle: [
      { name: "Braun", ton: ["#4a2e1e", "#6a4026", "#8e5a36"], mahne: "#241a14" },
      { name: "Fuchs", ton: ["#6a3a1a", "#8e5022", "#b47034"], mahne: "#5a3016" },
      { name: "Schimmel", ton: ["#8a8680", "#b6b2aa", "#dcd8d0"], mahne: "#6a665e" },
      { name: "Rappe", ton: ["#1a1614", "#2a2420", "#3e3530"], mahne: "#0e0c0a" },
      { name: "Falbe", ton: ["#8a6a3a", "#b08c52", "#d2b278"], mahne: "#2a2018" },
    ],
  },
  ziege: {
    titel: "Ziege", widerristM: 0.75, lang: 1.25, bauch: 0.5, kopf: "ziege", hals: 0.45, horn: "ziege",
    schwanz: "stummel", bart: true,
    felle: [
      { name: "Saanen, weiß", ton: ["#cfc8bc", "#e8e2d6", "#faf6ee"] },
      { name: "Gemsfarbig", ton: ["#5a3a22", "#7e5432", "#a0703e"], abzeichen: "#1e1814" },
    ],
  },
  schaf: {
    titel: "Schaf", widerristM: 0.7, lang: 1.3, bauch: 0.42, kopf: "schaf", hals: 0.3, schwanz: "stummel", wolle: true,
    felle: [
      { name: "Weiß", ton: ["#c8c0b0", "#e2dccc", "#f4f0e6"], gesicht: "#3a3430" },
      { name: "Braun", ton: ["#5a524a", "#746a60", "#948a7e"], gesicht: "#2a2622" },
    ],
  },
  reh: {
    titel: "Reh", widerristM: 0.72, lang: 1.15, bauch: 0.62, kopf: "reh", hals: 0.5, horn: "reh", schwanz: "spiegel",
    schlank: true,
    felle: [
      { name: "Sommerfell", ton: ["#7a4a26", "#9c6436", "#bc8650"], spiegel: "#f0e6d4" },
      { name: "Winterfell", ton: ["#5e4a3a", "#7a6250", "#98806a"], spiegel: "#f0e6d4" },
    ],
  },
  gaemse: {
    titel: "Gämse", widerristM: 0.78, lang: 1.15, bauch: 0.56, kopf: "gaemse", hals: 0.45, horn: "gaemse",
    schwanz: "stummel",
    felle: [
      { name: "Sommerfell", ton: ["#6a4e32", "#8a6a44", "#ac8c60"], gesicht: "#f0e8d8", streif: "#1e1814" },
      { name: "Winterfell", ton: ["#2a2420", "#3e3530", "#5a4e46"], gesicht: "#f0e8d8", streif: "#14100e" },
    ],
  },
  hund: {
    titel: "Sennenhund", widerristM: 0.62, lang: 1.15, bauch: 0.5, kopf: "hund", hals: 0.35, schwanz: "rute",
    felle: [
      { name: "Dreifarbig", ton: ["#1e1a18", "#2e2824", "#4a403a"], brust: "#f2ece2", brand: "#a8622e" },
    ],
  },
  huhn: {
    titel: "Huhn", widerristM: 0.35, vogel: true,
    felle: [
      { name: "Braun", ton: ["#8a4a22", "#b06a32", "#d08c4a"], kamm: "#c8281e" },
      { name: "Weiß", ton: ["#cfc8bc", "#ebe6dc", "#fbf8f2"], kamm: "#c8281e" },
    ],
  },
} satisfies Record<string, Vierbeiner | Vogel>;

/**
 * Taken from the keys of the table, so a new row extends the type, the variants and the test over
 * all breeds without further lists.
 */
export type Rasse = keyof typeof TAFEL;
/**
 * Widened to the union on purpose: callers see the optional fields and can tell birds apart by
 * `vogel`, which the narrow literal types of the table would not allow evenly.
 */
export const TIERE: Readonly<Record<Rasse, Vierbeiner | Vogel>> = TAFEL;
/**
 * Object.keys returns plain strings; the cast holds because the object is the table itself. The
 * order is that of the rows.
 */
export const RASSEN = Object.keys(TIERE) as readonly Rasse[];

export interface Tiervariante {
  name: string;
  /**
   * Index into `felle` of the breed, not a colour.
   */
  fell: number;
  pose: Tierpose;
  saat: number;
}

/**
 * Yields two variants per coat, standing first, so the place in the list is 2 * fell, plus 1 for
 * the lowered head. Place 3 is the second coat with its head down, seed 17.
 */
function variantenVon({ felle, vogel }: Vierbeiner | Vogel): readonly Tiervariante[] {
  return felle.flatMap(({ name }, fell): Tiervariante[] => [
    { name: `${name}, steht`, fell, pose: "stehen", saat: 3 + 10 * fell },
    { name: `${name}, ${vogel ? "pickt" : "grast"}`, fell, pose: "grasen", saat: 7 + 10 * fell },
  ]);
}

/**
 * Built once on loading. fromEntries forgets the key type, and the cast restores it, which is
 * right because the entries run over RASSEN.
 */
export const TIER_VARIANTEN = Object.fromEntries(
  RASSEN.map((rasse) => [rasse, variantenVon(TIERE[rasse])]),
) as Readonly<Record<Rasse, readonly Tiervariante[]>>;

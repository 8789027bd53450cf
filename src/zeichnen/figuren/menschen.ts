// Die Leute von 1903 und was sie tragen.

export type Kleid = "gehrock" | "rock" | "kittel" | "kind" | "uniform" | "senn" | "maeher";
// biome-ignore format: Tabelle
export type Hut =
  | "melone" | "zylinder" | "stroh" | "filz" | "damenhut" | "matrosen"
  | "kappe" | "muetze" | "kaeppi" | "kopftuch" | "zoepfe";
/**
 * A new entry here also needs a drawing in `GEPAECK`.
 */
export type Gepaeck = "koffer" | "koffer2" | "stock" | "schirm" | "tasche" | "korb" | "kelle";

/**
 * One costume. The optional fields take effect only where the chosen drawing reads them, so a
 * field may be set and still change nothing.
 */
export interface Menschenvariante {
  name: string;
  /** Rock, Hemd oder Mieder */
  jacke: string;
  /** Hose oder Frauenrock */
  hose: string;
  /**
   * null means bareheaded; the hair is drawn in either case except under "kopftuch" and "zoepfe".
   */
  hut: Hut | null;
  /**
   * If missing, the hat takes the hair colour.
   */
  hutFarbe?: string;
  /** Hutband und Schirmtuch */
  band?: string;
  /**
   * Read by "damenhut" alone.
   */
  feder?: boolean;
  /**
   * The beard has no colour of its own; it is the hair colour, slightly darkened.
   */
  bart?: boolean;
  /**
   * Replaces the diced hair colour in `zeichneFigur`. The mower does not read it and has a fixed
   * hair colour.
   */
  haar?: string;
  /** beim Senn auch die Hosenträger */
  weste?: string;
  /**
   * Takes over the sleeves and, on a skirted figure, the bodice; `jacke` then shrinks to a
   * narrower piece on top.
   */
  bluse?: string;
  /**
   * Drawn on skirted figures only.
   */
  schuerze?: string;
  /**
   * Its neckline is cut out in the colour of `jacke`, so the two should differ to be visible.
   */
  kragen?: string;
  /**
   * Puts a child into the skirt drawing although its type has no "rock"; the legs remain visible
   * below the shorter hem.
   */
  rock?: boolean;
  /**
   * Factor on the requested pixel height, 1 if missing. A figure asked for at 60 px with 0.8 is
   * drawn 48 px high, and the size limit for eyes applies to the reduced height.
   */
  groesse?: number;
  /**
   * "kelle" also changes the pose, since the right arm is raised for it.
   */
  traegt?: Gepaeck;
}

export interface Menschentyp {
  titel: string;
  /**
   * Affects the outline width only. The drawn height comes from the caller's pixels, so the caller
   * has to scale a child against an adult.
   */
  groesseM: number;
  /**
   * Chooses the drawing: "maeher" goes to `zeichneMaeher`, the rest to `zeichneFigur`, where it
   * also sets body width, hem and buttons.
   */
  kleid: Kleid;
  /**
   * Must not be empty, because entry 0 stands in for an unknown index. Callers choose by position
   * and the default seed is derived from it too, so add new costumes at the end to keep existing
   * pictures.
   */
  varianten: readonly Menschenvariante[];
}

// biome-ignore format: Tabelle
export const MENSCHEN: Readonly<Record<string, Menschentyp>> = {
  herr: { titel: "Herr (Reisender)", groesseM: 1.72, kleid: "gehrock", varianten: [
    { name: "Melone, Koffer", jacke: "#2e3038", hose: "#3a3c44", hut: "melone", hutFarbe: "#1e1e22", traegt: "koffer" },
    { name: "Strohhut, Stock", jacke: "#5a4e40", hose: "#6a604e", hut: "stroh", hutFarbe: "#d8c48a", traegt: "stock" },
    { name: "Zylinder", jacke: "#1e2026", hose: "#2e3036", hut: "zylinder", hutFarbe: "#141416" },
    { name: "Vollbart, Melone", jacke: "#3a3630", hose: "#2e2c2a", hut: "melone", hutFarbe: "#1e1e22",
      bart: true, traegt: "tasche" },
    { name: "Alter Herr, Stock", jacke: "#4a4038", hose: "#3a3430", hut: null,
      haar: "#9a948a", bart: true, traegt: "stock" },
  ] },
  dame: { titel: "Dame (Reisende)", groesseM: 1.6, kleid: "rock", varianten: [
    { name: "Dunkel, Hut", jacke: "#3a2e44", hose: "#2e2638", hut: "damenhut", hutFarbe: "#4a3a2a",
      band: "#a8344a", traegt: "tasche" },
    { name: "Hell, Schirm", jacke: "#c8bca4", hose: "#8a7a64", hut: "damenhut", hutFarbe: "#e8dcc0",
      band: "#4a6a8a", traegt: "schirm" },
    { name: "Grün, Hut mit Feder", jacke: "#3e5040", hose: "#2e3a30", hut: "damenhut", hutFarbe: "#2e2620",
      band: "#c8a040", feder: true },
    { name: "Reisekleid, Koffer", jacke: "#6a5a4a", hose: "#4a3e34", hut: "damenhut", hutFarbe: "#6a6050",
      band: "#3a4450", traegt: "koffer" },
  ] },
  bauer: { titel: "Bauer", groesseM: 1.7, kleid: "kittel", varianten: [
    { name: "Blauer Kittel", jacke: "#3e5a8a", hose: "#4a4038", hut: "filz", hutFarbe: "#3a3028" },
    { name: "Weste, Hemd", jacke: "#e8e0d0", hose: "#5a4a3a", hut: "stroh", hutFarbe: "#d0bc80", weste: "#3a3a30" },
    { name: "Mütze, Bart", jacke: "#3e5a8a", hose: "#4a4038", hut: "muetze", hutFarbe: "#3a3028", bart: true },
  ] },
  baeuerin: { titel: "Bäuerin", groesseM: 1.58, kleid: "rock", varianten: [
    { name: "Schürze, Kopftuch", jacke: "#5a3a3a", hose: "#2e2a2a", hut: "kopftuch", hutFarbe: "#8a3a2e",
      schuerze: "#4a5a8a", traegt: "korb" },
    { name: "Tracht", jacke: "#1e1a1a", hose: "#1e1a1a", hut: "kopftuch", hutFarbe: "#1e1a1a",
      schuerze: "#c8a43a", bluse: "#f0ebe0" },
  ] },
  kind: { titel: "Kind", groesseM: 1.15, kleid: "kind", varianten: [
    { name: "Bub, Mütze", jacke: "#5a6a7a", hose: "#4a3e34", hut: "muetze", hutFarbe: "#3a3a40" },
    { name: "Mädchen, Zöpfe", jacke: "#a84a4a", hose: "#a84a4a", hut: "zoepfe", hutFarbe: "#8a6a44",
      schuerze: "#f0ebe0", rock: true },
    { name: "Bub, Matrosenanzug", jacke: "#e8e4da", hose: "#2e3a5a", hut: "matrosen", hutFarbe: "#f0ece4",
      kragen: "#2e3a5a", band: "#1e2a44" },
    { name: "Mädchen, Strohhut", jacke: "#7a96b4", hose: "#7a96b4", hut: "stroh", hutFarbe: "#d8c48a",
      schuerze: "#f0ebe0", rock: true, groesse: 0.9 },
    { name: "Kleiner Bub", jacke: "#6a4a3a", hose: "#3a3430", hut: null, groesse: 0.8 },
  ] },
  beamter: { titel: "Bahnbeamter", groesseM: 1.74, kleid: "uniform", varianten: [
    { name: "Vorstand, Kelle", jacke: "#1e2a44", hose: "#1e2a44", hut: "kappe", hutFarbe: "#1e2a44",
      band: "#b82a2a", traegt: "kelle" },
    { name: "Kondukteur, Tasche", jacke: "#24304a", hose: "#24304a", hut: "kappe", hutFarbe: "#24304a",
      band: "#b82a2a", traegt: "tasche" },
  ] },
  traeger: { titel: "Gepäckträger", groesseM: 1.7, kleid: "kittel", varianten: [
    { name: "Mit Koffern", jacke: "#4a5a6a", hose: "#3a3a3a", hut: "kappe", hutFarbe: "#3a3a3a",
      band: "#c8a040", traegt: "koffer2" },
  ] },
  senn: { titel: "Senn", groesseM: 1.72, kleid: "senn", varianten: [
    { name: "Hemd, Hosenträger", jacke: "#f0ece2", hose: "#3a3028", hut: "kaeppi", hutFarbe: "#2a2420",
      weste: "#8a2a22" },
  ] },
  maeher: { titel: "Mäher mit Sense", groesseM: 1.72, kleid: "maeher", varianten: [
    { name: "Hemd, Strohhut", jacke: "#e6e0d2", hose: "#4a4038", hut: "stroh", hutFarbe: "#d0bc80" },
    { name: "Blaues Hemd", jacke: "#4a6a9a", hose: "#3a3430", hut: "filz", hutFarbe: "#3a3028" },
  ] },
};

// Die 64 Farbfelder der Empfangsgebäude je Land. Der Anfang des Namens sagt dem Shader, woraus die Fläche ist.
import type { Bahnhofsland } from "../../src/bauten/bahnhofsbauten.ts";

/**
 * Names the colour fields and paints them as a small RGBA image for one country. A name's position
 * in the list is its field number, which the mesh stores and the image is laid out by, so
 * reordering the names moves colours and numbers together.
 */
export const FELDNAMEN = [
  "p_wand",
  "q_quader",
  "k_klinker",
  "br_sockel",
  "b_bretter",
  "h_holz",
  "dz_ziegel",
  "ds_schiefer",
  "dh_hohl",
  "bl_blech",
  "glas_fenster",
  "glas_halle",
  "stein",
  "q_sandstein",
  "q_stein",
  "laden",
  "h_tor",
  "uhr",
  "u_zeiger",
  "uhrrand",
  "pf_steig",
  "metall",
  "p_gefach",
  "h_balken",
  "kamin",
  "rahmen",
  "ziegelband",
  "h_halle",
] as const;
export type Feldname = (typeof FELDNAMEN)[number];

/** Diese Felder leuchten nachts. */
const LEUCHTET: ReadonlySet<Feldname> = new Set<Feldname>(["glas_fenster", "glas_halle", "uhr", "h_halle"]);

/**
 * Complete by its type, so every field has a colour even where a country sets none.
 */
const gemeinsam: Readonly<Record<Feldname, string>> = {
  p_wand: "#e8dcc0",
  q_quader: "#cfbd9a",
  k_klinker: "#c0a888",
  br_sockel: "#a09889",
  b_bretter: "#a47a52",
  h_holz: "#7d5a3d",
  dz_ziegel: "#a9614a",
  ds_schiefer: "#646c74",
  dh_hohl: "#b9704f",
  bl_blech: "#7d8a86",
  glas_fenster: "#50606a",
  glas_halle: "#5a6a70",
  stein: "#dbd2bf",
  q_sandstein: "#d6c29b",
  q_stein: "#d2c8b4",
  laden: "#5f7f62",
  h_tor: "#6e4c34",
  uhr: "#f4efe2",
  u_zeiger: "#1e1a16",
  uhrrand: "#3a3632",
  pf_steig: "#b3a996",
  metall: "#4e5a54",
  p_gefach: "#e9dfca",
  h_balken: "#6b4a35",
  kamin: "#94604c",
  rahmen: "#efe8d8",
  ziegelband: "#ac6a50",
  h_halle: "#4b3b2e",
};

/**
 * Only the deviations from gemeinsam.
 */
const jeLand: Readonly<Record<Bahnhofsland, Partial<Record<Feldname, string>>>> = {
  CH: { h_holz: "#8a5f3e" },
  DE: {
    p_wand: "#e2d3ad",
    stein: "#d6c2a4",
    q_quader: "#c9ab8d",
    q_sandstein: "#d2b596",
    k_klinker: "#bd8f70",
    laden: "#6d7a5c",
  },
  FR: { p_wand: "#ece2cb", laden: "#8ea3a8", q_quader: "#dccba6", q_sandstein: "#e3d3b0", metall: "#7c8486" },
  IT: { p_wand: "#e6bd7c", stein: "#e6dac2", q_stein: "#dcc7a2", laden: "#52745a", metall: "#3f4a44" },
};

/**
 * Reads two hex digits; ab is 1, 3 or 5 because the # comes first.
 */
const zahl = (farbe: string, ab: number) => Number.parseInt(farbe.slice(ab, ab + 2), 16);

/** Acht mal acht Bildpunkte RGBA; die Felder zählen von der untersten Reihe an. */
export function maleFarbtafel(land: Bahnhofsland): Uint8Array {
  // Fields without a name stay opaque white.
  const bild = new Uint8Array(8 * 8 * 4).fill(255);
  for (const [k, name] of FELDNAMEN.entries()) {
    const farbe = jeLand[land][name] ?? gemeinsam[name];
    // The image starts with the top row, the fields with the bottom one. Field 10 goes to pixel 6
    // * 8 + 2 = 50. A 65th name would give a negative place, and set would throw.
    const platz = (7 - Math.floor(k / 8)) * 8 + (k % 8);
    // Alpha is no transparency here: 128 marks a glowing field, 255 any other.
    bild.set([zahl(farbe, 1), zahl(farbe, 3), zahl(farbe, 5), LEUCHTET.has(name) ? 128 : 255], platz * 4);
  }
  return bild;
}

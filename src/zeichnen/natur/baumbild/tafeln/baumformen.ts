// Wuchs, Rinde, Blüte und Frucht aller Arten, die nicht in Etagen wachsen.
import type { Baumart, Strauchart } from "../../baumarten/arten.ts";
import type { Formzeile, Laubbaumform, Palmenform, Saeulenform } from "./baumform.ts";
import type { NADELBAUMFORMEN } from "./nadelbaumformen.ts";
import { STRAUCHZEILEN } from "./strauchformen.ts";

/**
 * The species that need a full Laubbaumform with branches: every Baumart except those with a row
 * in NADELBAUMFORMEN and the two with forms of their own. NADELBAUMFORMEN is imported as a type
 * only, so its keys count here without loading the module. BAUMZEILEN is a Record over this set
 * minus Strauchart. A new Baumart that lands in neither exception therefore fails to compile until
 * it has a row, and a species moved to NADELBAUMFORMEN must lose its row here. Conifers such as
 * arve, eibe and waldfoehre have rows in BAUMZEILEN and so take this route.
 */
type MitGeaest = Exclude<Baumart, keyof typeof NADELBAUMFORMEN | "hanfpalme" | "zypresse">;

// biome-ignore format: Tabelle
const BAUMZEILEN: Record<Exclude<MitGeaest, Strauchart>, Formzeile> = {
  buche: {
    stamm: 0.24, leit: 0.6, breite: [0.62, 0.74], aeste: [6, 8], spreiz: 1.15, gabel: 0.75, krumm: 0.18, dicke: 0.05,
    wolkeR: 0.17,
    rinde: ["#8f8f86", "#6e6f67"], rindeArt: "glatt", blatt: "lagig",
  },
  eiche: {
    stamm: 0.24, leit: 0.38, breite: [0.88, 1.02], aeste: [6, 8], spreiz: 1.3, gabel: 0.95, krumm: 0.5, dicke: 0.065,
    wolkeR: 0.15,
    rinde: ["#5f4e3c", "#463a2c"], rindeArt: "laengs", blatt: "gelappt",
  },
  apfel: {
    stamm: 0.3, leit: 0.32, breite: [1, 1.15], aeste: [5, 6], spreiz: 1.3, gabel: 0.95, krumm: 0.42, dicke: 0.065,
    wolkeR: 0.16,
    rinde: ["#6e5c4a", "#544537"], rindeArt: "schuppe",
    bluete: { art: "tupfen", farben: ["#f8f1f3", "#f0c8d4", "#fbf8f6"], n: 14, gross: 0.06 },
    frucht: { farben: ["#b5332a", "#c8482e", "#d8a03a"], n: 4, gross: 0.085 },
  },
  bergahorn: {
    stamm: 0.22, leit: 0.5, breite: [0.68, 0.78], aeste: [5, 7], spreiz: 1.05, gabel: 0.85, krumm: 0.32, dicke: 0.055,
    wolkeR: 0.18,
    rinde: ["#8a8270", "#655d50"], rindeArt: "schuppe", reisig: "auf", blatt: "hand",
  },
  esche: {
    stamm: 0.3, leit: 0.5, breite: [0.56, 0.66], aeste: [5, 6], spreiz: 0.9, gabel: 0.7, krumm: 0.24, dicke: 0.042,
    wolkeR: 0.13,
    rinde: ["#8c8a7e", "#69675b"], rindeArt: "laengs", reisig: "auf", dichte: 0.82, blatt: "gefiedert",
  },
  bergulme: {
    stamm: 0.26, leit: 0.42, breite: [0.72, 0.84], aeste: [6, 8], spreiz: 0.88, gabel: 0.8, krumm: 0.3, dicke: 0.052,
    wolkeR: 0.15,
    rinde: ["#6e6458", "#51473d"], rindeArt: "laengs", blatt: "lagig",
  },
  birke: {
    stamm: 0.28, leit: 0.72, breite: [0.4, 0.48], aeste: [7, 9], spreiz: 0.85, gabel: 0.6, krumm: 0.3, dicke: 0.03,
    wolkeR: 0.13,
    rinde: ["#ece8de", "#2e2a26"], rindeArt: "birke", reisig: "haengend", haengend: 0.55, dichte: 0.86,
    rindeAst: "#6a5a4c", gerade: true, blatt: "raute",
  },
  edelkastanie: {
    stamm: 0.2, leit: 0.42, breite: [0.8, 0.94], aeste: [5, 7], spreiz: 1.22, gabel: 0.85, krumm: 0.48, dicke: 0.07,
    wolkeR: 0.165,
    rinde: ["#6a5a48", "#4b3f31"], rindeArt: "laengs", blatt: "lanzett",
    bluete: { art: "kaetzchen", mitLaub: true, farben: ["#efe2a0", "#e2cf78"] },
  },
  grauerle: {
    stamm: 0.18, leit: 0.68, breite: [0.44, 0.52], aeste: [7, 9], spreiz: 0.9, gabel: 0.62, krumm: 0.28, dicke: 0.032,
    wolkeR: 0.17,
    rinde: ["#9a9890", "#77756d"], rindeArt: "glatt",
  },
  schwarzerle: {
    stamm: 0.2, leit: 0.8, breite: [0.38, 0.46], aeste: [9, 10], spreiz: 1.25, gabel: 0.65, krumm: 0.26, dicke: 0.036,
    wolkeR: 0.16,
    rinde: ["#4e463e", "#342e28"], rindeArt: "schuppe", blatt: "herz",
  },
  vogelkirsche: {
    stamm: 0.28, leit: 0.68, breite: [0.5, 0.58], aeste: [7, 8], spreiz: 1, gabel: 0.65, krumm: 0.2, dicke: 0.04,
    wolkeR: 0.15,
    rinde: ["#7a4a3c", "#a87a64"], rindeArt: "quer",
    bluete: { art: "wolke" },
    frucht: { farben: ["#7a1420", "#a01e28", "#5e1018"], n: 5, gross: 0.06 },
  },
  vogelbeere: {
    stamm: 0.28, leit: 0.45, breite: [0.54, 0.64], aeste: [5, 6], spreiz: 0.85, gabel: 0.7, krumm: 0.3, dicke: 0.034,
    wolkeR: 0.14,
    rinde: ["#8a8478", "#676155"], rindeArt: "glatt", dichte: 0.86, blatt: "gefiedert",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f4eedc", "#fbf7ea", "#e8e0c4"], n: 7, gross: 0.11 },
    frucht: { farben: ["#e0461e", "#cc3416", "#f05a26"], n: 9, gross: 0.06, bleibt: true },
  },
  mehlbeere: {
    stamm: 0.24, leit: 0.55, breite: [0.6, 0.68], aeste: [7, 8], spreiz: 0.88, gabel: 0.62, krumm: 0.26, dicke: 0.044,
    wolkeR: 0.18,
    rinde: ["#7e7a70", "#5c584e"], rindeArt: "glatt",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f2e6", "#fdfbf4", "#e6e0cc"], n: 6, gross: 0.1 },
    frucht: { farben: ["#c8401e", "#b03018", "#d85a2a"], n: 6, gross: 0.065, bleibt: true },
  },
  winterlinde: {
    stamm: 0.2, leit: 0.72, breite: [0.6, 0.68], aeste: [9, 10], spreiz: 1.15, gabel: 0.7, krumm: 0.24, dicke: 0.054,
    wolkeR: 0.135,
    rinde: ["#6c645a", "#4b453b"], rindeArt: "laengs", blatt: "herz",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#e8dc8a", "#d8cc70", "#f0e8a8"], n: 10, gross: 0.055 },
  },
  birne: {
    stamm: 0.24, leit: 0.62, breite: [0.56, 0.66], aeste: [7, 8], spreiz: 0.9, gabel: 0.7, krumm: 0.4, dicke: 0.056,
    wolkeR: 0.17,
    rinde: ["#5e5246", "#3f372d"], rindeArt: "schuppe", blatt: "raute",
    bluete: { art: "wolke" },
    frucht: { farben: ["#b8b048", "#9c9a3c", "#c8a048"], n: 4, gross: 0.085 },
  },
  zwetschge: {
    stamm: 0.32, leit: 0.4, breite: [0.78, 0.9], aeste: [4, 5], spreiz: 0.9, gabel: 0.78, krumm: 0.52, dicke: 0.056,
    wolkeR: 0.15,
    rinde: ["#4e4038", "#362b25"], rindeArt: "schuppe",
    bluete: { art: "wolke" },
    frucht: { farben: ["#4e3e7e", "#6a5a9c", "#3e3268"], n: 5, gross: 0.09 },
  },
  kirsche: {
    stamm: 0.28, leit: 0.48, breite: [0.74, 0.84], aeste: [5, 7], spreiz: 1.05, gabel: 0.72, krumm: 0.3, dicke: 0.055,
    wolkeR: 0.155,
    rinde: ["#7a4a3c", "#a87a64"], rindeArt: "quer",
    bluete: { art: "wolke" },
    frucht: { farben: ["#7a1420", "#a01e28", "#c0302c"], n: 6, gross: 0.065 },
  },
  walnuss: {
    stamm: 0.22, leit: 0.34, breite: [0.92, 1.04], aeste: [6, 7], spreiz: 1.25, gabel: 0.92, krumm: 0.48, dicke: 0.064,
    wolkeR: 0.155,
    rinde: ["#9a968c", "#716d66"], rindeArt: "laengs", dichte: 0.86, blatt: "gefiedert",
  },
  linde: {
    stamm: 0.2, leit: 0.55, breite: [0.7, 0.8], aeste: [8, 9], spreiz: 1.2, gabel: 0.75, krumm: 0.25, dicke: 0.062,
    wolkeR: 0.15,
    rinde: ["#6c645a", "#4b453b"], rindeArt: "laengs", blatt: "herz",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#e8dc8a", "#d8cc70", "#f0e8a8"], n: 10, gross: 0.05 },
  },
  rosskastanie: {
    stamm: 0.2, leit: 0.55, breite: [0.75, 0.85], aeste: [6, 8], spreiz: 1.15, gabel: 0.8, krumm: 0.3, dicke: 0.06,
    wolkeR: 0.19,
    rinde: ["#6a5c50", "#4a3e34"], rindeArt: "schuppe", blatt: "hand",
    bluete: { art: "kerzen", mitLaub: true },
  },
  platane: {
    stamm: 0.28, leit: 0.55, breite: [0.8, 0.95], aeste: [5, 7], spreiz: 1.25, gabel: 0.85, krumm: 0.4, dicke: 0.06,
    wolkeR: 0.16,
    rinde: ["#b4ae94", "#868466", "#dcd8bc"], rindeArt: "platane", blatt: "hand",
  },
  pyramidenpappel: {
    stamm: 0.06, leit: 0.92, breite: [0.15, 0.18], aeste: [10, 12], spreiz: 0.3, gabel: 0.35, krumm: 0.15, dicke: 0.035,
    wolkeR: 0.2, saeule: true, flach: 1.9,
    rinde: ["#6e665a", "#4b453b"], rindeArt: "laengs", reisig: "auf", blatt: "zunge",
  },
  schwarzpappel: {
    stamm: 0.2, leit: 0.66, breite: [0.62, 0.72], aeste: [6, 8], spreiz: 0.72, gabel: 0.62, krumm: 0.4, dicke: 0.052,
    wolkeR: 0.12,
    rinde: ["#5e564c", "#3f3931"], rindeArt: "laengs", dichte: 0.9, blatt: "herz",
  },
  silberweide: {
    stamm: 0.25, leit: 0.55, breite: [0.65, 0.8], aeste: [5, 7], spreiz: 0.9, gabel: 0.7, krumm: 0.4, dicke: 0.06,
    wolkeR: 0.15,
    rinde: ["#6e665c", "#4d473f"], rindeArt: "laengs", reisig: "haengend", haengend: 0.3, blatt: "weide",
  },
  kopfweide: {
    stamm: 0.45, leit: 0.04, breite: [0.8, 0.95], aeste: [0, 0], spreiz: 0.55, gabel: 0.25, krumm: 0.12, tiefe: 3,
    dicke: 0.11, wolkeR: 0.075,
    rinde: ["#5e564a", "#403a30"], rindeArt: "laengs", dichte: 0.85, flach: 1.4, kopf: true, blatt: "lanzett",
  },
  hainbuche: {
    stamm: 0.18, leit: 0.48, breite: [0.62, 0.72], aeste: [8, 10], spreiz: 0.85, gabel: 0.6, krumm: 0.36, dicke: 0.046,
    wolkeR: 0.14,
    rinde: ["#8c8c84", "#6c6c64"], rindeArt: "glatt", blatt: "lagig",
  },
  spitzahorn: {
    stamm: 0.26, leit: 0.44, breite: [0.74, 0.82], aeste: [7, 8], spreiz: 1.15, gabel: 0.78, krumm: 0.2, dicke: 0.048,
    wolkeR: 0.17,
    rinde: ["#5e564a", "#433d35"], rindeArt: "laengs", blatt: "hand",
    bluete: { art: "tupfen", farben: ["#d6de54", "#c4cc40", "#e8ec86"], n: 14, gross: 0.06 },
  },
  feldahorn: {
    stamm: 0.2, leit: 0.4, breite: [0.76, 0.88], aeste: [7, 9], spreiz: 1.25, gabel: 0.9, krumm: 0.52, dicke: 0.056,
    wolkeR: 0.14,
    rinde: ["#7a6e5e", "#5a5044"], rindeArt: "laengs", blatt: "gelappt",
  },
  feldulme: {
    stamm: 0.24, leit: 0.7, breite: [0.54, 0.64], aeste: [6, 7], spreiz: 1, gabel: 0.88, krumm: 0.42, dicke: 0.054,
    wolkeR: 0.17,
    rinde: ["#4e463c", "#36302a"], rindeArt: "laengs",
  },
  elsbeere: {
    stamm: 0.28, leit: 0.46, breite: [0.6, 0.7], aeste: [6, 7], spreiz: 1, gabel: 0.76, krumm: 0.28, dicke: 0.044,
    wolkeR: 0.16,
    rinde: ["#5c5248", "#40382f"], rindeArt: "schuppe", blatt: "hand",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f4f0e2", "#fcfaf2", "#e6e0cc"], n: 8, gross: 0.09 },
    frucht: { farben: ["#8a5a32", "#a06a3a", "#6e4628"], n: 7, gross: 0.055, bleibt: true },
  },
  speierling: {
    stamm: 0.26, leit: 0.38, breite: [0.74, 0.84], aeste: [6, 7], spreiz: 1.18, gabel: 0.82, krumm: 0.38, dicke: 0.056,
    wolkeR: 0.135,
    rinde: ["#5a4e42", "#3e352c"], rindeArt: "schuppe", dichte: 0.88, blatt: "gefiedert",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f2e6", "#fdfaf2", "#ece4d0"], n: 8, gross: 0.09 },
    frucht: { farben: ["#d8a83a", "#c8702a", "#b04a26"], n: 6, gross: 0.075 },
  },
  traubenkirsche: {
    stamm: 0.14, leit: 0.62, breite: [0.6, 0.7], aeste: [7, 9], spreiz: 1.05, gabel: 0.68, krumm: 0.34, dicke: 0.04,
    wolkeR: 0.16,
    rinde: ["#4e463e", "#6e6458"], rindeArt: "quer", haengend: 0.25,
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f4ec", "#fffdf8", "#e8e4d8"], n: 16, gross: 0.07 },
    frucht: { farben: ["#1e1a22", "#2e2632"], n: 7, gross: 0.05 },
  },
  robinie: {
    stamm: 0.36, leit: 0.44, breite: [0.56, 0.66], aeste: [4, 6], spreiz: 0.92, gabel: 0.85, krumm: 0.6, dicke: 0.044,
    wolkeR: 0.13,
    rinde: ["#6e6252", "#4c4338"], rindeArt: "laengs", dichte: 0.78, blatt: "gefiedert",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f4ea", "#fffdf6", "#e4e2d2"], n: 14, gross: 0.075 },
  },
  zitterpappel: {
    stamm: 0.36, leit: 0.66, breite: [0.4, 0.48], aeste: [6, 8], spreiz: 1.05, gabel: 0.7, krumm: 0.3, dicke: 0.035,
    wolkeR: 0.14,
    rinde: ["#9aa08a", "#6e7462"], rindeArt: "glatt", dichte: 0.84, gerade: true, blatt: "herz",
    bluete: { art: "kaetzchen", ohneLaub: true, haengend: true, farben: ["#8a7a6a", "#a89888"] },
  },
  silberpappel: {
    stamm: 0.22, leit: 0.42, breite: [0.8, 0.9], aeste: [5, 6], spreiz: 1.05, gabel: 0.82, krumm: 0.42, dicke: 0.056,
    wolkeR: 0.13,
    rinde: ["#d6d4c8", "#8a887c"], rindeArt: "glatt", dichte: 0.9, blatt: "gelappt",
  },
  kanadapappel: {
    stamm: 0.2, leit: 0.76, breite: [0.46, 0.54], aeste: [8, 10], spreiz: 0.7, gabel: 0.5, krumm: 0.16, dicke: 0.036,
    wolkeR: 0.15,
    rinde: ["#6e675c", "#4b453c"], rindeArt: "laengs", reisig: "auf", dichte: 0.9, gerade: true, blatt: "herz",
  },
  bruchweide: {
    stamm: 0.16, leit: 0.32, breite: [0.88, 1.02], aeste: [5, 7], spreiz: 1.1, gabel: 0.85, krumm: 0.5, dicke: 0.07,
    wolkeR: 0.14,
    rinde: ["#5e564a", "#3f3a31"], rindeArt: "laengs", haengend: 0.15, blatt: "lanzett",
  },
  flatterulme: {
    stamm: 0.22, leit: 0.56, breite: [0.68, 0.78], aeste: [6, 8], spreiz: 1.2, gabel: 0.8, krumm: 0.45, dicke: 0.06,
    wolkeR: 0.13,
    rinde: ["#6a6052", "#4b4339"], rindeArt: "schuppe", haengend: 0.2, blatt: "lagig",
  },
  maulbeere: {
    stamm: 0.3, leit: 0.4, breite: [0.9, 1.02], aeste: [5, 6], spreiz: 1.3, gabel: 0.9, krumm: 0.55, dicke: 0.07,
    wolkeR: 0.17,
    rinde: ["#7a6248", "#5a4632"], rindeArt: "laengs", blatt: "herz",
    frucht: { farben: ["#2a1a2a", "#4a2438", "#7a2a3e"], n: 7, gross: 0.06 },
  },
  goetterbaum: {
    stamm: 0.36, leit: 0.42, breite: [0.62, 0.72], aeste: [8, 9], spreiz: 1.1, gabel: 0.85, krumm: 0.35, tiefe: 3,
    dicke: 0.05, wolkeR: 0.18,
    rinde: ["#8a8678", "#6a665a"], rindeArt: "glatt", dichte: 0.78, blatt: "gefiedert",
    frucht: { farben: ["#b8642e", "#c87a3a", "#a04a26"], n: 8, gross: 0.09 },
  },
  zuergelbaum: {
    stamm: 0.26, leit: 0.4, breite: [0.8, 0.9], aeste: [7, 9], spreiz: 1.12, gabel: 0.76, krumm: 0.28, dicke: 0.056,
    wolkeR: 0.15,
    rinde: ["#8e8c84", "#6c6a62"], rindeArt: "glatt",
    frucht: { farben: ["#3a2a3a", "#4e3448", "#5e3e30"], n: 7, gross: 0.04, bleibt: true },
  },
  feigenbaum: {
    stamm: 0.12, leit: 0.3, breite: [1.2, 1.36], aeste: [7, 8], spreiz: 1.35, gabel: 0.9, krumm: 0.52, tiefe: 3,
    dicke: 0.062, wolkeR: 0.15,
    rinde: ["#9a968c", "#787468"], rindeArt: "glatt", dichte: 0.85, blatt: "gelappt",
    frucht: { farben: ["#5a3a5a", "#6e4a62", "#7a5a3a"], n: 6, gross: 0.07 },
  },
  olivenbaum: {
    stamm: 0.26, leit: 0.35, breite: [1, 1.14], aeste: [4, 6], spreiz: 1.2, gabel: 0.9, krumm: 0.8, dicke: 0.08,
    wolkeR: 0.12,
    rinde: ["#7a7468", "#5a564c"], rindeArt: "laengs", dichte: 0.72, immergruen: true, trieb: "#b8c8a0",
    blatt: "lanzett",
  },
  lorbeer: {
    stamm: 0.1, leit: 0.7, breite: [0.54, 0.62], aeste: [8, 10], spreiz: 0.95, gabel: 0.75, krumm: 0.25, dicke: 0.044,
    wolkeR: 0.19,
    rinde: ["#5e5a4c", "#45423a"], rindeArt: "glatt", immergruen: true, trieb: "#9ab86a", blatt: "lanzett",
  },
  libanonzeder: {
    stamm: 0.2, leit: 0.5, breite: [0.95, 1.1], aeste: [7, 9], spreiz: 1.55, gabel: 0.85, krumm: 0.3, dicke: 0.05,
    wolkeR: 0.22,
    rinde: ["#5e5650", "#403a34"], rindeArt: "schuppe", dichte: 0.9, flach: 0.4, immergruen: true, trieb: "#a8c4a0",
    blatt: "lagig",
  },
  magnolie: {
    stamm: 0.1, leit: 0.76, breite: [0.58, 0.68], aeste: [9, 11], spreiz: 1.3, gabel: 0.78, krumm: 0.25, dicke: 0.046,
    wolkeR: 0.17,
    rinde: ["#7a786e", "#5a584f"], rindeArt: "glatt", immergruen: true, trieb: "#9ab870",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f2e6", "#fffdf6", "#ece6d2"], n: 8, gross: 0.1 },
  },
  kopfmaulbeere: {
    stamm: 0.42, leit: 0.04, breite: [0.95, 1.05], aeste: [0, 0], spreiz: 0.85, gabel: 0.25, krumm: 0.2, tiefe: 3,
    dicke: 0.1, wolkeR: 0.1,
    rinde: ["#7a6248", "#5a4632"], rindeArt: "laengs", dichte: 0.88, flach: 1.2, kopf: true, blatt: "herz",
    frucht: { farben: ["#2a1a2a", "#4a2438", "#e8e0d0"], n: 6, gross: 0.05 },
  },
  hopfenbuche: {
    stamm: 0.22, leit: 0.6, breite: [0.56, 0.66], aeste: [7, 9], spreiz: 1, gabel: 0.72, krumm: 0.34, dicke: 0.04,
    wolkeR: 0.145,
    rinde: ["#6e6a60", "#504c44"], rindeArt: "schuppe", blatt: "lagig",
    frucht: { farben: ["#d8d0a0", "#c8c08c", "#e4dcb4"], n: 8, gross: 0.07 },
  },
  flaumeiche: {
    stamm: 0.2, leit: 0.35, breite: [0.86, 0.98], aeste: [5, 7], spreiz: 1.28, gabel: 0.95, krumm: 0.65, dicke: 0.06,
    wolkeR: 0.135,
    rinde: ["#5a4a3a", "#40352a"], rindeArt: "laengs", dichte: 0.85, blatt: "gelappt",
  },
  mannaesche: {
    stamm: 0.24, leit: 0.38, breite: [0.68, 0.78], aeste: [5, 7], spreiz: 1, gabel: 0.8, krumm: 0.3, dicke: 0.042,
    wolkeR: 0.18,
    rinde: ["#8a8a82", "#6a6a62"], rindeArt: "glatt", blatt: "gefiedert",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f2ecd6", "#fbf6e6", "#e6dcbc"], n: 14, gross: 0.08 },
  },
  waldfoehre: {
    stamm: 0.55, leit: 0.4, breite: [0.4, 0.5], aeste: [5, 7], spreiz: 1.45, gabel: 0.9, krumm: 0.6, dicke: 0.035,
    wolkeR: 0.2,
    rinde: ["#a9714c", "#6b5848", "#4e4036"], rindeArt: "foehre", dichte: 0.8, flach: 0.55, gerade: true,
    immergruen: true, trieb: "#c8d890", blatt: "nadel",
  },
  bergfoehre: {
    stamm: 0.08, leit: 0.85, breite: [0.36, 0.44], aeste: [8, 10], spreiz: 1.55, gabel: 0.8, krumm: 0.5, dicke: 0.042,
    wolkeR: 0.19,
    rinde: ["#5a5048", "#3d362e"], rindeArt: "schuppe", flach: 0.75, immergruen: true, trieb: "#b8d080",
    blatt: "nadel",
  },
  arve: {
    stamm: 0.06, leit: 0.85, breite: [0.44, 0.52], aeste: [10, 11], spreiz: 1.5, gabel: 0.75, krumm: 0.4, dicke: 0.052,
    wolkeR: 0.21,
    rinde: ["#6a6054", "#4a4238"], rindeArt: "schuppe", flach: 0.8, immergruen: true, trieb: "#b4cc8c", blatt: "nadel",
  },
  schwarzkiefer: {
    stamm: 0.4, leit: 0.52, breite: [0.48, 0.58], aeste: [7, 9], spreiz: 1.5, gabel: 0.8, krumm: 0.32, dicke: 0.042,
    wolkeR: 0.2,
    rinde: ["#4a4642", "#2e2c2a"], rindeArt: "schuppe", dichte: 0.88, flach: 0.6, gerade: true, immergruen: true,
    trieb: "#b8cc84", blatt: "nadel",
  },
  eibe: {
    stamm: 0.06, leit: 0.55, breite: [0.72, 0.84], aeste: [9, 11], spreiz: 1.3, gabel: 0.85, krumm: 0.38, dicke: 0.066,
    wolkeR: 0.15,
    rinde: ["#7a4a3a", "#5a3428"], rindeArt: "schuppe", immergruen: true, trieb: "#7ea05a", blatt: "nadel",
  },
  weymouthskiefer: {
    stamm: 0.26, leit: 0.85, breite: [0.42, 0.5], aeste: [9, 11], spreiz: 1.55, gabel: 0.75, krumm: 0.25, dicke: 0.035,
    wolkeR: 0.2,
    rinde: ["#5e5a52", "#3e3a34"], rindeArt: "schuppe", dichte: 0.86, flach: 0.7, gerade: true, immergruen: true,
    trieb: "#a8c8a0", blatt: "nadel",
  },
};

// biome-ignore format: Tabelle
const SUEDLAENDER: { hanfpalme: Palmenform; zypresse: Saeulenform } = {
  hanfpalme: {
    stamm: 0.82, breite: [0.42, 0.5], faecher: [15, 19], krumm: 0.15, dicke: 0.035,
    rinde: ["#4e3e30", "#3a2e24"], immergruen: true, trieb: "#9ab860",
  },
  zypresse: {
    breite: [0.13, 0.16], dicke: 0.03,
    rinde: ["#6a4a36", "#4e3626"], immergruen: true, trieb: "#8eae62",
  },
};

/**
 * Values for whatever a row leaves out. Formzeile makes only tiefe optional, so for BAUMZEILEN the
 * other three defaults are always overridden. buche names no tiefe and gets 4, while kopfweide,
 * goetterbaum, feigenbaum and kopfmaulbeere keep their own 3. Raising tiefe here deepens the
 * painted branching of every species without its own value.
 */
const UEBLICH = { stamm: 0, leit: 0, aeste: [0, 0], tiefe: 4 } as const;

/**
 * Completes each row with the defaults. The row is spread second, so its values win; a property
 * explicitly set to undefined would also win and wipe out the default. Should a species appear in
 * both tables, the row from STRAUCHZEILEN would replace the one from BAUMZEILEN. The copy is
 * shallow: arrays such as rinde and breite are still those of the tables, so callers must not
 * change them. Object.fromEntries forgets the individual keys and the cast brings them back
 * unchecked, so completeness rests on the types of the tables rather than on this expression.
 */
const MIT_GEAEST = Object.fromEntries(
  Object.entries({ ...BAUMZEILEN, ...STRAUCHZEILEN }).map(([art, zeile]): [string, Laubbaumform] => [
    art,
    { ...UEBLICH, ...zeile },
  ]),
) as Record<MitGeaest, Laubbaumform>;

/**
 * Lookup from species to form, built once when the module loads. hanfpalme and zypresse join
 * without passing through the defaults, so they have no leit, aeste or tiefe, and code that
 * handles a branching tree must not receive them. Since they are spread in with their own types,
 * reading BAUMFORMEN.hanfpalme gives a Palmenform and BAUMFORMEN.zypresse a Saeulenform, while the
 * other keys give a Laubbaumform. as const makes the entries readonly for the compiler only;
 * nothing is frozen at run time.
 */
export const BAUMFORMEN = { ...MIT_GEAEST, ...SUEDLAENDER } as const;

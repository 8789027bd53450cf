// Wuchs, Rinde, Blüte und Frucht der Sträucher.
import type { Strauchart } from "../../baumarten/arten.ts";
import type { Formzeile } from "./baumform.ts";

// biome-ignore format: Tabelle
export const STRAUCHZEILEN: Record<Strauchart, Omit<Formzeile, "stamm" | "leit" | "aeste">> = {
  kamelie: {
    strauch: [4, 6], breite: [0.8, 0.92], spreiz: 0.72, gabel: 0.7, krumm: 0.25, dicke: 0.04, wolkeR: 0.18,
    rinde: ["#6a6a60", "#4e4e46"], rindeArt: "glatt", immergruen: true, trieb: "#7ea85a",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#c8304a", "#e06a80", "#b02a3c"], n: 10, gross: 0.07 },
  },
  buchs: {
    strauch: [6, 9], breite: [0.92, 1.04], spreiz: 0.6, gabel: 0.7, krumm: 0.25, dicke: 0.03, wolkeR: 0.12,
    rinde: ["#7a6e58", "#5a5040"], rindeArt: "glatt", immergruen: true, trieb: "#a8c46a",
  },
  hasel: {
    strauch: [6, 9], breite: [0.9, 1.1], spreiz: 0.45, gabel: 0.6, krumm: 0.25, dicke: 0.04, wolkeR: 0.13,
    rinde: ["#8a7a66", "#6a5c4c"], rindeArt: "glatt", reisig: "auf", blatt: "herz",
    bluete: { art: "kaetzchen", ohneLaub: true, haengend: true, farben: ["#d8c25a", "#c8b048"] },
  },
  weissdorn: {
    strauch: [3, 5], breite: [1, 1.15], spreiz: 0.6, gabel: 0.9, krumm: 0.55, dicke: 0.055, wolkeR: 0.13,
    rinde: ["#6a5e52", "#4e443a"], rindeArt: "glatt", blatt: "gelappt",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f2ea", "#fffdf8", "#e8e0d4"], n: 16, gross: 0.07 },
    frucht: { farben: ["#a82a22", "#c0392b"], n: 8, gross: 0.055, bleibt: true },
  },
  schlehe: {
    strauch: [5, 8], breite: [1.25, 1.45], spreiz: 0.8, gabel: 0.9, krumm: 0.6, dicke: 0.036, wolkeR: 0.095,
    rinde: ["#3e3430", "#2c2420"], rindeArt: "glatt",
    bluete: { art: "wolke" },
    frucht: { farben: ["#3a4a7a", "#4c5c8e", "#2e3a66"], n: 7, gross: 0.06, bleibt: true },
  },
  holunder: {
    strauch: [4, 6], breite: [1.05, 1.2], spreiz: 0.62, gabel: 0.85, krumm: 0.4, dicke: 0.055, wolkeR: 0.15,
    rinde: ["#8a8270", "#6a6252"], rindeArt: "glatt", blatt: "gefiedert",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f2eed8", "#e8e2c4"], n: 4, gross: 0.2 },
    frucht: { farben: ["#2a1e2e", "#3a2a3e"], n: 6, gross: 0.09 },
  },
  hartriegel: {
    strauch: [6, 9], breite: [0.95, 1.1], spreiz: 0.5, gabel: 0.5, krumm: 0.2, dicke: 0.036, wolkeR: 0.125,
    rinde: ["#7a3a30", "#5a2a24"], rindeArt: "glatt", reisig: "auf", rindeAst: "#a8352a",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f2eee0", "#e6e0cc"], n: 8, gross: 0.08 },
    frucht: { farben: ["#2a2a3a", "#3a3a4e"], n: 6, gross: 0.05, bleibt: true },
  },
  liguster: {
    strauch: [6, 9], breite: [0.85, 1], spreiz: 0.66, gabel: 0.6, krumm: 0.25, dicke: 0.026, wolkeR: 0.115,
    rinde: ["#7a7266", "#5c564c"], rindeArt: "glatt", blatt: "lanzett",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f2e6", "#ece6d4"], n: 6, gross: 0.09 },
    frucht: { farben: ["#1e1e26", "#2a2a34"], n: 6, gross: 0.05, bleibt: true },
  },
  hundsrose: {
    strauch: [5, 7], breite: [1.2, 1.4], spreiz: 0.85, gabel: 0.8, krumm: 0.5, dicke: 0.026, wolkeR: 0.1,
    rinde: ["#5e6a3a", "#4a5430"], rindeArt: "glatt", haengend: 0.25, blatt: "gefiedert",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f0b8c4", "#e89aac", "#fadce2"], n: 7, gross: 0.1 },
    frucht: { farben: ["#c0301e", "#d8461e"], n: 6, gross: 0.07, bleibt: true },
  },
  brombeere: {
    strauch: [6, 9], breite: [1.8, 2], spreiz: 1, gabel: 0.9, krumm: 0.6, dicke: 0.028, wolkeR: 0.1,
    rinde: ["#6a3a40", "#4e2a30"], rindeArt: "glatt", haengend: 0.45, blatt: "hand",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6eef0", "#f0d8e0"], n: 6, gross: 0.08 },
    frucht: { farben: ["#1e1626", "#3a1e2e", "#8a2a3a"], n: 7, gross: 0.06 },
  },
  schneeball: {
    strauch: [4, 6], breite: [0.95, 1.1], spreiz: 0.58, gabel: 0.65, krumm: 0.25, dicke: 0.034, wolkeR: 0.16,
    rinde: ["#8a8272", "#6a6456"], rindeArt: "glatt", blatt: "herz",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f4f0e2", "#ebe6d2"], n: 4, gross: 0.18 },
    frucht: { farben: ["#c0302a", "#2a1e22"], n: 6, gross: 0.06, bleibt: true },
  },
  pfaffenhuetchen: {
    strauch: [3, 5], breite: [0.8, 0.92], spreiz: 0.45, gabel: 0.85, krumm: 0.3, dicke: 0.038, wolkeR: 0.14,
    rinde: ["#5e6a50", "#4a5440"], rindeArt: "glatt",
    frucht: { farben: ["#d8487a", "#e86090", "#e88a2a"], n: 8, gross: 0.06, bleibt: true },
  },
  berberitze: {
    strauch: [6, 8], breite: [1.05, 1.2], spreiz: 0.7, gabel: 0.55, krumm: 0.35, dicke: 0.026, wolkeR: 0.1,
    rinde: ["#8a6a4a", "#6a5038"], rindeArt: "glatt", haengend: 0.2,
    bluete: { art: "tupfen", mitLaub: true, farben: ["#e8c83a", "#f0d850"], n: 8, gross: 0.06 },
    frucht: { farben: ["#c0201e", "#d83a2a"], n: 8, gross: 0.05, bleibt: true },
  },
  salweide: {
    strauch: [4, 6], breite: [0.9, 1.05], spreiz: 0.55, gabel: 0.7, krumm: 0.3, dicke: 0.052, wolkeR: 0.15,
    rinde: ["#7a7466", "#5c584c"], rindeArt: "glatt", reisig: "auf",
    bluete: { art: "kaetzchen", ohneLaub: true, farben: ["#e8e4b0", "#d8d8c8"] },
  },
  flieder: {
    strauch: [5, 8], breite: [0.76, 0.9], spreiz: 0.36, gabel: 0.65, krumm: 0.3, dicke: 0.04, wolkeR: 0.16,
    rinde: ["#7a7266", "#5c564c"], rindeArt: "glatt", blatt: "herz",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#b490c8", "#c8a8d8", "#9a78b4"], n: 4, gross: 0.17 },
  },
  gruenerle: {
    strauch: [5, 8], breite: [1.45, 1.7], spreiz: 0.9, gabel: 0.6, krumm: 0.35, dicke: 0.036, wolkeR: 0.12,
    rinde: ["#6a6a62", "#4e4e48"], rindeArt: "glatt",
  },
  wacholder: {
    strauch: [5, 7], breite: [0.46, 0.56], spreiz: 1, gabel: 0.45, krumm: 0.25, dicke: 0.03, wolkeR: 0.18,
    rinde: ["#6a5444", "#4e3e32"], rindeArt: "glatt", immergruen: true, trieb: "#a8c88a", blatt: "nadel",
  },
  alpenrose: {
    strauch: [6, 9], breite: [1.6, 1.9], spreiz: 0.95, gabel: 0.8, krumm: 0.5, dicke: 0.036, wolkeR: 0.11,
    rinde: ["#6a5a4a", "#4e4236"], rindeArt: "glatt", immergruen: true, trieb: "#a8c890",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#c8304a", "#d8486a", "#b02a40"], n: 9, gross: 0.07 },
  },
  kornelkirsche: {
    strauch: [4, 6], breite: [1, 1.12], spreiz: 0.62, gabel: 0.8, krumm: 0.35, dicke: 0.046, wolkeR: 0.12,
    rinde: ["#6e6252", "#504638"], rindeArt: "glatt",
    bluete: { art: "tupfen", farben: ["#e8c83a", "#f0d84e", "#d8b42e"], n: 14, gross: 0.06 },
    frucht: { farben: ["#b0201e", "#c8302a"], n: 7, gross: 0.06 },
  },
  faulbaum: {
    strauch: [4, 6], breite: [0.68, 0.8], spreiz: 0.35, gabel: 0.6, krumm: 0.22, dicke: 0.026, wolkeR: 0.13,
    rinde: ["#5a4a3e", "#3e3228"], rindeArt: "glatt", dichte: 0.86,
    frucht: { farben: ["#1e1a1e", "#a02a22", "#2a2228"], n: 7, gross: 0.05, bleibt: true },
  },
  kreuzdorn: {
    strauch: [4, 6], breite: [0.9, 1.05], spreiz: 0.55, gabel: 0.9, krumm: 0.48, dicke: 0.042, wolkeR: 0.115,
    rinde: ["#4e4238", "#362e26"], rindeArt: "glatt",
    frucht: { farben: ["#1a1a20", "#26262e"], n: 8, gross: 0.05, bleibt: true },
  },
  sanddorn: {
    strauch: [5, 8], breite: [1.05, 1.25], spreiz: 0.62, gabel: 0.75, krumm: 0.55, dicke: 0.034, wolkeR: 0.09,
    rinde: ["#5e5448", "#40382e"], rindeArt: "glatt", dichte: 0.85, blatt: "lanzett",
    frucht: { farben: ["#e8781e", "#f08e2a", "#d86418"], n: 12, gross: 0.05, bleibt: true },
  },
  besenginster: {
    strauch: [8, 12], breite: [1, 1.2], spreiz: 0.35, gabel: 0.5, krumm: 0.2, tiefe: 3, dicke: 0.025, wolkeR: 0.08,
    rinde: ["#4e7034", "#3a5628"], rindeArt: "glatt", reisig: "auf", dichte: 0.55, rindeAst: "#5a8038", blatt: "nadel",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f0cc1e", "#f8dc3a", "#e0b818"], n: 18, gross: 0.07 },
  },
  korbweide: {
    strauch: [7, 10], breite: [0.85, 1], spreiz: 0.38, gabel: 0.4, krumm: 0.2, tiefe: 3, dicke: 0.034, wolkeR: 0.1,
    rinde: ["#8a7a52", "#6a5c3c"], rindeArt: "glatt", reisig: "auf", rindeAst: "#a88a4a", blatt: "lanzett",
    bluete: { art: "kaetzchen", ohneLaub: true, farben: ["#e0dca8", "#d0ccb8"] },
  },
  traubenholunder: {
    strauch: [4, 6], breite: [1, 1.15], spreiz: 0.66, gabel: 0.7, krumm: 0.35, dicke: 0.04, wolkeR: 0.14,
    rinde: ["#7a7468", "#5c574c"], rindeArt: "glatt", blatt: "gefiedert",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#ece8c8", "#e2dcb8"], n: 6, gross: 0.12 },
    frucht: { farben: ["#d02a1e", "#e0402a"], n: 7, gross: 0.08 },
  },
  mispel: {
    strauch: [3, 5], breite: [1.25, 1.45], spreiz: 0.85, gabel: 0.9, krumm: 0.6, dicke: 0.06, wolkeR: 0.15,
    rinde: ["#6a5e50", "#4c4236"], rindeArt: "schuppe", blatt: "lanzett",
    bluete: { art: "tupfen", mitLaub: true, farben: ["#f6f2ea", "#fffdf8"], n: 7, gross: 0.1 },
    frucht: { farben: ["#7a5a32", "#8a6a3a"], n: 6, gross: 0.07, bleibt: true },
  },
  stechpalme: {
    strauch: [4, 6], breite: [0.6, 0.72], spreiz: 0.9, gabel: 0.6, krumm: 0.25, dicke: 0.04, wolkeR: 0.18,
    rinde: ["#6a6a5a", "#4e4e42"], rindeArt: "glatt", immergruen: true, trieb: "#8ab060", blatt: "hand",
  },
};

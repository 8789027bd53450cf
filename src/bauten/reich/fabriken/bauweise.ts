/*
 * Completes short factory templates with the role, regions, zones and palette that factories
 * share, then lets baueBautypen turn them into building types.
 */
import { type Bautypvorlage, baueBautypen } from "../../../zeichnen/teile/vorlage.ts";
import { REICHSLAENDER } from "../../katalog/listen.ts";
import { ZIEGELROT } from "../laenderUndFarben.ts";

/**
 * The same array goes into each template by reference, so changing it in place would affect them
 * together.
 */
const FABRIK_ZONEN = ["industrie_leicht", "industrie_schwer", "stadt_rand"];
/**
 * Keys are the names that parts use as colours, for example "ziegel" or "tuer"; several tones
 * under one key are alternatives.
 */
const FABRIK_FARBEN = {
  ziegel: ZIEGELROT,
  gelb: ["#d8c48e", "#ccb87e", "#e0cc96"],
  stein: ["#e2dccc", "#d8cfbd"],
  tuer: ["#4e3a2a", "#3f4a3c"],
  wand: ["#e8dcc4", "#e2d6bc", "#d9d6cc", "#e6d2c0", "#dce0d4"],
  sandstein: ["#d4c09a", "#c9b48e"],
  laden: ["#3f6a4a", "#6d3a2c"],
  balken: ["#3b2d22", "#5a2a22", "#4a3a2a"],
  gefach: ["#ece6d8", "#e8dcc4"],
  holz: ["#6a4a32", "#5a4030", "#7a5a3c"],
  kies: ["#b8b0a0", "#c4bca8"],
};

/**
 * The shared fields follow the spread, so they win over equal keys in a template, even a farben.
 * The parameter type leaves out rolle, gegenden and zonen, because they are set here.
 */
export function fabrikEintraege(vorlagen: readonly Omit<Bautypvorlage, "rolle" | "gegenden" | "zonen">[]) {
  return baueBautypen(
    vorlagen.map((vorlage) => ({
      ...vorlage,
      rolle: "fabrik",
      gegenden: REICHSLAENDER,
      zonen: FABRIK_ZONEN,
      farben: FABRIK_FARBEN,
    })),
  );
}

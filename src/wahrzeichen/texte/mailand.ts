/*
 * Supplies the description and dimensions of the single landmark in the "mailand" group.
 */
import type { Texte } from "../eintrag.ts";

/**
 * A comma joins width and height of one part; " · " starts the next.
 */
export const TEXTE: Texte<"mailand"> = {
  duomo_milano: {
    text: "Ganz aus hellem Marmor steigt die Fassade des 1386 begonnenen Domes zwischen sechs mit Standbildern besetzten Pfeilern zum durchbrochenen Giebel auf; über den fünf Pforten sitzen barocke, darüber gotische Fenster. Dahinter ragt aus einem Walde von Fialen der Vierungsturm, auf dessen Spitze die goldene Madonnina steht.",
    masse: "Fassade rund 68 m breit, 56 m hoch · Madonnina rund 108 m",
  },
};

/*
 * Provides the caption of a single landmark, the brewery at Rheinfelden, in the same keyed shape
 * that larger regions use.
 */
import type { Texte } from "../eintrag.ts";

/**
 * The prose runs from the cellars on the left to the chimney on the right, so a mirrored view
 * would need new wording.
 */
export const TEXTE: Texte<"rheinfelden"> = {
  feldschloesschen: {
    text: "Wie eine Burg steht die Brauerei über der Bahn, ganz aus gelbem Backstein mit roten Lisenen und granitenen Zinnen. Links liegen Gärkeller und Fasshalle, dann folgen das Sudhaus, das spitze Treppentürmchen und das fünf Geschosse hohe Stammhaus. Davor streckt sich die niedrige Picherei, und zur Rechten überragt der Schlot das Ganze.",
    masse: "Stammhaus rund 22 m · Schlot rund 45 m",
  },
};

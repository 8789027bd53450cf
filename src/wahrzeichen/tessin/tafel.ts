/*
 * Binds three landmark keys to their drawing functions and passes them to baueTafel for the
 * "tessin" panel.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneCastelgrande } from "./castelgrande.ts";
import { zeichneKircheWassen } from "./kircheWassen.ts";
import { zeichneSanLorenzo } from "./sanLorenzo.ts";

/**
 * All three drawings are imported from this folder.
 */
export const WAHRZEICHEN_TESSIN_URI = baueTafel<"tessin">({
  castelgrande: zeichneCastelgrande,
  san_lorenzo: zeichneSanLorenzo,
  kirche_wassen: zeichneKircheWassen,
});

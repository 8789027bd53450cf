/*
 * Builds the "tessinUri" panel from two drawings in the tessin folder and one in innerschweiz.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneKircheWassen } from "../innerschweiz/kircheWassen.ts";
import { zeichneCastelgrande } from "../tessin/castelgrande.ts";
import { zeichneSanLorenzo } from "../tessin/sanLorenzo.ts";

/**
 * The key kirche_wassen is the entry from innerschweiz.
 */
export const WAHRZEICHEN_TESSIN_URI = baueTafel<"tessinUri">({
  castelgrande: zeichneCastelgrande,
  san_lorenzo: zeichneSanLorenzo,
  kirche_wassen: zeichneKircheWassen,
});

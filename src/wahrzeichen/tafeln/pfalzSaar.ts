/*
 * Binds the landmark keys of the "pfalzSaar" panel to their drawing functions and passes them to
 * baueTafel. The drawing for metzer_dom is borrowed from the elsassLothringen folder, and
 * huetten.ts supplies both ironworks.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneMetzerDom } from "../elsassLothringen/metzerDom.ts";
import { zeichneBurbacherHuette, zeichneNeunkircherEisenwerk } from "../pfalzSaar/huetten.ts";
import { zeichneLudwigskirche } from "../pfalzSaar/ludwigskirche.ts";
import { zeichneLutherkirchePirmasens } from "../pfalzSaar/lutherkirchePirmasens.ts";
import { zeichnePortaNigra } from "../pfalzSaar/portaNigra.ts";
import { zeichneSpeyererDom } from "../pfalzSaar/speyererDom.ts";
import { zeichneStiftskircheLautern } from "../pfalzSaar/stiftskircheLautern.ts";

/**
 * Keys and function names do not always match word for word: stiftskirche_kaiserslautern points to
 * zeichneStiftskircheLautern, so search for both when renaming.
 */
export const WAHRZEICHEN_PFALZ_SAAR = baueTafel<"pfalzSaar">({
  porta_nigra: zeichnePortaNigra,
  speyerer_dom: zeichneSpeyererDom,
  metzer_dom: zeichneMetzerDom,
  ludwigskirche: zeichneLudwigskirche,
  stiftskirche_kaiserslautern: zeichneStiftskircheLautern,
  lutherkirche_pirmasens: zeichneLutherkirchePirmasens,
  neunkircher_eisenwerk: zeichneNeunkircherEisenwerk,
  burbacher_huette: zeichneBurbacherHuette,
});

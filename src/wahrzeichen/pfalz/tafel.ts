/*
 * Pairs each landmark key of the region "pfalz" with the function that draws it and exports the
 * table baueTafel makes of them. The two ironworks share one module, huetten.ts, while the other
 * six buildings have a module each.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBurbacherHuette, zeichneNeunkircherEisenwerk } from "./huetten.ts";
import { zeichneLudwigskirche } from "./ludwigskirche.ts";
import { zeichneLutherkirchePirmasens } from "./lutherkirchePirmasens.ts";
import { zeichneMetzerDom } from "./metzerDom.ts";
import { zeichnePortaNigra } from "./portaNigra.ts";
import { zeichneSpeyererDom } from "./speyererDom.ts";
import { zeichneStiftskircheLautern } from "./stiftskircheLautern.ts";

export const WAHRZEICHEN_PFALZ_SAAR = baueTafel<"pfalz">({
  porta_nigra: zeichnePortaNigra,
  speyerer_dom: zeichneSpeyererDom,
  metzer_dom: zeichneMetzerDom,
  ludwigskirche: zeichneLudwigskirche,
  stiftskirche_kaiserslautern: zeichneStiftskircheLautern,
  lutherkirche_pirmasens: zeichneLutherkirchePirmasens,
  neunkircher_eisenwerk: zeichneNeunkircherEisenwerk,
  burbacher_huette: zeichneBurbacherHuette,
});

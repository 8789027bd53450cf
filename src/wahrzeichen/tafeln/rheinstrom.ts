/*
 * Binds the landmark keys of the "rheinstrom" panel to drawing functions from two folders and
 * passes the map to baueTafel. Eight drawings come from rhein and three from baden, namely those
 * for Heidelberg, Mannheim and Karlsruhe.
 */
import { zeichneHeidelbergerSchloss } from "../baden/heidelbergerSchloss.ts";
import { zeichneKarlsruherSchloss } from "../baden/karlsruherSchloss.ts";
import { zeichneWasserturmMannheim } from "../baden/wasserturmMannheim.ts";
import { baueTafel } from "../eintrag.ts";
import { zeichneBonnerMuenster } from "../rhein/bonnerMuenster.ts";
import { zeichneEhrenbreitstein } from "../rhein/ehrenbreitstein.ts";
import { zeichneKoelnerDom } from "../rhein/koelnerDom.ts";
import { zeichneMaeuseturm } from "../rhein/maeuseturm.ts";
import { zeichneMainzerDom } from "../rhein/mainzerDom.ts";
import { zeichneQuirinusmuenster } from "../rhein/quirinusmuenster.ts";
import { zeichneStPeterRommerskirchen } from "../rhein/stPeterRommerskirchen.ts";
import { zeichneWormserDom } from "../rhein/wormserDom.ts";

/**
 * Each drawing has its own module, so removing an entry also means removing its import; the module
 * itself may still serve another importer. The type argument names the panel and has to stay in
 * step with the keys below.
 */
export const WAHRZEICHEN_RHEINSTROM = baueTafel<"rheinstrom">({
  koelner_dom: zeichneKoelnerDom,
  mainzer_dom: zeichneMainzerDom,
  wormser_dom: zeichneWormserDom,
  bonner_muenster: zeichneBonnerMuenster,
  quirinusmuenster: zeichneQuirinusmuenster,
  st_peter_rommerskirchen: zeichneStPeterRommerskirchen,
  heidelberger_schloss: zeichneHeidelbergerSchloss,
  wasserturm_mannheim: zeichneWasserturmMannheim,
  karlsruher_schloss: zeichneKarlsruherSchloss,
  ehrenbreitstein: zeichneEhrenbreitstein,
  maeuseturm: zeichneMaeuseturm,
});

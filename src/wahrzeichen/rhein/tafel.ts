/*
 * Collects the drawing functions of the Rhine landmarks under string keys and passes them to
 * `baueTafel`, whose result is the exported table.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBonnerMuenster } from "./bonnerMuenster.ts";
import { zeichneEhrenbreitstein } from "./ehrenbreitstein.ts";
import { zeichneHeidelbergerSchloss } from "./heidelbergerSchloss.ts";
import { zeichneKarlsruherSchloss } from "./karlsruherSchloss.ts";
import { zeichneKoelnerDom } from "./koelnerDom.ts";
import { zeichneMaeuseturm } from "./maeuseturm.ts";
import { zeichneMainzerDom } from "./mainzerDom.ts";
import { zeichneQuirinusmuenster } from "./quirinusmuenster.ts";
import { zeichneStPeterRommerskirchen } from "./stPeterRommerskirchen.ts";
import { zeichneWasserturmMannheim } from "./wasserturmMannheim.ts";
import { zeichneWormserDom } from "./wormserDom.ts";

/**
 * The functions are handed over uncalled, so listing one here draws nothing by itself. The keys
 * are independent of the import names: renaming a function leaves its key alone, while renaming a
 * key changes the table. A new landmark needs both its import and an entry here.
 */
export const WAHRZEICHEN_RHEINSTROM = baueTafel<"rhein">({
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

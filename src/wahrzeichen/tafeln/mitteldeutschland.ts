/*
 * Assembles the `mitteldeutschland` board from 28 drawings, which come from the folder of the same
 * name. That folder also holds `wartburg.ts`, which is entered on the `hessen` board instead, so
 * the folder listing and this table need not match. The static imports make the board load as one
 * unit: whoever asks for one of its landmarks gets the modules of the others too, and an error
 * while loading one of them rejects the loader's promise for the board.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneStAndreasEisleben } from "../mitteldeutschland/andreasEisleben.ts";
import { zeichneBraunschweigerDom } from "../mitteldeutschland/braunschweigerDom.ts";
import { zeichneDomErfurt } from "../mitteldeutschland/domErfurt.ts";
import { zeichneHalberstaedterDom } from "../mitteldeutschland/halberstaedterDom.ts";
import { zeichneStJakobKoethen } from "../mitteldeutschland/jakobKoethen.ts";
import { zeichneLutherkircheApolda } from "../mitteldeutschland/lutherkircheApolda.ts";
import { zeichneMagdeburgerDom } from "../mitteldeutschland/magdeburgerDom.ts";
import { zeichneMarienkircheMuehlhausen } from "../mitteldeutschland/marienMuehlhausen.ts";
import { zeichneMarienkircheStassfurt } from "../mitteldeutschland/marienStassfurt.ts";
import { zeichneMarktkircheHalle } from "../mitteldeutschland/marktkircheHalle.ts";
import { zeichneMerseburgerDom } from "../mitteldeutschland/merseburgerDom.ts";
import { zeichneStMichaelJena } from "../mitteldeutschland/michaelJena.ts";
import { zeichneSchlossMoritzburgZeitz } from "../mitteldeutschland/moritzburgZeitz.ts";
import { zeichneNaumburgerDom } from "../mitteldeutschland/naumburgerDom.ts";
import { zeichneNordhaeuserDom } from "../mitteldeutschland/nordhaeuserDom.ts";
import { zeichneOberesSchlossGreiz } from "../mitteldeutschland/oberesSchlossGreiz.ts";
import { zeichneOberkircheBurg } from "../mitteldeutschland/oberkircheBurg.ts";
import { zeichneRathausDessau } from "../mitteldeutschland/rathausDessau.ts";
import { zeichneRathausGera } from "../mitteldeutschland/rathausGera.ts";
import { zeichneSchlossAltenburg } from "../mitteldeutschland/schlossAltenburg.ts";
import { zeichneSchlossBernburg } from "../mitteldeutschland/schlossBernburg.ts";
import { zeichneSchlossFriedenstein } from "../mitteldeutschland/schlossFriedenstein.ts";
import { zeichneSchlossWeimar } from "../mitteldeutschland/schlossWeimar.ts";
import { zeichneSchlossWeissenfels } from "../mitteldeutschland/schlossWeissenfels.ts";
import { zeichneStStephaniAschersleben } from "../mitteldeutschland/stephaniAschersleben.ts";
import { zeichneStiftskircheQuedlinburg } from "../mitteldeutschland/stiftskircheQuedlinburg.ts";
import { zeichneUenglingerTor } from "../mitteldeutschland/uenglingerTor.ts";
import { zeichneVesteCoburg } from "../mitteldeutschland/vesteCoburg.ts";

/**
 * The keys follow no single pattern, so copy them exactly instead of deriving them from the
 * function: `marienkirche_muehlhausen` and `marien_stassfurt` both belong to functions beginning
 * with `zeichneMarienkirche`, and `oberkirche_burg` names the town of Burg last, as
 * `st_michael_jena` does Jena. The values are plain references, so an entry can be moved or given
 * another drawing without touching the drawing modules. If an entry is dropped, its import should
 * go with it, because the import alone would still name a module that the table no longer uses.
 */
export const WAHRZEICHEN_MITTELDEUTSCHLAND = baueTafel<"mitteldeutschland">({
  magdeburger_dom: zeichneMagdeburgerDom,
  marktkirche_halle: zeichneMarktkircheHalle,
  braunschweiger_dom: zeichneBraunschweigerDom,
  dom_erfurt: zeichneDomErfurt,
  rathaus_dessau: zeichneRathausDessau,
  rathaus_gera: zeichneRathausGera,
  halberstaedter_dom: zeichneHalberstaedterDom,
  schloss_altenburg: zeichneSchlossAltenburg,
  schloss_friedenstein: zeichneSchlossFriedenstein,
  schloss_bernburg: zeichneSchlossBernburg,
  marienkirche_muehlhausen: zeichneMarienkircheMuehlhausen,
  schloss_weimar: zeichneSchlossWeimar,
  naumburger_dom: zeichneNaumburgerDom,
  stiftskirche_quedlinburg: zeichneStiftskircheQuedlinburg,
  veste_coburg: zeichneVesteCoburg,
  st_michael_jena: zeichneStMichaelJena,
  merseburger_dom: zeichneMerseburgerDom,
  nordhaeuser_dom: zeichneNordhaeuserDom,
  schloss_weissenfels: zeichneSchlossWeissenfels,
  schloss_moritzburg_zeitz: zeichneSchlossMoritzburgZeitz,
  st_andreas_eisleben: zeichneStAndreasEisleben,
  st_jakob_koethen: zeichneStJakobKoethen,
  uenglinger_tor: zeichneUenglingerTor,
  oberes_schloss_greiz: zeichneOberesSchlossGreiz,
  lutherkirche_apolda: zeichneLutherkircheApolda,
  st_stephani_aschersleben: zeichneStStephaniAschersleben,
  oberkirche_burg: zeichneOberkircheBurg,
  marien_stassfurt: zeichneMarienkircheStassfurt,
});

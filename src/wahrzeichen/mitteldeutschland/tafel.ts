/*
 * Collects the drawing functions of one region into a single table that maps a text key to the
 * function drawing that landmark. Nothing is drawn here: the functions are passed to baueTafel as
 * values and not called. Loading this module does load every drawing module it imports, and those
 * that use bauwerk assemble their drawing function at that moment. The imports are sorted by file
 * path, while the table keeps an order of its own.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneStAndreasEisleben } from "./andreasEisleben.ts";
import { zeichneBraunschweigerDom } from "./braunschweigerDom.ts";
import { zeichneDomErfurt } from "./domErfurt.ts";
import { zeichneHalberstaedterDom } from "./halberstaedterDom.ts";
import { zeichneStJakobKoethen } from "./jakobKoethen.ts";
import { zeichneLutherkircheApolda } from "./lutherkircheApolda.ts";
import { zeichneMagdeburgerDom } from "./magdeburgerDom.ts";
import { zeichneMarienkircheMuehlhausen } from "./marienMuehlhausen.ts";
import { zeichneMarienkircheStassfurt } from "./marienStassfurt.ts";
import { zeichneMarktkircheHalle } from "./marktkircheHalle.ts";
import { zeichneMerseburgerDom } from "./merseburgerDom.ts";
import { zeichneStMichaelJena } from "./michaelJena.ts";
import { zeichneSchlossMoritzburgZeitz } from "./moritzburgZeitz.ts";
import { zeichneNaumburgerDom } from "./naumburgerDom.ts";
import { zeichneNordhaeuserDom } from "./nordhaeuserDom.ts";
import { zeichneOberesSchlossGreiz } from "./oberesSchlossGreiz.ts";
import { zeichneOberkircheBurg } from "./oberkircheBurg.ts";
import { zeichneRathausDessau } from "./rathausDessau.ts";
import { zeichneRathausGera } from "./rathausGera.ts";
import { zeichneSchlossAltenburg } from "./schlossAltenburg.ts";
import { zeichneSchlossBernburg } from "./schlossBernburg.ts";
import { zeichneSchlossFriedenstein } from "./schlossFriedenstein.ts";
import { zeichneSchlossWeimar } from "./schlossWeimar.ts";
import { zeichneSchlossWeissenfels } from "./schlossWeissenfels.ts";
import { zeichneStStephaniAschersleben } from "./stephaniAschersleben.ts";
import { zeichneStiftskircheQuedlinburg } from "./stiftskircheQuedlinburg.ts";
import { zeichneUenglingerTor } from "./uenglingerTor.ts";
import { zeichneVesteCoburg } from "./vesteCoburg.ts";

/**
 * Each imported function appears under exactly one key, so a new landmark needs both an import and
 * an entry. The key is written out by hand and not derived from the function name:
 * marien_stassfurt, for instance, points to zeichneMarienkircheStassfurt. Renaming a function
 * therefore leaves the key as it is, whereas changing a key changes what the table can be asked
 * for. A key entered twice in this literal is rejected by the type checker. The type argument
 * names the region the entries belong to.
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

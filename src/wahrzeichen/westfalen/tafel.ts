/*
 * Binds the landmark keys of the Lower Rhine and Westphalia to the functions that draw them and
 * hands the finished mapping to baueTafel. The drawing functions are imported from modules that
 * hold either a single landmark or a family of related buildings, such as basilicas, cathedrals,
 * hall churches or castles. Control passes through here once, when the module is first loaded; the
 * functions are handed over as references and are not called in this place. The result is exported
 * as one constant for the region.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneAachenerDom } from "./aachen.ts";
import {
  zeichneGertrud,
  zeichneGladbacherMuenster,
  zeichneReinoldikirche,
  zeichneSalvatorkirche,
} from "./basiliken.ts";
import { zeichneBerlinerTor } from "./berlinerTor.ts";
import { zeichneDionysius } from "./crefeld.ts";
import { zeichneMindenerDom, zeichneOsnabrueckerDom, zeichnePaderbornerDom } from "./dome.ts";
import { zeichneDuesseldorfLambertus } from "./duesseldorf.ts";
import { zeichneEssenerMuenster } from "./essen.ts";
import { zeichneHardenstein } from "./hardenstein.ts";
import { zeichneHoerderBurg } from "./hoerderBurg.ts";
import { zeichneMuengstenerBruecke } from "./muengstenerBruecke.ts";
import { zeichnePrinzipalmarkt } from "./prinzipalmarkt.ts";
import { zeichneJohanniskirche, zeichneNikolaikirche } from "./putzkirchen.ts";
import { zeichneRathausBocholt } from "./rathausBocholt.ts";
import { zeichneAnnakirche, zeichnePeterUndPaul, zeichnePetrikirche, zeichneRemigius } from "./rheinischeHallen.ts";
import { zeichneHerforderMuenster, zeichnePetruskirche } from "./romanischeKirchen.ts";
import { zeichneRuhmeshalle } from "./ruhmeshalle.ts";
import {
  zeichneSchlossBerge,
  zeichneSchlossOberhausen,
  zeichneSchlossRheydt,
  zeichneStruenkede,
} from "./schloesser.ts";
import { zeichneSchlossBurg } from "./schlossBurg.ts";
import { zeichneSchwebebahn } from "./schwebebahn.ts";
import { zeichneSparrenburg } from "./sparrenburg.ts";
import {
  zeichneErloeserkirche,
  zeichneObereStadtkirche,
  zeichnePauluskirche,
  zeichnePropsteikirche,
} from "./westfaelischeHallen.ts";
import { zeichneZecheRheinelbe } from "./zecheRheinelbe.ts";

/**
 * The type argument "westfalen" is the short name of the region, although the constant also names
 * the Lower Rhine. All 38 imported functions are used exactly once, and each key is the function
 * name without its zeichne prefix, written in snake case: obere_stadtkirche belongs to
 * zeichneObereStadtkirche. Keeping to that pattern makes a mix-up visible, since the type checker
 * cannot tell apart two functions with the same signature. The module a function comes from does
 * not follow from its key: dionysius is drawn in crefeld.ts and gertrud in basiliken.ts. A new
 * landmark needs both its import and its line here.
 */
export const WAHRZEICHEN_NIEDERRHEIN_WESTFALEN = baueTafel<"westfalen">({
  duesseldorf_lambertus: zeichneDuesseldorfLambertus,
  schwebebahn: zeichneSchwebebahn,
  ruhmeshalle: zeichneRuhmeshalle,
  aachener_dom: zeichneAachenerDom,
  essener_muenster: zeichneEssenerMuenster,
  dionysius: zeichneDionysius,
  salvatorkirche: zeichneSalvatorkirche,
  gladbacher_muenster: zeichneGladbacherMuenster,
  muengstener_bruecke: zeichneMuengstenerBruecke,
  schloss_burg: zeichneSchlossBurg,
  schloss_oberhausen: zeichneSchlossOberhausen,
  petrikirche: zeichnePetrikirche,
  schloss_rheydt: zeichneSchlossRheydt,
  annakirche: zeichneAnnakirche,
  remigius: zeichneRemigius,
  berliner_tor: zeichneBerlinerTor,
  peter_und_paul: zeichnePeterUndPaul,
  reinoldikirche: zeichneReinoldikirche,
  hoerder_burg: zeichneHoerderBurg,
  zeche_rheinelbe: zeichneZecheRheinelbe,
  schloss_berge: zeichneSchlossBerge,
  propsteikirche: zeichnePropsteikirche,
  gertrud: zeichneGertrud,
  struenkede: zeichneStruenkede,
  hardenstein: zeichneHardenstein,
  petruskirche: zeichnePetruskirche,
  pauluskirche: zeichnePauluskirche,
  johanniskirche: zeichneJohanniskirche,
  obere_stadtkirche: zeichneObereStadtkirche,
  erloeserkirche: zeichneErloeserkirche,
  prinzipalmarkt: zeichnePrinzipalmarkt,
  sparrenburg: zeichneSparrenburg,
  herforder_muenster: zeichneHerforderMuenster,
  mindener_dom: zeichneMindenerDom,
  paderborner_dom: zeichnePaderbornerDom,
  nikolaikirche: zeichneNikolaikirche,
  rathaus_bocholt: zeichneRathausBocholt,
  osnabruecker_dom: zeichneOsnabrueckerDom,
});

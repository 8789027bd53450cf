/*
 * Maps the landmark keys of the "niederrheinWestfalen" panel to the functions that draw them and
 * passes that map to baueTafel. No drawing is called from here: the functions go over as plain
 * references, so this module holds the assignment and the geometry stays in the imported modules.
 * Several of those modules supply more than one drawing, for example basiliken.ts with four,
 * schloesser.ts with four and dome.ts with three. A change to code shared inside such a module can
 * therefore reach several entries of this panel at once.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneAachenerDom } from "../niederrheinWestfalen/aachen.ts";
import {
  zeichneGertrud,
  zeichneGladbacherMuenster,
  zeichneReinoldikirche,
  zeichneSalvatorkirche,
} from "../niederrheinWestfalen/basiliken.ts";
import { zeichneBerlinerTor } from "../niederrheinWestfalen/berlinerTor.ts";
import { zeichneDionysius } from "../niederrheinWestfalen/crefeld.ts";
import { zeichneMindenerDom, zeichneOsnabrueckerDom, zeichnePaderbornerDom } from "../niederrheinWestfalen/dome.ts";
import { zeichneDuesseldorfLambertus } from "../niederrheinWestfalen/duesseldorf.ts";
import { zeichneEssenerMuenster } from "../niederrheinWestfalen/essen.ts";
import { zeichneHardenstein } from "../niederrheinWestfalen/hardenstein.ts";
import { zeichneHoerderBurg } from "../niederrheinWestfalen/hoerderBurg.ts";
import { zeichneMuengstenerBruecke } from "../niederrheinWestfalen/muengstenerBruecke.ts";
import { zeichnePrinzipalmarkt } from "../niederrheinWestfalen/prinzipalmarkt.ts";
import { zeichneJohanniskirche, zeichneNikolaikirche } from "../niederrheinWestfalen/putzkirchen.ts";
import { zeichneRathausBocholt } from "../niederrheinWestfalen/rathausBocholt.ts";
import {
  zeichneAnnakirche,
  zeichnePeterUndPaul,
  zeichnePetrikirche,
  zeichneRemigius,
} from "../niederrheinWestfalen/rheinischeHallen.ts";
import { zeichneHerforderMuenster, zeichnePetruskirche } from "../niederrheinWestfalen/romanischeKirchen.ts";
import { zeichneRuhmeshalle } from "../niederrheinWestfalen/ruhmeshalle.ts";
import {
  zeichneSchlossBerge,
  zeichneSchlossOberhausen,
  zeichneSchlossRheydt,
  zeichneStruenkede,
} from "../niederrheinWestfalen/schloesser.ts";
import { zeichneSchlossBurg } from "../niederrheinWestfalen/schlossBurg.ts";
import { zeichneSchwebebahn } from "../niederrheinWestfalen/schwebebahn.ts";
import { zeichneSparrenburg } from "../niederrheinWestfalen/sparrenburg.ts";
import {
  zeichneErloeserkirche,
  zeichneObereStadtkirche,
  zeichnePauluskirche,
  zeichnePropsteikirche,
} from "../niederrheinWestfalen/westfaelischeHallen.ts";
import { zeichneZecheRheinelbe } from "../niederrheinWestfalen/zecheRheinelbe.ts";

/**
 * The key is the identity of an entry and the function name is only an import, so the two may
 * differ in form: aachener_dom points to zeichneAachenerDom, while dionysius comes from a module
 * named crefeld.ts. Renaming a function means changing the import and the right-hand side here;
 * renaming a key changes what the panel is asked for. TypeScript rejects a key written twice in
 * one literal, so a copied line needs its new key at once. The call runs a single time, when the
 * module is first loaded, and importers share its result.
 */
export const WAHRZEICHEN_NIEDERRHEIN_WESTFALEN = baueTafel<"niederrheinWestfalen">({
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

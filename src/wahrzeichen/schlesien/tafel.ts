/*
 * Gathers the drawing functions of the region "schlesien" into one table that baueTafel builds
 * when the module loads. Each entry refers to a function without calling it, so the drawing work
 * waits until a caller picks a landmark by its key. The functions come in as named imports and
 * share one module scope, so their names must differ even where the buildings share a dedication,
 * as with the Marien churches of three towns.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneAllerheiligenGleiwitz } from "./allerheiligenGleiwitz.ts";
import { zeichneAnnakircheZabrze } from "./annaZabrze.ts";
import { zeichneBarbarakircheKoenigshuette } from "./barbaraKoenigshuette.ts";
import { zeichneDomGnesen } from "./domGnesen.ts";
import { zeichneHedwigGruenberg } from "./hedwigGruenberg.ts";
import { zeichneJakobusNeisse } from "./jakobusNeisse.ts";
import { zeichneKollegiatkircheGlogau } from "./kollegiatGlogau.ts";
import { zeichneKreuzkircheOppeln } from "./kreuzkircheOppeln.ts";
import { zeichneMarienkircheBeuthen } from "./marienBeuthen.ts";
import { zeichneMarienkircheInowrazlaw } from "./marienInowrazlaw.ts";
import { zeichneMarienkircheKattowitz } from "./marienKattowitz.ts";
import { zeichneMichaelNeustadt } from "./michaelNeustadt.ts";
import { zeichnePeterPaulLiegnitz } from "./peterPaulLiegnitz.ts";
import { zeichnePeterskircheGoerlitz } from "./peterskircheGoerlitz.ts";
import { zeichnePfarrkircheBromberg } from "./pfarrkircheBromberg.ts";
import { zeichnePfarrkircheRatibor } from "./pfarrkircheRatibor.ts";
import { zeichnePfarrkircheSchweidnitz } from "./pfarrkircheSchweidnitz.ts";
import { zeichnePfarrkircheTroppau } from "./pfarrkircheTroppau.ts";
import { zeichneRathausBreslau } from "./rathausBreslau.ts";
import { zeichneRathausPosen } from "./rathausPosen.ts";
import { zeichneTorbauBrieg } from "./torbauBrieg.ts";

/**
 * Keys are often shorter than the function names: marien_beuthen stands for
 * zeichneMarienkircheBeuthen, kollegiat_glogau for zeichneKollegiatkircheGlogau. A key therefore
 * cannot be derived from the function name and has to be looked up here.
 */
export const WAHRZEICHEN_SCHLESIEN = baueTafel<"schlesien">({
  rathaus_breslau: zeichneRathausBreslau,
  rathaus_posen: zeichneRathausPosen,
  barbara_koenigshuette: zeichneBarbarakircheKoenigshuette,
  peter_paul_liegnitz: zeichnePeterPaulLiegnitz,
  allerheiligen_gleiwitz: zeichneAllerheiligenGleiwitz,
  pfarrkirche_bromberg: zeichnePfarrkircheBromberg,
  anna_zabrze: zeichneAnnakircheZabrze,
  marien_beuthen: zeichneMarienkircheBeuthen,
  pfarrkirche_ratibor: zeichnePfarrkircheRatibor,
  marien_kattowitz: zeichneMarienkircheKattowitz,
  kreuzkirche_oppeln: zeichneKreuzkircheOppeln,
  jakobus_neisse: zeichneJakobusNeisse,
  marien_inowrazlaw: zeichneMarienkircheInowrazlaw,
  torbau_brieg: zeichneTorbauBrieg,
  dom_gnesen: zeichneDomGnesen,
  kollegiat_glogau: zeichneKollegiatkircheGlogau,
  hedwig_gruenberg: zeichneHedwigGruenberg,
  pfarrkirche_schweidnitz: zeichnePfarrkircheSchweidnitz,
  peterskirche_goerlitz: zeichnePeterskircheGoerlitz,
  michael_neustadt: zeichneMichaelNeustadt,
  pfarrkirche_troppau: zeichnePfarrkircheTroppau,
});

/*
 * Collects the drawing functions of the "schlesien" panel under their landmark keys and gives the
 * map to baueTafel when the module is first loaded. Every entry has a module of its own, twenty of
 * them in the schlesienPosen folder and one, for Troppau, in oesterreich. The region folder thus
 * only says where a drawing is kept; the panel it appears on is settled here.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichnePfarrkircheTroppau } from "../oesterreich/pfarrkircheTroppau.ts";
import { zeichneAllerheiligenGleiwitz } from "../schlesienPosen/allerheiligenGleiwitz.ts";
import { zeichneAnnakircheZabrze } from "../schlesienPosen/annaZabrze.ts";
import { zeichneBarbarakircheKoenigshuette } from "../schlesienPosen/barbaraKoenigshuette.ts";
import { zeichneDomGnesen } from "../schlesienPosen/domGnesen.ts";
import { zeichneHedwigGruenberg } from "../schlesienPosen/hedwigGruenberg.ts";
import { zeichneJakobusNeisse } from "../schlesienPosen/jakobusNeisse.ts";
import { zeichneKollegiatkircheGlogau } from "../schlesienPosen/kollegiatGlogau.ts";
import { zeichneKreuzkircheOppeln } from "../schlesienPosen/kreuzkircheOppeln.ts";
import { zeichneMarienkircheBeuthen } from "../schlesienPosen/marienBeuthen.ts";
import { zeichneMarienkircheInowrazlaw } from "../schlesienPosen/marienInowrazlaw.ts";
import { zeichneMarienkircheKattowitz } from "../schlesienPosen/marienKattowitz.ts";
import { zeichneMichaelNeustadt } from "../schlesienPosen/michaelNeustadt.ts";
import { zeichnePeterPaulLiegnitz } from "../schlesienPosen/peterPaulLiegnitz.ts";
import { zeichnePeterskircheGoerlitz } from "../schlesienPosen/peterskircheGoerlitz.ts";
import { zeichnePfarrkircheBromberg } from "../schlesienPosen/pfarrkircheBromberg.ts";
import { zeichnePfarrkircheRatibor } from "../schlesienPosen/pfarrkircheRatibor.ts";
import { zeichnePfarrkircheSchweidnitz } from "../schlesienPosen/pfarrkircheSchweidnitz.ts";
import { zeichneRathausBreslau } from "../schlesienPosen/rathausBreslau.ts";
import { zeichneRathausPosen } from "../schlesienPosen/rathausPosen.ts";
import { zeichneTorbauBrieg } from "../schlesienPosen/torbauBrieg.ts";

/**
 * The place name in the key carries the difference between buildings of the same kind: there are
 * three keys beginning with marien_ and four with pfarrkirche_, and a mix-up between them would
 * still compile if the drawing functions share one type. When adding an entry, compare key and
 * function by place. Keys also shorten the function names, as with barbara_koenigshuette for
 * zeichneBarbarakircheKoenigshuette.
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

/*
 * Assembles the `brandenburgPommern` board from 33 drawings, 26 from the `brandenburg` folder and
 * seven from `pommern`. The imports are static, so the first request for this board brings in the
 * drawing modules together, and one that fails to load makes the whole board fail. The functions
 * are handed to `baueTafel` uncalled; drawing needs a scale and a light colour, which only a later
 * caller supplies. A new landmark needs both an import and an entry in the table.
 */
import { zeichneSchlossBabelsberg } from "../brandenburg/babelsberg.ts";
import { zeichneBrandenburgerTor } from "../brandenburg/brandenburgerTor.ts";
import { zeichneSchlossCharlottenburg } from "../brandenburg/charlottenburg.ts";
import { zeichneOberkircheCottbus } from "../brandenburg/cottbus.ts";
import { zeichneMagdalenenEberswalde } from "../brandenburg/eberswalde.ts";
import { zeichneNikolaiForst } from "../brandenburg/forst.ts";
import { zeichneMarienFrankfurt } from "../brandenburg/frankfurt.ts";
import { zeichneGedaechtniskirche } from "../brandenburg/gedaechtniskirche.ts";
import { zeichneStadtkircheGuben } from "../brandenburg/guben.ts";
import { zeichneKatharinenBrandenburg } from "../brandenburg/katharinen.ts";
import { zeichneSchlossKoepenick } from "../brandenburg/koepenick.ts";
import { zeichneMarienLandsberg } from "../brandenburg/landsberg.ts";
import { zeichneRathausLichtenberg } from "../brandenburg/lichtenberg.ts";
import { zeichneJohannisLuckenwalde } from "../brandenburg/luckenwalde.ts";
import { zeichneDorfkirchePankow } from "../brandenburg/pankow.ts";
import { zeichneNikolaiPotsdam } from "../brandenburg/potsdam.ts";
import { zeichneMarienPrenzlau } from "../brandenburg/prenzlau.ts";
import { zeichneMarienAndreasRathenow } from "../brandenburg/rathenow.ts";
import { zeichneReichstag } from "../brandenburg/reichstag.ts";
import { zeichneDorfkircheRixdorf } from "../brandenburg/rixdorf.ts";
import { zeichneRotesRathaus } from "../brandenburg/rotesRathaus.ts";
import { zeichneApostelPaulusSchoeneberg } from "../brandenburg/schoeneberg.ts";
import { zeichneNikolaiSpandau } from "../brandenburg/spandau.ts";
import { zeichneRathausSteglitz } from "../brandenburg/steglitz.ts";
import { zeichneBethanienWeissensee } from "../brandenburg/weissensee.ts";
import { zeichneAuenkircheWilmersdorf } from "../brandenburg/wilmersdorf.ts";
import { baueTafel } from "../eintrag.ts";
import { zeichneNikolaiGreifswald } from "../pommern/greifswald.ts";
import { zeichneMarienKoeslin } from "../pommern/koeslin.ts";
import { zeichneDomKolberg } from "../pommern/kolberg.ts";
import { zeichneMarienStargard } from "../pommern/stargard.ts";
import { zeichneJakobiStettin } from "../pommern/stettin.ts";
import { zeichneMarienStolp } from "../pommern/stolp.ts";
import { zeichneMarienStralsund } from "../pommern/stralsund.ts";

/**
 * The type argument is erased when the program runs, so the board's name guides the type checker
 * but does not reach `baueTafel` as a value. Several churches share a patron, so their keys carry
 * the town as well: `nikolai_spandau`, `nikolai_potsdam`, `nikolai_forst` and `nikolai_greifswald`
 * are four different drawings. Keys must stay unique, since in an object literal a repeated key
 * would replace the earlier entry. The entries are not in the alphabetical order of the imports;
 * an object keeps the written order when it is enumerated, so sorting them would change that
 * order.
 */
export const WAHRZEICHEN_BRANDENBURG_POMMERN = baueTafel<"brandenburgPommern">({
  brandenburger_tor: zeichneBrandenburgerTor,
  rotes_rathaus: zeichneRotesRathaus,
  reichstag: zeichneReichstag,
  gedaechtniskirche: zeichneGedaechtniskirche,
  schloss_charlottenburg: zeichneSchlossCharlottenburg,
  nikolai_spandau: zeichneNikolaiSpandau,
  rathaus_steglitz: zeichneRathausSteglitz,
  katharinen_brandenburg: zeichneKatharinenBrandenburg,
  jakobi_stettin: zeichneJakobiStettin,
  apostel_paulus_schoeneberg: zeichneApostelPaulusSchoeneberg,
  dorfkirche_rixdorf: zeichneDorfkircheRixdorf,
  marien_frankfurt: zeichneMarienFrankfurt,
  nikolai_potsdam: zeichneNikolaiPotsdam,
  rathaus_lichtenberg: zeichneRathausLichtenberg,
  oberkirche_cottbus: zeichneOberkircheCottbus,
  bethanien_weissensee: zeichneBethanienWeissensee,
  marien_landsberg: zeichneMarienLandsberg,
  stadtkirche_guben: zeichneStadtkircheGuben,
  nikolai_forst: zeichneNikolaiForst,
  marien_stralsund: zeichneMarienStralsund,
  auenkirche_wilmersdorf: zeichneAuenkircheWilmersdorf,
  marien_stolp: zeichneMarienStolp,
  marien_stargard: zeichneMarienStargard,
  nikolai_greifswald: zeichneNikolaiGreifswald,
  magdalenen_eberswalde: zeichneMagdalenenEberswalde,
  dorfkirche_pankow: zeichneDorfkirchePankow,
  schloss_babelsberg: zeichneSchlossBabelsberg,
  johannis_luckenwalde: zeichneJohannisLuckenwalde,
  dom_kolberg: zeichneDomKolberg,
  schloss_koepenick: zeichneSchlossKoepenick,
  marien_prenzlau: zeichneMarienPrenzlau,
  marien_koeslin: zeichneMarienKoeslin,
  marien_andreas_rathenow: zeichneMarienAndreasRathenow,
});

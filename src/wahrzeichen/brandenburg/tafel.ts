/*
 * Binds the landmark keys of this region to the functions that draw them and exports the finished
 * table. The drawing functions are only handed over here, not run; `baueTafel` stores each as
 * `zeichne` beside the place, title, size and flags it looks up under the same key. That happens
 * once, when the module is loaded, so the data modules behind `baueTafel` must be ready by then. A
 * key that has no entry in them makes the import itself fail, not just the one picture.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneSchlossBabelsberg } from "./babelsberg.ts";
import { zeichneBrandenburgerTor } from "./brandenburgerTor.ts";
import { zeichneSchlossCharlottenburg } from "./charlottenburg.ts";
import { zeichneOberkircheCottbus } from "./cottbus.ts";
import { zeichneMagdalenenEberswalde } from "./eberswalde.ts";
import { zeichneNikolaiForst } from "./forst.ts";
import { zeichneMarienFrankfurt } from "./frankfurt.ts";
import { zeichneGedaechtniskirche } from "./gedaechtniskirche.ts";
import { zeichneNikolaiGreifswald } from "./greifswald.ts";
import { zeichneStadtkircheGuben } from "./guben.ts";
import { zeichneKatharinenBrandenburg } from "./katharinen.ts";
import { zeichneSchlossKoepenick } from "./koepenick.ts";
import { zeichneMarienKoeslin } from "./koeslin.ts";
import { zeichneDomKolberg } from "./kolberg.ts";
import { zeichneMarienLandsberg } from "./landsberg.ts";
import { zeichneRathausLichtenberg } from "./lichtenberg.ts";
import { zeichneJohannisLuckenwalde } from "./luckenwalde.ts";
import { zeichneDorfkirchePankow } from "./pankow.ts";
import { zeichneNikolaiPotsdam } from "./potsdam.ts";
import { zeichneMarienPrenzlau } from "./prenzlau.ts";
import { zeichneMarienAndreasRathenow } from "./rathenow.ts";
import { zeichneReichstag } from "./reichstag.ts";
import { zeichneDorfkircheRixdorf } from "./rixdorf.ts";
import { zeichneRotesRathaus } from "./rotesRathaus.ts";
import { zeichneApostelPaulusSchoeneberg } from "./schoeneberg.ts";
import { zeichneNikolaiSpandau } from "./spandau.ts";
import { zeichneMarienStargard } from "./stargard.ts";
import { zeichneRathausSteglitz } from "./steglitz.ts";
import { zeichneJakobiStettin } from "./stettin.ts";
import { zeichneMarienStolp } from "./stolp.ts";
import { zeichneMarienStralsund } from "./stralsund.ts";
import { zeichneBethanienWeissensee } from "./weissensee.ts";
import { zeichneAuenkircheWilmersdorf } from "./wilmersdorf.ts";

/**
 * The type argument selects the key set: the object is checked against
 * `Schluessel<"brandenburg">`. The check covers keys only. Since the functions share the type
 * `Zeichnung`, two swapped values still compile and put a drawing under the wrong title and
 * measurements. For example, `nikolai_spandau` fetches its row from `FUNDSTELLEN` and its width
 * and height from `WAHRZEICHENMASSE`, whatever function stands beside it. The result is typed by
 * plain strings, so a misspelt key in a later lookup is not caught by the key check.
 */
export const WAHRZEICHEN_BRANDENBURG_POMMERN = baueTafel<"brandenburg">({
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

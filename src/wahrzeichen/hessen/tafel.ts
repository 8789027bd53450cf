/*
 * Joins landmark ids to the functions that draw them and passes the table to baueTafel under the
 * region "hessen". The functions are handed over uncalled.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneBrueckenhaeuserKreuznach } from "./brueckenhaeuser.ts";
import { zeichneFrankfurterDom } from "./frankfurterDom.ts";
import { zeichneHerkules } from "./herkules.ts";
import { zeichneIsenburgerSchloss } from "./isenburgerSchloss.ts";
import { zeichneMarktkircheGoettingen } from "./johannisGoettingen.ts";
import { zeichneSaeuleDarmstadt } from "./ludwigsmonument.ts";
import { zeichneMarktkircheWiesbaden } from "./marktkircheWiesbaden.ts";
import { zeichneRathausHanau } from "./rathausHanau.ts";
import { zeichneStadtkircheGiessen } from "./stadtkircheGiessen.ts";
import { zeichneWartburg } from "./wartburg.ts";

/**
 * An id can differ from its function's name, as with johannis_goettingen. The ids herkules_cassel
 * and wartburg are also keys in EIGENER_HUEGEL_M; renamed here alone, they would lose their hill
 * height, which then counts as 0.
 */
export const WAHRZEICHEN_HESSEN = baueTafel<"hessen">({
  frankfurter_dom: zeichneFrankfurterDom,
  herkules_cassel: zeichneHerkules,
  marktkirche_wiesbaden: zeichneMarktkircheWiesbaden,
  ludwigsmonument_darmstadt: zeichneSaeuleDarmstadt,
  isenburger_schloss: zeichneIsenburgerSchloss,
  rathaus_hanau: zeichneRathausHanau,
  stadtkirche_giessen: zeichneStadtkircheGiessen,
  johannis_goettingen: zeichneMarktkircheGoettingen,
  wartburg: zeichneWartburg,
  brueckenhaeuser_kreuznach: zeichneBrueckenhaeuserKreuznach,
});

/*
 * Assembles the `hessen` board from three folders: eight drawings from `hessen`, one from
 * `hannover` and the Wartburg from `mitteldeutschland`.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneMarktkircheGoettingen } from "../hannover/johannisGoettingen.ts";
import { zeichneBrueckenhaeuserKreuznach } from "../hessen/brueckenhaeuser.ts";
import { zeichneFrankfurterDom } from "../hessen/frankfurterDom.ts";
import { zeichneHerkules } from "../hessen/herkules.ts";
import { zeichneIsenburgerSchloss } from "../hessen/isenburgerSchloss.ts";
import { zeichneSaeuleDarmstadt } from "../hessen/ludwigsmonument.ts";
import { zeichneMarktkircheWiesbaden } from "../hessen/marktkircheWiesbaden.ts";
import { zeichneRathausHanau } from "../hessen/rathausHanau.ts";
import { zeichneStadtkircheGiessen } from "../hessen/stadtkircheGiessen.ts";
import { zeichneWartburg } from "../mitteldeutschland/wartburg.ts";

/**
 * Some keys differ from the functions behind them: `johannis_goettingen` calls on
 * `zeichneMarktkircheGoettingen`, and `ludwigsmonument_darmstadt` on `zeichneSaeuleDarmstadt`. The
 * key is what a lookup in the finished table goes by, so a renamed function must not drag it
 * along.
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

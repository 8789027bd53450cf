/*
 * Collects the region's twelve drawing functions under string keys and passes them to baueTafel,
 * whose result is the only export. The functions are handed over uncalled, so this module itself
 * draws nothing when it loads.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneFrauenkircheEsslingen } from "./esslingen.ts";
import { zeichneBurgruineHohenneuffen } from "./hohenneuffen.ts";
import { zeichneBurgHohenzollern } from "./hohenzollern.ts";
import { zeichneSchlossLichtenstein } from "./lichtenstein.ts";
import { zeichneResidenzschlossLudwigsburg } from "./ludwigsburg.ts";
import { zeichneStMichaelHall } from "./michaelHall.ts";
import { zeichneMehlsackRavensburg } from "./ravensburg.ts";
import { zeichneSchwarzesTor } from "./schwarzesTor.ts";
import { zeichneSchlossSigmaringen } from "./sigmaringen.ts";
import { zeichneStiftskircheStuttgart } from "./stiftskircheStuttgart.ts";
import { zeichneNeckarfrontTuebingen } from "./tuebingen.ts";
import { zeichneUlmerMuenster } from "./ulmerMuenster.ts";

/**
 * A new landmark needs both an import and an entry here. Keys use lower case and underscores and
 * are written out by hand, not derived from the function names: st_michael_hall, for instance,
 * points to zeichneStMichaelHall.
 */
export const WAHRZEICHEN_WUERTTEMBERG = baueTafel<"wuerttemberg">({
  ulmer_muenster: zeichneUlmerMuenster,
  stiftskirche_stuttgart: zeichneStiftskircheStuttgart,
  burg_hohenzollern: zeichneBurgHohenzollern,
  schloss_lichtenstein: zeichneSchlossLichtenstein,
  residenzschloss_ludwigsburg: zeichneResidenzschlossLudwigsburg,
  neckarfront_tuebingen: zeichneNeckarfrontTuebingen,
  schloss_sigmaringen: zeichneSchlossSigmaringen,
  st_michael_hall: zeichneStMichaelHall,
  frauenkirche_esslingen: zeichneFrauenkircheEsslingen,
  mehlsack_ravensburg: zeichneMehlsackRavensburg,
  schwarzes_tor: zeichneSchwarzesTor,
  burgruine_hohenneuffen: zeichneBurgruineHohenneuffen,
});

/*
 * Binds the landmark keys of the "wuerttemberg" panel to twelve drawing functions and passes them
 * to baueTafel. Each function has its own module in the wuerttemberg folder, and several of those
 * modules are named after the place while the key begins with the building.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneFrauenkircheEsslingen } from "../wuerttemberg/esslingen.ts";
import { zeichneBurgruineHohenneuffen } from "../wuerttemberg/hohenneuffen.ts";
import { zeichneBurgHohenzollern } from "../wuerttemberg/hohenzollern.ts";
import { zeichneSchlossLichtenstein } from "../wuerttemberg/lichtenstein.ts";
import { zeichneResidenzschlossLudwigsburg } from "../wuerttemberg/ludwigsburg.ts";
import { zeichneStMichaelHall } from "../wuerttemberg/michaelHall.ts";
import { zeichneMehlsackRavensburg } from "../wuerttemberg/ravensburg.ts";
import { zeichneSchwarzesTor } from "../wuerttemberg/schwarzesTor.ts";
import { zeichneSchlossSigmaringen } from "../wuerttemberg/sigmaringen.ts";
import { zeichneStiftskircheStuttgart } from "../wuerttemberg/stiftskircheStuttgart.ts";
import { zeichneNeckarfrontTuebingen } from "../wuerttemberg/tuebingen.ts";
import { zeichneUlmerMuenster } from "../wuerttemberg/ulmerMuenster.ts";

/**
 * To find a drawing, go from the key to the function and from there to the import:
 * mehlsack_ravensburg leads to zeichneMehlsackRavensburg in ravensburg.ts, st_michael_hall to
 * zeichneStMichaelHall in michaelHall.ts.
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

/*
 * Collects the drawing functions of this folder in one table and hands it to baueTafel under the
 * region name "hannover". Each landmark has a string key that leads to the function drawing it.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneDionysiusLehe } from "./dionysiusLehe.ts";
import { zeichneGarnisonkircheWilhelmshaven } from "./garnisonkirche.ts";
import { zeichneKnochenhaueramtshaus } from "./knochenhaueramtshaus.ts";
import { zeichneLambertikirche } from "./lambertikirche.ts";
import { zeichneLeuchtturmBremerhaven } from "./leuchtturm.ts";
import { zeichneMarktkircheHannover } from "./marktkirche.ts";
import { zeichneRathausBremen } from "./rathausBremen.ts";
import { zeichneRathausHarburg } from "./rathausHarburg.ts";
import { zeichneStJohannisLueneburg } from "./stJohannis.ts";
import { zeichneStMartinLinden } from "./stMartinLinden.ts";

/**
 * Key and function name need not match: loschenturm leads to zeichneLeuchtturmBremerhaven. A new
 * landmark needs both its import and an entry here.
 */
export const WAHRZEICHEN_HANNOVER = baueTafel<"hannover">({
  marktkirche_hannover: zeichneMarktkircheHannover,
  rathaus_bremen: zeichneRathausBremen,
  st_martin_linden: zeichneStMartinLinden,
  rathaus_harburg: zeichneRathausHarburg,
  knochenhaueramtshaus: zeichneKnochenhaueramtshaus,
  lambertikirche: zeichneLambertikirche,
  garnisonkirche_wilhelmshaven: zeichneGarnisonkircheWilhelmshaven,
  st_johannis_lueneburg: zeichneStJohannisLueneburg,
  dionysius_lehe: zeichneDionysiusLehe,
  loschenturm: zeichneLeuchtturmBremerhaven,
});

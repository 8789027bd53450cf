/*
 * Builds the `hannover` board from ten drawings, which come from the `hannover` folder throughout.
 * The reverse does not hold: `johannisGoettingen.ts` lies in that folder too but is entered on the
 * `hessen` board.
 */
import { baueTafel } from "../eintrag.ts";
import { zeichneDionysiusLehe } from "../hannover/dionysiusLehe.ts";
import { zeichneGarnisonkircheWilhelmshaven } from "../hannover/garnisonkirche.ts";
import { zeichneKnochenhaueramtshaus } from "../hannover/knochenhaueramtshaus.ts";
import { zeichneLambertikirche } from "../hannover/lambertikirche.ts";
import { zeichneLeuchtturmBremerhaven } from "../hannover/leuchtturm.ts";
import { zeichneMarktkircheHannover } from "../hannover/marktkirche.ts";
import { zeichneRathausBremen } from "../hannover/rathausBremen.ts";
import { zeichneRathausHarburg } from "../hannover/rathausHarburg.ts";
import { zeichneStJohannisLueneburg } from "../hannover/stJohannis.ts";
import { zeichneStMartinLinden } from "../hannover/stMartinLinden.ts";

/**
 * `loschenturm` is the key for `zeichneLeuchtturmBremerhaven` from `leuchtturm.ts`; neither the
 * function nor the file shows the key, so a search for one will not find the other.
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

// Ein gedeckter Wagen als Werkstatt: Fenster, Ofenrohr, Werkzeugkasten und eine Leiter an der Wand.
import { blatt, drehteil, quader, rechteck, rohr, strich, stufen } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { aufgemalt } from "../../baukasten/wagenmodell.ts";
import { KASTEN } from "../fahrgestell.ts";
import { gedeckterWagen } from "../gueter/gedeckterWagen.ts";

/**
 * Side plane from which the window layers are counted outwards: backing 0.005, glass 0.02, frame
 * 0.03 m. Equal values would make them fight for the same depth.
 */
const VOR_DER_WAND = 1.35;

export function depotwagen(teil: Teil) {
  gedeckterWagen(teil, ["DEPOT", "NO. 3"]);
  const seite = teil.beidseits;
  // With a half width of 0.37 m, each window leaves 0.2 m to the end of the body.
  for (const x of [KASTEN.von + 0.57, KASTEN.bis - 0.57]) {
    const fenster = rechteck(x - 0.37, x + 0.37, 2.6, 3.22);
    aufgemalt(seite, "schwarz", blatt(fenster, VOR_DER_WAND + 0.005));
    aufgemalt(seite, "scheibe_innen#b9c4b8", blatt(fenster, VOR_DER_WAND + 0.02));
    aufgemalt(
      seite,
      "zier",
      strich(fenster, 0.05, VOR_DER_WAND + 0.03, true),
      strich(
        [
          [x, 2.6],
          [x, 3.22],
        ],
        0.035,
        VOR_DER_WAND + 0.03,
      ),
    );
  }
  // The profile already holds heights above the rail, so the shift below moves it lengthwise and
  // sideways but not up. The cap widens from 0.07 to 0.15 m and closes at radius 0.
  teil.grob(
    "eisen",
    drehteil(
      [
        [0.07, 3.5],
        [0.07, 4.05],
        [0.15, 4.06],
        [0, 4.18],
      ],
      6,
    ).nach(4.6, 0, 0.5),
  );
  seite.grob("leiste", quader(2.4, 3, 0.68, 1.1, 0.9, 1.25));
  // Two rails and ten rungs 0.3 m apart. The rungs repeat the rail positions, 3.67 m at 0.1 and
  // 3.7 m at 0.45, so both places must change together.
  seite.fein(
    "holz_hell",
    [3.72, 3.75].map((y, k) =>
      rohr(
        [
          [0.8, y - 0.05, 0.1 + 0.35 * k],
          [3.9, y - 0.05, 0.1 + 0.35 * k],
        ],
        0.025,
        { n: 4 },
      ),
    ),
    stufen(1, 3.7, 9).map((x) =>
      rohr(
        [
          [x, 3.67, 0.1],
          [x, 3.7, 0.45],
        ],
        0.016,
        { n: 3 },
      ),
    ),
  );
}

/*
 * Draws a half-timbered house on a base 8 units wide, in one of three forms picked at random:
 * slate gable to the front, eaves to the front with a cross gable, or slate gable with a corner
 * oriel. The random draws come first and fix colours, brace figure and form; everything after them
 * is plain geometry. The storey count follows from the form and sets the eaves height, which is
 * handed to the chosen roof function. Layers are returned from back to front. The widths in the
 * roof and oriel functions are fixed numbers that fit the overhang of the topmost storey, so they
 * have to change along with it.
 */
import { zeichneHoffenster } from "../../../zeichnen/haus/fenster.ts";
import { HOF_LOCHFARBE } from "../../../zeichnen/haus/festfarben.ts";
import { zeichneGiebeldach } from "../../../zeichnen/haus/giebeldach.ts";
import { zeichneFensterreihe } from "../../../zeichnen/haus/hof/fassade.ts";
import { hofzeichner, type Malschicht } from "../../../zeichnen/haus/hof/hofzeichner.ts";
import { zeichneHofkamin } from "../../../zeichnen/haus/kamin.ts";
import { zeichneTraufschatten } from "../../../zeichnen/haus/schatten.ts";
import { zeichneTraufdach } from "../../../zeichnen/haus/traufdach.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Linie, Zeichenstift } from "../../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt, senkrechte, trapez } from "../../../zeichnen/stift/weg.ts";
import { zeichneFachwerkgeschoss } from "./mauern.ts";
import { waehleVariante } from "./wahl.ts";

/**
 * A fixed tone for the window surround and the oriel's corbel, so it takes no random draw.
 */
const HAUSTEIN = "#a89a84";

/**
 * The tones picked once per house and shared by storeys, roof and oriel. licht is handed in by the
 * drawing frame, not drawn here, and serves as the glass colour.
 */
interface Anstrich {
  gefach: string;
  balken: string;
  schiefer: string;
  licht: string;
}

/**
 * Fits the one-storey form, whose upper floor spans -0.25 to 8.25; the shadow uses just these
 * limits.
 */
function traufdachMitZwerchhaus(
  s: Zeichenstift,
  { gefach, balken, schiefer, licht }: Anstrich,
  traufe: number,
): Malschicht {
  // With the eaves at 5.7 the cross gable's triangle runs from 8 to 9.9, which stays 0.4 below the
  // main ridge at 10.3.
  const [fuss, spitze] = [traufe + 2.3, traufe + 4.2];
  // A width of 3.2 at feld 1.05 gives three bays. The empty ecken puts a window in all three; the
  // default would fill the outer two with figures and leave one. The gable roof comes last and
  // covers the edges of the triangle.
  const zwerchhaus = [
    zeichneFachwerkgeschoss(s, 2.4, 5.6, traufe, fuss, balken, gefach, licht, { feld: 1.05, ecken: [] }),
    s.eck(dreieck(2.4, 5.6, fuss, spitze - fuss), gefach),
    s.buendel(
      [
        [4, fuss, 4, spitze - 0.1],
        [2.9, fuss, 4, fuss + 1.3],
        [5.1, fuss, 4, fuss + 1.3],
      ],
      balken,
      0.14,
    ),
    zeichneGiebeldach(s, 2.4, 5.6, fuss, spitze, schiefer, { ueber: 0.2, dick: 0.3 }),
  ];
  // The cross gable starts at eaves height, in front of the main roof, and would vanish behind it
  // if it came earlier.
  return [
    zeichneTraufschatten(s, -0.25, 8.25, traufe, 0.3),
    zeichneTraufdach(s, -0.55, 8.55, traufe, traufe + 4.6, schiefer, { reihe: 0.3 }),
    zwerchhaus,
    zeichneHofkamin(s, 6.6, traufe + 3.2, 0.55, 1.4),
  ];
}

/**
 * Spans -0.5 to 8.5, the width of a second upper storey with its overhang of 0.5, so it belongs to
 * the forms with two storeys.
 */
function schiefergiebel(s: Zeichenstift, { schiefer, licht }: Anstrich, traufe: number): Malschicht {
  // The height 5.6 appears again in the slope below and in the triangle; all three have to stay
  // equal.
  const spitze = traufe + 5.6;
  const schuppen = schritte(traufe + 0.3, spitze - 0.4, 0.3).flatMap((y) => {
    // Half the gable's width at height y, less 0.15. Halfway up this is 2.25 - 0.15 = 2.1, so the
    // row starts at 1.9. The topmost possible row, 0.4 below the apex, still has about 0.17, so
    // the range does not turn negative.
    const halb = (4.5 * (spitze - y)) / 5.6 - 0.15;
    // Each mark runs 0.15 to the right and 0.12 down. The 0.15 held back above is what keeps the
    // last mark of a row within the slope.
    return schritte(4 - halb, 4 + halb, 0.3).map((x): Linie => [x, y, x + 0.15, y - 0.12]);
  });
  return [
    s.eck(dreieck(-0.5, 8.5, traufe, 5.6), schiefer),
    s.buendel(schuppen, "#00000035", 0.03),
    zeichneHoffenster(s, 3.5, traufe + 1, 1, 1.2, licht),
    s.kasten(3.7, traufe + 3, 0.6, 0.8, HOF_LOCHFARBE),
    zeichneGiebeldach(s, -0.5, 8.5, traufe, spitze, schiefer, { ueber: 0.3, dick: 0.35, reihe: 0.35 }),
  ];
}

/**
 * Takes no eaves height: its shaft from 3.4 to 9 is fixed and passes the eaves at 8.4 by 0.6. That
 * holds because the "eckhaus" form has two storeys.
 */
function eckerker(s: Zeichenstift, { gefach, balken, schiefer, licht }: Anstrich): Malschicht {
  // The windows sit on either side of the middle post at 7.6. The translucent strip on the right
  // comes last so that it shades wall, timber and window alike.
  const schaft = [
    s.kasten(6.7, 3.4, 1.8, 5.6, gefach),
    s.buendel([...senkrechte([6.7, 7.6, 8.5], 3.4, 9), [6.7, 6.2, 8.5, 6.2]], balken, 0.14),
    [4.6, 7.3].map((y) => zeichneFensterreihe(s, [6.9, 7.75], y, 0.55, 1, licht)),
    s.kasten(8.05, 3.4, 0.45, 5.6, "#00000020", false),
  ];
  // The corbel ends at 3.4, where the shaft begins. Of the helm only the left half is given;
  // mirrored about 7.6 it starts at 6.5 and 8.7, 0.2 beyond the shaft on both sides, and its tip
  // lies on the axis.
  return [
    s.eck(trapez(7.6, 1, 1.8, 2.6, 3.4), HAUSTEIN),
    schaft,
    s.eck(
      gespiegelt(
        [
          [6.5, 9],
          [7.3, 11.2],
          [7.6, 13],
        ],
        7.6,
      ),
      schiefer,
    ),
  ];
}

/**
 * The order of the random draws is part of the result: adding, dropping or moving one shifts every
 * later pick for the same random sequence, and so changes existing houses.
 */
export const zeichneMittelrheinFachwerkhaus = hofzeichner("k-mittelrhein-fachwerk", 8, (s, licht, zufall) => {
  const gefach = waehleAus(zufall, ["#ece6d8", "#e8dfc8", "#efe8da", "#e4d6bc"]);
  const balken = waehleAus(zufall, ["#3a2a20", "#4a3222", "#5a3a28", "#7a3a28"]);
  const schiefer = waehleAus(zufall, ["#4f555c", "#5a5f66", "#484d54"]);
  const putz = waehleAus(zufall, ["#d8d0c0", "#cfc6b4"]);
  const figur = zufall() < 0.5 ? "mann" : "kreuz";
  // The index is 0, 1 or 2 as long as zufall stays below 1; a draw of 0.4 gives floor(1.2) = 1,
  // "traufe".
  const form = ["giebel", "traufe", "eckhaus"][waehleVariante(zufall)];
  const stock = form === "traufe" ? 1 : 2;
  const anstrich = { gefach, balken, schiefer, licht };

  const erdgeschoss = [
    s.kasten(0, 0, 8, 3, putz),
    s.bogen(4.6, 0, 1.4, 2.4, "#4e3826", true),
    zeichneHoffenster(s, 1.3, 1, 1, 1.2, licht, { gewaende: HAUSTEIN }),
  ];
  // Each storey juts out 0.25 further than the one beneath: the first spans -0.25 to 8.25 from
  // height 3, the second -0.5 to 8.5 from 5.7. The dark strip lies just under the storey's foot
  // and reaches 0.05 past it on both sides, as the shadow on the wall below.
  const geschosse = zaehle(stock).map((k) => {
    const [y, vor] = [3 + 2.7 * k, 0.25 * (k + 1)];
    return [
      zeichneFachwerkgeschoss(s, -vor, 8 + vor, y, y + 2.7, balken, gefach, licht, { figur }),
      s.kasten(-vor - 0.05, y - 0.15, 8.1 + 2 * vor, 0.15, "#00000030", false),
    ];
  });
  // Both roof functions take the same arguments, so the form alone decides which one runs. The
  // eaves lie at 5.7 with one storey and at 8.4 with two.
  const dach = (form === "traufe" ? traufdachMitZwerchhaus : schiefergiebel)(s, anstrich, 3 + 2.7 * stock);
  // The oriel comes last because it stands in front of storeys and roof. For the other forms this
  // entry is false and adds nothing.
  return [erdgeschoss, geschosse, dach, form === "eckhaus" && eckerker(s, anstrich)];
});

/*
 * Draws two buildings side by side in a frame 45 units wide: an old gabled mill from 0 to 12.5 and
 * a long newer block from 17 to 45, with an optional bridge in the gap. The mill has either a
 * water wheel or a culvert arch, and this choice also alters its window list. The chimney is
 * painted first, so the block hides its lower part, and the bridge last.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { kappenweg } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneGiebelwand, zeichneOrtgang } from "./daecher.ts";
import { ALTHOLZ, FABRIK_EISEN, SCHLOTZIEGEL } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import {
  achsenfenster,
  oeffnungsgitter,
  ohne,
  radspeichen,
  zeichneBaender,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneKlapplaeden,
  zeichneScheiben,
  zeichneZiegellagen,
} from "./fassade.ts";
import {
  type Oeffnung,
  zeichneEckquaderPaar,
  zeichneFenster,
  zeichneKreise,
  zeichneLinien,
  zeichneOeffnungen,
} from "./formen.ts";
import { zeichneFabrikkamin } from "./kamin.ts";

const UNTERWASSER = "#2f3d44";

/**
 * The paddles are short thick strokes from radius 2.04 to 2.75, so they cross the rim at 2.4. The
 * lowest reaches 2.8 - 2.75 = 0.05 above the ground and so dips into the 0.5 deep water.
 */
function wasserrad(s: Fabrikstift): string {
  return reihe(
    s.kasten(0.5, 0, 5.4, 0.5, UNTERWASSER, false),
    zeichneLinien(s, radspeichen(3.2, 2.8, 0, 2.4, 8), "#4a3828", 0.9),
    zeichneKreise(s, [[3.2, 2.8, 2.4]], "none", UMRISSFARBE, 1),
    zeichneLinien(s, radspeichen(3.2, 2.8, 2.04, 2.75, 16), "#5a4430", 2.2),
    s.kreis(3.2, 2.8, 0.35, UMRISSFARBE),
  );
}

export const zeichneSchokoladenfabrik: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 45, zufall() < 0.5);
  const ziegel = "#a4583f";
  const kalk = waehleAus(zufall, ["#dccb98", "#d4c28e", "#e0d2a8"]);
  const wand = waehleAus(zufall, [kalk, "#e2d9c6", ziegel]);
  const putz = waehleAus(zufall, ["#ece5d4", "#e4dcc8"]);
  const laden = waehleAus(zufall, ["#5f7458", "#6a7a6a", "#7c5a3e"]);
  const dach = waehleAus(zufall, ["#5d5f66", "#8b4a35"]);
  const altesDach = waehleAus(zufall, ["#8b4a35", "#7c4533"]);
  // backstein compares colour strings, so the brick entry in the wall list has to be the same
  // constant ziegel.
  const [mitBruecke, mitRad, backstein] = [zufall() < 0.8, zufall() < 0.6, wand === ziegel];
  const kamin = zeichneFabrikkamin(s, 41.6, waehleAus(zufall, [34, 38, 42]), 3, SCHLOTZIEGEL, zufall() < 0.6);
  const [stein, band, sockel] = [
    backstein ? kalk : skaliereFarbe(wand, 0.88),
    backstein ? kalk : skaliereFarbe(wand, 0.9),
    "#a8a08a",
  ];

  // The grid starts with its bottom row from the left. With a wheel, slice(2) drops the left and
  // middle windows there, since the wheel covers x from 0.45 to 5.95. The added attic window is
  // centred on the gable at 6.25.
  const fenster: Oeffnung[] = [
    ...oeffnungsgitter([1.6, 5.5, 9.4], achsen(2.3, 3, 3), 1.2, 1.7).slice(mitRad ? 2 : 0),
    [5.65, 12.4, 1.2, 1.4],
  ];
  // The plus binds tighter than &&, so arch and ripples appear together, and only without a wheel.
  // The wheel comes last because it turns in front of the wall.
  const muehle = reihe(
    zeichneGiebelwand(s, 6.25, 6.25, 0, 11.2, 17.2, putz),
    s.kasten(0, 0, 12.5, 1.6, sockel),
    !mitRad &&
      zeichneOeffnungen(s, [[4.55, 0, 3.4, 1.6]], UNTERWASSER, "stich", null) +
        zeichneLinien(
          s,
          [
            [5.05, 0.4, 5.95, 0.4],
            [6.35, 0.8, 7.25, 0.8],
          ],
          "#6f8c96",
        ),
    zeichneKlapplaeden(s, fenster, laden),
    zeichneFenster(s, fenster, licht),
    zeichneOrtgang(s, 6.25, 10.8, [6.85, 17.7], [6.25, 17], altesDach),
    mitRad && wasserrad(s),
  );
  const ochsenauge = (m: number) =>
    reihe(
      s.kasten(m - 0.9, 19.1, 1.8, 1.5, backstein ? wand : skaliereFarbe(wand, 0.97)),
      s.pfad(kappenweg(m - 1.2, m + 1.2, 20.6, 1.6), dach),
      s.kreis(m, 19.85, 0.55, licht),
    );
  // Index 1 is the second ground floor window; its axis is 17 + 1.5 * 3.5 = 22.25, the middle of
  // the door drawn there. The lower roof part narrows to 17.4 and 44.7 at height 22.6, which has
  // to match the foot of the upper part. The round dormers stand midway between neighbouring
  // window axes, the first at 20.5 between 18.75 and 22.25.
  const neubau = reihe(
    zeichneFabrikwand(s, 17, 28, 18.4, wand, 1.2, sockel),
    backstein && zeichneZiegellagen(s, 17, 1.2, 28, 18.4),
    zeichneBaender(s, achsen(5.1, 4.2, 4), 0.3, 17, 45, band),
    zeichneEckquaderPaar(s, 17, 45, 1.2, 18.4, stein),
    zeichneGerahmteFenster(
      s,
      ohne(achsenfenster(feldmitten(17, 45, 8), achsen(1.9, 4.2, 4), 1.6, 2.7), 1),
      licht,
      stein,
      0.2,
      "stich",
    ),
    zeichneOeffnungen(s, [[21.25, 0, 2, 3.2]], ALTHOLZ, "stich"),
    s.kasten(16.7, 17.9, 28.3, 0.5, band),
    s.eck(
      [
        [16.6, 18.4],
        [45.3, 18.4],
        [44.7, 22.6],
        [17.4, 22.6],
      ],
      dach,
    ),
    zeichneFabrikdach(s, 17.4, 44.7, 22.6, 24.4, skaliereFarbe(dach, 1.1), { walm: 2.05 }),
    je(achsen(20.5, 7, 4), ochsenauge),
  );
  // 12.5 + 4.5 = 17, so the bridge fills the gap exactly. The iron struts rise from both walls to
  // its underside at 7.4, each 1.4 inward.
  const bruecke =
    mitBruecke &&
    reihe(
      s.kasten(12.5, 7.4, 4.5, 2.6, "#8a7458"),
      zeichneScheiben(s, oeffnungsgitter([13, 15], [8.1], 1.4, 1.3), licht),
      s.kasten(12.5, 9.9, 4.5, 0.8, altesDach),
      zeichneLinien(
        s,
        [
          [12.5, 5.8, 13.9, 7.4],
          [17, 5.8, 15.6, 7.4],
        ],
        FABRIK_EISEN,
        1,
      ),
    );
  return fabrikbild("schokolade", kamin, muehle, neubau, bruecke);
};

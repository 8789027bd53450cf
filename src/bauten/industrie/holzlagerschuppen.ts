/*
 * Draws an open timber shed 35 units wide with stacked boards between its posts, in some cases
 * with a boarded loft and a hoist gable above. The number of fields sets the boundaries from which
 * stacks, posts and gable take their places. The eaves height depends on whether there is a loft,
 * and the upper structure is measured from it. The dark interior and the stock are painted first,
 * then frame and roof, and the gable last.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldgrenzen, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie } from "../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichneGiebelwand, zeichneOrtgang } from "./daecher.ts";
import { ALTHOLZ, SOCKELGRAU } from "./fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerFabrikstift } from "./fabrikstift.ts";
import { achsenfenster, pfeilerkanten, zeichneBretter } from "./fassade.ts";
import { type Oeffnung, zeichneLinien, zeichneOeffnungen } from "./formen.ts";
import { zickzack } from "./gitterwerk.ts";

/**
 * Both a choice of roof colours and a test: a roof whose colour is in this list is drawn with
 * finer courses. A colour added here therefore gets the shingle pattern as well.
 */
const SCHINDELN = ["#6f5a48", "#5e5048"];

/**
 * The wall comes first, then board joints, hatch and verge on top of it, so the joints don't run
 * across the opening.
 */
function aufzugsgiebel(s: Fabrikstift, m: number, traufe: number, holz: string, dach: string): string {
  // Each joint ends at the roof slope: the gable rises 2 over a half width of 2.4, which is 1 /
  // 1.2. At u = 0 the line reaches traufe + 3.4, at u = 2.1 only traufe + 1.65.
  const bretter = achsen(-2.1, 0.3, 15).map(
    (u): Linie => [m + u, traufe - 0.2, m + u, traufe + 3.4 - Math.abs(u) / 1.2],
  );
  return reihe(
    zeichneGiebelwand(s, m, 2.4, traufe - 0.2, traufe + 1.4, traufe + 3.4, holz),
    zeichneLinien(s, bretter, "#00000030", 0.4),
    zeichneOeffnungen(s, [[m - 0.7, traufe, 1.4, 1.6]], "#2e261e"),
    zeichneOrtgang(s, m, traufe + 1.1, [2.9, traufe + 3.8], [2.4, traufe + 3.2], dach),
  );
}

export const zeichneHolzlagerschuppen: Bauzeichner = (x0, boden, breite, _licht, zufall) => {
  const s = neuerFabrikstift(x0, boden, breite, 35);
  const holz = waehleAus(zufall, ["#8a6e50", "#7d6a55", "#94785a", "#76624c"]);
  const dach = waehleAus(zufall, ["#8b4a35", "#7c4533", ...SCHINDELN]);
  // The doubled 2 favours sheds with a loft.
  const mitBoden = waehleAus(zufall, [1, 2, 2]) === 2;
  // A shed without a loft skips this draw, and the choices after it then use earlier values of the
  // sequence.
  const mitAufzug = mitBoden && zufall() < 0.5;
  const felder = waehleAus(zufall, [9, 10]);
  const [traufe, dunkel, grenzen] = [mitBoden ? 7 : 4.4, skaliereFarbe(holz, 0.75), feldgrenzen(0, 35, felder)];

  // About a fifth of the bays stay empty and use one draw, a filled bay uses two. Stacks are
  // between 1.71 and 3.23 high on a base of 0.4, so they end below the loft beam at 3.8.
  const stapel = nachbarn(grenzen).flatMap(([a, b]): Oeffnung[] =>
    zufall() < 0.2 ? [] : [[a + 0.35, 0.4, b - a - 0.7, 3.8 * (0.45 + 0.4 * zufall())]],
  );
  // Short, thick strokes at a tenth, half and nine tenths of the stack's width suggest spacers
  // between the boards. They stop at the stack's top, so low stacks get fewer.
  const latten = stapel.flatMap(([x, y, w, h]) =>
    [0.1, 0.5, 0.9].flatMap((t) => waagrechte(schritte(1, y + h, 0.6), x + t * w - 0.05, x + t * w + 0.05)),
  );
  // The dark back wall fills the shed up to the eaves and shows through in the empty bays. Beam
  // and loft boards are joined with a plus, so mitBoden switches them together.
  const lager = reihe(
    s.kasten(0, 0.4, 35, traufe - 0.4, "#3e342b", false),
    zeichneOeffnungen(s, stapel, "#c9ad84", "recht", ALTHOLZ, 0.4),
    zeichneLinien(
      s,
      stapel.flatMap(([x, y, w, h]) => waagrechte(schritte(0.7, y + h, 0.3), x, x + w)),
      "#8a6e4e",
      0.35,
    ),
    zeichneLinien(s, latten, ALTHOLZ, 1.2),
    mitBoden &&
      s.kasten(0, 3.8, 35, 0.4, holz, false) +
        zeichneBretter(s, 0.15, 35, 0.28, 4.2, traufe, skaliereFarbe(holz, 1.25), 0.85),
  );
  // Adding half the post width turns left edges into axes, which the lines, the footings and the
  // braces need.
  const pfosten = pfeilerkanten(0, 35, felder, 0.3).map((x) => x + 0.15);
  // Each set of three points forms a V that meets the post at its lowest point: with eaves at 7
  // the heights are 6.85, 6.15 and 6.85. The end posts are left out, since their braces would
  // stick out past the shed.
  const buege = pfosten.slice(1, -1).flatMap((x) => zickzack([x - 0.7, x, x + 0.7], traufe - 0.15, traufe - 0.85));
  // Painted over the stock, so the posts stand in front of the stacks. The roof follows and covers
  // the post tops, and overhangs by 1.3 on both sides.
  const geruest = reihe(
    zeichneLinien(
      s,
      [...senkrechte(pfosten, 0.4, traufe), ...waagrechte(mitBoden ? [3.8, traufe - 0.15] : [traufe - 0.15], 0, 35)],
      dunkel,
      2,
    ),
    zeichneOeffnungen(s, achsenfenster(pfosten, [0], 0.6, 0.4), SOCKELGRAU, "recht", "#5a5044", 0.4),
    zeichneLinien(s, buege, dunkel, 1.1),
    zeichneFabrikdach(
      s,
      -1.3,
      36.3,
      traufe - 0.5,
      traufe + 2.8,
      dach,
      SCHINDELN.includes(dach) ? { lagen: 0.35, faktor: 0.4 } : { lagen: 0.55 },
    ),
    zeichneLinien(s, waagrechte([traufe - 0.5], -1.3, 36.3), "#2e241c", 1.2),
  );
  // The gable sits on a field boundary: with ten fields that is the middle at 17.5, with nine it
  // is the fourth boundary at about 15.6, left of the middle.
  return fabrikbild(
    "holzschuppen",
    lager,
    geruest,
    mitAufzug && aufzugsgiebel(s, grenzen[Math.floor(felder / 2)], traufe, holz, dach),
  );
};

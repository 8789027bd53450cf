/*
 * Draws a two-storey wash house on piles: washing places below, drying floor with two lines of
 * laundry above, a gable roof and steps into the water. The floor heights `WASCHBODEN` and
 * `TROCKENBODEN` tie the storeys together. Laundry and washerwomen draw from the random source
 * while the layer list is built, so its order affects their look as well as the overlaps. The
 * lines are painted after the cloths and run across their upper edges.
 */
import type { Malschicht } from "../../zeichnen/haus/hof/hofzeichner.ts";
import { giebelfront } from "../../zeichnen/haus/hof/umrisse.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck, senkrechte, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { DECKBALKEN, DUNKEL, KERBE, PFAHL } from "./farben.ts";
import { zeichneBretterwand, zeichneGestalt, zeichnePfaehle } from "./glieder.ts";
import { type Seestift, seezeichner } from "./stift.ts";
import { bretterIn, stufenHinab } from "./umrisse.ts";

const BREITE = 9;
const WASCHBODEN = 0.9;
const TROCKENBODEN = 3.2;
const LEINEN = [4.4, 5.25];

export const zeichneWaschhaus = seezeichner("waschhaus", BREITE, (s, _licht, zufall) => {
  const holz = waehleAus(zufall, ["#8a6a4a", "#7a5e44", "#94765a", "#6e563e"]);
  const dach = waehleAus(zufall, ["#9c4a36", "#8a5a44", "#6d665f"]);
  const treppeLinks = zufall() < 0.5;
  return [
    waschlaube(s),
    [1.5, 5.3].map((platz) => waescherin(s, platz + zufall() * 0.8, zufall)),
    s.kasten(-0.2, TROCKENBODEN, 9.4, 2.4, holz),
    s.striche(senkrechte(schritte(0, 9.2, 0.32), 3.3, 5.45), KERBE, 0.9),
    LEINEN.map((y) => waesche(s, y, zufall)),
    s.striche(waagrechte(LEINEN, 0.2, 8.8), UMRISSFARBE, 0.6),
    s.kasten(-0.2, TROCKENBODEN - 0.08, 9.4, 0.16, PFAHL, false),
    giebel(s, holz, dach),
    treppeLinks ? wassertreppe(s, 0, -0.5) : wassertreppe(s, BREITE, 0.5),
  ];
});

function waschlaube(s: Seestift): Malschicht {
  // Positions are the left edges of piles 0.3 wide. Each brace therefore starts at a + 0.3, the
  // right side of one pile, and ends at the left side of the next.
  const stellen = [0.2, 2.4, 4.6, 6.8, 8.5];
  return [
    zeichnePfaehle(s, stellen, 0.3, -0.5, WASCHBODEN),
    s.striche(
      nachbarn(stellen).map(([a, b]) => [a + 0.3, -0.2, b, 0.7]),
      PFAHL,
      1.1,
    ),
    s.kasten(-0.1, WASCHBODEN - 0.25, 9.2, 0.25, DECKBALKEN),
    zeichneBretterwand(s, 0, WASCHBODEN, BREITE, TROCKENBODEN - WASCHBODEN, "#5e4a38", 0.35),
    s.striche(senkrechte([0.1, 4.5, 8.9], WASCHBODEN, TROCKENBODEN), PFAHL, 2.2),
    s.striche(
      schritte(0.6, 8, 1.6).map((x) => [x, 1.65, x + 1.1, 1.25]),
      "#c9b48e",
      2.6,
    ),
  ];
}

/**
 * The tub is centred 1.05 to the right of the figure's position and painted before her.
 */
function waescherin(s: Seestift, x: number, zufall: Zufall): Malschicht {
  return [
    s.eck(trapez(x + 1.05, 0.7, 0.5, WASCHBODEN, 1.4), waehleAus(zufall, ["#8a6a4a", "#a08462", "#7a7a74"])),
    zeichneGestalt(s, "baeuerin", x, WASCHBODEN, Math.floor(zufall() * 3), zufall),
  ];
}

function waesche(s: Seestift, leine: number, zufall: Zufall): Malschicht {
  const tuecher: string[] = [];
  // Steps are at least 0.9 and cloths narrower than 0.85, so neighbours on a line cannot overlap.
  // Skipping a cloth still advances `x`, which leaves a gap.
  for (let x = 0.4 + zufall() * 0.4; x < 8.1; x += 0.9 + zufall() * 0.5) {
    if (zufall() < 0.25) continue;
    const breite = 0.55 + zufall() * 0.3;
    const saum = leine - 0.55 - zufall() * 0.25;
    const farbe = waehleAus(zufall, ["#f1ece2", "#ece6dc", "#dfe6ee", "#e8d8cc"]);
    // The gable outline is used upside down: its foot lies on the line, and its peak hangs 0.08
    // below the hem as a slight sag.
    tuecher.push(s.eck(giebelfront(x, x + breite, leine, saum, saum - 0.08), farbe, false));
  }
  return tuecher;
}

function giebel(s: Seestift, holz: string, dach: string): Malschicht {
  // Boards start at 5.55 and stop 0.12 below the slope; those not longer than 0.1 are dropped. At
  // x = 0.35 the slope is at 5.66, leaving no board, while at 0.65 it is at 5.79 and a short one
  // remains.
  const feld = dreieck(0, BREITE, 5.5, 2);
  // The second triangle has its ends swapped and lies 0.3 lower, so the outline returns along the
  // underside and closes into a band without crossing itself.
  return [
    s.eck([...dreieck(-0.8, 9.8, 5.5, 2.3), ...dreieck(9.8, -0.8, 5.2, 2.3)], dach),
    s.eck(feld, holz),
    s.striche(bretterIn(feld, schritte(0.35, BREITE, 0.3), 5.55, 0.12, 0.1), "#00000026", 0.6),
    s.kasten(4.05, 5.9, 0.9, 0.7, DUNKEL),
  ];
}

/**
 * Five steps of 0.18 lead from 0.9 exactly down to the waterline, 2.5 m to the side. The last two
 * points close the underside; `tritt` carries the sign, so both directions share the formula.
 */
function wassertreppe(s: Seestift, x: number, tritt: number): string {
  return s.eck([...stufenHinab(x, WASCHBODEN, 5, tritt, 0.18), [x + 5 * tritt, -0.2], [x, 0.65]], "#6e563e");
}

/*
 * Draws a blast furnace works 48 units wide as layered fragments from a single pen. Two outlines
 * at file level are given as left halves and mirrored; the furnace helper also measures its
 * outline to fit the iron rings. The helpers share fixed coordinates instead of passing positions,
 * so the tower, bridge, platform, furnace and ducts meet only as long as their numbers agree. The
 * order in the final list carries the depth, from the blower house at the back to the ore heaps in
 * front.
 */
import { achsen, ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../../zeichnen/stift/farbe.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte, zaehle } from "../../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Zufall } from "../../../zeichnen/stift/typen.ts";
import { spanneBeiHoehe } from "../../../zeichnen/stift/umriss.ts";
import { andreaskreuz, gespiegelt, senkrechte, trapez, waagrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneFabrikdach, zeichnePult } from "../daecher.ts";
import { GLUT, GUSSSCHWARZ, RUSSSCHWARZ } from "../fabrikfarben.ts";
import { type Fabrikstift, fabrikbild, neuerVerladestift } from "../fabrikstift.ts";
import {
  oeffnungsgitter,
  rastereFenster,
  zeichneBretter,
  zeichneFabrikwand,
  zeichneGerahmteFenster,
  zeichneZiegellagen,
} from "../fassade.ts";
import { type Oeffnung, zeichneLinien, zeichneOeffnungen } from "../formen.ts";
import { ALTE_WERKSCHLOTE, VERRUSSTER_SOCKEL, zeichneFeuerloch, zeichneWerkschlot } from "./werkteile.ts";

/**
 * Left half only, mirrored about x = 19: the foot at 14.4 gets its partner at 23.6 and the widest
 * point at 14 gets 24.
 */
const SCHACHT = gespiegelt(ecken([14.4, 0], [14.4, 4.5], [14, 8.5], [15.8, 19]), 19);
const STAUBSACK = gespiegelt(ecken([23.4, 5], [21, 9], [21, 21.4], [22.2, 23.2]), 24.6);

/**
 * The caller spaces the two stoves 3.4 apart (29.5 and 32.9), exactly 2 * r, so their bodies touch
 * at 31.2. Changing r alone opens a gap or makes them overlap. The dome adds 0.95 * r, about 1.6,
 * above hoehe, and its last point lies on the mirror axis.
 */
function winderhitzer(s: Fabrikstift, m: number, hoehe: number, eisen: string): string {
  const r = 1.7;
  return reihe(
    s.kasten(m - 2, 0, 4, 1, VERRUSSTER_SOCKEL),
    s.kasten(m - r, 1, 2 * r, hoehe - 1, eisen),
    s.kasten(m - r + 0.4, 1, 0.5, hoehe - 1, skaliereFarbe(eisen, 1.25), false),
    zeichneLinien(s, waagrechte(schritte(3, hoehe, 2.2), m - r, m + r), GUSSSCHWARZ, 0.5),
    s.eck(
      gespiegelt(
        [
          [m - r, hoehe],
          [m - 0.7 * r, hoehe + 0.7 * r],
          [m, hoehe + 0.95 * r],
        ],
        m,
      ),
      skaliereFarbe(eisen, 0.9),
    ),
  );
}

/**
 * The rings end at 21 and 28.2, the straight sides of STAUBSACK, and sit at heights 9 to 21 where
 * those sides are vertical. The lower duct reaches x = 29.5, the axis of the first stove, so this
 * part must be drawn after the stoves.
 */
function staubsack(s: Fabrikstift, eisen: string): string {
  return reihe(
    s.eck(STAUBSACK, skaliereFarbe(eisen, 0.95)),
    zeichneLinien(s, waagrechte(achsen(9, 3, 5), 21, 28.2), GUSSSCHWARZ, 0.5),
    s.kasten(22, 9, 0.6, 12.4, skaliereFarbe(eisen, 1.2), false),
    s.kasten(23, 5.4, 6.5, 0.9, skaliereFarbe(eisen, 1.1)),
  );
}

function ofen(s: Fabrikstift, mauer: string, holz: string): string {
  // Each ring is cut to the shaft's width at its own height: at 5.7 it runs from 14.28 to 23.72.
  // The non-null assertion holds because these heights stay inside the outline's range of 0 to 19;
  // a ring outside it would have no span to spread.
  const reifen = schritte(5.7, 18.6, 1.6).flatMap((y) => waagrechte([y], ...spanneBeiHoehe(SCHACHT, y)!));
  // The timber infill between tower and shaft repeats the left edge of SCHACHT by hand, so both
  // need changing together. Its boards run on to 15.8 and rely on the shaft, drawn next, to cover
  // the surplus.
  return reihe(
    s.eck(
      [
        [12.4, 5],
        [14.4, 5],
        [14, 8.5],
        [15.8, 19],
        [12.4, 19],
      ],
      skaliereFarbe(holz, 1.12),
    ),
    zeichneBretter(s, 13, 15.8, 0.6, 5, 19, "#00000028"),
    s.eck(SCHACHT, mauer),
    s.eck(
      [
        [15.6, 5.1],
        [16.5, 5.1],
        [17.4, 19],
        [16.6, 19],
      ],
      skaliereFarbe(mauer, 1.1),
      false,
    ),
    zeichneZiegellagen(s, 14.6, 0.6, 8.8, 4.5, 0.6),
    zeichneLinien(s, reifen, GUSSSCHWARZ, 0.9),
  );
}

/**
 * Stands on the shaft top at 19. Nine posts 1.2 apart end at 23.8, the platform's right edge. The
 * horizontal duct runs to 25.05, past the axis of STAUBSACK at 24.6, and covers its top.
 */
function gicht(s: Fabrikstift, eisen: string, holz: string): string {
  const rohr = skaliereFarbe(eisen, 1.08);
  return reihe(
    s.kasten(14.2, 19, 9.6, 0.6, holz),
    zeichneLinien(s, [[14.2, 20.6, 23.8, 20.6], ...senkrechte(achsen(14.2, 1.2, 9), 19.6, 20.6)], RUSSSCHWARZ, 0.5),
    s.eck(trapez(19, 3.2, 2, 19.6, 21.2), eisen),
    s.kasten(19.2, 21.2, 0.9, 2.6, rohr),
    s.kasten(19.2, 22.9, 5.85, 0.9, rohr),
    s.kasten(20.1, 19.6, 1.9, 3.4, skaliereFarbe(eisen, 0.95)),
  );
}

function gichtturm(s: Fabrikstift, holz: string, dach: string): string {
  return reihe(
    s.kasten(8.6, 0, 3.8, 22.4, holz),
    zeichneLinien(
      s,
      achsen(0, 3, 7).flatMap((y) => andreaskreuz(8.6, 12.4, y, y + 3)),
      skaliereFarbe(holz, 0.7),
    ),
    s.kasten(9.4, 6, 2.2, 1.4, "#5a4a3a"),
    zeichneFabrikdach(s, 8, 13, 22.4, 24, dach, { walm: 0.6 }),
    s.kasten(12.4, 19, 1.8, 0.5, holz),
    zeichneLinien(s, [[12.4, 20.4, 14.2, 20.4]], RUSSSCHWARZ, 0.5),
  );
}

function giesshalle(s: Fabrikstift, holz: string, dach: string): string {
  return reihe(
    je([12.9, 16, 22, 27.4], (x) => s.kasten(x, 0, 0.4, 5, holz)),
    s.kasten(12.6, 0, 15.4, 0.5, "#5a524a"),
    zeichneOeffnungen(
      s,
      [[18.6, 0.5, 0.8, 0.18], ...oeffnungsgitter(achsen(14, 1.6, 8), [0.62], 1, 0.14)],
      GLUT,
      "recht",
      null,
    ),
    zeichneFeuerloch(s, [18.5, 1, 1, 0.8]),
    zeichnePult(s, [12, 5, 6.8], [28.6, 5, 5.8], dach),
  );
}

/**
 * Both heaps are 4.8 wide, from 0.2 to 5 and from 3.6 to 8.4, so the second overlaps the first.
 * The peak lies at 30 percent of the width, and h changes only the height.
 */
function moellerplatz(s: Fabrikstift, zufall: Zufall): string {
  const haufen = (x: number, h: number, farbe: string) =>
    s.eck(
      [
        [x, 0],
        [x + 1.44, h],
        [x + 3.12, 0.92 * h],
        [x + 4.8, 0],
      ],
      farbe,
    );
  const erz = waehleAus(zufall, ["#8a4e34", "#7e4a32"]);
  const brocken = zaehle(10).map((): Oeffnung => [1 + 6.4 * zufall(), 0.2 + zufall(), 0.25, 0.2]);
  return haufen(0.2, 2.4, erz) + haufen(3.6, 2, "#5d6066") + zeichneOeffnungen(s, brocken, "#00000030", "rund", null);
}

export const zeichneHochofen: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerVerladestift(x0, boden, breite, zufall() < 0.5, 48);
  const mauer = waehleAus(zufall, ["#9c8f7c", "#a39682", "#958a78"]);
  const eisen = waehleAus(zufall, ["#4f4a45", "#55504a", "#4a4743"]);
  const holz = waehleAus(zufall, ["#5e4c3c", "#6a5644"]);
  const dach = waehleAus(zufall, ["#3f3c3a", "#48443f"]);

  const geblaesehaus = reihe(
    zeichneWerkschlot(s, 44.5, 34, 2.6, waehleAus(zufall, ALTE_WERKSCHLOTE)),
    zeichneFabrikwand(s, 38.5, 9.5, 7.5, waehleAus(zufall, ["#a0523c", "#9a4e3a"])),
    zeichneGerahmteFenster(
      s,
      rastereFenster(38.5, 48, 3, 1, 0, 7.5, 1.6, 4.4, 0.18),
      licht,
      "#c9b9a0",
      0.25,
      "rund",
      2,
      4,
    ),
    zeichneFabrikdach(s, 38.1, 48.4, 7.5, 9.9, dach, { walm: 1.6 }),
  );
  // Kept apart from giesshalle because the furnace has to come between them: the dark interior
  // goes behind it, the posts and roof in front.
  const halleninneres = s.kasten(12.6, 0.5, 15.4, 4.6, "#3a332d", false);
  return fabrikbild(
    "hochofen",
    geblaesehaus,
    winderhitzer(s, 29.5, 15, eisen),
    winderhitzer(s, 32.9, 15.6, eisen),
    halleninneres,
    staubsack(s, eisen),
    ofen(s, mauer, holz),
    gicht(s, eisen, holz),
    gichtturm(s, holz, dach),
    giesshalle(s, holz, dach),
    moellerplatz(s, zufall),
  );
};

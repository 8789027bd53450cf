// Die romanische Marienkirche in Inowrazlaw: Feldstein, die Türme aus Ziegeln.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";

import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, MARK_ZIEGEL_DUNKEL, MARK_ZIEGEL_HELL, rundportal, ziegelwand } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import { verband } from "../bausteine/fugen.ts";
import { pfannendach, spitzdach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { bogenfenster } from "./bauglieder.ts";

const FELDSTEIN = "#a8a197";
const GRANIT = "#7f786e";

/**
 * One joint pattern is configured here and then applied to nave, choir and apse. Its colour is
 * black with an alpha of hex 36, about 21 percent, so the stone shows through; it has to follow
 * the wall fill, which would otherwise cover it.
 */
const feldsteinfugen = verband({ lage: 0.6, stoss: 0.9, farbe: "#00000036", dicke: 0.06 });

/**
 * The windows stand at 18, 24, 30 and 36 and end at 6 + 2.4 = 8.4, the height at which the arch
 * frieze begins.
 */
const schiff = (s: Massstift, licht: string): Bildteil => [
  pfannendach(s, 14, 40, 10, 8, { walmR: 0.01 }),
  s.feld(14, 40, 0, 10, FELDSTEIN),
  feldsteinfugen(s, 14, 40, 0.4, 10),
  je(achsen(18, 6, 4), (x) => bogenfenster(s, x, 6, 1, 2.4, licht, GRANIT)),
];

/**
 * Two steps going down to the right: the choir up to 8, then the apse up to 6.6. The apse roof
 * climbs to 9 at x = 46 and therefore has to come after the choir, whose wall and roof it
 * overlaps. Its window follows the shading and stays unshaded.
 */
const chor = (s: Massstift, licht: string): Bildteil => [
  s.feld(40, 46, 0, 8, FELDSTEIN),
  feldsteinfugen(s, 40, 46, 0.4, 8),
  bogenfenster(s, 42.5, 3, 1, 2.4, licht, GRANIT),
  alsDach(s.eck(dreieck(39.8, 46.2, 8, 3), MARK_DACH)),
  s.feld(46, 49, 0, 6.6, FELDSTEIN),
  feldsteinfugen(s, 46, 49, 0.4, 6.6),
  schattiere(s, 47.6, 49, 0, 6.6),
  alsDach(s.eck(ecken([45.8, 6.6], [46, 9], [49.3, 6.6]), MARK_DACH)),
  zeichneRundbogenfenster(s, 47, 3, 0.9, 2, licht, GRANIT),
];

/**
 * The nave arches end at 8.4 + 1 = 9.4 and so touch the underside of the granite band. Both rows
 * are inset by 0.3 from the ends of their walls.
 */
const friese = (s: Massstift): Bildteil => [
  zeichneBlendbogenreihe(s, 14.3, 39.7, 8.4, 1, 18),
  s.feld(14, 40, 9.4, 9.7, GRANIT),
  zeichneBlendbogenreihe(s, 40.3, 45.7, 6.6, 0.9, 4),
];

/**
 * The tower is fixed at 8 units wide; x0 moves it and dachH sets the roof height, with the cross
 * at 22 + dachH.
 */
function turm(s: Massstift, x0: number, dachH: number): Bildteil {
  const [mitte, x1] = [x0 + 4, x0 + 8];
  // The fieldstone base is laid over brick and shading, which is why the shadow shows only above
  // 3. The two bell openings run from mitte - 1.4 to mitte - 0.2 and from mitte + 0.2 to mitte +
  // 1.4, leaving a pier of 0.4 in the middle.
  return [
    ziegelwand(s, x0, x1, 0, 22),
    schattiere(s, x1 - 1.6, x1, 0, 22),
    s.feld(x0, x1, 0, 3, FELDSTEIN),
    [8, 15].map((y) => [
      zeichneBlendbogenreihe(s, x0 + 0.4, x1 - 0.4, y, 1.2, 4),
      s.feld(x0, x1, y - 0.3, y, MARK_ZIEGEL_DUNKEL),
    ]),
    je([mitte - 1.4, mitte + 0.2], (x) => bogenfenster(s, x, 17, 1.2, 3, FARBE.loch, MARK_ZIEGEL_HELL)),
    spitzdach(s, x0 - 0.3, x1 + 0.3, 22, dachH),
    zeichneTurmkreuz(s, mitte, 22 + dachH, 1),
  ];
}

/**
 * The tower at 6 comes before the one at 0, because they overlap between 6 and 8 and the left one
 * stands in front. The portal belongs to that front tower, whose middle is x = 4, and is drawn
 * here since turm has no doorway of its own.
 */
export const zeichneMarienkircheInowrazlaw: Zeichnung = (s, licht) =>
  reihe(
    schiff(s, licht),
    chor(s, licht),
    friese(s),
    turm(s, 6, 8.4),
    turm(s, 0, 8),
    rundportal(s, 4, 2.2, 3.6, 3, GRANIT),
  );

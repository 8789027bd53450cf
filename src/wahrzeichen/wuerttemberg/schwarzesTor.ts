// Das Schwarze Tor in Rottweil zwischen zwei Bürgerhäusern.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { type Dachart, zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { senkrechte, trapez, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fensterraster, GRUENSPAN, RAHMENWEISS } from "./bauteile.ts";

/**
 * Composes a gate tower, symmetrical about x = 17, between two plain houses that share its edges
 * LINKS and RECHTS. The tower is stacked from three functions: a rusticated base to 17, upper
 * floors to 27 and the battlements with roof and lantern above. Their order matters, since the
 * last one also lays a shade strip over the two below it. s.fein decides how much of the stone
 * pattern is drawn.
 */
const STEIN = "#b1a793";
const GURT = "#7f7666";
const DACH = "#8a4a36";
const [LINKS, RECHTS] = [11.25, 22.75];

function haus(s: Massstift, x0: number, x1: number, putz: string, walm: Dachart, licht: string): Bildteil {
  // walm is spread after the default overhang, so a house can hip one side of its roof or override
  // ueber. Windows begin 1.4 inside the left edge and repeat every 3.1; the left house gets 1.4,
  // 4.5 and 7.6, since 10.7 would exceed its limit of 10.05.
  return [
    zeichneDachflaeche(s, x0, x1, 13, 6.5, DACH, { ueber: 0.4, ...walm }),
    s.feld(x0, x1, 0, 13, putz),
    fensterraster(s, schritte(x0 + 1.4, x1 - 1.2, 3.1), [1.4, 5.2, 9], 1.1, 2, licht, RAHMENWEISS),
    s.feld(x0, x1, 4.4, 4.7, "#00000018", false),
    je([4.7, 8.5], (y) => s.feld(x0, x1, y, y + 0.25, RAHMENWEISS)),
  ];
}

function buckelquader(s: Massstift): Bildteil {
  // Holds the upper edges of 18 courses, 0.9 to 16.2. Each course reaches 0.9 down from its value,
  // which the vertical joints rely on.
  const lagen = achsen(0.9, 0.9, 18);
  // Shifts odd courses by half a block, so joints start at 11.95 or 12.65 and do not line up from
  // one course to the next.
  const ersteFuge = (lage: number) => LINKS + (lage % 2 ? 0.7 : 1.4);
  const stoesse = lagen.flatMap((y, k) => senkrechte(schritte(ersteFuge(k), 22.55, 1.4), y, y - 0.9));
  // Places a highlight inside each block, from 0.35 after one joint to 0.2 before the next. Odd
  // courses would begin at 10.75, left of the tower, so the filter drops that value and their half
  // block at the edge stays plain.
  const glanz = lagen.flatMap((y, k) =>
    schritte(ersteFuge(k) - 1.2, 22.35, 1.4)
      .filter((x) => x > 11.35)
      .map((x): Linie => [x + 0.15, y - 0.2, x + 1, y - 0.2]),
  );
  // The joints run across the whole width, and the archway painted afterwards hides those in the
  // opening. All three arches are centred on 17.
  return [
    s.feld(LINKS, RECHTS, 0, 17, "#9b917f"),
    s.fein > 0 && s.striche([...waagrechte(lagen, LINKS, RECHTS), ...stoesse], "#00000038", 0.07),
    s.fein === 2 && s.striche(glanz, "#ffffff22", 0.1),
    s.bogen(14.6, 0, 4.8, 6.8, FARBE.loch),
    s.bogen(15, 0, 4, 6.2, "#3d342b"),
    s.bogen(14.1, 0, 5.8, 7.4, "none", true),
  ];
}

function obergeschosse(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, LINKS, RECHTS, 17, 27, STEIN),
    s.feld(11.1, 22.9, 16.8, 17.25, GURT),
    s.feld(11.1, 22.9, 21.8, 22.15, GURT),
    fensterraster(s, [13.4, 19.2], [18.2, 23], 1.4, 2.1, licht, "#9a4a3a"),
    s.feld(16.1, 17.9, 18.4, 20.6, "#c9b98e"),
    s.feld(16.4, 17.6, 18.7, 20.3, "#c8a24a", false),
  ];
}

function bekroenung(s: Massstift): Bildteil {
  // Splits the width into four fields of 2.875 and gives each a curved merlon. A quadratic curve
  // reaches only halfway to its control point, so the tops lie at 29.5, not 30.6.
  const zinnen = nachbarn(feldgrenzen(LINKS, RECHTS, 4)).map(
    ([a, b]) => weg`L${[a, 28.4]} Q${[(a + b) / 2, 30.6]} ${[b, 28.4]}`,
  );
  // The roof comes first and starts at 28.2, just below the notches between the merlons at 28.4,
  // so no sky shows there. The shade from 0 to 29 spans the full height of the tower and therefore
  // needs the base and upper floors to be painted already.
  return [
    alsDach(s.eck(trapez(17, 12.1, 1.8, 28.2, 36), DACH)),
    s.eck(ecken([17.2, 28.2], [23.05, 28.2], [17.9, 36]), "#00000022", false),
    s.pfad(verbinde([weg`M${[LINKS, 27]}`, ...zinnen, weg`L${[RECHTS, 27]} Z`]), STEIN),
    je(achsen(12.35, 2.875, 4), (x) => s.kasten(x, 27.6, 0.7, 1, FARBE.loch)),
    s.feld(20.75, RECHTS, 0, 29, "#0000001e", false),
    s.feld(16.1, 17.9, 36, 38.2, "#6a5040"),
    s.feld(16.5, 17.5, 36.4, 37.8, FARBE.loch),
    zeichneTurmhelm(s, 15.8, 18.2, 38.2, 2.2, GRUENSPAN, { art: null }),
    s.feld(16.95, 17.05, 40.4, 41.6, FARBE.eisen),
    zeichneTurmknauf(s, 17, 41.6, 0.15, FARBE.gold, 0.4),
  ];
}

export const zeichneSchwarzesTor: Zeichnung = (s, licht) =>
  reihe(
    haus(s, 0, LINKS, "#e2b9a8", { walmL: 3 }, licht),
    haus(s, RECHTS, 34, "#e8d49a", { walmR: 3 }, licht),
    buckelquader(s),
    obergeschosse(s, licht),
    bekroenung(s),
  );

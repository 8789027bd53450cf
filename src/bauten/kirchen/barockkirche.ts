/*
 * Draws a plastered church with onion-domed towers as one SVG string, either as a long side with a
 * single tower or as a gabled front between two towers. The random choices are made first, and the
 * nested helpers share them and the pen s through their closures, so both towers of a front match.
 * Measurements run from the left edge of the church and upwards from the ground. Strings are
 * joined from back to front, because later shapes paint over earlier ones.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneKirchendach, zeichneKirchengiebel } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { KIRCHE_LOCHFARBE } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import { zeichneKirchenfenster } from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { zeichneKirchenkreuz } from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { BEIDSEITS, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneKirchenzwiebel } from "./helme.ts";
import { zeichneSockelwand } from "./mauern.ts";
import { zeichneBogenfenster, zeichneOchsenauge, zeichneSchallladen } from "./oeffnungen.ts";
import { BLAUE_UHR, HELLE_UHR, waehleUhr } from "./uhren.ts";

const SOCKEL = "#a8a291";
const PORTALHOLZ = "#6a4630";
/**
 * The literals in turm depend on this width: 7.6 sets a 0.9 wide pilaster flush with the right
 * edge, and 8.8 and 9.1 are mouldings that overhang by 0.15 and 0.3 on either side.
 */
const TURMBREITE = 8.5;

export const zeichneInnerschweizerBarockkirche: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const felder = waehleAus(zufall, [4, 5, 5]);
  // The width is made up of the 8.5 tower, 6.2 per bay plus 2 for the nave, and 10 for the choir.
  // Four bays give 45.3 and five give 51.5.
  const s = neuerKirchenstift(x0, boden, breite, 6.2 * felder + 20.5, zufall() < 0.5);
  const wand = waehleAus(zufall, ["#ebe5d6", "#e6dfcd", "#efe8da"]);
  const zier = waehleAus(zufall, ["#cdb998", "#bdb6a6", "#d4c3a3"]);
  const dach = waehleAus(zufall, ["#8e4a36", "#7b4636", "#6e5d50"]);
  const haube = waehleAus(zufall, ["#6e9280", "#5d7f70", "#5b4a3e", "#80463a"]);
  const mitLaterne = zufall() < 0.7;
  const uhr = waehleUhr(zufall, BLAUE_UHR, HELLE_UHR);
  const doppelturm = zufall() < 0.3;

  const pilaster = (stellen: number[], y: number, h: number) => je(stellen, (x) => s.kasten(x, y, 0.9, h, zier, false));
  const altarfenster = (m: number) => s.kasten(m - 0.85, 1.8, 1.7, 2.3, zier) + s.kasten(m - 0.65, 2, 1.3, 1.9, licht);

  // y is the foot of the lantern. The small onion starts at y + 3.1 and is 3.2 high, so the cross
  // belongs at y + 6.3.
  function laterne(m: number, y: number): string {
    return reihe(
      s.kasten(m - 1.1, y, 2.2, 2.8, wand),
      s.bogen(m - 0.4, y + 0.5, 0.8, 1.8, KIRCHE_LOCHFARBE),
      s.kasten(m - 1.35, y + 2.8, 2.7, 0.3, zier),
      zeichneKirchenzwiebel(s, m, y + 3.1, 2.6, 3.2, haube, { fuss: 0.9 }),
      zeichneKirchenkreuz(s, m, y + 6.3, 2.8),
    );
  }

  // The main onion rises from 34.2 by 9.5 to 43.7, where the cross stands if there is no lantern.
  // A lantern begins lower, at 41.04, which is 72 percent of the way up, so that it covers the
  // narrowing tip instead of balancing on it.
  function turm(x: number): string {
    const m = x + TURMBREITE / 2;
    return reihe(
      zeichneSockelwand(s, x, TURMBREITE, 34, wand, 1, SOCKEL),
      pilaster([x, x + 7.6], 1, 33),
      je([13.1, 24.5], (y) => s.kasten(x - 0.15, y, 8.8, 0.5, zier)),
      zeichneBogenfenster(s, m - 0.55, 5, 1.1, 2.4, licht, zier, { sprossen: false }),
      zeichneOchsenauge(s, m, 17.5, 0.55, 0.4, zier, KIRCHE_LOCHFARBE),
      uhr(s, m, 21.4, 1.5),
      zeichneSchallladen(s, m - 1.05, 26.6, 2.1, 5.6, { rahmen: zier }),
      s.kasten(x - 0.3, 33.5, 9.1, 0.7, zier),
      zeichneKirchenzwiebel(s, m, 34.2, 9.1, 9.5, haube),
      mitLaterne ? laterne(m, 41.04) : zeichneKirchenkreuz(s, m, 43.7, 2.8),
    );
  }

  function laengsseite(): string {
    const chorX = s.B - 10;
    // The wall starts 0.3 to the left of chorX. The nave is painted afterwards and hides that
    // strip, so no gap shows at the joint.
    const chor = reihe(
      zeichneSockelwand(s, chorX - 0.3, 10.3, 12, wand, 0.9, SOCKEL),
      pilaster([s.B - 0.9], 0.9, 10.6),
      s.kasten(chorX - 0.3, 11.3, 10.3, 0.7, zier),
      je([1.6, 5.6], (x) => zeichneBogenfenster(s, chorX + x, 5, 2, 5.3, licht, zier)),
      zeichneKirchendach(s, chorX, s.B, 12, 7, dach, { walmR: 4.5 }),
    );
    const portal = (m: number) =>
      zeichneKirchenfenster(s, m - 1.2, 0, 2.4, 4, PORTALHOLZ, zier, { rahmen: 0.35 }) +
      s.eck(dreieck(m - 1.8, m + 1.8, 4.45, 1.05), zier);
    // Pilasters start at 9.05 and windows at 12.6, both in steps of 6.2, which centres each window
    // between two pilasters. The portal takes the place of the altar window in bay index 2, for
    // four bays as well as for five.
    const schiff = reihe(
      zeichneSockelwand(s, TURMBREITE, chorX - TURMBREITE, 13.5, wand, 0.9, SOCKEL),
      pilaster(achsen(9.05, 6.2, felder + 1), 0.9, 11.9),
      je(
        achsen(12.6, 6.2, felder),
        (m, k) =>
          zeichneBogenfenster(s, m - 1.1, 6.2, 2.2, 5.6, licht, zier) +
          (k === Math.floor(felder / 2) ? portal(m) : altarfenster(m)),
      ),
      s.kasten(TURMBREITE, 12.7, chorX - TURMBREITE, 0.8, zier),
      zeichneKirchendach(s, TURMBREITE, chorX, 13.5, 9.5, dach),
    );
    return chor + schiff + turm(0);
  }

  // Uses the same total width as the long side although towers and front need only 34. The low
  // walls fill the rest.
  function schaufront(): string {
    const m = s.B / 2;
    const [links, rechts] = [m - 8.5, m + 8.5];
    // Reaches from -0.2 to the outer edge of the left tower. With four bays the middle is 22.65,
    // the tower starts at 5.65 and the wall is 5.85 long; the right one mirrors it.
    const mauerL = links - TURMBREITE + 0.2;
    // The towers come last because they cover the ends of the gable roof. The two triangles above
    // the door form a broken pediment with a gap of 1.4, into which the small arched niche is set.
    return reihe(
      je([-0.2, rechts + TURMBREITE], (x) => s.kasten(x, 0, mauerL, 1.8, wand) + s.kasten(x, 1.8, mauerL, 0.3, zier)),
      zeichneSockelwand(s, links, 17, 13.5, wand, 0.9, SOCKEL),
      pilaster([links, links + 4.2, rechts - 5.1, rechts - 0.9], 0.9, 11.9),
      s.kasten(links, 12.7, 17, 0.8, zier),
      je(
        [links + 1.4, rechts - 3.6],
        (x) => zeichneBogenfenster(s, x, 6.8, 2.2, 5, licht, zier) + altarfenster(x + 1.1),
      ),
      zeichneKirchenfenster(s, m - 1.3, 0, 2.6, 4.4, PORTALHOLZ, zier, { rahmen: 0.4 }),
      je(BEIDSEITS, (seite) =>
        s.eck(
          [
            [m + 2.2 * seite, 4.9],
            [m + 0.7 * seite, 4.9],
            [m + 0.7 * seite, 5.95],
          ],
          zier,
        ),
      ),
      s.bogen(m - 0.45, 4.9, 0.9, 1.7, "#00000030"),
      zeichneBogenfenster(s, m - 1.3, 7.3, 2.6, 4.6, licht, zier),
      zeichneKirchengiebel(s, links, rechts, 13.5, 7, wand, dach, { ueber: 0.6, band: 0.5 }),
      zeichneOchsenauge(s, m, 16.3, 0.95, 0.7, zier, licht),
      zeichneKirchenkreuz(s, m, 21, 2.2),
      je([links - TURMBREITE, rechts], turm),
    );
  }

  return kirchenbild(doppelturm ? schaufront() : laengsseite());
};

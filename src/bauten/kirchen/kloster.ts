/*
 * Draws a long three-storey monastery wing with a roof turret, dormers and an optional central bay
 * under a gable. The random choices come first and fix the number of window fields, from which the
 * width of the bay, the window axes and the dormers follow. The groups are then painted from back
 * to front: turret, wing with its roof, dormers, gable. All positions are in model units over a
 * width of 60, with the middle at 30.
 */
import { ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneKirchendach, zeichneKirchengiebel } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { KIRCHE_LOCHFARBE } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import { zeichneKirchenfenster } from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { zeichneKirchenkreuz } from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner } from "../../zeichnen/stift/typen.ts";
import { dreieck, gespiegelt } from "../../zeichnen/stift/weg.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneKirchenhelm, zeichneKirchenzwiebel } from "./helme.ts";
import { zeichneSockelwand, zeichneStriche } from "./mauern.ts";
import { SPROSSENFARBE, TUERBRAUN } from "./oeffnungen.ts";

/** Brüstung und Höhe der Fenster je Geschoss. */
const GESCHOSSE = ecken([1.7, 2], [5.9, 2.3], [10.1, 2.2]);

export const zeichneKlosterkonvent: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 60, zufall() < 0.5);
  // The counts are odd so that one field lies exactly on the middle axis, where the door goes. An
  // even count would put a field boundary there.
  const felder = waehleAus(zufall, [13, 15, 17]);
  const putz = waehleAus(zufall, ["#ebe5d6", "#e9dcc0", "#eadbd0"]);
  const zier = waehleAus(zufall, ["#b9b2a2", "#c8b48f"]);
  const dach = waehleAus(zufall, ["#8e4a36", "#7f4533", "#9a5540"]);
  const [mitRisalit, mitZwiebel] = [zufall() < 0.6, zufall() < 0.6];
  const haube = waehleAus(zufall, ["#6e9280", "#5b4a3e", "#5e6468"]);
  const reiterX = waehleAus(zufall, [30, 21, 42]);
  // The bay is three fields wide, so its edges fall on field boundaries and cut through no window.
  // With 15 fields it is 12 wide and runs from 24 to 36.
  const [mitte, risalitB] = [30, (3 * 60) / felder];
  const [links, rechts] = [mitte - risalitB / 2, mitte + risalitB / 2];
  // Pilaster strips start on the plinth at 0.9 and end at the eaves, 0.9 + 12.7 = 13.6.
  const lisenen = (stellen: number[], b: number) => je(stellen, (x) => s.kasten(x, 0.9, b, 12.7, zier, false));

  // Its foot at 21.9 lies below the ridge at 13.6 + 9.5 = 23.1 and disappears behind the roof
  // painted later. The cross height follows the chosen top: 26.85 + 3 = 29.85 for the onion, 26.85
  // + 4.5 = 31.35 for the spire.
  const reiter = reihe(
    s.kasten(reiterX - 1, 21.9, 2, 4.7, putz),
    s.bogen(reiterX - 0.4, 23.7, 0.8, 1.9, KIRCHE_LOCHFARBE),
    s.kasten(reiterX - 1.2, 26.6, 2.4, 0.25, zier),
    mitZwiebel
      ? zeichneKirchenzwiebel(s, reiterX, 26.85, 2.6, 3, haube)
      : zeichneKirchenhelm(s, reiterX - 1.2, reiterX + 1.2, 26.85, 4.5, haube),
    zeichneKirchenkreuz(s, reiterX, mitZwiebel ? 29.85 : 31.35, 1.8),
  );
  // The middle field skips the ground floor entry, because the door stands there. With 15 fields
  // this leaves 44 windows.
  const fenster = feldmitten(0, 60, felder).flatMap((m, i) =>
    GESCHOSSE.slice(i === Math.floor(felder / 2) ? 1 : 0).map(([y, h]) => ({ m, y, h })),
  );
  // The two uses of 0.62 are unrelated: beside m it is half the pane width, before h it is the
  // share of the height at which the crossbar sits. The crosses form one path that must be painted
  // after the panes.
  const kreuze = fenster.flatMap(({ m, y, h }) =>
    linien([m, y, m, y + h], [m - 0.62, y + 0.62 * h, m + 0.62, y + 0.62 * h]),
  );
  const fluegel = reihe(
    zeichneSockelwand(s, 0, 60, 13.6, putz, 0.9, zier),
    lisenen([0, 59], 1),
    s.kasten(0, 4.5, 60, 0.25, zier, false),
    mitRisalit && s.kasten(links, 0.9, risalitB, 12.7, "#ffffff2a") + lisenen([links, rechts - 0.8], 0.8),
    je(
      fenster,
      ({ m, y, h }) => s.kasten(m - 0.82, y - 0.2, 1.64, h + 0.4, zier, false) + s.kasten(m - 0.62, y, 1.24, h, licht),
    ),
    zeichneStriche(s, kreuze, SPROSSENFARBE, 0.1),
    zeichneKirchenfenster(s, mitte - 1.2, 0, 2.4, 3.7, TUERBRAUN, zier, { rahmen: 0.35 }),
    s.kasten(-0.2, 13.1, 60.4, 0.5, zier),
    zeichneKirchendach(s, 0, 60, 13.6, 9.5, dach, { walmL: 8, walmR: 8, ueber: 0.8, reihe: 1 }),
  );
  const gaube = (m: number) =>
    s.kasten(m - 0.7, 15.3, 1.4, 1.5, putz) +
    s.kasten(m - 0.45, 15.45, 0.9, 1.1, licht) +
    s.eck(dreieck(m - 1, m + 1, 16.7, 0.8), dach);
  // A dormer roof reaches 1 to either side of m, so dormers that would touch the bay are left out.
  // With 15 fields seven are planned and the three at about 24.9, 30 and 35.1 go.
  const nebenDemGiebel = (m: number) => !mitRisalit || m < links - 1 || m > rechts + 1;
  // The colour of the disc is drawn only if there is a bay. As the last draw of the function, it
  // shifts no other choice.
  const wappengiebel =
    mitRisalit &&
    reihe(
      zeichneKirchengiebel(s, links - 0.1, rechts + 0.1, 13.6, 3.4, putz, zier, { ueber: 0.2 }),
      s.eck(
        gespiegelt(
          [
            [mitte, 14.1],
            [mitte + 0.85, 15.05],
            [mitte, 16],
          ],
          mitte,
        ),
        zier,
      ),
      s.kreis(mitte, 15.05, 0.5, waehleAus(zufall, ["#8a5a4a", "#5f7890"])),
    );
  return kirchenbild(
    reiter,
    fluegel,
    je(feldmitten(12, 48, felder > 14 ? 7 : 5).filter(nebenDemGiebel), gaube),
    wappengiebel,
  );
};

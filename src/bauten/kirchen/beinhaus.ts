/*
 * Draws a small charnel house whose wide arch opens onto stacked bones and skulls, with an
 * optional chapel storey above. The arch measurements in BOGEN are shared by the stone ring, its
 * joints and the rows of skulls, so the pile follows the opening. Painting order carries the
 * effect: wall, ring, dark opening, bones, then the inscribed beam across them.
 */
import { achsen, aufKreis, linien } from "../../zeichnen/elemente/aufriss.ts";
import { kreisD } from "../../zeichnen/elemente/bogenpfade.ts";
import { zeichneKirchendach } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { type Kirchenstift, neuerKirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { zeichneKirchenkreuz } from "../../zeichnen/elemente/kirche/kirchenzier.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { UMRISSFARBE, waehleAus } from "../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Bauzeichner, Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { zeichneRundbogen } from "../../zeichnen/stift/umriss.ts";
import { kirchenbild } from "./bild.ts";
import { zeichneBeideEcken, zeichneSockelwand, zeichneStriche } from "./mauern.ts";
import { zeichneBogenfenster, zeichneOchsenauge } from "./oeffnungen.ts";

/**
 * The centre is half of the 9.5 width. The outer arch peaks at 1.3 + 3.8 = 5.1, exactly where the
 * chapel's moulding begins.
 */
const BOGEN = { mitte: 4.75, kaempfer: 1.3, innen: 3.3, aussen: 3.8 };
const ECKSTEIN = "#b3aa9a";
const SOCKEL = "#9f978a";
const ZIEGEL = "#8e4a36";

function gebeine(s: Kirchenstift): string {
  // Odd rows are shifted by 0.35, half of the 0.7 spacing, so the bones lie in bond like bricks.
  const knochen = achsen(0.68, 0.2, 6).flatMap((y, lage) =>
    schritte(lage % 2 ? 1.9 : 1.55, 7.45, 0.7).map((x): Linie => [x, y, x + 0.55, y]),
  );
  // The upper limit must stay below the crown of the opening at 4.6, otherwise the root below is
  // taken of a negative number and the row becomes NaN.
  const schaedel = schritte(1.95, 4.38, 0.3).flatMap((y, lage) => {
    const frei = Math.sqrt(BOGEN.innen ** 2 - (y - BOGEN.kaempfer) ** 2);
    // At y = 1.95 half the opening is about 3.24, so (6.47 - 0.5) / 0.3 gives 19 skulls. At 4.35
    // only 6 fit.
    const zahl = Math.floor((2 * frei - 0.5) / 0.3);
    // Half the row's length is subtracted to centre it, and a nudge of 0.04 to alternating sides
    // keeps the skulls from standing in exact columns.
    return achsen(BOGEN.mitte - 0.15 * (zahl - 1) + (lage % 2 ? -0.04 : 0.04), 0.3, zahl).map((x): Punkt => [x, y]);
  });
  const augen = schaedel.flatMap(([x, y]) => linien([x - 0.07, y, x - 0.02, y], [x + 0.02, y, x + 0.07, y]));
  return reihe(
    zeichneStriche(s, knochen, "#d6caa8", 0.13),
    s.pfad((X, Y, R) => je(schaedel, ([x, y]) => kreisD(X, Y, Number(R(1)), x, y, 0.125)), "#d9ceb2", false),
    zeichneStriche(s, augen, UMRISSFARBE, 0.06),
  );
}

export const zeichneBeinhaus: Bauzeichner = (x0, boden, breite, licht, zufall) => {
  const s = neuerKirchenstift(x0, boden, breite, 9.5, zufall() < 0.5);
  const putz = waehleAus(zufall, ["#e5dfd2", "#e0d6c2", "#dcd4c4"]);
  const tuff = waehleAus(zufall, ["#c8b98f", "#bfb28c", "#cdbf9a"]);
  const dach = waehleAus(zufall, ["#6f6a63", ZIEGEL, "#77716a"]);
  const mitKapelle = zufall() < 0.6;
  const traufe = mitKapelle ? 8.1 : 6;
  const { mitte, kaempfer, innen, aussen } = BOGEN;

  // The height is measured from 0.5, so the arch springs at kaempfer for either radius. Painting
  // the smaller one over the larger leaves a ring 0.5 thick.
  const rund = (r: number, farbe: string) =>
    zeichneRundbogen(s, mitte - r, 0.5, 2 * r, kaempfer - 0.5 + r, farbe, true);
  const fugen = achsen(Math.PI / 2 - 0.7, 0.7, 3).map(
    (w): Linie => [...aufKreis(mitte, kaempfer, innen, w), ...aufKreis(mitte, kaempfer, aussen, w)],
  );
  const inschrift = schritte(1.8, 7.7, 0.3).map((x): Linie => [x, 3.26, x + 0.18, 3.26]);
  const kapelle =
    mitKapelle &&
    reihe(
      s.kasten(0, 5.1, 9.5, 0.3, SOCKEL, false),
      je([1.2, 7.5], (x) => zeichneBogenfenster(s, x, 6, 0.8, 1.5, licht, ECKSTEIN, { sprossen: false })),
      zeichneOchsenauge(s, mitte, 6.7, 0.55, 0.4, ECKSTEIN, licht),
    );
  // The tile colour also selects the wider roof courses by comparison with ZIEGEL, so the palette
  // must hold that constant itself. The cross follows the eaves, at 9.2 without the chapel and
  // 11.3 with it.
  return kirchenbild(
    zeichneSockelwand(s, 0, 9.5, traufe, putz, 0.5, SOCKEL),
    zeichneBeideEcken(s, 0, 9.5, 0.5, traufe, ECKSTEIN, { lage: 0.5 }),
    rund(aussen, tuff),
    rund(innen, UMRISSFARBE),
    zeichneStriche(s, fugen, "#00000040", 0.06),
    gebeine(s),
    s.kasten(1.35, 3.05, 6.8, 0.42, "#7a5a3a"),
    zeichneStriche(s, inschrift, "#e6d9b4", 0.09),
    kapelle,
    zeichneKirchendach(s, 0, 9.5, traufe, 3.2, dach, {
      reihe: dach === ZIEGEL ? 0.8 : 0.6,
      ueber: 0.5,
      walmL: 1.4,
      walmR: 1.4,
    }),
    zeichneKirchenkreuz(s, 1.1, traufe + 3.2, 1.3),
  );
};

/*
 * Draws a house front whose centrepiece is a richly decorated bay window above the door. The bay's
 * position is chosen first; the door is centred under it and the upper windows keep clear of it.
 * Plain wall, joints and windows are drawn before the bay, which then covers what lies behind it,
 * and the eaves and roof follow. The bay's three stone tones travel as one set, so front, sides
 * and relief always match.
 */
import { achsen, ecken } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import { andreaskreuz, gespiegelt, ringweg } from "../../../zeichnen/stift/weg.ts";
import { zeichneLukarne, zeichneSchattenband, zeichneStadtkamin, zeichneZeilendach } from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_KAMIN, STADT_LADENFARBEN } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen } from "../fenster.ts";
import { zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { rechteck, verteileAchsen, vieleck } from "../umrisse.ts";
import { zeichneErker } from "../vorbauten.ts";

const HAUSTEIN = "#c7bfac";

const FASSUNGEN = [
  { stirn: "#aeaba0", seite: "#8c8a80", relief: "#cbc6b6" },
  { stirn: "#a2a9ae", seite: "#80888f", relief: "#c3c9cc" },
  { stirn: "#b3ad9e", seite: "#918b7c", relief: "#d0c8b4" },
];

/** So viel Platz lassen die Fenster der Mitte des Erkers, je Obergeschoss. */
const ERKERABSTAND = [2.5, 2.5, 3, 0];

function prunkerker(
  s: Stadtstift,
  mitte: number,
  { stirn, seite, relief }: (typeof FASSUNGEN)[number],
  haube: string,
): string {
  // Sill heights of the bay's two window rows, 3.2 apart like the storeys of the house. Panels,
  // strips, windows and crosses are all placed from them, so moving a value moves its whole row.
  const baenke = [5.85, 9.05];
  // For each row, three corners mirrored at mitte form a six-sided panel below the sill, 1.8 wide
  // and 0.5 high. The three upright strips frame the two windows: the middle one, 0.1 wide, fits
  // into the 0.2 gap between them.
  const tafeln = baenke.flatMap((v) => [
    ringweg(gespiegelt(ecken([mitte + 0.5, v - 0.75], [mitte + 0.9, v - 0.5], [mitte + 0.5, v - 0.25]), mitte)),
    ...[-1.28, -0.05, 1.18].map((u) => rechteck(mitte + u, v - 0.1, 0.1, 1.8)),
  ]);
  const traeger = [-0.9, -0.3, 0.3, 0.9].map((u) =>
    vieleck(
      [mitte + u - 0.12, 4.3],
      [mitte + u + 0.12, 4.3],
      [mitte + 0.9 * u + 0.08, 4.75],
      [mitte + 0.9 * u - 0.08, 4.75],
    ),
  );
  // Two crosses per panel, at equal distances from mitte. They use the side colour and are drawn
  // after the relief, otherwise the panels would hide them.
  const kerben = baenke.flatMap((v) =>
    [mitte - 0.7, mitte + 0.3].flatMap((u) => andreaskreuz(u, u + 0.4, v - 0.65, v - 0.35)),
  );
  // The front is 2.6 wide with 0.5 on each side, so the bay reaches 1.8 from mitte. The side
  // panes, from 1.42 to 1.7, therefore lie on the sides and not on the front.
  return reihe(
    zeichneErker(s, mitte, 4.9, 5.9, 2.6, 0.5, { stirn, seite, gesims: seite, konsole: 1.3, haube }),
    zeichneFensterlagen(
      s,
      { gewaende: seite, sprossen: "#e6dcc0" },
      baenke.map((v) => [
        fensterreihe([mitte - 1.05, mitte + 0.1], v, 0.95, 1.6, { g: 0.06, sprossen: "sechs", bank: false }),
        { glas: [-1.7, 1.42].map((u) => rechteck(mitte + u, v, 0.28, 1.6)) },
      ]),
    ),
    s.lage([...tafeln, ...traeger], relief),
    s.striche(kerben, seite, 0.8),
  );
}

export const zeichneStGallerErkerhaus = stadtzeichner("haus-st-gallen", 9, (s, zufall) => {
  const wand = waehleAus(zufall, ["#e0dccf", "#d6d4c4", "#e2d6bc", "#cfd3c4"]);
  const fassung = waehleAus(zufall, FASSUNGEN);
  const laden = waehleAus(zufall, [...STADT_LADENFARBEN, "#8a8f88"]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const geschosse = waehleAus(zufall, [3, 4]);
  // Centre of the bay. The door below it spans 2.9 to 6.1 at the extremes, so the ground-floor
  // windows, ending at 1.8 and starting at 7.2, are clear of it for all three values.
  const erker = waehleAus(zufall, [4.5, 3.6, 5.4]);
  const haube = waehleAus(zufall, ["#5f8472", "#6a8a78"]);
  // Three storeys give 3.8 + 9.6 + 0.2 = 13.6, and the top windows end at 11.15 + 1.8 = 12.95.
  const traufe = 3.8 + 3.2 * geschosse + 0.2;
  // Returns the left edges of the windows whose centre, 0.425 further right, is at least abstand
  // from the bay's centre. For a bay at 4.5 and a distance of 2.5, centres up to 2 and from 7
  // stay. The list may become empty when the distance is large.
  const frei = (abstand: number) =>
    verteileAchsen(0.2, 8.8, 4, 0.85).filter((u) => Math.abs(u + 0.425 - erker) >= abstand);
  return reihe(
    s.kasten(0, 0, s.W, traufe, wand),
    s.kasten(0, 0, s.W, 3.8, "#b3aa96"),
    zeichneQuaderfugen(s, 0, 3.8, 0.5, "#00000020", 1.4),
    zeichneHaustuer(s, erker - 0.7, 1.4, 2.9, { form: "rund", gewaende: HAUSTEIN }),
    zeichneGurtgesims(s, 3.75, 0.22, HAUSTEIN, 0.05),
    zeichneFensterlagen(
      s,
      { gewaende: "#b9b19e", laden },
      fensterreihe([0.8, 7.2], 1.2, 1, 1.6, { sprossen: "sechs" }),
      achsen(4.75, 3.2, geschosse).map((v, i) =>
        fensterreihe(frei(ERKERABSTAND[i]), v, 0.85, 1.8, { g: 0.13, sprossen: "sechs", laden: true }),
      ),
    ),
    prunkerker(s, erker, fassung, haube),
    zeichneSchattenband(s, traufe, 0.4),
    s.kasten(0, traufe - 0.15, s.W, 0.22, "#6e4f36"),
    zeichneZeilendach(s, traufe, 5.4, dach, "#978d7d"),
    je([1.38, 6.42], (u) => zeichneLukarne(s, u, traufe + 1.4, 1.2, 1.6, { wand, dach })),
    zeichneStadtkamin(s, 4.2, traufe + 3.2, 2.9, STADT_KAMIN, 0.55),
  );
});

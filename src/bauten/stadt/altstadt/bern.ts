/*
 * Draws a house front that stands on two open arches, again as one string layered from back to
 * front. The ground floor with its arcade comes first, then a cornice, the jointed upper wall with
 * its windows, and finally the eaves and the roof. The constants for arcade height and storey
 * height feed both the window rows and the eaves, so walls and openings move together. The helpers
 * make no random choices; the callback passes the results in.
 */
import { achsen, ecken, linien } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je, schritte } from "../../../zeichnen/stift/teilung.ts";
import { gespiegelt, senkrechte } from "../../../zeichnen/stift/weg.ts";
import { zeichneBrandmauern, zeichneLukarne, zeichneStadtdach, zeichneStadtkamin } from "../daecher.ts";
import { STADT_DACHFARBEN, STADT_DUNKELHOLZ } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen } from "../fenster.ts";
import { zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { rechteck, rund, stich, verteileAchsen } from "../umrisse.ts";

const STEIN = "#bdbca3";
const LAUBE = 4.3;
const GESCHOSS = 3.2;

/**
 * The layers go inwards and then out again: dark arches, a lighter back wall, lit windows and
 * doors, and last the stone piers. The piers overlap the arch edges by 0.1, for example 3.6
 * against an arch ending at 3.7, so they must come after them.
 */
function laube(s: Stadtstift, rundbogig: boolean): string {
  const boegen = [0.55, 4.8];
  const pfeiler = [
    [0, 0.65],
    [3.6, 1.3],
    [7.85, 0.65],
  ];
  // The upper band on the piers is centred on the height where the arch begins to curve. A round
  // arch springs at 3.75 - 3.15 / 2 = 2.175, so its band starts at 2.075; the flat one springs at
  // 3.6 - 0.55 = 3.05, so its band starts at 2.95.
  return reihe(
    s.lage(
      boegen.map((u) => (rundbogig ? rund(u, 0, 3.15, 3.75) : stich(u, 0, 3.15, 3.6, 0.55))),
      "#3d392f",
    ),
    s.lage(
      boegen.map((u) => rechteck(u + 0.3, 0, 2.55, 2.65)),
      "#5d5647",
      false,
    ),
    s.lage(
      [1.9, 5.3].map((u) => rechteck(u, 0.75, 1.3, 1.6)),
      s.licht,
    ),
    s.lage(
      [1, 6.65].map((u) => rechteck(u, 0, 0.85, 2.3)),
      STADT_DUNKELHOLZ,
      false,
    ),
    s.lage(
      pfeiler.flatMap(([u, w]) => [rechteck(u, 0, w, 0.45), rechteck(u, rundbogig ? 2.075 : 2.95, w, 0.2)]),
      STEIN,
    ),
  );
}

/**
 * Half the outline is given and mirrored at 4.25, the middle of the front, which yields a shape
 * from 3.25 to 5.25 in front of the central pier. It has to be drawn after laube.
 */
function kellerhals(s: Stadtstift): string {
  return reihe(
    s.eck(gespiegelt(ecken([5.25, 0], [5.25, 0.35], [5.05, 0.85]), 4.25), "#6a4e36"),
    s.striche(linien([3.25, 0.35, 5.25, 0.35], [4.25, 0.35, 4.25, 0.85]), STADT_DUNKELHOLZ, 0.8),
  );
}

function obergeschosse(s: Stadtstift, geschosse: number, achszahl: number): string {
  const w = achszahl === 4 ? 0.95 : 1.05;
  // Left window edges, used for the stone panels under the first row as well as for every window
  // row, so the panels stay aligned. Upper rows get a continuous sill band instead of panels.
  const kanten = verteileAchsen(0.2, 8.3, achszahl, w);
  return reihe(
    s.lage(
      kanten.map((u) => rechteck(u + 0.1, LAUBE + 0.33, w - 0.2, 0.36)),
      STEIN,
    ),
    zeichneFensterlagen(
      s,
      { gewaende: STEIN },
      achsen(LAUBE, GESCHOSS, geschosse).map((boden, i) => [
        fensterreihe(kanten, boden + 0.95, w, 1.95, {
          form: "stich",
          g: 0.16,
          sprossen: "sechs",
          dach: i ? undefined : "gerade",
        }),
        i > 0 && { bank: [rechteck(0, boden + 0.25, s.W, 0.1)] },
      ]),
    ),
  );
}

function vordach(s: Stadtstift, traufe: number, dach: string): string {
  // The translucent band darkens the lowest 1.2 of the roof and therefore follows it. Roof and
  // side walls receive the same ridge height, traufe + 5.6, and must keep sharing it.
  return reihe(
    s.kasten(0, traufe - 0.55, s.W, 0.6, "#6e4f36"),
    s.striche(senkrechte(schritte(0.3, 8.4, 0.55), traufe - 0.55, traufe), "#3e2c1e"),
    zeichneStadtdach(s, traufe, traufe + 5.6, dach, { abstand: 0.5 }),
    s.kasten(0, traufe, s.W, 1.2, "#00000014", false),
    s.strich(0.1, traufe + 1.2, 8.4, traufe + 1.2, "#00000040", 0.9),
    zeichneBrandmauern(s, traufe, traufe + 5.6, "#80826c"),
  );
}

export const zeichneBernerLaubenhaus = stadtzeichner("haus-bern-lauben", 8.5, (s, zufall) => {
  const wand = waehleAus(zufall, ["#a6a78c", "#9ea088", "#aba891", "#a4a08a"]);
  const dach = waehleAus(zufall, STADT_DACHFARBEN);
  const geschosse = waehleAus(zufall, [3, 3, 4]);
  const achszahl = waehleAus(zufall, [3, 3, 4]);
  const rundbogig = zufall() < 0.4;
  const mitKeller = zufall() < 0.45;
  const zweiLukarnen = zufall() < 0.6;
  const walm = zufall() < 0.5;
  // With two dormers the chimney starts in the gap between them, from 3.045 to 5.455; a single
  // dormer holds the middle, so the chimney goes to one side. This draw comes last, so skipping it
  // shifts no other choice.
  const kamin = zweiLukarnen ? 3.95 : waehleAus(zufall, [1.87, 5.95]);
  // Three storeys give 4.3 + 9.6 + 0.3 = 14.2. The top windows end at 13.6, just 0.05 below the
  // eaves beam, so taller windows need more height here.
  const traufe = LAUBE + GESCHOSS * geschosse + 0.3;
  return reihe(
    s.kasten(0, 0, s.W, LAUBE, wand),
    laube(s, rundbogig),
    mitKeller && kellerhals(s),
    zeichneGurtgesims(s, 4.25, 0.3, STEIN, 0.08),
    s.kasten(0, 4.55, s.W, traufe - 4.55, wand),
    zeichneQuaderfugen(s, 4.55, traufe, 0.42, "#00000022", 1.3),
    obergeschosse(s, geschosse, achszahl),
    vordach(s, traufe, dach),
    je(zweiLukarnen ? [1.545, 5.455] : [3.5], (u) =>
      zeichneLukarne(s, u, traufe + 1.7, 1.5, 1.9, { wand: STEIN, dach, walm }),
    ),
    zeichneStadtkamin(s, kamin, traufe + 3.4, 3.2, "#9d9582"),
  );
});

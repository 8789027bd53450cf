// Die Kapellbrücke in Luzern, dahinter der Wasserturm.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, senkrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const HOLZ = "#7a5a3a";
const STEIN = "#b2a78f";
const GEWAENDE = "#9a8f78";
const BILDFARBEN = ["#b58a4a", "#8a5a3a", "#6a7a5a"];
/**
 * Shared by piles, posts and gable pictures, so that all three stay aligned when the division
 * changes.
 */
const JOCHE = feldgrenzen(4, 208, 27);

/**
 * The light and the dark strip are each 3.66 wide, 0.3 of the 12.2 wide shaft, and make three
 * faces out of a flat box. The fine lines at 121.56 and 126.44 mark the edges between them. The
 * slits use the dark hole colour, so the tower takes no light argument.
 */
function wasserturm(s: Massstift): Bildteil {
  const scharte = ([x, y]: Punkt) =>
    zeichneRechteckfenster(s, x - 0.3, y, 0.6, 1.4, FARBE.loch, GEWAENDE, { sprossen: false, bank: false });
  return [
    s.kasten(117.9, -4, 12.2, 23.5, STEIN),
    s.kasten(117.9, -4, 3.66, 23.5, "#ffffff1c", false),
    s.kasten(126.44, -4, 3.66, 23.5, "#00000028", false),
    s.fein > 0 && s.striche(senkrechte([121.56, 126.44], -4.2, 19.5), "#00000030", 0.1),
    zeichneGrobeFugen(s, 117.9, 130.1, -4, 19.5),
    je(ecken([124, 9], [120.4, 14], [124.2, 15.5]), scharte),
    s.kasten(117.6, 19.1, 12.8, 0.5, GEWAENDE),
    zeichneTurmhelm(s, 117.1, 130.9, 19.5, 14.4, "#8f4632", { art: "biber" }),
    zeichneTurmknauf(s, 124, 33.85, 0.2, FARBE.gold, 0.4),
  ];
}

function bruecke(s: Massstift): Bildteil {
  // Two piles per bay line, from 0.5 to 0.2 left of it and from 0.2 to 0.5 right of it, reaching
  // down to -4 in the river.
  const pfaehle = JOCHE.flatMap((x) => [x - 0.5, x + 0.2].map((kante) => rechteckUmriss(kante, kante + 0.3, -4, 0.6)));
  // The negative height turns the triangle over: its base lies at 3.25 under the roof and its tip
  // points down to 2.1. The 0.6 at both ends keeps it clear of the posts.
  const bilder = nachbarn(JOCHE).map(([x0, x1]) => dreieck(x0 + 0.6, x1 - 0.6, 3.25, -1.15));
  const bretter = s.fein === 2 ? senkrechte(schritte(4.4, 208, 0.5), 0.7, 1.6) : [];
  // The dark interior lies behind everything; the parapet later covers the feet of the posts.
  // Pictures are grouped by colour, so fields 0, 3, 6 form one call. The 3 in the filter must
  // equal the length of BILDFARBEN.
  return [
    s.flaechen(pfaehle, FARBE.holzDunkel),
    s.kasten(3.7, 0.1, 204.6, 0.6, HOLZ),
    s.feld(4, 208, 1.7, 3.4, "#2e2923", false),
    s.fein > 0 &&
      je(BILDFARBEN, (farbe, k) =>
        s.flaechen(
          bilder.filter((_, feld) => feld % 3 === k),
          farbe,
        ),
      ),
    s.flaechen(
      JOCHE.map((x) => rechteckUmriss(x - 0.15, x + 0.15, 0.6, 3.4)),
      HOLZ,
    ),
    s.feld(4, 208, 0.6, 1.7, HOLZ),
    s.fein > 0 && s.striche([[4, 1.7, 208, 1.7], ...bretter], FARBE.holzDunkel, 0.06),
    zeichneDachflaeche(s, 4, 208, 3.4, 1.9, "#98503a", { schatten: false }),
    s.kasten(0, 0, 4.3, 0.6, STEIN),
    s.kasten(207.7, 0, 3.5, 0.6, STEIN),
  ];
}

/**
 * The bridge comes after the tower because it passes in front of it.
 */
export const zeichneKapellbruecke: Zeichnung = (s) =>
  reihe(zeichneFlussbett(s, 2, 210, { tiefe: 4.2, wasser: 1.6, boeschung: 2 }), wasserturm(s), bruecke(s));

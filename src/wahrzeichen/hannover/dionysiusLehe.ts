// Die Dionysiuskirche in Lehe: ein Backsteinsaal hinter verputztem Turm.

import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";
import { BACKSTEIN_HELL, gurte, kupferhelm, seitenschatten, zeichneGiebelfeld, ziegelwand } from "./backsteingotik.ts";

const PUTZ = "#e2d7b8";
const GLIEDER = "#c8bb98";

/**
 * The wall reaches x 27 but the roof only 26.7, because its overhang of 0.3 makes up the
 * difference. On the left the wall starts at 8, half a unit inside the tower, so no gap can show
 * at the joint. The band at 7.6 ends flush with the eaves at 8.
 */
function saal(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 8, 26.7, 8, 7, FARBE.ziegel, { ueber: 0.3, walmR: 5 }),
    zeichneGaubenreihe(s, 10, 22, 10.2, 2, FARBE.ziegel, licht),
    ziegelwand(s, 8, 27, 0, 8, BACKSTEIN_HELL),
    gurte(s, 8, 27, [7.6], GLIEDER),
    zeichneMauerblock(s, 8, 27, 0.8, GLIEDER),
    je([11.2, 16.8, 22.4], (x) => zeichneRundbogenfenster(s, x, 2.2, 1.9, 4.4, licht, GLIEDER, { schlussstein: true })),
  ];
}

/**
 * The corner stones fill exactly the space between the plinth at 0.8 and the upper band at 20.6.
 * The two belfry openings cover 2.6 to 3.8 and 5.2 to 6.4, mirrored about the axis 4.5. They have
 * a fixed dark fill, so licht is not needed here.
 */
function turm(s: Massstift): Bildteil {
  return [
    s.feld(0.5, 8.5, 0, 21, PUTZ),
    zeichneMauerblock(s, 0.5, 8.5, 0.8, GLIEDER),
    zeichneEckquaderpaar(s, 0.5, 8.5, 0.8, 20.6, GLIEDER),
    seitenschatten(s, 8.5, 2.2, 0, 21),
    gurte(s, 0.5, 8.5, [9.6, 20.6], GLIEDER),
    zeichnePortal(s, 4.5, 0.8, 2, 3.6, { art: "rund", stufen: 1, stein: GLIEDER }),
    je([2.6, 5.2], (x) => zeichneRundbogenfenster(s, x, 11, 1.2, 6.4, FARBE.loch, GLIEDER, { sprossen: false })),
  ];
}

/**
 * The spire starts at 20.9, just below the wall top of 21, and ends at 38.1, where the cross is
 * set. Each clock gable is 4 wide; centred at 2.5 and 6.5, they meet at 4.5 and together cover the
 * tower from 0.5 to 8.5.
 */
function helm(s: Massstift): Bildteil {
  const uhrgiebel = (x: number) => [
    s.kasten(x - 2, 21, 4, 1.3, FARBE.kupfer),
    zeichneGiebelfeld(s, x - 2, x + 2, 22.3, 2.3, FARBE.kupfer),
    uhr(s, x, 22.6, 0.8),
  ];
  return [kupferhelm(s, 0.9, 8.1, 20.9, 17.2, 0.6), zeichneTurmkreuz(s, 4.5, 38.1, 1.6), [2.5, 6.5].map(uhrgiebel)];
}

/**
 * The hall has to come before the tower, which covers its overlapping left edge, and the spire
 * with its clock gables follows on top.
 */
export const zeichneDionysiusLehe: Zeichnung = (s, licht) => reihe(saal(s, licht), turm(s), helm(s));

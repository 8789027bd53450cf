// Das Bocholter Rathaus in niederländischer Renaissance.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { verbinde, weg } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";
import { type Bauhuette, BLASSE_ZIEGELFUGEN, bauhuette } from "./bauhuette.ts";

const ZIEGEL = "#9a5440";
const SANDSTEIN = "#d0bd94";
const LAUBE = "#3a322b";

function zwerchhaus(s: Massstift, b: Bauhuette, x: number): Bildteil {
  // One outline in three pieces: up the left side, over the tip at 20.4, down the right side. The
  // first piece alone has the M and the last alone the Z, so their order is fixed. The shoulders
  // lie at 14.4 and 17.6.
  const giebel = verbinde([
    weg`M${[x - 4, 14.4]} C${[x - 4, 16.8]} ${[x - 2, 16.2]} ${[x - 2, 17.6]} L${[x - 1.2, 17.6]}`,
    weg`C${[x - 1.2, 19]} ${[x - 0.6, 19.6]} ${[x, 20.4]} C${[x + 0.6, 19.6]} ${[x + 1.2, 19]} ${[x + 1.2, 17.6]}`,
    weg`L${[x + 2, 17.6]} C${[x + 2, 16.2]} ${[x + 4, 16.8]} ${[x + 4, 14.4]} Z`,
  ]);
  // The band at 14.2 follows the gable because it covers the seam at 14.4 between wall and gable.
  // The pinnacles stand on the shoulders of the outline, at x ± 4 and x ± 2; if the curve moves,
  // they have to move with it.
  return [
    b.wand(x - 4, x + 4, 11, 14.4),
    b.baender(x - 4, x + 4, [11], 0.4),
    s.pfad(giebel, ZIEGEL),
    b.fialen([x - 4, x + 4], 14.4, 0.5, 1.2),
    b.fialen([x - 2, x + 2], 17.6, 0.5, 1.2),
    b.baender(x - 4.2, x + 4.2, [14.2], 0.35),
    b.fenster([x - 1.6, x + 0.4], 11.8, 1.2, 1.8, { bank: false }),
    b.fenster([x - 0.5], 15, 1, 1.6, { sprossen: false, bank: false }),
    zeichneTurmknauf(s, x, 20.4, 0.3),
  ];
}

export const zeichneRathausBocholt: Zeichnung = (s, licht) => {
  const b = bauhuette(s, licht, { wand: ZIEGEL, zier: "#b5a079", rahmen: SANDSTEIN, fugen: BLASSE_ZIEGELFUGEN });
  // The brick joints begin at 4.6, since the sandstone front of the arcade covers the wall below
  // that height.
  const haus = [b.dach(0, 32, 11, 7, { ueber: 0.3 }), b.wand(0, 32, 0, 11), b.fugen(0, 32, 4.6, 11)];
  const laubengang = [
    s.feld(0, 32, 0, 4.6, SANDSTEIN),
    je(achsen(1.2, 5, 6), (x) => s.bogen(x, 0, 3.8, 3.8, LAUBE, true) + s.kasten(x, 0, 3.8, 1.9, LAUBE, false)),
  ];
  // The windows stand exactly over the arches: 2.1 plus half of 2 and 1.2 plus half of 3.8 both
  // give 3.1. The pediments alternate, beginning with the segment at k = 0.
  const saalgeschoss = [
    b.baender(0, 32, [4.6], 0.5),
    b.baender(0, 32, [10.4], 0.6),
    je(achsen(2.1, 5, 6), (x, k) => b.fenster([x], 6, 2, 3.4, { verdachung: k % 2 === 0 ? "segment" : "dreieck" })),
  ];
  // The two dormer gables come after roof and wall because they rise in front of the roof from 11
  // on. Their axes at 8.5 and 23.5 are equally far from the ends of the 32-unit front.
  return reihe(
    haus,
    laubengang,
    saalgeschoss,
    zwerchhaus(s, b, 8.5),
    zwerchhaus(s, b, 23.5),
    b.schatten(29, 32, 0, 11, "#00000016"),
  );
};

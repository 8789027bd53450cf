// Die Sparrenburg auf dem Kamm des Teutoburger Waldes.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquaderpaar, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { type Bauhuette, bauhuette, GROBER_BRUCHSTEIN } from "./bauhuette.ts";

const BRUCHSTEIN = "#a49b86";
const DUNKEL = "#8a826e";
const WERKSTEIN = "#c9bfa6";
/**
 * Ridge line from foot to foot, level at 38 between x = 50 and 92. It serves both as the painted
 * ground and as the profile from which ringmauer takes its foot.
 */
const KAMM = ecken([0, 0], [14, 10], [30, 26], [42, 34], [50, 38], [92, 38], [100, 33], [110, 18], [120, 0]);

function ringmauer(s: Massstift, b: Bauhuette, zufall: Zufall): Bildteil {
  // The wall is wider than the level stretch, so its ends stand on the slopes: the ground is 36 at
  // x = 46 and 35.5 at x = 96. The lower value less 1 gives a foot at 34.5, and no gap opens
  // beneath.
  const fuss = findeProfilMinimum(KAMM, 46, 96) - 1;
  const scharte = (x: number) =>
    s.kasten(x - 0.5, 40.5, 1, 1.2, FARBE.loch, false) + b.baender(x - 0.8, x + 0.8, [40.2], 0.3, false);
  // The loopholes at 54, 58, 70, 74, 86 and 90 stay clear of the buttresses at 50, 66 and 82;
  // anyone moving one row has to check the other.
  return [
    b.wand(46, 96, fuss, 45),
    zeichneBruchsteinfugen(s, 46.5, 95.5, fuss + 0.5, 44.5, zufall, GROBER_BRUCHSTEIN),
    zeichneEckquaderpaar(s, 46, 96, fuss, 45, WERKSTEIN),
    je([50, 66, 82], (x) => s.eck(trapez(x, 2, 1.2, fuss, 44), DUNKEL)),
    s.feld(45.5, 96.5, 45, 45.8, DUNKEL),
    je([54, 58, 70, 74, 86, 90], scharte),
  ];
}

/**
 * Stands on the coping of the ring wall, whose top lies at 45 + 0.8 = 45.8, so it must be painted
 * after it.
 */
function wohnbau(s: Massstift, b: Bauhuette, zufall: Zufall): Bildteil {
  return [
    b.wand(76, 92, 45.8, 52.8),
    zeichneBruchsteinfugen(s, 76.4, 91.6, 46, 52.5, zufall, GROBER_BRUCHSTEIN),
    b.dach(76, 92, 52.8, 4.4, { ueber: 0.3, walmL: 2, walmR: 2 }),
    b.gauben(79, 89, 53.8, 2),
    b.fenster(achsen(78.5, 5, 3), 48, 1.2, 1.8),
    b.fenster(achsen(78.5, 5, 3), 50.6, 1, 1.3, { sprossen: false, bank: false }),
  ];
}

/**
 * The tower also starts at 45.8. Its crown builds up from corbels between 71 and 71.8, a
 * projecting band to 72.8 and the battlements above. The band overhangs the shaft by 0.6 on each
 * side, and the battlements take the same width.
 */
function rundturm(s: Massstift, b: Bauhuette, zufall: Zufall): Bildteil {
  return [
    b.geschoss(57.5, 66.5, 45.8, 71.8, 63.2, "#0000001e"),
    zeichneBruchsteinfugen(s, 57.9, 66.1, 46.5, 71, zufall, GROBER_BRUCHSTEIN),
    je([53, 61], (y) => s.kasten(61.6, y, 0.8, 1.8, FARBE.loch, false)),
    je([49, 65], (y) => zeichneSchlitze(s, [59.4, 64.2], y, 1.4, 0.3)),
    zeichneSchlitze(s, [59.6, 64.4], 57, 1.4, 0.3),
    s.fein > 0 && je(achsen(57.5, 0.9, 10), (x) => s.kasten(x, 71, 0.4, 0.8, DUNKEL, false)),
    s.feld(56.9, 67.1, 71.8, 72.8, DUNKEL),
    zeichneZinnen(s, 56.9, 67.1, 72.8, 1.4, 1, BRUCHSTEIN),
  ];
}

export const zeichneSparrenburg: Zeichnung = (s, licht, zufall) => {
  const b = bauhuette(s, licht, { wand: BRUCHSTEIN, zier: WERKSTEIN });
  // Order from back to front: hill, trees up to the limit 34, ring wall, then the buildings on it.
  // The trees and all three masonry parts share one zufall.
  return reihe(
    alsBoden(s.eck(KAMM, "#4d6640")),
    bewaldeHuegel(s, KAMM, zufall, "#3d5434", { bis: 34 }),
    ringmauer(s, b, zufall),
    wohnbau(s, b, zufall),
    rundturm(s, b, zufall),
  );
};

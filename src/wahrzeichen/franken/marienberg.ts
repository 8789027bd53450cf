// Die Festung Marienberg über den Würzburger Weinbergen.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Zufall } from "../../zeichnen/stift/typen.ts";
import { kegelhelm } from "../bausteine/bauglieder.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse } from "./bauteile.ts";

const BASTEI = "#bfb08a";
const PUTZ = "#dccba4";
const ALT = "#c2b08a";
const RAHMEN = "#b9a77f";
const DACH = "#94493a";
const SCHIEFER = "#56595e";
const WALD = "#4b6537";
/**
 * Courtyard level, on which the buildings stand and where the bastion ends. The corner towers add
 * their height to it and move as a whole, but the eaves and window heights of the other buildings
 * are fixed numbers, so changing this value alone would only stretch or squash them.
 */
const HOF = 48;
/**
 * The skyline from left to right, with a plateau at 46 between x 66 and 176. It is both the filled
 * hill and the profile from which the vine rows take their height. The wooded slopes in weinberg
 * repeat several of these corners by value and have to follow any change here.
 */
const BERG = ecken([0, 0], [14, 9], [30, 22], [46, 34], [58, 42], [66, 46], [176, 46], [184, 41], [194, 24], [200, 0]);

/**
 * The x values from feldmitten are centres, hence the shift by 0.55, half the window width of 1.1.
 * With a count of 1 the window lands in the middle of the span, which is how the corner towers use
 * it.
 */
const fenster = (s: Massstift, x0: number, x1: number, y: number, anzahl: number, licht: string, h = 1.6) =>
  je(feldmitten(x0, x1, anzahl), (x) =>
    zeichneRechteckfenster(s, x - 0.55, y, 1.1, h, licht, RAHMEN, { sprossen: false, bank: false }),
  );

/**
 * Each vine row is a vertical line from y 1 to 4 below the skyline: at x 46 the hill is 34 high,
 * so the line ends at 30. Rows stand 1.5 apart at s.fein 2 and 3 apart otherwise; at 0 they are
 * worked out but not drawn. The top terrace is shorter than the other two because the hill only
 * reaches 34 at x 46.
 */
function weinberg(s: Massstift, zufall: Zufall): Bildteil {
  const reben = schritte(40, 182, s.fein === 2 ? 1.5 : 3).map((x): Linie => [x, 1, x, interpoliereProfil(BERG, x) - 4]);
  const terrasse = (x0: number, x1: number, y: number) => s.feld(x0, x1, y, y + 1, BASTEI, false);
  return [
    alsBoden(s.eck(BERG, "#6f8a4a")),
    bewaldeHuegel(s, ecken([0, 0], [14, 9], [30, 22], [38, 28], [38, 0]), zufall, WALD, { bis: 26 }),
    bewaldeHuegel(s, ecken([178, 0], [178, 45], [184, 41], [194, 24], [200, 0]), zufall, WALD, { bis: 40 }),
    s.fein > 0 && [
      s.striche(reben, "#54703a", 0.15),
      terrasse(42, 180, 12),
      terrasse(42, 180, 24),
      terrasse(46.5, 174, 34),
    ],
  ];
}

/**
 * The left edge leans from 60 at the foot to 64 at the top, so the joints start at 64 and stay
 * inside the full-height part. The lower block on the right ends at 37, where the main wall
 * begins.
 */
function basteien(s: Massstift): Bildteil {
  return [
    s.eck(ecken([60, 37], [176, 37], [176, HOF], [64, HOF]), BASTEI),
    zeichneGrobeFugen(s, 64, 176, 37, HOF, { lage: 0.9, stoss: 2.2 }),
    s.eck(ecken([150, 32], [176, 32], [176, 37], [152, 37]), BASTEI),
  ];
}

function zeughaus(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(68, 94, HOF, 58, PUTZ),
    zeichneDachflaeche(s, 68, 94, 58, 5, DACH, { ueber: 0.4, walmL: 3, walmR: 3 }),
    fenster(s, 70, 92, 53.5, 9, licht),
    s.feld(96, 104, HOF, 61, ALT),
    zeichneDachflaeche(s, 96, 104, 61, 4, DACH, { ueber: 0.3, walmL: 2, walmR: 2 }),
  ];
}

/**
 * The window rows stop at 159.5 because the corner towers from 160 to 166 and from 168 to 175
 * stand in front of the right end. For the same reason only the left end of the roof is hipped.
 * Each dormer is a roof-coloured box with a smaller lit one inset in it.
 */
function fuerstenbau(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(104, 170, HOF, 63, PUTZ),
    je([50.5, 55], (y) => fenster(s, 107.5, 159.5, y, 15, licht)),
    fenster(s, 107.5, 159.5, 59.3, 15, licht, 1.4),
    zeichneDachflaeche(s, 104, 170, 63, 7, DACH, { ueber: 0.5, walmL: 3 }),
    s.fein > 0 &&
      achsen(110, 8, 8).map((x) => [
        s.kasten(x, 65.5, 1.4, 1.6, DACH),
        s.kasten(x + 0.3, 65.7, 0.8, 0.9, licht, false),
      ]),
  ];
}

/**
 * The keep starts at 63, the eaves of the long wing, and comes after it in the drawing order, so
 * it rises in front of the roof. The lantern begins at 80, slightly below the cone tip at 80.2,
 * and the upper cone ends at 83.8, where the finial sits.
 */
function bergfried(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(129.8, 136.2, 63, 76, ALT),
    s.feld(134, 136.2, 63, 76, "#00000024", false),
    zeichneSpitzoeffnung(s, 132.2, 70, 0.7, 1.8, licht),
    kegelhelm(s, 133, 7.2, 76, 4.2, SCHIEFER),
    s.kasten(132.3, 80, 1.4, 1.6, ALT),
    kegelhelm(s, 133, 2, 81.6, 2.2, SCHIEFER),
    zeichneTurmknauf(s, 133, 83.8, 0.25),
  ];
}

/**
 * The dome is built before the rest because its result holds both the picture part t and the tip
 * height spitze, which the finial needs. With x0 = 168, x1 = 175 and h = 25 the wall top is 73,
 * the dome starts at 73.4 above the cornice, and the window sits at 69.
 */
function eckturm(s: Massstift, x0: number, x1: number, h: number, haubeH: number, licht: string): Bildteil {
  const [mitte, oben] = [(x0 + x1) / 2, HOF + h];
  const haube = zeichneZwiebelhelm(s, mitte, oben + 0.4, x1 - x0 + 0.6, haubeH, SCHIEFER, {
    bauch: 1,
    hals: 0.2,
    art: null,
  });
  return [
    s.feld(x0, x1, HOF, oben, PUTZ),
    s.feld(x1 - 0.3 * (x1 - x0), x1, HOF, oben, "#0000001e", false),
    fenster(s, x0, x1, oben - 4, 1, licht),
    gesimse(s, x0 - 0.2, x1 + 0.2, [oben], 0.4, RAHMEN, 0.15),
    haube.t,
    zeichneTurmknauf(s, mitte, haube.spitze, 0.25, FARBE.gold, 0.6),
  ];
}

export const zeichneFestungWuerzburg: Zeichnung = (s, licht, zufall) =>
  reihe(
    weinberg(s, zufall),
    basteien(s),
    zeughaus(s, licht),
    fuerstenbau(s, licht),
    bergfried(s, licht),
    eckturm(s, 101, 107, 20, 6, licht),
    eckturm(s, 168, 175, 25, 7, licht),
    eckturm(s, 160, 166, 22, 6, licht),
  );

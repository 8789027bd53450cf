// Die Ruine Hohenneuffen mit ihren Rondellen auf dem Albtrauf.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift, Scheibe } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt, Zufall } from "../../zeichnen/stift/typen.ts";
import { KRAEFTIG, zeichneGrobeFugen } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { WALDGRUND, WALDSCHATTEN, zeichneRundturm } from "./bauteile.ts";

/**
 * One tone for tower bodies and broken crowns, so that a crown set on a tower reads as the same
 * masonry.
 */
const RUINE = "#c9c1ad";
/**
 * The level stretch at 46 between x = 70 and 160 carries the castle. x must keep rising, because
 * the outline is also searched as a height profile.
 */
const BERG = ecken(
  [0, 0],
  [16, 8],
  [32, 20],
  [48, 32],
  [60, 40],
  [70, 46],
  [160, 46],
  [170, 40],
  [184, 28],
  [200, 14],
  [220, 0],
);
/**
 * Centre and radius of each crown. These are painted before the walls, so masonry hides whatever
 * does not rise above it.
 */
const BAEUME: Scheibe[] = [
  [112, 63, 3.2],
  [118, 65, 2.6],
  [146, 61, 3],
  [88, 62, 2.4],
];
/**
 * Painted after all masonry and left out at level 0.
 */
const BUESCHE: Scheibe[] = [
  [64, 44, 1.8],
  [82, 46.5, 1.4],
  [150, 48, 1.6],
  [166, 43, 1.8],
  [110, 47, 1.2],
];

/**
 * Takes the lowest ground under the whole width and goes 1.2 deeper, so a wall on a slope has no
 * gap at its downhill end. From 63 to 81 the ground is lowest at 41.8, giving a foot at 40.6.
 */
const fundament = (x0: number, x1: number) => findeProfilMinimum(BERG, x0, x1) - 1.2;

/** Eine Mauer über `fuss`, deren Krone von `von` nach `bis` ausgebrochen ist. */
function bruchmauer(
  s: Massstift,
  zufall: Zufall,
  von: number,
  bis: number,
  fuss: number,
  oben: number,
  stuecke: number,
  tiefe = 1.6,
): string {
  // Odd points are notches, even ones barely worn. With oben 61, tiefe 1.6 and zufall between 0
  // and 1, notches fall between 59.4 and 60.36 and the rest stay above 60.6. von may be larger
  // than bis, since the foot points reuse the same two ends.
  const krone = feldgrenzen(von, bis, stuecke).map(
    (x, i): Punkt => [x, oben - (i % 2 ? tiefe * (0.4 + 0.6 * zufall()) : 0.4 * zufall())],
  );
  return s.eck(ecken([von, fuss], ...krone, [bis, fuss]), RUINE);
}

/**
 * Rubble joints appear at the finest level; the coarser levels share the plain pattern. The 0.5
 * inset keeps the joints off the wall's outline.
 */
function fugen(s: Massstift, zufall: Zufall, x0: number, x1: number, y0: number, y1: number): string {
  return s.fein === 2
    ? zeichneBruchsteinfugen(s, x0 + 0.5, x1 - 0.5, y0, y1, zufall, KRAEFTIG)
    : zeichneGrobeFugen(s, x0 + 0.5, x1 - 0.5, y0, y1, { lage: 1.4, stoss: 3 });
}

/**
 * The lighter circle is shifted up and left by the same share its radius loses, so it touches the
 * left and top extent of the dark one. For (112, 63) with r = 3.2 and 0.25 it sits at (111.2,
 * 63.8) with radius 2.4, and both reach x = 108.8.
 */
const laub = (s: Massstift, kronen: Scheibe[], zumLicht: number) =>
  kronen.map(([x, y, r]) => [
    alsBoden(s.kreis(x, y, r, "#4f6a3c", false)),
    alsBoden(s.kreis(x - zumLicht * r, y + zumLicht * r, (1 - zumLicht) * r, "#5f7f48", false)),
  ]);

/**
 * The foot at 50 vanishes behind the zwinger wall, whose deepest notch is 52 - 1.2 = 50.8. The
 * small house comes last because it stands in front of the broken crown.
 */
function oberburg(s: Massstift, licht: string, zufall: Zufall): Bildteil {
  const schenke = [
    zeichneDachflaeche(s, 108, 124, 63, 5.2, "#9a4a36", { ueber: 0.4, walmL: 2, walmR: 2 }),
    s.feld(108, 124, 59.4, 63, "#e2dccb"),
    je(achsen(110, 4, 4), (x) => s.kasten(x, 60.8, 0.9, 1.4, licht, false)),
  ];
  return [
    bruchmauer(s, zufall, 150, 84, 50, 61, 13),
    fugen(s, zufall, 84, 150, 51, 59.5),
    s.eck(ecken([124, 59], [124, 64.4], [127, 66.6], [130, 64.8], [130, 59]), RUINE),
    s.bogen(126.3, 61.4, 1.4, 2.4, FARBE.loch),
    je([90, 102, 116, 140], (x) => s.bogen(x, 54, 1.6, 2.6, FARBE.loch)),
    je([96, 134], (x) => s.kasten(x, 50, 0.6, 10, "#00000018", false)),
    schenke,
  ];
}

/**
 * Runs between the two roundels, which are painted later and cover its ends.
 */
function zwinger(s: Massstift, zufall: Zufall): Bildteil {
  return [
    bruchmauer(s, zufall, 164, 68, fundament(68, 164), 52, 16, 1.2),
    fugen(s, zufall, 68, 164, 46, 51),
    zeichneSchlitze(s, [84, 92, 120, 128, 146], 47.6, 1.3, 0.3),
  ];
}

/**
 * Each crown starts below the top of its tower and its deepest notch stays above it: 64.4 - 1.4 =
 * 63 for the tower ending at 63, and 61.8 for the one ending at 61.6. A larger tiefe would put
 * notches into the tower body.
 */
function innereTuerme(s: Massstift, zufall: Zufall): Bildteil {
  return [
    zeichneRundturm(s, 101, 16, 50, 63, RUINE),
    fugen(s, zufall, 93, 109, 51, 62.5),
    bruchmauer(s, zufall, 93, 109, 62.6, 64.4, 6, 1.4),
    zeichneSchlitze(s, [97, 103], 56, 1.4, 0.35),
    s.feld(93, 109, 62.2, 62.6, "#00000022", false),
    zeichneRundturm(s, 139, 12, 50, 61.6, RUINE),
    fugen(s, zufall, 133, 145, 51, 61),
    bruchmauer(s, zufall, 133, 145, 61.4, 63, 5, 1.2),
  ];
}

/**
 * Sets its own foot from the ground below it, so the same function works on either flank of the
 * hill. The crown keeps the rule of the inner towers: 54.4 - 1.2 = 53.2, above the body's top at
 * 53.
 */
function rondell(s: Massstift, zufall: Zufall, mitte: number, w: number): Bildteil {
  const [x0, x1] = [mitte - w / 2, mitte + w / 2];
  const fuss = fundament(x0, x1);
  return [
    zeichneRundturm(s, mitte, w, fuss, 53, RUINE),
    fugen(s, zufall, x0, x1, fuss + 1, 52.5),
    bruchmauer(s, zufall, x0, x1, 52.8, 54.4, 6, 1.2),
    zeichneSchlitze(s, [mitte - 3, mitte + 1], 47, 1.2, 0.35),
    s.feld(x0, x1, 52.4, 52.8, "#00000022", false),
  ];
}

/**
 * Order is depth here: trees, upper castle, zwinger, inner towers, roundels, then bushes. All the
 * broken crowns draw from one zufall, so adding or moving a piece also changes the crowns that
 * follow it.
 */
export const zeichneBurgruineHohenneuffen: Zeichnung = (s, licht, zufall) =>
  reihe(
    alsBoden(s.eck(BERG, WALDGRUND)),
    bewaldeHuegel(s, BERG, zufall, WALDSCHATTEN, { bis: 42 }),
    alsBoden(s.eck(ecken([66, 41], [74, 44.5], [158, 44.5], [166, 40], [160, 46], [70, 46]), "#bcb5a3", false)),
    laub(s, BAEUME, 0.25),
    oberburg(s, licht, zufall),
    zwinger(s, zufall),
    innereTuerme(s, zufall),
    rondell(s, zufall, 72, 18),
    rondell(s, zufall, 156, 16),
    s.fein > 0 && laub(s, BUESCHE, 0.3),
  );

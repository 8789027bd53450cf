// Die Eßlinger Frauenkirche vor dem Weinberg mit Burgstaffel, Hochwacht und Dickem Turm.

import { achsen, ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneRautendach } from "../../zeichnen/elemente/deckung.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsBoden, alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum, interpoliereProfil } from "../../zeichnen/stift/profil.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { dreieck, linienzug, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { kegeldach, steinhelm, WALDGRUND, zeichneKreuzblume, zeichneRundturm } from "./bauteile.ts";

const STEIN = "#c2b08e";
const HELL = "#d4c4a3";
/**
 * For openings that stay dark whatever licht is, such as the upper window of the west tower and
 * the one in its octagon.
 */
const DUNKEL = "#3a3128";
const ZIEGEL = "#a3553b";
const HOLZ = "#7a5a3a";
const KIRCHENDACH = "#5e4a3c";
/**
 * Serves both as a filled polygon and as a height profile, so x has to keep rising from point to
 * point. At x = 50 the slope between (44, 16) and (62, 28) gives a height of 20.
 */
const BERG = ecken([0, 0], [24, 6], [44, 16], [62, 28], [78, 40], [90, 46], [148, 48], [157, 39], [164, 22], [170, 0]);

/**
 * Each row runs upright from 0.6 to 0.8 below the slope, so at x = 50 it ends at 19.2. Spacing
 * doubles from 1.6 to 3.2 below the finest level, and level 0 has no rows.
 */
function zeichneRebzeilen(s: Massstift, profil: Vieleck, von: number, bis: number, farbe: string): string {
  if (s.fein === 0) return "";
  const zeilen = schritte(von, bis, s.fein === 2 ? 1.6 : 3.2).map(
    (x): Linie => [x, 0.6, x, interpoliereProfil(profil, x) - 0.8],
  );
  // A row is kept where its top lies above 1.2, meaning the slope is higher than 2. Near the foot
  // of a hill the rows would otherwise shrink to dots or turn upside down.
  return s.striche(
    zeilen.filter((zeile) => zeile[3] > 1.2),
    farbe,
    0.16,
  );
}

function weinberg(s: Massstift, zufall: Zufall): Bildteil {
  // The two upper lines start exactly on the left slope of BERG: it reaches 30 at x = 64.67 and 39
  // at x = 76.67. If the profile moves, these ends have to move with it.
  const terrassen = linien([52, 10, 158, 10], [52, 20, 156, 20], [64.67, 30, 154, 30], [76.67, 39, 152.2, 39]);
  return [
    alsBoden(s.eck(BERG, "#7f9b58")),
    zeichneRebzeilen(s, BERG, 50, 160, "#6a8848"),
    s.fein > 0 && s.striche(terrassen, "#b9ad92", 0.35),
    bewaldeHuegel(s, BERG, zufall, WALDGRUND, { bis: 12, frei: (x, y) => x > 40 && x < 60 && y < 12 }),
  ];
}

/**
 * The climbing wall ends at x = 86 and the level one begins at 90. The watchtower spans 84 to 92
 * and is painted last, which closes that gap and hides both wall ends.
 */
function burgmauer(s: Massstift, licht: string): Bildteil {
  // Stacked from the ground up. The timber storey juts out 0.3 on either side, and the little
  // lantern starts at 65.6, below the ridge at 62 + 4.2 = 66.2, so that no sky shows between them.
  const hochwacht = [
    zeichneQuaderwand(s, 84, 92, 44, 58, STEIN),
    s.feld(90, 92, 44, 58, "#0000001e", false),
    s.feld(83.7, 92.3, 58, 62, HOLZ),
    je([85, 88.8], (x) => s.kasten(x, 59, 1.2, 1.6, licht, false)),
    zeichneDachflaeche(s, 84, 92, 62, 4.2, ZIEGEL, { ueber: 0.5, walmL: 3.4, walmR: 3.4 }),
    s.feld(87.4, 88.6, 65.6, 67.4, HOLZ),
    kegeldach(s, 88, 0.9, 67.4, 2.6, "#5b6168"),
  ];
  // The wall feet lie a little below the hill line, for example 45 against 46 at x = 90, so no
  // strip of background opens under them.
  return [
    s.eck(ecken([54, 18.6], [86, 42.6], [86, 50], [54, 26], [52, 24.6], [52, 18.6]), STEIN),
    alsDach(s.eck(ecken([51.6, 24.4], [54, 26], [86.4, 50], [86.4, 51.2], [54, 27.2], [51.6, 25.6]), ZIEGEL)),
    s.eck(ecken([90, 45], [148, 46.5], [148, 53.5], [90, 52.5]), STEIN),
    zeichneGrobeFugen(s, 90, 148, 47, 52.4),
    alsDach(s.eck(ecken([89.6, 52.3], [148.4, 53.3], [148.4, 54.4], [89.6, 53.4]), ZIEGEL)),
    hochwacht,
  ];
}

/**
 * The shaft covers 146.5 ± 7, and the same edges 139.5 and 153.5 are used to look up the ground.
 * The hill is lowest there at the right edge with 42.5, which puts the foot at 41.9. Change centre
 * or width and the lookup and the joints must follow.
 */
function dickerTurm(s: Massstift, licht: string): Bildteil {
  const kegel = { acht: false, art: "biber" };
  return [
    zeichneRundturm(s, 146.5, 14, findeProfilMinimum(BERG, 139.5, 153.5) - 0.6, 57, STEIN),
    zeichneGrobeFugen(s, 139.5, 153.5, 47, 57),
    zeichneSchlitze(s, [143.5, 147.5], 50, 1.6, 0.35),
    s.feld(139.2, 153.8, 57, 60.6, HOLZ),
    s.feld(148.5, 153.8, 57, 60.6, "#00000024", false),
    je(achsen(140.9, 3.2, 4), (x) => s.kasten(x, 57.9, 1.2, 1.8, licht, false)),
    zeichneTurmhelm(s, 138.8, 154.2, 60.6, 5.2, ZIEGEL, kegel),
    s.feld(144.3, 148.7, 64.4, 67, HOLZ),
    s.feld(145.9, 147.1, 65, 66.4, licht, false),
    zeichneTurmhelm(s, 143.6, 149.4, 67, 6, ZIEGEL, kegel),
    s.feld(146.44, 146.56, 73, 74.6, FARBE.eisen),
    zeichneTurmknauf(s, 146.5, 74.4, 0.18, FARBE.gold, 0.6),
  ];
}

/**
 * The choir comes first because the nave's buttress at x = 42 has to cover the seam between the
 * two. In both parts the roof precedes the wall, so the masonry overlaps the eaves.
 */
function halle(s: Massstift, licht: string): Bildteil {
  const chor = [
    zeichneDachflaeche(s, 42, 54, 16, 12, "#5a4436", { ueber: 0.4, walmR: 6 }),
    zeichneQuaderwand(s, 42, 54, 0, 16, STEIN),
    zeichneMasswerkfenster(s, 45.4, 3.6, 2.4, 9.6, licht, HELL),
    je([43, 53.2], (x) => zeichneStrebepfeiler(s, x, 1.4, 0, 14, STEIN, { fiale: 2.4 })),
  ];
  // x is the left edge of the dormer. The two rows start at 17 and 20 with a spacing of 6, so the
  // upper ones sit midway between the lower ones.
  const gauben = (xs: number[], y: number) =>
    xs.map((x) => [
      s.kasten(x, y, 1.2, 1.1, KIRCHENDACH),
      alsDach(s.eck(dreieck(x - 0.1, x + 1.3, y + 1.1, 1.3), KIRCHENDACH)),
      s.kasten(x + 0.35, y + 0.2, 0.5, 0.7, licht, false),
    ]);
  // The triangles are broken into single lines so that they can share one stroke call with the
  // moulding at 17.6. At level 1 the list is empty and the moulding stands alone.
  const zackenfries =
    s.fein === 2 ? schritte(11.4, 42, 0.8).flatMap((x) => linienzug(dreieck(x, x + 0.8, 16.6, 0.8))) : [];
  // The unfilled trapezium redraws the contour of the patterned roof: 26.5 ± 15.9 gives the eaves
  // 10.6 and 42.4, 26.5 ± 13.9 the ridge ends 12.6 and 40.4. Both calls need the same corners. The
  // plinth comes last and runs under nave and choir alike.
  return [
    chor,
    zeichneRautendach(s, 17.6, 10.6, 42.4, 34, 12.6, 40.4, [KIRCHENDACH, "#4b5e4c", "#7a6248"], { rb: 2.2, rh: 1.7 }),
    s.eck(trapez(26.5, 31.8, 27.8, 17.6, 34), "none"),
    gauben(achsen(17, 6, 4), 21),
    gauben(achsen(20, 6, 3), 26.5),
    zeichneQuaderwand(s, 11, 42, 0, 17.6, STEIN),
    je([13.6, 21.6, 29.6, 37], (x) => zeichneMasswerkfenster(s, x, 4, 3, 10, licht, HELL)),
    s.fein > 0 && s.striche([...waagrechte([17.6], 11, 42), ...zackenfries], HELL, 0.12),
    je([19.6, 27.6, 35.6, 42], (x) => zeichneStrebepfeiler(s, x, 1.5, 0, 16.4, STEIN, { stufen: 3, fiale: 3.2 })),
    zeichnePortal(s, 25.7, 0, 2.6, 5, { art: "spitz", stufen: 3, stein: HELL, tympanon: "#a8977a", figuren: 0 }),
    s.eck(dreieck(23.4, 28, 5.8, 4), HELL),
    zeichneMauerblock(s, 11, 54, 0.8, "#9f8e6d"),
  ];
}

/**
 * Everything is centred on x = 6. The helm's half width of 3.6 equals that of the octagon, and its
 * tip at 50 + 19.6 = 69.6 reaches slightly into the finial set at 69.4.
 */
function westturm(s: Massstift, licht: string): Bildteil {
  // The corner posts rise past the ledge to 50.6 and their points to 53, so they flank the foot of
  // the helm, which is painted afterwards.
  const achteck = [
    zeichneQuaderwand(s, 2.4, 9.6, 32.2, 49.6, STEIN),
    zeichneMasswerkfenster(s, 4.6, 34.6, 2.8, 11.4, DUNKEL, HELL),
    s.feld(7.8, 9.6, 32.2, 49.6, "#00000022", false),
    [2.4, 9.6].map((x) => [
      s.feld(x - 0.4, x + 0.4, 32.2, 50.6, STEIN),
      s.eck(dreieck(x - 0.5, x + 0.5, 50.6, 2.4), STEIN),
    ]),
    s.feld(2.1, 9.9, 49.4, 50, HELL),
  ];
  return [
    zeichneQuaderwand(s, 1, 11, 0, 32, STEIN),
    zeichnePortal(s, 6, 0, 2.6, 5.6, { art: "spitz", stufen: 3, stein: HELL }),
    zeichneMasswerkfenster(s, 4.4, 10, 3.2, 9, licht, HELL),
    zeichneMasswerkfenster(s, 4.7, 22.4, 2.6, 7, DUNKEL, HELL),
    je([8.4, 20.6], (y) => zeichneGesims(s, 1, 11, y, 0.4, HELL, { vor: 0.15 })),
    je([1.6, 10.4], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 30, STEIN, { stufen: 4, fiale: 3 })),
    s.feld(8.4, 10.2, 0, 32, "#0000001e", false),
    s.feld(0.7, 11.3, 31.6, 32.2, HELL),
    achteck,
    steinhelm(s, 6, 50, 3.6, 19.6, STEIN, HELL, 0.5, 1.4),
    zeichneKreuzblume(s, 6, 69.4, 2.6, STEIN),
  ];
}

/**
 * Painted from back to front: the hill carries the walls, the tower stands over the wall's right
 * end, and the church covers the slope on the left. Only the vineyard draws from zufall.
 */
export const zeichneFrauenkircheEsslingen: Zeichnung = (s, licht, zufall) =>
  reihe(weinberg(s, zufall), burgmauer(s, licht), dickerTurm(s, licht), halle(s, licht), westturm(s, licht));

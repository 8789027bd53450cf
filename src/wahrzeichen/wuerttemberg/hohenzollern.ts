// Die Burg Hohenzollern über ihren Basteien auf dem bewaldeten Kegel.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneFahne } from "../../zeichnen/elemente/fahne.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { findeProfilMinimum } from "../../zeichnen/stift/profil.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fensterraster, kegeldach, WALDGRUND, WALDSCHATTEN, zeichneRundturm } from "./bauteile.ts";

const STEIN = "#b99b6b";
const HELL = "#ccb183";
const SCHIEFER = "#4f5864";
/**
 * Translucent, so it darkens whatever is already there and has to follow the wall it shades.
 */
const SCHATTEN = "#0000001e";
/**
 * Top of the curtain wall and common foot of the buildings behind it. Eaves and windows are
 * absolute heights, so changing this value stretches or shortens the walls but leaves roofs and
 * openings where they are.
 */
const HOF = 57;
/**
 * Level at 50 from x = 74 to 168. The bastions reach beyond both ends, which is why their feet are
 * looked up in this profile.
 */
const BERG = ecken(
  [0, 0],
  [18, 9],
  [36, 22],
  [52, 35],
  [64, 45],
  [74, 50],
  [168, 50],
  [178, 45],
  [192, 34],
  [208, 21],
  [224, 9],
  [240, 0],
);

function basteien(s: Massstift): Bildteil {
  // 1.2 below the lowest ground under the span. For 68 to 78 the hill is lowest at 47, so the foot
  // lies at 45.8.
  const fundament = (x0: number, x1: number) => findeProfilMinimum(BERG, x0, x1) - 1.2;
  // Rises to 59, two above the curtain wall, and is painted over it. The right 40 percent is
  // shaded: from 74 to 78 on the left bastion.
  const eckbastei = (x0: number, x1: number) => [
    s.feld(x0, x1, fundament(x0, x1), 59, STEIN),
    zeichneZinnen(s, x0, x1, 59, 1.2, 1.1, STEIN),
    s.feld(x1 - 0.4 * (x1 - x0), x1, fundament(x0, x1), 59, SCHATTEN, false),
  ];
  // The curtain wall's battlements stand on HOF and are painted before the buildings, which then
  // cover them wherever they meet.
  return [
    zeichneQuaderwand(s, 70, 172, fundament(70, 172), HOF, STEIN, 50),
    zeichneZinnen(s, 70, 172, HOF, 1.2, 1.1, STEIN),
    eckbastei(68, 78),
    eckbastei(162, 173),
    je(achsen(86, 18, 4), (x) => s.bogen(x, 50.4, 2.6, 3.4, FARBE.loch)),
    zeichneSchlitze(s, achsen(76, 20, 5), 53.4, 1.4, 0.3),
  ];
}

/**
 * The roof goes first so that the wall overlaps its eaves. The ridge turret begins at 78.6, under
 * the ridge at 72 + 8 = 80, and its helm ends at 82 + 13 = 95, where the cross is set. The two
 * stair-like shafts at 158.5 and 164 come afterwards because they cut through wall and roof.
 */
function ostfluegel(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 140, 166, 72, 8, SCHIEFER, { ueber: 0.4, walmR: 4, art: "schiefer" }),
    zeichneQuaderwand(s, 140, 166, HOF, 72, STEIN),
    je([143, 148, 153], (x) => zeichneMasswerkfenster(s, x, 61, 2, 7, licht, HELL)),
    s.feld(150.6, 152.4, 78.6, 82, STEIN),
    zeichneTurmhelm(s, 150.2, 152.8, 82, 13, SCHIEFER),
    zeichneTurmkreuz(s, 151.5, 95, 1.4),
    [158.5, 164].map((x) => [
      s.feld(x, x + 3, HOF, 78, STEIN),
      s.feld(x + 1.8, x + 3, HOF, 78, SCHATTEN, false),
      zeichneTurmhelm(s, x - 0.3, x + 3.3, 78, 6.5, SCHIEFER),
    ]),
    s.feld(164, 165, 67, 69, licht, false),
  ];
}

function mittelbau(s: Massstift, licht: string): Bildteil {
  // The tower from 126 to 135 covers wall and roof behind it. The slate strip from 85 to 86 is
  // painted before the battlements so that it fills the openings between them, and the helm
  // continues from 86 up to the knob at 97.
  return [
    zeichneQuaderwand(s, 120, 140, HOF, 75, STEIN),
    fensterraster(s, [123, 128, 133], [61, 67.5], 1.8, 3, licht, HELL),
    zeichneDachflaeche(s, 120, 140, 75, 6, SCHIEFER, { ueber: 0.3, art: "schiefer" }),
    s.feld(126, 135, HOF, 85, STEIN),
    s.feld(132.6, 135, HOF, 85, SCHATTEN, false),
    s.feld(127, 134, 85, 86, SCHIEFER, false),
    zeichneZinnen(s, 126, 135, 85, 1, 0.9, STEIN),
    s.feld(129.6, 131.4, 78, 81.2, licht, false),
    [126.8, 134.2].map((x) => [s.feld(x - 0.8, x + 0.8, 83, 87, STEIN), kegeldach(s, x, 1, 87, 3.4, SCHIEFER)]),
    zeichneTurmhelm(s, 127, 134, 86, 11, SCHIEFER),
    zeichneTurmknauf(s, 130.5, 97, 0.3, FARBE.gold, 0.8),
  ];
}

/**
 * The lower windows are 0.2 narrower and start 0.1 further right, which keeps both rows on the
 * same axes: 91 + 0.9 and 91.1 + 0.8 are both 91.9.
 */
function saalbau(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 88, 120, 76, 8, SCHIEFER, { ueber: 0.4, art: "schiefer" }),
    zeichneQuaderwand(s, 88, 120, HOF, 76, STEIN),
    je(achsen(91, 4.6, 6), (x) => zeichneMasswerkfenster(s, x, 66, 1.8, 6, licht, HELL)),
    fensterraster(s, achsen(91.1, 4.6, 6), [60], 1.6, 2.6, licht, HELL),
    s.feld(88, 120, 65, 65.4, HELL, false),
    [96, 112].map((x) => [s.kasten(x, 76, 1.6, 6, STEIN), kegeldach(s, x + 0.8, 1.1, 82, 5, SCHIEFER)]),
  ];
}

/**
 * Stands in front of the hall and has to follow it, since it hides part of that wall and roof. The
 * corner cones precede the main helm, which ends at 91.2 + 12.2 = 103.4, the foot of the flagpole.
 */
function wartturm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 100, 108, HOF, 91, STEIN),
    je([79, 85], (y) => s.kasten(103.3, y, 1.4, 2.6, licht, false)),
    s.feld(106, 108, HOF, 91, SCHATTEN, false),
    s.feld(99.7, 108.3, 90.6, 91.2, HELL),
    je([100, 108], (x) => kegeldach(s, x, 0.9, 91.2, 3, SCHIEFER)),
    zeichneTurmhelm(s, 100.6, 107.4, 91.2, 12.2, SCHIEFER),
    zeichneFahne(s, 104, 103.4, 4.2, ["#1d1d1d", "#f2f0ea"], { tuchB: 2.6, tuchH: 1.6 }),
  ];
}

/**
 * All widths derive from the axis 83.5: the shaft reaches 5.5 to each side, the ledge 5.8 and the
 * cone 5.9, so each tier juts out slightly further. The cone ends at 96.2, where the knob sits.
 */
function runderTurm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneRundturm(s, 83.5, 11, HOF, 83, STEIN),
    zeichneGrobeFugen(s, 78, 89, HOF, 83),
    fensterraster(s, [82.6], [63, 70, 77], 1.6, 2.6, licht, HELL),
    s.feld(77.7, 89.3, 82.6, 83.2, HELL),
    kegeldach(s, 83.5, 5.9, 83.2, 13, SCHIEFER),
    zeichneTurmknauf(s, 83.5, 96.2, 0.3, FARBE.gold, 0.8),
  ];
}

/**
 * Later parts cover earlier ones. The round tower closes the list because its right edge at 89
 * overlaps the hall, which begins at 88. Only the woods draw from zufall.
 */
export const zeichneBurgHohenzollern: Zeichnung = (s, licht, zufall) =>
  reihe(
    alsBoden(s.eck(BERG, WALDGRUND)),
    bewaldeHuegel(s, BERG, zufall, WALDSCHATTEN, { bis: 46 }),
    basteien(s),
    ostfluegel(s, licht),
    mittelbau(s, licht),
    saalbau(s, licht),
    wartturm(s, licht),
    runderTurm(s, licht),
  );

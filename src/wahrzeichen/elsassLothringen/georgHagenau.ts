// Sankt Georg in Hagenau: romanisches Langhaus, gotischer Chor.
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBogenfries, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { schattenkante, steinmetz } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#a8705e";
const HELL = "#c08a76";
const SCHIEFER = "#565b62";
const ZIEGEL = "#8e4a36";

/**
 * The helpers get both stone colours once here, so the calls below name none. They are taken out
 * of the object and called without it. Their x values are centres: the transept from 35 to 45 has
 * its window at 40.
 */
const { wand, spitzfenster, rundfenster, streben } = steinmetz(STEIN, HELL);

/**
 * Buttresses at 46, 52 and 58 and windows at 49 and 55 alternate every 3 m, so a moved bay needs
 * both lists changed.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 44, 67, 17, 12, ZIEGEL, { ueber: 0.4, walmR: 7 }),
    wand(s, 44, 67, 0, 17),
    spitzfenster(s, licht, [49, 55, 61], 4.5, 2.4, 10),
    streben(s, [46, 52, 58, 64, 67], 1.3, 0, 15.5, 2.6),
    schattenkante(s, 65.4, 67, 0, 17),
  ];
}

function vierungsturm(s: Massstift): Bildteil {
  // Built first but placed last in the list below, because the stair turret stands in front of the
  // tower's right edge.
  const treppenturm = [
    s.feld(43.6, 46.2, 15, 30, STEIN),
    zeichneTurmhelm(s, 43.4, 46.4, 30, 4, SCHIEFER, { acht: false }),
    schattenkante(s, 45.2, 46.2, 15, 30, "#00000022"),
  ];
  // The heights build on one another: the helmet ends at 34.3 + 17.5 = 51.8, the knob sits there,
  // and the cross starts 0.4 above. The tower's foot at 15 disappears behind the transept gable,
  // which reaches from 16 to 23.
  return [
    wand(s, 36.5, 43.5, 15, 34),
    zeichneLisenen(s, 36.5, 43.5, 15, 34, 1, HELL, { breite: 0.6 }),
    uhr(s, 40, 27.5, 1.1, { blatt: "#2b3446" }),
    zeichneSchalloeffnung(s, 38.4, 30, 3.2, 3, { stein: HELL }),
    schattenkante(s, 41.9, 43.5, 15, 34, "#00000022"),
    s.feld(36.2, 43.8, 33.8, 34.3, HELL),
    zeichneTurmhelm(s, 36.3, 43.7, 34.3, 17.5, SCHIEFER),
    zeichneTurmknauf(s, 40, 51.8, 0.25, FARBE.gold, 0.4),
    zeichneTurmkreuz(s, 40, 52.2, 1.4),
    treppenturm,
  ];
}

/**
 * The gable starts on the wall top at 16, and the second, smaller window from 17.5 to 19.7 lies
 * within it.
 */
function querhaus(s: Massstift, licht: string): Bildteil {
  return [
    wand(s, 35, 45, 0, 16),
    zeichneGiebeldreieck(s, 35, 45, 16, 7, STEIN, ZIEGEL, { ueber: 0.3, band: 0.4 }),
    zeichneLisenen(s, 35, 45, 0.8, 15.8, 3, HELL, { breite: 0.6 }),
    rundfenster(s, licht, [40], 6, 2.2, 5, true),
    rundfenster(s, licht, [40], 17.5, 1, 2.2),
    schattenkante(s, 43.4, 45, 0, 16),
  ];
}

/**
 * The upper wall comes first, then the aisle roof from 7.2 to 9.8, which covers its foot at 7.5,
 * then the aisle wall. The upper windows start at 10, just above that roof.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  // The lower windows would stand at 2.8, 8.4, 14, 19.6, 25.2 and 30.8. The filter drops index 3,
  // the one at 19.6, to make room for the portal at 19.5. If the start, step or count changes, the
  // index has to be checked against the portal again.
  return [
    wand(s, 0, 35, 7.5, 15),
    rundfenster(s, licht, achsen(2.9, 5.6, 6), 10, 1.2, 3),
    zeichneBogenfries(s, 0, 35, 14.8, 1.2, HELL),
    zeichneDachflaeche(s, 0, 35, 7.2, 2.6, ZIEGEL, { ueber: 0.3 }),
    wand(s, 0, 35, 0, 7.2),
    rundfenster(
      s,
      licht,
      achsen(2.8, 5.6, 6).filter((_, k) => k !== 3),
      2.6,
      1.4,
      3.2,
    ),
    zeichnePortal(s, 19.5, 0.3, 2, 3.6, { art: "rund", stufen: 2, stein: HELL }),
  ];
}

/**
 * The main roof is not part of `langhaus` but comes first, since it runs on to 37 behind the
 * crossing tower and the transept. The transept follows the choir and covers its first metre from
 * 44 to 45. The plinth comes last and runs across the feet of the walls from 0 to 67.
 */
export const zeichneGeorgHagenau: Zeichnung = (s, licht) =>
  reihe(
    zeichneDachflaeche(s, 0, 37, 15, 9, ZIEGEL, { ueber: 0.4 }),
    chor(s, licht),
    vierungsturm(s),
    querhaus(s, licht),
    langhaus(s, licht),
    zeichneMauerblock(s, 0, 67, 0.7, "#8a5848"),
  );

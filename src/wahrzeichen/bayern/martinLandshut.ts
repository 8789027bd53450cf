// St. Martin in Landshut von Süden, links der höchste aller Backsteintürme.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { kegelhelm } from "../bausteine/bauglieder.ts";
import { zeichneFiale, zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { BACKSTEIN, BACKSTEIN_DUNKEL, BACKSTEIN_HELL, HAUSTEIN, HAUSTEIN_HELL, ziegelwand } from "./ziegelbau.ts";

const SCHIEFER = "#4c5157";
/**
 * Shared by the portals of the hall and the tower. With `as const` the value of art keeps its
 * literal type "spitz" instead of widening to string.
 */
const PFORTE = { art: "spitz", stufen: 3, stein: HAUSTEIN_HELL } as const;

/**
 * Two wall sections meet at x = 86, the left one 29 high and the right one 27. The roofs are drawn
 * first so that the walls cover their lower edges.
 */
function halle(s: Massstift, licht: string): Bildteil {
  const joch = (x: number) => {
    // Bays right of 86 belong to the lower section. With starts at 20 + 6.2n, the bay at 82 keeps
    // its window top at 24.5, while the one at 88.2 is lowered to 22.5 and its buttress from 27 to
    // 25.
    const niedriger = x > 86 ? 2 : 0;
    return [
      zeichneMasswerkfenster(s, x, 5, 2.8, 19.5 - niedriger, licht, HAUSTEIN),
      zeichneStrebepfeiler(s, x + 4.4, 1.3, 0, 27 - niedriger, BACKSTEIN_DUNKEL, { fiale: 2.4, deckel: HAUSTEIN_HELL }),
    ];
  };
  // The portal must follow the bays, since it stands over the lower part of the window that begins
  // at 44.8. The cornices end at 28.9 and 26.9, just below the tops of their walls.
  return [
    zeichneDachflaeche(s, 86, 111, 27, 17, FARBE.ziegel, { ueber: 0.4, walmR: 9 }),
    zeichneDachflaeche(s, 15.3, 86.4, 29, 21, FARBE.ziegel, { ueber: 0.4 }),
    ziegelwand(s, 15.3, 86, 0, 29, BACKSTEIN, 0.8),
    ziegelwand(s, 86, 111, 0, 27, BACKSTEIN, 0.8),
    s.feld(107, 111, 0, 27, "#00000020", false),
    achsen(20, 6.2, 15).map(joch),
    zeichnePortal(s, 47, 0, 4.2, 7.5, PFORTE),
    zeichneGesims(s, 16.5, 86, 28.5, 0.4, HAUSTEIN_HELL),
    zeichneGesims(s, 86, 111, 26.5, 0.4, HAUSTEIN_HELL),
  ];
}

/**
 * Everything in the tower is set around x = 8.5, the middle between 1.7 and 15.3. The right edge
 * is also where the hall wall begins, so both numbers have to move together.
 */
function turmschaft(s: Massstift): Bildteil {
  // The three openings are 6 high and fit between the bands: 17 to 23, 29 to 35 and 40 to 46, with
  // bands at 14, 26, 38 and 48.
  return [
    ziegelwand(s, 1.7, 15.3, 0, 58, BACKSTEIN, 0.8),
    je([1.7, 15.3], (x) =>
      zeichneStrebepfeiler(s, x, 2.2, 0, 54, BACKSTEIN_DUNKEL, { stufen: 4, fiale: 3.4, deckel: HAUSTEIN_HELL }),
    ),
    je([14, 26, 38, 48], (y) => zeichneGesims(s, 1.7, 15.3, y, 0.4, HAUSTEIN_HELL, { vor: 0.15 })),
    je([17, 29, 40], (y) => zeichneSpitzoeffnung(s, 8.5, y, 1.6, 6, FARBE.loch)),
    zeichnePortal(s, 8.5, 0, 3.8, 7.4, PFORTE),
    uhr(s, 8.5, 53, 2.4),
    s.feld(12, 15.3, 0, 58, "#0000001a", false),
    zeichneGesims(s, 1.3, 15.7, 58, 0.6, HAUSTEIN_HELL),
  ];
}

/**
 * Starts at 58.6, on top of the shaft's cornice (58 + 0.6).
 */
function achteck(s: Massstift): Bildteil {
  // The corner turrets are 2 wide around 2.9 and 14.1, so they overlap the wall edges at 3.5 and
  // 13.5 by 0.4. They must come after the wall, and they start at 58 to stand in front of the
  // cornice.
  return [
    ziegelwand(s, 3.5, 13.5, 58.6, 96, BACKSTEIN_HELL),
    s.feld(10.5, 13.5, 58.6, 96, "#00000022", false),
    raster([5.5, 8.5, 11.5], [62, 74, 85], (x, y) => zeichneSpitzoeffnung(s, x, y, 1.6, 8.5, FARBE.loch)),
    je([71, 82.5], (y) => zeichneGesims(s, 3.5, 13.5, y, 0.35, HAUSTEIN_HELL, { vor: 0.15 })),
    [2.9, 14.1].map((x) => [s.feld(x - 1, x + 1, 58, 71, BACKSTEIN), kegelhelm(s, x, 2.2, 71, 4.2, SCHIEFER)]),
    zeichneGesims(s, 3.1, 13.9, 96, 0.6, HAUSTEIN_HELL),
    je([3.3, 6, 8.5, 11, 13.7], (x) => zeichneFiale(s, x, 96.6, 6.2, 0.7, HAUSTEIN_HELL)),
  ];
}

/**
 * The gallery band is fitted to the slope of the helm. Narrowing evenly from 7.6 at height 96.6 to
 * nothing at 130.1, the helm is about 7.6 × 21.1 / 33.5 = 4.8 wide at 109, the width of the band.
 * A change to the helm calls for a new band width.
 */
function helm(s: Massstift): Bildteil {
  return [
    zeichneTurmhelm(s, 4.7, 12.3, 96.6, 33.5, SCHIEFER),
    s.kasten(6.1, 109, 4.8, 0.5, HAUSTEIN_HELL),
    je([6.1, 10.9], (x) => zeichneFiale(s, x, 109.5, 3.2, 0.45, HAUSTEIN_HELL)),
    zeichneTurmkreuz(s, 8.5, 128.3, 1.8),
  ];
}

/**
 * The hall comes first, so the tower's right buttress stands in front of it. The plinth is last
 * and runs under hall and tower alike.
 */
export const zeichneStMartinLandshut: Zeichnung = (s, licht) =>
  reihe(halle(s, licht), turmschaft(s), achteck(s), helm(s), zeichneMauerblock(s, 0.5, 111, 0.8, HAUSTEIN));

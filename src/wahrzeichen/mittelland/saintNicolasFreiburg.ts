// Sankt Niklaus in Freiburg im Üchtland: links der Turm ohne Helm.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { senkrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a long church from the side, with the tower on the left, the nave in the middle and the
 * choir on the right. Nave and choir are painted first, then the tower, then its crown, so the
 * tower covers the left edge of the nave roof. The parts share fixed seams at x = 14 and x = 62
 * and at height 50, where the crown stands on the tower. The light colour goes to the windows
 * below; the crown takes none.
 */
const STEIN = "#a9a68c";
const HELL = "#bdbaa0";
const SOCKEL = "#8c8a72";
const SCHIEFER = "#6a6c70";

/**
 * Works from back to front: main roof, upper wall with its windows, then the aisle wall and its
 * roof, and the buttresses last. The aisle roof reaches 10.5 + 2.8 = 13.3 and so stays below the
 * upper windows, which start at 14.1.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  // Six bays of width 8 with centres 18, 26, 34, 42, 50 and 58. Index 2 is the portal bay, which
  // is why the portal is fixed at x = 34; moving the bays means adjusting both. The buttresses at
  // 22, 30 and so on stand on the bay borders.
  const joche = feldmitten(14, 62, 6);
  const portal = zeichnePortal(s, 34, 0, 2.4, 4.6, {
    stein: HELL,
    tympanon: "#9d9a80",
    figuren: 1,
    figurFarbe: "#d8d4c0",
  });
  return [
    zeichneDachflaeche(s, 14, 62, 21, 10, SCHIEFER, { ueber: 0.5, art: "schiefer" }),
    zeichneQuaderwand(s, 14, 62, 10.5, 21, STEIN),
    je(joche, (x) => zeichneMasswerkfenster(s, x - 1.1, 14.1, 2.2, 5.2, licht, HELL)),
    zeichneQuaderwand(s, 14, 62, 0, 10.5, STEIN, 1),
    zeichneDachflaeche(s, 14, 62, 10.5, 2.8, SCHIEFER, { ueber: 0.4, art: "schiefer" }),
    je(joche, (x, k) => (k === 2 ? portal : zeichneMasswerkfenster(s, x - 1.3, 2.4, 2.6, 6.6, licht, HELL))),
    je(achsen(22, 8, 5), (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 12, STEIN, { fiale: 3.2 })),
  ];
}

/**
 * The base strip starts at 14 rather than 62, so it also serves the nave. It is painted last here
 * and therefore runs over the feet of the nave buttresses as well.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 62, 78, 0, 20, STEIN, 1),
    s.kasten(74, 0, 4, 20, "#0000001c", false),
    zeichneDachflaeche(s, 62, 78, 20, 11, SCHIEFER, { ueber: 0.5, walmR: 9, art: "schiefer" }),
    je([66, 72.5], (x) => zeichneMasswerkfenster(s, x - 1.2, 4.5, 2.4, 11, licht, HELL)),
    je([62.4, 69.3, 76.2], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 18, STEIN, { fiale: 2.6 })),
    zeichneMauerblock(s, 14, 78, 1, SOCKEL),
  ];
}

/**
 * Everything is mirrored about x = 7. The cornices run from 1.6 to 12.4, just between the two
 * corner buttresses, and divide the shaft so that each opening keeps to its own storey: the upper
 * window ends at 14.5 + 7.5 = 22, below the cornice at 24.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 0, 14, 0, 50, STEIN, 1),
    zeichneMauerblock(s, 0, 14, 1, SOCKEL),
    je([0.8, 13.2], (x) => zeichneStrebepfeiler(s, x, 1.6, 0, 48.5, STEIN, { fiale: 4.2, stufen: 4 })),
    je([12, 24, 36], (y) => zeichneGesims(s, 1.6, 12.4, y, 0.4, HELL, { vor: 0.1 })),
    zeichneMasswerkfenster(s, 5.2, 3.2, 3.6, 7.6, licht, HELL, { bahnen: 3 }),
    zeichneMasswerkfenster(s, 5.6, 14.5, 2.8, 7.5, licht, HELL),
    uhr(s, 7, 30, 1.9, { blatt: "#2c3446" }),
    zeichneSchalloeffnung(s, 4.4, 38, 5.2, 10.5, { spitzig: true, stein: HELL }),
    s.kasten(11.6, 0, 0.9, 50, "#0000001c", false),
    s.kasten(0.2, 49.4, 13.6, 0.9, HELL),
  ];
}

/**
 * Openings use the fixed hole colour, so they stay dark whatever light the other windows get. The
 * small piers start at 70.9, slightly below the parapet top at 69.5 + 1.6 = 71.1, which leaves no
 * gap beneath them.
 */
function krone(s: Massstift): Bildteil {
  return [
    s.kasten(2.2, 50, 9.6, 19, STEIN),
    je([4, 7.4], (x) => zeichneMasswerkfenster(s, x, 52, 2.6, 14.5, FARBE.loch, HELL)),
    s.kasten(10.4, 50, 1.4, 19, "#00000024", false),
    je([2, 12], (x) => zeichneStrebepfeiler(s, x, 1.1, 50, 70, STEIN, { fiale: 4.2 })),
    s.kasten(1.6, 68.7, 10.8, 0.8, HELL),
    s.kasten(1.9, 69.5, 10.2, 1.6, STEIN),
    s.fein > 0 && s.striche(senkrechte(schritte(2.6, 11.6, 0.9), 69.7, 70.9), SOCKEL, 0.14),
    je([3.1, 5.6, 8.4, 10.9], (x) =>
      zeichneStrebepfeiler(s, x, 0.7, 70.9, 71.4, STEIN, { fiale: 4.6 / 1.4, stufen: 1 }),
    ),
  ];
}

export const zeichneSaintNicolas: Zeichnung = (s, licht) =>
  reihe(langhaus(s, licht), chor(s, licht), turm(s, licht), krone(s));

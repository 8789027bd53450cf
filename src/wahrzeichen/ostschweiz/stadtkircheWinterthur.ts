// Der Chor der Winterthurer Stadtkirche zwischen seinen Türmen.

import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneEckquaderpaar, zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e6dfcf";
const STEIN = "#b7a98c";
const SOCKEL = "#9a8d72";
const DACH = "#94503a";

/**
 * The rear roof is 3 wider than the wall on both sides; those ends vanish behind the towers
 * painted later. Its peak at 34 rises above the gable, which ends at 26.5. Roof, gable and window
 * share the centre 12.35.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    alsDach(s.eck(dreieck(4.6, 20.1, 22, 12), DACH)),
    s.kasten(7.6, 18.5, 9.5, 3.7, "#d2cab8", false),
    s.kasten(7.6, 0, 9.5, 19, PUTZ),
    zeichneGiebeldreieck(s, 7.6, 17.1, 19, 7.5, PUTZ, DACH, { ueber: 0.3, band: 0.45 }),
    zeichneMasswerkfenster(s, 10.75, 4.5, 3.2, 11, licht, STEIN, { bahnen: 3 }),
    zeichneMauerblock(s, 7.6, 17.1, 1, SOCKEL),
  ];
}

/**
 * Only the left edge is variable; the width is fixed at 7.6, so x0 = 17.1 gives a tower up to 24.7
 * with its centre at 20.9.
 */
function turm(s: Massstift, licht: string, x0: number): Bildteil {
  const [mitte, x1] = [x0 + 3.8, x0 + 7.6];
  // Absolute heights that depend on one another: the large cap ends at 59.2, the lantern covers
  // 58.2 to 60.4, the small cap ends at 62.3 and the cross starts at 62.25. A taller cap would
  // require moving the later parts by hand.
  const haube = [
    zeichneZwiebelhelm(s, mitte, 54.2, 7, 5, FARBE.kupfer, { bauch: 1.05, hals: 0.22 }).t,
    s.kasten(mitte - 0.75, 58.2, 1.5, 2.2, PUTZ),
    s.kasten(mitte - 0.4, 58.8, 0.8, 1.2, FARBE.loch, false),
    zeichneZwiebelhelm(s, mitte, 60.4, 2, 1.9, FARBE.kupfer, { hals: 0.1 }).t,
    zeichneTurmkreuz(s, mitte, 62.25, 2),
  ];
  // The belfry starts at 46, inside the ledge from 45.7 to 46.3, and is painted over it. It is
  // inset by 0.5 on both sides. The upper ledge ends at 54.2, exactly where the cap begins, so the
  // cap follows it.
  return [
    s.feld(x0, x1, 0, 46, PUTZ),
    zeichneEckquaderpaar(s, x0, x1, 1, 46, STEIN),
    s.feld(x1 - 1.2, x1, 0, 46, "#00000018", false),
    zeichneMauerblock(s, x0, x1, 1, SOCKEL),
    je([14, 27], (y) => zeichneGesims(s, x0, x1, y, 0.4, STEIN)),
    je([5, 17.5], (y) => zeichneRechteckfenster(s, mitte - 0.4, y, 0.8, 2.2, FARBE.loch, STEIN, { sprossen: false })),
    zeichneRundbogenfenster(s, mitte - 0.7, 29, 1.4, 4, licht, STEIN),
    uhr(s, mitte, 39.5, 1.55, { blatt: "#2a3446" }),
    s.kasten(x0 - 0.2, 45.7, 8, 0.6, STEIN),
    s.kasten(x0 + 0.5, 46, 6.6, 8, PUTZ),
    zeichneSchalloeffnung(s, mitte - 1.5, 47.3, 3, 5.2, { bahnen: 1, stein: STEIN }),
    s.kasten(x0 + 0.2, 53.7, 7.2, 0.5, STEIN),
    haube,
  ];
}

/**
 * The towers touch the choir walls at 7.6 and 17.1 and come later to cover the ends of its roof.
 */
export const zeichneStadtkircheWinterthur: Zeichnung = (s, licht) =>
  reihe(chor(s, licht), turm(s, licht, 0), turm(s, licht, 17.1));

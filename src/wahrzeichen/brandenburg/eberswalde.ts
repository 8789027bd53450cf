// Die Maria-Magdalenen-Kirche in Eberswalde mit ihrem gemauerten Helm.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck, waagrechte } from "../../zeichnen/stift/weg.ts";
import { MARK_ZIEGEL, MARK_ZIEGEL_HELL, zeichneKirchenschiff, zeichneTurmschaft } from "../bausteine/backstein.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fialen, quergiebel, turmspitze, ziegelgiebel } from "./bekroenung.ts";
import { blenden, gurte, hochschiff, masswerk } from "./wand.ts";

/**
 * Layers the church from back to front: high nave with its windows, then the lower aisle with
 * cross gables, then the tower and finally its spire. Tower and spire share the axis 5 and meet at
 * 34.5, the top of the tower's cornice (34 + 0.5).
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  return [
    hochschiff(s, 10, 55, 10, 20, 12, 7),
    masswerk(s, licht, achsen(13, 6, 7), 12, 2, 6.4),
    zeichneKirchenschiff(s, licht, 10, 55, 10, 16, { fenster: 7 }),
    quergiebel(s, achsen(15, 13, 3), 8, [9.4, 10.8, 16], 11.4, 3.4),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneTurmschaft(s, licht, 0, 10, 34),
    gurte(s, -0.2, 10.2, [34], 0.5, 0.2),
    ziegelgiebel(s, [0, 5], 5, 34.5, 5.5),
    blenden(s, [1.9, 6.9], 35.2, 1.2, 3),
    fialen(s, [0.3, 9.7, 5], 0.7, [34.5, 40.1, 42], MARK_ZIEGEL_HELL, MARK_ZIEGEL_HELL),
  ];
}

function helm(s: Massstift): Bildteil {
  // Courses that narrow with the spire. The half width shrinks linearly from 3.8 at the foot to 0
  // at height 26.5, so at j = 4 it is about 3.23 and the line at 38.5 runs from 1.77 to 8.23. Both
  // constants repeat the triangle below and must change with it.
  const ringe = achsen(4, 4, 5).flatMap((j) => {
    const halb = 3.8 * (1 - j / 26.5);
    return waagrechte([34.5 + j], 5 - halb, 5 + halb);
  });
  return [
    s.eck(dreieck(1.2, 8.8, 34.5, 26.5), MARK_ZIEGEL),
    s.eck(ecken([5, 34.5], [5, 61], [8.8, 34.5]), "#0000001c", false),
    s.fein > 0 && s.striche(ringe, MARK_ZIEGEL_HELL, 0.18),
    turmspitze(s, 5, 61, 0.3, 1.4),
  ];
}

export const zeichneMagdalenenEberswalde: Zeichnung = (s, licht) => reihe(langhaus(s, licht), turm(s, licht), helm(s));

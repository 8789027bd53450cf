// Die Kreuzkirche in Oppeln: ein schmaler Giebel zwischen zwei hohen Türmen.

import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import {
  baender,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  spitzportal,
  zeichneTurmschaft,
  ziegelwand,
} from "../bausteine/backstein.ts";
import { bogenloch, goldkreuz } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { giebelblenden, kranzgesims, pfosten } from "./bauglieder.ts";
import { zeichneLaternenhelm } from "./turmspitzen.ts";

/**
 * The pale tone marks the gable blinds, the tower bands and both cornices, so front and towers
 * change together.
 */
const KALKWEISS = "#ece5d4";
const HELMGOLD = "#c9a24a";

/**
 * The wall runs from 7 to 19.5, half a unit behind the tower on either side, so no gap can open at
 * the joints. Its middle is (7 + 19.5) / 2 = 13.25, the x of portal, post and cross. The gable
 * ends at 18 + 11 = 29, the post at 30.4, and there the cross begins.
 */
const front = (s: Massstift, licht: string): Bildteil => [
  ziegelwand(s, 7, 19.5, 0, 18),
  s.eck(dreieck(7, 19.5, 18, 11), MARK_ZIEGEL),
  spitzportal(s, 13.25, 3.4, 6.4, 4),
  zeichneMasswerkfenster(s, 11.65, 8.4, 3.2, 7.6, licht, MARK_ZIEGEL_HELL),
  giebelblenden(s, 8.2, 2.1, 19, [2, 5, 8, 5, 2], { w: 1.3, farbe: KALKWEISS }),
  pfosten(s, 13.25, 0.6, 29, 1.4, MARK_ZIEGEL_HELL),
  goldkreuz(s, 13.25, 30.4, 1),
];

/**
 * Both towers come from this one function and differ only in x. The helm width of 6.9 is fixed,
 * though, and equals the upper cornice of a tower 7.5 wide (7.5 - 2 * 0.3), so another tower width
 * needs another helm width.
 */
function turm(s: Massstift, licht: string, x0: number, x1: number): Bildteil {
  const mitte = (x0 + x1) / 2;
  // Bottom to top, since later parts paint over earlier ones. The opening reaches 45.5 + 2.8 =
  // 48.3 and the clock spans 48.7 to 50.5, which just fits below the cornice at 50.6.
  return [
    zeichneTurmschaft(s, licht, x0, x1, 44, { geschosse: 4, portalH: 4 }),
    baender(s, x0, x1, [16, 30], 0.6, KALKWEISS),
    kranzgesims(s, x0 - 0.3, x1 + 0.3, 44, 0.6, KALKWEISS),
    s.feld(x0 + 0.6, x1 - 0.6, 44.6, 50.6, MARK_ZIEGEL),
    bogenloch(s, mitte - 0.8, 45.5, 1.6, 2.8),
    uhr(s, mitte, 49.6, 0.9),
    kranzgesims(s, x0 + 0.3, x1 - 0.3, 50.6, 0.5, KALKWEISS),
    zeichneLaternenhelm(s, mitte, 51.1, 6.9, 73, HELMGOLD, KALKWEISS),
  ];
}

export const zeichneKreuzkircheOppeln: Zeichnung = (s, licht) =>
  reihe(front(s, licht), turm(s, licht, 0, 7.5), turm(s, licht, 19, 26.5));

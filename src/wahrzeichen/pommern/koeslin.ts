// Die Marienkirche in Köslin: eine Basilika, der Turm unter einem Zeltdach mit kleiner Zwiebel.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import {
  MARK_DACH,
  MARK_SCHIEFER,
  MARK_ZIEGEL,
  MARK_ZIEGEL_HELL,
  zeichneKirchenschiff,
  zeichnePfostenfenster,
  zeichneTurmschaft,
} from "../bausteine/backstein.ts";
import { goldkreuz } from "../bausteine/bauglieder.ts";
import { dachreiter, fialen, quergiebel, stange, zwiebel } from "../brandenburg/bekroenung.ts";
import { gurte, hochschiff, masswerk } from "../brandenburg/wand.ts";
import type { Zeichnung } from "../eintrag.ts";

function langhaus(s: Massstift, licht: string): Bildteil {
  // Upper windows start at 12 and the aisle roof reaches 15, so the aisle is drawn over their
  // feet. The cross gables follow because they stand in front of the aisle. The 41 small discs,
  // 1.2 apart from 14.7 to 62.7, are left out at coarse scale, where s.fein is 0.
  return [
    hochschiff(s, 14, 64, 10, 20, 13, 8),
    s.fein > 0 &&
      s.scheiben(
        achsen(14.7, 1.2, 41).map((x) => [x, 19.2, 0.3]),
        MARK_ZIEGEL_HELL,
      ),
    masswerk(s, licht, achsen(17, 6.2, 8), 12, 2, 5.6),
    zeichneKirchenschiff(s, licht, 14, 64, 10, 15, { fenster: 7 }),
    quergiebel(s, achsen(17, 11.6, 4), 8, [9.4, 10.6, 15.6], 11.2, 3.4),
    dachreiter(s, 39.4, 1.6, [31, 33.6, 37.6]),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  // Centred on 13.7 and 3.4 wide, the stair turret spans 12 to 15.4. It is drawn before the shaft,
  // which ends at 14, so just its outer 1.4 remain visible.
  const treppenturm = fialen(s, [13.7], 3.4, [0, 26, 30], MARK_ZIEGEL, MARK_SCHIEFER, 0.2);
  // The tent roof narrows from 14.8 to 2.4 about x = 7, so its right edge runs from 14.4 to 8.2.
  // The shading triangle repeats these two points and must change with them. Above it the parts
  // stack without gaps: 48.5, 50.5, 52.5, 54.5; the cross starts at 55.1, inside the rod that ends
  // at 55.3.
  return [
    treppenturm,
    zeichneTurmschaft(s, licht, 0, 14, 38, { geschosse: 4 }),
    gurte(s, -0.2, 14.2, [38], 0.5, 0.2),
    alsDach(s.eck(trapez(7, 14.8, 2.4, 38.5, 48.5), MARK_DACH)),
    s.eck(ecken([7, 38.5], [8.2, 48.5], [14.4, 38.5]), "#00000020", false),
    s.feld(5.8, 8.2, 48.5, 50.5, MARK_SCHIEFER),
    zeichnePfostenfenster(s, 7, 50.5, 1.8, 2, MARK_SCHIEFER, MARK_ZIEGEL_HELL),
    zwiebel(s, 7, 52.5, 2, 2),
    stange(s, 7, 0.14, 54.5, 55.3),
    goldkreuz(s, 7, 55.1, 0.9),
  ];
}

export const zeichneMarienKoeslin: Zeichnung = (s, licht) => reihe(langhaus(s, licht), turm(s, licht));

// Der Dom von Como: links der Broletto, dann Front, Langhaus und Kuppel.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneKuppel, zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, linienzug } from "../../zeichnen/stift/weg.ts";
import { zeichneSandsteinfugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const MARMOR = "#e6dfd0";
const GLIEDER = "#cfc6b2";
const ROSA = "#d9c3b3";
const DACH = "#8a5a44";
const FIGUREN = "#f0ebe0";

/**
 * Built from back to front: upper wall, then the lower roof leaning against it, then the lower
 * wall. That roof rises from 12 to 15, exactly to the sills of the upper windows, so a steeper one
 * would cover them.
 */
function langhaus(s: Massstift, licht: string): Bildteil {
  // Left window edges at 29.4, 38.9, 48.4 and 57.9, used by both storeys. The pilasters start at
  // 25.5 with the same step of 9.5, so the windows remain between them only if both steps agree.
  const joche = achsen(29.4, 9.5, 4);
  return [
    zeichneDachflaeche(s, 26, 64, 24, 7, DACH, { ueber: 0.4 }),
    s.feld(26, 64, 12, 24, MARMOR),
    je(joche, (x) => zeichneRundbogenfenster(s, x, 15, 2.2, 5.4, licht, GLIEDER, { sprossen: false })),
    zeichneDachflaeche(s, 26, 64, 12, 3, DACH, { ueber: 0.3 }),
    s.feld(26, 64, 0, 12, MARMOR),
    je(joche, (x) => zeichneMasswerkfenster(s, x, 3, 2.4, 6.8, licht, GLIEDER)),
    je(achsen(25.5, 9.5, 5), (x) => s.kasten(x, 0, 1, 12, GLIEDER, false)),
  ];
}

/**
 * The round-arched windows are 2 wide and the traceried ones below 2.4, hence the offset of 0.2
 * that centres them. The wall top at 26 is also the foot of the drum in kuppel.
 */
function vierung(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(64, 82, 0, 26, MARMOR),
    s.feld(78, 82, 0, 26, "#00000018", false),
    zeichneSandsteinfugen(s, 64, 82, 1, 26),
    zeichneLisenen(s, 64, 82, 1, 25, 3, GLIEDER, { breite: 0.9, fries: false }),
    s.feld(64, 82, 0, 1, GLIEDER),
    s.feld(63.8, 82.2, 12.4, 12.9, GLIEDER),
    s.feld(63.7, 82.3, 25.4, 26, GLIEDER),
    [66, 77.6].map((x) => [
      zeichneMasswerkfenster(s, x, 3, 2.4, 7, licht, GLIEDER),
      zeichneRundbogenfenster(s, x + 0.2, 15.5, 2, 6.4, licht, GLIEDER),
    ]),
    s.kreis(72.7, 18.6, 1.6, GLIEDER),
    s.kreis(72.7, 18.6, 1.15, licht, false),
  ];
}

/**
 * Everything is centred on x 72 and stacked: drum to 38, ring to 39, dome to 55. The lantern
 * already begins at 54.4, because the dome curves away there and a gap would open beside its top.
 * The small helmet ends at 62.8, where the cross starts.
 */
function kuppel(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(64, 80, 26, 38, MARMOR),
    s.feld(76, 80, 26, 38, "#0000001c", false),
    achsen(65.8, 5, 3).map((x) => [
      s.feld(x - 0.4, x + 0.4, 26, 38, GLIEDER, false),
      zeichneRundbogenfenster(s, x + 0.8, 28.5, 1.6, 5.6, licht, GLIEDER),
    ]),
    s.feld(63.4, 80.6, 38, 39, GLIEDER),
    zeichneKuppel(s, 72, 39, 16.4, 16, FARBE.kupfer, { rippen: 8 }).t,
    s.feld(70.2, 73.8, 54.4, 59.4, MARMOR),
    s.feld(71.3, 72.7, 55.4, 58.4, FARBE.loch, false),
    zeichneZwiebelhelm(s, 72, 59.4, 4, 3.4, FARBE.kupfer, { bauch: 1, hals: 0.25 }).t,
    zeichneTurmkreuz(s, 72, 62.8, 2),
  ];
}

/**
 * Symmetrical about x 17: piers at 13.3 and 20.7, side portals at 11 and 23. The piers are drawn
 * after the gable and rise past its foot, to 27.5 plus a point of 3.5. The trim line uses a
 * slightly smaller triangle, so it stays inside the gable.
 */
function front(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(8, 26, 0, 26, MARMOR),
    s.eck(dreieck(8, 26, 26, 8), MARMOR),
    s.feld(7.8, 26.2, 25.6, 26.1, GLIEDER),
    s.fein > 0 && s.striche(linienzug(dreieck(9, 25, 26.4, 6.8)), GLIEDER, 0.25),
    je(
      [8, 13.3, 20.7, 26],
      (x) => s.feld(x - 0.6, x + 0.6, 0, 27.5, GLIEDER) + s.eck(dreieck(x - 0.6, x + 0.6, 27.5, 3.5), GLIEDER),
    ),
    zeichnePortal(s, 17, 0, 3.2, 6.6, { art: "rund", stein: GLIEDER, figuren: 2, figurFarbe: FIGUREN }),
    zeichneRosenfenster(s, 17, 17, 2.6, licht, MARMOR, { speichen: 16, rahmen: 0.5 }),
    zeichneStatue(s, 17, 21.6, 1.8, FIGUREN),
    [11, 23].map((x) => [
      zeichnePortal(s, x, 0, 2, 4.6, { art: "rund", stein: GLIEDER, stufen: 2 }),
      zeichneRundbogenfenster(s, x - 0.7, 9, 1.4, 4.6, licht, GLIEDER, { sprossen: false }),
      zeichneStatue(s, x, 15, 1.8, FIGUREN),
    ]),
  ];
}

/**
 * The stripes lie at 1, 3, 5 and so on up to 25, each 0.8 high. Below 12 they are 8 wide like the
 * lower block, above it 6 like the tower: the one at 11 is wide, the one at 13 narrow. The shadow
 * follows them, so it darkens wall and stripes alike.
 */
function broletto(s: Massstift): Bildteil {
  return [
    s.feld(0, 8, 0, 12, ROSA),
    s.feld(0, 6, 12, 26, ROSA),
    s.fein > 0 &&
      s.flaechen(
        achsen(1, 2, 13).map((y) => rechteckUmriss(0, y < 12 ? 8 : 6, y, y + 0.8)),
        MARMOR,
      ),
    s.feld(4.4, 6, 12, 26, "#0000001c", false),
    je([0.8, 4.6], (x) => s.bogen(x, 0, 2.6, 4, "#3a322b", true)),
    s.bogen(2.2, 20, 1.6, 3, FARBE.loch, s.fein > 0),
    zeichneDachflaeche(s, 0, 6, 26, 2.6, DACH, { ueber: 0.3, walmL: 2.5, walmR: 2.5 }),
  ];
}

/**
 * The front covers the left end of the nave at 26. The broletto comes last and hides the left half
 * of the outermost pier, which spans 7.4 to 8.6, up to height 12.
 */
export const zeichneDuomoComo: Zeichnung = (s, licht) =>
  reihe(langhaus(s, licht), vierung(s, licht), kuppel(s, licht), front(s, licht), broletto(s));

// Die gedeckte Brücke über die Aare in Olten.

import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je, schritte } from "../../zeichnen/stift/teilung.ts";
import { andreaskreuz, dreieck, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen, zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Assembles the side view of a covered timber bridge as one picture string. Heights count upwards:
 * the deck beam ends at 0.4, and river bed, banks and pile bents go down to about -8.5. The
 * substructure is painted first and the housing over it, so later pieces cover the edges of
 * earlier ones. The bent positions are shared, because the large hatches sit right above the
 * piles. Courses, joints and cross bracing are added only when s.fein is above 0.
 */
const STEIN = "#c9c0a8";
const SCHINDEL = "#8a6d4c";
const BALKEN = "#6f5236";
const JOCHE = [24.3, 43.8, 63.3];
const [LINKS, RECHTS] = [4.7, 83.3];

/**
 * Centres four piles on x, at x - 0.9, x - 0.3, x + 0.3 and x + 0.9. The cap is painted after
 * piles and bracing to hide their heads, and its top is exactly y1. The caller therefore passes
 * -0.5, the underside of the deck beam.
 */
function zeichnePfahljoch(s: Massstift, x: number, y0: number, y1: number): Bildteil {
  const eisbrecher = [
    s.kasten(x - 2.1, y0, 0.4, 3.6, BALKEN),
    s.eck(dreieck(x - 2.55, x - 1.25, y0 + 3.5, 1.1), SCHINDEL),
  ];
  return [
    je(achsen(x - 0.9, 0.6, 4), (pfahl) => s.feld(pfahl - 0.17, pfahl + 0.17, y0, y1, BALKEN)),
    s.fein > 0 && s.striche(andreaskreuz(x - 1.1, x + 1.1, y0 + 1, y1 - 1), BALKEN, 0.2),
    s.kasten(x - 1.5, y1 - 0.35, 3, 0.35, BALKEN),
    eisbrecher,
  ];
}

function unterbau(s: Massstift): Bildteil {
  const westufer = [
    s.eck(ecken([-0.2, 0], [4.2, 0], [4.2, -8.5], [0.6, -8.5], [-0.2, -3]), FARBE.fels),
    zeichneQuaderwand(s, 1.2, 5, -8.2, 0.4, STEIN),
  ];
  const ostufer = [
    zeichneQuaderwand(s, 81.4, 84.6, -8.3, 0.4, STEIN),
    s.eck(ecken([81.4, -5.1], [80.4, -6.7], [81.4, -7.7]), STEIN),
    s.feld(84.6, 90, -2.4, 0.4, STEIN),
    s.bogen(85.3, -2.4, 4, 2, "#4a4136"),
    s.feld(84.6, 90, -8.5, -2.4, FARBE.erde, false),
    zeichneGrobeFugen(s, 84.6, 90, -2.4, 0.4),
  ];
  return [
    zeichneFlussbett(s, 4, 85, { tiefe: 8.5, wasser: 6.3, boeschung: 1.5 }),
    westufer,
    JOCHE.map((x) => zeichnePfahljoch(s, x, -8.3, -0.5)),
    ostufer,
    s.kasten(4.5, -0.5, 79, 0.9, BALKEN),
    s.fein > 0 && s.striche(senkrechte(achsen(5, 1.2, 65), -0.5, 0.05), "#00000045", 0.06),
  ];
}

function schindeln(s: Massstift): string {
  // Fine detail sets courses 0.28 apart, otherwise 0.8. Vertical joints come only at detail 2,
  // where odd courses start at 4.82 instead of 4.7, half of the 0.24 joint spacing.
  const lagen = schritte(0.7, 4.5, s.fein === 2 ? 0.28 : 0.8);
  const stoesse =
    s.fein === 2 ? lagen.flatMap((y, k) => senkrechte(schritte(k % 2 ? 4.82 : LINKS, 83.2, 0.24), y, y - 0.12)) : [];
  return s.striche([...waagrechte(lagen, LINKS, RECHTS), ...stoesse], "#00000026", 0.03);
}

function gehaeuse(s: Massstift, licht: string): Bildteil {
  const luke = (x: number, y: number, w: number, h: number) =>
    zeichneRechteckfenster(s, x - w / 2, y, w, h, licht, BALKEN, { sprossen: false, bank: false });
  // Leaves out the small hatches near a bent, where a large one already sits. With x = 25.05 the
  // remainder is 0.55, so it goes; x = 29.9 gives 5.4 and stays. The 19.5 is the spacing of JOCHE
  // and has to change with it.
  const zwischenDenJochen = schritte(10.5, 79, 4.85).filter((x) => (x - 5) % 19.5 > 2 && (x - 5) % 19.5 < 17.5);
  // The large hatches come before the dark board lines, which run across them, while the small
  // ones come after and cover the lines.
  return [
    s.feld(LINKS, RECHTS, 0.4, 4.8, SCHINDEL),
    s.fein > 0 && schindeln(s),
    je([7.2, ...JOCHE, 80.8], (x) => luke(x, 2.2, 1.1, 0.8)),
    s.fein > 0 && s.striche(waagrechte(achsen(0.96, 0.56, 7), LINKS, RECHTS), "#0000004a", 0.1),
    je(zwischenDenJochen, (x) => luke(x, 2.4, 0.8, 0.6)),
    s.feld(LINKS, RECHTS, 1.8, 2.05, BALKEN, false),
    s.feld(LINKS, RECHTS, 4.3, 4.6, BALKEN, false),
    zeichneDachflaeche(s, LINKS, RECHTS, 4.8, 3.1, "#9a4d37", { ueber: 0.8, walmL: 2.6 }),
    s.kasten(RECHTS, 0.4, 1, 4.4, BALKEN),
  ];
}

export const zeichneHolzbruecke: Zeichnung = (s, licht) =>
  reihe(unterbau(s), gehaeuse(s, licht), s.kasten(89.5, 0, 0.5, 1, STEIN));

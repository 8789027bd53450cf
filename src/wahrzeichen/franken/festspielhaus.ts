// Das Bayreuther Festspielhaus von Süden: Königsbau, Zuschauerraum und Bühnenturm hintereinander.

import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je, nachbarn, schritte } from "../../zeichnen/stift/teilung.ts";
import type { Linie } from "../../zeichnen/stift/typen.ts";
import { senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneGrobeFugen } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Stacks three volumes from back to front, all centred on x = 36: the tall stage house, the wide
 * auditorium and the small front building. The upper volumes start at the height where the lower
 * ones end, and the roof painted later covers the foot of the stage house. Stage house and
 * auditorium share one helper for their timber-framed brick walls.
 */
const ZIEGEL = "#a75a44";
const HELL = "#e2d2b2";
const SCHIEFER = "#4f5358";

function zeichneZiegelfachwerk(s: Massstift, x0: number, x1: number, y0: number, y1: number, felder: number): Bildteil {
  const [pfosten, riegel] = [feldgrenzen(x0, x1, felder), (y0 + y1) / 2];
  // Every second field gets a brace from the foot of its left post to the middle rail at its right
  // post. For 16 to 56 with 10 fields, the first goes from 16, 15 to 20, 24.5, and five are drawn
  // in all.
  const streben = nachbarn(pfosten)
    .filter((_, i) => i % 2 === 0)
    .map(([a, b]): Linie => [a, y0, b, riegel]);
  return [
    s.feld(x0, x1, y0, y1, ZIEGEL),
    s.fein > 0 &&
      s.striche([...waagrechte([y0, y1, riegel], x0, x1), ...senkrechte(pfosten, y0, y1), ...streben], "#6f4a33", 0.22),
  ];
}

/**
 * The large window is two nested arches: the pale one shows 1 unit at the sides and 0.6 at the top
 * around the lit one. The corner strips are painted over the ends of the timber frame.
 */
function buehnenhaus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneZiegelfachwerk(s, 16, 56, 15, 34, 10),
    je([15.2, 54.8], (x) => s.feld(x, x + 2, 15, 34, HELL)),
    s.bogen(28, 22, 16, 9, HELL),
    s.bogen(29, 22.4, 14, 8, licht, s.fein > 0),
    s.fein > 0 && s.striche(senkrechte([31.5, 34, 36, 38, 40.5], 22.4, 29.4), HELL, 0.2),
    s.feld(14.8, 57.2, 34, 35, HELL),
    zeichneGiebeldreieck(s, 14.8, 57.2, 35, 4.5, ZIEGEL, HELL, { ueber: 0.2, band: 0.55 }),
    s.kreis(36, 40, 0.45, HELL),
    s.feld(48, 56, 15, 34, "#0000001e", false),
  ];
}

/**
 * The filter leaves out windows whose left edge falls between 26 and 46, where the front building
 * stands. Starting at 2.5 in steps of 4.2, the row breaks off after 23.5 and resumes at 48.7.
 */
function zuschauerraum(s: Massstift, licht: string): Bildteil {
  return [
    zeichneZiegelfachwerk(s, 10, 62, 9, 15, 16),
    zeichneDachflaeche(s, 10, 62, 15, 4.5, SCHIEFER, { ueber: 0.5, walmL: 5, walmR: 5, art: "schiefer" }),
    s.feld(31, 41, 19, 21, HELL),
    zeichneDachflaeche(s, 31, 41, 21, 1.4, SCHIEFER, { ueber: 0.3, walmL: 1, walmR: 1, art: null }),
    zeichneZiegelfachwerk(s, 0, 72, 0, 9, 24),
    je(
      schritte(2.5, 70, 4.2).filter((x) => x < 26 || x > 46),
      (x) => zeichneRechteckfenster(s, x, 3, 1.4, 2.4, licht, HELL),
    ),
  ];
}

function koenigsbau(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(26, 46, 0, 11, HELL),
    zeichneGrobeFugen(s, 26, 46, 0.6, 11, { lage: 0.8, stoss: 1.8 }),
    [28.5, 34.4, 40.3].map((x) => [
      s.bogen(x, 0, 3.2, 5.6, "#4a3a2c", s.fein > 0),
      zeichneRundbogenfenster(s, x + 0.6, 6.9, 2, 2.8, licht, HELL),
    ]),
    s.feld(26, 46, 6.2, 6.6, HELL),
    zeichneGiebeldreieck(s, 26, 46, 11, 2.6, HELL, HELL, { ueber: 0.2, band: 0.4 }),
  ];
}

/**
 * The pale band at 9 marks the joint between the low wings and the auditorium wall. It comes after
 * the front building, so it crosses that too.
 */
export const zeichneFestspielhausBayreuth: Zeichnung = (s, licht) =>
  reihe(
    buehnenhaus(s, licht),
    zuschauerraum(s, licht),
    koenigsbau(s, licht),
    s.feld(0, 72, 9, 9.6, HELL),
    s.feld(66, 72, 0, 9, "#0000001c", false),
  );

// Die Burg des ermländischen Domkapitels in Allenstein.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { baender, MARK_DACH, MARK_ZIEGEL_HELL, zeichneStaffelgiebel } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import {
  eisenstange,
  gerahmt,
  ORDENSZIEGEL,
  ORDENSZIEGEL_DUNKEL,
  ordensmauer,
  pfannendach,
  spitzdach,
} from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

const PUTZ = "#e6dccb";

/**
 * Spans the gap between the tower's right edge at 12 and the annexe at 56. The battlements start
 * at 8, the top of the wall, so both numbers have to change together.
 */
const ringmauer = (s: Massstift): Bildteil => [
  ordensmauer(s, 12, 56, 8, 0),
  zeichneZinnen(s, 12, 56, 8, 1, 1.2, ORDENSZIEGEL),
];

function haupthaus(s: Massstift, licht: string): Bildteil {
  // Here x is the left edge of the glass. The pale pointed shape is 0.2 larger on all sides and
  // comes first, so a rim of it remains around the light.
  const joch = (x: number) => [
    s.spitz(x - 0.2, 9.8, 1.8, 4.4, MARK_ZIEGEL_HELL),
    s.spitz(x, 10, 1.4, 4, licht),
    gerahmt(s, x, 4, 1.2, 2.4, licht),
  ];
  // The gable fills the last eight units of the house and rises from 18 to 30, level with the roof
  // ridge. Its shading lies over the windows already drawn between 43 and 46.
  const ostgiebel = [
    schattiere(s, 43, 46, 0, 18, "#0000001a"),
    zeichneStaffelgiebel(s, 38, 46, 18, 12, 5, ORDENSZIEGEL, MARK_ZIEGEL_HELL),
    je([3.4, 5.8, 5.8, 3.4], (h, i) => s.kasten(39 + 1.6 * i, 18.6, 0.9, h, PUTZ)),
  ];
  // Later parts cover earlier ones. The plaster band must precede the brick arches, which stand on
  // it from 16.1 to 17.1 and leave 0.1 of plaster above and below.
  return [
    pfannendach(s, 18, 46, 18, 12),
    ordensmauer(s, 18, 46, 18),
    achsen(20, 3.4, 8).map(joch),
    s.feld(18, 46, 16, 17.2, PUTZ),
    zeichneBlendbogenreihe(s, 18.4, 45.6, 16.1, 1, 16, { farbe: ORDENSZIEGEL, spitz: true }),
    ostgiebel,
  ];
}

/**
 * The roof triangle overhangs the wall by 0.2 on both sides and peaks at 12 + 3.6 = 15.6.
 */
const anbau = (s: Massstift, licht: string): Bildteil => [
  ordensmauer(s, 56, 63, 12),
  schattiere(s, 61.2, 63, 0, 12),
  raster([57.4, 60.4], [3, 7.6], (x, y) => gerahmt(s, x, y, 1, 1.8, licht)),
  alsDach(s.eck(dreieck(55.8, 63.2, 12, 3.6), MARK_DACH)),
];

function turm(s: Massstift, licht: string): Bildteil {
  // The shaft is a flat field set in by 0.6 from the square base; a dark strip on the right and a
  // faint light one on the left make it look round.
  const rund = [
    s.feld(2.6, 11.4, 16, 32, ORDENSZIEGEL),
    schattiere(s, 8.6, 11.4, 16, 32, "#00000024"),
    schattiere(s, 2.6, 5, 16, 32, "#ffffff12"),
  ];
  // The round shaft goes before the windows, otherwise it would hide the two at 20 and 26. Heights
  // build on each other: base to 16, shaft to 32, roof to 40, rod to 41.
  return [
    ordensmauer(s, 2, 12, 16, 0),
    rund,
    je([6, 10.6, 20, 26], (y) => gerahmt(s, 6.5, y, 1, 2, licht, 0.2)),
    baender(s, 2.6, 11.4, [16, 22.5, 29], 0.5, PUTZ),
    s.feld(2, 12, 13.6, 15.2, PUTZ),
    zeichneBlendbogenreihe(s, 2.3, 11.7, 13.7, 1.4, 7, { farbe: ORDENSZIEGEL, spitz: true }),
    raster([3.2, 9.8], [3, 8.6], (x, y) => gerahmt(s, x, y, 0.7, 1.5, licht)),
    s.feld(2.4, 11.6, 31.4, 32, ORDENSZIEGEL_DUNKEL),
    spitzdach(s, 2, 12, 32, 8),
    eisenstange(s, 7, 40, 41),
  ];
}

/**
 * The ring wall comes first so that the house, from 18 to 46, stands in front of it and leaves it
 * visible at either side.
 */
export const zeichneBurgAllenstein: Zeichnung = (s, licht) =>
  reihe(ringmauer(s), haupthaus(s, licht), anbau(s, licht), turm(s, licht));

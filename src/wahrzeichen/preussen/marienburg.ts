// Das Hochschloss der Marienburg, am Chor der Kirche die goldene Madonna.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { baender, MARK_ZIEGEL_HELL, zeichneStaffelgiebel } from "../bausteine/backstein.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import {
  eisenstange,
  gerahmt,
  glockenfenster,
  ORDENSZIEGEL,
  ORDENSZIEGEL_DUNKEL,
  ordensmauer,
  pfannendach,
  spitzblenden,
  spitzdach,
} from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

const BAND = "#d9ccb2";

function ringmauer(s: Massstift): Bildteil {
  // Band and bell openings hang from the top h, but the slits stay at 3 and 10.2. The upper slit
  // ends at 12, so h must stay above 15 to keep the band clear of it; the lower tower has its band
  // at 13 for h = 16.
  const eckturm = (x: number, h: number) => [
    ordensmauer(s, x, x + 7, h),
    schattiere(s, x + 5.2, x + 7, 0, h),
    s.feld(x, x + 7, h - 3, h - 2.6, BAND),
    glockenfenster(s, [x + 1.5, x + 4.1], h - 2.3, 1.4, 1.9),
    je([3, 10.2], (y) => s.kasten(x + 3.2, y, 0.6, 1.8, FARBE.loch)),
    spitzdach(s, x - 0.3, x + 7.3, h, 7),
  ];
  // The towers come after the battlements and hide their ends. The right one starts at 89, so that
  // it closes with the wall at 96.
  return [
    ordensmauer(s, 0, 96, 9),
    zeichneZinnen(s, 0, 96, 9, 1.1, 1.2, ORDENSZIEGEL),
    eckturm(0, 18),
    eckturm(89, 16),
  ];
}

function hochschloss(s: Massstift, licht: string): Bildteil {
  // The lower window is 0.6 narrower and shifted by 0.3, so both share the centre x + 0.9.
  const joch = (x: number) => [
    zeichneMasswerkfenster(s, x, 10.6, 1.8, 5.4, licht, MARK_ZIEGEL_HELL),
    gerahmt(s, x + 0.3, 4, 1.2, 2.2, licht),
  ];
  // The plain strip from 22 to 23 lifts the stepped gable, whose top at 23 + 11 = 34 then matches
  // the roof ridge.
  const giebel = [
    s.feld(12, 23, 22, 23, ORDENSZIEGEL),
    zeichneStaffelgiebel(s, 12, 23, 23, 11, 5, ORDENSZIEGEL, MARK_ZIEGEL_HELL),
    je([3.5, 6.5, 6.5, 3.5], (h, i) => s.spitz(13.4 + 2.3 * i, 24, 1.4, h, "#e2d9c6")),
  ];
  // 58.2 continues the step of 5.4 from 15; the places at 42, 47.4 and 52.8 are left free around
  // the bell tower. The lower band belongs to the ring wall and runs over its whole width, but is
  // drawn here because the castle wall would otherwise cover it. The later tower and church
  // interrupt it.
  return [
    pfannendach(s, 12, 64, 22, 12),
    ordensmauer(s, 12, 64, 22),
    s.feld(12, 64, 18.6, 19.2, BAND),
    je(achsen(14, 2.6, 19), (x) => s.kasten(x, 19.4, 1.2, 1.6, FARBE.loch)),
    [...achsen(15, 5.4, 5), 58.2].map(joch),
    s.feld(0, 96, 8.4, 8.8, BAND),
    giebel,
  ];
}

function glockenturm(s: Massstift): Bildteil {
  // The panels lie between the two bands and the bell openings above them, all centred on 47. The
  // roof begins at 47.2, the top of the battlements, and ends at 56, where the rod takes over.
  return [
    ordensmauer(s, 42, 52, 46, 0),
    schattiere(s, 49.8, 52, 0, 46),
    baender(s, 42, 52, [24, 33], 0.5, ORDENSZIEGEL_DUNKEL),
    spitzblenden(s, [44, 47.8], 25.6, 2.2, 6),
    glockenfenster(s, [44, 47.8], 34.6, 2.2, 9),
    zeichneZinnen(s, 41.7, 52.3, 46, 1.2, 0.9, ORDENSZIEGEL),
    spitzdach(s, 42.4, 51.6, 47.2, 8.8),
    eisenstange(s, 47, 56, 57.2),
  ];
}

function kirche(s: Massstift, licht: string): Bildteil {
  // The dark niche has to come first, as the gold figure stands inside it. All four pieces are
  // centred on 73, and the figure begins at 10, on top of its base.
  const madonna = [
    s.spitz(70.4, 9, 5.2, 12.4, FARBE.schattenTief),
    s.kasten(72, 10, 2, 8, FARBE.gold),
    s.kreis(73, 18.6, 0.6, FARBE.gold),
    s.kasten(71.6, 9.4, 2.8, 0.6, MARK_ZIEGEL_HELL),
  ];
  // The niche takes the place between the two windows. The inner buttresses at 69.4 and 76.6 frame
  // it at equal distance from 73.
  return [
    pfannendach(s, 64, 84, 24, 10, { walmR: 6 }),
    ordensmauer(s, 64, 84, 24),
    je([66, 79], (x) => zeichneMasswerkfenster(s, x, 9, 2.4, 11, licht, MARK_ZIEGEL_HELL)),
    madonna,
    je([64.4, 69.4, 76.6, 83.6], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 26, ORDENSZIEGEL, { stufen: 3, fiale: 3 })),
  ];
}

/**
 * The parts go from back to front. Bell tower and church follow the castle because the tower
 * stands before its wall and the church joins it at 64.
 */
export const zeichneMarienburg: Zeichnung = (s, licht) =>
  reihe(ringmauer(s), hochschloss(s, licht), glockenturm(s), kirche(s, licht));

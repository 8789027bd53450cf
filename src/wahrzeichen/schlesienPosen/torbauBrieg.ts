// Der Torbau des Piastenschlosses in Brieg.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { MARK_ZIEGEL_HELL, ziegelwand } from "../bausteine/backstein.ts";
import { pfannendach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";
import { docken, kranzgesims, pfosten } from "./bauglieder.ts";

const GELB = "#d1b97f";
const HELL = "#e2cf9e";
const DUNKEL = "#a89160";

/**
 * The window is centred between `x0` and `x1`, so wings of different width need no numbers of
 * their own: 0 to 5 puts it at 1.8, 29 to 36 at 31.8.
 */
const fluegel = (s: Massstift, licht: string, x0: number, x1: number): Bildteil => [
  pfannendach(s, x0, x1, 14, 7),
  ziegelwand(s, x0, x1, 0, 14),
  je([5, 9.6], (y) => zeichneRechteckfenster(s, (x0 + x1) / 2 - 0.7, y, 1.4, 2.4, licht, MARK_ZIEGEL_HELL)),
];

/**
 * The joints appear only at a finer level of detail and are drawn before the arches, which would
 * otherwise be striped by them. Both large arches are centred on x 17; the inner one is narrower
 * by 0.6 on each side, which leaves the dark frame visible. The pilasters mirror each other around
 * the same axis, while the small door on the left has no counterpart.
 */
const torgeschoss = (s: Massstift): Bildteil => [
  s.feld(5, 29, 0, 1, DUNKEL),
  s.fein > 0 && je(achsen(1.4, 0.7, 8), (y) => s.kasten(5, y, 24, 0.08, "#00000030", false)),
  s.bogen(13.8, 0, 6.4, 7.4, DUNKEL, true),
  s.bogen(14.4, 0, 5.2, 6.6, FARBE.loch, true),
  s.bogen(7.6, 0, 1.8, 3.6, FARBE.tuer, true),
  je([6.4, 12.6, 20.6, 26.8], (x) => s.kasten(x, 0, 0.8, 7.4, HELL)),
];

/**
 * Sits directly on the gate storey: cornice from 7.4 to 7.9, dark field up to 10.1, second cornice
 * up to 10.6. The nine statues run from 7.6 to 26.4, leaving 1.6 to either end of the field.
 */
const figurenfries = (s: Massstift): Bildteil => [
  kranzgesims(s, 5, 29, 7.4, 0.5, HELL),
  s.feld(6, 28, 7.9, 10.1, DUNKEL),
  je(achsen(7.6, 2.35, 9), (x) => zeichneStatue(s, x, 8.1, 1.8, HELL)),
  kranzgesims(s, 5, 29, 10.1, 0.5, HELL),
];

/**
 * One storey is 5 high: the cornice ends at y + 5, so a storey at 11 closes at 16, where the next
 * begins, and that one closes at 21 with the wall. The medallions stand midway between the
 * windows, for example 13.55 between 11.2 and 15.9, and at the windows' mid-height; they are left
 * out at the coarsest level of detail.
 */
const obergeschoss = (s: Massstift, licht: string, y: number): Bildteil => [
  je([9, 15.9, 22.8], (x) => zeichneRechteckfenster(s, x, y + 0.6, 2.2, 3.2, licht, HELL, { verdachung: "gerade" })),
  s.fein > 0 &&
    je([7, 13.55, 20.45, 27], (x) => s.kreis(x, y + 2.2, 0.6, HELL) + s.kreis(x, y + 2.2, 0.35, DUNKEL, false)),
  zeichneGesims(s, 5, 29, y + 4.6, 0.4, HELL, { vor: 0.15 }),
];

/**
 * Starts at 21, the top of the yellow wall, and overhangs it by 0.2 on both sides. The balusters
 * fill exactly the 1.2 between the two rails.
 */
const krone = (s: Massstift): Bildteil => [
  s.feld(4.8, 29.2, 21, 21.4, HELL),
  docken(s, achsen(5, 0.8, 30), 21.4, 0.3, 1.2, HELL),
  s.feld(4.8, 29.2, 22.6, 23, HELL),
  pfosten(s, 17, 2.8, 23, 2, HELL),
  s.kreis(17, 24, 0.7, DUNKEL),
];

/**
 * The yellow wall must come before the storeys, since it spans their whole area and would cover
 * them. The wings end at x 5 and begin again at 29, precisely the edges of that wall.
 */
export const zeichneTorbauBrieg: Zeichnung = (s, licht) =>
  reihe(
    fluegel(s, licht, 0, 5),
    fluegel(s, licht, 29, 36),
    s.feld(5, 29, 0, 21, GELB),
    torgeschoss(s),
    figurenfries(s),
    obergeschoss(s, licht, 11),
    obergeschoss(s, licht, 16),
    krone(s),
  );

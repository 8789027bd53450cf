// Der Mäuseturm auf seiner Insel bei Bingen.

import { ecken, linien } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquader, zeichneGesims } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zeichnung } from "../eintrag.ts";

const GELB = "#d9b66e";
const HELL = "#e7c98a";

/**
 * The ground rises to about 1.8 while the walls start at 1.5, so the buildings sink slightly into
 * it and no gap shows. The scattered stone strokes are left out when s.fein is 0.
 */
function insel(s: Massstift): Bildteil {
  return [
    zeichneFlussbett(s, 2.5, 21.5, { tiefe: 3, wasser: 1 }),
    alsBoden(s.eck(ecken([1.6, -1.4], [2.6, 0.9], [3.6, 1.7], [20.4, 1.8], [21.4, 0.9], [22.4, -1.4]), "#7d7466")),
    s.fein > 0 &&
      s.striche(linien([3, 1.2, 4.2, -0.8], [20.5, 1.2, 19.6, -0.9], [2.2, 0, 3.4, -0.2]), "#00000044", 0.12),
  ];
}

/**
 * x and y mark the lower left corner of the opening. The pale surround goes first and stays
 * visible for 0.2 at the sides and below, 0.3 at the top.
 */
const fenster = (s: Massstift, licht: string, x: number, y: number, w: number, h: number) =>
  s.spitz(x - 0.2, y - 0.2, w + 0.4, h + 0.5, HELL) + s.spitz(x, y, w, h, licht, s.fein > 0);

function anbau(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(5, 9, 1.5, 8.5, GELB),
    zeichneZinnen(s, 5, 9, 8.5, 0.9, 0.7, GELB),
    zeichneEckquader(s, 5, 1.5, 8.5, HELL),
    fenster(s, licht, 6.4, 3.2, 1.2, 2.6),
  ];
}

/**
 * The windows share the axis 12.5, the middle of the wall. The cornices at 8.8 and 14.2 run
 * between them, so moving a window means checking its surround against both. The arched frieze
 * ends at 15.5, where the stair tower begins.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(9, 16, 1.5, 21, GELB),
    s.feld(13.8, 16, 1.5, 21, "#00000020", false),
    zeichneEckquader(s, 9, 1.5, 19.8, HELL),
    zeichneBlendbogenreihe(s, 9, 15.5, 18.6, 1, 6, { spitz: true }),
    je([8.8, 14.2], (y) => zeichneGesims(s, 9, 16, y, 0.25, HELL)),
    zeichneZinnen(s, 9, 16, 21, 1.1, 0.9, GELB),
    je([5, 10.5, 16], (y) => fenster(s, licht, 11.8, y, 1.4, 2.8)),
    s.kasten(8.8, 19.8, 7.4, 0.4, HELL),
  ];
}

/**
 * It overlaps the main tower by 0.5 and rises above it, 23.7 against 21. Battlements and band both
 * span 15.3 to 19.1, a little wider than the shaft.
 */
function treppenturm(s: Massstift): Bildteil {
  return [
    s.feld(15.5, 18.9, 1.5, 23.7, GELB),
    s.feld(17.6, 18.9, 1.5, 23.7, "#00000024", false),
    zeichneZinnen(s, 15.3, 19.1, 23.7, 0.9, 0.6, GELB),
    je([8, 14, 20], (y) => s.kasten(16.9, y, 0.5, 1.2, FARBE.loch, false)),
    s.kasten(15.3, 22.7, 3.8, 0.35, HELL),
  ];
}

/**
 * The stair tower has to come last so that it covers the main tower's right edge.
 */
export const zeichneMaeuseturm: Zeichnung = (s, licht) =>
  reihe(insel(s), anbau(s, licht), turm(s, licht), treppenturm(s));

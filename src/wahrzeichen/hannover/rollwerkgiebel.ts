// Die gestuften Giebel der Weserrenaissance.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { WERKSTEIN } from "./backsteingotik.ts";

/**
 * One step of a gable: y is its foot, h its height and w its full width, centred on the axis given
 * to giebelstufe. The caller must make each y equal to the previous y + h.
 */
interface Giebelstufe {
  y: number;
  h: number;
  w: number;
  /**
   * Number of windows side by side; left out, it counts as 0.
   */
  fenster?: number;
}

interface Rollwerk {
  wand: string;
  licht: string;
  /** so weit greift die Volute am Fuß aus, und bis zu diesem Anteil der Stufe steigt sie */
  volute: readonly [weite: number, anteil: number];
  /**
   * Width of a single window, 1.2 if left out.
   */
  fensterW?: number;
}

/**
 * Draws a single step, so a gable is a list of calls from bottom to top. Windows are spread evenly
 * over the width and run from 0.25 to 0.80 of the height.
 */
export function giebelstufe(
  s: Massstift,
  mitte: number,
  { y, h, w, fenster = 0 }: Giebelstufe,
  art: Rollwerk,
): Bildteil {
  const {
    wand,
    licht,
    volute: [weite, anteil],
    fensterW = 1.2,
  } = art;
  const [x0, x1] = [mitte - w / 2, mitte + w / 2];
  // A triangle standing on the foot of the step. The sign of aus sets the side: negative points
  // left, positive right. For a middle of 21.25, w 11, y 17, h 3.4 and a scroll of 1.2 and 0.8,
  // the left one reaches out to 14.55 and climbs to 19.72.
  const volute = (x: number, aus: number) => s.eck(ecken([x, y], [x + aus, y], [x, y + anteil * h]), WERKSTEIN);
  return [
    s.feld(x0, x1, y, y + h, wand),
    s.feld(x0 - 0.2, x1 + 0.2, y, y + 0.3, WERKSTEIN),
    je(feldmitten(x0, x1, fenster), (x) =>
      zeichneRechteckfenster(s, x - fensterW / 2, y + 0.25 * h, fensterW, 0.55 * h, licht, WERKSTEIN),
    ),
    volute(x0, -weite),
    volute(x1, weite),
  ];
}

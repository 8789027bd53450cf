// Das Bonner Münster: Westbau, Langhaus, Vierungsturm, Chor zwischen den Osttürmen.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { zeichneGaubenreihe, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBlendbogenreihe, zeichneLisenen } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je } from "../../zeichnen/stift/teilung.ts";
import { verband } from "../bausteine/fugen.ts";
import {
  okulus,
  RHEINSCHIEFER,
  schallboegen,
  schieferdach,
  zeichneFaecherfenster,
  zwerggalerie,
} from "../bausteine/romanik.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";

const TUFF = "#b9af95";
const HELL = "#cdc4aa";
const GAUBE = { w: 0.9, h: 1 };

/**
 * The joint pattern is set once here; the result is called with the limits of a wall. Its dark,
 * translucent colour lets the stone tone show through.
 */
const fugen = verband({ lage: 0.7, stoss: 1.4, farbe: "#00000046", dicke: 0.1 });

/**
 * x is the tower's axis. The right third is shaded and gets no joints, which is why fugen stops at
 * x + 1. The helm ends at 38 + 14 = 52 and the cross starts at 51.95, a small overlap that leaves
 * no gap at the tip.
 */
function ostturm(s: Massstift, x: number): Bildteil {
  return [
    s.feld(x - 3, x + 3, 0, 38, TUFF),
    s.feld(x + 1, x + 3, 0, 38, "#00000022", false),
    fugen(s, x - 3, x + 1, 0.8, 37.8),
    zeichneLisenen(s, x - 3, x + 3, 18, 38, 1, HELL),
    schallboegen(s, [x - 0.9], 31, 1.8, 4.5),
    zeichneTurmhelm(s, x - 3.3, x + 3.3, 38, 14, RHEINSCHIEFER),
    zeichneTurmkreuz(s, x, 51.95, 1.8),
  ];
}

/**
 * Two storeys on the axis 53, the upper one set in by 1 on both sides. The lower one starts at 22,
 * below the transept's eaves at 24, because the transept is drawn over it later.
 */
function vierungsturm(s: Massstift): Bildteil {
  return [
    s.feld(47.5, 58.5, 22, 38, TUFF),
    s.feld(55.5, 58.5, 22, 38, "#00000024", false),
    fugen(s, 47.5, 55.5, 22.2, 37.8),
    zeichneLisenen(s, 47.5, 58.5, 22, 38, 2, HELL),
    schallboegen(s, [49.4, 54.2], 30, 2.4, 5.5),
    s.feld(48.5, 57.5, 38, 48, TUFF),
    s.feld(55, 57.5, 38, 48, "#00000028", false),
    schallboegen(s, [49.5, 52, 54.5], 40, 1.6, 5.5),
    s.kasten(48.1, 47.6, 9.8, 0.6, HELL),
    zeichneTurmhelm(s, 48.4, 57.6, 48.2, 31.4, RHEINSCHIEFER),
    zeichneTurmkreuz(s, 53, 79.55, 1.85),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Five bays of 7.4 each. Both storeys use the same axes, so the upper windows stand exactly
  // above the fan windows; the count 5 passed to the pilaster strips has to match.
  const joche = feldmitten(10, 47, 5);
  // Drawn from top to bottom: the aisle roof covers the upper wall from 11 to 14.5, and the upper
  // windows start just above it at 15.
  return [
    schieferdach(s, 10, 47, 24, 10, { ueber: 0.4 }),
    zeichneGaubenreihe(s, 12, 46, 27, 4, RHEINSCHIEFER, licht, GAUBE),
    s.feld(10, 47, 11, 24, TUFF),
    fugen(s, 10, 47, 11.2, 23.7),
    zeichneLisenen(s, 10, 47, 11, 24, 5, HELL),
    je(joche, (x) => s.spitz(x - 1.6, 15, 3.2, 6.4, HELL, true) + zeichneSpitzoeffnung(s, x, 15.3, 2.5, 5.7, licht)),
    schieferdach(s, 10, 47, 11, 3.5),
    s.feld(10, 47, 0, 11, TUFF),
    fugen(s, 10, 47, 1, 10.8),
    zeichneLisenen(s, 10, 47, 1, 11, 5, HELL),
    je(joche, (x) => zeichneFaecherfenster(s, x, 5.2, 2.2, licht, HELL)),
  ];
}

function querhaus(s: Massstift, licht: string): Bildteil {
  // The shadow comes last so that it also darkens the pilaster strips at the right edge.
  return [
    s.feld(47, 59, 0, 24, TUFF),
    fugen(s, 47, 57, 1, 23.8),
    zeichneLisenen(s, 47, 59, 1, 24, 3, HELL),
    zeichneGiebeldreieck(s, 47, 59, 24, 8, TUFF, RHEINSCHIEFER, { ueber: 0.2, band: 0.4 }),
    zeichneRundbogenfenster(s, 52, 10, 2, 6, licht, HELL, { sprossen: false }),
    okulus(s, 53, 27, 1, 0.7, HELL),
    zeichnePortal(s, 53, 0, 2.4, 4.8, { art: "rund", stein: HELL }),
    s.feld(57, 59, 0, 24, "#00000020", false),
  ];
}

function chor(s: Massstift, licht: string): Bildteil {
  // Four bays are computed but the last window is dropped: its axis, 79.125, would fall into the
  // strip from 78 to 82 that is shaded as the receding end. The joints stop at 78 for the same
  // reason, and at 15 to leave the dwarf gallery free.
  return [
    schieferdach(s, 59, 82, 18, 8, { walmR: 6 }),
    zeichneGaubenreihe(s, 60, 74, 20.5, 3, RHEINSCHIEFER, licht, GAUBE),
    s.feld(59, 82, 0, 18, TUFF),
    fugen(s, 59, 78, 1, 15),
    zeichneLisenen(s, 59, 82, 1, 15, 4, HELL),
    zwerggalerie(s, achsen(59.6, 1.3, 17), 15.4, 2),
    s.kasten(59, 15.1, 23, 0.3, HELL),
    je(feldmitten(59, 82, 4).slice(0, 3), (x) =>
      zeichneRundbogenfenster(s, x - 0.9, 5, 1.8, 6, licht, HELL, { schlussstein: true }),
    ),
    s.feld(78, 82, 0, 18, "#00000020", false),
  ];
}

function westbau(s: Massstift, licht: string): Bildteil {
  // The roof is hipped on the left, the free end; on the right the block meets the nave at 10.
  return [
    s.feld(0, 10, 0, 20, TUFF),
    fugen(s, 0, 10, 1, 19.8),
    zeichneLisenen(s, 0, 10, 1, 20, 3, HELL),
    schieferdach(s, 0, 10, 20, 7, { walmL: 4 }),
    zeichneRundbogenfenster(s, 4.1, 9, 1.8, 5, licht, HELL, { schlussstein: true }),
    zeichneBlendbogenreihe(s, 0.8, 9.2, 15, 3, 3),
  ];
}

/**
 * The choir has to follow the east towers and the transept the crossing tower, because they hide
 * the feet of these towers. The plinth comes last and runs along the whole length, covering the
 * lowest unit of the walls, where the joints are left out.
 */
export const zeichneBonnerMuenster: Zeichnung = (s, licht) =>
  reihe(
    ostturm(s, 69),
    ostturm(s, 79),
    vierungsturm(s),
    langhaus(s, licht),
    querhaus(s, licht),
    chor(s, licht),
    westbau(s, licht),
    zeichneMauerblock(s, 0, 82, 1, "#988f77"),
  );

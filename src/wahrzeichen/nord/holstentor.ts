// Das Lübecker Holstentor von der Feldseite: Die Türme stehen vor dem Mittelbau.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import { goldknauf, gurte, mauerwerk, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a brick gate as a central block with a stepped gable and archway, flanked by two
 * round-looking towers with conical roofs. One function draws both towers from their x range, with
 * a flag that swaps the light and dark sides. The central block is slightly wider than the space
 * between the towers, so they must be painted last to cover its edges. The whole is symmetrical
 * about x = 16.5.
 */
const ZIEGEL = "#9b4a32";
const GLASUR = "#5b2a20";
const TERRAKOTTA = "#d9c7a6";
const SCHIEFER = "#3f454d";
/**
 * Common eaves height of central block and towers, and the foot of the gable's glazed rods. The
 * lowest gable step and the cone roofs use the written values 18 and 18.6, so they must be moved
 * together with it.
 */
const TRAUFE = 18;
const mauer = mauerwerk({ lage: 0.35, stoss: 0.7, farbe: "#00000030", dicke: 0.06 }, 0.4);

/**
 * The lower quarter is darkened to give the band relief: a frieze 0.6 high gets a shadow of 0.15.
 */
function zeichneTerrakottafries(s: Massstift, x0: number, x1: number, y: number, h: number): string {
  return s.feld(x0, x1, y, y + h, TERRAKOTTA) + schattiere(s, x0, x1, y, y + h / 4, "#00000026");
}

/**
 * Takes the centre of the window, while the element it calls takes the left edge. A window 1 wide
 * at 16.5 therefore starts at 16.
 */
function fenster(s: Massstift, x: number, y: number, w: number, h: number, licht: string): string {
  return zeichneRundbogenfenster(s, x - w / 2, y, w, h, licht, TERRAKOTTA, { sprossen: false });
}

function giebel(s: Massstift, licht: string): Bildteil {
  // Each row holds left, right, bottom and top. A row starts at the height where the previous one
  // ends, and all are centred on 16.5.
  const staffeln = [
    [12, 21, 18, 20],
    [13, 20, 20, 22],
    [14.2, 18.8, 22, 24.2],
    [15.3, 17.7, 24.2, 26.2],
  ];
  // Pairs of position and length, measured from the eaves. The rods overshoot their steps: the one
  // at 12.5 ends at 18 + 2.6 = 20.6, above the first step's top at 20.
  const staebe = ecken([12.5, 2.6], [13.7, 6.6], [14.9, 8.6], [18.1, 8.6], [19.3, 6.6], [20.5, 2.6]);
  return [
    staffeln.map(([x0, x1, y0, y1]) => [
      mauer(s, x0, x1, y0, y1, ZIEGEL, y0),
      s.feld(x0 - 0.15, x1 + 0.15, y1 - 0.3, y1, GLASUR),
    ]),
    je(staebe, ([x, h]) => s.kasten(x - 0.18, TRAUFE, 0.36, h, GLASUR)),
    je([14.3, 18.7], (x) => fenster(s, x, 18.6, 0.7, 2.4, licht)),
    fenster(s, 16.5, 19.4, 1, 3.6, licht),
    s.kreis(16.5, 24.8, 0.4, TERRAKOTTA),
    s.kreis(16.5, 24.8, 0.25, GLASUR, false),
  ];
}

function torfront(s: Massstift, licht: string): Bildteil {
  // Six fields give seven boundaries; dropping both ends leaves five window axes, from about 13.23
  // to 19.77, with the middle one at 16.5.
  const stellen = feldgrenzen(11.6, 21.4, 6).slice(1, -1);
  // The dark opening is 0.4 narrower on either side than the glazed arch beneath it, which leaves
  // the arch's rim visible. The gold inscription field likewise lies inside a glazed frame.
  return [
    je(ecken([5.6, 0.6], [10.2, 0.5], [13.8, 0.5], [17.4, 0.6]), ([y, h]) =>
      zeichneTerrakottafries(s, 11.6, 21.4, y, h),
    ),
    ecken([7, 2.2], [11.1, 1.7], [14.8, 2]).map(([y, h]) => je(stellen, (x) => fenster(s, x, y, 1, h, licht))),
    s.bogen(13.5, 0, 6, 4.6, GLASUR, true),
    s.bogen(13.9, 0, 5.2, 4.2, FARBE.loch, true),
    s.feld(12.2, 20.8, 4.8, 5.4, GLASUR),
    s.feld(12.5, 20.5, 4.9, 5.25, FARBE.gold, false),
  ];
}

/**
 * The cone starts at 18.6, on top of the tower's 0.6 high eaves band, and ends at 36.6. The pole
 * begins a little lower, at 36.4, so it stays attached. The pennant points to the right on both
 * towers.
 */
function kegeldach(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  return [
    zeichneTurmhelm(s, x0 - 0.4, x1 + 0.4, 18.6, 18, SCHIEFER, { acht: false }),
    s.kasten(mitte - 0.7, 21.6, 1.4, 1.2, SCHIEFER),
    s.kasten(mitte - 0.4, 21.8, 0.8, 0.7, licht, false),
    s.feld(mitte - 0.1, mitte + 0.1, 36.4, 38.7, "#8a5a3a"),
    s.eck(ecken([mitte, 37.6], [mitte + 0.9, 37.9], [mitte, 38.2]), FARBE.gold),
    goldknauf(s, mitte, 38.6, 0.14, 0.15),
  ];
}

function zeichneHolstenturm(s: Massstift, x0: number, x1: number, licht: string, links: boolean): Bildteil {
  const w = x1 - x0;
  // `zahl` windows need `zahl + 1` fields, because the windows stand on the inner boundaries. For
  // 0 to 12 with four windows that gives 2.4, 4.8, 7.2 and 9.6.
  const geschoss = (zahl: number, y: number, h: number) =>
    je(feldgrenzen(x0, x1, zahl + 1).slice(1, -1), (x) => fenster(s, x, y, 0.9, h, licht));
  // The dark strip takes the outer 22 percent of the width and the light strip the inner 12
  // percent. On the left tower these are 0 to 2.64 and 10.56 to 12; on the right one they are
  // mirrored. Both precede the windows, which keep their colours.
  return [
    mauer(s, x0, x1, 0, TRAUFE, ZIEGEL),
    s.kasten(links ? x0 : x1 - 0.22 * w, 0, 0.22 * w, TRAUFE, "#00000022", false),
    s.kasten(links ? x1 - 0.12 * w : x0, 0, 0.12 * w, TRAUFE, "#ffffff10", false),
    je(ecken([6.2, 0.6], [10.2, 0.5], [13.8, 0.5]), ([y, h]) => zeichneTerrakottafries(s, x0, x1, y, h)),
    s.fein > 0 && je([2.4, 4.6, 8.4, 12], (y) => s.kasten(x0, y, w, 0.5, GLASUR, false)),
    geschoss(4, 7.2, 1.8),
    geschoss(4, 11.1, 1.6),
    geschoss(2, 14.8, 2.2),
    je([x0 + 0.3 * w, x1 - 0.3 * w - 0.7], (x) => s.kasten(x, 1, 0.7, 1.6, FARBE.loch, false)),
    gurte(s, x0 - 0.3, x1 + 0.3, [TRAUFE], 0.6, GLASUR, 0.3),
    kegeldach(s, x0, x1, licht),
  ];
}

/**
 * The central block reaches from 11.6 to 21.4, 0.4 under either tower. The lowest gable step, 12
 * to 21, fits exactly between them.
 */
export const zeichneHolstentor: Zeichnung = (s, licht) =>
  reihe(
    mauer(s, 11.6, 21.4, 0, TRAUFE, ZIEGEL),
    giebel(s, licht),
    torfront(s, licht),
    zeichneHolstenturm(s, 0, 12, licht, true),
    zeichneHolstenturm(s, 21, 33, licht, false),
  );

// St. Michaelis in Hof: zwei weiße Türme, die ein Bogen verbindet.

import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneBlendbogenreihe } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneEckquaderpaar, zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { verbinde, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { gesimse } from "./bauteile.ts";

const PUTZ = "#e8e2d4";
const ROT = "#a0503e";

/**
 * The bridge is one closed outline made from two pieces. The first draws the underside, rising
 * from 30 to 33.4 at x 13 and falling again; the second opens with a line, not a move, so it
 * continues from there, goes over the flat top at 34.2 and closes. At the crown the bridge is 0.8
 * thick.
 */
function mittelfront(s: Massstift, licht: string): Bildteil {
  const bruecke = verbinde([
    weg`M${[8.5, 30]} L${[9, 30]} Q${[9.6, 32.4]} ${[13, 33.4]} Q${[16.4, 32.4]} ${[17, 30]}`,
    weg`L${[17.5, 30]} L${[17.5, 34.2]} L${[8.5, 34.2]} Z`,
  ]);
  // The gable peaks at 29.5, below the bridge ends at 30, so open space remains under the arch.
  // Frames are made by layering: the red pointed shape is 3.2 wide and the window over it 2.6,
  // which leaves a rim of 0.3 on each side. The round opening works alike with radii 1 and 0.7.
  return [
    s.feld(8.5, 17.5, 0, 24, PUTZ),
    zeichneGiebeldreieck(s, 8.5, 17.5, 24, 5.5, PUTZ, ROT, { ueber: 0.2, band: 0.45 }),
    s.fein > 0 && [
      zeichneBlendbogenreihe(s, 8.5, 17.5, 22.6, 1, 8, { spitz: true, farbe: "#a0503e66" }),
      je([9, 15], (x) => zeichneBlendbogenreihe(s, x, x + 2, 15.5, 5.5, 1, { spitz: true })),
    ],
    zeichneGesims(s, 8.5, 17.5, 14.8, 0.3, ROT),
    zeichneMauerblock(s, 8.5, 17.5, 1.2, ROT),
    s.kreis(13, 26.4, 1, ROT),
    s.kreis(13, 26.4, 0.7, licht, false),
    s.pfad(bruecke, "#cfc7b6"),
    gesimse(s, 8.5, 17.5, [34.2], 0.45, ROT, 0.15),
    s.spitz(11.4, 15.5, 3.2, 6.2, ROT),
    zeichneSpitzoeffnung(s, 13, 15.8, 2.6, 5.6, licht),
    zeichnePortal(s, 13, 0, 3.2, 8.4, { art: "spitz", stufen: 3, stein: ROT }),
  ];
}

function turm(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  const rahmen = (y: number, w: number, h: number) => s.spitz(mitte - w / 2, y, w, h, ROT);
  const luke = (y: number, w: number, h: number, glas: string = FARBE.loch) =>
    zeichneSpitzoeffnung(s, mitte, y, w, h, glas);
  // A gable is 3.6 wide, so centres 1.8 inside the tower edges keep the outer two flush with the
  // walls. On a tower of 8.5 the middle one overlaps both neighbours.
  const giebelchen = (x: number) => [
    zeichneGiebeldreieck(s, x - 1.8, x + 1.8, 40.6, 2.8, PUTZ, ROT, { ueber: 0.1, band: 0.4 }),
    s.spitz(x - 0.3, 41.1, 0.6, 1.1, FARBE.loch),
  ];
  // Every pair lists the red surround first and the smaller opening second, since the reverse
  // order would hide the opening. The lowest pair has widths 0.9 and 0.6 and starts at 4.5 and
  // 4.65, giving a rim of 0.15 all round. The round-arched pair is placed by its left edge, hence
  // the offsets of half the width from mitte.
  const oeffnungen = [
    [rahmen(4.5, 0.9, 2.4), luke(4.65, 0.6, 2.1)],
    [rahmen(19.5, 0.9, 2.4), luke(19.65, 0.6, 2.1, licht)],
    [rahmen(26.5, 2.6, 5), luke(26.8, 2, 4.5)],
    [rahmen(35, 1.2, 3.4), luke(35.2, 0.8, 3)],
    [s.bogen(mitte - 0.6, 14.5, 1.2, 3, ROT), s.bogen(mitte - 0.45, 14.8, 0.9, 2.5, licht, s.fein > 0)],
  ];
  // The cornice raises the wall top from 40 to 40.6, where the spire and its gables start; the
  // spire is 18 high, so the cross stands at 58.6. The shade covers the right quarter of the
  // shaft.
  return [
    s.feld(x0, x1, 0, 40, PUTZ),
    zeichneEckquaderpaar(s, x0, x1, 0, 40, ROT),
    zeichneMauerblock(s, x0, x1, 1.2, ROT),
    oeffnungen,
    uhr(s, mitte, 23.4, 1.1, { blatt: "#2b3446" }),
    gesimse(s, x0 - 0.1, x1 + 0.1, [12, 25, 33], 0.45, ROT, 0.15),
    zeichneGesims(s, x0 - 0.3, x1 + 0.3, 40, 0.6, ROT),
    zeichneTurmhelm(s, x0 + 0.4, x1 - 0.4, 40.6, 18, "#4c5260"),
    zeichneTurmkreuz(s, mitte, 58.6, 2),
    [x0 + 1.8, mitte, x1 - 1.8].map(giebelchen),
    s.feld(x1 - (x1 - x0) / 4, x1, 0, 40, "#00000014", false),
  ];
}

/**
 * The towers adjoin the middle front at 8.5 and 17.5, which are also the ends of the bridge. The
 * last field darkens the right tower a second time, so on its right quarter two translucent layers
 * add up.
 */
export const zeichneMichaelisHof: Zeichnung = (s, licht) =>
  reihe(
    mittelfront(s, licht),
    turm(s, 0, 8.5, licht),
    turm(s, 17.5, 26, licht),
    s.feld(17.5, 26, 0, 40, "#00000016", false),
  );

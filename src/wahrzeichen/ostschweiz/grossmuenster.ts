// Das Zürcher Grossmünster von Westen.

import { zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneBogenfries } from "../../zeichnen/elemente/fries.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#b9b49c";
const HELL = "#cdc8b0";
const DUNKEL = "#9d9880";

/**
 * Fills the gap between the towers, from 8.6 to 16.8, with everything centred on 12.7. The round
 * window is two circles, and the radii 1 and 0.7 leave a stone ring of 0.3.
 */
function front(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 8.6, 16.8, 0, 17, STEIN, 1),
    zeichneGiebeldreieck(s, 8.6, 16.8, 17, 11, STEIN, "#8c4a36", { ueber: 0.2 }),
    zeichneBogenfries(s, 8.6, 16.8, 16.8, 1.4, HELL),
    zeichnePortal(s, 12.7, 0, 2.6, 5.2, { art: "rund", stein: HELL, holz: "#5a4030" }),
    s.kasten(10.3, 6.9, 4.8, 0.4, DUNKEL),
    zeichneRundbogenfenster(s, 11.8, 9, 1.8, 5.2, licht, HELL, { schlussstein: true }),
    s.kreis(12.7, 22.8, 1, HELL),
    s.kreis(12.7, 22.8, 0.7, licht, s.fein > 0),
    zeichneMauerblock(s, 8.6, 16.8, 1, DUNKEL),
  ];
}

/**
 * Horizontal positions follow from x0 and x1, so one function serves both towers, while heights
 * and opening widths are fixed. For 16.8 and 25.4 the centre is 21.1.
 */
function zeichneGrossmuensterTurm(s: Massstift, x0: number, x1: number, licht: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  // Built first but placed after the ledge in the result. The ledge spans 41.2 to 41.8 and this
  // storey starts at 41.5, so it seems to stand on the ledge, inset by 1 on both sides.
  const glockenstube = [
    s.feld(x0 + 1, x1 - 1, 41.5, 50.5, STEIN),
    s.kasten(x0 + 1, 41.5, 1.4, 9, "#ffffff18", false),
    s.kasten(x1 - 2.4, 41.5, 1.4, 9, "#00000024", false),
    zeichneMasswerkfenster(s, mitte - 1, 43, 2, 5.6, FARBE.loch, HELL),
    s.feld(x0 + 0.7, x1 - 0.7, 50.3, 50.8, HELL),
  ];
  // Kept as a value because two things are needed from it: the drawing in t and the height in
  // spitze. The cross is set 0.05 below that height and therefore follows any change to the cap.
  // At a tower width of 8.6 the cap is 6.8 wide, 0.1 more than the storey on each side.
  const haube = zeichneZwiebelhelm(s, mitte, 50.8, x1 - x0 - 1.8, 10, "#5a5f66", { bauch: 0.96, hals: 0.08 });
  return [
    zeichneQuaderwand(s, x0, x1, 0, 41.5, STEIN, 1),
    zeichneMauerblock(s, x0, x1, 1, DUNKEL),
    s.kasten(x1 - 1.3, 0, 1.3, 41.5, "#0000001a", false),
    je([12, 22, 31], (y) => zeichneBogenfries(s, x0 + 0.3, x1 - 0.3, y, 1.4, HELL)),
    zeichneRundbogenfenster(s, mitte - 0.5, 5.5, 1, 2.6, licht, HELL, { sprossen: false }),
    zeichneSchalloeffnung(s, mitte - 1.6, 14.8, 3.2, 4.6, { stein: HELL, glocke: null }),
    uhr(s, mitte, 26.6, 1.6, { blatt: "#2a3446" }),
    zeichneSchalloeffnung(s, mitte - 2, 33.2, 4, 6, { stein: HELL }),
    s.feld(x0 - 0.2, x1 + 0.2, 41.2, 41.8, HELL),
    glockenstube,
    haube.t,
    zeichneTurmkreuz(s, mitte, haube.spitze - 0.05, 2.6),
  ];
}

/**
 * The three spans meet at 8.6 and 16.8. The front goes first because the tower ledges reach 0.2
 * into its span and must lie over it.
 */
export const zeichneGrossmuenster: Zeichnung = (s, licht) =>
  reihe(front(s, licht), zeichneGrossmuensterTurm(s, 0, 8.6, licht), zeichneGrossmuensterTurm(s, 16.8, 25.4, licht));

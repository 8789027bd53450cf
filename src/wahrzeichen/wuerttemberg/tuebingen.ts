// Die Tübinger Neckarfront mit dem Hölderlinturm, darüber die Stiftskirche.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche, zeichneGiebeldreieck } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { alsBoden } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { zeichneFlussbett } from "../../zeichnen/elemente/untergrund.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { gelaender } from "../bausteine/gotik.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { fensterraster, kegeldach, RAHMENWEISS, ZIFFERBLATT, zeichneRundturm } from "./bauteile.ts";

const ZIEGEL = "#a35a3e";
const SCHIEFER = "#56605e";
const STEIN = "#c2b393";
const HELL = "#d4c6a8";

/**
 * The tower is a stack of heights that must meet: the shaft ends at 43, the ledge at 43.2, the
 * octagon at 54.6 and the lantern at 57.6. The helm adds 9 and ends at 66.6, where the cross
 * begins. Whoever changes one height must carry it through the numbers above.
 */
function stiftskirche(s: Massstift, licht: string): Bildteil {
  // The octagon is inset by one unit on both sides of the shaft, 66.5 to 73.5 against 65.5 to
  // 74.5. Its ledge starts at 54.4, 0.2 below the top of the wall, so no gap opens between them.
  const achteck = [
    s.feld(66.5, 73.5, 43.2, 54.6, STEIN),
    s.feld(71.7, 73.5, 43.2, 54.6, "#0000001e", false),
    uhr(s, 70, 47.4, 1.3, ZIFFERBLATT),
    zeichneSpitzoeffnung(s, 70, 50.4, 1.2, 3, FARBE.loch),
    s.feld(65.9, 74.1, 54.4, 55, HELL),
    gelaender(s, 65.9, 74.1, 55, 56.2, schritte(66.2, 74.1, 0.6), HELL, 0.14),
  ];
  // Later entries lie over earlier ones, so the shaft hides the part of the nave behind it. The
  // translucent black strips go on after the walls and shade their right-hand edge, as if the
  // light came from the left.
  return [
    zeichneDachflaeche(s, 62, 100, 28, 13, "#8a4a34", { ueber: 0.4, walmR: 6 }),
    s.feld(62, 100, 12, 28, STEIN),
    je([76, 83, 90], (x) => zeichneMasswerkfenster(s, x, 18, 2.2, 7, licht, HELL)),
    zeichneQuaderwand(s, 65.5, 74.5, 12, 43, STEIN),
    s.feld(72.3, 74.5, 12, 43, "#0000001e", false),
    zeichneSchalloeffnung(s, 68.6, 34, 2.8, 4.6, { spitzig: true, stein: HELL }),
    s.feld(65.2, 74.8, 42.6, 43.2, HELL),
    achteck,
    s.feld(67.6, 72.4, 55, 57.6, STEIN),
    s.feld(69.6, 70.4, 55.6, 57, FARBE.loch),
    zeichneTurmhelm(s, 68, 72, 57.6, 9, SCHIEFER, { fuss: 0.4 }),
    zeichneTurmkreuz(s, 70, 66.6, 1.4),
  ];
}

function haeuserzeile(s: Massstift, licht: string): Bildteil {
  // y0 is the foot of the wall, y1 the eaves, and dach the height of the roof above them.
  const haus = (
    x0: number,
    x1: number,
    y0: number,
    y1: number,
    dach: number,
    putz: string,
    art: { walm?: number; giebelVorn?: boolean; spalten?: number; laeden?: string } = {},
  ) => {
    // Without a given number, a column of windows takes about 2.6 units of width, with at least
    // two columns: the house from 34 to 49 gets round(15 / 2.6) = 6, the one from 116 to 129 gets
    // 5.
    const { walm = 0, giebelVorn = false, spalten = Math.max(2, Math.round((x1 - x0) / 2.6)), laeden } = art;
    // A roof seen from its long side is drawn before the wall, a gable after it; the form not
    // chosen yields false and draws nothing. The window grid is shifted left by 0.5 because it
    // takes left edges and the panes are 1 wide, so both numbers change together.
    return [
      !giebelVorn && zeichneDachflaeche(s, x0, x1, y1, dach, ZIEGEL, { ueber: 0.5, walmL: walm, walmR: walm }),
      s.feld(x0, x1, y0, y1, putz),
      giebelVorn && zeichneGiebeldreieck(s, x0, x1, y1, dach, putz, ZIEGEL, { ueber: 0.4, band: 0.45 }),
      fensterraster(
        s,
        feldmitten(x0 - 0.5, x1 - 0.5, spalten),
        schritte(y0 + 1.2, y1 - 2, 3),
        1,
        1.6,
        licht,
        RAHMENWEISS,
        laeden,
      ),
      giebelVorn && fensterraster(s, [(x0 + x1) / 2 - 0.5], [y1 + 1.2], 1, 1.4, licht, RAHMENWEISS),
      s.feld(x1 - 1.2, x1, y0, y1, "#0000001a", false),
    ];
  };
  // The gap from 49 to 54 is left for the round tower, which stands at 52.5. Houses whose foot is
  // above 3.4 leave a strip of the green slope visible below them.
  return [
    haus(2, 34, 3.4, 16.5, 7.5, "#e9e0c8", { walm: 3, spalten: 10 }),
    haus(34, 49, 7, 19, 6, "#f2e6b0"),
    haus(54, 70, 3.4, 14.5, 6, "#efd88a", { walm: 2 }),
    haus(72, 86, 5, 18, 6, "#efe6d3", { giebelVorn: true, spalten: 4, laeden: "#5f7a5a" }),
    haus(86, 101, 3.4, 15, 5.5, "#e7c9b4"),
    haus(101, 116, 4.5, 17, 7, "#f0e2a8", { giebelVorn: true, spalten: 4 }),
    haus(116, 129, 3.4, 13.5, 5.5, "#e2e3d8"),
  ];
}

/**
 * The cone starts at 15.6, where the round wall ends, and its 8.6 units reach 24.2, the height at
 * which the knob is set.
 */
function hoelderlinturm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneRundturm(s, 52.5, 7, 3.4, 15.6, "#ecd170"),
    fensterraster(s, [51.2], [6.2, 10.6], 1.1, 1.8, licht, RAHMENWEISS),
    fensterraster(s, [54], [6.2, 10.6], 0.8, 1.8, licht, RAHMENWEISS),
    kegeldach(s, 52.5, 3.9, 15.6, 8.6, SCHIEFER),
    zeichneTurmknauf(s, 52.5, 24.2, 0.15, FARBE.gold, 0.5),
  ];
}

function ufermauer(s: Massstift): Bildteil {
  // A translucent shape over the stones: for x = 40 its edge climbs from 0.4 to 3.4 by x = 43.4
  // and stays level to 44.
  const treppe = (x: number) =>
    s.eck(ecken([x, 0], [x + 4, 0], [x + 4, 3.4], [x + 3.4, 3.4], [x, 0.4]), "#00000022", false);
  // The coping reaches 3.45, slightly above the 3.4 at which the lowest houses start, and so
  // covers that joint. It therefore has to be drawn after them.
  return [
    zeichneQuaderwand(s, 0, 130, 0, 3.4, "#a99e88", 0.2),
    s.feld(0, 130, 3.1, 3.45, "#c4b9a2"),
    je([40, 100], treppe),
  ];
}

/**
 * The order runs from back to front. The church starts at height 12, the lowest the slope gets
 * beneath it: between (90, 13) and (130, 9) it falls 0.1 per unit, which gives 12 at x = 100. A
 * lower slope would leave the nave floating.
 */
export const zeichneNeckarfrontTuebingen: Zeichnung = (s, licht) =>
  reihe(
    zeichneFlussbett(s, 2, 128, { tiefe: 2.5, wasser: 0.8, boeschung: 1.6 }),
    alsBoden(s.eck(ecken([0, 3.4], [0, 8], [30, 12], [60, 14], [90, 13], [130, 9], [130, 3.4]), "#6d8a50")),
    stiftskirche(s, licht),
    haeuserzeile(s, licht),
    hoelderlinturm(s, licht),
    ufermauer(s),
  );

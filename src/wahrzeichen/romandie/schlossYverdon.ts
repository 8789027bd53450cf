// Das savoyische Viereck von Yverdon von vorn.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster, zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKonsolfries } from "../../zeichnen/elemente/fries.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneMauerblock, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { KRAEFTIG } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const MAUER = "#cdbf9f";
const GEWAENDE = "#a99a78";
const DACH = "#94503a";

/**
 * Draws one round tower centred on x. dicke is the full width, so x = 45 with dicke = 10 fills 40
 * to 50. Shading, slits and opening heights scale with dicke and h, while the window stays 1 wide
 * and 1.8 high.
 */
function zeichneSavoyerturm(s: Massstift, x: number, dicke: number, h: number, dachH: number, licht: string): Bildteil {
  const [links, rechts] = [x - dicke / 2, x + dicke / 2];
  // Translucent strips over the flat wall suggest its curve. The two dark ones overlap at the
  // right edge, so the outer 12 percent is darkest: on the 40 to 50 tower they start at 47 and
  // 48.8.
  const rundung = [
    s.feld(links, links + 0.18 * dicke, 0, h, "#ffffff1a", false),
    s.feld(rechts - 0.3 * dicke, rechts, 0, h, "#00000026", false),
    s.feld(rechts - 0.12 * dicke, rechts, 0, h, "#00000018", false),
  ];
  // The wall comes first because shading, slits and frieze lie on it. The knob sits 0.05 below h +
  // dachH, so it overlaps the tip of the roof instead of floating above it.
  return [
    s.feld(links, rechts, 0, h, MAUER),
    s.fein > 0 && rundung,
    zeichneSchlitze(s, [x - 0.2 * dicke, x + 0.15 * dicke], 0.3 * h, 1.6, 0.3),
    zeichneSchlitze(s, [x], 0.55 * h, 1.6, 0.3),
    zeichneRundbogenfenster(s, x - 0.5, 0.72 * h, 1, 1.8, licht, "#b3a585", { sprossen: false }),
    zeichneKonsolfries(s, links, rechts, h - 1.2, 1.4, MAUER),
    zeichneTurmhelm(s, links - 0.6, rechts + 0.6, h, dachH, DACH, { acht: false, art: "biber" }),
    zeichneTurmknauf(s, x, h + dachH - 0.05, 0.22, FARBE.gold, 0.6),
  ];
}

/**
 * The wall starts at 12, one unit below the top of the gate wall at 13, so no gap opens between
 * the two when tormauer is painted over it.
 */
function wohnfluegel(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(8, 42, 12, 19, "#ddd2b8"),
    zeichneDachflaeche(s, 8, 42, 19, 7, DACH, { ueber: 0.5 }),
    je(achsen(11.4, 4.5, 7), (x) => zeichneRechteckfenster(s, x, 14.2, 1.2, 1.9, licht, GEWAENDE)),
  ];
}

/**
 * Both arches share the axis x = 25: 22.8 + 4.4 / 2 and 23.3 + 3.4 / 2. The dark one is 0.5
 * narrower on each side and 0.6 lower, which leaves the outer one visible as a frame.
 */
function tormauer(s: Massstift, licht: string, zufall: Zufall): Bildteil {
  return [
    s.feld(6, 44, 0, 13, MAUER),
    zeichneBruchsteinfugen(s, 6.5, 43.5, 0.8, 12.5, zufall, KRAEFTIG),
    s.bogen(22.8, 0, 4.4, 5.6, GEWAENDE, true),
    s.bogen(23.3, 0, 3.4, 5, "#2a2118"),
    je([12, 18, 31, 37], (x) => zeichneRechteckfenster(s, x - 0.55, 6.5, 1.1, 2, licht, GEWAENDE)),
    zeichneZinnen(s, 6, 44, 13, 1.2, 1.4, MAUER),
    zeichneMauerblock(s, 6, 44, 0.9, GEWAENDE),
  ];
}

/**
 * Runs from back to front. The towers come last because they cover the raw ends of wall and wing:
 * the right one spans 40 to 50, the left one 0 to 13.
 */
export const zeichneSchlossYverdon: Zeichnung = (s, licht, zufall) =>
  reihe(
    wohnfluegel(s, licht),
    tormauer(s, licht, zufall),
    zeichneSavoyerturm(s, 45, 10, 20, 8.5, licht),
    zeichneSavoyerturm(s, 6.5, 13, 25.5, 11.5, licht),
  );

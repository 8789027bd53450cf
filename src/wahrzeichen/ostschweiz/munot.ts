// Der Munot über Schaffhausen, dahinter sein Turm.

import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquaderpaar, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf } from "../../zeichnen/elemente/turmzier.ts";
import { zeichneZinnen } from "../../zeichnen/elemente/zinnen.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je, nachbarn } from "../../zeichnen/stift/teilung.ts";
import type { Punkt, Zufall } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#d6ccb4";
const HELL = "#e2d9c3";
const GEWAENDE = "#b7ac92";
const DACH = "#94503a";
/**
 * The drum is 50 wide at the foot and 25 high. ANZUG is how far each side leans in by the top,
 * which leaves 48.4 there, from 0.8 to 49.2.
 */
const [RADIUS, HOEHE, ANZUG] = [25, 25, 0.8];

/**
 * The walls start at 23, below the rampart's upper edge, and the drum painted later hides their
 * foot. A lantern stands before the main roof and carries its own small roof from 45.6, with the
 * knob at its tip.
 */
function turm(s: Massstift, licht: string): Bildteil {
  return [
    s.kasten(36, 23, 9, 17, STEIN),
    zeichneEckquaderpaar(s, 36, 45, 25, 40, GEWAENDE),
    je([31, 35.5], (y) => zeichneRechteckfenster(s, 40, y, 1, 1.5, licht, GEWAENDE)),
    zeichneTurmhelm(s, 35.5, 45.5, 40, 7.5, DACH, { acht: false, art: "biber" }),
    s.kasten(39.7, 43.6, 1.6, 2, FARBE.loch, s.fein > 0),
    zeichneTurmhelm(s, 39.4, 41.6, 45.6, 2.4, DACH, { acht: false, art: null }),
    zeichneTurmknauf(s, 40.5, 47.95, 0.15),
  ];
}

/** Senkrechte Streifen von Licht zu Schatten machen die Mauer rund. */
function rundung(s: Massstift): string {
  // Turns an angle on the drum into a point of the front view: pi is the left edge at 0, and angle
  // 0 is the right edge at 50. The upper edge uses the smaller radius, so the strips lean with the
  // wall.
  const unten = (winkel: number): Punkt => [RADIUS + RADIUS * Math.cos(winkel), 0];
  const oben = (winkel: number): Punkt => [RADIUS + (RADIUS - ANZUG) * Math.cos(winkel), HOEHE];
  // Dividing the angle rather than the width makes strips narrower towards the edges, as on a real
  // cylinder. The count grows with fein, and rundbau skips the call when fein is 0.
  return je(nachbarn(feldgrenzen(Math.PI, 0, 6 * s.fein)), ([a, b]) => {
    // Brightest at 0.7 pi, left of the middle at about x = 10. Subtracting 0.15 moves the change
    // from light to shadow closer to that point.
    const hell = Math.cos((a + b) / 2 - 0.7 * Math.PI) - 0.15;
    // The negative factor turns shadow values into a positive opacity. At the right edge hell is
    // about -0.74, giving 140 or "8c"; the brightest value stays near 42. Values below 16 need the
    // leading zero, otherwise the colour would have seven digits and be invalid.
    const deckung = Math.round(hell * (hell > 0 ? 50 : -190))
      .toString(16)
      .padStart(2, "0");
    return s.eck([unten(a), unten(b), oben(b), oben(a)], (hell > 0 ? "#ffffff" : "#000000") + deckung, false);
  });
}

/**
 * Shading lies directly on the wall so that joints, slits and gate stay on top of it. The slit
 * rows are staggered, 12 falling between 8 and 16. The crown overhangs the narrowed wall by 0.2 on
 * both sides.
 */
function rundbau(s: Massstift, zufall: Zufall): Bildteil {
  return [
    s.eck(trapez(RADIUS, 2 * RADIUS, 2 * (RADIUS - ANZUG), 0, HOEHE), STEIN),
    s.fein > 0 && rundung(s),
    zeichneBruchsteinfugen(s, 1, 49, 0.5, 24, zufall, { ...KRAEFTIG, lage: 0.8 }),
    zeichneSchlitze(s, [8, 16, 25, 34, 42], 6, 1.6, 0.35),
    zeichneSchlitze(s, [12, 21, 29, 38], 15, 1.4, 0.3),
    je([10, 25, 40], (x) => s.bogen(x - 0.7, 19.5, 1.4, 1.4, FARBE.loch, s.fein > 0)),
    s.bogen(20.5, 0, 3.2, 4.2, GEWAENDE, true),
    s.bogen(20.9, 0, 2.4, 3.8, "#2a2118"),
    s.kasten(0.6, 24.6, 48.8, 1.5, HELL),
    zeichneZinnen(s, 0.6, 49.4, 26.1, 1.4, 1.6, HELL, { luecke: 1.2 }),
  ];
}

/**
 * The drum must follow the tower to stand in front of it. Only the masonry joints use zufall.
 */
export const zeichneMunot: Zeichnung = (s, licht, zufall) => reihe(turm(s, licht), rundbau(s, zufall));

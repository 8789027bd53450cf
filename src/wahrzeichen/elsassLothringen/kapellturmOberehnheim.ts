// Der Kapellturm in Oberehnheim, links ein angebautes Haus.

import { achsen, raster } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRechteckfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneEckquaderpaar } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import type { Zufall } from "../../zeichnen/stift/typen.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { KRAEFTIG } from "../bausteine/fugen.ts";
import { schattenkante, steinmetz, zackengelaender } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Draws a gate tower from bottom to top in three groups: the neighbouring house, the shaft and the
 * crown with its turrets and spire. All three work in the same coordinates, with the ground at 0,
 * and the crown relies on the shaft ending at 33. The window colour licht reaches the house and
 * the lower shaft window, while the upper pointed openings stay dark.
 */
const STEIN = "#a06654";
const HELL = "#c08a72";
const SCHIEFER = "#535860";
const DUNKEL = "#3a2a22";
/**
 * Middle of the shaft, (6 + 14.5) / 2. Crown, gallery, turrets and spire are laid out
 * symmetrically around it with fixed numbers, so moving the axis alone would pull windows and
 * clock off centre.
 */
const ACHSE = 10.25;

const { spitzfenster } = steinmetz(STEIN, HELL);

function haus(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 0, 6, 9, 5, "#8e4a36", { ueber: 0.3 }),
    s.feld(0, 6, 0, 9, "#e8d6b0"),
    raster([1.2, 3.6], [2, 5.6], (x, y) => zeichneRechteckfenster(s, x, y, 1.1, 1.6, licht, HELL)),
  ];
}

function schaft(s: Massstift, licht: string, zufall: Zufall): Bildteil {
  // Shaft and house meet at x = 6. As the shaft is drawn later, it covers whatever the house roof
  // extends beyond that edge. The shade comes last so that it also darkens joints and corner
  // stones.
  return [
    s.feld(6, 14.5, 0, 33, STEIN),
    zeichneBruchsteinfugen(s, 6.3, 14.2, 0.5, 33, zufall, KRAEFTIG),
    zeichneEckquaderpaar(s, 6, 14.5, 0, 33, "#b88068"),
    spitzfenster(s, licht, [ACHSE], 14, 1.6, 4.5),
    uhr(s, ACHSE, 24.5, 1.4, { blatt: "#2b3446" }),
    spitzfenster(s, DUNKEL, [ACHSE], 27.5, 2, 4.2),
    schattenkante(s, 12.7, 14.5, 0, 33),
  ];
}

function turmkrone(s: Massstift): Bildteil {
  // The crown wall and its window come before the railing, which reaches up to 35 and so hides the
  // window's lowest 0.4. Turrets follow the railing and stand in front of its ends. The spire
  // rises from 39.3 by 20 to 59.3, where the knob sits, with the cross 0.4 higher.
  return [
    s.feld(7.2, 13.3, 33.7, 39.3, STEIN),
    spitzfenster(s, DUNKEL, [ACHSE], 34.6, 1.4, 3.2),
    schattenkante(s, 12.1, 13.3, 33.7, 39.3, "#00000022"),
    s.feld(5.4, 15.1, 33, 33.7, HELL),
    zackengelaender(s, 5.4, 15.1, 33.7, 35, achsen(5.7, 0.8, 12), HELL),
    [6.5, 14].map((x) => [
      s.eck(trapez(x, 1, 1.8, 32.2, 33.7), HELL),
      s.feld(x - 0.8, x + 0.8, 33.7, 37.1, STEIN),
      zeichneTurmhelm(s, x - 0.95, x + 0.95, 37.1, 3.4, SCHIEFER, { acht: false }),
    ]),
    zeichneTurmhelm(s, 6.9, 13.6, 39.3, 20, SCHIEFER),
    zeichneTurmknauf(s, ACHSE, 59.3, 0.25, FARBE.gold, 0.4),
    zeichneTurmkreuz(s, ACHSE, 59.7, 1.3),
  ];
}

export const zeichneKapellturmOberehnheim: Zeichnung = (s, licht, zufall) =>
  reihe(haus(s, licht), schaft(s, licht, zufall), turmkrone(s));

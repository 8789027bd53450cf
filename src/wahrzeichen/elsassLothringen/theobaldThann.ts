// Das Thanner Münster von Süden; der Turm steht hinter der Kirche.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneRautendach } from "../../zeichnen/elemente/deckung.ts";
import { legeHelmSchuppen, zeichneMasswerkHelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichneKrabben } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { gelaender, schattenkante, steinmetz, zackengelaender } from "../bausteine/gotik.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Assembles a church seen from the side out of overlapping layers, 70 units wide. The tower comes
 * first because it stands behind: its shaft begins at 20, and the nave and choir roofs painted
 * next hide it up to their ridges at 36 and 37. The chapel then covers the seam between nave and
 * choir at x = 41, and the corner turret covers the left end of the nave. A low plinth across the
 * full width closes the picture.
 */
const STEIN = "#c6a676";
const HELL = "#d8bc8e";
const ROT = "#a8786a";
const DUNKEL = "#4a3826";
const GLASUREN = ["#8e4632", "#4a6a40", "#a8683c", "#7a3a2c"];
const RAUTE = { rb: 2, rh: 1.5 };

const { wand, spitzfenster, streben } = steinmetz(STEIN, HELL);

function turm(s: Massstift): Bildteil {
  // Axis, foot, half width and height for all three helm calls. The tip is at 54.6 + 20 = 74.6, so
  // the ball at 75 must move whenever these numbers change.
  const helm = [39, 54.6, 3.2, 20] as const;
  return [
    wand(s, 35, 43, 20, 42),
    spitzfenster(s, DUNKEL, [39], 30, 2.8, 9),
    schattenkante(s, 41, 43, 20, 42),
    s.feld(34.7, 43.3, 41.6, 42.2, HELL),
    s.feld(35.8, 42.2, 42.2, 54.2, STEIN),
    spitzfenster(s, DUNKEL, [37.6, 40.4], 43.4, 2.2, 9),
    schattenkante(s, 40.8, 42.2, 42.2, 54.2, "#00000024"),
    streben(s, [35.6, 42.4], 0.9, 42.2, 53, 3.4, 1),
    s.feld(35.4, 42.6, 54, 54.6, HELL),
    zeichneMasswerkHelm(s, ...helm, STEIN, legeHelmSchuppen(s, ...helm), {
      schatten: 1.28,
      schattenFarbe: "#00000024",
    }),
    zeichneKrabben(s, ...helm, HELL, 2.6),
    s.kreis(39, 75, 0.45, HELL),
    s.feld(38.92, 39.08, 75.4, 76.1, HELL, false),
  ];
}

/**
 * Windows and buttresses are set by hand and have to alternate: 44, window 47, 50.3, window 53.5
 * and so on up to the last buttress at 69.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneRautendach(s, 22, 41, 70.3, 37, 41, 62, GLASUREN, RAUTE),
    wand(s, 41, 70, 0, 22),
    spitzfenster(s, licht, [47, 53.5, 60, 66], 5.5, 2.6, 14),
    streben(s, [44, 50.3, 56.8, 63.2, 69], 1.4, 0, 21, 4.5),
    s.feld(40.8, 70.2, 21.5, 22.1, HELL),
    schattenkante(s, 68, 70, 0, 22),
  ];
}

function langhaus(s: Massstift, licht: string): Bildteil {
  // Buttresses stand at 4, 11, 18, 25, 32 and 39. The upper wall has a window in all five gaps,
  // the aisle in the first four, since the chapel from 34 to 43 stands before the fifth. The piers
  // rising above the aisle use the four inner positions.
  const grenzen = achsen(4, 7, 6);
  const innere = grenzen.slice(1, -1);
  return [
    zeichneRautendach(s, 22, 3, 41, 36, 3, 41, GLASUREN, RAUTE),
    wand(s, 3, 41, 12, 22),
    spitzfenster(s, licht, achsen(7.2, 7, 5), 13.6, 2.4, 6.6),
    s.feld(3, 41, 11.4, 12, HELL),
    zackengelaender(s, 3, 41, 12, 13, achsen(3.3, 0.8, 48), HELL),
    wand(s, 3, 41, 0, 11.4),
    s.feld(3, 41, 0, 2.4, ROT),
    spitzfenster(s, licht, achsen(7.1, 7, 4), 2.8, 3, 7.2),
    streben(s, grenzen, 1.3, 0, 12, 3.4),
    je(innere, (x) => s.feld(x - 0.4, x + 0.4, 12, 19, STEIN)),
    streben(s, innere, 0.8, 19, 21.5, 2.8, 1),
  ];
}

/**
 * Both ridge ends of the roof are 38.5, the middle between 33.7 and 43.3, so the ridge shrinks to
 * a point and the roof becomes a pyramid. The railing follows the roof because it stands in front
 * of its lower edge.
 */
function kapelle(s: Massstift, licht: string): Bildteil {
  return [
    wand(s, 34, 43, 0, 10, ROT),
    spitzfenster(s, licht, [38.5], 2.6, 2.2, 6),
    zeichneRautendach(s, 10, 33.7, 43.3, 15.5, 38.5, 38.5, ["#3f6a3a", "#5a8a46"], { rb: 1.4, rh: 1.1 }),
    gelaender(s, 33.7, 43.3, 10, 11, achsen(34, 0.7, 13), HELL),
    schattenkante(s, 41.6, 43, 0, 10),
  ];
}

function ecktuermchen(s: Massstift): Bildteil {
  return [
    wand(s, 0, 3.2, 0, 30),
    s.eck(dreieck(-0.2, 3.4, 30, 7.5), STEIN),
    zeichneKrabben(s, 1.6, 30, 1.8, 7.5, HELL, 1),
    schattenkante(s, 2.2, 3.2, 0, 30),
  ];
}

export const zeichneTheobaldThann: Zeichnung = (s, licht) =>
  reihe(
    turm(s),
    chor(s, licht),
    langhaus(s, licht),
    kapelle(s, licht),
    ecktuermchen(s),
    zeichneMauerblock(s, 0, 70, 0.8, "#8e7656"),
  );

// Die Lutherkirche in Pirmasens: ein weißer Saal, rechts der rote Turm mit der Kupferhaube.

import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneZwiebelhelm } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneTurmknauf, zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { bogenloch } from "../bausteine/bauglieder.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

const ROT = "#a9604c";
const GESIMS = "#bb715c";
const KUPFER = "#6f9c86";
/**
 * Middle of the tower, (25.8 + 31.4) / 2; clock, cap, knob and cross hang on it.
 */
const ACHSE = 28.6;

/**
 * The two bell openings, 27 to 28.2 and 29 to 30.2, lie symmetrically about the axis.
 */
function turm(s: Massstift): Bildteil {
  return [
    zeichneQuaderwand(s, 25.8, 31.4, 0, 21, ROT, 0.6),
    s.feld(29.9, 31.4, 0, 21, "#00000024", false),
    zeichneGesims(s, 25.8, 31.4, 12.4, 0.4, GESIMS, { vor: 0.2 }),
    uhr(s, ACHSE, 14.4, 0.9),
    je([27, 29], (x) => bogenloch(s, x, 16.4, 1.2, 3.2)),
    zeichneGesims(s, 25.8, 31.4, 20.6, 0.5, GESIMS, { vor: 0.3 }),
  ];
}

/**
 * Stacked from below, with small overlaps against gaps: the large onion ends at 26.3 while the
 * lantern already starts at 25.4, and the knob sits at 31.55, just under the tip of the small
 * onion at 31.6. Changing one height means moving the parts above it.
 */
function haube(s: Massstift): Bildteil {
  return [
    zeichneZwiebelhelm(s, ACHSE, 21.1, 6.2, 5.2, KUPFER, { bauch: 1.12, hals: 0.32 }).t,
    s.feld(27.5, 29.7, 25.4, 28.8, KUPFER),
    s.fein > 0 && je([27.85, 28.85], (x) => s.bogen(x, 26, 0.5, 1.8, FARBE.loch)),
    zeichneZwiebelhelm(s, ACHSE, 28.8, 2.6, 2.8, KUPFER, { bauch: 1.15, hals: 0.18, art: null }).t,
    zeichneTurmknauf(s, ACHSE, 31.55, 0.25, FARBE.gold, 0.4),
    zeichneTurmkreuz(s, ACHSE, 32.4, 1.5, FARBE.gold),
  ];
}

/**
 * The roof precedes the wall, which covers its lower edge. The shadow on the right is laid last
 * and so also darkens cornice and plinth.
 */
function saal(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 0, 26, 10.4, 9.2, "#b0563c", { walmL: 9, walmR: 9 }),
    s.feld(0, 26, 0, 10.4, "#ece6d8"),
    je([0, 25.1], (x) => s.kasten(x, 0, 0.9, 10.4, ROT)),
    s.feld(12.4, 13.6, 0, 10.4, ROT),
    je([3, 8.4, 16.2, 21.6], (x) => zeichneRundbogenfenster(s, x, 3.4, 1.8, 5.2, licht, ROT)),
    zeichnePortal(s, 12.3, 0, 1.6, 3, { art: "rund", stufen: 1, stein: ROT }),
    s.kreis(12.3, 4.1, 0.45, FARBE.gold, s.fein > 0),
    zeichneGesims(s, 0, 26, 10, 0.4, ROT, { vor: 0.2 }),
    zeichneMauerblock(s, 0, 26, 0.8, ROT),
    s.feld(22, 26, 0, 10.4, "#0000001a", false),
  ];
}

/**
 * The hall has to follow the tower: its wall reaches 26, while the tower begins at 25.8, and this
 * overlap closes the joint between them.
 */
export const zeichneLutherkirchePirmasens: Zeichnung = (s, licht) => reihe(turm(s), haube(s), saal(s, licht));

// Das Ulmer Münster von Süden: links der Westturm, rechts Chorturm und Chor.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneTurmhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { alsDach } from "../../zeichnen/elemente/schneelast.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, feldmitten, je, schritte } from "../../zeichnen/stift/teilung.ts";
import { dreieck, waagrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import { gelaender } from "../bausteine/gotik.ts";
import { zeichneSpitzoeffnung } from "../bausteine/zier.ts";
import type { Zeichnung } from "../eintrag.ts";
import { steinhelm, zeichneKreuzblume } from "./bauteile.ts";

const STEIN = "#c9bfa6";
const HELL = "#dbd2bb";
const SOCKEL = "#a39880";
const DUNKEL = "#3b342c";
const DACH = "#84503f";
/**
 * The shared part of the portal options; the porches and the west tower spread it and add their
 * own stufen and stein. Without "as const", art would widen from the literal "spitz" to string.
 */
const BILDWERK = { art: "spitz", tympanon: "#a89d84", figuren: 1, figurFarbe: "#e0d8c4" } as const;

/**
 * Callers give the middle of a window, while the tracery window takes its left edge: a middle of
 * 106 and a width of 3.2 start at 104.4.
 */
const fenster = (s: Massstift, mitte: number, y: number, w: number, h: number, glas: string, bahnen = 2) =>
  zeichneMasswerkfenster(s, mitte - w / 2, y, w, h, glas, HELL, { bahnen });

/**
 * The tower beside the choir covers x 94 to 103 and is drawn later, so the first window stands at
 * 106. The buttresses stand between the windows, and the plinth comes last to run across their
 * feet.
 */
function chor(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 98, 124, 28, 14, DACH, { ueber: 0.4, walmR: 9 }),
    zeichneQuaderwand(s, 98, 124, 0, 28, STEIN, 1.2),
    je([106, 112.5, 119], (x) => fenster(s, x, 5, 3.2, 19, licht, 3)),
    je([103, 109.5, 116, 122.6], (x) => zeichneStrebepfeiler(s, x, 1.6, 0, 27, STEIN, { stufen: 3, fiale: 3.4 })),
    s.feld(121.8, 124, 0, 28, "#0000001c", false),
    zeichneMauerblock(s, 98, 124, 1, SOCKEL),
  ];
}

/**
 * The wall starts at 24 although the aisle roof reaches 25.4. The aisle is drawn afterwards and
 * hides the overlap, so no gap can show between the two.
 */
function hochschiff(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 22, 96, 44, 15, DACH, { ueber: 0.4 }),
    zeichneQuaderwand(s, 22, 95, 24, 44, STEIN),
    je(feldmitten(22, 95, 9), (x) => fenster(s, x, 29, 3.8, 12, licht, 3)),
    s.feld(21.8, 95.2, 43.2, 44, HELL),
    gelaender(s, 22, 95, 44, 45, schritte(22, 95, 0.9), HELL, 0.12),
  ];
}

/**
 * Aisle and upper nave both divide 22 to 95 into nine bays of about 8.1 units, which keeps their
 * windows above one another. A change to the limits or the count has to be made in both functions.
 */
function seitenschiff(s: Massstift, licht: string): Bildteil {
  // A porch replaces the tall window of its bay. Its gable ends at 9.5 + 5 = 14.5, which leaves
  // room for a small window from 15.5 to 20, just under the ledge at 20.4.
  const vorhalle = (x: number) => [
    s.feld(x - 3.4, x + 3.4, 0, 9.5, HELL),
    s.eck(dreieck(x - 3.6, x + 3.6, 9.5, 5), HELL),
    zeichnePortal(s, x, 0, 3.4, 7.2, { ...BILDWERK, stufen: 3, stein: STEIN }),
    fenster(s, x, 15.5, 3.6, 4.5, licht),
  ];
  // Seen from the front, the buttress shows no curve, just a narrow strip. It rises from 25.4, the
  // top edge of the aisle roof, and overlaps the foot of the pier at 37 by 0.4.
  const strebebogen = (x: number) => [
    s.feld(x - 0.4, x + 0.4, 25.4, 37.4, STEIN),
    zeichneStrebepfeiler(s, x, 1, 37, 45, STEIN, { stufen: 1, fiale: 3 }),
  ];
  const pfeiler = feldgrenzen(22, 95, 9);
  // The bay index counts from zero, so 1 and 7 are the second bay from either end. The fine roof
  // lines are left out unless s.fein is above 0. slice(1, -1) drops the two outer borders, where
  // the towers stand, so the upper strips rise from the inner ones alone.
  return [
    alsDach(s.feld(21.7, 95.3, 20.7, 25.4, DACH)),
    s.fein > 0 && s.striche(waagrechte([21.9, 23.1, 24.3], 22, 95), "#00000030", 0.05),
    zeichneQuaderwand(s, 22, 95, 0, 21, STEIN, 1.2),
    feldmitten(22, 95, 9).map((x, joch) =>
      joch === 1 || joch === 7 ? vorhalle(x) : fenster(s, x, 5, 4.6, 13, licht, 4),
    ),
    s.feld(21.8, 95.2, 20.4, 21, HELL),
    je(pfeiler, (x) => zeichneStrebepfeiler(s, x, 2, 0, 23, STEIN, { stufen: 3, fiale: 5 })),
    pfeiler.slice(1, -1).map(strebebogen),
    zeichneMauerblock(s, 22, 95, 1, SOCKEL),
  ];
}

/**
 * The ledges at 16, 30 and 44 divide the shaft, and each window fits between two edges: 20 to
 * 28.5, 33.5 to 42.5, 45.5 to 51.1. Just the lowest takes licht; the openings above stay dark
 * whatever the light. The helm ends at 62.2 + 22.3 = 84.5, and the finial starts 0.2 lower so that
 * it sits on the tip without a gap.
 */
function zeichneUlmerChorturm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 94, 103, 0, 52, STEIN, 1.2),
    je([16, 30, 44], (y) => zeichneGesims(s, 94, 103, y, 0.5, HELL, { vor: 0.2 })),
    fenster(s, 98.5, 20, 3.2, 8.5, licht),
    fenster(s, 98.5, 33.5, 3, 9, DUNKEL),
    fenster(s, 98.5, 45.5, 2.6, 5.6, DUNKEL),
    je([94.6, 102.4], (x) => zeichneStrebepfeiler(s, x, 1.2, 0, 50, STEIN, { stufen: 4, fiale: 3.6 })),
    s.feld(100.6, 102.4, 0, 52, "#0000001e", false),
    s.feld(93.7, 103.3, 51.6, 52.2, HELL),
    s.feld(95.2, 101.8, 52, 62, STEIN),
    zeichneSpitzoeffnung(s, 98.5, 53.4, 2, 6.8, DUNKEL),
    s.feld(100, 101.8, 52, 62, "#0000001e", false),
    [94.9, 102.1].map((x) => [
      s.feld(x - 0.45, x + 0.45, 52, 62.8, STEIN),
      s.eck(dreieck(x - 0.55, x + 0.55, 62.8, 2.6), STEIN),
    ]),
    s.feld(94.8, 102.2, 61.6, 62.2, HELL),
    steinhelm(s, 98.5, 62.2, 3.5, 22.3, STEIN, HELL, 0.5, 1.6),
    zeichneKreuzblume(s, 98.5, 84.3, 1.7, STEIN),
  ];
}

function zeichneUlmerWestturm(s: Massstift, licht: string): Bildteil {
  // x is the left edge, not the middle. With a width of 2.2, the values 2 and 17.8 put the two
  // stair towers at equal distances of 7.9 from the tower's axis at 11.
  const treppenturm = (x: number) => [
    s.feld(x, x + 2.2, 68, 106, STEIN),
    je(achsen(72, 4, 8), (y) => s.kasten(x + 0.7, y, 0.8, 2.2, DUNKEL, false)),
    zeichneTurmhelm(s, x - 0.1, x + 2.3, 106, 5.4, STEIN, { acht: false, art: null }),
    zeichneKrabben(s, x + 1.1, 106, 1.2, 5.4, HELL, 1.2),
  ];
  const achteck = [
    zeichneQuaderwand(s, 3.6, 18.4, 68, 102, STEIN, 70),
    je([8.2, 13.8], (x) => fenster(s, x, 74, 3.6, 22, DUNKEL)),
    s.feld(15.4, 18.4, 68, 102, "#00000022", false),
    [2, 17.8].map(treppenturm),
    zeichneGesims(s, 3.4, 18.6, 101.6, 0.6, HELL, { vor: 0.3 }),
    gelaender(s, 3.2, 18.8, 102.2, 103.6, schritte(3.6, 18.4, 0.7), HELL, 0.12),
  ];
  // A ledge with a railing, together two units high. At 20 and 46 the galleries stay clear of the
  // windows, which run from 24 to 42 and from 50 to 65.
  const galerie = (y: number) => [
    zeichneGesims(s, 1.4, 20.6, y, 0.5, HELL, { vor: 0.2 }),
    gelaender(s, 1.6, 20.4, y + 0.5, y + 2, schritte(2, 20.4, 0.8), HELL, 0.12),
  ];
  // The upper part comes first: the octagon starts at 68, and the square shaft, drawn later up to
  // 70, hides its foot. The helm ends at 102.2 + 55.8 = 158, and the finial begins at 157.4 to
  // cover the tip.
  return [
    achteck,
    steinhelm(s, 11, 102.2, 7.2, 55.8, STEIN, HELL, 1, 2.2),
    zeichneKreuzblume(s, 11, 157.4, 4.1, STEIN),
    zeichneQuaderwand(s, 0, 22, 0, 70, STEIN, 1.2),
    zeichneMauerblock(s, 0, 22, 1.2, SOCKEL),
    fenster(s, 11, 24, 6, 18, licht, 4),
    fenster(s, 11, 50, 5.2, 15, DUNKEL, 3),
    zeichnePortal(s, 11, 0.6, 3.6, 8, { ...BILDWERK, stufen: 4, stein: HELL }),
    [20, 46].map(galerie),
    je([1.2, 20.8], (x) => zeichneStrebepfeiler(s, x, 2.4, 0, 64, STEIN, { stufen: 5, fiale: 5 })),
    s.feld(18.4, 19.8, 0, 70, "#0000001c", false),
    s.feld(-0.3, 22.3, 69.4, 70.3, HELL),
    gelaender(s, 0, 22, 70.3, 71.8, schritte(0.4, 22, 0.8), HELL, 0.14),
  ];
}

/**
 * The towers have to follow the nave and the aisle, because they cover their ends: the west tower
 * closes off x = 22, the other one x = 95.
 */
export const zeichneUlmerMuenster: Zeichnung = (s, licht) =>
  reihe(
    chor(s, licht),
    hochschiff(s, licht),
    seitenschiff(s, licht),
    zeichneUlmerChorturm(s, licht),
    zeichneUlmerWestturm(s, licht),
  );

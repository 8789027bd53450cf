// Die Stephanskirche in Mülhausen: links der Turm, rechts die Halle.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { zeichneSchalloeffnung } from "../../zeichnen/elemente/glocken.ts";
import { legeHelmSchuppen, zeichneMasswerkHelm, zeichneSpitzhelm } from "../../zeichnen/elemente/helme.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster, zeichneRosenfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneGesims, zeichneMauerblock } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneKrabben, zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import { zeichneTurmkreuz } from "../../zeichnen/elemente/turmzier.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { zeichneQuaderwand } from "../bausteine/fugen.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Builds a church view from four layers painted in turn: hall, tower, bell stage and helm. The
 * tower reaches to x = 11.5 and covers the left end of the hall, which starts at 11. The storeys
 * share no computed heights; they meet because the literals agree, with the tower wall ending at
 * 45, the bell stage at 60 and the helm starting at 60.4. Raising one storey therefore means
 * raising all that stands on it.
 */
const STEIN = "#b29288";
const HELL = "#c6a79c";
const SOCKEL = "#937468";
/**
 * Middle of the tower, half its width of 11.5. Portal, rose and clock take this centre directly,
 * but the tracery window and the sound opening take a left edge, written out as 5.75 - 2.6 / 2 =
 * 4.45 and 5.75 - 5 / 2 = 3.25.
 */
const ACHSE = 5.75;

/**
 * Windows centred on 16.5, 24.5 and so on alternate with buttresses on 12.5, 20.5 and so on. The
 * shared step of 8 keeps every window 4 units from its neighbours, and seven buttresses enclose
 * six windows.
 */
function halle(s: Massstift, licht: string): Bildteil {
  return [
    zeichneDachflaeche(s, 11, 62, 17, 14, "#58606a", { ueber: 0.4, walmR: 7, art: "schiefer" }),
    zeichneQuaderwand(s, 11, 62, 0, 17, STEIN, 1.2),
    zeichneMauerblock(s, 11, 62, 1.2, SOCKEL),
    s.kasten(11, 16.2, 51, 0.8, HELL),
    achsen(16.5, 8, 6).map((x) => [
      zeichneMasswerkfenster(s, x - 1.6, 3.4, 3.2, 11.4, licht, HELL, { bahnen: 3 }),
      zeichneSpitzhelm(s, x, 16.2, 4.4, 4.2, HELL),
    ]),
    je(achsen(12.5, 8, 7), (x) =>
      zeichneStrebepfeiler(s, x, 1.4, 0, 17.6, STEIN, { fiale: 4.2, stufen: 3, deckel: "#ffffff30" }),
    ),
    s.kasten(60.4, 0, 1.6, 17, "#0000001c", false),
  ];
}

function turm(s: Massstift, licht: string): Bildteil {
  return [
    zeichneQuaderwand(s, 0, 11.5, 0, 45, STEIN, 1.2),
    zeichneMauerblock(s, 0, 11.5, 1.2, SOCKEL),
    je([0.7, 10.8], (x) => zeichneStrebepfeiler(s, x, 1.4, 0, 44, STEIN, { fiale: 4, stufen: 4 })),
    zeichnePortal(s, ACHSE, 0, 2.8, 6.2, {
      stufen: 4,
      stein: HELL,
      tympanon: "#a3857a",
      figuren: 1,
      figurFarbe: "#d8c2b5",
    }),
    zeichneSpitzhelm(s, ACHSE, 7.6, 6, 4.6, HELL),
    zeichneRosenfenster(s, ACHSE, 17.5, 2.4, licht, HELL),
    zeichneMasswerkfenster(s, 4.45, 22.5, 2.6, 8.5, licht, HELL),
    je([14, 21, 33], (y) => zeichneGesims(s, 1.4, 10.1, y, 0.4, HELL, { vor: 0.1 })),
    uhr(s, ACHSE, 38.5, 1.9, { blatt: "#2b3446" }),
    s.kasten(0.2, 44.4, 11.1, 0.8, HELL),
  ];
}

/**
 * The closing shadow strip runs from the ground up to 60, so it also darkens the tower below. That
 * works because the tower has already been painted by then.
 */
function glockenstube(s: Massstift): Bildteil {
  return [
    s.kasten(0.9, 45, 9.7, 15, STEIN),
    zeichneSchalloeffnung(s, 3.25, 46.5, 5, 10.5, { spitzig: true, stein: HELL }),
    zeichneSpitzhelm(s, ACHSE, 59.2, 6.4, 4, HELL),
    je([0.9, 10.6], (x) => zeichneStrebepfeiler(s, x, 1.2, 45, 60, STEIN, { fiale: 5.5, stufen: 1 })),
    s.kasten(9.3, 0, 1.3, 60, "#0000001c", false),
  ];
}

function helm(s: Massstift): Bildteil {
  // Axis, foot, half width and height, shared by helm, scales and crockets so that they follow the
  // same slope. The const tuple lets TypeScript accept the spread into fixed parameters. The tip
  // lies at 60.4 + 34.2 = 94.6, and the ball and cross are placed above it by hand.
  const masse = [ACHSE, 60.4, 4.15, 34.2] as const;
  return [
    zeichneMasswerkHelm(s, ...masse, STEIN, legeHelmSchuppen(s, ...masse), {
      schatten: 0.6,
      schattenFarbe: "#00000024",
    }),
    zeichneKrabben(s, ...masse, HELL, 1.6),
    s.kasten(1.3, 60, 8.9, 0.6, HELL),
    s.kreis(ACHSE, 95.05, 0.5, HELL, false),
    zeichneTurmkreuz(s, ACHSE, 95.5, 1.5),
  ];
}

export const zeichneTemple: Zeichnung = (s, licht) => reihe(halle(s, licht), turm(s, licht), glockenstube(s), helm(s));

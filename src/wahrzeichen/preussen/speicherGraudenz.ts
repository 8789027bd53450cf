// Die Graudenzer Speicher stehen wie eine Stadtmauer über der Weichsel.

import { ecken, raster } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldmitten, schritte } from "../../zeichnen/stift/teilung.ts";
import { trapez } from "../../zeichnen/stift/weg.ts";
import { MARK_DACH, MARK_ZIEGEL_HELL } from "../bausteine/backstein.ts";
import { ORDENSZIEGEL, ordensmauer, pfannendach } from "../bausteine/ordensbau.ts";
import type { Zeichnung } from "../eintrag.ts";

/**
 * Neighbours share a wall: the x1 of one house is the x0 of the next, from 0 to 108. Changing a
 * width means shifting all the houses to its right.
 */
type Speicher = readonly [x0: number, x1: number, traufe: number, dachH: number];

// biome-ignore format: von links nach rechts
const SPEICHER: readonly Speicher[] = [
  [0, 13, 19, 7], [13, 27, 23, 8], [27, 39, 21, 7], [39, 54, 26, 8],
  [54, 66, 22, 7], [66, 81, 25, 8], [81, 93, 20, 7], [93, 108, 24, 8],
];

function speicher(s: Massstift, [x0, x1, traufe, dachH]: Speicher, farbe: string): Bildteil {
  const mitte = (x0 + x1) / 2;
  // x is the middle of the hatch; the pale lintel juts out 0.15 on both sides.
  const luke = (x: number, y: number) =>
    s.kasten(x - 0.45, y, 0.9, 1.4, FARBE.loch) + s.kasten(x - 0.6, y + 1.4, 1.2, 0.3, "#d3c6ae");
  // Two hatch axes per half, kept 1 away from the middle and 1.8 from the outer walls to leave
  // room for the piers. For the first house the halves run from 1.8 to 5.5 and from 7.5 to 11.2.
  const lukenachsen = [...feldmitten(x0 + 1.8, mitte - 1, 2), ...feldmitten(mitte + 1, x1 - 1.8, 2)];
  const kopf = 0.82 * traufe;
  // The second shape darkens the right half of the tapering pier, so its 1.4 and 0.4 are half of
  // the widths 2.8 and 0.8.
  const pfeiler = (x: number) => [
    s.eck(trapez(x, 2.8, 0.8, 0, kopf), farbe),
    s.eck(ecken([x, 0], [x + 1.4, 0], [x + 0.4, kopf], [x, kopf]), "#00000022", false),
  ];
  return [
    pfannendach(s, x0, x1, traufe, dachH, { ueber: 0.2 }),
    ordensmauer(s, x0, x1, traufe, 1.2, farbe),
    raster(lukenachsen, schritte(5, traufe - 2, 4), luke),
    [x0 + 0.8, mitte, x1 - 0.8].map(pfeiler),
    s.kasten(mitte - 1, traufe + 0.6, 2, 1.6, MARK_DACH),
    s.kasten(mitte - 0.6, traufe + 0.9, 1.2, 1, FARBE.loch),
  ];
}

/**
 * The gate is centred on 54, the joint between the fourth and fifth house, and therefore has to be
 * drawn after the whole row.
 */
const wassertor = (s: Massstift) => s.feld(52, 56, 0, 6, MARK_ZIEGEL_HELL) + s.spitz(52.8, 0, 2.4, 4.4, FARBE.loch);

export const zeichneSpeicherGraudenz: Zeichnung = (s) =>
  reihe(
    SPEICHER.map((masse, i) => speicher(s, masse, i % 2 ? "#9c5438" : ORDENSZIEGEL)),
    wassertor(s),
  );

// Die Nikolaikirche in Potsdam: ein Würfel mit Säulenvorhalle, Ecktürmen und hoher Kuppel.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneQuaderfugen } from "../../zeichnen/elemente/mauerwerk.ts";
import { zeichnePortal } from "../../zeichnen/elemente/portal.ts";
import { zeichneStatue } from "../../zeichnen/elemente/statue.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck } from "../../zeichnen/stift/weg.ts";
import { goldkreuz, schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { stange } from "./bekroenung.ts";
import { bogenfenster, gurte, sockel, streifen } from "./wand.ts";

const PUTZ = "#e2d6bf";
const HELL = "#efe7d6";
const SOCKEL = "#c3b497";
const KUPFER = "#6a9887";
const AUGEN = "#2d3c38";
const MITTE = 15;

/**
 * The cornice starts at 26 and is 1 thick, so it closes flush with the wall top at 27, where the
 * drum begins.
 */
function wuerfel(s: Massstift): Bildteil {
  return [
    s.feld(0, 30, 0, 27, PUTZ),
    zeichneQuaderfugen(s, 0, 30, 0.5, 27, { lage: 0.9, stoss: 1.8, farbe: "#00000016", dicke: 0.05 }),
    sockel(s, 0, 30, 1, SOCKEL),
    gurte(s, 0, 30, [26], 1, 0.2, HELL),
  ];
}

/**
 * Measures are offsets from the left edge x, and the tower is 5 wide, so calls with 0 and 25 fill
 * both ends of the 30 wide cube. The lower cornice at 26 continues the cube's own. Further up,
 * each part stands on the one before: 37 + 0.8 = 37.8 for the upper storey, 42.2 + 0.5 = 42.7 for
 * the pedestal, 42.7 + 0.6 = 43.3 for the statue.
 */
function eckturm(s: Massstift, licht: string, x: number): Bildteil {
  return [
    s.feld(x, x + 5, 0, 37, PUTZ),
    schattiere(s, x + 3.6, x + 5, 0, 37, "#00000016"),
    zeichneRundbogenfenster(s, x + 1.5, 5, 2, 8, licht, HELL, { schlussstein: true }),
    gurte(s, x, x + 5, [26], 1, 0.15, HELL),
    gurte(s, x, x + 5, [37], 0.8, 0.2, HELL),
    s.feld(x + 0.6, x + 4.4, 37.8, 42.2, PUTZ),
    bogenfenster(s, licht, [x + 1.8], 38.6, 1.4, 2.6, HELL),
    gurte(s, x + 0.4, x + 4.6, [42.2], 0.5, 0.15, HELL),
    s.kasten(x + 2.1, 42.7, 0.8, 0.6, HELL),
    zeichneStatue(s, x + 2.5, 43.3, 2.3, HELL),
  ];
}

/**
 * Six columns start at 5, 8.8 and so on up to 24, each with a darker strip on its right. The broad
 * shading comes after them and dims the columns too, while entablature and pediment follow it and
 * stay bright. The smaller triangle, set 0.4 higher, leaves a light rim around the tympanum.
 */
function vorhalle(s: Massstift): Bildteil {
  return [
    achsen(5, 3.8, 6).map((x) => [
      s.kasten(x, 0, 1.2, 15.6, HELL),
      schattiere(s, x + 0.75, x + 1.2, 0, 15.6, "#00000018"),
    ]),
    schattiere(s, 4.6, 25.4, 0, 15.6, "#00000022"),
    s.feld(4.4, 25.6, 15.6, 17.4, HELL),
    s.eck(dreieck(4.2, 25.8, 17.4, 5), HELL),
    s.eck(dreieck(5.6, 24.4, 17.8, 3.8), PUTZ),
    zeichnePortal(s, MITTE, 0, 2.6, 5, { art: "gerade", stufen: 1, stein: HELL }),
  ];
}

/**
 * Windows sit midway between pilasters: the first gap runs from 6.85 to 8.9, its middle is 7.875,
 * and the window starts half its width earlier, at 7.425. Changing the spacing of 2.85 means
 * changing both rows and both starting values. The top cornice ends at 48.8 + 0.8 = 49.6, the foot
 * of the dome.
 */
function tambour(s: Massstift, licht: string): Bildteil {
  return [
    s.feld(2.4, 27.6, 27, 27.4, HELL),
    s.feld(3, 27, 27.4, 49.6, PUTZ),
    schattiere(s, 21, 27, 27.4, 49.6, "#00000018"),
    s.feld(2.6, 27.4, 27.4, 29.8, HELL),
    streifen(s, achsen(6.05, 2.85, 7), 0.8, 29.8, 39.8, HELL),
    bogenfenster(s, licht, achsen(7.425, 2.85, 6), 31.8, 0.9, 5),
    gurte(s, 2.4, 27.6, [39.8], 0.9, 0.25, HELL),
    s.feld(3, 27, 40.7, 49.6, PUTZ),
    je(achsen(5.2, 2.8, 8), (x) => s.kreis(x, 45, 0.6, licht)),
    gurte(s, 2.6, 27.4, [48.8], 0.8, 0.2, HELL),
  ];
}

function kuppel(s: Massstift, licht: string): Bildteil {
  // Five discs spread evenly about the axis; a spacing of 3.42 puts them at 8.16, 11.58, 15, 18.42
  // and 21.84. The upper row passes a smaller spacing because the dome is narrower there.
  const augen = (y: number, abstand: number) =>
    s.scheiben(
      achsen(MITTE - 2 * abstand, abstand, 5).map((x) => [x, y, 0.35]),
      AUGEN,
    );
  return [
    zeichneKuppel(s, MITTE, 49.6, 24, 13, KUPFER, { rippen: 12 }).t,
    s.fein > 0 && [augen(56.75, 3.42), augen(60, 2.304)],
    s.feld(12.8, 17.2, 62, 70, HELL),
    bogenfenster(s, licht, [13.5, 15.5], 63.2, 1, 4.4),
    zeichneKuppel(s, MITTE, 70, 4.8, 3, KUPFER).t,
    stange(s, MITTE, 0.24, 73, 74.2, FARBE.gold),
    s.kreis(MITTE, 74.4, 0.4, FARBE.gold),
    goldkreuz(s, MITTE, 74.8, 1.9),
  ];
}

/**
 * Corner towers come after cube and drum because they stand in front of both. The portico is last,
 * as its pediment, from 4.2 to 25.8, reaches slightly across the towers' inner edges.
 */
export const zeichneNikolaiPotsdam: Zeichnung = (s, licht) =>
  reihe(wuerfel(s), tambour(s, licht), kuppel(s, licht), eckturm(s, licht, 0), eckturm(s, licht, 25), vorhalle(s));

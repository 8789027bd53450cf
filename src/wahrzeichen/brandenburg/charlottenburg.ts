// Schloss Charlottenburg vom Ehrenhof, mit der Fortuna auf der Kuppel.

import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneDachflaeche } from "../../zeichnen/elemente/dach.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import {
  zeichneGaubenreihe,
  zeichneRechteckfenster,
  zeichneRundbogenfenster,
} from "../../zeichnen/elemente/fenster.ts";
import { zeichneKuppel } from "../../zeichnen/elemente/kuppeln.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { uhr } from "../../zeichnen/elemente/uhr.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { dreieck, trapez } from "../../zeichnen/stift/weg.ts";
import { schattiere } from "../bausteine/bauglieder.ts";
import type { Zeichnung } from "../eintrag.ts";
import { stange } from "./bekroenung.ts";
import { bogenfenster, gurte, sockel, streifen } from "./wand.ts";

/**
 * Builds the palace front as nested lists of shapes, in units measured from the left end and up
 * from the ground. The two wings, main block, central projection, domed tower and crowning figure
 * each return a list, and the exported drawing joins them with reihe. Order is depth here, since
 * later parts paint over earlier ones, so the projection has to follow the main block. The pen s
 * carries the detail level in fein, while licht is handed down as the colour of the panes.
 */
const PUTZ = "#dcc69a";
const HELL = "#ece2c8";
const SOCKEL = "#b9a479";
const DACH = "#a95a3f";
const KUPFER = "#6f9a84";
/**
 * Axis of the whole front, which runs from 0 to 140. Tower and figure are centred on it and the
 * pilaster strips of the main block are mirrored across it.
 */
const MITTE = 70;
const WALM = { ueber: 0.3, walmL: 3, walmR: 3 };

/** Aus der Ferne bliebe vor lauter Rahmen kein Putz übrig. */
const rahmen = (s: Massstift) => (s.fein === 2 ? HELL : undefined);

function fluegel(s: Massstift, licht: string, x0: number): Bildteil {
  // Six windows 1.4 wide at a spacing of 3.4 start at x0 + 0.8 and end at x0 + 19.2, so 0.8 of
  // wall stays free at both ends. Changing the width of 20 means refitting that row.
  const x1 = x0 + 20;
  return [
    zeichneDachflaeche(s, x0, x1, 10, 5, DACH, WALM),
    s.feld(x0, x1, 0, 10, PUTZ),
    sockel(s, x0, x1, 0.7, SOCKEL),
    gurte(s, x0, x1, [9.4], 0.6, 0.2, HELL),
    gurte(s, x0, x1, [4.8], 0.3, 0.1, HELL),
    achsen(x0 + 0.8, 3.4, 6).map((x) => [
      zeichneRechteckfenster(s, x, 1.4, 1.4, 2.6, licht, rahmen(s)),
      zeichneRechteckfenster(s, x, 5.8, 1.4, 2.8, licht, rahmen(s), { verdachung: "gerade" }),
    ]),
    zeichneGaubenreihe(s, x0 + 3, x1 - 3, 10.4, 3, DACH, licht, { w: 1, h: 1.1 }),
  ];
}

function hauptbau(s: Massstift, licht: string): Bildteil {
  // Left edges of the strips on the left half, one before every second window (7.2 is twice 3.6).
  // Mirroring a left edge must also subtract the strip width of 0.6: 20.45 becomes 140 - 20.45 -
  // 0.6 = 118.95, whose right edge lies 0.45 from 120, just as on the left.
  const pfeiler = achsen(20.45, 7.2, 5);
  return [
    zeichneDachflaeche(s, 20, 120, 14, 5, DACH, WALM),
    zeichneGaubenreihe(s, 24, 116, 14.4, 12, DACH, licht),
    s.feld(20, 120, 0, 14, PUTZ),
    sockel(s, 20, 120, 0.8, SOCKEL),
    gurte(s, 20, 120, [5.4], 0.4, 0.15, HELL),
    gurte(s, 19.9, 120.1, [13.4], 0.6, 0.25, HELL),
    [...achsen(21.8, 3.6, 10), ...achsen(84.3, 3.6, 10)].map((x, k) => [
      zeichneRechteckfenster(s, x, 1.6, 1.5, 3, licht, rahmen(s)),
      zeichneRechteckfenster(s, x, 6.4, 1.5, 4, licht, rahmen(s), { verdachung: k % 2 ? "segment" : "dreieck" }),
      zeichneRechteckfenster(s, x + 0.2, 11.4, 1.1, 1.2, licht, rahmen(s), { bank: false }),
    ]),
    s.fein === 2 && streifen(s, [...pfeiler, ...pfeiler.map((x) => 2 * MITTE - x - 0.6)], 0.6, 0.8, 13.4, HELL),
  ];
}

function risalit(s: Massstift, licht: string): Bildteil {
  // The body ends at 19.7, exactly where the head circle begins (20 - 0.3). The base stands on
  // 17.5, the top of the projection's wall, so both heights move together.
  const figur = (x: number) => [
    s.kasten(x - 0.3, 17.5, 0.6, 0.6, HELL),
    s.kasten(x - 0.25, 18.1, 0.5, 1.6, SOCKEL),
    s.kreis(x, 20, 0.3, SOCKEL),
  ];
  return [
    s.feld(56, 84, 0, 17.5, PUTZ),
    sockel(s, 56, 84, 0.8, SOCKEL),
    gurte(s, 55.8, 84.2, [16.8], 0.7, 0.25, HELL),
    gurte(s, 56, 84, [5.4], 0.4, 0.15, HELL),
    s.feld(62, 78, 5.8, 6.3, HELL),
    achsen(57.8, 3.8, 7).map((x) => [
      bogenfenster(s, licht, [x], 1.6, 1.6, 3.2, rahmen(s)),
      zeichneRundbogenfenster(s, x, 7, 1.6, 5.4, licht, rahmen(s), { schlussstein: true }),
      zeichneRechteckfenster(s, x + 0.25, 13.8, 1.1, 1.6, licht, rahmen(s), { bank: false }),
    ]),
    [60.4, 64.2, 75.8, 79.6].map((x) => [
      s.kasten(x - 0.5, 5.8, 1, 10.4, HELL),
      s.kasten(x - 0.7, 15.6, 1.4, 0.6, HELL),
    ]),
    s.eck(dreieck(62, 78, 17.5, 3.6), HELL),
    s.eck(dreieck(63, 77, 17.9, 2.6), PUTZ),
    s.fein > 0 && [57, 83, 62, 78].map(figur),
  ];
}

function kuppelturm(s: Massstift, licht: string): Bildteil {
  // Heights form a chain: the cornice ends at 26.9 + 0.6 = 27.5, where the large dome starts. That
  // dome reaches 35.5, and the lantern begins at 35.1 so that no gap opens. The small dome ends at
  // 38.7 + 2.4 = 41.1, where the rod of the figure takes over.
  return [
    s.feld(64, 76, 17.5, 26.9, PUTZ),
    schattiere(s, 74, 76, 17.5, 26.9),
    streifen(s, [63.6, 75.2], 1.2, 20.9, 26.9, HELL),
    uhr(s, MITTE, 22.3, 1),
    bogenfenster(s, licht, [66.2, 72.4], 23.5, 1.4, 2.8, rahmen(s)),
    gurte(s, 63.6, 76.4, [26.9], 0.6, 0.2, HELL),
    zeichneKuppel(s, MITTE, 27.5, 12, 8, KUPFER, { rippen: 6 }).t,
    s.feld(68.6, 71.4, 35.1, 38.7, HELL),
    bogenfenster(s, licht, [69.1, 70.3], 35.9, 0.6, 1.8),
    zeichneKuppel(s, MITTE, 38.7, 3.2, 2.4, KUPFER, { rippen: 2 }).t,
  ];
}

function fortuna(s: Massstift): Bildteil {
  return [
    stange(s, MITTE, 0.24, 41.1, 41.9, FARBE.gold),
    s.kreis(MITTE, 42.15, 0.35, FARBE.gold),
    s.eck(trapez(MITTE, 0.7, 0.4, 42.4, 45.3), FARBE.gold),
    s.kreis(MITTE, 45.7, 0.35, FARBE.gold),
  ];
}

export const zeichneSchlossCharlottenburg: Zeichnung = (s, licht) =>
  reihe(
    fluegel(s, licht, 0),
    fluegel(s, licht, 120),
    hauptbau(s, licht),
    risalit(s, licht),
    kuppelturm(s, licht),
    fortuna(s),
  );

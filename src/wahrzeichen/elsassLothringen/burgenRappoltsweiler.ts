// Drei Ruinen auf einem Waldrücken: Ulrichsburg, Girsberg, Hohrappoltstein.

import { ecken } from "../../zeichnen/elemente/aufriss.ts";
import { eigenerZufall } from "../../zeichnen/elemente/eigenzufall.ts";
import { FARBE } from "../../zeichnen/elemente/farben.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneBruchsteinfugen, zeichneSchlitze } from "../../zeichnen/elemente/mauerwerk.ts";
import { alsBoden, alsFels } from "../../zeichnen/elemente/schneelast.ts";
import { type Bildteil, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Vieleck, Zufall } from "../../zeichnen/stift/typen.ts";
import { KRAEFTIG } from "../bausteine/fugen.ts";
import { schattenkante } from "../bausteine/gotik.ts";
import { bewaldeHuegel } from "../bausteine/wald.ts";
import type { Zeichnung } from "../eintrag.ts";

const STEIN = "#94604f";
const FELS = "#8a6e5a";
const SCHATTEN = "#00000020";

// biome-ignore format: Tabelle
const RUECKEN: Vieleck = [
  [0, 0], [30, 10], [60, 22], [84, 30], [98, 34], [110, 31], [122, 33], [150, 46], [176, 60], [192, 64], [204, 60],
  [222, 32], [240, 0],
];

/**
 * The rock comes first, then the wall and then the tower, which overlaps the wall by 1 m between
 * 105 and 106.
 */
function ulrichsburg(s: Massstift, zufall: Zufall, turmfugen: Zufall): Bildteil {
  // The uneven upper corners make the broken outline. The wall's joints end at 40, its lowest top
  // corner, and the tower's at 50.6, below 51, so that no joint runs out into the sky. The windows
  // follow the joints and cover them.
  return [
    alsFels(s.eck(ecken([86, 29], [92, 33.6], [104, 33.6], [108, 30.4]), FELS, false)),
    s.eck(ecken([88, 31], [106, 31], [106, 40], [103, 41.6], [99, 40.4], [92, 42], [88, 40.5]), STEIN),
    zeichneBruchsteinfugen(s, 88.4, 105.6, 33, 40, zufall, KRAEFTIG),
    je([91, 94.5, 98], (x) => s.bogen(x, 36.5, 1.2, 2.2, FARBE.loch)),
    s.eck(ecken([105, 31], [111, 31], [111, 51], [109.6, 52], [108, 51.2], [105, 51.6]), STEIN),
    schattenkante(s, 109, 111, 31, 51, SCHATTEN),
    zeichneBruchsteinfugen(s, 105.4, 110.6, 31.4, 50.6, turmfugen, KRAEFTIG),
    zeichneSchlitze(s, [107.7], 39, 1.4, 0.35),
    s.feld(107.4, 108, 46, 47.6, FARBE.loch, false),
  ];
}

/**
 * Takes only `turmfugen`, so this ruin draws nothing from the shared `zufall`.
 */
function girsberg(s: Massstift, turmfugen: Zufall): Bildteil {
  return [
    alsFels(s.eck(ecken([116, 31], [120, 35], [124, 34], [126, 32]), FELS)),
    s.eck(ecken([118.6, 34.4], [123.6, 34.4], [123.6, 42], [122.4, 43], [121, 42.3], [118.6, 42.8]), STEIN),
    schattenkante(s, 122.4, 123.6, 34.4, 42.4, SCHATTEN),
    zeichneBruchsteinfugen(s, 118.9, 123.3, 34.8, 41.8, turmfugen, KRAEFTIG),
    zeichneSchlitze(s, [120.6], 37.5, 1.2, 0.3),
  ];
}

/**
 * Has no rock of its own. The ridge lies at 62 under both ends of the wall, x = 184 and 198, so
 * the foot at 61 is sunk 1 m into it; the tower's foot at 62 is sunk as well. The tower stands
 * within the wall's width and has to come after it.
 */
function hohrappoltstein(s: Massstift, zufall: Zufall, turmfugen: Zufall): Bildteil {
  return [
    s.eck(ecken([184, 61], [198, 61], [198, 67], [194, 68.2], [189, 67.2], [184, 68]), STEIN),
    zeichneBruchsteinfugen(s, 184.4, 197.6, 62, 67, zufall, KRAEFTIG),
    s.eck(ecken([189, 62], [194, 62], [194, 80], [192.6, 81], [191, 80.2], [189, 80.6]), STEIN),
    schattenkante(s, 192.4, 194, 62, 80, SCHATTEN),
    zeichneBruchsteinfugen(s, 189.3, 193.7, 62.4, 79.6, turmfugen, KRAEFTIG),
    zeichneSchlitze(s, [191.5], 69, 1.4, 0.35),
    s.feld(191.2, 191.8, 75, 76.4, FARBE.loch, false),
  ];
}

/**
 * Ridge, forest and ruins are painted in that order, so the masonry stands in front of the trees.
 * `_licht` stays unused because the openings are dark holes without glass.
 */
export const zeichneBurgenRappoltsweiler: Zeichnung = (s, _licht, zufall) => {
  // A separate source for the tower joints, made anew with the same argument for each drawing.
  // Tower joints therefore take nothing from `zufall`, which the forest and two of the walls use.
  // Within a source the order of calls matters: the three towers share this one from left to
  // right, so a change to the first tower's joints can alter the two after it.
  const turmfugen = eigenerZufall(13);
  return reihe(
    alsBoden(s.eck(RUECKEN, "#3f5a36")),
    bewaldeHuegel(s, RUECKEN, zufall, "#344d2e", { bis: 58 }),
    ulrichsburg(s, zufall, turmfugen),
    girsberg(s, turmfugen),
    hohrappoltstein(s, zufall, turmfugen),
  );
};

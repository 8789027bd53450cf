// Der Bohlenboden der Wagen ohne Dach und ihre Anschrift.
import { quader, schrift, strich, stufen } from "../../baukasten/formen.ts";
import type { Teil } from "../../baukasten/teil.ts";
import { BODEN } from "../../bauteile/wagen.ts";
import { KASTEN, LADEBODEN } from "../fahrgestell.ts";
import { ROHES_HOLZ } from "../waende.ts";

export function ladeflaeche(teil: Teil, halb: number, { von, bis } = KASTEN) {
  teil.grob(ROHES_HOLZ, quader(von, bis, BODEN - 0.03, LADEBODEN, -halb, halb));
  // The plank count is rounded so that the planks divide the length evenly: 8.1 gives 32 planks of
  // about 0.253. The two outer edges are no joints and are dropped.
  const fugen = stufen(von, bis, Math.round((bis - von) / 0.25)).slice(1, -1);
  // Drawn upright as x and z, then laid flat; the offset LADEBODEN becomes the height.
  teil.fein(
    "fuge",
    fugen.map((x) =>
      strich(
        [
          [x, -halb],
          [x, halb],
        ],
        0.012,
        LADEBODEN,
      ).dreheX(-Math.PI / 2),
    ),
  );
}

export function anschrift(teil: Teil, text: string, x: number, y: number, z: number, hoehe = 0.12) {
  teil.fein("schrift", schrift(text, hoehe).lesbar(x, y, z + 0.004));
}

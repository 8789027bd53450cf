// Schiffe und die Dinge an Weg und Bahn. nacht=1 zündet die Lichter an; saat=N zeigt andere Schiffe.
import { DINGE } from "../../../src/welt3d/motive/dinge.ts";
import { zeichneSchiff } from "../../../src/welt3d/motive/schiffe/schiffsarten.ts";
import type { Thema } from "../thema.ts";

export const thema: Thema = {
  pxJeMeter: 40,
  bilder: ({ nacht, saat }) =>
    Object.entries(DINGE).map(([name, ding]) => ({
      name,
      zeichne: (jeMeter) =>
        saat && name.startsWith("schiff:")
          ? zeichneSchiff(name.split(":")[1], 0, 0, jeMeter, Number(saat), { flagge: "reich" })
          : ding.zeichne({ jeMeter, nacht: nacht === "1" }),
    })),
};

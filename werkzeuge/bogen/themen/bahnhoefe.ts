// Die Aufrisse der Empfangsgebäude; `name=…` steht auf den Schildern.
import { bahnhofsaufriss } from "../../../src/bauten/bahnhof/aufriss.ts";
import {
  BAHNHOFSBAUTEN,
  type Bahnhofsgroesse,
  type Bahnhofsland,
  breiteVon,
} from "../../../src/bauten/bahnhofsbauten.ts";
import { streuung } from "../../../src/zug/grund/zufall.ts";
import type { Thema } from "../thema.ts";

export const thema: Thema = {
  pxJeMeter: 14,
  // The index of the land serves as seed, so the sizes of one land share it.
  bilder: ({ name = "Rheinfelden" }) =>
    (Object.keys(BAHNHOFSBAUTEN) as Bahnhofsland[]).flatMap((land, saat) =>
      (Object.keys(BAHNHOFSBAUTEN[land]) as Bahnhofsgroesse[]).map((groesse) => ({
        name: `${land}_${groesse}`,
        // The scatter is created inside the call, so drawing a picture again starts from the same
        // seed instead of continuing a used sequence.
        zeichne: (pxJeMeter: number) =>
          bahnhofsaufriss(land, groesse, name)(0, 0, breiteVon(land, groesse) * pxJeMeter, "#5f7486", streuung(saat)),
      })),
    ),
};

/*
 * Times laying the track of the sections whose boxes touch an area around Luzern.
 */
import { bench, describe } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { erzeugeAbbildung } from "../gegend/projektion.ts";
import { holeNetzgleisform } from "./netzgleis.ts";
import { abschnitteImKasten } from "./netzindex.ts";

await ladeTestdaten();
const umLuzern = abschnitteImKasten(8.1, 46.9, 8.6, 47.2);

describe("Netzgleise", () => {
  bench(`${umLuzern.length} Abschnitte um Luzern legen (Ziel 150 ms)`, () => {
    // Forms are cached per projection, so one made outside would leave later runs timing mere map
    // lookups.
    const { zuLage } = erzeugeAbbildung([8.3, 47]);
    for (const key of umLuzern) holeNetzgleisform(zuLage, key);
  });
});

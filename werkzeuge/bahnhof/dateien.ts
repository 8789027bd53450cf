// Die Modelle der Empfangsgebäude, je Land und Größe eines.
import { BAHNHOFSBAUTEN, type Bahnhofsgroesse, type Bahnhofsland } from "../../src/bauten/bahnhofsbauten.ts";
import type { Modell } from "../modelle/baukasten/modell.ts";
import type { Modelldatei } from "../modelle/modelldatei.ts";
import { baueBahnhof } from "./bauen.ts";
import { FELDNAMEN, maleFarbtafel } from "./farbtafel.ts";

/**
 * Wraps the mesh of one station in a Modell: the building as one node, the name sign as an empty
 * node that carries only its place and extras. bahnhofsdateien offers one entry for each country
 * and size.
 */
function bahnhofsmodell(land: Bahnhofsland, groesse: Bahnhofsgroesse): Modell {
  const { netz, schild } = baueBahnhof(land, groesse);
  const { lage, normale, index, feld, los } = netz;
  // Points at the middle of a colour field, counted from the bottom row as maleFarbtafel paints
  // them. Field 10 lands at (0.3125, 0.8125), away from the neighbouring colours.
  const uv1 = feld.flatMap((k) => [((k % 8) + 0.5) / 8, (7.5 - Math.floor(k / 8)) / 8]);
  const schildangaben = { art: "namensschild", stil: schild.stil, hoehe_m: schild.hoehe, platz_m: schild.platz, land };
  return {
    knoten: [
      {
        name: "bahnhof",
        ort: [0, 0, 0],
        extras: {},
        kinder: [],
        netz: { stoff: "m_farbe", lage, normale, index, uv: los.flatMap((wert) => [wert, 0]), uv1 },
      },
      { name: "schild", ort: [...schild.lage], extras: schildangaben, kinder: [] },
    ],
    extras: {},
    farbtafel: maleFarbtafel(land),
    tafelangaben: { farbfelder: Object.fromEntries(FELDNAMEN.map((name, k) => [name, k])) },
  };
}

export const bahnhofsdateien = (): Modelldatei[] =>
  (Object.keys(BAHNHOFSBAUTEN) as Bahnhofsland[]).flatMap((land) =>
    (Object.keys(BAHNHOFSBAUTEN[land]) as Bahnhofsgroesse[]).map((groesse) => ({
      name: `bahnhof/${land}_${groesse}`,
      // Building waits until baue() is called; listing the names costs no geometry.
      baue: () => bahnhofsmodell(land, groesse),
    })),
  );

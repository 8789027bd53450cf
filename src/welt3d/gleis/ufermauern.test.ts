/*
 * Checks on two real lines that findeUfermauern sets a wall wherever the ground beside the track
 * drops sharply. The line's geometry holds only inside the mitNetzstueckGeometrie callback, so
 * masks and ground heights are read there and only the list of drops found comes out.
 */
import "./leinwand.testhilfe.ts";
import { beforeAll, expect, it } from "vitest";
import { MAUER_Q, MAUERFUSS_Q } from "../../welt/land/mauermasse.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { weltModell3d } from "../weltstand.ts";
import { mitNetzstueckGeometrie } from "./aufLinie.ts";
import { stelleEchteStrecke } from "./echteStrecke.testhilfe.ts";
import { linie } from "./linie.ts";
import { bildeFreiMaske, richtungBei } from "./querschnitt.ts";
import { SCHOTTERFUSS_M } from "./schotterbett.ts";
import { findeUfermauern } from "./ufermauern.ts";

const STUFE_M = 1;

beforeAll(ladeTestdaten);

it.each([
  { wo: "am Rhein", strecke: "Kamp-Bornhofen|Filsen", posM: 2100 },
  { wo: "über der anderen Linie", strecke: "Hirsau|Calw", posM: 1103 },
])("eine Mauer steht überall, wo der Boden neben dem Gleis abbricht: $wo", async ({ strecke, posM }) => {
  const { x, z } = await stelleEchteStrecke(strecke, posM, 800);
  const stufen = mitNetzstueckGeometrie(strecke, () => {
    const frei = bildeFreiMaske();
    const mauern = rechneDurch(findeUfermauern(0, linie.N, SCHOTTERFUSS_M));
    const gefunden: { probe: number; seite: number; mauer: boolean }[] = [];
    // Starts at 1 because subarray below would take an index of -1 as counted from the end.
    for (let i = 1; i < linie.N; i++) {
      if (!frei[i] || Math.hypot(linie.gx[i] - x, linie.gz[i] - z) > 700) continue;
      const [tx, tz] = richtungBei(i);
      const boden = (quer: number) => weltModell3d.hoehe(linie.gx[i] - tz * quer, linie.gz[i] + tx * quer).h;
      for (const [nr, seite] of [-1, 1].entries()) {
        // Compares the ground 0.1 m inside the wall line with that 0.1 m beyond its foot; a drop
        // of 0.9 m is passed over, one of 1.2 m needs a wall.
        if (boden(seite * (MAUER_Q - 0.1)) - boden(seite * (MAUERFUSS_Q + 0.1)) < STUFE_M) continue;
        // An ihren Enden auf eine Probe genau.
        gefunden.push({ probe: i, seite, mauer: mauern[nr].subarray(i - 1, i + 2).includes(1) });
      }
    }
    return gefunden;
  })!;
  // Without this the next check would also pass if no drop had been found at all.
  expect(stufen.length).toBeGreaterThan(100);
  expect(stufen.filter(({ mauer }) => !mauer)).toEqual([]);
});

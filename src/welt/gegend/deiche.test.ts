/*
 * Measures the land just behind the shore at two coastal stations, once where deichhoehe raises a
 * dike and once where it gives 0. The helper loads the region, prepares the tiles around the
 * station and scans a grid for its highest point.
 */
import { beforeAll, expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../../zug/daten/spieldaten.ts";
import { ladeVonPlatte } from "../faeden/faeden.testhilfe.ts";
import { gegendSchluessel } from "./gegendschluessel.ts";

beforeAll(ladeTestdaten, 60_000);

/** Der höchste Punkt am Strand vor dem Endbahnhof, über dem Meer. */
async function strandhoehe(von: string, nach: string): Promise<number> {
  const gegend = await ladeVonPlatte({ gegend: gegendSchluessel({ von, nach, posM: 3000, halbM: 3000 }) });
  const { laenge, breite } = spieldaten.bahnhofsDaten.bahnhoefe[nach].lage!;
  const [x0, z0] = gegend.zuLage(laenge, breite);
  await gegend.vorbereiten(x0 - 600, z0 - 600, x0 + 600, z0 + 600);
  let hoch = -Infinity;
  for (let x = x0 - 500; x < x0 + 500; x += 8) {
    for (let z = z0 - 500; z < z0 + 500; z += 8) {
      const ufer = gegend.uferBei(x, z);
      // The band from 41 to 51 m encloses the crown, which lies between 44 and 48 m from the
      // shore.
      if (ufer && Math.abs(ufer.abstand - 46) < 5) hoch = Math.max(hoch, gegend.hoehe(x, z) - ufer.spiegel);
    }
  }
  return hoch;
}

it("schützt die Nordseeküste mit einem Deich und lässt die Ostsee offen", async () => {
  expect(await strandhoehe("Norden", "Norddeich")).toBeGreaterThan(4.5);
  expect(await strandhoehe("Schmarl", "Warnemünde")).toBeLessThan(4);
});

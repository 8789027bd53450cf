/*
 * Builds the track bed on a real stretch and looks for holes beside the ballast by casting rays
 * straight down. A ray that meets no mesh with dammMaterial is noted with its sample and side, and
 * the list must stay empty.
 */
import "./leinwand.testhilfe.ts";
import { Group, Mesh, Raycaster, Vector3 } from "three";
import { expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { mitBauziel } from "../weltstand.ts";
import { mitNetzstueckGeometrie } from "./aufLinie.ts";
import { stelleEchteStrecke } from "./echteStrecke.testhilfe.ts";
import { baueGleisbett } from "./gleisbett.ts";
import { dammMaterial } from "./gleisstoffe.ts";
import { holeGleisPunkt, linie, SCHRITT } from "./linie.ts";
import { SCHOTTERFUSS_M } from "./schotterbett.ts";

it("lässt zwischen Ufermauer und Böschung kein Loch", async () => {
  await ladeTestdaten();
  const strecke = "Sauldorf|Meßkirch";
  await stelleEchteStrecke(strecke, 2896, 700);
  mitNetzstueckGeometrie(strecke, () => {
    const [von, bis] = [1405, 1470];
    const gruppe = new Group();
    // Spreading the generator runs it to the end, so the whole bed is in the group before the
    // check.
    mitBauziel(gruppe, () => [...baueGleisbett(von, bis)]);
    // The Raycaster reads matrixWorld, which nothing has updated yet because no frame is drawn.
    gruppe.updateMatrixWorld(true);
    const damm = gruppe.children.filter((ding) => ding instanceof Mesh && ding.material === dammMaterial);
    const loecher: string[] = [];
    for (let i = von; i < bis; i++) {
      if (linie.bruecke[i] || linie.bruecke[i + 1]) continue;
      for (const seite of [-1, 1]) {
        // Midway between two samples and 0.3 m outside the ballast foot, where slope or wall must
        // take over.
        const { x, z, h } = holeGleisPunkt((i + 0.5) * SCHRITT, seite * (SCHOTTERFUSS_M + 0.3));
        const lot = new Raycaster(new Vector3(x, h + 5, z), new Vector3(0, -1, 0));
        if (lot.intersectObjects(damm).length === 0) loecher.push(`${i}, ${seite}`);
      }
    }
    expect(loecher).toEqual([]);
  });
}, 60_000);

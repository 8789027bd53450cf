/*
 * Builds a small world of four places in a row, one without a stop and one a junction, and checks
 * where platforms appear. It first probes the mask of each net piece, then lets planeHalte plan
 * the whole line. halteListe is empty until planeHalte has run, so that call must come before the
 * last two checks.
 */
import { expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import { linie, mitLinie } from "../gleis/linie.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { bahnsteigMaske, halteListe, planeHalte } from "./halte.ts";

it("legt Bahnsteige an die Enden der Netzstücke, wo Züge halten", () => {
  setzeTestwelt(
    {
      A: { x: 0, z: 0, hoehe: 400 },
      B: { x: 4000, z: 0, hoehe: 400, angaben: { halt: false } },
      "Abzweig C": { x: 8000, z: 0, hoehe: 400, angaben: { art: "abzweig" } },
      D: { x: 12000, z: 0, hoehe: 400, angaben: { perron_m: 300 } },
    },
    [
      { von: "A", nach: "B" },
      { von: "B", nach: "Abzweig C" },
      { von: "Abzweig C", nach: "D" },
    ],
  );
  setzeWelt(
    "test",
    testgegend(["A", "B", "Abzweig C", "D"], () => 400),
  );
  weltModell3d.netzVorbereiten(0, -100, 12000, 100);
  const proben = (key: string) => {
    // bahnsteigMaske takes no key but reads the current line, so the piece is put in its place for
    // this call.
    const maske = mitLinie({ ...linie, netzstueck: key }, bahnsteigMaske);
    const n = maske.length - 1;
    return [maske.indexOf(0), n - maske.lastIndexOf(0), maske[0], maske[n]];
  };
  // A's platform covers probes 0 to 105, so the first zero sits at 106; B has no stop and its end
  // stays 0.
  expect(proben("A|B")).toEqual([106, 0, 1, 0]);
  expect(proben("B|Abzweig C")).toEqual([0, 0, 0, 0]);
  expect(proben("Abzweig C|D")).toEqual([0, 156, 0, 1]);
  planeHalte();
  expect(halteListe.map(({ name }) => name)).toEqual(["A", "B", "D"]);
  expect(halteListe[2].s).toBeGreaterThan(halteListe[1].s + 7900);
});

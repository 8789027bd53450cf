/*
 * Checks when roads that become known later may still turn the field parcels of a tile. Each case
 * builds a model, adds roads field by field and compares the parcel angles before and after. A
 * long road from a distant field must turn farmland but leave a town alone. A road from a near
 * field must change the angles in both cases.
 */
import { expect, it } from "vitest";
import { KACHEL_M } from "../../zeichnen/natur/landschaft/weltmasse.ts";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Ort3d } from "../gegend/gegend.ts";
import type { Punkt } from "../gegend/projektion.ts";
import { GEWANN_M, gewannVon } from "../land/felder.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import type { Weltmodell } from "../welttypen.ts";
import { strassenRichtungVon } from "./strassenrichtung.ts";
import { feldSchluessel, type Strassenzug } from "./strassenzug.ts";

const strasse = (...p: Punkt[]): Strassenzug => ({ b: 5.5, belag: 1, o: [0, 0], p });

/**
 * Accepts a centre up to one parcel size outside the tile, on either side.
 */
const reichtHinein = (mitte: number, ab: number) => mitte > ab - GEWANN_M && mitte < ab + KACHEL_M + GEWANN_M;

/** Wie jedes Gewann gedreht ist, das in die Kachel ab x = 2000 und z = 0 reicht. */
function winkelDerKachel(welt: Weltmodell): number[] {
  const alle: number[] = [];
  // The fixed loop order lets two results be compared entry by entry.
  for (let ci = 6; ci < 11; ci++) {
    for (let cj = -2; cj < 4; cj++) {
      const { sx, sz, winkel } = gewannVon(ci, cj, strassenRichtungVon(welt));
      if (reichtHinein(sx, 2000) && reichtHinein(sz, 0)) alle.push(winkel);
    }
  }
  return alle;
}

it.each<[string, boolean, Ort3d[]]>([
  ["den Acker", true, []],
  ["keinen Häuserblock der Stadt", false, [[2200, 200, 0, 300_000]]],
])("dreht %s nach einer langen Straße, die von fern kommt und erst spät bekannt ist", (_, drehtSich, orte) => {
  setzeTestwelt({ A: { x: 0, z: 100, hoehe: 400 }, B: { x: 4000, z: 100, hoehe: 400 } }, [{ von: "A", nach: "B" }]);
  const welt = baueWeltmodell(
    testgegend(["A", "B"], () => 400, { orte }),
    "test",
    true,
  );
  welt.strassenHinzu([strasse([2000, 300], [3900, 300])], feldSchluessel(1, 0));
  // The baseline already includes a road, so the comparison is not between some direction and
  // none.
  const vorher = winkelDerKachel(welt);
  // Die Kachel wartet nur auf Felder, die näher als x = 3100 beginnen.
  welt.strassenHinzu([strasse([2500, 0], [2700, 900], [4500, 1500])], feldSchluessel(2, 0));
  const nachher = winkelDerKachel(welt);
  expect(nachher.some((winkel, k) => winkel !== vorher[k])).toBe(drehtSich);

  // Field (0, 0) borders on the tile's edge at x = 2000, so it counts in town as well.
  welt.strassenHinzu([strasse([1900, 0], [2100, 900])], feldSchluessel(0, 0));
  expect(winkelDerKachel(welt)).not.toEqual(nachher);
});

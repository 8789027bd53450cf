/*
 * Checks that a new line enters the box search and the distance to the nearest track once it is
 * shown, and that it gets no platform at an old dead end. The shown set is module state that
 * outlives a test, so it is emptied after each one.
 */
import { afterEach, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import { abschnitteUm, bemesseBahnsteig, netzAbstand, zeigeNeubauten } from "./netzindex.ts";

const MITTEN_AUF_DEM_NEUBAU = [6000, 0] as const;

/** In B endet das Gleis von 1903; ein Neubau führt weiter nach C. */
function setzeNeubau() {
  const ort = (x: number) => ({ x, z: 0, hoehe: 400 });
  setzeTestwelt({ A: ort(1000), B: ort(3000), C: ort(9000) }, [
    { von: "A", nach: "B" },
    { von: "B", nach: "C", variante: "neubau" },
  ]);
  return testgegend(["A", "B"], () => 400);
}

afterEach(() => zeigeNeubauten([]));

it("ein Neubau liegt in der Landschaft, sobald er begonnen ist", () => {
  const gegend = setzeNeubau();
  const [x, z] = MITTEN_AUF_DEM_NEUBAU;
  const lage = (schluessel: string[]) => {
    zeigeNeubauten(schluessel);
    const abstand = Math.round(netzAbstand(gegend.zuLage, x, z));
    return { dort: abschnitteUm(gegend, [x, z, x, z], 100), abstand };
  };
  // Without the new line the nearest track ends in B at x = 3000, 3000 m from the point.
  expect(lage([])).toEqual({ dort: [], abstand: 3000 });
  expect(lage(["neubau"])).toEqual({ dort: ["B|C"], abstand: 0 });
  expect(lage(["bauauftrag:ausbau:neubau"])).toEqual({ dort: ["B|C"], abstand: 0 });
  // A repair key names no new line, so the track vanishes again.
  expect(lage(["repariert:B-C@100"])).toEqual({ dort: [], abstand: 3000 });
});

it("hinter einem alten Gleisende bekommt der Neubau keinen zweiten Bahnsteig", () => {
  setzeNeubau();
  // At the dead end the whole 220 m platform lies on the old line, less 10 m.
  expect(bemesseBahnsteig("A|B", "B").bahnsteigM).toBe(210);
  expect(bemesseBahnsteig("B|C", "B").bahnsteigM).toBe(0);
});

/*
 * Builds small worlds with parallel lines on a slope and checks the ground that the world model
 * shapes around them. `hang` registers the lines, lays an even slope through both heights and
 * prepares the net before any height is asked. The tests then look across the slope at x = 2000,
 * halfway along the lines. The last one builds its own world to see how lines come and go.
 */
import { describe, expect, it } from "vitest";
import type { Bauwerk } from "../../zug/daten/netzdaten.ts";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import { baueWeltmodell } from "../weltmodell.ts";

/** Eine Linie auf 400 m und über ihr am gleichmäßigen Hang eine zweite. */
function hang(abstandM: number, hoeherM: number, bauwerke: Bauwerk[] = []) {
  const oben = 400 + hoeherM;
  setzeTestwelt(
    {
      A: { x: 0, z: 0, hoehe: 400 },
      B: { x: 4000, z: 0, hoehe: 400 },
      C: { x: 0, z: abstandM, hoehe: oben },
      D: { x: 4000, z: abstandM, hoehe: oben },
    },
    [
      { von: "A", nach: "B" },
      { von: "C", nach: "D", bauwerke },
    ],
  );
  // The untouched slope meets both lines at their own height: 400 at z = 0 and `oben` at
  // `abstandM`.
  const land = (_: number, z: number) => 400 + (hoeherM * z) / abstandM;
  const welt = baueWeltmodell(testgegend(["A", "B"], land), "x");
  welt.netzVorbereiten(0, -500, 4000, 500);
  return { land, welt, bei: (z: number) => welt.hoehe(2000, z).h };
}

describe("zwei Linien übereinander am Hang", () => {
  it.each([
    { abstandM: 60, hoeherM: 30, mauerM: 0 },
    { abstandM: 100, hoeherM: 55, mauerM: 0 },
    { abstandM: 39, hoeherM: 27, mauerM: 7 },
    { abstandM: 27, hoeherM: 15, mauerM: 7 },
  ])("$hoeherM m höher, $abstandM m daneben: Mauer von $mauerM m", ({ abstandM, hoeherM, mauerM }) => {
    const { land, welt, bei } = hang(abstandM, hoeherM);
    // Beide Betten sind frei, und keines hängt in der Luft.
    for (const quer of [-4, 0, 4]) {
      // The ground of the bed lies 0.4 m below the height of the line.
      expect(bei(quer)).toBeCloseTo(399.6, 1);
      expect(bei(abstandM + quer)).toBeCloseTo(399.6 + hoeherM, 1);
    }
    // Der Damm der oberen fällt gleich auf den Hang und verbreitert sich nicht zur Terrasse.
    for (let z = 14; z < abstandM - 14; z++) expect(Math.abs(bei(z) - land(0, z))).toBeLessThan(10);
    // Außer an der Mauer springt der Boden nirgends.
    for (let z = -150; z < abstandM + 150; z++) {
      // True when the 6 m step touches the strip from 7 to 5 m before the upper line, where the
      // wall may stand.
      const anDerMauer = z < abstandM - 5 && z + 6 > abstandM - 7;
      if (!anDerMauer) expect(Math.abs(bei(z + 6) - bei(z))).toBeLessThan(8);
    }
    // Measures the jump over 20 cm. A precision of −0.5 allows a difference of about 1.6 m.
    expect(bei(abstandM - 5.9) - bei(abstandM - 6.1)).toBeCloseTo(mauerM, -0.5);
    expect(welt.zweiGleiseAn("C|D")).toBe(true);
  });

  it("steigt vom offenen Gleis gleichmäßig zur Decke des Tunnels", () => {
    // The tunnel is as long as the whole upper line, which lies at 440 m, so the ground above it
    // must be more than 10 m higher.
    const { bei } = hang(60, 40, [{ art: "tunnel", bei_m: 4000, laenge_m: 4000 }]);
    for (const quer of [-4, 0, 4]) {
      expect(bei(quer)).toBeCloseTo(399.6, 1);
      expect(bei(60 + quer)).toBeGreaterThan(450);
    }
    for (let z = 0; z < 60; z++) expect(Math.abs(bei(z + 1) - bei(z))).toBeLessThan(3);
  });

  it("sieht eine Linie auch dann, wenn sie sich anmeldet, während eine ferne vergessen wird", () => {
    setzeTestwelt(
      {
        A: { x: 0, z: 0, hoehe: 400 },
        B: { x: 4000, z: 0, hoehe: 400 },
        C: { x: 2000, z: 60, hoehe: 430 },
        D: { x: 9000, z: 60, hoehe: 430 },
        E: { x: -29_000, z: 0, hoehe: 400 },
        F: { x: -28_000, z: 0, hoehe: 400 },
      },
      [
        { von: "A", nach: "B" },
        { von: "C", nach: "D" },
        { von: "E", nach: "F" },
      ],
    );
    const welt = baueWeltmodell(
      testgegend(["A", "B"], (_, z) => 400 + z / 2),
      "x",
    );
    // The calls go from the far line to the near one and then to the far end of C|D. By then E|F
    // must be gone, although the queried box still covers it.
    welt.netzVorbereiten(-28_500, -100, -28_000, 100);
    welt.netzVorbereiten(0, -100, 1000, 100);
    const vorher = welt.hoehe(3000, 30).h;
    welt.netzVorbereiten(8500, -100, 9000, 100);
    expect(welt.netzIn(-30_000, -100, 9000, 100)).toEqual(["A|B", "C|D"]);
    // C|D passes 30 m from this point, so registering it must change the height.
    expect(welt.hoehe(3000, 30).h).not.toBe(vorher);
  });
});

/*
 * Checks the drawn objects and ships through their SVG text and the bounding box that `svgKasten`
 * reads from it. The objects are measured for height, ground contact, night lighting and the
 * raised signal arm. The ships are drawn with many seeds and compared with their mirror image, and
 * flags, unknown kinds and the awning's arcs get checks of their own. Drawings are made at 18
 * units per metre, so boxes are divided by 18 where metres are compared.
 */
import { describe, expect, it } from "vitest";
import { svgKasten } from "../../zeichnen/svg/svgKasten.ts";
import { DINGE } from "./dinge.ts";
import { schiffStift, zeichneSonnendach } from "./schiffe/schiffStift.ts";
import { SCHIFFSARTEN, zeichneSchiff } from "./schiffe/schiffsarten.ts";

const zeichne = (name: string, nacht = false) => DINGE[name].zeichne({ jeMeter: 18, nacht });

describe("Dinge", () => {
  it.each([
    ["ding:gaslaterne", 4.16],
    ["ding:dorflaterne", 3.6],
    ["ding:bank", 0.84],
    ["ding:handkarren", 0.83],
    ["ding:laufbrunnen", 2.82],
    ["ding:zierbrunnen", 2.9],
    ["ding:pumpe", 1.62],
    ["ding:litfass", 3.74],
    ["ding:denkmal", 3.64],
    ["ding:denkmal:obelisk", 4.25],
    ["ding:denkmal:bueste", 2.6],
    ["ding:uhrsaeule", 3.95],
    ["ding:kiosk", 3.25],
    ["ding:bildstock", 3.32],
    ["ding:wegkreuz", 4.32],
    ["ding:hochstand", 5.55],
    ["bahn:telegrafenmast", 7.6],
  ])("%s steht auf dem Boden und ist %d m hoch", (name, hoehe) => {
    // Up is negative y, so `-y` is the height of the top edge and `y + height` the lower edge,
    // which has to lie at 0. One digit of precision allows a deviation of just under 0.05 m.
    const { y, height } = svgKasten(zeichne(name));
    expect([-y / 18, (y + height) / 18]).toEqual([expect.closeTo(hoehe, 1), expect.closeTo(0, 1)]);
  });

  it("sehen nachts genau dann anders aus, wenn sie leuchten", () => {
    for (const [name, { leuchtet = false }] of Object.entries(DINGE)) {
      // The name is passed along as the message, since a failure inside the loop would not say
      // which object it was.
      expect(zeichne(name) !== zeichne(name, true), name).toBe(leuchtet);
    }
  });

  it("das Signal hebt für die Fahrt den Flügel", () => {
    // Higher means smaller y; 10 units are about 0.56 m.
    expect(svgKasten(zeichne("bahn:signal")).y).toBeLessThan(svgKasten(zeichne("bahn:signalHalt")).y - 10);
  });
});

describe("Schiffe", () => {
  it.each(Object.entries(SCHIFFSARTEN))(
    "%s gelingt mit jeder Saat und fährt auch nach links",
    (art, { laengeM: [kurz, lang] }) => {
      for (let saat = 0; saat < 25; saat++) {
        const schiff = zeichneSchiff(art, 0, 0, 18, saat);
        const [rechts, links] = [schiff, zeichneSchiff(art, 0, 0, 18, saat, { richtung: -1 })].map(svgKasten);
        // A missing number or colour would not throw, it would end up as a word in the SVG text.
        expect(schiff).not.toMatch(/NaN|undefined/);
        expect(rechts.width / 18).toBeGreaterThan(kurz);
        expect(rechts.width / 18).toBeLessThan(lang + 6);
        // Mirroring at x = 0 turns a box from -20 to 300 into one from -300 to 20, so the left
        // edge of one and the right edge of the other add up to 0.
        expect(Math.abs(links.x + rechts.x + rechts.width)).toBeLessThan(0.3);
      }
    },
  );

  it("kennt keine fremden Arten und zeigt die verlangte Flagge", () => {
    // Plain objects inherit a `constructor`, so a bare lookup by name would find something here.
    expect(zeichneSchiff("constructor", 0, 0, 18, 7)).toBe("");
    expect(zeichneSchiff("dampfschwalbe", 0, 0, 18, 7, { flagge: "reich" })).not.toBe(
      zeichneSchiff("dampfschwalbe", 0, 0, 18, 7),
    );
  });

  it.each([
    [4.4, 6],
    [0.5, 2],
  ])("ein Sonnendach von %d m hat %d Bögen", (lang, boegen) => {
    const dach = zeichneSonnendach(schiffStift(0, 0, 18, 10), 0, lang, 3, "#fff", "#f00", [], 0);
    expect(dach.match(/Q/g)).toHaveLength(boegen + 1);
  });
});

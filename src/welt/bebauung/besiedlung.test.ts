/*
 * Builds small world models on a test network and asks them what stands at given places: houses by
 * region and setting, special sites such as gas holders or mills, and trees by height and water.
 * The helper welt joins the network, a round village and a small catalogue, and a test overrides
 * what it wants to differ. The network is shared state: setzeTestwelt has to run before
 * baueWeltmodell, and beforeEach restores it.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import type { Gegend } from "../gegend/gegend.ts";
import { katalogAus } from "../kachel/kachel.testhilfe.ts";
import { LANDKLASSE } from "../land/landklassen.ts";
import { baueWeltmodell } from "../weltmodell.ts";

/**
 * cascina is filed under Lombardei, yet a test expects it in Piemont; stehtIn can grant that only
 * through baugegendVon. spritzenhaus names no region, since bauartenFuer adds it itself where a
 * region has no fire station.
 */
const KATALOG = katalogAus([
  ["uri_hof", "hof", 12, "Uri"],
  ["bahnwaerterhaus", "hof", 7, "Uri"],
  ["uri_kapelle", "kapelle", 6, "Uri"],
  ["uri_stadthaus", "stadthaus", 12, "Uri"],
  ["gemeindehaus", "dorfbau", 12, "Uri"],
  ["bockwindmuehle", "dorfbau", 9, "Uri"],
  ["stadtrathaus", "grossbau", 30, "Uri"],
  ["spritzenhaus", "dorfbau", 6],
  ["gasometer", "lager", 30, "Uri"],
  ["aussichtsturm", "nebenbau", 7, "Uri"],
  ["cascina", "hof", 20, "Lombardei"],
]);

// One test below lays a different network, so this one has to be set again before each test.
beforeEach(() =>
  setzeTestwelt(
    {
      A: { x: 0, z: 0, hoehe: 400, angaben: { region: "Uri" } },
      B: { x: 12_000, z: 0, hoehe: 400, angaben: { region: "Piemont", land: "IT" } },
    },
    [{ von: "A", nach: "B" }],
  ),
);

/** Ein Ort von 300 m um (2000, 1000), sonst Wiese. */
function welt(mehr: Partial<Gegend> = {}) {
  const klasse = (x: number, z: number) => (Math.hypot(x - 2100, z - 900) < 300 ? LANDKLASSE.ort : LANDKLASSE.wiese);
  // mehr is spread last and wins. A test that passes only klasse leaves klasseRoh on the village
  // circle.
  const gegend = testgegend(["A", "B"], () => 400, { regionen: ["Uri"], klasse, klasseRoh: klasse, ...mehr }, [12_000]);
  return baueWeltmodell(gegend, "test", false, KATALOG);
}

/**
 * The choice of house varies with the position, so a single point would prove little. The distinct
 * names found at 200 points, x from 2000 to 2199, are sorted to allow an exact comparison.
 */
const laengs = (wahl: (x: number) => string) =>
  [...new Set(Array.from({ length: 200 }, (_, k) => wahl(2000 + k)))].sort();

describe("Hauswahl", () => {
  it("baut nach der Region des Platzes, nicht nach der des Fensters", () => {
    const w = welt();
    // x = 11 000 falls into the region cell whose middle is at 11 500, close to B, while REGION
    // remains the first region of the window.
    expect([w.REGION, w.regionAm(11_000, 0), w.landAm(11_000, 0)]).toEqual(["Uri", "Piemont", "IT"]);
    expect(w.hausFuer("yes", 12, 0, 0, 11_000, 500)).toBe("cascina");
    expect(w.HAUSARTEN_URI).toEqual(expect.arrayContaining(["cascina", "uri_hof", "spritzenhaus", "gasometer"]));
  });

  it("stellt den Bahnwärter nur einsam ans Gleis und die Windmühle nie an die Straße", () => {
    const w = welt();
    expect(laengs((x) => w.hausFuer("yes", 12, 0, 0, x, 30))).toEqual(["bahnwaerterhaus", "uri_hof"]);
    // The same stretch, but inside the village and 900 from the track: the bahnwaerterhaus is
    // gone, and bockwindmuehle is missing although its role is dorfbau.
    expect(laengs((x) => w.hausFuer("yes", 12, 0, 4, x, 900))).toEqual(["gemeindehaus", "spritzenhaus", "uri_hof"]);
  });

  it("baut im Kern einer Stadt Stadthäuser, und eine Kapelle, wo es keine Kirche gibt", () => {
    const w = welt({ orte: [[2100, 900, 0, 90_000]] });
    expect(laengs((x) => w.hausFuer("yes", 12, 0, 4, x, 900))).toEqual(["stadtrathaus", "uri_stadthaus"]);
    // The catalogue holds no type with the role kirche, so the request has to fall back to the
    // chapel.
    expect(w.hausFuer("church", 30, 0, 4, 2100, 900)).toBe("uri_kapelle");
    expect([w.rathausAm(2100, 900, true), w.rathausAm(2100, 900, false)]).toEqual(["stadtrathaus", "gemeindehaus"]);
  });

  it("merkt sich keinen Ortskern, solange Landklassen fehlen", () => {
    const gegend = testgegend(["A", "B"], () => 400);
    const w = baueWeltmodell(gegend, "test", false, KATALOG);
    // This query also makes the model calculate without land classes. The later one then shows
    // that vergissVorlaeufiges has dropped that result.
    expect(w.kernAbstand(900, 900)).toBe(Infinity);
    gegend.setzeKlassenBlock(0, 0, new Uint8Array(1600).fill(LANDKLASSE.ort));
    w.vergissVorlaeufiges();
    expect(w.kernAbstand(900, 900)).toBeLessThan(60);
  });
});

describe("Sonderstellen", () => {
  const alle = (mehr: Partial<Gegend>, name: string) =>
    welt(mehr)
      .sonderStellen(0, -2000, 6000, 3000)
      .filter((s) => s.name === name);

  it("gibt der Großstadt zwei Gruppen von vier Gasbehältern an der Bahn", () => {
    const behaelter = alle({ orte: [[3000, 400, 0, 250_000]] }, "gasometer");
    expect(behaelter.map(({ x }) => Math.sign(x - 3000))).toEqual([1, 1, 1, 1, -1, -1, -1, -1]);
    // With zero digits, toBeCloseTo accepts a deviation of less than 0.5.
    for (const { z } of behaelter) expect(Math.abs(z)).toBeCloseTo(60, 0);
  });

  it("stellt neben das Gleis eines Güterhalts, was dort verladen wird", () => {
    const ort = (x: number, z: number, angaben = {}) => ({ x, z, hoehe: 400, angaben });
    // The line from N to S crosses the one from A to B at x = 2900, right beside the halt B with
    // its loading place.
    setzeTestwelt({ A: ort(0, 0), B: ort(3000, 0, { verlad: true }), N: ort(2900, -1500), S: ort(2900, 1500) }, [
      { von: "A", nach: "B" },
      { von: "N", nach: "S" },
    ]);
    // Without KATALOG the model uses its default catalogue, as the small one has neither of the
    // two expected types.
    const w = baueWeltmodell(
      testgegend(["A", "B"], () => 400),
      "test",
      true,
    );
    const stellen = w.sonderStellen(2700, -300, 3300, 300);
    expect(stellen.map(({ name }) => name)).toEqual(["schuettgut_buehne", "ladekran"]);
    expect(w.HAUSARTEN_URI).toEqual(expect.arrayContaining(["schuettgut_buehne", "ladekran"]));
    for (const { x, z, lang, sonst = [] } of stellen) {
      expect(Math.abs(z)).toBeLessThan(25);
      for (const [px, pz] of [[x, z], ...sonst]) {
        expect(Math.abs(pz)).toBeLessThan(55);
        // The sites must also keep clear of the crossing line at x = 2900, by half their length
        // and 7 more.
        expect(Math.abs(px - 2900)).toBeGreaterThan(lang / 2 + 7);
      }
    }
  });

  it("stellt die Windmühle vor das Dorf und den Turm auf die Kuppe", () => {
    const muehlen = alle({}, "bockwindmuehle");
    expect(muehlen.length).toBeGreaterThan(0);
    // The mills must stand between 360 and 620 from the centre, thus at least 60 outside the
    // village, whose radius is 300.
    for (const { x, z } of muehlen) expect(Math.abs(Math.hypot(x - 2100, z - 900) - 490)).toBeLessThan(130);
    // A cone with its peak of 700 at (4000, 2000); it falls by 0.2 per metre and meets the plain
    // of 400 after 1500 m.
    const hoehe = (x: number, z: number) => 400 + Math.max(0, 300 - 0.2 * Math.hypot(x - 4000, z - 2000));
    const [turm, ...weitere] = alle({ hoehe }, "aussichtsturm");
    expect([Math.hypot(turm.x - 4000, turm.z - 2000) < 120, weitere]).toEqual([true, []]);
    expect(alle({}, "aussichtsturm")).toEqual([]);
  });
});

describe("Wald", () => {
  it("wechselt mit der Höhe und hat am Wasser Erlen", () => {
    const w = welt({ klasse: (x) => (x > 0 ? LANDKLASSE.wasser : LANDKLASSE.wald) });
    expect([1299, 1300].map((h) => w.waldMix(h).fichte)).toEqual([45, 62]);
    expect(w.nadelAnteil(0, 0, 1900)).toBe(1);
    // The random source is fixed at 0.8, so the distance to the water is all that differs. At this
    // height the mix holds nothing but conifers, so the alder can come only from the shore.
    expect([-10, -100].map((x) => w.baumArt(x, 0, 1900, () => 0.8))).toEqual(["schwarzerle", "arve"]);
  });
});

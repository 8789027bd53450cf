/*
 * Scatters distant places through the real generator and checks number, role, height and tone of
 * the houses. The helper streue builds a made-up landscape, lets a Fernortliste pick the places
 * and turns the flat number lists back into readable houses. Tests that need memory across several
 * windows pass the same list to each call; otherwise every call starts with a fresh one.
 */
import { describe, expect, it } from "vitest";
import type { Ort3d } from "../../welt/gegend/gegend.ts";
import { type Fernblick, Fernortliste, streueFernorte } from "./fernorte.ts";

const ROLLEN = ["kirche", "stadthaus", "hof", "dorfbau"];

function streue(
  orte: Ort3d[],
  { x = 0, wasserAb = Infinity, genauBisM = 12000, gelaendeDa = true, liste = new Fernortliste() } = {},
) {
  // The raw class 255 means unknown, so water is decided by fernWasser alone. The heights 400 and
  // 300 differ so that a result shows which ground it came from.
  const gegend: Fernblick["gegend"] = {
    klasse: () => 0,
    klasseRoh: () => 255,
    fernWasser: (hx) => Number(hx > wasserAb),
    hoehe: () => 400,
    hoeheDa: () => gelaendeDa,
    fernHoehe: () => 300,
  };
  const lauf = streueFernorte({
    gegend,
    orte: liste.ergaenze(orte, x, 0, 15000),
    x,
    z: 0,
    innenM: 2800,
    aussenM: 15000,
    genauBisM,
    waehle: (rolle) => ROLLEN.indexOf(rolle),
  });
  // The lists are the generator's return value, which a for-of loop would throw away, so it is
  // stepped by hand.
  let schritt = lauf.next();
  while (!schritt.done) schritt = lauf.next();
  return schritt.value.flatMap((liste, nr) =>
    Array.from({ length: liste.length / 5 }, (_, k) => ({
      rolle: ROLLEN[nr],
      x: liste[5 * k],
      h: liste[5 * k + 1],
      ton: liste[5 * k + 4],
    })),
  );
}

describe("ferne Orte", () => {
  // 7000 / 14 would be 500 houses and is capped at 320; 20 / 14 rounds to 1 and is raised to 5.
  // Without a size the class decides: 220.
  it.each([
    ["Großstadt", [12000, 0, 0, 7000], 320],
    ["Stadt ohne Zahl", [12000, 0, 0, 0], 220],
    ["Weiler", [6000, 0, 3, 20], 5],
    ["zu nah", [2000, 0, 2, 0], 0],
    ["zu fern", [16000, 0, 2, 0], 0],
  ])("%s", (_, ort, haeuser) => {
    expect(streue([ort as Ort3d])).toHaveLength(haeuser);
  });

  it("gibt dem Dorf eine Kirche, die Höhe des gezeigten Bodens und einen Ton, der nicht schwindet", () => {
    const dorf = streue([[11000, 0, 2, 0]]);
    // The village reaches at most 288 m from its centre at 11000 m, so every house lies beyond
    // 9000 and within 12000.
    expect(streue([[11000, 0, 2, 0]], { genauBisM: 9000 }).every(({ h }) => h === 300)).toBe(true);
    expect(dorf.filter(({ rolle }) => rolle === "kirche")).toHaveLength(1);
    expect(dorf.every(({ h, ton }) => h === 400 && ton > 10.9 && ton < 11.1)).toBe(true);
  });

  it("lässt die übrigen Häuser stehen, wo sie sind, wenn einige ins Wasser oder zwischen die Kacheln fallen", () => {
    const stadt: Ort3d[] = [[6000, 0, 0, 0]];
    const alle = streue(stadt);
    // From 3100 the centre is 2900 m away and still counts, while houses nearer than 2800 m drop
    // out.
    for (const rest of [streue(stadt, { x: 3100 }), streue(stadt, { wasserAb: 6000 })]) {
      expect(rest.length).toBeLessThan(alle.length - 50);
      expect(alle).toEqual(expect.arrayContaining(rest));
    }
  });

  it("behält Orte samt ihrem Boden, die ein neues Fenster noch nicht geladen hat", () => {
    const liste = new Fernortliste();
    const [dorf, weiler]: Ort3d[] = [
      [11000, 0, 2, 0],
      [6000, 0, 3, 20],
    ];
    const vorher = streue([dorf, weiler], { liste });
    // The heights remembered from the first run keep the houses at 400 although no terrain is
    // loaded now.
    expect(streue([[...weiler]], { liste, gelaendeDa: false })).toEqual(vorher);
    streue([], { x: 40_000, liste });
    expect(streue([], { liste })).toEqual([]);
  });
});

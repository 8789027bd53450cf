/*
 * Asks whether a train that stops on a slope stays put, running the search to its end on
 * hand-built tracks. One case is an ordinary ramp it would roll back down, the other a rack
 * section where it stands only while the engine has steam.
 */
import { expect, it } from "vitest";
import { testlok } from "../../../lauf/lauf.testhilfe.ts";
import { rechneDurch } from "../../../zug/grund/scheiben.ts";
import { Strecke } from "../../../zug/strecke/strecke.ts";
import { findeRueckrollen } from "./rueckrollen.ts";

// biome-ignore lint/correctness/useYield: Die Lok zieht hier alles.
const zieht = function* () {
  // No pull ever fails here, so the advice in fehlt turns on braking alone.
  return true;
};

it("findet die Rampe, auf der ein wartender Zug zurückrollte, und sagt, was ihm fehlt", () => {
  const strecke = new Strecke();
  strecke.laengeM = 10_000;
  strecke.segmente = [
    { type: "grade", start: 1000, end: 3000, params: { slope: 0.03 } },
    { type: "grade", start: 4000, end: 6000, params: { slope: -0.05 } },
  ];
  const finde = (haftFaktor: number, wagenKg: number, bisM = 9000) => {
    const zug = { vorratKg: 8000, wagenKg, wagenLeerKg: wagenKg / 2, wagen: 10, bremser: 0, haftFaktor };
    const rest = { strecke, abM: 0, bisM, bekannt: true, geplant: true, ohneSchwung: false };
    return rechneDurch(findeRueckrollen(rest, { lok: testlok, zug, hoechstKmh: 50 }, zieht));
  };
  expect(finde(1, 180_000)).toBeNull();
  expect(finde(0.36, 10_000)).toBeNull();
  const rollt = finde(0.36, 180_000);
  // Rolling back reverses the track: the 0.03 climb becomes the descent, while the steeper 0.05
  // fall becomes a climb and must not be reported.
  expect(rollt).toMatchObject({ promille: 30, fehlt: expect.stringMatching(/Bremserhaus$/) });
  expect(rollt!.beiKm).toBeCloseTo(1, 0);
  // The trip ends 100 m before the ramp begins, so the same train meets no slope to roll back on.
  expect(finde(0.36, 180_000, 900)).toBeNull();
});

it.each([
  ["hinauf", 0.2],
  ["hinab", -0.2],
])("zählt auf der Zahnstange %s keinen Gegendampf, den eine kalte Lok nicht hat", (_, slope) => {
  const strecke = new Strecke();
  strecke.laengeM = 5000;
  strecke.segmente = [
    { type: "zahnstange", start: 0, end: 5000, params: {} },
    { type: "grade", start: 500, end: 4500, params: { slope } },
  ];
  const lok = { ...testlok, zahnrad: true, zahnradbremse: true };
  const rest = { strecke, abM: 0, bisM: 5000, bekannt: true, geplant: true, ohneSchwung: false };
  const finde = (wagen: number, bremser: number) => {
    const zug = { vorratKg: 8000, wagenKg: 16_000 * wagen, wagenLeerKg: 6000 * wagen, wagen, bremser };
    return rechneDurch(findeRueckrollen(rest, { lok, zug, hoechstKmh: 20 }, zieht));
  };
  expect(finde(0, 0)).toBeNull();
  // The gradient counts without its sign, giving 200 both ways; rack and slope first overlap at
  // 500 m.
  expect(finde(1, 0)).toMatchObject({ promille: 200, beiKm: 0.5, nurMitDampf: true });
  expect(finde(1, 0)!.fehlt).toBe("es helfen nur weniger Wagen, oder einer davon mit Bremserhaus");
  expect(finde(1, 1)).toBeNull();
});

/*
 * Checks how snow depth and drifts change from night to night. Most tests build a small state, run
 * one or more nights with constant weather and compare what is left in it. The weather function
 * stands in for the real one, so temperatures and amounts can be followed by hand. The test
 * network is set up first, because the drift sites are derived from it.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import { rechneTagesanfang } from "../../zug/grund/kalender.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { testlok } from "../lauf.testhilfe.ts";
import {
  aktualisiereSchneewehen,
  erzeugeSchneelage,
  holeWehenStellen,
  leseSchneeInHoehe,
  rechneSchneegrenzeM,
} from "./schnee.ts";
import { findeWetterstation, type Stationswetter } from "./wetterstationen.ts";

/**
 * The key of a drift site: the start and end of its track section, then the position in metres
 * where the obstacle begins.
 */
const WEHE = "Sissach-Olten@6000";
const TAG_MS = 86_400_000;
const heute = rechneTagesanfang(Date.UTC(2025, 0, 20, 12));
const basel = { breite: 47.55, laenge: 7.59 };

/**
 * Returns a weather function that ignores station and time, so every hour of the night is the
 * same.
 */
const wetter =
  (temperaturC: number, niederschlagMmH = 0, boeenKmh = 40) =>
  (): Stationswetter => ({
    temperaturC,
    niederschlagMmH,
    boeenKmh,
  });

/**
 * Overwrites height and exposure directly in the cached site. This has to follow setzeTestnetz,
 * since the cache is dropped when the data changes.
 */
function baueNetz(hoehe_m = 950): void {
  setzeTestnetz({ zugtypen: { rocket: testlok } });
  const stelle = [...holeWehenStellen().values()][0];
  Object.assign(stelle, { hoeheM: hoehe_m, lage: 1 });
}

/**
 * Puts 50 cm at every height of every station, so a lack of lying snow can't stop a drift from
 * growing.
 */
function verschneit(wehen: Spielzustand["wehen"] = {}) {
  const schneelage = erzeugeSchneelage();
  for (const stufen of Object.values(schneelage)) stufen.fill(50);
  return { wehen, schneelage };
}

describe("Schneelage", () => {
  beforeEach(() => baueNetz());

  it("gibt die Schneegrenze zwischen den Höhenstufen", () => {
    const grenze = (...cm: number[]) => rechneSchneegrenzeM({ [findeWetterstation(basel)]: cm }, basel);
    // 4 cm at the highest level is under the 5 cm for closed snow cover, so there is no snow line.
    expect(grenze(0, 0, 0, 0, 0, 4)).toBe(Number.POSITIVE_INFINITY);
    expect(rechneSchneegrenzeM({}, basel)).toBe(Number.POSITIVE_INFINITY);
    expect(grenze(5, 9, 9, 9, 9, 9)).toBe(0);
    // 5 cm is reached halfway between 0 cm at 400 m and 10 cm at 600 m, hence 500 m.
    expect(grenze(0, 0, 10, 20, 30, 40)).toBe(500);
    // Below the lowest and above the highest level the edge values apply; 500 m lies midway
    // between 2 and 4.
    expect([100, 500, 2000].map((m) => leseSchneeInHoehe([1, 2, 4, 5, 6, 7], m))).toEqual([1, 3, 7]);
  });

  it("wächst mit Schneefall und schmilzt unten zuerst", () => {
    const zustand = { wehen: {}, schneelage: erzeugeSchneelage() };
    aktualisiereSchneewehen(zustand, heute, wetter(-3, 1));
    const neu = [...zustand.schneelage["Basel SBB"]];
    expect(neu[0]).toBeGreaterThan(15);
    // More precipitation falls higher up, and at -3 °C all of it stays as snow.
    expect(neu[5]).toBeGreaterThan(neu[0]);
    aktualisiereSchneewehen(zustand, heute + TAG_MS, wetter(4));
    expect(zustand.schneelage["Basel SBB"][0]).toBeLessThan(neu[0] - 6);
    // At 4 °C in Basel it is about -2 °C at 1200 m, so the snow there just settles by roughly two
    // percent.
    expect(zustand.schneelage["Basel SBB"][5]).toBeGreaterThan(neu[5] - 2);
  });
});

describe("Wehen", () => {
  beforeEach(() => baueNetz());

  // Each thaw day drops a drift by one step to the minimum depth of the step below, whatever its
  // exact depth was. The last row stays just under the threshold of 5 °C.
  it.each([
    // Tiefe vorher, Temperatur an der Stelle, Tiefe nachher
    [260, 5, 110],
    [150, 5, 40],
    [45, 5, undefined],
    [260, 4.9, 260],
  ])("%s cm werden an einem Tag mit %s °C zu %s", (cm, temperaturC, nachher) => {
    const zustand = verschneit({ [WEHE]: { cm, rest: [6100, 6200] } });
    const { stelle, hoeheM } = holeWehenStellen().get(WEHE)!;
    const stationsHoehe = stelle === "Olten" ? 396 : 277;
    // The function takes the weather at the station, so the height difference to the site is added
    // back. The tiny surplus keeps rounding from pushing exactly 5 °C under the threshold.
    aktualisiereSchneewehen(zustand, heute, wetter(temperaturC + (hoeheM - stationsHoehe) * 0.0065 + 1e-9));
    // For undefined the && yields undefined, which is what a drift that has vanished leaves
    // behind.
    expect(zustand.wehen[WEHE]).toEqual(nachher && { cm: nachher, rest: [6100, 6200] });
  });

  // 899 and 900 m lie on either side of the height from which a drift may reach 400 cm instead of
  // 240.
  it("wachsen nur auf liegendem Schnee, höchstens bis zu ihrer Höhe, und sind danach wieder ganz", () => {
    for (const [hoeheM, hoechstens] of [
      [899, 240],
      [900, 400],
    ]) {
      baueNetz(hoeheM);
      const zustand = verschneit({ [WEHE]: { cm: 60, rest: [6100, 6200] } });
      for (let tag = 0; tag < 30; tag++) aktualisiereSchneewehen(zustand, heute + tag * TAG_MS, wetter(-8, 2, 90));
      // The gap stored in rest is gone, because growth writes a new entry with the depth alone.
      expect(zustand.wehen).toEqual({ [WEHE]: { cm: hoechstens } });
    }
    // At 0.1 mm an hour less than 4 cm can gather at 900 m in a day, too little for closed cover
    // and thus for a drift.
    const kahl = { wehen: {}, schneelage: erzeugeSchneelage() };
    aktualisiereSchneewehen(kahl, heute, wetter(-8, 0.1));
    expect(kahl.wehen).toEqual({});
  });

  it("bleiben unter dem Zug, wie sie sind, und verschwinden mit ihrer Stelle", () => {
    const zustand = verschneit({ [WEHE]: { cm: 60 }, "Fort-Weg@1": { cm: 90 } });
    // The site in the set neither grows nor thaws, while the unknown "Fort-Weg@1" is removed all
    // the same.
    aktualisiereSchneewehen(zustand, heute, wetter(-8, 2), new Set([WEHE]));
    expect(zustand.wehen).toEqual({ [WEHE]: { cm: 60 } });
    expect(zustand).toMatchObject({ wehenNachtMs: heute, wehenStand: 1 });
  });
});

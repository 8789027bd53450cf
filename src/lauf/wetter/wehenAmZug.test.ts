/*
 * Drives a single locomotive through one drift and checks what remains in the saved state and on
 * the route. Each move sets the position and runs the clearing step, which shortens or deletes the
 * drift and informs the route only when its counter has changed. Snow walls stay untouched.
 */
import { describe, expect, it, vi } from "vitest";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import { Strecke } from "../../zug/strecke/strecke.ts";
import { baueZustand, testlok } from "../lauf.testhilfe.ts";
import { merkeGeseheneWehen, raeumeDurchfahreneWehen } from "./wehenAmZug.ts";

const WEHE = "Sissach-Olten@6000";

describe("der Zug in der Wehe", () => {
  function fahre(rueck: boolean) {
    setzeTestnetz({ zugtypen: { rocket: testlok } });
    const strecke = new Strecke();
    const params = {
      art: "schneeverwehung",
      wehe_id: WEHE,
      wehe_von: 6000,
      wehe_bis: 6100,
      wehe_x0: 1000,
      wehe_rueck: rueck,
    };
    strecke.alleSegmente = [{ type: "obstacle", start: 1000, end: 1100, params }];
    const zustand = baueZustand({ wehen: { [WEHE]: { cm: 60 } }, wehenGesehen: {}, wehenStand: 1 });
    const bis = (spitzeM: number) => {
      // The position is the middle of the train, so half the length is taken off to put its nose
      // at spitzeM.
      zustand.streckePositionM = spitzeM - testlok.laenge_mit_tender_m / 2;
      raeumeDurchfahreneWehen(zustand, strecke);
    };
    return { strecke, zustand, bis };
  }

  it.each([
    [false, [6050, 6100], 1050, 1100],
    [true, [6000, 6050], 1050, 1100],
  ])("räumt, was er durchfahren hat (rückwärts %s)", (rueck, rest, start, end) => {
    const { strecke, zustand, bis } = fahre(rueck);
    bis(900);
    expect(strecke.segmente).toMatchObject([{ start: 1000, end: 1100, params: { wehe_stufe: 1, kraft_kn: 4 } }]);
    // 50 m are driven. Forwards the lower edge rises to 6000 + 50, in reverse the upper edge falls
    // to 6100 - 50; on the route both leave 1050 to 1100.
    bis(1050);
    expect(zustand.wehen[WEHE].rest).toEqual(rest);
    expect(strecke.segmente).toMatchObject([{ start, end }]);
    const melde = vi.spyOn(strecke, "setzeWehen");
    // The remaining segment now starts at the clearing point and is skipped, so the counter stands
    // still and the route hears nothing.
    bis(1050);
    expect(melde).not.toHaveBeenCalled();
    bis(1200);
    expect(zustand.wehen).toEqual({});
    expect(strecke.segmente).toEqual([]);
    expect(melde).toHaveBeenCalledTimes(1);
  });

  it("räumt keine Schneemauer und merkt sich, was er gesehen hat", () => {
    const { strecke, zustand, bis } = fahre(false);
    zustand.wehen[WEHE].cm = 250;
    bis(1200);
    expect(zustand.wehen[WEHE]).toEqual({ cm: 250 });
    // The whole train is already past the drift, so it does not count as seen. With the nose at
    // 1100 it lies under the train.
    merkeGeseheneWehen(zustand, strecke, 77);
    expect(zustand.wehenGesehen).toEqual({});
    bis(1100);
    merkeGeseheneWehen(zustand, strecke, 77);
    expect(zustand.wehenGesehen).toEqual({ [WEHE]: 77 });
  });
});

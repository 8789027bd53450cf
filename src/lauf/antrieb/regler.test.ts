/*
 * Pins down the limits of the two levers and the lag of the regulator. The first test moves levers
 * on a whole context and reads the state back; the second feeds the lag function its own result,
 * step after step.
 */
import { describe, expect, it } from "vitest";
import { baueKontext, elektrischeTestlok, testlok } from "../lauf.testhilfe.ts";
import { fuehreReglerNach, stelleBremse, stelleRegler } from "./regler.ts";

const elektrolok = elektrischeTestlok();

describe("Hebel", () => {
  it("bleiben in ihren Grenzen und rasten an der elektrischen Lok ein", () => {
    const kontext = baueKontext();
    stelleRegler(kontext, 150);
    stelleBremse(kontext, -20);
    expect([kontext.zustand.zugGashebel, kontext.zustand.zugBremse]).toEqual([1, 0]);
    // A derailed train ignores the lever, so the 1 set before has to survive the 30 percent.
    kontext.zustand.zugEntgleist = true;
    stelleRegler(kontext, 30);
    expect(kontext.zustand.zugGashebel).toBe(1);
    const elektrisch = baueKontext({}, elektrolok);
    stelleRegler(elektrisch, 30);
    expect(elektrisch.zustand.zugGashebel).toBe(0.25);
  });

  it("folgen der Hand erst nach Sekunden, in Fahrt mit der Steuerung noch später", () => {
    const oeffne = (kmh: number) => {
      let ist = 0;
      let s = 0;
      for (; ist < 1; s += 0.01) ist = fuehreReglerNach(ist, 1, testlok, kmh, 0.01);
      return s;
    };
    // 0,15 · 10 bar · zwei Kolben von 440 mm drücken mit 4,56 kN
    expect(oeffne(0)).toBeCloseTo(1 + 4.56 / 2, 1);
    // 40 km/h lies above the 10 km/h from which the full 1.5 s are added.
    expect(oeffne(40) - oeffne(0)).toBeCloseTo(1.5, 1);
    // A negative position takes over the target at once, without any lag.
    expect(fuehreReglerNach(-1, 0.7, testlok, 0, 0.01)).toBe(0.7);
    expect(fuehreReglerNach(0, 0.7, elektrolok, 0, 0.01)).toBe(0.7);
  });
});

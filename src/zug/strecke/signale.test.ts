/*
 * Checks where entry signals are placed and when they show red. The first group gives station
 * lists to `setzeEinfahrsignale`; the second asks `rotNachUhr` and `rotEndeNachUhr` for the state
 * at a given time.
 */
import { describe, expect, it } from "vitest";
import { setzeSpieldaten } from "../daten/spieldaten.ts";
import { ROT_ABSCHNITT_MS, rotEndeNachUhr, rotNachUhr, setzeEinfahrsignale } from "./signale.ts";

describe("Einfahrsignale", () => {
  // Runs while the tests are collected, once for the whole group. Only `Nah` sets its own
  // distance.
  setzeSpieldaten({ bahnhofsDaten: { bahnhoefe: { A: {}, Nah: { signal_vor_m: 200 }, B: {}, C: {} } } });
  const station = (schluessel: string, vonM: number, istStart = false) => ({ schluessel, vonM, istStart });

  it("stehen vor den Bahnsteigen, aber nicht am Rand des Plans", () => {
    // Without an own distance the signal stands 260 m ahead. B at 250 would get -10 and C 9730,
    // too close to the end at 9740; `Nah` gets 250 - 200 = 50.
    const signale = setzeEinfahrsignale(
      [station("A", 0, true), station("B", 250), station("Nah", 250), station("B", 4000), station("C", 9990)],
      9740,
    );
    expect(signale.map(({ schluessel, beiM }) => [schluessel, beiM])).toEqual([
      ["Nah", 50],
      ["B", 3740],
    ]);
  });

  // The usual spot is 3740. A tube covering it moves the signal 10 m past the exit, or 10 m before
  // the entrance if the platform is too near.
  it.each([
    ["hinter dem Tunnel, wenn bis zum Bahnsteig Platz ist", { vonM: 3000, bisM: 3800 }, 3810],
    ["sonst davor", { vonM: 3000, bisM: 3980 }, 2990],
    ["neben einem Tunnel, wo es stand", { vonM: 3000, bisM: 3700 }, 3740],
  ])("stehen im Freien: %s", (_wo, roehre, erwartetM) => {
    const [signal] = setzeEinfahrsignale([station("B", 4000)], 9000, 1, [roehre]);
    expect(signal.beiM).toBe(erwartetM);
  });

  it("hängen nur an Saat und Stelle", () => {
    const viele = Array.from({ length: 2000 }, (_, i) => station("B", 1000 + i * 700));
    const ersteSaat = setzeEinfahrsignale(viele, 2e6, 1);
    expect(setzeEinfahrsignale(viele, 2e6, 1)).toEqual(ersteSaat);
    expect(setzeEinfahrsignale(viele, 2e6, 2)).not.toEqual(ersteSaat);
    const rote = ersteSaat.filter(({ zeigtHalt }) => zeigtHalt).length;
    expect(rote).toBeGreaterThan(40);
    expect(rote).toBeLessThan(130);
    for (const { wartenS } of ersteSaat) expect(wartenS >= 20 && wartenS <= 60).toBe(true);
  });
});

describe("Rotphasen nach der Uhr", () => {
  const beginn = Date.UTC(2026, 0, 5, 8, 13);

  it("bleiben einen Abschnitt lang gleich und treffen jeden fünfundzwanzigsten", () => {
    let rote = 0;
    let zeit = beginn;
    for (let i = 0; i < 5000; i++) {
      const ende = rotEndeNachUhr("Göschenen", zeit);
      expect(ende > zeit && ende <= zeit + ROT_ABSCHNITT_MS).toBe(true);
      const warten = rotNachUhr("Göschenen", zeit);
      expect(rotNachUhr("Göschenen", ende - 1)).toBe(warten);
      expect(rotEndeNachUhr("Göschenen", ende)).toBeGreaterThan(ende);
      expect(warten === 0 || (Number.isInteger(warten) && warten >= 20 && warten <= 60)).toBe(true);
      if (warten > 0) rote++;
      zeit = ende;
    }
    // One in 25 of 5000 sections makes about 200; the bounds leave room for scatter.
    expect(rote).toBeGreaterThan(140);
    expect(rote).toBeLessThan(260);
  });

  it("beginnen an jedem Signal zu einer anderen Zeit", () => {
    expect(rotEndeNachUhr("Aarau", beginn)).not.toBe(rotEndeNachUhr("Olten", beginn));
  });
});

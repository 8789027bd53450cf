/*
 * Checks the way from lever to pull on a test engine, mostly through the nominal force that one
 * step writes into the state. The clock is frozen, because the blocking periods are compared with
 * the current time. Expected values are worked out by hand from the engine data, or as shares of
 * the starting pull.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { KESSEL_VOLL } from "../../zug/lok/kessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { baueKontext, testlok } from "../lauf.testhilfe.ts";
import { rechneAnfahrzugkraft } from "./anfahrzugkraft.ts";
import { rechneNennzugkraft, rechneZugkraftVorschau, rechneZugkraftWunsch } from "./zugkraft.ts";

const DT = 1 / 60;
/**
 * Seconds in 1903 are negative in Unix time; the 4e9 lift the value above zero.
 */
const JETZT = Date.UTC(1903, 5, 1) / 1000 + 4e9;

beforeEach(() => {
  vi.useFakeTimers({ now: JETZT * 1000 });
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Presets the actual regulator position to the lever, so a single step shows the settled force
 * without the lag.
 */
function nennkraft(zug: Partial<Spielzustand>, reglerIst = zug.zugGashebel ?? 0): number {
  const kontext = baueKontext(zug);
  kontext.lauf.reglerIst = reglerIst;
  rechneNennzugkraft(kontext, DT);
  return kontext.zustand.zugMotorkraftNominalN;
}

describe("Zugkraft", () => {
  const grenze = rechneAnfahrzugkraft(testlok);

  it("gibt im Stand die Zylindergrenze und in Fahrt die Leistung vor", () => {
    // 600,000 · 0.1936 · 0.4615 gives about 53.6 kN.
    expect(grenze).toBeCloseTo(0.6 * 10e5 * 0.44 ** 2 * (600 / 1300), 3);
    expect(nennkraft({ zugGashebel: 1 })).toBeCloseTo(grenze, 3);
    // halber Regler: ohne Überlast
    expect(nennkraft({ zugGashebel: 0.5, zugGeschwindigkeitMs: 10 })).toBeCloseTo((400 * 735.5 * 0.5) / 10, 3);
    // ganz offen unter vier Fünfteln des Höchsttempos: ein Viertel mehr
    expect(nennkraft({ zugGashebel: 1, zugGeschwindigkeitMs: 12 })).toBeCloseTo((400 * 735.5 * 1.25) / 12, 3);
  });

  it("zählt eine schwache Lok, niedrigen Druck und Spucken ab", () => {
    const kontext = baueKontext();
    kontext.lauf.lokFaktor = 0.5;
    kontext.lauf.kesseldruckBar = 8;
    kontext.zustand.kesselWasserKg = 4000 * KESSEL_VOLL;
    // Half the engine, 8 of 10 bar and 0.7 left over from priming multiply to 0.28 of the limit.
    expect(rechneZugkraftWunsch(kontext, 1, false).angefordert).toBeCloseTo(grenze * 0.5 * 0.8 * 0.7, 3);
  });

  it.each([
    [-1, 0.6],
    [-5, 0.3],
  ])("bremst bei %d m/s gegen die Steuerung mit Gegendampf", (zugGeschwindigkeitMs, anteil) => {
    // Below 2 m/s the regulator counts 2 / v times: 0.3 · 2 = 0.6 at 1 m/s, but a plain 0.3 at 5
    // m/s.
    expect(nennkraft({ zugGashebel: 0.3, zugGeschwindigkeitMs })).toBeCloseTo(grenze * anteil, 3);
  });

  it("zieht nicht, solange umgelegt wird, und danach in die andere Richtung", () => {
    const kontext = baueKontext({ zugGashebel: 1 });
    kontext.lauf.reglerIst = 0;
    // One and a half steps: after the first call half a step is left, the second one completes the
    // reversal and already pulls.
    kontext.lauf.umlegen = { restS: 1.5 * DT, nach: -1 };
    rechneNennzugkraft(kontext, DT);
    expect(kontext.zustand.zugMotorkraftNominalN).toBe(0);
    rechneNennzugkraft(kontext, DT);
    expect(kontext.zustand.fahrtrichtung).toBe(-1);
    expect(kontext.zustand.zugMotorkraftNominalN).toBeLessThan(0);
  });

  it("bleibt aus, wenn die Lok nicht fahren darf", () => {
    // Began 9 s ago and ends in 9 s, so the repair is under way now.
    const arbeit = { vonAnteil: 0, zielAnteil: 1, startUnix: JETZT - 9, bisUnix: JETZT + 9, kostenEuro: 1 };
    const sperren: Partial<Spielzustand>[] = [
      { zugMotorAn: false },
      { untersuchungBisUnix: JETZT + 1 },
      { umstellungBisUnix: JETZT + 1 },
      { ausbesserung: { lok: "rocket", ...arbeit } },
    ];
    for (const sperre of sperren) expect(nennkraft({ zugGashebel: 1, ...sperre })).toBe(0);
    // A repair on another engine must not hold up this one.
    expect(nennkraft({ zugGashebel: 1, ausbesserung: { lok: "andere", ...arbeit } })).toBeGreaterThan(0);
    expect(rechneZugkraftVorschau(baueKontext({ zugMotorAn: false }), 1)).toBe(0);
  });
});

/*
 * Checks how a train moves as a chain of coupled vehicles. One test looks at the split of forces
 * in a single call of rechneTeilkraefte; the next ones drive whole trains in small steps through
 * rechneZugbewegung and then read speed and chain from the shared Kontext. The chain lives on in
 * lauf.kette between steps, so later phases of a test start from what earlier ones left. The last
 * test gives rechneKette two bare masses, without any Kontext.
 */
import { describe, expect, it } from "vitest";
import { stelleBremsen } from "../bremse/bremsstellung.ts";
import type { Kontext } from "../kontext.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeKette, rechneKette, type Zugteil } from "./kettenlauf.ts";
import { rechneWiderstaende } from "./widerstaende.ts";
import { rechneTeilkraefte, rechneZugbewegung } from "./zugkette.ts";

const DT = 1 / 60;
const WERTE = { anlaufMs: 0.1, setztS: 30, stillstandMs: 0.001 };

/**
 * Resistances are worked out anew before each step, since the speed they depend on has changed.
 * With DT as duration it makes exactly one step.
 */
function fahre(kontext: Kontext, sekunden: number, bremskraftN = 0): void {
  for (let s = 0; s < sekunden; s += DT) {
    rechneZugbewegung(kontext, DT, bremskraftN, rechneWiderstaende(kontext));
  }
}

describe("Zug als Kette", () => {
  it("verteilt dieselben Kräfte, die für den ganzen Zug gelten", () => {
    const kontext = baueKontext({
      gueterwagen: gueterwagen("b--b"),
      personenwagen: ["dzug"],
      zugReihe: ["w:1", "lok", "p:dzug:1", "w:2", "w:3", "w:4"],
      zugGeschwindigkeitMs: 10,
    });
    const { lauf } = kontext;
    lauf.motorkraftAktuellN = 20_000;
    lauf.kurvenWiderstandPromille = 3;
    lauf.schneeKraftN = 500;
    lauf.neigungswinkelGrad = 0.5;
    lauf.wagenBremskraftN = 8000;
    stelleBremsen(kontext, DT);
    const widerstaende = rechneWiderstaende(kontext);
    const { teile, lok } = rechneTeilkraefte(kontext, 12_000, widerstaende);
    const summe = (feld: Exclude<keyof Zugteil, "fest">) => teile.reduce((n, teil) => n + teil[feld], 0);
    const hangN = lauf.gesamtmasseKg * 9.81 * Math.sin((0.5 * Math.PI) / 180);
    expect(lok).toBe(1);
    expect(teile.map((t) => t.fest)).toEqual([false, true, true, false, false, false]);
    expect(summe("kg")).toBeCloseTo(lauf.gesamtmasseKg, 3);
    expect(summe("laufN")).toBeCloseTo(widerstaende.reibungN, 3);
    expect(summe("losbrechN")).toBeCloseTo(widerstaende.losbrechN, 3);
    expect(summe("aussenN")).toBeCloseTo(20_000 + widerstaende.luftN - hangN, 3);
    expect(summe("bremsN")).toBeCloseTo(12_000, 3);
    // Of 12,000 N the wagons take the 8,000 N set as wagenBremskraftN, so 4,000 N stay with the
    // locomotive.
    expect(teile[lok].bremsN).toBeCloseTo(4000, 3);
  });

  it("lässt einen gesetzten Zug erst mit der Losbrechkraft anfahren, einen eben angehaltenen leichter", () => {
    const anfahrt = (ruhtS: number, kraftN: number) => {
      const kontext = baueKontext({ gueterwagen: gueterwagen("") });
      kontext.lauf.laufwerkRuhtS = ruhtS;
      kontext.lauf.motorkraftAktuellN = kraftN;
      fahre(kontext, 1);
      return kontext.zustand.zugGeschwindigkeitMs;
    };
    const kg = baueKontext().lauf.gesamtmasseKg;
    const losbrechN = kg * 9.81 * 0.01 + testlok.gewicht_auf_antriebsachsen_kg * 9.81 * 0.006;
    // Three starts: after a long rest 99 % of the breakaway force must not stir the train and 110
    // % must; after only 3 s of rest half of it is enough.
    expect(anfahrt(1e9, losbrechN * 0.99)).toBe(0);
    expect(anfahrt(1e9, losbrechN * 1.1)).toBeGreaterThan(0);
    expect(anfahrt(3, losbrechN * 0.5)).toBeGreaterThan(0);
  });

  it("zieht die Wagen nacheinander an und staucht sie beim Bremsen nur bis zum Anschlag", () => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("----------") });
    const { lauf, zustand } = kontext;
    lauf.motorkraftAktuellN = 60_000;
    fahre(kontext, 0.5);
    expect(zustand.zugGeschwindigkeitMs).toBeGreaterThan(0.1);
    expect(lauf.kette!.v.at(-1)).toBe(0);
    fahre(kontext, 20);
    const { x } = lauf.kette!;
    // Ten couplings lie between the first and the last vehicle. Pulled taut, each may give 0.1 to
    // 0.16 m on average, so the whole stretch lies between 1.0 and 1.6 m.
    expect(x[0] - x.at(-1)!).toBeGreaterThan(10 * 0.1);
    expect(x[0] - x.at(-1)!).toBeLessThanOrEqual(10 * 0.16 + 1e-6);

    lauf.motorkraftAktuellN = 0;
    // Differs from the speed the chain last reported, so the next step gives all vehicles 8 m/s,
    // while their stretched positions stay.
    zustand.zugGeschwindigkeitMs = 8;
    let engste = 0;
    for (let s = 0; s < 40; s += DT) {
      rechneZugbewegung(kontext, DT, 90_000, rechneWiderstaende(kontext));
      const lage = lauf.kette!.x;
      // Negative means the rear one of two neighbours has gained on the front one; the smallest
      // value of the whole run is kept.
      for (let i = 1; i < lage.length; i++) engste = Math.min(engste, lage[i - 1] - lage[i]);
    }
    expect(engste).toBeLessThan(-0.02);
    expect(engste).toBeGreaterThanOrEqual(-0.215);
    expect(zustand.zugGeschwindigkeitMs).toBe(0);
  });

  it("hält am Hang mit der Bremse und rollt ohne sie zurück", () => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("----") });
    kontext.lauf.neigungswinkelGrad = 1.5;
    fahre(kontext, 5, 60_000);
    expect(kontext.zustand.zugGeschwindigkeitMs).toBe(0);
    fahre(kontext, 5);
    expect(kontext.zustand.zugGeschwindigkeitMs).toBeLessThan(-0.3);
  });

  it("übernimmt ein von außen gesetztes Tempo für jedes Fahrzeug", () => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("---"), zugGeschwindigkeitMs: 12 });
    fahre(kontext, 1);
    kontext.zustand.zugGeschwindigkeitMs = 0;
    kontext.lauf.laufwerkRuhtS = 0;
    fahre(kontext, DT);
    for (const v of kontext.lauf.kette!.v) expect(Math.abs(v)).toBeLessThan(0.01);
    // Shortens the same array in place. The stored Zugaufbau notices by comparing lengths, and the
    // chain is built anew for the locomotive and two wagons.
    kontext.zustand.gueterwagen.pop();
    fahre(kontext, DT);
    expect(kontext.lauf.kette!.v).toHaveLength(3);
  });
});

it("erhält den Impuls, wenn zwei Massen zusammenstoßen", () => {
  const teil = (kg: number): Zugteil => ({ kg, aussenN: 0, laufN: 0, losbrechN: 0, bremsN: 0, fest: false });
  const teile = [teil(10_000), teil(30_000)];
  const kette = erzeugeKette(2, 0, 0, 0);
  kette.v[1] = 4;
  for (let s = 0; s < 3; s += DT) rechneKette(kette, teile, DT, WERTE);
  // 30,000 kg at 4 m/s bring in 120,000 kg·m/s; with no outside force or resistance the couplings
  // may only pass it on.
  expect(10_000 * kette.v[0] + 30_000 * kette.v[1]).toBeCloseTo(120_000, 3);
  expect(kette.v[0]).toBeGreaterThanOrEqual(kette.v[1] - 1e-9);
});

/*
 * Checks how the driver runs an electric loco, first rule by rule and then in motion. The stage
 * choice is called directly, with a fresh context and regulator for each call, so stage, clock and
 * heat memory come only from the values passed in. Heat memory and target speed are tested on
 * their own as well. The last cases close the loop: the driver sets the levers, the physics step
 * moves the train, and the next step reacts to the result.
 */
import { describe, expect, it } from "vitest";
import type { Elektroantrieb } from "../../zug/lok/elektro.ts";
import { stromAnteil, stufenKraftN } from "../../zug/lok/elektro.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneFahrschritt } from "../fahrschritt.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeFahrregler } from "./fahrregler.ts";
import type { Fahrweise } from "./fahrweisen.ts";
import { steuereLokfuehrer } from "./lokfuehrer.ts";
import { pruefeElektroWaerme, rechneElektroZielMs, waehleAnlassStufe } from "./lokfuehrerElektro.ts";

const DT = 1 / 60;
/**
 * The single gear of 36 km/h is 10 m/s, the value of GANG_MS below. With ten stages a regulator of
 * 0.3 is stage 3, so tests turn a position back into a stage by multiplying by 10 and rounding.
 */
const antrieb: Elektroantrieb = {
  gaenge_kmh: [36],
  stundenleistung_kw: 220,
  dauerleistung_kw: 180,
  anlass_stufen: 10,
  spannung_v: 750,
  frequenz_hz: 40,
  wirkungsgrad: 0.85,
  hilfsbetriebe_kw: 3,
  ueberall: true,
  motoren: 2,
};
/**
 * Starting force and hourly power cap the force that the braking setpoint is worked out from: at
 * 50 km/h, 900 kW gives about 65 kN, below the 80 kN cap, so power decides there.
 */
const umrichter: Elektroantrieb = {
  ...antrieb,
  gaenge_kmh: [80],
  umrichter: true,
  anfahrkraft_kn: 80,
  stundenleistung_kw: 900,
};
const lokMit = (elektro: Elektroantrieb): Lokmodell => ({
  ...testlok,
  triebwerk: undefined,
  kessel: undefined,
  bremse: { art: "luft", wo: "alle" },
  elektro,
});
const baue = (elektro: Elektroantrieb, zug = {}) =>
  baueKontext({ elektroBuegel: { nr: 1, hub: 1 }, ...zug }, lokMit(elektro));

describe("die Anlassstufe", () => {
  const GANG_MS = 10;
  const KALT = { wicklung: 0, anlasser: 0 };
  // `mehr` overrides the fresh regulator, which lets a case start in the middle of a climb through
  // the stages. Both target speeds are set to `zielMs`.
  const waehle = (fahrweise: Fahrweise, tempoMs: number, waerme = KALT, mehr = {}, zielMs = GANG_MS) => {
    const kontext = baue(antrieb, { elektroWaerme: waerme });
    const fahrregler = { ...erzeugeFahrregler(), ...mehr };
    const tempolage = { vZielMs: zielMs, sZielMs: zielMs, tempoMs };
    const regler = waehleAnlassStufe(kontext, antrieb, fahrregler, tempolage, fahrweise, DT);
    return { regler, fahrregler };
  };

  it("nimmt zügig gleich die stärkste, sparsam eine niedrigere mit neun Zehnteln davon", () => {
    const beste = Math.max(...Array.from({ length: 10 }, (_, k) => stufenKraftN(antrieb, 0, k + 1, 2)));
    const kraft = (fahrweise: Fahrweise) => stufenKraftN(antrieb, 0, Math.round(waehle(fahrweise, 2).regler * 10), 2);
    expect(kraft(3)).toBeGreaterThanOrEqual(0.995 * beste);
    expect(kraft(1)).toBeGreaterThanOrEqual(0.9 * beste);
    expect(waehle(1, 2).regler).toBeLessThan(waehle(3, 2).regler);
  });

  it("steigt höchstens um eine je Takt und am Gangtempo auf die letzte", () => {
    // Style 1 waits 2 s per stage: 1.9 s plus one step of 1/60 s is too short and stage 2 stays,
    // while 2 s plus a step moves on to stage 3.
    const { regler } = waehle(1, 8, undefined, { elektroAn: true, elektroStufe: 2, elektroUhrS: 1.9 });
    expect(regler).toBe(0.2);
    expect(waehle(1, 8, undefined, { elektroAn: true, elektroStufe: 2, elektroUhrS: 2 }).regler).toBe(0.3);
    // At gear speed the target decides: 10.3 m/s is still above 10, so the last stage holds; with
    // a target of exactly 10 he has arrived and switches off.
    expect(waehle(1, GANG_MS, undefined, { elektroAn: true, elektroStufe: 2 }, 1.03 * GANG_MS).regler).toBe(1);
    expect(waehle(1, GANG_MS, undefined, { elektroAn: true, elektroStufe: 2 }).regler).toBe(0);
  });

  it("schaltet ab, solange der Antrieb zu heiß ist", () => {
    expect(waehle(2, 3, { wicklung: 1, anlasser: 0 })).toMatchObject({
      regler: 0,
      fahrregler: { elektroWartet: true, elektroAn: false },
    });
    // At 0.85 the starter counts as hot, which leaves only the last stage or waiting. From
    // standstill the last stage is no option, so he waits.
    expect(waehle(2, 0, { wicklung: 0, anlasser: 0.85 })).toMatchObject({
      regler: 0,
      fahrregler: { elektroWartet: true, elektroAnlasserHeiss: true },
    });
  });

  it("schont bei heißem Anlasser auch die Sicherung", () => {
    const stroeme = Array.from({ length: 100 }, (_, i) => {
      const tempoMs = (i * GANG_MS) / 100;
      const stufe = Math.round(10 * waehle(2, tempoMs, { wicklung: 0, anlasser: 0.85 }).regler);
      return stromAnteil(antrieb, 0, stufe, stufenKraftN(antrieb, 0, stufe, tempoMs), tempoMs);
    });
    // The lower bound shows that the sweep really reaches loaded stages; the upper one sits just
    // above the driver's own limit of 2.45.
    expect(Math.max(...stroeme)).toBeGreaterThan(1);
    expect(Math.max(...stroeme)).toBeLessThan(2.5);
  });

  it("merkt sich die Hitze, bis es wirklich kühler ist", () => {
    const fahrregler = erzeugeFahrregler();
    // One regulator lives through the whole series, because the answer depends on what came
    // before: 0.99 is false at the start, 0.9 is true after the 1, and only 0.85 clears it.
    const kuehlt = [0.99, 1, 0.9, 0.86, 0.85, 0.99].map((wicklung) => {
      pruefeElektroWaerme(fahrregler, { elektroWaerme: { wicklung, anlasser: 0 } });
      return fahrregler.elektroKuehlt ?? false;
    });
    expect(kuehlt).toEqual([false, true, true, true, false, false]);
  });
});

it("zielt am Gangtempo etwas darüber, damit die letzte Stufe hält", () => {
  const { eigenschaften, zustand } = baue(antrieb);
  expect(rechneElektroZielMs(eigenschaften, zustand, 10)).toBeCloseTo(10.3, 6);
  expect(rechneElektroZielMs(eigenschaften, zustand, 9.5)).toBe(9.5);
  expect(rechneElektroZielMs(testlok, zustand, 10)).toBe(10);
});

it("bremst mit dem Umrichter, ohne die Klötze zu brauchen", () => {
  const kontext = baue(umrichter, { zugGeschwindigkeitMs: 50 / 3.6, zugBremse: 0 });
  const fahrregler = { ...erzeugeFahrregler(), u: 0, sollKmh: 20 };
  let klotz = 0;
  let elektrischN = 0;
  for (let i = 0; i < 10 * 60; i++) {
    steuereLokfuehrer(kontext, fahrregler, 2, DT);
    rechneFahrschritt(kontext, DT);
    // Erst nach einem Schritt weiß die Lok, dass sie am Draht hängt.
    if (i > 60) klotz = Math.max(klotz, kontext.zustand.zugBremse);
    elektrischN = Math.min(elektrischN, kontext.lauf.motorkraftAktuellN);
  }
  expect(kontext.zustand.zugGeschwindigkeitMs).toBeLessThan(45 / 3.6);
  // The block brake keeps only the share that the electric brake cannot supply, so it stays near
  // zero while the converter covers the demand.
  expect(klotz).toBeLessThan(0.02);
  expect(elektrischN).toBeLessThan(-5000);
});

// With 12 stages the first is 1/12, about 0.083, and already counts as full pull when starting.
// Measured against 0.12, the brake would still be 31 % on at that stage.
it.each<[string, number, number, number]>([
  ["mit feinen Stufen löst er am Hang die Bremse ganz", 12, 1, 36],
  ["auf glatter Schiene nimmt er eine Stufe, die noch greift", 8, 0.65, 26],
])("%s", (_, anlass_stufen, haftung, promille) => {
  const lok = lokMit({ ...antrieb, gaenge_kmh: [18], anlass_stufen });
  const kontext = baueKontext({ elektroBuegel: { nr: 1, hub: 1 }, gueterwagen: gueterwagen("------------") }, lok, [
    { type: "fahrleitung", start: 0, end: 10_000, params: {} },
    { type: "grade", start: 0, end: 10_000, params: { slope: promille / 1000 } },
  ]);
  kontext.lauf.adhaesionsmultiplikator = haftung;
  const { zustand } = kontext;
  const abM = zustand.streckePositionM;
  const fahrregler = { ...erzeugeFahrregler(), sollKmh: 18 };
  for (let i = 0; i < 60 / DT; i++) {
    steuereLokfuehrer(kontext, fahrregler, 2, DT);
    rechneFahrschritt(kontext, DT);
  }
  expect(zustand.zugBremse).toBe(0);
  expect(zustand.streckePositionM - abM).toBeGreaterThan(100);
});

/*
 * Drives the signal check step by step against a red signal at Olten and a free one at Aarau. The
 * red time is handed in and the clock stands still, so waiting grows only by the `dt` of each
 * call. A reload is played by pairing the same game state with a fresh run state, which shows what
 * has to survive in the game state.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rotEndeNachUhr } from "../../zug/strecke/signale.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import type { Kontext } from "../kontext.ts";
import { baueKontext } from "../lauf.testhilfe.ts";
import { erzeugeLauf } from "../laufzustand.ts";
import { pruefeSignale, SIGNAL_STRAFE_EURO, starteUntersuchung } from "./signalhalt.ts";

const SIGNAL_M = 2000;
/**
 * Distances count from the tip, but the position is the middle of the train: 45 m before the
 * signal means position 1948, tip 1955.
 */
const HALBE_LOK_M = 7;
const signal = (start: number, ort: string): Streckensegment => ({
  type: "signal",
  start,
  end: start + 12,
  params: { signalOrt: ort, name: `Einfahrt ${ort}` },
});

function stelleVor(abstandM: number, mehr: Partial<Spielzustand> = {}): Kontext {
  const kontext = baueKontext({ streckePositionM: SIGNAL_M - abstandM - HALBE_LOK_M, ...mehr }, undefined, [
    signal(SIGNAL_M, "Olten"),
    signal(30_000, "Aarau"),
  ]);
  // The name is how a reloaded run recognises its saved signals.
  kontext.strecke.name = "Basel - Aarau";
  return kontext;
}

const pruefe = ({ zustand, lauf, strecke }: Kontext, dt = 1, rotS = 20) =>
  pruefeSignale(zustand, lauf, strecke, dt, (ort) => (ort === "Olten" ? rotS : 0));

beforeEach(() => void vi.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(() => void vi.useRealTimers());

it("fällt, wenn der Zug lange genug davor stand, und bleibt bis zum Ende des Abschnitts frei", () => {
  const kontext = stelleVor(45);
  const { zustand, lauf, strecke } = kontext;
  // 19 steps of 1 s stay just below the 20 s of red; the next call reaches them and frees the
  // signal.
  for (let s = 1; s < 20; s++) pruefe(kontext);
  expect(lauf).toMatchObject({ signalHalt: "Einfahrt Olten", signalDistanzM: 45, signalWartenS: 19, signalRotS: 20 });
  pruefe(kontext);
  expect(lauf).toMatchObject({ signalHalt: "", signalWartenS: 0 });
  expect(strecke.segmente[0].params.zeigtHalt).toBe(false);
  expect(zustand.signaleFreiBis).toEqual({ Olten: rotEndeNachUhr("Olten", Date.now()) });

  const neuGeladen = { ...kontext, lauf: erzeugeLauf() };
  pruefe(neuGeladen);
  expect(neuGeladen.lauf.signalHalt).toBe("");
  // This train has no saved signals of its own. Olten would show 20 s again, but the release time
  // carried over turns it to 0.
  const naechsterZug = stelleVor(45, { signaleFreiBis: zustand.signaleFreiBis });
  pruefe(naechsterZug);
  expect(naechsterZug.lauf.signalHalt).toBe("");
});

it("rechnet nach einem Neuladen an, wie lange der Zug schon wartet", () => {
  const kontext = stelleVor(45);
  for (let s = 0; s < 15; s++) pruefe(kontext);
  const neuGeladen = { ...kontext, lauf: erzeugeLauf() };
  for (let s = 0; s < 4; s++) pruefe(neuGeladen);
  expect(neuGeladen.lauf).toMatchObject({ signalHalt: "Einfahrt Olten", signalWartenS: 19 });
  pruefe(neuGeladen);
  expect(neuGeladen.lauf.signalHalt).toBe("");
  // The finished wait is stored as undefined, not 0.
  expect(kontext.zustand.festeSignale?.gewartetS).toBeUndefined();
});

it("zählt die Wartezeit nur im Wartebereich und nur im Stand", () => {
  const kontext = stelleVor(44);
  const { zustand, lauf } = kontext;
  pruefe(kontext, 5);
  // 46 m lies outside the waiting zone: the count pauses at 5 but is not lost. Only rolling, here
  // at 2 km/h against a limit of 1, sets it back to 0.
  zustand.streckePositionM -= 2;
  pruefe(kontext, 5);
  expect(lauf.signalWartenS).toBe(5);
  zustand.streckePositionM += 2;
  zustand.zugGeschwindigkeitMs = 2 / 3.6;
  pruefe(kontext, 5);
  expect(lauf.signalWartenS).toBe(0);
});

// 12 m past is still tolerated, 13 m is not, and beyond 400 m the signal no longer counts as
// passed. The fine never exceeds the money at hand.
it.each([
  { dahinterM: 12, geld: 1000, strafe: 0, vorfaelle: 0 },
  { dahinterM: 13, geld: 1000, strafe: SIGNAL_STRAFE_EURO, vorfaelle: 1 },
  { dahinterM: 13, geld: 100, strafe: 100, vorfaelle: 1 },
  { dahinterM: 401, geld: 1000, strafe: 0, vorfaelle: 0 },
])("bestraft $dahinterM m hinter dem roten Signal mit $strafe Euro", ({ dahinterM, geld, strafe, vorfaelle }) => {
  const kontext = stelleVor(100, { spielerGeldEuro: geld, zugGeschwindigkeitMs: 10 });
  const { zustand } = kontext;
  pruefe(kontext);
  zustand.streckePositionM += 100 + dahinterM;
  // Three steps but one fine, since the first one marks the signal as released.
  for (let i = 0; i < 3; i++) pruefe(kontext);
  expect(zustand.spielerGeldEuro).toBe(geld - strafe);
  expect(zustand.statistik.ausgabenEuro).toBe(strafe);
  expect(zustand.untersuchungSignale).toBe(vorfaelle);
});

it("legt den Stand erst in der Nähe fest; nach einem Neuladen gilt er weiter", () => {
  const kontext = stelleVor(10_001);
  // Nearness is measured from the middle of the train, so the half loco is left out here. At
  // 10,001 m the value is still asked anew each step; 2 m closer it is fixed at 30.
  kontext.zustand.streckePositionM = SIGNAL_M - 10_001;
  pruefe(kontext, 1, 0);
  pruefe(kontext, 1, 30);
  expect(kontext.strecke.segmente[0].params).toMatchObject({ zeigtHalt: true, wartenS: 30 });
  kontext.zustand.streckePositionM += 2;
  pruefe(kontext, 1, 30);
  const neuGeladen = { ...kontext, lauf: erzeugeLauf() };
  pruefe(neuGeladen, 1, 0);
  expect(neuGeladen.lauf.signalRotS).toBe(30);
});

it("untersucht jeden Vorfall fünf Minuten", () => {
  const zustand = { untersuchungSignale: 2, untersuchungBisUnix: 0 };
  starteUntersuchung(zustand);
  // The second call finds the counter at 0 and adds nothing: 2 × 300 = 600 s remain.
  starteUntersuchung(zustand);
  expect(zustand).toEqual({ untersuchungSignale: 0, untersuchungBisUnix: Date.now() / 1000 + 600 });
});

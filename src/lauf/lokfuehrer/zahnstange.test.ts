/*
 * Drives a rack locomotive on steep track in simulation and checks its speed, its progress and its
 * use of counter-steam. Each case builds a context from rack and grade segments and then advances
 * it in sixtieths of a second. In each pass the driver sets the controls first and the physics
 * step then moves the same state on, so the order matters. The regulator object must live across
 * the passes, because the decision on counter-steam depends on whether it was already on.
 */
import { expect, it } from "vitest";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneFahrschritt } from "../fahrschritt.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeFahrregler } from "./fahrregler.ts";
import { steuereLokfuehrer } from "./lokfuehrer.ts";

const DT = 1 / 60;
/**
 * The rack lies from 0 m on but the slope starts only here, so the driver must act before the
 * train feels it.
 */
const KANTE_M = 560;
const SOLL_KMH = 7;
const zahnradlok: Lokmodell = {
  ...testlok,
  zahnrad: true,
  zahnrad_kmh: 9,
  zahnradbremse: true,
  gegendruckbremse: true,
};

// The last column is handed to the driver as its fifth argument; the third case repeats the second
// with 0.8 instead of 0.
it.each([
  ["die Lok allein", "", 0],
  ["Wagen, die keine Bremse hält", "-----", 0],
  ["ein Neuling", "-----", 0.8],
])("kommt über die Kante der Zahnstange, ohne davonzulaufen: %s", (_, wagen, fehler) => {
  const kontext = baueKontext({ gueterwagen: gueterwagen(wagen) }, zahnradlok, [
    { type: "zahnstange", start: 0, end: 5000, params: {} },
    { type: "grade", start: KANTE_M, end: 5000, params: { slope: -0.23 } },
  ]);
  const { zustand } = kontext;
  const fahrregler = { ...erzeugeFahrregler(), sollKmh: SOLL_KMH };
  let hoechstKmh = 0;
  for (let i = 0; i < 240 / DT; i++) {
    steuereLokfuehrer(kontext, fahrregler, 2, DT, fehler);
    rechneFahrschritt(kontext, DT);
    hoechstKmh = Math.max(hoechstKmh, zustand.zugGeschwindigkeitMs * 3.6);
  }
  expect(zustand.zugEntgleist).toBe(false);
  // The peak must stay below 9.8 km/h; the distance check after it keeps a train that merely
  // stands still from passing.
  expect(hoechstKmh).toBeLessThan(1.4 * SOLL_KMH);
  expect(zustand.streckePositionM).toBeGreaterThan(KANTE_M + 200);
});

it("rollt mitten am Hang sacht an und lässt die Lok nicht erst fallen", () => {
  const kontext = baueKontext({}, zahnradlok, [
    { type: "zahnstange", start: 0, end: 5000, params: {} },
    { type: "grade", start: 0, end: 5000, params: { slope: -0.2 } },
  ]);
  const { zustand } = kontext;
  const abM = zustand.streckePositionM;
  rechneFahrschritt(kontext, DT);
  const fahrregler = { ...erzeugeFahrregler(), sollKmh: SOLL_KMH };
  let hoechstKmh = 0;
  for (let i = 0; i < 60 / DT; i++) {
    steuereLokfuehrer(kontext, fahrregler, 2, DT);
    rechneFahrschritt(kontext, DT);
    hoechstKmh = Math.max(hoechstKmh, zustand.zugGeschwindigkeitMs * 3.6);
  }
  // Tighter than at the edge: 8.4 km/h at most, while 50 m in 60 s demands an average of 3 km/h.
  expect(hoechstKmh).toBeLessThan(1.2 * SOLL_KMH);
  expect(zustand.streckePositionM - abM).toBeGreaterThan(50);
});

it("kommt auch mit der sparsamen Fahrweise auf Tempo, wo erst Gegendampf den Zug hält", () => {
  const kontext = baueKontext({ gueterwagen: gueterwagen("--") }, zahnradlok, [
    { type: "zahnstange", start: 0, end: 5000, params: {} },
    { type: "grade", start: 0, end: 5000, params: { slope: -0.24 } },
  ]);
  rechneFahrschritt(kontext, DT);
  const fahrregler = { ...erzeugeFahrregler(), sollKmh: SOLL_KMH };
  for (let i = 0; i < 180 / DT; i++) {
    steuereLokfuehrer(kontext, fahrregler, 1, DT);
    rechneFahrschritt(kontext, DT);
  }
  // Counter-steam comes on above 0.85 of the full braking force and stays until 0.7, so this reads
  // the state left by the last pass.
  expect(fahrregler.gegendampf).toBe(true);
  expect(kontext.zustand.zugGeschwindigkeitMs * 3.6).toBeGreaterThan(0.8 * SOLL_KMH);
});

it("hält auf verschneiter Zahnstange das Tempo, hält an, fährt weiter und kommt unten heraus", () => {
  const klotzlok: Lokmodell = {
    ...zahnradlok,
    zahnradbremse: false,
    gegendruckbremse: false,
    bremse: { art: "luft", wo: "treibraeder" },
  };
  const kontext = baueKontext({ gueterwagen: gueterwagen("---") }, klotzlok, [
    { type: "zahnstange", start: 0, end: 1200, params: {} },
    { type: "grade", start: 0, end: 1200, params: { slope: -0.115 } },
  ]);
  const { zustand, lauf } = kontext;
  // Set before the first physics step, so the whole run has the reduced adhesion.
  lauf.adhaesionsmultiplikator = 0.4;
  rechneFahrschritt(kontext, DT);
  const fahrregler = erzeugeFahrregler();
  let hoechstKmh = 0;
  // Runs one phase and returns the net metres covered. Regulator, position and peak speed carry
  // over to the next phase, so the calls below depend on their order.
  const fahre = (sollKmh: number, sekunden: number) => {
    const abM = zustand.streckePositionM;
    fahrregler.sollKmh = sollKmh;
    for (let i = 0; i < sekunden / DT; i++) {
      steuereLokfuehrer(kontext, fahrregler, 1, DT);
      rechneFahrschritt(kontext, DT);
      hoechstKmh = Math.max(hoechstKmh, Math.abs(zustand.zugGeschwindigkeitMs) * 3.6);
    }
    return zustand.streckePositionM - abM;
  };
  expect(fahre(SOLL_KMH, 180)).toBeGreaterThan(200);
  expect(fahrregler.gegendampf).toBe(true);
  expect(fahre(0, 60)).toBeLessThan(20);
  expect(Math.abs(zustand.zugGeschwindigkeitMs)).toBeLessThan(0.05);
  fahre(SOLL_KMH, 400);
  // Rack and slope both end at 1200 m, so the train has to be 50 m beyond them.
  expect(zustand.streckePositionM).toBeGreaterThan(1250);
  expect(hoechstKmh).toBeLessThan(1.4 * SOLL_KMH);
});

it("fängt den Zug, der aus einer Wende bergab abfährt, wo er eben noch bergauf stand", () => {
  const kontext = baueKontext({}, zahnradlok, [
    { type: "zahnstange", start: 0, end: 5000, params: {} },
    { type: "grade", start: 0, end: 2000, params: { slope: 0.14 } },
    { type: "grade", start: 2000, end: 5000, params: { slope: -0.12 } },
  ]);
  const { zustand } = kontext;
  zustand.streckePositionM = 1900;
  const fahrregler = { ...erzeugeFahrregler(), sollKmh: SOLL_KMH };
  let hoechstKmh = 0;
  for (let i = 0; i < 60 / DT; i++) {
    // Er steht schon eine Weile, ehe er losfährt.
    fahrregler.sollKmh = i < 5 / DT ? 0 : SOLL_KMH;
    steuereLokfuehrer(kontext, fahrregler, 2, DT, 0.8);
    rechneFahrschritt(kontext, DT);
    // Replaces the turn: as soon as the train moves off uphill before 2000 m, it is put at 2100 m
    // on the falling grade, with speed and regulator unchanged. From there the condition no longer
    // holds.
    if (zustand.streckePositionM < 2000 && zustand.zugGeschwindigkeitMs > 0.05) zustand.streckePositionM = 2100;
    hoechstKmh = Math.max(hoechstKmh, zustand.zugGeschwindigkeitMs * 3.6);
  }
  // Only a train that was moved and then ran at least 10 m further gets past 2110 m.
  expect(zustand.streckePositionM).toBeGreaterThan(2110);
  expect(hoechstKmh).toBeLessThan(2 * SOLL_KMH);
});

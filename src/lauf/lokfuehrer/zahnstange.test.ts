import { expect, it } from "vitest";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneFahrschritt } from "../fahrschritt.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeFahrregler } from "./fahrregler.ts";
import { steuereLokfuehrer } from "./lokfuehrer.ts";

const DT = 1 / 60;
const KANTE_M = 560;
const SOLL_KMH = 7;
const zahnradlok: Lokmodell = {
  ...testlok,
  zahnrad: true,
  zahnrad_kmh: 9,
  zahnradbremse: true,
  gegendruckbremse: true,
};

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
  expect(hoechstKmh).toBeLessThan(1.2 * SOLL_KMH);
  expect(zustand.streckePositionM - abM).toBeGreaterThan(50);
});

/*
 * Covers when `Strommeldung` sends its message again, and how `roteSignale` chooses between the
 * clock and the train's own route. Both run on the test network set up before each test.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { setzeTestnetz } from "../../../zug/daten/testnetz.testhilfe.ts";
import { ROT_ABSCHNITT_MS, rotNachUhr } from "../../../zug/strecke/signale.ts";
import type { Streckensegment } from "../../../zug/strecke/strecke.ts";
import { Strommeldung } from "./strommeldung.ts";
import { roteSignale } from "./zustand3d.ts";

beforeEach(() => setzeTestnetz());

it("meldet den Draht bei jedem Baufortschritt, sonst alle fünf Sekunden", () => {
  const strom = new Strommeldung();
  const bau = ["elektrifizierung:Muttenz|Pratteln"];
  expect(strom.faellig([], 0)).toEqual({ ferrovane3dStrom: ["Aarau|Olten"], ferrovane3dStromBau: {} });
  // The limit is exact: 4,900 ms after the last message is too early, 5,000 ms is due.
  expect(strom.faellig([], 4900)).toBeNull();
  expect(strom.faellig([], 5000)).not.toBeNull();
  expect(Object.keys(strom.faellig(bau, 5100)?.ferrovane3dStromBau ?? {})).toEqual(["Muttenz|Pratteln"]);
  // A copied list with the same content must not pass for progress. `faellig` compares the build
  // state by identity, so this holds only while equal lists yield the same state object; then 100
  // ms is too soon.
  expect(strom.faellig([...bau], 5200)).toBeNull();
  const weiter = strom.faellig([...bau, "elektrobau:Muttenz|Pratteln:v2:m5:k"], 5300);
  expect(weiter?.ferrovane3dStromBau["Muttenz|Pratteln"][1].slice(0, 7)).toBe("2200010");
  strom.vergiss();
  expect(strom.faellig(bau, 5400)).not.toBeNull();
});

it("zeigt abseits der Fahrt Signale nach der Uhr, an der Fahrt nach dem Zug", () => {
  let jetztMs = 0;
  // Looks for a moment when the clock shows red at Olten. The faked time then stands still there,
  // so the cases below differ only in route and state.
  while (rotNachUhr("Olten", jetztMs) === 0) jetztMs += ROT_ABSCHNITT_MS;
  vi.useFakeTimers({ now: jetztMs });
  const fahrt = (zeigtHalt: boolean): { alleSegmente: Streckensegment[] } => ({
    alleSegmente: [
      { type: "signal", start: 0, end: 12, params: { zeigtHalt, signalOrt: "Olten" } },
      { type: "station", start: 260, end: 460, params: { name: "Olten" } },
    ],
  });
  const leer = { alleSegmente: [] };
  expect(roteSignale({ strecke: leer, zustand: {} }, ["Olten"])).toEqual(["Olten"]);
  // Released until one millisecond after now, the signal is free although the clock says red.
  expect(roteSignale({ strecke: leer, zustand: { signaleFreiBis: { Olten: jetztMs + 1 } } }, ["Olten"])).toEqual([]);
  // Once the signal is on the route, `zeigtHalt` decides, and the red clock no longer counts.
  expect(roteSignale({ strecke: fahrt(false), zustand: {} }, ["Olten"])).toEqual([]);
  expect(roteSignale({ strecke: fahrt(true), zustand: {} }, ["Olten"])).toEqual(["Olten"]);
  vi.useRealTimers();
});

/*
 * Lays the answer pieces back together and compares the sum with the source. baueRaum returns at
 * once and builds by chained timers, so the fake timers must run dry before the graph is read.
 */
import { afterEach, expect, test, vi } from "vitest";
import { Testausgabe, Testknoten } from "./klang.testhilfe.ts";
import { baueRaum } from "./raumantwort.ts";

afterEach(() => {
  vi.useRealTimers();
});

test("die Stücke ergeben hintereinander die ganze Antwort, jedes um seinen Anfang verzögert", () => {
  vi.useFakeTimers();
  const ausgabe = new Testausgabe();
  const antwort = ausgabe.createBuffer(2, 30_000, ausgabe.sampleRate);
  // Half a step between the channels shows up a swapped channel as well as a wrong offset.
  for (const kanal of [0, 1])
    antwort.getChannelData(kanal).set(Float32Array.from({ length: 30_000 }, (_, i) => i + kanal / 2));
  const ziel = new Testknoten();
  const eingang = baueRaum(ausgabe as never, antwort as never, ziel as never) as unknown as Testknoten;
  vi.runAllTimers();

  const gefaltet = [new Float32Array(30_000), new Float32Array(30_000)];
  for (const verzug of eingang.ziele) {
    const [falter] = verzug.ziele;
    const stueck = falter.buffer as unknown as typeof antwort;
    // Seconds times rate can miss the whole sample by a rounding error, and set needs an integer
    // offset.
    const ab = Math.round(verzug.delayTime.value * ausgabe.sampleRate);
    expect(falter.ziele).toContain(ziel);
    for (const [nr, kanal] of gefaltet.entries()) kanal.set(stueck.getChannelData(nr), ab);
  }
  expect(eingang.ziele.size).toBeGreaterThan(1);
  expect(gefaltet).toEqual([0, 1].map(antwort.getChannelData));
});

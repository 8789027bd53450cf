/*
 * Feeds Fahrtglaetter with messages every 100 ms that lie alternately behind and ahead of the true
 * position, then measures the path of each frame. A second case checks the jump over long
 * distances and the stop once messages cease.
 */
import { expect, it } from "vitest";
import { Fahrtglaetter } from "./fahrtglaetter.ts";

const BILD_S = 1 / 60;

/** Fährt Bild für Bild; alle 100 ms kommt eine Meldung, `zittern` Meter daneben. */
function fahre(fahrt: Fahrtglaetter, dauerS: number, v: number, zittern: number, melden = true) {
  const wege: number[] = [];
  let letzte = -1;
  for (let t = 0; t < dauerS; t += BILD_S) {
    const takt = Math.floor(t * 10);
    if (melden && takt !== letzte) fahrt.melde(1000 + v * (takt / 10) + (takt % 2 ? zittern : -zittern), v, takt * 100);
    letzte = takt;
    const vorher = fahrt.s;
    fahrt.schritt(BILD_S, t * 1000);
    wege.push(fahrt.s - vorher);
  }
  return wege;
}

it("fährt zwischen den Meldungen gleichmäßig und bleibt am Ort", () => {
  const fahrt = new Fahrtglaetter();
  const wege = fahre(fahrt, 6, 20, 0.2).slice(60);
  // At 20 m/s a frame is 0.333 m long, so each may deviate by 0.033 m although the messages jitter
  // by 0.2 m; the first second is left out for settling.
  const soll = 20 * BILD_S;
  for (const weg of wege) expect(Math.abs(weg - soll)).toBeLessThan(soll * 0.1);
  expect(Math.abs(fahrt.s - (1000 + 20 * 6))).toBeLessThan(1);
});

it("springt über weite Strecken und hält an, wenn niemand mehr meldet", () => {
  const fahrt = new Fahrtglaetter();
  fahrt.melde(100, 20, 0);
  fahrt.melde(5000, 20, 0);
  expect(fahrt.s).toBe(5000);
  for (let t = 0; t < 20; t += BILD_S) fahrt.schritt(BILD_S, t * 1000);
  expect(fahrt.s).toBeLessThan(5000 + 20 * 1.5 + 1);
  const ende = fahrt.s;
  fahrt.schritt(BILD_S, 20_100);
  expect(fahrt.s - ende).toBeCloseTo(0, 3);
});

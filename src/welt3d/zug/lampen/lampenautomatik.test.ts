/*
 * Checks when the lanterns switch and how they brighten, by feeding brightness and tunnel values
 * to the automatic and letting time run in steps of 0.02 s. Chance is not fixed here, so the
 * expected values have to hold for every draw within the ranges of the lamp kinds.
 */
import { expect, it } from "vitest";
import { Lampenautomatik } from "./lampenautomatik.ts";
import { stelleLampen } from "./lampenstand.ts";

/**
 * Returns the brightnesses sorted upwards, because the order of lighting is random.
 */
function warte({ stand }: Lampenautomatik, sekunden: number): number[] {
  for (let t = 0; t < sekunden; t += 0.02) stelleLampen(stand, 0.02);
  return stand.lampen.map(({ hell }) => hell).sort((a, b) => a - b);
}

/**
 * The first call in daylight takes up the new locomotive, which switches at once. Only then does
 * 0.48 light the lamps gradually.
 */
function inDerDaemmerung(lok: string): Lampenautomatik {
  const lampen = new Lampenautomatik();
  for (const helligkeit of [1, 0.48]) lampen.entscheide(lok, helligkeit, false, true);
  return lampen;
}

it("zündet Öllampen nacheinander an, elektrische zugleich", () => {
  const oel = inDerDaemmerung("rocket");
  // The first oil lamp waits at least 0.4 s, and the next follows at least 4 s after it.
  expect(warte(oel, 0.3)).toEqual([0, 0, 0]);
  expect(warte(oel, 2).map((hell) => hell > 0)).toEqual([false, false, true]);
  // The last one starts after 15.2 s at the latest and needs about 11.3 s more; `voll` is never
  // below 0.75.
  expect(warte(oel, 30)[0]).toBeGreaterThanOrEqual(0.75);
  expect(warte(inDerDaemmerung("ice1"), 0.8)).toEqual([1, 1, 1]);
});

it("löscht erst, wenn es deutlich heller ist", () => {
  const lampen = inDerDaemmerung("t3");
  // Once dark, 0.5 is still below 0.53. At 0.53 it counts as light, and then 0.5 is no longer
  // below 0.49.
  const brennt = [0.5, 0.53, 0.5].map((helligkeit) => {
    lampen.entscheide("t3", helligkeit, false, true);
    return lampen.stand.an;
  });
  expect(brennt).toEqual([true, false, false]);
});

it("lässt die Hand gelten, bis der nächste Tunnel vorbei ist", () => {
  const lampen = new Lampenautomatik();
  lampen.entscheide("t3", 1, false, true);
  lampen.lampenHand();
  const brennt = [false, true, false].map((tunnel) => {
    lampen.entscheide("t3", 1, tunnel, true);
    return lampen.stand.an;
  });
  expect(brennt).toEqual([true, true, false]);
});

it.each([
  ["am Morgen", [0.48, 0.6], [false, false], false],
  ["nach einem Tunnel am Tag", [1, 1], [true, false], true],
  ["nach einem Tunnel, in dem es Tag wurde", [0.48, 0.6, 0.6], [true, true, false], true],
])(
  "verlöschen sie %s, zählt die Automatik, ob sie nur für den Tunnel brannten",
  (_, helligkeiten, tunnel, nurFuerTunnel) => {
    const lampen = new Lampenautomatik();
    lampen.entscheide("t3", 0.48, tunnel[0], true);
    warte(lampen, 30);
    for (const [k, helligkeit] of helligkeiten.entries()) lampen.entscheide("t3", helligkeit, tunnel[k], true);
    // `nurFuerTunnel` outlasts the switching off, so the lamps can fade as daytime lamps.
    expect([lampen.stand.an, lampen.nurFuerTunnel]).toEqual([false, nurFuerTunnel]);
  },
);

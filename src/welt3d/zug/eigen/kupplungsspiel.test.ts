/*
 * Checks how offsets from the physics move the vehicles and what follows for buffers and
 * couplings. A helper builds an engine with tender and two wagons, applies a list of offsets in
 * one step and returns the train. The tests then read the shifted positions or pass the train on
 * to the buffer calculation; the coupling length is tested on bare vectors.
 */
import { Vector3 } from "three";
import { expect, it } from "vitest";
import { leseLadung } from "../../../zeichnen/zug/wagenposten.ts";
import { legeZugMittigAus } from "../../../zeichnen/zug/zugliste.ts";
import { kupplungsEnde, pufferDruck } from "../verband/kupplung.ts";
import type { Zugverband } from "../verband/zugverband.ts";
import { stelleKupplungsspiel } from "./kupplungsspiel.ts";

function verschoben(versatz: number[]): Zugverband {
  const fahrzeuge = legeZugMittigAus(leseLadung("Kohle:2"), "prs3");
  const zug = { fahrzeuge, teile: fahrzeuge.map(({ mitteM }) => ({ mitteM, ruheM: mitteM })) } as unknown as Zugverband;
  // With dt 0.1 the factor 12 * dt is capped at 1, so every vehicle reaches its target in this
  // single call.
  stelleKupplungsspiel(zug, versatz, 0.1);
  return zug;
}

it.each([
  ["ein Eintrag für Lok und Tender", [1, 2, 3], [1, 1, 2, 3]],
  ["je einer", [1, 2, 3, 4], [1, 2, 3, 4]],
  ["eine Liste für einen anderen Zug", [1, 2], [0, 0, 0, 0]],
])("verteilt den Versatz: %s", (_, versatz, erwartet) => {
  expect(verschoben(versatz).teile.map(({ mitteM, ruheM }) => Math.round(mitteM - ruheM))).toEqual(erwartet);
});

it("teilt einen Stoß auf beide Puffer und drückt gestreckt keinen", () => {
  const zug = verschoben([0, 0.1, -0.1]);
  // The first wagon moves 0.1 towards the resting tender, which makes 0.05 for each buffer. The
  // second moves away, and index 4 lies behind the last vehicle, so both give 0.
  expect(pufferDruck(zug, 1, 2)).toBeCloseTo(0.05);
  expect([pufferDruck(zug, 2, 3), pufferDruck(zug, 3, 4)]).toEqual([0, 0]);
});

it("lässt eine Kupplung nie weit vom Haken des Nachbarn enden", () => {
  const ende = (laenge: number) => kupplungsEnde(new Vector3(), new Vector3(1, 0, 0), laenge, 0.05).x;
  // 0.85 less the 0.05 gives 0.8. The other two lengths are held at half a metre either side of
  // the hook at 1.
  expect([0.1, 0.85, 3].map((laenge) => +ende(laenge).toFixed(3))).toEqual([0.5, 0.8, 1.5]);
});

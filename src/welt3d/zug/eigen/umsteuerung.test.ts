/*
 * Steps the reverser for two simulated seconds from 0.8 and checks where it settles.
 */
import { expect, it } from "vitest";
import { stelleUmsteuerung } from "./umsteuerung.ts";

it.each([
  ["im Stand ganz aus", 0, 1, 0.2, 1],
  ["in Fahrt nach der Füllung", 40, 1, 0.375, 0.5],
  ["im Leerlauf, wo sie war", 40, 1, 0, 0.8],
  ["rückwärts", 0, -1, 0, -1],
])("legt die Steuerung %s", (_, kmh, richtung, fuellung, ziel) => {
  let stand = 0.8;
  // Each step moves at most 0.133, so twenty cover 2.67, enough for the longest way from 0.8 to
  // -1.
  for (let k = 0; k < 20; k++) stand = stelleUmsteuerung(stand, { richtung, fuellung, umlegen: false }, kmh, 0.1);
  expect(stand).toBeCloseTo(ziel);
});

/*
 * Checks that every crew member on duty adds one full fare and that even a trip of zero km costs
 * 1.
 */
import { expect, test } from "vitest";
import { neuesPersonal } from "../../zug/personal/personal.ts";
import { personalFaktor, schnellreisePreis } from "./schnellreise.ts";

test("Schnellreise: jeder im Dienst zahlt mit", () => {
  const personal = neuesPersonal();
  expect(personalFaktor(personal)).toBe(1);
  personal.heizer.angestellt = true;
  expect(personalFaktor(personal)).toBe(2);
  expect(schnellreisePreis(0, 1)).toBe(1);
  expect(schnellreisePreis(100, 2)).toBe(Math.round(100 * 0.05 * (8.2 / 1.2346) * 2));
});

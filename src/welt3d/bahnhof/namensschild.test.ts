/*
 * Checks that hoeheFuer shrinks the lettering until long names fit on 3 m uncut, while a short one
 * keeps its full height of 0.5 m.
 */
import { expect, it } from "vitest";
import { schildText } from "../../zeichnen/bahnhof/schrift.ts";
import { hoeheFuer } from "./namensschild.ts";

it("schreibt lange Namen kleiner, statt sie zu kürzen", () => {
  const text = (name: string) => schildText("schild", name, hoeheFuer("schild", name, 0.5, 3), 3).text;
  expect([text("Basel"), text("Frankfurt (Main)"), text("Lübben-Neuendorf")]).toEqual([
    "Basel",
    "Frankfurt (Main)",
    "Lübben-Neuendorf",
  ]);
  expect(hoeheFuer("schild", "Basel", 0.5, 3)).toBe(0.5);
});

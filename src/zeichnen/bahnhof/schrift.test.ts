/*
 * Pins how a name is fitted to its sign: unchanged while there is room, then with negative
 * spacing, then cut from the end, and in capitals on walls.
 */
import { describe, expect, it } from "vitest";
import { schildText } from "./schrift.ts";

describe("Name auf dem Schild", () => {
  it("bleibt, wie er ist, solange er passt; an Wänden steht er groß", () => {
    expect(schildText("schild", "Muttenz", 1, 8)).toMatchObject({ text: "Muttenz", abstand: 0, s: 0.62 });
    expect(schildText("wand", "Cantù", 1, 8).text).toBe("CANTÙ");
  });

  it("rückt erst zusammen und wird dann kürzer, ohne mit einem Strich zu enden", () => {
    const name = "Hohenlimburg-Letmathe";
    const weit = schildText("schild", name, 1, 30);
    // Undoes the margin of 1.2 and the allowance of 0.2, so the text gets exactly 0.3 less than
    // its natural width and has to close up by just that.
    const eng = schildText("schild", name, 1, weit.breite + 1.2 - 0.2 - 0.3);
    expect(eng.text).toBe(name);
    expect(eng.abstand).toBeLessThan(0);
    expect(eng.breite).toBeCloseTo(weit.breite - 0.3, 6);
    for (let platz = 3; platz < 14; platz += 0.25) {
      const { text, breite } = schildText("schild", name, 1, platz);
      expect(name.startsWith(text)).toBe(true);
      expect(text).not.toMatch(/[ -]$/);
      expect(breite).toBeLessThanOrEqual(platz + 0.2 - 1.2 + 1e-9);
    }
    // The room works out at 0 + 0.2 - 1.2 = -1, so nothing fits, yet one letter must remain.
    expect(schildText("schild", "Aa", 1, 0).text).toBe("A");
  });

  // For ZÜRICH, s is 0.7 / 1.4 = 0.5; the letters give 5.6 * 0.5 = 2.8 and five gaps of 0.25 add
  // 1.25, hence 4.05. The open bracket in the last row stays because only blanks and hyphens are
  // trimmed.
  it.each([
    ["schild", "Basel", 0.5, 3, "Basel", 1.1222],
    ["versal", "Zürich HB", 0.7, 4, "ZÜRICH", 4.05],
    ["versal", "Basel", 0.5, 2, "BASEL", 2.2],
    ["schild", "Frankfurt (Main)", 0.5, 3, "Frankfurt (", 2.3777],
  ])("schätzt %s %s", (stil, name, hoehe, platz, text, breite) => {
    expect(schildText(stil, name, hoehe, platz)).toMatchObject({ text, breite: expect.closeTo(breite, 4) });
  });
});

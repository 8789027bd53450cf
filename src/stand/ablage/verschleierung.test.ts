/*
 * Checks that scrambling a saved game and reading it back are exact inverses, that older values
 * stay readable, and that only the keys of saved games are picked out.
 */
import { expect, it } from "vitest";
import { entschleiereStand, istStandSchluessel, verschleiereStand, verwuerfleBytes } from "./verschleierung.ts";

// Ändert sich Schlüssel oder Stellenrechnung, liest niemand mehr seine gespeicherten Spiele.
const FESTER_STAND = "QZ1~FyKvFQGWnGFg0FoY150kLu1EENjpxbevGgmhiQoM7k5q3vosc+atIcPINSm/+0eQ/yYssv1Gwdg2YrjwAISQLw==";

it("gibt jeden Text unverändert zurück und zeigt ihn nicht offen", () => {
  // Far more than 12288 bytes, so the Base64 is joined from several pieces.
  const lang = JSON.stringify({ geld: 5, ort: "Zürich HB", lok: "🚂" }).repeat(2000);
  for (const text of ["", "a", "\ufeffZürich 🚂", lang]) {
    const wert = verschleiereStand(text);
    expect(wert).toMatch(/^QZ1~[A-Za-z0-9+/]*=*$/);
    expect(entschleiereStand(wert)).toBe(text);
  }
  expect(verschleiereStand("")).toBe("QZ1~");
  expect(atob(verschleiereStand(lang).slice(4))).not.toContain("geld");
});

it("liest Stände, die frühere Fassungen geschrieben haben", () => {
  // A fixed value catches what a round trip cannot: a changed key would still undo itself.
  expect(entschleiereStand(FESTER_STAND)).toBe('{"geld":1903,"ort":"Zürich HB, Gleis 4, abends um halb sieben"}');
  expect(entschleiereStand('{"geld":5}')).toBe('{"geld":5}');
  expect(entschleiereStand(null)).toBeNull();
  expect(entschleiereStand("QZ1~kein Base64!")).toBeNull();
});

it("wiederholt den Schlüssel nach 39 Bytes, die Stelle aber läuft weiter", () => {
  // Zero bytes turn into the bare key stream. Position 9984 is a multiple of both 39 and 256, so
  // the key byte and the position term both start again there.
  const bytes = new Uint8Array(39 * 256 + 1);
  verwuerfleBytes(bytes);
  expect(bytes[39 * 256]).toBe(bytes[0]);
  expect(bytes.slice(39, 78)).not.toEqual(bytes.slice(0, 39));
  verwuerfleBytes(bytes);
  expect(bytes.every((byte) => byte === 0)).toBe(true);
});

it("verwürfelt nur die Schlüssel der Spielstände", () => {
  expect(
    ["ferrovane:savegame", "ferrovane:savegame:anna", "ferrovane:savegames", "ferrovane:ton"].map(istStandSchluessel),
  ).toEqual([true, true, false, false]);
});

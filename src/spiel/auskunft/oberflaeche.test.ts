/*
 * Checks how display options are read, changed and kept across page loads. The module under test
 * caches its options after the first read, so every test imports it freshly after a module reset,
 * while the stubbed storage plays the part that outlives a page.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { Testspeicher } from "../../stand/ablage/speicher.testhilfe.ts";

/**
 * Must equal the key used in the module, or the stored texts below would never be read.
 */
const SCHLUESSEL = "ferrovane.oberflaeche";
let speicher: Testspeicher;

beforeEach(() => {
  speicher = new Testspeicher();
  vi.stubGlobal("localStorage", speicher);
  vi.resetModules();
});

afterEach(() => {
  vi.unstubAllGlobals();
});

/** Eine neue Seite liest den Speicher neu. */
const neueSeite = () => import("./oberflaeche.ts");

// Numbers are rounded, then clamped to 5 to 20: 37.6 becomes 38, then 20, and 7.5 becomes 8.
// Values of the wrong type and unreadable text leave the defaults.
test.each([
  [
    '{"gelbUnterKmh": 37.6, "warnglocke": "ja", "tempoLinks": true}',
    { gelbUnterKmh: 20, warnglocke: false, tempoLinks: true },
  ],
  ['{"gelbUnterKmh": 7.5}', { gelbUnterKmh: 8 }],
  ['{"gelbUnterKmh": "7"}', { gelbUnterKmh: 5 }],
  ["{kaputt", { gelbUnterKmh: 5, warnungenOben: true, mausHinweise: true }],
  ["null", { gelbUnterKmh: 5 }],
])("liest %s", async (text, erwartet) => {
  speicher.setItem(SCHLUESSEL, text);
  const { holeOberflaeche } = await neueSeite();
  expect(holeOberflaeche()).toMatchObject(erwartet);
});

test("eine Änderung gilt sofort, wird gemeldet und übersteht die Seite", async () => {
  const seite = await neueSeite();
  const vorher = seite.holeOberflaeche();
  const melde = vi.fn();
  const hoereAuf = seite.abonniereOberflaeche(melde);
  seite.setzeAnzeigeOption("warnglocke", true);
  // Views detect a change by object identity, so the old set must stay untouched.
  expect(seite.holeOberflaeche()).not.toBe(vorher);
  expect(vorher.warnglocke).toBe(false);
  // Unsubscribing before the second change is what keeps the call count at 1.
  hoereAuf();
  seite.setzeGelbUnterKmh(12.4);
  expect(melde).toHaveBeenCalledTimes(1);
  // Drops the cached options but not the storage, so 12 can only come from what was saved.
  vi.resetModules();
  expect((await neueSeite()).holeOberflaeche()).toMatchObject({ warnglocke: true, gelbUnterKmh: 12 });
});

test("ohne Speicher gelten Vorgaben und Änderungen nur im Gedächtnis", async () => {
  speicher.lesbar = false;
  speicher.platz = 0;
  const seite = await neueSeite();
  expect(seite.holeOberflaeche().mausHinweise).toBe(true);
  seite.setzeAnzeigeOption("mausHinweise", false);
  expect(seite.holeOberflaeche().mausHinweise).toBe(false);
});

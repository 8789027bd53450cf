/*
 * Checks the registry of drawings from loading to finished SVG, together with the seed, the jagged
 * slopes and the mapping of regions to countries. An entry has to be loaded into PRACHT before
 * prachtbau can draw it, so the tests await ladePracht first. They share that map, and it is
 * emptied after each one.
 */
import { afterEach, expect, it, vi } from "vitest";
import { FARBE } from "../zeichnen/elemente/farben.ts";
import { landVon } from "./laender.ts";
import { ladePracht, ladeText, PRACHT } from "./pracht.ts";
import { prachtbau, saatFuer } from "./prachtbau.ts";
import { zerkluefte } from "./romandie/valereTourbillon.ts";

const GLAS = "#cfd8de";

// Without this, an entry loaded by one test would remain and the empty result before loading could
// no longer be shown.
afterEach(() => PRACHT.clear());

it("lädt nur die Tafel, nach der gefragt ist", async () => {
  expect(prachtbau("muenster", 0, 0, 100, GLAS)).toBe("");
  expect(await ladePracht("obertor")).toMatchObject({ stadt: "Liestal", gegend: "Basel-Landschaft", B: 8, H: 29.9 });
  expect([PRACHT.has("obertor"), PRACHT.has("holzbruecke")]).toEqual([true, false]);
  expect(prachtbau("muenster", 0, 0, 100, GLAS)).toMatch(/^<g data-schnee="wand"><.*<\/g>$/);
});

// Plain objects inherit "constructor", so a bare key lookup would find something for it.
it.each(["bergsturz", "constructor"])("kennt zu %s weder Bild noch Text", async (was) => {
  expect([await ladePracht(was), await ladeText(was), prachtbau(was, 0, 0, 100, GLAS)]).toEqual([
    undefined,
    undefined,
    "",
  ]);
});

it("lässt das Flussbett auf Wunsch und im Wasser weg", async () => {
  await ladePracht("holzbruecke");
  const mitFluss = (wahl: object) => prachtbau("holzbruecke", 0, 0, 320, GLAS, wahl).includes(FARBE.wasser);
  expect([{}, { bett: false }, { wasser: true }].map(mitFluss)).toEqual([true, false, false]);
});

it("legt den Wasserspiegel auf die Linie, schneidet dort ab und lässt den Vordergrund ganz", async () => {
  const eintrag = (await ladePracht("holzbruecke"))!;
  // Ground is lowered by spiegel * 140 / B, so Y(spiegel) comes back to 330. The clip starts at 10
  // - 140 = -130, is 3 * 140 = 420 wide and ends at -3670 + 4000 = 330.
  PRACHT.set("steg", { ...eintrag, zeichne: (s) => ({ svg: `[${s.Y(eintrag.spiegel!)}]`, vorn: "[vorn]" }) });
  expect(prachtbau("steg", 10, 330, 140, GLAS, { wasser: true })).toBe(
    '<g data-schnee="wand"><defs><clipPath id="wzs-steg-100-3300"><rect x="-130.0" y="-3670.0" width="420.0" height="4000"/></clipPath></defs>' +
      '<g clip-path="url(#wzs-steg-100-3300)">[330]</g>[vorn]</g>',
  );
  expect(saatFuer("marktkirche_hannover")).toBe(7124);
});

it("zerklüftet steigende und fallende Hänge, flache nicht", () => {
  // Constant 1 makes the offsets exact: the steep slopes give 25 and 35 instead of 22 and 32, two
  // calls each, while the flat one stays at 4 and 8.
  const zufall = vi.fn(() => 1);
  const profil = zerkluefte(
    [
      [0, 0],
      [30, 12],
      [60, 42],
      [90, 12],
    ],
    zufall,
  );
  expect(profil.map(([, y]) => Math.round(y))).toEqual([0, 4, 8, 12, 25, 35, 42, 35, 25, 12]);
  expect(zufall).toHaveBeenCalledTimes(4);
});

it("ordnet Gegenden ihren Ländern zu", () => {
  expect(["Elsass", "Galizien", "Lombardia", "Tessin", ""].map(landVon)).toEqual([
    "Deutsches Reich",
    "Österreich",
    "Italia",
    "Schweiz",
    "Schweiz",
  ]);
});

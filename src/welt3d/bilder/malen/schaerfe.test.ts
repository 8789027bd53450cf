import { expect, it, vi } from "vitest";
import type { Bildart } from "../../../welt/kachel/bildangabe.ts";
import { trageBildEin } from "../bildtafel.ts";
import { erwarteteBildgroesse } from "./schaerfe.ts";

vi.mock("../../stufen", async (original) => {
  const stufen = await original<typeof import("../../stufen")>();
  const einstellung3d = { ...stufen.einstellung3d, bildschaerfe: 0.25 };
  return { ...stufen, stufeMalen: stufen.STUFE3D_MALEN.spar, einstellung3d };
});
vi.mock("../../seitenlage", async (original) => {
  const { seitenlage, ...rest } = await original<typeof import("../../seitenlage")>();
  return { ...rest, seitenlage: { ...seitenlage, hoehe: 304, dichte: 1 } };
});

/** Gemalte Punkte je Meter Höhe. */
function feinheit(name: string, art: Bildart, breiteM: number, hoeheM: number, px: number): number {
  const kasten = { x: 0, y: -10 * hoeheM, width: 10 * breiteM, height: 10 * hoeheM };
  const bild = trageBildEin({ name, art, motiv: { art: "haus", name }, jeM: 10, px, kasten });
  return erwarteteBildgroesse(bild)[1] / hoeheM;
}

it("malt auf dem Telefon so fein wie der Bildschirm, was klein vor der Kamera steht, und grob, was groß ist", () => {
  expect(feinheit("schlehe", "busch", 3, 2.5, 160)).toBeGreaterThan(20);
  expect(feinheit("fuhrwerk", "ding", 6, 2.4, 512)).toBeGreaterThan(20);
  expect(feinheit("linde", "baum", 20, 22, 512)).toBeLessThan(10);
  expect(feinheit("gasthof", "haus", 14, 12, 512)).toBeLessThan(12);
});

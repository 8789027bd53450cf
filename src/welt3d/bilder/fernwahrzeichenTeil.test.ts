import { expect, it, vi } from "vitest";
import type { Takt } from "../takt.ts";

const stehen = vi.hoisted(() => new Set<object>());
vi.mock("./bildbuendel", () => ({
  setzeBilder() {
    const plaetze = {};
    stehen.add(plaetze);
    return plaetze;
  },
  gibBilderFrei: (plaetze: object) => stehen.delete(plaetze),
}));
vi.mock("../weltstand", () => ({
  weltModell3d: {
    WAHRZEICHEN: [{ was: "muenster", x: 2000, z: 100, b: 60 }],
    hoehe: () => ({ h: 250 }),
    welle: () => 250,
    flussBett: () => null,
  },
}));
vi.mock("./bildtafel", () => ({
  bildNummer: () => 0,
  bildstand: { bilderDa: true, bilderNeuVermessen: false },
  baumBilder: [],
}));

const { fernwahrzeichenTeil } = await import("./fernwahrzeichenTeil.ts");
const { gebauteKacheln } = await import("../boden/gebauteKacheln.ts");
const { blickziel } = await import("../kamera/blick.ts");

it("steht allein, bis seine Kachel es zeigt, und nur in Sichtweite", () => {
  const stehtNach = (aendere: () => void) => {
    aendere();
    fernwahrzeichenTeil.schritte!.fernorte!({} as Takt);
    return stehen.size;
  };
  const kachel = { steht: false };
  gebauteKacheln.set("5|0", kachel as never);
  expect([
    stehtNach(() => fernwahrzeichenTeil.wechsle!({} as never)),
    stehtNach(() => (kachel.steht = true)),
    stehtNach(() => (kachel.steht = false)),
    stehtNach(() => blickziel.set(-9000, 0, 0)),
  ]).toEqual([1, 0, 1, 0]);
});

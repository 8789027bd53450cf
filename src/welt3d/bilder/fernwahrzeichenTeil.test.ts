/*
 * Checks when a single distant landmark stands and at what height. The mocks keep the placed
 * landmark in stehen, while tile, view and land are changed from outside between steps.
 */
import { expect, it, vi } from "vitest";
import type { Takt } from "../takt.ts";

const stehen = vi.hoisted(() => new Set<{ fussM: number }>());
const land = vi.hoisted(() => ({ h: 250 }));
vi.mock("./bildbuendel", () => ({
  // The second number of the first list is the height of the foot.
  setzeBilder([[, fussM]]: number[][]) {
    const plaetze = { fussM };
    stehen.add(plaetze);
    return plaetze;
  },
  gibBilderFrei: (plaetze: { fussM: number }) => stehen.delete(plaetze),
}));
vi.mock("../weltstand", () => ({
  weltModell3d: {
    WAHRZEICHEN: [{ was: "muenster", x: 2000, z: 100, b: 60 }],
    // Returns the shared object itself, so a later change of h is seen at once.
    hoehe: () => land,
    welle: () => land.h,
    flussBett: () => null,
  },
}));
vi.mock("./bildtafel", () => ({
  bildNummer: () => 0,
  bildstand: { bilderDa: true, bilderNeuVermessen: false },
  baumBilder: [],
}));

const { fernwahrzeichenTeil } = await import("./fernwahrzeichenTeil.ts");
const { bodenstand } = await import("../boden/bodenstand.ts");
const { gebauteKacheln } = await import("../boden/gebauteKacheln.ts");
const { blickziel } = await import("../kamera/blick.ts");

const naechstesBild = () => fernwahrzeichenTeil.schritte!.fernorte!({} as Takt);

it("steht allein, bis seine Kachel es zeigt, und nur in Sichtweite", () => {
  const stehtNach = (aendere: () => void) => {
    aendere();
    naechstesBild();
    return stehen.size;
  };
  const kachel = { steht: false };
  gebauteKacheln.set("5|0", kachel as never);
  // The entries are evaluated from left to right and each builds on the one before: placed,
  // replaced by its tile, placed again, then out of sight at 11000 m.
  expect([
    stehtNach(() => fernwahrzeichenTeil.wechsle!({} as never)),
    stehtNach(() => (kachel.steht = true)),
    stehtNach(() => (kachel.steht = false)),
    stehtNach(() => blickziel.set(-9000, 0, 0)),
  ]).toEqual([1, 0, 1, 0]);
});

it("schwebt nicht, wo das Land erst nach ihm genau wurde", () => {
  // The test before left the view far away, so it has to come back first. The tile still does not
  // stand.
  blickziel.set(0, 0, 0);
  naechstesBild();
  land.h = 156;
  bodenstand.ausgabe++;
  naechstesBild();
  expect([...stehen]).toEqual([{ fussM: 156 }]);
});

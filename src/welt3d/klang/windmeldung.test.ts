/*
 * Checks with small hand-made views and woods how wind, heading and forest sound are computed.
 */
import { expect, it } from "vitest";
import { messeLaub, windImBild } from "./windmeldung.ts";

it("der Wind gilt gegen das Bild, der Kurs gegen Norden", () => {
  const nachNorden = { rx: 1, rz: 0 };
  // Tolerant comparison, because the cosine of a quarter turn is not exactly zero in floating
  // point.
  const nah = (rechts: number, vor: number, kurs: number) => ({
    rechts: expect.closeTo(rechts),
    vor: expect.closeTo(vor),
    kurs: expect.closeTo(kurs),
  });
  expect(windImBild(0, nachNorden, { tx: 0, tz: -1 })).toEqual(nah(1, 0, 0));
  // Here the wind vector is (0, 1) in x and z, straight towards a viewer facing north, hence -1
  // ahead.
  expect(windImBild(-Math.PI / 2, nachNorden, { tx: 1, tz: 0 })).toEqual(nah(0, -1, 90));
  expect(windImBild(0, { rx: 0, rz: 1 }, { tx: -1, tz: 0 })).toEqual(nah(0, 1, -90));
});

it("der Wald rauscht nach Nadel, Laub und Jahreszeit, hoch darüber halb so laut, im Feld gar nicht", () => {
  const wald = { klasse: () => 2, hoehe: () => 400, nadelAnteil: () => 0.5 };
  const hoerer = (y: number) => ({ x: 0, y, z: 0 });
  expect(messeLaub(hoerer(410), wald, 0.75)).toEqual({ laub: 0.375, nadel: 0.5, kahl: 0.125 });
  // 60 m above ground is 40 beyond the free 20, so the density is 40 / 80.
  expect(messeLaub(hoerer(460), wald, 0)).toEqual({ laub: 0, nadel: 0.25, kahl: 0.25 });
  expect(messeLaub(hoerer(410), { ...wald, klasse: () => 0 }, 1)).toEqual({ laub: 0, nadel: 0, kahl: 0 });
});

/*
 * Checks the search size and the shrinking of the snow mask, once through the whole chain and
 * twice with plain numbers. The chain paints a chalet at search size, looks for snow and shrinks
 * the mask to the coarse picture. The other cases compare sizes and bytes directly.
 */
import { expect, it } from "vitest";
import { rastereImTest } from "../../../zeichnen/svg/rastern.testhilfe.ts";
import { Schichtplatz } from "../../bilder/karte/bildschichten.ts";
import { richteMalstubeEin } from "../../bilder/malstube/malstube.ts";
import { dachschneeMaske } from "./dachschneeMaske.ts";
import { suchmassFuer, verkleinereMaske } from "./suchmass.ts";

const bild = (b: number, h: number, width: number, height: number) => ({
  b,
  h,
  tex: new Schichtplatz(null, 0, { width, height }),
});

it("auch ein grob gemaltes Chalet trägt Schnee auf dem Giebel und behält seine Holzwand", async () => {
  const kasten = { x: -90, y: -216, width: 540, height: 216 };
  // The picture has only 6 pixels per metre, so the search is raised to 16 and runs on 480 × 192.
  const { w, h, pxM } = suchmassFuer(bild(30, 12, 180, 72));
  const motiv = { art: "haus", name: "saaner_chalet" } as const;
  const { tag, formen } = await richteMalstubeEin(rastereImTest).maleDachvorlage(motiv, kasten, w, h);
  const gefunden = dachschneeMaske(tag.data, formen.data, w, h, { pxM })!;
  const { data } = verkleinereMaske(gefunden, w, h, 180, 72);
  const weiss = data.filter((wert, i) => i % 2 === 0 && wert > 127).length;
  // Opaque pixels are counted in the search image and scaled by 12960 / 92160 to match the small
  // mask.
  const haus = tag.data.filter((wert, i) => i % 4 === 3 && wert > 127).length * ((180 * 72) / (w * h));
  expect(weiss / haus).toBeGreaterThan(0.05);
  expect(weiss / haus).toBeLessThan(0.3);
}, 30_000);

it("ein Wahrzeichen trägt von nah und von fern denselben Schnee", () => {
  const wz = { x: 0, z: 0, b: 60, stufe: 0 };
  const [nah, fern] = [bild(60, 40, 2400, 1600), bild(60, 40, 60, 40)].map((mass) => suchmassFuer({ ...mass, wz }));
  expect(nah).toEqual(fern);
});

it("die verkleinerte Maske bleibt an ihrem Platz und hat weiche Ränder", () => {
  const fein = new Uint8Array(2 * 4 * 4);
  // Points 9 and 13 fill half of the lower left block, hence 127.5 rounded to 128 and 70.
  for (const punkt of [10, 11, 14, 15, 9, 13]) fein.set([255, 140], 2 * punkt);
  expect([...verkleinereMaske(fein, 4, 4, 2, 2).data]).toEqual([0, 0, 0, 0, 128, 70, 255, 140]);
  expect(verkleinereMaske(fein, 4, 4, 100, 3)).toMatchObject({ width: 4, height: 3 });
});

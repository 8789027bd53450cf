import { expect, it } from "vitest";
import { richteMalstubeEin } from "../../bilder/malstube/malstube";
import { rastereImTest } from "../../bilder/svg/rastern.testhilfe";
import { dachschneeMaske } from "./dachschneeMaske";
import { suchfaktor, verkleinereMaske } from "./suchmass";

it("auch ein grob gemaltes Chalet trägt Schnee auf dem Giebel und behält seine Holzwand", async () => {
  const kasten = { x: -90, y: -216, width: 540, height: 216 };
  const [pxM, w, h] = [6, 180, 72];
  const fein = suchfaktor(pxM, w, h);
  const motiv = { art: "haus", name: "saaner_chalet" } as const;
  const { tag, formen } = await richteMalstubeEin(rastereImTest).maleDachvorlage(motiv, kasten, w * fein, h * fein);
  const gefunden = dachschneeMaske(tag.data, formen.data, w * fein, h * fein, { pxM: pxM * fein })!;
  const weiss = verkleinereMaske(gefunden, w, h, fein).filter((wert, i) => i % 2 === 0 && wert > 127).length;
  const haus = tag.data.filter((wert, i) => i % 4 === 3 && wert > 127).length / fein ** 2;
  expect(weiss / haus).toBeGreaterThan(0.05);
  expect(weiss / haus).toBeLessThan(0.3);
}, 30_000);

it("die verkleinerte Maske bleibt an ihrem Platz und hat weiche Ränder", () => {
  const fein = new Uint8Array(2 * 4 * 4);
  for (const punkt of [10, 11, 14, 15, 9, 13]) fein.set([255, 140], 2 * punkt);
  expect([...verkleinereMaske(fein, 2, 2, 2)]).toEqual([0, 0, 0, 0, 128, 70, 255, 140]);
});

/*
 * Paints a small house by day and night through maleZeichnung and reads single pixels back at
 * drawing coordinates. The alpha of the night picture holds the lot of each window: 0 burns at all
 * times, 1 to 255 is drawn by chance. Further cases check how density and longest edge limit the
 * size.
 */
import { describe, expect, it } from "vitest";
import type { Bildpunkte } from "../../../zeichnen/svg/bildpunkte.ts";
import { rastereImTest } from "../../../zeichnen/svg/rastern.testhilfe.ts";
import { type Gemaltes, type Malauftrag, maleZeichnung } from "./malauftrag.ts";

const haus = (licht: string) =>
  `<rect y="-180" width="180" height="180" fill="#a98"/><g fill="${licht}">` +
  '<rect x="20" y="-30" width="18" height="18"/><rect x="20" y="-120" width="18" height="18"/>' +
  '<rect x="100" y="-160" width="18" height="56"/></g>';
const zeichnung = { tag: haus("#cfd8de"), nacht: haus("#d9a452") };
/**
 * The wanted 191 points land on the step 192, and the night picture is halved to 96.
 */
const auftrag: Malauftrag = { art: "haus", jeM: 18, px: 191, dichte: 100, grenze: 4096, hallen: false };

function punkt({ kasten }: Gemaltes, { width, height, data }: Bildpunkte, x: number, y: number): number[] {
  // Maps drawing units to a row and a column, so the same point can be read from the full day
  // picture and the halved night picture.
  const i =
    Math.floor(((y - kasten.y) / kasten.height) * height) * width + Math.floor(((x - kasten.x) / kasten.width) * width);
  return [...data.subarray(4 * i, 4 * i + 4)];
}

describe("maleZeichnung", () => {
  it("lässt nachts nur die Fenster leuchten, das unterste immer", async () => {
    const bild = await maleZeichnung(zeichnung, auftrag, rastereImTest);
    const nacht = (x: number, y: number) => punkt(bild, bild.nacht!, x, y);
    expect([bild.tag.width, bild.tag.height, bild.nacht!.width, bild.nacht!.height]).toEqual([192, 192, 96, 96]);
    // Lots are drawn from the bottom row upwards and the first group gets 0, so the lowest window
    // keeps its night colour with alpha 0.
    expect(nacht(29, -21)).toEqual([0xd9, 0xa4, 0x52, 0]);
    expect(nacht(29, -111)[3]).toBeGreaterThan(0);
    expect(nacht(109, -130)[3]).toBeGreaterThan(0);
    // Die Wand bleibt schwarz und trägt das Los des nächsten Fensters.
    expect(nacht(45, -111)).toEqual([0, 0, 0, nacht(29, -111)[3]]);
  });

  it("lässt in Hallen die hohen Fenster immer brennen", async () => {
    const bild = await maleZeichnung(zeichnung, { ...auftrag, hallen: true }, rastereImTest);
    // The window is 56 units high, about 3.1 m at 18 units per metre, and so exceeds
    // HALLEN_FENSTER_M of 2.8 m; the one of 18 units is 1 m high and keeps its drawn lot.
    expect(punkt(bild, bild.nacht!, 109, -130)[3]).toBe(0);
    expect(punkt(bild, bild.nacht!, 29, -111)[3]).toBeGreaterThan(0);
  });

  // Three points per metre over a house a little more than 10 m high need 32 points, far below the
  // wanted 191, so gekappt is set.
  it.each([
    ["die Dichte", { dichte: 3 }, 32],
    ["die längste Kante", { grenze: 64 }, 64],
  ])("%s kappt das Bild", async (_, anders, hoehe) => {
    const bild = await maleZeichnung({ ...zeichnung, nacht: null }, { ...auftrag, ...anders }, rastereImTest);
    expect([bild.tag.height, bild.gekappt, bild.nacht]).toEqual([hoehe, true, null]);
  });
});

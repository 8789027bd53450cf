/*
 * Checks dachschneeMaske on small drawings, rasterised at 200 by 200 points together with their
 * form image. beschneie does the rendering and returns the raw mask along with anteil, which gives
 * the share of snow-covered points in a rectangle. The cases compare these shares on roofs, walls,
 * chimneys and towers; one case names roof, wall and ground in the drawing itself instead of
 * leaving them to be found.
 */
import { describe, expect, it } from "vitest";
import { alsBoden, alsDach, alsLaub, alsWand } from "../../../zeichnen/elemente/schneelast.ts";
import { rastereImTest } from "../../../zeichnen/svg/rastern.testhilfe.ts";
import { dachschneeMaske } from "./dachschneeMaske.ts";
import type { Kamin } from "./flaechen.ts";
import { formenBild } from "./formenBild.ts";

/** Zehn Punkte je Meter, der Boden in der letzten Zeile. */
const [W, H] = [200, 200];
/**
 * Equal in size to the raster, so coordinates in the markup are also point coordinates in the
 * mask.
 */
const KASTEN = { x: 0, y: 0, width: W, height: H };
const WAND = '<rect x="30" y="140" width="140" height="60" fill="#e8dcc0"/>';
const DACH = '<polygon points="20,140 50,100 150,100 180,140" fill="#8a4a36"/>';

async function beschneie(markup: string, kamine: Kamin[] = []) {
  const bild = await rastereImTest(markup, KASTEN, W, H);
  const maske = dachschneeMaske(bild.data, formenBild(markup, KASTEN, W, H).data, W, H, { pxM: 10, kamine });
  const anteil = (x0: number, y0: number, x1: number, y1: number) => {
    let weiss = 0;
    // The first byte of each pair is the coverage, the second the tone. x1 and y1 are excluded,
    // and a null mask counts as no snow.
    for (let y = y0; y < y1; y++) for (let x = x0; x < x1; x++) weiss += maske?.[2 * (y * W + x)] ? 1 : 0;
    return weiss / ((x1 - x0) * (y1 - y0));
  };
  return { maske, anteil };
}

describe("Dachschnee", () => {
  it("deckt das Dach, häuft sich auf dem First, hängt über die Traufe und lässt Wand und Kamin frei", async () => {
    // The chimney has the colour of the roof, so colour cannot tell them apart; the entry with
    // centre 100, top 85 and width 10 has to.
    const kamin = '<rect x="95" y="85" width="10" height="30" fill="#8a4a36"/>';
    const { anteil } = await beschneie(WAND + DACH + kamin, [[100, 85, 10]]);
    // The roof polygon ends at y = 140, so full coverage of that row shows the overhang.
    expect([anteil(50, 117, 150, 139), anteil(60, 100, 90, 101), anteil(60, 140, 140, 141)]).toEqual([1, 1, 1]);
    expect([anteil(35, 145, 165, 200), anteil(97, 80, 103, 112)]).toEqual([0, 0]);
  });

  it("liegt auf dem ganzen Mansarddach, aber nicht auf einem Aufbau", async () => {
    const unten = '<polygon points="20,140 32,100 168,100 180,140" fill="#8a4a36"/>';
    const oben = '<polygon points="32,99 60,75 140,75 168,99" fill="#4a4f55"/>';
    // The upper part is as wide as the top of the lower one and has only air beside its foot. The
    // narrower block below has roof to its left and right, which makes it a wall.
    expect((await beschneie(WAND + unten + oben)).anteil(65, 80, 135, 98)).toBe(1);
    const aufbau = '<rect x="80" y="70" width="40" height="29" fill="#4a4f55"/>';
    expect((await beschneie(WAND + unten + aufbau)).anteil(82, 76, 118, 97)).toBe(0);
  });

  it("säumt den Giebel auch unter einem Kamin, der kaum über den First schaut", async () => {
    const giebel = '<polygon points="30,140 100,70 170,140" fill="#5a4632"/>';
    const ortgang = '<polygon points="18,146 100,62 182,146 176,150 100,72 24,150" fill="#5e4a36"/>';
    // The code looks 1.5 points below the chimney's top, in row 64. The chimney ends at row 63, so
    // it meets the verge there, whose width of 164 is far above four chimney heads of 8.
    const kamin = '<rect x="96" y="60" width="8" height="4" fill="#8a4a36"/>';
    const { anteil } = await beschneie(WAND + giebel + ortgang + kamin, [[100, 62, 8]]);
    expect(anteil(60, 104, 62, 108)).toBeGreaterThan(0.5);
    expect(anteil(80, 100, 120, 138)).toBe(0);
  });

  it("liegt auf einem steilen Helm nur in Bändern", async () => {
    const { anteil } = await beschneie(`${WAND}<polygon points="70,140 100,10 130,140" fill="#4a4f55"/>`);
    // Both bounds matter: a bare spire would fail the lower one, a fully white spire the upper
    // one.
    expect(anteil(84, 90, 94, 135)).toBeGreaterThan(0.05);
    expect(anteil(84, 90, 94, 135)).toBeLessThan(0.35);
  });

  it.each([
    ["ein Turm", `${WAND}<rect x="80" y="40" width="40" height="100" fill="#555"/>`],
    ["eine Mauer bis zum Boden", '<rect x="30" y="40" width="140" height="160" fill="#555"/>'],
  ])("%s bekommt nur eine Haube", async (_, markup) => {
    // The tower is 100 points high and only 40 wide, and the wall reaches the ground, so neither
    // passes as a roof. Snow may lie on the top edge but not from row 45 on.
    const { anteil } = await beschneie(markup);
    expect([anteil(90, 39, 110, 41), anteil(82, 45, 118, 135)]).toEqual([1, 0]);
  });

  it("folgt der Zeichnung, wo sie sagt, was Dach, Wand und Boden ist", async () => {
    const wiese = alsBoden('<rect y="180" width="200" height="20" fill="#6b8a52"/>');
    const baum = alsLaub('<rect x="5" y="150" width="20" height="30" fill="#344d2e"/>');
    // The colours are swapped on purpose: a sandstone roof would be refused by its colour, and the
    // dark wall would not. Only the named loads give the right answer.
    const sandsteindach = alsDach(
      DACH.replace("#8a4a36", "#e8dcc0"),
      '<rect x="80" y="110" width="40" height="20" fill="#3f6b4f"/>',
    );
    const dunkleWand = WAND.replace("#e8dcc0", "#4a4f55");
    const { maske, anteil } = await beschneie(alsWand(wiese, baum, dunkleWand, sandsteindach));
    expect([anteil(50, 105, 150, 138), anteil(0, 182, 30, 200), anteil(7, 152, 23, 180)]).toEqual([1, 1, 1]);
    expect(anteil(35, 145, 165, 200)).toBe(0);
    // These are tone bytes: foliage gets the uniform 140, the meadow below its edge the full 255.
    expect([maske![2 * (165 * W + 15) + 1], maske![2 * (190 * W + 15) + 1]]).toEqual([140, 255]);
  });

  it("findet in bloßen Strichen und Schatten keine Form", async () => {
    const { maske } = await beschneie(
      '<line x2="99" y2="99" stroke="#000"/><rect width="99" height="99" fill="#00000040"/>',
    );
    // No snow is reported as null, not as a mask full of zeros.
    expect(maske).toBeNull();
  });
});

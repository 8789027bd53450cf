/*
 * Checks that low crops drawn in rows come out about as bright as the field they stand on, so that
 * a row does not show as a dark line. The cases come from the crop calendar itself, and each one
 * is drawn by maleFrucht, rastered and compared with feldFarbe.
 */
import { expect, it } from "vitest";
import { feldFarbe } from "../../../zeichnen/natur/feld/feldfarben.ts";
import { FRUCHTKALENDER } from "../../../zeichnen/natur/feld/fruchtkalender.ts";
import { rastereImTest } from "../../../zeichnen/svg/rastern.testhilfe.ts";
import { svgKasten } from "../../../zeichnen/svg/svgKasten.ts";
import { einzelnAlle, maleFrucht, pflanzenVon } from "./fruchtbild.ts";

const JE_M = 64;
const helligkeit = (r: number, g: number, b: number) => 0.3 * r + 0.59 * g + 0.11 * b;

async function bildhelligkeit(markup: string): Promise<number> {
  const { data } = await rastereImTest(markup, svgKasten(markup), 128, 16);
  let [summe, deckung] = [0, 0];
  for (let i = 0; i < data.length; i += 4) {
    // Resvg verrechnet die Farbe schon mit der Deckung.
    summe += helligkeit(data[i], data[i + 1], data[i + 2]);
    deckung += data[i + 3] / 255;
  }
  // The colours are already weighted by coverage, so dividing by the summed coverage gives the
  // mean brightness of the plants alone; empty pixels do not count.
  return summe / deckung;
}

it("hebt sich als niedrige Pflanze nicht als Strich vom Feld ab", async () => {
  // A stage may occur several times in one crop's calendar; the set keeps it from being drawn
  // twice.
  const stufen = Object.entries(FRUCHTKALENDER).flatMap(([frucht, folge]) =>
    [...new Set(folge.map(([, stufe]) => stufe))].map((stufe) => [frucht, stufe] as const),
  );
  const niedrig = stufen.filter(([frucht, stufe]) => {
    const formen = pflanzenVon(frucht, stufe);
    return formen.length > 0 && !einzelnAlle(frucht, stufe) && formen.every(({ h }) => h <= 0.2);
  });
  // Without this, a filter that matched nothing would let the loop below pass without checking a
  // single crop.
  expect(niedrig.length).toBeGreaterThan(20);
  for (const [frucht, stufe] of niedrig) {
    const farbe = Number.parseInt(feldFarbe(frucht, stufe).slice(1), 16);
    const feld = helligkeit(farbe >> 16, (farbe >> 8) & 255, farbe & 255);
    const anteil = (await bildhelligkeit(maleFrucht(frucht, stufe, JE_M))) / feld;
    expect(Math.abs(anteil - 1), `${frucht} ${stufe}`).toBeLessThan(0.22);
  }
});

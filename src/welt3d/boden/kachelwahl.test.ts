/*
 * Runs `waehleKacheln` against a growing set of built tiles and checks that the shown ones cover
 * the land exactly once at each stage. A second case blocks the split of a single tile.
 */
import { describe, expect, it } from "vitest";
import { kachelweite } from "../../welt/land/landkachel.ts";
import { type Kachelplatz, waehleKacheln } from "./kachelwahl.ts";

const ziel = { x: 130, z: 250, sichtM: 9000, feinheit: 1.4, hoechsteStufe: 4 };
const name = ({ stufe, i, j }: Kachelplatz) => `${stufe}|${i}|${j}`;

/** Wie oft jede Stelle eines Rasters von den gezeigten Kacheln gedeckt ist. */
function deckungen(zeigen: readonly Kachelplatz[]): Set<number> {
  const mal = new Set<number>();
  // Steps of 400 m put one sample in each smallest tile, and even the corner samples stay within
  // the 9000 m sight, beyond which nothing is chosen.
  for (let x = -6100; x < 6200; x += 400) {
    for (let z = -6100; z < 6200; z += 400) {
      mal.add(
        zeigen.filter(({ stufe, i, j }) => {
          const weite = kachelweite(stufe);
          return Math.floor(x / weite) === i && Math.floor(z / weite) === j;
        }).length,
      );
    }
  }
  return mal;
}

describe("Kachelwahl", () => {
  it("deckt das Land beim Nachladen lückenlos und nirgends doppelt", () => {
    const da = new Set<string>();
    const waehle = () => waehleKacheln(ziel, (stufe, i, j) => da.has(name({ stufe, i, j })));
    for (let i = -2; i < 2; i++) for (let j = -2; j < 2; j++) da.add(name({ stufe: 4, i, j }));
    // A lone 1 rules out both holes (0) and overlaps (2 or more).
    expect([...deckungen(waehle().zeigen)]).toEqual([1]);
    for (let runde = 0; !waehle().vollstaendig; runde++) {
      expect(runde).toBeLessThan(500);
      // Immer nur eine Kachel kommt an, jedes Mal eine andere.
      const { bauen } = waehle();
      da.add(name(bauen[(runde * 7) % bauen.length]));
      expect([...deckungen(waehle().zeigen)]).toEqual([1]);
    }
    const { zeigen } = waehle();
    const bei = (x: number, z: number) =>
      zeigen.find((k) => Math.floor(x / kachelweite(k.stufe)) === k.i && Math.floor(z / kachelweite(k.stufe)) === k.j)
        ?.stufe;
    // At (6000, 6000) the 3200 m tile is about 4258 m away, under 1.4 * 3200 = 4480, so it splits;
    // its 1600 m child, about 6520 m away, stays whole.
    expect([bei(130, 250), bei(6000, 6000)]).toEqual([0, 2]);
  });

  it("lässt eine Kachel grob, deren Teile nicht zu haben sind", () => {
    const { bauen } = waehleKacheln(
      ziel,
      () => false,
      () => false,
      (stufe, i, j) => stufe === 1 && i === 0 && j === 0,
    );
    expect(bauen.map(name)).toContain("1|0|0");
    expect(bauen.map(name)).not.toContain("0|0|0");
  });
});

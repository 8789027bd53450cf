/*
 * Builds river plans from a few banks and bridges and checks the bands along the track, the open
 * water on the far planes and the lookup for plane 3. The real side-view planes are used, so the
 * expected edges depend on their parallax values.
 */
import { describe, expect, it } from "vitest";
import { breiterStrom, flussPlan, stromSeeZonen } from "./flussplan.ts";
import { SEITENBILD_EBENEN } from "./seitenbild.ts";
import type { Planbauwerk, Planlandschaft } from "./streckenplan.ts";

const plane = (landschaft: Planlandschaft[], bauwerke: Planbauwerk[] = []) =>
  flussPlan({ landschaft, bauwerke }, { ebenen: SEITENBILD_EBENEN, spanneM: ({ laenge_m }) => laenge_m ?? 20 });

const ufer = (vonM: number, bisM: number, fluss?: string): Planlandschaft => ({ art: "ufer", vonM, bisM, fluss });
/**
 * "Steg" matches no river pattern, so the bridge's water width comes from the fallback and is
 * limited by the 20 m span.
 */
const bruecke = (beiM: number, name = "Steg"): Planbauwerk => ({ art: "bruecke", beiM, name, laenge_m: 20 });

describe("Flussplan", () => {
  it("legt den Fluss zwischen den Brücken auf die Seite mit dem längeren Ufer", () => {
    const enden = (...bruecken: number[]) =>
      plane(
        [ufer(0, 500)],
        bruecken.map((m) => bruecke(m)),
      ).baender.map(({ vonM, bisM }) => [vonM, bisM]);
    // The cuts alternate sides: the outer pieces add up to 100 + 200 = 300 m and beat the middle
    // 200 m. With the second bridge at 400 the middle wins, 300 m to 200 m.
    expect(enden(100, 300)).toEqual([
      [0, 100],
      [300, 500],
    ]);
    expect(enden(100, 400)).toEqual([[100, 400]]);
    expect(enden()).toEqual([[0, 500]]);
    expect(plane([ufer(0, 20)]).baender).toEqual([]);
    // A gap of 1 m still merges, and the joined 40 m pass the 30 m minimum.
    expect(plane([ufer(0, 20), ufer(21, 40)]).baender).toHaveLength(1);
  });

  it("zeigt große Flüsse als offenes Wasser, je breiter, desto ferner", () => {
    const rhein = plane([ufer(0, 2000, "Rhein")]);
    const raender = [0, 1, 2].map((ebene) => Number(stromSeeZonen(rhein, ebene)[0].vonM.toFixed(2)));
    expect(raender).toEqual([3.08, 22.22, 43.4]);
    const limmat = plane([ufer(0, 2000, "Limmat")]);
    expect(stromSeeZonen(limmat, 0).map(({ vonM, bisM }) => [vonM, bisM])).toEqual([
      [0, 45],
      [1955, 2000],
    ]);
    expect(stromSeeZonen(limmat, 1)).toHaveLength(1);
    expect(stromSeeZonen(plane([ufer(0, 2000, "Wigger")]), 1)).toEqual([]);
    expect(stromSeeZonen(rhein, 4)).toEqual([]);
  });

  it("meldet den breiten Fluss nur auf der vorletzten Ebene", () => {
    const rhein = plane([ufer(0, 2000, "Rhein")]);
    // Both ends lack a bridge, so 70 m are taken off at either side.
    expect(breiterStrom(rhein, SEITENBILD_EBENEN[3], 1000)).toEqual({ links: 70, rechts: 1930 });
    expect(breiterStrom(rhein, SEITENBILD_EBENEN[3], 1950)).toBeNull();
    expect(breiterStrom(rhein, SEITENBILD_EBENEN[2], 1000)).toBeNull();
  });

  it("rechnet je Strecke einmal", () => {
    const strecke = { landschaft: [ufer(0, 100)], bauwerke: [] };
    const angaben = { ebenen: SEITENBILD_EBENEN, spanneM: () => 20 };
    expect(flussPlan(strecke, angaben)).toBe(flussPlan(strecke, angaben));
  });
});

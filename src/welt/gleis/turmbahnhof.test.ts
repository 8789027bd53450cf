/*
 * Builds a small world in which two 6 km lines cross at T and checks that the line opened later
 * passes over the older one. The helper places the towns, computes the four sections that meet at
 * T and stores their results; the tests then read track heights, arches and ground from that
 * world. W–T–O is fixed at 1850, so the year passed in for N–T–S alone decides which line ends up
 * on top.
 */
import { expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../gegend/gegend.testhilfe.ts";
import { baueWeltmodell } from "../weltmodell.ts";
import { bahnhofsplatz } from "./bahnhofsplatz.ts";

/** In T kreuzen sich zwei Linien von je 6 km; die ältere führt von West nach Ost. */
function stelleTurm(eroeffnetQuer: number) {
  // All places lie at 100 m, so a track height above that at T comes from the raised storey and
  // not from the terrain.
  const ort = (x: number, z: number) => ({ x, z, hoehe: 100 });
  setzeTestwelt({ T: ort(0, 0), W: ort(-3000, 0), O: ort(3000, 0), N: ort(0, -3000), S: ort(0, 3000) }, [
    { von: "W", nach: "T", eroeffnet: 1850 },
    { von: "T", nach: "O", eroeffnet: 1850 },
    { von: "N", nach: "T", eroeffnet: eroeffnetQuer },
    { von: "T", nach: "S", eroeffnet: eroeffnetQuer },
  ]);
  const gegend = testgegend(["W", "T", "O"], () => 99.6, {}, [3000, 3000]);
  const welt = baueWeltmodell(gegend, "", true);
  welt.netzVorbereiten(-3000, -3000, 3000, 3000);
  for (const key of ["W|T", "T|O", "N|T", "T|S"]) {
    const { bruecke, tunnel, boden } = welt.netzRechnen(key)!;
    welt.setzeNetz(key, bruecke, tunnel, boden);
  }
  return { gegend, welt };
}

it("im Turmbahnhof führt die jüngere Linie auf einem einzigen Bogen über die ältere und kommt sanft herunter", () => {
  const { gegend, welt } = stelleTurm(1880);
  const gleis = (key: string) => welt.netzStueck(key)!.g;
  const [oben, unten] = [gleis("T|S"), gleis("T|O")];
  // T|S begins in T and N|T ends there, so the first value of one must equal the last of the
  // other, or the upper line would have a step in the station. The expected height is 100 + 5.6 =
  // 105.6.
  expect([oben.h[0], gleis("N|T").h.at(-1), unten.h[0]]).toEqual([expect.closeTo(105.6, 3), oben.h[0], 100]);
  expect(oben.h.at(-1)).toBeCloseTo(100);
  // subarray(1) shifts the samples by one, so h and oben.h[k] are neighbours; their difference
  // over the step length is the gradient, which must stay below 2 percent.
  expect(Math.max(...oben.h.subarray(1).map((h, k) => Math.abs(h - oben.h[k]) / oben.schritt))).toBeLessThan(0.02);

  const boegen = ["W|T", "T|O", "N|T", "T|S"].flatMap((key) => welt.netzBoegen(key).filter(({ oben: o }) => o === key));
  expect(boegen.filter(({ baut }) => baut)).toHaveLength(1);
  // Beiderseits des Bogens liegt die ältere Linie frei.
  for (const x of [-30, -16, 16, 30]) expect(welt.hoehe(x, 0).h, `bei ${x}`).toBeLessThan(100);
  expect(bahnhofsplatz(gegend, "T")?.h).toBe(100);
});

it("wer jünger ist, fährt oben", () => {
  const { welt } = stelleTurm(1840);
  // With 1840 against 1850 the roles swap: T|S stays at 100 and T|O starts on the upper level.
  expect([welt.netzStueck("T|S")!.g.h[0], welt.netzStueck("T|O")!.g.h[0]]).toEqual([100, expect.closeTo(105.6, 3)]);
});

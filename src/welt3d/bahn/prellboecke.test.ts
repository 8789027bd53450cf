/*
 * Builds a small test world, runs the generator for the track ends of piece A|B and compares where
 * the buffers stand along x. The chain of places decides whether the new line beyond B is part of
 * the world.
 */
import { Group } from "three";
import { expect, it } from "vitest";
import { setzeTestwelt, testgegend } from "../../welt/gegend/gegend.testhilfe.ts";
import { scheibenAuf } from "../gleis/aufLinie.ts";
import { setzeWelt, weltModell3d } from "../weltstand.ts";
import { baueGleisenden } from "./prellboecke.ts";

/** Von A nach B endet das Gleis an beiden Enden; nach C führt von B aus erst ein Neubau. */
function boeckeAuf(...kette: string[]): number[] {
  const ort = (x: number) => ({ x, z: 0, hoehe: 400 });
  setzeTestwelt({ A: ort(1000), B: ort(3000), C: ort(5000) }, [
    { von: "A", nach: "B" },
    { von: "B", nach: "C", variante: "neubau" },
  ]);
  setzeWelt(
    "test",
    testgegend(kette, () => 400),
  );
  weltModell3d.netzVorbereiten(0, -100, 6000, 100);
  // Index `n` is the far end itself, so the cover array needs n + 1 entries.
  const { n } = weltModell3d.netzStueck("A|B")!.g;
  const gruppe = new Group();
  const platz = { key: "A|B", von: 0, bis: n, verdeckt: new Uint8Array(n + 1), gruppe, beimAbriss: [] };
  // The empty loop drains the generator; the buffers are added only while it runs.
  for (const _ of scheibenAuf("A|B", baueGleisenden(platz)));
  return gruppe.children.map(({ position }) => Math.round(position.x));
}

it("stehen an beiden Gleisen, wo sie enden, aber nicht vor einem Zug, der auf einen Neubau weiterfährt", () => {
  // Each end counts twice, once per track.
  expect(boeckeAuf("A", "B")).toEqual([1000, 1000, 3000, 3000]);
  expect(boeckeAuf("A", "B", "C")).toEqual([1000, 1000]);
});

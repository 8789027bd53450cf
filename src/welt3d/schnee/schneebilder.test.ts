/*
 * Runs the snow queue with painting and roof search replaced by mocks. The mock painter notes the
 * motif name of a fingerprint or roof template request in `gefragt`, so that list shows the order
 * in which pictures were taken up. Picture table, snow state and `bilderDa` carry over from test
 * to test: the later ones rely on the first having set `bilderDa`, and they empty `gefragt` before
 * they start.
 */
import { expect, it, vi } from "vitest";
import { setzeBilder } from "../bilder/bildbuendel.ts";
import { baumBilder, bildstand, trageBildEin } from "../bilder/bildtafel.ts";
import type { Motiv } from "../bilder/liste/bildplan.ts";
import { naechsterSchneeauftrag, schneebilderOffen, setzeSchneeLage } from "./schneebilder.ts";

/**
 * Hoisted along with the mocks, so the list exists before the mock factories that close over it
 * run.
 */
const gefragt = vi.hoisted(() => [] as string[]);

vi.mock("../bilder/malstube/maldienst", () => ({
  async inDerMalstube(arbeit: string, motiv: Motiv & { name: string }) {
    if (arbeit === "abdruck" || arbeit === "maleDachvorlage") gefragt.push(motiv.name);
    return { tag: { data: motiv }, formen: {} };
  },
}));
vi.mock("./dach/frageDachschnee", () => ({
  async frageDachschnee({ name }: { name: string }) {
    if (name === "stumm") throw new Error("Der Worker antwortet nicht");
    return null;
  },
}));

it("ein Dach, das scheitert, hält die anderen nicht auf und kommt später wieder an die Reihe", async () => {
  vi.useFakeTimers();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const kasten = { x: 0, y: -18, width: 18, height: 18 };
  for (const name of ["stumm", "flach", "ungestellt"]) {
    trageBildEin({ name, art: "haus", motiv: { art: "haus", name }, jeM: 18, px: 64, kasten }).frei = false;
  }
  setzeBilder([
    [0, 0, 0, 1, 1],
    [0, 0, 0, 1, 1],
  ]);
  bildstand.bilderDa = true;
  await naechsterSchneeauftrag();
  // With the state still "aus" the queue takes up nothing, although the pictures are there.
  expect(gefragt).toEqual([]);

  setzeSchneeLage("voll");
  await naechsterSchneeauftrag();
  // "stumm" has thrown and rests, "flach" got null and counts as an empty roof, "ungestellt" has
  // no piece standing. So none is open.
  expect([gefragt, baumBilder[1].dachLeer, schneebilderOffen()]).toEqual([["stumm", "flach"], true, 0]);
  vi.advanceTimersByTime(31_000);
  await naechsterSchneeauftrag();
  expect(gefragt).toEqual(["stumm", "flach", "stumm"]);
  vi.useRealTimers();
});

it("das Nahe kommt vor dem Fernen an die Reihe, bei ähnlichem Abstand das Dach vor der Pflanze", async () => {
  gefragt.length = 0;
  const kasten = { x: 0, y: -18, width: 18, height: 18 };
  const stueck = (x: number) => [x, 0, 0, 1, 1];
  const listen: number[][] = [];
  for (const [name, art, x] of [
    ["tanne", "baum", 30],
    ["fern", "haus", 900],
    ["busch", "baum", 5],
    ["nah", "haus", 40],
  ] as const) {
    const bild = trageBildEin({ name, art, motiv: { art: "haus", name }, jeM: 18, px: 64, kasten });
    bild.frei = false;
    listen[bild.nr] = stueck(x);
  }
  setzeBilder(listen);
  setzeSchneeLage("gemischt");
  await naechsterSchneeauftrag();
  // Plants count double their distance. Seen from the origin that gives busch 10, nah 40, tanne
  // 60, fern 900.
  expect(gefragt).toEqual(["busch", "nah", "tanne", "fern"]);
});

it("ein Haus, das nur für seine anderen Formen einspringt, bekommt sein Dach auch", async () => {
  gefragt.length = 0;
  const kasten = { x: 0, y: -18, width: 18, height: 18 };
  const [gemalt, ungemalt] = [0, 1].map((form) =>
    trageBildEin({
      name: `hof:${form}`,
      art: "haus",
      motiv: { art: "haus", name: "hof", form },
      jeM: 18,
      px: 64,
      kasten,
    }),
  );
  gemalt.frei = false;
  // A sparse list: only the form that stands in for nothing has a piece, so the painted picture
  // has to be found through its forms.
  setzeBilder(Object.assign([], { [ungemalt.nr]: [0, 0, 0, 1, 1] }));
  setzeSchneeLage("voll");
  await naechsterSchneeauftrag();
  expect(gefragt).toEqual(["hof"]);
});

import { afterAll, beforeAll, describe, expect, it, vi } from "vitest";
import { type GebauteKachel, gebauteKacheln } from "../../boden/gebauteKacheln.ts";
import { gibBilderFrei, setzeBilder } from "../bildbuendel.ts";
import { type Bildtafel, baumBilder, bildstand, nahBilder, trageBildEin } from "../bildtafel.ts";
import {
  FERN_UNGENUTZT_MS,
  maleNachBedarf,
  malstand,
  nahBilderOffen,
  RUHE_NACH_FEHLER_MS,
  UNGENUTZT_MS,
} from "./bedarf.ts";
import { bildStufeFuer } from "./schaerfe.ts";

const gemalt = vi.hoisted(() => [] as string[]);

vi.mock("./maleBild", async (echt) => ({
  ...(await echt<typeof import("./maleBild")>()),
  async maleBild(bild: Bildtafel) {
    gemalt.push(bild.name);
    if (bild.name === "kaputt") throw new Error("verzeichnet");
    Object.assign(bild, { frei: false, verschneit: false });
  },
}));

async function nach(ms: number): Promise<string[]> {
  await vi.advanceTimersByTimeAsync(ms);
  maleNachBedarf();
  await vi.advanceTimersByTimeAsync(1);
  return gemalt.splice(0);
}

describe("maleNachBedarf", () => {
  beforeAll(() => {
    vi.useFakeTimers();
    vi.spyOn(console, "warn").mockImplementation(() => {});
  });
  afterAll(() => vi.useRealTimers());

  it("malt das Nahe zuerst, lässt ein kaputtes Bild ruhen und gibt Ungenutztes frei", async () => {
    const kasten = { x: 0, y: -18, width: 9, height: 18 };
    for (const name of ["kaputt", "fern", "nah", "ungestellt"]) {
      trageBildEin({ name, art: "ding", motiv: { art: "ding", name }, jeM: 18, px: 64, kasten });
    }
    const stueck = [0, 0, 0, 1, 1];
    const nah = setzeBilder([stueck, null, stueck]);
    const fern = setzeBilder([null, stueck]);
    nahBilder.add(2).add(0);
    expect(await nach(0)).toEqual([]);

    bildstand.bilderDa = true;
    expect(await nach(0)).toEqual(["nah", "kaputt", "fern"]);
    expect(nahBilderOffen()).toBe(0);

    malstand.weltBereit = true;
    expect(await nach(RUHE_NACH_FEHLER_MS - 100)).toEqual([]);
    gibBilderFrei(fern);
    // Die Kamera sieht nur gerade nicht hin.
    gebauteKacheln.set("0|0", { baeume: [undefined, new Float32Array(stueck)] } as GebauteKachel);
    expect(await nach(1000)).toEqual(["kaputt"]);
    await nach(UNGENUTZT_MS - 5000);
    expect(baumBilder[1].frei).toBe(false);
    await nach(5000);
    expect(baumBilder.map(({ frei }) => frei)).toEqual([true, true, false, true]);
    gibBilderFrei(nah);
    await nach(1000);
    await nach(FERN_UNGENUTZT_MS);
    expect(baumBilder[2].frei).toBe(true);
  });

  it("hält beide Stellungen eines Signals bereit, solange es steht", async () => {
    const kasten = { x: 0, y: -9, width: 3, height: 9 };
    const stellungen = ["bahn:signal", "bahn:signalHalt"];
    const bilder = stellungen.map((name) =>
      trageBildEin({ name, art: "ding", motiv: { art: "ding", name }, jeM: 18, px: 64, kasten }),
    );
    const halt: number[][] = [];
    halt[bilder[1].nr] = [0, 0, 0, 1, 1];
    const signal = setzeBilder(halt);
    expect((await nach(1000)).sort()).toEqual(stellungen);
    await nach(2 * UNGENUTZT_MS);
    expect(bilder.map(({ frei }) => frei)).toEqual([false, false]);
    gibBilderFrei(signal);
    await nach(1000);
    await nach(FERN_UNGENUTZT_MS);
    expect(bilder.map(({ frei }) => frei)).toEqual([true, true]);
  });
});

it.each([
  [330, 1, 1],
  [401, 1, 2],
  [300, 2, 1],
  [330, undefined, 2],
  [9000, 0, 4],
])("ein Wahrzeichen in %d m, bisher im Band %s, kommt ins Band %d", (abstand, bisher, band) => {
  expect(bildStufeFuer(abstand, bisher)).toBe(band);
});

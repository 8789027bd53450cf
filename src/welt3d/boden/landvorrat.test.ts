/*
 * Plays visits to the page against a Map that stands in for the browser's database. The Map
 * outlives the module reset that marks each new visit, so what one visit stores the next can read.
 * Before each case a visit under bau1 on day 170 stores one supply; the case then returns with its
 * own build, day or place. Build and place decide whether land comes back, the day whether images
 * and tiles come with it.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Landvorrat } from "./landvorrat.ts";

const datenbank = vi.hoisted(() => new Map<string, unknown>());

vi.mock("../bilder/speicher/bildcache", () => ({
  LANDVORRAT: "land",
  // Copies on reading and writing keep a case from passing through a shared object; a missing key
  // reads as null.
  leseBildCache: async (schluessel: string) => structuredClone(datenbank.get(schluessel)) ?? null,
  schreibeBildCache: async (schluessel: string, wert: unknown) => void datenbank.set(schluessel, structuredClone(wert)),
}));

const START = { schluessel: "netz:Start|B|0", gleise: [], grund: [{ art: "block" }], boden: [{ i: 0 }] };

vi.mock("./startland", () => ({
  STARTGEGEND: "netz:Start|B|0",
  ladeStartland: async () => ({ ...START, bau: "bau1" }),
}));

const VORRAT = {
  schluessel: "netz:A|B|0",
  gleise: [],
  grund: [{ art: "feld", bi: 0, bj: 0, strassen: [] }],
  bilder: [{ name: "linde" }],
  kacheln: [{ i: 0, j: 0 }],
  boden: [],
} as unknown as Landvorrat;

/** Jeder Besuch lädt die Seite neu. */
async function besuche(bau: string, jahresTag: number) {
  // The loaded module keeps its read promise and its build in module variables, so the reset and
  // the stub must come before the import.
  vi.resetModules();
  vi.stubGlobal("__BAU_KENNUNG__", bau);
  const { jahresstand } = await import("../jahreszeit/jahresstand.ts");
  jahresstand.jahresTag = jahresTag;
  return import("./landvorrat.ts");
}

beforeEach(async () => {
  vi.stubEnv("PROD", true);
  await (await besuche("bau1", 170)).merkeLandvorrat(VORRAT);
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.unstubAllGlobals();
});

it.each([
  ["am selben Ort und Tag alles", "bau1", 170, VORRAT.schluessel, [1, 1, 1]],
  ["am nächsten Tag nur das Land", "bau1", 171, VORRAT.schluessel, [1, 0, 0]],
  ["anderswo nichts", "bau1", 170, "netz:A|B|1000", undefined],
  ["nach einem neuen Bau nichts", "bau2", 170, VORRAT.schluessel, undefined],
])("gibt %s", async (_, bau, tag, schluessel, mengen) => {
  const vorrat = await (await besuche(bau, tag)).holeLandvorrat(schluessel);
  // With no supply the && passes undefined on, which is what the empty cases expect.
  expect(vorrat && [vorrat.grund, vorrat.bilder, vorrat.kacheln].map(({ length }) => length)).toEqual(mengen);
});

it("nimmt am Anfang des Spiels das mitgelieferte Land, wenn es zum Bau gehört, und anderswo keines", async () => {
  const hole = async (bau: string, schluessel: string) => {
    const vorrat = await besuche(bau, 170);
    vorrat.erwarteStartland(schluessel);
    return vorrat.holeLandvorrat(schluessel);
  };
  expect(await hole("bau1", START.schluessel)).toMatchObject({ ...START, bilder: [], kacheln: [] });
  // The start land still says bau1 here, so a page of bau2 must turn it down.
  expect(await hole("bau2", START.schluessel)).toBeUndefined();
  expect(await hole("bau1", "netz:A|C|0")).toBeUndefined();
});

/*
 * Runs the rebuild of the player's train against mocked model loaders and checks which train is
 * showing at each moment. Each test imports the module afresh, sends wishes through `wuenscheZug`
 * and waits until `umbau.laeuft` falls back to false or a loader has been called often enough. The
 * loaders either answer at once, reject or hang on a promise that the test releases, which fixes
 * the order of events. The retry pause is shared state: tests that need a retry shorten it and put
 * it back at the end.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { MODELL_FEHLT } from "../../../zug/welt3dNachrichten.ts";

/**
 * `vi.mock` factories are lifted above the imports, so the mocks they use have to be created by
 * `vi.hoisted`; ordinary constants would not exist yet.
 */
const { ladeLok3d, ladeWagen, pause } = vi.hoisted(() => ({
  ladeLok3d: vi.fn(),
  ladeWagen: vi.fn(),
  pause: { ms: 60_000 },
}));
vi.mock("../lok/lok3d", () => ({ ladeLok3d }));
vi.mock("../../wagen/zugwagen", () => ({
  Modellwagen: class {
    lade = ladeWagen;
  },
}));
vi.mock("../../modelle/wiederholung", () => ({ naechstePauseMs: () => pause.ms }));
vi.mock("../../bilder/malen/maleSvg", () => ({
  maleSvg: async () => ({ width: 1, height: 1, data: new Uint8ClampedArray(4) }),
}));

const fenster = new EventTarget();
const neueLok = ({ name }: { name: string }) => ({ name, teile: [], punkte: () => [], entsorge: vi.fn() });

async function starte() {
  // The wish and the current train live in module variables. Without the reset a test would start
  // with the train of the one before it.
  vi.resetModules();
  const { umbau, wuenscheZug } = await import("./umbau.ts");
  const fertig = () => vi.waitFor(() => expect(umbau.laeuft).toBe(false), 20_000);
  return { umbau, wuenscheZug, fertig };
}

beforeEach(() => {
  vi.stubGlobal("window", fenster);
  vi.stubGlobal("location", { href: "http://spiel.test/", search: "" });
  vi.stubGlobal("history", { replaceState() {} });
  ladeLok3d.mockReset().mockImplementation(neueLok);
  ladeWagen.mockReset().mockResolvedValue(undefined);
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

it("baut nach schnellen Wechseln nur noch den letzten Zug und gibt die alte Lok frei", async () => {
  const { umbau, wuenscheZug, fertig } = await starte();
  // The wishes arrive without a pause between them. The build of "t3" has already begun, "rocket"
  // is overwritten while it runs, and "prs3" is what the loop finds next.
  for (const lok of ["t3", "rocket", "prs3"]) wuenscheZug({ lok, ladung: "Kohle:1" });
  await fertig();
  wuenscheZug({ ladung: "Kohle:2" });
  await fertig();
  const loks = ladeLok3d.mock.results.map(({ value }) => [value.name, value.entsorge.mock.calls.length]);
  // "t3" is released once when "prs3" replaces it. The later change of load keeps the same engine,
  // so it causes neither a third load nor a release.
  expect(loks).toEqual([
    ["t3", 1],
    ["prs3", 0],
  ]);
  expect(umbau.zug?.teile.map(({ ohneBild }) => ohneBild)).toEqual([true, true, true, true]);
}, 60_000);

it("fährt mit dem alten Zug, bis die Wagen des neuen da sind", async () => {
  const { umbau, wuenscheZug, fertig } = await starte();
  wuenscheZug({ lok: "t3", ladung: "Kohle:1" });
  await fertig();
  const alter = umbau.zug;
  let sindDa = () => {};
  // This promise stays open until `sindDa` is called, which holds the new train in the state where
  // its wagons are still missing.
  ladeWagen.mockReturnValue(new Promise<void>((da) => (sindDa = da)));
  wuenscheZug({ ladung: "Leerwagen:offen:1" });
  await vi.waitFor(() => expect(ladeWagen).toHaveBeenCalledTimes(2), 20_000);
  // Gives a premature swap time to happen; without the wait the next check could pass too early.
  await new Promise((weiter) => setTimeout(weiter, 50));
  expect(umbau.zug).toBe(alter);
  sindDa();
  await fertig();
  expect(umbau.zug).not.toBe(alter);
}, 60_000);

// The flags follow the order of the cards, engine first: the vehicle whose model failed keeps its
// picture (`false`), the other does without.
it.each([
  ["Lok", ladeLok3d, [false, true]],
  ["Wagen", ladeWagen, [true, false]],
])(
  "zeigt die Seitenansicht, wenn das Modell fehlt: %s",
  async (_, lade, ohneBild) => {
    const { umbau, wuenscheZug, fertig } = await starte();
    const gemeldet = vi.fn();
    fenster.addEventListener(MODELL_FEHLT, gemeldet);
    vi.spyOn(console, "warn").mockImplementation(() => {});
    lade.mockRejectedValue(new Error("404"));
    wuenscheZug({ lok: "t3", ladung: "Kohle:1" });
    await fertig();
    expect(umbau.zug?.teile.map((karte) => karte.ohneBild)).toEqual(ohneBild);
    expect(gemeldet).toHaveBeenCalledOnce();
  },
  60_000,
);

it.each([
  ["Lok", ladeLok3d],
  ["Wagen", ladeWagen],
])(
  "holt das Modell wieder, wenn die Verbindung zurück ist: %s",
  async (_, lade) => {
    const { umbau, wuenscheZug } = await starte();
    const gewarnt = vi.spyOn(console, "warn").mockImplementation(() => {});
    pause.ms = 50;
    // The first rejection hits the build, the second the first retry. Success comes on the third
    // call, and the warning must still appear just once.
    lade.mockRejectedValueOnce(new Error("offline")).mockRejectedValueOnce(new Error("offline"));
    wuenscheZug({ lok: "t3", ladung: "Kohle:1" });
    await vi.waitFor(() => expect(umbau.zug?.teile.some(({ ohneBild }) => !ohneBild)).toBe(true), 20_000);
    await vi.waitFor(() => expect(umbau.zug?.teile.every(({ ohneBild }) => ohneBild)).toBe(true), 20_000);
    expect(umbau.zug?.lok3d).toBeTruthy();
    expect(gewarnt).toHaveBeenCalledOnce();
    pause.ms = 60_000;
  },
  60_000,
);

it("holt die Wagen des neuen Zuges, wenn die Lok des alten noch lädt", async () => {
  const { umbau, wuenscheZug, fertig } = await starte();
  vi.spyOn(console, "warn").mockImplementation(() => {});
  pause.ms = 50;
  let istDa = (_: unknown) => {};
  // The build fails, and its retry then hangs on a promise, so the old train is still waiting for
  // its engine when the next wish arrives.
  ladeLok3d.mockRejectedValueOnce(new Error("offline")).mockReturnValue(new Promise((da) => (istDa = da)));
  wuenscheZug({ lok: "t3", ladung: "Kohle:1" });
  await vi.waitFor(() => expect(ladeLok3d).toHaveBeenCalledTimes(2), 20_000);
  wuenscheZug({ ladung: "Leerwagen:offen:2" });
  await vi.waitFor(() => expect(ladeWagen).toHaveBeenCalledTimes(2), 20_000);
  istDa(neueLok({ name: "t3" }));
  await fertig();
  // Once the engine arrives, the retry of the old train must notice that it is outdated. Had it
  // gone on, the last call would have carried the old train.
  expect(ladeWagen.mock.lastCall?.[0] === umbau.zug).toBe(true);
  pause.ms = 60_000;
}, 60_000);

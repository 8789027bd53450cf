/*
 * Runs Streckenfolger with fake timers, a mocked loader and a single part, and checks when it
 * loads the next window, what it does when terrain is missing, and which calls reach the part.
 * Each case loads a first window at position 0; those that go on then report positions through
 * spielLage and folge. The window limits and the terrain gap are not mocked, so the call counts
 * follow from the real rules.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import type { Gegendfrage } from "../../welt/gegend/gegendschluessel.ts";
import { legeFenster } from "../../welt/gegend/streckenfenster.ts";
import { ladeWelt } from "../../welt/gegend/weltlader.ts";
import { merkeLuecke } from "../boden/gelaendeluecke.ts";
import { gibAuf, sendeAnSpiel } from "../post.ts";
import { Teilfolge } from "../seite/teilfolge.ts";
import { spielLage, takt } from "../takt.ts";
import type { Weltteil } from "../weltteil.ts";
import { fensterFuer } from "./fahrtfenster.ts";
import { Streckenfolger } from "./streckenfolger.ts";

vi.mock("../post");
vi.mock("../seitenparameter", () => ({ spielModus: true, seitenParameter: new URLSearchParams(), zahlAus() {} }));
vi.mock("../boden/landvorrat", () => ({ holeLandvorrat: async () => undefined }));
vi.mock("../../welt/gegend/weltlader", () => ({ ladeWelt: vi.fn() }));
vi.mock("../../welt/gegend/streckenfenster", () => ({ legeFenster: vi.fn() }));
// An empty iterator is done at once, so the model is undefined; these tests never look into it.
vi.mock("../../welt/weltmodell", () => ({ legeWeltmodell: () => [][Symbol.iterator]() }));
vi.mock("../gleis/bodenhoehe", () => ({ vergissBodenhoehen() {} }));
vi.mock("../weltstand", () => ({
  gegendDaten: { vorbereiten: async () => {} },
  weltModell3d: undefined,
  setzeWelt() {},
}));
vi.mock("../../welt/gleis/netzregister", () => ({ vergissKreuzungen() {} }));

const strecke = "Basel SBB|Luzern";
const gelaendeFehlt = () => vi.mocked(ladeWelt).mockRejectedValue(new Error("Gelände nicht geladen"));
const gelaendeDa = () => vi.mocked(ladeWelt).mockResolvedValue({} as never);
const teil = { name: "Land", bereiteVor: vi.fn(async () => {}), wechsle: vi.fn() } satisfies Weltteil;
let folger: Streckenfolger;

/** Eine Fahrt dieser Länge in Fenstern von je 12 km nach beiden Seiten */
function fahrtVon(laengeM: number): void {
  vi.mocked(legeFenster).mockImplementation(function* ({ posM, halbM = 0 }: Gegendfrage) {
    yield;
    // Cut to the drive, because the outline made of these values decides whether a load is needed:
    // on 10 km the windows around 0 and 7000 both run from 0 to 10000.
    const [anfangM, endeM] = [Math.max(0, posM - halbM), Math.min(laengeM, posM + halbM)];
    return { anfangM, halteM: [anfangM, endeM], regionen: [] } as never;
  });
}

/**
 * The default wait of 1500 ms outlasts the 1000 ms in which the game may send the window, so the
 * page has computed it itself before verirrt is read.
 */
async function melde(pos: number, nachMs = 2000, warteMs = 1500): Promise<boolean> {
  await vi.advanceTimersByTimeAsync(nachMs);
  Object.assign(spielLage, { strecke, pos });
  folger.folge();
  await vi.advanceTimersByTimeAsync(warteMs);
  return folger.verirrt;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  takt.weltBereit = false;
  fahrtVon(100_000);
  folger = new Streckenfolger(new Teilfolge([teil], takt, () => {}));
});
afterEach(() => vi.useRealTimers());

it("überlässt dem Spiel das Bild, wenn schon die erste Gegend fehlt", async () => {
  gelaendeFehlt();
  await folger.wechsleStrecke({ strecke, pos: 0 });
  expect(gibAuf).toHaveBeenCalledOnce();
});

it("zeigt unterwegs die alte Gegend, so weit sie reicht, und holt die neue, sobald es sie gibt", async () => {
  gelaendeDa();
  await folger.wechsleStrecke({ strecke, pos: 0 });
  gelaendeFehlt();
  // The first window reaches to 12000 and asks for the next one beyond 7000. At 8000 that load
  // fails, at 9000 and 13000 the 10 s pause still holds, and only 13000 lies outside.
  expect([await melde(8000), await melde(9000), await melde(13_000)]).toEqual([false, false, true]);
  expect(ladeWelt).toHaveBeenCalledTimes(2);
  gelaendeDa();
  expect(await melde(13_100, 10_000)).toBe(false);
  expect(gibAuf).not.toHaveBeenCalled();
});

it("wechselt in voller Fahrt erst, wenn das Land um den Zug da ist; fehlt es, versagt darum kein Teil", async () => {
  gelaendeDa();
  await folger.wechsleStrecke({ strecke, pos: 0 });
  // Only with a ready world does the follower call bereiteVor before it switches.
  takt.weltBereit = true;
  teil.bereiteVor.mockRejectedValueOnce(new Error("Gelände nicht geladen"));
  await melde(8000);
  expect(teil.wechsle).toHaveBeenCalledTimes(1);
  await melde(8100, 10_000);
  expect(teil.bereiteVor).toHaveBeenCalledTimes(2);
  expect(teil.wechsle).toHaveBeenCalledTimes(2);
});

it("baut neu, was ohne Gelände entstand, auch wenn es beim ersten Mal misslingt", async () => {
  gelaendeDa();
  await folger.wechsleStrecke({ strecke, pos: 0 });
  takt.weltBereit = true;
  merkeLuecke([0, 0, 1000, 1000]);
  teil.bereiteVor.mockRejectedValueOnce(new Error("Gelände nicht geladen"));
  // At 3.5 s each the messages span 105 s, many times the 10 s pause. The positions need no new
  // window, so only the gap triggers a build: one attempt fails, one succeeds, then none follow.
  for (let k = 0; k < 30; k++) await melde(100 + k);
  expect(teil.bereiteVor).toHaveBeenCalledTimes(2);
  expect(teil.wechsle).toHaveBeenLastCalledWith(
    expect.objectContaining({ neubauten: expect.objectContaining({ gelaende: [0, 0, 1000, 1000] }) }),
  );
});

it("rechnet das nächste Fenster nur, wenn das Spiel es nicht schickt", async () => {
  gelaendeDa();
  await folger.wechsleStrecke({ strecke, pos: 0 });
  const schicke = (pos: number) =>
    folger.nimmFenster({
      schluessel: fensterFuer({ strecke, pos }).schluessel,
      fenster: { anfangM: pos, halteM: [pos], regionen: [] },
    });
  const zahlen = () => [ladeWelt, legeFenster].map((f) => vi.mocked(f).mock.calls.length);
  // After 300 ms the follower is still waiting for the game's window, so neither count has moved
  // yet.
  await melde(7001, 0, 300);
  expect(sendeAnSpiel).toHaveBeenCalledWith({
    ferrovane3dFensterfrage: fensterFuer({ strecke, pos: 7000 }).schluessel,
  });
  expect(zahlen()).toEqual([1, 1]);
  schicke(7000);
  await vi.advanceTimersByTimeAsync(0);
  expect(zahlen()).toEqual([2, 1]);
  // Nothing is sent for 14000, so after 1000 ms legeFenster runs a second time.
  await melde(14_001);
  expect(zahlen()).toEqual([3, 2]);
});

it("lädt auf einer kurzen Fahrt nicht noch einmal dieselbe Linie", async () => {
  fahrtVon(10_000);
  gelaendeDa();
  await folger.wechsleStrecke({ strecke, pos: 0 });
  for (const pos of [7001, 7100, 9900]) expect(await melde(pos)).toBe(false);
  expect(ladeWelt).toHaveBeenCalledTimes(1);
});

import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { ladeWelt } from "../../welt/gegend/weltlader.ts";
import { gibAuf } from "../post.ts";
import { Teilfolge } from "../seite/teilfolge.ts";
import { spielLage, takt } from "../takt.ts";
import { Streckenfolger } from "./streckenfolger.ts";

vi.mock("../post");
vi.mock("../../welt/gegend/weltlader", () => ({ ladeWelt: vi.fn() }));
vi.mock("../../welt/gegend/streckenfenster", () => ({ baueStreckenfenster: () => ({}) }));
vi.mock("../../welt/weltmodell", () => ({ baueWeltmodell: () => ({}) }));
vi.mock("../gleis/bodenhoehe", () => ({ vergissBodenhoehen() {} }));
vi.mock("../weltstand", () => ({ gegendDaten: null, weltModell3d: undefined, setzeWelt() {} }));

const strecke = "Basel SBB|Luzern";
const gelaendeFehlt = () => vi.mocked(ladeWelt).mockRejectedValue(new Error("Gelände nicht geladen"));
const gelaendeDa = () => vi.mocked(ladeWelt).mockResolvedValue({} as never);
let folger: Streckenfolger;

async function melde(pos: number, nachMs = 100): Promise<boolean> {
  await vi.advanceTimersByTimeAsync(nachMs);
  Object.assign(spielLage, { strecke, pos });
  folger.folge();
  await vi.advanceTimersByTimeAsync(0);
  return folger.verirrt;
}

beforeEach(() => {
  vi.useFakeTimers();
  vi.clearAllMocks();
  folger = new Streckenfolger(new Teilfolge([], takt, () => {}));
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
  expect([await melde(8000), await melde(9000), await melde(13_000)]).toEqual([false, false, true]);
  expect(ladeWelt).toHaveBeenCalledTimes(2);
  gelaendeDa();
  expect(await melde(13_100, 10_000)).toBe(false);
  expect(gibAuf).not.toHaveBeenCalled();
});

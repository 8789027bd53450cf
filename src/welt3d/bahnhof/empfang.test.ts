import { BufferGeometry, Group } from "three";
import { afterEach, expect, it, vi } from "vitest";
import type { Bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz.ts";
import { meldeFehler } from "../post.ts";
import { bahnhofsKoerper, fehltBahnhofUm, setzeEmpfangsgebaeude } from "./empfang.ts";

vi.mock("../post", () => ({ meldeFehler: vi.fn() }));
const leitung = vi.hoisted(() => ({ tot: true }));
vi.mock("./modell", () => ({
  async holeBahnhofsmodell(land: string) {
    if (land === "IT" && leitung.tot) throw new Error("Modell fehlt");
    const form = new BufferGeometry();
    return { koerper: form, huelle: form, kanten: form, arten: [], schilder: [] };
  },
}));

const platzIn = (land: string) => ({ land, x: 0, z: 0, tx: 1, tz: 0, seite: 1 }) as unknown as Bahnhofsplatz;

afterEach(() => vi.useRealTimers());

it("stellt die übrigen Häuser auf, wenn ein Modell fehlt, und keines mehr nach dem Abriss", async () => {
  // Not awaited yet, so the next line sees all four places as still expected. Distance 100 is
  // within 200, distance 300 is not.
  const alle = setzeEmpfangsgebaeude({ gruppe: new Group(), beimAbriss: [] }, ["IT", "CH", "IT", "DE"].map(platzIn));
  expect([fehltBahnhofUm(0, 100, 200), fehltBahnhofUm(0, 300, 200)]).toEqual([true, false]);
  await alle;
  expect(fehltBahnhofUm(0, 100, 200)).toBe(false);
  // CH and DE stand; both IT failures carry the same text and are reported once.
  expect([bahnhofsKoerper.size, vi.mocked(meldeFehler).mock.calls.length]).toEqual([2, 1]);

  const gruppe = new Group();
  const spaet = setzeEmpfangsgebaeude({ gruppe, beimAbriss: [] }, [platzIn("CH")]);
  // Set while the call is still waiting for its model.
  gruppe.userData.entfernt = true;
  await spaet;
  expect([gruppe.children, bahnhofsKoerper.size]).toEqual([[], 2]);
});

it("stellt nach, was eine gestörte Verbindung schuldig blieb, solange der Bahnhof steht", async () => {
  // Must come before building, so that the retry timers are the fake ones.
  vi.useFakeTimers();
  const baue = async () => {
    const grund = { gruppe: new Group(), beimAbriss: [] as (() => void)[] };
    await setzeEmpfangsgebaeude(grund, [platzIn("IT")]);
    return grund;
  };
  const [steht, fort] = [await baue(), await baue()];
  for (const raeume of fort.beimAbriss) raeume();
  await vi.advanceTimersByTimeAsync(6000);
  expect(steht.gruppe.children).toHaveLength(0);
  leitung.tot = false;
  await vi.advanceTimersByTimeAsync(60_000);
  // The two children are the house and its drawing group; the removed station had its timer
  // cleared.
  expect([steht, fort].map(({ gruppe }) => gruppe.children.length)).toEqual([2, 0]);
});

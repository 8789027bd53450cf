import { BufferGeometry, Group } from "three";
import { expect, it, vi } from "vitest";
import type { Bahnhofsplatz } from "../../welt/gleis/bahnhofsplatz.ts";
import { meldeFehler } from "../post.ts";
import { bahnhofsKoerper, fehltBahnhofUm, setzeEmpfangsgebaeude } from "./empfang.ts";

vi.mock("../post", () => ({ meldeFehler: vi.fn() }));
vi.mock("./modell", () => ({
  async holeBahnhofsmodell(land: string) {
    if (land === "IT") throw new Error("Modell fehlt");
    const form = new BufferGeometry();
    return { koerper: form, huelle: form, kanten: form, arten: [], schilder: [] };
  },
}));

const platzIn = (land: string) => ({ land, x: 0, z: 0, tx: 1, tz: 0, seite: 1 }) as unknown as Bahnhofsplatz;

it("stellt die übrigen Häuser auf, wenn ein Modell fehlt, und keines mehr nach dem Abriss", async () => {
  const alle = setzeEmpfangsgebaeude({ gruppe: new Group(), beimAbriss: [] }, ["IT", "CH", "IT", "DE"].map(platzIn));
  expect([fehltBahnhofUm(0, 100, 200), fehltBahnhofUm(0, 300, 200)]).toEqual([true, false]);
  await alle;
  expect(fehltBahnhofUm(0, 100, 200)).toBe(false);
  expect([bahnhofsKoerper.size, vi.mocked(meldeFehler).mock.calls.length]).toEqual([2, 1]);

  const gruppe = new Group();
  const spaet = setzeEmpfangsgebaeude({ gruppe, beimAbriss: [] }, [platzIn("CH")]);
  gruppe.userData.entfernt = true;
  await spaet;
  expect([gruppe.children, bahnhofsKoerper.size]).toEqual([[], 2]);
});

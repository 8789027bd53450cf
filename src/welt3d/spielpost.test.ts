/*
 * Feeds game messages through nimmSpielpost and checks both the reported changes and the exported
 * state. That state lives in the module and carries over from call to call, so the order of the
 * steps matters.
 */
import { expect, it } from "vitest";
import type { AnWelt3d } from "../zug/welt3dNachrichten.ts";
import * as post from "./spielpost.ts";

const nimm = (nachricht: unknown) => post.nimmSpielpost(nachricht as Partial<AnWelt3d>);

it("hält fest, wo Draht hängt und gebaut wird, und nennt nur, was sich änderte", () => {
  const bau = (stand: string) => ({ "Olten|Aarau": [[0, 60], stand] });
  // The 7 is dropped and both keys are sorted, so "Thun|Bern" becomes "Bern|Thun".
  expect(nimm({ ferrovane3dStrom: ["Thun|Bern", 7], ferrovane3dStromBau: bau("10") }).draht).toEqual({
    lage: ["Bern|Thun", "Aarau|Olten"],
    bau: [],
  });
  expect(post.drahtbau.get("Aarau|Olten")).toMatchObject({ daten: "Olten|Aarau", stellen: [0, 60], stand: "10" });
  expect(nimm({ ferrovane3dStrom: ["Bern|Thun"], ferrovane3dStromBau: bau("10") }).draht).toEqual({
    lage: [],
    bau: [],
  });
  expect(nimm({ ferrovane3dStrom: ["Bern|Thun"], ferrovane3dStromBau: bau("11") }).draht?.bau).toEqual(["Aarau|Olten"]);
  // Both sections change state: one goes from under construction to electrified, the other loses
  // its wire.
  expect(nimm({ ferrovane3dStrom: ["Aarau|Olten"] }).draht?.lage.sort()).toEqual(["Aarau|Olten", "Bern|Thun"]);
  // A wire list that isn't an array leaves everything as it was.
  nimm({ ferrovane3dStrom: "alles", ferrovane3dStromBau: { a: 1, b: [["x"], "0"] } });
  expect([...post.drahtabschnitte, ...post.drahtbau.keys()]).toEqual(["Aarau|Olten"]);
});

it("nimmt vom Zustand nur, was die Form hat", () => {
  // Holds only because the test above never sends ferrovane3d.
  expect(post.roteSignale).toBeNull();
  const zustand = { rot: ["Olten", 3], prellboecke: [10, Number.NaN, 900], bau: { art: "mast" } };
  expect(nimm({ ferrovane3d: zustand }).signale).toBe(true);
  expect(nimm({ ferrovane3d: { ...zustand, bau: undefined } }).signale).toBe(false);
  expect([[...post.roteSignale!], post.prellboecke, post.aktuellesBauBild]).toEqual([["Olten"], [10, 900], null]);
  // Without a prellboecke array, endeM becomes the single entry.
  nimm({ ferrovane3d: { endeM: 1234, rot: [] }, ferrovane3dWartende: { Olten: 12, Thun: "viele" } });
  expect([post.roteSignale!.size, post.prellboecke, { ...post.welt3dWartende }]).toEqual([0, [1234], { Olten: 12 }]);
});

/*
 * Checks both ends of the message path between game and 3D page: what a receiver accepts and what
 * a sender survives. Plain objects play the windows, since the code merely compares their identity
 * and calls postMessage.
 */
import { expect, it, vi } from "vitest";
import { type AnWelt3d, liesPost, schicke, type VonWelt3d } from "./welt3dNachrichten.ts";

const HERKUNFT = "http://spiel.test";

it("nimmt nur Post des erwarteten Fensters von der eigenen Herkunft", () => {
  const fenster = {};
  const data = { ferrovane3dBereit: true };
  expect(liesPost<VonWelt3d>({ source: fenster, origin: HERKUNFT, data }, fenster, HERKUNFT)).toEqual(data);
  // Each row spoils one condition. Where source and expected window are both null or both
  // undefined they are equal, so only the check for a missing window refuses them.
  for (const [source, origin, ziel, inhalt] of [
    [{}, HERKUNFT, fenster, data],
    [fenster, "http://fremd.test", fenster, data],
    [fenster, "null", fenster, data],
    [null, HERKUNFT, null, data],
    [undefined, HERKUNFT, undefined, data],
    [fenster, HERKUNFT, fenster, "text"],
    [fenster, HERKUNFT, fenster, null],
  ]) {
    expect(liesPost({ source, origin: String(origin), data: inhalt }, ziel, HERKUNFT)).toBeNull();
  }
});

it("schickt mit genannter Herkunft und übersteht ein verschwundenes Fenster", () => {
  const postMessage = vi.fn();
  schicke<AnWelt3d>({ postMessage }, { ferrovane3dTaste: "l" }, HERKUNFT);
  expect(postMessage).toHaveBeenCalledWith({ ferrovane3dTaste: "l" }, HERKUNFT);
  // From here on the mocked window throws on each call; schicke has to swallow that. The null
  // window below takes the other path, where optional chaining skips the call.
  postMessage.mockImplementation(() => {
    throw new Error("fort");
  });
  expect(() => schicke<AnWelt3d>({ postMessage }, { ferrovane3dTaste: "v" }, HERKUNFT)).not.toThrow();
  expect(() => schicke<AnWelt3d>(null, { ferrovane3dTaste: "v" }, HERKUNFT)).not.toThrow();
});

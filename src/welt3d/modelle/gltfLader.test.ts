import { readFileSync } from "node:fs";
import { afterEach, expect, it, vi } from "vitest";
import { gltfLader } from "./gltfLader";

vi.mock("three/examples/jsm/loaders/DRACOLoader.js", () => {
  const stumm = {
    setDecoderPath: () => stumm,
    setWorkerLimit: () => stumm,
    preload: () => stumm,
    decodeDracoFile() {},
  };
  return { DRACO_GLTF_CONFIG: {}, DRACOLoader: new Proxy(class {}, { construct: () => stumm }) };
});

afterEach(() => vi.useRealTimers());

it("lässt ein Modell scheitern, wenn der Entpacker schweigt, und gibt dem nächsten einen neuen", async () => {
  vi.stubGlobal("ErrorEvent", class extends Event {});
  vi.stubGlobal("self", globalThis);
  const lader = await gltfLader();
  vi.useFakeTimers();
  const modell = lader.parseAsync(
    new Uint8Array(readFileSync("oeffentlich/modelle/wagen/personen_dzug.glb")).buffer,
    "",
  );
  const ausgang = modell.catch((fehler) => fehler);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(await ausgang).toBeInstanceOf(ErrorEvent);
  expect(await gltfLader()).not.toBe(lader);
});

/*
 * Checks that the shared glTF loader recovers from failures and reads textures without a page. The
 * Draco decoder is replaced by a stub that can refuse construction and otherwise never answers.
 * The loader lives in module state across the tests, so the failing first load has to run before
 * any other test has fetched one.
 */
import { readFileSync } from "node:fs";
import { afterEach, expect, it, vi } from "vitest";
import { gltfLader } from "./gltfLader.ts";

/**
 * vi.mock is lifted above the imports, so the flag its factory closes over is lifted too.
 */
const leitung = vi.hoisted(() => ({ tot: false }));

vi.mock("three/examples/jsm/loaders/DRACOLoader.js", () => {
  const stumm = {
    setDecoderPath: () => stumm,
    setWorkerLimit: () => stumm,
    preload: () => stumm,
    // Calls neither callback, so a compressed model stays pending until the deadline strikes.
    decodeDracoFile() {},
  };
  const construct = () => {
    if (leitung.tot) throw new Error("nicht zu laden");
    return stumm;
  };
  // The module is cached after its first import, but the trap reads the flag at each construction,
  // so the second attempt can succeed.
  return { DRACO_GLTF_CONFIG: {}, DRACOLoader: new Proxy(class {}, { construct }) };
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it("holt den Lader noch einmal, wenn er beim ersten Modell nicht kam", async () => {
  leitung.tot = true;
  await expect(gltfLader()).rejects.toThrow("nicht zu laden");
  leitung.tot = false;
  expect(await gltfLader()).toBeDefined();
});

it("liest die Bilder eines Modells auch im eigenen Faden eines iPhones, gleich wie der Browser heißt", async () => {
  const userAgent =
    "Mozilla/5.0 (iPhone; CPU iPhone OS 18_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) CriOS/138.0 Mobile/15E148 Safari/604.1";
  vi.stubGlobal("self", globalThis);
  vi.stubGlobal("navigator", { userAgent });
  vi.stubGlobal("createImageBitmap", async () => ({ width: 8, height: 8 }));
  const gltf = {
    asset: { version: "2.0" },
    images: [{ uri: `data:image/png;base64,${btoa("bild")}` }],
    textures: [{ source: 0 }],
  };
  const { parser } = await (await gltfLader()).parseAsync(JSON.stringify(gltf), "");
  // The bytes are no real picture; width 8 can only come from the stubbed createImageBitmap.
  expect(await parser.getDependency("texture", 0)).toMatchObject({ image: { width: 8 } });
});

it("lässt ein Modell scheitern, wenn der Entpacker schweigt, nicht aber nach einer Pause der Seite", async () => {
  vi.stubGlobal("ErrorEvent", class extends Event {});
  vi.stubGlobal("self", globalThis);
  const lader = await gltfLader();
  // The fake clock must be in place before parsing starts, or the deadline would run on real
  // seconds.
  vi.useFakeTimers();
  const modell = lader.parseAsync(
    new Uint8Array(readFileSync("oeffentlich/modelle/wagen/personen_dzug.glb")).buffer,
    "",
  );
  const gescheitert = vi.fn();
  // Caught at once, so the rejection is handled while the clock is being advanced.
  const ausgang = modell.catch(gescheitert);
  // Nach der Pause läuft jede Uhr, die längst fällig war, ein einziges Mal ab.
  await vi.advanceTimersToNextTimerAsync();
  expect(gescheitert).not.toHaveBeenCalled();
  expect(await gltfLader()).toBe(lader);
  // One of the 60 ticks is already spent; the 59 still needed fit into this minute.
  await vi.advanceTimersByTimeAsync(60_000);
  await ausgang;
  expect(gescheitert).toHaveBeenCalledWith(expect.any(ErrorEvent));
  expect(await gltfLader()).not.toBe(lader);
});

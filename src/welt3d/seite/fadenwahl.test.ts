/*
 * Imports the module afresh for each simulated frame, so that a refusal can only survive through
 * the flag on the game window that the frames share.
 */
import { expect, it, vi } from "vitest";

it("nach einem gescheiterten Faden versucht es auch der nächste Rahmen des Spiels nicht mehr", async () => {
  const spiel = {};
  vi.stubGlobal(
    "HTMLCanvasElement",
    class {
      transferControlToOffscreen() {}
    },
  );
  vi.stubGlobal("window", { frameElement: { ownerDocument: { defaultView: spiel } } });
  const rahmen = async (mehr = "") => {
    vi.stubGlobal("location", { href: `https://spiel/welt3d.html?spiel=1${mehr}` });
    // Without this, the next import would return the cached module instead of evaluating it again.
    vi.resetModules();
    return import("./fadenwahl.ts");
  };
  expect((await rahmen()).bekommtFaden()).toBe(true);
  const ohne = await rahmen("&faden=0");
  expect(ohne.bekommtFaden()).toBe(false);
  ohne.merkeVerzicht();
  expect((await rahmen()).bekommtFaden()).toBe(false);
});

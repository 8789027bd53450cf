import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Testspeicher } from "./ablage/speicher.testhilfe.ts";

const TAG_MS = 86_400_000;
let geraet: typeof import("./geraet");

beforeEach(async () => {
  vi.resetModules();
  geraet = await import("./geraet.ts");
});
afterEach(() => {
  vi.unstubAllGlobals();
});

function seite(suche: string, userAgent = "Chrome", mehr: object = {}): void {
  vi.stubGlobal("location", { search: suche });
  vi.stubGlobal("navigator", { userAgent, ...mehr });
}

it("erkennt Handys und schwache Geräte; die Seitenadresse geht vor", () => {
  vi.stubGlobal("screen", { width: 1920, height: 1080 });
  vi.stubGlobal("matchMedia", () => ({ matches: false }));
  seite("");
  expect([geraet.istHandy(), geraet.istSchwachesGeraet()]).toEqual([false, false]);
  seite("", "Chrome", { deviceMemory: 4 });
  expect([geraet.istHandy(), geraet.istSchwachesGeraet()]).toEqual([false, true]);
  seite("?geraet=handy");
  expect(geraet.istHandy()).toBe(true);
  vi.stubGlobal("screen", { width: 800, height: 599 });
  seite("");
  expect(geraet.istHandy()).toBe(true);
  seite("?geraet=tisch");
  expect(geraet.istHandy()).toBe(false);
});

it("lädt schonend auf Apfelgeräten und 30 Tage nach einem abgebrochenen Laden", () => {
  const speicher = new Testspeicher();
  vi.stubGlobal("localStorage", speicher);
  seite("");
  const nach = (tage: number) => geraet.istSchonendLaden(1000 + tage * TAG_MS);
  expect(nach(0)).toBe(false);
  speicher.setItem("ferrovane:laden-abgebrochen", "1000");
  expect([nach(29), nach(31)]).toEqual([true, false]);
  seite("?laden=schonend");
  expect(nach(31)).toBe(true);
  seite("", "Safari", { platform: "MacIntel", maxTouchPoints: 5 });
  expect(nach(31)).toBe(true);
});

it("sieht eine neue Fassung nur, wenn die Datei wirklich eine andere nennt, und vergisst sie nicht", async () => {
  const hole = vi.fn<typeof fetch>();
  const datei = (text: string, art = "application/json") =>
    hole.mockResolvedValueOnce(new Response(text, { headers: { "Content-Type": art } }));
  const pruefe = () => geraet.pruefeNeueVersion("bau-1", hole);
  expect(await geraet.pruefeNeueVersion("", hole)).toBe(false);
  expect(hole).not.toHaveBeenCalled();
  for (const text of ['{"bau":"bau-1"}', '{"bau":""}', "{}", "null", "kaputt"]) {
    datei(text);
    expect(await pruefe(), text).toBe(false);
  }
  datei('{"bau":"bau-2"}', "text/html");
  expect(await pruefe()).toBe(false);
  hole.mockRejectedValueOnce(new TypeError("fort"));
  expect(await pruefe()).toBe(false);
  datei('{"bau":"bau-2"}');
  expect(await pruefe()).toBe(true);
  const fragen = hole.mock.calls.length;
  expect([await pruefe(), geraet.istNeueVersionDa(), hole.mock.calls.length]).toEqual([true, true, fragen]);
});

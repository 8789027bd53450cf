/*
 * Plays through page loads, page ends and full memory against the module speicherwache.ts, with
 * faked storage, page objects and clock. Each simulated load imports the module afresh while both
 * storages live on, as they do when a tab reloads. What the module registers as listeners lands in
 * lauscher and is called by hand; what it dispatches on window lands in gemeldet. The tests then
 * read the answer, the heartbeats and the graphics level from storage.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";

const HERZ = "ferrovane:laeuft";
/**
 * The clock stands still here unless a test advances it, so the ages of heartbeats are exact to
 * the millisecond.
 */
const JETZT = 1_000_000;

function neuerSpeicher() {
  const werte = new Map<string, string>();
  const speicher = {
    getItem: (name: string) => werte.get(name) ?? null,
    setItem: (name: string, wert: string) => void werte.set(name, wert),
    removeItem: (name: string) => void werte.delete(name),
  };
  // Wie im Browser sind die Einträge selbst aufzählbar.
  return new Proxy(speicher, {
    ownKeys: () => [...werte.keys()],
    // Object.keys asks for a descriptor per name and skips names that are not enumerable.
    getOwnPropertyDescriptor: () => ({ enumerable: true, configurable: true }),
  });
}

let lauscher: Map<string, (ereignis: object) => void>;
const dokument = {
  visibilityState: "visible",
  // Document and window share this map, and a fresh page's listener replaces the old one of the
  // same name.
  addEventListener: (name: string, ruf: () => void) => lauscher.set(name, ruf),
};
const gemeldet = vi.fn();

beforeEach(() => {
  vi.useFakeTimers({ now: JETZT });
  vi.spyOn(console, "warn").mockImplementation(() => {});
  gemeldet.mockClear();
  lauscher = new Map();
  dokument.visibilityState = "visible";
  vi.stubGlobal("localStorage", neuerSpeicher());
  vi.stubGlobal("sessionStorage", neuerSpeicher());
  vi.stubGlobal("document", dokument);
  vi.stubGlobal("navigator", { userAgent: "Prüfstand" });
  vi.stubGlobal("location", { search: "" });
  vi.stubGlobal("window", {
    addEventListener: (name: string, ruf: () => void) => lauscher.set(name, ruf),
    dispatchEvent: ({ detail }: CustomEvent) => gemeldet(detail),
  });
  localStorage.setItem("ferrovane.welt3d.stufe", "voll");
});
afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  vi.useRealTimers();
});

/** Eine neu geladene Seite desselben Tabs. */
async function ladeSeite() {
  // The old page's interval must stop, or it would go on writing heartbeats. Resetting the modules
  // also clears their memory of having started.
  vi.clearAllTimers();
  vi.resetModules();
  return (await import("./speicherwache.ts")).Speicherwache();
}
const stufe = () => localStorage.getItem("ferrovane.welt3d.stufe");

// The second load follows a pagehide, which took the heartbeat back, so nothing is lowered. Loads
// three and four each find their predecessor's heartbeat and go from voll to handy to spar. The
// fifth finds one too, but below spar there is no level, so the answer is null.
it("senkt die Grafik nur, wenn die Seite endete, während sie zu sehen war", async () => {
  expect(await ladeSeite()).toBeNull();
  lauscher.get("pagehide")!({});
  expect(localStorage.getItem(HERZ)).toBeNull();
  expect(await ladeSeite()).toBeNull();
  expect(await ladeSeite()).toEqual({ grund: "beendet", liste: ["Grafik: 3D Voll → 3D Handy"] });
  expect(await ladeSeite()).toMatchObject({ grund: "beendet" });
  expect(await ladeSeite()).toBeNull();
  expect(stufe()).toBe("spar");
});

it("lässt den Herzschlag eines anderen Tabs in Ruhe, bis er verstummt", async () => {
  // Exactly 20,000 ms old still counts as alive; one millisecond more, as further down, counts as
  // fallen silent.
  localStorage.setItem(HERZ, JSON.stringify({ anderer: JETZT - 20_000 }));
  expect(await ladeSeite()).toBeNull();
  expect(Object.keys(JSON.parse(localStorage.getItem(HERZ)!))).toContain("anderer");
  lauscher.get("pagehide")!({});
  localStorage.setItem(HERZ, JSON.stringify({ anderer: JETZT - 20_001 }));
  expect(await ladeSeite()).toMatchObject({ grund: "beendet" });
  expect(Object.keys(JSON.parse(localStorage.getItem(HERZ)!))).not.toContain("anderer");
});

it("senkt bei vollem Speicher einmal und sagt es", async () => {
  // 81 of 100 lies just above the threshold of 0.8.
  vi.stubGlobal("performance", { memory: { usedJSHeapSize: 81, jsHeapSizeLimit: 100 } });
  await ladeSeite();
  // Three ticks of 5 s, yet one message and one step down: after the first warning the check
  // rests.
  vi.advanceTimersByTime(15_000);
  expect(gemeldet.mock.calls).toEqual([[{ grund: "knapp", liste: ["Grafik: 3D Voll → 3D Handy"] }]]);
  expect(stufe()).toBe("handy");
});

it("prüft schon vor der ersten Landschaft und sagt es, sobald der Rahmen steht", async () => {
  localStorage.setItem(HERZ, JSON.stringify({ alter: JETZT - 60_000 }));
  vi.resetModules();
  const { pruefeLetztesEnde, Speicherwache } = await import("./speicherwache.ts");
  // Called ahead of Speicherwache, which calls it again. The second call changes nothing, so the
  // level drops once and the stored answer is still returned.
  pruefeLetztesEnde();
  expect(stufe()).toBe("handy");
  expect(Speicherwache()).toEqual({ grund: "beendet", liste: ["Grafik: 3D Voll → 3D Handy"] });
  expect(stufe()).toBe("handy");
});

import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { type Aktualisierer, aktualisiereApp, updatestand, waehleUpdateWeg } from "./aktualisierer.ts";
import { ladetext } from "./Updateleiste.tsx";

/**
 * vitest moves vi.mock above the imports, so the object its factory uses has to be hoisted as
 * well.
 */
const umgebung = vi.hoisted(() => ({ app: null as object | null, bruecke: null as object | null, sichern: vi.fn() }));
vi.mock("../../stand/online/dienst", () => ({
  HANDY_APK: "https://spiel.example/download/ferrovane.apk",
  HANDY_VERSION: "https://spiel.example/handy/version.json",
  appBruecke: () => umgebung.app,
  desktopBruecke: () => umgebung.bruecke,
  inDerApp: () => true,
  sichern: umgebung.sichern,
}));

const BAU = "20260102030405-0123abcdef";
const SHA = "a".repeat(64);
const seite = { href: "" };

beforeEach(() => {
  umgebung.app = null;
  umgebung.bruecke = null;
  // Saving fails by default, so the update runs below also show that a failed save does not stop
  // them.
  umgebung.sichern.mockReset().mockRejectedValue(new Error("kein Netz"));
  Object.assign(updatestand, { laeuft: false, geladen: 0, gesamt: 0, fehler: "" });
  seite.href = "";
  // A plain object takes the place of location, so a page change is merely recorded in href.
  vi.stubGlobal("location", seite);
});
afterEach(() => vi.unstubAllGlobals());

it("wechselt nur zu einem geprüften Bau, der zur Hülle passt", () => {
  const datei = { bau: BAU, huelle: "h2", sha256: SHA };
  // The default applies only to undefined; an explicit null gets through and tests a shell that
  // gives no answer.
  const weg = (mehr: object, auskunft: object | null = { huelle: "h2" }) =>
    waehleUpdateWeg({ ...datei, ...mehr }, auskunft);
  expect(weg({})).toBe("patch");
  expect(waehleUpdateWeg(null, { huelle: "h2" })).toBe("apk");
  expect(weg({}, null)).toBe("apk");
  expect(weg({}, { huelle: "h1" })).toBe("apk");
  // The shell reports this very build as one that failed to start, so it must not be chosen again.
  expect(weg({}, { huelle: "h2", kaputt: BAU })).toBe("apk");
  expect(weg({ bau: "../../fremd" })).toBe("apk");
  expect(weg({ sha256: undefined })).toBe("apk");
});

it("lädt den Bau von der festen Adresse und wechselt, auch wenn das Sichern misslingt", async () => {
  vi.stubGlobal("fetch", async () => Response.json({ bau: BAU, huelle: "h2", sha256: SHA }));
  const ende = vi.fn();
  const app = {
    info: async () => ({ huelle: "h2" }),
    lade: vi.fn(async () => ({ pfad: "/neu" })),
    wechsle: vi.fn(async () => {}),
    bereit: async () => {},
    beiFortschritt: () => ende,
  } satisfies Aktualisierer;
  umgebung.app = { erweiterung: (name: string) => (name === "Aktualisierer" ? app : null) };
  await aktualisiereApp();
  expect(app.lade).toHaveBeenCalledWith({ basis: "https://spiel.example/spiel/", bau: BAU, sha256: SHA });
  expect(app.wechsle).toHaveBeenCalledWith({ pfad: "/neu", bau: BAU });
  // After a successful switch the state stays at running, because the page is expected to restart
  // in the new build.
  expect(updatestand).toMatchObject({ laeuft: true, fehler: "" });
  expect(ende).toHaveBeenCalled();
  app.lade.mockRejectedValue(new Error("Prüfsumme passt nicht"));
  // Needed before the second run: aktualisiereApp returns at once while an update is marked as
  // running.
  updatestand.laeuft = false;
  await aktualisiereApp();
  expect(updatestand).toMatchObject({ laeuft: false, fehler: "Prüfsumme passt nicht" });
});

it("holt ohne Aktualisierer das ganze Paket", async () => {
  await aktualisiereApp();
  expect(seite.href).toBe("https://spiel.example/download/ferrovane.apk");
});

it("zeigt auf dem Rechner, was der Starter meldet", async () => {
  const aktualisieren = vi
    .fn()
    .mockRejectedValue(new Error("Error invoking remote method 'aktualisieren': Error: Platte voll"));
  umgebung.bruecke = { aktualisieren };
  await aktualisiereApp();
  // The wrapper text around the remote call is stripped, leaving only the launcher's own message.
  expect(updatestand).toMatchObject({ laeuft: false, fehler: "Platte voll" });
  aktualisieren.mockResolvedValue({ weg: "download" });
  await aktualisiereApp();
  expect(updatestand.fehler).toContain("neuen Download");
  expect(ladetext(12_300_000, 50_000_000)).toBe("Update wird geladen – 12,3 von 50,0 MB");
});

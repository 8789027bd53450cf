/*
 * Checks the order in which collected credits are acknowledged: the stand holding the money must
 * reach the starter's file and the service before the ids are reported. The fetch wrapper set up
 * before a test answers the /__spielstand addresses itself and hands other requests to the fetch
 * that was in place. Switching starterDa off or filling dienst.sonder makes one side fail, and the
 * tests then count which requests went out.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { baueStand, type Dienst, json, ladeDienst, Testdienst } from "./dienst.testhilfe.ts";

let dienst: Testdienst;
let modul: Dienst;
let ablage: typeof import("../ablage/spielstandSpeicher") & typeof import("../ablage/starterdatei");
/** Ob der Starter die Datei schreiben kann */
let starterDa: boolean;

beforeEach(async () => {
  starterDa = true;
  dienst = new Testdienst();
  dienst.schalteEin();
  // Taken after schalteEin and before the stub below, so the wrapper passes other addresses on
  // instead of calling itself.
  const { fetch } = globalThis;
  vi.stubGlobal("fetch", async (adresse: string, optionen?: RequestInit) => {
    if (!adresse.startsWith("/__spielstand")) return fetch(adresse, optionen);
    if (!starterDa) throw new TypeError("fetch failed");
    return new Response(null, { status: 204 });
  });
  vi.stubGlobal("__FERROVANE_DATEI", { stand: null });
  vi.spyOn(console, "error").mockImplementation(() => {});
  modul = await ladeDienst();
  ablage = { ...(await import("../ablage/spielstandSpeicher.ts")), ...(await import("../ablage/starterdatei.ts")) };
  await modul.onlineVorbereiten();
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

/** Das Spiel bucht, speichert und meldet, was es gebucht hat. */
function bucheUndMelde(): Promise<boolean> {
  const text = baueStand({ ms: Date.now(), sitzung: modul.sitzungsKennung });
  ablage.legeStandAb(text);
  modul.merkeOnline(text);
  return modul.gutschriftenAbgeholt([3]);
}

const zaehle = (weg: string) => dienst.wege.filter((w) => w === weg).length;
const abgeholt = () => zaehle("POST gutschriften/abgeholt");

it("meldet Geld erst als abgeholt, wenn Datei und Dienst den Stand damit haben", async () => {
  starterDa = false;
  expect(await bucheUndMelde()).toBe(false);
  // Die Antwort brächte gleich wieder dieselben Gutschriften, und das ohne Ende.
  expect(zaehle("PUT spielstand")).toBe(0);
  starterDa = true;
  // The file is reachable now, so the 500 on the upload alone has to hold back the
  // acknowledgement.
  dienst.sonder = { spielstand: () => json({}, 500) };
  expect(await bucheUndMelde()).toBe(false);
  expect(abgeholt()).toBe(0);
  dienst.sonder = {};
  expect(await bucheUndMelde()).toBe(true);
  expect(abgeholt()).toBe(1);
});

it("glaubt keinem Stand, den die Seite nur beim Verlassen losschickte", async () => {
  starterDa = false;
  // A true from sendBeacon says the browser queued the data, not that it arrived, so the stand
  // must not count as stored.
  vi.stubGlobal("navigator", { sendBeacon: () => true });
  ablage.legeStandAb(baueStand({ ms: 1 }));
  ablage.sendeDateiStandBeimVerlassen();
  expect(await ablage.istStandSicher()).toBe(false);
});

it("lädt für eine verlorene Antwort nicht jedes Mal wieder hoch", async () => {
  dienst.sonder = { "gutschriften/abgeholt": () => json({}, 500) };
  expect(await bucheUndMelde()).toBe(false);
  const uploads = zaehle("PUT spielstand");
  // The first call already put id 3 into the gesichert set, so this one skips both checks and goes
  // straight to the second acknowledgement.
  expect(await bucheUndMelde()).toBe(false);
  expect([zaehle("PUT spielstand"), abgeholt()]).toEqual([uploads, 2]);
  expect(await modul.gutschriftenAbgeholt([])).toBe(true);
});

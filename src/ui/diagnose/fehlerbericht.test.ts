/*
 * Checks the life of a player's report: sent, kept in storage when the service did not see it, and
 * sent again later. The service is a mock whose answer each test chooses, and localStorage is a
 * Map with an adjustable size limit; both are set back before each test. Further tests cover the
 * text of a crash report, the crash page's request for one, and the error log that reports carry
 * along.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Absturzseite } from "./Absturzseite.tsx";
import {
  baueAbsturzbericht,
  type Fehlerbericht,
  reicheFehlerberichtEin,
  sendeOffeneBerichte,
} from "./fehlerbericht.ts";
import { holeFehlerLog, merkeLogEintrag } from "./fehlerlog.ts";

/**
 * vi.mock is moved above the imports, so the object its factory uses has to be created by
 * vi.hoisted to exist by then.
 */
const dienst = vi.hoisted(() => ({ antworte: vi.fn(), gibtEs: true }));
vi.mock("../../stand/online/dienst", () => ({
  sendeFehlerbericht: dienst.antworte,
  // Reads the flag at call time, which lets a test switch the service off and on after the modules
  // have loaded.
  gibtOnlinedienst: () => dienst.gibtEs,
  inDerApp: () => false,
  online: {},
}));

const speicher = new Map<string, string>();
/**
 * Longest value setItem accepts, in characters; beyond it the stub throws as a full storage does.
 */
let platz = Number.POSITIVE_INFINITY;
const bericht = (text: string, bild: string | null = null): Fehlerbericht => ({ text, infos: {}, bild });
/**
 * Reads the stored JSON directly rather than through the module, so the tests see what would
 * survive a reload.
 */
const offene = (): Fehlerbericht[] => JSON.parse(speicher.get("ferrovane:fehlerberichte-offen") ?? "[]");
/**
 * The one status and body pair that hatGesehen treats like no answer at all.
 */
const ueberlastet = { status: 503, j: { ueberlastet: true } };

beforeEach(() => {
  speicher.clear();
  platz = Number.POSITIVE_INFINITY;
  // Without further setup a send yields null, so reports end up in storage.
  dienst.antworte.mockReset().mockResolvedValue(null);
  vi.stubGlobal("localStorage", {
    getItem: (name: string) => speicher.get(name) ?? null,
    setItem: (name: string, wert: string) => {
      if (wert.length > platz) throw new Error("voll");
      speicher.set(name, wert);
    },
    removeItem: (name: string) => speicher.delete(name),
  });
});
afterEach(() => vi.unstubAllGlobals());

it("hebt auf, was der Dienst nie sah, und höchstens drei", async () => {
  for (const text of ["a", "b", "c"]) {
    expect(await reicheFehlerberichtEin(bericht(text))).toMatchObject({ ok: false, gemerkt: true });
  }
  // An overload reply counts as unseen, so "d" is kept and pushes out "a", the oldest of the
  // three.
  dienst.antworte.mockResolvedValue(ueberlastet);
  expect(await reicheFehlerberichtEin(bericht("d"))).toMatchObject({ ok: false, gemerkt: true });
  expect(offene().map(({ text }) => text)).toEqual(["b", "c", "d"]);
  // A refusal was seen by the service: "e" is not kept, and the service's own words become the
  // reason.
  dienst.antworte.mockResolvedValue({ status: 400, j: { fehler: "Zu lang" } });
  expect(await reicheFehlerberichtEin(bericht("e"))).toEqual({ ok: false, grund: "Zu lang", gemerkt: false });
  dienst.antworte.mockResolvedValue({ status: 201, j: { nr: 7 } });
  expect(await reicheFehlerberichtEin(bericht("f"))).toEqual({ ok: true, nr: 7 });
  // The successful "f" leaves the kept three alone; only sendeOffeneBerichte sends those again.
  expect(offene()).toHaveLength(3);
});

it("lässt Bilder weg, wenn der Speicher voll ist", async () => {
  // With its 500-character picture the list is too long for 200, without it the JSON has 37
  // characters. So the second attempt in schreibeOffene succeeds.
  platz = 200;
  expect(await reicheFehlerberichtEin(bericht("a", "x".repeat(500)))).toMatchObject({ gemerkt: true });
  expect(offene()).toEqual([bericht("a")]);
  // Now even the list without pictures does not fit, and gemerkt has to say so.
  platz = 1;
  expect(await reicheFehlerberichtEin(bericht("b"))).toMatchObject({ gemerkt: false });
});

it("schickt beim nächsten Start nach und behält, was der Dienst wieder nicht sah", async () => {
  for (const text of ["kommt an", "abgelehnt", "überlastet"]) await reicheFehlerberichtEin(bericht(text));
  dienst.antworte
    .mockResolvedValueOnce({ status: 201, j: {} })
    .mockResolvedValueOnce({ status: 400, j: {} })
    .mockResolvedValueOnce(ueberlastet);
  // The three answers part the ways: 201 is counted and removed, 400 is removed without counting,
  // overload stays stored.
  expect(await sendeOffeneBerichte()).toBe(1);
  expect(offene().map(({ text }) => text)).toEqual(["überlastet"]);
  dienst.antworte.mockResolvedValue({ status: 201, j: {} });
  expect(await sendeOffeneBerichte()).toBe(1);
  // An empty list deletes the key instead of storing "[]".
  expect(speicher.size).toBe(0);
});

it("verliert beim Nachschicken keinen neuen Bericht und schickt keinen zweimal", async () => {
  const texte = () => offene().map(({ text }) => text);
  for (const text of ["a", "b"]) await reicheFehlerberichtEin(bericht(text));
  // The second send runs while "a" is already gone from storage. The report handed in meanwhile
  // gets the default null and is stored, which only survives because the list is read again before
  // each write.
  dienst.antworte.mockResolvedValueOnce({ status: 201, j: {} }).mockImplementationOnce(async () => {
    expect(texte()).toEqual(["b"]);
    await reicheFehlerberichtEin(bericht("neu"));
    return { status: 201, j: {} };
  });
  // The loop walks the list as read at its start, so "neu" waits for the next call and the count
  // is 2.
  expect(await sendeOffeneBerichte()).toBe(2);
  expect(texte()).toEqual(["neu"]);
});

it("erzählt von einem Absturz auch ohne Worte des Spielers", async () => {
  // A thrown string is wrapped in an Error, hence the name "Error" in the heading; blank player
  // text gives way to the placeholder.
  const fall = { art: "absturz", fehler: "kein Fehlerobjekt", komponenten: null } as const;
  const { text, infos } = await baueAbsturzbericht(fall, "  ");
  expect(text).toBe("[Absturz] Error: kein Fehlerobjekt\n(ohne eigenen Text)");
  expect(infos.absturz).toMatchObject({ art: "absturz", meldung: "kein Fehlerobjekt", komponenten: "" });
});

it("bittet nach einem Absturz nur um einen Bericht, wenn ihn jemand annimmt", () => {
  const fall = { art: "absturz", fehler: new Error("oh"), komponenten: null } as const;
  const bittet = (gibtEs: boolean) => {
    dienst.gibtEs = gibtEs;
    return renderToStaticMarkup(createElement(Absturzseite, { fall })).includes("Fehler melden");
  };
  expect([bittet(false), bittet(true)]).toEqual([false, true]);
});

it("behält die letzten dreißig Fehler mit dem Anfang ihres Stapels", () => {
  // Entries 0 to 30 are one more than the log holds, so 0 drops out and 1 to 30 remain.
  for (let nr = 0; nr < 31; nr++) merkeLogEintrag("warnung", [nr]);
  expect(holeFehlerLog().map(({ text }) => text)).toEqual(Array.from({ length: 30 }, (_, i) => String(i + 1)));
  const fehler = new TypeError("oh");
  fehler.stack = ["TypeError: oh", "zwei", "drei", "vier", "fünf"].join("\n");
  merkeLogEintrag("fehler", ["Hier:", fehler]);
  // The stack's first line is skipped and the next three are kept, so "fünf" is missing.
  expect(holeFehlerLog().at(-1)?.text).toBe("Hier: TypeError: oh\nzwei\ndrei\nvier");
});

/*
 * Runs the real online modules against the in-memory Testdienst and checks when a save is
 * uploaded, refused, retried or held back. Each test hands a text to merkeOnline, triggers sichern
 * or sichereBeimVerlassen, then compares the result with what the service recorded and stored.
 * Modules keep state between calls, so every test loads them afresh, and the stubs must be in
 * place before that. Failures are played through sonder, and emptying it brings the ordinary
 * service back.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { baueStand, type Dienst, json, ladeDienst, Testdienst } from "./dienst.testhilfe.ts";

let dienst: Testdienst;
let modul: Dienst;

beforeEach(async () => {
  // Only Date and setInterval are replaced, so the clock stands still at 1,000,000 ms until a test
  // moves it, while promises and setTimeout run on as usual.
  vi.useFakeTimers({ now: 1_000_000, toFake: ["Date", "setInterval"] });
  dienst = new Testdienst();
  dienst.schalteEin();
  modul = await ladeDienst();
  // Start-up reconciliation runs against an empty service at version 0, which is why the first
  // upload names "0" as its basis.
  await modul.onlineVorbereiten(SPIELSTAND_SCHLUESSEL);
});

// Clock, globals and environment belong to the whole worker and would leak into later tests.
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

/** Ein Stand, wie ihn diese Seite schreibt. */
const eigener = (ms: number, geld = 1000) => baueStand({ ms, geld, sitzung: modul.sitzungsKennung });
/**
 * Counts attempts, not successes: the service records a PUT before deciding on it, so refused ones
 * are included.
 */
const uploads = () => dienst.wege.filter((weg) => weg === "PUT spielstand").length;
/**
 * Reads what the service holds; undefined as long as nothing was stored.
 */
const geldDort = () => JSON.parse(dienst.stand ?? "{}").spieler?.geld_euro;

describe("Die Onlinesicherung", () => {
  it("schickt den Text gepackt, mit allem, was der Dienst dazu braucht", async () => {
    modul.meldeInfos(() => [{ titel: "Fahrten", zeilen: [["Züge", "3"]] }]);
    modul.meldeLage(() => ({ von: "Olten", nach: "Basel" }));
    // A source that throws must not stop the upload: frage turns the error into null, so only
    // X-Zug is missing below.
    modul.meldeZugBild(() => {
      throw new Error("kein Bild");
    });
    const text = eigener(5);
    modul.merkeOnline(() => text, { nr: 3, ware: { Holz: 2 } });
    expect(await modul.sichern()).toBe(true);
    const { kopf } = dienst.letzte("PUT", "spielstand");
    const lies = (name: string) => JSON.parse(decodeURIComponent(kopf.get(name) ?? "null"));
    // The length of the text before packing, not that of the bytes sent.
    expect(kopf.get("X-Roh-Groesse")).toBe(String(text.length));
    expect(kopf.get("X-Basis")).toBe("0");
    expect(lies("X-Ladung")).toEqual({ nr: 3, ware: { Holz: 2 } });
    expect(lies("X-Lage")).toEqual({ von: "Olten", nach: "Basel" });
    expect(lies("X-Infos")[0].titel).toBe("Fahrten");
    expect(kopf.has("X-Zug")).toBe(false);
    // The accepted PUT raised the version from 0 to 1, and the next save has to name that as its
    // basis.
    expect(modul.standHerkunft()).toEqual({ online_sitzung: modul.sitzungsKennung, online_basis: 1 });
  });

  it("wartet von selbst zehn Minuten, solange nur die Zeit vergeht", async () => {
    modul.merkeOnline(eigener(5));
    await modul.sichern();
    // Differs from the previous text only in its timestamp, so the automatic call reports success
    // without a second PUT.
    modul.merkeOnline(eigener(6));
    expect(await modul.sichern(false, true)).toBe(true);
    expect(uploads()).toBe(1);
    // 1,600,000 minus 1,000,000 is 600,000 ms, exactly the ten minutes after which the same text
    // does go out.
    vi.setSystemTime(1_600_000);
    await modul.sichern(false, true);
    expect(uploads()).toBe(2);
  });

  it("behält den Text, wenn der Dienst fort ist, und sagt es", async () => {
    dienst.sonder = { spielstand: () => Promise.reject(new TypeError("fetch failed")) };
    modul.merkeOnline(eigener(5));
    expect(await modul.sichern()).toBe(false);
    expect(modul.online.fehler).toBe("Keine Verbindung zum Server.");
    dienst.sonder = { spielstand: () => json({ fehler: "Wartung" }, 500) };
    expect(await modul.sichern()).toBe(false);
    expect(modul.online.fehler).toBe("Wartung");
    dienst.sonder = {};
    // No new merkeOnline since the failures, so the stored 1000 proves the text was kept; success
    // also clears the error.
    expect(await modul.sichern()).toBe(true);
    expect([geldDort(), modul.online.fehler]).toEqual([1000, null]);
  });

  it("hört auf, wenn anderswo gesichert wurde", async () => {
    // A foreign session at version 3 meets an upload based on 0, so the service answers 409 and
    // the 77 must survive.
    dienst.stand = baueStand({ ms: 9, geld: 77, sitzung: "fremd" });
    dienst.version = 3;
    modul.merkeOnline(eigener(10));
    expect(await modul.sichern()).toBe(false);
    expect([geldDort(), modul.nichtGesichert(), modul.handelt()]).toEqual([77, true, false]);
    expect(modul.online.fehler).toContain("anderswo gesichert");
    modul.merkeOnline(eigener(11));
    // Here true does not mean the save arrived: after being displaced, sichern sends nothing more,
    // the count stays at 1 and istStandOnline says false.
    expect([await modul.sichern(), await modul.istStandOnline()]).toEqual([true, false]);
    expect(uploads()).toBe(1);
  });

  it("setzt sich gegen den eigenen früheren Stand durch", async () => {
    // Same version conflict as before, but the stored text bears this page's own session, so it
    // may be replaced. Ending at 4 shows that exactly one PUT was accepted.
    dienst.stand = eigener(9, 77);
    dienst.version = 3;
    modul.merkeOnline(eigener(10, 88));
    expect(await modul.sichern()).toBe(true);
    expect([geldDort(), modul.online.version]).toEqual([88, 4]);
  });

  it("überschreibt nichts blind und versucht es nicht endlos", async () => {
    dienst.sonder = {
      // The GET fails too, so nobody can tell whose save lies there; the PUT must then not be
      // forced.
      spielstand: ({ art }) => (art === "PUT" ? json({ version: 5 }, 409) : Promise.reject(new TypeError("fort"))),
    };
    modul.merkeOnline(eigener(10));
    expect(await modul.sichern()).toBe(false);
    expect(dienst.letzte("PUT", "spielstand").kopf.has("X-Erzwingen")).toBe(false);
    // Now the GET gets its usual answer while every PUT is refused, even a forced one, so only a
    // limit on attempts ends the call.
    dienst.sonder = { spielstand: ({ art }) => (art === "PUT" ? json({}, 409) : undefined) };
    expect(await modul.sichern()).toBe(false);
    // The total over both sichern calls, retries included.
    expect(uploads()).toBe(4);
    expect(modul.online.fehler).toBe("Server antwortet 409");
  });

  it("meldet ab, wenn der Dienst das Konto nicht mehr kennt", async () => {
    dienst.sonder = { spielstand: () => json({}, 401) };
    modul.merkeOnline(eigener(10));
    expect(await modul.sichern()).toBe(false);
    expect(modul.online).toMatchObject({ name: null, fehler: "Abgemeldet – bitte wieder anmelden." });
  });
});

describe("Beim Verlassen der Seite", () => {
  const notiz = () => dienst.speicher.getItem("ferrovane:online-gesichert");

  it("gilt der Text als gesichert und geht nicht zweimal hinaus", async () => {
    modul.merkeOnline(eigener(10));
    modul.sichereBeimVerlassen();
    // The text already counts as saved although the answer may still be pending, so this call
    // succeeds without another PUT.
    expect(await modul.sichern()).toBe(true);
    await vi.waitFor(() => expect(modul.online.version).toBe(1));
    expect([uploads(), JSON.parse(notiz() ?? "{}").gespeichertMs]).toEqual([1, 10]);
    // With keepalive the browser may finish the request after the page is gone.
    expect(dienst.letzte("PUT", "spielstand").optionen.keepalive).toBe(true);
  });

  it("wartet er wieder, wenn er nicht ankam", async () => {
    // Refusal, server error and lost connection must all end alike: the note is taken back and the
    // text waits again.
    for (const antwort of [() => json({}, 409), () => json({}, 500), () => Promise.reject(new TypeError("Funkloch"))]) {
      const vorher = notiz();
      const version = dienst.version;
      dienst.sonder = { spielstand: antwort };
      // Versions 0, 1 and 2 give 500, 501 and 502 in money, so each round has a text that differs
      // in more than its time.
      modul.merkeOnline(eigener(10 + version, 500 + version));
      modul.sichereBeimVerlassen();
      // The note is written before the answer is known, since a closing page may never see it; the
      // failure then restores the earlier one.
      expect(notiz()).not.toBe(vorher);
      await vi.waitFor(() => expect(notiz()).toBe(vorher));
      dienst.sonder = {};
      expect(await modul.sichern(false, true)).toBe(true);
      // One step up per round shows that the retained text really reached the service once it
      // answered again.
      expect(dienst.version).toBe(version + 1);
    }
  });

  it("bleibt ein zu großer Text liegen", async () => {
    const text = baueStand({ ms: 10, startort: "x".repeat(60_000), sitzung: modul.sitzungsKennung });
    modul.merkeOnline(text);
    modul.sichereBeimVerlassen();
    expect(uploads()).toBe(0);
    expect(await modul.sichern()).toBe(true);
    expect(uploads()).toBe(1);
  });
});

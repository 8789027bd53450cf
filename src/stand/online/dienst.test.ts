/*
 * Plays the online part of the game against a Testdienst that stands in for the service and the
 * browser's storage. A test first shapes the service's answers and the stored entries, then calls
 * starte, which loads the module and runs its preparation, and finally looks at storage, the
 * online state and the recorded requests. Because modul is shared and set by starte, nothing may
 * use it, or geldIn, before that call. The groups lead from a game without a service through
 * single requests and signing in to the comparison of stands at the start, where the service's
 * stand meets the one on the device.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { SPIELSTAND_SCHLUESSEL, verschleiereStand } from "../ablage/verschleierung.ts";
import {
  ADRESSE,
  baueStand,
  type Dienst,
  funktionenAus,
  json,
  ladeDienst,
  type Standwunsch,
  Testdienst,
} from "./dienst.testhilfe.ts";

let dienst: Testdienst;
let modul: Dienst;

/**
 * The vorher step runs after schalteEin and before the module is loaded, so entries and stubs
 * placed there are in effect when the preparation reads them. Calling starte again on the same
 * dienst acts as a restart with the storage kept.
 */
async function starte(wunsch?: Parameters<Testdienst["schalteEin"]>[0], vorher: () => void = () => {}): Promise<void> {
  dienst.schalteEin(wunsch);
  vorher();
  modul = await ladeDienst();
  await modul.onlineVorbereiten(SPIELSTAND_SCHLUESSEL);
}

const kontoStand = (name = "Anna") => `${SPIELSTAND_SCHLUESSEL}:${name}`;
/**
 * Stores the stand in the same veiled form the game uses, so that liesSpeicher can read it back.
 */
const lege = (schluessel: string, wunsch: Standwunsch) =>
  dienst.speicher.setItem(schluessel, verschleiereStand(baueStand(wunsch)));
/**
 * A missing entry becomes the text "null", so the result is undefined instead of an exception;
 * tests use this to show that a key is empty.
 */
const geldIn = (schluessel: string) =>
  JSON.parse(modul.liesSpeicher(schluessel) ?? "null")?.spieler.geld_euro as number | undefined;

beforeEach(() => {
  dienst = new Testdienst();
});

afterEach(() => {
  // Only one test fakes the clock, but it is reset here so that a failure halfway cannot leave
  // later tests without real timers.
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

describe("Ohne eingerichteten Dienst", () => {
  it("geht keine einzige Anfrage hinaus, und nichts wird gemeldet", async () => {
    const fehler = vi.spyOn(console, "error");
    const hole = vi.fn();
    await starte({ dienst: false }, () => vi.stubGlobal("fetch", hole));
    expect(await modul.rufeApi("ich")).toBeNull();
    expect(await modul.anmelden("Anna", "x")).toBe("Keine Verbindung zum Server.");
    expect(await modul.sendeFehlerbericht({})).toBeNull();
    expect(await modul.oeffneWebseite("konto.html")).toBeNull();
    modul.merkeOnline("{}");
    // With no service there is nothing to back up, and that counts as success, so the game is not
    // held up or warned.
    expect(await modul.sichern()).toBe(true);
    expect(await modul.holeAnkuendigungen()).toEqual([]);
    expect(modul.ohneKonto() || modul.handelt()).toBe(false);
    expect(modul.online.fehler).toBeNull();
    expect([hole.mock.calls.length, fehler.mock.calls.length, modul.HANDY_APK]).toEqual([0, 0, ""]);
  });
});

describe("Eine Anfrage", () => {
  it("weist sich nur beim fremden Dienst mit dem Zeichen aus", async () => {
    await starte();
    // The service lies at a foreign address here, so the token goes into the header and cookies
    // are left out.
    const [adresse, { headers, credentials }] = modul.baueAnfrage("welt/handel", { method: "POST" });
    expect([adresse, credentials]).toEqual([`${ADRESSE}/api/welt/handel`, "omit"]);
    expect(headers).toEqual({ "X-Ferrovane": "1", "X-Spielstufe": "4", Authorization: "Bearer geheim" });
  });

  it("gibt Unsinn, Schweigen und Trödeln als keine Antwort aus", async () => {
    await starte();
    dienst.sonder = {
      html: () => new Response("<p>", { headers: { "Content-Type": "text/html" } }),
      kaputt: () => new Response("{", { headers: { "Content-Type": "application/json" } }),
      fort: () => Promise.reject(new TypeError("fetch failed")),
      // This promise never settles and ignores the abort signal on its own; the 20 ms passed below
      // are what has to end the request.
      langsam: () => new Promise(() => {}),
      liste: () => json([1, 2]),
    };
    for (const pfad of ["html", "kaputt", "fort", "langsam"]) expect(await modul.rufeApi(pfad, {}, 20)).toBeNull();
    // The body is valid JSON but an array, so the status survives and the fields come out empty.
    expect(await modul.rufeApi("liste")).toEqual({ status: 200, j: {} });
    // None of these failures carries the overload sign, so the game must not go to rest because of
    // them.
    expect(modul.online.ueberlastet).toBeNull();
  });

  it("nennt die Zahl der Spieler oder nichts", async () => {
    await starte();
    // One answer per call, in this order. The third holds a usable number, but its status 500
    // makes it void.
    const antworten = [json({ geschenke: 4711 }), json({ geschenke: "viele" }), json({ geschenke: 5 }, 500)];
    dienst.sonder = { spielerzahl: () => antworten.shift() };
    const zahlen = [await modul.holeGeschenke(), await modul.holeGeschenke(), await modul.holeGeschenke()];
    expect(zahlen).toEqual([4711, null, null]);
  });

  it("ruht nach der Auslastung bis Mitternacht UTC und kommt von selbst wieder", async () => {
    // Month 11 is December, so the clock stands at 20:00 UTC on the 5th, four hours before the
    // overload may end. Promises and microtasks stay real.
    vi.useFakeTimers({ now: Date.UTC(2026, 11, 5, 20), toFake: ["Date", "setInterval", "setTimeout"] });
    await starte();
    dienst.sonder = { ich: funktionenAus, sammel: funktionenAus };
    expect(await modul.rufeApi("sammel")).toMatchObject({ status: 503, j: { ueberlastet: true } });
    expect(modul.online.ueberlastet).toBe(Date.UTC(2026, 11, 6));
    expect(modul.online.fehler).toContain(`Ab ${modul.wiederOnlineUhr()} Uhr`);
    expect(modul.handelt()).toBe(false);
    // Gives the module a stand to upload, so that the recovery at the end has something to send.
    modul.merkeOnline(baueStand({ ms: 1 }));
    const bisher = dienst.anfragen.length;
    expect(await modul.sichern()).toBe(false);
    expect(await modul.rufeApi("sammel")).toMatchObject({ status: 503 });
    // 3.9 hours lead to 23:54 UTC; up to then not a single request may go out.
    await vi.advanceTimersByTimeAsync(3.9 * 3_600_000);
    expect(dienst.anfragen.length).toBe(bisher);
    // Ein vergeblicher Versuch nach Mitternacht, dann antwortet er wieder.
    await vi.advanceTimersByTimeAsync(0.3 * 3_600_000);
    expect(modul.online.ueberlastet).not.toBeNull();
    dienst.sonder = {};
    // 16 minutes cover the 15 minutes until the next attempt plus one tick of the clock.
    await vi.advanceTimersByTimeAsync(960_000);
    // The answer to "ich" ends the overload and sichern then uploads, so the arriving stand shows
    // that the whole chain has run.
    await vi.waitFor(() => expect(dienst.stand).not.toBeNull());
    expect([modul.online.ueberlastet, modul.online.fehler, modul.handelt()]).toEqual([null, null, true]);
  });

  it("fragt nach einem Fehlschlag den Zustand des Dienstes", async () => {
    await starte();
    dienst.sonder = { sammel: () => Promise.reject(new TypeError("fetch failed")), zustand: funktionenAus };
    expect(await modul.rufeApi("sammel")).toMatchObject({ status: 503 });
    // The question about the state goes out without the player's token; it concerns the service,
    // not the account.
    expect(dienst.letzte("GET", "zustand").kopf.has("Authorization")).toBe(false);
    expect(modul.online.ueberlastet).not.toBeNull();
  });

  it("meldet ab, wenn sich das Konto anderswo anmeldet, und behält die erste Zeit", async () => {
    await starte();
    // Yesterday in local time, so the message has to name the date as well, and the fixed 9:05
    // also checks the leading zero.
    const gestern = new Date();
    gestern.setDate(gestern.getDate() - 1);
    gestern.setHours(9, 5);
    dienst.sonder = { sammel: () => json({ verdraengt: gestern.getTime() }, 401) };
    await modul.rufeApi("sammel");
    // A second, different time must not replace the first one.
    dienst.sonder = { sammel: () => json({ verdraengt: 5 }, 401) };
    await modul.rufeApi("sammel");
    expect(modul.online).toMatchObject({ name: null, verdraengt: gestern.getTime() });
    expect(modul.online.fehler).toContain(`am ${gestern.getDate()}.${gestern.getMonth() + 1}. um 09:05 auf`);
    expect(dienst.speicher.getItem("ferrovane:online-zeichen")).toBeNull();
    // The name is written down before online.name is cleared, so it is still known here although
    // the state already holds null.
    expect(dienst.speicher.getItem("ferrovane:verdraengt")).toBe("Anna");
  });
});

describe("Beim Anmelden", () => {
  it("zählen Schreibweise und Leerzeichen nur im Passwort", async () => {
    await starte();
    const gleich = await modul.schluessel("Änne  Groß", "geheim ");
    // 256 bits are 32 bytes, which make 43 characters in Base64 without padding.
    expect(gleich).toMatch(/^[\w-]{43}$/);
    expect(await modul.schluessel(" änne groß ", "geheim ")).toBe(gleich);
    expect(await modul.schluessel("änne groß", "geheim")).not.toBe(gleich);
  });

  it("versucht es einmal mit dem Salz des Dienstes und merkt sich das Zeichen", async () => {
    dienst.konto = null;
    await starte({ zeichen: false });
    dienst.sonder = {
      // Answers by whether a salt came along: the first request has none and gets the 401 with a
      // salt, the second brings it back and receives the token.
      anmelden: ({ inhalt }) =>
        (inhalt as { salz?: string }).salz
          ? json({ zeichen: "neu" })
          : json({ salz: "Früher Anna", fehler: "Nein" }, 401),
    };
    expect(await modul.anmelden("Anna", "x")).toBeNull();
    const { schluessel, ...rest } = dienst.letzte("POST", "anmelden").inhalt as Record<string, unknown>;
    expect(rest).toEqual({ name: "Anna", salz: "Früher Anna", nachfragen: true, trotzdem: false });
    // The key is derived from the salt, while the name in the same request stays "Anna".
    expect(schluessel).toBe(await modul.schluessel("Früher Anna", "x"));
    expect(dienst.speicher.getItem("ferrovane:online-zeichen")).toBe("neu");

    // Now every attempt is refused with yet another salt. Two requests in all show that the repeat
    // does not turn into a loop.
    dienst.sonder = { anmelden: () => json({ salz: "immer wieder", fehler: "Falsches Passwort." }, 401) };
    const bisher = dienst.anfragen.length;
    expect(await modul.anmelden("Anna", "x")).toBe("Falsches Passwort.");
    expect(dienst.anfragen.length - bisher).toBe(2);
    dienst.sonder = { anmelden: () => json({ aktiv_ms: 7 }, 409) };
    expect(await modul.anmelden("Anna", "x")).toEqual({ anderswoMs: 7 });
  });

  it("sagt, wie lange es anderswo her ist", async () => {
    await starte();
    // The other game lies at time 0 and "now" is moved instead, so the real clock plays no part.
    const wann = (minuten: number) => /wurde (.*?) noch/.exec(modul.anderswoText(0, minuten * 60_000))?.[1];
    expect([0, 1, 2].map(wann)).toEqual(["gerade eben", "vor einer Minute", "vor 2 Minuten"]);
  });
});

describe("Der Abgleich beim Start", () => {
  // The note about the last successful upload, by which the start judges how much driving never
  // reached the service.
  const gesichert = (fahrS: number, geld = 1000) =>
    JSON.stringify({ konto: "Anna", gespeichertMs: 100, fahrS, geld, handel: 0, ort: "", sitzung: "alt" });

  it("nimmt den Stand des Dienstes auf ein neues Gerät", async () => {
    dienst.stand = baueStand({ ms: 100, geld: 77 });
    // The version and time the service reports for its stand; both must show up in online
    // afterwards.
    Object.assign(dienst, { version: 4, geaendert: 90 });
    await starte();
    expect(geldIn(kontoStand())).toBe(77);
    expect(modul.online).toMatchObject({ name: "Anna", version: 4, letzte: 90, fehler: null });
    expect(dienst.speicher.getItem("ferrovane:abgeglichen")).toBe("Anna");
    expect(modul.standWahl()).toBeNull();
  });

  it("fragt nur, wenn hier echter Fortschritt liegt, der nie ankam", async () => {
    // The note says 100 s were uploaded. With 159 s only 59 s are new and the service's stand is
    // taken silently; with 160 s it is 60 s and the player is asked. With vorrang the service's
    // stand wins even then.
    const faelle: [fahrS: number, vorrang: boolean, fragt: boolean][] = [
      [159, false, false],
      [160, false, true],
      [160, true, false],
    ];
    for (const [fahrS, vorrang, fragt] of faelle) {
      dienst = new Testdienst();
      dienst.stand = baueStand({ ms: 500, geld: 77, sitzung: "fremd" });
      Object.assign(dienst, { version: 9, vorrang });
      await starte(undefined, () => {
        // The stand is based on version 8 while the service is at 9 and comes from another
        // session, so neither simply continues the other.
        lege(kontoStand(), { ms: 300, fahrS, sitzung: "alt", basis: 8 });
        dienst.speicher.setItem("ferrovane:abgeglichen", "Anna");
        dienst.speicher.setItem("ferrovane:online-gesichert", gesichert(100));
      });
      expect(modul.standWahl() !== null, `${fahrS} s, Vorrang ${vorrang}`).toBe(fragt);
      // While the question is open, the device's 1000 must stay; without a question the 77 is
      // already in place.
      expect(geldIn(kontoStand())).toBe(fragt ? 1000 : 77);
    }
  });

  it("fragt wieder, bis der Spieler gewählt hat, auch bei einem Spiel, das nie beim Dienst ankam", async () => {
    dienst.stand = baueStand({ ms: 900, geld: 77, sitzung: "fremd" });
    // No note about an upload is stored here, so all 600 s count as never having arrived.
    await starte(undefined, () => lege(kontoStand(), { ms: 300, fahrS: 600, geld: 33 }));
    expect(modul.standWahl()).not.toBeNull();
    // A restart without a choice in between: the question must come again, and both stands must
    // still be there to choose from.
    await starte();
    expect(modul.standWahl()).toMatchObject({ server: { geld: 77 }, geraet: { geld: 33 } });
    await modul.waehleStand("server");
    expect(geldIn(kontoStand())).toBe(77);
    // After the choice both sides hold the same stand, so the third start has nothing left to ask.
    await starte();
    expect(modul.standWahl()).toBeNull();
  });

  it("überschreibt den beschädigten Stand des Kontos nicht mit dem Spiel ohne Konto", async () => {
    await starte(undefined, () => {
      lege(SPIELSTAND_SCHLUESSEL, { ms: 900, fahrS: 600, geld: 33 });
      // The key is occupied but unreadable. It must not pass for an empty one, or the game without
      // an account would move in and destroy what may still be recoverable.
      dienst.speicher.setItem(kontoStand(), "QZ1~%%");
    });
    expect(dienst.speicher.getItem(kontoStand())).toBe("QZ1~%%");
    expect(geldIn(SPIELSTAND_SCHLUESSEL)).toBe(33);
  });

  it("lädt den gewählten Stand dieses Geräts gleich hoch", async () => {
    dienst.stand = baueStand({ ms: 500, geld: 77, sitzung: "fremd" });
    dienst.version = 9;
    await starte(undefined, () => {
      lege(kontoStand(), { ms: 300, fahrS: 900, geld: 555, sitzung: "alt", basis: 8 });
      dienst.speicher.setItem("ferrovane:online-gesichert", gesichert(100));
    });
    expect(modul.standWahl()).toMatchObject({ server: { geld: 77 }, geraet: { geld: 555, fahrS: 900 } });
    await modul.waehleStand("geraet");
    // The upload counts the service's version up from 9 to 10, which shows that the older base 8
    // did not block the chosen stand.
    await vi.waitFor(() => expect(dienst.version).toBe(10));
    expect(JSON.parse(dienst.stand)).toMatchObject({ spieler: { geld_euro: 555 } });
    expect(dienst.stand).not.toContain("bahnhof_lager");
    expect(modul.standWahl()).toBeNull();
  });

  // The service's stand is from 200, the device's once from 300 and once from 100. In both cases
  // session and base version 8 match, so the device's stand continues the service's, whatever the
  // clock says.
  it.each([
    ["", 300],
    [", auch wenn die Uhr zurückging", 100],
  ])("lädt einen neueren Stand des Geräts ohne Frage hoch%s", async (_, ms) => {
    dienst.stand = baueStand({ ms: 200, geld: 77, sitzung: "alt" });
    dienst.version = 8;
    await starte(undefined, () => lege(kontoStand(), { ms, geld: 88, sitzung: "alt", basis: 8 }));
    await vi.waitFor(() => expect(dienst.version).toBe(9));
    expect(geldIn(kontoStand())).toBe(88);
  });

  it("nimmt das Spiel ohne Konto nur mit, wenn das Konto noch keinen Stand hat", async () => {
    // A game without an account moves into an empty account with no startort or the same one. It
    // stays where it is if the service already has a stand, if the startort differs or is missing,
    // or if the account began in November 2026, long after the stand's time of 900 ms.
    const faelle: { konto: object; spielstand: boolean; startort?: string; zieht: boolean }[] = [
      { konto: {}, spielstand: false, zieht: true },
      { konto: {}, spielstand: true, zieht: false },
      { konto: { startort: "Olten" }, spielstand: false, zieht: false },
      { konto: { startort: "Olten" }, spielstand: false, startort: "Olten", zieht: true },
      { konto: { seit_ms: Date.UTC(2026, 10, 1) }, spielstand: false, zieht: false },
    ];
    for (const { konto, spielstand, startort, zieht } of faelle) {
      dienst = new Testdienst();
      dienst.konto = { konto: { name: "Anna", ...konto }, spielstand };
      if (spielstand) dienst.stand = baueStand({ ms: 1, geld: 77 });
      await starte(undefined, () => lege(SPIELSTAND_SCHLUESSEL, { ms: 900, fahrS: 60, geld: 33, startort }));
      const bleibt = geldIn(SPIELSTAND_SCHLUESSEL);
      // After a move the old key is empty and the 33 lies with the account. Otherwise the 33 stays
      // put and the account holds the service's 77, or nothing.
      expect([bleibt, geldIn(kontoStand())]).toEqual(zieht ? [undefined, 33] : [33, spielstand ? 77 : undefined]);
    }
  });

  it("überschreibt nichts mit einem Stand, der keiner ist oder nicht hineinpasst", async () => {
    vi.spyOn(console, "error").mockImplementation(() => {});
    // Valid JSON, but an array and not a stand, so it has to be treated like a failed download.
    dienst.stand = "[1]";
    await starte(undefined, () => lege(kontoStand(), { ms: 1, geld: 33 }));
    expect(modul.online.fehler).toBe("Der Spielstand auf dem Server war nicht zu erreichen.");
    expect(geldIn(kontoStand())).toBe(33);

    dienst.stand = baueStand({ ms: 900, geld: 77, startort: "x".repeat(5000) });
    await starte(undefined, () => {
      // Lowered only after the first start, so the 33 is already stored when the large stand with
      // its startort of 5000 characters no longer fits.
      dienst.speicher.platz = 4000;
    });
    expect(geldIn(kontoStand())).toBe(33);
    // The failed write must also be visible to the player and not just leave the old stand behind.
    expect(modul.nichtGesichert()).toBe(true);
  });

  it("nennt das Konto, das hier ohne Zutun abgemeldet ist", async () => {
    // In both rounds the service no longer knows the sign-in. Only the note from a deliberate
    // sign-out decides whether the account is named to the player.
    for (const gewollt of [null, "Anna"]) {
      dienst = new Testdienst();
      dienst.konto = null;
      await starte(undefined, () => {
        dienst.speicher.setItem("ferrovane:abgeglichen", "Anna");
        if (gewollt) dienst.speicher.setItem("ferrovane:abgemeldet-gewollt", gewollt);
      });
      expect(modul.abgemeldetHier()).toBe(gewollt ? null : "Anna");
      expect(dienst.speicher.getItem("ferrovane:online-zeichen")).toBeNull();
    }
  });

  it("zieht mit allem um, wenn das Konto anders heißt", async () => {
    // The service reports the former name along with the new one, which is the only link to the
    // stand stored under the old key.
    dienst.konto = { konto: { name: "Anna", alt_name: "Ännchen" } };
    dienst.stand = baueStand({ ms: 100, sitzung: "alt" });
    await starte(undefined, () => {
      lege(kontoStand("Ännchen"), { ms: 300, geld: 33, sitzung: "alt" });
      dienst.speicher.setItem("ferrovane:abgeglichen", "Ännchen");
    });
    expect([geldIn(kontoStand()), geldIn(kontoStand("Ännchen"))]).toEqual([33, undefined]);
    // The service's stand was older, so the moved one is uploaded as well.
    await vi.waitFor(() => expect(dienst.version).toBe(1));
  });

  it("spielt mit dem Konto weiter, wenn der Dienst ausgelastet ist", async () => {
    // The question about the account fails, so the name has to come from the stored
    // "ferrovane:abgeglichen" and the version from the base 6 in the stand.
    dienst.sonder = { ich: funktionenAus };
    await starte(undefined, () => {
      lege(kontoStand(), { ms: 300, basis: 6 });
      dienst.speicher.setItem("ferrovane:abgeglichen", "Anna");
    });
    expect(modul.online).toMatchObject({ name: "Anna", version: 6 });
    expect(modul.handelt()).toBe(false);
  });

  it("fragt mit dem Starter, ehe das Spiel ohne Konto aus der Datei verschwindet", async () => {
    dienst.stand = baueStand({ ms: 900, geld: 77 });
    // Kept in a variable because the module writes to this very object, which is how the test sees
    // the file's new content.
    const datei = { stand: baueStand({ ms: 300, fahrS: 600, geld: 33 }) };
    await starte(undefined, () => vi.stubGlobal("__FERROVANE_DATEI", datei));
    expect(modul.standWahl()).toMatchObject({ server: { geld: 77 }, geraet: { geld: 33 } });
    await modul.waehleStand("server");
    // The game without an account gives way in the file only after the choice, and then to exactly
    // the text the service holds.
    expect(datei.stand).toBe(dienst.stand);
  });
});

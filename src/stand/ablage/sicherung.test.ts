// Jede Seite ist eine eigene Ladung aller Module; was sie überlebt, ist der Speicher des Browsers oder der Starter.
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import zugtypen from "../../../data/zugtypen.json";
import { Testspeicher } from "./speicher.testhilfe.ts";
import { SPIELSTAND_SCHLUESSEL, verschleiereStand } from "./verschleierung.ts";

/**
 * Tests what survives when saving goes wrong, first in browser storage, then with the starter
 * holding the file. `oeffneSeite` reloads the modules, so state such as the window id and pending
 * texts starts afresh, while `speicher` and the fake starter live outside the modules and carry
 * over. The tests play in one or more such pages, spoil the storage, the clock or the starter's
 * replies in between, and then open another page. The player's money serves as the fingerprint
 * that tells which save was loaded.
 */
const JETZT = Date.parse("2026-06-15T10:20:00Z");
let speicher: Testspeicher;
let fehler: ReturnType<typeof vi.spyOn>;

/**
 * The reset must come before the imports: all of them then share one new module registry, just as
 * the scripts of one page do. Stubbed globals have to be in place before the call, because
 * `starterdatei.ts` checks for the starter while it loads.
 */
async function oeffneSeite() {
  vi.resetModules();
  const { setzeTestnetz } = await import("../../zug/daten/testnetz.testhilfe.ts");
  const { rocket } = zugtypen;
  setzeTestnetz({ zugtypen: { rocket: { ...rocket, start_sequenz: [], stopp_sequenz: [] } as never } });
  const [stand, meldung, schild, datei, lesen, schreiben, neu] = await Promise.all([
    import("./spielstandSpeicher.ts"),
    import("./sicherungsmeldung.ts"),
    import("./standschluessel.ts"),
    import("./starterdatei.ts"),
    import("../format/spielstandLesen.ts"),
    import("../format/spielstandSchreiben.ts"),
    import("../neuesSpiel.ts"),
  ]);
  const meldungen: string[] = [];
  // Loading runs before anyone listens, so its messages queue up in the message module.
  // Registering the listener on the next line delivers them at once, joined into a single text,
  // which is why tests expect exactly one entry.
  const geladen = lesen.ladeSpielstand();
  meldung.beiSicherungsmeldung((text) => meldungen.push(text));
  const zustand = geladen ?? neu.erzeugeZustand();
  return {
    ...stand,
    ...meldung,
    ...schild,
    ...datei,
    zustand,
    geladen: geladen !== null,
    meldungen,
    // Changes the same `zustand` object that the page exposes; without an amount it saves the
    // state as the test left it.
    speichere(euro?: number) {
      if (euro !== undefined) zustand.spielerGeldEuro = euro;
      schreiben.schreibeSpielstand(zustand);
    },
  };
}

/**
 * This opens a further page, which takes over the save. A page opened earlier may be refused as
 * the older window afterwards.
 */
const geldNachNeustart = async () => (await oeffneSeite()).zustand.spielerGeldEuro;

beforeEach(() => {
  // Only `Date` is faked. Real timers keep running, so the clock stands still until a test moves
  // it.
  vi.useFakeTimers({ toFake: ["Date"], now: JETZT });
  speicher = new Testspeicher();
  vi.stubGlobal("localStorage", speicher);
  fehler = vi.spyOn(console, "error").mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

describe("im Browser", () => {
  it("behält bei vollem Speicher den letzten Stand und sagt es, solange es dauert", async () => {
    const persist = vi.fn(async () => true);
    vi.stubGlobal("navigator", { storage: { persist } });
    const seite = await oeffneSeite();
    seite.speichere(111);
    // With no room every `setItem` throws, even for a key that exists already, while reading and
    // removing still work.
    speicher.platz = 0;
    seite.speichere(222);
    seite.speichere(333);
    expect(seite.holeSicherungsfehler()).toMatch(/voll/);
    // Saving by hand returns early when the last text was not stored, so neither the timestamp nor
    // the request for persistent storage may happen.
    expect(await seite.sichereDateiVonHand()).toBe(false);
    expect(seite.letzteSicherung.vonHand).toBeNull();
    expect(persist).not.toHaveBeenCalled();
    expect(await geldNachNeustart()).toBe(111);
    speicher.platz = Number.POSITIVE_INFINITY;
    const spaeter = await oeffneSeite();
    spaeter.speichere(444);
    expect(await spaeter.sichereDateiVonHand()).toBe(true);
    expect(persist).toHaveBeenCalledOnce();
    // The two times come from different places: storing the text sets `vonSelbst`, saving by hand
    // sets `vonHand`. They are equal because the clock is frozen.
    expect(spaeter.letzteSicherung).toEqual({ vonHand: JETZT, vonSelbst: JETZT });
    expect(await geldNachNeustart()).toBe(444);
  });

  it("gibt die Fassung davor her, wenn nur noch die neue passt", async () => {
    (await oeffneSeite()).speichere(1);
    const seite = await oeffneSeite();
    seite.speichere(2);
    expect(speicher.schluesselMit("davor")).toHaveLength(1);
    // Room for one and a half saves: if a save takes 1000 characters, 1500 fit, but the new and
    // the previous version together need about 2000. The previous one therefore has to go.
    speicher.platz = speicher.werte.get(SPIELSTAND_SCHLUESSEL)!.length * 1.5;
    // Written straight into the map, past the quota check, so the waiting reports alone use up the
    // whole capacity before the save begins.
    speicher.werte.set("ferrovane:fehlerberichte-offen", "x".repeat(speicher.platz));
    seite.speichere(3);
    expect(speicher.schluesselMit("davor")).toEqual([]);
    expect(seite.meldungen).toEqual([]);
    expect(await geldNachNeustart()).toBe(3);
  });

  // The damage is given as functions because `speicher` is created in `beforeEach` and filled by
  // the test; the table itself is built earlier, when neither exists.
  it.each([
    ["abgeschnitten", () => speicher.werte.get(SPIELSTAND_SCHLUESSEL)!.slice(0, 400)],
    ["kein Base64", () => "QZ1~%%%"],
    ["fremder Text", () => verschleiereStand('{"app":"anderes"}')],
    ["kein Datensatz", () => "[1,2]"],
  ])("geht nach einem beschädigten Stand mit dem davor weiter: %s", async (_, beschaedige) => {
    // Two pages are needed: saving 20 from the second one turns the 10 into the previous version
    // that the test falls back to.
    (await oeffneSeite()).speichere(10);
    (await oeffneSeite()).speichere(20);
    const kaputt = beschaedige();
    speicher.werte.set(SPIELSTAND_SCHLUESSEL, kaputt);
    const seite = await oeffneSeite();
    expect(seite.zustand.spielerGeldEuro).toBe(10);
    expect(seite.meldungen).toHaveLength(1);
    seite.speichere(30);
    // The damaged text must be kept unchanged under its own key before the next save takes its
    // place.
    const [aufgehoben] = speicher.schluesselMit("unlesbar");
    expect(speicher.werte.get(aufgehoben)).toBe(kaputt);
    expect(await geldNachNeustart()).toBe(30);
  });

  it("verliert auch nach einem langen Spiel nur die letzten Minuten, wenn der letzte Stand beschädigt ist", async () => {
    (await oeffneSeite()).speichere(10);
    const seite = await oeffneSeite();
    // Saves 100 to 125, one per minute, on top of a previous version holding 10. That version must
    // move along during play, or damage at the end would throw the player back to 10.
    for (let minute = 0; minute <= 25; minute++) {
      vi.setSystemTime(JETZT + minute * 60_000);
      seite.speichere(100 + minute);
    }
    // Auch was mitten im Spiel beschädigt wird, löst die heile Fassung nie ab.
    for (const minute of [40, 41]) {
      vi.setSystemTime(JETZT + minute * 60_000);
      speicher.werte.set(SPIELSTAND_SCHLUESSEL, "{");
      seite.speichere(200);
    }
    speicher.werte.set(SPIELSTAND_SCHLUESSEL, "{");
    // 119 is 100 + 19, the save of minute 19. Of the 25 minutes played six are lost, and neither
    // the damaged "{" nor the 200s saved over it have replaced the intact version.
    expect(await geldNachNeustart()).toBe(119);
  });

  it("sagt es nach dem Neuladen noch einmal, bis der Spieler es lesen konnte", async () => {
    // Fakes `setTimeout` as well, so the timer that marks a message as read can be advanced.
    vi.useFakeTimers({ toFake: ["Date", "setTimeout"], now: JETZT });
    speicher.werte.set(SPIELSTAND_SCHLUESSEL, "{kaputt");
    const seite = await oeffneSeite();
    expect(seite.meldungen).toHaveLength(1);
    seite.speichere(1);
    // The save is intact by now, so this message comes from the stored marker alone. The marker is
    // still there because the 8000 ms have not passed for the first page.
    expect((await oeffneSeite()).meldungen).toEqual(seite.meldungen);
    vi.advanceTimersByTime(10_000);
    expect((await oeffneSeite()).meldungen).toEqual([]);
  });

  it("behält den letzten heilen Stand, auch wenn der Speicher nach einem beschädigten voll ist", async () => {
    (await oeffneSeite()).speichere(10);
    (await oeffneSeite()).speichere(20);
    speicher.werte.set(SPIELSTAND_SCHLUESSEL, "{");
    const seite = await oeffneSeite();
    // The sum starts at 100, so exactly 100 characters stay free beyond what is stored now. The
    // long name on the next line makes the new save outgrow that.
    speicher.platz = [...speicher.werte].reduce((summe, [name, wert]) => summe + name.length + wert.length, 100);
    seite.zustand.lokNamen = { rocket: "x".repeat(10000) };
    seite.speichere(30);
    expect(await geldNachNeustart()).toBe(10);
  });

  it("rückt Fristen mit, wenn die Uhr zurückgestellt wurde", async () => {
    // In seconds, like the `Unix` fields; `setSystemTime` takes milliseconds, hence the factor of
    // 1000.
    const jahr = 365 * 86400;
    vi.setSystemTime(JETZT + jahr * 1000);
    const seite = await oeffneSeite();
    // The deadline lies 90 s ahead of the clock as set here. After each turn back by a year it
    // must again be 90 s ahead, not a year and 90 s.
    seite.zustand.untersuchungBisUnix = JETZT / 1000 + jahr + 90;
    seite.speichere();
    vi.setSystemTime(JETZT);
    const spaeter = await oeffneSeite();
    const { zustand } = spaeter;
    expect([zustand.untersuchungBisUnix, zustand.lagerStandUnix]).toEqual([JETZT / 1000 + 90, JETZT / 1000]);
    // Auch im laufenden Spiel
    vi.setSystemTime(JETZT - jahr * 1000);
    spaeter.speichere();
    // Saving corrects the running state itself, not just the stored text.
    expect(zustand.untersuchungBisUnix).toBe(JETZT / 1000 - jahr + 90);
  });

  it("räumt weg, was entbehrlich ist, um einen unlesbaren Stand aufzuheben", async () => {
    speicher.werte.set(SPIELSTAND_SCHLUESSEL, "{kaputt");
    speicher.werte.set("ferrovane:fehlerberichte-offen", "x".repeat(100_000));
    // The reports take 100,000 of 100,100 characters, so the damaged text and a new save fit only
    // once the reports are removed.
    speicher.platz = 100_100;
    const seite = await oeffneSeite();
    seite.speichere(5);
    expect(speicher.werte.get(speicher.schluesselMit("unlesbar")[0])).toBe("{kaputt");
    expect(await geldNachNeustart()).toBe(5);
  });

  it("überschreibt einen unlesbaren Stand nicht, solange er sich nicht aufheben lässt", async () => {
    speicher.werte.set(SPIELSTAND_SCHLUESSEL, "{kaputt");
    const seite = await oeffneSeite();
    expect(seite.geladen).toBe(false);
    // Closed only after loading, so it is the copy of the damaged text that fails. Without a copy
    // the original must stay, and the player gets both the load message and the storage error.
    speicher.platz = 0;
    seite.speichere();
    expect(speicher.werte.get(SPIELSTAND_SCHLUESSEL)).toBe("{kaputt");
    expect([seite.meldungen.length, seite.holeSicherungsfehler()]).toEqual([1, expect.stringMatching(/voll/)]);
  });

  it("überschreibt nach einem Lesefehler nicht, was doch da ist", async () => {
    (await oeffneSeite()).speichere(77);
    speicher.lesbar = false;
    const seite = await oeffneSeite();
    expect(seite.geladen).toBe(false);
    seite.speichere(1);
    speicher.lesbar = true;
    // Reading works again, but this page started a new game without seeing the old save. It must
    // go on refusing to save, or the 77 would be lost.
    seite.speichere(1);
    expect(seite.holeSicherungsfehler()).toMatch(/nicht zu lesen/);
    expect(await geldNachNeustart()).toBe(77);
  });

  it("lässt von zwei Fenstern nur das jüngere speichern", async () => {
    const altes = await oeffneSeite();
    altes.speichere(5);
    const neues = await oeffneSeite();
    // Opening the newer page has put its id under the window key. The older page finds a foreign
    // id there and gives up, even though the newer one has not saved yet.
    altes.speichere(6);
    expect(altes.holeSicherungsfehler()).toMatch(/anderen Fenster/);
    expect(await altes.sichereDateiVonHand()).toBe(false);
    neues.speichere(7);
    altes.speichere(8);
    expect(neues.meldungen).toEqual([]);
    expect(await geldNachNeustart()).toBe(7);
  });

  it("fängt nach dem Zurücksetzen neu an, auch neben einem offenen Fenster", async () => {
    const altes = await oeffneSeite();
    altes.speichere(5);
    const seite = await oeffneSeite();
    seite.speichere(6);
    // The reset locks this page and claims the window key again before deleting. So the 7 is
    // stopped by the lock and the 8 by the foreign id.
    await seite.setzeSpielstandZurueck();
    seite.speichere(7);
    altes.speichere(8);
    expect((await oeffneSeite()).geladen).toBe(false);
  });

  it("führt je Konto einen eigenen Stand und liest alte, offen gespeicherte", async () => {
    const seite = await oeffneSeite();
    seite.speichere(1);
    seite.waehleStandKonto("Emma");
    seite.speichere(2);
    expect(speicher.werte.has(`${SPIELSTAND_SCHLUESSEL}:Emma`)).toBe(true);
    // The chosen account is module state, so a new page starts with the default key and finds the
    // 1 there.
    expect(await geldNachNeustart()).toBe(1);
    speicher.werte.set(SPIELSTAND_SCHLUESSEL, '{"spieler":{"geld_euro":60000},"geld_gerettet":true}');
    expect(await geldNachNeustart()).toBe(65000);
  });
});

describe("mit dem Starter", () => {
  /** Ein Starter, der antwortet, wann und wie der Test es will. */
  class Teststarter {
    datei: string | null = null;
    anfragen: string[] = [];
    baken: Blob[] = [];
    antworte: () => Promise<{ ok: boolean; status: number }> = async () => ({ ok: true, status: 204 });

    /**
     * An explicit `null` means an empty file; only leaving the argument out hands the page the
     * current file.
     */
    oeffne(stand = this.datei, dazu: { seite?: number; beschaedigt?: boolean } = {}) {
      vi.stubGlobal("__FERROVANE_DATEI", { stand, ...dazu });
      return oeffneSeite();
    }

    /**
     * The request is recorded at once, but the file changes only after a successful reply. A reply
     * that never comes leaves it as it was.
     */
    async fetch(_adresse: string, { method, body }: { method: string; body?: string }) {
      this.anfragen.push(method);
      const antwort = await this.antworte();
      if (antwort.ok) this.datei = method === "DELETE" ? null : body!;
      return antwort;
    }
  }
  const geldIn = (text: string | null) => text && JSON.parse(text).spieler.geld_euro;
  // Gives queued requests 5 ms of real time to run, so `setTimeout` must stay real in this block.
  const reihe = () => new Promise((fertig) => setTimeout(fertig, 5));
  let starter: Teststarter;

  beforeEach(() => {
    vi.useRealTimers();
    // `setInterval` is faked so that a test can trigger the regular write without waiting for two
    // minutes.
    vi.useFakeTimers({ toFake: ["Date", "setInterval"], now: JETZT });
    starter = new Teststarter();
    vi.stubGlobal("fetch", starter.fetch.bind(starter));
    vi.stubGlobal("navigator", { sendBeacon: (_: string, koerper: Blob) => starter.baken.push(koerper) > 0 });
  });

  it("übernimmt den Stand des Browsers und löscht ihn dort erst, wenn die Datei ihn hat", async () => {
    (await oeffneSeite()).speichere(42);
    const seite = await starter.oeffne(null);
    expect(seite.zustand.spielerGeldEuro).toBe(42);
    // The browser's copy must outlive the takeover: at this point the file has not confirmed
    // anything.
    expect(speicher.werte.has(SPIELSTAND_SCHLUESSEL)).toBe(true);
    await reihe();
    expect(geldIn(starter.datei)).toBe(42);
    expect((await starter.oeffne()).zustand.spielerGeldEuro).toBe(42);
    expect(speicher.werte.has(SPIELSTAND_SCHLUESSEL)).toBe(false);
  });

  it("behält nach einem Fehler den neuesten Text und meldet ihn", async () => {
    const seite = await starter.oeffne();
    let lehneAb!: () => void;
    starter.antworte = () => new Promise((antworte) => (lehneAb = () => antworte(new Response("", { status: 500 }))));
    seite.speichere(1);
    await reihe();
    seite.speichere(2);
    const vonHand = seite.sichereDateiVonHand();
    // Set before the pending request is released, so the first text fails and the retry succeeds.
    starter.antworte = async () => ({ ok: true, status: 204 });
    lehneAb();
    expect(await vonHand).toBe(true);
    // After the failure the older text must not push out the newer one: `offenerDateiStand ??=
    // text` puts the 1 back only if nothing newer is waiting.
    expect(geldIn(starter.datei)).toBe(2);
    expect(seite.holeSicherungsfehler()).toBeNull();
    expect(fehler).toHaveBeenCalledWith("Konnte Spielstand-Datei nicht schreiben:", expect.any(Error));
    starter.antworte = async () => new Response("Der Datenträger ist voll", { status: 500 });
    seite.speichere(3);
    expect(await seite.sichereDateiVonHand()).toBe(false);
    expect(seite.letzteSicherung.vonHand).toBe(JETZT);
    expect(seite.holeSicherungsfehler()).toContain("Der Datenträger ist voll");
  });

  it("schickt beim Verlassen auch den Text, der gerade unterwegs ist", async () => {
    const seite = await starter.oeffne();
    // The reply never comes, so the text is no longer pending but still under way; leaving has to
    // fall back to `unterwegs`.
    starter.antworte = () => new Promise(() => {});
    seite.speichere(9);
    await reihe();
    seite.sendeDateiStandBeimVerlassen();
    expect(geldIn(await starter.baken[0].text())).toBe(9);
    expect(starter.baken[0].type).toBe("application/json");
  });

  describe("der beim Verlassen fort ist", () => {
    const erreichbar = async () => ({ ok: true, status: 204 });
    const fort = async () => {
      throw new TypeError("fetch failed");
    };

    /** Spielt bis 1 mit dem Starter und bis 2 ohne ihn. `uhrMs`: wie sich die Uhr dazwischen stellt. */
    async function spieleOhneStarter(uhrMs: number) {
      const seite = await starter.oeffne();
      seite.speichere(1);
      await reihe();
      starter.antworte = fort;
      vi.setSystemTime(JETZT + uhrMs);
      seite.speichere(2);
      await reihe();
      // The beacon is accepted but only lands in `baken`, never in the file. What saves the 2 is
      // the copy left in browser storage.
      seite.sendeDateiStandBeimVerlassen();
      starter.antworte = erreichbar;
    }

    // With the clock a year back the newer save carries the older time. It still wins because the
    // file holds a text whose marker is listed in its `nach`.
    it.each([1000, -365 * 86_400_000])(
      "geht nichts verloren, auch wenn sich die Uhr um %i ms stellt",
      async (uhrMs) => {
        await spieleOhneStarter(uhrMs);
        expect(geldIn(starter.datei)).toBe(1);
        expect((await starter.oeffne()).zustand.spielerGeldEuro).toBe(2);
        await reihe();
        expect(geldIn(starter.datei)).toBe(2);
        expect(speicher.schluesselMit("nachzuegler")).toEqual([]);
      },
    );

    it("gilt die Datei, wenn inzwischen ein anderer Browser spielte oder der Spieler eine frühere Fassung holte", async () => {
      const seite = await starter.oeffne();
      seite.speichere(0);
      await reihe();
      const frueher = starter.datei;
      // Moves the clock so that the following save gets a different marker from `frueher`;
      // otherwise the old file would look like the one the leftover text follows.
      vi.setSystemTime(JETZT + 500);
      // The second case replaces the first number in the text, which has to be `gespeichert_ms` to
      // act as the marker. JETZT + 800 lies before the leftover save of JETZT + 1000, yet the file
      // wins because that marker is not listed in `nach`.
      for (const andere of [frueher, frueher!.replace(/\d+/, String(JETZT + 800))]) {
        await spieleOhneStarter(1000);
        expect((await starter.oeffne(andere)).zustand.spielerGeldEuro).toBe(0);
        expect(speicher.schluesselMit("nachzuegler")).toEqual([]);
      }
    });

    it("ersetzt der Browser eine beschädigte Datei mit dem, was er noch hat", async () => {
      // This marker is not in `nach` either, but for a damaged file the later time decides: the
      // leftover text is newer than JETZT - 5000.
      const frueher = JSON.stringify({ gespeichert_ms: JETZT - 5000, zug: {} });
      await spieleOhneStarter(1000);
      expect((await starter.oeffne(frueher, { beschaedigt: true })).zustand.spielerGeldEuro).toBe(2);
    });
  });

  it("hört auf zu schreiben, sobald eine jüngere Seite die Datei führt", async () => {
    const seite = await starter.oeffne(null, { seite: 5 });
    starter.antworte = async () => ({ ok: false, status: 409 });
    seite.speichere(1);
    expect(await seite.sichereDateiVonHand()).toBe(false);
    expect(seite.holeSicherungsfehler()).toMatch(/anderen Fenster/);
    seite.speichere(2);
    seite.sendeDateiStandBeimVerlassen();
    await reihe();
    // The 409 ends all writing from this page: one request in total, no beacon, and no leftover
    // text that could later replace the newer page's file.
    expect([starter.anfragen.length, starter.baken.length]).toEqual([1, 0]);
    expect(speicher.schluesselMit("nachzuegler")).toEqual([]);
  });

  it("packt große Texte für das Verlassen und schickt nie zu große", async () => {
    const seite = await starter.oeffne();
    starter.antworte = () => new Promise(() => {});
    seite.merkeDateiStandVor(JSON.stringify({ zug: "x".repeat(70000) }));
    seite.sendeDateiStandBeimVerlassen();
    // 70,000 characters exceed the 64,000 byte limit and packing is asynchronous, so the first
    // attempt sends nothing. The text stays pending, and the loop below succeeds once the packed
    // form is ready.
    expect(starter.baken).toHaveLength(0);
    await vi.waitFor(() => {
      seite.sendeDateiStandBeimVerlassen();
      expect(starter.baken).toHaveLength(1);
    });
    // The packed body is sent without a type, unlike the plain text with `application/json`.
    expect(starter.baken[0]).toMatchObject({ type: "" });
    expect(starter.baken[0].size).toBeLessThan(1000);
  });

  it("löscht nach allem, was noch unterwegs war", async () => {
    const seite = await starter.oeffne();
    seite.speichere(9);
    await seite.setzeSpielstandZurueck();
    seite.speichere(10);
    seite.sendeDateiStandBeimVerlassen();
    // Requests run one after another, so the DELETE comes after whatever was queued before it and
    // no late write can bring the file back.
    expect(starter.anfragen.at(-1)).toBe("DELETE");
    expect(starter.datei).toBeNull();
    expect(starter.baken).toEqual([]);
  });

  it("schreibt im Takt nach, was liegen blieb", async () => {
    const seite = await starter.oeffne();
    starter.antworte = async () => ({ ok: false, status: 500 });
    seite.speichere(9);
    // The failure has to be finished first, because only then is the text pending again for the
    // timer to pick up.
    await reihe();
    starter.antworte = async () => ({ ok: true, status: 204 });
    vi.advanceTimersByTime(seite.DATEI_SICHERN_MS);
    await reihe();
    expect(geldIn(starter.datei)).toBe(9);
  });
});

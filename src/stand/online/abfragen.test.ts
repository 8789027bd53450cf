import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { weltdienst } from "../buchung/weltdienst.ts";
import { json, Testdienst } from "./dienst.testhilfe.ts";

type Modul = typeof import("./dienst");

let dienst: Testdienst;
let modul: Modul;

beforeEach(async () => {
  dienst = new Testdienst();
  dienst.konto = { konto: { name: "Anna" }, gesellschaft: { id: 4, seit_ms: 1 }, post: { ungelesen: 2 } };
  dienst.schalteEin();
  modul = await import("./dienst.ts");
  await modul.onlineVorbereiten();
  dienst.anfragen.length = 0;
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
});

describe("Die gemeinsame Welt", () => {
  it("wird im Betrieb auf dem Gerät nicht gefragt", async () => {
    modul.setzeBetrieb("offline");
    const antworten = await Promise.all([
      modul.holeWarenStand(["Olten"]),
      modul.holePersonenTafel("Olten"),
      modul.holeMitspielerKarte(),
      modul.holeFahrendeZuege(),
      modul.sendeUeberweisung("Olten", "Berta", 5),
      modul.sendeReisende("Olten", {}, {}, []),
    ]);
    expect(antworten).toEqual([null, null, null, null, null, null]);
    expect(await modul.reserviereAuftrag("Olten", "7")).toEqual({ ok: false });
    expect(dienst.anfragen).toEqual([]);
    modul.setzeBetrieb("online");
    expect(modul.handelt()).toBe(true);
  });

  it("ist nach dem Start in Spielstand und Handel eingehängt", async () => {
    const frisch = await import("../buchung/weltdienst.ts");
    expect(frisch.weltdienst).not.toBe(weltdienst);
    expect(frisch.weltdienst.handelt()).toBe(true);
    expect(frisch.weltdienst.kontoGesellschaft()).toEqual({ id: 4, seit_ms: 1 });
  });

  it("merkt sich Antworten kurz, Fehlschläge nie, und Werke nur bis zum nächsten Handel", async () => {
    dienst.sonder = { nachrichten: () => json({}, 500) };
    expect(await modul.holeNachrichten()).toBeNull();
    dienst.sonder = { nachrichten: () => json({ ware: [] }), "welt/auftraege": () => json({ werke: { Olten: null } }) };
    await Promise.all([modul.holeNachrichten(), modul.holeNachrichten()]);
    expect(dienst.wege).toEqual(["GET nachrichten", "GET nachrichten"]);

    const orte = Array.from({ length: 25 }, (_, i) => `Ort ${i >> 1}`);
    orte.push(...Array.from({ length: 15 }, (_, i) => `Dorf ${i}`));
    await modul.holeWarenStand(orte);
    await modul.holeWarenStand(orte);
    const gefragt = decodeURIComponent(dienst.letzte("GET", "welt/auftraege").kopf.get("X-Orte") ?? "").split("|");
    expect([gefragt.length, new Set(gefragt).size]).toEqual([20, 20]);
    await modul.sendeHandel("kaufen", "Olten", "Holz", 2, { id: "7", liefern: true });
    expect(dienst.letzte("POST", "welt/handel").inhalt).toMatchObject({ menge: 2, auftrag: "7", liefern: true });
    await modul.holeWarenStand(orte);
    expect(dienst.wege.filter((weg) => weg === "GET welt/auftraege").length).toBe(2);
  });

  it("nimmt von einer Tafel nur, was Sinn ergibt", async () => {
    const abholungen = { "A>~B": { ms: 5, rest: -3 }, "A>B": { ms: 5, rest: -3 }, "A>C": { ms: "5" }, "A>D": null };
    dienst.sonder = {
      "welt/personen": () => json({ spieler: ["Berta", 7], abholungen, ueberweisen: { ichKm: "viel" } }),
    };
    expect(await modul.holePersonenTafel("Zürich HB")).toEqual({
      spieler: ["Berta"],
      abholungen: { "A>~B": { ms: 5, rest: -1 }, "A>B": { ms: 5, rest: 0 } },
      ueberweisen: null,
    });
    expect(dienst.anfragen[0].kopf.get("X-Bahnhof")).toBe("Z%C3%BCrich%20HB");
  });

  it("meldet das Ziel nur bei der Abfahrt und zeigt eine Ablehnung", async () => {
    modul.meldeLok(() => ({ lok: "Emma", ziel: "Basel" }));
    await modul.meldeFahrt("ankunft", "Olten", "heim");
    expect(dienst.letzte("POST", "welt/fahrt").inhalt).toEqual({
      art: "ankunft",
      bahnhof: "Olten",
      weg: "heim",
      lok: "Emma",
    });
    dienst.sonder = { "welt/fahrt": () => json({ fehler: "Zu schnell." }, 409) };
    expect(await modul.meldeFahrt("abfahrt", "Olten")).toBe(false);
    expect(dienst.letzte("POST", "welt/fahrt").inhalt).toMatchObject({ ziel: "Basel" });
    expect(modul.online.fehler).toBe("Zu schnell.");
  });

  it("gibt einen Bauabschnitt auch frei, wenn die Seite geht", async () => {
    dienst.sonder = { "gesellschaft/elektrobau": () => json({ ok: true, rest_ms: "bald" }) };
    expect(await modul.elektroSperreAnfrage("A|B")).toEqual({ ok: true, meins: true, von: "", restMs: 0 });
    expect(await modul.elektroSperreAnfrage("A|B", "frei")).toMatchObject({ meins: false });
    expect(dienst.anfragen.map(({ optionen }) => optionen.keepalive)).toEqual([undefined, true]);
  });
});

describe("Brief, Gutschriften und Post", () => {
  const gut = { id: 3, euro: 20, grund: "Dank", von: "" };

  it("kommen nur heil an, und Post nur einmal", async () => {
    const briefe = vi.fn(() => true);
    const gutschriften = vi.fn();
    const post = vi.fn(() => false);
    modul.briefKommt(briefe);
    modul.gutschriftenKommen(gutschriften);
    modul.postKommt(post);
    const antwort = {
      brief: { id: 2.5, titel: "a", text: "b" },
      gutschriften: [{ id: 0, euro: 5 }, { id: 2, euro: "5" }, gut],
      post: { id: 8, von: "Berta", anfrage: 1 },
    };
    dienst.sonder = { sammel: () => json(antwort) };
    dienst.speicher.setItem("ferrovane:post-gemeldet:Anna", "7");
    await modul.sammelAbfrage();
    expect(briefe).not.toHaveBeenCalled();
    expect(gutschriften).toHaveBeenCalledWith([{ id: 3, euro: 20, grund: "Dank" }]);
    expect(post).toHaveBeenCalledWith({ id: 8, von: "Berta" });
    post.mockReturnValue(true);
    await modul.sammelAbfrage();
    await modul.sammelAbfrage();
    expect(post).toHaveBeenCalledTimes(2);
  });

  it("werden nach acht Sekunden und dann jede Viertelstunde geholt, solange die Seite zu sehen ist", async () => {
    vi.useFakeTimers();
    const seite = { visibilityState: "visible" };
    vi.stubGlobal("document", seite);
    const halte = modul.starteSammelabfrage(() => 99.7);
    await vi.advanceTimersByTimeAsync(8000);
    expect(dienst.letzte("GET", "sammel").kopf.get("X-Spielzeit")).toBe("99");
    seite.visibilityState = "hidden";
    await vi.advanceTimersByTimeAsync(900_000);
    expect(dienst.anfragen.length).toBe(1);
    seite.visibilityState = "visible";
    await vi.advanceTimersByTimeAsync(900_000);
    expect(dienst.anfragen.length).toBe(2);
    halte();
    await vi.advanceTimersByTimeAsync(900_000);
    expect(dienst.anfragen.length).toBe(2);
  });

  it("nennen den Grund, wenn eine Antwort nicht ankommt", async () => {
    dienst.sonder = { "brief/antwort": () => json({}, 500) };
    expect(await modul.briefAntworten(3, "Danke")).toEqual({
      fehler: "Die Antwort ging nicht weg – bitte später noch einmal.",
    });
  });
});

/*
 * Tests how trades, goods orders, reservations and the list of fellow players pass between the
 * game and the service. A mock game whose answers a test can change meets a service connected
 * through mock functions, and the real functions run in between. The connection is shared module
 * state, so it is made before each test and cut after it. The cases check what reaches the
 * service, what comes back to the game, and in which order.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst } from "../../stand/buchung/weltdienst.ts";
import type { Spiel } from "../spiel.ts";
import {
  frischeMitspielerAuf,
  gibAuftragZurueck,
  handleMitMeldung,
  liefereAuftrag,
  nimmAuftragAn,
  reserviereWarenAuftrag,
} from "./onlineHandel.ts";

const auftrag = { id: "t|Olten|Holz", gut: "Holz", menge: 40 };

/**
 * Builds a game in which each check passes and each step succeeds; a test changes single answers
 * to provoke a refusal. The tables sit in a map made per call, so each game starts with no fellow
 * players known.
 */
function baueSpiel() {
  const tafeln = new Map<string, { standMs: number }>();
  const spiel = {
    zustand: { aktuellerBahnhofName: "Olten", bahnhofLager: {} },
    speichern: vi.fn(),
    warenHindernis: vi.fn((): { a?: typeof auftrag; grund?: string } => ({ a: auftrag })),
    nimmWarenAuftrag: vi.fn((): { erfolg: boolean; grund?: string } => ({ erfolg: true })),
    warenZurueckHindernis: vi.fn((): string | null => null),
    warenLieferHindernis: vi.fn((): string | null => null),
    laufenderWarenAuftrag: vi.fn((): typeof auftrag | undefined => auftrag),
    gibWarenAuftragZurueck: vi.fn(() => ({ erfolg: true })),
    liefereWarenAuftrag: vi.fn(() => ({ erfolg: true, erloesEuro: 777 })),
    setzeWarenWelt: vi.fn(),
    mitspielerWelt: (ort: string) => tafeln.get(ort),
    setzeMitspielerWelt: (ort: string, tafel: { standMs: number }) => tafeln.set(ort, tafel),
    uebernimmAbholungen: vi.fn(),
  };
  // Two views of one object: the first keeps the mock functions adjustable, the second satisfies
  // the type the tested functions ask for.
  return { attrappe: spiel, spiel: spiel as unknown as Spiel };
}

describe("Warenaufträge über den Dienst", () => {
  const sendeHandel = vi.fn(async () => ({ status: 200, j: { ok: true, nr: 1 } }));

  beforeEach(() => {
    // Forgets the recorded calls but keeps the implementation, so the call lists below start
    // empty.
    sendeHandel.mockClear();
    verbindeWeltdienst({ handelt: () => true, sendeHandel });
  });
  afterEach(trenneWeltdienst);

  it("trägt Annehmen, Zurückgeben und Abliefern mit der Kennung des Auftrags hinaus", async () => {
    const { spiel } = baueSpiel();
    await expect(nimmAuftragAn(spiel, auftrag.id)).resolves.toEqual({ erfolg: true });
    await expect(gibAuftragZurueck(spiel, auftrag.id)).resolves.toEqual({ erfolg: true });
    await expect(liefereAuftrag(spiel, auftrag.id)).resolves.toEqual({ erfolg: true, erloesEuro: 777 });
    const { id } = auftrag;
    expect(sendeHandel.mock.calls).toEqual([
      ["kaufen", "Olten", "Holz", 40, { id }],
      ["zurueck", "Olten", "Holz", 40, { id }],
      ["verkaufen", "Olten", "Holz", 40, { id, liefern: true }],
    ]);
  });

  it("fragt den Dienst gar nicht, wenn das Spiel schon etwas dagegen hat", async () => {
    const { attrappe, spiel } = baueSpiel();
    attrappe.warenHindernis.mockReturnValue({ grund: "Zu weit weg." });
    attrappe.laufenderWarenAuftrag.mockReturnValue(undefined);
    await expect(nimmAuftragAn(spiel, auftrag.id)).resolves.toEqual({ erfolg: false, grund: "Zu weit weg." });
    await expect(liefereAuftrag(spiel, auftrag.id)).resolves.toEqual({ erfolg: false, grund: "Kein solcher Auftrag." });
    expect(sendeHandel).not.toHaveBeenCalled();
  });

  it("gibt dem Dienst zurück, was im Spiel dann doch nicht ging", async () => {
    const { attrappe, spiel } = baueSpiel();
    attrappe.nimmWarenAuftrag.mockReturnValue({ erfolg: false, grund: "Kein Geld." });
    await expect(nimmAuftragAn(spiel, auftrag.id)).resolves.toEqual({ erfolg: false, grund: "Kein Geld." });
    // The service had already agreed, so the failed local step is followed by a second message
    // that hands the 40 Holz back.
    expect(sendeHandel).toHaveBeenLastCalledWith("zurueck", "Olten", "Holz", 40, { id: auftrag.id });
  });

  it("reserviert nur in der gemeinsamen Welt und holt danach den Stand des Werks", async () => {
    const { attrappe, spiel } = baueSpiel();
    const auftraege = { [auftrag.id]: { reserviert: { bisMs: 9, name: "ich", eigen: true } } };
    // A name that is no text and an entry that is null: both must end up with no reservation.
    const unsinn = { andere: { reserviert: { bisMs: 9, name: {} as string } }, keiner: null as never };
    // Adds to the connection made before the test; handelt from there still answers true,
    // otherwise the reservation would be refused at once.
    verbindeWeltdienst({
      reserviereAuftrag: async () => ({ ok: true, bisMs: 9 }),
      holeWarenStand: async () => ({ Olten: { auftraege: { ...auftraege, ...unsinn } } }),
    });
    await expect(reserviereWarenAuftrag(spiel, auftrag.id, "Olten")).resolves.toEqual({ erfolg: true });
    expect(attrappe.setzeWarenWelt).toHaveBeenCalledWith("Olten", {
      auftraege: { ...auftraege, andere: { reserviert: null }, keiner: { reserviert: null } },
      standMs: expect.any(Number),
    });
    trenneWeltdienst();
    await expect(reserviereWarenAuftrag(spiel, auftrag.id, "Olten")).resolves.toEqual({
      erfolg: false,
      grund: "Reservieren gibt es nur in der gemeinsamen Welt.",
    });
  });

  it("fragt höchstens einmal in der Minute nach Mitspielern, auf Wunsch gleich", async () => {
    const { spiel } = baueSpiel();
    // Answers null, so no table is stored and the waiting time rests on the remembered attempt
    // alone.
    const holePersonenTafel = vi.fn(async () => null);
    verbindeWeltdienst({ holePersonenTafel });
    // The first call marks the station as under way before it first waits, so the second is
    // dropped although it is forced.
    const doppelt = [frischeMitspielerAuf(spiel, "Olten", false, 1e6), frischeMitspielerAuf(spiel, "Olten", true, 1e6)];
    await Promise.all(doppelt);
    expect(holePersonenTafel).toHaveBeenCalledTimes(1);
    await frischeMitspielerAuf(spiel, "Olten", false, 1e6 + 59_999);
    expect(holePersonenTafel).toHaveBeenCalledTimes(1);
    await frischeMitspielerAuf(spiel, "Olten", true, 1e6 + 59_999);
    // The forced attempt at 59,999 ms started the minute anew; 120,000 − 59,999 = 60,001 ms is
    // past the limit of 60,000, so this is the third request.
    await frischeMitspielerAuf(spiel, "Olten", false, 1e6 + 120_000);
    expect(holePersonenTafel).toHaveBeenCalledTimes(3);
  });

  it("zeigt am Knopf den Grund und zeichnet danach neu", async () => {
    const ablauf: unknown[] = [];
    const spiel = { handle: async () => ({ ok: false, fehler: "Geht nicht." }) } as unknown as Spiel;
    const neu = () => ablauf.push("neu");
    await handleMitMeldung(
      spiel,
      "kaufen",
      "Holz",
      1,
      () => true,
      neu,
      (text) => ablauf.push(text),
    );
    expect(ablauf).toEqual([null, "Geht nicht.", "neu"]);
  });
});

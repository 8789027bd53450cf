/*
 * Drives the trade sender against a fake service whose requests stay open until the test answers
 * or breaks them, so the order of overlapping trades is under control. The tests share one state
 * object, which is reset before each of them. The sender's own running and waiting trades live in
 * its module and outlast a test, so a test that uses the shared queue has to settle every request
 * it opened, or the next one would find a trade still running.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst, type Weltantwort } from "../../stand/buchung/weltdienst.ts";
import type { Spiel } from "../spiel.ts";
import { HANDEL_WARTET_TEXT, handleGemeinsam, sendeEinenHandel } from "./handelssender.ts";
import { lagerBekannt } from "./weltlager.ts";

const vorrat = (holz: number) => ({ kaufen: { Holz: holz }, verkaufen: {} });
const angenommen = (nr: number, vorher: number, nachher: number): Weltantwort => ({
  status: 200,
  j: { ok: true, nr, vorher: vorrat(vorher), nachher: vorrat(nachher) },
});

/** Ein Dienst, der jede Anfrage festhält, bis der Test sie beantwortet. */
function baueDienst() {
  // Kept in the order of sending, so anfragen[1] is the second request, be it a repeat, a
  // collected batch or a return.
  const anfragen: { was: unknown[]; antworte: (a: Weltantwort | null) => void; brich: (e: Error) => void }[] = [];
  const sendeHandel = vi.fn(
    (...was: unknown[]) =>
      new Promise<Weltantwort | null>((antworte, brich) => {
        // A promise runs this callback at once, so the request is listed as soon as sendeHandel
        // has been called.
        anfragen.push({ was, antworte, brich });
      }),
  );
  return { anfragen, sendeHandel };
}

describe("Handel über den Dienst", () => {
  const zustand = { aktuellerBahnhofName: "Olten", bahnhofLager: {} as Record<string, ReturnType<typeof vorrat>> };
  const spiel = { zustand, speichern: vi.fn() } as unknown as Spiel;
  let dienst = baueDienst();
  const ja = () => null;
  // Lets the chain of awaits between an answer and the next request run through. Only microtasks
  // are involved, so no timer is needed.
  const weiter = async () => {
    for (let i = 0; i < 10; i++) await Promise.resolve();
  };

  beforeEach(() => {
    dienst = baueDienst();
    zustand.aktuellerBahnhofName = "Olten";
    zustand.bahnhofLager = {};
    verbindeWeltdienst({ handelt: () => true, sendeHandel: dienst.sendeHandel });
  });
  afterEach(trenneWeltdienst);

  it("handelt ohne gemeinsame Welt nur im Spielstand", async () => {
    trenneWeltdienst();
    // The check must not be asked here: its text would turn the result into a refusal, while the
    // local answer alone gives ok.
    await expect(
      handleGemeinsam(
        spiel,
        "kaufen",
        "Holz",
        2,
        () => "nie gefragt",
        () => true,
      ),
    ).resolves.toEqual({
      ok: true,
    });
    expect(lagerBekannt(zustand, "Olten")).toBe(true);
  });

  it("handelt gegen den Vorrat des Dienstes und behält danach dessen Ergebnis", async () => {
    const gesehen: number[] = [];
    const handel = sendeEinenHandel(spiel, "kaufen", "Holz", 3, () => {
      gesehen.push(zustand.bahnhofLager.olten.kaufen.Holz);
      // Spoils the local stock on purpose: the 99 has to give way to the 6 that the service
      // reports as its state afterwards.
      zustand.bahnhofLager.olten.kaufen.Holz = 99;
      return true;
    });
    // The sender runs synchronously up to its first request, so this can be answered without
    // waiting.
    dienst.anfragen[0].antworte(angenommen(7, 10, 6));
    await expect(handel).resolves.toEqual({ ok: true });
    expect(gesehen).toEqual([10]);
    expect(zustand).toMatchObject({ onlineHandelNr: 7, bahnhofLager: { olten: { kaufen: { Holz: 6 } } } });
    expect(lagerBekannt(zustand, "Olten")).toBe(true);
  });

  it("meldet die Ankunft nach und fragt dann noch einmal", async () => {
    const meldeFahrt = vi.fn(async () => true);
    // Adds the arrival report to the connection made in beforeEach; sendeHandel from there stays
    // in use.
    verbindeWeltdienst({ meldeFahrt });
    const handel = sendeEinenHandel(spiel, "verkaufen", "Holz", 1, () => true);
    dienst.anfragen[0].antworte({ status: 409, j: { nichtDort: true } });
    await weiter();
    expect(meldeFahrt).toHaveBeenCalledWith("ankunft", "Olten");
    // The second refusal is final although it says nichtDort again. It brings no error text, so
    // the message is built from the status, and its stock of 4 is still taken over.
    dienst.anfragen[1].antworte({ status: 409, j: { nichtDort: true, lager: vorrat(4) } });
    await expect(handel).resolves.toEqual({ ok: false, fehler: "Der Server antwortet 409." });
    expect(zustand.bahnhofLager.olten.kaufen.Holz).toBe(4);
  });

  it("sammelt gleichen Handel, lehnt anderen ab und gibt nur das Gescheiterte zurück", async () => {
    const pruefe = vi.fn(ja);
    const erster = handleGemeinsam(spiel, "kaufen", "Holz", 1, pruefe, () => true);
    const zweiter = handleGemeinsam(spiel, "kaufen", "Holz", 2, pruefe, () => true);
    const dritter = handleGemeinsam(spiel, "kaufen", "Holz", 4, pruefe, () => false);
    // Each check sees the running and the waiting quantity plus its own: 1, then 1 + 2 = 3, then 1
    // + 2 + 4 = 7.
    expect(pruefe.mock.calls).toEqual([[1], [3], [7]]);
    await expect(handleGemeinsam(spiel, "kaufen", "Kohle", 1, ja, () => true)).resolves.toEqual({ ok: false });
    // Same goods and same kind, but a trade with an order attached never joins another one.
    await expect(handleGemeinsam(spiel, "kaufen", "Holz", 1, ja, () => true, { id: "a" })).resolves.toEqual({
      ok: false,
    });
    dienst.anfragen[0].antworte(angenommen(1, 9, 8));
    await expect(erster).resolves.toEqual({ ok: true });
    await weiter();
    // The two waiting trades leave as one request: 2 + 4 = 6.
    expect(dienst.anfragen[1].was.slice(0, 4)).toEqual(["kaufen", "Olten", "Holz", 6]);
    dienst.anfragen[1].antworte(angenommen(2, 8, 2));
    await weiter();
    // Only the part whose local trade failed goes back, 4 of the 6.
    expect(dienst.anfragen[2].was.slice(0, 4)).toEqual(["zurueck", "Olten", "Holz", 4]);
    dienst.anfragen[2].antworte(angenommen(3, 2, 6));
    // A batch has one result for everybody in it, so the second trade hears false too, although
    // its own 2 were booked.
    await expect(Promise.all([zweiter, dritter])).resolves.toEqual([{ ok: false }, { ok: false }]);
    expect(zustand).toMatchObject({ onlineHandelNr: 3, bahnhofLager: { olten: { kaufen: { Holz: 6 } } } });
  });

  it("lässt nach einem Fehler niemanden ohne Antwort warten", async () => {
    const erster = handleGemeinsam(spiel, "kaufen", "Holz", 1, ja, () => true);
    const wartet = handleGemeinsam(spiel, "kaufen", "Holz", 1, ja, () => true);
    dienst.anfragen[0].brich(new Error("Leitung tot"));
    await expect(erster).rejects.toThrow("Leitung tot");
    await expect(wartet).resolves.toEqual({ ok: false, fehler: HANDEL_WARTET_TEXT });
    const spaeter = handleGemeinsam(spiel, "kaufen", "Kohle", 1, ja, () => true);
    // The joined trade was dropped without being sent: the second request already belongs to the
    // coal, which also shows that the queue is free again.
    expect(dienst.anfragen).toHaveLength(2);
    dienst.anfragen[1].antworte(null);
    await expect(spaeter).resolves.toEqual({ ok: false, fehler: HANDEL_WARTET_TEXT });
  });

  it("kauft nichts am nächsten Bahnhof, wenn der Zug inzwischen weiterfuhr", async () => {
    const lokal = vi.fn(() => true);
    const handel = sendeEinenHandel(spiel, "kaufen", "Holz", 3, lokal, { id: "a", liefern: true });
    // The train leaves while the purchase is still unanswered.
    zustand.aktuellerBahnhofName = "Aarau";
    dienst.anfragen[0].antworte(angenommen(1, 9, 6));
    await weiter();
    // The return names the old station and carries only the id of the order, without liefern.
    expect(dienst.anfragen[1].was).toEqual(["zurueck", "Olten", "Holz", 3, { id: "a" }]);
    // A return without an answer does not throw; the purchase is reported as failed either way.
    dienst.anfragen[1].antworte(null);
    await expect(handel).resolves.toEqual({ ok: false });
    expect(lokal).not.toHaveBeenCalled();
    expect(Object.keys(zustand.bahnhofLager)).toEqual(["olten"]);
  });
});

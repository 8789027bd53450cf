/*
 * Runs trades with the shared depot store, then transfers, credits and engine damage, against a
 * game whose online service is replaced by mocks. Each test starts with 1000 Kohle in the train at
 * a depot in Olten, and `frage` plays the service that holds the store. Many store tests keep
 * their own stock figure and compare it with the train's load after requests or answers got lost.
 * What they guard is the sum of both: goods may change sides, but must neither double nor vanish.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { entnimmLadung, legeInLadung, postenVon } from "../../stand/buchung/ladung.ts";
import { trenneWeltdienst, verbindeWeltdienst, type Weltantwort } from "../../stand/buchung/weltdienst.ts";
import { textStreuung } from "../../zug/grund/zufall.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

const ORT = "Olten";
const NUR_HIER = "Nur online, in einer Gesellschaft, im Depot";
const frage = vi.fn<(anfrage: Readonly<Record<string, unknown>>) => Promise<Weltantwort | null>>();
/**
 * Queues one answer for the next request only. Calls must therefore be queued in the order the
 * game asks, which often means a look (`zeigen`) first and the trade second.
 */
const antworte = (j: Record<string, unknown>, status = 200) => frage.mockResolvedValueOnce({ status, j });
let spiel: Spiel;

beforeEach(async () => {
  spiel = await neuesTestspiel({ ort: ORT, geld: 1e6, zustand: (zustand) => zustand.depots.push(ORT) });
  spiel.zustand.kaufBahnhof = ORT;
  spiel.haengeFuerWareAn("Kohle", 1);
  legeInLadung(spiel.zustand, "Kohle", 1000, 2);
  // Without a queued answer the service stays silent: null stands for a lost connection. The reset
  // also drops answers that an earlier test queued but did not use.
  frage.mockReset().mockResolvedValue(null);
  verbindeWeltdienst({
    handelt: () => true,
    kontoGesellschaft: () => ({ id: 4 }),
    gesellschaftsLagerAnfrage: frage,
  });
});
afterEach(trenneWeltdienst);

describe("Das Lager der Gesellschaft", () => {
  it("gibt es nur online, in einer Gesellschaft und an ihrem Depot", async () => {
    verbindeWeltdienst({ kontoGesellschaft: () => null });
    expect(await spiel.lagereInGesellschaft("Kohle")).toEqual({ erfolg: false, grund: NUR_HIER });
    trenneWeltdienst();
    expect(await spiel.holeAusGesellschaft("Kohle", 100)).toEqual({ erfolg: false, grund: NUR_HIER });
    // The refusals come from the game itself, so the service must not have been asked even once.
    expect([spiel.gesellschaftsLagerHier(), frage.mock.calls.length]).toEqual([null, 0]);
  });

  it("nimmt Ware erst, wenn der Dienst zugestimmt hat", async () => {
    // With no picture of the store yet, the game looks first. That look gets null, so the trade
    // itself is not sent.
    expect(await spiel.lagereInGesellschaft("Kohle", 400)).toMatchObject({ grund: "Der Server antwortet nicht" });
    // The first answer serves the look before the trade, the second refuses the trade itself. The
    // refusal brings its own stock list, which is why the result shows Holz.
    antworte({ lager: [] });
    antworte({ fehler: "Das Lager ist voll.", lager: [{ gut: "Holz", kg: 5 }] }, 409);
    const abgelehnt = await spiel.lagereInGesellschaft("Kohle", 400);
    expect(abgelehnt).toMatchObject({
      erfolg: false,
      grund: "Das Lager ist voll.",
      lager: { waren: [{ gut: "Holz" }] },
    });
    expect(postenVon(spiel.zustand, "Kohle")?.menge).toBe(1000);

    // One answer is enough now: the picture from the refusal just before is still fresh, so no new
    // look precedes the trade.
    antworte({ ok: true, nr: 12, lager: [{ gut: "Kohle", kg: 400 }] });
    // Fractions are cut off, so 400.7 is sent as 400 and the train keeps 600.
    expect(await spiel.lagereInGesellschaft("Kohle", 400.7)).toMatchObject({ erfolg: true });
    expect(frage).toHaveBeenLastCalledWith({
      art: "ein",
      depot: ORT,
      gut: "Kohle",
      menge: 400,
      preis_kg: 2,
      frische: 1,
    });
    expect(postenVon(spiel.zustand, "Kohle")?.menge).toBe(600);
    expect(spiel.zustand.onlineHandelNr).toBe(12);
    expect(spiel.gesLager).toMatchObject({ depot: ORT, stand: { waren: [{ kg: 400 }] } });
  });

  it("gibt nur ganze Stücke heraus, für die Platz ist", async () => {
    // These three refusals are decided before any request, so no answer is queued for them.
    expect(await spiel.lagereInGesellschaft("Milch")).toMatchObject({ grund: "Nicht im Zug" });
    expect(await spiel.lagereInGesellschaft("Kohle", 0)).toMatchObject({ grund: "Nichts gewählt" });
    expect(await spiel.holeAusGesellschaft("Kohle", 1e7, 1e7)).toMatchObject({
      grund: "Dafür fehlen passende Wagen am Zug.",
    });
    antworte({ lager: [{ gut: "Kohle", kg: 2.5 }] });
    antworte({ ok: true, preis_kg: 5 });
    // Three are wanted but only 2.5 kg lie there, so 2 whole pieces move and 1000 becomes 1002.
    // The accepting answer has no `lager` list, hence the result carries no picture.
    expect(await spiel.holeAusGesellschaft("Kohle", 2.5, 3)).toEqual({ erfolg: true });
    expect(postenVon(spiel.zustand, "Kohle")).toMatchObject({ menge: 1002 });
    // The depot still counts as being here, otherwise the reason would be `NUR_HIER`. It is the
    // later check with `lagerOffen` that refuses.
    spiel.zustand.kaufBahnhof = undefined;
    spiel.zustand.streckePositionM += 5000;
    expect(await spiel.holeAusGesellschaft("Kohle", 9, 3)).toMatchObject({
      grund: "Erst ganz an den Bahnsteig fahren",
    });
  });

  describe("gibt zurück, was während der Anfrage aus dem Zug verschwand oder keinen Platz mehr hat", () => {
    let dortKg: number;
    let rueckgaben: number;
    // With "anfrage" the service never carries out the return; with "antwort" it does, but the
    // game hears nothing of it.
    let nr = 9;
    /** Was mit der ersten Rückgabe geschieht. */
    let verlust: "keiner" | "anfrage" | "antwort";

    /** Ein Dienst mit einem Lager; während der ersten Anfrage ändert sich der Zug. */
    const bediene = (unterdessen: () => void) => {
      let bewegt = 0;
      rueckgaben = 0;
      frage.mockImplementation(async ({ art, menge }) => {
        const lager = () => ({
          status: 200,
          j: { ok: true, nr, lager: [{ gut: "Kohle", kg: dortKg }], preis_kg: 2 },
        });
        if (art === "zeigen") return lager();
        const erste = ++bewegt === 1;
        if (!erste) rueckgaben++;
        const verloren = rueckgaben === 1 ? verlust : "keiner";
        if (verloren === "anfrage") return null;
        // Seen from the store: "ein" adds to the stock, "aus" takes from it. `nr` rises only for a
        // request that was carried out, so it can tell a lost request from a lost answer.
        dortKg += (art === "ein" ? 1 : -1) * Number(menge);
        nr++;
        if (erste) unterdessen();
        return verloren === "antwort" ? null : lager();
      });
    };

    // The number is how many return requests are expected. A lost request has to be sent again, so
    // 2; after a lost answer a second one would move the goods twice, so it stays at 1.
    it.each([
      ["keiner", 1],
      ["anfrage", 2],
      ["antwort", 1],
    ] as const)("Verlust: %s", async (was, anfragen) => {
      const { zustand } = spiel;
      verlust = was;
      dortKg = 500;
      // The store takes 400 and stands at 900, but only 300 of the 1000 are left in the train. The
      // missing 100 are fetched back out, which gives 800.
      bediene(() => entnimmLadung(zustand, "Kohle", 700));
      expect(await spiel.lagereInGesellschaft("Kohle", 400)).toMatchObject({ erfolg: true });
      expect(postenVon(zustand, "Kohle")).toBeUndefined();
      // Zwischen den Besuchen liegt alles im Spielstand.
      expect(zustand.lagerRueckgaben?.length ?? 0).toBe(was === "keiner" ? 0 : 1);
      // Two looks at once must not send the same return twice. They run one after the other, so
      // the second finds the matter settled.
      await Promise.all([spiel.gesellschaftsLagerZeigen(), spiel.gesellschaftsLagerZeigen()]);
      expect([dortKg, rueckgaben, zustand.lagerRueckgaben]).toEqual([800, anfragen, undefined]);

      // The way back: 50 leave the store, which drops to 750, but with the wagons gone none of
      // them fits. All 50 return and the stock is 800 again.
      bediene(() => {
        zustand.gueterwagen = [];
      });
      await spiel.holeAusGesellschaft("Kohle", 800, 50);
      expect(postenVon(zustand, "Kohle")).toBeUndefined();
      expect((await spiel.gesellschaftsLagerZeigen())?.waren).toMatchObject([{ gut: "Kohle", kg: 800 }]);
      expect([dortKg, rueckgaben, zustand.lagerRueckgaben]).toEqual([800, anfragen, undefined]);
    });

    // The answers here carry no `nr`, so the stock alone can show that a trade went through: 500
    // before and 900 after means the 400 arrived.
    it("merkt, wenn der Dienst eine Anfrage ausführte und nur die Antwort verloren ging", async () => {
      const { zustand } = spiel;
      let kg = 500;
      let verloren = false;
      frage.mockImplementation(async ({ art, menge }) => {
        if (art !== "zeigen") kg += (art === "ein" ? 1 : -1) * Number(menge);
        return art !== "zeigen" && verloren ? null : { status: 200, j: { ok: true, lager: [{ gut: "Kohle", kg }] } };
      });
      // This look supplies the 500 to compare with later, and must happen while answers still get
      // through.
      await spiel.gesellschaftsLagerZeigen();
      verloren = true;
      expect(await spiel.lagereInGesellschaft("Kohle", 400)).toMatchObject({ erfolg: true });
      expect([kg, postenVon(zustand, "Kohle")?.menge]).toEqual([900, 600]);
      expect(await spiel.holeAusGesellschaft("Kohle", 900, 100)).toMatchObject({ erfolg: true });
      expect([kg, postenVon(zustand, "Kohle")?.menge]).toEqual([800, 700]);
    });

    it.each([1, 2, 3])("auch wenn schon der erste Blick ins Lager misslang; verloren: %i", async (verluste) => {
      let kg = 500;
      let verloren = 0;
      frage.mockImplementation(async ({ art, menge }) => {
        // The losses start with the trade itself and also hit the looks that follow it. With 1,
        // only the trade's answer is lost; with 2 or 3, looks after it fail too.
        if (art === "ein") verloren = verluste;
        if (art !== "zeigen") kg += (art === "ein" ? 1 : -1) * Number(menge);
        return verloren-- > 0 ? null : { status: 200, j: { ok: true, lager: [{ gut: "Kohle", kg }] } };
      });
      verloren = 1;
      expect(await spiel.gesellschaftsLagerZeigen()).toBeNull();
      await spiel.lagereInGesellschaft("Kohle", 400);
      for (let blick = 0; blick < 3; blick++) await spiel.gesellschaftsLagerZeigen();
      // 500 there and 1000 in the train make 1500. An undecided trade leaves 900 and 1000 for a
      // while, until a later look takes the 400 back out.
      expect(kg + (postenVon(spiel.zustand, "Kohle")?.menge ?? 0)).toBe(1500);
    });

    it.each(["ein", "aus"])("auch wenn der Spieler neu lädt, bevor die Antwort da ist: %s", async (handel) => {
      let kg = 500;
      let nr = 7;
      const gefragt = new Promise<void>((melde) => {
        frage.mockImplementation(async ({ art, menge }) => {
          if (art !== "zeigen") {
            kg += (art === "ein" ? 1 : -1) * Number(menge);
            nr++;
            melde();
            // The count starts at 7, so 8 is the trade, whose answer never comes. The return that
            // follows makes it 9 and is answered normally.
            if (nr === 8) return new Promise(() => {});
          }
          return { status: 200, j: { ok: true, nr, lager: [{ gut: "Kohle", kg }] } };
        });
      });
      // Must not be awaited: this promise never settles. `gefragt` tells instead when the request
      // has reached the service.
      void (handel === "ein" ? spiel.lagereInGesellschaft("Kohle", 400) : spiel.holeAusGesellschaft("Kohle", 500, 400));
      await gefragt;
      // A new game picks up the state saved just before the request went out. It holds the
      // unchanged train and a note of how to undo the trade, so the next look restores 500 and
      // 1000.
      spiel = new Spiel();
      await spiel.gesellschaftsLagerZeigen();
      expect([kg, postenVon(spiel.zustand, "Kohle")?.menge, spiel.zustand.lagerRueckgaben]).toEqual([
        500,
        1000,
        undefined,
      ]);
    });

    // Others move the same 400 as the player, so the stock alone misleads. With "dabei" and a lost
    // request it rises from 500 to 900 just as if the trade had arrived; only the unchanged `nr`
    // gives it away.
    it.each([
      ["davor", ["anfrage"]],
      ["davor", ["antwort"]],
      ["dabei", ["anfrage"]],
      ["dabei", ["antwort"]],
      // Nicht einmal der Blick danach gelingt.
      ["davor", ["anfrage", "antwort"]],
      ["davor", ["antwort", "antwort"]],
    ])("lässt sich von keinem täuschen, der %s gleich viel bewegt; verloren: %j", async (wann, verluste) => {
      const { zustand } = spiel;
      let dort = 500;
      let nr = 7;
      let verloren: string[] = [];
      frage.mockImplementation(async ({ art, menge }) => {
        // Copied because `shift` empties the list. Until the first "ein" it is empty, so the
        // opening looks succeed; from then on each request, looks included, uses up one loss.
        if (art === "ein") verloren = [...verluste];
        const verlust = verloren.shift();
        if (art !== "zeigen" && verlust !== "anfrage") {
          dort += (art === "ein" ? 1 : -1) * Number(menge);
          nr++;
        }
        if (wann === "dabei" && art === "ein") dort += 400;
        return verlust ? null : { status: 200, j: { ok: true, nr, lager: [{ gut: "Kohle", kg: dort }] } };
      });
      await spiel.gesellschaftsLagerZeigen();
      if (wann === "davor") {
        // Lets the stored picture grow old, so the game looks again before trading and starts from
        // 900. With the old 500, the 400 added by others would pass for the player's own.
        vi.spyOn(Date, "now").mockReturnValue(Date.now() + 60_000);
        dort += 400;
      }
      await spiel.lagereInGesellschaft("Kohle", 400);
      await spiel.gesellschaftsLagerZeigen();
      vi.restoreAllMocks();
      // 500 in the store, 1000 in the train and 400 from others. Whether the trade went through or
      // not, the sum has to be 1900.
      expect(dort + (postenVon(zustand, "Kohle")?.menge ?? 0)).toBe(1900);
      expect(zustand.lagerRueckgaben).toBeUndefined();
    });

    it.each([
      ["allein", 0],
      ["mit anderen, die dort auch handeln", 0.4],
    ])("verdoppelt und verliert in Funklöchern nichts: %s", async (_, fremdanteil) => {
      const { zustand } = spiel;
      const los = textStreuung("funkloch");
      const verfehlt: number[] = [];
      for (let lauf = 0; lauf < 200; lauf++) {
        let dort = 5000;
        let fremd = 0;
        let nr = 1;
        let funkloch = 0;
        let unterwegs = true;
        // A gap begins with a chance of one in four and swallows 1 to 4 requests in a row, looks
        // included. Each call uses up one of them, so it must be called exactly once per request.
        const verliert = () => {
          if (unterwegs && funkloch === 0 && los() < 0.25) funkloch = 1 + Math.floor(los() * 4);
          return funkloch > 0 && funkloch-- > 0;
        };
        frage.mockImplementation(async ({ art, menge }) => {
          if (los() < fremdanteil) {
            // Others move the same 250 as the player, in either direction, so a trade cannot be
            // recognised by its amount. `fremd` adds up their share so that it can be taken out of
            // the final sum.
            const bewegt = los() < 0.5 ? 250 : -250;
            dort += bewegt;
            fremd += bewegt;
          }
          const verloren = verliert();
          // Half of the losses happen before the service acts, the other half swallow only its
          // answer.
          if (verloren && los() < 0.5) return null;
          if (art !== "zeigen") {
            dort += (art === "ein" ? 1 : -1) * Number(menge);
            nr++;
          }
          return verloren ? null : { status: 200, j: { ok: true, nr, lager: [{ gut: "Kohle", kg: dort }] } };
        });
        // The service in each run counts from 1 again, so the number the game remembers has to go
        // back as well. The load in the train carries over, which is why `summe` is measured anew.
        Object.assign(zustand, { lagerRueckgaben: undefined, onlineHandelNr: 1 });
        const imZug = () => postenVon(zustand, "Kohle")?.menge ?? 0;
        const summe = imZug() + dort;
        // Repeats until a look succeeds, so that the run begins with a valid picture. Setting
        // `funkloch` to 0 ends the current gap.
        while (!(await spiel.gesellschaftsLagerZeigen())) funkloch = 0;
        for (let mal = 0; mal < 10; mal++) {
          if (los() < 0.5) await spiel.lagereInGesellschaft("Kohle", 250);
          else await spiel.holeAusGesellschaft("Kohle", dort, 250);
        }
        // No new gaps from here on: the closing look has to settle what is still undecided before
        // the sums are compared.
        unterwegs = false;
        funkloch = 0;
        while (!(await spiel.gesellschaftsLagerZeigen())) funkloch = 0;
        // Collects the numbers of failing runs instead of stopping at the first, so a failure
        // shows which of the 200 went wrong.
        if (zustand.lagerRueckgaben || imZug() + dort - fremd !== summe) verfehlt.push(lauf);
      }
      expect(verfehlt).toEqual([]);
    });

    it("ändert am Lager nichts, solange eine Rückgabe ungewiss ist", async () => {
      spiel.zustand.lagerRueckgaben = [{ art: "ein", depot: ORT, gut: "Kohle", menge: 5, vorher_kg: 100 }];
      expect(await spiel.lagereInGesellschaft("Kohle", 400)).toMatchObject({ grund: "Der Server antwortet nicht" });
      // A single look and nothing else: neither the pending return nor the new trade may be sent
      // while the earlier outcome is unknown.
      expect(frage.mock.calls).toEqual([[{ art: "zeigen", depot: ORT }]]);
    });

    it("versucht es wieder, wenn der Dienst sie ablehnt", async () => {
      const { zustand } = spiel;
      zustand.lagerRueckgaben = [{ art: "ein", depot: ORT, gut: "Kohle", menge: 5 }];
      antworte({ lager: [] });
      antworte({ fehler: "Das Lager ist voll." }, 409);
      await spiel.gesellschaftsLagerZeigen();
      // A refusal is a clear answer: nothing was moved, so the note stays as it was and is due
      // again at the next visit.
      expect(zustand.lagerRueckgaben).toEqual([{ art: "ein", depot: ORT, gut: "Kohle", menge: 5 }]);
    });
  });

  it("baut mit dem Geld des Spielers aus, wenn die Baustoffe da liegen", async () => {
    const baustoffe = ["Ziegel", "Zement", "Sand", "Kalk", "Stahl", "Holz", "Glas"].map((gut) => ({ gut, kg: 1e6 }));
    antworte({ lager: baustoffe, groesse_kg: 300_000 });
    const bild = await spiel.gesellschaftsLagerZeigen();
    if (!bild) throw new Error("kein Lager");
    antworte({ ok: true, lager: baustoffe, groesse_kg: 300_000, bau: [{ kg: 200_000, fertig_ms: 5 }] });
    const { kg, kosten } = bild.ausbau;
    expect(await spiel.gesellschaftsLagerAusbauen(bild)).toMatchObject({ erfolg: true, lager: { bau: [{ kg }] } });
    expect(frage).toHaveBeenLastCalledWith({ art: "ausbau", depot: ORT, kg, euro: kosten.euro });
    expect(spiel.zustand.spielerGeldEuro).toBe(1e6 - kosten.euro);
    // The same old picture is passed in again, but the offer is worked out anew with the money
    // there is now, so the empty purse is noticed.
    spiel.zustand.spielerGeldEuro = 0;
    expect((await spiel.gesellschaftsLagerAusbauen(bild)).grund).toMatch(/^Dafür fehlt das Geld/);
  });
});

describe("Überweisen", () => {
  it("kostet nur, wenn der Dienst es bestätigt, und nie mehr, als da ist", async () => {
    const { zustand } = spiel;
    zustand.spielerGeldEuro = 100;
    let gib: (antwort: { ok?: true; fehler?: string } | null) => void = () => {};
    const sendeUeberweisung = vi.fn(
      () => new Promise<{ ok?: true; fehler?: string } | null>((antworte) => (gib = antworte)),
    );
    verbindeWeltdienst({ sendeUeberweisung });
    for (const euro of [0, 10.5, Number.NaN])
      expect(await spiel.ueberweise("Berta", euro)).toMatchObject({ grund: "Welcher Betrag?" });
    const erste = spiel.ueberweise("Berta", 60);
    // 60 of the 100 are already promised to the transfer under way, so another 60 is too much,
    // although nothing has been deducted yet.
    expect(await spiel.ueberweise("Berta", 60)).toMatchObject({ grund: "So viel Geld hast du nicht." });
    expect(zustand.spielerGeldEuro).toBe(100);
    gib({ ok: true });
    expect(await erste).toEqual({ erfolg: true });
    expect(sendeUeberweisung).toHaveBeenCalledExactlyOnceWith(ORT, "Berta", 60);
    for (const [antwort, grund] of [
      [{ fehler: "Berta ist nicht hier." }, "Berta ist nicht hier."],
      [null, "Keine Verbindung zum Server – nichts überwiesen."],
    ] as const) {
      const naechste = spiel.ueberweise("Berta", 40);
      // Works only because `ueberweise` calls the service before its first pause; otherwise `gib`
      // would still belong to the previous transfer and this one would never finish.
      gib(antwort);
      expect(await naechste).toEqual({ erfolg: false, grund });
    }
    // Both failed attempts asked for the full 40 that were left. The second could only be sent
    // because the first had released its amount again.
    expect(zustand.spielerGeldEuro).toBe(40);
    zustand.zugStehtInBahnhof = false;
    expect(await spiel.ueberweise("Berta", 5)).toMatchObject({ grund: "Überweisen geht nur im Bahnhof." });
  });
});

describe("Gutschriften", () => {
  it("werden einmal gebucht, gemeldet und immer bestätigt", () => {
    const { zustand } = spiel;
    const meldungen = vi.spyOn(spiel, "zeigeHinweis");
    const liste = [
      { id: 3, euro: 10 },
      { id: 4, euro: 20, grund: "Danke" },
      { id: 4, euro: 20, grund: "Danke" },
      { id: 5, euro: 7, von: "Berta" },
    ];
    zustand.spielerGeldEuro = 0;
    // Ids come back even for the duplicate and for credits booked earlier. The money counts each
    // id once: 10 + 20 + 7 = 37.
    expect(spiel.bucheGutschriften(liste)).toEqual([3, 4, 4, 5]);
    expect(spiel.bucheGutschriften(liste)).toEqual([3, 4, 4, 5]);
    expect(zustand.spielerGeldEuro).toBe(37);
    // Also matches no-break spaces in the formatted amount. The credits without a sender are added
    // up into one notice, and the second, repeated booking reports nothing.
    expect(meldungen.mock.calls.map(([kopf, text]) => [kopf.replace(/\s/g, " "), text])).toEqual([
      ["7,00 € von Berta", "Berta hat dir Geld überwiesen."],
      ["Gutschrift: 30,00 €", "Vom Entwickler – Danke."],
    ]);
    expect(spiel.bucheGutschriften([])).toEqual([]);
    // Unusable amounts are neither booked nor confirmed.
    for (const euro of [Number.NaN, -5, 0, 1e15]) expect(spiel.bucheGutschriften([{ id: 9, euro }])).toEqual([]);
    expect(zustand.spielerGeldEuro).toBe(37);
    // So viele auf einmal bleiben gemerkt, bis der Dienst sie nicht mehr anbietet.
    const viele = Array.from({ length: 60 }, (_, i) => ({ id: 100 + i, euro: 1 }));
    for (let mal = 0; mal < 2; mal++) expect(spiel.bucheGutschriften(viele)).toHaveLength(60);
    expect(zustand.spielerGeldEuro).toBe(97);
    spiel.bucheGutschriften([{ id: 200, euro: 1 }]);
    // The 60 ids 100 to 159 were all kept while they came in one batch. The next, smaller one
    // trims the memory to 50: the ids 111 to 159 and the new 200.
    expect(zustand.gutschriftenErhalten).toEqual([...Array.from({ length: 49 }, (_, i) => 111 + i), 200]);
  });
});

describe("Ein Schaden an der Lok", () => {
  it("sagt, was gerade geschieht und wohin die Notfahrt geht", () => {
    const { zustand } = spiel;
    const melde = () => spiel.anzeige().betriebsschaden;
    expect(melde()).toBeNull();
    zustand.lokSchaden = { art: "heisslaeufer", phase: "halten" };
    expect(melde()?.text).toBe(
      "Ein Achslager ist heißgelaufen. Das Lager kühlt ab und wird geschmiert - sofort halten, erst im Stand geht es an die Arbeit.",
    );
    // The repair time is long past, and the remaining time stops at 0 instead of turning negative.
    zustand.lokSchaden = { art: "stangenbruch", phase: "reparatur", reparaturBisUnix: 5 };
    expect(melde()).toMatchObject({ restS: 0, notKmh: 30 });
    zustand.lokSchaden = { art: "schmelzpfropfen", phase: "notfahrt" };
    // The place and direction are optional in the pattern, so the text may also end without naming
    // a destination.
    expect(melde()?.text).toMatch(/Lokschuppen zur Kesselprüfung(: .* (zurück|voraus))?\.$/);
  });
});

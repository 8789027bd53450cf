/*
 * Checks how crane, mounting and mast wagons are bought, loaded and emptied, and that masts and
 * drums are neither lost nor doubled on the way. Games start from a prepared state, and the
 * expectations compare what is on the train, in the player's own depot stock and, for shared
 * stock, at the company's service. For the shared cases a test overrides gesellschaftsLagerHier
 * and connects a fake service that usually keeps its own count. That service can refuse, stay
 * silent or lose a message, and the totals must still add up afterwards. The connection is global,
 * so it is cut after each of those tests.
 */
import { afterEach, describe, expect, test } from "vitest";
import { trenneWeltdienst, verbindeWeltdienst, type Weltantwort } from "../../stand/buchung/weltdienst.ts";
import { ladeSpielstand } from "../../stand/format/spielstandLesen.ts";
import type { Bauwagen } from "../../zug/bau/bauwagen.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { zugReiheSchluessel } from "../../zug/wagen/zugreihe.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

const DEPOT = "Basel SBB";
const rungenwagen = (nr: number) => ({ nr, art: "flach", bremserhaus: false, ladung: [] });

/**
 * Starts in the depot with 20 masts, 3.5 drums and no passenger wagons. aendere runs last, so a
 * test can overwrite these defaults.
 */
const imDepot = (aendere: (zustand: Spielzustand) => void = () => {}): Promise<Spiel> =>
  neuesTestspiel({
    ort: DEPOT,
    geld: 200000,
    zustand: (z) => {
      z.personenwagen = [];
      z.depotBauteile = { [DEPOT]: { masten: 20, trommeln: 3.5 } };
      aendere(z);
    },
  });

describe("Kran- und Montagewagen", () => {
  test("einer von jeder Art: kaufen, abhängen, wieder anhängen", async () => {
    const spiel = await imDepot((z) => z.gueterwagen.push(rungenwagen(1)));
    const { zustand } = spiel;
    const spitzeM = spiel.lokSpitzeM();
    expect(spiel.kaufeBauwagen("montage")).toEqual({ erfolg: true });
    expect(spiel.kaufeBauwagen("kran")).toEqual({ erfolg: true });
    // Both wagons together cost 105000, which leaves 95000 of the 200000 and must appear in full
    // as expenses.
    expect([zustand.spielerGeldEuro, zustand.statistik.ausgabenEuro]).toEqual([95000, 105000]);
    // The train grows behind the locomotive, so its tip must not move.
    expect(spiel.lokSpitzeM()).toBeCloseTo(spitzeM);
    // The order in the train is fixed, not that of buying: the crane stands ahead of the mounting
    // wagon although it was bought second.
    expect(zugReiheSchluessel(zustand)).toEqual(["lok", "b:kran:1", "b:montage:1", "w:1"]);
    expect(spiel.haengeBauwagenAb("kran").erfolg).toBe(true);
    expect(zustand.bauwagenImDepot).toEqual(["kran"]);
    // A crane left in the depot still counts as owned, so a second one is refused.
    expect(spiel.kaufeBauwagen("kran").grund).toBe("Du hast schon einen Kranwagen");
    expect(spiel.haengeBauwagenAb("kran").grund).toBe("Keiner am Zug");
    expect(spiel.haengeBauwagenAn("kran").erfolg).toBe(true);
    // The depot list goes back to undefined when its last wagon leaves, not to an empty array.
    expect([zustand.bauwagenImDepot, zustand.bauwagen?.length]).toEqual([undefined, 2]);
    expect(spiel.haengeBauwagenAn("kran").grund).toBe("Keiner im Depot");
    // The cast gets an unknown kind past the type check, to test the refusal at run time.
    expect(spiel.kaufeBauwagen("mast" as "kran").grund).toBe("Diesen Wagen gibt es nicht");
  });
});

describe("Masten und Drahttrommeln", () => {
  test("ein Rungenwagen trägt elf Masten; der nächste Wagen den Rest", async () => {
    const spiel = await imDepot((z) => z.gueterwagen.push(rungenwagen(1), rungenwagen(2)));
    const { zustand } = spiel;
    spiel.kaufeBauwagen("kran");
    expect(spiel.bauwagenHier()?.regeln).toHaveLength(1);
    // 20 masts split into 11 on the first wagon and the remaining 9 on the second.
    expect(await spiel.nimmLadewagenMit("masten")).toEqual({ erfolg: true, n: 11 });
    expect(await spiel.nimmLadewagenMit("masten")).toEqual({ erfolg: true, n: 9 });
    // The flat wagons have turned into mast wagons, so no w: entries are left in the row.
    expect(zugReiheSchluessel(zustand)).toEqual(["lok", "b:kran:1", "b:mast:1", "b:mast:2"]);
    expect(spiel.bauwagenHier()).toMatchObject({
      masten: { amZug: 20, wagen: 2, imDepot: 0, mitnehmen: "Im Depot liegt nichts" },
      trommeln: { amZug: 0, wagen: 0, imDepot: 3.5, mitnehmen: expect.stringMatching(/^Kein leerer Rungenwagen/) },
      regeln: [],
    });
    // The entry stays with 0 masts because drums still lie there.
    expect(zustand.depotBauteile).toEqual({ [DEPOT]: { masten: 0, trommeln: 3.5 } });
  });

  test("abgeladen wird, was ins Lager passt; leere Wagen sind wieder Rungenwagen", async () => {
    const wagen: Bauwagen[] = [11, 11, 8].map((masten) => ({ art: "mast", masten }));
    const spiel = await imDepot((z) => {
      z.bauwagen = wagen;
      z.depotBauteile = undefined;
    });
    const { zustand } = spiel;
    const hoechstKg = spiel.depotLagerHier()?.hoechstKg ?? 0;
    // Coal fills the store up to the last 20000 kg. That is room for the 22 masts of two wagons,
    // but not for the third wagon's 8.
    zustand.depotLager = { [DEPOT]: { Kohle: { kg: hoechstKg - 20000, preisJeKg: 1 } } };
    expect(await spiel.entladeBauteile("masten")).toEqual({ erfolg: true, n: 22 });
    expect(zustand.bauwagen).toEqual([{ art: "mast", masten: 8 }]);
    expect(zustand.gueterwagen.map(({ art }) => art)).toEqual(["flach", "flach"]);
    expect(zustand.depotBauteile).toEqual({ [DEPOT]: { masten: 22, trommeln: 0 } });
    expect((await spiel.entladeBauteile("masten")).grund).toBe("Das Lager ist voll");
    // The store is still full here, yet the reason is the missing load: that check has to come
    // first.
    expect((await spiel.entladeBauteile("trommeln")).grund).toBe("Nichts geladen");
  });
});

describe("Bauteile der Gesellschaft", () => {
  afterEach(trenneWeltdienst);

  test("gehören allen: bewegt wird erst, wenn der Dienst zustimmt, und nie doppelt", async () => {
    const spiel = await imDepot((z) => z.gueterwagen.push(rungenwagen(1)));
    const { zustand } = spiel;
    // Overriding this on the one game object makes the depot count as the company's store.
    spiel.gesellschaftsLagerHier = () => DEPOT;
    const bestand = { masten: 5, trommeln: 0 };
    const anfragen: unknown[] = [];
    // While this is set, the fake service answers with it and leaves its stock alone.
    let absage: Weltantwort | null = null;
    verbindeWeltdienst({
      gesellschaftsBauteileAnfrage: async (anfrage) => {
        anfragen.push(anfrage);
        if (absage) return absage;
        // ein adds to the shared stock and aus takes from it; any other kind of request moves
        // nothing.
        const vorzeichen = { ein: 1, aus: -1 }[anfrage.art as string] ?? 0;
        bestand.masten += vorzeichen * Number(anfrage.masten ?? 0);
        bestand.trommeln += vorzeichen * Number(anfrage.trommeln ?? 0);
        return { status: 200, j: { ok: true, ...bestand } };
      },
    });
    // Two calls at once must hand over the player's own stock only once: 5 + 20 masts make 25.
    // Handing it over twice would give 45 masts and 7 drums.
    expect(await Promise.all([spiel.holeGeteilteBauteile(), spiel.holeGeteilteBauteile()])).toEqual([true, true]);
    expect(zustand.depotBauteile).toBeUndefined();
    expect(spiel.geteilteBauteileHier()).toEqual({ masten: 25, trommeln: 3.5 });

    absage = { status: 409, j: { fehler: "Ein anderer war schneller" } };
    expect(await spiel.nimmLadewagenMit("masten")).toEqual({ erfolg: false, grund: "Ein anderer war schneller" });
    expect([zustand.bauwagen, zustand.gueterwagen.length]).toEqual([undefined, 1]);
    absage = null;
    // There is one flat wagon, so only one of two simultaneous calls may succeed. The stock falls
    // once, from 25 to 14.
    const doppelt = await Promise.all([spiel.nimmLadewagenMit("masten"), spiel.nimmLadewagenMit("masten")]);
    expect(doppelt.map(({ erfolg }) => erfolg)).toEqual([true, false]);
    expect([zustand.bauwagen, bestand.masten]).toEqual([[{ art: "mast", masten: 11 }], 14]);
    const zurueck = await Promise.all([spiel.entladeBauteile("masten"), spiel.entladeBauteile("masten")]);
    expect(zurueck.map(({ n }) => n)).toEqual([11, undefined]);
    expect([zustand.bauwagen, zustand.gueterwagen.length, bestand.masten]).toEqual([undefined, 1, 25]);
    expect(anfragen).toHaveLength(6);

    // Der Wagen wird abgehängt, während die Antwort unterwegs ist: Die Masten liegen wieder im Depot.
    const unterwegs = spiel.nimmLadewagenMit("masten");
    // Gives the call one microtask of head start before the wagon disappears.
    await Promise.resolve();
    zustand.gueterwagen = [];
    expect(await unterwegs).toMatchObject({ erfolg: false });
    // The 11 masts no longer have a wagon to go on and must be back in the shared stock, which
    // makes 25 again.
    expect([zustand.bauwagen, bestand.masten]).toEqual([undefined, 25]);
  });

  // The two numbers are the masts at the service and on the train. They add up to 25 in each row,
  // and all of them must be at the service in the end.
  test.each([
    ["Aufladen", "hat sie schon", 25, 0],
    ["Aufladen", "weiß von nichts", 25, 0],
    ["Abladen", "hat sie schon", 14, 11],
    ["Abladen", "weiß von nichts", 14, 11],
  ])("bleiben gleich viele, wenn die Seite beim %s neu lädt; der Dienst %s", async (was, wie, dort, amZug) => {
    const spiel = await imDepot((z) => {
      z.depotBauteile = undefined;
      z.gueterwagen = [rungenwagen(1)];
      if (amZug > 0) z.bauwagen = [{ art: "mast", masten: amZug }];
    });
    spiel.gesellschaftsLagerHier = () => DEPOT;
    let masten = dort;
    let schweigt = false;
    verbindeWeltdienst({
      gesellschaftsBauteileAnfrage: ({ art, masten: n }) => {
        const bewegt = { ein: Number(n), aus: -Number(n) }[art as string] ?? 0;
        // In the silent phase the service either books the move without answering or does not
        // notice it at all. The game cannot tell these two cases apart.
        if (!schweigt || wie === "hat sie schon") masten += bewegt;
        // A promise that never settles stands for a page that is gone before the answer arrives.
        // Requests that move nothing are still answered.
        if (schweigt && bewegt) return new Promise(() => {});
        return Promise.resolve({ status: 200, j: { ok: true, masten, trommeln: 0 } });
      },
    });
    await spiel.holeGeteilteBauteile();
    spiel.speichern();
    schweigt = true;
    void (was === "Aufladen" ? spiel.nimmLadewagenMit("masten") : spiel.entladeBauteile("masten"));
    // Lets the pending microtasks run, so that the request is under way before the new game reads
    // the saved state.
    await new Promise((weiter) => setTimeout(weiter));
    schweigt = false;

    // Only what was saved survives into this second game, as with a reloaded page. Its next fetch
    // has to settle the interrupted move.
    const neu = new Spiel(ladeSpielstand() ?? undefined);
    neu.gesellschaftsLagerHier = () => DEPOT;
    await neu.holeGeteilteBauteile();
    const { bauwagen, depotBauteile, bauteilAbgaben } = neu.zustand;
    // When loading was cut off after the service had booked it, the stock stood at 14 and must
    // return to 25. No open transfer may remain in bauteilAbgaben.
    expect([masten, bauwagen, depotBauteile, bauteilAbgaben]).toEqual([25, undefined, undefined, undefined]);
  });

  test("was die Gesellschaft nicht nimmt, kommt zurück auf die Wagen", async () => {
    const spiel = await imDepot((z) => {
      z.depotBauteile = undefined;
      z.bauwagen = [
        { art: "mast", masten: 11 },
        { art: "mast", masten: 4 },
      ];
    });
    spiel.gesellschaftsLagerHier = () => DEPOT;
    // Showing the stock works, but any move is refused.
    verbindeWeltdienst({
      gesellschaftsBauteileAnfrage: async ({ art }) =>
        art === "zeigen"
          ? { status: 200, j: { ok: true, masten: 5, trommeln: 0 } }
          : { status: 409, j: { fehler: "Hier ist kein Platz" } },
    });
    expect(await spiel.entladeBauteile("masten")).toEqual({ erfolg: false, grund: "Hier ist kein Platz" });
    const { bauwagen, gueterwagen, depotBauteile } = spiel.zustand;
    // The masts return in their old split of 11 and 4, and no empty flat wagons are left over.
    expect([bauwagen?.map(({ masten }) => masten), gueterwagen, depotBauteile]).toEqual([[11, 4], [], undefined]);
  });

  test("eigene Teile sind auch nach dem Austritt zu holen, wo kein Depot mehr steht", async () => {
    const ort = "Liestal";
    const spiel = await neuesTestspiel({
      ort,
      zustand: (z) => {
        z.personenwagen = [];
        z.gueterwagen = [rungenwagen(1)];
        z.depotBauteile = { [ort]: { masten: 8, trommeln: 0 } };
      },
    });
    // There is no depot at this place, only the player's own stock, and that must be enough for
    // loading.
    expect(spiel.elektroHier()?.depot).toBeNull();
    expect(spiel.bauwagenHier()?.masten).toMatchObject({ imDepot: 8, mitnehmen: null });
    expect(await spiel.nimmLadewagenMit("masten")).toEqual({ erfolg: true, n: 8 });
    // Taking the last masts removes the whole stock entry, and with it there is nothing more to
    // offer here.
    expect([spiel.zustand.depotBauteile, spiel.bauwagenHier()]).toEqual([undefined, null]);
    expect((await spiel.entladeBauteile("masten")).grund).toBe("Nur in einem Depot");
  });

  // The number is how many handovers must reach the service. A lost request was never booked and
  // needs a second one; after a lost answer the masts are already there, and sending them again as
  // new would count them twice.
  test.each([
    ["die Anfrage verloren geht", 2, false],
    ["die Antwort verloren geht", 1, false],
    ["die Anfrage verloren geht und der Zug schon fort ist", 2, true],
    ["die Antwort verloren geht und der Zug schon fort ist", 1, true],
  ])("zählen einmal, auch wenn %s", async (was, abgaben, faehrtWeg) => {
    const spiel = await imDepot((z) => {
      z.depotBauteile = { [DEPOT]: { masten: 20, trommeln: 0 } };
    });
    let masten = 5;
    let gab = 0;
    let fort = false;
    spiel.gesellschaftsLagerHier = () => (fort ? null : DEPOT);
    verbindeWeltdienst({
      gesellschaftsBauteileAnfrage: async (anfrage) => {
        // The train leaves as soon as a request arrives, so the answer meets a game that no longer
        // stands at the company's store.
        fort = faehrtWeg;
        // gab rises only for handovers, because the right side is skipped for other requests. Only
        // the first handover is lost.
        const verloren = anfrage.art === "ein" && ++gab === 1;
        if (verloren && was.startsWith("die Anfrage")) return null;
        if (anfrage.art === "ein") masten += Number(anfrage.masten);
        return verloren ? null : { status: 200, j: { ok: true, masten, trommeln: 0 } };
      },
    });
    // Each round brings the train back to the store, which gives an unsettled handover another
    // chance. The rounds after it is settled must change nothing: 5 + 20 stays 25.
    for (let mal = 0; mal < 3; mal++) {
      fort = false;
      await spiel.holeGeteilteBauteile();
    }
    const { depotBauteile, bauteilAbgaben } = spiel.zustand;
    expect([masten, gab, depotBauteile, bauteilAbgaben]).toEqual([25, abgaben, undefined, undefined]);
  });
});

/*
 * Plays repairs and new construction through from the offer to the finished track, on test games
 * whose state is read and changed directly. The longer tests ask for an offer, pay for it, empty
 * the resulting order by hand, close it and compare the marks left in freischaltungen. Steps
 * within a test build on each other, because money, orders and marks carry over from one
 * expectation to the next. The construction test also fixes the clock, since its finish depends on
 * the current time.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from "vitest";
import { schadstellenAm } from "../../zug/bau/schadstellen.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { setzeStelleInstand } from "./schadstellen.ts";
import { reparaturPreis, stufenPreis } from "./schadstellenpreise.ts";

const ORT = "Basel SBB";

/**
 * Zeroes the amounts in both lists in place, as if the train had moved everything. The order
 * itself stays in bauauftraege, so schliesseAuftragAb still has to be called. With an unknown key
 * both lists are undefined, and for...in over undefined simply does nothing.
 */
const leereAuftrag = (spiel: Spiel, schluessel: string) => {
  const auftrag = spiel.zustand.bauauftraege?.[schluessel];
  for (const liste of [auftrag?.liefern, auftrag?.abfahren]) for (const gut in liste) liste[gut] = 0;
};

test("Preise: nach Länge, auf fünfzig Euro; zweistufige Stellen zahlt man in zwei Teilen", () => {
  expect([reparaturPreis("bruecke", 50), reparaturPreis("spitzkehre", 50)]).toEqual([9000, undefined]);
  // The two parts must add up to the full price: 700 + 1300 = 2000.
  expect([stufenPreis("rutschung", 2000, 1), stufenPreis("rutschung", 2000, 2)]).toEqual([700, 1300]);
  // A bridge is not a two-step kind, so even step 1 costs the whole price.
  expect(stufenPreis("bruecke", 2000, 1)).toBe(2000);
});

describe("Schadstellen", () => {
  test("werden bezahlt, zur Baustelle und mit der letzten Lieferung instand gesetzt", async () => {
    const spiel = await neuesTestspiel({ ort: ORT, ziel: "Muttenz", geld: 1000 });
    const { zustand } = spiel;
    const [{ id, preisEuro, gueterEuro, limitKmh }] = spiel.schadstellenHier(ORT);
    // A function rather than a stored list, so that the segments are read again after the repair.
    const hindernisse = () => spiel.strecke.alleSegmente.filter(({ params }) => params.stelle_id === id);
    expect([preisEuro, hindernisse()[0].params.speed_limit_kmh]).toEqual([1150, limitKmh]);
    expect(gueterEuro).toBeGreaterThan(0);
    expect(spiel.repariereStelle(ORT, "gibt es nicht").grund).toBe("Diese Stelle liegt nicht an diesem Bahnhof");
    // 1000 euros against a price of 1150. The refusal must not book anything, which the sums below
    // confirm.
    expect(spiel.repariereStelle(ORT, id).grund).toBe("Das Geld reicht nicht");
    zustand.spielerGeldEuro = 2000;
    expect(spiel.repariereStelle(ORT, id)).toEqual({ erfolg: true, auftrag: true });
    // 2000 - 1150 = 850, and the same 1150 appears as spending.
    expect([zustand.spielerGeldEuro, zustand.statistik.ausgabenEuro]).toEqual([850, 1150]);
    const schluessel = `stelle:${id}`;
    expect(zustand.bauauftraege?.[schluessel]).toEqual({
      art: "stelle",
      ziel: id,
      name: "Gleisbaustelle",
      bahnhoefe: ["Abzweig Basel SBB Ost", "Muttenz"],
      liefern: { Holz: 2 },
      abfahren: {},
      gesamtWagen: 2,
    });
    // Der Abzweig dazwischen ist kein Bahnhof, an dem man es nachlesen könnte.
    expect(spiel.baustellenHier(ORT)).toMatchObject([{ schluessel }]);
    // A repair order sets just this one mark; progress marks belong to orders of the kind
    // "ausbau".
    expect(zustand.freischaltungen).toEqual([`bauauftrag:${schluessel}`]);
    expect(spiel.repariereStelle(ORT, id).grund).toBe("Schon beauftragt – es fehlen noch Güter");

    // Both references are kept to prove that setting unchanged marks again neither replaces the
    // array nor rebuilds the track. Hence toBe, which compares identity, and not toEqual.
    const { freischaltungen } = zustand;
    const { alleSegmente } = spiel.strecke;
    spiel.setzeBaustellenMarken();
    expect(zustand.freischaltungen).toBe(freischaltungen);
    expect(spiel.strecke.alleSegmente).toBe(alleSegmente);

    // Two wagons of Holz are still missing, so closing is refused and the order stays.
    expect(spiel.schliesseAuftragAb(schluessel)).toBe(false);
    leereAuftrag(spiel, schluessel);
    expect(spiel.schliesseAuftragAb(schluessel)).toBe(true);
    // Closing the last order leaves undefined, not an empty object, and the order's mark gives way
    // to the repair mark.
    expect([zustand.freischaltungen, zustand.bauauftraege]).toEqual([[`repariert:${id}`], undefined]);
    expect(hindernisse().every(({ params }) => params.speed_limit_kmh === undefined)).toBe(true);
    expect(spiel.repariereStelle(ORT, id).grund).toBe("Schon instand gesetzt");
  });

  test("eine gesperrte Rutschung wird erst geräumt, dann gesichert; ein Einsturz bekommt eine Behelfsbrücke", async () => {
    const ort = "Bäretswil";
    const spiel = await neuesTestspiel({ ort, geld: 100000 });
    const { zustand } = spiel;
    // Offers are computed anew on each call, so this shows the current step after every change.
    const finde = () => spiel.schadstellenHier(ort).find(({ art }) => art === "rutschung");
    const id = finde()?.id ?? "";
    expect(finde()).toMatchObject({ gesperrt: true, schritt: 1, preisEuro: 550, was: "Erde vom Gleis räumen" });
    // Step 1 only hauls material away. With nothing to deliver there is no estimate at all, rather
    // than 0.
    expect(finde()?.gueterEuro).toBeUndefined();
    spiel.repariereStelle(ort, id);
    const auftrag = zustand.bauauftraege?.[`stelle:${id}`];
    expect(auftrag).toMatchObject({ schritt: 1, liefern: {}, abfahren: { Schutt: 17 }, gesamtWagen: 17 });
    expect(auftrag?.abnehmer?.length).toBeGreaterThan(0);
    leereAuftrag(spiel, `stelle:${id}`);
    spiel.schliesseAuftragAb(`stelle:${id}`);
    expect(zustand.freischaltungen).toEqual([`freigeraeumt:${id}`]);
    // The same spot now offers its second step; 550 + 950 make up the full 1500.
    expect(finde()).toMatchObject({ schritt: 2, preisEuro: 950, was: "Böschung abtragen und sichern" });
    // Called directly, without payment or order, to check just the swap of marks: the cleared mark
    // must disappear when the repaired one arrives.
    setzeStelleInstand(spiel, id, 2);
    expect(zustand.freischaltungen).toEqual([`repariert:${id}`]);

    // Both marks together describe a temporary bridge that has collapsed again; the collapse must
    // win.
    zustand.freischaltungen = [`behelf:${id}`, `eingestuerzt:${id}`];
    expect(schadstellenAm(ort, zustand.freischaltungen).find((s) => s.id === id)?.art).toBe("eingestuerzt");
    spiel.repariereStelle(ort, id);
    expect(zustand.bauauftraege?.[`stelle:${id}`]).toMatchObject({ name: "Behelfsbrücke", behelf: true });
    leereAuftrag(spiel, `stelle:${id}`);
    spiel.schliesseAuftragAb(`stelle:${id}`);
    // The old behelf mark must not remain beside the new one, so exactly one entry is expected.
    expect(zustand.freischaltungen).toEqual([`behelf:${id}`]);
  });
});

describe("Neubauten", () => {
  const TAG = new Date("2024-05-01T08:00:00Z");
  beforeEach(() => {
    // Only Date is faked; real timers keep running, so asynchronous loading in the test game is
    // not held up.
    vi.useFakeTimers({ toFake: ["Date"], now: TAG });
  });
  afterEach(() => {
    vi.useRealTimers();
  });

  test("öffnen, wenn alles Material da und die Bauzeit um ist", async () => {
    const spiel = await neuesTestspiel({ ort: "Olten", geld: 100000 });
    const { zustand } = spiel;
    const finde = () => spiel.bauvariantenHier("Olten").find(({ variante }) => variante === "hauenstein_basis");
    const neubau = finde();
    if (!neubau) throw new Error("In Olten beginnt kein Basistunnel.");
    const { von, nach, preisEuro } = neubau;
    expect(preisEuro).toBe(52500);
    expect(spiel.baueVariante("Olten", "adlertunnel").grund).toBe("Diese Strecke beginnt nicht an diesem Bahnhof");
    expect(spiel.baueVariante("Olten", "hauenstein_basis").grund).toBe(
      `Erst baubar, wenn der Zug in ${von} und ${nach} war`,
    );
    // Both ends have to be known; visiting only one would still be refused.
    zustand.besuchteBahnhoefe.push(von, nach);
    expect(spiel.baueVariante("Olten", "hauenstein_basis")).toEqual({ erfolg: true });
    // Eight hours of building counted from the moment of ordering, in Unix seconds.
    const fertigS = TAG.getTime() / 1000 + 8 * 3600;
    expect(zustand.ausbauten).toEqual({ hauenstein_basis: fertigS });
    expect(zustand.freischaltungen).toEqual([
      "bauauftrag:ausbau:hauenstein_basis",
      "baufortschritt:hauenstein_basis:0",
    ]);
    expect(spiel.baueVariante("Olten", "hauenstein_basis").grund).toBe("Schon im Bau");
    expect(spiel.baustellenHier("Olten")).toMatchObject([{ schluessel: "ausbau:hauenstein_basis", art: "ausbau" }]);
    expect(spiel.baugleiseHier("Olten").map(({ ziel }) => ziel)).toEqual(["baustelle:hauenstein_basis"]);

    leereAuftrag(spiel, "ausbau:hauenstein_basis");
    // The time given is late enough and the lists are empty, but the order has not been closed
    // yet, so nothing opens.
    expect(spiel.nimmAusbautenInBetrieb(fertigS)).toEqual([]);
    expect(spiel.schliesseAuftragAb("ausbau:hauenstein_basis")).toBe(true);
    // Now the reverse: the order is gone, but the clock still stands at the start, so the building
    // time blocks the opening.
    expect([finde()?.gebaut, spiel.baueVariante("Olten", "hauenstein_basis").grund]).toEqual([false, "Schon im Bau"]);
    // Exactly the finishing second is enough, because the comparison is "less than or equal". Date
    // wants milliseconds, hence the factor.
    vi.setSystemTime(fertigS * 1000);
    spiel.tick(0);
    expect([zustand.freischaltungen, zustand.ausbauten]).toEqual([["hauenstein_basis"], undefined]);
    expect(spiel.baueVariante("Olten", "hauenstein_basis").grund).toBe("Schon gebaut");
  });
});

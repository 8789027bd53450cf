/*
 * Plays trading and depot storage through on a small made-up network of three stations, with a
 * fresh state for each test and a clock that moves only when a test sets it. Purchases put goods
 * into the train's load list and into the wagons, and many tests check that both agree. Returns,
 * sales and storage then take them out again, while money, discounts and demand are compared with
 * hand-calculated figures. The last tests cover reading old stores and extending a depot.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { rechneAbnahme } from "../../zug/waren/abnahme.ts";
import { aktualisiereBahnhofslager, holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { stueckeJeWagen, stueckKg } from "../../zug/waren/mengen.ts";
import { erzeugeZustand } from "../neuesSpiel.ts";
import { holeAusDepotLager, lagereInDepot, leseDepotLager } from "./depotLager.ts";
import {
  gebeWareAb,
  gibWareZurueck,
  kaufeWare,
  raeumeRueckgaben,
  rechneErloes,
  rechneRueckgabeEuro,
  rechneRueckkauf,
  restKaufpreis,
  rueckgabeAngebot,
  verkaufeFuerSumme,
  verkaufeWare,
  zieheStrafeAb,
} from "./handel.ts";
import { entsorgeVerdorbenes } from "./ladung.ts";
import {
  ausbauKosten,
  fehlendeBaustoffe,
  naechsterAusbauKg,
  rechneLagerbau,
  schliesseAusbauAb,
} from "./lagerausbau.ts";

const JETZT = Date.parse("2026-06-15T10:20:00Z");
const STUNDE = 3_600_000;
/**
 * Only these few fields are filled in; the cast hides the rest from the type check.
 */
const lok = { wasser_max_kg: 1000, kohle_max_kg: 300, default_trailer_cog_height_m: 1.5 } as Lokmodell;

let z: Spielzustand;

beforeEach(() => {
  // Only `Date` is replaced, real timers keep running. Return periods can so be tested to the
  // millisecond.
  vi.useFakeTimers({ toFake: ["Date"], now: JETZT });
  // Prices are per wagon. Cheese is sold in Liestal and Olten but wanted only in Luzern; the
  // refusals further down depend on that.
  const angebot = { preis_pro_waggon: 1000, lager_max: 40, nachschub_pro_stunde: 0.5 };
  const nachfrage = { preis_pro_waggon: 2000, preis_voll: 1000, kapazitaet_max: 40, abnahme_pro_stunde: 0.5 };
  setzeTestnetz({
    zugtypen: { rocket: lok },
    alleBahnhofsdateien: {
      "Liestal.json": {
        name: "Liestal",
        gueter: { kaufen: { Käse: angebot, Milch: angebot }, verkaufen: { Holz: nachfrage } },
      },
      "Olten.json": { name: "Olten", gueter: { kaufen: { Käse: angebot }, verkaufen: { Milch: nachfrage } } },
      "Luzern.json": { name: "Luzern", gueter: { verkaufen: { Käse: nachfrage } } },
    },
  });
  z = erzeugeZustand();
  // Three empty wagons, because a purchase needs loading space as well as money.
  z.gueterwagen = [1, 2, 3].map((nr) => ({ nr, art: "gedeckt", bremserhaus: false, ladung: [] }));
});
afterEach(() => vi.useRealTimers());

const posten = (gut: string) => z.zugLadung.find((p) => p.gut === gut);
/**
 * Adds up all wagons, since a load may be spread over several.
 */
const imWagen = (gut: string) =>
  z.gueterwagen.flatMap((w) => w.ladung.filter((p) => p.gut === gut)).reduce((summe, p) => summe + p.menge, 0);

describe("Kaufen und Zurückgeben", () => {
  it("rechnet den Werksnachlass ein und gibt ihn anteilig zurück", () => {
    const vorrat = holeBahnhofslager(z, "Liestal")!;
    const voll = vorrat.kaufen.Käse;
    // The discount covers 1.5 units. Three at 100 would cost 300; the figures give 15 off, so 285
    // in total or 95 each.
    vorrat.rabatt = { Käse: 1.5 };
    expect(kaufeWare(z, "Liestal", "Käse", 3, 100)).toBe(true);
    expect(z.spielerGeldEuro).toBe(50000 - 285);
    expect(posten("Käse")?.rueckgabe).toEqual([{ bahnhof: "Liestal", menge: 3, preis: 95, rabatt: 1.5, ms: JETZT }]);
    expect(vorrat.rabatt.Käse).toBeUndefined();
    // Two of three go back: 190 euros return, leaving 95 spent, and two thirds of the 1.5
    // discount, which is 1, is available again.
    expect(gibWareZurueck(z, "Liestal", "Käse", 2)).toBe(true);
    expect(z.spielerGeldEuro).toBe(50000 - 95);
    expect(vorrat.rabatt.Käse).toBeCloseTo(1);
    expect([posten("Käse")?.menge, imWagen("Käse")]).toEqual([1, 1]);
    // With the last unit everything is as before the purchase: empty load, full money, old stock.
    expect(gibWareZurueck(z, "Liestal", "Käse", 1)).toBe(true);
    expect(z.zugLadung).toEqual([]);
    expect(z.spielerGeldEuro).toBeCloseTo(50000);
    expect(vorrat.kaufen.Käse).toBeCloseTo(voll);
  });

  it.each([1, 4, 6, 10])("zahlt für %i von zehn verschieden teuren zurück, was vorher dastand", (menge) => {
    // The discount is used up by the first six, which cost 90 each; the next four cost 100. The
    // latest go back first, so six units bring 4 * 100 + 2 * 90 = 580.
    holeBahnhofslager(z, "Liestal")!.rabatt = { Käse: 6 };
    kaufeWare(z, "Liestal", "Käse", 6, 100);
    kaufeWare(z, "Liestal", "Käse", 4, 100);
    // Ask before returning, because the return uses up the purchases this figure is calculated
    // from.
    const euro = rechneRueckgabeEuro(z, "Liestal", "Käse", menge);
    const vorher = z.spielerGeldEuro;
    gibWareZurueck(z, "Liestal", "Käse", menge);
    expect(z.spielerGeldEuro - vorher).toBeCloseTo(euro);
    expect(euro).toBeCloseTo(Math.min(menge, 4) * 100 + Math.max(0, menge - 4) * 90);
  });

  // Each row fails for one reason. The billion units of milk cost 0, so money cannot be what stops
  // them, and 50001 is one euro more than the starting money.
  it.each([
    ["halbe Stücke", "Liestal", "Käse", 2.5, 1],
    ["nichts", "Liestal", "Käse", 0, 1],
    ["mehr Geld als da", "Liestal", "Käse", 1, 50001],
    ["kein Preis", "Liestal", "Käse", 1, Number.NaN],
    ["nicht im Angebot", "Liestal", "Uhren", 1, 1],
    ["kein passender Wagen", "Liestal", "Milch", 1e9, 0],
    ["kein Markt", "Muttenz", "Käse", 1, 1],
  ])("kauft nicht: %s", (_, ort, gut, menge, preis) => {
    // A deep copy, as buying changes the state in place. The station stocks are left out of the
    // comparison; load, wagons and money must stay untouched.
    const vorher = structuredClone({ ...z, bahnhofLager: {} });
    expect(kaufeWare(z, ort, gut, menge, preis)).toBe(false);
    expect({ ...z, bahnhofLager: {} }).toEqual(vorher);
  });

  it("nimmt nur hier Gekauftes zurück, und nur eine Stunde lang", () => {
    kaufeWare(z, "Liestal", "Käse", 4, 10);
    kaufeWare(z, "Olten", "Käse", 4, 20);
    // Only the four bought in Olten count. All eight cost 15 on average, so the remaining four
    // stand at (8 * 15 - 4 * 20) / 4 = 10.
    expect(rueckgabeAngebot(z, "Olten", "Käse")).toEqual({ menge: 4, preis: 20, bisMs: JETZT + STUNDE });
    expect(restKaufpreis(z, "Olten", "Käse")).toBe(10);
    // As long as Olten still takes goods back at full price, it offers nothing at a quarter.
    expect(rechneRueckkauf(z, "Olten", "Käse")).toBe(0);
    expect(gebeWareAb(z, "Olten", "Käse", 1)).toBe(false);
    // After exactly one hour the period is over, not one millisecond later.
    vi.setSystemTime(JETZT + STUNDE);
    expect(rueckgabeAngebot(z, "Olten", "Käse").menge).toBe(0);
    raeumeRueckgaben(z);
    expect(posten("Käse")).not.toHaveProperty("rueckgabe");
    const geld = z.spielerGeldEuro;
    expect(gebeWareAb(z, "Olten", "Käse", 8)).toBe(true);
    // Now all eight go at the mean price of 15, a quarter of it each: 30 euros.
    expect(z.spielerGeldEuro - geld).toBeCloseTo(8 * 15 * 0.25);
    expect(imWagen("Käse")).toBe(0);
  });
});

describe("Verkaufen", () => {
  it("bringt den Erlös der Preiskurve und senkt den Bedarf", () => {
    kaufeWare(z, "Liestal", "Käse", 100, 1);
    const geld = z.spielerGeldEuro;
    const frei = rechneAbnahme(z, "Luzern", "Käse");
    // Calculated before the sale, since the sale lowers the demand and with it the price. The
    // second calculation below must come out smaller.
    const erloes = rechneErloes(z, "Luzern", "Käse", 100);
    expect(erloes).toBeGreaterThan((1900 * 100) / stueckeJeWagen("Käse"));
    // Refused because only 100 are on board; Olten in the next line refuses because it does not
    // want cheese.
    expect(verkaufeWare(z, "Luzern", "Käse", 101)).toBe(false);
    expect(verkaufeWare(z, "Olten", "Käse", 1)).toBe(false);
    expect(verkaufeWare(z, "Luzern", "Käse", 100)).toBe(true);
    expect(z.spielerGeldEuro - geld).toBe(erloes);
    expect(rechneAbnahme(z, "Luzern", "Käse")).toBe(frei - 100);
    expect(rechneErloes(z, "Luzern", "Käse", 100)).toBeLessThan(erloes);
  });

  it("liefert für eine Summe auch über den Bedarf, aber nichts Verdorbenes", () => {
    kaufeWare(z, "Liestal", "Käse", 10, 1);
    // With demand at zero an ordinary sale would fail, but an agreed sum still goes through.
    holeBahnhofslager(z, "Luzern")!.verkaufen.Käse = 0;
    expect(verkaufeFuerSumme(z, "Luzern", "Käse", 4, 500)).toBe(true);
    posten("Käse")!.verdorben = true;
    expect(verkaufeFuerSumme(z, "Luzern", "Käse", 4, 500)).toBe(false);
    expect(rechneAbnahme(z, "Luzern", "Käse")).toBe(0);
    // Four of ten were delivered, so six spoiled ones are left to dispose of.
    expect(entsorgeVerdorbenes(z, "Luzern")).toEqual([{ gut: "Käse", menge: 6 }]);
    expect([z.zugLadung, imWagen("Käse"), z.entsorgt?.bahnhof]).toEqual([[], 0, "Luzern"]);
  });

  it("zieht höchstens ab, was da ist", () => {
    z.spielerGeldEuro = 30;
    // The entries are worked out from left to right, so the last shows the money after all three
    // penalties: 30, then 10, then 0.
    expect([zieheStrafeAb(z, -5), zieheStrafeAb(z, 20), zieheStrafeAb(z, 20), z.spielerGeldEuro]).toEqual([
      0, 20, 10, 0,
    ]);
  });
});

it("füllt Vorräte Stunde um Stunde nach", () => {
  const vorrat = holeBahnhofslager(z, "Liestal")!;
  vorrat.kaufen.Käse = 1;
  z.lagerStandUnix = 0;
  expect(aktualisiereBahnhofslager(z)).toBe(0);
  // 39 minutes do not make a full step yet, so nothing is counted; after two hours the answer is
  // 2.
  vi.setSystemTime(JETZT + 39 * 60_000);
  expect(aktualisiereBahnhofslager(z)).toBe(0);
  vi.setSystemTime(JETZT + 2 * STUNDE);
  expect(aktualisiereBahnhofslager(z)).toBe(2);
  expect(vorrat.kaufen.Käse).toBeGreaterThan(1.5);
  vi.setSystemTime(JETZT + 60 * 24 * STUNDE);
  aktualisiereBahnhofslager(z);
  expect(holeBahnhofslager(z, "Liestal")!.kaufen.Käse).toBeGreaterThan(20);
});

describe("Depotlager", () => {
  it("lagert ein, was passt, und nennt sonst den Grund", () => {
    kaufeWare(z, "Liestal", "Käse", 10, 20);
    // No room, nothing chosen and not on the train: three refusals, and none may leave an empty
    // store for Olten behind.
    expect(lagereInDepot(z, "Olten", "Käse", 0, 0)).toBe("Das Lager fasst höchstens 0 t");
    expect(lagereInDepot(z, "Olten", "Käse", 0, 300000, 0)).toBe("Nichts gewählt");
    expect(lagereInDepot(z, "Olten", "Uhren", 0, 300000)).toBe("Nicht im Zug");
    expect(z.depotLager).toEqual({});
    expect(lagereInDepot(z, "Olten", "Käse", 0, 300000, 7)).toBe(7);
    expect(z.depotLager?.Olten.Käse.kg).toBeCloseTo(7 * stueckKg("Käse"));
    // A wish for 99 yields the seven that are there. The price per unit must survive the detour
    // through the price per kilo.
    expect(holeAusDepotLager(z, "Olten", "Käse", 0, 99)).toBe(7);
    expect(z.depotLager).toEqual({});
    expect([posten("Käse")?.menge, imWagen("Käse")]).toEqual([10, 10]);
    expect(posten("Käse")?.kaufpreis_je).toBeCloseTo(20);
  });

  it("lässt Verderbliches nur in der Spielzeit altern", () => {
    const stueck = stueckKg("Milch");
    // Put straight into the load list, as a purchase would always start at freshness 1.
    z.zugLadung = [{ gut: "Milch", menge: 20, kaufpreis_je: 1, frische: 0.5 }];
    lagereInDepot(z, "Olten", "Milch", 0, 300000, 10);
    z.zugLadung[0].frische = 1;
    lagereInDepot(z, "Olten", "Milch", 0, 300000, 10);
    const lager = z.depotLager!.Olten;
    // The half-fresh milk expires after 12 hours, the fresh after 24, and the two stay separate
    // batches.
    expect(lager.Milch.chargen).toEqual([
      { kg: 10 * stueck, bisMs: 12 * STUNDE },
      { kg: 10 * stueck, bisMs: 24 * STUNDE },
    ]);
    // Ten units come from the first batch and two from the second. At hour 6 the first has (12 -
    // 6) / 24 = 0.25 left, which applies to all twelve.
    expect(holeAusDepotLager(z, "Olten", "Milch", 6 * STUNDE, 12)).toBe(12);
    expect(posten("Milch")?.frische).toBeCloseTo(0.25);
    // The remaining eight expire at exactly this hour, so nothing is handed out and the store
    // disappears.
    expect(holeAusDepotLager(z, "Olten", "Milch", 24 * STUNDE, 1)).toBe(0);
    expect(z.depotLager).toEqual({});
  });

  it("rechnet alte Ablaufzeiten in Spielzeit um", () => {
    const roh = {
      Olten: {
        Milch: {
          kg: 99,
          preis_kg: -1,
          chargen: [
            [50, 1.7e12],
            [0.5, 1],
            ["x", 2],
          ],
        },
        Eis: { kg: 0.2 },
      },
    };
    // Ten minutes were left when saving, hence 3,600,000 + 600,000. The total of 99 gives way to
    // the batch sum, the price of -1 becomes 0, and the batch of 0.5 kg, the unreadable one and
    // the ice drop out.
    expect(leseDepotLager(roh, 3_600_000, 1.7e12 - 600_000)).toEqual({
      Olten: { Milch: { kg: 50, preisJeKg: 0, chargen: [{ kg: 50, bisMs: 4_200_000 }] } },
    });
  });

  it("wächst in festen Schritten", () => {
    // One kilo short of 500000 already counts as reached, so the next step is 500000 and not 1.
    // One kilo short of 5000000 the step grows to 1000000.
    expect([300000, 499998, 499999, 4999998, 4999999].map(naechsterAusbauKg)).toEqual([
      200000, 2, 500000, 500000, 1000000,
    ]);
    expect([200000, 500000, 1000000].map((kg) => rechneLagerbau(kg)).map(({ mann, tage }) => [mann, tage])).toEqual([
      [10, 19],
      [16, 30],
      [22, 44],
    ]);
    expect(
      fehlendeBaustoffe(1000, { Ziegel: 330, Zement: 65, Sand: 100, Kalk: 10, Stahl: 25, Holz: 25, Glas: 2 }),
    ).toEqual({
      Sand: 300,
    });
    expect(ausbauKosten(200000, 3)).toMatchObject({ landM2: 300, stunden: 1600, arbeitEuro: 4800 });
    const ausbau = {
      kg: 0,
      bau: [
        { kg: 5, fertigMs: 10 },
        { kg: 7, fertigMs: 20 },
      ],
    };
    // At time 10 only the first extension is done and adds its 5 kg. The second call finds nothing
    // new, so repeating it does not count anything twice.
    expect([schliesseAusbauAb(ausbau, 10), schliesseAusbauAb(ausbau, 10)]).toEqual([true, false]);
    expect(ausbau).toEqual({ kg: 5, bau: [{ kg: 7, fertigMs: 20 }] });
  });
});

/*
 * Checks that daily orders are drawn reproducibly from day, station and good, and that deadlines,
 * pay and saved orders are worked out correctly. An invented network of 200 identical stations
 * with one near and one far buyer makes the share of orders predictable. Exact random values are
 * pinned because players on different devices must see the same orders.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { leereAlleSpieldaten } from "../daten/spieldaten.ts";
import type { AuftragszieleDatei, Bahnhofsdatei } from "../daten/wirtschaftsdaten.ts";
import { tagesanfangMs } from "../grund/kalender.ts";
import {
  auftragFristMs,
  auftragLohn,
  auftragStrafeEuro,
  fristText,
  leseWarenAuftrag,
  mittagDesTages,
  tagSchluessel,
  warenAuftraegeDesTages,
  warenAuftragFuer,
  warenAuftragNochOffen,
  zufallAusText,
} from "./warenauftraege.ts";

const STUNDE = 3_600_000;

beforeEach(leereAlleSpieldaten);

it("zieht auf jedem Gerät dieselbe Zahl aus einem Text", () => {
  // Mit beliebig großen Ganzzahlen nachgerechnet.
  expect(zufallAusText("")).toBe(0.2405971339903772);
  expect(zufallAusText("a")).toBe(0.5472701983526349);
  // Same text form as the rolls in `warenAuftragFuer`: 0.08 is below the 0.2 share, so this order
  // would exist, and 0.92 would pick the second of two destinations.
  expect(zufallAusText("2025-05-10|Zürich HB|Käse|aus")).toBe(0.08158313669264317);
  expect(zufallAusText("2025-05-10|Zürich HB|Käse|ziel")).toBe(0.9247330937068909);
});

it("rechnet den Tag in Schweizer Zeit", () => {
  // 22:01 UTC on 30 June is already 00:01 on 1 July in Swiss summer time; months in `Date.UTC`
  // count from 0.
  expect(tagSchluessel(Date.UTC(2025, 5, 30, 22, 1))).toBe("2025-07-01");
  expect(mittagDesTages("2025-07-01")).toBe(Date.UTC(2025, 6, 1, 10));
});

describe("Aufträge des Tages", () => {
  const guenstig = { preis_pro_waggon: 1000, lager_max: 20, nachschub_pro_stunde: 0.01 };
  const teuer = { preis_pro_waggon: 1500, preis_voll: 1400, kapazitaet_max: 20, abnahme_pro_stunde: 0.01 };
  const orte = Array.from({ length: 200 }, (_, i) => "Ort " + i);
  const gueter = { kaufen: { Kohle: guenstig, Uhren: guenstig }, verkaufen: {} };
  const dateien = new Map<string, Bahnhofsdatei>(orte.map((name) => [name, { name, gueter }]));
  dateien.set("Nah", { name: "Nah", gueter: { kaufen: {}, verkaufen: { Kohle: teuer, Uhren: teuer } } });
  dateien.set("Fern", { name: "Fern", gueter: { kaufen: {}, verkaufen: { Kohle: teuer } } });
  // Uhren has no far buyer, so a "far" roll falls back to Nah. Heu is listed but offered nowhere
  // and never yields an order.
  const ziele: AuftragszieleDatei = Object.fromEntries(
    orte.map((name) => [
      name,
      { Kohle: { n: [["Nah", 30]], f: [["Fern", 300]] }, Uhren: { n: [["Nah", 30]], f: [] }, Heu: { n: [], f: [] } },
    ]),
  );
  const hole = (name: string) => dateien.get(name);
  const tag = "2025-05-10";

  it("gibt etwa jedem fünften Gut einen Auftrag, jeden Tag anderen", () => {
    const heute = warenAuftraegeDesTages(tag, ziele, hole);
    expect(heute).toEqual(warenAuftraegeDesTages(tag, ziele, hole));
    // 200 stations with two goods on offer make 400 draws; a fifth of them is about 80.
    expect(heute.length).toBeGreaterThan(50);
    expect(heute.length).toBeLessThan(110);
    const morgen = new Set(warenAuftraegeDesTages("2025-05-11", ziele, hole).map((a) => a.von + a.gut));
    // The day is part of the seed, so only about a fifth of today's pairs should recur by chance.
    expect(heute.filter((a) => morgen.has(a.von + a.gut)).length).toBeLessThan(heute.length / 2);
    const [nah, fern] = ["Nah", "Fern"].map((ziel) => heute.filter((a) => a.ziel === ziel && a.gut === "Kohle").length);
    expect(Math.min(nah, fern)).toBeGreaterThan(5);
    for (const a of heute) {
      expect(a.id).toBe(tag + "|" + a.von + "|" + a.gut);
      // Höchstens vier Fünftel des Lagers von 20 Wagen.
      expect(a.wagen).toBeLessThanOrEqual(16);
      expect(a.menge).toBe(a.wagen * (a.gut === "Kohle" ? 10000 : 100));
      expect(a.zielJe * a.menge).toBeGreaterThan(a.wagen * 1400);
      // The stage is worked out again after the stock cap: Kohle rolled as "schwer" but cut to 16
      // wagons counts as "mittel" and earns 0.05.
      expect(a.bonus).toBe({ leicht: 0.03, mittel: 0.05, schwer: 0.08 }[a.stufe]);
    }
  });

  it("vergibt nichts ohne Gewinn, Abnehmer oder Lager", () => {
    const auftrag = warenAuftraegeDesTages(tag, ziele, hole).find((a) => a.gut === "Kohle")!;
    // Day, station and good stay the same, so the rolls do too; only the changed offer or the
    // absent buyer can make the order vanish.
    const mit = (kohle: Partial<typeof guenstig> & { fenster?: { von: string; bis: string } }, ziel = true) =>
      warenAuftragFuer(tag, auftrag.von, "Kohle", ziele, (name) => {
        if (name !== auftrag.von) return ziel ? hole(name) : null;
        return { name, gueter: { kaufen: { Kohle: { ...guenstig, ...kohle } }, verkaufen: {} } };
      });
    expect(mit({})).toEqual(auftrag);
    expect(mit({}, false)).toBeUndefined();
    // Even at the top price of 1500 with a bonus of 0.05, income is 1575 per wagon, which does not
    // exceed the required 1500 × 1.05.
    expect(mit({ preis_pro_waggon: 1500 })).toBeUndefined();
    // Four fifths of one wagon rounds down to 0, leaving nothing to order.
    expect(mit({ lager_max: 1 })).toBeUndefined();
    expect(mit({ fenster: { von: "12-01", bis: "12-24" } })).toBeUndefined();
  });

  it("bleibt nur bei fast vollem Lager offen", () => {
    const offen = (vorrat: number) => warenAuftragNochOffen({ wagen: 10 }, vorrat, 20);
    expect([offen(16), offen(15.99)]).toEqual([true, false]);
    // 15 wagons are well above four fifths of 10, yet the order itself needs 16.
    expect(warenAuftragNochOffen({ wagen: 16 }, 15, 10)).toBe(false);
  });
});

it("setzt Fristen nach Weg und Haltbarkeit", () => {
  // km / 15 + 3 hours, held between 6 and 72: 10 km gives 3.7 and is raised to 6, 300 km gives 23,
  // 5000 km is cut to 72.
  expect([10, 300, 5000].map((km) => auftragFristMs("Kohle", km) / STUNDE)).toEqual([6, 23, 72]);
  // Milk would also get 23 hours, but 70 % of its shelf life at 15 degrees is only about 11.9.
  expect(auftragFristMs("Milch", 300) / STUNDE).toBeCloseTo(0.7 * 24 * 2 ** -0.5, 6);
  expect([90, 3600, 5400, 0].map(fristText)).toEqual([
    "2\u00a0min",
    "1\u00a0h",
    "1\u00a0h\u00a030\u00a0min",
    "1\u00a0min",
  ]);
});

it("rundet Lohn und Strafe", () => {
  // A tenth of the goods value, rounded to whole tens: 1234.5 becomes 1230, 1235.5 becomes 1240.
  expect([12345, 12355].map((einkaufJe) => auftragStrafeEuro({ einkaufJe, menge: 1 }))).toEqual([1230, 1240]);
  expect(auftragLohn({ zielJe: 9.99, menge: 100, bonus: 0.03 })).toBe(1029);
});

it("liest angenommene Aufträge, auch aus älteren Spielständen", () => {
  const jetzt = tagesanfangMs(2025, 4, 10);
  const alt = { id: "x", gut: "Getreide", ziel: "Bern", menge: 5, einkaufJe: 2, fristMs: 10 * STUNDE };
  expect(leseWarenAuftrag({ ...alt, restS: 60 }, jetzt)).toMatchObject({ gut: "Weizen", restS: 60 });
  const rest = (bisMs: unknown) => leseWarenAuftrag({ ...alt, bisMs }, jetzt)?.restS;
  // Old saves hold an end time by the clock. Five hours left stay 18000 s, an expired one still
  // gets an hour, and 99 hours are cut to the full 10-hour deadline.
  expect([jetzt + 5 * STUNDE, jetzt - STUNDE, jetzt + 99 * STUNDE].map(rest)).toEqual([18000, 3600, 36000]);
  expect(leseWarenAuftrag({ ...alt, bisMs: jetzt }, jetzt)).not.toHaveProperty("bisMs");
  for (const unbrauchbar of [
    null,
    "x",
    alt,
    { ...alt, restS: 0 },
    { ...alt, bisMs: 0 },
    { ...alt, restS: 9, menge: 0 },
  ]) {
    expect(leseWarenAuftrag(unbrauchbar, jetzt)).toBeUndefined();
  }
  // Without a purchase price the field is read as 0, so the penalty is 0 and not NaN.
  const lueckenhaft = leseWarenAuftrag({ id: "x", gut: "Heu", ziel: "Bern", menge: 5, restS: 9 }, jetzt)!;
  expect(auftragStrafeEuro(lueckenhaft)).toBe(0);
});

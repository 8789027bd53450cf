/*
 * Checks which pictures are planned for a region, and that each plan can really be drawn. Most
 * cases start from one shared set of surroundings, override single fields and compare the names
 * that come back; names passed in as already present stand for an earlier planning run. Measuring
 * and drawing are not mocked, so a drawer that breaks shows up here too. The last case leaves the
 * planner out and feeds hand-made counts straight into the choice of trees.
 */
import { describe, expect, it } from "vitest";
import { FLAGGENLAENDER } from "../../../bauten/katalog/bauarten.ts";
import { leseFiguren } from "../../../zeichnen/svg/figuren.ts";
import { schiffsbildname } from "../../motive/schiffe/flaggenland.ts";
import { zeichneMotiv } from "../malstube/zeichnungen.ts";
import type { Bildgruppe, Bildumgebung } from "./bildplan.ts";
import { waehleGehoelze } from "./pflanzenwahl.ts";
import { planeBilder } from "./planeBilder.ts";

/**
 * "gibt_es_nicht" and "einhorn" are there on purpose, as names without a drawer. Of the three
 * heights only 1400 lies above the limit from which the alp zone is drawn as well.
 */
const umgebung: Bildumgebung = {
  mitGegend: true,
  region: "Uri",
  regionen: ["Uri"],
  tag: 196,
  schnee: false,
  proben: [450, 900, 1400].map((h) => ({ h, klima: h })),
  anbau: [{ gebiet: "schweiz", klimaM: 900 }],
  hausarten: ["felsenburg", "gibt_es_nicht"],
  tiere: ["pferd", "einhorn"],
  menschen: ["bauer"],
  wahrzeichen: [{ was: "gibt_es_nicht", x: 0, z: 0, b: 10 }],
};

const plane = async (gruppe: Bildgruppe, anders: Partial<Bildumgebung> = {}, vorhanden: string[] = []) =>
  (await planeBilder(gruppe, { ...umgebung, ...anders }, vorhanden)).plaene;
const namen = async (...werte: Parameters<typeof plane>) => (await plane(...werte)).map(({ name }) => name);

describe("planeBilder", () => {
  it.each([
    ["baeume", /^baum:fichte:\d+:\w+$/],
    ["fruechte", /^frucht:kartoffel:bluete$/],
    ["wiese", /^wiese:blume:\w+:[01]:\w+$/],
    ["haeuser", /^felsenburg$/],
    ["dinge", /^ding:fuhrwerk:2$/],
    ["tiere", /^tier:gaemse:1$/],
    ["wartende", /^warte:dame:/],
  ] as const)("%s: jedes Bild hat einen Kasten und lässt sich im Worker malen", async (gruppe, darunter) => {
    const plaene = await plane(gruppe);
    expect(plaene.map(({ name }) => name)).toContainEqual(expect.stringMatching(darunter));
    for (const { name, motiv, kasten, jeM } of plaene) {
      // Dividing by jeM turns the height into metres, so a wrong scale is caught for small herbs
      // and tall houses alike.
      expect(kasten.height / jeM, name).toBeGreaterThan(0.01);
      expect(kasten.height / jeM, name).toBeLessThan(80);
      expect(leseFiguren((await zeichneMotiv(motiv, true)).tag).fremd, name).toBeNull();
    }
  });

  it("übergeht, wofür es keinen Zeichner gibt", async () => {
    const alle = [...(await namen("haeuser")), ...(await namen("wahrzeichen")), ...(await namen("tiere"))];
    expect(alle.filter((name) => /gibt_es_nicht|einhorn/.test(name))).toEqual([]);
  });

  it("zeigt Dampfer unter der Flagge jedes Landes", async () => {
    const plaene = await plane("dinge");
    const dampfer = FLAGGENLAENDER.map((land) => {
      const { motiv } = plaene.find(({ name }) => name === schiffsbildname("salondampfer", land))!;
      return zeichneMotiv(motiv, false);
    });
    // The set keeps equal drawings once, so its size only matches if no two countries yield the
    // same steamer.
    expect(new Set((await Promise.all(dampfer)).map(({ tag }) => tag)).size).toBe(FLAGGENLAENDER.length);
    expect(plaene.map(({ name }) => name)).toContain(schiffsbildname("nauen", "DE"));
  });

  it("hat ohne Gegend weder Früchte noch Vieh", async () => {
    expect([await namen("fruechte", { anbau: [] }), await namen("tiere", { mitGegend: false })]).toEqual([[], []]);
  });

  it("stellt nach der Ernte Hocken einzeln, sonst wächst die Frucht in Reihen", async () => {
    const einzeln = async (tag: number) =>
      (await plane("fruechte", { tag })).filter(({ alleM }) => alleM).map(({ name }) => name);
    // The same fields on two days: on day 160 no plan has alleM, on day 240 only the wheat does.
    expect([await einzeln(160), await einzeln(240)]).toEqual([[], ["frucht:weizen:hocken"]]);
  });

  it("fügt unterwegs nur Bäume hinzu, deren Art oder Kleid noch fehlt", async () => {
    const imTal = await namen("baeume", { proben: [{ h: 300, klima: 300 }] });
    const dazu = await namen("baeume", { proben: [{ h: 1800, klima: 1800 }] }, imTal);
    // Planning the same place again with its own names must add nothing; otherwise the stock would
    // grow on every call.
    expect(await namen("baeume", { proben: [{ h: 300, klima: 300 }] }, imTal)).toEqual([]);
    expect(dazu).toContainEqual(expect.stringMatching(/^baum:arve:/));
  });
});

it("gibt erst jeder Art und jeder häufigen Phase ein Bild, dann den übrigen Wuchsformen", () => {
  const zaehlung = new Map([
    ["buche|2|sommer", 500],
    ["buche|10|sommer", 300],
    ["buche|1|faerbt", 190],
    ["eibe|0|sommer", 9],
    ["ulme|0|sommer", 1],
  ]);
  const wahl = (hoechstens: number) => waehleGehoelze(zaehlung, 1000, hoechstens).map(({ art, v }) => art + v);
  // Of 1000 draws ulme has 1 and misses the threshold of 2, eibe with 9 passes. The third place
  // goes to buche1, because its phase holds 190 of 990. Only then do buche10 and ulme0 fill up the
  // rest. Within each result the order is that of the text keys, not of the ranking.
  expect([wahl(2), wahl(3), wahl(5)]).toEqual([
    ["buche2", "eibe0"],
    ["buche1", "buche2", "eibe0"],
    ["buche10", "buche1", "buche2", "eibe0", "ulme0"],
  ]);
});

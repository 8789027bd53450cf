/*
 * Guards the catalogue and the lists derived from it. The first block compares ALLE_BAUARTEN with
 * the loaded index, and lazy loading with the full catalogue. The second checks how alsBauplatzart
 * adjusts weights and regions and which types sonderKlasse keeps apart. One test changes the
 * shared zeichenwahl and has to put it back.
 */
import { describe, expect, it } from "vitest";
import type { Bauart, Bautyp } from "../../zeichnen/stift/bautyp.ts";
import { gueteAnteil, laufendeNennbreite, zeichenwahl } from "../../zeichnen/stift/kern.ts";
import { ALLE_BAUARTEN, alsBauplatzart, baugegendVon } from "./bauarten.ts";
import { bereiteZeichner } from "./bereiten.ts";
import { KATALOG, KATALOG_INDEX, NACH_NAME } from "./katalog.ts";
import { ladeBautyp } from "./laden.ts";
import { DENKMALTURM } from "./namen.ts";
import { sonderKlasse } from "./sonderklasse.ts";

describe("Katalog", () => {
  it("stimmt mit der Bauliste überein (sonst: npm run bauliste)", () => {
    // Rebuilds the list from the index with just the fields a building site needs. Order counts
    // too, since toEqual compares arrays position by position.
    const erwartet = Object.entries(KATALOG_INDEX).flatMap(([gruppe, { eintraege }]) =>
      eintraege.map(({ name, rolle, gegenden, zonen, breite, gewicht, landschaft }) =>
        alsBauplatzart({ name, rolle, gegenden, zonen, breite, gewicht, landschaft }, gruppe),
      ),
    );
    expect(ALLE_BAUARTEN).toEqual(erwartet);
  });

  it("kennt keinen Namen doppelt", () => {
    // A Map keeps the last value for a repeated key, so an earlier entry of the same name is no
    // longer the object found there and gets listed.
    expect(KATALOG.filter((typ) => NACH_NAME.get(typ.name) !== typ).map(({ name }) => name)).toEqual([]);
  });

  it("lädt einen Typ malfertig, mit Patina", async () => {
    // A constant draw makes both pictures repeatable, so they can be compared as text.
    const male = (typ?: Bautyp) => typ?.zeichne(0, 0, 468, "#cfd8de", () => 0.1);
    const geladen = male(await ladeBautyp("haubarg"));
    expect(geladen).toBe(male(NACH_NAME.get("haubarg")));
    expect(geladen).toContain('opacity="');
    // An unknown name ends at the lookup in BAUART_NACH_NAME, before a group is loaded.
    expect(await ladeBautyp("luftschloss")).toBeUndefined();
  });

  it("gibt dem Zeichner Nennbreite und Güte seines Typs", ({ onTestFinished }) => {
    zeichenwahl.guete = "leicht";
    // zeichenwahl is shared by everything that draws; without this reset, later tests in the same
    // run would draw in the light quality, even after a failure here.
    onTestFinished(() => void (zeichenwahl.guete = "voll"));
    const melde = (name: string) =>
      bereiteZeichner(
        { name, breite: [10, 14] } as unknown as Bautyp,
        () => `${laufendeNennbreite()} ${gueteAnteil("textur")}`,
      )(0, 0, 50, "", Math.random);
    // The range 10 to 14 gives the nominal width 12 for both, while the texture share depends on
    // the name.
    expect([melde("erdhollaender"), melde("haubarg")]).toEqual(["12 0.5", "12 0"]);
  });
});

describe("Aufstellung", () => {
  const art = (name: string, mehr: Partial<Bauart>) =>
    alsBauplatzart({ name, rolle: "lager", gegenden: [], zonen: [], breite: [1, 2], ...mehr }, "industrie");

  it("wiegt seltene Typen leichter und lässt Werke auch im Süden stehen", () => {
    // A stated weight is scaled, here 2 to 0.8. Without one, the result depends on the name: 3 for
    // the hay barn, 1 for the haubarg.
    expect(
      [art("gasometer", { gewicht: 2 }), art("mittelland_heuscheune", {}), art("haubarg", {})].map((a) => a.gewicht),
    ).toEqual([0.8, 3, 1]);
    expect(art("stadtwasserturm", { gegenden: ["Lombardei", "Zürich"] }).gegenden).toEqual([
      "Lombardei",
      "Zürich",
      "Tessin",
    ]);
    // An empty region list must stay empty; Tessin is added only beside regions that are already
    // named.
    expect(art("stadtwasserturm", {}).gegenden).toEqual([]);
    expect(["Piemont", "Bern"].map(baugegendVon)).toEqual(["Lombardei", "Bern"]);
  });

  it.each([
    ["zeche_malakowturm", "fabrik", "schacht", 1500],
    ["stadtwasserturm", "lager", "wasserturm", 3000],
    [DENKMALTURM, "nebenbau", "aussichtsturm", 20000],
    ["burg_aussichtsturm", "nebenbau", "burg", 4000],
    ["hochofen", "fabrik", "hochofen", 1500],
    ["pulvermagazin", "nebenbau", "pulvermagazin", 3000],
    ["strassburger_buergerhaus", "stadthaus", undefined, undefined],
    ["marschscheune", "nebenbau", undefined, undefined],
  ])("hält %s auf Abstand oder nicht", (name, rolle, klasse, zelleM) => {
    // Role alone does not decide: pulvermagazin and marschscheune are both nebenbau, yet only the
    // first has a class. The optional access turns a missing class into undefined.
    const gefunden = sonderKlasse({ name, rolle });
    expect([gefunden?.klasse, gefunden?.zelleM]).toEqual([klasse, zelleM]);
  });
});

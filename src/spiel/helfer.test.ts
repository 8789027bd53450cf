/*
 * Pins the small calculations that the game object's areas share, by feeding them hand-made input
 * and checking exact results. Weather, shared knowledge and depot reports run on literals alone,
 * while stations, goods orders and building orders lean on the network data loaded once up front.
 * Several tests call the same function twice on one object, because the second call must find
 * nothing left to do or carry on where the first stopped. The order of statements inside those
 * tests therefore matters.
 */
import { beforeAll, describe, expect, test } from "vitest";
import type { Wetter } from "../lauf/wetter/wetter";
import type { Bauauftrag } from "../zug/bau/bauauftraege";
import { schadstellenAm } from "../zug/bau/elektrostrecke";
import { ladeTestdaten } from "../zug/daten/spieldaten.testhilfe";
import { abschnitte } from "../zug/netz/netz";
import { neuesPersonal } from "../zug/personal/personal";
import { Strecke } from "../zug/strecke/strecke";
import {
  alleAuftragsziele,
  auftragszieleVon,
  auftragszielMitId,
  bahnhofHoehe,
  bahnhofLage,
  blendeWetterwerte,
  findeBahnhofSchluessel,
  gesellschaftsLagerAusBericht,
  kappeLieferungen,
  kaufZeile,
  lokschuppenText,
  mischeKunde,
  naechsteKundeScheibe,
  netzAbdeckung,
  neueKunde,
  personalFaktor,
  poolSchluesselVon,
  repariereBauauftraege,
  schnellreisePreis,
} from "./helfer";

// Runs before the first test, but after the describe bodies and the test.each table have been
// evaluated. Whatever reads the loaded data has to stand inside a test or in a function called
// from one.
beforeAll(ladeTestdaten);

/**
 * Wind from 350 degrees here and from 10 degrees in REGEN: the two lie on either side of north, so
 * a plain average would give 180.
 */
const TROCKEN: Wetter = {
  temperaturC: 10,
  bewoelkung: 0,
  windKmh: 10,
  windRichtungGrad: 350,
  boeenKmh: 12,
  niederschlagMmH: 0,
  niederschlagsart: "kein",
  gewitter: 0,
  nebel: 0,
  feuchte: 0.5,
  quelle: "gerechnet",
  lage: "klar",
};
/**
 * Differs from TROCKEN just in the fields the blend is checked on; wind speed, gusts and the rest
 * are inherited and stay equal.
 */
const REGEN: Wetter = {
  ...TROCKEN,
  temperaturC: 0,
  bewoelkung: 1,
  windRichtungGrad: 10,
  niederschlagMmH: 2,
  niederschlagsart: "regen",
  lage: "Regen",
};

describe("Übergang des Wetters", () => {
  test("der Regen hört auf, bevor die Wolken gehen", () => {
    const bald = blendeWetterwerte(REGEN, TROCKEN, 0.3);
    // At 0.3 of the way the rain has already covered 0.48 of its own, which is 0.3 * 1.6, so 1.04
    // mm/h remain of 2.
    expect(bald.niederschlagMmH).toBeCloseTo(2 * (1 - 0.48));
    // Exactly 1, not nearly: the clouds have not begun to thin at this point.
    expect(bald.bewoelkung).toBe(1);
    expect(bald).toMatchObject({ niederschlagsart: "regen", lage: "Regen" });
    // Temperature follows the plain share: from 0 to 10 degrees, 0.3 gives 3.
    expect(bald.temperaturC).toBeCloseTo(3);
  });

  test("die Wolken kommen vor dem Regen, und der Wind dreht auf dem kürzeren Weg", () => {
    const mitte = blendeWetterwerte(TROCKEN, REGEN, 0.5);
    // Halfway from 350 to 10 is north. The result must be given as 0, since 360 would fail here.
    expect(mitte.windRichtungGrad).toBeCloseTo(0);
    // Now the clouds lead with 0.5 * 1.6 = 0.8, while the rain has reached just a fifth of its 2
    // mm/h, hence 0.4 below.
    expect(mitte.bewoelkung).toBeCloseTo(0.8);
    expect(mitte.niederschlagMmH).toBeCloseTo(0.4);
    expect(mitte.niederschlagsart).toBe("regen");
  });
});

describe("Wissen der Gesellschaft", () => {
  test("Bekanntes ändert nichts außer der Nummer, Unsinn gar nichts", () => {
    const kunde = neueKunde(7);
    // One call brings three new entries, and the return value says that something was new.
    expect(mischeKunde(kunde, [{ s: "h:Olten", nr: 3, von: "Anna", ms: 5 }, { s: "a:A|B" }, { s: "n:Aarau" }])).toBe(
      true,
    );
    // The stand goes up once for the whole batch, not once per entry, and nach takes the highest
    // number seen.
    expect(kunde).toMatchObject({ nach: 3, stand: 1 });
    // Olten is known already, so it moves nach to 9 and nothing else. The entry with nr 99 has no
    // text as its key and must not push the number further, or later news would be skipped.
    expect(mischeKunde(kunde, [{ s: "h:Olten", nr: 9, von: "Beat" }, { s: "x:1" }, { s: 4, nr: 99 }, { s: "h" }])).toBe(
      false,
    );
    expect(kunde).toMatchObject({ nach: 9, stand: 1 });
    // The first report keeps its finder: Beat's later one does not replace Anna.
    expect(kunde.halte.get("Olten")).toEqual({ von: "Anna", ms: 5 });
  });

  test("meldet in Scheiben weiter, wo die letzte aufhörte", () => {
    const liste = (n: number, art: string) => Array.from({ length: n }, (_, i) => art + i);
    const listen = { h: liste(1000, "h"), n: liste(2000, "n"), a: liste(10, "a") };
    // 900 of the h entries count as reported, so 100 are left. A slice holds 1500, which leaves
    // room for 1400 of n and none of a.
    const erste = naechsteKundeScheibe(listen, { h: 900 });
    expect(erste.neu).toHaveLength(1500);
    expect([erste.neu[0], erste.neu[100]]).toEqual(["h:h900", "n:n0"]);
    expect(erste.bis).toEqual({ h: 1000, n: 1400, a: 0 });
    // The bis of one slice is the starting point of the next: 600 of n and 10 of a remain, 610 in
    // all.
    const zweite = naechsteKundeScheibe(listen, erste.bis);
    expect(zweite.neu).toHaveLength(610);
    expect(zweite.bis).toEqual({ h: 1000, n: 2000, a: 10 });
    // Eine kürzere Liste als gemeldet ist eine neue: von vorn.
    expect(naechsteKundeScheibe({ h: ["A"], n: [], a: [] }, { h: 5 }).neu).toEqual(["h:A"]);
  });
});

test("der Lagerbericht des Dienstes wird geprüft, bevor er zählt", () => {
  const lager = gesellschaftsLagerAusBericht(
    {
      groesse_kg: -1,
      bau: [{ kg: 1000, fertig_ms: 5, von: "Anna" }, { kg: 0, fertig_ms: 5 }, "x"],
      lager: [
        { gut: "Kohle", kg: 10 },
        { gut: "Holz", kg: 20000, ablauf_ms: 7 },
        { gut: 3, kg: 9 },
        { gut: "Sand", kg: 0.5 },
      ],
    },
    (geplantKg, kg) => [geplantKg, kg.get("Holz")],
  );
  // A negative size is not taken over; 300000 kg stands in for it.
  expect(lager.groesseKg).toBe(300000);
  // Two of four goods survive: the one whose name is a number and the one with half a kilogram
  // drop out.
  expect(lager.waren.map(({ gut }) => gut)).toEqual(["Holz", "Kohle"]);
  expect(lager.waren[0]).toMatchObject({ ablaufMs: 7, zuWenig: "zu wenig für einen Wagen" });
  expect(lager.bau).toEqual([{ kg: 1000, fertigMs: 5, von: "Anna" }]);
  // The callback gets the size including what is being built, 300000 + 1000, and the stock by
  // good. Its return value is passed through as ausbau.
  expect(lager.ausbau).toEqual([301000, 20000]);
  // Even null gives a usable result with an empty list instead of an exception.
  expect(gesellschaftsLagerAusBericht(null, () => 0).waren).toEqual([]);
});

describe("Bahnhöfe und Strecken", () => {
  test("findet Bahnhöfe nach Schlüssel und Anzeigenamen", () => {
    // With zero digits closeTo accepts a deviation below 0.5, so this checks the region and not
    // the exact spot.
    expect(bahnhofLage("basel sbb")).toMatchObject({ breite: expect.closeTo(47.5, 0) });
    expect(bahnhofHoehe("Olten")).toBeGreaterThan(350);
    expect(bahnhofLage("")).toBeNull();
    expect(findeBahnhofSchluessel("Olten")).toBe("Olten");
    // An unknown name comes back unchanged, so a result alone does not prove that the station
    // exists.
    expect(findeBahnhofSchluessel("Nirgendwo")).toBe("Nirgendwo");
  });

  test("nennt die Lokschuppen vor und hinter dem Zug", () => {
    const strecke = new Strecke();
    strecke.alleSegmente = [{ type: "station", start: 900, end: 1100, params: { name: "Olten" } }];
    // The shed lies only a few hundred metres ahead, yet the text says 1 km and not 0.
    expect(lokschuppenText(strecke, 600)).toBe(": Olten 1 km voraus");
    expect(lokschuppenText(strecke, 9000)).toBe(": Olten 8 km zurück");
    expect(lokschuppenText(new Strecke(), 0)).toBe("");
  });

  test("zählt bekannte Abschnitte, gleich in welcher Richtung sie stehen", () => {
    // Sections with a variante count only once opened. Leaving them out keeps both picks inside
    // the total that empty freischaltungen give.
    const [a, b] = abschnitte.filter(({ variante }) => !variante);
    // Sorting the two names makes the key the same for both directions; it has to match what
    // abschnittSchluessel builds.
    const paar = ({ von, nach }: { von: string; nach: string }) => [von, nach].sort().join("|");
    const leer = netzAbdeckung([], []);
    expect(leer).toMatchObject({ abschnitte: 0, km: 0, anteil: 0 });
    const zwei = netzAbdeckung([paar(a), paar(b)], []);
    expect(zwei.abschnitte).toBe(2);
    // Compared with a tolerance because gesamtKm is rounded to whole kilometres, while anteil is
    // worked out from metres.
    expect(zwei.anteil).toBeCloseTo((a.laenge_m + b.laenge_m) / 1000 / leer.gesamtKm, 4);
  });
});

test("Schnellreise: jeder im Dienst zahlt mit", () => {
  const personal = neuesPersonal();
  expect(personalFaktor(personal)).toBe(1);
  personal.heizer.angestellt = true;
  expect(personalFaktor(personal)).toBe(2);
  expect(schnellreisePreis(0, 1)).toBe(1);
  // 100 km at 0.05 francs are 5 francs, about 33.21 euros; for two people 66.42, rounded to 66.
  expect(schnellreisePreis(100, 2)).toBe(Math.round(100 * 0.05 * (8.2 / 1.2346) * 2));
});

test("Warenaufträge eines Tages sind nach Bahnhof und Kennung zu finden", () => {
  const tag = "2026-03-02";
  const alle = alleAuftragsziele(tag);
  expect(alle.length).toBeGreaterThan(0);
  // toBe asks for the very same object, so a lookup that built an equal copy would fail.
  expect(auftragszielMitId(alle[0].id)).toBe(alle[0]);
  expect(auftragszieleVon(tag, alle[0].von)).toContain(alle[0]);
  expect(auftragszieleVon(tag, "Nirgendwo")).toEqual([]);
});

test("eine Preiszeile nennt Stückpreise und ganze Stücke", () => {
  const zeile = kaufZeile("Olten", "k", "Kohle", 300, 2.5, 1, 0, "0", true);
  expect(zeile).toMatchObject({ gut: "Kohle", vorlaeufig: true });
  // With these arguments the price range shrinks to one value. The test fixes that relation, not
  // the amount, so a change of tariff does not break it.
  expect(zeile.preisVon).toBe(zeile.preisBis);
  expect(Number.isInteger(zeile.mengeVon)).toBe(true);
});

// Without a klasse the third applies, and it leaves no suffix. As soon as an endziel is given,
// ziel no longer appears in the key.
test.each([
  [{ ziel: "Olten" }, "Olten"],
  [{ ziel: "Olten", klasse: 1 as const }, "Olten#1"],
  [{ ziel: "Olten", endziel: "Bern", klasse: 2 as const }, "~Bern#2"],
  [{ ziel: "Olten", endziel: "Bern", um: true }, "^Bern"],
])("der Vorrat der Wartenden zu %o", (eintrag, schluessel) => {
  expect(poolSchluesselVon(eintrag)).toBe(schluessel);
});

describe("Bauaufträge älterer Spielstände", () => {
  // Takes the first bridge or building site the data offers instead of a fixed name. If there is
  // none it throws, so the tests cannot pass without having checked anything.
  function schadstelleMitMaterial() {
    for (const { von } of abschnitte) {
      const stelle = schadstellenAm(von).find(({ art }) => art === "bruecke" || art === "baustelle");
      if (stelle) return { bahnhof: von, stelle };
    }
    throw new Error("Keine Schadstelle in den Daten.");
  }

  test("bekommen Gebühr und Umfang, aber nur einmal", () => {
    const { bahnhof, stelle } = schadstelleMitMaterial();
    // The old shape lacks gesamtWagen and gives its buyer a preis, which no longer fits the type;
    // hence the detour through unknown.
    const alt = {
      art: "stelle",
      ziel: stelle.id,
      name: stelle.name,
      bahnhoefe: [bahnhof],
      liefern: { Holz: 1 },
      abfahren: {},
      abnehmer: [{ bahnhof: "Olten", preis: 50 }],
    } as unknown as Bauauftrag;
    const auftraege = { a: alt };
    expect(repariereBauauftraege(auftraege)).toEqual(["a"]);
    expect(alt.gesamtWagen).toBeGreaterThanOrEqual(1);
    // What the buyer paid becomes a negative fee: preis 50 turns into gebuehr -50, and the old
    // field is gone.
    expect(alt.abnehmer).toEqual([{ bahnhof: "Olten", km: 0, gebuehr: -50 }]);
    // The returned list names the changed orders. Empty on the second run means the sign is not
    // turned round again.
    expect(repariereBauauftraege(auftraege)).toEqual([]);
  });

  test("verlangen nicht mehr, als die Stelle braucht", () => {
    const { bahnhof, stelle } = schadstelleMitMaterial();
    // The good has to be one this kind of site asks for, otherwise the cap would not touch it, as
    // with the Käse below.
    const gut = stelle.art === "bruecke" ? "Stahl" : "Holz";
    const auftrag = (liefern: Record<string, number>): Bauauftrag => ({
      art: "stelle",
      ziel: stelle.id,
      name: "",
      bahnhoefe: [bahnhof],
      liefern,
      abfahren: {},
      gesamtWagen: 1,
    });
    // Three separate objects, since kappeLieferungen changes the orders in place: far too much,
    // less than nothing, and a good that stays as it is.
    const auftraege = { viel: auftrag({ [gut]: 1e6 }), wenig: auftrag({ [gut]: -3 }), fremd: auftrag({ Käse: 1e6 }) };
    kappeLieferungen(auftraege);
    expect(auftraege.viel.liefern[gut]).toBeLessThan(1000);
    expect(auftraege.wenig.liefern[gut]).toBe(0);
    expect(auftraege.fremd.liefern).toEqual({ Käse: 1e6 });
  });
});

// Prüft die mitgelieferten Wirtschaftsdaten: lohnt sich der Handel, und aus einem Grund, den man lernen kann?
import { beforeAll, describe, expect, it } from "vitest";
import { ladeTestdaten } from "../../../src/zug/daten/spieldaten.testhilfe.ts";
import { spieldaten } from "../../../src/zug/daten/spieldaten.ts";
import type { Kaufposten, Verkaufsposten } from "../../../src/zug/daten/wirtschaftsdaten.ts";
import { HANDELSWERT_HOECHSTENS_EURO } from "../../../src/zug/daten/wirtschaftskodierung.ts";
import { alleStaedte, einwohner } from "../../../src/zug/netz/orte.ts";
import { alleWege } from "../../../src/zug/netz/pfade.ts";
import { bahnhoefe, STARTORTE } from "../../../src/zug/netz/schluessel.ts";
import { SPERREN_BEACHTEN } from "../../../src/zug/netz/weltmarken.ts";
import {
  bahnhofsdateiSchluessel,
  holeBahnhofsdatei,
  netzBahnhofsdateien,
} from "../../../src/zug/waren/bahnhofsdatei.ts";
import { fassungVonArt, kurvenPreis, stueckeJeWagen } from "../../../src/zug/waren/mengen.ts";
import { preisAbWerkEuro } from "../../../src/zug/waren/preise.ts";
import { LADUNG } from "../../../src/zug/waren/warentabelle.ts";

// This runs only after the tests have been collected. Tables handed to it.each, such as STARTORTE,
// must therefore be there on import and cannot wait for this loading.
beforeAll(ladeTestdaten, 60000);

/**
 * An Ort without a file or without goods yields an empty object, so loops over it simply do
 * nothing, while a direct look at a single good finds undefined.
 */
const kaufen = (ort: string): Record<string, Kaufposten> => holeBahnhofsdatei(ort)?.gueter?.kaufen ?? {};
const verkaufen = (ort: string): Record<string, Verkaufsposten> => holeBahnhofsdatei(ort)?.gueter?.verkaufen ?? {};

const STARTWAGEN = ["offen", "flach", "gedeckt", "vieh", "fass"];
/** Vom Startgeld bleibt etwas für Kohle, Wasser und Lohn. */
const EINKAUF_EURO = 45000;
/** Reichlich geschätzt für die erste Lok: 12 kg Kohle und 80 l Wasser je km, dazu Löhne. */
const FAHRT_EURO_JE_KM = 4;
/**
 * Charged once per trip, on top of the rate per kilometre: 15 km cost 100 + 15 * 4 = 160 euros.
 */
const FAHRT_EURO = 100;

/** Bester Gewinn mit einem einzigen Gut in einem einzigen Wagen von `ort` nach `ziel`. */
function gewinn(ort: string, ziel: string, km: number): number {
  // Starting from zero means that losing trades are ignored. If no good pays, the result is just
  // the negative travel cost, for example -160 at 15 km.
  let bester = 0;
  for (const [gut, angebot] of Object.entries(kaufen(ort))) {
    const posten = verkaufen(ziel)[gut];
    // Goods with a fenster on either side do not count, so the profit never rests on one of them.
    if (!posten || posten.fenster || angebot.fenster) continue;
    // Prices are quoted per wagon, but money and space are limited in pieces, so the purchase is
    // converted to a price per piece first.
    const einkauf = angebot.preis_pro_waggon / stueckeJeWagen(gut);
    const platz = Math.max(...STARTWAGEN.map((art) => fassungVonArt(gut, art)));
    // The smaller of space and purse decides: at 100 euros a piece the money buys 450, but a wagon
    // with room for 200 takes only 200.
    const stuecke = Math.min(platz, Math.floor(EINKAUF_EURO / einkauf));
    // This is the revenue for the whole lot, which is why the purchase below is multiplied by the
    // pieces and this is not.
    const erloes = kurvenPreis(gut, posten, posten.kapazitaet_max, posten.kapazitaet_max, stuecke);
    bester = Math.max(bester, erloes - einkauf * stuecke);
  }
  return bester - FAHRT_EURO - km * FAHRT_EURO_JE_KM;
}

describe("Bahnhofsdateien", () => {
  it("gibt es für jeden Bahnhof des Netzes, jede unter eigenem Namen", () => {
    // A missing file is caught too, because undefined never equals the name of the station.
    const falsch = Object.keys(bahnhoefe).filter((ort) => holeBahnhofsdatei(ort)?.netz !== ort);
    expect(falsch).toEqual([]);
    // Since every station has found a file bearing its own name, equal counts mean that no file is
    // left over without a station.
    expect(netzBahnhofsdateien().length).toBe(Object.keys(bahnhoefe).length);
    // Der kurze Weg zu einer Datei muss zur selben Kennung führen: unter ihr steht der Vorrat im Spielstand.
    expect(netzBahnhofsdateien().filter(([kennung, { netz }]) => bahnhofsdateiSchluessel(netz!) !== kennung)).toEqual(
      [],
    );
  });

  it("nennen nur bekannte Güter, und keines zugleich im Angebot und im Bedarf", () => {
    for (const [, { name, gueter }] of netzBahnhofsdateien()) {
      const angebot = Object.keys(gueter?.kaufen ?? {});
      const bedarf = Object.entries(gueter?.verkaufen ?? {});
      // Collects offending goods from both sides. The negated comparison for the demand also
      // catches a price that is missing or not a number, which a plain test for <= 0 would let
      // through.
      const fehler = [
        ...angebot.filter((gut) => !LADUNG[gut] || gueter?.verkaufen?.[gut]),
        ...bedarf.filter(([gut, posten]) => !LADUNG[gut] || !(posten.preis_pro_waggon > 0)),
      ];
      // Failing by hand puts the station and its goods into the message. A station that offers
      // nothing at all fails as well.
      if (!angebot.length || fehler.length) expect.fail(`${name}: ${fehler.join(", ") || "ohne Angebot"}`);
    }
  });

  it("geben dem neuen Spiel in Basel seine erste Strecke", () => {
    // Takes the first file in list order that has any connections, so the order of the files
    // matters here.
    const erste = netzBahnhofsdateien().find(([, datei]) => datei.verbindungen?.length)?.[1];
    expect(erste?.netz).toBe("Basel SBB");
    expect(erste?.verbindungen).toEqual([{ strecke: "Strecke Basel SBB-Liestal" }]);
  });
});

describe("Handel", () => {
  // Each start gets its own test, so a failure names the Ort at once.
  it.each(STARTORTE.map(({ ort }) => ort))("lohnt sich auf der ersten Fahrt ab %s", (ort) => {
    let bester = 0;
    // Lengths come in metres and are turned into kilometres for the profit. Only destinations
    // under 30 km count, and the start itself is left out.
    for (const [ziel, m] of alleWege(ort, [SPERREN_BEACHTEN]).laenge) {
      if (ziel !== ort && m < 30000) bester = Math.max(bester, gewinn(ort, ziel, m / 1000));
    }
    expect(bester).toBeGreaterThan(800);
  });

  it("lohnt sich schon auf der voreingestellten Strecke von Basel nach Liestal", () => {
    // With 160 euros of travel costs for 15 km, the best good must earn more than 660 before they
    // are deducted.
    expect(gewinn("Basel SBB", "Liestal", 15)).toBeGreaterThan(500);
  });

  it("findet für jedes Gut einen Abnehmer in Reichweite, der mehr zahlt als es kostet", () => {
    const ohne = new Map<string, number>();
    let posten = 0;
    let lohnend = 0;
    for (const [ort, ziele] of Object.entries(spieldaten.auftragsziele)) {
      for (const [gut, angebot] of Object.entries(kaufen(ort))) {
        const liste = ziele[gut];
        // Goods above this value must not appear in any order. They are skipped before the
        // counting, so they do not affect the shares below.
        if (preisAbWerkEuro(gut) > HANDELSWERT_HOECHSTENS_EURO) {
          if (liste) expect.fail(`Auftrag über ${gut} ab ${ort}`);
          continue;
        }
        posten++;
        // An offer pays only if every listed buyer gives over 2 percent more: bought at 1000, each
        // must pay more than 1020. A single poorer buyer is enough to lose it.
        if (!liste) ohne.set(gut, (ohne.get(gut) ?? 0) + 1);
        else if (liste.n.every(([ziel]) => verkaufen(ziel)[gut]!.preis_pro_waggon > angebot.preis_pro_waggon * 1.02)) {
          lohnend++;
        }
      }
    }
    // Strictly less than one in a thousand: of 5000 offers at most 4 may lack a buyer.
    expect([...ohne.values()].reduce((a, b) => a + b, 0)).toBeLessThan(posten / 1000);
    expect(lohnend / posten).toBeGreaterThan(0.99);
    const gehandelt = new Set(netzBahnhofsdateien().flatMap(([, datei]) => Object.keys(datei.gueter?.verkaufen ?? {})));
    // Every other good must be in demand somewhere. The comparison respects order, so these two
    // have to stand as they do in LADUNG.
    expect(Object.keys(LADUNG).filter((gut) => !gehandelt.has(gut))).toEqual(["Schutt", "Wasser"]);
  });

  it("bezahlt den Weg: je weiter vom Erzeuger, desto mehr", () => {
    const preise = (gut: string, orte: string[]) => orte.map((ort) => verkaufen(ort)[gut]!.preis_pro_waggon);
    // Strictly rising; two equal prices in a row already fail. A place without demand for the good
    // breaks off earlier, when its price is read.
    const steigt = (zahlen: number[]) => zahlen.every((zahl, i) => i === 0 || zahl > zahlen[i - 1]!);
    expect(steigt(preise("Kohle", ["Hannover", "Basel SBB", "Zürich HB", "Milano Centrale"]))).toBe(true);
    expect(steigt(preise("Uhren", ["Bern", "Straßburg", "Berlin Schlesischer Bahnhof"]))).toBe(true);
    expect(kaufen("Dortmund")["Bier"]!.preis_pro_waggon).toBeLessThan(verkaufen("Kiel")["Bier"]!.preis_pro_waggon);
  });

  it("bezahlt auch bei teurer Ware den Weg und nicht den Wert", () => {
    // Difference between selling and buying price per wagon, without travel costs. The limits
    // below hold it from both sides: a short hop must not bring much, a longer trip must bring
    // something, but not without bound.
    const spanne = (gut: string, von: string, nach: string) =>
      verkaufen(nach)[gut]!.preis_pro_waggon - kaufen(von)[gut]!.preis_pro_waggon;
    expect(spanne("Rohseide", "Basel SBB", "Basel Badischer Bahnhof")).toBeLessThan(1500);
    expect(spanne("Seidenband", "Basel SBB", "Zürich HB")).toBeGreaterThan(2000);
    expect(spanne("Seidenband", "Basel SBB", "Berlin Schlesischer Bahnhof")).toBeLessThan(10_000);
    const { preis_pro_waggon, preis_voll } = verkaufen("Zürich HB")["Seidenband"]!;
    // A missing preis_voll fails here as well, since the difference is then not a number.
    expect(preis_pro_waggon - preis_voll!).toBeLessThan(10_000);
  });

  it("nennt als Bedarf der Betriebe nur, was man dort auch loswird oder schon hat", () => {
    for (const [, { name, gueter, betriebe }] of netzBahnhofsdateien()) {
      // Files without betriebe give undefined and pass. A needed good is in order if the station
      // either buys it or sells it.
      const fehlt = betriebe?.flatMap(({ braucht }) =>
        braucht.filter((gut) => !gueter?.verkaufen?.[gut] && !gueter?.kaufen?.[gut]),
      );
      if (fehlt?.length) expect.fail(`${name}: ${fehlt.join(", ")}`);
    }
  });

  it.each([
    ["Solingen", "Schneidwaren"],
    ["Staßfurt", "Kalisalz"],
    ["Pratteln", "Salz"],
    ["La Chaux-de-Fonds", "Uhren"],
    ["Basel SBB", "Seidenband"],
    ["Meißen", "Porzellan"],
    ["Bremen", "Baumwolle"],
    ["Magdeburg", "Zucker"],
    ["München", "Bier"],
    ["Trier", "Wein"],
    ["Gumbinnen", "Pferde"],
    ["Essen", "Kohle"],
  ])("kauft man in %s, wovon der Ort lebt: %s", (ort, gut) => {
    expect(kaufen(ort)[gut]).toBeDefined();
  });
});

describe("Menschen", () => {
  it("wohnen in den Städten von 1900", () => {
    const schweizer = [...alleStaedte()].filter((ort) => bahnhoefe[ort]?.land === "CH" && ort !== "Olten");
    // Sorting without a comparison function goes by character code, and the expected list must
    // follow it: "La Chaux-de-Fonds" comes before "Lausanne" because the space precedes the
    // letters.
    expect(schweizer.sort()).toEqual(
      (
        "Basel SBB;Bern;Biel;Chur;Fribourg;Genève;La Chaux-de-Fonds;Lausanne;Le Locle;Luzern;Montreux;Neuchâtel;" +
        "Schaffhausen;Solothurn;St. Gallen;Vevey;Winterthur;Zürich HB"
      ).split(";"),
    );
    expect(["Aarau", "Basel", "Zürich", "Freiburg", "Konstanz", "Mulhouse", "Como"].map(einwohner)).toEqual([
      7800, 101200, 150700, 61500, 21400, 89100, 38900,
    ]);
  });

  it("wohnen auch an Knotenbahnhöfen in Weilern und Dörfern", () => {
    // Written as a negation so that a missing number also counts as too large instead of slipping
    // through.
    const zuGross = (orte: string[], hoechstens: number) => orte.filter((ort) => !(einwohner(ort) <= hoechstens));
    expect(zuGross(["Titisee", "Himmighausen", "Brilon Wald", "Etzwilen", "Posemuckel"], 900)).toEqual([]);
    expect(zuGross(["Hinterzarten", "Wilderswil", "Eglisau", "Camburg (Saale)", "Perl"], 3000)).toEqual([]);
    expect(einwohner("Marne")).toBeGreaterThan(1500);
  });

  it.each([
    ["Basel SBB", ["Muttenz", "Pratteln", "Liestal", "Olten", "Münchenstein", "Saint-Louis"]],
    ["Bern", ["Zollikofen", "Thun", "Fribourg"]],
    ["Cöln", ["Deutz", "Bonn", "Düren", "Neuss"]],
  ])("wollen von %s auf jeder Linie fort", (ort, erwartet) => {
    const ziele = spieldaten.reisendendaten.ziele[ort]!.map(([ziel]) => ziel);
    // Order and further destinations do not matter; only the named ones must be present.
    expect(ziele).toEqual(expect.arrayContaining(erwartet));
  });

  it("wollen von jedem Bahnhof irgendwohin, und das Fernnetz hängt zusammen", () => {
    const { ziele, fern } = spieldaten.reisendendaten;
    // A station needs both a destination and a connection to the long-distance net; lacking either
    // puts it on the list.
    const ohne = Object.keys(bahnhoefe).filter((ort) => !ziele[ort]?.length || !fern.anschluss?.[ort]?.length);
    expect(ohne).toEqual([]);
    // If the table is missing altogether, undefined is compared with the empty list and the test
    // fails too.
    expect(fern.km?.flat().filter((km) => km === null)).toEqual([]);
    // Rows and columns of the distance table follow the order of knoten, so one index serves for
    // both.
    const basel = fern.knoten!.indexOf("Basel SBB");
    const berlin = fern.knoten!.indexOf("Berlin Anhalter Bahnhof");
    expect(fern.km![basel]![berlin]).toBeGreaterThan(800);
    expect(fern.km![basel]![berlin]).toBeLessThan(950);
    // The distance must be identical in both directions.
    expect(fern.km![berlin]![basel]).toBe(fern.km![basel]![berlin]);
  });
});

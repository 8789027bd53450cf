/*
 * Checks the route search on two scales: small test nets, where the expected metres are written
 * down, and the full game data, where results are compared with each other. Each case sets up its
 * net before asking, because place tables, graphs and remembered routes all derive from
 * module-wide data. Routes come back as steps along sections, and `orteAuf` turns these into place
 * names so that a gap between two steps shows. Turns are counted separately through `wendenAuf`,
 * since a route's length leaves them out. One case tests the bounded cache on its own.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Abschnitt } from "../daten/netzdaten.ts";
import { ladeTestdaten } from "../daten/spieldaten.testhilfe.ts";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import { Kurzspeicher } from "../grund/kurzspeicher.ts";
import { rechneDurch } from "../grund/scheiben.ts";
import { kuerzesteWege, sucheKuerzesteWege } from "./kuerzesteWege.ts";
import { abschnitte } from "./netz.ts";
import {
  alleWege,
  baueNetzgraph,
  findePfad,
  findePfadUeber,
  type Netzpfad,
  umkreis,
  WENDE_UMWEG_M,
  wendenAuf,
} from "./pfade.ts";
import { bahnhoefe, knoten } from "./schluessel.ts";
import { streckenAb } from "./streckenab.ts";
import { NUR_ELEKTRISCH, SPERREN_BEACHTEN } from "./weltmarken.ts";

/** Alle Orte eines Weges; wirft, wenn zwei Schritte nicht aneinander passen. */
function orteAuf(von: string, pfad: Netzpfad | null): string[] {
  const orte = [von];
  for (const { kante, rueckwaerts } of pfad?.weg ?? []) {
    // A section driven backwards is entered at its `nach` end, so its ends swap before the joint
    // is compared.
    const [her, hin] = rueckwaerts ? [kante.nach, kante.von] : [kante.von, kante.nach];
    if (her !== orte.at(-1)) throw new Error("Lücke bei " + her);
    orte.push(hin);
  }
  return orte;
}

describe("im kleinen Netz", () => {
  beforeEach(() => setzeTestnetz());

  it("kommt von Ast zu Ast nur mit einer Wende am Stamm", () => {
    const pfad = findePfad("Muttenz", "Basel Badischer Bahnhof");
    const abzweig = "Abzweig Basel SBB Ost";
    // Both places hang on branches of the junction, so the train runs through to the stem and
    // comes back: the junction appears twice.
    expect(orteAuf("Muttenz", pfad)).toEqual(["Muttenz", abzweig, "Basel SBB", abzweig, "Basel Badischer Bahnhof"]);
    // 4900 m to Basel SBB plus 4500 m back out; the 3000 m charged for the turn steers the search
    // but is not part of the length.
    expect(pfad?.laenge).toBe(9400);
    expect(wendenAuf(pfad?.weg ?? [])).toEqual([{ index: 1, bahnhof: "Basel SBB" }]);
  });

  it("beachtet Neubauten, Sperren und Fahrleitung nur, wenn die Schlüssel es sagen", () => {
    const frei = "freigeraeumt:Stein-Aarau@9000";
    expect(findePfad("Stein", "Aarau")?.laenge).toBe(21500);
    // Without the key above, the search ignores the blockage; with it, the route goes the long way
    // round until `frei` clears the spot.
    expect(findePfad("Stein", "Aarau", [SPERREN_BEACHTEN])?.laenge).toBe(65300);
    expect(findePfad("Stein", "Aarau", [SPERREN_BEACHTEN, frei])?.laenge).toBe(21500);
    expect(findePfad("Muttenz", "Liestal")?.laenge).toBe(9500);
    expect(findePfad("Muttenz", "Liestal", ["adlertunnel"])?.laenge).toBe(8400);
    expect(findePfad("Aarau", "Olten", [NUR_ELEKTRISCH])?.laenge).toBe(13200);
    expect(findePfad("Aarau", "Luzern", [NUR_ELEKTRISCH])).toBeNull();
    // The key names the pair in the order of `paarSchluessel`, smaller name first, whichever way
    // the train runs.
    expect(findePfad("Aarau", "Luzern", [NUR_ELEKTRISCH, "elektrisch:Luzern|Olten"])?.laenge).toBe(66700);
  });

  it("antwortet auf Abzweige und Unbekanntes mit null und auf den Ort selbst mit nichts", () => {
    expect(findePfad("Olten", "Abzweig Basel SBB Ost")).toBeNull();
    expect(findePfad("Olten", "Nirgends")).toBeNull();
    expect(findePfad("Nirgends", "Olten")).toBeNull();
    expect(findePfadUeber("Olten", "Aarau", ["Nirgends"])).toBeNull();
    // The old name is translated first, so start and destination coincide and `ort` carries
    // today's key.
    expect(findePfad("Olten SCB", "Olten")).toEqual({ ort: "Olten", weg: [], laenge: 0 });
    // A via point equal to the place already reached is skipped, so naming Sissach twice adds
    // nothing.
    expect(findePfadUeber("Olten", "Aarau", ["Sissach", "Sissach"])?.laenge).toBe(50400);
  });

  it("behält Netz und Wege, während Masten gesetzt werden", () => {
    const schluessel = (mast: number) => [
      "elektrobau:Luzern|Olten:v2:m0-" + mast + ":k",
      "baufortschritt:greina:" + mast,
    ];
    const [graph, baum] = [baueNetzgraph(schluessel(1)), alleWege("Olten", schluessel(1))];
    for (let mast = 2; mast < 400; mast++) {
      // `toBe` compares identity: if the mast count entered the cache mark, an equal but newly
      // built graph would come back and fail here.
      expect(baueNetzgraph(schluessel(mast))).toBe(graph);
      expect(alleWege("Olten", schluessel(mast))).toBe(baum);
    }
  });

  it("listet Strecken durch Abzweige nur vom und zum Stamm", () => {
    const nach = (ort: string, ...schluessel: string[]) => streckenAb(ort, schluessel).map((s) => [s.nach, s.laengeM]);
    // Basel Badischer Bahnhof is missing because a branch leads only to the stem; seen from the
    // stem below, both branches are listed.
    expect(nach("Muttenz")).toEqual([
      ["Basel SBB", 4900],
      ["Pratteln", 3600],
    ]);
    expect(nach("Basel SBB")).toEqual([
      ["Muttenz", 4900],
      ["Basel Badischer Bahnhof", 4500],
    ]);
    // Sections keep the order of the net data, so the new tunnel line comes last here.
    expect(nach("Muttenz", "adlertunnel").at(-1)).toEqual(["Liestal", 8400]);
    const [basel] = streckenAb("Muttenz", ["elektrisch:Basel SBB|Muttenz"]);
    expect(basel).toMatchObject({ marke: "elektrifizierung:Basel SBB|Muttenz", elektrisch: true });
  });

  it("findet die nächsten Bahnhöfe durch Abzweige hindurch", () => {
    // The start counts as the first of the two stations, and the junction passed on the way uses
    // up no place. Muttenz, at 4900 m, would be the third.
    const { halte, menge } = umkreis("Basel SBB", knoten, abschnitte, 2);
    expect(halte).toEqual([
      ["Basel SBB", 0],
      ["Basel Badischer Bahnhof", 4500],
    ]);
    expect(menge.has("Abzweig Basel SBB Ost")).toBe(true);
  });

  it("rechnet steile Stücke nach Tarif länger", () => {
    // 7 lies between 5 and 10, so the factor is 1 + 0.5 * (7 - 5) / (10 - 5) = 1.2.
    const tarif = { ab_promille: 5, knick_promille: 10, knick_faktor: 1.5, bei_promille: 20, faktor: 2.5 };
    // 5300 m mit 7 Promille zählen das 1,2-fache.
    expect(alleWege("Pratteln", [], { tarif }).laenge.get("Liestal")).toBeCloseTo(5900 + 5300 * 0.2, 6);
    // The tariff is part of the cache mark, so this plain question does not get the tree from the
    // line before.
    expect(alleWege("Pratteln").laenge.get("Liestal")).toBe(5900);
  });
});

// Turning at Kopf costs 1000 + 1000 + 3000 = 5000. The way through D wins at 4999, while a tie at
// 5000 already goes to the turn.
it.each([
  [4999, 4999],
  [5000, 2000],
  [5001, 2000],
])("nimmt statt einer Wende einen Weg von %i m nur, wenn der Umweg kürzer als drei Kilometer ist", (andere, laenge) => {
  // `laenge` here is the longitude in degrees and hides the expected metres of the same name.
  const ort = (laenge: number, breite: number) => ({ art: "klein" as const, lage: { laenge, breite } });
  const kante = (von: string, nach: string, laenge_m: number): Abschnitt => ({ von, nach, laenge_m });
  setzeTestnetz({
    verlaufDaten: { abschnitte: {} },
    // Von Kopf aus liegen A und C beide im Osten, D liegt zwischen ihnen.
    bahnhofsDaten: { bahnhoefe: { Kopf: ort(8, 47), A: ort(8.01, 47), C: ort(8.01, 47.001), D: ort(8.01, 47.0005) } },
    abschnittsDaten: {
      abschnitte: [
        kante("Kopf", "A", 1000),
        kante("Kopf", "C", 1000),
        kante("A", "D", 2000),
        kante("D", "C", andere - 2000),
      ],
    },
  });
  expect(findePfad("A", "C")?.laenge).toBe(laenge);
});

it("findet dieselben Wege, wenn sich Suchen in Schritten abwechseln", async () => {
  await ladeTestdaten();
  const fahrten = [
    ["Basel SBB", "Königsberg i. Pr. Ostbahnhof"],
    ["Straßburg", "Breslau Hauptbahnhof"],
    ["Genève", "Kiel"],
  ];
  const graph = baueNetzgraph([]);
  const suche = ([von, nach]: string[]) =>
    sucheKuerzesteWege(von, graph, ({ laenge_m }) => laenge_m, WENDE_UMWEG_M, nach);
  const laengen = fahrten.map((fahrt) => rechneDurch(suche(fahrt)).laenge(fahrt[1]));
  // An unreachable destination fails here too, since undefined is not greater than a number. That
  // matters below: the loop would never end on a missing length.
  expect(laengen.every((laenge) => laenge! > 500_000)).toBe(true);
  const offen = fahrten.map(suche);
  const gefunden: (number | undefined)[] = [];
  while (gefunden.filter(Boolean).length < offen.length) {
    offen.forEach((lauf, i) => {
      const schritt = lauf.next();
      // A generator that has finished answers further calls with `done` and no value, so the value
      // is checked too and the length found earlier stays.
      if (schritt.done && schritt.value) gefunden[i] = schritt.value.laenge(fahrten[i][1]);
    });
  }
  expect(gefunden).toEqual(laengen);
});

it("vergisst das am längsten Ungebrauchte", () => {
  const vergessen: string[] = [];
  const speicher = new Kurzspeicher<number>(2, (schluessel) => vergessen.push(schluessel));
  speicher.merke("a", 1);
  speicher.merke("b", 2);
  // Reading "a" makes it the more recently used entry, so adding "c" to the full cache pushes out
  // "b".
  speicher.hole("a");
  speicher.merke("c", 3);
  expect([vergessen, speicher.hole("b"), speicher.hole("a")]).toEqual([["b"], undefined, 1]);
});

it("findet im ganzen Netz gezielt dieselben Wege wie die Suche nach allen Zielen", async () => {
  await ladeTestdaten();
  // Read only after loading, because `bahnhoefe` is replaced when the data changes. Junctions are
  // not in it, and `findePfad` would refuse them as destinations.
  const orte = Object.keys(bahnhoefe);
  const graph = baueNetzgraph([]);
  const meter = ({ laenge_m }: Abschnitt) => laenge_m;
  for (let i = 0; i < 12; i++) {
    // Fixed strides with a remainder spread the samples over the table and pick the same 12 times
    // 8 pairs on every run with the same data.
    const start = orte[(i * 7919) % orte.length];
    const alle = kuerzesteWege(start, graph, meter, WENDE_UMWEG_M);
    for (let j = 1; j <= 8; j++) {
      const ziel = orte[(i * 7919 + j * 1237) % orte.length];
      const pfad = findePfad(start, ziel);
      // Where no route exists both sides are undefined, which counts as agreement; the remaining
      // checks are then skipped.
      expect(pfad?.laenge).toBe(alle.laenge(ziel));
      if (!pfad) continue;
      expect(orteAuf(start, pfad).at(-1)).toBe(ziel);
      const kosten = pfad.laenge + WENDE_UMWEG_M * wendenAuf(pfad.weg).length;
      // Two routes of equal cost may differ in their steps, so the cost is recomputed from length
      // and turns. The fallback of -1 can never match, as costs are not negative.
      expect(kosten).toBeCloseTo(alle.kosten(ziel) ?? -1, 3);
    }
  }
  // Guards against a net that has fallen apart, where the comparisons above would pass with hardly
  // any routes found.
  expect(alleWege("Basel SBB").laenge.size).toBeGreaterThan(orte.length * 0.9);
});

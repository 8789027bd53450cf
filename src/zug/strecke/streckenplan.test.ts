/*
 * Builds route plans from small data sets and checks where each thing lands on the plan's metre
 * line, with the start at 0 and metres growing in the direction of travel. The game data is shared
 * module state, so the test net is loaded before each test, and some tests replace it with a
 * straight line of five places whose numbers can be worked out by hand. The checks mostly call
 * baueStrecke, which computes afresh; the last cases go through the plan cache, where the order of
 * computing, packing, emptying and restoring matters.
 */
import { beforeEach, describe, expect, it } from "vitest";
import type { Abschnitt, Hindernis, Netzbahnhof } from "../daten/netzdaten.ts";
import { leereAlleSpieldaten, setzeSpieldaten, spieldaten } from "../daten/spieldaten.ts";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import {
  baueStrecke,
  holeStreckenplan,
  packeStreckenplan,
  type Streckenplan,
  sucheStreckenplan,
  uebernimmStreckenplan,
} from "./streckenplan.ts";

/**
 * Turns the null for a missing route into an exception, so the tests can read plan fields without
 * a check. A test that expects null calls baueStrecke itself.
 */
const plan = (...angaben: Parameters<typeof baueStrecke>): Streckenplan => {
  const gebaut = baueStrecke(...angaben);
  if (!gebaut) throw new Error("kein Plan");
  return gebaut;
};

/** Eine Gerade nach Osten mit allem, was ein Abschnitt tragen kann; A und D haben noch Nachbarn dahinter. */
function setzeGerade(eigen: Partial<Abschnitt> = {}, orte: Record<string, Netzbahnhof> = {}) {
  // The test net from beforeEach has to go first, or its places and sections could take part in
  // the route search.
  leereAlleSpieldaten();
  const lage = (i: number) => ({ lage: { laenge: 7 + i * 0.05, breite: 47 } });
  // The section between B and C is stored from C to B, so a run from A to C passes it backwards.
  // Both parameters are spread last and so win over the defaults; a place without an entry in orte
  // keeps its 100 m platform.
  setzeSpieldaten({
    bahnhofsDaten: {
      bahnhoefe: Object.fromEntries(
        ["Vor", "A", "B", "C", "Nach"].map((name, i) => [name, { ...lage(i), perron_m: 100, ...orte[name] }]),
      ),
    },
    abschnittsDaten: {
      abschnitte: [
        { von: "Vor", nach: "A", laenge_m: 4000, einzelstuecke: [{ bei_m: 3900, was: "zytturm" }] },
        { von: "A", nach: "B", laenge_m: 4000, einzelstuecke: [{ bei_m: 300, was: "zytturm" }] },
        { von: "C", nach: "B", laenge_m: 4000, ...eigen },
        { von: "C", nach: "Nach", laenge_m: 4000 },
      ],
    },
  });
}

describe("Streckenplan", () => {
  beforeEach(() => setzeTestnetz());

  it("legt Vorlauf, Fahrt und Auslauf auf eine Linie", () => {
    setzeGerade();
    // The lead-in is the smaller of 1500 m and the section behind A. Two sections of 4000 m put
    // the destination at 8000, and 1500 m of run-out make 9500.
    const { vorlaufM, zielM, laengeM, stationen, kanten } = plan("A", "C");
    expect({ vorlaufM, zielM, laengeM }).toEqual({ vorlaufM: 1500, zielM: 8000, laengeM: 9500 });
    expect(
      stationen.map(({ schluessel, vonM, bisM, istStart, istZiel }) => [schluessel, vonM, bisM, istStart, istZiel]),
    ).toEqual([
      ["A", -50, 50, true, false],
      ["B", 3950, 4050, false, false],
      ["C", 7950, 8050, false, true],
    ]);
    // Edges keep their full length: the one behind the start begins at -4000, although the lead-in
    // covers just 1500 m of it.
    expect(kanten.map(({ kennung, vonM, rueckwaerts }) => [kennung, vonM, rueckwaerts])).toEqual([
      ["Vor>A", -4000, false],
      ["A>B", 0, false],
      ["C>B", 4000, true],
      ["C>Nach", 8000, false],
    ]);
  });

  // The section lies from 4000 to 8000 and is passed backwards, so data metre m lands at 8000 - m,
  // and the two ends of a range swap places.
  it("spiegelt einen gegen die Daten befahrenen Abschnitt", () => {
    setzeGerade({
      steigungen: [{ von_m: 0, bis_m: 1000, promille: 12 }],
      kurven: [{ von_m: 500, bis_m: 700, radius_m: 300, richtung: "left" }],
      bauwerke: [{ art: "tunnel", bei_m: 1500, laenge_m: 500, name: "T" }],
      landschaft: [
        { bis_m: 1000, art: "stadt_kern" },
        { bis_m: 3000, art: "ufer", fluss: "Reuss" },
        { bis_m: 4000, art: "stadt_dicht" },
      ],
      hindernisse: [{ von_m: 100, bis_m: 300, art: "schneeverwehung", id: "alt", name: "Wehe" }],
    });
    const { steigungen, kurven, bauwerke, landschaft, hindernisse } = plan("A", "C");
    // Metres 0 to 1000 become 7000 to 8000. A climb of 12 per mille becomes a descent, just as the
    // left-hand curve below becomes a right-hand one.
    expect(steigungen).toEqual([{ vonM: 7000, bisM: 8000, promille: -12 }]);
    expect(kurven).toEqual([{ vonM: 7300, bisM: 7500, radiusM: 300, richtung: "right" }]);
    // A tunnel is placed by its end in the direction of travel. In the data it covers 1000 to
    // 1500, in the plan 6500 to 7000, so beiM is 7000 and not 8000 - 1500 = 6500.
    expect(bauwerke).toMatchObject([{ beiM: 7000, laenge_m: 500 }]);
    // The river bank lies between two town zones here and comes out as stadtufer.
    expect(landschaft.map(({ art, vonM, bisM }) => [art, vonM, bisM])).toEqual([
      ["stadt_dicht", 4000, 5000],
      ["stadtufer", 5000, 7000],
      ["stadt_kern", 7000, 8000],
    ]);
    // The identifier is built from the section's ends in data order and von_m, not from the id in
    // the data, so it does not depend on the direction of travel.
    expect(hindernisse).toMatchObject([{ vonM: 7700, bisM: 7900, weheId: "C-B@100", weheVon: 100, weheRueck: true }]);
  });

  it("behält von einem doppelten Wahrzeichen das zwischen Start und Ziel", () => {
    setzeGerade();
    // The two towers lie at -4000 + 3900 = -100 and at 300. Both are inside the plan, since the
    // lead-in reaches back to -1500, so trimming the ends alone would not drop the first.
    expect(plan("A", "C").einzelstuecke.map(({ beiM }) => beiM)).toEqual([300]);
  });

  it("zeigt an jeder Stelle, was aus ihr geworden ist", () => {
    const stelle = { von_m: 1000, bis_m: 1100, art: "weggerissen", name: "Brücke fort", gesperrt: true } as const;
    setzeGerade({ hindernisse: [stelle, { von_m: 2000, bis_m: 2100, art: "steinschlag", erstNach: "C-B@1000" }] });
    // The double negation turns absent optional flags into false, so that the tuples can be
    // compared exactly.
    const stellen = (...schluessel: string[]) =>
      plan("A", "C", schluessel).hindernisse.map(({ name, gesperrt, baustelle }) => [name, !!gesperrt, !!baustelle]);
    expect(stellen()).toEqual([["Brücke fort – gesperrt", true, false]]);
    expect(stellen("freigeraeumt:C-B@1000", "bauauftrag:stelle:C-B@1000")).toEqual([
      ["Brücke fort – freigeräumt", false, true],
    ]);
    // Once the first spot is repaired it vanishes, and the rockfall waiting for it through
    // erstNach appears. That one has no name in the data, hence undefined.
    expect(stellen("repariert:C-B@1000")).toEqual([[undefined, false, false]]);
    expect(stellen("repariert:C-B@1000", "eingestuerzt:C-B@2000")[0][0]).toBe("Eingestürzte Brücke – gesperrt");
  });

  it("stellt Werksgelände und eine Grenzwache auf", () => {
    setzeGerade(
      {
        landschaft: [
          { bis_m: 3800, art: "feld_offen" },
          { bis_m: 4000, art: "tunnel" },
        ],
      },
      { B: { werk: { umkreis_m: 500, zone: "industrie_schwer" } }, C: { land: "DE" } },
    );
    const { landschaft, einzelstuecke, werke } = plan("A", "C");
    // B lies at 4000, so a radius of 500 m gives 3500 to 4500. The works zone replaces the open
    // field there but leaves the tunnel from 4000 to 4200 alone, which splits it in two.
    expect(werke).toMatchObject([{ schluessel: "B", vonM: 3500, bisM: 4500, laendlich: false }]);
    expect(landschaft.map(({ art, vonM, bisM }) => [art, vonM, bisM])).toEqual([
      ["industrie_schwer", 3500, 4000],
      ["tunnel", 4000, 4200],
      ["industrie_schwer", 4200, 4500],
      ["feld_offen", 4500, 8000],
    ]);
    // The guard post stands between B at 4000 and C at 8000, the section on which the country
    // changes. It is added only while the plan has no zollhaus.
    expect(einzelstuecke.find(({ was }) => was === "grenzwachtposten")?.beiM).toBe(5600);
  });

  it("läuft hinter dem Ziel geradeaus weiter, auch wenn der Ort hinter einer Wende gerader liegt", () => {
    setzeGerade();
    const { bahnhofsDaten, abschnittsDaten } = spieldaten;
    // Coordinates are pairs of longitude and latitude, the order the track course below uses as
    // well.
    const [c, nach] = [bahnhofsDaten.bahnhoefe.C, bahnhofsDaten.bahnhoefe.Nach].map(({ lage }): [number, number] => [
      lage!.laenge,
      lage!.breite,
    ]);
    setzeSpieldaten({
      bahnhofsDaten: { bahnhoefe: { ...bahnhofsDaten.bahnhoefe, Ab: { lage: { laenge: 7.17, breite: 47.03 } } } },
      abschnittsDaten: { abschnitte: [...abschnittsDaten.abschnitte, { von: "C", nach: "Ab", laenge_m: 4000 }] },
      // Das Gleis nach „Nach“ beginnt rückwärts und holt im Bogen aus.
      verlaufDaten: { abschnitte: { "C|Nach": [c, [7.14, 47.001], [7.14, 47.01], nach] } },
    });
    // The run-out is laid after the route itself, so it is the last edge. As the crow flies Nach
    // lies exactly ahead, but its track leaves C westwards, so the first stretch of track has to
    // decide.
    expect(plan("A", "C").kanten.at(-1)?.kennung).toBe("C>Ab");
  });

  it("hat am Gleisende einen Bahnsteig für beide Richtungen, und das Gleis hört am Ort auf", () => {
    const { laengeM, zielM, zielIstKopfbahnhof, stationen } = plan("Olten", "Luzern");
    expect(zielIstKopfbahnhof).toBe(true);
    // No run-out is added at a terminus, so plan and route end at the same metre.
    expect(laengeM).toBe(zielM);
    expect(stationen.at(-1)).toMatchObject({ vonM: zielM - 210, bisM: zielM - 10 });
    const zurueck = plan("Luzern", "Olten");
    expect(zurueck.vorlaufM).toBe(0);
    expect(zurueck.stationen[0]).toMatchObject({ vonM: 10, bisM: 210 });
    // Going to Luzern and back reaches it at the same metre as the single trip. The buffer stop
    // lies 10 m beyond the platform, which is the end of the track.
    const [wende] = plan("Olten", "Olten", [], true, ["Luzern"]).wenden;
    expect(wende).toEqual({ bahnhof: "Luzern", vonM: zielM - 210, bisM: zielM - 10, prellbockM: zielM });
  });

  it("lässt den Bahnsteig am alten Gleisende liegen, wenn ein Neubau von dort weiterführt", () => {
    setzeGerade();
    const alte = spieldaten.abschnittsDaten.abschnitte;
    // The section from C to Nach now needs the key "neubau"; without it C is the end of the line.
    setzeSpieldaten({ abschnittsDaten: { abschnitte: [...alte.slice(0, 3), { ...alte[3], variante: "neubau" }] } });
    /** Wo er liegt, von C aus auf dem Gleis nach B gemessen; `ortM` ist C im Plan, `nachB` die Richtung dorthin. */
    const steig = (ortM: number, nachB: 1 | -1, ...angaben: Parameters<typeof baueStrecke>) => {
      const { vonM, bisM } = plan(...angaben).stationen.find(({ schluessel }) => schluessel === "C")!;
      // Multiplying by -1 reverses the two ends, so they are sorted again. With C at 8000, a
      // platform from 7890 to 7990 gives 10 to 110.
      return [vonM, bisM].map((m) => nachB * (m - ortM)).sort((a, b) => a - b);
    };
    expect(steig(8000, -1, "A", "C")).toEqual([10, 110]);
    expect(steig(0, 1, "C", "A")).toEqual([10, 110]);
    // Danach behält er seine Mitte und reicht bis über den Ort, an dem jede Fahrt beginnt.
    const offen = ["neubau"];
    // The middle stays at 60, and the length grows from 100 to 142 m: 60 - 71 = -11 and 60 + 71 =
    // 131.
    expect(steig(8000, -1, "A", "C", offen)).toEqual([-11, 131]);
    expect(steig(0, 1, "C", "A", offen)).toEqual([-11, 131]);
    expect(steig(0, -1, "C", "Nach", offen)).toEqual([-11, 131]);
    expect(steig(4000, 1, "Nach", "C", offen)).toEqual([-11, 131]);
    expect(steig(8000, -1, "A", "Nach", offen)).toEqual([-11, 131]);
    expect(steig(4000, 1, "Nach", "A", offen)).toEqual([-11, 131]);
    expect(plan("A", "C", offen)).toMatchObject({ zielM: 8000, laengeM: 9500, zielIstKopfbahnhof: false });
    expect(plan("A", "C")).toMatchObject({ laengeM: 8000, zielIstKopfbahnhof: true });
    // Auch das Einfahrsignal bleibt stehen.
    const signalVor = (...angaben: Parameters<typeof baueStrecke>) =>
      plan(...angaben).signale.find(({ schluessel }) => schluessel === "C")?.beiM;
    // The signal is measured from the place and not from the platform's edge, so the longer
    // platform does not shift it.
    expect(signalVor("A", "C", offen)).toBe(signalVor("A", "C"));
    expect(signalVor("A", "Nach", offen)).toBe(signalVor("A", "C"));
  });

  it("nennt Weichen, Wenden und den anderen Zweig", () => {
    const fahrt = plan("Muttenz", "Stein", [], true, ["Liestal", "Pratteln"]);
    expect(fahrt.wenden.map(({ bahnhof }) => bahnhof)).toContain("Liestal");
    const [weiche] = plan("Basel SBB", "Muttenz").abzweige;
    expect(weiche).toMatchObject({ beiM: 1200, seite: "vorn", nach: "Basel Badischer Bahnhof" });
    expect(plan("Muttenz", "Basel SBB").abzweige[0]).toMatchObject({ seite: "hinten" });
  });

  it("nennt eine Spitzkehre einmal, obwohl beide Strecken zu ihr sie kennen", () => {
    const kehre: Hindernis = { von_m: 0, bis_m: 30, art: "spitzkehre", name: "Spitzkehre B", kopf_bahnhof: "B" };
    const lage = (laenge: number) => ({ lage: { laenge, breite: 47 }, perron_m: 100 });
    leereAlleSpieldaten();
    setzeSpieldaten({
      bahnhofsDaten: { bahnhoefe: { A: lage(7), B: lage(7.05), C: lage(7.01) } },
      abschnittsDaten: {
        abschnitte: [
          { von: "B", nach: "A", laenge_m: 4000, hindernisse: [kehre] },
          { von: "B", nach: "C", laenge_m: 4000, hindernisse: [kehre] },
        ],
      },
    });
    const fahrt = plan("A", "C");
    expect(fahrt.wenden.map(({ bahnhof }) => bahnhof)).toEqual(["B"]);
    // In the data each section has the reversal at 0 to 30 from B. With B at 4000 that is 3970 to
    // 4000 on the way in and 4000 to 4030 on the way out, joined into one entry.
    expect(fahrt.hindernisse).toMatchObject([{ name: "Spitzkehre B", vonM: 3970, bisM: 4030 }]);
  });

  it("führt Draht über elektrische Abschnitte und die Masten einer Strecke im Bau", () => {
    // The list may also hold wire around electrified stations, which overlaps the section, so the
    // test looks for one entry rather than the whole list.
    expect(plan("Aarau", "Olten").fahrleitung).toContainEqual({ vonM: 0, bisM: 13200 });
    const bau = plan("Liestal", "Sissach", ["elektrifizierung:Liestal|Sissach", "elektrobau:Liestal|Sissach:v2:m5:k"]);
    expect(bau.ohneTelegraf).toEqual([{ vonM: 0, bisM: 7200 }]);
    expect(bau.elektroBau!.map(({ meterM }) => meterM)).toEqual(
      bau.elektroBau!.map(({ meterM }) => meterM).sort((a, b) => a - b),
    );
    // Masts in stations are left out, as they can be set independently of the one named in the
    // key.
    expect(bau.elektroBau!.filter(({ gesetzt, bahnhof }) => gesetzt && !bahnhof).map(({ nummer }) => nummer)).toEqual([
      5,
    ]);
    expect(plan("Liestal", "Sissach", ["elektrisch:Liestal|Sissach"]).elektroBau).toBeUndefined();
  });

  it("bleibt ohne Schritte am Ort, und ohne Weg gibt es keinen Plan", () => {
    const hier = plan("Muttenz", "Muttenz");
    expect(hier).toMatchObject({ zielM: 0, laengeM: 1500, kanten: [] });
    // Without steps no track is laid, so the end of the start platform is capped at 0.
    expect(hier.stationen).toMatchObject([{ vonM: 0, bisM: 0 }]);
    // The 1500 m above are run-out, which is added even at a terminus if the route has no steps;
    // without run-out nothing remains.
    expect(plan("Muttenz", "Muttenz", [], false).laengeM).toBe(0);
    expect(baueStrecke("Muttenz", "Nirgends")).toBeNull();
  });

  it("baut dieselben Pläne, wenn sich zwei Rechnungen in Schritten abwechseln", () => {
    const fahrten = [
      { von: "Muttenz", nach: "Luzern" },
      { von: "Aarau", nach: "Basel SBB" },
    ];
    const offen = fahrten.map((fahrt) => sucheStreckenplan(fahrt, []));
    let stand = offen.map((lauf) => lauf.next());
    // A finished generator must not be advanced again: next() would then give undefined and lose
    // the plan it returned.
    while (stand.some(({ done }) => !done))
      stand = stand.map((schritt, i) => (schritt.done ? schritt : offen[i].next()));
    setzeTestnetz();
    expect(stand.map(({ value }) => value)).toEqual(fahrten.map(({ von, nach }) => plan(von, nach)));
  });

  it("baut das Gleis zur Baustelle bis vor das Portal", () => {
    // The portal is at 1400. The track stops 1 m before it at 1399, the board stands 1 m further
    // back at 1398, and progress 4 counts in tenths, giving 0.4.
    const fahrt = plan("Muttenz", "baustelle:adlertunnel", ["baufortschritt:adlertunnel:4"]);
    expect(fahrt).toMatchObject({
      nachBahnhof: "baustelle:adlertunnel",
      zielM: 1399,
      laengeM: 1399,
      zielIstKopfbahnhof: true,
      baugleis: { variante: "adlertunnel", portalM: 1400, tafelM: 1398 },
    });
    expect(fahrt.stationen.map(({ schluessel }) => schluessel)).toEqual(["Muttenz"]);
    expect(fahrt.bauwerke.at(-1)).toMatchObject({ art: "tunnelbau", name: "Adlertunnel", anteil: 0.4 });
    expect(baueStrecke("Olten", "baustelle:adlertunnel")).toBeNull();
  });
  it.each([
    ["Aarau", "Olten", []],
    ["Liestal", "Sissach", ["elektrobau:Liestal|Sissach:v2:m5:k", "elektrifizierung:Liestal|Sissach"]],
    ["Muttenz", "baustelle:adlertunnel", ["baufortschritt:adlertunnel:4"]],
  ])("%s–%s: ein aufgehobener Plan gilt beim nächsten Besuch wie der gerechnete", (von, nach, freischaltungen) => {
    const gerechnet = holeStreckenplan({ von, nach }, freischaltungen);
    // Packing takes the plan from the cache and gives null if it is not there, so it has to be
    // computed first.
    const text = JSON.stringify(packeStreckenplan({ von, nach }, freischaltungen));
    // Emptying the data comes before the restore, because a change of data also clears the plan
    // cache. After it there is no net to compute from, so the result below can only be the
    // restored plan.
    leereAlleSpieldaten();
    uebernimmStreckenplan(JSON.parse(text));
    // The cache key sorts the unlocks, so their reversed order still finds the same plan.
    expect(holeStreckenplan({ von, nach }, freischaltungen.toReversed())).toEqual(gerechnet);
  });
});

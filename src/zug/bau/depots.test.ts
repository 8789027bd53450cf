/*
 * Checks where depots may be built and where engines can be had, and then how a player's building
 * state is exchanged with that of the company. That state travels as keys with a prefix: "d:" for
 * depots, "l:" for engine stations and "f:" for entries in freischaltungen. Most functions change
 * the state they receive and return whether anything changed, so several cases call them twice and
 * expect false the second time. Both halves meet when a shared depot vanishes and its engines have
 * to stay somewhere.
 */
import { beforeEach, describe, expect, it } from "vitest";
import { setzeTestnetz } from "../daten/testnetz.testhilfe.ts";
import type { Spielzustand } from "../spielzustand.ts";
import type { Bauauftrag } from "./bauauftraege.ts";
import { depotAngebote, lokOrte, lokStehtIn, merkeLokDepot, richteDepotsEin, stehtDaheim } from "./depotorte.ts";
import {
  benenneSchluesselUm,
  gesellschaftsSchluessel,
  loeseGesellschaftsBau,
  raeumeDepotMarken,
  raeumeLokstationsMarken,
  schluesselDifferenz,
  setzeGesellschaftsSchluessel,
  wendeBaustandAn,
} from "./gesellschaftsbau.ts";

const TAG_MS = 86400000;

// The net is set up afresh before each test. The identifier change from "alt" to "neu" drives the
// renaming cases further down.
beforeEach(() =>
  setzeTestnetz({
    einwohner: { schweiz: { "Basel SBB": 101200, Luzern: 29300, Liestal: 5400 }, uebrige: {} },
    umlegungen: {
      tabellen: [],
      kennungen: { alt: "neu" },
      halte1903: { halte: [], entfernen: [], umbenennen: [] },
    },
  }),
);

/**
 * Holds only the fields these tests need, hence the cast. A field in teil replaces the default as
 * a whole; lists are not merged.
 */
function spiel(teil: Partial<Spielzustand> = {}): Spielzustand {
  return {
    depots: ["Basel SBB"],
    lokDepots: {},
    lokAbgestellt: {},
    besesseneZugtypen: ["rocket", "tiger"],
    aktuellerZugtypName: "rocket",
    freischaltungen: [],
    zugLadung: [],
    ...teil,
  } as Spielzustand;
}

const gesellschaft = (teil: Partial<NonNullable<Spielzustand["gesellschaftsBau"]>> = {}) => ({
  id: 1,
  seit_ms: 0,
  von: {},
  ...teil,
});
const AUFTRAG: Bauauftrag = {
  art: "stelle",
  ziel: "alt",
  name: "Steinschlag",
  bahnhoefe: [],
  liefern: {},
  abfahren: {},
  gesamtWagen: 1,
};
/**
 * One entry of the shared state: s is the key, da says whether it exists or has been withdrawn,
 * and von names who reported it.
 */
const eintrag = (s: string, da = true, von = "Anna") => ({ s, da, von, ms: 5 });

describe("Depots", () => {
  it("stehen nur an großen Stadtbahnhöfen und nirgends doppelt", () => {
    // Distances in metres, deliberately not in ascending order, so that the expected list also
    // proves the sorting. Two of the four places do not qualify for a depot.
    const laenge = new Map([
      ["Luzern", 95000],
      ["Olten", 40000],
      ["Basel Badischer Bahnhof", 4500],
      ["Liestal", 14000],
    ]);
    expect(depotAngebote(spiel(), laenge)).toEqual([
      { bahnhof: "Olten", km: 40 },
      { bahnhof: "Luzern", km: 95 },
    ]);
    // A depot of the company blocks the place just like one's own, so Olten drops out.
    const zustand = spiel({ gesellschaftsBau: gesellschaft({ depots: ["Olten"] }) });
    expect(depotAngebote(zustand, laenge).map(({ bahnhof }) => bahnhof)).toEqual(["Luzern"]);
  });

  it("werden beim Start ergänzt: Heimat vorn, jede Lok irgendwo", () => {
    // The tiger is parked in Aarau and therefore gets no home depot. The rocket is nowhere to be
    // had and is assigned to Luzern.
    const zustand = spiel({ depots: ["Olten"], startort: "Luzern", lokAbgestellt: { tiger: "Aarau" } });
    richteDepotsEin(zustand);
    expect(zustand).toMatchObject({ depots: ["Luzern", "Olten"], lokDepots: { rocket: ["Luzern"] } });
    expect(zustand.lokDepots.tiger).toBeUndefined();
    // The station name is in lower case, so the comparison works only after bahnhofSchluesselVon
    // has turned it into the key.
    expect(stehtDaheim({ ...zustand, zugStehtInBahnhof: true, aktuellerBahnhofName: "luzern" })).toBe(true);
  });

  it("lassen beim Verschwinden Loks stehen, die nirgends sonst Platz haben", () => {
    const zustand = spiel({
      depots: ["Basel SBB", "Olten"],
      lokDepots: { rocket: ["Olten"], tiger: ["Olten"], emma: ["Olten", "Basel SBB"] },
      besesseneZugtypen: ["rocket", "tiger", "emma"],
    });
    setzeGesellschaftsSchluessel(zustand, "d:Olten", false);
    // Only the tiger is parked. The rocket is the engine in use, and emma still has a place in
    // Basel SBB.
    expect(zustand.lokAbgestellt).toEqual({ tiger: "Olten" });
    // A parked engine does not count as standing in Olten while the place has neither depot nor
    // engine station.
    expect([lokStehtIn(zustand, "tiger", "Olten"), lokOrte(zustand, "emma")]).toEqual([false, ["Basel SBB"]]);
    // An engine station at the same place is enough to make the parked tiger available again.
    setzeGesellschaftsSchluessel(zustand, "l:Olten", true);
    expect(lokStehtIn(zustand, "tiger", "Olten")).toBe(true);
    // The first call enters Olten and clears the parking mark. The second finds nothing left to
    // change, and Aarau is refused because it has no place for engines.
    expect(merkeLokDepot(zustand, "tiger", "Olten")).toBe(true);
    expect([merkeLokDepot(zustand, "tiger", "Olten"), merkeLokDepot(zustand, "tiger", "Aarau")]).toEqual([
      false,
      false,
    ]);
    expect(zustand).toMatchObject({ lokDepots: { tiger: ["Olten"] }, lokAbgestellt: {} });
  });
});

describe("Austausch mit der Gesellschaft", () => {
  it("meldet weder Heimatdepot noch Bauaufträge und nimmt nur Vergängliches zurück", () => {
    const zustand = spiel({
      depots: ["Basel SBB", "Olten"],
      lokstationen: ["Liestal"],
      freischaltungen: [
        "sperren-beachten",
        "repariert:a",
        "bauauftrag:stelle:b",
        "baufortschritt:x:3",
        "eingestuerzt:c",
      ],
    });
    const jetzt = gesellschaftsSchluessel(zustand);
    // The list is sorted. The home depot, the job, its progress and the "sperren-beachten" setting
    // stay out of it.
    expect(jetzt).toEqual(["d:Olten", "f:eingestuerzt:c", "f:repariert:a", "l:Liestal"]);
    // Without an earlier list the collapse is not reported as new; with one, as in the next check,
    // it is.
    expect(schluesselDifferenz(undefined, jetzt)).toEqual({ neu: ["d:Olten", "f:repariert:a", "l:Liestal"], weg: [] });
    // Of the three keys that are gone, only the cleared site is withdrawn. The repair and the
    // depot in Luzern stay with the company.
    expect(schluesselDifferenz(["f:repariert:z", "f:freigeraeumt:z", "d:Luzern", "l:Liestal"], jetzt)).toEqual({
      neu: ["d:Olten", "f:eingestuerzt:c", "f:repariert:a"],
      weg: ["f:freigeraeumt:z"],
    });
  });

  it("übernimmt, was andere gebaut haben, ohne eigene Depots doppelt zu führen", () => {
    const zustand = spiel({ freischaltungen: ["eingestuerzt:c"], gesellschaftsBau: gesellschaft() });
    // Keeps the old array so that the test can show further down that the list is replaced and not
    // extended in place.
    const liste = zustand.freischaltungen;
    const neue = [
      eintrag("d:Basel SBB"),
      eintrag("d:Olten"),
      eintrag("f:repariert:alt"),
      eintrag("f:eingestuerzt:c"),
      eintrag("f:repariert:eigen", true, "ich"),
    ];
    expect(wendeBaustandAn(zustand, neue, "ich")).toBe(true);
    // Basel SBB is already the player's own depot and is left out of the shared list. The repair
    // reported under "alt" is stored under "neu", together with who made it.
    expect(zustand.gesellschaftsBau).toMatchObject({
      depots: ["Olten"],
      von: { "f:repariert:neu": { von: "Anna", ms: 5 } },
    });
    expect(zustand.freischaltungen).toEqual(["eingestuerzt:c", "repariert:neu", "repariert:eigen"]);
    expect(liste).toEqual(["eingestuerzt:c"]);
    expect(wendeBaustandAn(zustand, neue, "ich")).toBe(false);
    // A withdrawal removes the repair by Anna, but not the one the player reported.
    expect(
      wendeBaustandAn(zustand, [eintrag("f:repariert:eigen", false), eintrag("f:repariert:neu", false)], "ich"),
    ).toBe(true);
    expect(zustand.freischaltungen).toEqual(["eingestuerzt:c", "repariert:eigen"]);
    // Without gesellschaftsBau in the state nothing is taken over.
    expect(wendeBaustandAn(spiel(), neue, "ich")).toBe(false);
  });

  // The repair by Anna is lost after 6 days and kept after 8, so the limit lies in between. The
  // collapse stays and the electrification goes in both cases.
  it.each([
    [6, ["eigen", "eingestuerzt:c"]],
    [8, ["eigen", "eingestuerzt:c", "repariert:a"]],
  ])("lässt beim Austritt nach %d Tagen %j", (tage, bleibt) => {
    const von = { von: "Anna", ms: 5 };
    const zustand = spiel({
      freischaltungen: ["eigen", "eingestuerzt:c", "repariert:a", "elektrifizierung:a|b"],
      lokDepots: { tiger: ["Olten"] },
      bauauftraege: { "stelle:x": { ...AUFTRAG, ziel: "x" } },
      gesellschaftsBau: gesellschaft({
        von: { "f:eingestuerzt:c": von, "f:repariert:a": von, "f:elektrifizierung:a|b": von },
        depots: ["Olten"],
        auftragVon: { "stelle:x": "Anna" },
      }),
    });
    // Membership starts at seit_ms 0, so the time passed in is also its length.
    expect(loeseGesellschaftsBau(zustand, tage * TAG_MS)).toBe(true);
    expect(zustand.freischaltungen).toEqual(bleibt);
    // The depot in Olten belonged to the company. Once it is gone, the tiger has no other place
    // and remains parked there.
    expect(zustand.lokAbgestellt).toEqual({ tiger: "Olten" });
    // The only job came from Anna, so it goes too, and the field is removed instead of left empty.
    expect([zustand.gesellschaftsBau, zustand.bauauftraege]).toEqual([undefined, undefined]);
  });

  it("folgt neuen Stellenkennungen in allen Schlüsseln und im Schutt an Bord", () => {
    const zustand = spiel({
      freischaltungen: ["repariert:alt", "repariert:neu", "freigeraeumt:alt"],
      bauauftraege: { "stelle:alt": { ...AUFTRAG } },
      zugLadung: [
        { gut: "Schutt", menge: 1, kaufpreis_je: 0, schutt: { von: "Steinschlag", ziel: "alt", abnehmer: [] } },
      ],
      gesellschaftsBau: gesellschaft({ auftraege: { "stelle:alt": { liefern: {}, abfahren: {} } } }),
    });
    expect(benenneSchluesselUm(zustand)).toBe(true);
    // The renamed repair coincides with one already present, and only one of the two remains.
    expect(zustand.freischaltungen).toEqual(["repariert:neu", "freigeraeumt:neu"]);
    expect(zustand.bauauftraege).toEqual({ "stelle:neu": { ...AUFTRAG, ziel: "neu" } });
    expect(zustand.zugLadung[0].schutt?.ziel).toBe("neu");
    // serverSchluessel remembers under the new key which old key the job had.
    expect(zustand.gesellschaftsBau).toMatchObject({
      auftraege: { "stelle:neu": {} },
      serverSchluessel: { "stelle:neu": "stelle:alt" },
    });
    expect(benenneSchluesselUm(zustand)).toBe(false);
  });

  it("trennt in älteren Spielständen eigene und gemeinsame Depots", () => {
    const von = { von: "Anna", ms: 5 };
    // Here the origin marks still list depots and engine stations, and the shared places also
    // appear among the player's own depots.
    const zustand = spiel({
      depots: ["Basel SBB", "Olten", "Liestal"],
      gesellschaftsBau: gesellschaft({ von: { "d:Basel SBB": von, "d:Olten": von, "l:Liestal": von, "f:x": von } }),
    });
    raeumeDepotMarken(zustand);
    raeumeLokstationsMarken(zustand);
    expect(zustand.depots).toEqual(["Basel SBB"]);
    // Olten moves to the shared depots, while Basel SBB as home stays the player's own. Liestal
    // ends up in neither list, and of the marks only the "f:" one remains.
    expect(zustand.gesellschaftsBau).toEqual(gesellschaft({ von: { "f:x": von }, depots: ["Olten"] }));
  });
});

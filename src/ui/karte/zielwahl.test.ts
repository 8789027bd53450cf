/*
 * Tests the map's knowledge of places and routes against a real test game: the net with its
 * tracks, the choice and rating of goals, the yield of a load, compensation for changed routes and
 * the trains of other players. Most tests read one shared game standing in Olten with Luzern as
 * its goal. Tests that move the train or spend money create their own game, and the one that
 * alters the load of the shared game puts it back at its end. Expected values are mostly derived
 * from other functions of the game, so map and game cannot drift apart.
 */
import { beforeAll, describe, expect, it } from "vitest";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../../spiel/testspiel.testhilfe.ts";
import { abschnitte } from "../../zug/netz/netz.ts";
import { findePfad } from "../../zug/netz/pfade.ts";
import { BAUGLEIS } from "../../zug/netz/varianten.ts";
import { streckenName } from "../../zug/strecke/profil.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import type { Warenauftrag } from "../../zug/waren/warenauftraege.ts";
import { gleisVon, holeKartennetz, wegUeber } from "./kartennetz.ts";
import { ladungsertrag } from "./ladungsertrag.ts";
import { findeMitspieler } from "./mitspielerzuege.ts";
import {
  beurteileZiel,
  entschaedigungBeiWegpunkt,
  fahrtFolge,
  findeGenannte,
  findeZug,
  listeBenannte,
  ohneWegpunkt,
  planeWeg,
} from "./zielwahl.ts";

let spiel: Spiel;
beforeAll(async () => {
  // Built once for the whole file, with a minute allowed for it. Whoever changes its state must
  // restore it, or later tests see the change.
  spiel = await neuesTestspiel({ ort: "Olten", ziel: "Luzern" });
}, 60_000);

describe("Kartennetz", () => {
  it("zeigt jeden Abschnitt und verbindet große Bahnhöfe mit wenigen starken Linien", () => {
    const { gleise, ortNach } = holeKartennetz();
    expect(gleise).toHaveLength(abschnitte.length);
    const fern = gleise.filter((gleis) => gleis.fern).length / gleise.length;
    expect(fern).toBeGreaterThan(0.1);
    expect(fern).toBeLessThan(0.5);
    // y grows southwards on the sheet, and Luzern lies south of Olten.
    expect(ortNach.get("Luzern")!.y).toBeGreaterThan(ortNach.get("Olten")!.y);
  });

  it("legt eine Fahrt ohne Sprünge auf das Blatt, in beiden Richtungen", () => {
    const netz = holeKartennetz();
    const folge = fahrtFolge(spiel.strecke);
    expect(folge.at(-1)).toBe("Luzern");
    // The way is laid in both directions, because a section drawn the wrong way round would show
    // up as a jump between its neighbours.
    for (const orte of [folge, folge.toReversed()]) {
      const zug = wegUeber(netz, orte);
      for (let i = 2; i < zug.length; i += 2) {
        // 6 units on the sheet are 0.06 degrees of longitude; a larger gap between two points
        // counts as a jump.
        expect(Math.hypot(zug[i] - zug[i - 2], zug[i + 1] - zug[i - 1])).toBeLessThan(6);
      }
    }
    // Only a single section between two places counts as a track, and Olten and Luzern are further
    // apart than that.
    expect(gleisVon(netz, "Olten", "Luzern")).toBeNull();
  });

  it("zeigt auch den Zug, der auf einem Baugleis steht", async () => {
    const netz = holeKartennetz();
    const { x, y } = netz.ortNach.get("Muttenz")!;
    for (const ziel of [`${BAUGLEIS}adlertunnel`, "Pratteln"]) {
      const zug = findeZug(await neuesTestspiel({ ort: "Muttenz", ziel }), netz);
      // closeTo with 0 digits allows less than half a unit on the sheet. Both trains stand in
      // Muttenz, so the building track must give the same spot as the ordinary line.
      expect([zug?.x, zug?.y]).toEqual([expect.closeTo(x, 0), expect.closeTo(y, 0)]);
    }
  });
});

describe("Zielwahl", () => {
  it("nennt den Weg, den der Zug nähme, und seine Länge", () => {
    const { weg } = planeWeg(spiel, "Bern");
    expect(weg?.folge[0]).toBe("Olten");
    expect(weg?.folge.at(-1)).toBe("Bern");
    // The way may be longer than the path found in the net, but not shorter; 0.01 km leaves room
    // for rounding.
    expect(weg!.km).toBeGreaterThanOrEqual(findePfad("Olten", "Bern")!.laenge / 1000 - 0.01);
    // Without a way there is only a reason, and no weg at all.
    expect(planeWeg(spiel, "Nirgendwo")).toEqual({ grund: "Dorthin führt kein Weg" });
  });

  it("schlägt vor, was der Spieler kennt, das Nächste zuerst und den Ort, an dem er steht, am Schluss", () => {
    const liste = listeBenannte(spiel);
    const bekannt = spiel.benannteBahnhoefe();
    expect(liste.length).toBeGreaterThan(100);
    expect(liste.every(({ schluessel }) => bekannt.has(schluessel))).toBe(true);
    // Entries without km drop out here, so weite has the length of the measured part of the list.
    const weite = liste.flatMap(({ km }) => km ?? []);
    expect(weite).toEqual(weite.toSorted((a, b) => a - b));
    // What follows the measured entries is just the place where the player stands, and it carries
    // no distance.
    expect(liste.slice(weite.length)).toEqual([{ schluessel: "Olten", name: "Olten" }]);
  });

  it("misst unterwegs vom Zug, wie die Tafel des Orts", async () => {
    const faehrt = await neuesTestspiel({ ort: "Olten", ziel: "Luzern" });
    // These three fields together put the train 12 km out on the line; with the station fields
    // left as they were it would still count as standing in Olten.
    Object.assign(faehrt.zustand, { streckePositionM: 12_000, zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
    const km = (ort: string) => findeGenannte(faehrt, ort)[0].km;
    for (const ort of ["Sursee", "Emmenbrücke", "Rotkreuz"]) {
      expect(km(ort)).toBeCloseTo(planeWeg(faehrt, ort).weg!.km, 3);
    }
    // Compared exactly, not roughly: list and display must show the same remaining distance to the
    // goal.
    expect(km("Luzern")).toBe(faehrt.anzeige().verbleibendM / 1000);
    // The place left behind is measured too, backwards along the way already travelled.
    expect(km("Olten")).toBeCloseTo(12, 0);
  });

  it("zählt zu einem Ort, dessen Linie erst vor dem Zug abzweigt, nicht vom nächsten Bahnhof zurück", async () => {
    const faehrt = await neuesTestspiel({ ort: "Kemptthal", ziel: "Winterthur" });
    const km = () => findeGenannte(faehrt, "Töss")[0].km!;
    const vomBahnhof = km();
    Object.assign(faehrt.zustand, { streckePositionM: 500, zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
    // After 500 m the distance must have shrunk by 0.5 km, within 0.05. Counting on to the next
    // station and back again would make it grow instead.
    expect(km()).toBeCloseTo(vomBahnhof - 0.5, 1);
  });

  it("findet jeden Ort, dessen Namen man weiß, und hält gleichnamige auseinander", () => {
    const finde = (text: string) => findeGenannte(spiel, text).map(({ name }) => name);
    // Spaces around the text and small letters make no difference.
    expect(finde(" läufelfingen ")).toEqual(["Läufelfingen"]);
    // A mere beginning finds nothing here, although Läufelfingen exists.
    expect(finde("Läufelfing")).toEqual([]);
    // A name typed in full also brings the longer one that starts with it, the exact match first.
    expect(finde("schinznach")).toEqual(["Schinznach", "Schinznach-Dorf"]);
    expect(finde("Schinznach-D")).toEqual(["Schinznach-Dorf"]);
    expect(finde("Burgdorf")).toEqual(["Burgdorf", "Burgdorf (Hann.)"]);
  });

  it("rechnet den Ertrag für die ganze Ladung, höchstens für so viel, wie der Ort nimmt", () => {
    spiel.zustand.zugLadung = [{ gut: "Anilin", menge: 100, kaufpreis_je: 900 }];
    const abnehmer = { gut: "Anilin", einheit: "Wagen", preisVon: 60_000, preisBis: 60_000 };
    const ganz = ladungsertrag(spiel, "Nirgendwo", abnehmer)!;
    // The buyer quotes a price per wagon while the load is counted in barrels, so the price is
    // divided by the barrels that fit into one wagon.
    const jeFass = 60_000 / stueckeJeWagen("Anilin");
    expect(ganz.ware).toBe("100 Fässchen Anilin");
    expect(ganz.von).toBeCloseTo(100 * jeFass);
    // The profit takes off the purchase price of 900 for each of the 100 barrels.
    expect(ganz.gewinnVon).toBeCloseTo(100 * (jeFass - 900));
    const teil = ladungsertrag(spiel, "Nirgendwo", { ...abnehmer, mengeBis: 1 })!;
    // The buyer takes one wagon at most, and only whole barrels count, hence the rounding down.
    expect(teil.von).toBeCloseTo(Math.floor(stueckeJeWagen("Anilin")) * jeFass);
    // Without a price there is nothing to reckon.
    expect(ladungsertrag(spiel, "Nirgendwo", { gut: "Anilin", einheit: "Fässchen" })).toBeNull();
    spiel.zustand.warenAuftraege = [{ gut: "Anilin", menge: 80 } as Warenauftrag];
    // 80 of the 100 barrels belong to an order and are not for free sale, which leaves 20.
    expect(ladungsertrag(spiel, "Nirgendwo", abnehmer)?.ware).toBe("20 Fässchen Anilin");
    // The shared game gets its empty load and order list back for the tests that follow.
    Object.assign(spiel.zustand, { warenAuftraege: [], zugLadung: [] });
  });

  it("beurteilt die Fahrt und jedes andere Ziel", () => {
    // null stands for the present trip, Luzern is its goal anyway, and Aarau is a different one.
    for (const ziel of [null, "Luzern", "Aarau"]) {
      expect(beurteileZiel(spiel, ziel).some(({ text }) => text.startsWith("Fahrzeit"))).toBe(true);
    }
  });
});

it("nennt für Wegpunkt und Wegpunkt weg die Entschädigung, die dann wirklich abgeht", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten", ziel: "Luzern", geld: 10_000 });
  const { zustand } = spiel;
  spiel.starteFahrt(streckenName("Olten", "Luzern"));
  zustand.personenwagen = ["zweiachser3"];
  const setzeReisende = (ziel: string) => {
    zustand.reisende = [{ von: "Basel SBB", ziel, anzahl: 7, km: 60, anBordS: 60, klasse: 3, wagen: 0 }];
  };
  // Returns what the action really took from the player's money. The game runs on for a while
  // before the second look, so that a payment made only while playing is included.
  const kostet = (handle: () => { erfolg: boolean }) => {
    const vorher = zustand.spielerGeldEuro;
    expect(handle().erfolg).toBe(true);
    spieleWeiter(spiel, 60);
    return vorher - zustand.spielerGeldEuro;
  };
  setzeReisende("Luzern");
  // Travellers to Luzern still arrive by way of Zürich HB, so nothing is owed.
  expect(entschaedigungBeiWegpunkt(spiel, "Zürich HB").euro).toBe(0);
  // Sursee is no longer reached on the way over Zürich HB, so all 7 have to be compensated.
  setzeReisende("Sursee");
  const setzen = entschaedigungBeiWegpunkt(spiel, "Zürich HB");
  expect(setzen.anzahl).toBe(7);
  // The quote was taken before the change and is held against the money that then leaves. This
  // call also sets the waypoint that the second half needs.
  expect(kostet(() => spiel.wegpunktSetzen("Zürich HB"))).toBeCloseTo(setzen.euro);
  setzeReisende("Zürich HB");
  // The same function now quotes the price of removing, since the place has become a waypoint in
  // the meantime.
  const streichen = entschaedigungBeiWegpunkt(spiel, "Zürich HB");
  expect(streichen.anzahl).toBe(7);
  // The route is set anew from the remaining waypoints with the goal at the end, which strikes out
  // Zürich HB.
  expect(kostet(() => spiel.routeSetzen([...ohneWegpunkt(spiel, "Zürich HB"), "Luzern"]))).toBeCloseTo(streichen.euro);
});

describe("Züge der anderen", () => {
  const netz = () => holeKartennetz();
  it("stehen am Bahnhof oder sind so weit, wie die Zeit seit der Abfahrt reicht", () => {
    const olten = netz().ortNach.get("Olten")!;
    expect(findeMitspieler(netz(), { bahnhof: "Olten" }, 0)).toEqual({ x: olten.x, y: olten.y });
    const fahrt = { bahnhof: "Olten", ziel: "Luzern", ms: 0 };
    const luzern = netz().ortNach.get("Luzern")!;
    const weit = (ms: number) => {
      const stelle = findeMitspieler(netz(), fahrt, ms)!;
      // The distance to the goal as the crow flies on the sheet; it is enough to tell which train
      // is further along.
      return Math.hypot(stelle.x - luzern.x, stelle.y - luzern.y);
    };
    // Half an hour after departure the train must be nearer to Luzern than after five minutes.
    expect(weit(1_800_000)).toBeLessThan(weit(300_000));
    // 1e9 ms are more than eleven days: the train stays at its goal and does not run past it.
    expect(weit(1e9)).toBeLessThan(1);
    // Every plain object inherits a property called constructor, so a lookup by name in such an
    // object would find something. An unknown station has to give null.
    expect(findeMitspieler(netz(), { bahnhof: "constructor" }, 0)).toBeNull();
  });
});

// Spielstände, die das Spiel auf dem Netz vor der elften Umlegung geschrieben hat. Die Lagen in Grad sind die
// von damals.
import { afterEach, beforeAll, beforeEach, describe, expect, it, vi } from "vitest";
import { baufortschritt, elektroStrecke } from "../../zug/bau/mastplan.ts";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { luftlinieM } from "../../zug/grund/luftlinie.ts";
import { meterLage } from "../../zug/netz/netz.ts";
import type { Wegschritt } from "../../zug/netz/netzgraph.ts";
import { netzKnoten } from "../../zug/netz/orte.ts";
import { findePfad, findePfadUeber } from "../../zug/netz/pfade.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { leseStreckenName } from "../../zug/strecke/profil.ts";
import { Testspeicher } from "../ablage/speicher.testhilfe.ts";
import { SPIELSTAND_SCHLUESSEL } from "../ablage/verschleierung.ts";
import { ladeSpielstand } from "./spielstandLesen.ts";
import staende from "./staendeVorUmlegung11.json";

beforeAll(ladeTestdaten);
// Only Date is faked and set to the moment of saving, so no time passes between saving and loading
// that could move the train. Other timers keep running normally.
beforeEach(() => void vi.useFakeTimers({ toFake: ["Date"], now: staende.unterwegs.gespeichert_ms }));
afterEach(() => void vi.useRealTimers());

function lade(stand: object) {
  const speicher = new Testspeicher();
  vi.stubGlobal("localStorage", speicher);
  speicher.werte.set(SPIELSTAND_SCHLUESSEL, JSON.stringify(stand));
  return ladeSpielstand()!;
}

it("lässt Zug und Masten im Höllental an ihrem Ort, obwohl die Halte davor verschoben sind", () => {
  // The position counts from the start of the route, so the distance to Hirschsprung is the path
  // length minus the position. A precision of -1 in toBeCloseTo allows a deviation of less than 5
  // m.
  const { streckePositionM, freischaltungen } = lade(staende.unterwegs);
  // Der Zug stand 2000 m vor dem Hirschsprung, die zehn Masten zwischen 2394 und 1855 m davor.
  expect(findePfad("Freiburg im Breisgau", "Hirschsprung")!.laenge - streckePositionM).toBeCloseTo(2000, -1);
  const plan = elektroStrecke("Himmelreich|Hirschsprung")!;
  const { gesetzt, geklemmt } = baufortschritt(plan, freischaltungen);
  // Mast positions also count from the start of the plan; subtracting them from its length gives
  // the distance to Hirschsprung, which the moved halts before it do not affect.
  const davor = [...gesetzt].map((nummer) => plan.laengeM - plan.mastM[nummer]);
  expect([gesetzt.size, geklemmt.size]).toEqual([10, 6]);
  // Ten masts between 2394 and 1855 m stand about 60 m apart, so 31 m is roughly half a gap: each
  // end may shift to the nearest position of today's plan, but not by a whole gap.
  expect(Math.abs(Math.max(...davor) - 2394)).toBeLessThan(31);
  expect(Math.abs(Math.min(...davor) - 1855)).toBeLessThan(31);
});

it("lässt den Zug in Flieden stehen, obwohl der Weg dorthin jetzt über Elm führt, und kennt die alten Schilder", () => {
  const zustand = lade(staende.imBahnhof);
  const heuteM = findePfad("Frankfurt (Main)", "Flieden")!.laenge;
  // Makes sure that today's route really is clearly longer. Otherwise the next check could pass
  // even if the old metre value had been kept.
  expect(heuteM - 85_199).toBeGreaterThan(5000);
  expect(Math.abs(zustand.streckePositionM - heuteM)).toBeLessThan(100);
  // Both sides go through netzKnoten, so an old sign and today's name for the same place count as
  // equal.
  expect(zustand.besuchteBahnhoefe.map(netzKnoten)).toContain(netzKnoten("Oberstein"));
});

/**
 * Longitude comes first, the same order in which meterLage returns its pair.
 */
type Grad = [laenge: number, breite: number];

function abstandM(weg: readonly Wegschritt[], wegM: number, [laenge, breite]: Grad): number {
  let m = wegM;
  // The search subtracts each step's length until nothing is left, so m ends as minus the metres
  // remaining in the step found. With steps of 1000 and 500 m and a position of 1200 m, m goes to
  // 200 and then to -300. A position beyond the end of the path finds no step and throws.
  const { kante, rueckwaerts } = weg.find((s) => (m -= s.kante.laenge_m) <= 0)!;
  // meterLage counts from the edge's own start. In the example a forward edge gives 500 - 300 =
  // 200 m, while one travelled backwards gives 300 m.
  const hier = meterLage(kante, knoten, rueckwaerts ? -m : kante.laenge_m + m)!;
  return luftlinieM({ laenge, breite }, { laenge: hier[0], breite: hier[1] });
}

/**
 * The path is searched on today's network from the loaded route name, so name and position must
 * fit together: if only one of them were converted, the distance would show it.
 */
function zugAbstandM({ streckeName, streckePositionM }: Spielzustand, lage: Grad): number {
  const { von, nach, ueber } = leseStreckenName(streckeName)!;
  return abstandM(findePfadUeber(von, nach, ueber)!.weg, streckePositionM, lage);
}

/**
 * The fields come last and win over the defaults. Unlocks are emptied first so that marks from the
 * sample save do not affect a test, unless it passes its own.
 */
const ladeMit = (felder: object) => lade({ ...staende.unterwegs, freischaltungen: [], ...felder });
const unterwegs = (name: string, position_m: number) => ({ strecke: { name: `Strecke ${name}`, position_m } });

describe("Zug unterwegs", () => {
  // The columns are the case, the network number of the save, the route name, the position in
  // metres, the place where the train stood, and the permitted deviation in metres. It is widest
  // in the Distelrasen, since the way now leads over Elm.
  it.each<[string, number, string, number, Grad, number]>([
    ["hinter Elm", 10, "Frankfurt (Main)-Fulda", 95_000, [9.67147, 50.48313], 5],
    ["im Distelrasen", 10, "Frankfurt (Main)-Fulda", 79_000, [9.52438, 50.37868], 700],
    ["wo heute ein anderer Weg der kürzeste ist", 11, "Milano Centrale-Basel SBB", 300000, [8.06238, 47.18149], 5],
    ["hinter der neuen Kurve von Bussigny", 11, "Yverdon-Genève", 70000, [6.2239, 46.37335], 5],
    ["hinter der Linie, die der Isar ausweicht", 12, "Landshut-Plattling", 58000, [12.79928, 48.76138], 5],
    [
      "auf dem Weg durch einen Abzweig, der das nicht mehr erlaubt",
      11,
      "Kalk-Kalk Nord",
      3000,
      [7.03754, 50.91469],
      20,
    ],
    ["auf einem Abzweig, an dem niemand mehr umkehrt", 13, "Pasing-Allach", 3000, [11.50087, 48.14481], 5],
    ["hinter einem Bahnhof, in dem er heute wendet", 13, "Biel-Moutier", 20_000, [7.20862, 47.22846], 5],
    ["zwischen Halten, die es noch nicht gab", 14, "Pasing-Herrsching", 12_000, [11.32417, 48.10954], 5],
    ["auf der Fahrt von einem solchen Halt", 14, "Röthenbach-Seespitze-Nürnberg", 6000, [11.18749, 49.46793], 5],
    [
      "auf einem Neubau, den seine Strecke nennt",
      14,
      "Bern-Brig über Frutigen, loetschberg_berg",
      85_277,
      [7.7492, 46.385],
      100,
    ],
  ])("bleibt an seinem Ort: %s", (_, gleisumbau, name, m, lage, hoechstensM) => {
    expect(zugAbstandM(ladeMit({ gleisumbau, ...unterwegs(name, m) }), lage)).toBeLessThan(hoechstensM);
  });

  it("zieht mit Depot und Lager aus einem Halt, den es noch nicht gab, zum nächsten", () => {
    // The struck halt appears in every role at once: start of the route, current station, depot,
    // store and visited station. In the save, parts are a pair of masts and drums, so [4, 1]
    // becomes 4 masts and 1 drum.
    const zustand = ladeMit({
      gleisumbau: 14,
      ...unterwegs("Zeppelinheim-Frankfurt (Main)", 0),
      bahnhof: { zug_steht_in_bahnhof: true, aktueller_bahnhof_name: "Zeppelinheim" },
      depots: ["Basel SBB", "Zeppelinheim"],
      depot_bauteile: { Zeppelinheim: [4, 1] },
      besuchte_bahnhoefe: ["Zeppelinheim"],
    });
    expect(zustand).toMatchObject({
      aktuellerBahnhofName: "Walldorf (Hess.)",
      depots: ["Basel SBB", "Walldorf (Hess.)"],
      depotBauteile: { "Walldorf (Hess.)": { masten: 4, trommeln: 1 } },
      besuchteBahnhoefe: ["Walldorf (Hess.)"],
    });
    // The route name has to change along with the station, or the train would depart from a place
    // the network no longer has.
    expect(leseStreckenName(zustand.streckeName)!.von).toBe("Walldorf (Hess.)");
  });

  it("kennt den Ersatz eines Halts, der selbst ein neues Schild bekam", () => {
    const { aktuellerBahnhofName } = ladeMit({
      gleisumbau: 14,
      ...unterwegs("Aachen Schanz-Aachen Rheinischer Bahnhof", 0),
      bahnhof: { zug_steht_in_bahnhof: true, aktueller_bahnhof_name: "Aachen Schanz" },
    });
    // One lookup is not enough here: the replacement has to be resolved to its present name as
    // well.
    expect(aktuellerBahnhofName).toBe("Aachen West");
  });

  it.each([14, 15])("nennt einen gestrichenen Halt nirgends mehr (Nummer %i)", (gleisumbau) => {
    const gruppe = { von: "Basel SBB", anzahl: 3, km: 9, anBordS: 1 };
    // The fields cover each form in which a place can be stored: list entry, map key, part of a
    // combined key and property of an object.
    const zustand = ladeMit({
      gleisumbau,
      ...unterwegs("Frankfurt (Main)-Darmstadt", 3000),
      lokstationen: ["Zeppelinheim"],
      besuchte_bahnhoefe: ["Zeppelinheim", "Walldorf (Hess.)"],
      reisende: [{ ...gruppe, ziel: "Frankfurt (Main)", endziel: "Zeppelinheim" }],
      reisende_umsteiger: {
        "Zeppelinheim>^Olten#2": 4,
        "Walldorf (Hess.)>^Olten#2": 1,
        "Olten>^Zeppelinheim": 2,
        "Walldorf (Hess.)>^Zeppelinheim": 5,
      },
      gesellschafts_bau: { id: 7, seit_ms: 1, von: {}, depots: ["Zeppelinheim"], lokstationen: ["Zeppelinheim"] },
      bauauftraege: { a: { name: "Damm", bahnhoefe: ["Zeppelinheim", "Olten"], liefern: { Holz: 1 }, abfahren: {} } },
      lager_rueckgaben: [{ art: "ein", depot: "Zeppelinheim", gut: "Holz", menge: 2 }],
      bauteil_abgaben: { Zeppelinheim: { gab: { masten: 1, trommeln: 0 }, dort: { masten: 2, trommeln: 0 } } },
    });
    // Searching the whole serialised state also catches fields that the detailed comparison below
    // does not list.
    expect(JSON.stringify(zustand)).not.toContain("Zeppelinheim");
    // The two pots for Olten fall together, 4 + 1 = 5, and keep their class "#2". In the pot at
    // Olten only the target changes, so its count stays 2.
    expect(zustand).toMatchObject({
      reisende: [{ endziel: "Walldorf (Hess.)" }],
      reisendeUmsteiger: { "Walldorf (Hess.)>^Olten#2": 5, "Olten>^Walldorf (Hess.)": 2 },
      gesellschaftsBau: { depots: ["Walldorf (Hess.)"], lokstationen: ["Walldorf (Hess.)"] },
      bauauftraege: { a: { bahnhoefe: ["Walldorf (Hess.)", "Olten"] } },
      lagerRueckgaben: [{ depot: "Walldorf (Hess.)" }],
      bauteilAbgaben: { "Walldorf (Hess.)": { gab: { masten: 1 } } },
    });
  });

  it.each([14, 15])(
    "kennt die Strecke über einen gestrichenen Halt, auch wenn er sie nur bis dorthin kannte",
    (gleisumbau) => {
      const kenntMit = (...bekannte_abschnitte: string[]) =>
        ladeMit({ gleisumbau, bekannte_abschnitte }).bekannteAbschnitte;
      const ganze = "Abzweig Niederrad Süd|Walldorf (Hess.)";
      // Each half alone is enough. Zeppelinheim had exactly two neighbours, so ueberGestrichene
      // adds the missing half and finds today's places at both ends.
      expect(kenntMit("Walldorf (Hess.)|Zeppelinheim")).toContain(ganze);
      expect(kenntMit("Abzweig Niederrad Süd|Zeppelinheim")).toContain(ganze);
      // Zwei Halte hintereinander, und eine Linie, die ganz weg ist.
      expect(kenntMit("Evershagen|Lichtenhagen")).toContain("Abzweig Bramow Nord|Warnemünde");
      // An exact comparison: the old section stays known, but no present one may be added, because
      // nothing replaces this line.
      expect(kenntMit("Gaißach|Tölz")).toEqual(["Gaißach|Tölz"]);
    },
  );

  it("zieht von einer gestrichenen Linie samt Depot an ihren Anfang", () => {
    const zustand = ladeMit({
      ...unterwegs("Lenggries-Gaißach", 2000),
      depots: ["Basel SBB", "Lenggries"],
      depot_bauteile: { Lenggries: [4, 1], Tölz: [2, 0] },
    });
    expect(zustand).toMatchObject({ depots: ["Basel SBB", "Tölz"], streckeAnfangSetzen: true });
    // Lenggries is merged into the stock already at Tölz, 4 + 2 masts and 1 + 0 drums. The exact
    // comparison also demands that the old key is gone.
    expect(zustand.depotBauteile).toEqual({ Tölz: { masten: 6, trommeln: 1 } });
    expect(leseStreckenName(zustand.streckeName)!.von).toBe("Tölz");
  });
});

describe("Fahrleitung", () => {
  const imBau = (paar: string, stand: string) => [`elektrifizierung:${paar}`, `elektrobau:${paar}:v2:${stand}`];
  // Without a return the depot has no entry; zeros let the tests calculate with it all the same.
  const zurueck = ({ depotBauteile }: Spielzustand) => depotBauteile?.["Basel SBB"] ?? { masten: 0, trommeln: 0 };

  // Each row names the old route, its building progress, the route that inherits it, the former
  // place of the first mast and the permitted deviation in metres.
  it.each<[string, string, string, Grad, number]>([
    ["Flieden|Schlüchtern", "m10-19:k", "Elm|Flieden", [9.57106, 50.41737], 40],
    ["St. Georgen|Wiehre", "m10-19:k", "Freiburg im Breisgau|St. Georgen", [7.81016, 47.97641], 40],
    ["Himmelreich|Hirschsprung", "m10-19:k10-15", "Himmelreich|Kirchzarten", [7.98298, 47.96501], 40],
    ["Flieden|Schlüchtern", "m80-89:k", "Elm|Flieden", [9.53578, 50.38928], 700],
  ])("von %s (%s) steht an %s", (paar, stand, erbe, erster, hoechstensM) => {
    const zustand = ladeMit({ freischaltungen: imBau(paar, stand) });
    const plan = elektroStrecke(erbe)!;
    const { gesetzt } = baufortschritt(plan, zustand.freischaltungen);
    // The plan stores whether an edge runs forwards, whereas abstandM expects the opposite flag.
    const weg = plan.kanten.map(({ kante, vorwaerts }) => ({ kante, rueckwaerts: !vorwaerts }));
    expect(zustand.freischaltungen).toContain(`elektrifizierung:${erbe}`);
    // No mast may be lost or doubled. The progress covers ten positions of two masts each, so the
    // depot stock is halved: 7 positions still set and 6 masts returned would make 10.
    expect(gesetzt.size + zurueck(zustand).masten / 2).toBe(10);
    // The mast nearest to the old place counts, whatever its number is now. If none were set, the
    // minimum would be Infinity and the check would fail.
    expect(Math.min(...[...gesetzt].map((nummer) => abstandM(weg, plan.mastM[nummer], erster)))).toBeLessThan(
      hoechstensM,
    );
  });

  it("führt fertig über Elm, wo sie durch den Distelrasen führte", () => {
    const { freischaltungen } = ladeMit({ freischaltungen: ["elektrisch:Flieden|Schlüchtern"] });
    // The extra mark restricts the search to electrified track, so a single gap on the way over
    // Elm would give null.
    expect(findePfad("Schlüchtern", "Flieden", [...freischaltungen, "nur-elektrisch"])).not.toBeNull();
  });

  it("kommt ins Depot, wo kein Gleis das gestrichene ersetzt", () => {
    const zustand = ladeMit({ gleisumbau: 11, freischaltungen: imBau("Lenggries|Obergries", "m10-19:k10-14") });
    // Order and progress both have to disappear. The ten positions come back as 20 masts, together
    // with one drum for the wire.
    expect(zustand.freischaltungen).toEqual([]);
    expect(zurueck(zustand)).toEqual({ masten: 20, trommeln: 1 });
  });
});

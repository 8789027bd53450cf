/*
 * Tests which hint the game offers, when it may come again and what it says. Most tests build a
 * situation with anlass and let waehleTipp choose; events such as sales, trips or stops are first
 * gathered in a daten object through the merke functions. markiereTippGezeigt then writes to the
 * same object, so the order of calls within a test matters. The last two tests use a real game and
 * check how its state feeds into the choice.
 */
import { describe, expect, test } from "vitest";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import type { Zusatzhilfen } from "../../zug/spielzustand.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import {
  istTippFaellig,
  markiereTippGezeigt,
  merkeHaenger,
  merkeReise,
  merkeVerkauf,
  merkeZurueckgelassene,
  waehleTipp,
  zielLage,
} from "./tipps.ts";
import type { Tippanlass } from "./tipptexte.ts";

/**
 * An unremarkable situation at 5000 s, in which a test changes just the fields it is about. Each
 * call creates a fresh daten, so a test that needs memory between calls has to pass its own
 * object.
 */
const anlass = (teil: Partial<Tippanlass> = {}): Tippanlass => ({
  spielS: 5000,
  daten: {},
  entgleisungenS: [],
  gleisendeS: [],
  indirekt: false,
  lokfuehrerDa: false,
  lokfuehrerNeu: false,
  geldEuro: 20000,
  knappSeitS: null,
  personenwagen: 1,
  wagenrat: { name: "Dreiachser", klassen: [3], preisEuro: 4500, imDepot: false },
  speisewagenImZug: false,
  speisewagenLohnt: true,
  verkaufteWaren: 5,
  zugfuehrerDa: false,
  heim: "Olten",
  ...teil,
});

/**
 * Travellers left behind, by class; only the third class is varied, which is why the advice below
 * is a wagon of the 3rd class.
 */
const zurueck = (dritte: number) => ({ 1: 0, 2: 0, 3: dritte });

const mal = (n: number, tu: () => void) => {
  for (let i = 0; i < n; i++) tu();
};

describe("Auswahl", () => {
  // Two hints are due together and the loss comes first. Shown at 1000 s, it blocks others for 600
  // s, so 1599 is too early and 1600 is not, and it blocks itself for 3600 s, until 4600. Showing
  // it also empties the list of sales.
  test("feste Reihenfolge, Abstand und Sperre", () => {
    const daten: Zusatzhilfen = {};
    mal(5, () => merkeVerkauf(daten, true));
    mal(5, () => merkeZurueckgelassene(daten, zurueck(25)));
    expect(waehleTipp(anlass({ daten }))?.id).toBe("verlust");
    markiereTippGezeigt(daten, "verlust", 1000);
    expect(daten.verkaeufe).toEqual([]);
    expect(waehleTipp(anlass({ daten, spielS: 1599 }))).toBeNull();
    expect(waehleTipp(anlass({ daten, spielS: 1600 }))?.id).toBe("plaetze");
    const faellig = (spielS: number) => istTippFaellig({ daten, spielS }, "verlust");
    expect([faellig(4599), faellig(4600)]).toEqual([false, true]);
  });

  test("„Dein Zug ist zu klein“ braucht volle Halte und einen Wagen, der hilft, und kommt nur einmal", () => {
    const daten: Zusatzhilfen = {};
    mal(3, () => merkeZurueckgelassene(daten, zurueck(20)));
    expect(waehleTipp(anlass({ daten }))).toBeNull();
    // Three stops are too few to judge. These two complete the five, but 3 people left behind do
    // not make a stop count as full, hence „3 der letzten 5“.
    mal(2, () => merkeZurueckgelassene(daten, zurueck(3)));
    expect(waehleTipp(anlass({ daten }))?.absaetze).toEqual([
      "An 3 der letzten 5 Halte blieben jedes Mal Reisende am Bahnsteig stehen, weil kein Platz mehr frei war.",
      "Am meisten hilft ein Wagen der 3. Klasse: „Dreiachser“ für 4.500\u00a0€. Mit ihm fahren mehr Reisende mit und zahlen bei jeder Fahrt.",
    ]);
    // Without a wagon to recommend the hint is dropped, although the stops are still as full as
    // before.
    expect(waehleTipp(anlass({ daten, wagenrat: null }))).toBeNull();
    // After this, neither new full stops nor a very late time bring the hint back, unlike the loss
    // above.
    markiereTippGezeigt(daten, "plaetze", 5000);
    mal(5, () => merkeZurueckgelassene(daten, zurueck(99)));
    expect(waehleTipp(anlass({ daten, spielS: 99999 }))).toBeNull();
  });

  // The arguments of merkeReise are people, kilometres and class. The 500 people on 3 km are
  // stored but stay out of the average: (80 × 100.04 + 150 × 60) / 230 gives 74 km, while with
  // them it would be about 25.
  test("der Speisewagen lohnt sich nur für weite Reisen in besseren Klassen", () => {
    const daten: Zusatzhilfen = {};
    merkeReise(daten, 500, 3, 3);
    merkeReise(daten, 80, 100.04, 2);
    merkeReise(daten, 150, 60, 3);
    expect(waehleTipp(anlass({ daten }))?.absaetze[0]).toContain("im Schnitt 74 km");
    expect(waehleTipp(anlass({ daten, speisewagenImZug: true }))).toBeNull();
    // A trip with nobody on board is not stored, so the list stays at three entries.
    merkeReise(daten, 0, 60, 3);
    expect(daten.reisen).toHaveLength(3);
    // With 190 more third-class travellers the second class makes up 80 of 420 instead of 80 of
    // 230, and the average falls to about 68 km. Together that is enough to drop the hint.
    merkeReise(daten, 190, 60, 3);
    expect(waehleTipp(anlass({ daten }))).toBeNull();
  });

  // The hint itself still appears, but its steps change: with 0 euros the step that costs money is
  // missing, and with a driver already hired the last step leads to the options instead of the
  // staff.
  test("wer kein Geld hat, soll nichts kaufen, und wer einen Lokführer hat, keinen einstellen", () => {
    const kaufen = (geldEuro: number) => waehleTipp(anlass({ knappSeitS: 4400, geldEuro }))?.schritte.length;
    expect([kaufen(30), kaufen(0)]).toEqual([1, 0]);
    const wohin = (lokfuehrerDa: boolean) =>
      waehleTipp(anlass({ entgleisungenS: [100, 4000], lokfuehrerDa }))?.schritte.at(-1)?.ansicht;
    expect([wohin(false), wohin(true)]).toEqual(["personal", "optionen"]);
  });

  // 30,000 of 40,000 euros are 75 %, so the first stage is reached. The stage is stored when the
  // hint is marked, and that is what keeps 39,999 euros silent at 5600 s, since the 600 s between
  // hints are over by then.
  test("die Ziel-Lok meldet sich bei 70 % und noch einmal, wenn das Geld reicht", () => {
    const daten: Zusatzhilfen = {};
    const ziel = { lok: "x", name: "Eb 2/4", preisEuro: 40000, ort: "Olten" };
    const bald = waehleTipp(anlass({ daten, ziel, geldEuro: 30000 }))!;
    expect([bald.titel, ...bald.absaetze]).toEqual([
      "Bald geschafft: Eb 2/4",
      "Du hast 75\u00a0% zusammen – noch 10.000\u00a0€, dann kannst du dir die Lok „Eb 2/4“ leisten. Kaufen kannst du sie im Depot in Olten.",
    ]);
    markiereTippGezeigt(daten, "ziel", 5000, bald.zielStufe);
    expect(waehleTipp(anlass({ daten, ziel, geldEuro: 39999, spielS: 5600 }))).toBeNull();
    // The full price reaches the second stage. A missing konzession replaces the sentence about
    // where to buy.
    const reicht = waehleTipp(
      anlass({ daten, ziel: { ...ziel, konzession: "Zürich" }, geldEuro: 40000, spielS: 5600 }),
    )!;
    expect(reicht.absaetze).toEqual([
      "Das Geld reicht für deine Ziel-Lok „Eb 2/4“.",
      "Es fehlt noch die Konzession „Zürich“ – im Depot steht, was dafür zu tun ist.",
    ]);
  });

  // Times sit right at the limits. At 18,200 s the derailment at 100 s is 18,100 s old, just over
  // five hours, so a single one remains. Money short since 4400 s makes 600 s at 5000 s, while
  // 4500 s makes just 500.
  test.each<[string, Partial<Tippanlass>, string | undefined]>([
    ["zwei Entgleisungen in fünf Stunden", { entgleisungenS: [100, 4000] }, "entgleisungen"],
    ["die erste liegt weit zurück", { entgleisungenS: [100, 4000], spielS: 18200 }, undefined],
    ["zehn Minuten ohne Geld und Ladung", { knappSeitS: 4400, geldEuro: 30 }, "geld"],
    ["eben erst ohne Geld", { knappSeitS: 4500, geldEuro: 30 }, undefined],
    ["drei Stunden ohne einen Verkauf", { verkaufteWaren: 0, spielS: 10800 }, "ware"],
    ["noch am Anfang", { verkaufteWaren: 0 }, undefined],
  ])("%s", (_, teil, id) => {
    expect(waehleTipp(anlass(teil))?.id).toBe(id);
  });

  // gleisendeS marks which derailments happened at the end of a track. The title changes when both
  // of them are listed there; with one of two, speed is still taken as the cause.
  test("wer auf den Prellbock fuhr, hört nichts von Bögen", () => {
    const titel = (gleisendeS: number[]) => waehleTipp(anlass({ entgleisungenS: [100, 4000], gleisendeS }))?.titel;
    expect([titel([]), titel([100]), titel([100, 4000])]).toEqual([
      "Zu schnell unterwegs?",
      "Zu schnell unterwegs?",
      "Zu spät gebremst?",
    ]);
  });
});

// The first three lie up to 20,001 m apart, which is too far for one area. The fourth, at 20,500
// m, forms a group with those at 15,000 and 20,001 m. Once the hint has been shown, further ones
// are not even recorded, as the final comparison of the whole object shows.
test("drei Hänger in derselben Gegend machen den Weg nach Hause fällig, nur einmal im Spiel", () => {
  const weit: Zusatzhilfen = {};
  for (const [s, m] of [
    [0, 0],
    [100, 15000],
    [200, 20001],
  ])
    merkeHaenger(weit, s, m);
  expect(weit.heimFaellig).toBeUndefined();
  merkeHaenger(weit, 7300, 20500);
  expect(weit.heimFaellig).toBe(true);
  markiereTippGezeigt(weit, "heim", 7400);
  mal(3, () => merkeHaenger(weit, 7500, 1));
  expect(weit).toEqual({ gezeigt: { heim: { s: 7400, n: 1 } }, zuletztS: 7400 });
});

test("auf der Strecke gibt es nur den Weg nach Hause, und nur im Stand", async () => {
  const spiel = await neuesTestspiel({ ort: "Basel SBB", ziel: "Liestal" });
  const { zustand } = spiel;
  zustand.ersteFahrt = "fertig";
  zustand.statistik.spielzeitS = 20000;
  expect(spiel.zusatzhilfe()?.id).toBe("ware");
  zustand.spielerGeldEuro = 100;
  // Called for its side effect: asking for a hint is also what records since when money has been
  // short, here at 20,000 s.
  spiel.zusatzhilfe();
  expect(spiel.knappSeitS).toBe(20000);

  // Leaving the station clears that time again, so a shortage is measured anew after the next
  // arrival.
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "" });
  expect(spiel.zusatzhilfe()).toBeNull();
  expect(spiel.knappSeitS).toBeNull();
  zustand.zusatzhilfen = { heimFaellig: true };
  expect(spiel.zusatzhilfe()?.titel).toBe("Kommst du hier nicht weg?");
  zustand.zugGeschwindigkeitMs = 3;
  expect(spiel.zusatzhilfe()).toBeNull();
  zustand.zugGeschwindigkeitMs = 0;
  // Dismissing the hint uses up heimFaellig, so the train standing still is no longer enough to
  // bring it back.
  spiel.zusatzhilfeWeg("heim");
  expect(spiel.zusatzhilfe()).toBeNull();
});

test("eine gekaufte Ziel-Lok ist kein Ziel mehr", async () => {
  const spiel = await neuesTestspiel();
  spiel.zustand.zielLok = "koechlin";
  expect(zielLage(spiel)).toMatchObject({ lok: "koechlin", preisEuro: expect.any(Number) });
  spiel.zustand.besesseneZugtypen.push("koechlin");
  expect(zielLage(spiel)).toBeUndefined();
  spiel.zustand.zielLok = "btbde22";
  const preisEuro = zugtypen.btbde22.preis_euro ?? 0;
  // As long as Burgdorf is missing from lokstationen, the goal costs 4000 euros more than the
  // locomotive itself. With the station owned, the plain price remains.
  expect(zielLage(spiel)?.preisEuro).toBe(preisEuro + 4000);
  spiel.zustand.lokstationen = ["Burgdorf"];
  expect(zielLage(spiel)?.preisEuro).toBe(preisEuro);
});

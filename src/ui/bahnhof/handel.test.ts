/*
 * Checks what the trading view of a station shows: offers and their limits, proposed destinations,
 * typed amounts, selling and returning goods. Before the first test the clock is frozen and two
 * goods that Basel offers are chosen, one in crates and one not; a new game then starts before
 * each test. An offer is a snapshot, so the tests change the game state directly and then compute
 * the offer again. Two tests render components to static markup and look for text in it.
 */
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import { afterAll, beforeAll, beforeEach, expect, test, vi } from "vitest";
import type { Spiel } from "../../spiel/spiel.ts";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { holeBahnhofsdatei } from "../../zug/waren/bahnhofsdatei.ts";
import { holeBahnhofslager } from "../../zug/waren/bahnhofslager.ts";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import { istKistengut, istStueckgut } from "../../zug/waren/waren.ts";
import { waehleRat } from "../hilfe/ersteFahrt.ts";
import { liesFahrtlage } from "../hilfe/fahrtlage.ts";
import { sucheVorwissen } from "../hilfe/vorwissen.ts";
import { mengeText } from "./formate.ts";
import { Kaufwahl } from "./Kaufwahl.tsx";
import { kaufangebot, kaufgrenze, rabattText, waehleAusSichten, waehleZiele, wagenWarnung } from "./kaufangebot.ts";
import { anfangsmenge, getippteMenge, getippteSchritte } from "./kaufmenge.ts";
import { Ruecknahmezeile } from "./Ruecknahmezeile.tsx";
import { abgabemengen, gefragtNichtGeladen, verkaufsangebot, verkaufsmengen } from "./verkaufsangebot.ts";

const HIER = "Basel SBB";
let spiel: Spiel;
let lose: string;
let kiste: string;

// Ernte und Bedarf hängen am Tag.
beforeAll(async () => {
  // Only Date is replaced, so real timers keep running for code that waits. Months count from 0,
  // so 5 is June.
  vi.useFakeTimers({ toFake: ["Date"], now: Date.UTC(2026, 5, 15, 9) });
  await neuesTestspiel();
  const gueter = Object.keys(holeBahnhofsdatei(HIER)?.gueter?.kaufen ?? {});
  kiste = gueter.find(istKistengut)!;
  lose = gueter.find((gut) => !istKistengut(gut))!;
});
beforeEach(async () => {
  spiel = await neuesTestspiel({ ort: HIER, geld: 50_000 });
});

afterAll(() => vi.useRealTimers());

const angebotVon = (gut: string) => kaufangebot(spiel, HIER, gut, holeBahnhofsdatei(HIER)!.gueter!.kaufen![gut]);

test("Die Grenze eines Kaufs nennt, was als Erstes ausgeht", () => {
  spiel.zustand.gueterwagenImDepot = [];
  expect(kaufgrenze(angebotVon(kiste))).toBe("kein Platz in passenden Wagen");
  expect(wagenWarnung(spiel, angebotVon(kiste))).toBe("Kein gedeckter Wagen frei – im Wagendepot einen kaufen.");
  spiel.zustand.gueterwagen = [{ nr: 1, art: "gedeckt", bremserhaus: false, ladung: [] }];
  // So much money that it cannot be the limit; hoechstens must then equal the one full wagon on
  // the train.
  spiel.zustand.spielerGeldEuro = 1e9;
  const voll = angebotVon(kiste);
  expect(kaufgrenze(voll)).toBe("Platz in den Wagen am Zug");
  expect(voll.hoechstens).toBe(voll.voll);
  // Money for 3.5 crates buys 3, since a purchase counts whole ones.
  spiel.zustand.spielerGeldEuro = voll.preisJe * 3.5;
  expect(angebotVon(kiste).hoechstens).toBe(3);
  expect(kaufgrenze(angebotVon(kiste))).toBe("mehr reicht das Geld nicht");
  spiel.zustand.spielerGeldEuro = 0;
  expect(kaufgrenze(angebotVon(kiste))).toBe("Geld reicht nicht");
  // The money is still 0 here, but an empty store is named first.
  holeBahnhofslager(spiel.zustand, HIER)!.kaufen[kiste] = 0;
  expect(kaufgrenze(angebotVon(kiste))).toBe("Lager leer");
});

test("Lange Schienen brauchen einen Wagen ohne Bremserhaus, und wer ihn nach der Warnung kauft, lädt sie", async () => {
  const ort = "Bismarckhütte";
  // The place is entered among the depots, as the missing wagon is bought there further down.
  spiel = await neuesTestspiel({ ort, geld: 50_000, zustand: ({ depots }) => depots.push(ort) });
  const { zustand } = spiel;
  // The wagon is of the right kind but has a Bremserhaus, so it offers no room for rails.
  zustand.gueterwagenImDepot = [{ art: "flach", bremserhaus: true }];
  const angebot = kaufangebot(spiel, ort, "Schienen", holeBahnhofsdatei(ort)!.gueter!.kaufen!.Schienen);
  expect(wagenWarnung(spiel, angebot)).toBe("Kein Rungenwagen ohne Bremserhaus frei – im Wagendepot einen kaufen.");
  expect(spiel.kaufe("Schienen", 5, angebot.preisJe)).toBe(false);
  // The refused purchase must not leave the depot wagon hanging on the train.
  expect(zustand.gueterwagen).toEqual([]);
  expect(spiel.kaufeGueterwagen("flach", false).erfolg).toBe(true);
  expect(spiel.kaufe("Schienen", 5, angebot.preisJe)).toBe(true);
});

test("Im Depot schickt niemand den Spieler ins Depot, auch wenn der Bahnsteig voll ist", () => {
  // As many cattle wagons as the platform holds: there is no room for another one, and none of
  // them takes the crates.
  const nr = Array.from({ length: spiel.wagenPlaetzeHier() }, (_, i) => i + 1);
  spiel.zustand.gueterwagen = nr.map((nr) => ({ nr, art: "vieh", bremserhaus: false, ladung: [] }));
  expect(wagenWarnung(spiel, angebotVon(kiste))).toMatch(/^Kein freier gedeckter Wagen am Zug\. Mehr Wagen stellt/);
});

test("Der Nachlass zählt Kisten einzeln und alles andere in Wagenladungen", () => {
  const vorrat = holeBahnhofslager(spiel.zustand, HIER)!;
  // The discount is kept in units, so 1.5 wagonloads have to be multiplied by the units per wagon.
  vorrat.rabatt = { [kiste]: 12, [lose]: stueckeJeWagen(lose) * 1.5 };
  expect(rabattText(spiel, angebotVon(kiste))).toMatch(/^12 Kisten .* aus eurer Lieferung \d+\s% günstiger: /);
  expect(rabattText(spiel, angebotVon(lose))).toMatch(/^1,5 Wagen aus eurer Lieferung/);
});

test("Jede Sicht auf den Gewinn nennt einen anderen Bahnhof", () => {
  const ort = (bahnhof: string, entfernungKm: number, preis: number) => ({
    bahnhof,
    name: bahnhof,
    entfernungKm,
    preisVon: preis,
    preisBis: preis,
  });
  // At a cost of 100 the gain per km is 1 for Fern, 2 for Gleich and Nah, and 1.5 for Mittel.
  // Gleich comes before Nah because the sort keeps the order of ties. It takes the near view, so
  // jeKm moves on to Nah, and Fern has the highest price.
  const orte = [ort("Fern", 200, 300), ort("Gleich", 20, 140), ort("Nah", 20, 140), ort("Mittel", 80, 220)];
  expect(waehleAusSichten(orte, 100).map(({ bahnhof, sicht }) => `${sicht}:${bahnhof}`)).toEqual([
    "nah:Gleich",
    "jeKm:Nah",
    "hoechste:Fern",
  ]);
  expect(waehleAusSichten(orte.slice(0, 1), 100)).toHaveLength(1);
});

test("Wer keinen vollen Wagen mehr nimmt, ist kein Ziel", () => {
  spiel.stelleEin("zugfuehrer");
  const ziel = { bahnhof: "Olten", name: "Olten", entfernungKm: 39, preisVon: 900, preisBis: 900 };
  const gut = Object.keys(holeBahnhofsdatei("Olten")!.gueter!.verkaufen!).find(
    (eines) => holeBahnhofsdatei(HIER)!.gueter!.kaufen![eines],
  )!;
  expect(waehleZiele(spiel, angebotVon(gut), [ziel])).toHaveLength(1);
  // Demand far below a full wagon. The station drops out only because its store counts as known;
  // unknown ones are let through.
  holeBahnhofslager(spiel.zustand, "Olten")!.verkaufen[gut] = 0.01;
  expect(waehleZiele(spiel, angebotVon(gut), [ziel])).toEqual([]);
});

test("Die Mengenwahl beginnt mit einem Wagen und liest nur Ziffern", () => {
  expect(anfangsmenge(kiste, 1000, 320)).toBe(320);
  expect(anfangsmenge(kiste, 5, 320)).toBe(5);
  // With nothing to buy the choice still starts at 1, not at 0.
  expect(anfangsmenge(kiste, 0, 320)).toBe(1);
  expect(getippteMenge("12a5", 1000)).toBe(125);
  // Eight digits are cut to seven, and then the upper limit of 50 applies.
  expect(getippteMenge("99999999", 50)).toBe(50);
  expect(getippteMenge("abc", 50)).toBeNull();
  expect(getippteSchritte("2,7", 5)).toBe(2);
  expect(getippteSchritte("zwei", 5)).toBe(0);
});

test("Auf der ersten Fahrt beginnt die Mengenwahl mit dem, was die Anleitung nennt, und nicht mit dem ganzen Geld", async () => {
  const ort = "Remscheid";
  const neuling = await neuesTestspiel({ ort, zustand: (zustand) => (zustand.startort = ort) });
  neuling.tick(0.25);
  const vorwissen = rechneDurch(sucheVorwissen(neuling));
  const { gut, teilmenge: geraten } = vorwissen.geschaeft!;
  const { preisJe, hoechstens, voll } = kaufangebot(neuling, ort, gut, holeBahnhofsdatei(ort)!.gueter!.kaufen![gut]);
  // Makes sure the case proves something: without the advice the choice would start higher than
  // the amount the guide names.
  expect(anfangsmenge(gut, hoechstens, voll)).toBeGreaterThan(geraten!);
  const rat = waehleRat(liesFahrtlage(neuling, neuling.anzeige(), "bahnhof", vorwissen));
  const menge = mengeText(gut, geraten!);
  expect(rat?.text).toContain(`nimmst ${menge} und`);
  const wahl = { gut, preis: preisJe, hoechstens, voll, beiKauf: () => {} };
  const taste = (mehr: object) => renderToStaticMarkup(createElement(Kaufwahl, { ...wahl, ...mehr }));
  expect(taste({ geraten })).toContain(`${menge} · ${euroText(geraten! * preisJe)}`);
  // Reicht das Geld inzwischen für weniger, gilt das.
  expect(taste({ geraten, hoechstens: 7 })).toContain(`${mengeText(gut, 7)} · `);
});

test("Verkauft wird einzeln, zu zehnt oder alles", () => {
  const texte = (mengen: { text: string }[]) => mengen.map(({ text }) => text);
  // 3400 counts in kg. Ten tonnes are more than there is, so that step is missing.
  expect(texte(verkaufsmengen("Kohle", 3400))).toEqual(["1 t", "alle 3,4 t"]);
  expect(texte(verkaufsmengen("Bier", 11))).toEqual(["1 Fass", "10 Fässer", "alle 11 Fässer"]);
  // With exactly 10 the step of ten would equal the last one, so the amount appears once.
  expect(texte(verkaufsmengen("Bier", 10))).toEqual(["1 Fass", "alle 10 Fässer"]);
  expect(texte(abgabemengen("Kohle", 3400))).toEqual(["1 kg", "alle 3,4 t"]);
});

test("Gefragtes ohne Ladung steht nach freiem Platz, Geladenes fehlt", () => {
  const alle = gefragtNichtGeladen(spiel, HIER);
  const [erstes, zweites, drittes] = alle.filter(({ gut }) => istStueckgut(gut));
  spiel.zustand.zugLadung.push({ gut: erstes.gut, menge: 5, kaufpreis_je: 1 });
  // The second good has no room left here while the third keeps its own, so it has to move behind
  // the third.
  holeBahnhofslager(spiel.zustand, HIER)!.verkaufen[zweites.gut] = 0;
  const danach = gefragtNichtGeladen(spiel, HIER).map(({ gut }) => gut);
  expect(danach).not.toContain(erstes.gut);
  expect(danach.indexOf(zweites.gut)).toBeGreaterThan(danach.indexOf(drittes.gut));
  expect(verkaufsangebot(spiel, HIER, kiste)).toBeNull();
});

test("Zurückgeben lässt es sich bis zu einer Zeit auf der Uhr des Spiels, gleich wo das Gerät steht", () => {
  expect(spiel.kaufe(kiste, 1, angebotVon(kiste).preisJe)).toBe(true);
  // The clock is frozen, so the time in the text is fixed; it must not follow the time zone of the
  // machine that runs the test.
  const zeile = createElement(Ruecknahmezeile, { spiel, gut: kiste, handle: () => {} });
  expect(renderToStaticMarkup(zeile)).toContain("zum Kaufpreis zurück, bis 12:00 –");
});

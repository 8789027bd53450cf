/*
 * Plays through a collapsed bridge that cuts a valley off from the home depot. The first two tests
 * ask when the train counts as stranded, which depends on its place, the marks in freischaltungen
 * and the goods aboard; the last checks on which side of the gap a towed train ends up. The search
 * for exits is cached, so several steps change just one of its inputs to see that the answer
 * follows.
 */
import { expect, test } from "vitest";
import { bahnhofSchluesselVon } from "../../zug/netz/orte.ts";
import { EINGESTUERZT, REPARIERT } from "../../zug/netz/weltmarken.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";

const HOEFENER_BRUECKE = "Höfen (Enz)-Rotenbach@1864";
const KEIN_WEG_HEIM = "Kein offener Weg ins Startdepot";

const imTal = () =>
  neuesTestspiel({
    ort: "Höfen (Enz)",
    ziel: "Calmbach",
    geld: 5000,
    zustand: (zustand) => zustand.freischaltungen.push(EINGESTUERZT + HOEFENER_BRUECKE),
  });

test("hinter der eingestürzten Brücke bietet die Bahn den Weg heim an, bis es wieder einen offenen gibt", async () => {
  const spiel = await imTal();
  const { zustand } = spiel;
  expect(spiel.heimNot()).toBe(KEIN_WEG_HEIM);
  // Between stations bahnhofHier has no answer, so the search falls back on the platform nearest
  // to the track position.
  Object.assign(zustand, { zugStehtInBahnhof: false, aktuellerBahnhofName: "", streckePositionM: 1500 });
  expect(spiel.heimNot()).toBe(KEIN_WEG_HEIM);

  // Mit den Gütern für die Behelfsbrücke hilft er sich selbst; einem Warenauftrag dürfen sie nicht gehören.
  zustand.zugLadung = [{ gut: "Holz", menge: 50_000, kaufpreis_je: 1 }];
  // Every material on the list must be aboard in full, so wood alone does not help.
  expect(spiel.heimNot()).toBe(KEIN_WEG_HEIM);
  zustand.zugLadung.push({ gut: "Zement", menge: 50_000, kaufpreis_je: 1 });
  // The cache holds the exits but not the load, so new cargo counts at once although the train has
  // not moved.
  expect(spiel.heimNot()).toBeNull();
  zustand.zugLadung = [];

  const gesperrt = zustand.freischaltungen;
  // A repair brings a new array, which the cache recognises by identity; no collapse mark is left
  // in it, so nobody is stranded.
  zustand.freischaltungen = [REPARIERT + HOEFENER_BRUECKE];
  expect(spiel.heimNot()).toBeNull();
  zustand.freischaltungen = gesperrt;
  const { preisEuro } = spiel.heimAngebot()!;
  expect(spiel.heimholen()).toEqual({ erfolg: true });
  expect([spiel.bahnhofHier(), zustand.spielerGeldEuro, spiel.heimNot()]).toEqual([
    "Basel SBB",
    5000 - preisEuro,
    null,
  ]);
});

test("wo nur die nächste Strecke gesperrt ist und ein Umweg heimführt, ist niemand in Not", async () => {
  const spiel = await imTal();
  const draussen = await neuesTestspiel({ ort: "Rotenbach", geld: 5000 });
  draussen.zustand.freischaltungen = spiel.zustand.freischaltungen;
  expect(draussen.heimNot()).toBeNull();
  // Steht er doch nicht an dem Bahnhof, zu dem ihn der Stand zählt, wird neu gesucht.
  draussen.zustand.aktuellerBahnhofName = "Höfen (Enz)";
  // Only the station name differs from the call before. It is part of the cache key; otherwise the
  // earlier "not stranded" would be returned again.
  expect(draussen.heimNot()).toBe(KEIN_WEG_HEIM);
});

test.each([
  ["Rotenbach", "Höfen (Enz)"],
  ["Höfen (Enz)", "Rotenbach"],
])("der Zug von %s nach %s steht nach dem Einsturz auf der Seite seines Startdepots", async (ort, ziel) => {
  const spiel = await neuesTestspiel({ ort, ziel, geld: 5000 });
  const { zustand, strecke } = spiel;
  const bruecke = strecke.segmente.find(({ params }) => params.stelle_id === HOEFENER_BRUECKE)!;
  // One position lies 20 m before the bridge and one 60 m behind it. With both directions of
  // travel that makes four cases, and all must end in Rotenbach.
  for (const streckePositionM of [bruecke.start - 20, bruecke.end + 60]) {
    zustand.freischaltungen = [EINGESTUERZT + HOEFENER_BRUECKE];
    // The track was loaded before the collapse, so its segment has to be marked as closed too, not
    // just the list.
    bruecke.params.gesperrt = true;
    Object.assign(zustand, { zugEntgleist: true, streckePositionM, zugStehtInBahnhof: false });
    spiel.abschleppen(true);
    expect(bahnhofSchluesselVon(zustand.aktuellerBahnhofName)).toBe("Rotenbach");
  }
});

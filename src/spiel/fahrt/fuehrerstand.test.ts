/*
 * Plays the actions of the driver's cab, the repair offer and refuelling on a fresh test game per
 * case. The tests write straight into `zustand` to set up a situation, then either call an action
 * directly or let the simulation run on with `spieleWeiter`, and read the outcome from the same
 * objects. Only the frost test fakes the clock, and `afterEach` gives the real one back even when
 * an expectation fails.
 */
import { afterEach, describe, expect, test, vi } from "vitest";
import { SICHERUNG_EURO } from "../../zug/lok/elektro.ts";
import { feuerbettKg } from "../../zug/lok/kessel.ts";
import { zugtypen } from "../../zug/lok/lokModelle.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";

afterEach(() => {
  vi.useRealTimers();
});

test("die Steuerung braucht ihre Zeit, und wer es sich anders überlegt, bleibt", async () => {
  const spiel = await neuesTestspiel();
  const { zustand, lauf } = spiel;
  spiel.setzeFahrtrichtung(-1);
  spieleWeiter(spiel, 1);
  expect(zustand.fahrtrichtung).toBe(1);
  // Choosing the direction that still applies drops the pending change. The next request therefore
  // starts again with the full `UMLEGEN_S`, not with what was left of the first.
  spiel.setzeFahrtrichtung(1);
  expect(lauf.umlegen).toBeUndefined();
  spiel.setzeFahrtrichtung(-1);
  spieleWeiter(spiel, 2);
  expect(zustand.fahrtrichtung).toBe(-1);
});

test("von Hand gefeuert wird mit der Kohle aus dem Tender, bis der Rost voll ist", async () => {
  const spiel = await neuesTestspiel();
  const { zustand } = spiel;
  // Without firing by hand the shovel returns early, so the fire stays undefined.
  spiel.glutSchub();
  expect(zustand.glutKg).toBeUndefined();
  spiel.setzeFeuernVonHand(true);
  const bettKg = feuerbettKg(spiel.eigenschaften);
  const kohleKg = zustand.zugKohleKg;
  // An undefined fire counts as one full bed. The grate holds two, so just one bed's weight leaves
  // the tender, and the surplus shovels change nothing.
  for (let i = 0; i < 30; i++) spiel.glutSchub();
  expect(zustand.glutKg).toBeCloseTo(2 * bettKg);
  expect(zustand.zugKohleKg).toBeCloseTo(kohleKg - bettKg);
  const schaufeln = spiel.lauf.nachgelegt;
  spiel.glutSchub();
  expect(schaufeln).toBeGreaterThan(0);
  expect(spiel.lauf.nachgelegt).toBe(schaufeln);
});

test("wer das Feuer von der Mannschaft übernimmt, findet nicht sein altes vor", async () => {
  const spiel = await neuesTestspiel();
  const { zustand } = spiel;
  spiel.setzeFeuernVonHand(true);
  // A dead, clogged fire; each switch of `setzeFeuernVonHand` clears both values, so neither may
  // come back.
  Object.assign(zustand, { glutKg: 0, schlacke: 0.9 });
  spiel.setzeFeuernVonHand(false);
  spiel.setzeFeuernVonHand(true);
  spieleWeiter(spiel, 1);
  expect(zustand.glutKg).toBeGreaterThan(0.9 * feuerbettKg(spiel.eigenschaften));
  expect(zustand.schlacke ?? 0).toBeLessThan(0.1);
});

test.each([
  ["rocket", 0, 35],
  ["rocket", 3, 35],
  ["t3", 0, 40],
  ["t3", 4, 40],
])("durchgefroren hält die Mannschaft am Bahnsteig: %s mit %i Wagen aus %i km/h", async (lok, wagen, kmh) => {
  // Only `Date` is faked; real timers keep running for the awaited setup.
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2026-12-28T06:00:00Z") });
  const zustand = { personenwagen: Array(wagen).fill("zweiachser3"), personalWaerme: 0.1 };
  const spiel = await neuesTestspiel({
    ort: "Basel SBB",
    ziel: "Liestal",
    lok,
    zustand: (z) => Object.assign(z, zustand),
  });
  const muttenzM = spiel.stationenVorausLage()[0].startM;
  spiel.zustand.streckePositionM = muttenzM - 900;
  spiel.zustand.zugBremse = 0;
  // Speed is pinned until the crew brakes by itself. 400 steps of 0.25 s give 100 s, and 900 m at
  // 35 km/h take about 93 s, so even the slower case gets there.
  for (let s = 0; s < 400 && spiel.zustand.zugBremse === 0; s++) {
    spiel.zustand.zugGeschwindigkeitMs = kmh / 3.6;
    spieleWeiter(spiel, 0.25);
  }
  spieleWeiter(spiel, 180);
  expect(spiel.bahnhofHier()).toBe("Muttenz");
  expect(spiel.zustand.personalImWarmen).toBe(true);
});

describe("Sicherung der Elektrolok", () => {
  test("wird im Stand ersetzt; der Hauptschalter liegt danach noch draußen", async () => {
    const lok = Object.keys(zugtypen).find((id) => zugtypen[id].elektro);
    const spiel = await neuesTestspiel({ geld: 100, lok });
    const { zustand } = spiel;
    zustand.elektroAusgeloest = { lok: zustand.aktuellerZugtypName, art: "sicherung" };
    spiel.pruefeSicherung();
    expect(spiel.sicherungDurch).toBe(true);
    // A moving train gets no new fuse and pays nothing.
    zustand.zugGeschwindigkeitMs = 3;
    spiel.sicherungErsetzen();
    expect(zustand.spielerGeldEuro).toBe(100);
    zustand.zugGeschwindigkeitMs = 0;
    spiel.sicherungErsetzen();
    // The first call has already turned the state into `hauptschalter`, so this one returns before
    // paying and the price is due once.
    spiel.sicherungErsetzen();
    expect(zustand.spielerGeldEuro).toBeCloseTo(100 - SICHERUNG_EURO);
    expect(spiel.sicherungDurch).toBe(false);
    expect(zustand.elektroAusgeloest.art).toBe("hauptschalter");
  });
});

describe("Werkstatt und Vorräte", () => {
  test("im Depot billiger, daheim zahlt die Bahn den Rest", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB", geld: 0 });
    const { zustand } = spiel;
    zustand.lokZustand[zustand.aktuellerZugtypName] = 0.5;
    const angebot = spiel.ausbesserungsAngebot();
    // With no money the player's share is 0 and the whole remainder shows up as waived.
    expect(angebot).toMatchObject({ moeglich: true, rabatt: 0.25, bis: 1, kostenEuro: 0 });
    expect(angebot?.erlassenEuro).toBeGreaterThan(0);
    spiel.ausbessern();
    expect(zustand.ausbesserung?.zielAnteil).toBe(1);
    spiel.ausbesserungAbbrechen();
    expect(zustand.ausbesserung).toBeNull();
  });

  test("unterwegs gibt es keine Werkstatt und nichts zu kaufen", async () => {
    const spiel = await neuesTestspiel({ ort: "Basel SBB" });
    const { zustand } = spiel;
    // Empty the coal first, so that a refusal cannot come from a full tender.
    zustand.zugKohleKg = 0;
    zustand.zugStehtInBahnhof = false;
    expect(spiel.ausbesserungsAngebot()).toBeNull();
    expect(spiel.kohleAuffuellen()).toBe(false);
    zustand.zugStehtInBahnhof = true;
    expect(spiel.kohleAuffuellen()).toBe(true);
    expect(zustand.zugKohleKg).toBe(spiel.versorgung("kohle")?.maximum);
  });
});

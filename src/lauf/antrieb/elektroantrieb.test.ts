/*
 * Runs the electric drive in small time steps on a prepared test engine and checks force,
 * electricity bill, fuse, regenerative braking, pantograph change and heating. Most cases set the
 * state, let laufe advance the time and then read the game state and the run state. The later
 * groups check the conversions a player can choose, and how the engaged gear changes the starting
 * force. Times and amounts of money are exact because the clock is faked.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { type Elektroantrieb, STROMPREIS_JE_KWH } from "../../zug/lok/elektro.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Kontext } from "../kontext.ts";
import { baueKontext, elektrischeTestlok, testdrehstrom, testlok } from "../lauf.testhilfe.ts";
import { rechneAnfahrzugkraft } from "./anfahrzugkraft.ts";
import { antriebsWaermeSchritt, lokImGang, rechneElektroantrieb, rechneElektroBremskraftN } from "./elektroantrieb.ts";
import { rechneHaftkraftN } from "./haftung.ts";
import { listeUmstellungen, setzeAusruestungsWahl } from "./umstellung.ts";
import { rechneNennzugkraft } from "./zugkraft.ts";

const DT = 1 / 60;
/**
 * Spreads the three-phase test engine and overrides what makes it a converter engine with a single
 * gear. The 4000 kW and 300 kN set the braking limits in the test below.
 */
const umrichter: Elektroantrieb = {
  ...testdrehstrom,
  gaenge_kmh: [200],
  umrichter: true,
  stundenleistung_kw: 4000,
  dauerleistung_kw: 3800,
  anfahrkraft_kn: 300,
};
beforeEach(() => {
  // Milliseconds: 2e12 ms is the Unix time 2e9 s that the fuse test expects as the last time of
  // operation.
  vi.useFakeTimers({ now: 2e12 });
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * Pantograph 1 is up and under the wire unless the caller passes another one; zug comes last in
 * the spread and wins.
 */
function baueElektrolok(elektro: Elektroantrieb, zug: Partial<Spielzustand>): Kontext {
  const kontext = baueKontext({ elektroBuegel: { nr: 1, hub: 1 }, ...zug }, elektrischeTestlok(elektro));
  kontext.lauf.fahrdrahtUeberLok = true;
  return kontext;
}

/**
 * The force must come first, because rechneElektroantrieb bills and heats with the nominal force
 * just written. laufe(kontext, DT) is exactly one step.
 */
function laufe(kontext: Kontext, sekunden: number): void {
  for (let i = 0; i < Math.round(sekunden / DT); i++) {
    rechneNennzugkraft(kontext, DT);
    rechneElektroantrieb(kontext, DT);
  }
}

describe("Antrieb", () => {
  it("zieht mit Strom, zahlt ihn und erwärmt sich; ohne Draht steht er", () => {
    const kontext = baueElektrolok(testdrehstrom, { zugGashebel: 0.25, zugGeschwindigkeitMs: 2 });
    const { zustand, lauf } = kontext;
    laufe(kontext, 60);
    expect(zustand.zugMotorkraftNominalN).toBeGreaterThan(10_000);
    // The engine starts with 10,000 euros, and the bill of the trip is all that is missing.
    expect(zustand.spielerGeldEuro).toBeCloseTo(10_000 - lauf.stromEuroFahrt!, 6);
    expect(lauf.stromEuroFahrt).toBeGreaterThan(0);
    expect(zustand.statistik.ausgabenEuro).toBeCloseTo(lauf.stromEuroFahrt!, 6);
    expect(zustand.elektroWaerme!.anlasser).toBeGreaterThan(0);
    lauf.fahrdrahtUeberLok = false;
    laufe(kontext, DT);
    expect(zustand.zugMotorkraftNominalN).toBe(0);
    expect(lauf.stromW).toBe(0);
  });

  it("schmilzt bei blockiertem Anfahren auf der letzten Stufe die Sicherung", () => {
    const kontext = baueElektrolok(testdrehstrom, { zugGashebel: 1, zugGeschwindigkeitMs: 0 });
    const { zustand, lauf } = kontext;
    laufe(kontext, 3);
    // Stalled at full regulator, the current stays high until the fuse melts within three seconds;
    // that also switches the engine off and closes the regulator.
    expect(zustand.elektroAusgeloest).toEqual({ lok: "rocket", art: "sicherung" });
    expect([zustand.zugMotorAn, zustand.zugGashebel, lauf.sicherungDurchZaehler]).toEqual([false, 0, 1]);
    expect(zustand.letzterBetriebUnix).toBe(2e9);
  });

  it("bremst als Umrichter auf den Bremshebel hin und speist zum halben Preis zurück", () => {
    const kontext = baueElektrolok(umrichter, { zugGashebel: 0, zugGeschwindigkeitMs: 20 });
    const { zustand, lauf } = kontext;
    lauf.reglerIst = 0;
    lauf.lokBremskraftN = 50_000;
    rechneNennzugkraft(kontext, DT);
    expect(zustand.zugMotorkraftNominalN).toBeCloseTo(-50_000 * (40 / 63), 3);
    lauf.lokBremskraftN = 1e7;
    laufe(kontext, 1);
    // The huge brake demand is cut twice. Power allows 4,000,000 W / 20 m/s = 200,000 N, and the
    // test expects the adhesion limit of 95 percent to be the smaller one.
    expect(zustand.zugMotorkraftNominalN).toBeCloseTo(-0.95 * rechneHaftkraftN(kontext), 3);
    // Power is negative when feeding back; over one second, watts divided by 3,600,000 give
    // kilowatt hours.
    const kwh = -lauf.stromW! / 3_600_000;
    expect(kwh).toBeGreaterThan(0);
    expect(zustand.spielerGeldEuro - 10_000).toBeCloseTo((kwh * STROMPREIS_JE_KWH) / 2, 6);
    expect(rechneElektroBremskraftN(kontext)).toBeGreaterThan(0);
    zustand.zugGeschwindigkeitMs = 1;
    expect(rechneElektroBremskraftN(kontext)).toBe(0);
  });

  it("wechselt den Bügel erst im Stand und beim Anfahren, einen nach dem anderen", () => {
    const kontext = baueElektrolok(testdrehstrom, { elektroBuegel: { nr: 0, hub: 1 } });
    // Pantograph 0 is the wrong one here, but with the regulator closed five seconds of standing
    // change nothing.
    laufe(kontext, 5);
    expect(kontext.zustand.elektroBuegel).toEqual({ nr: 0, hub: 1 });
    kontext.zustand.zugGashebel = 0.125;
    // The waiting time is already over, so opening the regulator starts the change at once: the
    // old one must come down before number 1 may rise.
    laufe(kontext, 3);
    expect(kontext.zustand.elektroBuegel).toMatchObject({ nr: 0 });
    expect(kontext.zustand.elektroBuegel!.hub).toBeLessThan(0.2);
    laufe(kontext, 4.2);
    expect(kontext.zustand.elektroBuegel).toEqual({ nr: 1, hub: 1 });
    // Only the new contact counts; the pantograph that was up at the start adds nothing.
    expect(kontext.lauf.buegelAnZaehler).toBe(1);
  });

  it("hält bei Dauerlast die Grenze und kühlt ohne Strom auf die Außenluft ab", () => {
    const gangMs = 36 / 3.6;
    // 170,000 W at 10 m/s are 17,000 N, with a slip of 3 percent.
    const dauerlast = { gang: 1, regler: 1, kraftN: 170_000 / gangMs, tempoMs: gangMs * 0.97, stromAn: true };
    let waerme = { wicklung: 0, anlasser: 0.8 };
    // A million seconds let the exponential die away, so the result is the final temperature
    // itself.
    waerme = antriebsWaermeSchritt(waerme, testdrehstrom, dauerlast, 1e6);
    expect(waerme.wicklung).toBeGreaterThan(0.8);
    expect(waerme.wicklung).toBeLessThan(1.2);
    expect(waerme.anlasser).toBeCloseTo(0, 6);
    waerme = antriebsWaermeSchritt(waerme, testdrehstrom, { gang: 1, aussenC: -20 }, 1e6);
    // Without current only the outside air remains: (-20 - 20) / 80 = -0.5.
    expect(waerme.wicklung).toBeCloseTo(-0.5, 6);
  });
});

describe("Umstellungen", () => {
  it("bieten den anderen Gang an und nehmen nur Gänge an, die es gibt", () => {
    const { zustand } = baueElektrolok({ ...testdrehstrom, gaenge_kmh: [18, 27, 36] }, {});
    expect(listeUmstellungen(zustand)).toMatchObject([
      { art: "gang", nach: "2", sofort: true, knopf: "Gang für 36 km/h einlegen", detail: "für leichte Züge" },
    ]);
    // A fraction, a negative number, the index just past the last gear and plain words must all be
    // refused.
    for (const falsch of ["1.5", "-1", "3", "", "zwei"]) {
      expect(setzeAusruestungsWahl(zustand, "gang", falsch)).toBe(false);
    }
    expect(setzeAusruestungsWahl(zustand, "gang", "1")).toBe(true);
    expect(listeUmstellungen(zustand)[0].nach).toBe("0");
    expect(setzeAusruestungsWahl(zustand, "wechselrad", "normal")).toBe(false);
  });

  it("tauschen Zahnrad und normales Rad und lassen die übrige Ausrüstung stehen", () => {
    const ausruestung = { rocket: { schneepflug: "gelagert" as const } };
    const { zustand } = baueKontext({ ausruestung }, { ...testlok, wechselrad: true, zahnrad: true });
    expect(listeUmstellungen(zustand)[0].nach).toBe("normal");
    expect(setzeAusruestungsWahl(zustand, "wechselrad", "normal")).toBe(true);
    // The snow plough entry must survive the change of wheel.
    expect(zustand.ausruestung.rocket).toEqual({ schneepflug: "gelagert", wechselrad: "normal" });
    expect(listeUmstellungen(zustand)[0].nach).toBe("zahnrad");
  });
});

it.each([
  ["mit Übersetzung zieht sie im schnellen Gang halb so stark", false, 0.5],
  ["mit Frequenzgängen zieht sie in jedem gleich", true, 1],
])("%s", (_, frequenzgaenge, anteil) => {
  // Builds a fresh engine per gear. lokImGang moves the gear to the front, since
  // rechneAnfahrzugkraft sees only the engine model.
  const zieht = (gang: number) => {
    const { zustand, eigenschaften } = baueElektrolok(
      { ...testdrehstrom, frequenzgaenge },
      { ausruestung: { rocket: { gang } } },
    );
    return rechneAnfahrzugkraft(lokImGang(eigenschaften, zustand));
  };
  expect(zieht(1) / zieht(0)).toBeCloseTo(anteil, 9);
});

/*
 * Checks the driving step at three scales. Single functions are called directly with hand-set
 * states and compared with calculated numbers: the buffer stops and the braking in the ballast.
 * Whole steps then show that consumption values fall back to zero once steam no longer drives the
 * train. Last, a simulated driver takes a train over a complete route, with clock and randomness
 * fixed so that the run can be repeated, and the results are held against ranges instead of exact
 * values.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { ladeTestdaten } from "../zug/daten/spieldaten.testhilfe.ts";
import { streuung } from "../zug/grund/zufall.ts";
import type { Elektroantrieb } from "../zug/lok/elektro.ts";
import type { Spielzustand } from "../zug/spielzustand.ts";
import { findeBahnsteig } from "../zug/strecke/bahnsteig.ts";
import { streckenName } from "../zug/strecke/profil.ts";
import { Strecke } from "../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../zug/wagen/zuglaenge.ts";
import { bremseEntgleisten, pruefeStreckenenden, rechneFahrschritt } from "./fahrschritt.ts";
import { erzeugeKontext, type Kontext } from "./kontext.ts";
import { baueKontext, baueZustand } from "./lauf.testhilfe.ts";
import { erzeugeLauf } from "./laufzustand.ts";
import { ladeFahrtStrecke } from "./strecke/fahrtStrecke.ts";

const DT = 1 / 60;

describe("am Ende des Gleises", () => {
  // Places the train 0.1 m beyond the end it is heading for; a negative speed means the start of
  // the track. The position is the middle of the train, so the middle stands half a train length
  // inside the end. That resting place is returned as randM.
  const fahreAuf = (kmh: number) => {
    const kontext = baueKontext({ zugGeschwindigkeitMs: kmh / 3.6 });
    const { zustand, strecke } = kontext;
    const halbM = rechneZuglaenge(zustand) / 2;
    zustand.streckePositionM = kmh < 0 ? halbM - 0.1 : strecke.laengeM - halbM + 0.1;
    pruefeStreckenenden(kontext);
    return { ...kontext, randM: kmh < 0 ? halbM : strecke.laengeM - halbM };
  };

  it("hält der Prellbock bis 20 km/h", () => {
    for (const kmh of [19.99, -19.99]) {
      const { zustand, randM } = fahreAuf(kmh);
      expect(zustand).toMatchObject({ zugEntgleist: false, zugGeschwindigkeitMs: 0, streckePositionM: randM });
      expect(zustand.lokZustand.rocket).toBeCloseTo(0.96, 3);
    }
  });

  it("fährt ein schnellerer Zug darüber hinaus und verliert wenig Tempo", () => {
    const vorn = fahreAuf(30);
    expect(vorn.lauf.entgleisungsGrund).toBe("streckenende");
    // The buffer takes away the energy of 20 km/h: 30 km/h is 8.33 m/s, and the root of 8.33² −
    // 5.56² is 6.21 m/s.
    expect(vorn.zustand.zugGeschwindigkeitMs).toBeCloseTo(6.21, 2);
    const hinten = fahreAuf(-30);
    expect(hinten.lauf.entgleisungsGrund).toBe("streckenanfang");
    expect(hinten.zustand.zugGeschwindigkeitMs).toBeCloseTo(-6.21, 2);
  });
});

it("bremst einen entgleisten Zug umso stärker, je mehr Wagen im Schotter liegen", () => {
  const kontext = baueKontext({ zugEntgleist: true, zugGeschwindigkeitMs: 20, zugGashebel: 1 });
  const { zustand, lauf, eigenschaften } = kontext;
  // Round masses keep the sum traceable: 60 t of engine lie in the ballast at once, the other 240
  // t of the 300 t follow over time.
  kontext.eigenschaften = { ...eigenschaften, gewicht_lok_kg: 50_000, gewicht_anhaenger_fix_kg: 10_000 };
  lauf.gesamtmasseKg = 300_000;
  bremseEntgleisten(kontext, DT);
  // After one step 61.8 t of 300 t are on the ground and friction stands at about 0.258 of its
  // full value: 0.45 · 0.258 · 0.206 gives 0.024, plus rolling resistance, times gravity.
  expect((20 - zustand.zugGeschwindigkeitMs) / DT).toBeCloseTo(0.259, 2);
  expect([zustand.zugGashebel, lauf.entgleisungsRumpeln]).toEqual([0, 1]);
  // Past three seconds the whole train lies in the ballast and friction is fully built up, so 0.45
  // plus rolling resistance acts on the entire mass.
  zustand.entgleisungsDauerS = 3;
  const v = zustand.zugGeschwindigkeitMs;
  bremseEntgleisten(kontext, DT);
  expect((v - zustand.zugGeschwindigkeitMs) / DT).toBeCloseTo(4.439, 2);
  // Ten more seconds at over 4 m/s² would take off more than 40 m/s; the speed must stop at zero
  // and not turn negative.
  for (let i = 0; i < 600; i++) bremseEntgleisten(kontext, DT);
  expect(zustand.zugGeschwindigkeitMs).toBe(0);
});

it("zählt keine Kohle weiter, wenn die Lok entgleist ist oder eine elektrische sie ablöst", () => {
  const elektro: Elektroantrieb = {
    gaenge_kmh: [36],
    stundenleistung_kw: 220,
    dauerleistung_kw: 170,
    spannung_v: 750,
    frequenz_hz: 40,
    wirkungsgrad: 0.84,
    hilfsbetriebe_kw: 3,
    motoren: 2,
  };
  // One second under steam, with a check that coal really is being burnt. Without it the zeros
  // expected later would prove nothing.
  const unterDampf = () => {
    const kontext = baueKontext();
    for (let i = 0; i < 60; i++) rechneFahrschritt(kontext, DT);
    expect(kontext.lauf.kohleVerbrauchProS).toBeGreaterThan(0);
    return kontext;
  };
  const entgleist = unterDampf();
  entgleist.zustand.zugEntgleist = true;
  const abgeloest = unterDampf();
  // Set by hand so that the later false can only come from the reset, not from a valve that was
  // closed anyway.
  abgeloest.lauf.sicherheitsventil = true;
  abgeloest.eigenschaften = { ...abgeloest.eigenschaften, elektro };
  for (const kontext of [entgleist, abgeloest]) {
    rechneFahrschritt(kontext, DT);
    expect(kontext.lauf).toMatchObject({ kohleVerbrauchProS: 0, wasserVerbrauchProS: 0 });
  }
  // Only the change to electric traction clears the boiler values too; the derailed branch resets
  // just the consumption.
  expect(abgeloest.lauf).toMatchObject({ sicherheitsventil: false, dampfErzeugungKgS: 0 });
});

describe("auf den mitgelieferten Strecken", () => {
  const START_MS = Date.UTC(2024, 5, 12, 8);
  const { random } = Math;

  beforeEach(async () => {
    await ladeTestdaten();
    // Only Date is faked, so that the test itself decides how far the clock moves. Together with
    // the seeded Math.random this makes the run repeatable; both are put back after each test.
    vi.useFakeTimers({ toFake: ["Date"], now: START_MS });
    Math.random = streuung(1903);
  });
  afterEach(() => {
    vi.useRealTimers();
    Math.random = random;
  });

  const stelleBereit = (von: string, nach: string, zug: Partial<Spielzustand>): Kontext => {
    const kontext = erzeugeKontext(baueZustand(zug), erzeugeLauf(), new Strecke());
    expect(ladeFahrtStrecke(kontext, streckenName(von, nach), true)).toBe(true);
    return kontext;
  };

  /** Ein braver Mann am Regler: hält Tempo und Grenzen ein, wartet vor roten Signalen und hält am Ziel. */
  function fahreVonHand({ zustand, lauf, strecke }: Kontext, zielM: number, kmh: number): void {
    const v = zustand.zugGeschwindigkeitMs;
    const spitzeM = zustand.streckePositionM + rechneZuglaenge(zustand) / 2;
    // Distance to the nearer stop: the platform, or a point 30 m before a signal that demands a
    // halt. Without such a signal 1e9 drops out of the minimum.
    const haltM = Math.min(zielM - zustand.streckePositionM, lauf.signalHalt ? lauf.signalDistanzM - 30 : 1e9);
    // Looks 600 m ahead to brake in time and 200 m behind the front, because the rear may still be
    // in the slower section. A curve without its own limit is taken at 1 m/s² of lateral
    // acceleration: a radius of 400 m gives 72 km/h.
    const grenzen = strecke.segmente
      .filter((s) => s.end > spitzeM - 200 && s.start < spitzeM + 600)
      .map((s) => s.params.speed_limit_kmh ?? (s.type === "curve" ? 3.6 * Math.sqrt(s.params.radius ?? 1e9) : 1e9));
    const erlaubt = Math.min(kmh, ...grenzen) / 3.6;
    // The speed from which 0.12 m/s² still stops the train in the remaining distance: 100 m allows
    // about 4.9 m/s. At or past the stopping point the target is zero, which applies the full
    // brake below.
    const soll = haltM > 0 ? Math.min(erlaubt, Math.sqrt(2 * 0.12 * haltM)) : 0;
    zustand.zugGashebel = soll > 0 ? Math.max(0, Math.min(1, (soll - v) / 1.5)) : 0;
    // Braking starts 0.2 m/s above the target and is full at 1.7 m/s above it. The gap keeps
    // regulator and brake from alternating around the target.
    zustand.zugBremse = soll === 0 ? 1 : Math.max(0, Math.min(1, (v - soll - 0.2) / 1.5));
  }

  it("bringt einen Zug von Basel nach Olten über den alten Hauenstein", () => {
    const kontext = stelleBereit("Basel SBB", "Olten", {
      aktuellerZugtypName: "eb24",
      personenwagen: ["zweiachser3", "zweiachser3", "zweiachser23", "zweiachser23"],
    });
    const { zustand, lauf, strecke } = kontext;
    const ziel = findeBahnsteig(strecke, rechneZuglaenge(zustand), 0, (name) => name === "Olten")!;
    const kohleKg = zustand.zugKohleKg;
    const wasserKg = zustand.zugWasserKg;
    let s = 0;
    let hoechstKmh = 0;
    // Two simulated hours are the upper limit, so a train that gets stuck fails the expectations
    // below instead of looping forever.
    for (let schritt = 0; schritt < 60 * 7200 && !zustand.streckeAbgeschlossen; schritt++) {
      // Moves the clock once per simulated second: step 60 divided by 0.06 is 1000 ms. The driver
      // reacts four times a second.
      if (schritt % 60 === 0) vi.setSystemTime(START_MS + schritt / 0.06);
      if (schritt % 15 === 0) fahreVonHand(kontext, ziel.positionM, 50);
      rechneFahrschritt(kontext, DT);
      hoechstKmh = Math.max(hoechstKmh, zustand.zugGeschwindigkeitMs * 3.6);
      s += DT;
    }
    const km = ziel.km;
    const kohleJeKm = (kohleKg - zustand.zugKohleKg) / km;
    expect(zustand).toMatchObject({ streckeAbgeschlossen: true, aktuellerBahnhofName: "Olten", zugEntgleist: false });
    expect(Math.abs(zustand.streckePositionM - ziel.positionM)).toBeLessThan(5);
    expect(zustand.durchfahreneBahnhoefe).toEqual(expect.arrayContaining(["Liestal", "Sissach", "Läufelfingen"]));
    expect(zustand.steilstesBefahrenesPromille).toBeGreaterThan(20);
    // Personenzüge ohne Halt brauchten gut eine Stunde und um sieben Kilogramm Kohle je Kilometer.
    expect(s / 60).toBeGreaterThan(48);
    expect(s / 60).toBeLessThan(75);
    // The driver aims for 50 km/h at most; the margin allows for overshoot before the brake takes
    // hold.
    expect(hoechstKmh).toBeLessThan(56);
    expect(kohleJeKm).toBeGreaterThan(3.5);
    expect(kohleJeKm).toBeLessThan(14);
    // Kilograms of water evaporated per kilogram of coal, which ties the two consumption figures
    // to each other.
    expect((wasserKg - zustand.zugWasserKg) / (kohleKg - zustand.zugKohleKg)).toBeGreaterThan(5);
    expect((wasserKg - zustand.zugWasserKg) / (kohleKg - zustand.zugKohleKg)).toBeLessThan(9);
    expect(lauf.lokFaktor).toBe(1);
    expect(zustand.lokZustand.eb24).toBeGreaterThan(0.99);
  });
});

/*
 * Checks the drive formulas against numbers that can be worked out by hand. Two drives share one
 * base record: a stepped one with gears at 5 and 10 m/s, and a converter one with a single gear at
 * 280 km/h. The functions under test keep no drive state, so the cases are independent of each
 * other; the pantograph case alone feeds one result into the next call. Exact comparisons stand
 * where the code returns a constant or an unchanged value, tolerant ones where roots and powers
 * round.
 */
import { describe, expect, it } from "vitest";
import {
  alterungsBezugAnteil,
  alterungsFaktor,
  anlassStufeBei,
  antriebsWaermeBei,
  type Buegelstand,
  buegelOben,
  buegelSchritt,
  dauerStromAnteil,
  type Elektroantrieb,
  elektroAnfahrKraftN,
  elektroKraftN,
  fahrstromA,
  netzLeistungW,
  reglerStellung,
  STROMPREIS_JE_KWH,
  sicherungSchritt,
  spannungBeiGang,
  stromAnteil,
  stromEuro,
  stufenKraftN,
  stundenKraftN,
  wicklungTemperaturC,
} from "./elektro.ts";

/**
 * 220 kW at 5 and 10 m/s gives hour forces of 44000 N and 22000 N, which the cases below build on.
 */
const stufenlok: Elektroantrieb = {
  gaenge_kmh: [18, 36],
  stundenleistung_kw: 220,
  dauerleistung_kw: 170,
  spannung_v: 750,
  frequenz_hz: 40,
  wirkungsgrad: 0.8,
  hilfsbetriebe_kw: 3,
  motoren: 2,
};
const umrichterlok: Elektroantrieb = {
  ...stufenlok,
  gaenge_kmh: [280],
  umrichter: true,
  anfahrkraft_kn: 200,
  stundenleistung_kw: 4800,
};

describe("Stufenantrieb", () => {
  const gang = 10; // m/s im zweiten Gang

  it("gibt beim Nennschlupf die Stundenkraft, am Gangtempo nichts und darüber Bremskraft", () => {
    // Slip is 1 - 9.6 / 10 = 0.04, the nominal slip. On the last step the formula then divides
    // twice the 33000 N peak by 3.
    const v = gang * 0.96;
    expect(stufenKraftN(stufenlok, 1, 8, v)).toBeCloseTo(22000, 6);
    // Load and relative slip are both 1, so the root holds 1 plus the squared idle share 0.3.
    expect(stromAnteil(stufenlok, 1, 8, 22000, v)).toBeCloseTo(Math.sqrt(1.09), 9);
    for (const stufe of [1, 4, 8]) {
      // At zero slip the force formula would divide by zero; the early return gives exactly 0.
      expect(stufenKraftN(stufenlok, 1, stufe, gang)).toBe(0);
      expect(stufenKraftN(stufenlok, 1, stufe, gang * 1.01)).toBeLessThan(0);
    }
  });

  it("fährt mit der ersten Stufe am stärksten an", () => {
    const kipp = elektroAnfahrKraftN(stufenlok, 0);
    expect(kipp).toBe(66000);
    // Standing still means slip 1. Step 1 peaks at slip 1.2, so 2 / (1/1.2 + 1.2) = 0.984; step 8
    // peaks near 0.105 and keeps a fifth.
    expect(stufenKraftN(stufenlok, 0, 1, 0) / kipp).toBeCloseTo(0.984, 3);
    expect(stufenKraftN(stufenlok, 0, 8, 0) / kipp).toBeCloseTo(0.207, 3);
    expect(elektroKraftN(stufenlok, 0, 1, 0, false)).toBe(0);
  });

  it("rastet den Hebel auf Stufen ein", () => {
    // With eight steps 0.06 rounds from 0.48 to 0, 0.07 from 0.56 to 1, and 2 is clamped to full.
    expect([0.06, 0.07, 2].map((r) => anlassStufeBei(stufenlok, r))).toEqual([0, 1, 8]);
    expect(reglerStellung(stufenlok, 0.3)).toBe(0.25);
    expect(reglerStellung(umrichterlok, 0.3)).toBe(0.3);
    // 0.08 would round to step 0; a converter with an open regulator is held at step 1 at least.
    expect(anlassStufeBei(umrichterlok, 0.01)).toBe(1);
  });

  it("zahlt den Schlupf mit und schreibt Rückstrom zum halben Preis gut", () => {
    // The stepped drive pays for gear speed, 8000 N * 10 m/s, even at 2 m/s; the converter two
    // lines down pays for real speed.
    expect(netzLeistungW(stufenlok, 1, 8000, 2)).toBeCloseTo(80000 / 0.8 + 3000);
    expect(netzLeistungW(stufenlok, 1, -8000, 11)).toBeCloseTo(-80000 * 0.8 + 3000);
    expect(netzLeistungW(umrichterlok, 0, 8000, 2)).toBeCloseTo(16000 / 0.8 + 3000);
    // 10 kW over 360 s is exactly 1 kWh.
    expect(stromEuro(10000, 360)).toBeCloseTo(STROMPREIS_JE_KWH);
    expect(stromEuro(-10000, 360)).toBeCloseTo(-STROMPREIS_JE_KWH / 2);
    expect(fahrstromA(stufenlok, 0)).toBe(0);
  });

  it("senkt mit Frequenzgängen die Spannung, nicht die Kraft", () => {
    const lok = { ...stufenlok, gaenge_kmh: [35, 70], frequenzgaenge: true };
    // Gear 0 runs at 35 of 70 km/h, so half the 750 V.
    expect(spannungBeiGang(lok, 0)).toBe(375);
    expect(stundenKraftN(lok, 0)).toBe(stundenKraftN(lok, 1));
  });

  it("altert an der Bezugslast normal und zehn Grad darüber doppelt so schnell", () => {
    const bezug = alterungsBezugAnteil(stufenlok);
    expect(bezug).toBeLessThan(1);
    expect(alterungsFaktor(stufenlok, bezug)).toBe(1);
    // The winding share 0 to 1 spans 20 to 100 °C, so 10 / 80 is ten degrees.
    expect(alterungsFaktor(stufenlok, bezug + 10 / 80)).toBeCloseTo(2);
    expect(wicklungTemperaturC(antriebsWaermeBei(-5).wicklung)).toBeCloseTo(-5);
    expect(dauerStromAnteil({ ...stufenlok, dauerleistung_kw: 220 })).toBeCloseTo(Math.sqrt(1.09));
  });
});

it("Umrichter: Kraft blendet am Zieltempo aus und bremst darüber", () => {
  const halb = 140 / 3.6;
  expect(elektroKraftN(umrichterlok, 0, 0.5, 0, true)).toBe(200000);
  expect(elektroKraftN(umrichterlok, 0, 0.5, halb, true)).toBeCloseTo(0, 6);
  // One m/s over the target exceeds the 3 km/h ramp, so full braking applies: 4.8 MW / 39.9 m/s,
  // about 120000 N.
  expect(elektroKraftN(umrichterlok, 0, 0.5, halb + 1, true)).toBeLessThan(-100000);
  expect(elektroKraftN(umrichterlok, 0, 0, 5, true)).toBe(0);
});

it("Sicherung schmilzt erst über dem Zweieinhalbfachen", () => {
  expect(sicherungSchritt(0.4, 2.5, 1)).toBe(0.4);
  // 3² - 2.5² = 2.75 per second; at 2.5 heating and cooling cancel.
  expect(sicherungSchritt(0, 3, 1)).toBe(2.75);
  expect(sicherungSchritt(0.4, 0, 1)).toBe(0);
});

it("wechselt den Bügel erst, wenn der alte unten ist", () => {
  let stand: Buegelstand = { nr: 0, hub: 1 };
  const nummern: number[] = [];
  for (let s = 0; s < 7; s += 0.875) {
    stand = buegelSchritt(stand, true, 1, 0.875);
    nummern.push(stand.nr);
  }
  // 0.875 s is a quarter of the 3.5 s stroke. The fourth step reaches the bottom and switches the
  // number at once, four more raise the new one.
  expect(nummern).toEqual([0, 0, 0, 1, 1, 1, 1, 1]);
  expect(buegelOben(stand)).toBe(true);
  // Steht er oben, entsteht in jedem weiteren Schritt kein neues Objekt.
  expect(buegelSchritt(stand, true, 1, 0.5)).toBe(stand);
  expect(buegelSchritt(null, true, 1, 0.35)).toEqual({ nr: 1, hub: expect.closeTo(0.1) });
});

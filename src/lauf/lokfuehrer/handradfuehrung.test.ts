/*
 * Checks the stop plan and the handwheel speeds derived from it, without the train physics. Plans
 * are built from hand-made preview lines, then `rechneHaltTempo` is called with a position and a
 * speed. It updates the `Haltlauf` object, which carries what was read and learned from one step
 * to the next, so each run starts with a fresh one. Some cases roll a simple moving point to
 * standstill; others preset fields of that state and look at a single call.
 */
import { describe, expect, it } from "vitest";
import type { Vorschauzeile } from "../vorschau/vorschaueintrag.ts";
import { rechneBremsweg } from "./bremsbahn.ts";
import { erstelleHaltPlan, type Haltplan, rechneHaltPositionM, rechneZielKmhUnterGrenze } from "./haltplan.ts";
import { erzeugeHaltLauf, type Haltlauf, rechneHaltTempo } from "./handradfuehrung.ts";

const DT = 1 / 60;

const zeile = (teil: Partial<Vorschauzeile>): Vorschauzeile => ({
  art: "hindernis",
  text: "",
  detail: "",
  distanzM: 0,
  imSegment: false,
  ...teil,
});

const plane = (eintraege: Vorschauzeile[], haltM = 5000, fehler = 0, bremsJePromille?: (promille: number) => number) =>
  erstelleHaltPlan({
    eintraege,
    frontM: 0,
    haltM,
    fehler,
    hoechstKmh: 80,
    fahrweise: 2,
    vollBremse: 0.6,
    bremsJePromille,
  });

/** Ein Zug, der jedem Soll nach der Lesezeit mit festen Verzögerungen folgt */
function lasseRollen(plan: Haltplan, lauf: Haltlauf, frontM: number, tempoMs: number, verzoegerung = 0.35) {
  const verlauf: { m: number; v: number; rad: number }[] = [];
  let m = frontM;
  let v = tempoMs;
  // Ten simulated minutes at most; a train still under way then returns `steht` undefined.
  for (let i = 0; i < 60 * 600; i++) {
    const { radKmh, steht } = rechneHaltTempo(plan, lauf, m, v, DT);
    verlauf.push({ m, v, rad: radKmh });
    if (steht) return { m, steht, verlauf };
    // The train follows what the driver has read, not the `radKmh` just returned, so his reading
    // time delays every reaction.
    const soll = (lauf.gelesenKmh ?? 0) / 3.6;
    // The test for 0 matters in reverse: with `v` negative, `soll < v` is false and stopping would
    // get the pulling-away rate of 0.15.
    const schritt = (soll === 0 || soll < v ? verzoegerung : 0.15) * DT;
    // Snapping to the target within one step keeps the speed from swinging around it and lets it
    // reach exactly 0.
    v = Math.abs(soll - v) < schritt ? soll : v + Math.sign(soll - v) * schritt;
    m += v * DT;
  }
  return { m, steht: undefined, verlauf };
}

describe("das Ziel unter einer Grenze", () => {
  it.each([
    [40, 0, 38],
    [40, 1, 27.5],
    [30, 1, 19.5],
    [30, 0.5, 23.3],
    [30, 0, 28],
    [1.5, 0, 0.1],
  ])("ist bei %d km/h und Unerfahrenheit %d: %d km/h", (limit, fehler, ziel) => {
    // For 40 without inexperience, the distance of 1 leaves 39 and the reserve of 0.9 at most
    // 38.1; the halving stays just below that, so rounding down to tenths gives 38. For 1.5 only
    // 0.5 is left, less than the reserve, and the smallest target of 0.1 applies.
    expect(rechneZielKmhUnterGrenze(limit, fehler, 80)).toBe(ziel);
  });
});

describe("der Plan", () => {
  it("hält vor roten Signalen und Schneemauern und merkt sich, was schon gilt", () => {
    const plan = plane([
      zeile({ art: "signal", limitKmh: 0, distanzM: 300 }),
      zeile({ limitKmh: 0, distanzM: 900 }),
      zeile({ limitKmh: 0, distanzM: 10, imSegment: true }),
      zeile({ art: "kurve", limitKmh: 40, distanzM: 600 }),
      zeile({ art: "kurve", limitKmh: 50, distanzM: 20, imSegment: true }),
      zeile({ limitKmh: 10, distanzM: 50, vorwarnung: true }),
      zeile({ art: "bahnhof", limitKmh: 5, distanzM: 50 }),
    ]);
    // The signal's stop lies 10 m before it, the wall's 15 m. The wall already in the segment, the
    // advance warning and the station yield no entry, and the result is sorted by position, not
    // input order.
    expect(plan.zwaenge.map(({ art, beiM, zielKmh }) => [art, beiM, zielKmh])).toEqual([
      ["signal", 290, 0],
      ["grenze", 600, 38],
      ["mauer", 885, 0],
      ["halt", 5000, 0],
    ]);
    // The curve of 50 already applies, so it caps the whole trip instead of becoming an entry: 49
    // after the distance, 48 after the reserve, both below 0.75 * 80 = 60.
    expect([plan.hoechstRadKmh, plan.obenKmh]).toEqual([48, 49]);
  });

  it("hält sich elektrisch an den Gang und an die Wagen", () => {
    const fahre = (gangKmh: number, hoechstKmh: number) =>
      erstelleHaltPlan({
        eintraege: [],
        frontM: 0,
        haltM: 5000,
        fehler: 0,
        hoechstKmh,
        fahrweise: 2,
        vollBremse: 0.6,
        gangKmh,
      }).hoechstRadKmh;
    expect([fahre(50, 65), fahre(100, 105)]).toEqual([50, 100]);
    expect(fahre(100, 65)).toBeLessThan(65);
  });

  it("rechnet für jeden Zwang mit den Bremsen auf dem Gefälle davor", () => {
    const eintraege = [
      zeile({ art: "gefaelle", promille: 25, distanzM: 1000 }),
      zeile({ limitKmh: 30, distanzM: 500 }),
    ];
    const bremse = (promille: number) => 0.6 - promille / 100;
    const plan = plane(eintraege, 3000, 0, bremse);
    // The limit at 500 m comes before the grade and keeps 0.6; the way to the halt crosses it,
    // giving 0.6 - 25 / 100 = 0.35.
    expect(plan.zwaenge.map((z) => z.vollBremse)).toEqual([0.6, 0.35]);
  });

  it("bremst vor der Zahnstange mit der Kraft, die er auf dem flacheren Gleis davor hat", () => {
    const gefaelle = zeile({ art: "gefaelle", promille: 55, distanzM: 1500 });
    const grenze = { limitKmh: 15, distanzM: 1500 };
    const bremseVor = (zahnstange?: boolean) =>
      plane([gefaelle, zeile({ ...grenze, zahnstange })], 3000, 0, (promille) => (promille > 0 ? 0.01 : 0.4)).zwaenge[0]
        .vollBremse;
    // Grade and limit both begin at 1500 m. For the rack the search stops 1 m short, finds no
    // grade and gets 0.4.
    expect([bremseVor(), bremseVor(true)]).toEqual([0.01, 0.4]);
  });

  it("stellt einen Zug mitten an den Bahnsteig und einen zu langen an dessen Ende", () => {
    expect(rechneHaltPositionM(1000, 1200, 80)).toBe(1140);
    expect(rechneHaltPositionM(1000, 1200, 230)).toBe(1200);
  });
});

describe("das Handrad", () => {
  it.each([0, 0.5, 1])("bringt den Zug bei Unerfahrenheit %d auf fünf Meter genau an den Halt", (fehler) => {
    const { m, steht, verlauf } = lasseRollen(plane([], 3000, fehler), erzeugeHaltLauf(), 0, 12);
    expect(steht).toBe("halt");
    expect(Math.abs(m - 3000)).toBeLessThan(5);
    // A wheel that never turns negative shows that the accuracy does not come from backing up.
    expect(verlauf.every(({ rad }) => rad >= 0)).toBe(true);
  });

  it("hat den Zug an einer Grenze schon unter ihr", () => {
    const plan = plane([zeile({ limitKmh: 30, distanzM: 1500 })], 4000);
    const { verlauf } = lasseRollen(plan, erzeugeHaltLauf(), 0, 16);
    const anGrenze = verlauf.find(({ m }) => m >= 1500)!;
    expect(anGrenze.v * 3.6).toBeLessThan(30);
    expect(anGrenze.v * 3.6).toBeGreaterThan(22);
  });

  it("setzt zurück, wenn der Halt verpasst ist, und dabei nie schneller als 12 km/h", () => {
    const plan = plane([], 1000);
    const { m, steht, verlauf } = lasseRollen(plan, erzeugeHaltLauf(), 1060, 0);
    const raeder = verlauf.map(({ rad }) => rad);
    expect(steht).toBe("halt");
    expect(Math.abs(m - 1000)).toBeLessThan(5);
    expect(Math.min(...raeder)).toBeGreaterThanOrEqual(-12);
    expect(Math.min(...raeder)).toBeLessThan(-3);
  });

  it("lernt aus einem zu langen Anhalteweg", () => {
    const plan = plane([], 1000);
    // With the wheel at zero since 900 m and 30 m of braking planned, standing at 960 m means 60 m
    // were used: twice the plan.
    const lauf = { ...erzeugeHaltLauf(), nullAb: { m: 900, bremsM: 30, leseM: 0 } };
    rechneHaltTempo(plan, lauf, 960, 0, DT);
    expect(lauf.nullFaktor).toBe(2);
    lauf.nullAb = { m: 900, bremsM: 60, leseM: 0 };
    rechneHaltTempo(plan, { ...lauf, stand: false }, 1020, 0, DT);
    expect(lauf.nullFaktor).toBe(2);
  });

  it("schleicht nicht bis zum fernen Halt, wenn die Bremsen nur auf einem steilen Stück schwach waren", () => {
    const letzteStufe = 5000 + 1e7;
    const rad = (m: number) => {
      // Both calls start with the last stage already begun and reached, so only the distance left,
      // 300 m or 2500 m, makes the difference.
      const lauf = { ...erzeugeHaltLauf(), angefangen: [letzteStufe], erreicht: [letzteStufe] };
      return rechneHaltTempo(plane([], 5000), lauf, m, 12 / 3.6, DT).radKmh;
    };
    expect(rad(4700)).toBe(12);
    expect(rad(2500)).toBeGreaterThan(30);
  });

  it("zielt für einen Neuling mit trägen Bremsen erst zu hoch, aber nur, solange der Zug noch langsamer wird", () => {
    const plan = plane([zeile({ limitKmh: 20, distanzM: 150 })], 3000, 1);
    const rad = (zuwachsMs: number) => {
      const stufe = { angefangen: [150], vorStufe: [{ k: 150, ms: 24 / 3.6 }], radKmh: 24, gelesenKmh: 24 };
      // `zuwachsMs` is the speed gained since the previous step: -0.01 means the train was faster
      // before and is still slowing, 0.01 that it is gaining.
      const lauf = { ...erzeugeHaltLauf(), ...stufe, vorherMs: 16 / 3.6 - zuwachsMs };
      return rechneHaltTempo(plan, lauf, 0, 16 / 3.6, DT).radKmh;
    };
    expect([rad(-0.01), rad(0.01)]).toEqual([24, plan.zwaenge[0].zielKmh]);
  });

  it("rechnet in ruhiger Fahrt nur einmal in der Sekunde", () => {
    const plan = plane([], 20_000);
    const lauf = erzeugeHaltLauf();
    rechneHaltTempo(plan, lauf, 0, 12, DT);
    const uhren = Array.from({ length: 59 }, (_, i) => {
      rechneHaltTempo(plan, lauf, 12 * i * DT, 12, DT);
      return lauf.uhrS;
    });
    // One call plus these 59 make 60 steps, one second. A clock that only falls was not wound up
    // again in between.
    expect(uhren.every((uhr, i) => i === 0 || uhr < uhren[i - 1])).toBe(true);
  });
});

it("kennt auch den Bremsweg zu einem Ziel unter Schritttempo", () => {
  // The target of 0.03 m/s lies below the smallest final speed of 0.28, so the gentle part with
  // its logarithm drops out. That leaves about 14 m of reaction and 100 / 0.56 = 179 m of braking,
  // some 193 m.
  const wegM = rechneBremsweg(plane([]), 10, 0.1 / 3.6, 0.28, 0);
  expect(wegM).toBeGreaterThan(100);
  expect(wegM).toBeLessThan(400);
});

/*
 * Checks the downhill speeds planned by `listeTalstuecke` on artificial gradients. The first table
 * of cases and the last test let the simulated driver and the driving step work in turn, to see
 * whether the train keeps to the plan or stops; the tests between them only query the plan. A
 * query looks up the stretch that covers a given place, its start included and its end excluded.
 * Driving changes the context, so each ride builds its own.
 */
import { describe, expect, it } from "vitest";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { rechneFahrschritt } from "../fahrschritt.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeFahrregler } from "../lokfuehrer/fahrregler.ts";
import { erstelleHaltPlan } from "../lokfuehrer/haltplan.ts";
import { erzeugeHaltLauf, rechneHaltTempo } from "../lokfuehrer/handradfuehrung.ts";
import { steuereLokfuehrer } from "../lokfuehrer/lokfuehrer.ts";
import { holeZugdaten, rechneBremsVerzoegerung, skaliereLokLeistung } from "./bremsvermoegen.ts";
import { listeTalstuecke, type Talzug } from "./taltempo.ts";

const DT = 1 / 60;
const FAHRT_S = 120;
/**
 * Must match `KLEINSTES_TAL_KMH` in the planner, because several checks expect exactly this speed
 * where the train may only crawl.
 */
const LANGSAM_KMH = 8;

/** Das Tempo, das die Planung nennt, und das höchste, wenn der Lokführer es auf diesem Gefälle halten soll. */
function fahreHinab(
  lok: Lokmodell,
  lokZustand: number,
  promille: number,
  haftFaktor = 1,
): { geplantKmh: number; hoechstKmh: number } {
  const gefaelle = { type: "grade" as const, start: 0, end: 100_000, params: { slope: -promille / 1000 } };
  const kontext = baueKontext({ gueterwagen: gueterwagen("------"), lokZustand: { rocket: lokZustand } }, lok, [
    gefaelle,
  ]);
  const { zustand, strecke } = kontext;
  kontext.lauf.adhaesionsmultiplikator = haftFaktor;
  const zug = { ...holeZugdaten(zustand, lok), haftFaktor };
  const stuecke = listeTalstuecke(skaliereLokLeistung(lok, zug.lokFaktor!), zug, strecke);
  // If no stretch covers metre 5000, this throws, so a plan without a limit there cannot pass as a
  // speed.
  const geplantKmh = stuecke.find(({ vonM, bisM }) => vonM <= 5000 && 5000 < bisM)!.kmh;

  // A planned 0 means the brakes cannot hold him. The driver then still aims for 8 km/h and starts
  // at it, so a large gain in speed is the train running away.
  const sollKmh = Math.max(LANGSAM_KMH, geplantKmh);
  const fahrregler = { ...erzeugeFahrregler(), sollKmh };
  zustand.zugGeschwindigkeitMs = sollKmh / 3.6;
  let hoechstKmh = 0;
  for (let i = 0; i < FAHRT_S / DT; i++) {
    steuereLokfuehrer(kontext, fahrregler, 2, DT);
    rechneFahrschritt(kontext, DT);
    hoechstKmh = Math.max(hoechstKmh, zustand.zugGeschwindigkeitMs * 3.6);
  }
  return { geplantKmh, hoechstKmh };
}

// The numbers are the loco's condition, the gradient in ‰ that is held, the one that is not, and
// the adhesion. Where the last is absent, `undefined` makes `fahreHinab` use 1.
it.each<[string, Lokmodell["bremse"], number, number, number, number?]>([
  ["Bremse an den Treibrädern", { art: "hebel", wo: "treibraeder" }, 1, 50, 100],
  ["Bremse am Tender", { art: "hebel", wo: "tender" }, 1, 50, 100],
  ["abgenutzte Lok", { art: "hebel", wo: "treibraeder" }, 0.2, 30, 55],
  ["nasse Schiene", { art: "hebel", wo: "treibraeder" }, 1, 30, 70, 0.62],
  ["verschneite Schiene", { art: "hebel", wo: "treibraeder" }, 1, 20, 50, 0.4],
])(
  "%s: hält den Zug, wo die Planung ein Tempo nennt, und nur dort",
  (_, bremse, zustand, haelt, haeltNicht, haftung) => {
    const lok: Lokmodell = { ...testlok, bremse };
    const sanft = fahreHinab(lok, zustand, haelt, haftung);
    expect(sanft.geplantKmh).toBeGreaterThan(LANGSAM_KMH);
    expect(sanft.hoechstKmh).toBeLessThan(sanft.geplantKmh + 10);
    const steil = fahreHinab(lok, zustand, haeltNicht, haftung);
    expect(steil.geplantKmh).toBe(0);
    expect(steil.hoechstKmh).toBeGreaterThan(3 * LANGSAM_KMH);
  },
);

describe("vor einem Halt am Fuß des Gefälles", () => {
  const HALT_M = 3000;
  const kontext = baueKontext(
    { gueterwagen: gueterwagen("------") },
    { ...testlok, bremse: { art: "hebel", wo: "tender" } },
    [{ type: "grade", start: 0, end: 100_000, params: { slope: -0.022 } }],
  );
  const plane = (haltM: number[]) => {
    const { zustand, eigenschaften: lok, strecke } = kontext;
    const stuecke = listeTalstuecke(lok, { ...holeZugdaten(zustand, lok), haltM }, strecke);
    return (m: number) => stuecke.find(({ vonM, bisM }) => vonM <= m && m < bisM)?.kmh ?? lok.max_speed_kmh;
  };

  // The first case names no halt: there the planner's own start value of 15 km/h at the end of the
  // route has to do it. The second gets the same 15 km/h from the halt at 3000 m. The limit of 20
  // leaves some room.
  it.each([
    ["am Ziel", [], 99_900],
    ["unterwegs", [HALT_M], HALT_M - 100],
  ])("%s ist er langsam genug, um zu stehen", (_, haltM, m) => {
    expect(plane(haltM)(m)).toBeLessThan(20);
  });
});

describe("auf einem Gefälle, das ihn kaum noch hält", () => {
  const lok: Lokmodell = { ...testlok, bremse: { art: "hebel", wo: "tender" } };
  const plane = (
    promille: number,
    stellen: Streckensegment[] = [],
    unterwegs = false,
    schiene: Partial<Talzug> = {},
  ) => {
    const gefaelle: Streckensegment = { type: "grade", start: 0, end: 20_000, params: { slope: -promille / 1000 } };
    const { zustand, strecke } = baueKontext({ gueterwagen: gueterwagen("------") }, lok, [gefaelle, ...stellen]);
    const stuecke = listeTalstuecke(lok, { ...holeZugdaten(zustand, lok), unterwegs, ...schiene }, strecke);
    return (m: number) => stuecke.find(({ vonM, bisM }) => vonM <= m && m < bisM)?.kmh ?? lok.max_speed_kmh;
  };

  // The signal is checked at 6400 m because it counts from where he first sees it: 8000 m less
  // 1350 m for braking and 150 m for reaction gives 6500 m, and he must be slower before that.
  it.each<[string, Streckensegment, number]>([
    ["einer Langsamfahrstelle", { type: "obstacle", start: 8000, end: 8100, params: { speed_limit_kmh: 15 } }, 7900],
    ["einem Signal, das er erst spät sieht,", { type: "signal", start: 8000, end: 8002, params: {} }, 6400],
  ])("ist er schon vor %s langsam genug", (_, stelle, m) => {
    expect(plane(14, [stelle])(m)).toBeLessThan(plane(14)(m));
    expect(plane(14, [stelle])(m)).toBeGreaterThan(0);
  });

  it("gilt unterwegs das Versprechen von der Abfahrt, auch wenn die Reserve knapper wird", () => {
    let promille = 14;
    // Finds the first gradient on which departure is forbidden. Under way the reserve drops from
    // 0.02 to 0.008 m/s², worth about 1.2 ‰, so he may crawl on there; 5 ‰ more exceeds that
    // margin.
    while (plane(promille)(5000) > 0) promille += 0.25;
    expect(plane(promille, [], true)(5000)).toBe(LANGSAM_KMH);
    expect(plane(promille + 5, [], true)(5000)).toBe(0);
  });

  it("hält ihn unterwegs kein Regen auf, der erst noch kommen soll", () => {
    let promille = 14;
    while (plane(promille + 1)(5000) > 0) promille++;
    expect(plane(promille, [], true, { haftFaktor: 0.5, haftHier: 0.5 })(5000)).toBe(0);
    // Only `haftHier` differs from the check before. The forecast of 0.5 still rules out a normal
    // speed, but the dry rail under him decides whether he is stopped altogether, so 8 km/h
    // remain.
    expect(plane(promille, [], true, { haftFaktor: 0.5, haftHier: 1 })(5000)).toBe(LANGSAM_KMH);
  });
});

it("an den Hebeln nennt der Plan, was das Gefälle verlangt, gleich ob ein Signal rot ist oder bald ein Halt kommt", () => {
  const lok: Lokmodell = { ...testlok, bremse: { art: "hebel", wo: "tender" } };
  const { zustand, strecke } = baueKontext({ gueterwagen: gueterwagen("------") }, lok, [
    { type: "grade", start: 0, end: 20_000, params: { slope: -0.02 } },
  ]);
  const plane = (zug: Partial<Talzug>) =>
    listeTalstuecke(lok, { ...holeZugdaten(zustand, lok), vonHand: true, ...zug }, strecke);
  const frei = plane({});
  // Makes sure there is a real limit to compare; two empty lists would be equal too.
  expect(frei.find(({ vonM, bisM }) => vonM <= 5000 && 5000 < bisM)?.kmh).toBeGreaterThan(LANGSAM_KMH);
  expect(plane({ rotM: [6000], haltM: [9000] })).toEqual(frei);
});

it("vor einem roten Signal hält er auch, wo ihn die Bremsen nur noch im Kriechen halten", () => {
  const signalM = 2000;
  const promille = 39;
  const haftung = 0.36;
  const lok: Lokmodell = { ...testlok, bremse: { art: "hebel", wo: "treibraeder" } };
  const kontext = baueKontext({ gueterwagen: gueterwagen("------"), streckePositionM: 1350 }, lok, [
    { type: "grade", start: 900, end: 2100, params: { slope: -promille / 1000 } },
  ]);
  const { zustand, lauf, strecke } = kontext;
  lauf.adhaesionsmultiplikator = haftung;
  zustand.zugGeschwindigkeitMs = LANGSAM_KMH / 3.6;
  // The plan reckons with a worse rail than the 0.36 he rides on: 0.25, which the planner raises
  // to its lower bound of 0.33.
  const zug = { ...holeZugdaten(zustand, lok), haftFaktor: 0.25, rotM: [signalM], unterwegs: true };
  const talstuecke = listeTalstuecke(lok, zug, strecke);
  const halbM = rechneZuglaenge(zustand) / 2;
  const regler = erzeugeFahrregler();
  const haltlauf = erzeugeHaltLauf();
  let steht: string | undefined;
  // The halt plan is renewed once per simulated second with the current distance, the target speed
  // 60 times as often. Both loops end as soon as `steht` is set, at the latest after 1500 s.
  for (let s = 0; s < 1500 && !steht; s++) {
    const frontM = zustand.streckePositionM + halbM;
    const plan = erstelleHaltPlan({
      eintraege: [{ art: "signal", text: "", detail: "", limitKmh: 0, distanzM: signalM - frontM, imSegment: false }],
      frontM,
      haltM: 9000,
      fehler: 0,
      hoechstKmh: 60,
      fahrweise: 2,
      vollBremse: rechneBremsVerzoegerung(zustand, lok, promille, zustand.zugGeschwindigkeitMs * 3.6, haftung),
      talstuecke,
    });
    for (let i = 0; i < 1 / DT && !steht; i++) {
      const { streckePositionM, zugGeschwindigkeitMs } = zustand;
      const befehl = rechneHaltTempo(plan, haltlauf, streckePositionM + halbM, zugGeschwindigkeitMs, DT, regler);
      steht = befehl.steht;
      regler.sollKmh = befehl.radKmh;
      steuereLokfuehrer(kontext, regler, 2, DT);
      rechneFahrschritt(kontext, DT);
    }
  }
  // Standing for another reason fails, and so does running out of time, which leaves `undefined`.
  expect(steht).toBe("signal");
});

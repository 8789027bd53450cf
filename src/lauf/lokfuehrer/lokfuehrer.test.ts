/*
 * Runs the driver's control loop together with the driving physics in steps of a sixtieth of a
 * second and checks where speed, regulator and direction end up. Most tests build a Kontext, pass
 * it with a Fahrregler through fahre and then read the state these runs have changed in place. The
 * Fahrregler is the driver's memory: reusing it continues a journey, a new one starts without a
 * past. Other tests leave the physics out and call the driver, the counter-steam ramp or the
 * novice functions directly, where the order of calls matters because state carries over.
 */
import { describe, expect, it } from "vitest";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import { rechneFahrschritt } from "../fahrschritt.ts";
import type { Kontext } from "../kontext.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { erzeugeFahrregler, erzeugeGegendampfRampe, type Fahrregler } from "./fahrregler.ts";
import type { Fahrweise } from "./fahrweisen.ts";
import { steuereLokfuehrer } from "./lokfuehrer.ts";
import { rechneNeulingSchwankungKmh, rechneNeulingZiel, rechnePendelMs } from "./neuling.ts";

/**
 * fahre counts its steps with a literal 60, so a different step length here would also change how
 * long each journey lasts.
 */
const DT = 1 / 60;

interface Fahrt {
  sollKmh: number;
  sekunden: number;
  fahrweise?: Fahrweise;
  fehler?: number;
  beobachte?: (kontext: Kontext, fahrregler: Fahrregler) => void;
}

/**
 * Sets the target once, then alternates driver and physics for the given time. Passing DT as
 * sekunden gives exactly one step. haltWegM is not touched here, so a test that needs it must run
 * its own loop.
 */
function fahre(kontext: Kontext, fahrregler: Fahrregler, fahrt: Fahrt): void {
  const { sollKmh, sekunden, fahrweise = 2, fehler = 0, beobachte } = fahrt;
  fahrregler.sollKmh = sollKmh;
  for (let i = 0; i < sekunden * 60; i++) {
    // The driver acts before the physics, so each step moves the train with the controls just set,
    // and beobachte sees the state after both.
    steuereLokfuehrer(kontext, fahrregler, fahrweise, DT, fehler);
    rechneFahrschritt(kontext, DT);
    beobachte?.(kontext, fahrregler);
  }
}

/**
 * Takes per mille and passes on a ratio: 20 becomes 0.02, and a negative value is a descent in the
 * direction of growing position.
 */
const steigung = (promille: number) => [
  { type: "grade" as const, start: 0, end: 100_000, params: { slope: promille / 1000 } },
];
/**
 * Keeps the sign, so rolling backwards reads as a negative speed.
 */
const kmh = ({ zustand }: Kontext) => zustand.zugGeschwindigkeitMs * 3.6;

it("liest ein neues Soll geübt sofort, als Neuling nach fünf Sekunden", () => {
  const lies = (fehler: number, sekunden: number) => {
    const fahrregler = erzeugeFahrregler();
    fahre(baueKontext(), fahrregler, { sollKmh: 30, sekunden, fehler });
    return fahrregler.gesehenKmh;
  };
  expect(lies(0, DT)).toBe(30);
  // 4.9 and 5.1 seconds bracket the reading delay with six steps to spare on either side.
  expect(lies(1, 4.9)).toBe(0);
  expect(lies(1, 5.1)).toBe(30);
});

describe("die Fahrweise", () => {
  it.each<Fahrweise>([1, 2, 3])("%d erreicht das Soll, hält es und bleibt bei Soll 0 stehen", (fahrweise) => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("b---b---") });
    const fahrregler = erzeugeFahrregler();
    fahre(kontext, fahrregler, { sollKmh: 35, sekunden: 300, fahrweise });
    expect(kmh(kontext)).toBeCloseTo(35, 0);
    // The same kontext and fahrregler go on, so braking starts from the speed just reached.
    fahre(kontext, fahrregler, { sollKmh: 0, sekunden: 120, fahrweise });
    // Exact zero, not merely close: the train must not creep on.
    expect(kmh(kontext)).toBe(0);
    expect(kontext.zustand).toMatchObject({ zugBremse: 1, zugGashebel: 0 });
  });

  it("zügig nimmt sich weniger Zeit als sparsam", () => {
    const wegIn60S = ([1, 2, 3] as const).map((fahrweise) => {
      const kontext = baueKontext({ gueterwagen: gueterwagen("b---") });
      fahre(kontext, erzeugeFahrregler(), { sollKmh: 40, sekunden: 60, fahrweise });
      return kontext.zustand.streckePositionM;
    });
    // Sorting a copy matters, because sort works in place and the array would otherwise be
    // compared with itself. Equal distances would pass here; the next check demands a real gap.
    expect(wegIn60S).toEqual([...wegIn60S].sort((a, b) => a - b));
    expect(wegIn60S[2]).toBeGreaterThan(wegIn60S[0] + 50);
  });
});

it("zieht am Berg mit aller Kraft, auch wenn er beim Zurückrollen zu gut gemessen hat", () => {
  const kontext = baueKontext({ gueterwagen: gueterwagen("b---".repeat(12)) }, testlok, steigung(20));
  fahre(kontext, { ...erzeugeFahrregler(), abweichungA: 0.2 }, { sollKmh: 25, sekunden: 90 });
  expect(kontext.lauf.reglerIst).toBeCloseTo(1);
});

it("fährt am Berg an, ohne zurückzurollen", () => {
  const kontext = baueKontext({ gueterwagen: gueterwagen("b---b") }, testlok, steigung(25));
  let tiefsteKmh = 0;
  fahre(kontext, erzeugeFahrregler(), {
    sollKmh: 25,
    sekunden: 120,
    // The lowest speed is tracked at every step, since a short roll backwards would not show in
    // the final speed.
    beobachte: (k) => {
      tiefsteKmh = Math.min(tiefsteKmh, kmh(k));
    },
  });
  expect(kmh(kontext)).toBeGreaterThan(20);
  expect(tiefsteKmh).toBeGreaterThan(-0.3);
});

it.each<Fahrweise>([1, 2, 3])(
  "kommt auch auf glatter Schiene los, wenn die Räder früh durchdrehen (%d)",
  (fahrweise) => {
    const kontext = baueKontext({}, { ...testlok, traktionsleistung_ps: 1200 });
    kontext.lauf.adhaesionsmultiplikator = 0.35;
    fahre(kontext, erzeugeFahrregler(), { sollKmh: 30, sekunden: 120, fahrweise });
    expect(kmh(kontext)).toBeGreaterThan(10);
  },
);

it("gibt erst wieder Dampf, wenn der Zug steht, und fährt dann in die andere Richtung", () => {
  const kontext = baueKontext({ streckePositionM: 20_000, zugGeschwindigkeitMs: 8, zugBremse: 0 });
  let reglerInFahrt = 0;
  fahre(kontext, erzeugeFahrregler(), {
    sollKmh: -20,
    sekunden: 180,
    beobachte: ({ zustand }, { gegendampf }) => {
      // Counter-steam opens the regulator while the train still rolls forward, so those steps are
      // left out, as is the last crawl below 0.3 m/s.
      if (zustand.zugGeschwindigkeitMs > 0.3 && !gegendampf) {
        reglerInFahrt = Math.max(reglerInFahrt, zustand.zugGashebel);
      }
    },
  });
  expect(reglerInFahrt).toBe(0);
  expect(kmh(kontext)).toBeCloseTo(-20, 0);
  expect(kontext.zustand.fahrtrichtung).toBe(-1);
});

describe("Gegendampf bei versagenden Bremsen", () => {
  const ohneBremse: Lokmodell = { ...testlok, bremse: { art: "hebel", wo: "tender" } };
  // Returns the highest speed at which counter-steam was in use, or 0 if it never was. A lower
  // bound therefore proves that he used it, while an upper bound alone also passes without it.
  const rolle = (lok: Lokmodell, fahrweise: Fahrweise, startKmh: number) => {
    const kontext = baueKontext(
      { zugGeschwindigkeitMs: startKmh / 3.6, zugBremse: 0, gueterwagen: gueterwagen("--------") },
      lok,
      steigung(-22),
    );
    let schnellsteKmh = 0;
    fahre(kontext, erzeugeFahrregler(), {
      sollKmh: 10,
      sekunden: 60,
      fahrweise,
      beobachte: (k, r) => {
        if (r.gegendampf) schnellsteKmh = Math.max(schnellsteKmh, kmh(k));
      },
    });
    return schnellsteKmh;
  };

  it("nimmt ein gleichmäßiger Fahrer nur, solange er nichts verschleißt oder wenn der Zug durchgeht", () => {
    expect(rolle(ohneBremse, 2, 13)).toBeLessThan(15);
    // Er fängt ihn, statt mit ihm zu entgleisen.
    const gefangenKmh = rolle(ohneBremse, 2, 25);
    expect(gefangenKmh).toBeGreaterThan(25);
    // Between 25 and 28 means he took counter-steam above the starting speed and the train gained
    // less than 3 km/h while he used it.
    expect(gefangenKmh).toBeLessThan(28);
    expect(rolle(ohneBremse, 3, 25)).toBeGreaterThan(15);
    expect(rolle({ ...ohneBremse, gegendruckbremse: true }, 2, 25)).toBeGreaterThan(15);
  });

  it("liegt die Steuerung nach dem Halt wieder in Fahrtrichtung", () => {
    const kontext = baueKontext({ zugGeschwindigkeitMs: 3.5, zugBremse: 0 }, ohneBremse, steigung(-5));
    let brauchteGegendampf = false;
    fahre(kontext, erzeugeFahrregler(), {
      sollKmh: 0,
      sekunden: 60,
      fahrweise: 3,
      beobachte: ({ zustand }) => {
        // Latches the reversed gear once seen; without it, the final direction of 1 could also
        // come from a gear that was never moved.
        brauchteGegendampf ||= zustand.fahrtrichtung === -1;
      },
    });
    expect(kmh(kontext)).toBe(0);
    expect(brauchteGegendampf).toBe(true);
    expect(kontext.zustand.fahrtrichtung).toBe(1);
  });

  it("geht der Regler zurück, sobald die Räder gleiten", () => {
    const rampe = erzeugeGegendampfRampe();
    // The ramp remembers its last state, so these calls depend on their order: 0.8, then 2 per
    // second less while sliding (about 0.767 after one step), then about 0.68 once the wheels
    // grip, and 0.8 again after ten seconds.
    expect(rampe(0.8, false, DT)).toBe(0.8);
    expect(rampe(0.8, true, DT)).toBeCloseTo(0.8 - 2 * DT, 6);
    expect(rampe(0.8, false, DT)).toBeCloseTo(0.68, 2);
    for (let i = 0; i < 600; i++) rampe(0.8, false, DT);
    expect(rampe(0.8, false, DT)).toBe(0.8);
  });
});

it("öffnet den Regler nach dem Schleudern nicht mehr ganz so weit", () => {
  const kontext = baueKontext({ zugGeschwindigkeitMs: 5, zugBremse: 0, gueterwagen: gueterwagen("b---") });
  const fahrregler = { ...erzeugeFahrregler(), u: 0.8, sollKmh: 60, gesehenKmh: 60, angerollt: true };
  kontext.lauf.schlupfAktiv = true;
  steuereLokfuehrer(kontext, fahrregler, 3, DT);
  // 0.76 is 95 percent of the 0.8 at which the wheels slipped.
  expect(fahrregler.schlupfGrenze).toBeCloseTo(0.76, 6);
  kontext.lauf.schlupfAktiv = false;
  // Two seconds without physics: the speed stays at 5 m/s and no new slip can arise, so only the
  // remembered limit holds u back.
  for (let i = 0; i < 120; i++) steuereLokfuehrer(kontext, fahrregler, 3, DT);
  expect(fahrregler.u).toBeLessThan(0.78);
});

describe("ein Neuling", () => {
  it("pendelt mit dem Tempo weiter, nie um mehr als das halbe Ziel", () => {
    expect(rechnePendelMs(20, 20, 1) * 3.6).toBeCloseTo(10, 6);
    expect(rechnePendelMs(20, 20, 0.5) * 3.6).toBeCloseTo(5, 6);
    // At 0.2 m/s the cap takes over: half the target is 0.1 m/s.
    expect(rechnePendelMs(0.2, 20, 1)).toBeCloseTo(0.1, 6);
    expect([rechnePendelMs(20, 20, 0), rechnePendelMs(0, 20, 1)]).toEqual([0, 0]);
  });

  it("zielt erst über das Soll hinaus und wankt dann darum", () => {
    const fahrregler = erzeugeFahrregler();
    const erstes = rechneNeulingZiel(fahrregler, 10, 0, 1, 15);
    expect(erstes).toBeCloseTo(10 + 0.8 * rechnePendelMs(10, 15, 1), 6);
    // Only the effect on fahrregler counts here, so the returned target is dropped.
    rechneNeulingZiel(fahrregler, 10, erstes + 0.1, 1, 15);
    expect(fahrregler.neulingKorrigiert).toBe(false);
    // With an error of 0 the target comes back unchanged and the stored novice target is cleared.
    expect(rechneNeulingZiel(fahrregler, 10, 10, 0, 15)).toBe(10);
    expect(fahrregler.neulingZiel).toBeNull();
  });

  it("pendelt bei einem Soll über dem Höchsttempo voll, elektrisch gar nicht", () => {
    const { zustand, eigenschaften } = baueKontext();
    expect(rechneNeulingSchwankungKmh(zustand, eigenschaften, 90, 1)).toBeCloseTo(10, 6);
    expect(rechneNeulingSchwankungKmh(zustand, eigenschaften, 20, 1)).toBeLessThan(6);
    const elektro = { gaenge_kmh: [40] } as Lokmodell["elektro"];
    expect(rechneNeulingSchwankungKmh(zustand, { ...eigenschaften, elektro }, 90, 1)).toBe(0);
  });
});

it("hält auf glatter Schiene einen Zug, den die volle Bremse ins Gleiten brächte", () => {
  // Builds a new train for each run, because a run changes its kontext.
  const rolle = () => {
    const lok: Lokmodell = { ...testlok, bremse: { art: "luft", wo: "beide" } };
    const personenwagen = Array<string>(8).fill("zweiachser3");
    const zug = { zugGeschwindigkeitMs: 15 / 3.6, zugBremse: 1, zugMotorAn: false, personenwagen };
    const kontext = baueKontext(zug, lok, steigung(-79));
    kontext.lauf.adhaesionsmultiplikator = 0.36;
    return kontext;
  };
  const gefuehrt = rolle();
  fahre(gefuehrt, erzeugeFahrregler(), { sollKmh: 0, sekunden: 60, fahrweise: 3 });
  const blockiert = rolle();
  // No driver here: the brake stays fully applied as set at the start, which gives the comparison
  // run.
  for (let i = 0; i < 60 / DT; i++) rechneFahrschritt(blockiert, DT);
  expect(kmh(gefuehrt)).toBeLessThan(1);
  expect(kmh(blockiert)).toBeGreaterThan(15);
});

it("nimmt zum Halt nur so viel Gegendampf, wie ihm an den Bremsen fehlt", () => {
  const HALT_M = 140;
  const lok: Lokmodell = { ...testlok, bremse: { art: "hebel", wo: "tender" } };
  const kontext = baueKontext(
    { zugGeschwindigkeitMs: 3.4, zugBremse: 0.7, gueterwagen: gueterwagen("------") },
    lok,
    steigung(-15),
  );
  const { zustand } = kontext;
  const abM = zustand.streckePositionM;
  const fahrregler = erzeugeFahrregler();
  const weg = () => zustand.streckePositionM - abM;
  for (let i = 0; i < 240 / DT; i++) {
    // Must be renewed before every driver step, as the distance shrinks while he rolls. Past the
    // mark it grows again instead of turning negative.
    fahrregler.haltWegM = Math.abs(HALT_M - weg());
    steuereLokfuehrer(kontext, fahrregler, 2, DT);
    rechneFahrschritt(kontext, DT);
  }
  expect(kmh(kontext)).toBeCloseTo(0, 1);
  // Stopping anywhere between 115 and 165 m passes; too much counter-steam would end the run
  // short, too little would carry it beyond.
  expect(Math.abs(weg() - HALT_M)).toBeLessThan(25);
});

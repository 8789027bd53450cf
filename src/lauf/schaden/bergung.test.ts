/*
 * Checks how a derailed or stranded train gets back to a station, and where trains are placed at a
 * platform. Nearly all cases start from one line with four stations and a train at 10,000 m, and
 * change only what they need. Expected positions are mostly train centres, so half the train
 * length, 7 m for the locomotive alone, turns them into front or rear. The test network and the
 * clock are global and are reset after each case.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { leereAlleSpieldaten } from "../../zug/daten/spieldaten.ts";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { rechneStartPositionM, setzeStreckenAnfang } from "../strecke/startplatz.ts";
import {
  bergeZug,
  darfAbschleppen,
  findeAbschleppziel,
  findeNaechstenBahnhofHinten,
  holeFehlenderVorrat,
  istFestgefahren,
  rechneAbschleppAngebot,
  schleppeZumDepot,
} from "./bergung.ts";

/**
 * Builds a new params object on each call, so a test can add a flag to one segment without
 * touching others.
 */
const segment = (type: Streckensegment["type"], start: number, end: number, name?: string): Streckensegment => ({
  type,
  start,
  end,
  params: name ? { name } : {},
});

// Stein hat keinen Lokschuppen, Liestal und Olten haben einen.
const strecke = () => [
  segment("station", 0, 200, "Olten"),
  segment("station", 5000, 5200, "Liestal"),
  segment("signal", 5150, 5162),
  segment("station", 9000, 9200, "Stein"),
  segment("station", 20_000, 20_200, "Aarau"),
];

/**
 * The network is set before the context is built. Values passed in come last and override the
 * defaults, so a test can move the train or add money.
 */
function baue(zustand: Partial<Spielzustand> = {}, lok = testlok) {
  setzeTestnetz();
  const kontext = baueKontext(
    { streckePositionM: 10_000, gueterwagenImDepot: [], depots: [], ...zustand },
    lok,
    strecke(),
  );
  // The name "s" matters: being stuck is recorded with a line name, and the tests below use this
  // one.
  Object.assign(kontext.strecke, { startBahnhof: "Olten", zielBahnhof: "Aarau", name: "s" });
  return kontext;
}

// Fixes the clock in milliseconds; the state stores seconds, hence 1,800,000,000 further down.
beforeEach(() => void vi.useFakeTimers({ now: 1_800_000_000_000 }));
afterEach(() => {
  vi.useRealTimers();
  leereAlleSpieldaten();
});

describe("Bergung", () => {
  // 800 euros are less than the 2000 asked below. The two wagons differ in the brakeman's cabin,
  // which shows whether they reach the depot unchanged.
  const entgleist = { zugEntgleist: true, spielerGeldEuro: 800, gueterwagen: gueterwagen("bx") };

  it("bringt den Zug mit den Wagen nur gegen Geld zurück, ohne sie immer", () => {
    const kontext = baue(entgleist);
    const { zustand, lauf } = kontext;
    // A refused recovery must leave both the derailment and the money as they were.
    expect(bergeZug(kontext, true, 2000)).toBe(false);
    expect(zustand).toMatchObject({ zugEntgleist: true, spielerGeldEuro: 800 });
    // From 6500 m Liestal is nearer than Stein, 1300 m back against 2500 m ahead.
    zustand.streckePositionM = 6500;
    lauf.entgleisungsGrund = "bogen";
    // Without the wagons the recovery goes through although the price is not covered: it takes the
    // 800 euros there are, and the wagons go to the depot.
    expect(bergeZug(kontext, false, 2000)).toBe(true);
    expect(zustand).toMatchObject({
      zugEntgleist: false,
      spielerGeldEuro: 0,
      gueterwagen: [],
      gueterwagenImDepot: [
        { art: "offen", bremserhaus: true },
        { art: "offen", bremserhaus: false },
      ],
      aktuellerBahnhofName: "Liestal",
      streckePositionM: 5100,
      streckeAbgeschlossen: false,
    });
    // The signal at 5150 m stands within Liestal's platform, ahead of the train centre at 5100 m,
    // and has to be released with the recovery.
    expect(lauf).toMatchObject({ entgleisungsGrund: null, bremseLokIst: 1, freigegebeneSignale: [5150] });
    // The train is back on the rails, so there is nothing left to recover.
    expect(bergeZug(kontext)).toBe(false);
  });

  it("stellt ihn am Berg aufs ebene Ende des Bahnsteigs, nicht auf den Hang davor", () => {
    const kontext = baue({ zugEntgleist: true, streckePositionM: 8000 });
    // The slope ends at 9150 m, which leaves the last 50 m of Stein's platform level.
    kontext.strecke.segmente.push(segment("zahnstange", 5300, 9200), {
      ...segment("grade", 5300, 9150),
      params: { slope: 0.2 },
    });
    expect(bergeZug(kontext, true, 0)).toBe(true);
    expect(kontext.zustand.aktuellerBahnhofName).toBe("Stein");
    // The rear is what counts: it must not stand on the slope either.
    expect(kontext.zustand.streckePositionM - rechneZuglaenge(kontext.zustand) / 2).toBeGreaterThanOrEqual(9150);
  });

  // Auf 40 ‰ hält der Zug nur, wenn die Lok noch bremst.
  it.each([
    [12, 0, "Stein"],
    [40, 1, "Stein"],
    [40, 0, "Liestal"],
  ])("bringt ihn bei %i ‰ und einer Lok im Zustand %i nach %s", (promille, lokZustand, ort) => {
    // The train lies right in Stein, so Liestal can only come out if Stein is ruled out by the
    // gradient and the worn brakes.
    const kontext = baue({ zugEntgleist: true, streckePositionM: 9100, lokZustand: { rocket: lokZustand } });
    kontext.strecke.segmente.push({ ...segment("grade", 8900, 9300), params: { slope: promille / 1000 } });
    expect(rechneAbschleppAngebot(kontext, true).ort).toBe(ort);
  });

  // The last column is the expected rear of the train, 10 m clear of the obstacle. In front of one
  // at 9105 m the front stands at 9095 and the rear 14 m behind it; beyond one from 9080 to 9095 m
  // the rear stands at 9105.
  it.each([
    ["vor", 8500, 9105, "", 9095 - 14],
    ["hinter", 9300, 9080, "", 9105],
    // Der Bahnsteig ist kürzer als er: Er ragt vorn hinaus.
    ["lang hinter", 9300, 8970, "x".repeat(30), 8995],
  ])("stellt ihn am Bahnsteig %s die gesperrte Stelle", (_wo, vonM, sperreM, wagen, schlussM) => {
    const kontext = baue({ zugEntgleist: true, streckePositionM: vonM, gueterwagen: gueterwagen(wagen) });
    const sperre = segment("obstacle", sperreM, sperreM + 15);
    // The flag makes the obstacle a closed spot.
    sperre.params.gesperrt = true;
    kontext.strecke.segmente.push(sperre);
    expect(bergeZug(kontext, true, 0)).toBe(true);
    expect(kontext.zustand.streckePositionM - rechneZuglaenge(kontext.zustand) / 2).toBeCloseTo(schlussM);
  });

  it("nennt den Anfang der Strecke, wenn kein Bahnhof zu erreichen ist", () => {
    const kontext = baue(entgleist);
    // One closed spot on each side of the train at 10,000 m, with no station between them, cuts
    // off every platform.
    for (const m of [9500, 10_500]) {
      const sperre = segment("obstacle", m, m + 10);
      sperre.params.gesperrt = true;
      kontext.strecke.segmente.push(sperre);
    }
    // 100 m is the middle of Olten's platform, from 0 to 200 m.
    expect(rechneAbschleppAngebot(kontext, true)).toMatchObject({ ziel: "Olten", zumAnfang: true, positionM: 100 });
  });
});

describe("Schleppen", () => {
  const ohneKohle = { zugKohleKg: 0 };
  // Stuck at the very place where `baue` puts the train, on the line of the same name.
  const fest = { streckeName: "s", festgefahren: { strecke: "s", positionM: 10_000 } };

  it("darf nur, wer nicht weiterkommt, auf der Karte jeder außerhalb des Bahnhofs", () => {
    const { zustand } = baue({ streckeName: "s" });
    // Each call merges into a fresh copy, so one case does not carry over into the next.
    const darf = (mehr: Partial<Spielzustand>, aufKarte = false) => darfAbschleppen({ ...zustand, ...mehr }, aufKarte);
    expect(darf({})).toBe(false);
    expect(darf({}, true)).toBe(true);
    expect(darf({ zugStehtInBahnhof: true, ...ohneKohle }, true)).toBe(false);
    expect(darf(ohneKohle)).toBe(true);
    // A derailed train is not towed, even with an empty tender; it needs the recovery tested
    // above.
    expect(darf({ ...ohneKohle, zugEntgleist: true }, true)).toBe(false);
    // A hot axle box allows the tow only in the emergency run, a melted fusible plug already while
    // stopping.
    expect(darf({ lokSchaden: { art: "heisslaeufer", phase: "halten" } })).toBe(false);
    expect(darf({ lokSchaden: { art: "heisslaeufer", phase: "notfahrt" } })).toBe(true);
    expect(darf({ lokSchaden: { art: "schmelzpfropfen", phase: "halten" } })).toBe(true);
    // The record still holds 30 m away from the place, but no longer at 31 m.
    expect(darf({ festgefahren: { strecke: "s", positionM: 10_030 } })).toBe(true);
    expect(istFestgefahren({ ...zustand, festgefahren: { strecke: "s", positionM: 10_031 } })).toBe(false);
  });

  it("sucht zuerst einen Lokschuppen, sonst den nächsten Bahnhof", () => {
    const kontext = baue(fest);
    // Stein is nearer, yet the first search passes it over because it has no shed; the second
    // takes it.
    expect(findeAbschleppziel(kontext)).toMatchObject({ ziel: "Liestal", lokschuppen: true, traegt: true });
    // 793 m zwischen Zugende und Bahnsteig
    expect(findeNaechstenBahnhofHinten(kontext)).toMatchObject({ ziel: "Stein", nah: true, euro: 843 });
  });

  // Olten hat Kohle und Wasser, Liestal nur Wasser, Stein nichts.
  it.each([
    ["Olten", null, null],
    ["Liestal", "kohle", null],
    ["Stein", "kohle", "wasser"],
  ])("in %s fehlt dem leeren Tender nur, was es dort nicht gibt", (ort, kohle, wasser) => {
    const { zustand } = baue({ zugStehtInBahnhof: true, aktuellerBahnhofName: ort });
    const fehlt = (vorrat: Partial<Spielzustand>) => holeFehlenderVorrat({ ...zustand, ...vorrat });
    expect([fehlt({}), fehlt(ohneKohle), fehlt({ zugWasserKg: 0 })]).toEqual([null, kohle, wasser]);
    // At a station an empty tender justifies a tow only if that station has no coal.
    expect(darfAbschleppen({ ...zustand, ...ohneKohle })).toBe(kohle !== null);
  });

  it("bringt den leeren Tender an keinen Ort, an dem er leer bliebe", () => {
    const ziele = (vorrat: Partial<Spielzustand>) => {
      const kontext = baue(vorrat);
      return [findeAbschleppziel(kontext)?.ziel, findeNaechstenBahnhofHinten(kontext)?.ziel];
    };
    // Both searches skip Stein and Liestal for want of coal, even the one that otherwise takes the
    // nearest station.
    expect(ziele(ohneKohle)).toEqual(["Olten", "Olten"]);
    expect(ziele({ zugWasserKg: 0 })).toEqual(["Liestal", "Liestal"]);
  });

  it("zieht die tragende Linie dem Lokschuppen vor", () => {
    // 16 t Achslast: zu schwer für die Lokalbahnen, an denen hier nur die Lokschuppen liegen
    const kontext = baue(fest, { ...testlok, gewicht_auf_antriebsachsen_kg: 48_000 });
    // Replaces the network set by `baue`, so it has to come afterwards. It also enters the heavier
    // locomotive under its type.
    setzeTestnetz({
      abschnittsDaten: {
        abschnitte: [
          { von: "Olten", nach: "Liestal", laenge_m: 5000, klasse: "lokal" },
          { von: "Stein", nach: "Aarau", laenge_m: 5000 },
        ],
      },
      zugtypen: { rocket: kontext.eigenschaften },
    });
    // Stein has no shed but its line bears the load, and that outranks the shed at Liestal.
    expect(findeAbschleppziel(kontext)).toMatchObject({ ziel: "Stein", lokschuppen: false, traegt: true });
  });

  it("fragt ohne Lokschuppen weiter hinten nach", () => {
    const kontext = baue(fest);
    // With only Stein left the line has no shed, which forces the question to the callback.
    kontext.strecke.segmente = kontext.strecke.segmente.filter(({ params }) => params.name === "Stein");
    const fern = { euro: 1, ziel: "X", ort: "X", positionM: 0, km: 9, lokschuppen: true, traegt: true };
    const weiter = vi.fn(() => fern);
    expect(findeAbschleppziel(kontext, false, weiter)).toBe(fern);
    // The distance is in kilometres: from 10,000 m to 9192 m, where the train centre stands when
    // the front is 1 m short of the platform end.
    expect(weiter).toHaveBeenCalledWith(expect.closeTo(0.808), "Stein");
  });

  it("stellt die Lok im Schuppen kalt und voll Wasser ab", () => {
    const kontext = baue({ kesselWasserKg: 10, lokSchaden: { art: "schmelzpfropfen", phase: "halten" } });
    const { zustand } = kontext;
    // The copy with 100 euros must fail first; the original state then still has its own money for
    // the real tow.
    expect(schleppeZumDepot({ ...kontext, zustand: { ...zustand, spielerGeldEuro: 100 } })).toBe(false);
    expect(schleppeZumDepot(kontext)).toBe(true);
    expect(zustand).toMatchObject({
      aktuellerBahnhofName: "Liestal",
      zugStehtInBahnhof: true,
      besuchteBahnhoefe: ["Liestal"],
      kesselWasserKg: 4000,
      zugMotorAn: false,
      letzterBetriebUnix: 1_800_000_000,
    });
    expect(zustand.lokSchaden).toBeUndefined();
    // die Lokspitze 1 m vor dem Ende des Bahnsteigs
    expect(zustand.streckePositionM).toBe(5199 - 7);
  });
});

// The centre is expected. A train of 120 m at a platform of 100 m gets 39.5 m, so its front stands
// at 99.5 m, half a metre before the end, and its rear hangs out behind the start.
describe("Startplatz", () => {
  it.each([
    ["mitten im Bahnsteig", 200, 80, 100],
    ["vor dem Ende eines zu kurzen Bahnsteigs", 100, 120, 39.5],
    ["ohne Zug", 200, 0, 10],
  ])("liegt %s", (_wo, perronM, laengeM, mitteM) => {
    const ort = { segmente: [segment("station", 0, perronM, "A")], laengeM: 5000, richtungVorwaerts: true };
    expect(rechneStartPositionM(ort, laengeM)).toBe(mitteM);
  });

  it("schiebt den Anfang der Strecke hinter einen Zug, der darüber hinausragt", () => {
    const { zustand } = baue({ streckePositionM: 10 });
    setzeStreckenAnfang(zustand);
    // The rear stands at 10 - 7 = 3 m, and the start of the line moves to 10 m behind it.
    expect(zustand.streckeAnfangM).toBe(-7);
    zustand.streckeAnfangM = undefined;
    // At 500 m the train is well clear of the start, so the field stays unset.
    zustand.streckePositionM = 500;
    setzeStreckenAnfang(zustand);
    expect(zustand.streckeAnfangM).toBeUndefined();
  });
});

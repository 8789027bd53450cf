/*
 * Runs the forecasts on small made-up tracks: first the gradient profile, speed ceilings and bend
 * resistance they rest on, then whether a train sticks, can start again or runs away downhill.
 * Helpers build the train, grades, bends and track. Several loads are derived from
 * `rechneHoechstlastKg`, so they sit a known margin above or below what the locomotive can haul on
 * a given grade. Where a case needs its own route, `rechneDurch` drives the stepwise check to its
 * end and hands back the verdict.
 */
import { describe, expect, it } from "vitest";
import { rechneDurch } from "../../zug/grund/scheiben.ts";
import type { Lokmodell } from "../../zug/lok/lokModelle.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import type { Zugdaten } from "../bremse/bremsvermoegen.ts";
import { elektrischeTestlok, testdrehstrom, testlok } from "../lauf.testhilfe.ts";
import {
  findeProfilStueck,
  holeSteigungsprofil,
  holeTempoDeckel,
  listeRampen,
  type Pruefstrecke,
} from "./fahrtprofil.ts";
import { schaetzeFahrzeit } from "./fahrzeit.ts";
import {
  type Fahrweg,
  findeGefaelleGefahren,
  pruefeAnfahrLast,
  pruefeStreckeFuerZug,
  pruefeStreckeInSchritten,
  rechneBogenWiderstandN,
  rechneHoechstlastKg,
} from "./streckenpruefung.ts";

/**
 * No train length and no forced stops are given, so the check takes 0 m and an empty list unless a
 * test adds them.
 */
const zug = (wagenKg: number): Zugdaten => ({ vorratKg: 8000, wagenKg, wagenLeerKg: wagenKg / 2, wagen: 10 });
/**
 * Takes per mille, but segments store the slope as a fraction: 25 becomes 0.025.
 */
const steigung = (start: number, end: number, promille: number): Streckensegment => ({
  type: "grade",
  start,
  end,
  params: { slope: promille / 1000 },
});
const bogen = (start: number, end: number, radius: number): Streckensegment => ({
  type: "curve",
  start,
  end,
  params: { radius },
});
const strecke = (segmente: Streckensegment[], laengeM = 10_000, vorwaerts = true): Pruefstrecke => ({
  segmente,
  laengeM,
  zielM: 0,
  richtungVorwaerts: vorwaerts,
});

describe("das Profil", () => {
  it("ist lückenlos, auch ohne Steigungen", () => {
    expect(holeSteigungsprofil(strecke([]))).toEqual([{ vonM: 0, bisM: 10_000, promille: 0 }]);
    // The two grades overlap from 1900 to 2000; the one that began first holds until its end, and
    // the second takes over at 2000.
    const profil = holeSteigungsprofil(strecke([steigung(1000, 2000, 10), steigung(1900, 3000, -5)]));
    expect(profil.map(({ vonM, bisM, promille }) => [vonM, bisM, promille])).toEqual([
      [0, 1000, 0],
      [1000, 2000, 10],
      [2000, 3000, -5],
      [3000, 10_000, 0],
    ]);
    // A piece includes its start but not its end, so 2000 already belongs to the descent and the
    // end of the track to no piece.
    expect(findeProfilStueck(profil, 2000)?.promille).toBe(-5);
    expect(findeProfilStueck(profil, 10_000)).toBeUndefined();
  });

  it("dreht sich mit der Fahrtrichtung um", () => {
    const zurueck = strecke([steigung(1000, 2000, -10)], 10_000, false);
    // Seen backwards, 1000 to 2000 becomes 8000 to 9000, and the descent of 10 per mille becomes a
    // climb.
    expect(listeRampen(zurueck)).toMatchObject([{ vonM: 8000, bisM: 9000, promille: 10 }]);
  });

  it("macht aus Steigungen, die aneinanderstoßen, eine Rampe", () => {
    // A gap of 0.8 m is bridged and one of 1.5 m is not; the joined ramp carries the steeper of
    // its two grades.
    const mitLuecke = (m: number) => listeRampen(strecke([steigung(0, 500, 10), steigung(500 + m, 900, 20)]));
    expect(mitLuecke(0.8)).toMatchObject([{ vonM: 0, bisM: 900, promille: 20, stuecke: [{}, {}] }]);
    expect(mitLuecke(1.5)).toHaveLength(2);
  });
});

it("lässt eine Grenze gelten, bis der ganze Zug vorbei ist", () => {
  const segmente = [bogen(1000, 1100, 150), bogen(1050, 1500, 400)];
  segmente.push({ type: "obstacle", start: 3000, end: 3010, params: { speed_limit_kmh: 18 } });
  // The ceiling comes back as a squared speed in m/s, hence the root and the factor 3.6.
  const kmh = (m: number) => Math.sqrt(holeTempoDeckel(strecke(segmente), 100, 1, testlok)(m)) * 3.6;
  expect([kmh(999), kmh(1600), kmh(3110)]).toEqual(new Array(3).fill(Number.POSITIVE_INFINITY));
  // With a train of 100 m the tight bend ending at 1100 holds until 1200; after that only the
  // wider one still limits it, until 1600.
  expect(kmh(1199)).toBeLessThan(kmh(1201));
  expect(kmh(3109)).toBeCloseTo(18, 9);
});

it("lässt einen Pflug doppelt so schnell durch die Wehe, aber nicht an der Sperre vorbei", () => {
  const params = { speed_limit_kmh: 20 };
  const lage = strecke([
    { type: "obstacle", start: 1000, end: 4000, params: { ...params, wehe_id: "w" } },
    { type: "obstacle", start: 6000, end: 6010, params: { ...params, gesperrt: true } },
  ]);
  const pfluglok = { ...testlok, schneepflug: true };
  const kmh = (lok: typeof testlok) =>
    [2000, 6005].map((m) => Math.round(Math.sqrt(holeTempoDeckel(lage, 0, 1, lok)(m)) * 3.6));
  expect([kmh(testlok), kmh(pfluglok)]).toEqual([
    [20, 20],
    [40, 20],
  ]);
  // The drift is 3000 m long: about 540 s at 20 km/h and 270 s at 40, so a margin of 200 s leaves
  // room for changes of speed.
  const fahrzeitS = (lok: Lokmodell) => schaetzeFahrzeit(lok, zug(0), lage, 60)!;
  expect(fahrzeitS(pfluglok)).toBeLessThan(fahrzeitS(testlok) - 200);
});

it("mittelt den Bogenwiderstand über das Stück", () => {
  const lage = strecke([bogen(100, 200, 300), bogen(5000, 5100, 300)]);
  const ganz = rechneBogenWiderstandN(testlok, zug(0), lage, 100, 200);
  expect(ganz).toBeGreaterThan(0);
  // The bend fills only 100 of these 200 m, so the mean is halved; the next range merely touches
  // both bends and gets nothing.
  expect(rechneBogenWiderstandN(testlok, zug(0), lage, 100, 300)).toBeCloseTo(ganz / 2, 6);
  expect(rechneBogenWiderstandN(testlok, zug(0), lage, 200, 5000)).toBe(0);
});

describe("die Steigungsprüfung", () => {
  it("warnt vor Rampen, auf denen der Zug nicht wieder anfährt, nicht vor ganz kurzen", () => {
    // 20 t more than the locomotive can haul up 25 per mille, so it cannot start again there and
    // gets over only with momentum.
    const schwer = zug(rechneHoechstlastKg(testlok, 8000, 25) + 20_000);
    // This ramp begins within the first 300 m, where being unable to start counts as being stuck
    // even if the run itself would get through.
    const nah = pruefeStreckeFuerZug(testlok, schwer, strecke([steigung(250, 400, 25)]));
    expect([nah.steckt?.rampe.vonM, nah.anfahren?.rampe.vonM]).toEqual([250, 250]);
    const fern = pruefeStreckeFuerZug(testlok, schwer, strecke([steigung(2000, 2150, 25)]));
    expect([fern.steckt, fern.anfahren?.rampe.vonM]).toEqual([null, 2000]);
    // At 90 m the ramp is below the 100 m minimum and is not tested for starting at all.
    expect(pruefeStreckeFuerZug(testlok, schwer, strecke([steigung(2000, 2090, 25)])).anfahren).toBeNull();
  });

  it("traut dem Zug hinter einer Wende keinen Schwung zu", () => {
    const schwer = zug(rechneHoechstlastKg(testlok, 8000, 25) + 20_000);
    const rampe = strecke([steigung(2000, 2150, 25)]);
    const steckt = (stillM: number[]) => pruefeStreckeFuerZug(testlok, { ...schwer, stillM }, rampe).steckt !== null;
    // A stop at 1000 leaves a kilometre to pick up speed again; a stop at 2000 puts the train at
    // rest right at the foot.
    expect([[], [1000], [2000]].map(steckt)).toEqual([false, false, true]);
  });

  it("sieht nur den Weg bis zum Ziel, ohne Schwung aus langsamen Gefällen", () => {
    const schwer = zug(rechneHoechstlastKg(testlok, 8000, 25) + 20_000);
    const hinterDemZiel = strecke([steigung(2000, 2150, 25), steigung(5000, 9000, 40)]);
    const pruefe = (weg: Fahrweg) => rechneDurch(pruefeStreckeInSchritten(testlok, schwer, hinterDemZiel, 1, weg));
    const { steckt, anfahren } = pruefe({ abM: 0, bisM: 3000 });
    expect([steckt, anfahren?.rampe.vonM]).toEqual([null, 2000]);
    // The route begins beyond the ramp's end at 2150, and the 40 per mille climb lies past its end
    // at 3000, so neither counts.
    expect(pruefe({ abM: 2500, bisM: 3000 })).toEqual({ steckt: null, anfahren: null, zuSchwer: null });
    // The run advances in cells of 20 m. The one from 1980 to 2000 still begins inside the slow
    // stretch, so the train reaches the foot at no more than 8 km/h.
    const langsam = [{ vonM: 500, bisM: 1990, kmh: 8 }];
    expect(pruefe({ abM: 0, bisM: 3000, langsam }).steckt?.rampe.vonM).toBe(2000);
  });

  it("sieht, dass nach langem Anstieg der Dampf für das steilste Stück fehlt", () => {
    // 5 % above the limit for 12 per mille: the boiler is simulated only if some ramp defeats a
    // fresh start, so a lighter train would skip that part.
    const schwer = zug(1.05 * rechneHoechstlastKg(testlok, 8000, 12));
    const steckt = (anstiegM: number, fussKmh?: number) => {
      const lage = strecke([steigung(8000 - anstiegM, 8000, 10), steigung(8000, 9000, 12)]);
      // Without `dampf` the locomotive never runs short of steam. If foot speed and travel speed
      // are equal, one run is made, otherwise one for each.
      const dampf = fussKmh ? { lok: testlok, reiseKmh: 45, fussKmh } : undefined;
      const weg: Fahrweg = { abM: 0, bisM: 10_000, dampf };
      return rechneDurch(pruefeStreckeInSchritten(testlok, schwer, lage, 1, weg)).steckt !== null;
    };
    expect([steckt(500, 45), steckt(6000), steckt(6000, 45)]).toEqual([false, false, true]);
    // Und dass ihn einer, der pendelt, zu langsam an den Fuß der Rampe bringt.
    expect(steckt(500, 25)).toBe(true);
  });

  it("zieht auf jedem Stück so, wie die Schiene dort haftet", () => {
    // Light enough for the ramp at full adhesion, so it is the slippery rail that decides.
    const schwer = zug(0.8 * rechneHoechstlastKg(testlok, 8000, 25));
    const rampe = strecke([steigung(5000, 8000, 25)]);
    const steckt = (glattBisM: number) => {
      const schiene = [
        { abM: 0, haftFaktor: 0.4 },
        { abM: glattBisM, haftFaktor: 1 },
      ];
      const weg = { abM: 0, bisM: 10_000, schiene };
      return rechneDurch(pruefeStreckeInSchritten(testlok, schwer, rampe, 0.4, weg)).steckt !== null;
    };
    // Grip returning at 4000 comes before the ramp; at 7000 the first 2000 m of the climb are
    // still slippery. The pieces replace the general factor of 0.4 for the pull.
    expect([4000, 7000].map(steckt)).toEqual([false, true]);
  });

  it("weiß, dass ein enger Bogen auch in der Ebene aufhält", () => {
    const schwer = zug(1_900_000);
    const steckt = (segmente: Streckensegment[]) => pruefeStreckeFuerZug(testlok, schwer, strecke(segmente)).steckt;
    expect(steckt([])).toBeNull();
    // Zero decimals allow a deviation of just under half a kilometre. On the level the reported
    // place is the cell where the train stopped, not the start of a grade.
    expect(steckt([bogen(3000, 6000, 120)])?.beiKm).toBeCloseTo(3, 0);
  });

  it("nennt dem, der im Bogen nicht anfährt, eine Last, mit der er es tut", () => {
    const imBogen = strecke([bogen(0, 2000, 200)]);
    const pruefe = (wagenKg: number) => pruefeAnfahrLast(testlok, zug(wagenKg), imBogen);
    const { hoechstensKg } = pruefe(1_900_000)!;
    // The limit is extrapolated in a straight line from the resistance with no wagons and with
    // 1000 kg, so 1 % either side must flip the answer.
    expect(pruefe(0.99 * hoechstensKg)).toBeNull();
    expect(pruefe(1.01 * hoechstensKg)).not.toBeNull();
  });

  it("kommt mit dem Zahnrad hinauf, wo Räder nicht mehr greifen", () => {
    const zahnradlok: Lokmodell = { ...testlok, zahnrad: true, zahnrad_kmh: 12 };
    const steil = [steigung(1000, 3000, 60)];
    // The rack reaches 10 m beyond the climb at both ends, so no cell on the grade has to be
    // pulled on wheels alone.
    const mitStange = [...steil, { type: "zahnstange" as const, start: 990, end: 3010, params: {} }];
    expect(pruefeStreckeFuerZug(testlok, zug(120_000), strecke(steil)).steckt).not.toBeNull();
    expect(pruefeStreckeFuerZug(zahnradlok, zug(120_000), strecke(mitStange)).steckt).toBeNull();
  });
});

it("findet Gefälle, auf denen der Zug durchgeht, und die engste Kurve darin", () => {
  const talfahrt = (promille: number) =>
    findeGefaelleGefahren(
      testlok,
      zug(200_000),
      strecke([steigung(1000, 5000, -promille), bogen(4000, 4200, 300), bogen(9800, 9900, 200)]),
      50,
    );
  // A runaway opens above 55 km/h, the given 50 plus 5, and stays a single entry until the speed
  // falls back to that.
  const [gefahr, ...weitere] = talfahrt(25);
  expect(weitere).toEqual([]);
  expect(gefahr).toMatchObject({ promille: 25 });
  expect(gefahr.spitzeKmh).toBeGreaterThan(70);
  expect(gefahr.kurveKmh).toBeGreaterThan(40);
  expect(gefahr.kurveKmh).toBeLessThan(gefahr.spitzeKmh);
  // Only entries steeper than 20 per mille are reported, so 18 yields nothing however fast the
  // train gets.
  expect(talfahrt(18)).toEqual([]);
});

it("lässt eine Zahnradlok am Berg langsamer werden und erst stecken, wo ihre Kraft nicht reicht", () => {
  const lok: Lokmodell = { ...testlok, zahnrad: true, zahnrad_kmh: 15 };
  const hang = strecke([{ type: "zahnstange", start: 0, end: 10_000, params: {} }, steigung(500, 9500, 130)]);
  const steckt = (wagenKg: number) => pruefeStreckeFuerZug(lok, zug(wagenKg), hang).steckt;
  // While the cogwheel's pull exceeds the resistance, the run keeps a minimum speed derived from
  // the engine's power instead of letting the train stop; 300 t is beyond that pull.
  expect([20_000, 40_000, 60_000].map(steckt)).toEqual([null, null, null]);
  expect(steckt(300_000)).not.toBeNull();
});

it("weiß, dass eine elektrische Lok auf einer langen Rampe zu heiß wird, ehe sie in Fahrt ist", () => {
  const elektro = { ...testdrehstrom, gaenge_kmh: [36] };
  const lok = elektrischeTestlok(elektro);
  const pruefe = (bisM: number) => {
    const weg = { abM: 0, bisM: Number.POSITIVE_INFINITY, strom: { elektro, reiseKmh: 36 } };
    return rechneDurch(pruefeStreckeInSchritten(lok, zug(75_000), strecke([steigung(3000, bisM, 12)]), 1, weg));
  };
  // Exactly 100 m still counts as a ramp, so this one is really tried from a standstill, and the
  // motors stand it.
  expect(pruefe(3100)).toMatchObject({ steckt: null, anfahren: null });
  // `steckt` stays empty because the train climbs from a running start; only the second run,
  // halted at the foot, adds the ramp to `anfahren`.
  expect(pruefe(8000)).toMatchObject({ steckt: null, anfahren: { rampe: { promille: 12 } } });
});

/*
 * Places small test trains on hand-made track segments and checks what rechneGleislage writes into
 * the Lauf. Most cases go through stelleAuf, which builds a context, puts the train's tip at 1000
 * m and takes one measurement. The wall and long-track cases instead keep one context and move it
 * step by step, because they depend on what earlier calls left behind: the remembered wall and the
 * cached segment window.
 */
import { describe, expect, it } from "vitest";
import type { Segmentangaben, Segmentart, Streckensegment } from "../../zug/strecke/strecke.ts";
import { rechneZuglaenge } from "../../zug/wagen/zuglaenge.ts";
import { baueKontext, gueterwagen, testlok } from "../lauf.testhilfe.ts";
import { listeAchslastGrenzen, rechneBogenWiderstandPromille, rechneGleislage } from "./gleislage.ts";

const segment = (type: Segmentart, start: number, end: number, params: Segmentangaben = {}): Streckensegment => ({
  type,
  start,
  end,
  params,
});

/** Zugspitze bei 1000 m; die 14 m lange Lok steht auf [986, 1000]. */
function stelleAuf(segmente: Streckensegment[], wagen = "----------", lok = testlok) {
  const kontext = baueKontext({ gueterwagen: gueterwagen(wagen) }, lok, segmente);
  // The stored position is the middle of the train, so half its length is taken off to bring the
  // tip to exactly 1000 m.
  kontext.zustand.streckePositionM = 1000 - rechneZuglaenge(kontext.zustand) / 2;
  rechneGleislage(kontext);
  return kontext;
}

describe("Gleis unter dem Zug", () => {
  it("mittelt Neigung nach Gewicht, nicht nach Länge", () => {
    // The slope starts at 986 m, so only the engine stands on it. The expected mean is therefore
    // 10 per mille times the engine's share of the total mass, whatever the wagons' length.
    const { lauf, zustand } = stelleAuf([segment("grade", 986, 1200, { slope: 0.01 })]);
    const lokKg = lauf.gesamtmasseKg - zustand.zugAnhaengerGewichtKg;
    const promille = Math.tan((lauf.neigungswinkelGrad * Math.PI) / 180) * 1000;
    expect(promille).toBeCloseTo((10 * lokKg) / lauf.gesamtmasseKg, 6);
  });

  it("kennt Bögen unter dem ganzen Zug, unter der Lok und die Grenze für hohe Ladung", () => {
    // A radius of 90 m would leave 35 in the divisor, so the floor of 45 applies. Zero and radii
    // above 1e6 count as straight track.
    expect([300, 90, 0, 2e6].map(rechneBogenWiderstandPromille)).toEqual([650 / 245, 650 / 45, 0, 0]);
    const hinten = stelleAuf([segment("curve", 900, 950, { radius: 200 })]).lauf;
    // The curve ends at 950 m, behind the engine, so the engine's radius keeps the value that
    // stands for no limit.
    expect([hinten.kurvenRadiusM, hinten.kurvenRadiusLokM]).toEqual([200, 1e18]);
    expect(hinten.kurvenGrenzeKmh).toBeCloseTo(3.8 * Math.sqrt(200), 6);
    expect(hinten.kurvenWiderstandPromille).toBeGreaterThan(0);
    const vorn = stelleAuf([segment("curve", 990, 1100, { radius: 250 })]).lauf;
    expect([vorn.kurvenRadiusM, vorn.kurvenRadiusLokM]).toEqual([250, 250]);
  });

  it("behält von gleich strengen Gefahren die erste und trennt sie von harten Grenzen", () => {
    const { lauf } = stelleAuf([
      segment("obstacle", 900, 995, { speed_limit_kmh: 30, art: "bruecke", stelle_id: "a" }),
      segment("obstacle", 950, 998, { speed_limit_kmh: 30, art: "gleis", stelle_id: "b" }),
      segment("obstacle", 990, 999, { speed_limit_kmh: 5, gesperrt: true }),
    ]);
    // Both 30 km/h dangers are equally strict, so the one met first stays. The closed obstacle at
    // 5 km/h is stricter but goes into the hard limit instead of gefahrStelle.
    expect(lauf.gefahrStelle).toEqual({ limitKmh: 30, art: "bruecke", stelleId: "a" });
    expect([lauf.streckenLimitKmh, lauf.hartLimitKmh]).toEqual([5, 5]);
  });

  it("bremst zu schwere Loks auf schwachen Linien", () => {
    const schwer = { ...testlok, gewicht_auf_antriebsachsen_kg: 60_000 };
    const auf = (klasse_stufe: number) => stelleAuf([segment("klasse", 0, 5000, { klasse_stufe })], "", schwer).lauf;
    expect(auf(0).gefahrStelle).toEqual({ limitKmh: 40, art: "achslast" });
    expect(auf(1).streckenLimitKmh).toBe(60);
    expect(auf(2).gefahrStelle).toBeNull();
    const segmente = [segment("klasse", 0, 2400, { klasse_stufe: 1 }), segment("klasse", 2400, 9000, {})];
    // Counting from 100 m leaves 2300 m of the weak line, which rounds to 2 km. The second segment
    // names no class and is treated as the highest, so it adds no entry.
    expect(listeAchslastGrenzen(schwer, { segmente }, 100)).toEqual([{ name: "Nebenbahn", km: 2, kmh: 60 }]);
  });

  it("spürt Schnee am ersten Rad, mit Pflug nur halb", () => {
    const wehe = segment("obstacle", 990, 1100, {
      wehe_id: "w",
      wehe_stufe: 1,
      kraft_kn: 4,
      speed_limit_kmh: 20,
      widerstand_promille: 2,
    });
    const ohne = stelleAuf([wehe]).lauf;
    const mit = stelleAuf([wehe], undefined, { ...testlok, schneepflug: true }).lauf;
    // The drift pushes with 4 kN, or 4000 N, and the plough halves that. The same plough doubles
    // the permitted speed from 20 to 40 km/h.
    expect([ohne.schneeKraftN, mit.schneeKraftN]).toEqual([4000, 2000]);
    expect([ohne.streckenLimitKmh, mit.streckenLimitKmh]).toEqual([20, 40]);
    expect(mit.zusatzWiderstandPromille).toBeCloseTo(ohne.zusatzWiderstandPromille / 2, 9);
    // The drift now begins 1 m ahead of the train's tip, so nothing touches it yet.
    expect(stelleAuf([{ ...wehe, start: 1001 }]).lauf.schneeKraftN).toBe(0);
  });

  it("stößt sich an derselben Schneewand erst wieder, wenn der Zug zurückgewichen ist", () => {
    const wand = segment("obstacle", 1000, 1100, { wehe_id: "w", wehe_stufe: 3, kraft_kn: 900, speed_limit_kmh: 25 });
    const kontext = baueKontext({ zugGeschwindigkeitMs: 10 / 3.6 }, testlok, [wand]);
    const { zustand } = kontext;
    const schaeden: number[] = [];
    // The tip must fall below 997 m, 3 m before the wall, to arm it again. Backing to 998 m is not
    // enough, so the next contact is free; backing to 996 m makes the last contact count.
    for (const spitzeM of [1000.1, 1000.2, 998, 1000.1, 996, 1000.1]) {
      zustand.streckePositionM = spitzeM - rechneZuglaenge(zustand) / 2;
      rechneGleislage(kontext);
      schaeden.push(1 - (zustand.lokZustand.rocket ?? 1));
    }
    const stoss = 0.04 * 0.25;
    // Wear adds up in the engine's state, so each entry is the number of impacts so far.
    expect(schaeden.map((s) => Math.round(s / stoss))).toEqual([1, 1, 1, 1, 1, 2]);
  });

  it("findet auf langen Strecken dieselben Segmente, auch nach einem Wechsel der Liste", () => {
    const segmente = Array.from({ length: 400 }, (_, i) =>
      segment("grade", i * 50, (i + 1) * 50, { slope: ((i * 7) % 20) / 1000 }),
    );
    const kontext = baueKontext({ gueterwagen: gueterwagen("-".repeat(30)) }, testlok, segmente);
    // The step from 5000 to 5100 m stays within the 500 m margin and reuses the cached window; the
    // other jumps leave it, the last one backwards.
    for (const m of [400, 5000, 5100, 12_000, 300]) {
      kontext.zustand.streckePositionM = m;
      rechneGleislage(kontext);
      const { neigungswinkelGrad } = kontext.lauf;
      // A copied array has the same contents but a new identity, which forces the window to be
      // rebuilt. The second result thus comes from a fresh search and must equal the first.
      kontext.strecke.segmente = [...kontext.strecke.segmente];
      rechneGleislage(kontext);
      expect(neigungswinkelGrad).toBe(kontext.lauf.neigungswinkelGrad);
      expect(neigungswinkelGrad).toBeGreaterThan(0);
    }
  });
});

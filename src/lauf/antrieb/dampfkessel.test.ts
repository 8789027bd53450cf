/*
 * Drives a test loco through whole steps of force, boiler, consumption and damage and checks what
 * remains in zustand and lauf afterwards. Most cases build a context, let it run for some seconds
 * with fahre and compare pressure, water or coal with bounds; a few need just one call of
 * rechneKessel. Reloading is imitated by handing the stored boiler fields to a fresh context, so
 * that nothing held only in lauf is carried over. The clock is frozen in every test.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from "vitest";
import { feuerbettKg, KESSEL_VOLL, nenndruckBar } from "../../zug/lok/kessel.ts";
import { neuesPersonal } from "../../zug/personal/personal.ts";
import type { Kontext } from "../kontext.ts";
import { baueKontext, testlok } from "../lauf.testhilfe.ts";
import { pruefeKesselSchaeden, rechneKessel, rechneVerbrauch } from "./dampfkessel.ts";
import { rechneNennzugkraft } from "./zugkraft.ts";

const DT = 1 / 60;
const JETZT = Date.UTC(1903, 5, 1) / 1000 + 4e9;

beforeEach(() => {
  // A fixed time keeps times such as letzterBetriebUnix at an exact distance from now.
  vi.useFakeTimers({ now: JETZT * 1000 });
});
afterEach(() => {
  vi.useRealTimers();
});

/**
 * The order matters: the boiler needs the force of this step, consumption needs the feed that the
 * boiler has settled, and the damage check looks at the resulting water level.
 */
function fahre(kontext: Kontext, sekunden: number, feuer = 1): void {
  for (let s = 0; s < sekunden; s += DT) {
    rechneNennzugkraft(kontext, DT);
    rechneKessel(kontext, DT, { feuer });
    rechneVerbrauch(kontext, DT);
    pruefeKesselSchaeden(kontext, DT);
  }
}

describe("Kessel", () => {
  it("hält Druck und Wasser unter Last; was aus dem Tender kommt, ist Dampf geworden", () => {
    const kontext = baueKontext({ zugGashebel: 0.5, zugGeschwindigkeitMs: 8 });
    const { zustand, lauf } = kontext;
    const tenderKg = zustand.zugWasserKg;
    let dampfKg = 0;
    for (let s = 0; s < 900; s++) {
      // Half a step less than a second gives exactly 60 steps. With a full second, rounding in the
      // sum of s could let a 61st step through.
      fahre(kontext, 1 - DT / 2);
      // Takes the rates at the end of each second as the kilograms of that second.
      dampfKg += lauf.dampfVerbrauchKgS + lauf.abblasenKgS;
    }
    expect(lauf.kesseldruckBar).toBeGreaterThan(0.9 * nenndruckBar(testlok));
    expect(zustand.kesselWasserKg).toBeCloseTo(4000, 0);
    expect(tenderKg - zustand.zugWasserKg).toBeGreaterThan(200);
    // The level hardly moves, so tender water and steam must agree; the tolerance is 0.05.
    expect((tenderKg - zustand.zugWasserKg) / dampfKg).toBeCloseTo(1, 1);
    expect(zustand.zugKohleKg).toBeLessThan(testlok.kohle_max_kg - 20);
  });

  it("gehört der Lok: eine andere bringt einen vollen mit, die eigene behält ihr Wasser", () => {
    const fremd = baueKontext({ kesselWasserKg: 10, kesselWasserLok: "andere" });
    rechneKessel(fremd, DT, { feuer: 1 });
    expect(fremd.zustand.kesselWasserKg).toBeCloseTo(4000, 0);
    // No opened amount is given, so feeding by hand adds nothing and the 3500 kg stay within half
    // a kilogram. Automatic feeding could raise the level.
    const eigen = baueKontext({ kesselWasserKg: 3500, kesselWasserLok: "rocket", speisenVonHand: true });
    rechneKessel(eigen, DT, { feuer: 1 });
    expect(eigen.zustand.kesselWasserKg).toBeCloseTo(3500, 0);
  });

  it("hat nach dem Neuladen keinen neuen Dampf", () => {
    const leer = { zugKohleKg: 0, zugWasserKg: 0, zugGashebel: 0.5, zugGeschwindigkeitMs: 8 };
    const vorher = baueKontext(leer);
    fahre(vorher, 600);
    const { kesselDruck, kesselWasserKg, kesselWasserLok } = vorher.zustand;
    const restBar = vorher.lauf.kesseldruckBar;
    expect(restBar).toBeLessThan(0.8 * nenndruckBar(testlok));
    const neuGeladen = baueKontext({ ...leer, kesselDruck, kesselWasserKg, kesselWasserLok });
    rechneKessel(neuGeladen, DT, { feuer: 1 });
    expect(neuGeladen.lauf.kesseldruckBar).toBeCloseTo(restBar, 1);
  });

  it("verliert durch das Neuladen am Berg keinen Dampf", () => {
    const amBerg = { zugGashebel: 0.6, zugGeschwindigkeitMs: 6 };
    const vorher = baueKontext(amBerg);
    fahre(vorher, 300);
    // The copy is needed because rechneKessel writes kesselDruck in place: vorher runs its 20
    // seconds first and would otherwise change the record that neuGeladen starts from.
    const { kesselDruck, kesselWasserKg, kesselWasserLok } = structuredClone(vorher.zustand);
    const neuGeladen = baueKontext({ ...amBerg, kesselDruck, kesselWasserKg, kesselWasserLok });
    for (const kontext of [vorher, neuGeladen]) fahre(kontext, 20);
    expect(neuGeladen.lauf.kesseldruckBar).toBeCloseTo(vorher.lauf.kesseldruckBar, 2);
  });

  it("speist von Hand nur die geöffnete Menge und nie über den Rand", () => {
    const kontext = baueKontext({ kesselWasserKg: 3900, kesselWasserLok: "rocket", speisenVonHand: true });
    kontext.zustand.speiseOffenKg = 50;
    fahre(kontext, 60);
    expect(kontext.zustand.speiseOffenKg).toBe(0);
    expect(kontext.zustand.kesselWasserKg).toBeGreaterThan(3940);
    // 3900 kg plus the opened 50 kg make 3950 at most; the steam lost keeps it lower.
    expect(kontext.zustand.kesselWasserKg).toBeLessThan(3951);
    // More than the boiler can hold: feeding stops at the rim, and the rest of the order has to
    // lapse to 0.
    kontext.zustand.speiseOffenKg = 5000;
    fahre(kontext, 600);
    expect(kontext.zustand.speiseOffenKg).toBe(0);
    expect(kontext.zustand.kesselWasserKg).toBeLessThanOrEqual(4000 * KESSEL_VOLL);
  });

  it("verbrennt beim Feuern von Hand die Glut statt der Tenderkohle", () => {
    const kontext = baueKontext({ feuernVonHand: true, zugGashebel: 0.5, zugGeschwindigkeitMs: 8 });
    fahre(kontext, 60);
    expect(kontext.zustand.zugKohleKg).toBe(testlok.kohle_max_kg);
    expect(kontext.zustand.glutKg).toBeLessThan(feuerbettKg(testlok) - 2);
    expect(kontext.lauf.kohleVerbrauchProS).toBeGreaterThan(0);
  });

  it("kühlt abgestellt aus und hält mit einem guten Heizer mehr Druck", () => {
    const kontext = baueKontext({ zugMotorAn: false, letzterBetriebUnix: JETZT - testlok.abkuehlzeit_s / 2 });
    rechneKessel(kontext, DT, { feuer: 1 });
    // The expected value is nominal pressure times one minus the share of cooling after half the
    // cooling time.
    expect(kontext.lauf.kesseldruckBar).toBeCloseTo(5, 6);

    const personal = neuesPersonal();
    personal.heizer = { angestellt: true, erfahrungS: 1e6, unbezahlt: false };
    const druck = [neuesPersonal(), personal].map((leute) => {
      const lok = baueKontext({ personal: leute, zugGashebel: 1, zugGeschwindigkeitMs: 14 });
      // A fire factor of 0.6 at full regulator strains the boiler, so that the stoker's skill
      // shows in the pressure.
      fahre(lok, 600, 0.6);
      return lok.lauf.kesseldruckBar;
    });
    expect(druck[1]).toBeGreaterThan(druck[0]);
  });

  it("schmilzt bei zu wenig Wasser den Pfropfen, aber nur einmal", () => {
    // The empty tender keeps feeding from restoring the level of 2500 kg.
    const kontext = baueKontext({ kesselWasserKg: 2500, kesselWasserLok: "rocket", zugWasserKg: 0 });
    fahre(kontext, 2);
    expect(kontext.zustand.lokSchaden).toEqual({ art: "schmelzpfropfen", phase: "halten" });
    // Two seconds are about 120 steps; if the plug melted in each of them, the condition would
    // fall far below 0.85.
    expect(kontext.zustand.lokZustand.rocket).toBeCloseTo(0.85, 2);
    expect(kontext.lauf.feuerGrenzeKgS).toBe(0);
  });
});

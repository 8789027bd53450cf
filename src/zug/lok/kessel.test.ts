/*
 * Checks the steam, fire and water formulas of kessel.ts against values worked out by hand. One
 * small engine serves the whole suite, and cases that need another variant spread it into a copy.
 * Pure functions are compared directly, whereas kesselSchritt changes the state it is given, so
 * its tests create a fresh boiler and step it through simulated seconds. The firing-up test also
 * ties the pressure curve to the real start sequence of the catalogue.
 */
import { describe, expect, it } from "vitest";
import { DAMPF_START } from "./katalogzeile.ts";
import {
  anheizDruckBar,
  dampfJeBarKg,
  fuellungFuer,
  glutGuete,
  glutLeistung,
  glutRuss,
  type Kesseleingaben,
  type Kesselstand,
  kesselSchritt,
  kohleKgS,
  nennVerdampfungKgS,
  pfeifeKgS,
  rohrSchaden,
  schlackeSchritt,
  speiseDampfKgS,
  speiseKgS,
  spuckKraftVerlust,
  spuckSchaden,
  ueberlastBei,
  ventileOffen,
  zylinderDampfKgS,
} from "./kessel.ts";
import type { Lokmodell } from "./lokModelle.ts";

/**
 * 3600 kg of water per hour is exactly 1 kg/s, so steam rates in the expectations can be read
 * directly as shares of the nominal evaporation.
 */
const lok = {
  traktionsleistung_ps: 400,
  wasser_verbrauch_pro_stunde_kg: 3600,
  kohle_verbrauch_pro_stunde_kg: 500,
  triebwerk: { zylinder_mm: 400, hub_mm: 600, treibrad_mm: 1200, kesseldruck_bar: 10 },
  kessel: { wasser_kg: 4000 },
} as Lokmodell;
/**
 * Repeats the formula in zylinderDampfKgS: 10 bar is 10e5 Pa, 0.16 is the bore of 0.4 m squared
 * and 0.5 is 600/1200, giving 48000 N.
 */
const nennkraftN = 0.6 * 10e5 * 0.16 * 0.5;

/**
 * The default pressure of -1 means not yet set and is treated as nominal pressure, here 10 bar.
 */
function neuerKessel(teil: Partial<Kesselstand> = {}): Kesselstand {
  return {
    kesseldruckBar: -1,
    dampfErzeugungKgS: 0,
    dampfVerbrauchKgS: 0,
    abdampfKgS: 0,
    sicherheitsventil: false,
    abblasenKgS: 0,
    feuerGrenzeKgS: 0,
    ...teil,
  };
}

/**
 * With reglerZu false no idle steam is added, and without glut the firebed factors are skipped, so
 * the fire limit is simply the nominal 1 kg/s.
 */
const ruhe: Kesseleingaben = {
  zylinderDampfKgS: 0,
  reglerZu: false,
  heizer: 1,
  wetter: 1,
  blasrohr: true,
  feuerAus: false,
};

describe("Zylinder", () => {
  it("trifft mit der Füllung den verlangten Mitteldruck", () => {
    expect(fuellungFuer(1)).toBeCloseTo(0.75, 6);
    expect(fuellungFuer(0)).toBe(0.1);
    const c = fuellungFuer(0.5);
    // The bisection has no closed form to compare with, so the result is put back into the mean
    // pressure formula and must give half the value of the largest cutoff.
    expect(c * (1 + Math.log(1 / c))).toBeCloseTo((0.75 * (1 + Math.log(1 / 0.75))) / 2, 7);
  });

  it("braucht beim Bezugstempo mit drei Vierteln der Kraft gerade die Nennverdampfung", () => {
    const eingabe = { dampfKraftN: 0.75 * nennkraftN, groessteKraftN: nennkraftN, druckBar: 10 };
    // Power divided by force: 294200 W / 36000 N is about 8.17 m/s, the reference speed at which
    // all factors cancel to 1.
    const radTempoMs = (400 * 735.5) / (0.75 * nennkraftN);
    expect(zylinderDampfKgS(lok, { ...eingabe, radTempoMs })).toBeCloseTo(1, 9);
    // Rückwärts ebenso, und über dem Durchlass nicht mehr.
    expect(zylinderDampfKgS(lok, { ...eingabe, radTempoMs: -2 * radTempoMs, durchlassMs: radTempoMs })).toBeCloseTo(
      1,
      9,
    );
    expect(zylinderDampfKgS(lok, { ...eingabe, dampfKraftN: 0, radTempoMs })).toBe(0);
  });

  it("drosselt bei fester Füllung am Regler statt an der Füllung", () => {
    const fest = { ...lok, triebwerk: { ...lok.triebwerk!, steuerung: "fest" } };
    const radTempoMs = (400 * 735.5) / nennkraftN;
    const eingabe = { dampfKraftN: nennkraftN, groessteKraftN: nennkraftN, druckBar: 10, radTempoMs };
    expect(zylinderDampfKgS(fest, { ...eingabe, reglerAnteil: 1 })).toBeCloseTo(1, 9);
    // Half the force needs more than half the steam because density follows absolute pressure plus
    // a constant: about 3.13 at 5 bar against 5.65 at 10 bar, or 0.55.
    const halb = zylinderDampfKgS(fest, { ...eingabe, dampfKraftN: nennkraftN / 2, reglerAnteil: 1 });
    expect(halb).toBeGreaterThan(0.5);
    expect(halb).toBeLessThan(0.6);
    expect(zylinderDampfKgS(fest, { ...eingabe, reglerAnteil: 0 })).toBe(0);
  });

  it("überlastet nur mit offenem Regler weit unter dem Höchsttempo", () => {
    expect(ueberlastBei(0.5)).toBe(1.25);
    // At 0.9 the speed ramp is half way, (1 - 0.9) / 0.2 = 0.5, which leaves half of the 0.25
    // overload.
    expect(ueberlastBei(0.9)).toBeCloseTo(1.125);
    expect(ueberlastBei(0.5, 0.8)).toBe(1);
    expect(ueberlastBei(1.2)).toBe(1);
  });
});

describe("kesselSchritt", () => {
  it("hält den Druck, wenn Erzeugung und Verbrauch gleich sind", () => {
    const kessel = neuerKessel({ dampfErzeugungKgS: 0.6 });
    kesselSchritt(kessel, lok, { ...ruhe, zylinderDampfKgS: 0.6 }, 1 / 60);
    expect(kessel).toMatchObject({ kesseldruckBar: 10, sicherheitsventil: false, abblasenKgS: 0, feuerGrenzeKgS: 1 });
  });

  it("bläst den Überschuss ab und bleibt beim Nenndruck", () => {
    const kessel = neuerKessel({ kesseldruckBar: 10, dampfErzeugungKgS: 0.5 });
    kesselSchritt(kessel, lok, { ...ruhe, zylinderDampfKgS: 0.1 }, 1);
    expect(kessel.kesseldruckBar).toBe(10);
    expect(kessel.sicherheitsventil).toBe(true);
    // Pressure is capped at nominal, so the whole surplus of the step has to reappear as blown-off
    // steam.
    expect(kessel.abblasenKgS).toBeCloseTo(kessel.dampfErzeugungKgS - 0.1, 9);
  });

  it("verliert mit dem Feuer den Dampf, dann den Druck", () => {
    const kessel = neuerKessel({ kesseldruckBar: 10, dampfErzeugungKgS: 1 });
    const ein = { ...ruhe, zylinderDampfKgS: 1, feuerAus: true };
    // Fifteen seconds equal one time constant of the steam production, hence exp(-1). The
    // exponential form makes this independent of the step length.
    for (let s = 0; s < 15; s++) kesselSchritt(kessel, lok, ein, 1);
    expect(kessel.dampfErzeugungKgS).toBeCloseTo(Math.exp(-1), 9);
    expect(kessel.kesseldruckBar).toBeLessThan(10);
    for (let s = 0; s < 3600; s++) kesselSchritt(kessel, lok, ein, 1);
    expect(kessel.kesseldruckBar).toBe(0);
  });

  it("holt mit gutem Feuer einen Druckverlust wieder auf", () => {
    const kessel = neuerKessel({ kesseldruckBar: 7 });
    for (let s = 0; s < 900; s++) kesselSchritt(kessel, lok, { ...ruhe, zylinderDampfKgS: 0.4 }, 1);
    // Below 9.25 bar the demand of 0.4 plus catch-up exceeds the limit of 1 kg/s and the fire runs
    // flat out; above that it eases off, so the last part is approached slowly.
    expect(kessel.kesseldruckBar).toBeGreaterThan(9.4);
  });

  it("macht mit überfülltem Feuerbett mehr Dampf als verlangt", () => {
    const kessel = neuerKessel({ kesseldruckBar: 10 });
    for (let s = 0; s < 300; s++) kesselSchritt(kessel, lok, { ...ruhe, zylinderDampfKgS: 0.2, glut: 1.5 }, 1);
    // The demand of 0.2 plus a surplus of 0.8 * (1.5 - 1) = 0.4 gives 0.6; 300 s are twenty time
    // constants, enough to settle.
    expect(kessel.dampfErzeugungKgS).toBeCloseTo(0.6, 6);
    expect(kessel.feuerGrenzeKgS).toBeCloseTo(0.85);
  });

  // Without a water mass the storage per bar is infinite, so one step puts the pressure at
  // nominal, whatever it was before.
  it("bleibt ohne Wassermodell beim Nenndruck", () => {
    const kessel = neuerKessel({ kesseldruckBar: 3 });
    kesselSchritt(kessel, { ...lok, kessel: undefined }, { ...ruhe, zylinderDampfKgS: 1 }, 1);
    expect(kessel.kesseldruckBar).toBe(10);
    expect(dampfJeBarKg({ ...lok, kessel: undefined }, 10)).toBe(Number.POSITIVE_INFINITY);
  });
});

describe("Feuer und Wasser", () => {
  it("folgt der Füllung des Feuerbetts", () => {
    // At 2 the parabola would give 0.4, but the floor of 0.5 holds.
    expect([0, 1, 1.5, 2].map(glutLeistung)).toEqual([0, 1, 0.85, 0.5]);
    expect(glutGuete(1.5)).toBeCloseTo(0.825);
    expect(glutGuete(2)).toBe(0.7);
    expect(glutRuss(1.5)).toBe(1);
    expect(rohrSchaden(0.1, 1)).toBeCloseTo(0.002 / 60);
    expect(rohrSchaden(0.2, 1)).toBe(0);
    // Growth is (1.5 - 1.1) / 0.4 = 1 at full output, so 60 s of the 600 s add 0.1. Burning off
    // takes 180 s and happens only while stehtZu is true.
    expect(schlackeSchritt(0, 1.5, 1, false, 60)).toBeCloseTo(0.1);
    expect(schlackeSchritt(0.5, 1, 1, true, 90)).toBe(0);
    expect(schlackeSchritt(0.5, 1, 1, false, 90)).toBe(0.5);
  });

  it("verbrennt bei Nennverdampfung die Nennkohle", () => {
    // Load coal of 475 kg/h and base fire of 25 kg/h add up to 500, because verdampfungsziffer
    // already leaves out the base share.
    expect(kohleKgS(lok, nennVerdampfungKgS(lok)) * 3600).toBeCloseTo(500, 9);
  });

  it("speist bis zum Ziel, nie mehr als der Injektor oder der Tender hergeben", () => {
    expect(speiseKgS(lok, 4000, 5000, 0, 1)).toBe(0);
    // One missing kilogram within 1 s plus 0.5 kg/s of steam leaving gives 1.5. The next two cases
    // hit the injector limit and the tender's 0.01 kg / 0.1 s.
    expect(speiseKgS(lok, 3999, 5000, 0.5, 1)).toBeCloseTo(1.5);
    expect(speiseKgS(lok, 2000, 5000, 1, 1)).toBe(2.5);
    expect(speiseKgS(lok, 2000, 0.01, 1, 0.1)).toBeCloseTo(0.1);
    expect(speiseDampfKgS(1, 1, 10)).toBe(0);
    expect(speiseDampfKgS(2, 1, 10)).toBeGreaterThan(0.2);
  });

  it("verliert beim Spucken Kraft und schadet den Zylindern erst, wenn es stark ist", () => {
    // The odd last digits are the floating-point result of 0.1 + 0.4 * 0.5, since toEqual compares
    // exactly.
    expect([0.5, 1].map(spuckKraftVerlust)).toEqual([0.1, 0.30000000000000004]);
    expect([0.4, 0.5, 1].map(spuckSchaden)).toEqual([0, 0, 1]);
  });

  it("baut beim Anheizen den Druck quadratisch auf", () => {
    // Sums of cold durations in DAMPF_START: 10 + 8 before lighting, and 141 at the end of the
    // pressure step. Changing those times or their order means updating both numbers.
    const anzuenden = 18;
    const fertig = 141;
    expect(anheizDruckBar(lok, DAMPF_START, anzuenden, 2)).toBe(2);
    expect(anheizDruckBar(lok, DAMPF_START, (anzuenden + fertig) / 2, 2)).toBeCloseTo(4);
    expect(anheizDruckBar(lok, DAMPF_START, fertig, 2)).toBe(10);
    // An empty sequence leaves no time span to divide by, so nominal pressure is returned at once.
    expect(anheizDruckBar(lok, [], 5, 2)).toBe(10);
  });

  it("schließt die Dampfventile im letzten Schritt des Abstellens", () => {
    const stand = { sequenzLaeuft: true, sequenzTyp: "stop", sequenzFortschritt: 0.25, motorAn: true };
    expect(ventileOffen({ ...stand, sequenzBeschreibung: "Dampfventile schließen" })).toBe(0.75);
    expect(ventileOffen({ ...stand, sequenzBeschreibung: "Feuer ausräumen" })).toBe(1);
    // With no sequence running, progress is ignored and motorAn alone decides between 0 and 1.
    expect(ventileOffen({ ...stand, sequenzBeschreibung: "", sequenzLaeuft: false, motorAn: false })).toBe(0);
  });

  it("pfeift ohne Druck kaum", () => {
    // Without cylinder data 64 litres are assumed, and (12 + 1) / 13 is 1, so the base rate
    // remains.
    expect(pfeifeKgS({ ...lok, triebwerk: undefined }, 12)).toBeCloseTo(0.15);
    expect(pfeifeKgS(lok, 0)).toBeLessThan(0.02);
  });
});

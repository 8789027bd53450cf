/*
 * Checks how regulator and brake pass between player and driver, how the driver's regulator is
 * rebuilt from a saved state, and that he does not leave a train the brakes alone cannot hold. The
 * tests build a game, alter `zustand` directly, then either call the method or let `spieleWeiter`
 * run time until the game reacts. Reloading is played through by handing a clone of `zustand` to a
 * new `Spiel`, so whatever the driver still knows afterwards came from there.
 */
import { describe, expect, test } from "vitest";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";
import { bereiteFahrtestsVor, spielMitLokfuehrer } from "./lokfuehrerspiel.testhilfe.ts";

bereiteFahrtestsVor();

const basel = { ort: "Basel SBB", ziel: "Liestal" };

describe("Steuerung", () => {
  test("der Lokführer übernimmt Tempo und Hebel, wie sie gerade sind", async () => {
    const spiel = await spielMitLokfuehrer(basel);
    const { zustand } = spiel;
    // Below 1 km/h the target becomes 0, so 0.8 gives 0; halves round upwards, so -12.5 gives -12
    // and 31.5 gives 32. A lever at 0.004 lies under the 0.005 threshold and counts as closed,
    // which leaves the brake to set `u` to -0.6.
    const faelle = [
      { kmh: 0.8, gas: 0.004, bremse: 0.6, soll: 0, u: -0.6 },
      { kmh: -12.5, gas: 0, bremse: 0.2, soll: -12, u: -0.2 },
      { kmh: 31.5, gas: 0.4, bremse: 0, soll: 32, u: 0.4 },
    ];
    for (const { kmh, gas, bremse, soll, u } of faelle) {
      // Needed in each round: if he were still steering, the next call would return true at once
      // and keep the old regulator.
      spiel.setzeSteuerung(false);
      zustand.zugGeschwindigkeitMs = kmh / 3.6;
      zustand.zugGashebel = gas;
      zustand.zugBremse = bremse;
      expect(spiel.setzeSteuerung(true)).toBe(true);
      expect(spiel.fahrregler).toMatchObject({ sollKmh: soll, gesehenKmh: soll, u });
      // A target of 0 is stored as undefined, hence the fallback.
      expect(zustand.sollKmh ?? 0).toBe(soll);
    }
  });

  test("ohne Lokführer bleibt es bei der eigenen Hand", async () => {
    const spiel = await neuesTestspiel();
    expect(spiel.setzeSteuerung(true)).toBe(false);
    expect(spiel.zustand.steuerung).toBeUndefined();
    // Asking for the state that already holds counts as success, even without a driver.
    expect(spiel.setzeSteuerung(false)).toBe(true);
  });

  // Each row reaches a different condition on loading. At 2 m/s with direction -1 the product is
  // negative, so the gear lies against the motion; at 0 that test fails, and only standing with
  // reversed gear and target 0 gives it away.
  test.each([
    ["in Fahrt", 2],
    ["gleich nach dem Halt", 0],
  ])("wer nach dem Neuladen übernimmt, fährt nach dem Gegendampf nicht rückwärts an: %s", async (_wann, tempoMs) => {
    const spiel = await spielMitLokfuehrer(basel);
    spiel.setzeSteuerung(true);
    Object.assign(spiel.zustand, { zugGeschwindigkeitMs: tempoMs, fahrtrichtung: -1, zugGashebel: 0.5 });
    const geladen = new Spiel(structuredClone(spiel.zustand));
    expect(geladen.fahrregler.gegenGelegt).toBe(true);
    geladen.setzeSteuerung(false);
    // The brakes hold here, so the open regulator is closed first and the gear then goes back to
    // the opposite of -1.
    expect(geladen.lauf.umlegen?.nach).toBe(1);
    expect(geladen.zustand.zugGashebel).toBe(0);
  });

  test("wer übernimmt, wo den Zug nur noch der Gegendampf hält, dem bremst er weiter", async () => {
    const spiel = await spielMitLokfuehrer({ ort: "Uetliberg", ziel: "Zürich Stadelhofen", lok: "prt1" });
    spiel.setzeSteuerung(true);
    spiel.setzeSollTempo(10);
    spieleWeiter(spiel, 90);
    expect(spiel.fahrregler.gegendampf).toBe(true);
    const vorherMs = spiel.zustand.zugGeschwindigkeitMs;
    // Here the brakes alone do not hold, so regulator and gear stay as they are; closing or
    // reversing them would let the train run downhill.
    spiel.setzeSteuerung(false);
    spieleWeiter(spiel, 15);
    expect(spiel.zustand.zugGeschwindigkeitMs).toBeLessThan(vorherMs + 0.5);
  });

  test("nach dem Neuladen macht der Lokführer weiter, wo er war", async () => {
    const { zustand } = await spielMitLokfuehrer(basel);
    zustand.steuerung = "indirekt";
    zustand.sollKmh = 25;
    zustand.zugGeschwindigkeitMs = 6;
    zustand.fahrreglerStand = { u: 0.3, uhrS: 7, be: 0.05, ab: -0.02, ziel: 6.5, korrigiert: true };
    const { fahrregler } = new Spiel(structuredClone(zustand));
    // `vorher` is not part of the saved stand: it is taken from the current speed, 6, and only
    // because `be` is present. `gesehenKmh` starts equal to the target, so the loaded 25 does not
    // look like a fresh turn of the handwheel.
    expect(fahrregler).toMatchObject({
      sollKmh: 25,
      gesehenKmh: 25,
      u: 0.3,
      neulingUhrS: 7,
      beschleunigung: 0.05,
      vorher: 6,
      abweichungA: -0.02,
      neulingZiel: 6.5,
      neulingKorrigiert: true,
    });
  });

  test.each<[string, (spiel: Spiel) => unknown]>([
    ["Der Lokführer ruht", (spiel) => spiel.lasseRuhen("lokfuehrer")],
    ["Kein Geld für das Personal", ({ zustand }) => (zustand.spielerGeldEuro = 0)],
    ["Kein Lokführer", ({ zustand }) => (zustand.personal.lokfuehrer.angestellt = false)],
  ])("%s: er hält den Zug noch an, dann steuert der Spieler selbst", async (kopf, aendere) => {
    const spiel = await spielMitLokfuehrer(basel);
    const { zustand } = spiel;
    spiel.setzeSteuerung(true);
    spiel.schalteBisHalt(true);
    Object.assign(zustand, { zugGeschwindigkeitMs: 9, zugGashebel: 0.4, zugBremse: 0 });
    aendere(spiel);
    spieleWeiter(spiel, 1);
    expect(spiel.hinweis).toMatchObject({ kopf, detail: expect.stringContaining("bringt den Zug noch zum Stehen") });
    // At 9 m/s he keeps the controls, but the automatic run to the next stop ends at once.
    expect([zustand.steuerung, zustand.bisHalt]).toEqual(["indirekt", undefined]);
    spieleWeiter(spiel, 90);
    expect([spiel.steht, spiel.hinweis?.kopf]).toEqual([true, kopf]);
    expect(zustand).toMatchObject({ steuerung: undefined, zugGashebel: 0, zugBremse: 1 });
  });

  test("geht ihm kurz vor einem Gefälle das Geld aus, das die Bremsen allein nicht halten, läuft der Zug nicht davon", async () => {
    const spiel = await spielMitLokfuehrer({
      ort: "Steinhausen (Westf.)",
      ziel: "Ehringhausen (Kr. Lippstadt)",
      lok: "uebe33",
      zustand: (z) => {
        z.personenwagen = [];
        z.gueterwagen = Array.from({ length: 14 }, (_, nr) => ({
          ...{ nr, art: "offen", bremserhaus: false },
          ladung: [{ gut: "Kohle", menge: 10_000 }],
        }));
      },
    });
    const { zustand } = spiel;
    spiel.setzeSteuerung(true);
    expect(spiel.schalteBisHalt(true)).toBe(true);
    // Drives second by second until the tip has passed 80 m, with 120 steps as the limit, so that
    // the money runs out while the train is moving.
    for (let s = 0; s < 120 && spiel.lokSpitzeM() < 80; s++) spieleWeiter(spiel, 1);
    expect(zustand.zugGeschwindigkeitMs).toBeGreaterThan(2);
    zustand.spielerGeldEuro = 0;
    spieleWeiter(spiel, 150);
    expect(spiel.steht).toBe(true);
    // Standing is not enough for a handover: where the brakes do not hold, he stays and says so in
    // a second message.
    expect(spiel.hinweis?.detail).toContain("bleibt am Regler, bis du übernimmst");
  });

  test("wo die Bremsen allein den Zug nicht halten, bringt ihn der Lokführer erst zum Stehen, ehe er geht", async () => {
    const spiel = await spielMitLokfuehrer({
      ort: "Wittlich (Rheinl.)",
      ziel: "Lieser",
      lok: "badviia",
      zustand: (z) => {
        z.personenwagen = Array(3).fill("zweiachser3");
        z.halteart = "durch";
      },
    });
    spiel.setzeSteuerung(true);
    expect(spiel.schalteBisHalt(true)).toBe(true);
    spieleWeiter(spiel, 150);
    const { zustand } = spiel;
    const abMs = zustand.zugGeschwindigkeitMs;
    // Without real speed the next message would prove nothing, as it belongs to a train still
    // rolling.
    expect(abMs).toBeGreaterThan(2);
    zustand.spielerGeldEuro = 0;
    spieleWeiter(spiel, 1);
    expect(spiel.hinweis?.detail).toContain("bringt ihn noch zum Stehen");
    spieleWeiter(spiel, 120);
    expect(spiel.steht).toBe(true);
    expect(zustand).toMatchObject({ steuerung: undefined, zugGashebel: 0, zugBremse: 1 });
    // He has stopped where the brakes hold, so this time the handover follows and its message
    // replaces the earlier one.
    expect(spiel.hinweis?.detail).toContain("Regler und Bremse übergeben");
  });

  test.each<[string, (spiel: Spiel) => unknown]>([
    ["ohne Geld", ({ zustand }) => (zustand.spielerGeldEuro = 0)],
    ["mit ruhendem Vertrag", (spiel) => spiel.lasseRuhen("lokfuehrer")],
  ])(
    "steht der Zug %s, wo ihn die Bremsen allein nicht halten, bleibt der Lokführer am Regler und sagt es",
    async (_wie, aendere) => {
      const spiel = await spielMitLokfuehrer({
        ort: "Hochdahl",
        ziel: "Düsseldorf",
        lok: "bad_id",
        zustand: (z) => {
          z.personenwagen = Array(3).fill("dreiachser");
        },
      });
      const { zustand } = spiel;
      spiel.setzeSteuerung(true);
      // Puts the standing train straight onto the slope instead of driving it there.
      zustand.streckePositionM += 320;
      aendere(spiel);
      let schnellsteMs = 0;
      for (let s = 0; s < 60; s++) {
        spieleWeiter(spiel, 1);
        // The peak is kept because a look at the end alone would miss a short run in between.
        schnellsteMs = Math.max(schnellsteMs, zustand.zugGeschwindigkeitMs);
      }
      expect(schnellsteMs).toBeLessThan(1);
      expect(zustand.steuerung).toBe("indirekt");
      expect(spiel.hinweis?.detail).toMatch(/^Die Bremsen allein halten den Zug hier nicht/);
    },
  );

  test("dass niemand mehr bezahlt wird, erfährt er einmal", async () => {
    const spiel = await spielMitLokfuehrer(basel);
    // One unpaid role is enough for the message, even while the driver himself is still paid.
    spiel.zustand.personal.heizer = { angestellt: true, erfahrungS: 0, unbezahlt: true };
    spiel.pruefePersonal();
    const { nr, kopf } = spiel.hinweis!;
    expect(kopf).toBe("Kein Geld für das Personal");
    spiel.pruefePersonal();
    // The same number shows that no second message was issued; equal text would not.
    expect(spiel.hinweis!.nr).toBe(nr);
  });

  test("das Handrad lässt sich nicht weiter drehen, als die Lok fährt", async () => {
    const spiel = await spielMitLokfuehrer(basel);
    spiel.setzeSteuerung(true);
    const { max_speed_kmh } = spiel.eigenschaften;
    // 20.04 is rounded to tenths, and both ends are clamped to the engine's top speed, backwards
    // too. The 0 must stay last, since the check after the loop expects the target to be cleared.
    for (const [gewollt, gilt] of [
      [20.04, 20],
      [1000, max_speed_kmh],
      [-1000, -max_speed_kmh],
      [0, 0],
    ]) {
      spiel.setzeSollTempo(gewollt);
      expect(spiel.fahrregler.sollKmh).toBe(gilt);
    }
    expect(spiel.zustand.sollKmh).toBeUndefined();
  });
});

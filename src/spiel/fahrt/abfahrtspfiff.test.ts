/*
 * Calls the whistle check on its own, with throttle, brake and speed set by hand, and counts the
 * whistles in pfiffNr. No game step runs in between, so nothing but the test changes the train.
 */
import { describe, expect, test } from "vitest";
import type { Spiel } from "../spiel.ts";
import { bereiteFahrtestsVor, spielMitLokfuehrer } from "./lokfuehrerspiel.testhilfe.ts";

bereiteFahrtestsVor();

const basel = { ort: "Basel SBB", ziel: "Liestal" };

describe("Abfahrtspfiff", () => {
  const schritte = (spiel: Spiel, sekunden: number) => {
    for (let i = 0; i < sekunden * 60; i++) spiel.pruefeAbfahrtPfiff();
  };

  test("einmal, wenn der Regler aufgeht", async () => {
    const spiel = await spielMitLokfuehrer(basel);
    const { zustand } = spiel;
    // The closed throttle counts as rest and clears gepfiffenImHalt. Going from 0 to 0.3 then
    // whistles, and that whistle blocks the one for rolling off at 1 m/s.
    zustand.zugGashebel = 0;
    schritte(spiel, 2);
    expect(spiel.pfiffNr).toBe(0);
    zustand.zugGashebel = 0.3;
    zustand.zugBremse = 0;
    schritte(spiel, 1);
    zustand.zugGeschwindigkeitMs = 1;
    schritte(spiel, 1);
    expect(spiel.pfiffNr).toBe(1);
    expect(spiel.pfiffMs).toBe(Date.now());
  });

  test("beim Anrollen, wenn der Regler schon offen war", async () => {
    const spiel = await spielMitLokfuehrer(basel);
    const { zustand } = spiel;
    zustand.zugMotorAn = false;
    zustand.zugGashebel = 0.3;
    zustand.zugBremse = 0;
    // The throttle is already open at the first call, so no change from closed to open is ever
    // seen. Only leaving a standstill of at least one second, here three, can whistle.
    schritte(spiel, 2);
    zustand.zugMotorAn = true;
    schritte(spiel, 1);
    expect(spiel.pfiffNr).toBe(0);
    zustand.zugGeschwindigkeitMs = 0.5;
    schritte(spiel, 1);
    expect(spiel.pfiffNr).toBe(1);
  });

  test("der Lokführer pfeift, wenn er das neue Soll gelesen hat, und am nächsten Halt wieder", async () => {
    const spiel = await spielMitLokfuehrer(basel);
    spiel.setzeSteuerung(true);
    schritte(spiel, 1);
    for (const pfiffe of [1, 2]) {
      spiel.fahrregler.gesehenKmh = 30;
      schritte(spiel, 1);
      // 8 m/s lies above the departure speed of 10 km/h, about 2.8 m/s, which arms the next
      // standstill as a new stop.
      spiel.zustand.zugGeschwindigkeitMs = 8;
      schritte(spiel, 1);
      expect(spiel.pfiffNr).toBe(pfiffe);
      spiel.fahrregler.gesehenKmh = 0;
      spiel.zustand.zugGeschwindigkeitMs = 0;
      schritte(spiel, 2);
    }
  });
});

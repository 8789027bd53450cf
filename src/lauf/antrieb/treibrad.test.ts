/*
 * Turns the driving wheel once at constant speed and checks the pull factor of the cranks: mean 1,
 * lowest π/4, highest about 1.111.
 */
import { expect, it } from "vitest";
import { baueKontext } from "../lauf.testhilfe.ts";
import { dreheTreibrad, rechneKurbelFaktor } from "./treibrad.ts";

const DT = 1 / 60;

it("schwankt mit der Kurbelstellung, im Mittel über eine Umdrehung aber nicht", () => {
  const kontext = baueKontext({ zugGeschwindigkeitMs: 0.5 });
  // One turn of a 1.3 m wheel at 0.5 m/s takes 8.17 s, so 490 steps.
  const schritte = Math.round((Math.PI * 1.3) / 0.5 / DT);
  let summe = 0;
  let kleinster = 2;
  let groesster = 0;
  for (let i = 0; i < schritte; i++) {
    // Ask before turning: the factor averages over the angle still to come in this step.
    const faktor = rechneKurbelFaktor(kontext, DT);
    dreheTreibrad(kontext, DT);
    summe += faktor;
    kleinster = Math.min(kleinster, faktor);
    groesster = Math.max(groesster, faktor);
  }
  expect(summe / schritte).toBeCloseTo(1, 2);
  expect(kleinster).toBeCloseTo(Math.PI / 4, 2);
  expect(groesster).toBeCloseTo(1.111, 2);
});

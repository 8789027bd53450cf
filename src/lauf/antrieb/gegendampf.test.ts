/*
 * Checks that the regulator opening allowed against the motion shrinks when the brake blocks act
 * on the driving wheels and use up the same adhesion, while blocks on the tender leave it
 * unchanged.
 */
import { expect, it } from "vitest";
import { baueKontext, testlok } from "../lauf.testhilfe.ts";
import { rechneGleitfreienRegler } from "./gegendampf.ts";

it("öffnet den Regler gegen die Fahrt weniger weit, wenn Klötze an den Treibrädern dieselbe Haftung brauchen", () => {
  const [ohneN, mitN] = [0, 30_000];
  const reglerBei = (wo: "tender" | "treibraeder", lokBremskraftN: number) => {
    const kontext = baueKontext(
      { zugGeschwindigkeitMs: 5, fahrtrichtung: -1 },
      { ...testlok, bremse: { art: "hebel", wo } },
    );
    // The halved adhesion makes the brake force weigh heavily.
    Object.assign(kontext.lauf, { lokBremskraftN, adhaesionsmultiplikator: 0.5 });
    return rechneGleitfreienRegler(kontext);
  };
  expect(reglerBei("treibraeder", mitN)).toBeLessThan(reglerBei("treibraeder", ohneN) / 2);
  expect(reglerBei("tender", mitN)).toBe(reglerBei("tender", ohneN));
  expect(reglerBei("tender", ohneN)).toBeGreaterThan(0);
});

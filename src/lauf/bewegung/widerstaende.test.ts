/*
 * Checks the air drag formula against fixed numbers, then the air and starting resistance of whole
 * trains built with the test helper.
 */
import { expect, it } from "vitest";
import { baueKontext, gueterwagen } from "../lauf.testhilfe.ts";
import { rechneLuftwiderstand, rechneWiderstaende } from "./widerstaende.ts";

it("rechnet Luftwiderstand von Lok und Wagen und folgt dem Wind", () => {
  expect(rechneLuftwiderstand(10, 7.5, 0)).toBeCloseTo(459.4, 1);
  // The difference isolates the wagons' share: 200 t weigh 1962 kN, and 1962 * 0.05 * 12.96 gives
  // about 1271.4 N.
  expect(rechneLuftwiderstand(10, 7.5, 200_000) - rechneLuftwiderstand(10, 7.5, 0)).toBeCloseTo(1271.4, 1);
  const luft = (vMs: number, windMs: number) => {
    const kontext = baueKontext({ gueterwagen: gueterwagen("--"), zugGeschwindigkeitMs: vMs });
    kontext.lauf.gegenwindMs = windMs;
    return rechneWiderstaende(kontext).luftN;
  };
  expect(luft(5, 5)).toBeCloseTo(luft(10, 0), 6);
  expect(luft(5, -5)).toBeCloseTo(0, 9);
  // A tailwind faster than the train turns the flow round, so the air pushes forwards.
  expect(luft(5, -8)).toBeGreaterThan(0);
});

it("lässt Drehgestellwagen leichter rollen", () => {
  const kontext = baueKontext({ personenwagen: ["dzug"] });
  const { gesamtmasseKg } = kontext.lauf;
  // The coach's 30 t count only 80 percent for rolling, so a fifth of them is taken off the total
  // mass.
  expect(rechneWiderstaende(kontext).losbrechN).toBeCloseTo((gesamtmasseKg - 30_000 * 0.2) * 9.81 * 0.0075, 3);
});

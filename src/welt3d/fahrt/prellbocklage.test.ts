/*
 * Checks where the tip of a train stands near a buffer stop when the picture is shorter than the
 * game.
 */
import { expect, it } from "vitest";
import { rueckeVomPrellbock } from "./prellbocklage.ts";

it("lässt einen langen Zug mit der Spitze vor dem Prellbock halten, wo das Bild kürzer ist als das Spiel", () => {
  const [endeM, massstab, halbM] = [7000, 0.8, 100];
  const spitze = (spielM: number) =>
    rueckeVomPrellbock(spielM * massstab, halbM, massstab, [0, endeM * massstab]) + halbM;
  // Game metre 6890 lies at 5512 and is shifted back by 0.2 · 100 = 20 m; plus half the train, the
  // tip is at 5592, 8 m before the end.
  expect(spitze(endeM - halbM - 10)).toBeCloseTo((endeM - 10) * massstab, 0);
  // Beim Heranrollen bleibt er nie stehen und springt nie.
  for (let m = endeM - 900; m < endeM - halbM; m += 10) {
    const weg = spitze(m + 10) - spitze(m);
    expect(weg).toBeGreaterThan(6);
    expect(weg).toBeLessThan(9);
  }
  expect(spitze(3000)).toBe(3000 * massstab + halbM);
  expect(rueckeVomPrellbock(110 * massstab, halbM, massstab, [0]) - halbM).toBeCloseTo(10 * massstab, 0);
});

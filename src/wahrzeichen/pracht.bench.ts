// Ein Wahrzeichen darf im Maßstab der Welt 20 ms kosten.
import { bench, describe } from "vitest";
import { ladeAllePracht } from "./pracht.ts";
import { prachtbau } from "./prachtbau.ts";

const zeichner = [...(await ladeAllePracht())].map(([was, { B }]) => ({
  was,
  zeichne: () => prachtbau(was, 0, 0, 18 * B, "#cfd8de", { bett: false }),
}));
/**
 * Drawing each landmark once gives the length of its picture, which serves as the measure for
 * choosing the eight to be timed.
 */
const nachLaenge = zeichner
  .map((eines) => ({ ...eines, laenge: eines.zeichne().length }))
  .sort((a, b) => b.laenge - a.laenge);

describe("die längsten Zeichnungen", () => {
  for (const { was, zeichne } of nachLaenge.slice(0, 8)) bench(was, () => void zeichne());
});

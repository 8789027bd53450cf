import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { Knopf } from "./Knopf.tsx";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Tippt so oft schnell nacheinander auf eine Taste, die nur einmal zählen soll; antwortet, wie oft sie es tat. */
async function tippe(mal: number): Promise<number> {
  const beiDruck = vi.fn();
  const { onClick } = Knopf({ einmal: true, onClick: beiDruck }).props;
  const taste = { click: () => onClick({ currentTarget: taste, detail: 0 }) };
  for (let tipp = 0; tipp < mal; tipp++) {
    onClick({ currentTarget: taste, detail: tipp + 1 });
    await vi.advanceTimersByTimeAsync(150);
  }
  await vi.advanceTimersByTimeAsync(1000);
  return beiDruck.mock.calls.length;
}

it("ein Doppeltipp zählt einmal, wer öfter tippt, bekommt jeden", async () => {
  const gezaehlt = [];
  for (const mal of [1, 2, 3, 4, 5, 8]) gezaehlt.push(await tippe(mal));
  expect(gezaehlt).toEqual([1, 1, 3, 4, 5, 8]);
});

import { afterAll, beforeAll, expect, it, vi } from "vitest";
import type { Malfrage } from "../malstube/malstube.ts";
import { planeGruppe } from "./bildliste.ts";
import type { Bildumgebung } from "./bildplan.ts";

/** Je Worker: So lange braucht er, bis er antwortet. */
let antwortNachMs: number[];

class Faden {
  private readonly ms = antwortNachMs.shift()!;
  private beendet = false;
  onmessage?: (ereignis: { data: unknown }) => void;

  postMessage({ nr, werte: [gruppe] }: Malfrage): void {
    const ergebnis = { plaene: [gruppe], gezaehlt: {}, fehler: [] };
    setTimeout(() => this.beendet || this.onmessage?.({ data: { nr, ergebnis } }), this.ms);
  }

  terminate(): void {
    this.beendet = true;
  }
}

beforeAll(() => {
  vi.useFakeTimers();
  vi.stubGlobal("Worker", Faden);
  vi.spyOn(console, "error").mockImplementation(() => {});
});
afterAll(() => void vi.useRealTimers());

it("lässt die Welt nicht kahl, wenn der Worker unter Last mehrmals zu spät antwortet", async () => {
  antwortNachMs = [40_000, 40_000, 40_000, 10_000];
  const plaene = Promise.all((["baeume", "haeuser"] as const).map((art) => planeGruppe(art, {} as Bildumgebung, [])));
  await vi.advanceTimersByTimeAsync(200_000);
  expect(await plaene).toEqual([["baeume"], ["haeuser"]]);
});

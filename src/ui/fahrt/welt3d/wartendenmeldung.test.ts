/*
 * Drives `Wartendenmeldung` call by call with a faked clock and checks three things: the work is
 * spread over calls, one message covers all stops, and a pause follows it.
 */
import { expect, it, vi } from "vitest";
import { Wartendenmeldung } from "./wartendenmeldung.ts";

it("zählt in Stücken, meldet alle Halte zusammen und ruht danach", () => {
  let uhrMs = 0;
  vi.spyOn(performance, "now").mockImplementation(() => uhrMs);
  const spiel = {
    reisendeWartendHier: vi.fn((ort: string) => {
      // Each count uses up 20 ms of faked time, so that a slice should end after one count.
      uhrMs += 20;
      return (ort === "Olten" ? [{ summe: 2.5 }, { summe: 4 }] : []) as never;
    }),
    reisendeFernSumme: vi.fn((ort: string) => {
      uhrMs += 20;
      // A stop that cannot be counted must not spoil the message; it stays at 0.
      if (ort === "Nirgends") throw new Error("kein Bahnhof");
      return 1;
    }),
  };
  const meldung = new Wartendenmeldung();
  const gezaehlt = () => spiel.reisendeWartendHier.mock.calls.length + spiel.reisendeFernSumme.mock.calls.length;
  const rufeBisGemeldet = (jetztMs: number) => {
    for (let rufe = 0; rufe < 20; rufe++) {
      const vorher = gezaehlt();
      const post = meldung.faellig(spiel, jetztMs);
      expect(gezaehlt() - vorher).toBeLessThanOrEqual(1);
      if (post) return post.ferrovane3dWartende;
    }
    return undefined;
  };
  expect(rufeBisGemeldet(0)).toBeUndefined();
  meldung.setzeHalte(["Olten", "Nirgends"]);
  // Olten has 2.5 + 4 nearby and 1 from afar, and 7.5 is rounded down.
  expect(rufeBisGemeldet(0)).toEqual({ Olten: 7, Nirgends: 0 });
  expect(rufeBisGemeldet(1000)).toBeUndefined();
  meldung.setzeHalte(["Sissach"]);
  // New stops lift the pause that would have lasted until 2,000. This message starts the next one,
  // which ends at 3,000.
  expect(rufeBisGemeldet(1000)).toEqual({ Sissach: 1 });
  expect(rufeBisGemeldet(3000)).toEqual({ Sissach: 1 });
});

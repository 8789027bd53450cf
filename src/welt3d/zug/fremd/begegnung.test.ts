/*
 * Checks how another player's train runs on between rare messages, and which train gets shown.
 * `meldung` builds a message for a 100 m train. The first two tests drive a FremderZug by hand
 * through `melde` and `schritt`, the last one lets Begegnung3d choose from whole lists.
 */
import { expect, it } from "vitest";
import type { FremdMeldung } from "../../../zug/welt3dNachrichten.ts";
import { Begegnung3d, FremderZug } from "./begegnung.ts";

const ICH = { m: 0, v: 0, laengeM: 100 };

const meldung = (id: string, m: number, richtung: 1 | -1, kmh: number, ms = 0): FremdMeldung => ({
  ...{ id, lage: { m, richtung }, kmh, ms },
  zug: { lok: "t3", wagen: [], laengeM: 100, masseT: 80 },
  lok: { vmaxKmh: 60, ps: 300, reibT: 30 },
});

it("holt eine Meldung ein, ohne zu springen oder rückwärts zu fahren", () => {
  const zug = new FremderZug(meldung("a", 0, 1, 36));
  // The target falls to 900 m behind the train, so it has to wait. After 400 s at 10 m/s the
  // target is at -900 + 4000 = 3100.
  zug.melde(meldung("a", -900, 1, 36, 1), 1, true);
  zug.melde(meldung("a", 5000, -1, 0, 0), 1, true);
  for (let ms = 100; ms <= 400_000; ms += 100) {
    const vorher = zug.m;
    zug.schritt(0.1, ms);
    // The limit is vmaxKmh: 60 km/h is 16.7 m/s, or 1.67 m in a step of 0.1 s.
    expect(zug.m - vorher >= 0 && zug.m - vorher < 1.7).toBe(true);
  }
  expect(Math.abs(zug.m - 3100)).toBeLessThan(2);
});

it.each([
  [0, 0],
  [36, 500],
])("wendet mit %i km/h bei Meter %i", (kmh, m) => {
  const zug = new FremderZug(meldung("a", 0, 1, kmh));
  zug.melde(meldung("a", 500, -1, 20, 1000), 1000, true);
  expect([zug.m, zug.richtung]).toEqual([m, -1]);
});

it("zeigt den nächsten Zug und behält ihn, solange er zu sehen ist", () => {
  const plan = new Begegnung3d();
  const schritt = (ausserSicht: boolean) => {
    plan.schritt(0, 0, ICH, () => ausserSicht);
    return plan.zeigt;
  };
  const spaeter = meldung("später", 1100, -1, 36);
  plan.meldungen(
    [meldung("davon", 400, 1, 36), spaeter, meldung("bald", 600, -1, 36), meldung("alt", 0, 1, 0, -481_000)],
    0,
  );
  expect(schritt(true)).toBe("bald");
  plan.meldungen([spaeter, meldung("steht", 200, 1, 0)], 0);
  // "bald" is no longer reported but stays until it may give way. One step without a train follows
  // before "steht" is chosen.
  expect([schritt(false), schritt(true), schritt(true)]).toEqual(["bald", null, "steht"]);
  expect([...plan.zuege.keys()]).toEqual(["später", "steht"]);
});

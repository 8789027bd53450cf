/*
 * Plays a stop in Basel under a faked date and disturbs it halfway, by swapping the wagon or
 * reloading the game. Passengers must still fit the seats, and the remaining stop time must carry
 * on instead of starting again.
 */
import { afterEach, expect, test, vi } from "vitest";
import { abteilPlaetze, sitzDaten } from "../../zug/wagen/personenwagen.ts";
import { Spiel } from "../spiel.ts";
import { neuesTestspiel, spieleWeiter } from "../testspiel.testhilfe.ts";

afterEach(() => void vi.useRealTimers());

// The second step either keeps the same game or builds a new one, which must cope with the swap as
// well.
test.each([
  ["weiterspielt", (spiel: Spiel) => spiel],
  ["neu lädt", () => new Spiel()],
])("wer beim Einsteigen den Wagen tauscht und %s, bekommt nicht mehr Reisende als Sitze", async (_, danach) => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2024-05-14T10:00:00Z") });
  const vorher = await neuesTestspiel({
    ort: "Basel SBB",
    ziel: "Olten",
    zustand: (z) => {
      z.personenwagen = [];
      z.wagenImDepot = ["vierachser", "zweiachser23"];
      z.besuchteBahnhoefe.push("Muttenz", "Pratteln", "Liestal", "Sissach", "Olten");
    },
  });
  spieleWeiter(vorher, 1);
  vorher.haengeWagenAn(0);
  // This short tick lies between coupling and swapping, so the swap meets a stop already under
  // way.
  vorher.tick(0.02);
  expect([vorher.haengeWagenAb(0).erfolg, vorher.haengeWagenAn(0).erfolg]).toEqual([true, true]);

  const spiel = danach(vorher);
  spieleWeiter(spiel, 240);
  // The lower bound keeps an empty train from passing the test.
  expect(spiel.reisendeAnBord()).toBeGreaterThan(0);
  expect(spiel.reisendeAnBord()).toBeLessThanOrEqual(abteilPlaetze(sitzDaten("zweiachser23")));
});

const haltRestS = ({ zustand }: Spiel) => zustand.reisendeHalt?.restS ?? 0;

test("wer neu lädt, während Reisende für einen anderen Weg noch aussteigen, wartet nicht von vorn", async () => {
  vi.useFakeTimers({ toFake: ["Date"], now: new Date("2024-05-14T10:00:00Z") });
  const vorher = await neuesTestspiel({
    ort: "Basel SBB",
    ziel: "Olten",
    zustand: (z) => {
      z.personenwagen = ["zweiachser3"];
      z.halteart = "alle";
      z.reisende = [{ von: "Zürich", ziel: "Konstanz", anzahl: 40, km: 30, anBordS: 2000, klasse: 3, wagen: 0 }];
    },
  });
  // Drops the stop from the setup, so the next ticks begin one with the passengers placed above.
  delete vorher.zustand.reisendeHalt;
  vorher.reisendeLadeM = null;
  spieleWeiter(vorher, 10);
  const restS = haltRestS(vorher);
  // More than half of the 40 are still aboard, so the save falls in the middle of alighting.
  expect(vorher.reisendeAnBord()).toBeGreaterThan(20);
  vorher.speichern();
  const spiel = new Spiel();
  spieleWeiter(spiel, 1);
  // One second was played after loading, so one second less must remain, within 0.05.
  expect(haltRestS(spiel)).toBeCloseTo(restS - 1, 1);
});

/*
 * Covers three small functions of the frame: the danger warning, the choice of the next guide step
 * and the reported position between two stations. Each gets plain hand-made data, cast to the full
 * types where fields are left out.
 */
import { expect, it } from "vitest";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import type { Streckensegment } from "../../zug/strecke/strecke.ts";
import type { Anleitungsschritt, Modus } from "./ansichten.ts";
import { gefahrenhinweis } from "./gefahrenhinweis.ts";
import { naechsterSchritt } from "./rundgang.ts";
import { bestimmeStreckenLage } from "./spielmelder.ts";

it("warnt nur in Fahrt und nur vor Wichtigem", () => {
  const zeile = { text: "Kurve rechts", distanzM: 480, imSegment: false, wichtig: true };
  // The speed is negative because reversing counts as driving too. Ulm comes first but is not
  // marked important, so the warning must skip it.
  const stand = (mehr: object) =>
    ({ geschwindigkeitKmh: -30, entgleist: false, vorschau: [{ text: "Ulm" }, zeile], ...mehr }) as Anzeigestand;
  expect(gefahrenhinweis(stand({}))).toBe("Kurve rechts in 480 m");
  expect(gefahrenhinweis(stand({ vorschau: [{ ...zeile, imSegment: true }] }))).toBe("Kurve rechts noch 480 m");
  expect(gefahrenhinweis(stand({ vorschau: [{ ...zeile, ohneDistanz: true }] }))).toBe("Kurve rechts");
  for (const mehr of [{ geschwindigkeitKmh: 0.9 }, { entgleist: true }, { vorschau: [] }])
    expect(gefahrenhinweis(stand(mehr))).toBe("");
});

it("lässt in einer Anleitung die Bahnhofsschritte unterwegs aus", () => {
  const schritte = ["bahnhof", "ziel", "bahnhof"].map(
    (ansicht) => ({ ansicht: ansicht as Modus }) as Anleitungsschritt,
  );
  // Away from a station, index 0 moves on to 1, while 2 gives 3, the length of the list, meaning
  // no step is left.
  expect([0, 1, 2].map((ab) => naechsterSchritt(schritte, ab, false))).toEqual([1, 1, 3]);
  expect(naechsterSchritt(schritte, 0, true)).toBe(0);
});

it("meldet die Lage zwischen zwei Bahnhöfen in Fahrtrichtung", () => {
  const bahnhof = (name: string, start: number): Streckensegment => ({
    type: "station",
    start,
    end: start + 200,
    params: { name },
  });
  const segmente = [bahnhof("basel", 0), bahnhof("muttenz", 5000), bahnhof("liestal", 14_000)];
  // The figures fit station centres at 100 and 5100 m: position 1100 is 1000 of 5000 m, or 0.2.
  // Speed goes in as 10 m/s and comes out as 36 km/h; reversing swaps the names and turns the
  // share into 0.8.
  const lage = { von: "basel", nach: "muttenz", anteil: 0.2, m: 5000, kmh: 36 };
  expect(bestimmeStreckenLage(segmente, 1100, 10, false)).toEqual(lage);
  const zurueck = { ...lage, von: "muttenz", nach: "basel", anteil: 0.8 };
  expect(bestimmeStreckenLage(segmente, 1100, -10, false)).toEqual(zurueck);
  expect(bestimmeStreckenLage(segmente, 1100, 0, true)).toBeNull();
  expect(bestimmeStreckenLage(segmente, 20_000, 10, false)).toBeNull();
});

/*
 * Checks that missed snow nights are listed and caught up correctly. The sliced catch-up and a
 * direct calculation night by night start from equal states and must end with the same snow. The
 * last test also offers the station weather to an external day calculator, which is shared module
 * state and has to be removed again afterwards.
 */
import { expect, it } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { rechneTagesanfang } from "../../zug/grund/kalender.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { Strecke } from "../../zug/strecke/strecke.ts";
import { baueZustand } from "../lauf.testhilfe.ts";
import { aktualisiereSchneewehen } from "./schnee.ts";
import { holeSchneenaechteNach, listeOffeneNaechte } from "./schneenaechte.ts";
import { rechneWetterwerte } from "./wetter.ts";
import {
  holeStationsWetter,
  holeWetterstation,
  rechneTageswetter,
  type Stationswetter,
  stelleTagesrechner,
  WETTERSTATIONEN,
} from "./wetterstationen.ts";

const TAG_MS = 86_400_000;

it("zählt die offenen Nächte, höchstens dreißig", () => {
  const heute = rechneTagesanfang(Date.UTC(2025, 0, 20, 12));
  const mittags = heute + TAG_MS / 2;
  expect(listeOffeneNaechte({}, mittags)).toHaveLength(30);
  // A stored night 40 days back lies before the 30-day limit, so the limit wins and the list
  // equals the one without any stored night.
  expect(listeOffeneNaechte({ wehenNachtMs: heute - 40 * TAG_MS }, mittags)).toEqual(listeOffeneNaechte({}, mittags));
  // The stored night itself counts as done, so the list starts one day after it and ends with
  // today.
  expect(listeOffeneNaechte({ wehenNachtMs: heute - 2 * TAG_MS }, mittags)).toEqual([heute - TAG_MS, heute]);
  expect(listeOffeneNaechte({ wehenNachtMs: heute }, mittags)).toEqual([]);
});

it("holt die Nächte in Scheiben nach und kommt auf dasselbe wie in einem Zug", async () => {
  await ladeTestdaten();
  const jetzt = Date.UTC(2025, 1, 10, 12);
  const seit = { wehenNachtMs: rechneTagesanfang(jetzt) - 2 * TAG_MS };
  const zustand = baueZustand({ wehen: {}, wehenGesehen: {}, ...seit });
  let pausen = 0;
  const pause = async () => {
    pausen++;
  };
  expect(await holeSchneenaechteNach(zustand, new Strecke(), jetzt, pause)).toBe(true);
  expect(await holeSchneenaechteNach(zustand, new Strecke(), jetzt, pause)).toBe(false);
  // Four pauses are explicit: one per call and one for each of the two nights. More than five
  // shows that the sliced work yields too.
  expect(pausen).toBeGreaterThan(5);
  const direkt = { wehen: {}, ...seit } as Spielzustand;
  for (const tagMs of listeOffeneNaechte(direkt, jetzt)) aktualisiereSchneewehen(direkt, tagMs, holeStationsWetter);
  expect(zustand.schneelage).toEqual(direkt.schneelage);
  expect(zustand.wehen).toEqual(direkt.wehen);
  expect(Object.keys(zustand.schneelage!)).toEqual([...WETTERSTATIONEN]);
});

/** Gerechnet, nie aus dem Vorrat eines ganzen Tages. */
function frischesWetter(name: string, ms: number): Stationswetter {
  const { lage, hoeheM } = holeWetterstation(name);
  return rechneWetterwerte(ms, lage, hoeheM);
}

it("fragt, wer ihm das Wetter der Tage abnimmt, und rechnet selbst, was er schuldig bleibt", async () => {
  await ladeTestdaten();
  const jetzt = Date.UTC(2025, 1, 20, 12);
  const seit = { wehenNachtMs: rechneTagesanfang(jetzt) - 2 * TAG_MS };
  const [zustand, allein] = [0, 1].map(() => baueZustand({ wehen: {}, wehenGesehen: {}, ...seit }));
  const gefragt: number[] = [];
  stelleTagesrechner(async (anfangMs) => {
    gefragt.push(anfangMs);
    // Questions one and three get an answer; question two gets undefined and must be calculated
    // locally.
    return gefragt.length % 2 ? rechneTageswetter(anfangMs) : undefined;
  });
  await holeSchneenaechteNach(zustand, new Strecke(), jetzt, async () => {});
  stelleTagesrechner(undefined);
  // One question for the running day and one for each of the two open nights.
  expect(gefragt).toHaveLength(3);
  for (const tagMs of listeOffeneNaechte(allein, jetzt)) aktualisiereSchneewehen(allein, tagMs, frischesWetter);
  expect(zustand.schneelage).toEqual(allein.schneelage);
});

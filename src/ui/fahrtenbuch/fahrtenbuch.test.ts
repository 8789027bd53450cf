/*
 * Checks the collected postcards, the list of landmarks still to be visited, the calendar sheets
 * and the sun times against real route and landmark data. Tests that need a game build their own
 * and write straight into its `zustand`, because the functions under test read from there. Times
 * are passed in wherever the result depends on the day, so the calendar tests do not depend on
 * when they run.
 */
import { expect, it } from "vitest";
import { neuesTestspiel } from "../../spiel/testspiel.testhilfe.ts";
import { bucheEinnahme, geraeteTagSchluessel, neueStatistik } from "../../zug/statistik.ts";
import { WAHRZEICHENMASSE } from "../../zug/strecke/wahrzeichenmasse.ts";
import { ansichtskartenTitel, listeAnsichtskarten, motivVon, sammleAnsichtskarte } from "./ansichtskarten.ts";
import { listeKalenderblaetter, sonnenzeiten } from "./kalenderblaetter.ts";
import { beiNeuenAnsichtskarten } from "./kartenmelder.ts";
import { listeNaheWahrzeichen } from "./naheWahrzeichen.ts";
import { ausgabentag } from "./zeitung/ausgabe.ts";

const TAG_MS = 86_400_000;

it("klebt jede Ansichtskarte einmal ein, auch wenn das Bild keinen Platz findet", async () => {
  const spiel = await neuesTestspiel();
  const gemeldet: string[] = [];
  const beende = beiNeuenAnsichtskarten((karten) => gemeldet.push(...karten.map(({ was }) => was)));
  const karte = { was: "munot", motiv: motivVon(30, false) };
  expect(await sammleAnsichtskarte(spiel, karte, new Blob(["bild"]))).toBe(true);
  expect(await sammleAnsichtskarte(spiel, karte, new Blob(["bild"]))).toBe(false);
  // At -20 degrees `motivVon` answers "nacht" before it looks at the snow. The key becomes
  // "munot:nacht" instead of "munot:tag", so the same landmark counts as a new card.
  expect(await sammleAnsichtskarte(spiel, { ...karte, motiv: motivVon(-20, true) }, new Blob(["bild"]))).toBe(true);
  beende();
  expect(gemeldet).toEqual(["munot", "munot"]);
  // Sorted by title, because `listeAnsichtskarten` orders by `zeit`, and two cards collected
  // within the same millisecond would otherwise come in a different order than two collected
  // further apart.
  expect(
    listeAnsichtskarten(spiel)
      .map(({ was, motiv }) => ansichtskartenTitel(was, motiv))
      .sort(),
  ).toEqual(["Gruß aus Schaffhausen", "Nacht über Schaffhausen"]);
  expect(Object.keys(spiel.zustand.ansichtskarten ?? {})).toEqual(["munot:tag", "munot:nacht"]);
  // Gegrüßt wird aus der Stadt, nicht aus ihrem Bahnhof.
  const staedte = Object.keys(WAHRZEICHENMASSE).map((was) => ansichtskartenTitel(was, "tag"));
  expect(staedte.filter((titel) => /\(|bahnhof|Bf\.|Dammthor|i\. |O\.-S\./i.test(titel))).toEqual([]);
});

it("nennt die nächsten Wahrzeichen, deren Karte noch fehlt", async () => {
  const spiel = await neuesTestspiel();
  const schaffhausen = { breite: 47.698, laenge: 8.633 };
  const vorher = listeNaheWahrzeichen(spiel, schaffhausen, 5);
  expect(vorher[0]).toEqual({ was: "munot", ort: "Feuerthalen", km: expect.any(Number) });
  expect(vorher.map(({ km }) => km)).toEqual(vorher.map(({ km }) => km).sort((a, b) => a - b));
  // The night card alone is enough to drop the landmark: the list compares only `was`, not the
  // motif.
  spiel.zustand.ansichtskarten = { "munot:nacht": { zeit: 1, lage: "", lok: "" } };
  expect(listeNaheWahrzeichen(spiel, schaffhausen, 5).map(({ was }) => was)).not.toContain("munot");
});

it("hat ein Kalenderblatt je Tag seit dem ersten Spieltag", async () => {
  const spiel = await neuesTestspiel();
  const jetzt = Date.UTC(2026, 5, 15, 10);
  const { statistik } = spiel.zustand;
  statistik.seitMs = jetzt - 2 * TAG_MS;
  statistik.einnahmenJeTag = { [geraeteTagSchluessel(new Date(jetzt - TAG_MS))]: 1234 };
  const blaetter = listeKalenderblaetter(spiel, jetzt);
  expect(blaetter.map(({ tag, einnahmenEuro }) => [tag.tag, einnahmenEuro])).toEqual([
    [15, 0],
    [14, 1234],
    [13, 0],
  ]);
  // The first day now lies far beyond the reach of the loop, so the cap of 42 sheets ends it and
  // not the comparison with the first day.
  statistik.seitMs = jetzt - 900 * TAG_MS;
  expect(listeKalenderblaetter(spiel, jetzt)).toHaveLength(42);
});

it("zählt auf dem Blatt von heute, was heute eingenommen wurde, gleich wo das Gerät steht", async () => {
  const { zustand } = await neuesTestspiel();
  const zone = process.env.TZ;
  try {
    for (const tz of ["Europe/Zurich", "America/New_York", "Pacific/Auckland"]) {
      process.env.TZ = tz;
      // The hours near midnight are where the local day and the UTC day part: 22:00 in New York is
      // already 03:00 UTC on the 31st, and 01:00 in Auckland is still noon UTC on the 29th. A
      // sheet keyed by the UTC day would miss the 1234 there.
      for (const stunde of [1, 12, 22]) {
        const jetzt = new Date(2026, 11, 30, stunde);
        zustand.statistik = neueStatistik(jetzt.getTime() - TAG_MS);
        bucheEinnahme(zustand.statistik, 1234, jetzt);
        const blaetter = listeKalenderblaetter({ zustand }, jetzt.getTime());
        expect([tz, stunde, blaetter.map(({ tag, einnahmenEuro }) => [tag.tag, einnahmenEuro])]).toEqual([
          tz,
          stunde,
          [
            [30, 1234],
            [29, 0],
          ],
        ]);
      }
    }
  } finally {
    process.env.TZ = zone;
    // Assigning undefined to an environment variable stores the text "undefined", so a zone that
    // was not set before has to be deleted.
    if (zone === undefined) delete process.env.TZ;
  }
});

it("nennt Sonnenauf- und -untergang in Schweizer Zeit", () => {
  const bern = { breite: 46.95, laenge: 7.45 };
  const sommer = sonnenzeiten(ausgabentag("2026-06-21"), bern)!;
  expect(sommer.auf).toMatch(/^5:3\d$/);
  expect(sommer.unter).toMatch(/^21:[23]\d$/);
  // At 80 degrees north the December sun stays below the horizon even at noon, so the search has
  // no bright end to start from and gives null.
  expect(sonnenzeiten(ausgabentag("2026-12-21"), { breite: 80, laenge: 15 })).toBeNull();
});

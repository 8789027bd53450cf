/*
 * Builds a fresh test game in Olten, bends its state or run values directly, and checks what the
 * data sheet, the boiler words and the rail words make of them. The small helper below turns the
 * game into a context anew on each call, so a value changed between two calls shows up in the
 * second. The later tests call the wording functions directly, because they need only a few inputs
 * and no full sheet.
 */
import { describe, expect, test } from "vitest";
import { erzeugeKontext } from "../../lauf/kontext.ts";
import { DAMPF_START, DAMPF_STOP } from "../../zug/lok/katalogzeile.ts";
import { sitzDaten } from "../../zug/wagen/personenwagen.ts";
import type { Spiel } from "../spiel.ts";
import { neuesTestspiel } from "../testspiel.testhilfe.ts";
import { feuerStaerke, kesselWort } from "./kesselanzeige.ts";
import { erstelleZuginfo, schienenWort } from "./zuginfo.ts";

/**
 * Leaves locomotive name and measured averages at their defaults, so the averages in the supply
 * part are null here.
 */
const info = ({ zustand, lauf, strecke }: Spiel) => erstelleZuginfo(erzeugeKontext(zustand, lauf, strecke));

test("Reisende ohne Wagen füllen die freien Plätze der Reihe nach", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten" });
  const { zustand } = spiel;
  zustand.personenwagen = ["zweiachser3", "zweiachser3"];
  const { plaetze } = sitzDaten("zweiachser3");
  const gruppe = { von: "Olten", ziel: "Aarau", km: 10, anBordS: 0 };
  // Two seats stay free in the first wagon. Of the three passengers without a wagon, two fill it
  // and one moves on to the second.
  zustand.reisende = [
    { ...gruppe, anzahl: plaetze - 2, wagen: 0 },
    { ...gruppe, anzahl: 3 },
  ];
  const { wagen, wagenKg } = info(spiel).gewicht;
  expect(wagen.map(({ nummer, gut }) => [nummer, gut])).toEqual([
    [1, `${plaetze} Reisende`],
    [2, "1 Reisender"],
  ]);
  expect(wagenKg).toBe(wagen[0].gesamtKg + wagen[1].gesamtKg);
});

test("im Stand reichen die Vorräte eine Zeit, aber keinen Weg", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten" });
  const { zustand, lauf } = spiel;
  // 3600 kg at 0.5 kg/s last 7200 s. Without speed there is no distance, and without coal use no
  // time for the coal.
  zustand.zugWasserKg = 3600;
  lauf.wasserBedarfProS = 0.5;
  expect(info(spiel).vorrat).toMatchObject({ wasserReichtS: 7200, wasserReichtKm: null, kohleReichtS: null });
  // Running backwards counts like running forwards: 7200 s at 10 m/s make 72 km.
  zustand.zugGeschwindigkeitMs = -10;
  expect(info(spiel).vorrat.wasserReichtKm).toBe(72);
});

test("die elektrische Lok nennt Strom statt Dampf", async () => {
  const spiel = await neuesTestspiel({ ort: "Olten", lok: "btbde22" });
  Object.assign(spiel.lauf, { stromW: 100_000, fahrdrahtUeberLok: true });
  spiel.zustand.zugMotorAn = true;
  const { elektrik, kessel } = info(spiel);
  // Of the 100 kW from the wire, 97 remain as heat once driving power and auxiliaries are taken
  // off.
  expect(elektrik).toMatchObject({ leitungKw: 100, waermeKw: 97, gaengeKmh: [18, 36], buegel: false });
  // The key itself must be absent, not merely undefined.
  expect(elektrik).not.toHaveProperty("zielKmh");
  expect(kessel.fuellung).toEqual({ art: "keine" });
});

describe("Kessel und Feuer in Worten", () => {
  test("ab einem Hauch Druck kühlt die Lok noch aus", async () => {
    const { kontext } = await neuesTestspiel({ ort: "Olten" });
    kontext.zustand.zugMotorAn = false;
    expect([kesselWort(kontext, 0.03), kesselWort(kontext, 0.06)]).toEqual(["kalt", "kühlt aus"]);
  });

  test("das Feuer wächst mit den Handgriffen und geht beim Ausräumen aus", async () => {
    const { lauf } = await neuesTestspiel({ ort: "Olten" });
    // Evaluates the fire once per step index, so the result is the whole course of the sequence.
    // The motor counts as on only while shutting down.
    const verlauf = (sequenzTyp: "start" | "stop", schritte: typeof DAMPF_START) =>
      schritte.map((_, sequenzSchrittIndex) =>
        feuerStaerke(
          { zugMotorAn: sequenzTyp === "stop" },
          { ...lauf, sequenzLaeuft: true, sequenzTyp, sequenzSchritte: schritte, sequenzSchrittIndex },
        ),
      );
    const anheizen = verlauf("start", DAMPF_START);
    // Comparing with a sorted copy allows equal neighbours but no drop.
    expect(anheizen).toEqual([...anheizen].sort((a, b) => a - b));
    expect([anheizen[0], anheizen.at(-1)]).toEqual([0, 1]);
    expect(verlauf("start", [{ beschreibung: "Dampfdruck aufbauen", dauer_s: 60 }])).toEqual([0.12]);
    const abstellen = verlauf("stop", DAMPF_STOP);
    expect([abstellen[0], abstellen.at(-1)]).toEqual([1, 0]);
  });

  test.each([
    [0.98, {}, "trocken"],
    [0.6, { niederschlagMmH: 1, niederschlagsart: "schnee" }, "Schnee"],
    [0.9, { niederschlagMmH: 1, niederschlagsart: "regen" }, "nass"],
    [0.8, { temperaturC: -3, feuchte: 0.9 }, "Raureif"],
    [0.74, {}, "nass"],
    [0.8, {}, "feucht"],
  ] as const)("Haftung %f bei %o: %s", (haftung, wetter, wort) => {
    // Dry, mild base weather; each row overrides only what its case needs.
    const mild = {
      temperaturC: 10,
      bewoelkung: 0,
      windKmh: 0,
      windRichtungGrad: 0,
      boeenKmh: 0,
      niederschlagMmH: 0,
      niederschlagsart: "kein",
      gewitter: 0,
      nebel: 0,
      feuchte: 0.5,
      quelle: "gerechnet",
      lage: "",
    } as const;
    expect(schienenWort(haftung, { ...mild, ...wetter })).toBe(wort);
  });
});

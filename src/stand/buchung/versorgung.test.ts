/*
 * Checks buying coal, water and sand at stations with different prices and on different terms.
 * Each test starts in a station with empty coal and water stores and 10 euros, then sets the
 * station, money or equipment it needs. The offer from versorgungsAngebot is compared with what a
 * purchase really changes in stores, money and statistics. Later steps build on the amounts left
 * by earlier ones.
 */
import { beforeEach, expect, it } from "vitest";
import { kaufeSand } from "../../lauf/vorrat/sandkauf.ts";
import { setzeTestnetz } from "../../zug/daten/testnetz.testhilfe.ts";
import { type Lokmodell, zugtypen } from "../../zug/lok/lokModelle.ts";
import type { Spielzustand } from "../../zug/spielzustand.ts";
import { erzeugeZustand } from "../neuesSpiel.ts";
import { kaufeKohle, kaufeWasser, versorgungsAngebot } from "./versorgung.ts";

const rocket = {
  wasser_max_kg: 1700,
  kohle_max_kg: 2000,
  sandkasten_kg: 50,
  default_trailer_cog_height_m: 1.5,
} as Lokmodell;

let z: Spielzustand;

beforeEach(() => {
  // Three cases of station: Olten gives water at price 0, Aarau has a coal price but no supply at
  // first, and Muttenz is left out so that it has no station file.
  setzeTestnetz({
    zugtypen: { rocket },
    alleBahnhofsdateien: {
      "Basel SBB.json": { name: "Basel SBB", preise: { kohle_pro_kg: 0.02 } },
      "Olten.json": { name: "Olten", preise: { kohle_pro_kg: 0.03, wasser_pro_liter: 0 } },
      "Aarau.json": { name: "Aarau", preise: { kohle_pro_kg: 0.03 } },
    },
  });
  z = Object.assign(erzeugeZustand(), { zugStehtInBahnhof: true, zugKohleKg: 0, zugWasserKg: 0, spielerGeldEuro: 10 });
});

it("füllt daheim ganz auf und anderswo, so weit das Geld reicht", () => {
  z.aktuellerBahnhofName = "Basel SBB";
  // 2000 kg at 0.02 cost 40 euros; the player has 10, so 30 are waived at home.
  expect(versorgungsAngebot(z, "kohle")).toMatchObject({ menge: 2000, euro: 10, erlassenEuro: 30, hier: true });
  expect(kaufeKohle(z)).toBe(true);
  // The statistics hold the 10 euros paid, not the full price of 40.
  expect([z.zugKohleKg, z.spielerGeldEuro, z.statistik.ausgabenEuro]).toEqual([2000, 0, 10]);
  Object.assign(z, { aktuellerBahnhofName: "Olten", zugKohleKg: 0, spielerGeldEuro: 10 });
  expect(kaufeKohle(z)).toBe(true);
  // Away from home the money sets the limit: 10 / 0.03 = 333.3, rounded down to 333 kg for 9.99
  // euros.
  expect(z.zugKohleKg).toBe(333);
  expect(z.spielerGeldEuro).toBeCloseTo(0.01);
  // Water is free here, so the cent that is left does not stop a full fill.
  expect(kaufeWasser(z)).toBe(true);
  expect(z.zugWasserKg).toBe(1700);
  z.aktuellerBahnhofName = "Aarau";
  // A price in the station file does not make a supply; the depot added next does.
  expect([versorgungsAngebot(z, "kohle")?.hier, kaufeKohle(z)]).toEqual([false, false]);
  z.depots.push("Aarau");
  expect(versorgungsAngebot(z, "kohle")?.hier).toBe(true);
  z.aktuellerBahnhofName = "Muttenz";
  expect(versorgungsAngebot(z, "kohle")).toBeNull();
});

it("füllt die größeren Kästen einer umgebauten Lok", () => {
  zugtypen.rocket.umbau = { name: "", jahr: 1898, text: "", werte: { wasser_max_kg: 2600, kohle_max_kg: 2500 } };
  Object.assign(z, { aktuellerBahnhofName: "Olten", spielerGeldEuro: 1000, ausruestung: { rocket: { umbau: true } } });
  // Array entries are evaluated from left to right, so both purchases are done before the stores
  // are read.
  expect([kaufeWasser(z), kaufeKohle(z), z.zugWasserKg, z.zugKohleKg]).toEqual([true, true, 2600, 2500]);
});

it("verkauft Sand nur ganz", () => {
  z.zugSandKg = 10;
  // The missing 40 kg cost 0.4 euros. With 0.3 there is no partial sale, unlike with coal.
  z.spielerGeldEuro = 0.3;
  expect(kaufeSand(z, 50)).toBe(false);
  z.spielerGeldEuro = 1;
  // The second purchase fails because the box is already full, and it costs nothing: 1 - 0.4
  // leaves 0.6.
  expect([kaufeSand(z, 50), z.zugSandKg, kaufeSand(z, 50)]).toEqual([true, 50, false]);
  expect(z.spielerGeldEuro).toBeCloseTo(0.6);
});

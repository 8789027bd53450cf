/*
 * Pins down how prices, amounts and supply are worded, how searches match and how hits are
 * ordered. The expected strings are the literal German output, with a dot for thousands and a
 * non-breaking space before the euro sign. The order tests write each result as a string of
 * one-letter keys, so a wrong place shows at a glance.
 */
import { expect, it } from "vitest";
import type { Preiszeile } from "../../spiel/handel/kaufzeile.ts";
import type { Warentreffer } from "../../spiel/handel/markt.ts";
import {
  kmZahlText,
  mengenZeile,
  ordneTreffer,
  ordnungspfeil,
  preisText,
  type Reihung,
  spanneText,
  sucheOrte,
  sucheWaren,
  zufuhrText,
} from "./preistexte.ts";

/**
 * Both ends of the price are the same, so the mean used for ordering is exactly the number passed
 * in.
 */
const zeile = (preis: number, mehr: Partial<Preiszeile> = {}): Preiszeile => ({
  gut: "Kohle",
  einheit: "Wagen",
  preisVon: preis,
  preisBis: preis,
  mengeVon: 2,
  mengeBis: 3,
  ...mehr,
});

it("schreibt Spannen, Mengen und Zufuhr", () => {
  expect(spanneText(1200, 1450, true)).toBe("1.200 – 1.450\u00a0€");
  expect([spanneText(7, 7, false), kmZahlText(7.5), kmZahlText(12.4)]).toEqual(["7", "7,5", "12"]);
  expect(zufuhrText(0, "Wagen")).toBe("");
  // One crate every 1 / 0.25 = 4 days; from 0.67 on the rate per day is written instead.
  expect(zufuhrText(0.25, "Kiste")).toBe("1 Kiste alle 4 Tage");
  expect([zufuhrText(0.67, "Wagen"), zufuhrText(12.4, "Wagen")]).toEqual(["0,7 am Tag", "12 am Tag"]);
  expect(preisText(zeile(400))).toBe("400\u00a0€ je Wagen");
  expect(mengenZeile(zeile(400, { jeTag: 2 }), "kaufen")).toBe("2 – 3 Wagen da · +2 am Tag");
  // A provisional line shows the ellipsis although amounts of 2 and 3 are filled in.
  expect(mengenZeile(zeile(9, { einheit: "Kiste", vorlaeufig: true }), "gefragt")).toBe("nimmt noch …");
});

it("findet Orte auch ohne Akzente und mit einem Zeichen nur am Anfang", () => {
  const orte = ["Zürich HB", "Üetliberg", "Urdorf", "Luzern"].map((name) => ({ schluessel: name, name }));
  const finde = (text: string) => sucheOrte(orte, text).map(({ name }) => name);
  // A single letter matches beginnings only, so Luzern and Zürich HB stay out although both
  // contain it.
  expect(finde(" u")).toEqual(["Üetliberg", "Urdorf"]);
  // With two letters inner matches join in behind the beginnings; Zürich holds "ur" once its
  // accent is dropped.
  expect(finde("uR")).toEqual(["Urdorf", "Zürich HB"]);
  expect(finde("  ")).toEqual([]);
});

it("wählt mit Enter die Ware, die genau so heißt", () => {
  const gueter = ["Holzkohle", "Kohlebriketts", "Kohle", ...Array.from({ length: 9 }, (_, i) => `Kohlenart ${i}`)];
  const { vorschlaege, erster } = sucheWaren(gueter, "KOHLE ");
  // All twelve goods match and eight are kept. Holzkohle has the word further in, goes behind the
  // eleven beginnings and is cut off.
  expect(vorschlaege.slice(0, 3)).toEqual(["Kohlebriketts", "Kohle", "Kohlenart 0"]);
  expect([vorschlaege.length, erster]).toEqual([8, "Kohle"]);
  expect(sucheWaren(gueter, "xy").erster).toBeUndefined();
});

it("ordnet Treffer; wer nichts mehr nimmt, steht immer hinten", () => {
  // Visp pays most and lies nearest but takes nothing more, Chur has no distance: the two special
  // cases of the ordering.
  const treffer: Warentreffer[] = [
    { schluessel: "a", name: "Aarau", km: 100, zuKaufen: zeile(300), gefragt: zeile(900) },
    { schluessel: "b", name: "Bern", km: 10, zuKaufen: zeile(500), gefragt: zeile(500) },
    { schluessel: "c", name: "Chur", zuKaufen: zeile(400), gefragt: zeile(700) },
    { schluessel: "v", name: "Visp", km: 1, zuKaufen: zeile(400), gefragt: zeile(2000, { mengeVon: 0, mengeBis: 0 }) },
  ];
  const folge = (seite: "kaufen" | "gefragt", nach: Reihung["nach"], umgekehrt = false) =>
    ordneTreffer(treffer, seite, { nach, umgekehrt })
      .map(({ schluessel }) => schluessel)
      .join("");
  expect(folge("gefragt", "preis")).toBe("acbv");
  expect(folge("gefragt", "preis", true)).toBe("bcav");
  // Bern gives 500 / 10 = 50 and Aarau 900 / 100 = 9; Chur cannot be rated and follows them.
  expect(folge("gefragt", "jeKm")).toBe("bacv");
  // Buying falls back to the price, and the tie at 400 is settled by name.
  expect(folge("kaufen", "jeKm")).toBe("acvb");
  expect([folge("kaufen", "km"), folge("kaufen", "km", true)]).toEqual(["vbac", "cabv"]);
  expect(folge("kaufen", "name", true)).toBe("vcba");
  expect([ordnungspfeil("preis", "kaufen", false), ordnungspfeil("preis", "gefragt", false)]).toEqual([" ▲", " ▼"]);
  expect([ordnungspfeil("jeKm", "gefragt", true), ordnungspfeil("km", "gefragt", true)]).toEqual([" ▲", " ▼"]);
});

/*
 * Pins down which landscape follows from region name, height and optional position, and how much
 * extra growth a field zone gets there. Many rows differ in just one input, to show which rule
 * decides.
 */
import { expect, test } from "vitest";
import { gegendVon } from "./landschaftstyp.ts";
import { feldbewuchs } from "./zonen.ts";

// The two Lombardy rows lie on either side of latitude 45.79. The NFD row checks that a name with
// a separate umlaut mark is still recognised.
test.for<[string | null, number, string, [number, number]?]>([
  ["Rheinhessen", 200, "rheinland"],
  ["Hessen-Nassau", 700, "voralpen"],
  ["Provinz Sachsen", 100, "ostdeutschland"],
  ["Sachsen", 100, "mittelgebirge"],
  ["Baden", 150, "oberrhein", [49.4, 8.9]],
  ["Baden", 450, "vorberge"],
  ["Baden", 500, "schwarzwald"],
  ["Baden", 300, "mittelgebirge", [49.4, 8.9]],
  ["Baden", 800, "voralpen", [47.7, 9.2]],
  ["Württemberg", 350, "schwarzwald", [48.5, 8.5]],
  ["Württemberg".normalize("NFD"), 500, "jura", [48.5, 9.5]],
  ["Württemberg", 500, "mittelland"],
  ["Lombardei", 100, "poebene", [45.5, 9.2]],
  ["Lombardei", 100, "suedseite", [45.8, 9.1]],
  ["Piemont", 160, "poebene", [45.45, 8.62]],
  ["Piemont", 270, "suedseite", [46.12, 8.29]],
  ["Graubünden", 600, "voralpen"],
  ["Wallis", 600, "alpen"],
  ["Ostpreußen", 100, "ostdeutschland"],
  [null, 1100, "alpen"],
])("%s auf %i m ist %s", ([region, hoeheM, gegend, ort]) => {
  // A row without a position passes `undefined`, which exercises the branches that have to manage
  // with name and height.
  expect(gegendVon(region, hoeheM, ort && { breite: ort[0], laenge: ort[1] })).toBe(gegend);
});

test("Knicks gibt es nur im offenen Feld und nur, wo sie Brauch sind", () => {
  expect(feldbewuchs("norddeutschland", "feld_hecken", "busch")).toBe(2.4);
  expect(feldbewuchs("norddeutschland", "weiler", "busch")).toBe(1);
  // Jura has no factors of its own, so even an open field falls back to 1.
  expect(feldbewuchs("jura", "feld_offen", "baum")).toBe(1);
});

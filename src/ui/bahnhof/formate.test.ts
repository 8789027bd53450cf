/*
 * Pins down how amounts, prices, times and profits are written, mostly with values just beside a
 * rounding or unit boundary. The functions get fixed inputs, and those that depend on the clock
 * also get a fixed present, so the results do not change with the day of the run.
 */
import { expect, test } from "vitest";
import { stueckeJeWagen } from "../../zug/waren/mengen.ts";
import {
  belegungText,
  datumText,
  dauerStundenText,
  einheitsPreisText,
  fristText,
  gebindeText,
  gewichtText,
  gewinnSpanne,
  gewinnText,
  kiloText,
  mengeText,
  nachschubText,
  preisSpanneText,
} from "./formate.ts";

/** Intl setzt vor dem Euro ein Leerzeichen, das nicht umbricht. */
const glatt = (text: string) => text.replaceAll("\u00a0", " ");

test("Gewichte wechseln an ihrer Grenze von kg zu t", () => {
  // The unit is chosen before rounding: 499.6 is below 500 and stays in kilograms, although it
  // then reads "500 kg".
  expect([499.4, 499.6, 500, 12_345].map(gewichtText)).toEqual(["499 kg", "500 kg", "0,5 t", "12,3 t"]);
  // kiloText rounds up, so 999.2 gives "1000 kg", but a remainder of 1e-9 must not turn 200 into
  // 201.
  expect([850, 200 + 1e-9, 999.2, 1000].map(kiloText)).toEqual(["850 kg", "200 kg", "1000 kg", "1 t"]);
  expect(belegungText(320_000, 300_000)).toBe("320 t von 300 t · 0 t frei");
  // The load is first rounded to 88,800 kg, so that 88.8 and 211.2 add up to 300.
  expect(belegungText(88_750, 300_000)).toBe("88,8 t von 300 t · 211,2 t frei");
});

test("Waren zählen in Stücken oder nach Gewicht", () => {
  expect(mengeText("Bier", 1)).toBe("1 Fass");
  expect(mengeText("Bier", 1234.4)).toBe("1.234 Fässer");
  expect(mengeText("Kohle", 8400)).toBe("8,4 t");
  expect(glatt(einheitsPreisText("Kohle", 0.2))).toBe("200,00 € je t");
  expect(glatt(einheitsPreisText("Bier", 180.4))).toBe("180,40 € je Fass");
  expect(gebindeText("Bier")).toMatch(/^Fass 135 kg · \d+ Fässer je Fasswagen$/);
  expect(gebindeText("Kohle")).toBe("lose · 10 t je offenen Wagen");
});

test("Seltener Nachschub nennt den Abstand statt der Menge", () => {
  // Reverses the conversion in nachschubText, which takes wagonloads per hour, so the cases can be
  // given in crates per day.
  const jeTag = (kisten: number) => kisten / 24 / stueckeJeWagen("Uhren");
  expect(nachschubText("Uhren", 0)).toBe("");
  expect(nachschubText("Uhren", jeTag(0.1))).toBe("eine Kiste alle 10 Tage");
  // 1 / 0.8 is 1.25 and rounds to one day, hence the daily wording.
  expect(nachschubText("Uhren", jeTag(0.8))).toBe("jeden Tag eine Kiste");
  expect(nachschubText("Uhren", jeTag(2.9))).toBe("+2 Kisten je Tag");
});

test("Zeiten runden zur nächsten sinnvollen Einheit", () => {
  expect([Number.POSITIVE_INFINITY, 0.001, 0.5, 47, 60].map(dauerStundenText)).toEqual([
    "lange Zeit",
    "1 min",
    "30 min",
    "47 h",
    "3 Tage",
  ]);
  // Months count from zero in Date.UTC, so 2 is March. Noon leaves almost twelve hours either way
  // before a local time zone would change the date.
  const jetzt = Date.UTC(1903, 2, 4, 12);
  // 59 minutes and one second are rounded up to 60 minutes, which already switches to hours.
  expect(fristText(jetzt / 1000 + 59 * 60 + 1, jetzt)).toBe("1 h 00 min");
  expect(fristText(jetzt / 1000 - 5, jetzt)).toBe("1 min");
  expect(datumText(jetzt + 86_400_000, jetzt)).toBe("morgen (5.3.)");
  expect(datumText(jetzt + 86_400_001, jetzt)).toBe("in 2 Tagen (5.3.)");
});

test("Beträge: Spannen und Gewinne", () => {
  // Both prices round to 12, so a single one is shown, to the cent because the upper price is
  // below 100.
  expect(preisSpanneText(12.345, 12.4)).toBe("12,35\u00a0€");
  expect(preisSpanneText(39.5, 68.58)).toBe("39,50 – 68,58\u00a0€");
  expect(preisSpanneText(99.5, 180.4)).toBe("100 – 180\u00a0€");
  expect(preisSpanneText(120, 180.4)).toBe("120 – 180\u00a0€");
  // -0.4 rounds to negative zero, which is not below zero and so gets the plus sign and counts as
  // a gain.
  expect(gewinnText(-0.4)).toEqual({ text: "+0\u00a0€", gewinn: true });
  expect(gewinnText(-8496.2)).toEqual({ text: "−8.496\u00a0€", gewinn: false });
  expect(gewinnSpanne(289.2, 3341)).toEqual({ text: "+289 – 3.341\u00a0€", klasse: "gewinn" });
  expect(gewinnSpanne(-0.4, 3)).toEqual({ text: "+0 – 3\u00a0€", klasse: "gewinn" });
  expect(gewinnSpanne(-500, 300)).toEqual({ text: "−500 bis +300\u00a0€", klasse: "" });
  expect(gewinnSpanne(-20.4, -20.1)).toEqual({ text: "−20\u00a0€", klasse: "verlust" });
});

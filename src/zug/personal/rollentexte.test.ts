/*
 * Pins the German wording that players read for each role, including the wrapper for stage 0, the
 * decimal commas and the figures taken from the staff formulas. The expected strings hold finished
 * numbers, so a changed tuning constant shows up here as a changed sentence.
 */
import { expect, it } from "vitest";
import { lokfuehrerWirkt, ROLLEN_TEXT } from "./rollentexte.ts";

it("beschreibt die Wirkung mit deutschen Zahlen", () => {
  expect(ROLLEN_TEXT.heizer.wirkt(0)).toBe("Noch ohne Erfahrung – wirkt ab Stufe 1");
  expect(ROLLEN_TEXT.heizer.wirkt(1)).toBe("+1,0\u00a0% Dampf in Fahrt · Anheizen und Abstellen −3,0\u00a0%");
  expect(ROLLEN_TEXT.bremser.wirkt(1)).toBe("greifen 0,5\u00a0% schneller · +0,5\u00a0% Bremskraft");
  expect([ROLLEN_TEXT.zugfuehrer.wirkt(0), ROLLEN_TEXT.zugfuehrer.wirkt(10)]).toEqual([
    "Preisauskunft als Spanne von etwa 50\u00a0%",
    "Preisauskunft genau",
  ]);
  expect(ROLLEN_TEXT.streckenkundiger.wirkt(2)).toBe(
    "auf unbekannter Strecke 2.5 km Sicht statt 1.5 km, nachts die Hälfte",
  );
  // Index 5 is the last bullet, the one whose minutes are computed.
  expect(ROLLEN_TEXT.streckenkundiger.punkte?.[5]).toContain("nach rund 40 Minuten");
  expect(ROLLEN_TEXT.lokfuehrer.wirkt(0)).toBe(
    "pendelt beim Höchsttempo um ±10,00 km/h ums Ziel, langsamer weniger · reagiert nach 5,00 s",
  );
  // 1e7 m are 10,000 km, enough to bring the error down to zero.
  expect(lokfuehrerWirkt({ gefahrenM: 1e7 })).toBe("hält das Tempo so genau, wie es geht · reagiert sofort");
  expect(ROLLEN_TEXT.bautrupp.lernt).toContain("anwerben einmalig 10’000\u00a0€");
});

/*
 * Redeems voucher codes in a test game and checks that the amount is paid once and that just the
 * hash is stored.
 */
import { createHash } from "node:crypto";
import { afterEach, expect, test, vi } from "vitest";
import { gibtGutscheine } from "./gutschein.ts";
import { neuesTestspiel } from "./testspiel.testhilfe.ts";

afterEach(() => vi.unstubAllEnvs());

test("ein Code gilt einmal, wie er auch getippt wird, und steht nicht lesbar im Spielstand", async () => {
  expect(gibtGutscheine()).toBe(false);
  const summe = createHash("sha256").update("VOLLDAMPF").digest("hex");
  vi.stubEnv("VITE_GUTSCHEINE", JSON.stringify({ [summe]: 250 }));
  const spiel = await neuesTestspiel({ geld: 100 });
  // The last two give the same hash; check and entry run without a pause between them, so one
  // wins: 100 + 250 = 350.
  const antworten = await Promise.all(["Halbdampf", " volldampf", "VOLLDAMPF"].map((code) => spiel.loeseCodeEin(code)));
  expect(antworten.filter(({ ok }) => ok)).toHaveLength(1);
  expect(antworten[0].grund).toBe("Diesen Code gibt es nicht");
  expect([spiel.zustand.spielerGeldEuro, spiel.zustand.eingeloesteCodes]).toEqual([350, [summe]]);
});

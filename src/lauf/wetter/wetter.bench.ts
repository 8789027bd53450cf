/*
 * Measures what one weather query costs and what one snow night across the stations costs. The
 * test data must be loaded before the benchmarks run.
 */
import { bench, describe } from "vitest";
import { ladeTestdaten } from "../../zug/daten/spieldaten.testhilfe.ts";
import { rechneTagesanfang } from "../../zug/grund/kalender.ts";
import { aktualisiereSchneewehen } from "./schnee.ts";
import { rechneWetterwerte } from "./wetter.ts";
import { holeStationsWetter } from "./wetterstationen.ts";

await ladeTestdaten();

describe("Wetter", () => {
  const lage = { breite: 46.95, laenge: 7.44 };
  let ms = Date.UTC(2025, 0, 1);

  bench("eine Frage", () => {
    // Moves on an hour per run, so no moment is asked for twice.
    ms += 3_600_000;
    rechneWetterwerte(ms, lage, 540);
  });

  const tag = rechneTagesanfang(ms);
  const schnee = { wehen: {} };
  bench("eine Schneenacht an allen Stationen", () => {
    aktualisiereSchneewehen(schnee, tag, holeStationsWetter);
  });
});

// Eine Kachel Wald trägt etwa 2000 Bäume.
import { bench } from "vitest";
import { erzeugeZufall } from "../../../zug/grund/zufall.ts";
import { bestimmeBaumPhase } from "./baumphase.ts";
import { waehleBaum } from "./baumwahl.ts";

// Measures the choice with warm caches, since the mixes and form groups built in the first round
// stay in the module for later rounds.
bench("Art, Form und Phase für eine Kachel Wald", () => {
  // A new generator with the same seed in each round, so that every round works on the same
  // heights and lots.
  const zufall = erzeugeZufall(7);
  for (let i = 0; i < 2000; i++) {
    // Heights from 400 to 700 m spread the queries over several height steps of the cache.
    // Mittelland wood has species at all of them, which is why the result below may be taken as
    // not null.
    const hoeheM = 400 + 300 * zufall();
    const lose = [zufall(), zufall(), zufall()];
    // The third lot sets the size and also supplies the integer seed for the phase offset.
    bestimmeBaumPhase(waehleBaum("mittelland", "wald", hoeheM, lose)!.art, 120, Math.floor(lose[2] * 1e6), hoeheM);
  }
});

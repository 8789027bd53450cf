/*
 * Keeps a copy of the game's weather in state and shows it next to the warnings for the ride. The
 * copy is renewed every 30 seconds, whenever `frischeWetter` calls back, and once more when that
 * call ends. Warnings come from the display source and appear even without any weather.
 */
import { useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { type Anzeigequelle, nutzeAnzeige } from "../start/anzeigequelle.ts";
import { nachDerPause } from "../start/spielpause.ts";
import { schienenWarnung, wetterText, windText } from "./wetterwerte.ts";

const ALLE_MS = 30_000;
const SCHNEE_NACH_MS = 250;

/** Lage, Temperatur und Wind, dazu was sie für die Fahrt bedeuten. */
export function Wetterzeile({ spiel, quelle }: { spiel: Spiel; quelle: Anzeigequelle }) {
  const [wetter, setzeWetter] = useState(() => spiel.wetter());
  useEffect(() => {
    // The promise below can end after the cleanup, and clearing the timer does not stop it. This
    // flag keeps such a late read from setting state.
    let da = true;
    const lies = () => {
      // Das Spiel führt sein Wetter im selben Satz weiter; gezeigt wird der Stand von jetzt.
      const jetzt = spiel.wetter();
      // React skips an update that brings the same object, so the copy is what makes a change
      // visible. Missing weather passes through uncopied.
      if (da) setzeWetter(jetzt && { ...jetzt });
    };
    const uhr = setInterval(lies, ALLE_MS);
    // The new weather is read at once. The returned promise is fulfilled only when `nachDerPause`
    // calls back, so a caller that waits for it goes on after that.
    const beiWetter = () => {
      lies();
      return new Promise<void>((weiter) => nachDerPause(SCHNEE_NACH_MS, weiter));
    };
    // `finally` reads the weather once more, whether the refresh succeeded or failed.
    void spiel.frischeWetter(beiWetter).finally(lies);
    return () => {
      da = false;
      clearInterval(uhr);
    };
  }, [spiel]);
  const glatt = nutzeAnzeige(quelle, "langsam", ({ laubHier }) => (wetter ? schienenWarnung(wetter, laubHier) : ""));
  const hinweis = nutzeAnzeige(quelle, "schnell", ({ fuehrerstandHinweis }) => fuehrerstandHinweis);
  // Empty texts drop out here, so the separators below appear only between parts that exist.
  const warnungen = [glatt, hinweis].filter(Boolean);
  const wind = wetter && windText(wetter);
  return (
    <p className="wetterzeile">
      {wetter && (
        <span className="wetterzeile__lage">
          {wetterText(wetter)}
          {wind && <span className="wetterzeile__wind"> · {wind}</span>}
          {warnungen.length > 0 && " · "}
        </span>
      )}
      {warnungen.length > 0 && <span className="streckenkopf__warnung">{warnungen.join(" · ")}</span>}
    </p>
  );
}

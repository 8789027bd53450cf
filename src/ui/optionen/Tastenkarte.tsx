/*
 * Card for assigning keys. Pressing a row's button puts its action into wartet, which makes
 * nutzeTastenwahl listen for the next key; a usable key is stored through setzeTaste, and ending
 * the wait redraws the card with it. The assignments live in tasten.ts and are read anew on each
 * render. Only one action can wait at a time.
 */
import { useEffect, useState } from "react";
import { Knopf } from "../bausteine/Knopf.tsx";
import {
  holeTaste,
  istBelegbar,
  nenneTaste,
  setzeTaste,
  setzeTastenZurueck,
  TASTEN,
  type Tastenhandlung,
  unterbrecheTasten,
} from "../start/tasten.ts";
import { Optionskarte } from "./Optionskarte.tsx";

const HANDLUNGEN = Object.keys(TASTEN) as Tastenhandlung[];

/** Nimmt die nächste Taste, die sich belegen lässt; Escape bricht ab. */
function nutzeTastenwahl(handlung: Tastenhandlung | null, beiEnde: () => void): void {
  // biome-ignore lint/correctness/useHookAtTopLevel: Hooks beginnen hier mit „nutze“
  useEffect(() => {
    if (!handlung) return;
    // Returns the function that ends the interruption; the cleanup calls it, so it also runs on
    // unmount or when another action starts waiting.
    const beende = unterbrecheTasten();
    const hoere = (ereignis: KeyboardEvent) => {
      // Both calls come before any check, so keys that are then ignored do not scroll the page or
      // press the focused button either.
      ereignis.preventDefault();
      ereignis.stopPropagation();
      // Die Taste, die den Knopf drückte, ist vielleicht noch unten.
      if (ereignis.repeat) return;
      const taste = ereignis.key.toLowerCase();
      // A key that cannot be assigned leaves the wait running; Escape gets past this line and ends
      // it without storing anything.
      if (taste !== "escape" && !istBelegbar(taste)) return;
      if (taste !== "escape") setzeTaste(handlung, taste);
      beiEnde();
    };
    // The capture phase lets this run before handlers further down the page. Removal needs the
    // same flag, or the listener would stay.
    window.addEventListener("keydown", hoere, true);
    return () => {
      window.removeEventListener("keydown", hoere, true);
      beende();
    };
  }, [handlung, beiEnde]);
}

export function Tastenkarte() {
  const [wartet, setzeWartet] = useState<Tastenhandlung | null>(null);
  // Forces a redraw after a reset: wartet is often null already, and setting it to null again
  // would change nothing on screen.
  const [, setzeFassung] = useState(0);
  // The outer function is the initial-value call, the inner one the stored value. It stays the
  // same across renders; a new one each time would restart the effect on each render.
  const [beende] = useState(() => () => setzeWartet(null));
  nutzeTastenwahl(wartet, beende);
  // Compares with the defaults in TASTEN, so the reset button is enabled only when at least one
  // key differs.
  const geaendert = HANDLUNGEN.some((handlung) => holeTaste(handlung) !== TASTEN[handlung].taste);
  return (
    <Optionskarte schluessel="tasten" titel="Tasten" kurz={HANDLUNGEN.map((h) => nenneTaste(holeTaste(h))).join(" · ")}>
      <ul className="schalter">
        {HANDLUNGEN.map((handlung) => {
          const { was } = TASTEN[handlung];
          const hoert = wartet === handlung;
          return (
            <li key={handlung} className="schalterzeile">
              <span>{was}</span>
              <Knopf
                className="taste"
                aria-pressed={hoert}
                aria-label={hoert ? `Neue Taste für „${was}“ drücken` : `${was}: ${nenneTaste(holeTaste(handlung))}`}
                onClick={() => setzeWartet(hoert ? null : handlung)}
                onBlur={beende}
              >
                {hoert ? "Taste drücken …" : nenneTaste(holeTaste(handlung))}
              </Knopf>
            </li>
          );
        })}
      </ul>
      <div className="tasten">
        <Knopf
          disabled={!geaendert}
          onClick={() => {
            setzeTastenZurueck();
            setzeWartet(null);
            setzeFassung((nr) => nr + 1);
          }}
        >
          Zurücksetzen
        </Knopf>
      </div>
    </Optionskarte>
  );
}

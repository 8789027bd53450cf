/*
 * Shows the name of a Lok as a button that turns into a small form when pressed. The state text
 * decides between the two: null shows the plate, a string is the current input. On submit the game
 * checks the name; a refusal keeps the form open with its reason, and success closes it before
 * beiTaufe tells the caller.
 */
import { useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { LOKNAME_MAX } from "../../zug/lok/lokname.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { nutzeRueckfokus } from "../bausteine/nutzeRueckfokus.ts";

interface Angaben {
  spiel: Spiel;
  lok: string;
  name: string;
  beiTaufe: () => void;
}

/**
 * Joins runs of white space and trims the ends: "  Rote   Anna " becomes "Rote Anna".
 */
const glatt = (text: string) => text.replace(/\s+/g, " ").trim();

/** Das Namensschild der Lok; ein Druck darauf tauft sie um. */
export function LokTaufe({ spiel, lok, name, beiTaufe }: Angaben) {
  // An empty string still means editing, so tests must compare with null and not use truthiness.
  const [text, setzeText] = useState<string | null>(null);
  const [fehler, setzeFehler] = useState("");
  const schild = nutzeRueckfokus(text !== null);
  // Shared by Escape, Abbrechen, an unchanged name and success. It clears the error too, or an old
  // refusal would greet the next attempt.
  const schliesse = () => {
    setzeText(null);
    setzeFehler("");
  };
  // Has to come after the hooks, whose number and order must be the same in both forms. Below this
  // line text is a string.
  if (text === null) {
    return (
      <div className="tasten">
        <button
          ref={schild}
          type="button"
          className="namensschild"
          aria-label={`${name} – umbenennen`}
          data-info="Antippen: Lok umbenennen"
          onClick={() => setzeText(name)}
        >
          {name} <small aria-hidden="true">✎</small>
        </button>
      </div>
    );
  }
  const taufe = () => {
    // Extra spaces alone do not count as a new name, so the form closes without a call to the
    // game. If the name differs, the text is passed on as typed.
    if (glatt(text) === name) return schliesse();
    const { ok, grund = "" } = spiel.benenneLokUm(lok, text);
    if (!ok) return setzeFehler(grund);
    schliesse();
    beiTaufe();
  };
  return (
    <form
      onSubmit={(ereignis) => {
        // Keeps the browser from submitting the form itself, which would reload the page. Enter
        // and the button both arrive here.
        ereignis.preventDefault();
        taufe();
      }}
    >
      <div className="taufe">
        <input
          className="feld"
          aria-label="Name der Lok"
          maxLength={LOKNAME_MAX}
          spellCheck={false}
          // biome-ignore lint/a11y/noAutofocus: das Feld ersetzt die Taste, die den Fokus hatte
          autoFocus
          value={text}
          onChange={({ target }) => {
            setzeText(target.value);
            // The refusal applied to the former text, so it goes with the first change.
            setzeFehler("");
          }}
          onKeyDown={({ key }) => key === "Escape" && schliesse()}
        />
        <span className="leise" role="status" aria-label="Zeichen frei">
          {LOKNAME_MAX - text.length}
        </span>
        <Knopf type="submit" art="haupt">
          Taufen
        </Knopf>
        <Knopf art="text" onClick={schliesse}>
          Abbrechen
        </Knopf>
      </div>
      {fehler && <Meldung art="absage">{fehler}</Meldung>}
    </form>
  );
}

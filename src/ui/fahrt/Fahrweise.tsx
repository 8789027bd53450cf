/*
 * Lets the player step the driving style between 1 and 3 with a minus and a plus button, and shows
 * it as dots and a name. The value belongs to the game: a click sets it there and asks for a
 * refresh, and the new style comes back in as a property.
 */
import { FAHRWEISE_NAMEN } from "../../lauf/lokfuehrer/fahrweisen.ts";
import type { Spiel } from "../../spiel/spiel.ts";

interface Angaben {
  spiel: Spiel;
  fahrweise: 1 | 2 | 3;
  beiAktualisieren: () => void;
}

/**
 * Each style up to the current one lights its dot: at 2 the first two are lit and the third stays
 * dark.
 */
const WEISEN = [1, 2, 3] as const;

/** Wie entschlossen der Lokführer fährt. */
export function Fahrweise({ spiel, fahrweise, beiAktualisieren }: Angaben) {
  // Builds the click handler for a target style; at 2 the buttons get 1 and 3. The cast holds
  // because the buttons are disabled at the ends, so the 0 or 4 computed there is not sent by a
  // click.
  const stelle = (weise: number) => () => {
    spiel.setzeFahrweise(weise as 1 | 2 | 3);
    beiAktualisieren();
  };
  return (
    <div className="fahrweise">
      <button
        type="button"
        className="pulttaste"
        aria-label="Sanfter fahren"
        data-info-kopf="Sanfter fahren"
        data-info="Zieht den Regler langsamer auf, beschleunigt gemächlich und lässt beim Zurückdrehen eher rollen."
        disabled={fahrweise === 1}
        onClick={stelle(fahrweise - 1)}
      >
        −
      </button>
      <span role="status" aria-label={`Fahrweise: ${FAHRWEISE_NAMEN[fahrweise]}`}>
        <span className="fahrweise__punkte" aria-hidden="true">
          {WEISEN.map((weise) => (
            <i key={weise} className={weise <= fahrweise ? "an" : undefined} />
          ))}
        </span>
        <span className="fahrweise__name">{FAHRWEISE_NAMEN[fahrweise]}</span>
      </span>
      <button
        type="button"
        className="pulttaste"
        aria-label="Zügiger fahren"
        data-info-kopf="Zügiger fahren"
        data-info="Gibt für jedes Mehr an Tempo gleich vollen Dampf und bremst genauso entschlossen."
        disabled={fahrweise === 3}
        onClick={stelle(fahrweise + 1)}
      >
        +
      </button>
    </div>
  );
}

/*
 * Lets the player choose the paint of an owned Lok, with the Grundfarbe as the first choice. A
 * bought paint is applied at once, while one not yet bought opens FarbkaufFenster, where it can be
 * looked at and perhaps paid for. Both ways turn the answer of spiel into an Aktionsergebnis and
 * pass it to melde, so that the caller can show it and reload the Lok.
 */
import { useState } from "react";
import type { Farbantwort } from "../../spiel/depot/lokfarben.ts";
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { euroText, inAnfuehrung } from "../../zug/grund/texte.ts";
import { type Farbmodellangebot, farbmusterHintergrund, grundfarbeVon } from "../../zug/lok/farbmodelle.ts";
import { schweizerZahl } from "../bausteine/zahlen.ts";
import type { Depothandlung } from "./depothandlung.ts";
import { FarbkaufFenster } from "./FarbkaufFenster.tsx";

/**
 * Farbantwort carries a grund just in its failed form, so ok has to be tested before grund is
 * read.
 */
const alsErgebnis = (antwort: Farbantwort) => ({ erfolg: antwort.ok, grund: antwort.ok ? undefined : antwort.grund });

/**
 * The lock is tested before ownership: a paint not yet frei shows its kilometres, one free but
 * unpaid its price, and a bought one nothing.
 */
function kleingedrucktes({ frei, gekauft, abKm, preisEuro }: Farbmodellangebot): string {
  if (!frei) return `ab ${schweizerZahl(abKm)} km`;
  return gekauft ? "" : euroText(preisEuro);
}

/** Der Anstrich einer eigenen Lok. */
export function Farbwahl({ lok, spiel, melde }: Depothandlung & { lok: Lokeintrag }) {
  const { schluessel, name, farbmodelle, farbmodell } = lok;
  // The paint open in the purchase window; null means the window is closed.
  const [kauf, setzeKauf] = useState<Farbmodellangebot | null>(null);
  const grundfarbe = grundfarbeVon(schluessel);
  // An id of null goes back to the Grundfarbe.
  const waehle = (id: string | null) => melde(alsErgebnis(spiel.waehleFarbmodell(schluessel, id)));
  return (
    <section className="farbwahl">
      <h4 id={`farbe-${schluessel}`}>Farbe</h4>
      <div role="radiogroup" aria-label={`Farbe der Lok ${inAnfuehrung(name)}`}>
        <Farbtaste
          name="Grundfarbe"
          gewaehlt={farbmodell === null}
          muster={farbmusterHintergrund({}, grundfarbe)}
          beiWahl={() => waehle(null)}
        />
        {farbmodelle.map((modell) => (
          <Farbtaste
            key={modell.id}
            name={modell.name}
            neben={kleingedrucktes(modell)}
            gesperrt={!modell.frei}
            gewaehlt={modell.id === farbmodell}
            muster={farbmusterHintergrund(modell, grundfarbe)}
            beiWahl={() => (modell.gekauft ? waehle(modell.id) : setzeKauf(modell))}
          />
        ))}
      </div>
      {kauf && (
        <FarbkaufFenster
          lok={lok}
          modell={kauf}
          geldEuro={spiel.zustand.spielerGeldEuro}
          beiZu={() => setzeKauf(null)}
          beiKauf={() => {
            // Closes the window before the result is known, so a refusal appears through melde and
            // not in the dialog. The handler still sees the old kauf afterwards, because setting
            // state does not change the variable of the running render.
            setzeKauf(null);
            const antwort = spiel.kaufeFarbmodell(schluessel, kauf.id);
            melde(alsErgebnis(antwort), `${kauf.name} für ${euroText(kauf.preisEuro)} gekauft`);
          }}
        />
      )}
    </section>
  );
}

interface Tastenangaben {
  name: string;
  neben?: string;
  muster: string;
  gewaehlt: boolean;
  gesperrt?: boolean;
  beiWahl: () => void;
}

/**
 * Uses aria-disabled and not disabled, so a gesperrt button still takes clicks. That keeps the
 * preview of a locked paint within reach.
 */
function Farbtaste({ name, neben, muster, gewaehlt, gesperrt, beiWahl }: Tastenangaben) {
  return (
    <button type="button" role="radio" aria-checked={gewaehlt} aria-disabled={gesperrt} onClick={beiWahl}>
      <i style={{ background: muster }} aria-hidden="true" />
      <span>{name}</span>
      {neben && <small>{neben}</small>}
    </button>
  );
}

/*
 * Shows how far the player's money reaches towards the chosen engine, with a bar, the amounts and
 * any missing concession. It only displays what it is given and reports the wish to drop the goal
 * through `beiAufheben`.
 */
import type { Lokeintrag } from "../../spiel/depot/lokliste.ts";
import { euroText } from "../../zug/grund/texte.ts";
import { Balken } from "../bausteine/Balken.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";

interface Angaben {
  lok: Lokeintrag;
  geldEuro: number;
  beiAufheben: () => void;
}

/** Worauf der Spieler spart. */
export function ZielLokKarte({ lok, geldEuro, beiAufheben }: Angaben) {
  const { name, gesamtEuro, entdecktIn, konzession, konzessionFehlt } = lok;
  // With 50000 needed and 30000 in hand, 20000 is missing and the bar gets 0.6. With 60000 the
  // result is -10000, so the text says the money suffices and the shown amount is capped at 50000.
  const fehlt = gesamtEuro - geldEuro;
  // The divisor is at least 1, so a total of 0 does not lead to a division by zero.
  return (
    <article className="karte ziellok" data-teil="ziellok" aria-label="Deine Ziel-Lok">
      <p>
        <span>
          Ziel: <b>{name}</b>
          {entdecktIn && <span className="leise"> · in {entdecktIn}</span>}
        </span>
        <Knopf art="text" onClick={beiAufheben}>
          aufheben
        </Knopf>
      </p>
      <Balken anteil={geldEuro / Math.max(1, gesamtEuro)} name="Geld für die Ziel-Lok" />
      <p className="leise">
        <b className="wert">{euroText(Math.min(geldEuro, gesamtEuro))}</b> von {euroText(gesamtEuro)}
        {fehlt > 0 ? ` · noch ${euroText(fehlt)}` : " · das Geld reicht"}
      </p>
      {konzessionFehlt && konzession && (
        <p className="leise">
          Fehlt noch: {konzession.name} – {konzession.stand}
        </p>
      )}
    </article>
  );
}

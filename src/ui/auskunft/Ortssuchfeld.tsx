/*
 * Draws a search field over the visited stations with a button for each match; the text is held by
 * the parent, so typing goes up through beiText and comes back as a new list of matches.
 */
import { Karte } from "../bausteine/Karte.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Leer } from "../bausteine/Meldung.tsx";
import { type Ort, sucheOrte } from "./preistexte.ts";
import { Suchfeld } from "./Suchfeld.tsx";

interface Angaben {
  orte: readonly Ort[];
  text: string;
  beiText: (text: string) => void;
  beiWahl: (schluessel: string) => void;
}

/** Findet einen Bahnhof, an dem der Spieler schon war. */
export function Ortssuchfeld({ orte, text, beiText, beiWahl }: Angaben) {
  // Enter opens the first entry, so the order of this list matters; without a match Enter does
  // nothing. The notice about no match needs more than spaces in the field.
  const treffer = sucheOrte(orte, text);
  return (
    <Karte titel="Ortssuche">
      <Suchfeld
        name="Ort suchen"
        platzhalter={orte.length > 0 ? "Name oder Anfangsbuchstabe" : "Noch an keinem Bahnhof gewesen"}
        text={text}
        beiText={beiText}
        beiEnter={() => treffer.length > 0 && beiWahl(treffer[0].schluessel)}
      />
      <div className="fundliste">
        {treffer.map(({ schluessel, name }) => (
          <Knopf key={schluessel} onClick={() => beiWahl(schluessel)}>
            {name}
          </Knopf>
        ))}
      </div>
      {text.trim() && treffer.length === 0 && <Leer>Kein besuchter Bahnhof heißt so.</Leer>}
    </Karte>
  );
}

/*
 * Lets the player name a ware, in one of two forms. Without a ware it shows a text field with
 * suggestions and, while the field is blank, the goods on the train. With a ware it shows that
 * ware as a button to drop it, next to the choice between buying and selling. Ware and side live
 * in the parent, and only the typed text is kept here.
 */
import { useState } from "react";
import { Auswahl } from "../bausteine/Auswahl.tsx";
import { Karte } from "../bausteine/Karte.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Leer } from "../bausteine/Meldung.tsx";
import { type Handelsseite, sucheWaren } from "./preistexte.ts";
import { Suchfeld } from "./Suchfeld.tsx";

interface Angaben {
  gueter: readonly string[];
  /** Waren auf dem Zug */
  ladung: readonly string[];
  /**
   * Null brings back the text field.
   */
  ware: string | null;
  beiWahl: (ware: string | null) => void;
  seite: Handelsseite;
  beiSeite: (seite: Handelsseite) => void;
}

const SEITEN: readonly { wert: Handelsseite; text: string }[] = [
  { wert: "kaufen", text: "Zu kaufen" },
  { wert: "gefragt", text: "Gefragt" },
];

/** Eine Ware nennen und sagen, ob man sie kaufen oder verkaufen will. */
export function Warensuchfeld({ gueter, ladung, ware, beiWahl, seite, beiSeite }: Angaben) {
  // Stays alive while a ware is chosen, because the component remains mounted and only draws its
  // other form.
  const [text, setzeText] = useState("");
  if (ware) {
    return (
      <Karte titel="Warensuche">
        <div className="warenwahl">
          <Knopf
            aria-label={`${ware}, andere Ware suchen`}
            onClick={() => {
              // Without this the text typed before the choice would be back in the field, along
              // with its suggestions.
              setzeText("");
              beiWahl(null);
            }}
          >
            {ware} ✕
          </Knopf>
          <Auswahl name="Kaufen oder Verkaufen" werte={SEITEN} gewaehlt={seite} beiWahl={beiSeite} />
        </div>
      </Karte>
    );
  }
  // Enter takes erster, which may be undefined; then nothing is chosen.
  const { vorschlaege, erster } = sucheWaren(gueter, text);
  return (
    <Karte titel="Warensuche">
      <Suchfeld
        name="Ware suchen"
        platzhalter={gueter.length > 0 ? `z. B. ${gueter[0]}` : "Noch keine Waren bekannt"}
        text={text}
        beiText={setzeText}
        beiEnter={() => erster !== undefined && beiWahl(erster)}
      />
      <div className="fundliste">
        {vorschlaege.map((gut) => (
          <Knopf key={gut} onClick={() => beiWahl(gut)}>
            {gut}
          </Knopf>
        ))}
      </div>
      {text.trim() && vorschlaege.length === 0 && <Leer>Keine Ware an deinen besuchten Bahnhöfen heißt so.</Leer>}
      {!text.trim() && ladung.length > 0 && (
        <ul className="fundliste" aria-label="Ladung auf dem Zug">
          <li className="leise">Auf dem Zug:</li>
          {ladung.map((gut) => (
            <li key={gut}>
              <Knopf
                onClick={() => {
                  // Goods already on the train are there to be sold, so the side changes along
                  // with the ware. The two calls reach the parent one after the other, so it must
                  // merge each into the newest state and not into that of the last render.
                  beiSeite("gefragt");
                  beiWahl(gut);
                }}
              >
                {gut}
              </Knopf>
            </li>
          ))}
        </ul>
      )}
    </Karte>
  );
}

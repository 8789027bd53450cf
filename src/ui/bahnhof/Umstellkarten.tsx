/*
 * Builds one card per conversion the locomotive can make here, such as another gear. The caller
 * supplies karte, which wraps title and content, so the same logic fits different views. A press
 * either converts at once or, if it costs time on the open line, first turns the button into a
 * question. stelleUm closes that question and carries out the conversion.
 */
import { type ReactNode, useState } from "react";
import type { Umstellung } from "../../lauf/antrieb/umstellung.ts";
import type { Spiel } from "../../spiel/spiel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { FetterText } from "./FetterText.tsx";
import { Handlung } from "./Handlung.tsx";
import { nutzeErgebnis } from "./nutzeErgebnis.tsx";

interface Angaben {
  spiel: Spiel;
  aktualisiere: () => void;
  /** macht aus Titel und Inhalt eine Karte der Ansicht */
  karte: (titel: string, inhalt: ReactNode) => ReactNode;
}

/**
 * Identifies a conversion by its content rather than by object, so an open question is still
 * recognised if the game hands out new objects on the next render.
 */
const marke = ({ art, nach }: Umstellung) => `${art}:${nach}`;

/** Zahnrad oder Gang wechseln. Unterwegs kostet manches Zeit; dann fragt die Karte erst. */
export function Umstellkarten({ spiel, aktualisiere, karte }: Angaben) {
  const { meldung, zeige } = nutzeErgebnis(aktualisiere);
  // Holds the mark of the conversion being asked about. As there is just one, a question opened on
  // a second card closes the first.
  const [wartet, setzeWartet] = useState<string | null>(null);
  // unterwegsS is the duration in seconds out on the line, or null where that does not apply; the
  // question shows it rounded to minutes, 150 seconds as 3.
  const { wahl, hindernis, unterwegsS } = spiel.umstellungHier();

  const stelleUm = (umstellung: Umstellung) => {
    const { art, nach, fertig, sofort } = umstellung;
    setzeWartet(null);
    const dauert = unterwegsS !== null && !sofort;
    // If the conversion takes time, the text for a finished one would come too early, so none is
    // passed along.
    zeige(spiel.stelleLokUm(art, nach), dauert ? undefined : fertig);
  };

  return wahl.map((umstellung) => {
    const { titel, jetzt, knopf, detail, sofort } = umstellung;
    // The question also gives way to the normal button when an obstacle turns up or unterwegsS
    // becomes null in the meantime.
    const fragt = unterwegsS !== null && !hindernis && wartet === marke(umstellung);
    return karte(
      titel,
      <div className="handlungen">
        <p>
          <FetterText text={jetzt} />
        </p>
        {fragt ? (
          <div className="rueckfrage">
            <p>
              Auf der Strecke dauert das {Math.round(unterwegsS / 60)} Minuten, so lange steht der Zug. Wirklich
              umstellen?
            </p>
            <div className="tasten">
              <Knopf art="haupt" einmal onClick={() => stelleUm(umstellung)}>
                Ja, umstellen
              </Knopf>
              <Knopf onClick={() => setzeWartet(null)}>Nein</Knopf>
            </div>
          </div>
        ) : (
          <Handlung
            name={knopf}
            detail={hindernis ?? detail}
            gesperrt={hindernis !== null}
            beiDruck={() => {
              if (unterwegsS !== null && !sofort) setzeWartet(marke(umstellung));
              else stelleUm(umstellung);
            }}
          />
        )}
        {meldung}
      </div>,
    );
  });
}

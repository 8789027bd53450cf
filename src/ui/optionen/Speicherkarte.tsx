/*
 * Shows when the game was last saved and lets the player save by hand, with a pause between two
 * manual saves. The times come from the shared object letzteSicherung, which React does not watch,
 * so a timer redraws the card each second and moves the countdown along.
 */
import { useEffect, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { holeSicherungsfehler } from "../../stand/ablage/sicherungsmeldung.ts";
import { sichereDateiVonHand } from "../../stand/ablage/spielstandSpeicher.ts";
import { istDateiModus, letzteSicherung } from "../../stand/ablage/starterdatei.ts";
import { HANDSICHERUNG_PAUSE_MS } from "../../stand/neuesSpiel.ts";
import { sichern } from "../../stand/online/dienst.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { zuletztText } from "./zeittexte.ts";

const SCHAUT_MS = 1000;

/** Wann zuletzt gespeichert wurde, und Speichern von Hand. */
export function Speicherkarte({ spiel }: { spiel: Spiel }) {
  // Null means not tried yet and shows no message; true and false are the outcome of the last save
  // by hand.
  const [ergebnis, setzeErgebnis] = useState<boolean | null>(null);
  const [, zeichneNeu] = useState(0);
  useEffect(() => {
    const uhr = setInterval(() => zeichneNeu((nr) => nr + 1), SCHAUT_MS);
    return () => clearInterval(uhr);
  }, []);
  const { vonHand, vonSelbst } = letzteSicherung;
  // Without a save by hand the time counts from 0, so the pause is long over and the button is
  // free. Rounding up keeps the button locked to the end: with 4200 ms left it says 5 s, with 1 ms
  // left still 1 s.
  const seitMs = Date.now() - (vonHand ?? 0);
  // Wer die Uhr zurückstellt, hat zuletzt „in der Zukunft“ gespeichert und wartete sonst, bis sie wieder so weit ist.
  const wartetS = seitMs < 0 ? 0 : Math.max(0, Math.ceil((HANDSICHERUNG_PAUSE_MS - seitMs) / 1000));
  const sichere = async () => {
    // Comes first, so that the online and the manual save both follow the game's own save.
    spiel.speichern();
    // Not awaited, and a failure is swallowed: the message below speaks only for the save by hand,
    // and a slow connection does not delay it.
    void sichern().catch(() => false);
    setzeErgebnis(await sichereDateiVonHand());
  };
  return (
    <section className="speichern">
      <p>
        Das Spiel speichert von selbst, {istDateiModus() ? "in eine Datei auf diesem Rechner" : "im Browser"}.
        <br />
        <span className="leise">
          Von selbst gespeichert: {zuletztText(vonSelbst)} · von Hand: {zuletztText(vonHand)}
        </span>
      </p>
      <div className="tasten">
        <Knopf art="haupt" disabled={wartetS > 0} onClick={() => void sichere()}>
          Jetzt speichern
        </Knopf>
        {wartetS > 0 && <span className="leise">wieder in {wartetS} s</span>}
      </div>
      {ergebnis === true && <Meldung art="gut">Gespeichert.</Meldung>}
      {ergebnis === false && (
        <Meldung art="absage">
          {holeSicherungsfehler() ?? "Das Speichern ist fehlgeschlagen. Der letzte gespeicherte Stand bleibt erhalten."}
        </Meldung>
      )}
    </section>
  );
}

/*
 * Card for writing a bug report to the developers. On submit the text, the game and the picture
 * choice go through baueFehlerbericht, and the finished report goes to reicheFehlerberichtEin. The
 * returned Sendeergebnis is kept in state and turned into a message. Text field and button are
 * locked while this runs.
 */
import { useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";
import { gibtFehlerberichte } from "../diagnose/berichtsbild.ts";
import {
  baueFehlerbericht,
  FEHLERBERICHT_MAX_ZEICHEN,
  reicheFehlerberichtEin,
  type Sendeergebnis,
} from "../diagnose/fehlerbericht.ts";
import { Optionskarte } from "./Optionskarte.tsx";

/**
 * Three outcomes: arrived, kept for the next start, or refused with a reason. The order matters
 * for the types too, since grund is read only after the other two are ruled out.
 */
function Ergebnis({ ergebnis }: { ergebnis: Sendeergebnis }) {
  if (ergebnis.ok) {
    // With nr 17 the sentence reads "Der Bericht Nr. 17 ist angekommen."; with null the number and
    // its leading space both vanish.
    const nr = ergebnis.nr === null ? "" : ` Nr. ${ergebnis.nr}`;
    return <Meldung art="gut">Danke! Der Bericht{nr} ist angekommen.</Meldung>;
  }
  if (ergebnis.gemerkt) {
    return <Meldung art="gut">Keine Verbindung – der Bericht ist gemerkt und geht beim nächsten Start mit.</Meldung>;
  }
  return <Meldung art="absage">{ergebnis.grund}</Meldung>;
}

/** Ein Brief an die Entwickler, mit dem, was sie zum Nachstellen brauchen. */
export function Fehlerberichtkarte({ spiel }: { spiel: Spiel }) {
  const [text, setzeText] = useState("");
  const [mitBild, setzeMitBild] = useState(true);
  const [sendet, setzeSendet] = useState(false);
  const [ergebnis, setzeErgebnis] = useState<Sendeergebnis | null>(null);
  // Stands after the useState calls because React needs the same hooks in the same order on each
  // render.
  if (!gibtFehlerberichte()) return null;
  const sende = async () => {
    setzeSendet(true);
    // Removes the previous result, so an old message does not stand beside a running attempt.
    setzeErgebnis(null);
    try {
      const antwort = await reicheFehlerberichtEin(await baueFehlerbericht(spiel, text, mitBild));
      setzeErgebnis(antwort);
      // A remembered report counts as handed over, so the field empties. After a refusal or an
      // exception the text stays and can be sent again.
      if (antwort.ok || antwort.gemerkt) setzeText("");
    } catch {
      // Has the shape of a normal refusal, so Ergebnis shows it without a case of its own.
      setzeErgebnis({ ok: false, grund: "Der Bericht ließ sich nicht zusammenstellen.", gemerkt: false });
    } finally {
      setzeSendet(false);
    }
  };
  return (
    <Optionskarte schluessel="fehler" titel="Fehler melden">
      <form
        className="fehlerbericht"
        onSubmit={(ereignis) => {
          ereignis.preventDefault();
          if (text.trim()) void sende();
        }}
      >
        <label>
          Was ist passiert, und was hättest du erwartet?
          <textarea
            className="feld"
            rows={5}
            maxLength={FEHLERBERICHT_MAX_ZEICHEN}
            value={text}
            disabled={sendet}
            onChange={({ target }) => setzeText(target.value)}
          />
        </label>
        <label className="ankreuzen">
          <input type="checkbox" checked={mitBild} onChange={({ target }) => setzeMitBild(target.checked)} />
          Ein Bild der Landschaft mitschicken
        </label>
        <p className="leise">
          Mit geht von selbst: Gerät, Fassung des Spiels, die letzten Fehler und wo dein Zug steht.
        </p>
        <Knopf type="submit" art="haupt" disabled={sendet || !text.trim()}>
          {sendet ? "Wird gesendet …" : "Abschicken"}
        </Knopf>
        {ergebnis && <Ergebnis ergebnis={ergebnis} />}
      </form>
    </Optionskarte>
  );
}

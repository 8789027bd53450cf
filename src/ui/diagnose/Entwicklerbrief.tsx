/*
 * Shows one letter at a time, first as a small button and then as a dialog with a reply field. The
 * service hands letters to a callback registered on mount, and a one-second check holds them back
 * while the first ride is running. From there the letter is folded away and kept, marked as read,
 * or answered; the last two end in schliesse, which clears the state for the next letter. Refs
 * stand beside the state because the callback outlives the render that created it.
 */
import { useEffect, useRef, useState } from "react";
import type { Spiel } from "../../spiel/spiel.ts";
import { type Brief, briefAntworten, briefErledigt, briefGelesen, briefKommt } from "../../stand/online/dienst.ts";
import { Dialog } from "../bausteine/Dialog.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { Meldung } from "../bausteine/Meldung.tsx";

const ANTWORT_ZEICHEN = 2000;

/** Leerzeilen trennen Absätze. */
function absaetzeAus(text: string): string[] {
  // A line holding only spaces also counts as blank: "A\n \nB" gives A and B, while a single line
  // break stays inside its paragraph. Empty text gives an empty list.
  return text
    .split(/\n\s*\n/)
    .map((absatz) => absatz.trim())
    .filter(Boolean);
}

/**
 * The error text exists only in the failed state, so art has to be checked before fehler can be
 * read.
 */
type Versand = { art: "bereit" | "unterwegs" | "angekommen" } | { art: "gescheitert"; fehler: string };
const BEREIT: Versand = { art: "bereit" };

/** Post vom Entwickler, die sich beantworten lässt. Sie wartet, bis die erste Fahrt vorbei ist. */
export function Entwicklerbrief({ spiel }: { spiel: Spiel }) {
  const [brief, setzeBrief] = useState<Brief | null>(null);
  const [darfZeigen, setzeDarfZeigen] = useState(false);
  const [offen, setzeOffen] = useState(false);
  const [antwort, setzeAntwort] = useState("");
  const [versand, setzeVersand] = useState<Versand>(BEREIT);
  // The callback below is registered once and would see brief as it was on the first render; the
  // ref gives it the present letter.
  const aktuell = useRef<Brief | null>(null);
  // Ids closed since this component was mounted, so that a letter offered again does not reopen.
  const geschlossen = useRef(new Set<number>());

  useEffect(() => {
    briefKommt((neuer) => {
      if (!aktuell.current && !geschlossen.current.has(neuer.id)) {
        aktuell.current = neuer;
        setzeBrief(neuer);
      }
      // Tells the service whether a letter is being held now. A closed letter offered while none
      // is held yields false.
      return aktuell.current !== null;
    });
    return () => briefKommt(null);
  }, []);

  useEffect(() => {
    if (!brief) return;
    // Game state changes without a React render, so it is polled. The direct call before the timer
    // spares the reader the first second of waiting.
    const pruefe = () => setzeDarfZeigen(spiel.zustand.ersteFahrt !== "laeuft");
    pruefe();
    const uhr = setInterval(pruefe, 1000);
    return () => clearInterval(uhr);
  }, [brief, spiel]);

  if (!brief || !darfZeigen) return null;
  if (!offen)
    return (
      <button type="button" className="briefhinweis" onClick={() => setzeOffen(true)}>
        ✉ Ein Brief vom Entwickler
      </button>
    );

  const { id, titel, text, art } = brief;
  const fragt = art === "rueckmeldung";
  const unterwegs = versand.art === "unterwegs";
  const schliesse = () => {
    // The id is noted before the current letter is released; the other way round, a callback run
    // in between could take the same letter again.
    geschlossen.current.add(id);
    aktuell.current = null;
    briefErledigt();
    setzeBrief(null);
    setzeOffen(false);
    setzeAntwort("");
    setzeVersand(BEREIT);
  };
  const gelesen = () => {
    void briefGelesen(id);
    schliesse();
  };
  // A failure leaves antwort untouched, so the dialog shows the error above the same draft and the
  // reply can be sent once more.
  const sende = async () => {
    setzeVersand({ art: "unterwegs" });
    const ergebnis = await briefAntworten(id, antwort.trim());
    setzeVersand("ok" in ergebnis ? { art: "angekommen" } : { art: "gescheitert", fehler: ergebnis.fehler });
  };

  if (versand.art === "angekommen")
    return (
      <Dialog vorzeile="Brief vom Entwickler" titel={titel} beiZu={schliesse} bleibt>
        <Meldung art="gut">
          Danke! Deine Antwort ist als Brief beim Entwickler angekommen. Weiter geht es in deiner Post.
        </Meldung>
        <Knopf art="haupt" onClick={schliesse}>
          Schließen
        </Knopf>
      </Dialog>
    );

  // Folding away keeps the letter and the draft, unlike schliesse. It does nothing while a reply
  // is on its way.
  const klappeZu = () => !unterwegs && setzeOffen(false);
  const sendetaste = (name: string) => (
    <Knopf art="haupt" disabled={unterwegs || !antwort.trim()} onClick={() => void sende()}>
      {unterwegs ? "Wird geschickt …" : name}
    </Knopf>
  );
  return (
    <Dialog vorzeile="Brief vom Entwickler" titel={titel} beiZu={klappeZu}>
      {absaetzeAus(text).map((absatz) => (
        <p key={absatz} className="brief-absatz">
          {absatz}
        </p>
      ))}
      <label className="brief-antwort">
        Deine Antwort
        <textarea
          rows={fragt ? 6 : 3}
          maxLength={ANTWORT_ZEICHEN}
          placeholder={fragt ? "Deine Antwort an den Entwickler" : "Wenn du magst: deine Antwort an den Entwickler"}
          value={antwort}
          disabled={unterwegs}
          onChange={({ target }) => setzeAntwort(target.value)}
        />
      </label>
      {versand.art === "gescheitert" && <Meldung art="absage">{versand.fehler}</Meldung>}
      <div className="tasten">
        {fragt || antwort.trim() ? (
          sendetaste(fragt ? "Abschicken" : "Antwort schicken")
        ) : (
          <Knopf art="haupt" onClick={gelesen}>
            Gelesen
          </Knopf>
        )}
        {fragt && (
          <Knopf disabled={unterwegs} onClick={gelesen}>
            Diesmal nicht
          </Knopf>
        )}
        <Knopf disabled={unterwegs} onClick={klappeZu}>
          Später
        </Knopf>
      </div>
    </Dialog>
  );
}

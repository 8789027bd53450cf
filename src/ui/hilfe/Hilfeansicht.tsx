/*
 * Keeps the search text as its only state and works out the visible chapters from it on each
 * render. The text goes through sucheHilfe, the result is filtered by whether there is an online
 * service, and what remains becomes one folding card per chapter.
 */
import { useState } from "react";
import { gibtOnlinedienst } from "../../stand/online/dienst.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Leer } from "../bausteine/Meldung.tsx";
import { GEMEINSAME_WELT, HILFE, type Hilfethema, sucheHilfe } from "./hilfetexte.ts";
import "./hilfe.css";

/**
 * The paragraph text serves as the React key, so the paragraphs within one topic must differ from
 * each other.
 */
function Thema({ thema: { titel, absaetze } }: { thema: Hilfethema }) {
  return (
    <section className="hilfethema">
      <h4>{titel}</h4>
      {absaetze.map((absatz) => (
        <p key={absatz}>{absatz}</p>
      ))}
    </section>
  );
}

/** Das Handbuch: ein Kapitel je Karte, und eine Suche, die aufschlägt, was passt. */
export function Hilfeansicht() {
  const [suche, setzeSuche] = useState("");
  // Blanks alone do not count as a search. The flag is also part of each card's key: going from
  // empty to "S" remounts the cards with offen true, while going on to "Sp" keeps those still
  // found.
  const sucht = suche.trim() !== "";
  // Filtering comes after the search, so a word found only in the online chapter leads to the
  // empty notice when there is no such service.
  const kapitel = sucheHilfe(suche).filter(({ id }) => gibtOnlinedienst() || id !== GEMEINSAME_WELT);
  return (
    <section className="ansicht hilfe" aria-label="Spielhilfe">
      <div className="ansicht-kopf">
        <h2>Spielhilfe</h2>
        <input
          className="feld"
          type="search"
          aria-label="In der Hilfe suchen"
          placeholder="Suchen, etwa „Speisewagen“"
          value={suche}
          onChange={({ target }) => setzeSuche(target.value)}
        />
      </div>
      {kapitel.length === 0 && <Leer>Dazu steht hier nichts. Versuch es mit einem anderen Wort.</Leer>}
      <div className="hilfekapitel">
        {kapitel.map(({ id, titel, absaetze, themen }) => (
          <Klappkarte key={`${id} ${sucht}`} titel={titel} offen={sucht || id === HILFE[0].id}>
            {absaetze.map((absatz) => (
              <p key={absatz}>{absatz}</p>
            ))}
            {themen?.map((thema) => (
              <Thema key={thema.id} thema={thema} />
            ))}
          </Klappkarte>
        ))}
      </div>
    </section>
  );
}

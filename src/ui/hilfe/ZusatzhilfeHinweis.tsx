import { useEffect, useLayoutEffect, useState } from "react";
import type { Tipp } from "../../spiel/auskunft/tipptexte.ts";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { Knopf } from "../bausteine/Knopf.tsx";
import { type Anleitungsschritt, type Hilfeangaben, starteRundgang } from "../start/ansichten.ts";
import { ZUSATZHILFE_EREIGNIS } from "./zusatzhilfe.ts";
import "./blase.css";

const FRAGT_MS = 1000;

const textVon = ({ titel, absaetze }: Tipp) => [titel, ...absaetze].join("\n");

/**
 * Der Tipp, der zur Lage passt. Auf Papier liegt er zugeklappt über der Ansicht, und nur, wenn es ihn beim Öffnen schon
 * gab: Nichts soll unter dem Finger wegrücken. Darum bleibt auch sein Platz, wenn eine Handlung ihn erledigt. Auf der
 * Fahrt steht er in der Vorschau und öffnet sich von dort.
 */
export function ZusatzhilfeHinweis({ spiel, quelle, modus }: Hilfeangaben) {
  const [tipp, setzeTipp] = useState<Tipp | null>(null);
  const [erledigt, setzeErledigt] = useState(false);
  const faehrt = modus === "fahrt";
  useLayoutEffect(() => {
    // Die Karte füllt das Fenster; dort wartet er auf die nächste Ansicht.
    setzeTipp(faehrt || modus === "ziel" ? null : spiel.zusatzhilfe());
    setzeErledigt(false);
  }, [spiel, modus, faehrt]);
  useEffect(() => {
    const uhr = setInterval(() => spiel.zusatzhilfe(), FRAGT_MS);
    const oeffne = () => setzeTipp(spiel.zusatzhilfe());
    window.addEventListener(ZUSATZHILFE_EREIGNIS, oeffne);
    return () => {
      clearInterval(uhr);
      window.removeEventListener(ZUSATZHILFE_EREIGNIS, oeffne);
    };
  }, [spiel]);
  useEffect(() => {
    if (!tipp || faehrt) return;
    return quelle.abonniere("langsam", () => {
      const angebot = spiel.zusatzhilfe();
      const gilt = angebot?.id === tipp.id;
      setzeErledigt(!gilt);
      if (gilt && textVon(angebot) !== textVon(tipp)) setzeTipp(angebot);
    });
  }, [spiel, quelle, tipp, faehrt]);

  if (!tipp) return null;
  const { id, titel, absaetze, schritte } = tipp;
  const gelesen = () => {
    spiel.zusatzhilfeWeg(id);
    setzeTipp(null);
  };
  const inhalt = (
    <>
      {absaetze.map((absatz) => (
        <p key={absatz}>{absatz}</p>
      ))}
      <div className="tasten">
        <Knopf art="haupt" onClick={gelesen}>
          Verstanden
        </Knopf>
        {schritte.length > 0 && (
          <Knopf
            onClick={() => {
              gelesen();
              starteRundgang(schritte as Anleitungsschritt[]);
            }}
          >
            Zeig mir wie ›
          </Knopf>
        )}
      </div>
    </>
  );
  return faehrt ? (
    <aside className="aushang tippzettel" aria-label="Tipp">
      <h2>{titel}</h2>
      {inhalt}
    </aside>
  ) : (
    <aside className="tippkarte" aria-label="Tipp" style={{ visibility: erledigt ? "hidden" : undefined }}>
      <Klappkarte key={id} titel={titel} kurz="Tipp">
        {inhalt}
      </Klappkarte>
    </aside>
  );
}

import { useEffect, useState } from "react";
import type { Tipp } from "../../spiel/tipps";
import { Knopf } from "../bausteine/Knopf";
import { type Anleitungsschritt, type Hilfeangaben, starteRundgang } from "../start/ansichten";
import { ZUSATZHILFE_EREIGNIS } from "./zusatzhilfe";
import "./blase.css";

const FRAGT_MS = 1000;

/** Der Tipp, der zur Lage passt. Auf der Fahrt steht er erst in der Vorschau und öffnet sich von dort. */
export function ZusatzhilfeHinweis({ spiel, modus }: Hilfeangaben) {
  const [tipp, setzeTipp] = useState<Tipp | null>(null);
  const [offen, setzeOffen] = useState(false);
  useEffect(() => {
    const frage = () => {
      const neu = spiel.zusatzhilfe();
      setzeTipp((alt) => (alt?.id === neu?.id && alt?.titel === neu?.titel ? alt : neu));
    };
    frage();
    const uhr = setInterval(frage, FRAGT_MS);
    const oeffne = () => {
      frage();
      setzeOffen(true);
    };
    window.addEventListener(ZUSATZHILFE_EREIGNIS, oeffne);
    return () => {
      clearInterval(uhr);
      window.removeEventListener(ZUSATZHILFE_EREIGNIS, oeffne);
    };
  }, [spiel]);

  if (!tipp || (modus === "fahrt" && !offen)) return null;
  const gelesen = () => {
    spiel.zusatzhilfeWeg(tipp.id);
    setzeTipp(null);
    setzeOffen(false);
  };
  const { titel, absaetze, schritte } = tipp;
  return (
    <aside className="aushang tippzettel" aria-label="Tipp">
      <h2>{titel}</h2>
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
    </aside>
  );
}

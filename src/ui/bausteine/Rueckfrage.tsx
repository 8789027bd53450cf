import { type ReactNode, useState } from "react";
import { Knopf } from "./Knopf";

interface Angaben {
  /** Text der Taste, die erst fragt */
  knopf: ReactNode;
  frage: ReactNode;
  /** nennt die Handlung, nicht bloß „Ja“ */
  ja: string;
  nein?: string;
  haupt?: boolean;
  gesperrt?: boolean;
  beiJa: () => void;
}

/** In einer Tafel, die rollt, lägen die Antworten sonst unter ihrem Rand. */
function zeigeGanz(frage: HTMLElement | null): void {
  frage?.scrollIntoView({ block: "nearest" });
}

/** Ersetzt die Taste an Ort und Stelle durch Frage und Antwort. */
export function Rueckfrage({ knopf, frage, ja, nein = "Abbrechen", haupt, gesperrt, beiJa }: Angaben) {
  const [offen, setzeOffen] = useState(false);
  if (!offen)
    return (
      <Knopf art={haupt ? "haupt" : undefined} disabled={gesperrt} onClick={() => setzeOffen(true)}>
        {knopf}
      </Knopf>
    );
  return (
    <div ref={zeigeGanz} className="rueckfrage" role="alertdialog" aria-label={typeof frage === "string" ? frage : ja}>
      <p>{frage}</p>
      <div className="tasten">
        <Knopf
          art="haupt"
          autoFocus
          onClick={() => {
            setzeOffen(false);
            beiJa();
          }}
        >
          {ja}
        </Knopf>
        <Knopf onClick={() => setzeOffen(false)}>{nein}</Knopf>
      </div>
    </div>
  );
}

import { type ReactNode, useState } from "react";
import { Knopf } from "./Knopf.tsx";
import { nutzeRueckfokus } from "./nutzeRueckfokus.ts";

interface Angaben {
  /** Text der Taste, die erst fragt */
  knopf: ReactNode;
  /** Ist sie leer, handelt die Taste gleich. Kommt erst später etwas zu fragen dazu, behält sie so ihren Fokus. */
  frage: ReactNode;
  /** nennt die Handlung, nicht bloß „Ja“ */
  ja: string;
  nein?: string;
  haupt?: boolean;
  gesperrt?: boolean;
  beiJa: () => void;
}

/**
 * In einer Tafel, die rollt, lägen die Antworten sonst unter ihrem Rand. Den Fokus hat die Frage, keine Antwort: eine
 * gehaltene Eingabetaste sagte sonst gleich selbst „Ja“.
 */
function beginne(frage: HTMLElement | null): void {
  frage?.focus({ preventScroll: true });
  frage?.scrollIntoView({ block: "nearest" });
}

/** Ersetzt die Taste an Ort und Stelle durch Frage und Antwort. */
export function Rueckfrage({ knopf, frage, ja, nein = "Abbrechen", haupt, gesperrt, beiJa }: Angaben) {
  const [offen, setzeOffen] = useState(false);
  const taste = nutzeRueckfokus(offen);
  if (offen && !frage) setzeOffen(false);
  if (!offen)
    return (
      <Knopf
        ref={taste}
        art={haupt ? "haupt" : undefined}
        einmal
        disabled={gesperrt}
        onClick={() => (frage ? setzeOffen(true) : beiJa())}
      >
        {knopf}
      </Knopf>
    );
  return (
    <div
      ref={beginne}
      className="rueckfrage"
      role="alertdialog"
      tabIndex={-1}
      aria-label={typeof frage === "string" ? frage : ja}
      onKeyDown={({ key }) => key === "Escape" && setzeOffen(false)}
    >
      <p>{frage}</p>
      <div className="tasten">
        <Knopf
          art="haupt"
          einmal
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

import type { ReactNode } from "react";
import { Zeichen } from "../bausteine/Zeichen.tsx";

interface Angaben {
  titel: ReactNode;
  wert?: ReactNode;
  /** Tasten; sie bleiben stehen, wenn der Inhalt rollt. */
  fuss?: ReactNode;
  beiZu?: () => void;
  children?: ReactNode;
}

/** Das Blatt über der Karte. */
export function Tafel({ titel, wert, fuss, beiZu, children }: Angaben) {
  return (
    <article className="karte netz-ziel" data-teil="zieltafel">
      <header>
        <h3 aria-live="polite">
          <span>{titel}</span>
          {wert && <span className="wert">{wert}</span>}
        </h3>
        {beiZu && (
          <button type="button" className="tafel-zu" aria-label="Schließen" onClick={beiZu}>
            <Zeichen name="zu" />
          </button>
        )}
      </header>
      {children && <div className="tafel-inhalt">{children}</div>}
      {fuss}
    </article>
  );
}

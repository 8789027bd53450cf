/*
 * Lays out a card with a heading and, where the props supply them, a value, a close button, a body
 * and a foot.
 */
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

/**
 * Counts only plain strings: 21 characters set `data-lang`, 20 leave the attribute out, and a
 * title passed as an element never sets it.
 */
const LANGER_NAME = 20;

/** Das Blatt über der Karte. */
export function Tafel({ titel, wert, fuss, beiZu, children }: Angaben) {
  return (
    <article className="karte netz-ziel" data-teil="zieltafel">
      <header>
        <h3 aria-live="polite" data-lang={(typeof titel === "string" && titel.length > LANGER_NAME) || undefined}>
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

/*
 * Renders one collapsible list entry without state of its own: the caller holds `offen` and flips
 * it in `beiKlappen`. The body is mounted only while open, so component state inside `children` is
 * lost on folding.
 */
import type { ReactNode } from "react";

interface Angaben {
  offen: boolean;
  beiKlappen: () => void;
  id: string;
  kopf: ReactNode;
  knopf: ReactNode;
  children: ReactNode;
}

/** Klappbarer Eintrag einer Auftragsliste; die Taste daneben klappt nicht. */
export function Angebotszeile({ offen, beiKlappen, id, kopf, knopf, children }: Angaben) {
  return (
    <div className="angebot" data-auftrag={id}>
      <div className="angebot-kopf">
        <button type="button" className="angebot-titel" aria-expanded={offen} onClick={beiKlappen}>
          <span className="angebot-pfeil" aria-hidden="true">
            {offen ? "▾" : "▸"}
          </span>
          <span>{kopf}</span>
        </button>
        {knopf}
      </div>
      {offen && <div className="angebot-inhalt">{children}</div>}
    </div>
  );
}

import type { ReactNode } from "react";

interface Angaben {
  offen: boolean;
  beiKlappen: () => void;
  hervor?: boolean;
  id: string;
  kopf: ReactNode;
  knopf: ReactNode;
  children: ReactNode;
}

/** Klappbarer Eintrag einer Auftragsliste; der Knopf darin klappt nicht. */
export function Angebotszeile({ offen, beiKlappen, hervor, id, kopf, knopf, children }: Angaben) {
  return (
    <div
      className={hervor ? "angebot angebot-hervor" : "angebot"}
      role="button"
      tabIndex={0}
      aria-expanded={offen}
      data-auftrag={id}
      onClick={beiKlappen}
      onKeyDown={(ereignis) => {
        const { key, target, currentTarget } = ereignis;
        if (target !== currentTarget || (key !== "Enter" && key !== " ")) return;
        ereignis.preventDefault();
        beiKlappen();
      }}
    >
      <div className="angebot-kopf">
        <span className="angebot-pfeil" aria-hidden="true">
          {offen ? "▾" : "▸"}
        </span>
        <div className="angebot-titel">{kopf}</div>
        {knopf}
      </div>
      {offen && <div className="angebot-inhalt">{children}</div>}
    </div>
  );
}

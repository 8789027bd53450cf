import { type ReactNode, useState } from "react";
import { haltZusammen } from "./umbruch.ts";

interface Angaben {
  titel: ReactNode;
  children: ReactNode;
  /** zusätzliche Klassen, etwa "vorn" oder "quer" */
  klasse?: string;
  /** Marke, auf die Hilfe und erste Fahrt zeigen */
  teil?: string;
}

/** Eine Karte, eine Aufgabe. */
export function Karte({ titel, children, klasse = "", teil }: Angaben) {
  return (
    <article className={`karte ${klasse}`} data-teil={teil}>
      <h3>{titel}</h3>
      {children}
    </article>
  );
}

interface Klappangaben extends Angaben {
  /** steht auch zu, was drin ist */
  kurz?: ReactNode;
  offen?: boolean;
  beiKlappen?: (offen: boolean) => void;
}

/** Geschlossen baut sie ihren Inhalt nicht: die meisten Karten sind zu. */
export function Klappkarte({ titel, kurz, children, klasse = "", teil, offen = false, beiKlappen }: Klappangaben) {
  const [auf, setzeAuf] = useState(offen);
  return (
    <details
      className={`karte ${klasse}`}
      data-teil={teil}
      open={auf}
      onToggle={(ereignis) => {
        const neu = ereignis.currentTarget.open;
        if (neu === auf) return;
        setzeAuf(neu);
        beiKlappen?.(neu);
      }}
    >
      <summary>
        {titel}
        {kurz !== undefined && <span>{typeof kurz === "string" ? haltZusammen(kurz) : kurz}</span>}
      </summary>
      {auf && <div className="karte-inhalt">{children}</div>}
    </details>
  );
}

/*
 * Renders label and value rows as list items for the list in Zeilen; a wert of 0 or an empty text
 * still gets its span, while an empty neben is dropped.
 */
import type { ReactNode } from "react";

interface Angaben {
  name: ReactNode;
  wert?: ReactNode;
  neben?: ReactNode;
  summe?: boolean;
}

/** Links Name und Nebentext, rechts groß der Wert. */
export function Zeile({ name, wert, neben, summe }: Angaben) {
  return (
    <li className={summe ? "zeile zeile-summe" : "zeile"}>
      <span>{name}</span>
      {wert !== undefined && <span className="wert">{wert}</span>}
      {neben !== undefined && neben !== "" && <span className="leise">{neben}</span>}
    </li>
  );
}

export function Zeilen({ children }: { children: ReactNode }) {
  return <ul className="zeilen">{children}</ul>;
}

import type { ReactNode } from "react";

interface Angaben {
  titel: string;
  kurz?: ReactNode;
  children: ReactNode;
}

/** Klappkarte in einer Karte. Ihr Inhalt entsteht mit ihr, damit er schon holt, was er zeigen wird. */
export function Unterkarte({ titel, kurz, children }: Angaben) {
  return (
    <details className="unterkarte">
      <summary>
        {titel}
        {kurz !== undefined && kurz !== "" && <span>{kurz}</span>}
      </summary>
      <div className="unterkarte-inhalt">{children}</div>
    </details>
  );
}

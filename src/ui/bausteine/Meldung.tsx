/*
 * Renders two plain paragraphs; in the first, the kind "absage" gets the role alert, while the
 * others, or none, get status.
 */
import type { ReactNode } from "react";

/** Steht dort, wo gedrückt wurde, und wird vorgelesen. */
export function Meldung({ art, children }: { art?: "gut" | "achtung" | "absage"; children: ReactNode }) {
  return (
    <p className={art ? `meldung meldung-${art}` : "meldung"} role={art === "absage" ? "alert" : "status"}>
      {children}
    </p>
  );
}

export function Leer({ children }: { children: ReactNode }) {
  return <p className="leer">{children}</p>;
}

// biome-ignore-all lint/correctness/useHookAtTopLevel: Hooks heißen hier deutsch.
import { type ReactNode, useState } from "react";
import type { Aktionsergebnis } from "../../spiel/aktionsergebnis.ts";
import { Meldung } from "../bausteine/Meldung.tsx";

export interface Ergebnisanzeige {
  /** die letzte Meldung der Karte, bis zu ihrer nächsten Handlung */
  meldung: ReactNode;
  /** zeigt, was aus einer Handlung wurde; ohne `fertig` spricht der Erfolg für sich */
  zeige: (ergebnis: Aktionsergebnis, fertig?: string) => void;
  loesche: () => void;
}

export function nutzeErgebnis(aktualisiere: () => void): Ergebnisanzeige {
  const [stand, setzeStand] = useState<{ text: string; gut: boolean } | null>(null);
  return {
    meldung: stand && <Meldung art={stand.gut ? "gut" : "absage"}>{stand.text}</Meldung>,
    zeige: ({ erfolg, grund }, fertig) => {
      const text = erfolg ? fertig : grund;
      setzeStand(text ? { text, gut: erfolg } : null);
      aktualisiere();
    },
    loesche: () => setzeStand(null),
  };
}

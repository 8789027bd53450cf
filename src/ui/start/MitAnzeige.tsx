import type { ReactNode } from "react";
import type { Anzeigestand } from "../../spiel/auskunft/anzeigestand.ts";
import { type Anzeigequelle, nutzeAnzeige } from "./anzeigequelle.ts";

interface Angaben {
  quelle: Anzeigequelle;
  aktualisiere: () => void;
  children: (anzeige: Anzeigestand) => ReactNode;
}

const alles = (stand: Anzeigestand) => stand;

/** Zeichnet mit jedem Stand des langsamen Kanals neu und nach jeder Eingabe sofort. */
export function MitAnzeige({ quelle, aktualisiere, children }: Angaben) {
  const anzeige = nutzeAnzeige(quelle, "langsam", alles, Object.is);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: hört nur mit, was innen geschieht
    <div className="mit-anzeige" onClick={aktualisiere} onChange={aktualisiere} onKeyUp={aktualisiere}>
      {children(anzeige)}
    </div>
  );
}

import type { ReactNode } from "react";
import { Klappkarte } from "../bausteine/Karte.tsx";
import { istKarteOffen, merkeKarteOffen } from "./offeneKarten.ts";

interface Angaben {
  schluessel: string;
  titel: string;
  kurz?: ReactNode;
  /** solange der Spieler sie nicht selbst bewegt hat */
  offen?: boolean;
  klasse?: string;
  teil?: string;
  children: ReactNode;
}

/** Eine Klappkarte, die sich merkt, ob sie offen war. */
export function Optionskarte({ schluessel, offen, ...karte }: Angaben) {
  return (
    <Klappkarte
      {...karte}
      offen={istKarteOffen(schluessel, offen)}
      beiKlappen={(auf) => merkeKarteOffen(schluessel, auf)}
    />
  );
}

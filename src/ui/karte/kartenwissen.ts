// Was der Spieler vom Netz weiß, je Gleis und je Ort als eine Zahl: die Kacheln sehen Tausende davon durch.
import { ELEKTRISCH } from "../../zug/netz/weltmarken.ts";
import { elektrischeAbschnitte } from "../../zug/netz/weltschluessel.ts";
import type { Kartennetz } from "./kartennetz.ts";

export const UNBEKANNT = 0;
/** Er kennt den Namen. */
export const BENANNT = 1;
/** Ein Mitglied seiner Gesellschaft war dort. */
export const GEMELDET = 2;
export const BESUCHT = 3;

export interface Wissensquelle {
  freischaltungen: readonly string[];
  bekannt: ReadonlySet<string>;
  befahren: ReadonlySet<string>;
  besucht: ReadonlySet<string>;
  gesellschaft?: ReadonlyMap<string, string>;
}

export interface Kartenwissen {
  /** je Gleis: 0 unbekannt, 1 bekannt, 2 noch nicht gebaut */
  gleise: Uint8Array;
  /** je Gleis: 1, wenn darüber Fahrdraht hängt */
  draht: Uint8Array;
  /** je Ort */
  orte: Uint8Array;
}

export function baueKartenwissen({ gleise, orte }: Kartennetz, quelle: Wissensquelle): Kartenwissen {
  const { freischaltungen, bekannt, befahren, besucht, gesellschaft } = quelle;
  const offen = new Set(freischaltungen);
  // Eine Strecke reicht von Bahnhof zu Bahnhof, über Abzweige hinweg: Das sind mehrere Gleise.
  const unterDraht = elektrischeAbschnitte(freischaltungen);
  return {
    gleise: Uint8Array.from(gleise, ({ paar, variante }) => {
      if (variante && !offen.has(variante)) return 2;
      return variante || befahren.has(paar) ? 1 : 0;
    }),
    draht: Uint8Array.from(gleise, ({ paar, elektrisch }) => Number(elektrisch || unterDraht.has(paar))),
    orte: Uint8Array.from(orte, ({ schluessel }) => {
      if (besucht.has(schluessel) && !gesellschaft?.has(schluessel)) return BESUCHT;
      if (gesellschaft?.has(schluessel)) return GEMELDET;
      return bekannt.has(schluessel) ? BENANNT : UNBEKANNT;
    }),
  };
}

/** Ändert sich, sobald das Blatt anders aussähe. */
export function wissensmarke({ freischaltungen, bekannt, befahren, besucht, gesellschaft }: Wissensquelle): string {
  const neubauten = freischaltungen.filter((name) => !name.includes(":") || name.startsWith(ELEKTRISCH));
  return [bekannt.size, befahren.size, besucht.size, gesellschaft?.size ?? 0, neubauten.join()].join("|");
}

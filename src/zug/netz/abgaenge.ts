// Die Strecken eines Ortes: zu welchen Nachbarn sie führen und in welche Richtung sie ihn verlassen.

import type { Lagepunkt } from "../daten/netzdaten.ts";
import { Ortsfaecher } from "../daten/ortsfaecher.ts";
import { beiDatenwechsel, spieldaten } from "../daten/spieldaten.ts";
import { abschnitte } from "./netz.ts";
import { knoten } from "./schluessel.ts";

/** So weit liegt das Gleis in der Richtung, in der es den Ort verlässt. */
const ABGANG_M = 60;

let faecher: Ortsfaecher | undefined;
beiDatenwechsel(() => {
  faecher = undefined;
});

/** Die Nummern der Abschnitte je Ort; jeder Faden legt sie nur einmal an. */
export const ortsfaecher = (): Ortsfaecher => (faecher ??= new Ortsfaecher(abschnitte));

const anderesEnde = (nummer: number, ort: string) => {
  const { von, nach } = abschnitte[nummer];
  return von === ort ? nach : von;
};

/** Alle Orte am anderen Ende der Abschnitte, offene und geschlossene, in der Reihenfolge des Netzes. */
export function nachbarnVon(ort: string): Set<string> {
  return new Set(
    ortsfaecher()
      .am(ort)
      .map((nummer) => anderesEnde(nummer, ort)),
  );
}

/** Eins lang, nach Osten und Norden. */
export interface Richtung {
  x: number;
  y: number;
  /** Luftlinie zu der Stelle in m, auf die sie zeigt */
  weitM: number;
}

/** Der Verlauf zum Nachbarn; `schritt` ist -1, wo er dort beginnt und am Ort endet. */
function verlaufZu(ort: string, nachbar: string): { verlauf: readonly Lagepunkt[]; schritt: 1 | -1 } | undefined {
  const { abschnitte: verlaeufe } = spieldaten.verlaufDaten;
  const hin = verlaeufe[ort + "|" + nachbar];
  if (hin?.length > 1) return { verlauf: hin, schritt: 1 };
  const her = verlaeufe[nachbar + "|" + ort];
  if (her?.length > 1) return { verlauf: her, schritt: -1 };
  const enden = [ort, nachbar].flatMap((ende): Lagepunkt[] => {
    const lage = knoten[ende]?.lage;
    return lage ? [[lage.laenge, lage.breite]] : [];
  });
  return enden.length > 1 ? { verlauf: enden, schritt: 1 } : undefined;
}

/**
 * Richtungen vom Ort zum Gleis in den genannten Entfernungen, die nächste zuerst, auf dem Weg zu einem Nachbarn; nichts,
 * wo eine Lage fehlt.
 */
export function richtungenZu(ort: string, nachbar: string, entfernungenM: readonly number[]): Richtung[] | undefined {
  const zu = verlaufZu(ort, nachbar);
  if (!zu) return undefined;
  const { verlauf, schritt } = zu;
  let i = schritt > 0 ? 0 : verlauf.length - 1;
  const [l0, b0] = verlauf[i];
  const ostM = 111320 * Math.cos((b0 * Math.PI) / 180);
  let x = 0;
  let y = 0;
  let gelaufen = 0;
  return entfernungenM.map((entfernungM) => {
    while (gelaufen < entfernungM && verlauf[i + schritt]) {
      i += schritt;
      const neuX = (verlauf[i][0] - l0) * ostM;
      const neuY = (verlauf[i][1] - b0) * 110540;
      gelaufen += Math.hypot(neuX - x, neuY - y);
      x = neuX;
      y = neuY;
    }
    const weitM = Math.hypot(x, y);
    return { x: x / (weitM || 1), y: y / (weitM || 1), weitM };
  });
}

/** Kosinus zwischen zwei Richtungen: 1 nebeneinander, -1 entgegengesetzt. */
export const zueinander = (a: Richtung, b: Richtung) => a.x * b.x + a.y * b.y;

/** Kosinus des Winkels, um den ein Zug am Ort dreht, der von einem Nachbarn zum anderen fährt; 0, wo eine Lage fehlt. */
export function geradeausAm(ort: string, von: string, nach: string): number {
  const [a, b] = [von, nach].map((nachbar) => richtungenZu(ort, nachbar, [ABGANG_M])?.[0]);
  return a && b ? -zueinander(a, b) : 0;
}

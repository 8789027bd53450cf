// Wo ein Zug wenden muss: an einem Bahnhof, den er an dem Ende verlässt, an dem er hereinkam.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { achsenAm } from "./gleisachsen.ts";
import { hatStamm, istAbzweig, knoten } from "./schluessel.ts";

/** Nachbar -> Nachbarn, zu denen es von dort nur mit einer Wende weitergeht. */
export type Wenderegeln = ReadonlyMap<string, ReadonlySet<string>>;

const ORTE_JE_SCHRITT = 20;
const OHNE_WENDE: Wenderegeln = new Map();

let regeln = new Map<string, Wenderegeln>();
beiDatenwechsel(() => {
  regeln = new Map();
});

/**
 * Gerechnet wird je Ort beim ersten Zug, der dort durchkommt: alle auf einmal hielten den Start auf. Auf einem Abzweig
 * wendet niemand, dort ist der Weg zwischen solchen Nachbarn versperrt; bei einem mit Stamm weiß es schon das Netz.
 */
export function wendeRegeln(ort: string): Wenderegeln {
  let hier = regeln.get(ort);
  if (!hier) regeln.set(ort, (hier = hatStamm(ort) ? OHNE_WENDE : rechneRegeln(ort)));
  return hier;
}

/** Alle im Voraus, in Schritten: Sonst hält die erste Suche durch das ganze Netz das Bild an. */
export function* rechneAlleWenden(): Generator<void> {
  let nr = 0;
  for (const ort in knoten) {
    if (nr++ % ORTE_JE_SCHRITT === 0) yield;
    wendeRegeln(ort);
  }
}

function rechneRegeln(ort: string): Wenderegeln {
  const achsen = achsenAm(ort);
  if (achsen.length === 1 && achsen[0].every((ende) => ende.length < 2)) return OHNE_WENDE;
  const alle = achsen.flat(2);
  const neu = new Map<string, ReadonlySet<string>>();
  for (const [vorn, hinten] of achsen) {
    for (const [ende, gegenueber] of [
      [vorn, hinten],
      [hinten, vorn],
    ]) {
      for (const ab of ende) {
        const wenden = alle.filter((nachbar) => nachbar !== ab && !gegenueber.includes(nachbar));
        if (wenden.length > 0) neu.set(ab, new Set(wenden));
      }
    }
  }
  return neu;
}

/** Ob ein Zug zwischen zwei Nachbarn des Bahnhofs die Richtung wechselt. Auf Abzweigen wendet niemand. */
export function mussWenden(bahnhof: string, von: string, nach: string): boolean {
  if (istAbzweig(bahnhof)) return false;
  return von === nach || !!wendeRegeln(bahnhof).get(von)?.has(nach);
}

// Wo das Gleis an einem Bahnhof endet. Spiel und Landschaft fragen beide hier: Der ganze Bahnsteig liegt davor, und am
// Ende steht der Prellbock.

import { beiDatenwechsel } from "../daten/spieldaten.ts";
import { ortsfaecher } from "../netz/abgaenge.ts";
import { abschnitte } from "../netz/netz.ts";
import { bahnhoefe, istBahnhof } from "../netz/schluessel.ts";
import { mussWenden } from "../netz/wenden.ts";

/** Zwischen Bahnsteig und Prellbock */
export const PRELLBOCK_M = 10;
const PERRON_M = 200;
/** So viel bleibt einem Abschnitt neben dem Bahnsteig an seinem Ende. */
const FREI_M = 20;

let enden = new Map<string, boolean>();
beiDatenwechsel(() => {
  enden = new Map();
});

/** Alle Strecken kommen am selben Ende herein; was noch nicht gebaut ist, zählt nicht. */
function kommenVonEinerSeite(ort: string): boolean {
  const nachbarn = new Set<string>();
  for (const nummer of ortsfaecher().am(ort)) {
    const { von, nach, variante } = abschnitte[nummer];
    if (!variante) nachbarn.add(von === ort ? nach : von);
  }
  const [erster, ...weitere] = nachbarn;
  return erster !== undefined && weitere.every((nachbar) => mussWenden(ort, erster, nachbar));
}

export function endetGleisIn(ort: string): boolean {
  let endet = enden.get(ort);
  if (endet === undefined) enden.set(ort, (endet = istBahnhof(ort) && kommenVonEinerSeite(ort)));
  return endet;
}

/** Bahnsteig vor dem Gleisende, in Metern ab dem Prellbock. */
export function steigAmGleisende(ort: string, abschnittM: number): { abM: number; bisM: number } {
  const perronM = bahnhoefe[ort]?.perron_m ?? PERRON_M;
  return { abM: PRELLBOCK_M, bisM: Math.min(PRELLBOCK_M + perronM, Math.max(2 * PRELLBOCK_M, abschnittM - FREI_M)) };
}

interface Wendestelle {
  bahnhof: string;
  vonM: number;
  bisM: number;
  prellbockM: number;
}

/**
 * Der Ort einer Wende, auf dem Hin- wie auf dem Rückweg: Wo der Zug `x` Meter vor ihm hält, steht er `x` Meter hinter ihm,
 * sobald er weiterfährt. Im Durchgangsbahnhof liegt er mitten im Bahnsteig, sonst am Gleisende.
 */
export const kehrpunktM = ({ bahnhof, vonM, bisM, prellbockM }: Wendestelle): number =>
  endetGleisIn(bahnhof) ? prellbockM : (vonM + bisM) / 2;

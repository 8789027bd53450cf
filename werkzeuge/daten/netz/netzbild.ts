// Das Netz, während es entsteht: Orte und Strecken mit Nachbarschaft.
import type { Lagepunkt } from "../../../src/zug/daten/netzdaten.ts";
import type { Fakten, Faktenort, Faktenstrecke } from "../fakten.ts";

/**
 * Turns facts that name places by key into a graph of objects, in which places list their sections
 * and sections point to both ends. All places are created first, because the sections look them up
 * and an unknown key throws. Sections enter through fuegeEin, which keeps the list of the net and
 * those of both ends in step.
 */
export interface Netzort extends Faktenort {
  lage: Lagepunkt;
  hoehe: number;
  strecken: Netzstrecke[];
}

export interface Netzstrecke extends Omit<Faktenstrecke, "von" | "nach"> {
  von: Netzort;
  nach: Netzort;
  schluessel: string;
  variante?: string;
  ausPaar?: string;
}

export interface Netz {
  orte: Map<string, Netzort>;
  strecken: Netzstrecke[];
  fakten: Fakten;
}

export function anderesEnde(s: Netzstrecke, ort: Netzort): Netzort {
  // Compared by identity, so a copy of the place will not match.
  return s.von === ort ? s.nach : s.von;
}

export function verbinde(fakten: Fakten): Netz {
  const { orte, strecken } = fakten;
  const tafel = new Map<string, Netzort>();
  for (const o of orte) tafel.set(o.key, { ...o, lage: [o.lon, o.lat], hoehe: o.hoehe_m, strecken: [] });
  const netz: Netz = { orte: tafel, strecken: [], fakten };
  for (const s of strecken) {
    const von = tafel.get(s.von);
    const nach = tafel.get(s.nach);
    if (!von || !nach) throw new Error(`Strecke ohne Ort: ${s.von} – ${s.nach}`);
    fuegeEin(netz, { ...s, von, nach, schluessel: `${s.von}|${s.nach}` });
  }
  return netz;
}

export function fuegeEin(netz: Netz, s: Netzstrecke): void {
  netz.strecken.push(s);
  s.von.strecken.push(s);
  s.nach.strecken.push(s);
}

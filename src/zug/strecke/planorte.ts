// Die Orte eines Streckenplans: Bahnhöfe, Abzweige und wie es an ihnen weitergeht.
import type { Abschnitt } from "../daten/netzdaten.ts";
import { geradeausAm, nachbarnVon } from "../netz/abgaenge.ts";
import type { Wegschritt } from "../netz/netzgraph.ts";
import { baueNetzgraph } from "../netz/pfade.ts";
import { bahnhoefe, halberPerronM, knoten, knotenBasis } from "../netz/schluessel.ts";
import { wendeRegeln } from "../netz/wenden.ts";
import type { Planabzweig, Planbahnhof } from "./streckenplan.ts";

const GEBAEUDE_M = 24;

export const anfangVon = ({ kante, rueckwaerts }: Wegschritt) => (rueckwaerts ? kante.nach : kante.von);
export const endeVon = ({ kante, rueckwaerts }: Wegschritt) => (rueckwaerts ? kante.von : kante.nach);
const anzeigename = (ort: string) => knoten[ort]?.name ?? ort;

/** Ein Bahnhof mit der Mitte seines Bahnsteigs an dieser Stelle. */
export function legeBahnhof(schluessel: string, mitteM: number): Planbahnhof {
  const { art = "klein", gebaeude_m = GEBAEUDE_M, land = "CH", verlad = null } = bahnhoefe[schluessel] ?? {};
  return {
    schluessel,
    name: anzeigename(schluessel),
    vonM: mitteM - halberPerronM(schluessel),
    bisM: mitteM + halberPerronM(schluessel),
    art,
    gebaeudeM: gebaeude_m,
    land,
    verlad,
    istZiel: false,
    istStart: false,
  };
}

export function legeAbzweig(schluessel: string, beiM: number, woher: string, wohin: string | undefined): Planabzweig {
  const stamm = knoten[schluessel]?.stamm;
  const vomStamm = woher === stamm;
  const unserAst = vomStamm ? wohin : woher;
  const anderer = [...nachbarnVon(schluessel)].find((ort) => ort !== stamm && ort !== unserAst);
  return {
    schluessel,
    name: anzeigename(schluessel),
    beiM,
    seite: vomStamm ? "vorn" : "hinten",
    nach: anderer === undefined ? "" : anzeigename(anderer),
  };
}

/** Geradeaus ist 1, zurück -1; schlechter ist ein Neubau, und am schlechtesten ein Weg, auf dem der Zug erst wenden müsste. */
const NEUBAU_WERTUNG = -2;
const WENDE_ABZUG = 4;

/**
 * Der Abschnitt, auf dem es vom Ende eines Weges am geradesten weitergeht, vom Ort `herkunft` her gesehen. Ein Neubau ist es
 * nur, wo sonst kein Gleis weiterführt: Wer schon hinter dem Bahnhof steht, bleibt dort, wenn einer aufgeht.
 */
export function geradesteFortsetzung(
  ort: string,
  herkunft: string,
  befahren: Abschnitt,
  freischaltungen: readonly string[],
): Wegschritt | undefined {
  let bester: Wegschritt | undefined;
  let besteWertung = -Infinity;
  for (const nachbar of baueNetzgraph(freischaltungen).get(ort) ?? []) {
    if (nachbar.kante === befahren) continue;
    const ziel = knotenBasis(nachbar.ziel);
    const wendet = !!wendeRegeln(ort).get(herkunft)?.has(ziel);
    const gerade = nachbar.kante.variante && !wendet ? NEUBAU_WERTUNG : geradeausAm(ort, herkunft, ziel);
    const wertung = gerade - (wendet ? WENDE_ABZUG : 0);
    if (wertung <= besteWertung) continue;
    bester = nachbar;
    besteWertung = wertung;
  }
  return bester;
}

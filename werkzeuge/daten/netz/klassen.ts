// Klassen der Linien, wo die allgemeine Regel des Spiels danebenläge.
import type { Streckenklasse } from "../../../src/zug/daten/netzdaten.ts";
import { istGelistet } from "../../../src/zug/netz/linienklassen.ts";
import zahnbahnen from "../tafeln/zahnstangen.json";
import type { Netz, Netzstrecke } from "./netzbild.ts";

/** Hauptbahnen, obwohl sie einer Gesellschaft gehörten oder in Preußen erst nach 1880 gebaut wurden. */
const HAUPTBAHNEN = new Set([
  "Hamburg Klosterthor - Abzweig Lübeck Süd",
  "Lübeck - Büchen",
  "Eutin - Ottendorf (Holst.)",
  "Zittau - Reichenberg",
  "Milano - Saronno",
  "Mocker - Marienburg (Westpr.)",
  "Hassee - Flensburg",
  "Brackwede - Osnabrück",
  "Stralsund - Rostock Centralbahnhof",
  "Allenstein - Güldenboden",
  "Soldau - Allenstein",
  "Königsberg-Holländerbaum - Tilsit",
]);
/**
 * Long names match anywhere in `bahn`, the abbreviations only as the whole text.
 */
const STAATSBAHN =
  /Staatsbahn|Reichseisenbahnen|Pfälzische|Friedrich-Franz|^(SCB|NOB|JS|VSB|GB|BN|JN|PLM|EB|EBT|TSB|SFB|TB|GTB|ZGB|LHB\/HWB|SEB\/EZB|FMA|BR|SiTB|SOB|TTB|UeBB)$|^Rete/;

/**
 * Lines for which `klasseDer` returns undefined get no entry.
 */
export function linienklassen(netz: Netz): Record<string, Streckenklasse> {
  const linien = new Map<string, Netzstrecke[]>();
  for (const s of netz.strecken) {
    const liste = linien.get(s.linie);
    if (liste) liste.push(s);
    else linien.set(s.linie, [s]);
  }
  const klassen: Record<string, Streckenklasse> = {};
  for (const [linie, strecken] of linien) {
    const klasse = klasseDer(linie, strecken);
    if (klasse) klassen[linie] = klasse;
  }
  return klassen;
}

/**
 * The first matching rule decides, so the order matters. Railway, gauge and variant are read from
 * the first section alone; the list must not be empty.
 */
function klasseDer(linie: string, strecken: readonly Netzstrecke[]): Streckenklasse | undefined {
  const { bahn, spur, variante } = strecken[0]!;
  if (variante) return "haupt";
  if (istGelistet(linie, bahn)) return undefined;
  // Stands before HAUPTBAHNEN, so narrow gauge wins over that list. Lines only partly on rack go
  // on.
  if (spur !== 1435 || (zahnbahnen as Record<string, { ganz?: boolean }>)[linie]?.ganz) return "lokal";
  if (HAUPTBAHNEN.has(linie)) return "haupt";
  // The set counts a station shared by two sections once.
  const orte = new Set(strecken.flatMap((s) => [s.von, s.nach]));
  const grosse = [...orte].filter((o) => o.art === "gross").length;
  // Counts sections of the whole network, so a terminus joined by another line is no dead end.
  const stumpf = [...orte].some((o) => o.strecken.length === 1);
  const km = strecken.reduce((summe, s) => summe + s.laenge_m, 0) / 1000;
  const erstes = Math.min(...strecken.map((s) => s.eroeffnet));
  const letztes = Math.max(...strecken.map((s) => s.eroeffnet));
  // Begun in 1870, finished in 1885, 40 km without a dead end: "haupt". Begun in 1885, it would
  // need two large stations.
  if (bahn.startsWith("Preu")) {
    // Eine alte Stammlinie bleibt Hauptbahn, auch wenn ihr letztes Stück spät kam.
    return letztes >= 1880 && !stumpf && (erstes < 1876 || grosse >= 2) && km > 12 ? "haupt" : undefined;
  }
  // 18 km opened in 1885 becomes "lokal"; 30 km, or an opening in 1875, gives "neben".
  if (!STAATSBAHN.test(bahn)) return erstes >= 1880 && km < 25 ? "lokal" : "neben";
  // Abbreviations and Rete leave here; names containing one of the German words continue.
  if (/^Rete|^[A-Z]/.test(bahn) && !/Staatsbahn|Reichs|Pfälz|Friedrich/.test(bahn)) return undefined;
  if (grosse || !stumpf) return undefined;
  // Must precede the last rule, which would make the same short line "neben".
  if (bahn.startsWith("Bayer") && erstes >= 1884 && km < 30) return "lokal";
  return erstes >= 1880 || km < 22 ? "neben" : undefined;
}

// Der Straßenplaner. Eine Hauptstraße gehört dem, in dessen Gebiet ihre Mitte liegt, eine Ortsstraße dem, der den Ort
// hat: So plant jeder für sich, und keine Straße entsteht zweimal.
import type { Punkt } from "../gegend/projektion.ts";
import type { Zonenindex } from "../gleis/zonenindex.ts";
import { Flussindex } from "./flussindex.ts";
import { Hauptstrassen } from "./hauptstrassen.ts";
import { nachbarKanten, rueckeVomGleis, type Strassenkante, type Strassenknoten } from "./knoten.ts";
import {
  entferneKehren,
  quereNachtraeglich,
  rueckeVomUfer,
  teileAmBahnsteig,
  teileAmGleis,
  teileAmWasser,
} from "./nacharbeit.ts";
import { Nebenwege } from "./nebenwege.ts";
import { type Feldnetz, type Planvorgabe, vorgabeFuerFeld, vorgabeFuerStueck } from "./planvorgabe.ts";
import { verdichte } from "./polylinie.ts";
import { BELAG, STRASSENBREITE_M, type Strassenzug } from "./strassenzug.ts";

/**
 * Spacing handed to verdichte before a road is split at the water.
 */
const PUNKTE_ALLE_M = 10;

/**
 * Each heading points away from the node whichever end of the edge it is, since the vector is
 * turned round when the node comes second. Nodes are compared by identity, so the edges must hold
 * the same objects as the node list.
 */
const richtungenVon = (knoten: Strassenknoten, kanten: readonly Strassenkante[]) =>
  kanten
    .filter((kante) => kante.includes(knoten))
    .map(([a, b]) => (a === knoten ? Math.atan2(b.z - a.z, b.x - a.x) : Math.atan2(a.z - b.z, a.x - b.x)));

function strassenPlanen(index: Zonenindex, vorgabe: Planvorgabe, fluesse: Flussindex): Strassenzug[] {
  const { G } = index;
  const knoten = vorgabe.knoten(vorgabe.reichtM);
  const kanten = nachbarKanten(knoten);
  const eigeneOrte = knoten.filter(({ x, z }) => vorgabe.meins(x, z));
  // An edge from x = 0 to x = 3000 on one z is judged at x = 1500 alone, even if neither end is an
  // own place.
  const eigeneKanten = kanten.filter(([a, b]) => vorgabe.meins((a.x + b.x) / 2, (a.z + b.z) / 2));
  // All edges count here, not just the own ones, so a place also knows the headings of roads
  // planned elsewhere. This must run before ruecke shifts any place.
  const belegt = eigeneOrte.map((ort) => richtungenVon(ort, kanten));
  // Das Rücken fragt nach Landklassen und kostet einen ganzen Block: Es geschieht erst, wenn ein Ort gebraucht wird.
  const gerueckt = new Set<Strassenknoten>();
  // Hands back the same object, shifted at most once: the set stops a second shift when a main
  // road and the local streets ask for the same place. Stations stay where they are.
  const ruecke = (ort: Strassenknoten) => {
    if (!ort.bahnhof && !gerueckt.has(ort)) rueckeVomGleis(ort, vorgabe.gleisAbstand, G.klasse, vorgabe.halte);
    gerueckt.add(ort);
    return ort;
  };

  const hauptstrassen = new Hauptstrassen(index, vorgabe, fluesse, kanten, ruecke);
  const haupt = eigeneKanten.flatMap((kante): Strassenzug[] => {
    const [a, b] = kante;
    const p = hauptstrassen.wegVon(kante);
    const belag = a.stadt && b.stadt ? BELAG.pflaster : BELAG.schotter;
    return p ? [{ b: STRASSENBREITE_M.haupt, p, belag, o: [0, 0] }] : [];
  });
  const strassenpunkte = haupt.flatMap(({ p }) => p);
  const neben = new Nebenwege(G, vorgabe.nahGleis, strassenpunkte);
  // Local streets and field paths build on the main roads, so those must be complete first.
  const zuege = [
    ...haupt,
    ...eigeneOrte.flatMap((ort, k) => neben.ortsstrassen(ruecke(ort), belegt[k])),
    ...haupt.flatMap((zug) => neben.feldwege(zug)),
  ];

  for (const zug of zuege) rueckeVomUfer(G, zug);
  const ueberbruecke = (zug: Strassenzug) => teileAmWasser(G, fluesse, { ...zug, p: verdichte(zug.p, PUNKTE_ALLE_M) });
  // A bridge span passes through untouched, as it must keep its two points. Other pieces lose
  // their hairpins, may gain a crossing, and are then split at the water a second time.
  const teile = zuege.flatMap(ueberbruecke).flatMap((zug) => {
    entferneKehren(G, zug);
    if (zug.br) return [zug];
    quereNachtraeglich(G, zug, vorgabe);
    // Auch der neue Anlauf zum Übergang führt manchmal über einen Fluss.
    return ueberbruecke(zug);
  });
  const { amBahnsteig, versperrt } = vorgabe;
  // Splitting can leave pieces of fewer than two points, which have no course.
  let strassen = teile.filter(({ p }) => p.length >= 2);
  if (amBahnsteig) strassen = strassen.flatMap((zug) => teileAmBahnsteig(zug, amBahnsteig));
  return versperrt ? strassen.flatMap((zug) => teileAmGleis(zug, versperrt)) : strassen;
}

export const strassenFuerStueck = (index: Zonenindex, a: number, b: number, halte: readonly Punkt[]): Strassenzug[] =>
  strassenPlanen(index, vorgabeFuerStueck(index, a, b, halte), new Flussindex(index.G.fluesse));

export function strassenFuerFeld(
  index: Zonenindex,
  netz: Feldnetz,
  x0: number,
  z0: number,
  x1: number,
  z1: number,
): Strassenzug[] {
  const fluesse = new Flussindex(index.G.fluesse);
  return strassenPlanen(index, vorgabeFuerFeld(index, netz, [x0, z0, x1, z1], fluesse), fluesse);
}

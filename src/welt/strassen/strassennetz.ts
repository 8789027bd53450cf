// Der Straßenplaner. Eine Hauptstraße gehört dem, in dessen Gebiet ihre Mitte liegt, eine Ortsstraße dem, der den Ort
// hat: So plant jeder für sich, und keine Straße entsteht zweimal.
import type { Punkt } from "../gegend/projektion";
import type { Zonenindex } from "../gleis/zonenindex";
import { Flussindex } from "./flussindex";
import { Hauptstrassen } from "./hauptstrassen";
import { nachbarKanten, rueckeVomGleis, type Strassenkante, type Strassenknoten } from "./knoten";
import { entferneKehren, quereNachtraeglich, rueckeVomUfer, teileAmWasser } from "./nacharbeit";
import { Nebenwege } from "./nebenwege";
import { type Feldnetz, PLANER_REICHT_M, type Planvorgabe, vorgabeFuerFeld, vorgabeFuerStueck } from "./planvorgabe";
import { verdichte } from "./polylinie";
import { BELAG, STRASSENBREITE_M, type Strassenzug } from "./strassenzug";

const PUNKTE_ALLE_M = 10;

const richtungenVon = (knoten: Strassenknoten, kanten: readonly Strassenkante[]) =>
  kanten
    .filter((kante) => kante.includes(knoten))
    .map(([a, b]) => (a === knoten ? Math.atan2(b.z - a.z, b.x - a.x) : Math.atan2(a.z - b.z, a.x - b.x)));

export function strassenPlanen(index: Zonenindex, vorgabe: Planvorgabe): Strassenzug[] {
  const { G } = index;
  const fluesse = new Flussindex(G.fluesse);
  const knoten = vorgabe.knoten(PLANER_REICHT_M);
  for (const ort of knoten) if (!ort.bahnhof) rueckeVomGleis(ort, vorgabe.gleisAbstand, G.klasse, vorgabe.halte);
  const kanten = nachbarKanten(knoten);

  const hauptstrassen = new Hauptstrassen(index, vorgabe, fluesse, kanten);
  const haupt = kanten.flatMap((kante): Strassenzug[] => {
    const [a, b] = kante;
    const p = vorgabe.meins((a.x + b.x) / 2, (a.z + b.z) / 2) && hauptstrassen.wegVon(kante);
    const belag = a.stadt && b.stadt ? BELAG.pflaster : BELAG.schotter;
    return p ? [{ b: STRASSENBREITE_M.haupt, p, belag, o: [0, 0] }] : [];
  });
  const strassenpunkte = haupt.flatMap(({ p }) => p);
  const neben = new Nebenwege(G, vorgabe.nahGleis, strassenpunkte);
  const zuege = [
    ...haupt,
    ...knoten.flatMap((ort) =>
      vorgabe.meins(ort.x, ort.z) ? neben.ortsstrassen(ort, richtungenVon(ort, kanten)) : [],
    ),
    ...haupt.flatMap((zug) => neben.feldwege(zug)),
  ];

  for (const zug of zuege) rueckeVomUfer(G, zug);
  const teile = zuege.flatMap((zug) => teileAmWasser(G, fluesse, { ...zug, p: verdichte(zug.p, PUNKTE_ALLE_M) }));
  for (const zug of teile) {
    entferneKehren(G, zug);
    if (!zug.br) quereNachtraeglich(zug, vorgabe.schnitt);
  }
  return teile.filter(({ p }) => p.length >= 2);
}

export const strassenFuerStueck = (index: Zonenindex, a: number, b: number, halte: readonly Punkt[]): Strassenzug[] =>
  strassenPlanen(index, vorgabeFuerStueck(index, a, b, halte));

export function strassenFuerFeld(
  index: Zonenindex,
  netz: Feldnetz,
  x0: number,
  z0: number,
  x1: number,
  z1: number,
): Strassenzug[] {
  return strassenPlanen(index, vorgabeFuerFeld(index, netz, [x0, z0, x1, z1]));
}

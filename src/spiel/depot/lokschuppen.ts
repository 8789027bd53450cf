// Die Lokschuppen einer Strecke: wohin eine schadhafte Lok sich retten kann.
import { holeWerkstattArt } from "../../lauf/schaden/ausbesserung.ts";
import { ganzeKm } from "../../zug/grund/texte.ts";
import { netzKnoten } from "../../zug/netz/orte.ts";
import { zielName } from "../../zug/netz/varianten.ts";
import type { Strecke } from "../../zug/strecke/strecke.ts";

interface Streckenschuppen {
  name: string;
  m: number;
}

/** Hängt an der Segmentliste: lädt das Streckenobjekt eine andere Strecke, ist sie eine neue. */
const gemerkt = new WeakMap<Strecke["alleSegmente"], Streckenschuppen[]>();

function lokschuppenDerStrecke({ alleSegmente }: Pick<Strecke, "alleSegmente">): readonly Streckenschuppen[] {
  // The list is built once per segment array. Segments altered inside the same array would not be
  // noticed.
  let liste = gemerkt.get(alleSegmente);
  if (!liste) {
    liste = [];
    for (const { type, start, end, params } of alleSegmente) {
      // Stations without a name and those with another kind of workshop, or none, are passed over.
      if (type !== "station" || !params.name || holeWerkstattArt(netzKnoten(params.name)) !== "lokschuppen") continue;
      // The position is the middle of the station: from 1000 m to 1400 m it is 1200 m.
      liste.push({ name: zielName(params.name), m: (start + end) / 2 });
    }
    gemerkt.set(alleSegmente, liste);
  }
  return liste;
}

const kmText = (m: number): string => `${ganzeKm(Math.abs(m) / 1000)} km`;

export function lokschuppenText(strecke: Pick<Strecke, "alleSegmente">, beiM: number): string {
  let hinten: Streckenschuppen | undefined;
  let vorn: Streckenschuppen | undefined;
  for (const schuppen of lokschuppenDerStrecke(strecke)) {
    // Keeps the nearest shed on either side, so the list needs no order. A shed exactly at beiM
    // counts as ahead.
    if (schuppen.m < beiM) {
      if (!hinten || schuppen.m > hinten.m) hinten = schuppen;
    } else if (!vorn || schuppen.m < vorn.m) vorn = schuppen;
  }
  const teile: string[] = [];
  if (hinten) teile.push(`${hinten.name} ${kmText(beiM - hinten.m)} zurück`);
  if (vorn) teile.push(`${vorn.name} ${kmText(vorn.m - beiM)} voraus`);
  // The leading colon lets the text be hung onto a sentence; without a shed nothing is added.
  return teile.length ? `: ${teile.join(" · ")}` : "";
}

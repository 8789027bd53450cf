// Wie groß die Orte an der Bahn sind. Das Gelände kennt die Einwohner, die bei seiner Vermessung galten; nennt das Netz
// andere, gelten sie.
import { beiDatenwechsel } from "../../zug/daten/spieldaten.ts";
import { knoten } from "../../zug/netz/schluessel.ts";
import type { Ort3d } from "./gegend.ts";
import { erzeugeAbbildung } from "./projektion.ts";

export const ortsklasse = (einwohner: number): Ort3d[2] =>
  einwohner >= 20000 ? 0 : einwohner >= 4000 ? 1 : einwohner >= 500 ? 2 : 3;

const { zuLage } = erzeugeAbbildung();
const stelle = (x: number, z: number) => `${Math.round(x)}|${Math.round(z)}`;

let gezaehlt: Map<string, number> | undefined;
beiDatenwechsel(() => {
  gezaehlt = undefined;
});

/** Einwohner laut Netz an einer Stelle der Kachelebene. */
export function einwohnerBei(x: number, z: number): number | undefined {
  gezaehlt ??= new Map(
    Object.values(knoten).flatMap(({ lage, einwohner }) =>
      lage && einwohner !== undefined ? [[stelle(...zuLage(lage.laenge, lage.breite)), einwohner] as const] : [],
    ),
  );
  return gezaehlt.get(stelle(x, z));
}

// Das Musterbuch des Baukastens, ohne Patina. Filter: stoff, fenster, tuer, dach, giebel, helm, zier, teil.
import { MUSTERBUCH, zeichneMuster } from "../../../src/bauten/katalog/musterbuch.testhilfe.ts";
import type { Thema } from "../thema.ts";

export const thema: Thema = {
  pxJeMeter: 20,
  bilder: () => MUSTERBUCH.map(([name, teil]) => ({ name, zeichne: (pxJeMeter) => zeichneMuster(teil, pxJeMeter) })),
};

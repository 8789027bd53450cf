// Wände mit echten Öffnungen, gewölbte Dächer und ihre Zier, für Loks und Wagen.

import type { Feld } from "../baukasten/farben.ts";
import type { Zug } from "../baukasten/formen.ts";
import { blatt, form, rechteck, reihe, strich, stufen, zarge } from "../baukasten/formen.ts";
import type { Teil } from "../baukasten/teil.ts";

/** Wand mit echten Öffnungen, außen bei z, innen in eigener Farbe */
export function wand(
  teil: Teil,
  [aussen, innen]: readonly Feld[],
  umriss: Zug,
  z: number,
  dicke: number,
  loecher: Zug[] = [],
) {
  teil.grob(aussen, blatt(umriss, z, loecher), zarge(umriss, z - dicke, z, loecher));
  teil.fein(innen, blatt(umriss, z - dicke, loecher).gekehrt());
}

interface Dachmasse {
  von: number;
  bis: number;
  halb: number;
  hoehe: (z: number) => number;
  keil?: number;
  feld?: Feld;
  decke?: Feld;
  n?: number;
}

/** Gewölbtes Dach samt Decke; mit `keil` läuft es vorn spitz zu. */
export function dach(
  teil: Teil,
  { von, bis, halb, hoehe, keil = 0, feld = "dach", decke = "innen_decke", n = 10 }: Dachmasse,
) {
  const quer = stufen(-halb, halb, n);
  const linie = (vorn: boolean, mehr: number) =>
    quer.map((z) => [vorn ? von - keil * (1 - Math.abs(z) / halb) : bis, hoehe(z) + mehr, z]);
  const [vo, ho, vu, hu] = [linie(true, 0.045), linie(false, 0.045), linie(true, 0), linie(false, 0)];
  const bahn = (a: Zug, b: Zug) => form(reihe(n, (i) => [a[i], a[i + 1], b[i + 1], b[i]]));
  teil.grob(
    feld,
    bahn(vo, ho),
    bahn(vu, vo),
    bahn(ho, hu),
    form([
      [vu[0], vo[0], ho[0], hu[0]],
      [hu[n], ho[n], vo[n], vu[n]],
    ]),
  );
  teil.fein(decke, bahn(hu, vu));
}

/** Zierfeld: dunkler Rand, innen eine feine Linie mit gerundeten Ecken */
export function zierfeld(seite: Teil, x0: number, x1: number, y0: number, y1: number, z: number) {
  seite.fein("dunkel", strich(rechteck(x0 + 0.075, x1 - 0.075, y0 + 0.075, y1 - 0.075, 0.1), 0.04, z, true));
  seite.fein("linie", strich(rechteck(x0 + 0.102, x1 - 0.102, y0 + 0.102, y1 - 0.102, 0.08), 0.015, z + 0.002, true));
}

export function fenster(teil: Teil, umriss: Zug, z: number, feld: Feld = "messing") {
  teil.fein(feld, strich(umriss, 0.045, z + 0.004, true));
  teil.netz("scheiben", { stoff: "m_scheibe" }, "scheibe", blatt(umriss, z - 0.012));
}

// Balkone und Erker.

import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { feldgrenzen, je } from "../../zeichnen/stift/teilung.ts";
import type { Punkt } from "../../zeichnen/stift/typen.ts";
import { rechteckUmriss } from "../../zeichnen/stift/umriss.ts";
import { dreieck, ringweg, senkrechte, trapez, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { STADT_EISEN, STADT_GOLD } from "./farben.ts";
import type { Stadtstift } from "./stift.ts";
import { rechteck } from "./umrisse.ts";

/** `v` ist die Oberkante der Platte. */
export function zeichneGussbalkon(
  s: Stadtstift,
  u: number,
  v: number,
  w: number,
  platte: string,
  eisen = STADT_EISEN,
): string {
  // The brackets widen from 0.12 at the foot to 0.25 at the top and end at v - 0.2, the underside
  // of the slab.
  const konsolen = [u + 0.245, u + w - 0.245].map((mitte) => ringweg(trapez(mitte, 0.12, 0.25, v - 0.62, v - 0.2)));
  // Bars stand about 0.17 apart: a width of 4.55 gives 27 fields and 26 bars. The slice drops both
  // ends, where the thicker corner posts stand. The minimum of three fields leaves a very narrow
  // balcony two bars.
  const staebe = feldgrenzen(u + 0.05, u + w - 0.05, Math.max(3, Math.round(w / 0.17))).slice(1, -1);
  return reihe(
    s.kasten(u, v - 0.2, w, 0.2, platte),
    s.lage(konsolen, platte),
    s.striche([...senkrechte(staebe, v, v + 0.92), [u + 0.05, v + 0.12, u + w - 0.05, v + 0.12]], eisen, 0.6),
    s.lage(
      [rechteck(u + 0.02, v, 0.08, 0.95), rechteck(u + w - 0.1, v, 0.08, 0.95), rechteck(u, v + 0.92, w, 0.08)],
      eisen,
      false,
    ),
  );
}

/**
 * If both haube and zelt are set, the curved hood wins. Without konsolFarbe the bracket takes the
 * colour of the sides.
 */
export interface Erkerart {
  stirn: string;
  seite: string;
  gesims: string;
  /** Wie tief die Konsole hinabreicht. */
  konsole: number;
  konsolFarbe?: string;
  /** Farbe einer geschweiften Haube oder eines Zeltdachs; ohne beide endet der Erker flach. */
  haube?: string;
  zelt?: string;
}

/** Um so viel liegt die Oberkante des Kranzgesimses über dem Erker. */
export const ERKERKRANZ = 0.19;

function zeichneErkerhaube(s: Stadtstift, mitte: number, halb: number, v: number, farbe: string): string {
  const p = (x: number, y: number): Punkt => [mitte + x, v + y];
  const links = weg`M${p(-halb - 0.12, 0)}Q${p(0.1 - halb, 0.9)} ${p(-0.25, 1.05)}Q${p(0, 1.2)} ${p(-0.08, 1.75)}`;
  // Carries on from the left half with L instead of starting its own subpath, so it has to be
  // joined after it; Z then closes the outline along the base.
  const rechts = weg`L${p(0.08, 1.75)}Q${p(0, 1.2)} ${p(0.25, 1.05)}Q${p(halb - 0.1, 0.9)} ${p(halb + 0.12, 0)}Z`;
  return s.pfad(verbinde([links, rechts]), farbe) + s.kreis(mitte, v + 1.85, 0.13, STADT_GOLD);
}

/** Ohne Fenster; die Seiten der Breite `tiefe` stehen neben der Stirn der Breite `w`. */
export function zeichneErker(
  s: Stadtstift,
  mitte: number,
  v: number,
  h: number,
  w: number,
  tiefe: number,
  art: Erkerart,
): string {
  // `w` covers the front alone, so the sides come on top: for w = 2.2 and tiefe = 0.45 the bay
  // reaches 1.55 to either side.
  const halb = w / 2 + tiefe;
  // `oben` is where hood or tent roof begins. It has to agree with the upper cornice below, which
  // starts at v + h - 0.05 and is 0.24 high, giving the 0.19 of ERKERKRANZ.
  const [links, rechts, oben] = [mitte - halb, mitte + halb, v + h + ERKERKRANZ];
  const ringe = [0.25, 0.5, 0.75].flatMap((anteil) => {
    // Half the bracket's width at this depth, going from halb at the top to 0.18 * w at the foot,
    // half of the 0.36 * w used there. The rings therefore end on its slanting edges: halfway
    // down, 1.55 and 0.396 average to about 0.97.
    const r = halb * (1 - anteil) + 0.18 * w * anteil;
    return waagrechte([v - anteil * art.konsole], mitte - r, mitte + r);
  });
  return reihe(
    s.eck(trapez(mitte, 0.36 * w, 2 * halb, v - art.konsole, v), art.konsolFarbe ?? art.seite),
    s.striche(ringe, "#00000040", 0.8),
    je([links, rechts - tiefe], (u) => s.eck(rechteckUmriss(u, u + tiefe, v, v + h), art.seite)),
    s.kasten(mitte - w / 2, v, w, h, art.stirn),
    s.lage(
      [
        rechteck(links - 0.08, v - 0.05, 2 * halb + 0.16, 0.2),
        rechteck(links - 0.12, v + h - 0.05, 2 * halb + 0.24, 0.24),
      ],
      art.gesims,
    ),
    art.haube
      ? zeichneErkerhaube(s, mitte, halb, oben, art.haube)
      : art.zelt && s.eck(dreieck(links - 0.15, rechts + 0.15, oben, 1.1 * halb), art.zelt),
  );
}

/*
 * Draws a wide, symmetrical stone front with a projecting centre, a balcony over the portal and
 * either a mansard or a plain pitched roof. Windows, keystones and outer dormers all take their
 * positions from one shared list of axes, so they stay in line. The wall is built up completely
 * before any opening is placed on it. The roof's foot and ridge are worked out once in the
 * callback and passed to every part that meets the roof.
 */
import { achsen } from "../../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../../zeichnen/stift/kern.ts";
import { je } from "../../../zeichnen/stift/teilung.ts";
import { dreieck, ringweg, trapez } from "../../../zeichnen/stift/weg.ts";
import {
  zeichneBrandmauern,
  zeichneLukarne,
  zeichneMansarddach,
  zeichneStadtdach,
  zeichneStadtkamin,
} from "../daecher.ts";
import { STADT_SCHATTEN } from "../farben.ts";
import { fensterreihe, zeichneFensterlagen, zeichneOchsenauge, zeichneStadtfenster } from "../fenster.ts";
import { zeichneBalustrade, zeichneGurtgesims, zeichneQuaderfugen } from "../gliederung.ts";
import { type Stadtstift, stadtzeichner } from "../stift.ts";
import { zeichneHaustuer } from "../tueren.ts";
import { verteileAchsen } from "../umrisse.ts";
import { zeichneGussbalkon } from "../vorbauten.ts";

const DUNKEL = "#b8944c";
const HELL = "#e0c888";
const PARTERRE = 3.9;
/**
 * Left edges of five windows, each 1.15 wide, in the field between the corner strips at 0.6 and
 * 13.4. Code that needs a centre adds 0.575.
 */
const ACHSEN = verteileAchsen(0.6, 13.4, 5, 1.15);

/**
 * The order matters: the light centre from 5.2 to 8.8 covers the joints below it, so they are
 * drawn again there, but only for the ground floor; above, it stays smooth. The base strip comes
 * last and runs across everything.
 */
function mauerwerk(s: Stadtstift, kranz: number, stein: string): string {
  return reihe(
    s.kasten(0, 0, s.W, kranz, stein),
    zeichneQuaderfugen(s, 0, PARTERRE, 0.45, "#00000026", 1.3),
    zeichneQuaderfugen(s, PARTERRE, kranz, 0.45, "#00000014", 1.5),
    s.kasten(5.2, 0, 3.6, kranz, HELL),
    zeichneQuaderfugen(s, 0, PARTERRE, 0.45, "#00000022", 1.2, 5.2, 8.8),
    s.kasten(8.8, 0, 0.18, kranz, STADT_SCHATTEN, false),
    je([0, 13.4], (u) => s.kasten(u, 0.4, 0.6, kranz - 0.4, DUNKEL)),
    s.kasten(0, 0, s.W, 0.4, "#a98a4a"),
  );
}

function stichbogenfenster(s: Stadtstift, geschosse: number, laden: string | null): string {
  // Row 0 is the ground floor, with lower windows. Rows 0 and 1 skip the middle axis, because
  // portal places the door and the balcony window there; from row 2 on all five axes are used.
  const zeilen = [1, ...achsen(4.8, 3.6, geschosse)].map((v, i) => ({
    v,
    h: i ? 2.2 : 1.85,
    kanten: ACHSEN.filter((_, k) => i > 1 || k !== 2),
  }));
  // Keystones sit from 0.02 to 0.44 above the window top, on the ground floor from 2.87 to 3.29.
  // They are drawn after the windows so that they lie over the arched frames.
  const schlusssteine = zeilen.flatMap(({ v, h, kanten }) =>
    kanten.map((u) => ringweg(trapez(u + 0.575, 0.29, 0.45, v + h + 0.02, v + h + 0.44))),
  );
  return reihe(
    zeichneFensterlagen(
      s,
      { gewaende: HELL, laden },
      zeilen.map(({ v, h, kanten }, i) =>
        fensterreihe(kanten, v, 1.15, h, { form: "stich", g: 0.16, sprossen: "sechs", laden: i > 0 && laden !== null }),
      ),
    ),
    s.lage(schlusssteine, DUNKEL),
  );
}

/**
 * Door, keystone, tall window and balcony are all centred on 7. Window and balcony share the base
 * 4.3, so they must be moved together, and the balcony follows the window because its railing
 * stands in front.
 */
function portal(s: Stadtstift): string {
  return reihe(
    zeichneHaustuer(s, 6.15, 1.7, 3.3, { form: "stich", g: 0.22, gewaende: DUNKEL, holz: "#5a4230" }),
    s.kasten(6.8, 3.35, 0.4, 0.55, DUNKEL),
    zeichneFensterlagen(
      s,
      { gewaende: HELL },
      zeichneStadtfenster(6.35, 4.3, 1.3, 2.7, {
        form: "stich",
        g: 0.18,
        sprossen: "sechs",
        bank: false,
        dach: "gerade",
      }),
    ),
    zeichneGussbalkon(s, 5.6, 4.3, 2.8, DUNKEL, "#2c2e2c"),
  );
}

/**
 * The light triangle is smaller and starts 0.2 higher, so the dark one remains visible as a rim
 * around it.
 */
function frontispiz(s: Stadtstift, v: number): string {
  return reihe(
    s.eck(dreieck(4.9, 9.1, v, 1.9), DUNKEL),
    s.eck(dreieck(5.4, 8.6, v + 0.2, 1.35), HELL, false),
    zeichneOchsenauge(s, 7, v + 0.7, 0.35, 0.22, DUNKEL),
  );
}

export const zeichneNeuenburgerPierreJaune = stadtzeichner("haus-neuchatel", 14, (s, zufall) => {
  const stein = waehleAus(zufall, ["#d4b66c", "#cfae62", "#d9bd7a", "#cba862"]);
  const dach = waehleAus(zufall, ["#7e4a36", "#8a5238", "#74503e"]);
  const geschosse = waehleAus(zufall, [2, 2, 3]);
  const mitGiebel = zufall() < 0.6;
  // null means no shutters: stichbogenfenster then switches them off for every row. The ground
  // floor has none in either case.
  const laden = waehleAus(zufall, [null, "#7a8079", "#8a8e84"]);
  const mansarde = zufall() < 0.5;
  const kranz = PARTERRE + 3.6 * geschosse + 0.4;
  const fuss = kranz + 0.02;
  // The mansard ridge is 1 lower than the other one, and its chimneys are 1 shorter, so both kinds
  // end 0.6 above the ridge.
  const first = fuss + (mansarde ? 4.4 : 5.4);
  const lukarne = { wand: HELL, dach, form: "stich", fw: 0.95 } as const;
  return reihe(
    mauerwerk(s, kranz, stein),
    stichbogenfenster(s, geschosse, laden),
    portal(s),
    zeichneGurtgesims(s, 3.8, 0.22, DUNKEL, 0.05, 0.6, 13.4),
    zeichneBalustrade(s, kranz - 0.3, DUNKEL, "#00000024"),
    mansarde ? zeichneMansarddach(s, 0, s.W, fuss, fuss + 3.4, first, dach) : zeichneStadtdach(s, fuss, first, dach),
    zeichneBrandmauern(s, fuss, first, "#b39a68"),
    je([ACHSEN[0], ACHSEN[4]], (u) => zeichneLukarne(s, u - 0.2, fuss + 0.6, 1.55, 2, lukarne)),
    mitGiebel ? frontispiz(s, fuss) : zeichneLukarne(s, 6.2, fuss + 0.6, 1.6, 2.1, { ...lukarne, fw: 1 }),
    je([2.8, 10.6], (u) => zeichneStadtkamin(s, u, fuss + 2.8, mansarde ? 2.2 : 3.2, "#b8a37a")),
  );
});

// Schlote mit eigenem Kopf, ab der Mitte des Jahrhunderts.
import { heller, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  drehkoerper,
  feld,
  gruppe,
  gruppeMit,
  linie,
  pfad,
  senkrecht,
  svg,
  trapez,
  umAchse,
  waagrecht,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Lokzeichnung, Strecke } from "../lokzeichnung.ts";
import { rauchkammerScheitel } from "../zeichner.ts";
import { type Schlotmasse, schlotgruppe } from "./schlot.ts";

/**
 * kopfB is a half-width measured from the axis x, as b is for the shaft, so the head spans 2 *
 * kopfB.
 */
interface Glockenkopf extends Schlotmasse {
  form: "glockenkopf";
  kopfB: number;
  /** Höhe des Kopfs und Abstand des Stoßrings darunter */
  kopf?: number;
  /**
   * Measured downwards from the lower end of the head, not from kopfY. With both defaults the
   * ring's top edge lies at kopfY + 3.4 + 2.4, that is 5.8 below the mouth.
   */
  stoss?: number;
}

/**
 * The funnel narrows from half-width weit at the rim to 1.1 * b at kegel. kegel is an absolute
 * height and has to lie below the rim, so it must be greater than kopfY + 1.2.
 */
interface Trichterdeckel extends Schlotmasse {
  form: "trichterdeckel";
  /** Hier beginnt der Trichter, so weit wird er. */
  kegel: number;
  weit: number;
}

/**
 * The front and rear edges are absolute x positions, because this shape is not symmetric about x.
 */
interface Keil extends Schlotmasse {
  form: "keil";
  vornOben: number;
  vornFuss?: number;
  hinten: number;
  /**
   * The lid's lower edge is fixed at kopfY + 0.1, so oben must be smaller than that for the lid to
   * have any height.
   */
  deckel?: Strecke & { oben: number };
}

export type Formschlot =
  (Schlotmasse & { form: "lippe" }) | (Schlotmasse & { form: "ofenrohr" }) | Glockenkopf | Trichterdeckel | Keil;

/**
 * Later parts paint over earlier ones. The lip reaches down to kopfY + 1.6 while the shaft starts
 * at kopfY + 1.4, and this overlap of 0.2 hides the joint.
 */
export function zeichneLippenschlot({ x, b, kopfY }: Schlotmasse, f: Lokfarben, w: number, fuss: number): string {
  const blech = voll(f.schlot, w);
  const licht = heller(f.schlot, 0.2);
  return gruppe(
    "schlot",
    drehkoerper(x, blech, [1.9 * b, fuss], [1.1 * b, fuss - 0.6, 1.05 * b, fuss - 2.6]),
    umAchse(x, b, kopfY + 1.4, fuss - 2.6, blech),
    umAchse(x, 1.1 * b, kopfY + 5.2, kopfY + 5.9, flaeche(licht, 0.6)),
    umAchse(x, 1.45 * b, kopfY, kopfY + 1.6, blech, 0.5),
    senkrecht(x + 0.5 * b, kopfY + 3, fuss - 4, stumpf(licht, 0.7, 0.65)),
    feld(x - b + 0.05, x - 0.45 * b + 0.05, kopfY + 1.6, fuss - 2.8, flaeche(f.kontur, 0.22)),
  );
}

export function zeichneGlockenkopfschlot(schlot: Glockenkopf, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY, kopfB, kopf = 3.4, stoss = 2.4 } = schlot;
  const { grund, licht } = schattiere(f.schlot);
  // The shaft ends here and the head begins. For kopfY = 10 and the defaults, hals is 13.4 and the
  // ring sits at 15.8; changing kopf therefore moves the ring as well.
  const hals = kopfY + kopf;
  const ring = hals + stoss;
  return schlotgruppe(
    x,
    kopfB,
    kopfY,
    drehkoerper(x, voll(grund, w), [2 * b, fuss + 0.2], [1.15 * b, fuss - 0.4, 1.15 * b, fuss - 2.4]),
    umAchse(x, b, hals, fuss - 2.4, voll(grund, w)),
    umAchse(x, 1.25 * b, fuss - 3.2, fuss - 2.3, fein(grund, w), 0.3),
    senkrecht(x + 0.45 * b, hals + 0.8, fuss - 3.6, stumpf(licht, 0.6, 0.7)),
    feld(x - b + 0.05, x - 0.5 * b + 0.05, hals + 0.2, fuss - 2.6, flaeche(UMRISS_FARBE, 0.22)),
    umAchse(x, 1.1 * b, ring, ring + 0.55, fein(grund, w), 0.15),
    waagrecht(x - b, x + b, ring + 0.12, stumpf(licht, 0.14)),
    drehkoerper(x, voll(grund, w), [b, hals + 0.6], [b, hals - 0.2, kopfB, hals - 0.6], [kopfB, kopfY + 0.4]),
    umAchse(x, kopfB + 0.2, kopfY, kopfY + 0.8, fein(grund, w), 0.3),
    senkrecht(x + 0.55 * kopfB, kopfY + 1.1, hals - 0.6, stumpf(licht, 0.45, 0.7)),
  );
}

/**
 * The cap rises 0.4 above kopfY, so the mouth handed to schlotgruppe uses that height and the
 * cap's half-width of 1.18 * b instead of the plain shaft values.
 */
export function zeichneOfenrohrschlot({ x, b, kopfY }: Schlotmasse, f: Lokfarben, w: number, fuss: number): string {
  const blech = voll(f.schlot, w);
  return schlotgruppe(
    x,
    1.18 * b,
    kopfY - 0.4,
    umAchse(x, b, kopfY + 1, fuss, blech),
    umAchse(x, 1.35 * b, fuss - 3.4, fuss, blech, 0.8),
    umAchse(x, 1.18 * b, kopfY - 0.4, kopfY + 1.2, blech, 0.5),
    senkrecht(x + 0.45 * b, kopfY + 3, fuss - 4, stumpf(heller(f.schlot, 0.25), 0.7, 0.7)),
    feld(x - b + 0.05, x - 0.45 * b + 0.05, kopfY + 1.2, fuss - 3.6, flaeche(f.kontur, 0.22)),
  );
}

export function zeichneTrichterdeckelschlot(schlot: Trichterdeckel, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY, kegel, weit } = schlot;
  const blech = voll(f.schlot, w);
  // The lid is a quadratic curve from rim to rim with its control point at kopfY - 1.2. Its crest
  // lies halfway between the two heights, (kopfY + 1.2 + kopfY - 1.2) / 2, so the lid peaks
  // exactly at kopfY.
  const rand = kopfY + 1.2;
  return schlotgruppe(
    x,
    weit,
    rand,
    umAchse(x, b, kegel, fuss, blech),
    umAchse(x, 1.5 * b, fuss - 2.6, fuss, blech, 0.6),
    umAchse(x, 1.35 * b, kegel - 0.2, kegel + 1.1, fein(f.schlot, w), 0.4),
    trapez(x, rand, weit, kegel, 1.1 * b, blech),
    pfad(svg`M${x - 0.9 * weit} ${rand}Q${x} ${kopfY - 1.2} ${x + 0.9 * weit} ${rand}Z`, blech),
    linie(x - 0.55 * weit, kopfY + 2.2, x - 0.6 * b, kegel - 0.6, stumpf(heller(f.schlot, 0.25), 0.7, 0.6)),
  );
}

export function zeichneKeilschlot(schlot: Keil, f: Lokfarben, w: number, m: Lokzeichnung): string {
  // Without vornFuss the front foot is placed 0.3 ahead of the wind ring, or of x - 4 if there is
  // none: x = 20 gives 15.7.
  const { vornOben, hinten, kopfY, deckel, vornFuss = (m.wind?.ring ?? schlot.x - 4) - 0.3 } = schlot;
  const blech = schattiere(f.schlot);
  const scheitel = rauchkammerScheitel(m);
  // The rear wall comes down to the top of the casing when there is one, otherwise to the smokebox
  // crown.
  const mantel = m.wind?.mantelOben ?? scheitel;
  // The outline runs back along the top, down the rear edge, forward along the foot and up by 0.5.
  // Closing the path then draws the sloping front edge from vornFuss to vornOben.
  const keil = svg`M${vornOben} ${kopfY + 0.5}H${hinten}V${mantel + 0.3}L${hinten + 0.3} ${scheitel + 0.6}H${vornFuss}v-0.5Z`;
  // The mouth is written out as front edge, rear edge and height, since an axis with a half-width
  // could not describe this lopsided opening.
  return gruppeMit(
    svg`class="schlot schlot--keil" data-muendung="${vornOben} ${hinten} ${kopfY}"`,
    pfad(keil, voll(blech.grund, w)),
    linie(vornOben + 0.5, kopfY + 1.4, vornFuss + 0.6, scheitel - 0.4, stumpf(blech.licht, 0.6, 0.6)),
    senkrecht(hinten - 0.5, kopfY + 1.4, mantel - 0.2, stumpf(blech.schatten, 0.7, 0.6)),
    feld(vornOben - 0.4, hinten + 0.4, kopfY, kopfY + 1, fein(blech.grund, w), 0.3),
    waagrecht(vornOben, hinten, kopfY + 0.25, stumpf(blech.licht, 0.25)),
    deckel && feld(deckel.von, deckel.bis, deckel.oben, kopfY + 0.1, fein(f.lokDunkel, w), 0.2),
    waagrecht(vornOben + 0.2, hinten - 0.2, kopfY + 1.2, stumpf(f.linie, 0.2)),
  );
}

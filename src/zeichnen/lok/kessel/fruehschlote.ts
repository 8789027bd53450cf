// Die hohen Schlote der ersten zwanzig Jahre.
import { heller, messingFarbe, messingFarbeLok, mischeFarbe, schattiere, UMRISS_FARBE } from "../../fahrzeug/farben.ts";
import {
  drehkoerper,
  feld,
  gruppe,
  linie,
  mittig,
  type Paar,
  pfad,
  reihe,
  senkrecht,
  svg,
  trapez,
  umAchse,
  verteile,
  waagrecht,
  wegDurch,
} from "../../fahrzeug/formen.ts";
import { fein, flaeche, mitKlasse, strich, stumpf, voll } from "../../fahrzeug/stile.ts";
import type { Lokfarben } from "../anstrich/farbverweis.ts";
import type { Hoehen } from "../lokzeichnung.ts";
import { bauteil } from "../zeichner.ts";
import { type Schlotmasse, schlotgruppe } from "./schlot.ts";

interface Krone extends Schlotmasse {
  form: "krone";
  /**
   * The chamber has no front edge of its own: it starts at x - b, flush with the shaft, and bis is
   * its absolute rear edge.
   */
  kammer: Hoehen & { bis: number };
  /** Höhen über der Kammer */
  naehte?: readonly number[];
  blaetter?: number;
  /**
   * A distance below kopfY, whereas schaftBis is an absolute height.
   */
  schaftAb?: number;
  schaftBis: number;
}

interface Ringtrichter
  extends Schlotmasse,
    Partial<Record<"fussB" | "muendungB" | "trichterB" | "randB" | "trichter", number>> {
  form: "ringtrichter";
  /**
   * Absolute heights of the upper edges; the rings extend 0.7 downwards from there.
   */
  ringe?: readonly number[];
}

interface Teller extends Schlotmasse {
  form: "teller";
  fussB?: number;
  /** Halbmesser des Tellers als Vielfaches von `b` */
  teller?: number;
  /**
   * Distance from kopfY down to the middle of the ring, not an absolute height.
   */
  ringAb?: number;
}

interface Trompete extends Schlotmasse {
  form: "trompete";
  trompeteB: number;
  trompeteFuss: number;
}

interface Trichter extends Schlotmasse {
  form: "trichter";
  /** Höhe und Halbmesser, vom Fuß aufwärts */
  profil: readonly Paar[];
  /** Abstand von der Achse und Höhe */
  licht: readonly Paar[];
  /**
   * Here, as in licht, the first number is an offset from x: negative values lie towards the
   * front, positive ones towards the rear.
   */
  schatten: readonly Paar[];
  ring: number;
  kragen: number;
  /** Fuß und Rand des Funkenfängers */
  hut: Paar;
  muendungB: number;
}

export type Fruehschlot = Krone | Ringtrichter | Teller | Trompete | Trichter;

/** Ein eigenes Bauteil, damit der Schaft hinter dem Kessel durchgeht. */
export const zeichneKaminschaft = bauteil("kamin", (kamin, f, w) => {
  // The same kamin entry also feeds zeichneKamin, so the other forms must yield nothing here or
  // they would get a second shaft.
  if (kamin.form !== "krone") return "";
  // With the default of 2.4 the shaft ends 0.2 above the base line of the crown leaves at kopfY +
  // 2.6, so their bases overlap its upper edge.
  const { x, b, kopfY, schaftAb = 2.4, schaftBis } = kamin;
  return umAchse(x, b, kopfY + schaftAb, schaftBis, mitKlasse("schlotschaft", voll(f.schlot, w)));
});

/**
 * Draws the chamber, seams, highlights and crown but no shaft; that comes from zeichneKaminschaft.
 * Both read x, b and kopfY from the same entry, so they line up only while they use these alike.
 */
export function zeichneKronenschlot(
  { x, b, kopfY, kammer, naehte = [], blaetter = 6 }: Krone,
  f: Lokfarben,
  w: number,
) {
  const dunkel = mischeFarbe(f.schlot, f.kontur, 0.22);
  const reif = kopfY + 2.6;
  const vorn = x - b;
  // Just the lower front corner is rounded, with a radius of 2.2. The chamber must be taller than
  // that, or the front edge would run upwards before the curve.
  const knie = svg`M${vorn} ${kammer.oben}V${kammer.unten - 2.2}q0 2.2 2.2 2.2H${kammer.bis}V${kammer.oben}Z`;
  const blatt = (mitte: number) => {
    // Leaves lean outwards in proportion to their distance from the axis: one standing 2 behind x
    // has its tip moved another 0.7 to the rear, and one on the axis stays upright.
    const neigung = 0.35 * (mitte - x);
    const halb = 0.27 * b;
    // The control points lie 1.25 times as far out as the base corners, which makes the leaf
    // bulge, and follow 0.4 of the tip's lean. For b = 2 the base reaches 0.54 to either side and
    // the control points 0.675.
    const bauch = (seite: number) => svg`${mitte + seite * 1.25 * halb + 0.4 * neigung} ${kopfY + 1.1}`;
    return svg`M${mitte - halb} ${reif}Q${bauch(-1)} ${mitte + neigung} ${kopfY}Q${bauch(1)} ${mitte + halb} ${reif}Z`;
  };
  // The band comes last because it has to cover the bases of the leaves, which end at reif; it
  // spans reif - 0.1 to reif + 0.7.
  return gruppe(
    "schlot",
    pfad(knie, fein(mischeFarbe(f.rahmen, f.kontur, 0.2), w)),
    feld(vorn - 0.3, kammer.bis, kammer.oben - 0.6, kammer.oben + 0.2, fein(dunkel, w), 0.3),
    naehte.map((hoch) => mittig(x, kammer.oben - hoch, 2 * b + 0.3, 0.55, fein(dunkel, w))),
    senkrecht(x - 0.45 * b, kopfY + 4, kammer.oben - 1.4, stumpf(heller(f.schlot, 0.45), 0.7, 0.8)),
    senkrecht(x + 0.6 * b, kopfY + 4, kammer.oben - 1.4, stumpf(dunkel, 0.6, 0.7)),
    pfad(reihe(verteile(x - 1.3 * b, x + 1.3 * b, blaetter).map(blatt)), fein(f.schlot, w)),
    umAchse(x, b + 0.25, reif - 0.1, reif + 0.7, fein(dunkel, w), 0.3),
  );
}

/**
 * The widths that have defaults are absolute half-widths and do not scale with b. A much thicker
 * shaft therefore needs its own fussB, trichterB and randB, or the funnel no longer flares.
 */
export function zeichneRingtrichterschlot(schlot: Ringtrichter, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY, fussB = 2.2, muendungB = 1.9, trichterB = 2.4, randB = 2.55, trichter = 3.2 } = schlot;
  const blech = schattiere(f.schlot);
  const messing = schattiere(messingFarbe(f));
  // Joint between the sheet-metal shaft and the brass funnel: kopfY = 10 gives 13.2 by default.
  // The funnel starts 0.2 lower to overlap the shaft, so it has to be drawn after it.
  const hals = kopfY + trichter;
  return schlotgruppe(
    x,
    muendungB,
    kopfY,
    drehkoerper(x, fein(blech.grund, w), [fussB, fuss], [b, fuss - 0.4, b, fuss - 1.6]),
    umAchse(x, b, hals, fuss - 1.6, voll(blech.grund, w)),
    senkrecht(x + 0.5, hals + 1, fuss - 2.4, stumpf(blech.licht, 0.45, 0.7)),
    schlot.ringe?.map((y) => umAchse(x, b + 0.15, y, y + 0.7, fein(messing.grund, w))),
    drehkoerper(x, fein(messing.grund, w), [b, hals + 0.2], [b, kopfY + 1, trichterB, kopfY + 0.4]),
    pfad(svg`M${x + 0.5} ${hals}Q${x + 0.7} ${kopfY + 1.3} ${x + 1.8} ${kopfY + 0.8}`, strich(messing.licht, 0.35)),
    umAchse(x, randB, kopfY, kopfY + 0.6, fein(messing.grund, w), 0.25),
  );
}

/**
 * The shaft tapers from b at the foot to 0.86 * b below the plate. The plate is a multiple of b,
 * so b = 2 gives a half-width of 4.5, and its rim stands 1.1 above kopfY, which is why the mouth
 * is reported at that height.
 */
export function zeichneTellerschlot(schlot: Teller, f: Lokfarben, w: number, fuss: number): string {
  const { x, b, kopfY, fussB = 2.2, teller = 2.25, ringAb = 9 } = schlot;
  const blech = voll(f.schlot, w);
  return schlotgruppe(
    x,
    0.9 * b,
    kopfY - 1.1,
    trapez(x, kopfY + 2.6, 0.86 * b, fuss, b, blech),
    drehkoerper(x, blech, [fussB, fuss], [b, fuss - 0.4, b, fuss - 1.9]),
    mittig(x, kopfY + ringAb, 2.3 * b, 1.3, fein(f.schlot, w)),
    trapez(x, kopfY, teller * b, kopfY + 2.8, 0.9 * b, blech),
    umAchse(x, teller * b, kopfY - 1.1, kopfY + 0.3, blech, 0.5),
  );
}

export function zeichneTrompetenschlot(schlot: Trompete, f: Lokfarben, w: number, fuss: number): string {
  // trompeteFuss is an absolute height at which sheet metal changes to brass; it must lie below
  // kopfY + 1, where the flare begins to open.
  const { x, b, kopfY, trompeteB: weit, trompeteFuss: hals } = schlot;
  const blech = schattiere(f.schlot);
  const messing = schattiere(messingFarbeLok(f));
  const glanz = svg`M${x + 0.5 * b} ${hals - 0.2}Q${x + 0.6 * b} ${kopfY + 1.4} ${x + 0.75 * weit} ${kopfY + 0.95}`;
  // The collar around hals is drawn after both the shaft and the trumpet, so it covers their
  // joint. The mouth is given as 0.8 of the trumpet's half-width, narrower than the rim.
  return schlotgruppe(
    x,
    0.8 * weit,
    kopfY,
    drehkoerper(x, voll(blech.grund, w), [1.8 * b, fuss], [1.05 * b, fuss - 0.5, 1.05 * b, fuss - 2]),
    umAchse(x, b, hals, fuss - 2, voll(blech.grund, w)),
    senkrecht(x + 0.45 * b, hals + 1, fuss - 3, stumpf(blech.licht, 0.6, 0.7)),
    feld(x - b, x - 0.5 * b, hals + 0.2, fuss - 2, flaeche(UMRISS_FARBE, 0.2)),
    umAchse(x, 1.25 * b, fuss - 3, fuss - 2, fein(blech.grund, w), 0.3),
    drehkoerper(x, voll(messing.grund, w), [b, hals + 0.3], [b, kopfY + 1, weit, kopfY + 0.5]),
    pfad(glanz, strich(messing.licht, 0.45)),
    umAchse(x, 1.1 * b, hals - 0.1, hals + 0.7, fein(messing.schatten, w)),
    umAchse(x, weit + 0.15, kopfY, kopfY + 0.7, fein(messing.grund, w), 0.3),
  );
}

/**
 * The outline comes from profil, hut, ring and kragen, with fixed half-widths for the fittings. b
 * and kopfY are not read here, so changing them does not alter this drawing.
 */
export function zeichneTrichterschlot(schlot: Trichter, f: Lokfarben, w: number, fuss: number): string {
  const { x, ring, kragen } = schlot;
  // Both are absolute heights, the foot first and therefore the larger number; rand also serves as
  // the height of the mouth.
  const [hutFuss, rand] = schlot.hut;
  const blech = schattiere(f.schlot);
  const messing = schattiere(messingFarbe(f));
  // The profile stores height before half-width, but drehkoerper takes half-width first, so the
  // pairs are swapped: [30, 2.4] becomes [2.4, 30]. The first pair is the starting point at the
  // foot, so profil needs at least one entry and must keep its order from the bottom up.
  const [unterster, ...weitere] = schlot.profil.map(([y, halb]): Paar => [halb, y]);
  // Turns offsets from the axis into absolute positions, so the highlight and shadow lines move
  // along when x changes.
  const streif = (punkte: readonly Paar[], stil: string) => pfad(wegDurch(punkte.map(([dx, y]) => [x + dx, y])), stil);
  return schlotgruppe(
    x,
    schlot.muendungB,
    rand,
    trapez(x, fuss - 1, 2.1, fuss, 2.5, fein(messing.grund, w)),
    drehkoerper(x, voll(blech.grund, w), unterster, ...weitere),
    streif(schlot.licht, strich(blech.licht, 0.55, 0.75)),
    streif(schlot.schatten, stumpf(UMRISS_FARBE, 0.9, 0.18)),
    umAchse(x, 1.6, ring, ring + 0.9, fein(messing.grund, w), 0.2),
    waagrecht(x - 1.4, x + 1.4, ring + 0.25, stumpf(messing.licht, 0.18)),
    umAchse(x, 3.45, kragen, kragen + 0.8, fein(blech.grund, w), 0.3),
    trapez(x, hutFuss, 1.8, kragen + 0.2, 2, fein(blech.grund, w)),
    drehkoerper(x, fein(blech.grund, w), [1.8, hutFuss], [2.6, hutFuss - 0.8, 2.4, rand + 0.3]),
    umAchse(x, 2.5, rand, rand + 0.6, fein(blech.grund, w), 0.25),
    linie(x + 0.6, hutFuss - 0.3, x + 1.7, rand + 0.6, stumpf(blech.licht, 0.35, 0.7)),
  );
}

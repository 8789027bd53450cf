// Ein Vierbeiner von der Seite, aus den Maßen seiner Rasse.
import { fest } from "../pinsel/festzahl.ts";
import { baumStrichAttribute, ellipse, flaeche, fuerJedes, strich } from "../pinsel/formen.ts";
import { schablone } from "../pinsel/wege.ts";
import { zeichneHalsUndKopf } from "./hals.ts";
import type { Vierbeiner } from "./rassen.ts";
import { baueLeib, type Leib, rumpfUmriss, zeichneAbzeichen, zeichneLichtUndSchatten } from "./rumpf.ts";
import { bewegt, drehAnimation, type Tierauftrag } from "./tierauftrag.ts";

interface Beinpaar {
  /** Abstand von den Enden des Rumpfs, als Anteil seiner Länge */
  einzug: number;
  /**
   * Index into `fell.ton`: the far pair takes the dark shade and so recedes behind the near one.
   */
  ton: 0 | 1;
  /** Knie und erster Schritt weisen nach vorn oder nach hinten. */
  vor: 1 | -1;
}

/**
 * Far legs stand at 0.12 and 0.88 of the length, near ones at 0.18 and 0.82, so both pairs stay
 * visible. The opposite `vor` makes them swing against each other.
 */
const FERNE_BEINE: Beinpaar = { einzug: 0.12, ton: 0, vor: 1 };
const NAHE_BEINE: Beinpaar = { einzug: 0.18, ton: 1, vor: -1 };
const SCHRITT_GRAD = 9;
const SCHRITT_S = 1.1;

/**
 * For a dog the hoof shape serves as a paw in the dark shade of its coat.
 */
function huffarbe({ rasse, fell }: Leib): string {
  if (rasse.kopf === "hund") return fell.ton[0];
  return rasse.kopf === "pferd" ? "#2a221c" : "#2e2620";
}

/**
 * Draws one leg from the hip at `oben` to the ground at y: down the left side over knee and
 * fetlock, then up the right side.
 */
function zeichneTierbein(leib: Leib, x: number, oben: number, { ton, vor }: Beinpaar): string {
  const { rasse, y, h, w } = leib;
  const b = h * (rasse.schlank ? 0.1 : rasse.wolle ? 0.13 : 0.16);
  const knieX = x + 0.25 * vor * b;
  // The knee lies 55 percent of the way down, and is shifted sideways by a quarter of the leg's
  // width.
  const knieY = oben + 0.55 * (y - oben);
  const fessel = y - 0.25 * b;
  const umriss =
    fest`M${x - 0.55 * b} ${oben}Q${knieX - 0.42 * b} ${knieY - 0.3 * b} ${knieX - 0.3 * b} ${knieY}` +
    fest`L${x - 0.26 * b} ${fessel}L${x + 0.26 * b} ${fessel}L${knieX + 0.3 * b} ${knieY}` +
    fest`Q${knieX + 0.42 * b} ${knieY - 0.3 * b} ${x + 0.55 * b} ${oben}Z`;
  const bein = flaeche(umriss, leib.fell.ton[ton], baumStrichAttribute(w));
  // The legs of a small sheep end at the fetlock, without hooves.
  if (rasse.wolle && !leib.fein) return bein;
  // The hoof reaches up to 0.32 b, past the fetlock at 0.25 b, so no gap opens between them.
  const huf = schablone(x, y, 0.26 * b, b)("M-1.15,-.32 L1.2,-.32 L1.35,0 L-1.15,0 Z");
  return bein + flaeche(huf, huffarbe(leib), baumStrichAttribute(0.8 * w));
}

function zeichneBeine(leib: Leib, paar: Beinpaar): string {
  const schritt = SCHRITT_GRAD * paar.vor;
  return fuerJedes([paar.einzug, 1 - paar.einzug], (anteil) => {
    // The hip sits 0.08 h inside the trunk. It is also the pivot, so a swinging leg keeps its
    // upper end there.
    const huefte = { x: leib.hinten + anteil * leib.laenge, y: leib.bauch - 0.08 * leib.h };
    const bein = zeichneTierbein(leib, huefte.x, huefte.y, paar);
    const geht = leib.regt && leib.pose === "gehen";
    // Far legs swing 9, -9, 9 degrees and near ones -9, 9, -9, starting together, so the pairs
    // stay in step. Walking without `regt` shows straight legs.
    return geht ? bewegt(bein, drehAnimation(huefte, [schritt, -schritt, schritt], SCHRITT_S, 0)) : bein;
  });
}

function zeichneSchwanz({ rasse, fell, hinten, ruecken, laenge, h, w, regt, zufall }: Leib): string {
  const [dunkel, mittel, hell] = fell.ton;
  const umriss = baumStrichAttribute(w);
  const zart = baumStrichAttribute(0.7 * w);
  // Returns early: this patch is part of the rump and does not wag, so it takes no random numbers.
  if (rasse.schwanz === "spiegel") {
    return ellipse(hinten + 0.03 * laenge, ruecken + 0.16 * h, 0.05 * laenge, 0.1 * h, fell.spiegel ?? hell, zart);
  }
  const wurzel = { x: hinten + 0.02 * laenge, y: ruecken + 0.06 * h };
  const weg = schablone(wurzel.x, wurzel.y, laenge, h);
  // The entries are functions so that only the chosen tail is built.
  const schwanz = {
    quaste: () =>
      strich(weg("M0,0 q-.05,.3 -.03,.62"), mittel, Math.max(w, 0.035 * h)) +
      flaeche(schablone(wurzel.x - 0.05 * laenge, wurzel.y, h)("M0,.55 l-.03,.16 l.08,-.02 Z"), dunkel, zart),
    schweif: () => flaeche(weg("M0,0 Q-.14,.15 -.1,.6 L-.02,.55 Q-.05,.2 .03,.04 Z"), fell.mahne ?? dunkel, umriss),
    rute: () => flaeche(weg("M0,0 q-.15,.1 -.12,.45 q.06,-.05 .08,-.08 q0,-.25 .08,-.33 Z"), mittel, umriss),
    stummel: () => flaeche(weg("M0,0 l-.06,-.08 l.03,.12 Z"), mittel, zart),
  }[rasse.schwanz]();
  // Two draws give each animal its own pace and start, so a herd does not wag in unison.
  return regt ? bewegt(schwanz, drehAnimation(wurzel, [-8, 10, -8], 1.6 + 1.6 * zufall(), 3 * zufall())) : schwanz;
}

/**
 * The order of the sum is the depth of the picture: far legs and tail lie behind the trunk, near
 * legs on top. Light and markings must follow the second trunk fill, which would otherwise cover
 * them.
 */
export function zeichneVierbeiner(rasse: Vierbeiner, tier: Tierauftrag): string {
  const leib = baueLeib(rasse, tier);
  const rumpf = rumpfUmriss(leib);
  // Die Abzeichen würfeln zuerst: So hat ein Tier dieselben Flecken, ob es sich regt oder nicht.
  const abzeichen = zeichneAbzeichen(leib);
  return (
    zeichneBeine(leib, FERNE_BEINE) +
    zeichneSchwanz(leib) +
    flaeche(rumpf, tier.fell.ton[1], baumStrichAttribute(tier.w)) +
    zeichneHalsUndKopf(leib) +
    // Ein zweites Mal ohne Umriss, das deckt den Ansatz des Halses.
    flaeche(rumpf, tier.fell.ton[1]) +
    zeichneLichtUndSchatten(leib) +
    abzeichen +
    zeichneBeine(leib, NAHE_BEINE)
  );
}

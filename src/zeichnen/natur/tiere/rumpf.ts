// Der Rumpf eines Vierbeiners mit Licht, Schatten und Zeichnung.
import { fest } from "../pinsel/festzahl.ts";
import { ellipse, flaeche, strich, wiederholt } from "../pinsel/formen.ts";
import { schablone } from "../pinsel/wege.ts";
import type { Vierbeiner } from "./rassen.ts";
import { drehAttribut, type Tierauftrag } from "./tierauftrag.ts";

/**
 * The order for one animal, extended by the trunk's measures in picture units, so that trunk, legs
 * and tail work from the same numbers.
 */
export interface Leib extends Tierauftrag {
  rasse: Vierbeiner;
  laenge: number;
  tiefe: number;
  /** x am Schwanzende */
  hinten: number;
  /** y des Rückens und des Bauchs */
  ruecken: number;
  bauch: number;
}

/**
 * Since y grows downwards, the back is y - h and the depth comes to h * (1 - rasse.bauch). With x
 * = y = 0, h = 20 and Braunvieh: laenge 31, hinten -15.5, ruecken -20, bauch -9.2, tiefe 10.8.
 */
export function baueLeib(rasse: Vierbeiner, tier: Tierauftrag): Leib {
  const { x, y, h } = tier;
  const laenge = h * rasse.lang;
  const bauch = y - h * rasse.bauch;
  return { ...tier, rasse, laenge, tiefe: bauch - y + h, hinten: x - laenge / 2, ruecken: y - h, bauch };
}

/** Wege von 0 hinten bis 1 vorn, und in Widerristhöhen unter dem Rücken oder dem Bauch. */
const amRuecken = ({ hinten, ruecken, laenge, h }: Leib) => schablone(hinten, ruecken, laenge, h);
const amBauch = ({ hinten, bauch, laenge, h }: Leib) => schablone(hinten, bauch, laenge, h);

/**
 * Runs from the tail forward along the back, down the chest and back along the belly. The eight
 * points lie laenge / 7 apart, so a control point half a step behind, at laenge / 14, sits midway
 * and makes each curl even.
 */
function vliesUmriss({ hinten, ruecken, bauch, laenge, h }: Leib): string {
  const locke = laenge / 14;
  const oben = wiederholt(8, (j) => {
    const x = hinten + (j / 7) * laenge;
    // The sine arches the back: 0.04 h above the line at both ends, nearly 0.09 h in the middle.
    const y = ruecken - h * (0.04 + 0.05 * Math.sin((j / 7) * Math.PI));
    return fest`Q${x - locke} ${y - 0.09 * h} ${x} ${y}`;
  });
  const brust = fest`Q${hinten + 1.08 * laenge} ${(ruecken + bauch) / 2} ${hinten + 0.98 * laenge} ${bauch}`;
  const unten = wiederholt(8, (j) => {
    const x = hinten + (1 - j / 7) * laenge;
    // The belly is drawn from front to back, hence the plus sign before `locke`.
    return fest`Q${x + locke} ${bauch + 0.07 * h} ${x} ${bauch}`;
  });
  return fest`M${hinten} ${bauch - 0.1 * h}${oben}${brust}${unten}Z`;
}

export function rumpfUmriss(leib: Leib): string {
  if (leib.rasse.wolle) return vliesUmriss(leib);
  const ruecken = "M.1,.02 Q.22,-.08 .36,.03 Q.55,.08 .82,-.04";
  const brust = "Q1.02,.05 1.04,.5 Q1.02,1.05 .84,1";
  // Only the control point moves. The middle of the curve lands at about 1.1 depths, or 1.03 for
  // slender animals.
  const bauch = `Q.5,${leib.rasse.schlank ? 1.06 : 1.22} .2,.98`;
  const keule = "Q-.02,.95 -.03,.45 Q-.03,.04 .1,.02 Z";
  // Scaled by depth, not by h, so 1 is the belly line in any breed. The pieces must stay in this
  // order, as each starts where the last one ended.
  return schablone(leib.hinten, leib.ruecken, leib.laenge, leib.tiefe)(ruecken + brust + bauch + keule);
}

export function zeichneLichtUndSchatten(leib: Leib): string {
  const [dunkel, , hell] = leib.fell.ton;
  return (
    flaeche(amBauch(leib)("M.1,-.12 Q.5,-.05 .88,-.14 Q.9,0 .82,.005 Q.5,.06 .18,-.025 Z"), dunkel) +
    flaeche(amRuecken(leib)("M.12,.07 Q.4,.01 .75,.06 Q.5,.12 .12,.07 Z"), hell)
  );
}

function zeichneFlecken(leib: Leib, farbe: string): string {
  const { hinten, ruecken, laenge, tiefe, zufall } = leib;
  const zahl = leib.fell.viel ? 4 : 3;
  const flecken = wiederholt(zahl, (j) => {
    // Evenly spaced starts with a small shift keep the patches apart: three begin at 0.18, 0.40
    // and 0.61 of the length.
    const x = hinten + laenge * (0.18 + (0.65 * j) / zahl + (zufall() - 0.5) * 0.08);
    const y = ruecken + tiefe * (0.35 + 0.3 * zufall());
    const rx = laenge * (0.07 + 0.05 * zufall());
    const ry = tiefe * (0.18 + 0.12 * zufall());
    // drehAttribut starts with a space for use right behind a tag name; here it is passed as an
    // argument, so the space goes.
    return ellipse(x, y, rx, ry, farbe, drehAttribut({ x, y }, (zufall() - 0.5) * 40).trim());
  });
  return flecken + flaeche(amBauch(leib)("M.25,-.06 Q.5,-.12 .78,-.06 Q.5,.05 .25,-.06 Z"), farbe);
}

function zeichneLocken({ hinten, ruecken, laenge, tiefe, h, w, fell, zufall }: Leib): string {
  return wiederholt(6, () => {
    const weg = schablone(hinten + laenge * (0.15 + 0.7 * zufall()), ruecken + tiefe * (0.2 + 0.5 * zufall()), h);
    return strich(weg("M-.04,0 q.04,-.05 .08,0"), fell.ton[0], 0.7 * w);
  });
}

export function zeichneAbzeichen(leib: Leib): string {
  const { flecken, brust, streif } = leib.fell;
  const oben = amRuecken(leib);
  // The belly line in the units of `oben`, which count in h: 0.5 for the dog, whose belly lies at
  // half its height.
  const unten = leib.tiefe / leib.h;
  return (
    (flecken ? zeichneFlecken(leib, flecken) : "") +
    (brust ? flaeche(oben(`M.88,.2 Q1.03,.3 .95,${unten} Q.82,${unten - 0.15} .88,.2 Z`), brust) : "") +
    (streif ? strich(oben("M.1,.04 Q.5,0 .85,.04"), streif, 0.05 * leib.h) : "") +
    (leib.rasse.wolle && leib.fein ? zeichneLocken(leib) : "")
  );
}

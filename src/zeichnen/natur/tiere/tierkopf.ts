// Die Köpfe der Vierbeiner.
import { baumStrichAttribute, flaeche, kreis, type Ort, strich } from "../pinsel/formen.ts";
import { schablone } from "../pinsel/wege.ts";
import type { Kopfform, Vierbeiner } from "./rassen.ts";
import type { Tierauftrag } from "./tierauftrag.ts";

/** Wege und Punkte zählen vom Genick aus, in Kopflängen und Kopfhöhen. */
interface Kopf extends Tierauftrag {
  rasse: Vierbeiner;
  /**
   * Head height in picture units, for stroke widths that should grow with the head.
   */
  kopfH: number;
  /** `umriss` in Umrissbreiten */
  teil(weg: string, farbe: string, umriss?: number): string;
  /**
   * Unlike `umriss` in `teil`, the width is in picture units and is not scaled here.
   */
  zug(weg: string, farbe: string, breite: number): string;
  /** `r` als Anteil des Widerrists */
  punkt(u: number, v: number, r: number, farbe: string): string;
  /** Ein Punkt, der in kleinen Bildern entfällt. */
  auge(u: number, v: number, r: number, farbe?: string): string;
}

const SCHWARZ = "#1a1412";
const ELFENBEIN = "#e8dcc0";

/**
 * The muzzle lies over the face and the horn comes last, over the ear.
 */
function rind({ rasse, fell, teil, auge }: Kopf): string {
  const [dunkel, mittel] = fell.ton;
  // Only "eringer" gets the long, upswept shape; any other value takes the short one.
  const horn =
    rasse.horn === "eringer"
      ? "M.2,-.4 q.05,-.6 .4,-.7 l-.04,.18 q-.25,.08 -.26,.55 Z"
      : "M.2,-.4 q-.08,-.4 .08,-.55 l.04,.1 q-.08,.18 .06,.45 Z";
  return (
    teil("M-.1,-.35 L.55,-.45 Q.95,-.2 .98,.55 Q.8,.95 .5,.75 L-.05,.6 Z", fell.kopfWeiss ? "#f2ebe0" : mittel, 1) +
    teil("M.78,.2 Q1,.3 .98,.6 Q.85,.9 .62,.72 Z", fell.maul ?? "#5a4a40") +
    teil("M.12,-.2 l-.32,-.12 l.05,.32 Z", fell.kopfWeiss ? mittel : dunkel, 0.8) +
    auge(0.4, -0.05, 0.022) +
    teil(horn, ELFENBEIN, 0.8)
  );
}

function pferd({ fell, teil, auge }: Kopf): string {
  const [dunkel, mittel] = fell.ton;
  return (
    teil("M-.08,-.12 Q.3,-.2 .85,.38 Q.95,.52 .82,.6 Q.55,.55 .12,.32 Z", mittel, 1) +
    teil("M.02,-.1 l-.02,-.2 l.12,.16 Z", mittel, 0.8) +
    auge(0.28, 0.02, 0.018) +
    auge(0.8, 0.45, 0.012, dunkel)
  );
}

/**
 * One shape for both species; coat and breed fields make the difference.
 */
function ziegeUndGaemse({ rasse, fell, h, w, kopfH, teil, zug, auge }: Kopf): string {
  const [dunkel, mittel] = fell.ton;
  // The horn grows with h, and w is only a lower bound for tiny pictures. At h = 24 the chamois
  // gets 0.025 * 24 = 0.6; at h = 2 the outline is 0.08 wide, and 1.2 * 0.08 = 0.096 wins over
  // 0.05.
  const horn =
    rasse.horn === "gaemse"
      ? zug("M.12,-.45 l.02,-1.2 q.02,-.4 -.18,-.2", SCHWARZ, Math.max(1.2 * w, 0.025 * h))
      : zug("M.12,-.45 q-.1,-.9 -.4,-.8", "#8a7a62", Math.max(1.4 * w, 0.03 * h));
  return (
    teil("M-.05,-.4 Q.4,-.55 .85,.45 Q.75,.85 .5,.7 L0,.55 Z", fell.gesicht ?? mittel, 1) +
    (fell.streif ? zug("M0,-.1 Q.4,-.1 .78,.45", fell.streif, 0.32 * kopfH) : "") +
    teil("M.05,-.2 l-.3,.05 l.12,.3 Z", fell.abzeichen ?? dunkel, 0.7) +
    auge(0.32, -0.05, 0.02) +
    (rasse.bart ? teil("M.62,.7 l-.05,.7 l.12,-.6 Z", dunkel) : "") +
    horn
  );
}

/**
 * The tuft over the brow takes the light shade, and the eye is ivory because black would vanish on
 * the dark faces of the coats.
 */
function schaf({ fell, teil, auge }: Kopf): string {
  const gesicht = fell.gesicht ?? fell.ton[0];
  return (
    teil("M-.05,-.3 Q.5,-.6 .9,.5 Q.6,.9 .1,.6 Z", gesicht, 1) +
    teil("M.1,-.1 l-.35,.25 l.3,.12 Z", gesicht, 0.7) +
    teil("M-.1,-.2 Q.2,-.8 .4,-.3 Z", fell.ton[2], 0.8) +
    auge(0.42, 0, 0.02, ELFENBEIN)
  );
}

function reh({ fell, h, w, zufall, teil, zug, auge }: Kopf): string {
  // One draw decides on antlers, and it is made for every deer head. Moving it or adding draws
  // before it changes which seeds give a buck.
  const istBock = zufall() < 0.4;
  return (
    teil("M-.05,-.4 Q.5,-.6 .95,.45 Q.7,.85 .1,.55 Z", fell.ton[1], 1) +
    teil("M.85,.25 l.12,.2 l-.15,.25 Z", SCHWARZ) +
    teil("M.05,-.3 q-.1,-1.5 .28,-1.1 q-.05,.6 -.12,.95 Z", fell.ton[1], 0.8) +
    auge(0.35, -0.05, 0.026) +
    (istBock ? zug("M.18,-.45 l-.02,-1.4 M.17,-1.1 l.12,-.3", "#4a3220", Math.max(w, 0.022 * h)) : "")
  );
}

/**
 * The nose uses `punkt` and so stays in small pictures, while the eye and the spot above it go
 * through `auge` and drop out together.
 */
function hund({ fell, teil, punkt, auge }: Kopf): string {
  const [dunkel, mittel, hell] = fell.ton;
  return (
    teil("M-.1,-.5 Q.4,-.7 .55,-.1 L.95,.05 Q1,.55 .6,.55 L-.05,.6 Z", mittel, 1) +
    teil("M.5,-.1 L.95,.05 Q1,.55 .6,.55 Z", fell.brust ?? hell) +
    teil("M.05,-.4 q-.25,.1 -.2,.75 q.15,-.1 .25,-.55 Z", dunkel, 0.7) +
    punkt(0.95, 0.08, 0.03, "#141010") +
    auge(0.38, -0.2, 0.025) +
    auge(0.38, -0.45, 0.022, fell.brand)
  );
}

/** Länge und Höhe als Anteil des Widerrists */
const KOEPFE: Record<Kopfform, readonly [laenge: number, hoehe: number, zeichne: (kopf: Kopf) => string]> = {
  rind: [0.42, 0.24, rind],
  pferd: [0.42, 0.42, pferd],
  ziege: [0.4, 0.2, ziegeUndGaemse],
  gaemse: [0.4, 0.2, ziegeUndGaemse],
  schaf: [0.38, 0.22, schaf],
  reh: [0.32, 0.16, reh],
  hund: [0.42, 0.24, hund],
};

/**
 * Turns the neck point into the drawing tools that the head functions share, then calls the one
 * for this breed. The head functions work in their own units and need not know where the head
 * sits.
 */
export function zeichneTierkopf(rasse: Vierbeiner, tier: Tierauftrag, genick: Ort): string {
  const { h, w } = tier;
  const [laenge, hoehe, zeichne] = KOEPFE[rasse.kopf];
  // Length and height have separate scales, so a path may be stretched: at h = 20 a cow's head is
  // 8.4 by 4.8.
  const setze = schablone(genick.x, genick.y, laenge * h, hoehe * h);
  // Worked out by hand rather than by `setze`, so that a circle stays round in a stretched head. A
  // cow's eye at (0.4, -0.05) with h = 20 lies 3.36 ahead of the neck point and 0.24 above it,
  // with radius 0.44.
  const punkt: Kopf["punkt"] = (u, v, r, farbe) =>
    kreis(genick.x + u * laenge * h, genick.y + v * hoehe * h, r * h, farbe);
  return zeichne({
    ...tier,
    rasse,
    kopfH: hoehe * h,
    // No `umriss`, or 0, means a plain fill without a stroke.
    teil: (weg, farbe, umriss) => flaeche(setze(weg), farbe, umriss ? baumStrichAttribute(umriss * w) : ""),
    zug: (weg, farbe, breite) => strich(setze(weg), farbe, breite),
    punkt,
    // The default colour also steps in when a caller passes undefined, as the dog does without
    // `brand`.
    auge: (u, v, r, farbe = SCHWARZ) => (tier.fein ? punkt(u, v, r, farbe) : ""),
  });
}

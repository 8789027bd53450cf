/*
 * Draws a chicken from the side as a string of SVG shapes. zeichneHuhn places legs, trunk, wing
 * and tail as fractions of h and hands the same order to zeichneKopf for the head. Later shapes
 * cover earlier ones, so the trunk hides the tops of the legs.
 */
import { baumStrichAttribute, flaeche, strich } from "../pinsel/formen.ts";
import { schablone } from "../pinsel/wege.ts";
import { bewegt, drehAnimation, gedreht, type Tierauftrag } from "./tierauftrag.ts";

const PICKT_GRAD = 55;

function zeichneKopf({ x, y, h, w, fell, pose, regt, zufall }: Tierauftrag): string {
  const weg = schablone(x + 0.3 * h, y - 0.85 * h, h);
  const kopf =
    flaeche(weg("M-.15,.3 L-.08,0 Q.08,-.15 .12,.05 L.02,.3 Z"), fell.ton[1], baumStrichAttribute(w)) +
    flaeche(weg("M-.05,-.08 q.05,-.12 .14,-.02 l-.04,.06 Z"), fell.kamm ?? fell.ton[0]) +
    flaeche(weg("M.12,0 l.09,.03 l-.08,.04 Z"), "#d8a83a");
  if (pose !== "grasen") return kopf;
  // Pivot for pecking: with x = y = 0 and h = 6 it lies at (1.2, -3.3).
  const hals = { x: x + 0.2 * h, y: y - 0.55 * h };
  if (!regt) return gedreht(kopf, hals, PICKT_GRAD);
  // First and last angle are equal, so the loop repeats without a jump.
  return bewegt(kopf, drehAnimation(hals, [PICKT_GRAD, 0, PICKT_GRAD], 1.4 + zufall(), 2 * zufall(), "0;0.5;1"));
}

export function zeichneHuhn(huhn: Tierauftrag): string {
  const { x, y, h, w } = huhn;
  const [dunkel, mittel, hell] = huhn.fell.ton;
  const weg = schablone(x, y - 0.5 * h, h);
  const beine = weg("M-.05,.5 l-.04,-.3 M.1,.5 l-.02,-.3");
  const rumpf = weg("M-.35,-.3 Q-.55,-.45 -.45,-.05 Q-.4,.3 .05,.3 Q.35,.25 .3,-.1 Q.05,-.25 -.35,-.3 Z");
  const fluegel = weg("M-.2,.05 Q0,-.1 .15,.08 Q0,.2 -.2,.05 Z");
  const schwanz = weg("M-.4,-.2 l-.1,-.25 l.15,.1 Z");
  return (
    strich(beine, "#c89a3a", Math.max(w, 0.04 * h)) +
    flaeche(rumpf, mittel, baumStrichAttribute(w)) +
    flaeche(fluegel, dunkel) +
    zeichneKopf(huhn) +
    flaeche(schwanz, hell, baumStrichAttribute(0.7 * w))
  );
}

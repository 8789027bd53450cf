// Hals und Kopf eines Vierbeiners; zum Grasen senken sie sich zusammen.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { baumStrichAttribute, flaeche, type Ort, strich } from "../pinsel/formen.ts";
import { kurve, schablone } from "../pinsel/wege.ts";
import type { Kopfform } from "./rassen.ts";
import type { Leib } from "./rumpf.ts";
import { bewegt, drehAnimation, gedreht } from "./tierauftrag.ts";
import { zeichneTierkopf } from "./tierkopf.ts";

interface Halsform {
  /** über der Waagrechten */
  grad: number;
  /** Dicke am Rumpf, als Anteil seiner Tiefe */
  unten: number;
  /** Dicke am Kopf, als Anteil des Widerrists */
  oben: number;
  /** So weit reicht der Kopf über den Hals hinaus. */
  kopf: number;
  /** Um mehr Grad dreht sich der Kopf beim Grasen nicht. */
  nicken: number;
}

const HAELSE: Record<Kopfform, Halsform> = {
  rind: { grad: 22, unten: 0.78, oben: 0.17, kopf: 0.42, nicken: 60 },
  pferd: { grad: 58, unten: 0.62, oben: 0.13, kopf: 0.48, nicken: 42 },
  ziege: { grad: 38, unten: 0.78, oben: 0.12, kopf: 0.4, nicken: 55 },
  gaemse: { grad: 50, unten: 0.78, oben: 0.12, kopf: 0.4, nicken: 50 },
  schaf: { grad: 45, unten: 0.78, oben: 0.12, kopf: 0.38, nicken: 50 },
  reh: { grad: 55, unten: 0.5, oben: 0.08, kopf: 0.32, nicken: 55 },
  hund: { grad: 32, unten: 0.78, oben: 0.12, kopf: 0.42, nicken: 55 },
};

/**
 * Draws the neck in its raised position; turning it is left to the caller. Also returns the point
 * where the head is attached and about which it later turns.
 */
function zeichneHals(leib: Leib, form: Halsform, ansatz: Ort, laenge: number): { hals: string; genick: Ort } {
  const { rasse, fell, h, w } = leib;
  const [sin, cos] = [Math.sin(form.grad * GRAD), Math.cos(form.grad * GRAD)];
  const unten = leib.tiefe * form.unten;
  const oben = h * form.oben;
  const beide = unten + oben;
  /** `laengs` von 0 am Rumpf bis 1, `quer` zur Kehle hin */
  const bei = (laengs: number, quer: number): Ort => ({
    x: ansatz.x + cos * laenge * laengs + sin * quer,
    y: ansatz.y - sin * laenge * laengs + cos * quer,
  });

  // Negative `quer` is the crest, positive the throat. The throat curve runs back from the head to
  // the trunk, so both join into one outline.
  const kamm = kurve(bei(0, -unten / 2), bei(0.5, -0.32 * beide), bei(1, -oben / 2));
  const kehle = kurve(bei(1, oben / 2), bei(0.5, 0.3 * beide), bei(0, unten / 2));
  // `slice(1)` drops the throat's `M`, so `L` continues the outline; a second `M` would split the
  // shape in two.
  let bild = flaeche(`${kamm}L${kehle.slice(1)}Z`, fell.ton[1], baumStrichAttribute(w));
  if (rasse.kopf === "rind") {
    const wamme = { x: bei(0.5, 0.55 * unten).x, y: bei(0.5, 0.6 * unten).y };
    bild += strich(kurve(bei(0, 0.45 * unten), wamme, bei(1, 0.4 * oben)), fell.ton[0], 0.35 * oben);
  }
  if (rasse.maehne) {
    // Lies slightly inside the crest so that the thick stroke sits on the neck. A coat without its
    // own mane colour uses its dark tone.
    const maehne = kurve(bei(0, -0.42 * unten), bei(0.5, -0.33 * beide), bei(1, -0.4 * oben));
    bild += strich(maehne, fell.mahne ?? fell.ton[0], 0.45 * oben);
  }
  if (rasse.glocke && leib.fein) {
    const { x, y } = bei(0.5, 0.28 * beide);
    bild += flaeche(schablone(x, y, h)("M0,0 l-.045,.13 l.1,0 Z"), "#c8a040", baumStrichAttribute(0.7 * w));
  }
  // Set back from the end of the neck by 0.6 of its thickness there, so the head overlaps the neck
  // when it turns.
  return { hals: bild, genick: bei(1 - (0.6 * oben) / laenge, 0) };
}

export function zeichneHalsUndKopf(leib: Leib): string {
  const { rasse, y, h, zufall } = leib;
  const form = HAELSE[rasse.kopf];
  const ansatz = { x: leib.hinten + 0.86 * leib.laenge, y: leib.ruecken + 0.42 * leib.tiefe };
  // Part of the length depends on the depth of the trunk, because the neck starts inside it, not
  // at its edge.
  const laenge = h * rasse.hals + 0.45 * leib.tiefe;
  const { hals, genick } = zeichneHals(leib, form, ansatz, laenge);
  const kopf = zeichneTierkopf(rasse, leib, genick);
  if (leib.pose !== "grasen") return gedreht(hals + kopf, ansatz, 0);

  // Sine of the angle below the horizontal at which the nape hangs 0.8 head lengths above `y`.
  const hinab = (y - 0.8 * h * form.kopf - ansatz.y) / laenge;
  // The clamp keeps `asin` from giving NaN when the neck is too short to reach. `form.grad` is
  // added because the neck was drawn raised: with `hinab` at 0.5 a cow turns 30 + 22 = 52 degrees,
  // a horse 30 + 58 = 88. The cow stays under its `nicken` of 60, so its head needs no
  // counter-turn; the horse's turns back by 46.
  const gesenkt = Math.asin(Math.max(-1, Math.min(1, hinab))) / GRAD + form.grad;
  // Wer den Hals steil trägt, streckt unten das Genick; sonst zeigte das Maul auf die Hufe.
  const gestreckt = Math.min(0, form.nicken - gesenkt);
  // The head turns about the nape first, then the whole neck about its base. In the other order
  // `genick` would no longer match the turned neck.
  if (!leib.regt) return gedreht(hals + gedreht(kopf, genick, gestreckt), ansatz, gesenkt);

  // Only a grazing animal that moves draws these two numbers, duration before start. Changing that
  // shifts whatever is drawn later from the same source.
  const [dauerS, beginnS] = [6 + 5 * zufall(), 6 * zufall()];
  // The head stays down until 0.55 of the cycle, is up from 0.65 to 0.85 and then sinks again.
  // Neck and head share duration and start, so the counter-turn keeps in step.
  const grase = (glied: string, um: Ort, grad: number) =>
    bewegt(glied, drehAnimation(um, [grad, grad, 0, 0, grad], dauerS, beginnS, "0;0.55;0.65;0.85;1"));
  return grase(hals + grase(kopf, genick, gestreckt), ansatz, gesenkt);
}

// Die Männer des Bautrupps, jeder um seinen eigenen Ursprung gezeichnet.
import { GRAD } from "../../../zug/grund/kreis.ts";
import { BEIDSEITS, ellipse, kreis, mittig, type Paar, pfad, reihe, svg, wegDurch } from "../../fahrzeug/formen.ts";
import { doppelStrich, mitUmriss } from "../striche.ts";

export const ARBEITER_JACKEN = ["#3f4a5c", "#5b4a3a"] as const;

/** Das Maß aller Glieder: 11 % der Körpergröße. */
const Q = 0.11 * 17.5;
const HAUT = mitUmriss("#e2b48e", 0.06 * Q);
const MUETZE = mitUmriss("#3b342c", 0.06 * Q);
const STIEFEL = mitUmriss("#24201c", 0.06 * Q);
const HOSE = "#3a3530";

/**
 * Thickness counts in units of Q, which is 1.925: an arm of 0.55 is about 1.06 wide, plus 0.1 of
 * outline on each side.
 */
const glied = (farbe: string, dicke: number, ...punkte: Paar[]) =>
  doppelStrich(wegDurch(punkte), farbe, dicke * Q, 0.2);

const arm = (jacke: string, schulter: Paar, hand: Paar) =>
  glied(jacke, 0.55, schulter, hand) + kreis(...hand, 0.3 * Q, HAUT);

const stiefel = (x: number, sohle: number) => mittig(x, sohle - 0.35 * Q, Q, 0.4 * Q, STIEFEL, 0.3);

/**
 * `schulter` and `saum` are heights relative to the figure's own origin, smaller meaning higher.
 * The neckline is a curve that peaks about 0.48 above `schulter`, where the head, drawn later,
 * covers it.
 */
function rumpf(jacke: string, schulter: number, saum: number): string {
  const weg = svg`M${-0.95 * Q} ${saum}L${-1.05 * Q} ${schulter + 0.35}Q0 ${schulter - 1.3} ${1.05 * Q} ${schulter + 0.35}L${0.95 * Q} ${saum}Z`;
  return pfad(weg, mitUmriss(jacke, 0.08 * Q));
}

/** (x, y) ist der Hals. */
function zeichneArbeiterKopf(x: number, y: number): string {
  return reihe(
    kreis(x, y - 0.7 * Q, 0.72 * Q, HAUT),
    ellipse(x, y - 1.05 * Q, 1.25 * Q, 0.18 * Q, MUETZE),
    pfad(
      svg`M${x - 0.7 * Q} ${y - 1.05 * Q}V${y - 1.6 * Q}Q${x} ${y - 1.95 * Q} ${x + 0.7 * Q} ${y - 1.6 * Q}V${y - 1.05 * Q}Z`,
      MUETZE,
    ),
  );
}

/** Die Winkel der Arme in Grad: 0 hängt, 90 zeigt nach +x, 180 nach oben. */
export function zeichneArbeiterStehend(jacke: string, arme: Paar = [10, -10]): string {
  // The origin lies on the ground between the boots. The trousers reach up to -8.23 while the
  // jacket ends at -7.7, so the jacket painted afterwards hides the waistband.
  const hose = svg`M${-0.9 * Q} -8.23H${0.9 * Q}L${0.85 * Q} -0.58H${0.15 * Q}L0 -7L${-0.15 * Q} -0.58H${-0.85 * Q}Z`;
  return reihe(
    pfad(hose, mitUmriss(HOSE, 0.07 * Q)),
    BEIDSEITS.map((s) => stiefel(0.55 * Q * s, 0)),
    rumpf(jacke, -14, -7.7),
    BEIDSEITS.map((s, i) => {
      const x = 0.95 * Q * s;
      // The hand circles the shoulder at a radius of 6.3: an angle of 0 puts it straight below at
      // -7.35, 90 level with the shoulder. The angles are matched to the sides in the order of
      // `BEIDSEITS`.
      return arm(jacke, [x, -13.65], [x + 6.3 * Math.sin(arme[i] * GRAD), -13.65 + 6.3 * Math.cos(arme[i] * GRAD)]);
    }),
    zeichneArbeiterKopf(0, -14.35),
  );
}

/**
 * The origin is the hip, so the figure can be placed directly on a seat edge; the lower legs hang
 * below it, with the soles at 5.5. Legs and arms are painted after the jacket and lie in front of
 * it.
 */
export function zeichneArbeiterSitzend(jacke: string): string {
  return reihe(
    rumpf(jacke, -5.95, 0.3),
    BEIDSEITS.map((s) => glied(HOSE, 0.7, [0.45 * Q * s, 0], [0.6 * Q * s, 4.73]) + stiefel(0.65 * Q * s, 5.5)),
    BEIDSEITS.map((s) => arm(jacke, [0.95 * Q * s, -5.6], [1.45 * Q * s, -0.4])),
    zeichneArbeiterKopf(0, -6.3),
  );
}

/** Die Hände halten sich am Ursprung fest. */
export function zeichneArbeiterKletternd(jacke: string): string {
  // The whole body hangs below the hands at y = 0. One leg is stretched, the other bends at a knee
  // point set further out. Both begin at 9.2, just above the jacket hem at 9.52, so the jacket has
  // to follow them to cover the hips.
  return reihe(
    glied(HOSE, 0.7, [-0.45 * Q, 9.2], [-0.45 * Q, 16.8]) + stiefel(-0.45 * Q, 17.4),
    glied(HOSE, 0.7, [0.45 * Q, 9.2], [1.5 * Q, 10.8], [0.9 * Q, 13.8]) + stiefel(0.9 * Q, 14.5),
    rumpf(jacke, 3.35, 9.52),
    BEIDSEITS.map((s) => arm(jacke, [0.95 * Q * s, 3.92], [1.15 * Q * s, 0])),
    zeichneArbeiterKopf(0, 2.52),
  );
}

// Ein stehender Mensch von vorn. Maße in Körperhöhen ab dem Fußpunkt.

import { achsen, ecken } from "../elemente/aufriss.ts";
import { BEIDSEITS, type Bildteil, reihe } from "../fahrzeug/formen.ts";
import { waehleAus } from "../stift/kern.ts";
import { je } from "../stift/teilung.ts";
import type { Punkt, Zufall } from "../stift/typen.ts";
import { rechteckUmriss } from "../stift/umriss.ts";
import { dreieck, gespiegelt, kappenweg, trapez, verbinde, weg } from "../stift/weg.ts";
import {
  type Figurstift,
  HAARFARBEN,
  HAUTFARBEN,
  neuerFigurstift,
  strichFuerFigur,
  verdunkleFigurfarbe,
} from "./figurstift.ts";
import { GEPAECK } from "./gepaeck.ts";
import { zeichneKopf } from "./kopf.ts";
import type { Kleid, Menschentyp, Menschenvariante } from "./menschen.ts";

const KOPF_R = 0.068;
/**
 * Gives 0.9286, so the skull (radius 0.068) ends at 0.9966, just below body height 1. Hats rise
 * above that and therefore beyond `hoehePx`.
 */
const KOPF_Y = 1 - 1.05 * KOPF_R;
/**
 * Gives about 0.823, a little more than half a head radius below the chin, which leaves room for
 * the neck.
 */
const SCHULTER_Y = KOPF_Y - 1.55 * KOPF_R;
const HUEFTE_Y = 0.48;
const BEIN_X = 0.055;
const ARM_HALB = 0.032;
/** Erst darüber lohnen Augen und Knöpfe. */
const GENAU_AB_PX = 40;

/** `schulter` und `taille` sind halbe Breiten. */
interface Gestalt extends Menschenvariante {
  kleid: Kleid;
  schulter: number;
  taille: number;
  genau: boolean;
}

/**
 * The leg narrows from 0.09 at the hip to 0.07 at the foot and stops at 0.03, where the shoes
 * drawn afterwards take over. Hip and foot are given separately so that the mower can set his feet
 * apart.
 */
export function zeichneBein(s: Figurstift, huefte: Punkt, fussX: number, farbe: string): string {
  const [x, y] = huefte;
  return s.eck(ecken([x - 0.045, y], [x + 0.045, y], [fussX + 0.035, 0.03], [fussX - 0.035, 0.03]), farbe);
}

/**
 * `abstand` must match the foot positions handed to `zeichneBein`, otherwise the shoes stand
 * beside the legs.
 */
export function zeichneSchuhe(s: Figurstift, abstand: number): string {
  const schuh = (x: number, vorn: number) => s.form(kappenweg(x - 0.045, x + vorn, 0, 0.11), "#241c16", 0.8);
  return schuh(-abstand, 0.05) + schuh(abstand, 0.06);
}

/**
 * Paints skirt, shaded right half, bodice, jacket front and apron in that order, each over the
 * last. Without a `bluse` the bodice itself takes the jacket colour and the separate front is
 * dropped.
 */
function frauenkleid(s: Figurstift, { kleid, schulter, taille, jacke, hose, bluse, schuerze }: Gestalt): Bildteil {
  // A child's hem ends at 0.25, so the legs show below it; that is why `zeichneFigur` also draws
  // legs for a child in a skirt. The long skirt reaches down to 0.03.
  const [saumY, saum] = kleid === "kind" ? [0.25, 0.2] : [0.03, 0.3];
  const bund = HUEFTE_Y + 0.04;
  // Control point that lets the skirt side belly out. For a long skirt on the right: x = 0.72 *
  // 0.3 = 0.216, y = 0.03 + 0.65 * 0.49 = 0.3485.
  const bausch = (seite: number): Punkt => [seite * 0.72 * saum, saumY + 0.65 * (bund - saumY)];
  const links = weg`M${[-schulter, SCHULTER_Y]} L${[-taille, bund]} Q${bausch(-1)} ${[-saum, saumY]}`;
  // Begins with L instead of M because it is appended twice: to the left side for the whole skirt
  // and to the centre line for the shadow.
  const rechts = weg`L${[saum, saumY]} Q${bausch(1)} ${[taille, bund]}`;
  return [
    s.form(verbinde([links, rechts, weg`L${[schulter, SCHULTER_Y]} Z`]), hose),
    s.form(verbinde([weg`M${[0.02, bund]} L${[0.25 * saum, saumY]}`, rechts]), verdunkleFigurfarbe(hose), 0),
    s.eck(trapez(0, 2.2 * taille, 2 * schulter, HUEFTE_Y, SCHULTER_Y), bluse ?? jacke),
    bluse && s.eck(trapez(0, 2.2 * taille, 1.5 * schulter, HUEFTE_Y, SCHULTER_Y - 0.06), jacke, 0.8),
    schuerze && s.eck(trapez(0, 1.4 * saum, 1.1 * saum, saumY + 0.06, HUEFTE_Y), schuerze, 0.8),
  ];
}

/**
 * Serves every figure without a skirt. Clothes not named in the hem choice, such as "uniform" and
 * "senn", get the short hem at 0.44.
 */
function mannsrock(s: Figurstift, { kleid, schulter, taille, jacke, weste, genau }: Gestalt): Bildteil {
  const saumY = kleid === "gehrock" ? 0.27 : kleid === "kittel" ? 0.38 : HUEFTE_Y - 0.04;
  const saum = kleid === "kittel" ? 0.17 : 0.13;
  const bund = HUEFTE_Y + 0.05;
  const nacken = SCHULTER_Y + 0.02;
  // Right half of the jacket, used twice: mirrored about x = 0 for the whole shape, then as it
  // stands, darker and without an outline, for the shaded side.
  const haelfte = ecken([0, nacken], [schulter, SCHULTER_Y], [taille, bund], [saum, saumY], [0, saumY]);
  const knopf = kleid === "uniform" ? "#c8a040" : "#141414";
  // Entries that do not apply stay in the list as false or undefined. They must be dropped when
  // the parts are joined, or the words would end up in the SVG; mensch.test.ts looks for them.
  return [
    s.eck(gespiegelt(haelfte.slice(0, -1), 0), jacke),
    s.eck(haelfte, verdunkleFigurfarbe(jacke), 0),
    weste && s.eck(trapez(0, 1.7 * taille, 1.3 * schulter, bund - 0.03, SCHULTER_Y - 0.015), weste, 0.8),
    genau &&
      (kleid === "gehrock" || kleid === "uniform") && [
        je(achsen(SCHULTER_Y - 0.05, -0.06, 4), (y) => s.punkt(0, y, 0.007, knopf)),
        s.eck(dreieck(-0.032, 0.032, nacken - 0.005, -0.055), "#f0ece4", 0.7),
      ],
  ];
}

function besatz(s: Figurstift, { kleid, schulter, taille, jacke, kragen, weste }: Gestalt): Bildteil {
  const traeger = (seite: number) =>
    rechteckUmriss(0.6 * taille * seite - 0.011, 0.6 * taille * seite + 0.011, HUEFTE_Y, SCHULTER_Y);
  // The second, smaller triangle in the jacket colour cuts the neckline out of the collar, so it
  // has to follow the first.
  return [
    kragen && s.eck(dreieck(-0.85 * schulter, 0.85 * schulter, SCHULTER_Y + 0.005, -0.145), kragen, 0.7),
    kragen && s.eck(dreieck(-0.04, 0.04, SCHULTER_Y + 0.005, -0.08), jacke, 0),
    kleid === "senn" && weste && je(BEIDSEITS, (seite) => s.eck(traeger(seite), weste, 0)),
  ];
}

/**
 * Draws a band from shoulder to hand that narrows to three quarters, then the hand over its end.
 * The hand must not coincide with the shoulder point, since a length of 0 would turn the
 * coordinates into NaN.
 */
function arm(s: Figurstift, schulterX: number, [x, y]: Punkt, aermel: string, haut: string): Bildteil {
  const y0 = SCHULTER_Y - 0.01;
  const lang = Math.hypot(x - schulterX, y - y0);
  // Offset at right angles to the arm, `ARM_HALB` long. An arm running by (-0.3, -0.4) has length
  // 0.5 and gives (-0.0256, 0.0192).
  const [qx, qy] = [(ARM_HALB * (y - y0)) / lang, (ARM_HALB * (schulterX - x)) / lang];
  const band = ecken(
    [schulterX + qx, y0 + qy],
    [x + 0.75 * qx, y + 0.75 * qy],
    [x - 0.75 * qx, y - 0.75 * qy],
    [schulterX - qx, y0 - qy],
  );
  return [s.eck(band, aermel), s.punkt(x, y - 0.018, 0.024, haut, 0.7)];
}

export function zeichneFigur(
  typ: Menschentyp,
  variante: Menschenvariante,
  x: number,
  fussY: number,
  hoehePx: number,
  zufall: Zufall,
): string {
  const s = neuerFigurstift(x, fussY, hoehePx, strichFuerFigur(hoehePx, typ.groesseM));
  // Skin is picked before hair, and hair is picked even if the variant brings its own. Changing
  // this order can recolour existing figures under the same seed.
  const haut = waehleAus(zufall, HAUTFARBEN);
  const gewuerfeltesHaar = waehleAus(zufall, HAARFARBEN);
  const { kleid } = typ;
  const { hose, traegt, band, haar = gewuerfeltesHaar } = variante;
  const [schulter, taille] = kleid === "rock" ? [0.105, 0.065] : [0.125, 0.09];
  const genau = hoehePx > GENAU_AB_PX;
  const gestalt: Gestalt = { ...variante, kleid, schulter, taille, genau };
  // Girls have the type "kind" and become skirted through `rock` on the variant.
  const berockt = kleid === "rock" || variante.rock;
  const aermel = variante.bluse ?? variante.jacke;
  const linkeHand: Punkt = [-schulter - 0.03, HUEFTE_Y - 0.03];
  // The signal disc needs a raised hand, at (0.225, 0.923) for a uniform; otherwise the right hand
  // mirrors the left at (0.155, 0.45).
  const hand: Punkt = traegt === "kelle" ? [schulter + 0.1, SCHULTER_Y + 0.1] : [-linkeHand[0], linkeHand[1]];
  // Later parts cover earlier ones: the left leg lies under the darker right one, clothes hide the
  // hips, luggage goes over the hands, and the head with its hat comes last.
  return reihe(
    (!berockt || kleid === "kind") && [
      zeichneBein(s, [-BEIN_X, HUEFTE_Y], -BEIN_X, hose),
      zeichneBein(s, [BEIN_X, HUEFTE_Y], BEIN_X, verdunkleFigurfarbe(hose)),
    ],
    zeichneSchuhe(s, BEIN_X),
    berockt ? frauenkleid(s, gestalt) : mannsrock(s, gestalt),
    besatz(s, gestalt),
    arm(s, 0.015 - schulter, linkeHand, aermel, haut),
    arm(s, schulter - 0.015, hand, verdunkleFigurfarbe(aermel), haut),
    traegt && GEPAECK[traegt](s, { hand, schulter: [schulter, SCHULTER_Y], genau, band }),
    s.eck(trapez(0, 0.056, 0.044, SCHULTER_Y + 0.005, KOPF_Y - 0.8 * KOPF_R), haut, 0),
    zeichneKopf(s.ab(0, KOPF_Y, KOPF_R), variante, genau, haut, haar),
  );
}

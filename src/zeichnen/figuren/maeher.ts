// Ein Mäher im Schritt, nach rechts gebeugt. Maße in Körperhöhen ab dem Fußpunkt.

import { ecken } from "../elemente/aufriss.ts";
import { reihe } from "../fahrzeug/formen.ts";
import { fest } from "../natur/pinsel/festzahl.ts";
import { waehleAus } from "../stift/kern.ts";
import type { Punkt, Zufall } from "../stift/typen.ts";
import { weg } from "../stift/weg.ts";
import { zeichneBein, zeichneSchuhe } from "./figur.ts";
import {
  type Figurstift,
  HAARFARBEN,
  HAUTFARBEN,
  neuerFigurstift,
  strichFuerFigur,
  verdunkleFigurfarbe,
} from "./figurstift.ts";
import { zeichneKopf } from "./kopf.ts";
import type { Menschentyp, Menschenvariante } from "./menschen.ts";

/**
 * Also the pivot of the swing, which `zeichneMaeher` converts to pixels.
 */
const HUEFTE: Punkt = [0, 0.5];
const SCHULTER: Punkt = [0.1, 0.8];
const SCHRITT = 0.12;
const WORB_OBEN: Punkt = [-0.05, 0.85];
/**
 * The blade starts here, but its other points are fixed numbers, so moving this end means moving
 * them too.
 */
const WORB_UNTEN: Punkt = [0.55, 0.05];
const BLATT = weg`M${WORB_UNTEN} Q${[0.34, -0.02]} ${[0.1, 0.04]} Q${[0.34, 0.04]} ${[0.53, 0.09]} Z`;

/**
 * Finds the hand on the scythe shaft instead of taking it as a point, so both hands stay on the
 * shaft if it is moved. A fraction of 0.25 gives (0.1, 0.65), 0.55 gives (0.28, 0.41).
 */
function arm(s: Figurstift, anteil: number, aermel: string, haut: string): string {
  const [x, y] = [0, 1].map((k) => WORB_OBEN[k] + anteil * (WORB_UNTEN[k] - WORB_OBEN[k]));
  return s.zug(weg`M${SCHULTER} L${[x, y]}`, aermel, 0.05) + s.punkt(x, y, 0.024, haut, 0.7);
}

/** Der Oberkörper schwingt um die Hüfte; kein Mäher hält den Takt des andern. */
function schwung(x: number, y: number, zufall: Zufall): string {
  // First and last position are equal so that the endless loop has no jump. The angle is passed as
  // a string to keep it free of the two decimals that x and y receive.
  const lagen = [-14, 16, -14].map((grad) => fest`${String(grad)} ${x} ${y}`).join(";");
  // For random values from 0 to 1 a swing lasts 1.8 to 2.4 seconds and starts up to 2 seconds
  // late. The duration is drawn before the start.
  const takt = fest`dur="${1.8 + 0.6 * zufall()}s" begin="${2 * zufall()}s"`;
  return `<animateTransform attributeName="transform" type="rotate" values="${lagen}" ${takt} repeatCount="indefinite"/>`;
}

export function zeichneMaeher(
  typ: Menschentyp,
  variante: Menschenvariante,
  x: number,
  fussY: number,
  hoehePx: number,
  zufall: Zufall,
  regt: boolean,
): string {
  const s = neuerFigurstift(x, fussY, hoehePx, strichFuerFigur(hoehePx, typ.groesseM));
  const haut = waehleAus(zufall, HAUTFARBEN);
  const { jacke, hose } = variante;
  // The animation has to be a direct child of the group it turns, so it goes into this list. Its
  // pivot is in absolute pixels: `fussY` 0 and a height of 60 give -30. The darker far arm is
  // drawn before the near one.
  const oberkoerper = reihe(
    regt && schwung(x, fussY - HUEFTE[1] * hoehePx, zufall),
    s.zug(weg`M${SCHULTER} L${[0.16, 0.86]}`, haut, 0.05),
    s.eck(ecken([-0.075, 0.5], [0.075, 0.47], [0.18, 0.78], [0.04, 0.84]), jacke),
    zeichneKopf(s.ab(SCHULTER[0] + 0.07, SCHULTER[1] + 0.07, 0.066), variante, false, haut, HAARFARBEN[0]),
    s.zug(weg`M${WORB_OBEN} L${WORB_UNTEN}`, "#8a6a44", 0.022),
    s.form(BLATT, "#b8bcc0", 0.7),
    arm(s, 0.25, verdunkleFigurfarbe(jacke), haut),
    arm(s, 0.55, jacke, haut),
  );
  // Legs and shoes stay outside the group, so the feet stand still while the upper body swings.
  return reihe(
    zeichneBein(s, [-0.025, HUEFTE[1]], -SCHRITT, verdunkleFigurfarbe(hose)),
    zeichneBein(s, [0.025, HUEFTE[1]], SCHRITT, hose),
    zeichneSchuhe(s, SCHRITT),
    `<g>${oberkoerper}</g>`,
  );
}

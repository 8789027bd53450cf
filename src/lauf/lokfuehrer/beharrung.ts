// Ein Lokführer, der hier schon eine Weile so fährt: Wohin der Zug in einem Sprung kam, stehen die Hebel, wie es der Hang
// braucht. Mit denen von vorher liefe er auf der Zahnstange davon, ehe die Bremsen griffen.
import { rechneGleislage } from "../bewegung/gleislage.ts";
import { rechneWiderstaende } from "../bewegung/widerstaende.ts";
import { ERDBESCHLEUNIGUNG, type Kontext } from "../kontext.ts";
import { erzeugeFahrregler, type Fahrregler } from "./fahrregler.ts";
import { type Fahrweise, HEBEL_ZEIT_S } from "./fahrweisen.ts";
import { steuereLokfuehrer } from "./lokfuehrer.ts";

/** So oft greift er zu, bis auch der Gegendampf steht. */
const GRIFFE = 4;

/** Was den Zug ohne Regler und Bremse antreibt, in m/s² */
function rechneDrangA(kontext: Kontext): number {
  const { lauf } = kontext;
  const { reibungN, luftN } = rechneWiderstaende(kontext);
  const hangA = -ERDBESCHLEUNIGUNG * Math.sin((lauf.neigungswinkelGrad * Math.PI) / 180);
  return hangA + (luftN - reibungN) / Math.max(1, lauf.gesamtmasseKg);
}

/** Die Massen im `lauf` müssen stimmen. */
export function stelleInBeharrung(kontext: Kontext, fahrweise: Fahrweise): Fahrregler {
  const { zustand, lauf } = kontext;
  rechneGleislage(kontext);
  const kmh = zustand.zugGeschwindigkeitMs * 3.6;
  const regler: Fahrregler = {
    ...erzeugeFahrregler(),
    sollKmh: kmh,
    u: kmh > 0 ? 0 : -1,
    abweichungA: rechneDrangA(kontext),
    angerollt: kmh > 0,
    haltGeloest: kmh > 0,
  };
  // Regler und Bremsen stehen sofort, wo er sie hinstellt.
  lauf.reglerIst = lauf.bremseLokIst = lauf.bremseWagenIst = -1;
  for (let i = 0; i < GRIFFE; i++) {
    steuereLokfuehrer(kontext, regler, fahrweise, HEBEL_ZEIT_S);
    regler.vorher = null;
    if (lauf.umlegen) zustand.fahrtrichtung = lauf.umlegen.nach;
    lauf.umlegen = undefined;
  }
  return regler;
}

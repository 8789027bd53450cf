/*
 * Finds the bolts of a rocking lever for one crank angle: the rod length is measured with the
 * lever at angle 0, then bisection turns the lever until the rod from the eccentric fits again.
 */
import type { Punkt } from "../../fahrzeug/formen.ts";
import type { Winkelhebelsteuerung } from "../masse/typen.ts";
import { abstand } from "../masse/zylinderachse.ts";
import { halbiere } from "./loeser.ts";
import { type Gestaengepunkte, pendelnd, umlaufend } from "./punkte.ts";

export function winkelhebelPunkte(phi: number, achse: Punkt, s: Winkelhebelsteuerung): Gestaengepunkte {
  const hebelDreh = { x: s.hebelX, y: s.hebelY };
  const ende = (winkel: number) => pendelnd(hebelDreh, s.hebelL, winkel);
  const stange = abstand(achse, ende(0));
  const exzenter = umlaufend(achse, s.exzenter, phi - (Math.PI / 2 + s.voreilung));
  // The distance must grow with the angle across the range of one radian either way.
  const ausschlag = halbiere(1, 30, (winkel) => abstand(exzenter, ende(winkel)) > stange);
  return { exzenter, hebelDreh, hebelEnde: ende(ausschlag) };
}

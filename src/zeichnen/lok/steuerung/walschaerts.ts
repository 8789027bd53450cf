// Die Gegenkurbel wiegt die Schwinge, der Kreuzkopf führt den Voreilhebel; der Schieber folgt beiden.
import type { Punkt } from "../../fahrzeug/formen.ts";
import type { Walschaertssteuerung } from "../masse/typen.ts";
import { abstand } from "../masse/zylinderachse.ts";
import { halbiere, loeseGleichungen } from "./loeser.ts";
import { entlang, type Gestaengepunkte, pendelnd, umlaufend } from "./punkte.ts";

export function walschaertsPunkte(
  phi: number,
  achse: Punkt,
  s: Walschaertssteuerung,
  kreuzkopf: Punkt,
  treibstange: number,
): Gestaengepunkte {
  const schwingeDreh = { x: s.schwingeX, y: s.schwingeY };
  const hubarm = { x: s.hubX, y: s.hubY };
  // Places the moving bolts from three unknowns: the block's distance from the link pivot, the x
  // of the valve and the angle of the combination lever. A positive distance puts the block above
  // the pivot, hence the minus sign.
  const stellung = (schwinge: number, werte: readonly number[]) => {
    const stein = pendelnd(schwingeDreh, -werte[0], schwinge);
    const schieber = { x: werte[1], y: s.schieberY };
    const voreil = pendelnd(schieber, s.voreilA, werte[2]);
    const hebelUnten = pendelnd(schieber, s.voreilC, werte[2]);
    return { stein, schieber, voreil, hebelUnten, hubpunkt: entlang(stein, voreil, s.hubAbstand) };
  };

  const start = [s.stein, s.schieberX, 0];
  // The mid position, with link and lever upright, fixes the rod lengths that must hold at every
  // crank angle.
  const mitte = stellung(0, start);
  const schwingenfuss = (winkel: number) => pendelnd(schwingeDreh, s.schwingeUnten, winkel);
  const schwingenstange = abstand(achse, schwingenfuss(0));
  const schubstange = abstand(mitte.stein, mitte.voreil);
  // The crosshead's mid position is taken as one treibstange in front of the axle; only its height
  // comes from the current point.
  const lenker = abstand(mitte.hebelUnten, { x: achse.x - treibstange + s.armDx, y: kreuzkopf.y + s.armDy });
  const hubstange = abstand(mitte.hubpunkt, hubarm);

  const gegenkurbel = umlaufend(achse, s.gegenkurbel, phi + s.gegenWinkel);
  // The link angle depends on the return crank alone, so it is found first. The foot must come
  // nearer to the crank as the angle grows, within 0.8 radians either way.
  const ausschlag = halbiere(0.8, 50, (winkel) => abstand(gegenkurbel, schwingenfuss(winkel)) <= schwingenstange);
  const kreuzkopfArm = { x: kreuzkopf.x + s.armDx, y: kreuzkopf.y + s.armDy };
  // Three rod lengths for three unknowns; the solver starts from the mid position.
  const reste = (werte: readonly number[]) => {
    const { stein, voreil, hebelUnten, hubpunkt } = stellung(ausschlag, werte);
    return [
      abstand(stein, voreil) - schubstange,
      abstand(hebelUnten, kreuzkopfArm) - lenker,
      abstand(hubpunkt, hubarm) - hubstange,
    ];
  };
  return {
    gegenkurbel,
    schwingeDreh,
    kulisseOben: pendelnd(schwingeDreh, -s.schwingeOben, ausschlag),
    kulisseUnten: schwingenfuss(ausschlag),
    kreuzkopfArm,
    schieberBuchse: { x: s.schieberBuchseX, y: s.schieberY },
    hubarm,
    ...stellung(ausschlag, loeseGleichungen(reste, start)),
  };
}

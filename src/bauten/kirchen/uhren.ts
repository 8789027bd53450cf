/*
 * Draws church clocks and binds one randomly chosen pair of colours and one time to a function
 * that can place the same clock several times. Every clock goes through zeichneKirchenuhr, which
 * builds the face, reports its position and radius to meldeUhr and adds fixed hands only if that
 * call returns a falsy value. A separate helper supplies the lines of a sundial and shares nothing
 * with the clocks.
 */
import { achsen, aufKreis, linien } from "../../zeichnen/elemente/aufriss.ts";
import { KIRCHE_GOLD } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import type { Kirchenstift } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { meldeUhr } from "../../zeichnen/elemente/uhr.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { waehleAus } from "../../zeichnen/stift/kern.ts";
import type { Linie, Zufall } from "../../zeichnen/stift/typen.ts";
import { zeichneStriche } from "./mauern.ts";

type Uhrfarben = readonly [blatt: string, zeiger: string];

export const HELLE_UHR: Uhrfarben = ["#e8e0cc", "#2a2420"];
export const SCHWARZE_UHR: Uhrfarben = ["#2f3438", KIRCHE_GOLD];
export const BLAUE_UHR: Uhrfarben = ["#2f3a48", KIRCHE_GOLD];

/** `zeit` ist der Stand des Stundenzeigers als Anteil von zwölf Stunden. */
export function zeichneKirchenuhr(
  s: Kirchenstift,
  x: number,
  y: number,
  r: number,
  blatt: string,
  zeiger: string,
  zeit: number,
): string {
  // Turns a fraction of a full turn into a radial line. Starting at a quarter circle and
  // subtracting makes 0 point upward and larger values run clockwise: 0.25 gives angle 0, the
  // three o'clock position. von and bis are shares of the radius, so the line scales with the
  // clock.
  const strahl = (umlauf: number, von: number, bis: number): Linie => {
    const winkel = Math.PI / 2 - 2 * Math.PI * umlauf;
    return [...aufKreis(x, y, von * r, winkel), ...aufKreis(x, y, bis * r, winkel)];
  };
  // The gold disc is 14 percent larger than the face laid over it, and what remains visible is the
  // rim. The four marks stand at 12, 3, 6 and 9.
  const zifferblatt = reihe(
    s.kreis(x, y, 1.14 * r, KIRCHE_GOLD),
    s.kreis(x, y, r, blatt, false),
    zeichneStriche(
      s,
      achsen(0, 0.25, 4).map((umlauf) => strahl(umlauf, 0.72, 0.92)),
      zeiger,
      0.08 * r,
    ),
  );
  // On a truthy answer the face is returned without hands, so this check has to stay before they
  // are drawn.
  if (meldeUhr({ x: Number(s.X(x)), y: Number(s.Y(y)), r: Number(s.R(r)) })) return zifferblatt;
  // The minute hand turns twelve times as fast as the hour hand. For zeit = 0.125, half past one,
  // the hour hand stands at 45 degrees and the minute hand at 1.5 turns, which points straight
  // down; whole turns need no removal because the angle is periodic.
  return reihe(
    zifferblatt,
    zeichneStriche(s, [strahl(zeit, 0, 0.5)], zeiger, 0.12 * r),
    zeichneStriche(s, [strahl(12 * zeit, 0, 0.8)], zeiger, 0.07 * r),
  );
}

/** Zieht erst die Farben, dann die Zeit; alle Uhren einer Kirche gehen gleich. */
export function waehleUhr(zufall: Zufall, ...farben: Uhrfarben[]) {
  // Both values are drawn once, outside the returned function, so placing further clocks takes
  // nothing more from zufall.
  const [blatt, zeiger] = waehleAus(zufall, farben);
  const zeit = zufall();
  return (s: Kirchenstift, x: number, y: number, r: number) => zeichneKirchenuhr(s, x, y, r, blatt, zeiger, zeit);
}

/** Die Stundenlinien einer Sonnenuhr, vom Fuß des Zeigers aus. */
export function stundenlinien(x: number, oben: number, unten: number, weiten: readonly number[]): Linie[] {
  // Each width yields two lines from the same top point, mirrored to the left and right. A width
  // of 0 therefore gives the vertical line twice.
  return weiten.flatMap((weite) => linien([x, oben, x - weite, unten], [x, oben, x + weite, unten]));
}

// Was auf Giebeln, Firsten und flachen Dächern steht.
import { GOLD } from "../haus/festfarben.ts";
import { feldgrenzen, je, schritte } from "../stift/teilung.ts";
import type { Linie, Punkt, Zeichenstift } from "../stift/typen.ts";
import { dreieck, linienzug, senkrechte, verbinde, waagrechte, weg } from "../stift/weg.ts";
import { BAHNEISEN } from "./bahnhofsstift.ts";

/**
 * The ball sits halfway up the rod, so the tip stands out above it.
 */
export function zeichneKnaufstange(stift: Zeichenstift, x: number, y: number, farbe = BAHNEISEN): string {
  return stift.buendel([[x, y, x, y + 1.1]], farbe, 0.08) + stift.kreis(x, y + 0.55, 0.13, GOLD, false);
}

export function zeichneSchweifgiebel(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  hoehe: number,
  wand: string,
  rahmen: string,
): string {
  const [mitte, b] = [(x0 + x1) / 2, x1 - x0];
  // Three tiers, each with half width, base height and cornice height. For a width and height of
  // 10 the half widths are 5, 3 and 1.6, at 0, 4.2 and 7.2 above y. Outline, cornices, scrolls and
  // pinnacles all use these values, so they stay aligned.
  const [fuss, erste, zweite] = [
    { halb: 0.5 * b, y, h: 0.35 },
    { halb: 0.3 * b, y: y + 0.42 * hoehe, h: 0.3 },
    { halb: 0.16 * b, y: y + 0.72 * hoehe, h: 0.3 },
  ];
  const spitze: Punkt = [mitte, y + hoehe];
  // Lists one side's points from bottom to top; seite is -1 or 1 and mirrors them about the
  // centre.
  const flanke = (seite: number): Punkt[] => {
    const [aussen, innen, oben] = [fuss, erste, zweite].map(({ halb }) => mitte + seite * halb);
    return [
      [aussen, y],
      [aussen, y + 0.5],
      [innen, y + 0.5],
      [innen, erste.y],
      [innen, erste.y + 0.3],
      [oben, erste.y + 0.3],
      [oben, zweite.y],
      [oben, zweite.y + 0.3],
    ];
  };
  const [l, r] = [flanke(-1), flanke(1)];
  // The left side is walked upwards and the right one downwards, which makes one closed outline.
  // The second piece must not begin with a move command, or the wall would break into two shapes.
  // Points 2 and 5 are control points of the curves, not corners.
  const umriss = verbinde([
    weg`M${l[0]} L${l[1]} Q${l[2]} ${l[3]} L${l[4]} Q${l[5]} ${l[6]} L${l[7]} L${spitze}`,
    weg`L${r[7]} L${r[6]} Q${r[5]} ${r[4]} L${r[3]} Q${r[2]} ${r[1]} L${r[0]} Z`,
  ]);

  const absaetze = [fuss, erste, zweite];
  const gesimse = je(absaetze, ({ halb, y: v, h }) => stift.kasten(mitte - halb - 0.25, v, 2 * halb + 0.5, h, rahmen));
  // The small inner disc in wall colour is shifted 0.06 towards the centre, which makes the ring
  // thicker on its outer side.
  const volute = (abstand: number, v: number) =>
    je(
      [-1, 1],
      (seite) =>
        stift.kreis(mitte + seite * abstand, v, 0.38, rahmen) +
        stift.kreis(mitte + seite * (abstand - 0.06), v, 0.14, wand, false),
    );
  // A block of 0.45 with a spike of 1.55, 2 m in all. It is placed at v + h, on top of the
  // cornice.
  const fiale = (x: number, v: number) =>
    stift.kasten(x - 0.28, v, 0.56, 0.45, rahmen) + stift.eck(dreieck(x - 0.18, x + 0.18, v + 0.45, 1.55), rahmen);
  // The wall comes first so that all trim lies over it. The final line frames only the slopes
  // above the top tier.
  return (
    stift.pfad(umriss, wand) +
    gesimse +
    volute(fuss.halb - 0.55, y + 0.85) +
    volute(erste.halb - 0.45, erste.y + 0.7) +
    je(absaetze, ({ halb, y: v, h }) => fiale(mitte - halb, v + h) + fiale(mitte + halb, v + h)) +
    stift.buendel(linienzug([l[7], spitze, r[7]]), rahmen, 0.25) +
    zeichneKnaufstange(stift, ...spitze)
  );
}

/** Das offene Gespärre im Giebel des Schweizerstils. */
export function zeichneZiergespaerre(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  hoehe: number,
  farbe: string,
  spitze = true,
): string {
  // At 38 percent of the height a gable has 62 percent of its width left, so half of that is 0.31;
  // the 0.15 keeps the beam inside the slope. A gable 10 wide and 5 high gets its beam at y + 1.9
  // with a half length of 2.95.
  const [mitte, kehle, halb] = [(x0 + x1) / 2, y + 0.38 * hoehe, 0.31 * (x1 - x0) - 0.15];
  // With a pendant the post runs 0.7 below the beam and ends in a triangle whose negative height
  // points it downwards.
  const unten = spitze ? kehle - 0.7 : kehle;
  const hoelzer: Linie[] = [
    [mitte - halb, kehle, mitte + halb, kehle],
    [mitte, y + hoehe, mitte, unten],
    ...linienzug(dreieck(mitte - 0.55 * halb, mitte + 0.55 * halb, kehle, 0.22 * hoehe)),
  ];
  return (
    stift.buendel(hoelzer, farbe, 0.18) +
    (spitze ? stift.eck(dreieck(mitte - 0.14, mitte + 0.14, unten, -0.35), farbe, false) : "")
  );
}

export function zeichneBalustrade(
  stift: Zeichenstift,
  x0: number,
  x1: number,
  y: number,
  farbe: string,
  hoehe = 1,
): string {
  // Pedestals stand about 4 m apart, with at least one field. The last boundary is x1 itself, so
  // its box is pulled back by its own width: on 0 to 10 it covers 9.55 to 10.
  const postamente = feldgrenzen(x0, x1, Math.max(1, Math.round((x1 - x0) / 4)));
  return (
    stift.buendel(senkrechte(schritte(x0 + 0.25, x1, 0.32), y + 0.18, y + hoehe - 0.15), farbe, 0.14) +
    stift.kasten(x0, y, x1 - x0, 0.18, farbe) +
    stift.kasten(x0, y + hoehe - 0.15, x1 - x0, 0.15, farbe) +
    je(postamente, (x) => stift.kasten(Math.min(x, x1 - 0.45), y, 0.45, hoehe + 0.05, farbe))
  );
}

/**
 * The small addition to x1 lets a bar that falls exactly on the end survive rounding. The taller
 * end posts are drawn separately and stand there in any case.
 */
export function zeichneFirstgitter(stift: Zeichenstift, x0: number, x1: number, y: number): string {
  return (
    stift.buendel(senkrechte(schritte(x0, x1 + 0.01, 0.3), y, y + 0.45), BAHNEISEN, 0.04) +
    stift.buendel([...waagrechte([y + 0.3], x0, x1), ...senkrechte([x0, x1], y, y + 1.3)], BAHNEISEN, 0.07)
  );
}

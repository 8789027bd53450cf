/*
 * Builds the drawing strings of three tower tops: a pointed spire, an onion dome and an openwork
 * spire. The functions work out corner points in the units of the pen s, with y growing upward,
 * and join the shapes the pen returns. Layers are listed from back to front, because later shapes
 * cover earlier ones. Callers must know the height of the tip themselves if they want to set a
 * cross or a cock on it.
 */
import { achsen, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { zeichneZiegelreihen } from "../../zeichnen/elemente/kirche/kirchendach.ts";
import { type Kirchenstift, zeichneRing } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { BEIDSEITS, reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt } from "../../zeichnen/stift/typen.ts";
import { dreieck, trapez, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneStriche } from "./mauern.ts";

/**
 * A fuss above 0 flares the foot: the edge starts that far outside x0 and x1 and bends at knick
 * into a steeper run to the tip. With x0 0.1, x1 6.9, y 23.2 and fuss 0.4 the bend lies at 24.08,
 * drawn in by 0.68. With fuss 0 both flanks shrink to one corner and the sides are straight.
 */
export function zeichneKirchenhelm(
  s: Kirchenstift,
  x0: number,
  x1: number,
  y: number,
  hoehe: number,
  farbe: string,
  { acht = true, reihe: abstand = 0, fuss = 0 } = {},
): string {
  const mitte = (x0 + x1) / 2;
  const facette = 0.2 * (x1 - x0);
  const spitze: Punkt = [mitte, y + hoehe];
  const [knick, einzug] = [y + 2.2 * fuss, fuss ? facette / 2 : 0];
  const flanke = fuss ? ecken([x1 - einzug, knick], [x1 + fuss, y]) : ecken([x1, y]);
  // Mirrored about mitte and reversed, so that the outline climbs the left side, passes the tip
  // and descends on the right without crossing itself.
  const gegenflanke = flanke.map(([u, v]): Punkt => [2 * mitte - u, v]).reverse();
  return reihe(
    s.eck([...gegenflanke, spitze, ...flanke], farbe),
    abstand > 0 && zeichneZiegelreihen(s, knick, x0 + einzug, x1 - einzug, y + hoehe, mitte, mitte, abstand),
    acht
      ? s.eck([[x1 - facette, y], spitze, ...flanke], "#0000002c", false)
      : s.eck([[mitte, y], spitze, [x1, y]], "#0000001e", false),
    acht && je([x0 + facette, x1 - facette], (x) => s.strich(x, y, mitte, y + 0.985 * hoehe, "#00000055", 0.6)),
  );
}

export function zeichneKirchenzwiebel(
  s: Kirchenstift,
  mitte: number,
  y: number,
  b: number,
  h: number,
  farbe: string,
  { fuss = 0.95, bauch = 1.1, hals = 0.12 } = {},
): string {
  // u counts half widths from the axis and v is a share of the height, so fuss, bauch and hals
  // scale with b. bauch feeds only the Bézier control points, so the outline bulges less than its
  // value suggests.
  const bei = (u: number, v: number): Punkt => [mitte + (u * b) / 2, y + v * h];
  const flanke = (seite: number) =>
    ecken(
      bei(seite * fuss, 0),
      bei(seite * (bauch + 0.15), 0.25),
      bei(seite * 0.95 * bauch, 0.62),
      bei(seite * hals, 0.85),
    );
  const [l, r, spitze] = [flanke(-1), flanke(1), bei(0, 1)];
  return reihe(
    s.pfad(weg`M${l[0]} C${l[1]} ${l[2]} ${l[3]} L${spitze} L${r[3]} C${r[2]} ${r[1]} ${r[0]} Z`, farbe),
    s.pfad(weg`M${bei(0, 0)} L${r[0]} C${r[1]} ${r[2]} ${r[3]} L${spitze} Z`, "#00000028", false),
  );
}

const MASSWERKRINGE = ecken([0.09, 0.75], [0.28, 0.55], [0.48, 0.38]);

/** Ein Helm aus Rippen und Maßwerk, durch dessen `fuellung` der Himmel scheint. */
export function zeichneDurchbruchhelm(
  s: Kirchenstift,
  x0: number,
  x1: number,
  y: number,
  h: number,
  stein: string,
  dunkel: string,
  fuellung: string,
): string {
  const [mitte, b] = [(x0 + x1) / 2, x1 - x0];
  const halbBei = (anteil: number) => (b / 2) * (1 - anteil);
  const rippe = (x: number, w: number, farbe: string) =>
    s.eck(
      [
        [x - w, y],
        [mitte - 0.12, y + h - 0.6],
        [mitte + 0.12, y + h - 0.6],
        [x + w, y],
      ],
      farbe,
      false,
    );
  // The top width is taken 0.5 higher than the bottom width, so the band's ends follow the slope
  // and overhang it by about 0.3 on both sides.
  const band = (f: number) =>
    trapez(mitte, 2 * halbBei(f) + 0.6, 2 * halbBei(f + 0.5 / h) + 0.6, y + f * h, y + f * h + 0.5);
  // Twelve heights from 0.05 to 0.93 of h, so the top pair stays below the finial at the tip.
  const krabben = achsen(0.05, 0.08, 12).flatMap((f) =>
    BEIDSEITS.map(
      (seite): Linie => [mitte + seite * halbBei(f), y + f * h, mitte + seite * (halbBei(f) + 0.45), y + f * h + 0.5],
    ),
  );
  return reihe(
    s.eck(dreieck(x0, x1, y, h), fuellung, false),
    rippe(x0, 0.32, stein),
    je([x0 + 0.3 * b, x1 - 0.3 * b], (x) => rippe(x, 0.2, dunkel)),
    rippe(x1, 0.32, stein),
    je([0, 0.18, 0.38, 0.58, 0.78], (f) => s.eck(band(f), stein, false)),
    je(MASSWERKRINGE, ([f, r]) =>
      je(BEIDSEITS, (seite) => zeichneRing(s, mitte + seite * 0.45 * halbBei(f), y + (f + 0.04) * h, r, stein, 0.16)),
    ),
    zeichneStriche(s, krabben, stein, 0.2),
    s.kreis(mitte, y + h - 0.3, 0.55, stein),
  );
}

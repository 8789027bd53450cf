// Fugen, Gesimse und Holzzier der Fassaden.

import { aufKreis, ecken } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { schritte, zaehle } from "../../zeichnen/stift/teilung.ts";
import type { Linie, Punkt, Zufall } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, ringweg, senkrechte, waagrechte } from "../../zeichnen/stift/weg.ts";
import { STADT_SCHATTEN } from "./farben.ts";
import type { Stadtstift } from "./stift.ts";
import { raute, rechteck, vieleck } from "./umrisse.ts";

export function zeichneQuaderfugen(
  s: Stadtstift,
  unten: number,
  oben: number,
  lage: number,
  farbe: string,
  stein: number,
  u0 = 0,
  u1 = s.W,
): string {
  // Each bed joint also carries the vertical joints of the course above it. Odd courses start half
  // a stone in: with stones of 1.2 the joints fall at 1.2, 2.4 and so on, then at 0.6, 1.8. The
  // minimum cuts the last course at `oben`.
  const fugen = schritte(unten + lage, oben - 0.05, lage).flatMap((v, k) => [
    ...waagrechte([v], u0, u1),
    ...senkrechte(schritte(u0 + (k % 2 ? stein / 2 : stein), u1 - 0.1, stein), v, Math.min(v + lage, oben)),
  ]);
  return s.striche(fugen, farbe, 0.55);
}

export function zeichneBaenderung(s: Stadtstift, von: number, bis: number, abstand: number): string {
  return s.striche(waagrechte(schritte(von, bis, abstand), 0, s.W), "#00000030", 0.8);
}

/** An beiden Kanten von `u0` bis `u1`, nach innen gelegt. */
export function zeichneStadtecksteine(
  s: Stadtstift,
  unten: number,
  oben: number,
  farbe: string,
  u0 = 0,
  u1 = s.W,
): string {
  // Stopping 0.05 below the top leaves even the last, shortened stone some height after the 0.04
  // joint is subtracted.
  const steine = schritte(unten, oben - 0.05, 0.5).flatMap((v, k) => {
    // Long and short stones alternate, beginning with a long one at the foot.
    const w = k % 2 ? 0.45 : 0.75;
    return [u0, u1 - w].map((u) => rechteck(u, v, w, Math.min(0.5, oben - v) - 0.04));
  });
  return s.lage(steine, farbe);
}

export function zeichneGurtgesims(
  s: Stadtstift,
  v: number,
  h: number,
  farbe: string,
  vor: number,
  u0 = 0,
  u1 = s.W,
): string {
  // The shade keeps to the wall's width, while the band projects by `vor` at both ends.
  return (
    s.kasten(u0, v - 0.14, u1 - u0, 0.14, STADT_SCHATTEN, false) + s.kasten(u0 - vor, v, u1 - u0 + 2 * vor, h, farbe)
  );
}

export function zeichneBalustrade(s: Stadtstift, v: number, stein: string, grund: string): string {
  // `v` is the top of the balusters and the foot of the rail, so the whole reaches from v - 0.55
  // to v + 0.32.
  return reihe(
    s.kasten(0, v - 0.55, s.W, 0.55, grund, false),
    s.lage(
      schritte(0.2, s.W - 0.3, 0.7).map((u) => rechteck(u, v - 0.5, 0.26, 0.5)),
      stein,
    ),
    s.kasten(-0.25, v, s.W + 0.5, 0.32, stein),
    s.kasten(-0.25, v - 0.02, s.W + 0.5, 0.06, "#00000040", false),
  );
}

/** Bauchige Docken einer frei stehenden Brüstung. */
export function zeichneDocken(s: Stadtstift, kanten: readonly number[], v: number, h: number, farbe: string): string {
  // Gives the right half only: 0.16 at foot and top, bulging to 0.2 at 35 percent of the height.
  // Mirrored about u + 0.08, the foot covers `u` to u + 0.16.
  const docke = (u: number) => gespiegelt(ecken([u + 0.16, v], [u + 0.2, v + 0.35 * h], [u + 0.16, v + h]), u + 0.08);
  return s.lage(
    kanten.map((u) => ringweg(docke(u))),
    farbe,
  );
}

export function zeichneZackenbehang(
  s: Stadtstift,
  [ua, va]: Punkt,
  [ub, vb]: Punkt,
  farbe: string,
  tiefe = 0.35,
): string {
  // Teeth are about 0.45 wide, so a length of 3.6 gives 8. The minimum of two also prevents a
  // division by zero when both ends coincide.
  const n = Math.max(2, Math.round(Math.hypot(ub - ua, vb - va) / 0.45));
  // `k` may be fractional: k + 0.5 is the tip between two teeth corners. The depth is taken
  // straight down, even on a sloping edge.
  const bei = (k: number, tiefer = 0): Punkt => [ua + ((ub - ua) * k) / n, va + ((vb - va) * k) / n - tiefer];
  return s.lage(
    zaehle(n).map((k) => vieleck(bei(k), bei(k + 0.5, tiefe), bei(k + 1))),
    farbe,
  );
}

export function zeichneBretterbruestung(
  s: Stadtstift,
  u: number,
  v: number,
  w: number,
  h: number,
  brett: string,
): string {
  // The cut-outs leave 0.2 above and below, so `h` has to be greater than 0.4. The rail comes last
  // and covers the top edge.
  return reihe(
    s.kasten(u, v, w, h, brett),
    s.lage(
      schritte(u + 0.12, u + w - 0.2, 0.3).map((x) => raute(x, v + h / 2, 0.18, h - 0.4)),
      "#3e2c1e",
      false,
    ),
    s.kasten(u - 0.05, v + h - 0.1, w + 0.1, 0.14, brett),
  );
}

export function zeichneZifferblatt(
  s: Stadtstift,
  u: number,
  v: number,
  r: number,
  ring: string,
  zufall: Zufall,
): string {
  // `drehung` is a fraction of a full turn, clockwise from the top: 0 gives a quarter circle,
  // pointing up, and 0.25 gives angle 0, pointing right. `von` and `bis` are fractions of the
  // radius.
  const strahl = (drehung: number, von: number, bis: number): Linie => {
    const winkel = Math.PI / 2 - 2 * Math.PI * drehung;
    return [...aufKreis(u, v, von * r, winkel), ...aufKreis(u, v, bis * r, winkel)];
  };
  // The two hands take separate random values, the shorter one first, so they need not show a
  // possible time.
  return reihe(
    s.kreis(u, v, r + 0.2, ring),
    s.kreis(u, v, r, "#ece6d6"),
    s.striche(
      zaehle(12).map((k) => strahl(k / 12, 0.78, 0.95)),
      "#2a2a2a",
      0.7,
    ),
    s.striche([strahl(zufall(), 0, 0.5), strahl(zufall(), 0, 0.78)], "#1e1e1e", 1.4),
  );
}

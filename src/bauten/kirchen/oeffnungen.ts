/*
 * Draws the openings of the churches: round-arched, traceried and horseshoe windows, louvres,
 * round windows and slits. The framed ones follow one pattern: a larger shape in the frame colour,
 * the opening on top of it, then bars or tracery. x and y name the lower left corner of the
 * opening, not of the frame, except for the round window, where they are its centre.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { KIRCHE_LOCHFARBE } from "../../zeichnen/elemente/kirche/kirchenfarben.ts";
import { zeichneSpitzbogen } from "../../zeichnen/elemente/kirche/kirchenoeffnungen.ts";
import { type Kirchenstift, zeichneLinienpfad, zeichneRing } from "../../zeichnen/elemente/kirche/kirchenstift.ts";
import { strichweg } from "../../zeichnen/elemente/massstab.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { senkrechte, verbinde, waagrechte, weg } from "../../zeichnen/stift/weg.ts";
import { zeichneStriche } from "./mauern.ts";

export const SPROSSENFARBE = "#3a3128";
export const TUERBRAUN = "#5e4430";

export function zeichneBogenfenster(
  s: Kirchenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  glas: string,
  rahmenFarbe: string | null,
  { rahmen = 0.22, sprossen = true } = {},
): string {
  // The arch is a semicircle, so it springs half a width below the top. With y 3.4, b 1.8 and h
  // 4.4 that is 6.9. The crossbars then lie at about 4.46, 5.52 and 6.58, all below the arch, and
  // the upright bar ends at 7.66, just under the crown at 7.8.
  const kaempfer = y + h - b / 2;
  const stab = (kaempfer - y) / 3.3;
  const gitter = [
    ...senkrechte([x + b / 2], y, kaempfer + 0.42 * b),
    ...waagrechte(achsen(y + stab, stab, 3), x, x + b),
  ];
  // The frame starts 0.6 rahmen lower and is 1.6 rahmen taller, so it shows one full rahmen above
  // the crown, as at the sides. Without a rahmenFarbe it is left out.
  return reihe(
    rahmenFarbe && s.bogen(x - rahmen, y - 0.6 * rahmen, b + 2 * rahmen, h + 1.6 * rahmen, rahmenFarbe),
    s.bogen(x, y, b, h, glas, true),
    sprossen && zeichneStriche(s, gitter, SPROSSENFARBE, Math.max(0.05, 0.05 * b)),
  );
}

export function zeichneMasswerkfenster(
  s: Kirchenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  glas: string,
  farbe: string,
  n = 2,
): string {
  const [rahmen, dicke] = [Math.max(0.15, 0.1 * b), Math.max(0.08, 0.06 * b)];
  // The pointed arch takes up 0.85 of the width, and n lights share the rest evenly. With y 3, b
  // 1.3, h 3.3 and n 2 the lights spring at 5.195 and peak at 5.663. The ring above reaches down
  // to about 5.637, so tracery and ring touch.
  const [kaempfer, bahn] = [y + h - 0.85 * b, b / n];
  const [schulter, scheitel] = [kaempfer + 0.6 * bahn, kaempfer + 0.72 * bahn];
  const pfosten = strichweg(senkrechte(achsen(x + bahn, bahn, n - 1), y, kaempfer));
  const koepfe = achsen(x, bahn, n).map(
    (a) =>
      weg`M${[a, kaempfer]} Q${[a, schulter]} ${[a + bahn / 2, scheitel]} Q${[a + bahn, schulter]} ${[a + bahn, kaempfer]}`,
  );
  return reihe(
    zeichneSpitzbogen(s, x - rahmen, y - 0.5 * rahmen, b + 2 * rahmen, h + 1.6 * rahmen, farbe),
    zeichneSpitzbogen(s, x, y, b, h, glas, true),
    zeichneLinienpfad(s, verbinde([pfosten, ...koepfe]), farbe, dicke),
    zeichneRing(s, x + b / 2, kaempfer + 0.5 * b, 0.16 * b, farbe, dicke),
  );
}

export function zeichneSchallladen(
  s: Kirchenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  { lamellen = true, rahmen = null as string | null, spitzig = false } = {},
): string {
  // Both forms take the same arguments after this, so the calls below need no distinction. s.bogen
  // is called detached from s and therefore must not depend on this.
  const form = spitzig ? zeichneSpitzbogen.bind(null, s) : s.bogen;
  // Height of the straight sides below the arch. The slats sit at 1, 2 and 3 parts of 3.6, so the
  // top one stays below the springing.
  const gewaende = h - (spitzig ? 0.85 : 0.5) * b;
  const bretter = waagrechte(achsen(y + gewaende / 3.6, gewaende / 3.6, 3), x, x + b);
  return reihe(
    rahmen && form(x - 0.2, y - 0.1, b + 0.4, h + (spitzig ? 0.35 : 0.3), rahmen),
    form(x, y, b, h, KIRCHE_LOCHFARBE, true),
    lamellen && zeichneStriche(s, bretter, "#7a6650", Math.max(0.1, 0.07 * gewaende)),
  );
}

function hufeisen(
  s: Kirchenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  fuellung: string,
  rand: boolean,
): string {
  const r = 0.6 * b;
  // The circle has radius 0.6 b and is wider than the opening. Below its centre it narrows to
  // exactly b again, and the straight sides end there. With y 0, b 1 and h 2 the centre is at 1.4
  // and the arc starts at about 1.07. The large-arc flag makes it go the long way over the top.
  const ansatz = y + h - r - Math.sqrt(r * r - (b * b) / 4);
  return s.pfad(
    (X, Y, R) =>
      `M${X(x)} ${Y(y)} L${X(x)} ${Y(ansatz)} A${R(r)} ${R(r)} 0 1 1 ${X(x + b)} ${Y(ansatz)} L${X(x + b)} ${Y(y)} Z`,
    fuellung,
    rand,
  );
}

/** Nur für einen Stift, der nicht spiegelt: Der Bogen läuft im Uhrzeigersinn. */
export function zeichneHufeisenfenster(
  s: Kirchenstift,
  x: number,
  y: number,
  b: number,
  h: number,
  fuellung: string,
  rahmenFarbe: string | null,
  { rahmen = 0.22, sprossen = true } = {},
): string {
  const stab = (h - 0.6 * b) / 2.6;
  const gitter = [...senkrechte([x + b / 2], y, y + h), ...waagrechte(achsen(y + stab, stab, 2), x, x + b)];
  return reihe(
    rahmenFarbe && hufeisen(s, x - rahmen, y - 0.6 * rahmen, b + 2 * rahmen, h + 1.6 * rahmen, rahmenFarbe, false),
    hufeisen(s, x, y, b, h, fuellung, true),
    sprossen && zeichneStriche(s, gitter, SPROSSENFARBE, Math.max(0.05, 0.05 * b)),
  );
}

export function zeichneOchsenauge(
  s: Kirchenstift,
  x: number,
  y: number,
  aussen: number,
  innen: number,
  stein: string,
  glas: string,
): string {
  // The last argument is false when glas equals KIRCHE_LOCHFARBE. The colours are compared as
  // text, so callers who want a dark hole should pass that constant.
  return s.kreis(x, y, aussen, stein) + s.kreis(x, y, innen, glas, glas !== KIRCHE_LOCHFARBE);
}

export function zeichneScharte(s: Kirchenstift, x: number, y: number, b = 0.4, h = 1.3): string {
  return s.kasten(x, y, b, h, KIRCHE_LOCHFARBE);
}

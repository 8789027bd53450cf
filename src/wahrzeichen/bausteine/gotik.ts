// Was die Münster im Elsass gemeinsam haben.

import { zeichneRundbogenfenster } from "../../zeichnen/elemente/fenster.ts";
import type { Massstift } from "../../zeichnen/elemente/massstab.ts";
import { zeichneMasswerkfenster } from "../../zeichnen/elemente/masswerk.ts";
import { zeichneStrebepfeiler } from "../../zeichnen/elemente/strebewerk.ts";
import type { Bildteil } from "../../zeichnen/fahrzeug/formen.ts";
import { je } from "../../zeichnen/stift/teilung.ts";
import { dreieck, linienzug, senkrechte } from "../../zeichnen/stift/weg.ts";
import { zeichneQuaderwand } from "./fugen.ts";

/** Ein Handlauf auf der Höhe `y1` über den `pfosten`. */
export function gelaender(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  pfosten: readonly number[],
  farbe: string,
  dicke = 0.12,
): Bildteil {
  return s.fein > 0 && s.striche([[x0, y1, x1, y1], ...senkrechte(pfosten, y0, y1)], farbe, dicke);
}

/** Ein Handlauf über Zacken, die an den `kanten` beginnen und bis zur nächsten reichen. */
export function zackengelaender(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  kanten: readonly number[],
  farbe: string,
  dicke = 0.12,
): Bildteil {
  const zacken = kanten.flatMap((x) => linienzug(dreieck(x, Math.min(x1, x + kanten[1] - kanten[0]), y0, y1 - y0)));
  return s.fein > 0 && s.striche([[x0, y1, x1, y1], ...zacken], farbe, dicke);
}

/** Der Schatten an der rechten Kante einer Wand. */
export function schattenkante(
  s: Massstift,
  x0: number,
  x1: number,
  y0: number,
  y1: number,
  farbe = "#0000001e",
): string {
  return s.feld(x0, x1, y0, y1, farbe, false);
}

/** Die Glieder einer Kirche in ihren beiden Steinfarben; Fenster stehen nach ihren Mitten. */
export function steinmetz(stein: string, hell: string) {
  type Stellen = readonly number[];
  return {
    wand: (s: Massstift, x0: number, x1: number, y0: number, y1: number, farbe = stein) =>
      zeichneQuaderwand(s, x0, x1, y0, y1, farbe, y0 || 1),
    spitzfenster: (s: Massstift, glas: string, mitten: Stellen, y: number, w: number, h: number, bahnen = 2) =>
      je(mitten, (x) => zeichneMasswerkfenster(s, x - w / 2, y, w, h, glas, hell, { bahnen })),
    rundfenster: (s: Massstift, glas: string, mitten: Stellen, y: number, w: number, h: number, sprossen = false) =>
      je(mitten, (x) => zeichneRundbogenfenster(s, x - w / 2, y, w, h, glas, hell, { sprossen })),
    streben: (s: Massstift, stellen: Stellen, w: number, y0: number, y1: number, fiale: number, stufen = 3) =>
      je(stellen, (x) => zeichneStrebepfeiler(s, x, w, y0, y1, stein, { fiale, stufen })),
  };
}

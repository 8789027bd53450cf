/*
 * Draws a tapering factory chimney and reports its mouth as a smoke outlet. All measures follow
 * from height and foot diameter, so the proportions hold at any size. zeichneFabrikkamin first
 * reports the outlet through meldeSchlot, a side effect apart from the returned string, and then
 * layers foot, shaft, light, bands and head.
 */
import { achsen } from "../../zeichnen/elemente/aufriss.ts";
import { reihe } from "../../zeichnen/fahrzeug/formen.ts";
import { skaliereFarbe } from "../../zeichnen/stift/farbe.ts";
import { merkeKopfpunkt } from "../../zeichnen/stift/kopfpunkte.ts";
import type { Einheitsstift, Kopfart } from "../../zeichnen/stift/typen.ts";
import { gespiegelt, trapez, waagrechte } from "../../zeichnen/stift/weg.ts";
import { RUSSSCHWARZ } from "./fabrikfarben.ts";
import { zeichneLinien } from "./formen.ts";

/** Meldet der Welt, wo Rauch austritt. */
export function meldeSchlot(s: Einheitsstift, x: number, y: number, breite: number, art: Kopfart): void {
  // The position goes through the pen's own X and Y and is turned into numbers, while the width is
  // only multiplied by s.breite.
  merkeKopfpunkt(Number(s.X(x)), Number(s.Y(y)), breite * s.breite, art);
}

/**
 * The height must exceed about 3.18 times the foot diameter, otherwise the neck falls below the
 * top of the plinth and the shaft turns upside down. Without lichtstreif the shaft gets a thin
 * dark line instead of the bright strip.
 */
export function zeichneFabrikkamin(
  s: Einheitsstift,
  x: number,
  hoehe: number,
  fussD: number,
  farbe: string,
  lichtstreif = true,
  sockelFarbe = "#b0a791",
): string {
  const kopfD = 0.6 * fussD;
  // With fussD = 2 and hoehe = 30, kopfD is 1.2, the plinth ends at 4.8, the neck lies at 28.44
  // and the crown is 0.816 wide to each side.
  const [fuss, hals, kranz] = [2.4 * fussD, hoehe - 1.3 * kopfD, 0.68 * kopfD];
  // Five bands at 16 to 80 percent of the shaft. Their half width is interpolated like the taper,
  // so they end at its edges: in the same example the lowest lies at about 8.58 with a half width
  // of 0.936.
  const baender = achsen(0.16, 0.16, 5).flatMap((t) => {
    const halb = (fussD + t * (kopfD - fussD)) / 2;
    return waagrechte([fuss + t * (hals - fuss)], x - halb, x + halb);
  });
  // This runs on every call, even if the caller discards the drawing. The outlet is as wide as the
  // whole crown.
  meldeSchlot(s, x, hoehe, 2 * kranz, 0);
  return reihe(
    s.eck(
      gespiegelt(
        [
          [x - 0.72 * fussD, 0],
          [x - 0.72 * fussD, 2.15 * fussD],
          [x - 0.55 * fussD, fuss],
        ],
        x,
      ),
      sockelFarbe,
    ),
    s.eck(trapez(x, fussD, kopfD, fuss, hals), farbe),
    lichtstreif
      ? s.eck(
          [
            [x - 0.34 * fussD, fuss],
            [x - 0.1 * fussD, fuss],
            [x - 0.06 * kopfD, hals],
            [x - 0.26 * kopfD, hals],
          ],
          skaliereFarbe(farbe, 1.12),
          false,
        )
      : zeichneLinien(s, [[x - 0.2 * fussD, fuss, x - 0.2 * kopfD, hals]], "#00000030"),
    zeichneLinien(s, baender, RUSSSCHWARZ, 0.5),
    s.eck(
      gespiegelt(
        [
          [x - kopfD / 2, hals],
          [x - kranz, hals + 0.55 * kopfD],
          [x - kranz, hoehe],
        ],
        x,
      ),
      skaliereFarbe(farbe, 0.92),
    ),
    s.kasten(x - kranz, hoehe - 0.35 * kopfD, 2 * kranz, 0.35 * kopfD, "#3a3330", false),
  );
}

/*
 * Holds colours and small drawing helpers that several works share. The helpers keep no state:
 * each passes the caller's pen on to a general drawing function and returns its string.
 */
import { UMRISSFARBE } from "../../../zeichnen/stift/kern.ts";
import { andreaskreuz } from "../../../zeichnen/stift/weg.ts";
import { GLUT, SOCKELGRAU } from "../fabrikfarben.ts";
import type { Fabrikstift } from "../fabrikstift.ts";
import { type Oeffnung, zeichneLinien, zeichneOeffnungen } from "../formen.ts";
import { zeichneFabrikkamin } from "../kamin.ts";

export const WERKSCHLOTE = ["#8e4a36", "#9a5a44"];
/**
 * Contains `WERKSCHLOTE`, so a colour changed there changes here too.
 */
export const ALTE_WERKSCHLOTE = [...WERKSCHLOTE, "#7e4232"];
export const WERKDAECHER = ["#8b4a35", "#7c4533", "#5b5f63"];
export const VERRUSSTER_SOCKEL = "#8a8272";
export const LUEFTERGRAU = "#4f4a44";

export function zeichneWerkschlot(
  s: Fabrikstift,
  x: number,
  hoehe: number,
  fussD: number,
  farbe: string,
  lichtstreif = true,
): string {
  // The base colour is fixed here; a chimney with another base has to call `zeichneFabrikkamin`
  // itself.
  return zeichneFabrikkamin(s, x, hoehe, fussD, farbe, lichtstreif, SOCKELGRAU);
}

/** Ein Brettertor, 3,2 m hoch, mit gekreuzten Streben. */
export function zeichneKreuztor(s: Fabrikstift, x0: number, x1: number, bretter: string, streben: string): string {
  // The boards come first so that the struts lie on top. The opening takes a width, the cross
  // takes both edges, and the height 3.2 must agree in both.
  return (
    zeichneOeffnungen(s, [[x0, 0, x1 - x0, 3.2]], bretter, "recht", UMRISSFARBE, 0.5) +
    zeichneLinien(s, andreaskreuz(x0, x1, 0, 3.2), streben)
  );
}

/** Eine Öffnung, aus der Feuer scheint. */
export function zeichneFeuerloch(s: Fabrikstift, loch: Oeffnung, glut = GLUT, faktor = 0.5): string {
  return zeichneOeffnungen(s, [loch], glut, "stich", UMRISSFARBE, faktor);
}

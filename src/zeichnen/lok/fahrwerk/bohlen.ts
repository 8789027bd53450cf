/*
 * Draws the buffer beams at both ends of an engine, with -1 for the front and 1 for the rear.
 * Heights, thicknesses and colour come from the drawing, with defaults for what it leaves out.
 */
import { type Paar, reihe } from "../../fahrzeug/formen.ts";
import { zeichnePufferbohle } from "../../fahrzeug/puffer.ts";
import { type Farbverweis, farbeVon } from "../anstrich/farbverweis.ts";
import type { Zeichner } from "../zeichner.ts";

export interface Bohlenangaben {
  /** Ober- und Unterkante der Pufferbohlen */
  bohleY: Paar;
  /** Dicke vorn und hinten */
  bohleBreite?: Paar;
  bohleHinten?: { y: Paar };
  bohleTon?: Farbverweis;
  bohleUmriss?: number;
}

export const zeichneBohlen: Zeichner = (m, f) => {
  const { bohleY, bohleBreite: [vorn, hinten] = [1.8, 1.8], bohleUmriss = 0.6 } = m;
  const farbe = farbeVon(f, m.bohleTon ?? "bohleRot");
  // Zum Tender hin genügt ein schmaler Kuppelkasten.
  const ganzeBohle = m.bohleHinten || m.tenderlok || m.bohleBreite;
  return reihe(
    zeichnePufferbohle(m.bohle.vorn, -1, vorn, ...bohleY, farbe, f, bohleUmriss),
    ganzeBohle
      ? zeichnePufferbohle(m.bohle.hinten, 1, hinten, ...(m.bohleHinten?.y ?? bohleY), farbe, f, bohleUmriss)
      : zeichnePufferbohle(m.bohle.hinten, 1, 1.4, bohleY[0] + 0.6, bohleY[1], farbe, f, 0.5),
  );
};

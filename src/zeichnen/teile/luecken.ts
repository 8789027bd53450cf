/*
 * Closes narrow gaps between parts from left to right and measures how wide a form is. Moving a
 * part also moves everything to its right; only a chimney moves alone.
 */
import type { Formteil } from "./teilangaben.ts";

const SPIEL = 1e-9;

/** Rückt Teile zusammen, zwischen denen nur ein schmaler Spalt bliebe; ein Schlot rückt allein an sein Werk. */
export function schliesseLuecken(form: readonly Formteil[]): Formteil[] {
  // Copies keep the caller's parts unchanged. `stehende` holds the same copies, so a shift shows
  // in both lists, while the result keeps the painting order.
  const teile = form.map((teil) => ({ ...teil }));
  const stehende = teile.filter(({ art }) => art !== "wasserrad" && art !== "ausleger").sort((a, b) => a.u - b.u);
  let kante = Number.NEGATIVE_INFINITY;
  for (const teil of stehende) {
    const luecke = teil.u - kante;
    if (luecke > 0.05 + SPIEL && luecke <= (teil.art === "schlot" ? 4 : 1.5) + SPIEL) {
      // The chimney is pushed slightly into its neighbour: at u = 9, 1 m wide, with the edge at 6,
      // it moves by 3 + 0.2 to 5.8.
      if (teil.art === "schlot") teil.u -= luecke + Math.min(0.3, 0.2 * teil.w);
      else for (const folgendes of teile.filter(({ u }) => u >= teil.u - SPIEL)) folgendes.u -= luecke;
    }
    kante = Math.max(kante, teil.u + teil.w);
  }
  return teile;
}

export function formbreiteVon(form: readonly Formteil[]): number {
  // An empty form yields -Infinity, so callers need at least one part.
  return Math.max(...form.map(({ u, w }) => u + w));
}

// Was Gräser und Blumen gemeinsam haben: Halm und Blatt.
import { mischeBaufarbe } from "../../stift/farbe.ts";
import type { Zufall } from "../../stift/typen.ts";
import { fest } from "../pinsel/festzahl.ts";
import { BAUM_KONTUR, flaeche, type Ort, pflanzenUmriss, type Toene } from "../pinsel/formen.ts";
import { linse } from "../pinsel/wege.ts";

/** Ein Büschel Gras, Schilf oder Farn mit dem Fuß bei x und y. */
export interface Horst extends Ort {
  hoehe: number;
  halme: number;
  spreiz: number;
  /** Die Stufe, nach der sich die Gestalt richtet: unter Schnee immer der Winter. */
  gestalt: string;
  farben: Toene;
  /** Breite des Umrisses */
  w: number;
  zufall: Zufall;
}

/** An der Spitze bleibt vom Halm nur der Umriss; schwarz stünde sie aus der Ferne für sich allein im Gras. */
export const halmUmriss = (farbe: string, w: number) =>
  pflanzenUmriss(w, 0.6, mischeBaufarbe(farbe, BAUM_KONTUR, 0.15));

export function grashalmPfad(fuss: Ort, spitze: Ort, halb: number, bogen: number, farbe: string, w: number): string {
  const x = (fuss.x + spitze.x) / 2 + (spitze.x - fuss.x) * bogen + (fuss.y - spitze.y) * bogen * 0.15;
  const y = (fuss.y + spitze.y) / 2;
  const hinauf = fest`M${fuss.x - halb} ${fuss.y}Q${x - 0.6 * halb} ${y} ${spitze.x} ${spitze.y}`;
  return flaeche(fest`${hinauf}Q${x + 0.6 * halb} ${y} ${fuss.x + halb} ${fuss.y}Z`, farbe, halmUmriss(farbe, w));
}

export function blattPfad(von: Ort, bis: Ort, halb: number, farbe: string, w: number): string {
  const quer = halb / (Math.hypot(bis.x - von.x, bis.y - von.y) || 1);
  const bauch = (seite: number) => ({
    x: (von.x + bis.x) / 2 + seite * quer * (bis.y - von.y),
    y: (von.y + bis.y) / 2 + seite * quer * (von.x - bis.x),
  });
  return flaeche(linse(von, bauch(1), bis, bauch(-1)), farbe, halmUmriss(farbe, w));
}

import type { Grundstift } from "./typen.ts";

/**
 * Sieht aus wie `kasten`, ist aber ein Vieleck. Die Patina hält jedes schlanke Rechteck über dem höchsten Fenster für
 * einen Kamin, setzt ihm eine Kappe auf und lässt es rauchen: Pfeiler, Luken und Laternen werden darum so gezeichnet.
 */
export function zeichneBlock(
  stift: Pick<Grundstift, "eck">,
  x: number,
  y: number,
  w: number,
  h: number,
  fuellung: string,
  rand?: boolean,
): string {
  return stift.eck(
    [
      [x, y],
      [x + w, y],
      [x + w, y + h],
      [x, y + h],
    ],
    fuellung,
    rand,
  );
}

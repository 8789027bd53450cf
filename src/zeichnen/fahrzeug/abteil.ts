// Was man hinter den Reisenden sieht.
import { dunkler, heller } from "./farben.ts";
import { feldweg, gelocht, haubenweg, pfad, rechteck, reihe, svg, waagrecht } from "./formen.ts";
import { flaeche, gerandet, strich, stumpf } from "./stile.ts";

/**
 * rand is the distance from the wall's edge to the window on the left, right and top; bruestung is
 * measured up from y2 to the sill. Without glas only the frame is drawn, with neither tint nor
 * reflection.
 */
export interface Abteilfenster {
  rand: number;
  bruestung: number;
  wand: string;
  rahmen: string;
  glas?: string | null;
}

/** Die Wand gegenüber mit ihrem Fenster. */
export function zeichneAbteilfenster(x1: number, x2: number, y1: number, y2: number, wahl: Abteilfenster): string {
  const { rand, bruestung, wand, rahmen, glas } = wahl;
  const [von, bis, oben, bank] = [x1 + rand, x2 - rand, y1 + rand, y2 - bruestung];
  const oeffnung = haubenweg(von, bis, oben, bank, Math.min(0.7, (bis - von) / 4));
  const bei = (anteil: number) => von + anteil * (bis - von);
  // The reflection leans: it spans 0.55 to 0.72 of the width at the top and 0.23 to 0.4 at the
  // bottom.
  const spiegelung = svg`M${bei(0.55)} ${oben + 0.3}H${bei(0.72)}L${bei(0.4)} ${bank - 0.3}H${bei(0.23)}Z`;
  return reihe(
    gelocht(feldweg(x1, x2, y1, y2) + oeffnung, flaeche(wand)),
    pfad(oeffnung, glas ? `${gerandet(glas, rahmen, 0.45)} fill-opacity="0.16"` : strich(rahmen, 0.45)),
    waagrecht(von - 0.3, bis + 0.3, bank + 0.25, stumpf(heller(rahmen, 0.25), 0.2)),
    glas ? pfad(spiegelung, flaeche("#ffffff", 0.07)) : "",
  );
}

/** `richtung` ist 1 am linken Fensterrand, -1 am rechten. */
export function zeichneVorhang(x: number, richtung: number, bank: number, oben: number, farbe: string): string {
  // Multiplying by richtung mirrors the curtain. The rectangle at the top needs its left edge,
  // which is x - 0.45 for 1 and x - 0.3 for -1, hence the minimum there.
  const bei = (weit: number) => x + weit * richtung;
  return (
    pfad(svg`M${bei(0.05)} ${bank}H${bei(0.5)}L${bei(0.15)} ${oben}H${bei(-0.35)}Z`, flaeche(dunkler(farbe, 0.45))) +
    rechteck(Math.min(bei(-0.45), bei(0.3)), oben - 0.35, 0.75, 0.45, flaeche(dunkler(farbe, 0.3)), 0.2)
  );
}
